// Three Zezeruvs and a die that never shows 2, 4 or 6, by six different tricks. Only a photo of the thrower together with the die is proof.
#include "board/effects.hpp"
#include "board/levels/island/shopkeeper.hpp"
#include "board/props/plates.hpp"
#include "board/props/pot.hpp"
#include "board/tools/camera_frame.hpp"
#include "board/typed_sign.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "core/until.hpp"
#include "flags/consoles.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/says.hpp"
#include "pictures/board.hpp"
#include "pictures/zezeruv.hpp"
#include "rooms/backstage.hpp"
#include "scenes/consoles/console_room.hpp"
#include "sounds/board.hpp"
#include "sounds/board_places.hpp"
#include "text/talk.hpp"

namespace {

// Runs a rigged game on the board and the hunt for its proof. Pressing the button starts roll(),
// which takes the next entry of tricks; a photo with both thrower and die in it starts flee().
// Both use act, which holds one sequence at a time, so flee() replaces whatever is in it, and
// step() looks at the photo before it looks at the button. flag_dice_proof closes the shop on
// later visits, while the button and the die stay and can still be used.
constexpr draw::Point thrower_at{384, 64}, button_at{352, 192}, die_at{416, 192};
constexpr int faces_shown = 14;
constexpr int faces = 6;

struct Trick {
    Sprite die;
    int face;
    Text sign;
};
// The order here is the order of play, because roll() goes through the entries one by one. face
// counts from 0, so face 0 of the plain die is the one.
const Trick tricks[] = {{spr_board_die_nocheat, 4, {"TOO BAD!#TRY AGAIN!", "dice_five"}},
                        {spr_board_die_nocheat, 0, {"SO CLOSE!#1'S ALMOST 2!", "dice_one"}},
                        {spr_board_die_7, 0, {"UNLUCKY SEVEN.#HOW'D THAT#GET THERE?", "dice_seven"}},
                        {spr_board_die_roman3, 0, {"STILL NOT EVEN.#CLOSE!", "dice_roman"}},
                        {spr_board_die_half, 0, {"CLOSER!#ALMOST GOT IT!", "dice_half"}},
                        {spr_board_die_9, 0, {"UPSIDE DOWN 9!#SO CLOSE!", "dice_nine"}}};
const Text rules{"ROLL THE DIE#2,4,6 WIN!", "dice_rules"}, me_alone{"ME ALONE?!#IT MEANS NOTHING!", "dice_me_alone"},
    die_alone{"A DIE ALONE?!#IT MEANS NOTHING!", "dice_die_alone"};

const Talk protest = {
    "dice_protest", {"* WH-- a PHOTO?! With the DIE in it?!", "* I'm innocent! I've never SEEN a die! What's a die?!", "* Fellas^1, we gotta get outta here!"}};

}  // namespace

struct obj_b3bs_cheaterzezeruv : Object<obj_b3bs_cheaterzezeruv, obj_console_room> {
    void create() override {
        button = make<obj_board_switchtile>(button_at.x, button_at.y);
        die = make<obj_board_grabbleObject>(die_at.x, die_at.y);
        die->breakable = false;
        die->sprite = spr_board_die_nocheat;
        die->frame = 3;
        // Once there is proof, thrower, sign and arrow stay empty. step(), roll(), write() and
        // look_at_photo() test for that.
        if (global::flag[flag_dice_proof] == 0) set_up_shop();
    }

    void step() override {
        for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.camera = true;
        look_at_photo();
        for (obj_board_grabobject& held : each<obj_board_grabobject>())
            if (held.grabbedid == die) held.take_look();  // the die also rolls in Daroz's hands
        // Sways 4 pixels to either side of 338, about once in 38 frames.
        if (arrow) arrow->x = scr_even(button_at.x - 14 + 4 * std::sin(++arrow_bobs / 6.0));
        // roll() ends only after the button is released, so a piece that stays on it gets one
        // roll.
        if (act.over() && button->pressed && global::interact == 0) act = roll();
        act.step();
    }

private:
    Ref<obj_npc_room> players[3];
    Ref<obj_board_zezeruv_grabbable> thrower;
    Ref<obj_board_grabbleObject> die;
    Ref<obj_board_switchtile> button;
    Ref<obj_board_shopwriter> sign;
    // The photo judged last, so that it is judged once although step() looks on each frame.
    Ref<obj_board_playercamera> looked_at;
    Ref<obj_board_marker> arrow;  // points at the button until it is pressed for the first time
    int arrow_bobs = 0;
    Sequence act;

    void set_up_shop() {
        constexpr draw::Point places[] = {{246, 240}, {476, 240}, {794, 300}};
        constexpr const char* names[] = {"zezeruv1", "zezeruv2", "zezeruv3"};
        for (std::size_t i = 0; i < std::size(players); i++) {
            players[i] = make<obj_npc_room>(places[i].x, places[i].y);
            players[i]->extflag = names[i];
        }
        thrower = make<obj_board_zezeruv_grabbable>(thrower_at.x, thrower_at.y);
        thrower->photod = true;  // photos of him earn nothing here
        sign = make<obj_board_shopwriter>(384, 128);
        sign->yloc = thrower_at.y + 52;
        sign->xoff = 78;
        write(rules);
        arrow = scr_board_marker(button_at.x - 14, button_at.y + 16, spr_board_playercamera_arrow, 0, button->depth - 1);
        arrow->angle = 90;
        arrow->colour = rgb(255, 225, 103);
    }
    // Starts the typing over with the new text. Without a sign, as in a room whose proof is
    // settled, it does nothing.
    void write(const Text& text) {
        if (!sign) return;
        sign->shopstring = text();
        sign->texttimer = 0;
        sign->textcomplete = false;
    }

