// What two guests of the cafe say about each other, if they sit at the southern table.
#pragma once

#include "text/talk.hpp"

// Returns what the guest in this seat says about the neighbor, or null.
const Talk* about_the_neighbor(int seat);
