// The Vovazo that guards the taped door. He fights only if Rova does nothing. If Rova presses his buttons, he sneezes, and the second time he leaves.
#include "battle/controller.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/until.hpp"
#include "core/view.hpp"
#include "flags/battle.hpp"
#include "flags/plot.hpp"
#include "flags/studio.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/doors/tv_turn_off.hpp"
#include "overworld/scenery/scenery.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/green_room.hpp"
#include "pictures/people.hpp"
#include "pictures/studio.hpp"
#include "pictures/vovazo.hpp"
#include "rooms/green_room.hpp"
#include "rooms/puzzle_closets.hpp"
#include "rooms/studio.hpp"
#include "scenes/green_room/green_room.hpp"
#include "scenes/shut_doors.hpp"
#include "sounds/moves.hpp"
#include "sounds/things.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"
#include "text/slots.hpp"
#include "text/writer.hpp"

namespace {

constexpr int encounter_one_vovazo = 138;
constexpr Flag vovazo_outcome = flag_encounters + 9;
// The order matches the choices of what_now, as these values are compared with global::choice.
enum { fight, press_buttons, do_nothing };

const Talk nobody_gets_in = {"green_guard", {"* Nobody gets inside.^1 Host's orders."}};
const Talk whispers = {"green_guard_whispers", {{"duzazi", 'K', "* (Rova...^1 This seems pretty suspicious.)"}}};
const Talk what_now = {"green_guard_what_now", {}, {"#Fight#him", "#Press his#buttons", "Don't do anything"}};
const Talk we_are_pals = {"green_guard_pals", {"* Host said:^1 if anybody wants to fight^1, DON'T fight 'em.", "* So we're pals.^1 Now smile."}};
// \S0 refers to writersnd[0], which vovazo_sneezes() fills just before this talk.
const Talk bongos = {"green_guard_bongos", {"* (You played his chest like the bongos.)\\S0%%"}};
const Talk hands_off = {"green_guard_hands_off", {"* HEY!^1 Hands off the merchandise!"}};
const Talk sneezes = {"green_guard_sneezes", {"* That's my...^1 ah...^1 AH...^1 AH-CHANNEL!!!"}};
const Talk ticklish = {"green_guard_ticklish", {"* NO!^1 Not the buttons!^1 I'm TICKLISH!", "* Go in^1, go in!^1 But be out of there quickly!"}};
const Talk suspicious = {"green_guard_suspicious",
                         {"* You're doing nothing.^1 That's AWFULLY suspicious.", "* Somebody ought to teach you a lesson.^1 I'm somebody."}};

// Opened by its number, 1319, in ask_the_guard(). The whisper comes only the first time, as the
// flag is set right after it. The choice callback returns nothing for every answer, because
// ask_the_guard() reads global::choice itself.
const Dialogue what_to_do{1319,
                          []() -> Reply {
                              if (global::flag[flag_guard_is_suspicious] == 0) go_on(whispers);
                              global::flag[flag_guard_is_suspicious] = 1;
                              return what_now;
                          },
                          [](int) -> Reply { return nothing; }};

// Has no text of its own and only leaves a request, which step() picks up. It answers to
// vovazo_board_2, a name that put_guard() gives him from concert_over on.
const Says guard{room_dw_green_room, "vovazo_board_2", [](Addressable&, int) -> Reply {
                     the<obj_room_green_room>()->con = obj_room_green_room::asks_the_guard;
                     return scene;
                 }};

}  // namespace

// Once the guard has left or was beaten, he doesn't come back.
void obj_room_green_room::put_guard() {
    // The door is shut each time, even if the guard is gone for good; in that case
    // tear_off_the_tape() undoes it within the same call.
    note_on_tape = shut_doors(room_dw_puzzlecloset_0, "green_door_taped");
    for (obj_npc_room& it : each<obj_npc_room>())
        if (it.extflag == "vovazo") vovazo_npc = it;
    if (global::plot < plot::concert_over) return;
    vovazo_npc->extflag = "vovazo_board_2";
    // A sneeze isn't enough: with flag_guard at guard_has_sneezed he is back at the door on the
    // next visit. Only leaving or a fight removes him for good.
    if (global::flag[flag_guard] != guard_has_left && global::flag[flag_guard_fought] != 1) return;
    vovazo_npc->destroy();
    tear_off_the_tape();
}

void obj_room_green_room::tear_off_the_tape() const {
    for (obj_doorparent& door : each<obj_doorparent>())
        if (door.doorRoom == room_dw_puzzlecloset_0) door.shut = false;
    safe_delete(note_on_tape);
    for (obj_scenery& it : each<obj_scenery>())
        if (it.sprite == spr_green_door_taped) it.sprite = spr_dw_green_room_door_tape_opened;
}

