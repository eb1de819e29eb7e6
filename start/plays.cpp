#include "start/start.hpp"
#include "tests/pilots/pilots.hpp"

int main(int argc, char** argv) {
    Program program = the_program();
    program.pilots = {{"dodge", dodge}, {"walk", walk}, {"duel", duel}, {"hunt", hunt}, {"fight", fight}, {"ask", ask}};
    program.scenes = {{"battle", begin_battle}};
    return run_plays(program, argc, argv);
}
