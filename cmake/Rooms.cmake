# room(NAME [IN FOLDER] [ON ROOM...] [LINK LIBRARY...])
#   src/NAME/*.cpp        becomes the library NAME, standing on the rooms of its ON list (or FOLDER/NAME/*.cpp);
#   tests/NAME/*.cpp      becomes the test program NAME_tests;
#   bench/NAME/*.cpp      becomes the benchmark program NAME_bench.
# Files are found by themselves. Slashes in a name turn to underscores: cases/engine is cases_engine.
#
# Rooms are object libraries: a component that nobody names in code, only in a template, must still be linked.

find_package(PkgConfig REQUIRED)
find_package(Threads REQUIRED)
enable_testing()
file(WRITE ${CMAKE_BINARY_DIR}/rooms.txt "")
add_test(NAME includes COMMAND ${CMAKE_SOURCE_DIR}/tools/check_includes ${CMAKE_BINARY_DIR}/rooms.txt)

function(system_library name module)
  pkg_check_modules(${name} REQUIRED IMPORTED_TARGET ${module})
endfunction()
system_library(SDL2 sdl2)
system_library(epoxy epoxy)
system_library(freetype freetype2)
system_library(harfbuzz harfbuzz)
system_library(icu icu-uc)
system_library(pugixml pugixml)
system_library(sqlite3 sqlite3)
system_library(curl libcurl)
system_library(crypto libcrypto)
system_library(fmt fmt)
system_library(zstd libzstd)
system_library(vorbisfile vorbisfile)
system_library(vorbisenc "vorbisenc;vorbis;ogg")
system_library(png libpng)
system_library(rsvg librsvg-2.0)
system_library(gtest gtest)
system_library(gtest_main gtest_main)
system_library(benchmark benchmark)

# program(TARGET ON ROOM... SOURCES FILE... [LINK LIBRARY...]): an executable with every room below it.
function(program target)
  cmake_parse_arguments(P "" "" "ON;SOURCES;LINK" ${ARGN})
  add_executable(${target} ${P_SOURCES})
  set(rooms "")
  foreach(room ${P_ON})
    get_target_property(below ${room} ROOMS_BELOW)
    list(APPEND rooms ${room} ${below})
  endforeach()
  list(REMOVE_DUPLICATES rooms)
  list(TRANSFORM P_LINK PREPEND PkgConfig::)
  target_link_libraries(${target} PRIVATE ${rooms} ${P_LINK} Threads::Threads)
  if(platform_bridge IN_LIST rooms)  # loads it by itself, from its own folder
    add_dependencies(${target} corvane-agent)
  endif()
endfunction()

function(room name)
  cmake_parse_arguments(R "" "IN" "ON;LINK" ${ARGN})
  if(NOT R_IN)
    set(R_IN src)
  endif()
  string(REPLACE / _ target ${name})
  file(GLOB sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/${R_IN}/${name}/*.cpp)
  if(NOT sources)  # a room that has only headers yet
    file(TOUCH ${CMAKE_BINARY_DIR}/empty.cpp)
    set(sources ${CMAKE_BINARY_DIR}/empty.cpp)
  endif()
  add_library(${target} OBJECT ${sources})
  target_include_directories(${target} PUBLIC ${CMAKE_SOURCE_DIR}/${R_IN})

  set(below "")
  foreach(room ${R_ON})
    get_target_property(further ${room} ROOMS_BELOW)
    list(APPEND below ${room} ${further})
  endforeach()
  list(REMOVE_DUPLICATES below)
  set_target_properties(${target} PROPERTIES ROOMS_BELOW "${below}" ROOM_NAME ${name})
  if(R_IN STREQUAL src)
    set_property(GLOBAL APPEND PROPERTY GAME_ROOMS ${target})  # all that the game is made of
  endif()

  # What tools/check_includes tests every #include against.
  set(seen ${name})
  foreach(room ${below})
    get_target_property(room_name ${room} ROOM_NAME)
    list(APPEND seen ${room_name})
  endforeach()
  string(JOIN " " line ${seen})
  file(APPEND ${CMAKE_BINARY_DIR}/rooms.txt "${line}\n")

  list(TRANSFORM R_LINK PREPEND PkgConfig::)
  target_link_libraries(${target} PUBLIC ${R_ON} ${R_LINK})

  file(GLOB tests CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/${name}/*.cpp)
  if(tests)
    program(${target}_tests ON ${target} SOURCES ${tests} LINK gtest_main gtest)
    add_test(NAME ${target} COMMAND ${target}_tests --gtest_brief=1 WORKING_DIRECTORY ${CMAKE_SOURCE_DIR})
  endif()
  file(GLOB benches CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/bench/${name}/*.cpp)
  if(benches)
    program(${target}_bench ON ${target} SOURCES ${benches} LINK benchmark)
  endif()
endfunction()

# play_scripts(FOLDER): each FOLDER/NAME.play becomes the test play_NAME. Pictures go to the build folder.
function(play_scripts folder)
  file(GLOB scripts CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/${folder}/*.play)
  foreach(script ${scripts})
    get_filename_component(name ${script} NAME_WE)
    add_test(NAME play_${name} COMMAND game --script ${script} --shots ${CMAKE_BINARY_DIR}/shots)
  endforeach()
endfunction()
