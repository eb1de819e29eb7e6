/*
 * Folds the room and the look and place of its visible instances into one number, which Sums::add
 * writes out every tenth frame.
 */
#include "sum.hpp"

#include <cmath>

#include "../world.hpp"

std::uint32_t sum_of_all_seen() {
    std::uint32_t sum = 2166136261u;
    // The mixing depends on the order of the values, so equal sums also need the instances in
    // equal order.
    const auto add = [&sum](std::uint32_t value) { sum = (sum ^ value) * 16777619u; };
    const auto pixel = [](double place) { return static_cast<std::uint32_t>(std::lround(std::floor(place + 0.5001))); };
    add(world::room().hash);
    for (const Instance& it : each<Instance>()) {
        if (!it.visible || !it.sprite) continue;
        add(it.sprite.hash);
        add(pixel(it.x));
        add(pixel(it.y));
    }
    return sum;
}

void Sums::add() {
    constexpr long frames_a_line = 10;
    if (world::frame() % frames_a_line == 0) out << world::frame() << ' ' << world::room_name(world::room()) << ' ' << sum_of_all_seen() << '\n';
}
