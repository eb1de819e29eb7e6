/*
 * Starts the test program: a first argument of "plays" leads to run_test_plays, anything else to
 * doctest.
 */
#define DOCTEST_CONFIG_IMPLEMENT
#include <doctest/doctest.h>

#include <string_view>

int run_test_plays(int argc, char** argv);  // tests/engine/plays_test.cpp

int main(int argc, char** argv) {
    if (argc > 1 && std::string_view(argv[1]) == "plays") return run_test_plays(argc - 1, argv + 1);
    return doctest::Context(argc, argv).run();
}
