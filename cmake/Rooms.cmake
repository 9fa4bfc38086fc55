# room(NAME [IN FOLDER] [ON ROOM...] [LINK LIBRARY...] [TESTED_WITH ROOM...] [TESTED_IN_GAME] [WITH_FOLDERS])
#   src/NAME/*.cpp        becomes the library NAME, standing on the rooms of its ON list (or FOLDER/NAME/*.cpp);
#   tests/NAME/*.cpp      becomes the test program NAME_tests, which may also use the rooms of the TESTED_WITH list;
#   bench/NAME/*.cpp      becomes the benchmark program NAME_bench, which may use them as well.
# Files are found by themselves; WITH_FOLDERS, also those in the folders below.
# Slashes in a name turn to underscores: cases/engine is cases_engine.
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

# with_below(RESULT ROOM...): these rooms and all that they stand on, each once.
function(with_below result)
  set(rooms "")
  foreach(room ${ARGN})
    get_target_property(below ${room} ROOMS_BELOW)
    list(APPEND rooms ${room} ${below})
  endforeach()
  list(REMOVE_DUPLICATES rooms)
  set(${result} "${rooms}" PARENT_SCOPE)
endfunction()

# program(TARGET ON ROOM... SOURCES FILE... [LINK LIBRARY...]): an executable with every room below it.
function(program target)
  cmake_parse_arguments(P "" "" "ON;SOURCES;LINK" ${ARGN})
  add_executable(${target} ${P_SOURCES})
  with_below(rooms ${P_ON})
  list(TRANSFORM P_LINK PREPEND PkgConfig::)
  target_link_libraries(${target} PRIVATE ${rooms} ${P_LINK} Threads::Threads)
  if(platform_bridge IN_LIST rooms)  # loads it by itself, from its own folder
    add_dependencies(${target} corvane-agent)
  endif()
endfunction()

# tests(NAME ON ROOM... SOURCES FILE... [PARTS N]): the test program NAME_tests. In N parts it runs on as many processors.
function(tests name)
  cmake_parse_arguments(T "" "PARTS" "ON;SOURCES" ${ARGN})
  program(${name}_tests ON ${T_ON} SOURCES ${T_SOURCES} LINK gtest_main gtest)
  target_include_directories(${name}_tests PRIVATE tests)  # for tests/helpers
  if(NOT T_PARTS)
    set(T_PARTS 1)
  endif()
  math(EXPR last "${T_PARTS} - 1")
  foreach(part RANGE ${last})
    set(test ${name})
    if(part)
      set(test ${name}_${part})
    endif()
    add_test(NAME ${test} COMMAND ${name}_tests --gtest_brief=1 WORKING_DIRECTORY ${CMAKE_SOURCE_DIR})
    set_tests_properties(${test} PROPERTIES ENVIRONMENT "GTEST_TOTAL_SHARDS=${T_PARTS};GTEST_SHARD_INDEX=${part}")
  endforeach()
endfunction()

function(room name)
  cmake_parse_arguments(R "TESTED_IN_GAME;WITH_FOLDERS" "IN" "ON;LINK;TESTED_WITH" ${ARGN})
  if(NOT R_IN)
    set(R_IN src)
  endif()
  set(glob GLOB)
  if(R_WITH_FOLDERS)
    set(glob GLOB_RECURSE)
  endif()
  string(REPLACE / _ target ${name})
  file(${glob} sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/${R_IN}/${name}/*.cpp)
  if(NOT sources)  # a room that has only headers yet
    file(TOUCH ${CMAKE_BINARY_DIR}/empty.cpp)
    set(sources ${CMAKE_BINARY_DIR}/empty.cpp)
  endif()
  add_library(${target} OBJECT ${sources})
  target_include_directories(${target} PUBLIC ${CMAKE_SOURCE_DIR}/${R_IN})

  with_below(below ${R_ON})
  set_target_properties(${target} PROPERTIES ROOMS_BELOW "${below}")
  if(R_IN STREQUAL src)
    set_property(GLOBAL APPEND PROPERTY GAME_ROOMS ${target})  # all that the game is made of
  endif()

  # What tools/check_includes tests every #include against.
  with_below(helpers ${R_TESTED_WITH})
  string(REPLACE ";" " " seen "${target};${below}\ntests_${target};${target};${below};${helpers}\n")
  file(APPEND ${CMAKE_BINARY_DIR}/rooms.txt "${seen}")

  list(TRANSFORM R_LINK PREPEND PkgConfig::)
  target_link_libraries(${target} PUBLIC ${R_ON} ${R_LINK})

  file(${glob} tests CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/${name}/*.cpp)
  if(tests AND R_TESTED_IN_GAME)
    set_target_properties(${target} PROPERTIES GAME_TESTS "${tests}")
  elseif(tests)
    tests(${target} ON ${target} ${R_TESTED_WITH} SOURCES ${tests})
  endif()
  file(${glob} benches CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/bench/${name}/*.cpp)
  if(benches)
    program(${target}_bench ON ${target} ${R_TESTED_WITH} SOURCES ${benches} LINK benchmark)
  endif()
endfunction()

# game_tests(ROOM [PARTS N]): the tests of a room that is TESTED_IN_GAME, once all rooms are known.
function(game_tests target)
  get_property(game_rooms GLOBAL PROPERTY GAME_ROOMS)
  get_target_property(tests ${target} GAME_TESTS)
  tests(${target} ON ${game_rooms} SOURCES ${tests} ${ARGN})
endfunction()

# play_scripts(FOLDER): each FOLDER/NAME.play becomes the test play_NAME. Pictures go to the build folder.
function(play_scripts folder)
  file(GLOB scripts CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/${folder}/*.play)
  foreach(script ${scripts})
    get_filename_component(name ${script} NAME_WE)
    add_test(NAME play_${name} COMMAND game --script ${script} --shots ${CMAKE_BINARY_DIR}/shots)
  endforeach()
endfunction()
