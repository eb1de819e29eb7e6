// The commercial break: there is yogurt on the controllers. When the party has wiped them, the show goes on in the tower.
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "cutscene/story_scene.hpp"
#include "gfx/fades.hpp"
#include "overworld/doors/doors.hpp"
#include "rooms/board.hpp"
#include "scenes/cover.hpp"
#include "scenes/green_room/green_room.hpp"
#include "sounds/things.hpp"

namespace {

const Talk wipe = {"yogurt_break_wipe",
                   {{"daroz", 'K', "* Okay.^1 Who's got a towel?"},
                    {"duzazi", 'J', "* I have a handkerchief!^1 It smells of peach."},
                    {"daroz", '7', "* So does the yogurt.^1 It's a match."}}};
const Talk wiped = {"yogurt_break_wiped", {"* (You wiped all three controllers.)", "* (Now they stick evenly.)"}};
const Talk in_the_couch = {"yogurt_break_couch",
                           {{"daroz", 'K', "* ...Hey.^1 There's something in the couch."},
                            {"daroz", '2', "* A card!"},
                            {"duzazi", 'K', "* Whose is it?"},
                            {"daroz", '7', "* Whoever sat on it last.^1 So^1, mine."}}};
const Talk on_air = {"yogurt_break_on_air", {{"darud", "* Back on air in FIVE!^1 FOUR!^1&* ...What comes after four!?^1&* Just RUN!"}}};

}  // namespace

// The story runs from story() to over(), which passes control to the room through con. From there
// go_back_on_air() takes the steps back_on_air, darkens and leaves.
struct obj_yogurt_break : Object<obj_yogurt_break, obj_story_scene> {
protected:
    Sequence story() override {
        boxes_at("bottom");
        co_await gather({262, 196}, {326, 180}, {194, 184}, 30, "d");
        co_await frames(10);
        co_await say(wipe);
        // One wipe for each controller, 12 frames apart. The pitch climbs from 1.2 over 1.4 to
        // 1.6.
        for (int wipes = 0; wipes < 3; wipes++) {
            snd_play_pitch(snd_rummage, 1.2 + 0.2 * wipes);
            co_await frames(12);
        }
        co_await say(wiped);
        // The others turn to him only after he has found something, 24 frames after his "!".
        co_await walk_to(daroz, 420, 168, 30);
        turn(daroz, "d");
        snd_play(snd_rummage);
        scr_emote(daroz, "!", 20);
        co_await frames(24);
        turn(rova, "r");
        turn(duzazi, "r");
        co_await say(in_the_couch);
        co_await say(on_air);
        party_back();
    }
    void over() override { the<obj_room_green_room>()->con = obj_room_green_room::back_on_air; }
};

// Meant to be called once a frame while con is one of the three steps, as any other value would
// fall through to the last branch and leave the room. The first call starts the cover, the next 30
// count dark_in down to 0, and the one after them changes the room.
void obj_room_green_room::go_back_on_air() {
    constexpr int darkens_for = 30;  // frames
    if (con == back_on_air) {
        hold_player(*this);
        // The cover starts with alpha 0 and gets darker over the same 30 frames that dark_in
        // counts, so the room changes behind full black.
        black = cover(colour::black, layer::before_texts, 0);
        scr_lerpvar(black, &Instance::alpha, 0, 1, darkens_for);
        dark_in = darkens_for;
        con = darkens;
    } else if (con == darkens) {
        if (--dark_in == 0) con = leaves;
    } else {
        make<obj_persistentfadein>();
        snd_free_all();
        enter_room(*this, room_board_3b);
    }
}
