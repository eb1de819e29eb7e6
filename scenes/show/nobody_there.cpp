// The tower's board after the nights with the sword: the console starts twice, but the board is empty.
#include "board/controller.hpp"
#include "board/game_room.hpp"
#include "board/piece.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "cutscene/host/darud.hpp"
#include "cutscene/story_scene.hpp"
#include "flags/night.hpp"
#include "flags/show.hpp"
#include "flags/studio.hpp"
#include "overworld/scenery/movers.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/members.hpp"
#include "pictures/effects.hpp"
#include "pictures/heroes.hpp"
#include "pictures/host.hpp"
#include "pictures/props.hpp"
#include "rooms/show.hpp"
#include "show/bubbles.hpp"
#include "show/console_starter.hpp"
#include "show/stage/screen_wipe.hpp"
#include "sounds/impacts.hpp"
#include "sounds/moves.hpp"

namespace {

constexpr int nobody_was_there = 225;  // plot value at the end, even if the plot was further
// The depth is fixed for a place higher up than where he lands, and replaces the automatic one
// from his jump on.
constexpr double host_x = 484, host_y = 576, host_depth = layer::standing_at(482);

const Talk all_clean = {"tower_all_clean",
                        {{"darud", "* Alright^1, controllers all clean!?"}, {"darud", "* Everyone back to the couch^1, let's finish up Board 3!"}}};

constexpr Text power{"Zova, turn on the power.", "tower_power"}, strange{"Haha, that's strange!#Usually it goes right on!", "tower_strange"},
    again{"Zova, can we, uh, haha,#try that again?", "tower_again"}, funny{"That's funny.", "tower_funny"}, no_one{"No one's there.", "tower_no_one"},
    they_left{"The characters... they're gone.", "tower_gone"}, umm{"Umm...", "tower_umm"};

}  // namespace

// prepare() hides the board under a black cover, begin() empties it once ready() finds everything
// in place, and play() queues the whole scene. The cover stays until uncover(), so the audience
// learns that the pieces are missing at the same time as the host.
struct obj_b3bintrocutscene_swordroutever : Object<obj_b3bintrocutscene_swordroutever, obj_story_scene> {
    bool due() const override { return global::flag[flag_sword_route] == night_is::won; }

    // A tiny sprite, tinted black and stretched to the size of the board, serves as the cover.
    void prepare() override {
        cover = scr_board_marker(board_tilex(0), board_tiley(0), spr_whitepixel);
        cover->colour = colour::black;
        cover->xscale = board::width, cover->yscale = board::height;
    }
    // begin() uses the show's wires and hides the pieces that exist at that moment; a piece
    // created later would stay visible on the empty board.
    bool ready() override { return the<obj_ch3_gameshow>()->init == 1 && board_piece("daroz") && board_piece("duzazi"); }

    void begin() override {
        the<obj_ch3_gameshow>()->wires->alpha = 0;
        the<obj_board_controller>()->drawcrt = false;
        setxy(cover, board_tilex(0), board_tiley(0));  // the board's camera has moved it with all the rest
        // Besides being hidden, the pieces lose control and stop following, so nothing moves
        // unseen behind the cover.
        for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.visible = piece.controlled = piece.follow = false;
        global::facing = facing::left;
        host = the<obj_actor_darud>();
    }

    void play() override {
        party_comes_back();
        party_sits_down();
        power_fails_twice();
        host_finds_board_empty();
        c_script([] { leave(); });
        c_wait(120);  // the room changes before this wait ends
        c_terminatekillactors();
    }

private:
    Ref<obj_board_marker> cover;  // over the board
    Ref<obj_actor_darud> host;

    void party_comes_back() {
        stand({620, 340}, {740, 340}, {680, 344}, "l");
        // Set directly while the scene is being queued, so he is in place before the first queued
        // step plays.
        host->x = 566, host->y = 414;  // beside the party, with his head below the text box
        host->auto_depth = 1;
        c_host(stance::trembling, spr_darud_armsup_annoyed);
        for (const int who : {cast.rova, cast.daroz, cast.duzazi}) {
            c_sel(who);
            // The walks run side by side: 44 frames at 6 pixels bring each of them 264 pixels to
            // the left, from 620 to 356 for example. The wait after the loop is one frame longer.
            c_walk("l", 6, 44);
        }
        c_wait(45);
        c_all_look("u");
        c_say_on(all_clean);
        // Waits for the second message while the conversation goes on, so the new pose comes with
        // the call back to the couch.
        c_wait_box(all_clean.message(2));
        c_darud_preset(stance::grasping);
        c_wait_talk();
        c_darud_preset(stance::laughing_hard);
    }

