// Access to the talks of Daroz and Duzazi on the way, for the scenes and puzzles in these rooms.
#pragma once

#include "text/talk.hpp"

bool friends_talk();
void remark(const Talk&, const std::vector<std::string>& values = {});  // a line between two talks
void let_friends_finish();                                              // lets the talk end, although a scene holds the player
