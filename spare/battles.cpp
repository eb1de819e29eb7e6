/*
 * Works on the battle's live instances, which most of these functions look up by type. The box's
 * borders decide whether a movement leads inward and how far the soul may go.
 */
#include "spare/battles.hpp"

#include "battle/bullets/box.hpp"
#include "battle/bullets/bullets.hpp"
#include "battle/bullets/soul.hpp"
#include "core/directions.hpp"
#include "pictures/battle.hpp"
#include "pictures/effects.hpp"

// For each border the place lies beyond, the direction must be within 90 degrees of the way back.
// Left of the box, 60 passes and 120 fails; beyond a corner both borders must agree.
bool gt_inward(double x, double y, double direction, double t) {
    const auto leads = [&](bool beyond, double inward) { return !beyond || at_most(std::abs(angle_difference(inward, direction)), 90); };
    return leads(x < gt_minx() - t, 0) && leads(x > gt_maxx() + t, 180) && leads(y < gt_miny() - t, 270) && leads(y > gt_maxy() + t, 90);
}

void scr_heartclamp(double margin_x, double margin_y) {
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    const Ref<obj_heart> soul = the<obj_heart>();
    if (!box || !soul) return;
    const double side = box->xscale * 2 + 1 + margin_x, top = box->yscale * 2 + 1 + margin_y;
    // x and y are the soul's upper left corner, hence the size taken off at the far side. If the
    // box is too small for both limits, the far one wins.
    soul->x = std::min(std::max(soul->x, gt_minx() + side), gt_maxx() - obj_heart::size - side);
    soul->y = std::min(std::max(soul->y, gt_miny() + top), gt_maxy() - obj_heart::size - top);
}

void scr_heartcolor(int color) {
    for (obj_heart& soul : each<obj_heart>()) {
        soul.color = color;
        soul.sprite = color == 1 ? spr_yellowheart : spr_heart;
    }
    if (const Ref<obj_grazebox> graze = the<obj_grazebox>(); graze && color == 1) graze->sprite = spr_grazeappear_yellow;
}

int scr_bulletparent_count() {
    const auto& all = type_of<obj_bulletparent>();
    // The member list includes child types, so comparing the type's address leaves only plain
    // bullets.
    return static_cast<int>(std::ranges::count_if(all.members, [&](const Instance* it) { return !it->gone() && &it->type() == &all; }));
}

Ref<obj_frozennpc> scr_createFrozen(Ref<> figure, bool solid) {
    const Ref<obj_frozennpc> body = make<obj_frozennpc>(figure->x, figure->y);
    body->sprite = figure->sprite;
    body->frame = figure->frame;
    body->xscale = figure->xscale;
    body->yscale = figure->yscale;
    body->depth = figure->depth;
    body->skipsolid = !solid;
    // Comes last, since everything above is read from the figure.
    figure->destroy();
    return body;
}
