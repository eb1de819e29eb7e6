// Two rooms with an extra trash can. It tips over, and a Dozadov comes out and chases the party. If he is spared, he comes back,
// in the first room with friends.
#include "battle/outcomes.hpp"
#include "battle/roaming/roaming.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "flags/battle.hpp"
#include "gfx/markers.hpp"
#include "overworld/doors/triggers.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/scenery/movers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/cellar.hpp"
#include "pictures/dozadov.hpp"
#include "show/stealth/searchlight.hpp"
#include "sounds/enemies.hpp"

namespace {

constexpr int can_falls_for = 6, runs_after = 10;  // frames

struct Chase {
    double begins, faster, fastest;  // speeds in pixels per frame; faster: gain per frame
};
constexpr Chase again{2, 0.5, 6};

}  // namespace

// The can with the Dozadov in it. The types of the rooms decide when it falls.
struct obj_dozadov_ambush : Object<obj_dozadov_ambush> {
    void create() override {
        visible = false;
        if (same(outcome(), outcome::beaten)) return;
        can = scr_dark_marker(can_x, can_y, spr_b3bs_trashcan);
        can->frame_speed = 0;
        scr_depth_alt(can);
        act = ambush();
    }
    void step() override { act.step(); }

protected:
    double can_x = 0, can_y = 0;
    int encounterflag = 0;  // number of the flag for the battle's outcome
    int first_encounter = 0, next_encounter = 0;
    Chase first{};
    virtual bool is_near(const obj_mainchara&) const { return false; }

private:
    Ref<obj_marker> can;
    Sequence act;
    double outcome() const { return scr_flag_get(encounterflag); }

    Sequence ambush() {
        while (global::interact != 0 || !is_near(*the<obj_mainchara>())) co_await frames(1);
        co_await frames(1);
        can->sprite = spr_b3bs_trashcan_falls;
        scr_lerpvar(can, &Instance::frame, 0, 4, can_falls_for);
        co_await frames(can_falls_for);
        snd_play(snd_frog_hop);
        const Ref<obj_marker> frog = scr_dark_marker_depth(can->x + 60, can->y, can->depth - 1, spr_dozadov_Idle);
        frog->alpha = 0;
        scr_lerpvar(frog, &Instance::alpha, 0, 1, 4);
        frog->hspeed = 6;
        frog->friction = 0.5;
        co_await frames(runs_after);
        give_chase(frog->x, frog->y);
        frog->destroy();
        can->depth += 100;
        scr_lerpvar(can, &Instance::alpha, 2, 0, 30);
        scr_doom(can, 60);
    }

    // Starts the chase. From the second battle on, the frog is startled first, which gives the player a moment.
    void give_chase(double from_x, double from_y) const {
        const bool is_first = same(outcome(), 0);
        const Chase& chase = is_first ? first : again;
        const Ref<obj_chaseenemy> frog = make<obj_chaseenemy>(from_x, from_y);
        frog->sprite = spr_dozadov_Idle;
        frog->touchsprite = spr_dozadov_hurt2;
        scr_darksize(frog);
        frog->myencounter = is_first ? first_encounter : next_encounter;
        frog->encounterflag = encounterflag;
        frog->eraser = 1;
        frog->alerted = 1;
        frog->alertskip = is_first ? 1 : 0;
        frog->ct0minspeed = chase.begins;
        frog->ct0acc = chase.faster;
        frog->ct0topspeed = chase.fastest;
        frog->radius = 2000;
        frog->ignoresolid = 1;  // it is wide, and touches the wall behind it from the start
    }
};

struct obj_dw_teevie_dozadovs_a : Object<obj_dw_teevie_dozadovs_a, obj_dozadov_ambush> {
    obj_dw_teevie_dozadovs_a() {
        can_x = 744, can_y = 194;
        encounterflag = (flag_encounters + 11).number;
        first_encounter = 125, next_encounter = 131;
        first = {1, 1, 8};
    }
    bool is_near(const obj_mainchara& rova) const override { return rova.x >= 680 && rova.x <= 928; }
};

// An optional corner, with 120 POINTs in a can.
struct obj_dw_teevie_dozadovs_b : Object<obj_dw_teevie_dozadovs_b, obj_dozadov_ambush> {
    obj_dw_teevie_dozadovs_b() {
        can_x = 564, can_y = 160;
        encounterflag = (flag_encounters + 13).number;
        first_encounter = next_encounter = 126;
        first = {4, 1, 8};
    }
    void create() override {
        Parent::create();
        for (const auto& [at_x, at_y] : {draw::Point{440, 480}, draw::Point{600, 700}}) make<obj_dw__backstagelight>(at_x, at_y)->drawlamp = false;
    }
    bool is_near(const obj_mainchara& rova) const override { return static_cast<bool>(touching<obj_triggervolume>(rova)); }
};
