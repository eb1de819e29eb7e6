// Where and when the game is played, as the player's machine says. Plays say it themselves.
#pragma once

#include <ctime>
#include <string>

namespace here {

std::tm local_time();
std::string region();  // two small letters, "us"; empty when the machine doesn't say

void pretend_time(int weekday, int hour, int minute, int second);  // 0 is Sunday; the clock stands still
void pretend_region(const std::string&);

}  // namespace here
