# library(NAME [IN FOLDER] [ON LIBRARY...] [LINK PACKAGE...] [TESTED_WITH LIBRARY...] [OPTIMISED] [WITH_FOLDERS])
#   src/NAME/*.cpp        becomes the library NAME, standing on those of its ON list (or FOLDER/NAME/*.cpp);
#   tests/NAME/*.cpp      may also use the libraries of the TESTED_WITH list: see tests();
#   bench/NAME/*.cpp      may use them as well: see benchmarks().
# Files are found by themselves; WITH_FOLDERS, also those in the folders below.
# An OPTIMISED library is so in every preset: it seldom changes, and tests spend their time in it.
# Slashes in a name turn to underscores: cases/engine is cases_engine.
#
# Libraries are object libraries: a component that nobody names in code, only in a template, must still be linked.

find_package(PkgConfig REQUIRED)
find_package(Threads REQUIRED)
enable_testing()
file(WRITE ${CMAKE_BINARY_DIR}/libraries.txt "")
add_test(NAME includes COMMAND ${CMAKE_SOURCE_DIR}/tools/check_includes ${CMAKE_BINARY_DIR}/libraries.txt)
set_tests_properties(includes PROPERTIES LABELS always)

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
system_library(httplib cpp-httplib)
system_library(secret libsecret-1)
system_library(fmt fmt)
system_library(zstd libzstd)
system_library(vorbisfile vorbisfile)
system_library(vorbisenc "vorbisenc;vorbis;ogg")
system_library(png libpng)
system_library(rsvg librsvg-2.0)
system_library(gtest gtest)
system_library(gtest_main gtest_main)
system_library(benchmark benchmark)

# with_below(RESULT LIBRARY...): these libraries and all that they stand on, each once.
function(with_below result)
  set(libraries "")
  foreach(library ${ARGN})
    get_target_property(below ${library} LIBRARIES_BELOW)
    list(APPEND libraries ${library} ${below})
  endforeach()
  list(REMOVE_DUPLICATES libraries)
  set(${result} "${libraries}" PARENT_SCOPE)
endfunction()

set(changed_files "")  # since the last commit
if(EXISTS ${CMAKE_BINARY_DIR}/build.ninja)
  execute_process(COMMAND git ls-files --modified --others --exclude-standard -- *.cpp WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
                  OUTPUT_VARIABLE changed_files ERROR_QUIET)
  string(REGEX REPLACE "([^\n]+)\n" "${CMAKE_SOURCE_DIR}/\\1;" changed_files "${changed_files}")
else()
  file(REMOVE_RECURSE ${CMAKE_BINARY_DIR}/apart)
endif()

# joined(RESULT FOLDER FILE...): these files of FOLDER in groups of about sixteen, each group one file to compile. Most of a
# compile's time goes into the headers, which a group reads once. What two files of a group call by the same name needs two
# names, or if it is the same thing, one place.
# A group falls apart when one of its files is changed, and from then on only what changes is compiled. Pulled commits leave it whole.
# The next build from nothing, or the next whole ./check, joins it again.
function(joined result folder)
  list(LENGTH ARGN count)
  math(EXPR groups "(${count} + 15) / 16")
  set(files "")
  foreach(group RANGE 1 ${groups})
    math(EXPR first "(${group} - 1) * ${count} / ${groups}")
    math(EXPR size "${group} * ${count} / ${groups} - ${first}")
    list(SUBLIST ARGN ${first} ${size} members)
    list(GET members 0 name)
    file(RELATIVE_PATH name ${CMAKE_SOURCE_DIR} ${name})
    foreach(file ${members})
      if(file IN_LIST changed_files AND ${file} IS_NEWER_THAN ${CMAKE_BINARY_DIR}/build.ninja)
        file(WRITE ${CMAKE_BINARY_DIR}/apart/${name} "")
      endif()
    endforeach()
    if(EXISTS ${CMAKE_BINARY_DIR}/apart/${name})
      list(APPEND files ${members})
      continue()
    endif()
    set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${members})
    string(REPLACE "${CMAKE_SOURCE_DIR}/${folder}/" "" members "${members}")
    list(TRANSFORM members REPLACE "(.+)" "#include \"\\1\"\n")
    string(JOIN "" text ${members})
    file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/joined/${name} CONTENT "${text}" @ONLY)
    list(APPEND files ${CMAKE_BINARY_DIR}/joined/${name})
  endforeach()
  set(${result} "${files}" PARENT_SCOPE)
endfunction()

# program(TARGET ON LIBRARY... SOURCES FILE... [LINK PACKAGE...]): an executable with every library below it.
function(program target)
  cmake_parse_arguments(P "" "" "ON;SOURCES;LINK" ${ARGN})
  add_executable(${target} ${P_SOURCES})
  use_standard_headers(${target})
  with_below(libraries ${P_ON})
  list(TRANSFORM P_LINK PREPEND PkgConfig::)
  target_link_libraries(${target} PRIVATE ${libraries} ${P_LINK} Threads::Threads)
  if(platform_bridge IN_LIST libraries)  # loads it by itself, from its own folder
    add_dependencies(${target} corvane-agent)
  endif()
endfunction()

