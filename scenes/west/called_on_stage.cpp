// Behind the scenery, the party is taken for the next act. This happens once before each of the two rides.
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/layers.hpp"
#include "core/until.hpp"
#include "flags/west.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "rooms/challenges.hpp"
#include "rooms/studio.hpp"
#include "scenes/restart_point.hpp"
#include "show/stage/screen_wipe.hpp"
#include "text/talk.hpp"

namespace {
const Talk next_challenge = {
    "west_next_challenge",
    {{"no_name", "* Oh^1, you're here for the next CHALLENGE^1, aren't you?"}, {"no_name", "* Hurry^1, put these on and get on stage!"}}};
const Talk good_horse = {"west_good_horse",
                         {{"duzazi", 'D', "* ...Was I a good horse?"}, {"daroz", 'L', "* Best one I ever rode."}, {"daroz", 'K', "* Also the only one."}}};
constexpr double near_stage_x = 320, near_stage_y = 315;
}  // namespace

struct obj_room_teevie_cowboy_intro_01 : Object<obj_room_teevie_cowboy_intro_01> {
    void create() override {
        // The flag is set at the end of the scene below, so a later visit to the same room finds
        // it and the party isn't called twice for one ride.
        if (global::flag[ride()] != 0) destroy();
    }
    void step() override { scene.step(); }
    void draw() override {}

private:
    // The room decides which ride is meant: the intro room of zone 01 stands for the first one,
    // any other room for the second.
    static Flag ride() { return world::room() == room_dw_teevie_cowboy_zone_01_intro ? flag_first_ride : flag_second_ride; }

    Sequence scene = party_is_called();
    Sequence party_is_called() {
        // The scene waits until the player is free, at x 320 or more, and above y 315. At (330,
        // 315) it still waits, at (330, 314) it begins.
        const Ref<obj_mainchara> player = the<obj_mainchara>();
        while (player->y >= near_stage_y || player->x < near_stage_x || global::interact != 0) co_await frames(1);
        hold_player(*this);
        co_await frames(9);
        co_await say(next_challenge);

        // The 1 also tells the room after the first ride that its talk is still due; that talk
        // raises it to 2.
        global::flag[ride()] = 1;
        const Ref<obj_ch3_screen_wipe> wipe = make<obj_ch3_screen_wipe>();
        wipe->depth = layer::before_texts - 100;
        wipe->target_room = room_shootout;
        // Set last, when the wipe already has its depth and its target room.
        wipe->start = true;
    }
};

// The room after the first ride. It keeps a restart point, so that the party doesn't have to ride again after a lost battle.
struct obj_room_teevie_cowboy_after_01 : Object<obj_room_teevie_cowboy_after_01> {
    void step() override { scene.step(); }
    void draw() override {}

private:
    Sequence scene = party_gets_off();
    Sequence party_gets_off() {
        while (global::interact != 0) co_await frames(1);
        // Only 1 leads to the talk. It becomes 2 before the first wait, so later visits skip to
        // the restart point.
        if (global::flag[flag_first_ride] == 1) {
            global::flag[flag_first_ride] = 2;
            hold_player(*this);
            co_await frames(20);
            global::facing = facing::right;
            scr_caterpillar_facing_single("daroz", "r");
            scr_caterpillar_facing_single("duzazi", "l");
            co_await say(good_horse);
            free_player_after_press(*this);
        }
        if (global::entrance == entrance_number("A")) keep_restart_point();
        // The sequence is a member of the object that it destroys here, so this has to stay its
        // last statement.
        destroy();
    }
};
