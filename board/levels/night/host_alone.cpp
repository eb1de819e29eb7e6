// The host on a jetty, who thinks that he is alone. The song of this place goes on until Rova comes to the heart island.
#include "board/camera.hpp"
#include "board/layers.hpp"
#include "board/props/tree_gate.hpp"
#include "board/screen_event.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "flags/night.hpp"
#include "pictures/board.hpp"
#include "sounds/board.hpp"

namespace {

const Talk to_himself = {"night_host_alone",
                         {"PEACE AND QUIET^1. AT LAST.", "DO THEY EVEN LIKE IT^1? MY GAME?", "I DO MY BEST TO MAKE IT FUN.",
                          "BUT STRANGE THINGS KEEP SHOWING THROUGH^1. HERE AND THERE.", "WHY DID I HAVE TO BUILD IT ON THIS STUPID OLD THING!?",
                          "ROVA^1. JUST SMILE^1. JUST LAUGH.", "JUST TELL ME I'M DOING SOMETHING RIGHT."}},
           footsteps = {"night_host_footsteps", {"WHAT THE? I HEAR&FOOTSTEPS!", "NO GOOD&I NEED TO MAKE&MY GETAWAY"}};
// The song is played at a twentieth of its pitch.
constexpr double slow_pitch = 0.05, soft_volume = 0.25;

}  // namespace

// Lays a song of its own over the paused one. A set dungosound means that it is playing: entered()
// then does nothing, and end_song() does nothing without it.
struct obj_b2s_darudentrance : Object<obj_b2s_darudentrance, obj_board_event> {
    Sound dungosound;
    void entered() override {
        if (dungosound) return;
        snd_pause(global::currentsong[1]);
        // The stream is kept apart from the playing sound, because it is the stream that has to be
        // freed later.
        dungosound = mus_loop_ext(stream = snd_init("ch3_south_of_the_border.ogg"), 0, slow_pitch);
        mus_volume(dungosound, soft_volume, 120);
    }
    void end_song() {
        if (!dungosound) return;
        snd_free(stream);
        // Emptied so that a second end_song() doesn't resume the board's song again, and a later
        // visit can start this one anew.
        dungosound = Sound();
        snd_resume(global::currentsong[1]);
    }
    void clean_up() override { snd_free(stream); }

private:
    Sound stream;
};

// May be entered any number of times, with or without the song playing, since end_song() returns
// early when there is nothing to end.
struct obj_b2s_heartisland : Object<obj_b2s_heartisland, obj_board_event> {
    void entered() override {
        for (obj_b2s_darudentrance& his_place : each<obj_b2s_darudentrance>()) his_place.end_song();
    }
};

struct obj_b2s_darudmonologue : Object<obj_b2s_darudmonologue, obj_board_event> {
    void create() override {
        const auto [at_x, at_y] = board_place(*this, 10, 3);
        him = scr_board_marker(at_x, at_y, spr_board_npc_darud_back, 0, layer::board_things);
    }
    void shown() override {
        // con is 0 until the talk starts, so stepping on the trigger again doesn't start it a
        // second time.
        if (con != 0 || !is_on_trigger(rova, "b2s_darudmonologue")) return;
        con = 1;
        story = host_talks();
    }

private:
    Ref<obj_board_marker> him;

    Sequence host_talks() {
        // Set before the first word, so it doesn't depend on the talk being heard to its end.
        global::flag[flag_heard_the_host] = 1;
        take_player();
        co_await say(to_himself);
        free_player();
        // Taken after Rova is free again. The host hears footsteps as soon as either coordinate
        // differs from these, that is, at the first movement.
        const double stood_x = rova->x, stood_y = rova->y;
        while (same(rova->x, stood_x) && same(rova->y, stood_y)) co_await frames(1);
        take_player();
        co_await say(footsteps);
        snd_play(snd_board_stairs, 1, 1.2);
        safe_delete(him);
        free_player();
    }
};
