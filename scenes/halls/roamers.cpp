// Enemies that walk about behind the screens. Rooms place them by the number of their battle.
#include <algorithm>

#include "battle/roaming/roaming.hpp"
#include "core/globals.hpp"
#include "flags/battle.hpp"
#include "flags/plot.hpp"
#include "flags/tv_world.hpp"
#include "pictures/dozadov.hpp"
#include "pictures/vezuroror.hpp"
#include "pictures/vovazo.hpp"
#include "pictures/zavuvo.hpp"

namespace {

// Only one enemy of each battle is visible. The others appear in the battle.
struct Roamer {
    int encounter;
    Sprite figure, touched;
};
const Roamer roamers[] = {{116, spr_vovazo_idle, spr_vovazo_hurt},    {119, spr_vovazo_idle, spr_vovazo_hurt},    {120, spr_vovazo_idle, spr_vovazo_hurt},
                          {124, spr_zavuvo_idle, spr_zavuvo_hurt},    {127, spr_dozadov_Idle, spr_dozadov_hurt2}, {128, spr_dozadov_Idle, spr_dozadov_hurt2},
                          {129, spr_dozadov_Idle, spr_dozadov_hurt2}, {130, spr_dozadov_Idle, spr_dozadov_hurt2}};

}  // namespace

struct obj_hall_roamer : Object<obj_hall_roamer, obj_chaseenemy> {
    void create() override {
        const auto* who = std::ranges::find(roamers, myencounter, &Roamer::encounter);
        if (who == std::end(roamers)) throw std::logic_error(fmt::format("nobody walks about with the battle {}", myencounter));
        encounterflag = (flag_roamers + static_cast<int>(who - roamers)).number;
        sprite = who->figure;
        touchsprite = who->touched;
        frame_speed = 0.15;
        eraser = 1;
        scr_darksize(this);
        Parent::create();
        if (global::plot >= plot::alone_with_host) destroy();  // all enemies have gone home
    }
};
