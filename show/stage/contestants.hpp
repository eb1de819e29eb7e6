// The contestants' names: three letters, each an index in show_alphabet().
#pragma once

#include <array>

#include "core/letters.hpp"

const Letters& scr_ja_alphanumericarray();
int scr_ja_alphanumericarray_check(std::string_view letter);   // its index; -4: it has none
bool scr_nameentrybadcheck(const std::array<int, 3>& letter);  // true for a name that is refused
