// Registers something under a number. A duplicate number throws at program start, and the message suggests a free one.
#pragma once

#include <fmt/format.h>

#include <stdexcept>
#include <string_view>
#include <utility>

template <class Map, class Row>
void give_number(Map& all, double number, Row row, std::string_view kind) {
    using Key = typename Map::key_type;
    if (all.emplace(Key(number), std::move(row)).second) return;
    double next = number;
    while (all.contains(Key(next))) next++;
    throw std::logic_error(fmt::format("two {} have the number {}; try {}", kind, number, next));
}
