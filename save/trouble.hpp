// Whoever can't save hears of it while he has nothing to lose yet.
#pragma once

#include <string>

void warn_if_nothing_is_kept(const std::string& wrong);  // what a save returned; empty: it was written
