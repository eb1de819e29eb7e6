// Recorded walks of the party's pieces, in readable form:  scr_play_recording("daroz", walk_of("down 22, still 20, down-left 2"));
#pragma once

#include <string>
#include <string_view>

std::string walk_of(std::string_view steps);  // directions, "still" or "press" (button 1), and for how many frames each