# tests(FOLDER [ON LIBRARY...] [PARTS N] [THROUGH SCRIPT]): all of tests/FOLDER becomes the program FOLDER_tests, with the libraries of
# that folder and the ones named. In N parts it runs on as many processors. The script starts it, in the surroundings that it needs.
function(tests name)
  cmake_parse_arguments(T "" "PARTS;THROUGH" "ON" ${ARGN})
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/${name}/*.cpp)
  if(NOT sources)
    add_custom_target(${name}_tests)
    return()
  endif()
  get_property(libraries GLOBAL PROPERTY TESTED_IN_${name})
  with_below(seen ${libraries} ${T_ON})
  string(REPLACE ";" " " seen "tests_${name};${seen}\n")
  file(APPEND ${CMAKE_BINARY_DIR}/libraries.txt "${seen}")
  joined(sources tests ${sources})
  program(${name}_tests ON ${libraries} ${T_ON} SOURCES ${sources} LINK gtest_main gtest)
  target_include_directories(${name}_tests PRIVATE tests)  # for tests/helpers
  if(NOT T_PARTS)
    set(T_PARTS 1)
  endif()
  math(EXPR last "${T_PARTS} - 1")
  foreach(part RANGE ${last})
    add_test(NAME ${name}_${part} COMMAND ${T_THROUGH} $<TARGET_FILE:${name}_tests> --gtest_brief=1
             WORKING_DIRECTORY ${CMAKE_SOURCE_DIR})
    set_tests_properties(${name}_${part} PROPERTIES LABELS ${name} ENVIRONMENT "GTEST_TOTAL_SHARDS=${T_PARTS};GTEST_SHARD_INDEX=${part}")
  endforeach()
endfunction()

function(library name)
  cmake_parse_arguments(R "OPTIMISED;WITH_FOLDERS" "IN" "ON;LINK;TESTED_WITH" ${ARGN})
  if(NOT R_IN)
    set(R_IN src)
  endif()
  set(glob GLOB)
  if(R_WITH_FOLDERS)
    set(glob GLOB_RECURSE)
  endif()
  string(REPLACE / _ target ${name})
  file(${glob} sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/${R_IN}/${name}/*.cpp)
  if(NOT sources)  # a library that has only headers yet
    file(TOUCH ${CMAKE_BINARY_DIR}/empty.cpp)
    set(sources ${CMAKE_BINARY_DIR}/empty.cpp)
  elseif(R_IN STREQUAL src)  # the tools are small
    joined(sources src ${sources})
  endif()
  add_library(${target} OBJECT ${sources})
  target_include_directories(${target} PUBLIC ${CMAKE_SOURCE_DIR}/${R_IN})
  if(R_OPTIMISED)
    target_compile_options(${target} PRIVATE -O2)
  else()
    use_standard_headers(${target})
  endif()

  with_below(below ${R_ON})
  set_target_properties(${target} PROPERTIES LIBRARIES_BELOW "${below}")
  if(R_IN STREQUAL src)
    set_property(GLOBAL APPEND PROPERTY GAME_LIBRARIES ${target})  # all that the game is made of
  endif()

  # What tools/check_includes tests every #include against.
  string(REPLACE ";" " " seen "${target};${below}\n")
  file(APPEND ${CMAKE_BINARY_DIR}/libraries.txt "${seen}")

  list(TRANSFORM R_LINK PREPEND PkgConfig::)
  target_link_libraries(${target} PUBLIC ${R_ON} ${R_LINK})

  string(REGEX MATCH "^[a-z]+" folder ${name})
  set_property(GLOBAL APPEND PROPERTY TESTED_IN_${folder} ${target} ${R_TESTED_WITH})
endfunction()

# benchmarks(FOLDER ON LIBRARY...): each file of bench/FOLDER, at any depth, joins the program FOLDER_bench. Only ./check budgets
# builds these.
function(benchmarks name)
  cmake_parse_arguments(B "" "" "ON" ${ARGN})
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/bench/${name}/*.cpp)
  get_property(libraries GLOBAL PROPERTY TESTED_IN_${name})
  if(sources)
    program(${name}_bench ON ${libraries} ${B_ON} SOURCES ${sources} LINK benchmark)
    target_include_directories(${name}_bench PRIVATE tests)
    target_link_libraries(${name}_bench PRIVATE benchmark_main)
    set_target_properties(${name}_bench PROPERTIES EXCLUDE_FROM_ALL ON)
  endif()
endfunction()

# play_scripts(FOLDER): each FOLDER/FEATURE/NAME.play becomes a test of that feature. Pictures go to the build folder.
# Those in FOLDER itself play the whole game, for which only the optimised one is fast enough.
function(play_scripts folder)
  file(GLOB_RECURSE scripts RELATIVE ${CMAKE_SOURCE_DIR}/${folder} CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/${folder}/*.play)
  foreach(script ${scripts})
    string(REGEX MATCH "^[a-z_]+" feature ${script})
    set(game game)
    if(NOT script MATCHES /)
      set(game ${CMAKE_SOURCE_DIR}/build/play/game)
    endif()
    add_test(NAME ${script} COMMAND ${game} --script ${CMAKE_SOURCE_DIR}/${folder}/${script} --shots ${CMAKE_BINARY_DIR}/shots)
    set_tests_properties(${script} PROPERTIES LABELS ${feature})
  endforeach()
endfunction()
