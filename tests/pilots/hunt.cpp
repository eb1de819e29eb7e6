// Hunts the nearest creature on a night's board that Rova's sword can defeat: lines up with it, and strikes as soon as the blade reaches it. It
// ignores hits on the way, unless `how` is "carefully".
#include "board/enemies/creature.hpp"
#include "tests/pilots/pilots.hpp"

namespace {
constexpr double blade = 56, in_line = 20;  // pixels between the two positions
}

Keys hunt(const std::string& how) {
    if (!how.empty() && how != "carefully") throw std::runtime_error("`hunt to` can only be followed by carefully, not '" + how + "'");
    const Ref<obj_mainchara_board> me = controlled_piece();
    if (!me) return {};
    const obj_board_enemy_parent* prey = nullptr;
    const auto far = [&](const Instance& it) { return std::abs(it.x - me->x) + std::abs(it.y - me->y); };
    for (const obj_board_enemy_parent& it : each<obj_board_enemy_parent>())
        if (it.can_fall() && (!prey || far(it) < far(*prey))) prey = &it;
    const Keys flight = how == "carefully" ? dodge("") : Keys{};
    if (!prey || !flight.empty()) return flight;
    const double dx = prey->x - me->x, dy = prey->y - me->y, along = std::max(std::abs(dx), std::abs(dy)), across = std::min(std::abs(dx), std::abs(dy));
    if (along > blade || across > in_line) return walk(std::string(prey->type().name));
    Keys keys{std::abs(dx) > std::abs(dy) ? (dx < 0 ? "left" : "right") : (dy < 0 ? "up" : "down")};
    if (world::frame() % 2 == 0) keys.emplace_back("confirm");
    return keys;
}