    // --- The game ----------------------------------------------------------------------------------------------------------------

    Sequence roll() {
        hold_player(*this);
        // Stores 1 to 6 and uses trick - 1 as the index: 0 becomes 1, 5 becomes 6, and 6 % 6 + 1
        // starts again at 1. abs() keeps a negative flag from giving a negative index.
        const int trick = std::abs(static_cast<int>(global::flag[flag_dice_tricks])) % static_cast<int>(std::size(tricks)) + 1;
        global::flag[flag_dice_tricks] = trick;
        if (sign) sign->shopstring.clear();
        safe_delete(arrow);
        // Takes away the previous trick's picture, because the random frames below are meant for
        // the six faces of the plain die.
        die->sprite = spr_board_die_nocheat;
        for (int shown = 1; shown <= faces_shown; shown++) {  // slower and slower
            // Waits 2, 3 and so on up to 15 frames, 119 in all.
            co_await frames(shown + 1);
            rattle();
            const int face = chance::whole(0, faces - 1);
            // A repeated face is moved on by one, 5 to 0, so that the die changes at each rattle.
            die->frame = face == static_cast<int>(die->frame) ? (face + 1) % faces : face;
        }
        co_await frames(faces_shown + 2);
        rattle();
        const Trick& it = tricks[trick - 1];
        die->sprite = it.die;
        die->frame = it.face;
        const bool looks_even = it.die == spr_board_die_9;
        if (looks_even) {  // it looks like a six for a moment
            co_await frames(30);
            // Runs through the pictures from 0 to 8 in 8 frames, before the sign gives the result
            // away.
            scr_lerpvar(die, &Instance::frame, 0, 8, 8);
            co_await frames(8);
        }
        write(it.sign);
        snd_play(snd_board_bump);
        co_await frames(looks_even ? 17 : 15);
        // The player is freed before the wait, because a piece has to be able to step off the
        // button to end it.
        free_player(*this);
        while (button->pressed) co_await frames(1);
    }
    static void rattle() { snd_restart(snd_board_plate, 1, chance::between(1.2, 1.5)); }

    // --- The proof ----------------------------------------------------------------------------------------------------------------

    void look_at_photo() {
        constexpr int shutter_is_open = 5;
        constexpr double margin = 16;
        const Ref<obj_board_playercamera> photo = the<obj_board_playercamera>();
        // looked_at is set below these tests, so a photo that isn't ready is tried again on the
        // next frame. After flee() there is no thrower, and photos no longer count.
        if (!thrower || !photo || photo == looked_at || !photo->picturetaken || photo->timer < shutter_is_open) return;
        looked_at = photo;
        const auto is_in = [&](const Instance& it) {
            // The area is 16 pixels smaller on each side than the photo, so touching its edge
            // isn't enough to be in it.
            return it.visible && touches_rectangle(it, photo->x + margin, photo->y + margin, photo->x + photo->camwidth * board::cell - margin,
                                                   photo->y + photo->camheight * board::cell - margin);
        };
        const bool thrower_is_in = is_in(*thrower), die_is_in = is_in(*die);
        if (thrower_is_in && die_is_in) act = flee();
        else if (thrower_is_in || die_is_in) write(thrower_is_in ? me_alone : die_alone);
    }

    Sequence flee() {
        hold_player(*this);
        sign->destroy();
        co_await frames(14);
        global::flag[flag_dice_proof] = 1;
        for (const Ref<obj_npc_room>& it : players) it->sprite = spr_npc_zezeruv_sad;
        co_await say(protest);
        snd_play(snd_board_hurt);
        board_puff(thrower->x, thrower->y);
        thrower->destroy();
        const auto runs = [this](std::size_t who, double to_x, int frames_long) {
            scr_lerpvar(players[who], &Instance::x, players[who]->x, to_x, frames_long, ease::quad, ease::out);
            // Destroyed one frame after the run ends: the first one after 23 frames, the others
            // after 19.
            scr_doom(players[who], frames_long + 1);
        };
        runs(0, -120, 22), runs(1, 720, 18), runs(2, world::room_width() + 100, 18);
        scr_lerpvar(players[0], &Instance::y, players[0]->y, 208, 22);
        scr_lerpvar(players[1], &Instance::y, players[1]->y, 152, 22, ease::back, ease::in);
        co_await frames(14);
        // Freed while the longest run, 22 frames, is still going on. The wait for the button
        // follows as in roll(), or step() would start a roll at once.
        free_player(*this);
        while (button->pressed) co_await frames(1);
    }
};

// --- Off the record --------------------------------------------------------------------------------------------------------------------

namespace {

const Talk invites = {"dice_invites", {"* Psst! Wanna make some money? There's this GAME...", "* It's off the record^1, of course. So are the winnings."}};
const Talk no_evidence = {"dice_no_evidence", {"* No evidence^1, no cheating! Those are the rules. We cheated on them^1, too."}};
const Talk forget_it = {"dice_forget_it",
                        {"* The key card? Sure^1, it's just past here.", "* But forget about it! If YOU go and cheat...",
                         "* Then somebody comes and looks for cheaters. And there's us!"}};
const Talk off_the_record = {"dice_off_the_record", {"* Our cheating stays off the record. I wrote that down somewhere."}};
const Says first{room_dw_b3bs_cheaterzezeruv, "zezeruv1", invites};
const Says second{room_dw_b3bs_cheaterzezeruv, "zezeruv2", no_evidence};
// The key card is mentioned in the first talk only; later ones, with talked above 0, give
// off_the_record.
const Says third{room_dw_b3bs_cheaterzezeruv, "zezeruv3", [](Addressable&, int talked) -> Reply { return talked ? off_the_record : forget_it; }};

}  // namespace
