// The game with its automatic players, for plays.
#include "start/start.hpp"
#include "tests/pilots/pilots.hpp"

Program played_by_pilots() {
    Program program = the_program();
    program.pilots = {{"dodge", dodge}, {"walk", walk}, {"duel", duel}, {"hunt", hunt}, {"fight", fight}, {"ask", ask}, {"leave", leave}};
    program.scenes = {{"battle", begin_battle}};
    return program;
}
