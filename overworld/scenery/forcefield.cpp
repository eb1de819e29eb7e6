/*
 * Blocks the way with a separate solid and draws a beam that fades in as the player comes near.
 * create() decides whether the field exists at all, and an alarm then adds the solid, which
 * clean_up() removes again. Addressing the field holds the player until step() releases them after
 * the talk.
 */
#include "overworld/scenery/forcefield.hpp"

#include "core/held.hpp"
#include "core/instances.hpp"
#include "flags/settings.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/props.hpp"
#include "pictures/shapes.hpp"
#include "text/dialoguer.hpp"
#include "text/talk.hpp"

constexpr double visible_at = 20, invisible_at = 80;  // pixels from the player
constexpr double cell = 40;

static const Talk some_kind_of_forcefield = {"forcefield", {"* (It appears to be some kind of forcefield.)"}};

obj_forcefield::obj_forcefield() { sprite = shape_area; }

void obj_forcefield::create() {
    xscale = std::max(xscale, 2.0);
    yscale = std::max(yscale, 2.0);
    scr_depth(this);
    // Leaves before the alarm is set, so a field that is switched off never gets a solid.
    if ((disableflag > 0 && same(scr_flag_get(disableflag), 1)) || (disableplot > 0 && global::plot >= disableplot)) return destroy();
    alarm[3] = 1;
}

void obj_forcefield::alarm3() {
    solid1 = make<obj_solidblock>(x, y);
    solid1->mask = shape_area;
    scr_size(solid1, xscale, yscale);
}
// The solid is an instance of its own and would go on blocking the way if it weren't deleted with
// the field.
void obj_forcefield::clean_up() { safe_delete(solid1); }

void obj_forcefield::addressed() {
    if (skip || canttalk || global::interact != 0) return;
    mydialoguer = say(some_kind_of_forcefield);
    myinteract = interaction::on;
    hold_player(*this);
}
void obj_forcefield::step() { release_after_talk(*this); }

void obj_forcefield::draw() {
    const draw::Keep keep;
    if (black_override) {
        const Box here = box();
        draw::state().colour = colour::black;
        draw::rectangle(here.left, here.top, here.right, here.bottom);
        return;
    }
    // Opaque up to 20 pixels away, half transparent at 50, invisible from 80 on. With ignorealpha,
    // alpha is left alone, even if stayVisible is set.
    if (const Ref<obj_mainchara> player = the<obj_mainchara>(); player && !ignorealpha)
        alpha = stayVisible ? 1 : 1 - (std::clamp(gap_between(*this, *player), visible_at, invisible_at) - visible_at) / (invisible_at - visible_at);
    siner += global::flag[flag_simple_effects] == 1 ? 0.25 : 1;
    // The last cell of a beam is the first one, mirrored.
    const auto beam = [this](double length, Sprite end, Sprite middle, bool upright) {
        // Scale counts units of 20 pixels and a cell covers two: a yscale of 8 gives 4 cells. A
        // length of 2, the minimum, draws nothing, so a narrow field shows only its long beam.
        const int cells = static_cast<int>(std::ceil(length / 2));
        for (int i = 0; length > 2 && i < cells; i++) {
            const bool turned = upright ? i + 1 == cells : i > 0;
            // A mirrored picture extends back from its position, so it starts one cell further on:
            // the last of 4 upright cells is placed at 160 and fills 120 to 160.
            const double at = cell * i + (turned ? cell : 0);
            const draw::Look look{upright || !turned ? 2.0 : -2.0, upright && turned ? -2.0 : 2.0, 0, colour::white, alpha};
            draw::sprite(i == 0 || i + 1 == cells ? end : middle, siner / 3, upright ? x : x + at, upright ? y + at : y, look);
        }
    };
    beam(yscale, spr_forcefield_top, spr_forcefield_middle, true);
    beam(xscale, spr_forcefield_right, spr_forcefield_right_middle, false);
}
