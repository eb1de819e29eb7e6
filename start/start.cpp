#include "start/start.hpp"

#include "engine/engine.hpp"

static void start(const Program&) {
    globals::reset();
    world::go_to(world::room_named("room_sample"));
}

Program the_program() {
    Program program;
    program.title = "MOSSGROVE";
    program.start = start;
    program.keys = {{"up", 38}, {"down", 40}, {"left", 37}, {"right", 39}, {"confirm", 'Z'}, {"cancel", 'X'}, {"menu", 'C'}};
    return program;
}
