// Cuts: lines through the box, or through the soul. One sees each before it strikes.
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "enemies/deveda/knight.hpp"
#include "pictures/suits.hpp"

namespace {

// What the box loses where it is cut: two rows that fly apart, in runs of quick and slow ones.
void splinter(const obj_dbulletcontroller& it, double angle) {
    constexpr int splinters = 13, first_row = 7;
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    if (!box) return;
    int run = chance::one_of({-2, -1, 1, 2}), side = randomsign();
    for (int i = 0; i < splinters; i++) {
        const bool second = i >= first_row;
        if (i == first_row) side = -side;
        const double along = second ? -60 + 24 * (i - first_row) : -72 + 24 * i;
        const Ref<obj_regularbullet> bit =
            scr_fire_bullet<obj_regularbullet>(box->x + x_towards(along, angle), box->y + y_towards(along, angle), angle + 90 * side,
                                               (run < 0 ? 4 : 2) + chance::between(-0.2, 0.2), spr_diamondbullet_vert, false, &it);
        if (!bit) return;
        bit->angle = bit->direction + 90;
        bit->friction = run < 0 ? -0.2 : -0.05;
        bit->destroyonhit = false;
        bit->grazepoints = 3;
        run = std::abs(run) == 2 ? run / 2 : run > 0 ? -chance::whole(1, 2) : chance::whole(1, 2);
    }
}

}  // namespace

// Through the middle of the box, in a steady beat.
Sequence knight::flurry(obj_dbulletcontroller& it, int lasts) {
    constexpr int first[] = {50, 46, 31, 40}, steady = 40, warns = 30, opens = 5;  // frames
    const int level = std::clamp(it.difficulty, 0, 3), only = chance::whole(0, 1);
    int between = first[level];
    bool slanted = false;
    while (lasts > 0) {
        const int upright = level == 0 ? only : chance::whole(0, 1);
        const double angle = 90 * upright + 45 * slanted + chance::between(-12, 12);
        if (const Ref<obj_growtangle> box = the<obj_growtangle>()) {
            const double off = slanted ? chance::between(-4, 4) : chance::between(-16, 16);
            knight::cut(it, box->x + off * upright, box->y + off * (1 - upright), angle, warns);
        }
        scr_script_delayed(it, warns + opens, [&it, angle] { splinter(it, angle); });
        const int pause = between + 4 * slanted;
        slanted = level == 3 && !slanted && chance::whole(0, 1) == 1;
        lasts -= pause;
        co_await frames(pause);
        if (between > steady) between = std::max(steady, between - 3);
    }
}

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
    if (level < 2) co_return;
    constexpr int last_ones = 28, apart = 4, shown = 30;
    double angle = offset, turns = 16;
    for (int i = 0; i < last_ones; i++) {
        if (const Ref<obj_growtangle> box = the<obj_growtangle>()) knight::cut(it, box->x, box->y, angle += turns, shown)->strikes = 2;
        turns = std::min(24.0, turns + 1);
        co_await frames(apart);
    }
    co_await frames(shown);
}

// Swords that go with the soul, each from a side where none has been lately.
Sequence knight::hunt(obj_dbulletcontroller& it, int lasts) {
    struct Pace {
        int first, faster, fastest;  // frames between them
    };
    constexpr Pace alone[] = {{28, 4, 16}, {24, 0, 24}, {24, 0, 24}, {16, 4, 13}}, beside_wheel{55, 0, 24}, beside_vortex{20, 4, 16};
    constexpr int warns = 40, sides = 8;
    const Pace pace = it.fellow(104) ? beside_wheel : it.fellow(154) ? beside_vortex : alone[std::clamp(it.difficulty, 0, 3)];
    int side = chance::whole(0, sides - 1);
    co_await frames(5);
    for (int between = pace.first; lasts > 70; between = std::max(pace.fastest, between - pace.faster)) {
        const Ref<obj_heart> soul = the<obj_heart>();
        if (!soul) co_return;
        side = (side + 3) % sides;  // goes through all of them
        knight::cut(it, soul->centre_x(), soul->centre_y(), 180.0 + side * 45, warns)->tracks = true;
        lasts -= between;
        co_await frames(between);
    }
}
