// A word from a fixed list, checked at compile time: c_facing("left") doesn't compile.
#pragma once

#include <algorithm>
#include <string_view>

template <const auto& known>
class KnownWord {
public:
    consteval KnownWord(const char* word) : word(word) {
        if (std::ranges::find(known, this->word) == std::end(known)) throw "nobody knows this word: its list stands beside the type of the argument";
    }
    constexpr operator std::string_view() const { return word; }

private:
    std::string_view word;
};
