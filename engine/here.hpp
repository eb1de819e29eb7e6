// Local time and region of the player's machine. Test plays override both.
#pragma once

#include <ctime>
#include <string>

namespace here {

std::tm local_time();
std::string region();  // two lowercase letters, such as "us"; empty if unknown

void pretend_time(int weekday, int hour, int minute, int second);  // 0 is Sunday; the clock stands still
void pretend_region(const std::string&);

}  // namespace here
