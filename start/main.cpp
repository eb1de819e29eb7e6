#include "start/start.hpp"

int main(int argc, char** argv) { return run(the_program(), argc, argv); }
