// chance::one_of for lists of any length: `say(chance::one_of(greetings))`.
#pragma once

#include <iterator>

#include "engine/chance.hpp"

namespace chance {
template <class List>
auto& one_of(List& list) {
    return list[static_cast<std::size_t>(whole(0, static_cast<int>(std::size(list)) - 1))];
}
}  // namespace chance
