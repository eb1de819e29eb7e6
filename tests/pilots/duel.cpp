// Fights on a board with Rova's sword: dodges, steps beside the foe, and strikes when the sword will reach the foe.
#include "board/hazard.hpp"
#include "board/piece.hpp"
#include "tests/pilots/pilots.hpp"

namespace {

constexpr int too_many = 40;                                                                                // hazards; above this number it only dodges
constexpr int frames_to_strike = 3;                                                                         // from the key press until the sword hits
constexpr const char* ways[] = {"down", "right", "up", "left"};                                             // by facing
constexpr Instance::Box reach[] = {{2, 32, 26, 76}, {32, 14, 76, 38}, {10, -44, 34, 0}, {-44, 14, 0, 38}};  // the sword's area, relative to Rova
constexpr draw::Point beside[] = {{0, -44}, {-48, 0}, {0, 44}, {48, 0}};                                    // offset from the foe to Rova, to strike that way

bool meet(const Instance::Box& a, const Instance::Box& b) { return a.left <= b.right && b.left <= a.right && a.top <= b.bottom && b.top <= a.bottom; }

}  // namespace

Keys duel(const std::string& foe) {
    if (foe.empty()) throw std::runtime_error("`duel` needs a type: `duel to TYPE 300`");
    const Type* type = Type::named(foe);
    if (!type) throw std::runtime_error("there is no type '" + foe + "'");
    const Ref<obj_mainchara_board> me = controlled_piece();
    if (!me || type->members.empty()) return dodge("");
    const Instance& it = *type->members.front();
    const Keys flight = dodge("");
    if (!flight.empty() || count<obj_board_hazard>() > too_many) return flight;

    const double dx = frames_to_strike * it.hspeed, dy = frames_to_strike * it.vspeed;
    const Instance::Box then = it.box_at(it.x + dx, it.y + dy);
    for (std::size_t way = 0; way < 4; way++) {
        const Instance::Box& from_me = reach[way];
        if (!meet({me->x + from_me.left, me->y + from_me.top, me->x + from_me.right, me->y + from_me.bottom}, then)) continue;
        return me->swordbuffer <= 0 && world::frame() % 2 == 0 ? Keys{ways[way], "confirm"} : Keys{ways[way]};
    }
    // The foe's nearest side where Rova can stand
    const auto far = [&](const draw::Point& side) { return std::hypot(it.x + side.x - me->x, it.y + side.y - me->y); };
    const draw::Point* aim = nullptr;
    for (const draw::Point& side : beside)
        if (me->can_stand(it.x + side.x, it.y + side.y) && (!aim || far(side) < far(*aim))) aim = &side;
    if (!aim) return {};
    const double to_x = it.x + aim->x - me->x, to_y = it.y + aim->y - me->y;
    return dodge(std::abs(to_x) > std::abs(to_y) ? to_x < 0 ? "left" : "right" : to_y < 0 ? "up" : "down");
}
