# The standard library's headers and fmt are read once instead of by every file, which saves a third of the compiling.
# CMake's own way writes the tree's path into the result, and then worktrees couldn't share their compiler cache.
set(standard_headers algorithm any array charconv chrono cmath concepts coroutine cstdint cstring deque filesystem functional limits map
    memory numeric optional ranges set span sstream stdexcept string string_view tuple unordered_map unordered_set utility variant vector
    fmt/format.h)
list(TRANSFORM standard_headers PREPEND "-include;")
set(nearly_empty /usr/include/stdc-predef.h)  # clang wants a file to begin with, and this one lies outside every tree
set(precompiled ${CMAKE_BINARY_DIR}/standard.pch)
# An updated package keeps its headers' old dates; only dpkg's list of its files is new.
set(owners libstdc++-*-dev libc6-dev linux-libc-dev libclang-common-*-dev libfmt-dev)
list(TRANSFORM owners PREPEND /var/lib/dpkg/info/)
list(TRANSFORM owners APPEND *.list)
file(GLOB owners CONFIGURE_DEPENDS ${owners})
separate_arguments(preset_flags NATIVE_COMMAND "${CMAKE_CXX_FLAGS}")
add_custom_command(OUTPUT ${precompiled} DEPENDS ${owners} DEPFILE ${precompiled}.d WORKING_DIRECTORY / VERBATIM
                   COMMAND ${CMAKE_CXX_COMPILER} -std=c++20 -pthread -ffp-contract=off ${preset_flags} -fpch-instantiate-templates -Xclang
                           -fno-pch-timestamp ${standard_headers} -x c++-header ${nearly_empty} -MD -MF ${precompiled}.d -o ${precompiled})
add_custom_target(standard_headers DEPENDS ${precompiled})

function(use_standard_headers target)
  add_dependencies(${target} standard_headers)
  target_compile_options(${target} PRIVATE -include-pch ${precompiled})
endfunction()
