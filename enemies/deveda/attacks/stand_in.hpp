// The knight during an attack: the one who stands in the battle can't be seen, and the attack shows it in a pose of its own.
#pragma once

#include "battle/bullets/patterns.hpp"
#include "gfx/afterimages.hpp"

namespace knight {

inline constexpr int slow_burning = 999999;  // frames of a turn that its attack ends by itself
inline constexpr int dark = 5;               // element
inline constexpr double hurts_all_by = 75;

// A copy that drifts to the right and fades.
Ref<obj_afterimage> leave_echo(const Instance&, double pace, double fades = 0.02);
void resize_box(double xscale, double yscale);

}  // namespace knight

// Stands where the one stood who attacks, and gives the place back.
struct obj_knight_figure : Object<obj_knight_figure, obj_bulletparent> {
    Ref<> who;
    bool ends_turn = false;  // when it goes
    bool hands_on = false;   // to another figure, who gives the place back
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
