/*
 * Runs the game as plays by pilots: it takes their program, adds the manners that can be chosen by
 * name, the story and the watcher, and passes it to run_plays.
 */
#include "engine/large_pages.hpp"
#include "start/start.hpp"
#include "tests/pilots/pilots.hpp"

int main(int argc, char** argv) {
    use_large_pages(argv);
    Program program = played_by_pilots();
    program.manners = {{"runs", runs},     {"hammers", hammers}, {"saves", saves},   {"turns", turns_back},       {"reads", reads},
                       {"spares", spares}, {"loses", loses},     {"strays", strays}, {"japanese", reads_japanese}};
    program.story = story;
    program.watch = watch;
    return run_plays(program, argc, argv);
}
