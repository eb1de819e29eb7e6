/*
 * Runs a wall of sets, each of which plays a random programme, then static, then another. All of
 * it happens in draw: the first call fills `sets`, and each call moves every set on before it
 * tests whether the wall is in view, so programmes continue off screen. Pictures are added onto a
 * black ground, and the casings follow on top, tinted by each set's glow. Call arrange before the
 * first draw, since `sets` isn't resized later.
 */
#include "show/tv_walls/tv_wall.hpp"

#include "core/colours.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "pictures/halls.hpp"
#include "pictures/tv_world.hpp"

namespace {

struct Programme {
    int first, pictures;  // of spr_dw_teevie_tv_shows
    // The timer starts between -100 and -1, so an `ends_at` of 120 means 121 to 220 frames in all.
    int pace, ends_at;    // frames per picture; frames in all, from timer 0 on
    Colour glow;
    bool holds = false;  // its last picture stays
};
constexpr Programme programmes[] = {
    {0, 2, 8, 120, colour::cyan},              // fish
    {2, 2, 8, 120, colour::yellow},            // the host
    {4, 4, 4, 120, rgb(255, 212, 179)},        // exercises
    {8, 11, 4, 120, colour::cyan},             // a whale
    {19, 4, 4, 120, rgb(255, 212, 179)},       // a cat is stroked
    {23, 8, 4, 20, rgb(175, 193, 112), true},  // a flower opens
    {31, 4, 4, 120, rgb(255, 138, 45)},        // a fireplace
    {35, 2, 6, 120, rgb(119, 122, 52)},        // a frog
    {37, 2, 6, 120, colour::black},            // a candle
    {39, 2, 6, 120, rgb(111, 149, 183)},       // laundry
};
constexpr int no_programme = -1, static_lasts = 15, static_pace = 2;

// `number` must be an index into the table. no_programme would turn into a huge index, so callers
// test for it first.
const Programme& programme_of(int number) { return programmes[static_cast<std::size_t>(number)]; }

}  // namespace

obj_dw_teevie_tv_screens::obj_dw_teevie_tv_screens() {
    xscale = yscale = 2;
    casing = spr_dw_teevie_tv_set;
}
void obj_dw_teevie_tv_screens::arrange(int sets_across, int sets_down, double at_depth) {
    across = sets_across;
    down = sets_down;
    depth = at_depth;
}

namespace {

// Takes `auto&` because Set is a protected type, which a free function can't name.
void begin_programme(auto& set) {
    set.programme = chance::whole(0, static_cast<int>(std::size(programmes)) - 1);
    set.glow = programme_of(set.programme).glow;
    set.timer = chance::whole(-100, -1);
    set.offset = 0;
}

void play(auto& set) {
    const Programme& show = programme_of(set.programme);
    // Pictures also change while the timer is below 0, as -4 % 4 is 0 too. After the last picture
    // the offset returns to 0, or stays there if the programme holds: the flower stops at offset
    // 7.
    if (++set.timer % show.pace == 0) set.offset = set.offset + 1 < show.pictures ? set.offset + 1 : show.holds ? set.offset : 0;
    if (set.timer < show.ends_at) return;
    // Static starts with offset 0, timer 0 and a white glow on the casing.
    set = {no_programme, 0, 0, colour::white};
}

void rustle(auto& set) {
    // Flips between pictures 0 and 1 at every second frame. On the 15th frame the next programme
    // is drawn by lot, and it may be the same one again.
    if (++set.timer % static_pace == 0) set.offset = 1 - set.offset;
    if (set.timer >= static_lasts) begin_programme(set);
}

}  // namespace

void obj_dw_teevie_tv_screens::switch_on() {
    sets.resize(static_cast<std::size_t>(across * down));
    for (Set& set : sets) begin_programme(set);
}

void obj_dw_teevie_tv_screens::draw() {
    if (sets.empty()) switch_on();
    timer++;
    // Must come before the test below, which can leave the function. A set that draw_instead
    // replaces is moved on here as well.
    for (Set& set : sets) set.programme == no_programme ? rustle(set) : play(set);
    const double right = x + set_size * across, bottom = y + set_size * down;
    if (right < camerax() || x > camerax() + camerawidth() || bottom < cameray() || y > cameray() + cameraheight()) return;
    {
        // The block ends before draw_casings, so that the casings aren't drawn with the additive
        // blend.
        const draw::Keep keep;
        draw::state().colour = colour::black;
        draw::rectangle(x, y, right - 1, bottom - 1);
        draw::state().blend = draw::blend::add;
        for (int i = 0; i < across; i++) {
            for (int j = 0; j < down; j++) {
                if (draw_instead(i, j)) continue;
                const Set& set = set_at(i, j);
                const bool rustles = set.programme == no_programme;
                // The offset counts within a programme: the whale starts at picture 8, so offset 3
                // shows picture 11.
                draw::sprite(rustles ? spr_dw_teevie_tv_static : spr_dw_teevie_tv_shows, (rustles ? 0 : programme_of(set.programme).first) + set.offset,
                             x + set_size * i, y + set_size * j, look());
            }
        }
    }
    draw_casings(1);
}

// Draws the glass, then the casing with the picture's light, its shadow, its body, and its shine.
void obj_dw_teevie_tv_screens::draw_casings(double glass) const {
    for (int i = 0; i < across; i++) {
        for (int j = 0; j < down; j++) {
            // Same order as in set_at, which a const method can't call: with three rows, column 3
            // and row 2 give index 11.
            const Set& set = sets[static_cast<std::size_t>(i * down + j)];
            const auto layer = [&](int picture, Colour tint, double opacity) {
                draw::sprite(casing, picture, x + set_size * i, y + set_size * j, {xscale, yscale, 0, tint, alpha * opacity});
            };
            layer(4, colour::white, glass);
            // The share of the glow swings between 0.5 and 0.7, about once in 25 frames. Adding i
            // + j shifts the swing, so only sets on the same diagonal pulse together.
            layer(1, merge_colour(varnish, set.glow, 0.6 + 0.1 * std::sin(timer / 4.0 + i + j)), 1);
            layer(2, merge_colour(varnish, colour::black, 0.5), 1);
            layer(3, varnish, 1);
            layer(5, colour::white, 1);
        }
    }
}
