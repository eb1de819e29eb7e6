// Five Vezurorors walk round and round, behind ropes and in front of them. Their path is always the same, so the player can avoid them.
#include "battle/roaming/roaming.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "flags/battle.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/scenery/depth.hpp"
#include "pictures/vezuroror.hpp"
#include "show/crowd/camera.hpp"
#include "show/halls/marquee.hpp"
#include "show/tv_walls/tv_wall.hpp"

// Fits out a hall with a marquee, a wall of screens and five walkers on one path. Everything is
// placed in create(), where send_round() gives each walker his own share of the path; since all
// have the same speed, the gaps between them stay. After that, step() watches two things:
// global::interact, which slows all the walkers together, and the chest, whose opening changes the
// cameras' cheer_flag.
struct obj_treasure_room;

namespace {
constexpr int walkers = 5, vezuroror_and_the_press = 117;
constexpr double pace = 8, pace_after_pause = 6;  // pixels per frame
constexpr const char* way_round = "path_teevie_large_01";
}  // namespace

struct obj_room_teevie_large_01 : Object<obj_room_teevie_large_01> {
    void create() override {
        visible = false;
        const Ref<obj_dw_ch3_teevie_marquee> strip = make<obj_dw_ch3_teevie_marquee>(100, 280);
        strip->words = {"Now playing...", "hall_now_playing"};
        strip->strip = 220;
        strip->depth = layer::marks + 5;
        make<obj_dw_teevie_tv_screens>(420, 500)->arrange(3, 3, layer::marks + 10);
        // The shares are 0, 0.2, 0.4, 0.6 and 0.8. Without the cast, whole division would make all
        // of them 0.
        for (int i = 0; i < walkers; i++) send_round(i / static_cast<double>(walkers));
    }

    void step() override {
        if (global::interact != 0)
            for (obj_chaseenemy& it : each<obj_chaseenemy>()) it.pathSpeed = pace_after_pause;
        // Once the chest is open, each camera has an audience.
        const Ref<> chest = the<obj_treasure_room>();
        // The chest's type is only declared here, so its state is read through Addressable. A
        // missing chest and a failed cast both give null.
        const Addressable* answers = chest ? dynamic_cast<const Addressable*>(&*chest) : nullptr;
        if (!answers || answers->myinteract != interaction::on) return;
        for (obj_dw_teevie_cameras& camera : each<obj_dw_teevie_cameras>()) camera.cheer_flag = 0;
    }

private:
    static void send_round(double share) {
        const draw::Point place = world::path(way_round)->at(share);
        const Ref<obj_chaseenemy> it = make<obj_chaseenemy>(place.x, place.y);
        it->sprite = spr_shadowman_idle_a;
        it->touchsprite = spr_shadowman_hurt;
        scr_darksize(it);
        it->myencounter = vezuroror_and_the_press;
        // The same flag for all five, so they share one outcome.
        it->encounterflag = (flag_encounters + 10).number;
        it->touchtype = it->boxtype = 1;
        it->pacetype = 11;
        it->path = way_round;
        it->pathSpeed = pace;
        // Must be the share that his place was taken from.
        it->pathPosition = share;
        it->alerttype = 1;
        it->radius = 1;
        it->canAlertThroughWalls = 0;
        it->chasetype = -1;
        it->moveradius = 10;
        it->eraser = 1;
        it->extflag = "zavuvo";
    }
};
