# The presets build with the compiler of both phone platforms, which is also twice as quick. CXX names another.
if(NOT DEFINED ENV{CXX})
  set(CMAKE_CXX_COMPILER clang++-16)
endif()
