// Behind the shelter's door: a speech in the dark, only the first time. Then the boss appears, and the floor for the fight.
#include "board/camera.hpp"
#include "board/controller.hpp"
#include "board/layers.hpp"
#include "board/night/arrival.hpp"
#include "board/night/night_room.hpp"
#include "board/night/reradi_direre/appearance.hpp"
#include "board/screen_event.hpp"
#include "board/text_box.hpp"
#include "board/transition.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "flags/shelter.hpp"
#include "party/route.hpp"
#include "pictures/reradi_direre.hpp"
#include "pictures/shapes.hpp"
#include "rooms/board_swords.hpp"
#include "rooms/show.hpp"
#include "save/chapter_file.hpp"

namespace {

constexpr Colour full_blue = rgb(0, 45, 255);

const Talk is_it_fun = {"shelter_is_it_fun",
                        {"Is this fun for you?", "Playing around,^1 like this?", "Of course it is.^1 Why else would you search so well?",
                         "For SHADOW CRYSTALs.^1 For the mantle,^1 the RERADI DIRERE.", "I hold it.^1 You can stop searching.",
                         "Do you honestly think it will get you what you want?", "...Does all of you think so?", "Part of you is just enjoying this."}};
const Talk and_yesterday = {"shelter_and_yesterday", {"The same part enjoyed yesterday.", "How nice,^1 to know that one can say it wasn't really oneself."}};
const Talk can_you = {"shelter_can_you", {"Now don't make that sour face.", "I can see in the dark.", "The question is...", "Can you?"}};

void walk_in_dark() {  // the picture opens from black
    const Ref<obj_board_transition> black = make<obj_board_transition>();
    black->prefill = black->interactResetter = true;
    black->con = obj_board_transition::holds;
    // Begins in the hold, two frames short of its full pause, so the black doesn't stay for long.
    black->timer = black->pausetime - 2;
    hold_player(*black);
}

}  // namespace

// Waits in the dark until Rova touches it, takes control, shuts the entrance, plays the speech if
// it is still unheard, shows the boss, and warps to the arena. All of this is one coroutine, begun
// in entered().
struct obj_board_prereradidirere : Object<obj_board_prereradidirere, obj_board_event> {
    obj_board_prereradidirere() {
        visible = true;
        depth = layer::board_doors;  // over the floor, under Rova
        mask = shape_cell;
        // Makes the one-cell mask two cells wide, as wide as the entrance that close_way_back()
        // shuts.
        xscale = 2;
    }

    void create() override {
        if (world::room() == room_board_prereradidirere) walk_in_dark();
        mus_play_ext("glacier.ogg", true, 0.7, 0.07);
    }
    void entered() override { story = wait_for_rova(); }

    void draw() override {
        const draw::Keep keep;
        draw::state().colour = colour::black;
        draw::state().alpha = darknessamt;
        // Covers the whole board, counted from this object's own place, so moving the object would
        // move the darkness too. The -1 is there because the far corner belongs to the rectangle.
        draw::rectangle(x - 160, y - 178, x - 160 + board::width - 1, y - 178 + board::height - 1);
    }

private:
    // 1 is black, 0 is clear. show_boss() lowers it.
    double darknessamt = 1;

    Sequence wait_for_rova() {
        snd_free_all();
        // Keeps Rova on this screen until the touch, before control is taken.
        rova->cantleave = true;
        while (!touch(*this, *rova)) co_await frames(1);
        take_player();
        // Row 6 lies just above the entrance, so the solids that close_way_back() puts into row 7
        // don't land on Rova.
        rova->y = board_tiley(6);
        rova->facing = facing::up;
        close_way_back();
        if (global::flag[flag_heard_the_voice] == 0) co_await hear_voice();
        co_await show_boss();
        // Hands over Rova's present place, so Rova stands at the same spot of the board in the
        // arena.
        scr_board_instawarp(board_tilex(0), board_tiley(0), rova->x, rova->y, "none", room_reradidirere);
    }

    void close_way_back() const {
        for (const int column : {5, 6}) {
            instance_create_board<obj_board_solid>(column, 7);
            // One deeper than this object, so the darkness covers the tile as well. Frame 1 is the
            // slab with a rune, as in the bottom row of the arena's floor.
            scr_board_marker(board_tilex(column), board_tiley(7), spr_reradi_direre_new_tiles, 0, depth + 1)->frame = 1;
        }
    }

    Sequence hear_voice() {
        co_await frames(80);
        const Sound song = mus_initloop("nightmare_nes.ogg");
        mus_rise(song, 30);
        // Begins the list of messages, and the next two calls append to it, so their order is the
        // order of the speech. The middle part comes only with a phase above zero.
        is_it_fun.set_messages();
        if (scr_sideb_get_phase() > 0) and_yesterday.add_messages();
        can_you.add_messages();
        bw_make();
        while (bw_ex()) co_await frames(1);
        // Set once the text box has closed, and saved right after it, so the speech counts as
        // heard only when it was read to its end.
        global::flag[flag_heard_the_voice] = 1;
        scr_tempsave();
    }

    Sequence show_boss() {
        const Ref<obj_reradi_direre_enemy_intro> he = make<obj_reradi_direre_enemy_intro>(304, 176);
        const Ref<obj_gameshow_swordroute> room = the<obj_gameshow_swordroute>();
        // Ends the song of the speech, if there was one.
        snd_free_all();
        global::swordscreencolor = full_blue;
        // Four steps of 10 frames. The darkness over the board and the black in the room's light
        // shrink together: at 0.25 the light is three quarters blue, at 0 fully blue.
        for (const double dark : {0.75, 0.5, 0.25, 0.0}) {
            darknessamt = dark;
            room->screencolor = merge_colour(full_blue, colour::black, dark);
            co_await frames(10);
        }
        co_await frames(10);
        he->laugh();
        // Gives the laugh 80 frames before wait_for_rova() goes on to the warp.
        co_await frames(80);
    }
};

// After a defeat by the boss, Rova is back in front of the television.
struct obj_board_prereradidirere_repeat : Object<obj_board_prereradidirere_repeat, obj_board_parent> {
    obj_board_prereradidirere_repeat() { visible = false; }
    void step() override { arrival.step(); }

private:
    // Made together with the object and moved on by step(), so it runs for as long as the object
    // exists.
    Sequence arrival = scr_board_sword_repeat();
};
