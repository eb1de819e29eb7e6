// What Daroz and Duzazi say on their way, for scenes that begin where it ends.
#pragma once

#include "text/talk.hpp"

bool they_talk();
void remark(const Talk&, const std::vector<std::string>& values = {});  // a line between two talks
void let_them_finish();                                                 // although a scene holds the player
