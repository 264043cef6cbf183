# What runs the library here: the in-memory host, the sample game, the terminal client, tests and benchmarks.
find_package(GTest REQUIRED)
find_package(benchmark REQUIRED)

file(GLOB HEADLESS_SOURCES CONFIGURE_DEPENDS headless/*.cpp)
add_library(headless ${LIBRARY_KIND} ${HEADLESS_SOURCES})
target_include_directories(headless PUBLIC ${PROJECT_SOURCE_DIR})
target_link_libraries(headless PUBLIC game)
target_precompile_headers(headless REUSE_FROM game)

# Never an archive: nobody names a feature's server, so a linker would leave it out.
file(GLOB SERVER_SOURCES CONFIGURE_DEPENDS sample/servers/*.cpp)
string(REPLACE STATIC OBJECT SERVERS_KIND ${LIBRARY_KIND})
add_library(servers ${SERVERS_KIND} ${SERVER_SOURCES})
target_link_libraries(servers PUBLIC headless)
target_precompile_headers(servers REUSE_FROM game)
set_target_properties(game headless servers PROPERTIES DEFINE_SYMBOL "")

add_executable(client sample/client.cpp)
target_link_libraries(client PRIVATE servers)

# The sample game, packed into the files that the client reads.
file(GLOB_RECURSE DATA CONFIGURE_DEPENDS sample/*)
list(FILTER DATA EXCLUDE REGEX "/sample/(servers/|playthroughs/|client.cpp)")
set(SAMPLE ${PROJECT_BINARY_DIR}/sample)
add_custom_command(OUTPUT ${SAMPLE}.stamp
  COMMAND ${GENERATE} data ${PROJECT_SOURCE_DIR} ${SAMPLE}
  COMMAND ${CMAKE_COMMAND} -E touch ${SAMPLE}.stamp
  DEPENDS ${DATA} ${LISTS} ${GENERATOR} VERBATIM)
add_custom_target(sample ALL DEPENDS ${SAMPLE}.stamp)

# Languages of players' devices, for the tests: this system may have none.
foreach(LANGUAGE de_DE tr_TR)
  set(FOLDER ${PROJECT_BINARY_DIR}/locale/${LANGUAGE}.UTF-8)
  add_custom_command(OUTPUT ${FOLDER}/LC_CTYPE COMMAND localedef -i ${LANGUAGE} -f UTF-8 ${FOLDER} VERBATIM)
  list(APPEND LANGUAGES ${FOLDER}/LC_CTYPE)
endforeach()
file(MAKE_DIRECTORY ${PROJECT_BINARY_DIR}/locale)
add_custom_target(languages ALL DEPENDS ${LANGUAGES})
add_dependencies(client sample languages)

# What all tests share, GoogleTest's precompiled headers above all.
file(GLOB SUPPORT_SOURCES CONFIGURE_DEPENDS tests/support/*.cpp)
add_library(testsupport STATIC ${SUPPORT_SOURCES})
target_include_directories(testsupport PUBLIC tests)
target_compile_definitions(testsupport PUBLIC SAMPLE_DIR="${SAMPLE}/" SOURCE_DIR="${PROJECT_SOURCE_DIR}/"
                           PYTHON="${Python3_EXECUTABLE}" CLIENT="$<TARGET_FILE:client>"
                           LANGUAGES_DIR="${PROJECT_BINARY_DIR}/locale")
target_link_libraries(testsupport PUBLIC headless GTest::gtest GTest::gmock GTest::gtest_main)
target_precompile_headers(testsupport PRIVATE src/common/std.h <filesystem> <fstream> <gtest/gtest.h> <gmock/gmock.h>)

# One test program for each folder of tests/. Builds in several checkouts may test at the same time.
enable_testing()
file(MAKE_DIRECTORY ${PROJECT_BINARY_DIR}/tests)
file(GLOB TEST_FOLDERS CONFIGURE_DEPENDS LIST_DIRECTORIES true tests/*)
foreach(FOLDER ${TEST_FOLDERS})
  get_filename_component(NAME ${FOLDER} NAME)
  file(GLOB TEST_SOURCES CONFIGURE_DEPENDS ${FOLDER}/*.cpp)
  if(NAME STREQUAL "support" OR NOT TEST_SOURCES)
    continue()
  endif()
  add_executable(test_${NAME} ${TEST_SOURCES})
  target_link_libraries(test_${NAME} PRIVATE servers testsupport)
  target_precompile_headers(test_${NAME} REUSE_FROM testsupport)
  add_dependencies(test_${NAME} sample)
  # This one breaks into every playthrough in many ways: alone it would run on long after the others.
  set(SHARES 1)
  if(NAME STREQUAL "game")
    set(SHARES 4)
  endif()
  foreach(SHARE RANGE 1 ${SHARES})
    set(RUN ${NAME})
    if(SHARES GREATER 1)
      set(RUN ${NAME}_${SHARE})
    endif()
    math(EXPR INDEX "${SHARE} - 1")
    add_test(NAME ${RUN} COMMAND test_${NAME} --gtest_brief=1)
    set_tests_properties(${RUN} PROPERTIES ENVIRONMENT
      "TEST_TMPDIR=${PROJECT_BINARY_DIR}/tests/;GTEST_TOTAL_SHARDS=${SHARES};GTEST_SHARD_INDEX=${INDEX}")
  endforeach()
endforeach()

add_test(NAME tidy COMMAND tools/tidy WORKING_DIRECTORY ${PROJECT_SOURCE_DIR})

# These play every playthrough: started last, they would run on alone.
set_tests_properties(game_1 game_2 game_3 game_4 random network PROPERTIES COST 1000)
add_dependencies(test_headless client)
add_dependencies(test_core languages)
target_link_libraries(test_network PRIVATE protobuf::libprotobuf)

file(GLOB PLAYTHROUGHS CONFIGURE_DEPENDS sample/playthroughs/*.txt)
foreach(FILE ${PLAYTHROUGHS})
  get_filename_component(NAME ${FILE} NAME_WE)
  add_test(NAME play_${NAME} COMMAND tools/playthrough --twice $<TARGET_FILE:client> ${NAME}
           WORKING_DIRECTORY ${PROJECT_SOURCE_DIR})
endforeach()
# On phones the client leaves servers that fall silent: one of these plays for longer than it waits.
foreach(NAME tour activity)
  add_test(NAME play_${NAME}_phone COMMAND tools/playthrough $<TARGET_FILE:client> ${NAME} --phone
           WORKING_DIRECTORY ${PROJECT_SOURCE_DIR})
endforeach()

file(GLOB BENCH_SOURCES CONFIGURE_DEPENDS bench/*.cpp)
if(NOT SANITIZE)
  add_executable(benchmarks ${BENCH_SOURCES} tests/support/Bag.cpp tests/support/GameTables.cpp)
  target_include_directories(benchmarks PRIVATE tests)
  target_compile_definitions(benchmarks PRIVATE SAMPLE_DIR="${SAMPLE}/" SOURCE_DIR="${PROJECT_SOURCE_DIR}/"
                             PYTHON="${Python3_EXECUTABLE}")
  target_link_libraries(benchmarks PRIVATE servers benchmark::benchmark_main GTest::gtest)
  target_precompile_headers(benchmarks REUSE_FROM game)
  add_dependencies(benchmarks sample)
endif()
