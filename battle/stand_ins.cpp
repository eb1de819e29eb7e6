/*
 * Shows pictures in place of heroes and others. For a peeking hero, the hero turns transparent and
 * a marker takes its place while a balloon exists; then the marker ends, after a closing animation
 * if it has one, and the hero becomes opaque again.
 */
#include "battle/stand_ins.hpp"

#include "battle/balloons.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/state.hpp"
#include "core/globals.hpp"
#include "overworld/scenery/solids.hpp"
#include "party/panel.hpp"
#include "party/party.hpp"
#include "pictures/battle_heroes.hpp"

Ref<obj_battle_marker> scr_battle_marker(double x, double y, Sprite picture) {
    const Ref<obj_battle_marker> marker = make<obj_battle_marker>(x, y);
    marker->sprite = picture;
    return marker;
}

void obj_battle_marker::step() {
    // A marker without a hero stays until other code destroys it. Once the closing animation runs,
    // animation_end() takes over.
    if (!sourceobject || exists<obj_battleblcon>() || sprite == endanimation) return;
    if (!endanimation) return destroy();
    sprite = endanimation;
    frame = 0;
    frame_speed = 0.5;
}
void obj_battle_marker::animation_end() {
    if (endanimation && sprite == endanimation) destroy();
}
void obj_battle_marker::destroyed() {
    // Done here because the marker can end in step() as well as in animation_end().
    if (sourceobject) sourceobject->alpha = 1;
}

Ref<obj_battle_marker> scr_guardpeek(Ref<obj_heroparent> hero) {
    if (!hero || global::faceaction[hero->myself] != head::defends) return {};
    const bool duzazi = hero->character == who::duzazi;
    if (!duzazi && hero->character != who::daroz) return {};
    hero->alpha = 0;
    hero->stand_in = hero;  // keeps its shadow while it is transparent
    const Ref<obj_battle_marker> peeking =
        duzazi ? scr_battle_marker(hero->x, hero->y, spr_duzazib_defend_peek) : scr_battle_marker(hero->x + 8, hero->y + 4, spr_darozb_defend_peek);
    peeking->depth = hero->depth;
    peeking->sourceobject = hero;
    // Daroz has no closing animation, so step() destroys his marker as soon as the balloons are
    // gone.
    if (duzazi) peeking->endanimation = spr_duzazib_defend_close;
    return peeking;
}

obj_frozennpc::obj_frozennpc() {
    frame_speed = 0;
    xscale = yscale = 2;
}
void obj_frozennpc::create() { colour = rgb(140, 200, 255); }
void obj_frozennpc::step() {
    if (inbattle && !global::fighting) return destroy();
    // Waits for the first step so that the creator can still change skipsolid; fresh is 0
    // afterwards, so the solid is made at most once.
    if (std::exchange(fresh, 0) && !skipsolid) scr_create_hitbox_solid(this);
    timer++;
}
