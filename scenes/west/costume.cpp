// Duzazi notices that he still wears the horse costume. The closet holds something that the party can't keep.
#include "scenes/west/costume.hpp"

#include "core/depth.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "flags/party.hpp"
#include "gfx/fades.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/generic_follower.hpp"
#include "overworld/walking/members.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/heroes.hpp"
#include "pictures/tv_world.hpp"
#include "scenes/restart_point.hpp"
#include "sounds/west.hpp"
#include "text/dialoguer.hpp"
#include "text/talk.hpp"

namespace {

const Talk forgot = {"west_forgot_costume", {{"daroz", 'K', "* ..."}, {"duzazi", 'D', "* O-oops..."}, {"duzazi", 'K', "* I forgot I was wearing it."}}};

const Talk unlocked = {"west_closet_unlocked",
                       {{"no_name", "* (You slowly unlocked the door...!)"}, {"no_name", "* (Inside the closet was a HORSE COSTUME and MINI-STABLE.)"}}};
const Talk rancher = {"west_closet_rancher", {{"no_name", "* (DUZAZI RANCHER is now unlocked for your CASTLE TOWN!)"}, {"daroz", 'B', "* ..."}}};
const Talk locked = {"west_closet_locked", {{"no_name", "* (Daroz slowly locked the door...!)"}}};
const Talk no_rancher = {"west_closet_no_rancher", {{"no_name", "* (DUZAZI RANCHER is now locked for your CASTLE TOWN. Again.)"}}};

constexpr double notices_at = 450;            // the player's x
constexpr double far_left = -120;             // out of the view, where he changes
constexpr int run_time = 60, walk_time = 60;  // frames

// Stops the whole party with true and lets it go with false, so each scene needs both calls. The
// first picture is set in both cases, so nobody is left standing in the middle of a step.
void party_halts(bool on) {
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    player->cutscene = player->fun = on;
    player->frame = 0;
    for (obj_caterpillarchara& it : each<obj_caterpillarchara>()) {
        it.fun = on;
        it.frame = 0;
        it.frame_speed = 0;
    }
}

// The arguments are pointers to members, not sprites: each character reads its own picture for the
// wanted direction. That is why one call can turn the player and all followers, though they look
// different.
void party_looks(Sprite obj_mainchara::*rova, Sprite obj_caterpillarchara::*others) {
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    player->sprite = (*player).*rova;
    for (obj_caterpillarchara& it : each<obj_caterpillarchara>()) it.sprite = it.*others;
}

// Shows a text, and waits until it is closed, but at least for a second.
Sequence said(const Talk& talk) {
    // The text isn't awaited here, so it and the 30 frames run at the same time. A text closed
    // after 10 frames still leaves 20 to wait; one that is open for 50 is waited for until it
    // closes.
    say(talk);
    co_await frames(30);
    while (d_ex()) co_await frames(1);
}

}  // namespace

void obj_room_teevie_cowboy_after_02::create() {
    scr_setparty(true, true, false);
    const Ref<obj_npc_sign> hay = make<obj_npc_sign>(493, 186);
    hay->sprite = spr_dw_teevie_haystack;
    // The answers in talks.cpp are found by this name and by "wardrobe" below, so a name has to
    // change in both files.
    hay->extflag = "haystack";
    wardrobe_npc = make<obj_npc_sign>(563, 126);
    wardrobe_npc->sprite = spr_dw_closet;
    wardrobe_npc->extflag = "wardrobe";
    // On later visits neither the scene nor the horse is made, and end_step() then leaves Duzazi's
    // visibility alone.
    if (global::flag[flag_duzazi_was_horse] != 0) return;
    scr_fadein(10);
    scene = duzazi_notices_costume();
}

void obj_room_teevie_cowboy_after_02::step() { scene.step(); }
void obj_room_teevie_cowboy_after_02::end_step() {
    // Once the horse is gone this returns early. Otherwise Duzazi would be hidden again right
    // after the scene has shown him.
    if (!horse) return;
    follower_named("duzazi")->visible = false;       // again, because the end of a battle shows all followers
    horse->visible = the<obj_mainchara>()->visible;  // in a battle, Duzazi fights without the costume
}

// --- The horse ------------------------------------------------------------------------------------------------------------------------------

