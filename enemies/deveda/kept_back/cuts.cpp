// Cuts: lines through the box, or through the soul. One sees each before it strikes.
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "enemies/deveda/kept_back/knight.hpp"
#include "pictures/suits.hpp"

// At the soul, from one side and from the other.
Sequence knight::duel(obj_dbulletcontroller& it, int lasts) {
    constexpr int between = 24, warns = 22;
    for (int side = 1; lasts > warns; lasts -= between, side = -side) {
        if (const Ref<obj_heart> soul = the<obj_heart>()) knight::cut(it, soul->centre_x(), soul->centre_y(), 45 * side + chance::between(-20, 20), warns);
        co_await frames(between);
    }
}

// Lines turn round the place where the soul was, come to rest, and strike one after the other.
Sequence knight::wheel(obj_dbulletcontroller& it, int lasts) {
    constexpr int spokes[3][6] = {{1, 2, 2, 3, 3, 4}, {3, 3, 4, 4, 4, 4}, {3, 4, 4, 4, 4, 4}};
    constexpr int rest = 14, quickest = 21;
    const int level = std::clamp(it.difficulty, 0, 2);
    const double offset = chance::below(360);
    for (int round = 0; lasts > 0; round++) {
        const Ref<obj_heart> soul = the<obj_heart>();
        if (!soul) co_return;
        const int lines = spokes[level][std::min(round, 5)], warns = round == 0 ? (level == 2 ? 24 : 30) : std::max(quickest, 24 - round), way = randomsign();
        for (int i = 0; i < lines; i++) knight::cut(it, soul->centre_x(), soul->centre_y(), offset + 180.0 * i / lines, warns + i)->spin = 16 * way;
        lasts -= warns + rest;
        co_await frames(warns + rest);
    }
}
