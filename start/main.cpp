/*
 * Runs the normal game, with large pages requested before anything else.
 */
#include "engine/large_pages.hpp"
#include "start/start.hpp"

int main(int argc, char** argv) {
    use_large_pages(argv);
    return run(the_program(), argc, argv);
}
