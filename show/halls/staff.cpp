/*
 * Gives a staff member the picture, frame and animation speed of a mood. One table has a row for
 * each kind, and the mood methods look up their row at every call. So init stores the kind before
 * it calls unhappy, which already reads it.
 */
#include "show/halls/staff.hpp"

#include "core/depth.hpp"
#include "core/instances.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/vezuroror.hpp"
#include "pictures/vovazo.hpp"
#include "pictures/zezeruv.hpp"

namespace {

struct Moods {
    Sprite unhappy, shocked, joyful;
    double joy_pace;    // animation speed
    bool random_shock;  // a shocked one gets a random face
};
// In the order of Kind, which serves as the index.
const Moods moods[] = {{spr_shadowman_sadlookaround, spr_shadowman_dismayed, spr_shadowman_spare, 0.2, false},
                       {spr_zezeruv_idle, spr_zezeruv_prepare, spr_zezeruv_spare, 0.2, true},
                       {spr_vovazo_idle, spr_vovazo_hurt, spr_vovazo_spare, 0.8, false}};
const Moods& moods_of(int kind) { return moods[static_cast<std::size_t>(kind)]; }

}  // namespace

void obj_dw_teevie_employee::init(int new_kind) {
    kind = new_kind;
    unhappy();
    scr_darksize(this);
    scr_depth(this);
}
void obj_dw_teevie_employee::pose(Sprite picture) {
    sprite = picture;
    frame = frame_speed = 0;
}
void obj_dw_teevie_employee::unhappy() { pose(moods_of(kind).unhappy); }
void obj_dw_teevie_employee::shock() {
    pose(moods_of(kind).shocked);
    // Has to come after pose, which sets the frame to 0.
    if (moods_of(kind).random_shock) frame = chance::whole(0, 5);
    scr_shakeobj(this);
}
// Doesn't go through pose, which would stop the animation; the frame stays where it was.
void obj_dw_teevie_employee::joy() {
    sprite = moods_of(kind).joyful;
    frame_speed = moods_of(kind).joy_pace;
    scr_shakeobj(this);
}
