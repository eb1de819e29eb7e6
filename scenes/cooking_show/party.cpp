/*
 * Fills three rows behind the counter with dancing recruits and lets scenes command them all at
 * once. The controller places each guest, then dresses it and starts its dance; dress() takes the
 * resting place from the position, so this order matters. Scenes go through c_party(), which
 * queues a method for all guests there are when its turn comes.
 */
#include "scenes/cooking_show/party.hpp"

#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "cutscene/verbs.hpp"
#include "gfx/markers.hpp"
#include "overworld/scenery/shakes.hpp"
#include "party/recruits.hpp"
#include "pictures/cast.hpp"
#include "pictures/people.hpp"
#include "pictures/snacks.hpp"
#include "pictures/vezuroror.hpp"
#include "pictures/zezeruv.hpp"

namespace {

using Guest = obj_dw_teevie_party_people;

constexpr int this_chapter = 3;
constexpr double usual_pace = 0.2;
constexpr struct { double x, y, depth; } rows[] = {{95, 60, layer::video_wall}, {10, 110, layer::video_wall - 10000}, {85, 140, layer::flat}};

// The guests' depths grow by at most 40 within a row, so 1000 keeps the steps behind all of them.
constexpr double behind_all = layer::video_wall + 1000;

Sprite look_of(Guest::Kind kind) {
    constexpr int rarely = 5;  // of 101
    if (kind == Guest::vovazo) return spr_vovazo_walk_down;
    if (kind == Guest::zezeruv) return chance::one_of({spr_npc_zezeruv, spr_zezeruv_idle});
    if (chance::whole(0, 100) < rarely) return chance::one_of({spr_shadowman_sneak, spr_shadowman_idle_bunny});
    return chance::one_of({spr_shadowman_idle_a, spr_shadowman_dancewalk, spr_shadowman_sax_a});
}

}  // namespace

void obj_dw_teevie_party_people::dress(Kind which) {
    kind = which;
    // The look is drawn by chance, so it is remembered for the return from a shock.
    sprite = dances = look_of(kind);
    pace = kind == vovazo ? 1 : usual_pace;
    xscale = yscale = 2;
    rests_x = x + (kind == zezeruv || sprite == spr_shadowman_sneak ? 50 : 0);
    rests_y = y + (kind == zezeruv ? 28 : kind == vovazo ? 24 : 0);  // all feet are on the same step
}

void obj_dw_teevie_party_people::dance() {
    is_dancing = true;
    // Undoes the flip from be_shocked().
    if (xscale < 0) scr_flip(this, "x");
    sprite = dances;
    // The special pace holds for the first dance only: a Vovazo starts at 1, and dances at 0.2
    // after a stop.
    frame_speed = std::exchange(pace, usual_pace);
}
void obj_dw_teevie_party_people::stop() {
    is_dancing = false;
    frame_speed = 0;
}
void obj_dw_teevie_party_people::be_shocked() {
    stop();
    if (kind == zezeruv) sprite = spr_npc_zezeruv_sad;
    if (kind == vezuroror) {
        sprite = spr_shadowman_hurt;
        // Flips only a guest that is not flipped yet, so a second shock doesn't turn it back.
        if (xscale > 0) scr_flip(this, "x");
    }
    scr_shakeobj(this);
}

void obj_dw_teevie_party_people::step() {
    if (!is_dancing) return;
    beat++;
    // The cosine stays between 0.54 and 1, so this sways by less than 2 pixels, while the line
    // below moves by up to 4 and much faster.
    x = rests_x + 4 * std::cos(std::sin(beat / 5.0));
    y = rests_y + 4 * std::abs(std::sin(beat / 2.0));
}

void obj_dw_teevie_party_controller::create() {
    scr_dark_marker_depth(80, 168, behind_all, spr_party_steps);
    const bool everybody = scr_recruited_all_in_chapter(this_chapter);
    // Both cases span the same 1800 pixels; a full set of recruits just stands twice as close.
    const int in_a_row = everybody ? 20 : 10, apart = everybody ? 90 : 180;
    // A Vovazo comes in 10 of 101 cases, as one more guest at the end of the first or last row.
    const int with_vovazo = chance::whole(0, 100) >= 10 ? -1 : chance::whole(0, 100) < 50 ? 0 : 2;  // row with a Vovazo in it; -1: none
    for (int row = 0; row < 3; row++)
        for (int i = 0; i < in_a_row + (row == with_vovazo); i++) {
            const double shift = i == in_a_row ? -48 : row == 2 ? chance::one_of({-8, -4, 0, 4, 8}) : 0;  // the room's edge would cut the Vovazo
            const int place = row == 1 ? i + 1 : i;  // the middle row's first place is in the air beside the steps
            const Ref<Guest> guest = make<Guest>(rows[row].x + apart * place + shift, rows[row].y);
            // Neighbours differ in depth, so where they overlap the left one is in front.
            guest->depth = rows[row].depth + 2 * i;
            // Listed twice to make it twice as likely.
            guest->dress(i == in_a_row ? Guest::vovazo : chance::one_of({Guest::vezuroror, Guest::vezuroror, Guest::zezeruv}));
            guest->dance();
        }
}

void c_party(void (Guest::*does)()) {
    c_script([does] {
        for (Guest& it : each<Guest>()) (it.*does)();
    });
}
