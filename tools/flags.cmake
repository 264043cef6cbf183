# How the project builds by itself. None of this reaches an engine that takes the library.
option(SANITIZE "build with address and undefined-behaviour sanitizers, and warnings as errors" OFF)
set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_EXTENSIONS OFF)

# The interpreter itself: a version manager's wrapper takes longer than the generator.
execute_process(COMMAND ${Python3_EXECUTABLE} -c "import sys; print(sys.executable, end='')"
                OUTPUT_VARIABLE Python3_EXECUTABLE)

find_program(CCACHE ccache)
if(CCACHE)
  # Precompiled headers need the sloppiness, or nothing would ever be found in the cache.
  set(CMAKE_CXX_COMPILER_LAUNCHER env CCACHE_DEPEND=1
      CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime ${CCACHE})
endif()
find_program(MOLD mold)
if(MOLD)
  add_link_options(-fuse-ld=mold)
endif()

add_compile_options(-Wall -Wextra -Werror=return-type -Wno-unused-parameter -Wno-missing-field-initializers)
if(CMAKE_CXX_COMPILER_ID STREQUAL "GNU")
  # GCC 12 sees overflows in its own string that are not there.
  add_compile_options(-fpch-preprocess -Wno-stringop-overflow -Wno-array-bounds -Wno-restrict)
else()
  add_compile_options("SHELL:-Xclang -fno-pch-timestamp")
endif()
if(SANITIZE)
  add_compile_options(-Werror -fsanitize=address,undefined -fno-sanitize-recover=all -fno-omit-frame-pointer)
  add_compile_definitions(_GLIBCXX_ASSERTIONS)
  add_link_options(-fsanitize=address,undefined)
  # One copy of the game for all test programs, which then needn't be linked again when it changes. A function that
  # nobody defined stops them at their start.
  set(LIBRARY_KIND SHARED)
  set(CMAKE_LINK_DEPENDS_NO_SHARED ON)
  set(CMAKE_VISIBILITY_INLINES_HIDDEN ON)
  add_link_options(LINKER:-z,now LINKER:--no-as-needed)
endif()
