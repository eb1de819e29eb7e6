#include "start/start.hpp"

int main(int argc, char** argv) { return run_plays(the_program(), argc, argv); }
