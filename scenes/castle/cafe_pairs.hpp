// What the cafe's guests say about each other: pairs at the southern table, a jealous guest, and four butlers.
#pragma once

#include "text/talk.hpp"

// Returns what the guest in this seat says about the others, or null.
const Talk* about_the_neighbor(int seat);
