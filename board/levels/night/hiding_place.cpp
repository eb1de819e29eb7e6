// A hiding place between the map's screens: bare ground in every direction. After some screens Rova finds words, and then the shelter key.
#include "board/camera.hpp"
#include "board/controller.hpp"
#include "board/layers.hpp"
#include "board/night/night_room.hpp"
#include "board/night/slow_text.hpp"
#include "board/night/television.hpp"
#include "board/screen_event.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "flags/night.hpp"
#include "flags/show.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/board.hpp"
#include "pictures/board_pieces.hpp"
#include "pictures/effects.hpp"
#include "pictures/heroes.hpp"
#include "show/tv_room.hpp"
#include "sounds/board_night.hpp"
#include "sounds/board_screens.hpp"
#include "sounds/tv.hpp"

namespace {

const Talk well_done = {"night_hiding_place", {"Well done.", "You found my secret hiding place.", "There's nothing here.", "... or is there?"}},
           got_key = {"night_shelter_key", {"YOU GOT THE&\\cSSHELTER KEY\\cW"}},
           thanks = {"night_perfect", {"Oh^1? You found that, too?", "Perfect^1, just perfect...", "Thanks for all your hard work^1, Rova!"}},
           used_up = {"night_rova_used_up", {"YOU WERE USED UP."}};

constexpr draw::Point hidden_view{4160, 4672};
// A view is 384 by 256 pixels, and a thing in its middle stands 176 right and 112 down of its
// corner. The view on the right thus gives 4160 + 384 + 176 = 4720 and 4672 + 112 = 4784. If
// hidden_view moves, these have to move with it.
constexpr draw::Point sparkles[] = {{4336, 4528}, {4720, 4784}, {3952, 4784}, {4336, 5040}};  // in the middle of each view around it

}  // namespace

// Starts unseen; make_sparkle() shows it after a delay. finds_hidden_thing() reads its myinteract
// to learn that Rova has addressed it.
struct obj_b2d_sparkle : Object<obj_b2d_sparkle, obj_board_interactable> {
    obj_b2d_sparkle() {
        sprite = spr_board_sparkle;
        mask = spr_board_triggerarea;
        frame_speed = 0.125;
        depth = layer::board_things;
        visible = false;
    }
};

// Runs the whole end of the night as one Sequence, which step() carries on frame by frame. The
// object itself is unseen except while be_used_up() sets visible, and then draw() covers the
// screen with static.
struct obj_b2d_dungeonend : Object<obj_b2d_dungeonend, obj_board_parent> {
    obj_b2d_dungeonend() {
        visible = false;
        depth = layer::tv_glass + 1;  // the static is over the display's row, too
    }
    void step() override {
        // The exchange comes after the test of active, so the story starts at the first active
        // step and not again.
        if (active && !std::exchange(was_reached, true)) story = end_of_the_night();
        story.step();
    }
    void draw() override {
        const draw::Keep keep;
        const draw::Within glass(tv_glass::left, tv_glass::top, tv_glass::right - 1, tv_glass::bottom - 1);
        // Each drawing moves every tile on by one picture. Adding column and row as well keeps
        // neighbouring tiles from showing the same one.
        const int noise = timer++;
        // Three columns and two rows of 256 pixels make 768 by 512, enough to cover 640 by 480.
        for (int row = 0; row < 2; row++)
            for (int column = 0; column < 3; column++) draw::sprite(spr_static_effect, column + row + noise, 256 * column, 256 * row, {2, 2});
        draw::state().alpha = 0.25;
        draw::rectangle(0, 0, 640, 480);
    }

private:
    Sequence story;
    bool was_reached = false;
    int timer = 0;
    // Set at the start of end_of_the_night(); lead_back() and finds_hidden_thing() rely on it.
    Ref<obj_mainchara_board> rova;

    // --- Walking about ------------------------------------------------------------------------------------------------------------------
    static Sequence rest() {
        while (!board_idle()) co_await frames(1);
    }
    static Sequence next_view() {
        while (board_idle()) co_await frames(1);
        co_await rest();
    }
    // Warps back to the first view. All views look alike, so that it isn't noticed.
    Sequence lead_back() {
        // Rova's distance from the board's corner is kept. If he stands 100 pixels right of it, he
        // arrives at 4160 + 100 = 4260, and so at the same place on the screen.
        scr_board_instawarp(hidden_view.x, hidden_view.y, hidden_view.x + rova->x - board_tilex(0), hidden_view.y + rova->y - board_tiley(0));
        while (!board_idle()) co_await frames(1);
    }

