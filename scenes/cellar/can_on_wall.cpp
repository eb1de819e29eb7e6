// A trash can on a wall, invisible until Rova walks past below it. Then a frog drops out of it.
#include "battle/roaming/roaming.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "flags/battle.hpp"
#include "gfx/markers.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/scenery/solids.hpp"
#include "pictures/cellar.hpp"
#include "pictures/dozadov.hpp"
#include "sounds/enemies.hpp"

namespace {
constexpr int dozadov_fights = 126, walks_to_player = 10;  // the encounter; a patrol type
constexpr double radius = 40;
const Flag outcome = flag_encounters + 6;
}  // namespace

struct obj_b3bs_dozadov_trash : Object<obj_b3bs_dozadov_trash> {
    bool has_sprung = false;  // set for all cans of the room at once
    FIELDS(has_sprung)

    obj_b3bs_dozadov_trash() {
        sprite = spr_b3bs_trashcan;
        frame_speed = 0;
        visible = false;
    }
    void create() override {
        scr_darksize(this);
        scr_depth(this);
        if (global::flag[outcome] == 0) return;
        const Ref<obj_marker> empty = scr_dark_marker_depth(x, y, depth, spr_b3bs_trashcan);
        empty->frame_speed = 0;
        empty->frame = 1;
        destroy();
    }
    void step() override {
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        if (has_sprung || global::interact != 0 || std::abs(centerx(*rova) - centerx(*this)) > radius || rova->y < y) return;
        for (obj_b3bs_dozadov_trash& it : each<obj_b3bs_dozadov_trash>()) it.has_sprung = true;
        visible = true;
        frame = 1;
        snd_play_pitch(snd_frog_hop, 0.8);
        drop_frog();
    }

private:
    void drop_frog() {
        constexpr double pace = 18;  // pixels per frame
        const Ref<obj_chaseenemy> frog = make<obj_chaseenemy>(x, y);
        frog->sprite = spr_dozadov_Idle;
        frog->touchsprite = spr_dozadov_hurt2;
        scr_darksize(frog);
        frog->myencounter = dozadov_fights;
        frog->encounterflag = outcome.number;
        frog->pacetype = walks_to_player;
        frog->alertskip = 1;
        frog->autodepth = 0;
        frog->depth = depth - 1;
        const double deep = height_of_fall(), falls_for = std::round(deep / pace);
        scr_lerpvar(frog, &Instance::y, y, y + deep, falls_for, ease::quad, ease::in);
        frog->blind = 1;  // doesn't chase during the fall, because a frog that chases can't pass the wall below the can
        scr_delay_var(frog, &obj_chaseenemy::blind, 0, falls_for);
        scr_delay_var(frog, &obj_chaseenemy::autodepth, 1, 4);
    }
    // Returns the distance to the foot of the wall that the can is on.
    double height_of_fall() const {
        constexpr int nearest = 40, farthest = 180, own_height = 20;
        for (int deep = nearest; deep < farthest; deep++)
            if (!at_point<obj_solidblock>(centerx(*this), y + height() + deep - own_height)) return deep;
        return nearest;
    }
};
