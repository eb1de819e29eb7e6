#include "start/start.hpp"
#include "tests/pilots/pilots.hpp"

int main(int argc, char** argv) {
    Program program = the_program();
    program.pilots = {{"dodge", dodge}, {"walk", walk}, {"duel", duel}, {"hunt", hunt}, {"fight", fight}, {"ask", ask}, {"leave", leave}};
    program.scenes = {{"battle", begin_battle}};
    program.manners = {{"runs", runs}, {"hammers", hammers}, {"saves", saves}, {"turns", turns_back}, {"reads", reads}, {"spares", spares}, {"loses", loses}};
    program.story = story;
    return run_plays(program, argc, argv);
}
