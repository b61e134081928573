set(WARNINGS -Wall -Wextra -Wno-missing-field-initializers -Wno-unused-parameter -Wno-deprecated-declarations)

# One static library for one top-level folder, with the folder's PCH.h as its precompiled header.
function(layer name)
  cmake_parse_arguments(LAYER "" "" "USES" ${ARGN})
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/${name}/*.cpp)
  add_library(${name} STATIC ${sources})
  target_include_directories(${name} PUBLIC ${PROJECT_SOURCE_DIR})
  target_link_libraries(${name} PUBLIC ${LAYER_USES})
  target_compile_options(${name} PRIVATE ${WARNINGS})
  target_precompile_headers(${name} PRIVATE <${name}/PCH.h>)
endfunction()

# The program <name>_tests, from tests/<name>/. Unit tests are compiled without optimization, which takes longer than
# running them. WHOLE_GAMES keeps the optimization and makes each test a CTest entry, so that they run in parallel.
function(tests name layer)
  cmake_parse_arguments(TESTS "WHOLE_GAMES" "" "" ${ARGN})
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/tests/${name}/*.cpp)
  find_package(GTest REQUIRED)
  add_executable(${name}_tests ${sources})
  target_link_libraries(${name}_tests PRIVATE ${layer} GTest::gmock GTest::gtest_main)
  target_compile_options(${name}_tests PRIVATE ${WARNINGS})
  target_precompile_headers(${name}_tests PRIVATE <tests/PCH.h> <${layer}/PCH.h>)
  if(TESTS_WHOLE_GAMES)
    include(GoogleTest)
    gtest_discover_tests(${name}_tests TEST_PREFIX ${name}. WORKING_DIRECTORY ${PROJECT_SOURCE_DIR}
                         DISCOVERY_MODE PRE_TEST DISCOVERY_TIMEOUT 600)
  else()
    target_compile_options(${name}_tests PRIVATE -O0)
    add_test(NAME ${name} COMMAND ${name}_tests WORKING_DIRECTORY ${PROJECT_SOURCE_DIR})
  endif()
endfunction()

# The program behind ./bench. It plays the levels it measures with the test players of tests/play.
function(benchmark)
  file(GLOB sources CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/benchmarks/*.cpp)
  file(GLOB routines CONFIGURE_DEPENDS tests/play/farm/buildings/*.cpp)
  file(GLOB shopkeeper CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/tests/play/mall/Shopkeeper*.cpp)
  add_executable(quillmoor_bench ${sources} ${routines} tests/play/Bot.cpp tests/play/farm/Farmer.cpp tests/play/farm/FarmView.cpp tests/play/farm/Ledger.cpp
                 tests/play/mall/MallView.cpp ${shopkeeper})
  target_link_libraries(quillmoor_bench PRIVATE game)
  target_compile_options(quillmoor_bench PRIVATE ${WARNINGS})
  target_precompile_headers(quillmoor_bench PRIVATE <game/PCH.h>)
endfunction()