// For talk with a moving mouth: the loop goes round once per frame until the box closes. Where he
// wears another picture, such as the hurt one, plain say() is awaited instead.
Sequence obj_room_green_room::vovazo_says(const Talk& talk) {
    say(talk);
    for (; d_ex(); co_await frames(1)) move_mouth(*vovazo_marker, 0.2);
}

Sequence obj_room_green_room::ask_the_guard() {
    hold_player(*this);
    // Has the same place and depth as the NPC that is hidden next, so he doesn't seem to move.
    vovazo_marker = scr_dark_marker_depth(vovazo_npc->x, vovazo_npc->y, vovazo_npc->depth, spr_npc_vovazo_talk);
    vovazo_npc->visible = false;
    co_await vovazo_says(nobody_gets_in);
    scr_text(1319);
    d_make();
    while (d_ex()) co_await frames(1);
    // Kept for the tests below, some of which come after further talk.
    const int answer = global::choice;
    // Returns without the cleanup below: the party is on its way to another room, so the marker
    // stays and the player isn't freed here.
    if (answer == press_buttons && global::flag[flag_guard] == 0) co_return co_await vovazo_sneezes();
    if (answer == press_buttons) co_await vovazo_leaves();
    if (answer == do_nothing) co_await vovazo_attacks();
    if (answer == fight) co_await vovazo_says(we_are_pals);
    // Only after the fight answer is the NPC still there. The other two answers have destroyed it,
    // hence the test.
    if (vovazo_npc) vovazo_npc->visible = true;
    if (vovazo_marker) vovazo_marker->destroy();
    free_player_after_press(*this);
}

// The screen turns off like a television, and the party is in the preview room.
Sequence obj_room_green_room::vovazo_sneezes() {
    global::writersnd[0] = snd_bongos;
    say(bongos);
    while (d_ex() || snd_is_playing(snd_bongos)) co_await frames(1);
    vovazo_marker->frame_speed = 0;
    vovazo_marker->sprite = spr_vovazo_hurt;
    vovazo_marker->y += 8;
    scr_shakeobj(vovazo_marker);
    co_await say(hands_off);
    vovazo_marker->sprite = spr_vovazo_spare;
    vovazo_marker->frame_speed = 2;
    vovazo_marker->y += 12;
    snd_play(snd_sneeze);
    co_await say(sneezes);
    vovazo_npc->destroy();
    // From now on flag_guard isn't 0, so the same answer leads to vovazo_leaves() next time.
    global::flag[flag_guard] = guard_has_sneezed;
    const Ref<obj_tvturnoff_reroriz> dark = make<obj_tvturnoff_reroriz>(vovazo_marker->x, vovazo_marker->y);
    dark->kind = obj_tvturnoff_reroriz::to_room;
    dark->roomtarg = room_dw_teevie_preview;
    dark->entrance = entrance_number("A");
    dark->facing = facing::down;
}

Sequence obj_room_green_room::vovazo_leaves() {
    co_await vovazo_says(ticklish);
    snd_play(snd_slide_start);
    // Takes 30 frames to a point 100 pixels left of the view. The wait of 31 lets the last step
    // happen before the flag is set and the door opens.
    scr_lerpvar(vovazo_marker, &Instance::x, vovazo_marker->x, camerax() - 100, 30, ease::quad, ease::in);
    co_await frames(31);
    global::flag[flag_guard] = guard_has_left;
    global::facing = facing::down;
    vovazo_npc->destroy();
    tear_off_the_tape();
}

Sequence obj_room_green_room::vovazo_attacks() {
    co_await vovazo_says(suspicious);
    global::flag[flag_outcome_goes_to] = vovazo_outcome.number;
    vovazo_marker->sprite = spr_vovazo_jump;
    vovazo_marker->x -= 6, vovazo_marker->y += 14;
    vovazo_marker->frame = 8;
    scr_delay_var(vovazo_marker, &Instance::frame, 0, 20);
    vovazo_marker->depth = layer::before_the_room;
    scr_battle(encounter_one_vovazo, battle_end::runs_back, {vovazo_marker});
    while (battle_lasts()) co_await frames(1);
    // Set without looking at the outcome, so one battle is enough to open the door. put_guard()
    // reads it on later visits.
    global::flag[flag_guard_fought] = 1;
    vovazo_npc->destroy();
    tear_off_the_tape();
}
