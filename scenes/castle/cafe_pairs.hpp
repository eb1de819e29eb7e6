// What two guests of the cafe say about each other, if they sit at the southern table.
#pragma once

#include "text/talk.hpp"

// The line of who sits there, or null: he has nobody worth a word.
const Talk* about_the_neighbor(int seat);
