// The knight's figure during an attack. The enemy itself is invisible meanwhile, so that the attack can choose the knight's pose and place.
#pragma once

#include "battle/bullets/patterns.hpp"
#include "gfx/afterimages.hpp"
#include "party/elements.hpp"

namespace knight {

inline constexpr double hurts_all_by = 75;

// Leaves a copy that drifts to the right, by `pace` pixels per frame, and fades.
Ref<obj_afterimage> leave_echo(const Instance&, double pace, double fades = 0.02);
void resize_box(double xscale, double yscale);

}  // namespace knight

// Base class of the knight's figures. A figure takes the enemy's place, and shows the enemy again at the end.
struct obj_knight_figure : Object<obj_knight_figure, obj_bulletparent> {
    Ref<> who;
    bool ends_turn = false;    // true: ends the turn when it is destroyed
    bool handed_over = false;  // true: another figure has taken over, and shows the enemy again
    FIELDS(ends_turn)

    obj_knight_figure();
    void take_place_of(const obj_dbulletcontroller&);
    void clean_up() override;
    draw::Point home() const { return {who->x, who->y}; }
};
template <class T>
Ref<T> stand_in(obj_dbulletcontroller& it) {
    const Ref<T> figure = make<T>(it.creatorid->x, it.creatorid->y);
    figure->take_place_of(it);
    return figure;
}