    // The script from arrival to the end: two changes of screen and the words, a third change and
    // the sparkles, then the key. Each lead_back() brings the map's position back to hidden_view,
    // so Rova can walk on without reaching the edge of the bare ground.
    Sequence end_of_the_night() {
        rova = board_piece("rova");
        const Ref<obj_gameshow_swordroute> room = the<obj_gameshow_swordroute>();
        co_await rest();
        snd_free_all();
        const Sound song = mus_initloop("northernlight.ogg");
        // The song plays at a third of its pitch.
        snd_pitch(song, 1 / 3.0);
        mus_rise(song, 90);
        scr_lerpvar(room, &obj_gameshow_swordroute::screenalpha, 1, 0, 15);
        co_await lead_back();
        // The ice door at the end of the dungeon had forbidden him to leave the screen. He may do
        // so only now that the board is back at the first view.
        rova->cantleave = false;

        co_await next_view();
        co_await next_view();
        while (!board_idle() || !touches_rectangle(*rova, 256, 160, 384, 224)) co_await frames(1);
        hold_player(*this);
        co_await hear(well_done);
        free_player(*this);
        co_await lead_back();

        co_await next_view();
        // The sparkles lie in the four views next to hidden_view, so he has to be back there
        // before they are made. Whichever way he then goes, he comes to one.
        co_await lead_back();
        for (const auto& [at_x, at_y] : sparkles) make_sparkle(at_x, at_y);
        while (board_idle()) co_await frames(1);
        // Set while the board is still moving, so that he can't walk on past the screen with the
        // sparkle.
        rova->cantleave = true;
        co_await rest();
        while (!finds_hidden_thing()) co_await frames(1);
        destroy_all<obj_b2d_sparkle>();
        // This hold lasts through the key and the static; put_controller_down() ends it.
        hold_player(*this);
        co_await get_key();
        co_await be_used_up(room);
    }

    // --- The find ---------------------------------------------------------------------------------------------------------------------------
    static void make_sparkle(double at_x, double at_y) {
        const Ref<obj_b2d_sparkle> it = make<obj_b2d_sparkle>(at_x, at_y);
        setxy_board(it, at_x, at_y);
        scr_delay_var(it, &Instance::visible, true, 15);
    }
    bool finds_hidden_thing() const {
        for (const obj_b2d_sparkle& it : each<obj_b2d_sparkle>())
            if (it.myinteract == interaction::on) return true;
        // Finding it by walking counts, too: this square of 16 by 16 has its centre at 320, 192,
        // like the larger rectangle in which the first words are heard.
        return touches_rectangle(*rova, 312, 184, 328, 200);
    }

    // The reference is used while the Sequence is suspended, too, so a talk has to outlive it. The
    // ones above are constants of the file and do.
    static Sequence hear(const Talk& talk) {
        talk.set_messages();
        const Ref<obj_board_writer> box = bw_make();
        box->skip = true;
        while (bw_ex()) co_await frames(1);
    }

    static Sequence get_key() {
        co_await frames(15);
        const Ref<obj_board_writer> words = tell_slowly(got_key);
        while (is_typing(words)) co_await frames(1);
        // The larger value stays, so a flag that is already further on isn't set back. It is
        // written once the text is typed, before the thanks are heard.
        global::flag[flag_sword_route] = std::max<Number>(global::flag[flag_sword_route], night_is::over_again);
        snd_play(snd_board_start);
        co_await frames(30);
        remove_slow_text(words);
        co_await hear(thanks);
    }

    // --- The end of the night ------------------------------------------------------------------------------------------------------------------
    Sequence be_used_up(Ref<obj_gameshow_swordroute> room) {
        co_await frames(15);
        snd_free_all();
        const Ref<obj_board_writer> words = tell_slowly(used_up);
        while (is_typing(words)) co_await frames(1);
        co_await frames(10);
        rova->alpha = 0;
        snd_play(snd_night_defeat, 0.5, 0.5);
        snd_play(snd_night_freeze, 0.8, 1.2);
        co_await frames(1);
        remove_slow_text(words);
        // From here on draw() is called and shows the static, until visible is false again.
        visible = true;
        room->drawui = false;
        rova->controlled = false;
        const Sound noise = snd_loop(snd_channel_static);
        co_await frames(30);
        snd_stop(noise);
        visible = false;
        co_await put_controller_down();
    }

    // Switches the television's picture off, then shows the real player in two poses, 60 frames
    // apart, before she may move again.
    Sequence put_controller_down() {
        the<obj_gameshow_swordroute>()->is_off = true;
        the<obj_board_controller>()->drawcrt = false;
        const Ref<obj_mainchara> real = the<obj_mainchara>();
        co_await frames(60);
        real->sprite = spr_rovau_holdcontroller_slightright;
        co_await frames(60);
        real->sprite = spr_rovau_kneel;
        co_await frames(60);
        // Set before leaving, as from here on the player is steered again and no longer posed by
        // hand.
        global::facing = facing::up;
        leave_television();
        free_player(*this);
    }
};