    // Daroz plugs in the controllers.
    void party_sits_down() {
        // Works on one member at a time; `then` is the pause before the next command.
        const auto look_up = [](int who, int then) {
            c_sel(who);
            c_facing("u");
            c_soundplay(snd_wobble);
            c_wait(then);
        };
        c_sel(cast.rova);
        c_walkdirect(248, 400, 24);
        c_sel(cast.duzazi);
        c_walkdirect(342, 396, 30);
        c_sel(cast.daroz);
        c_walkdirect(288, 282, 40);
        // The three walks start together and last 24, 30 and 40 frames. The waits of 24, 6 and 10
        // add up to the same times, so each of them looks up on arrival.
        c_wait(24);
        look_up(cast.rova, 6);
        look_up(cast.duzazi, 10);
        look_up(cast.daroz, 4);
        // While automatic walking is on, it would replace the sprite for pressing; it is switched
        // on again before he walks back.
        c_autowalk(false);
        c_sprite(spr_daroz_up_press);
        c_wait(7);
        c_shakeobj();
        c_soundplay(snd_impact);
        // Shows the wires that begin() made invisible, now with the sprite for plugged-in
        // controllers, in time with the shake and the sound.
        c_script([] {
            const Ref<obj_marker> wires = the<obj_ch3_gameshow>()->wires;
            wires->sprite = spr_controllerwires_skr;
            wires->alpha = 1;
        });
        c_wait(10);
        c_autowalk(true);
        c_facing("u");
        c_wait(3);
        c_walkdirect_wait(140, 392, 40);
        c_wait(1);
        look_up(cast.daroz, 5);
    }

    // Queues a line that runs on its own for `frames` frames; the caller has to add the wait.
    // `words` is captured by reference, so it must outlive the cutscene, as the constants at the
    // top do.
    void c_host_says(const Text& words, int frames) {
        c_script([this, &words, frames] {
            host->bounce = 1;
            scr_couchtalk(words(), "darud", obj_couchwriter::same_speaker, frames);
        });
    }

    void power_fails_twice() {
        c_script([this] {
            host->preset = stance::unchanged;
            host->sprite = spr_darud_attack;
            host->auto_depth = 0;
            host->depth = host_depth;
            scr_jump_to_point(host, host_x, host_y, 40, 20);
            snd_play(snd_jump);
        });
        // The jump takes 20 frames, so he turns his back and the impact sounds one frame after he
        // has landed.
        c_wait(21);
        c_script([this] {
            host->preset = stance::at_rest;
            host->sprite = spr_darud_faceaway;
            host->bounce = 1;
            snd_play(snd_impact);
        });
        c_wait(29);
        c_host_says(power, 70);
        // Ten frames less than the line lasts: start_console() removes the text as the screen
        // begins to work.
        c_wait(60);
        c_script([] { start_console(); });
        c_wait(175);
        c_host_says(strange, 90);
        c_wait(91);
        c_host_says(again, 70);
        c_wait(69);
        c_script([] { start_console(); });
        c_wait(120);
        c_script([this] { uncover(); });
        c_wait(120);
    }

    // Clears the talk and any earlier console first, because the second attempt would otherwise
    // run on top of the first.
    static void start_console() {
        destroy_all<obj_couchwriter>();
        destroy_all<obj_swordroute_consolestarter>();
        const Ref<obj_swordroute_consolestarter> console = make<obj_swordroute_consolestarter>();
        console->standalone = 1;
        console->con = obj_swordroute_consolestarter::starting;
    }

    // Uncovers the board row by row.
    void uncover() {
        destroy_all<obj_swordroute_consolestarter>();
        // All positions are computed now, from the place where the cover still lies, and applied
        // later. Row 0 leaves it there, row 3 puts it three cells lower after 45 frames, and the
        // last step, with row equal to board::rows, clears the final row too.
        for (int row = 0; row <= board::rows; row++) scr_delay_var(cover, &Instance::y, cover->y + row * board::cell, 15 * row);
    }

    // Each line lasts 100 frames and the next comes after 140, which leaves 40 frames of silence.
    void host_finds_board_empty() {
        c_wait(90);
        c_host_says(funny, 100);
        c_wait(140);
        c_host_says(no_one, 100);
        c_wait(140);
        c_host_says(they_left, 100);
        c_wait(140);
        c_script([] { scr_couchtalk("...", "darud", obj_couchwriter::same_speaker, 60); });
        c_wait(140);
        c_sel(cast.duzazi);
        c_autowalk(false);
        c_sprite(spr_duzazi_walk_right_unhappy);
        c_script([] { scr_couchtalk(umm(), "duzazi", obj_couchwriter::same_speaker, 120); });
        // Shorter than the 120 frames of the last line, so the picture starts to change while it
        // is still being said.
        c_wait(90);
    }

    // The wipe gets its settings before `start`, and is persistent because it has to outlive the
    // room it leaves.
    static void leave() {
        const Ref<obj_ch3_screen_wipe> wipe = make<obj_ch3_screen_wipe>();
        wipe->depth = layer::screen;
        wipe->target_room = room_ch3_gameshowroom;
        wipe->transition_time = 40;
        wipe->transition_pause = 11;
        wipe->persistent = true;
        wipe->start = true;
        global::plot = nobody_was_there;
        global::flag[flag_night_boss_beaten] = 1;
        // The missing members join again; those who are already in the party are not added a
        // second time.
        for (const int who : {who::daroz, who::duzazi})
            if (!scr_havechar(who)) scr_getchar(who);
    }
};