Sequence obj_room_teevie_cowboy_after_02::duzazi_notices_costume() {
    // Closes the left side until the scene is over, so the party can't walk out before Duzazi has
    // changed.
    const Ref<obj_solidblocksized> way_back = make<obj_solidblocksized>(-28, 220);
    way_back->yscale = 7;

    co_await frames(2);
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    const Ref<obj_caterpillarchara> duzazi = follower_named("duzazi");
    constexpr double above_player = 38;   // its feet are a little higher than the player's: the player is drawn in front of it
    constexpr double behind_player = 62;  // at first, so that its head doesn't hide Daroz
    // With the player at (100, 260), the horse starts at (38, 222).
    horse = make<obj_caterpillar_generic>(player->x - behind_player, player->y - above_player);
    horse->interpolate = true;
    horse->sprite = horse->rsprite = spr_duzazi_horse_walk_right;
    horse->lsprite = spr_duzazi_horse_walk_left;
    horse->halign = 2, horse->valign = above_player;
    horse->allowup = horse->allowdown = false;
    horse->targetdist = 34;
    scr_darksize(horse);

    while (global::interact != 0) co_await frames(1);
    keep_restart_point();  // so that the party doesn't have to ride again after a lost battle
    while (player->x < notices_at || global::interact != 0) co_await frames(1);
    hold_player(*this);
    party_halts(true);
    // From here a marker plays the horse, because a follower would keep following the player. It
    // copies place and depth, so it has to be made before the horse is destroyed.
    const Ref<obj_marker> he = scr_dark_marker(horse->x, horse->y, spr_duzazi_horse_walk_right);
    he->depth = horse->depth;
    horse->destroy();
    co_await frames(60);
    party_looks(&obj_mainchara::lsprite, &obj_caterpillarchara::lsprite);
    co_await frames(30);
    co_await said(forgot);
    he->sprite = spr_duzazi_horse_walk_left;
    co_await frames(15);
    he->frame_speed = 0.2;
    // The move and the wait below share `run_time`, so the next step begins when he has arrived.
    // From x 360 he covers 480 pixels in 60 frames, 8 a frame on average.
    scr_lerpvar(he, &Instance::x, he->x, far_left, run_time);
    co_await frames(run_time);

    // Out of the view he changes to his usual picture and to the height of the hidden follower,
    // whose place he walks to.
    he->sprite = spr_duzazi_walk_right;
    he->y = duzazi->y;
    scr_depth(he);
    scr_lerpvar(he, &Instance::x, he->x, duzazi->x, walk_time);
    co_await frames(walk_time);

    // There is no wait between this and showing the follower, so the marker is replaced in one
    // frame without a gap.
    he->destroy();
    // Set before the last restart point is kept, so that the point already knows about this scene.
    global::flag[flag_duzazi_was_horse] = 1;
    duzazi->visible = true;
    party_halts(false);
    scr_caterpillar_facing(facing::keep);
    way_back->destroy();
    global::facing = facing::down;
    free_player(*this);
    keep_restart_point();  // again, so that this scene isn't repeated either
}

// --- The closet -----------------------------------------------------------------------------------------------------------------------------

void obj_room_teevie_cowboy_after_02::open_closet() { scene = party_opens_closet(); }

// open_closet() puts this in place of the sequence in `scene`, which would drop a costume scene
// that is still going on. That one starts at x 450 and holds the player, while the closet stands
// at 563.
Sequence obj_room_teevie_cowboy_after_02::party_opens_closet() {
    while (global::interact != 0) co_await frames(1);
    hold_player(*this);
    party_halts(true);
    party_looks(&obj_mainchara::usprite, &obj_caterpillarchara::usprite);

    snd_play(snd_west_lock);
    wardrobe_npc->frame = 1;
    co_await said(unlocked);
    snd_play(snd_west_fanfare);
    co_await frames(30);
    co_await said(rancher);
    snd_play(snd_west_closet);
    // The lock is heard 30 frames after the door has closed, halfway through the wait of 60, and
    // so before the text about it.
    snd_play_delay(this, snd_west_lock, 30);
    wardrobe_npc->frame = 0;
    co_await frames(60);
    co_await said(locked);
    snd_play(snd_west_fanfare, 1, 0.6);
    co_await said(no_rancher);

    party_halts(false);
    global::facing = facing::down;
    scr_caterpillar_facing(facing::right);
    free_player(*this);
}
