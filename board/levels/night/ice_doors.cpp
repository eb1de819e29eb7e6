// Two doors of ice. One needs the first night's key, the other one takes the key and the deer.
#include "board/camera.hpp"
#include "board/controller.hpp"
#include "board/enemies/deer.hpp"
#include "board/layers.hpp"
#include "board/moves.hpp"
#include "board/night/glow.hpp"
#include "board/night/night_room.hpp"
#include "board/night/slow_text.hpp"
#include "board/piece.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/layers.hpp"
#include "core/letters.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "flags/night.hpp"
#include "flags/show.hpp"
#include "flags/studio.hpp"
#include "pictures/board_cold.hpp"
#include "rooms/board_swords.hpp"
#include "show/tv_room.hpp"
#include "sounds/board_night.hpp"
#include "sounds/board_places.hpp"

namespace {

const Talk unlocked = {"night_unlocked", {"UNLOCKED WITH THE&\\cIICE KEY\\cW"}}, locked = {"night_locked", {"THE DOOR IS LOCKED"}},
           key_used_up = {"night_key_used_up", {"THE \\cIICE KEY\\cW&WAS USED UP"}}, she_used_up = {"night_she_used_up", {"SHE WAS USED UP"}};
// The # becomes a line break in draw(), by string_hash_to_newline_ex().
constexpr Text forgot_something = {"AREN'T YOU FORGETTING#SOMETHING IMPORTANT?", "night_forgot_something"};

constexpr Colour ice = rgb(90, 175, 255), reproach = rgb(63, 72, 204);
// Keeps the story from hanging if Rova can't find a way to the door.
constexpr int gives_up_after = 150;  // frames, after which Rova is put there

void two_sounds(Sound a, double a_volume, double a_pitch, Sound b, double b_volume, double b_pitch) {
    snd_play(a, a_volume, a_pitch);
    snd_play(b, b_volume, b_pitch);
}
void sound_of_use() { two_sounds(snd_night_defeat, 0.5, 0.5, snd_night_freeze, 0.8, 1.2); }

// What both doors share: a picture whose frame 0 is shut and frame 1 open, a solid that bars the
// way, and a story that starts when Rova addresses the door. Derived doors write be_asked() and
// call swing_open() when it is to open.
struct NightDoor : Object<NightDoor, obj_board_interactable> {
    NightDoor() {
        sprite = spr_board_night_icedoor;
        depth = layer::board_doors;
    }
    void create() override {
        wall = make<obj_board_solid>(x, y);
        // The solid is doubled both ways to fill the doorway.
        wall->xscale = wall->yscale = 2;
    }
    void addressed() override {
        // While a story is running, addressing the door again would replace it halfway, so that is
        // ruled out. An open door starts none.
        if (story.over() && frame < 1) story = be_asked();
    }
    bool lets_swing() const override { return frame >= 1; }  // an open door doesn't answer
    void step() override { story.step(); }

protected:
    // Ends at once, so a door without a story of its own can be addressed without effect.
    virtual Sequence be_asked() { co_return; }

    void swing_open() {
        frame = 1;
        // The wall goes before the grid is reset, so that the reset finds the doorway free.
        wall->destroy();
        scr_board_gridreset();
        two_sounds(snd_board_push, 0.8, 0.5, snd_board_boulder, 0.6, 0.8);
    }

    // Makes Rova step back in front of the door. The player can't steer him meanwhile.
    static Sequence stand_before_door(double column, double row, int frames_there) {
        const Ref<obj_mainchara_board> rova = board_piece("rova");
        // Not given back in here. The caller has to set controlled again, or leave the room.
        rova->controlled = false;
        snd_free_all();
        scr_pathfind_to_point("rova", column, row, facing::up);
        // Ends when Rova has arrived or after 150 frames, whichever comes first.
        for (int i = 0; i < gives_up_after && !scr_board_checklocation("rova", column, row, 1); i++) co_await frames(1);
        scr_pathfind_end("rova");
        // The path is ended first, then he is put on the exact spot. This evens out the last
        // pixels after an arrival and does the whole move if he got stuck.
        rova->x = board_tilex(column), rova->y = board_tiley(row);
        rova->facing = facing::up;
        rova->sprite = rova->walk_sprite(facing::up);
        co_await frames(frames_there);
    }

private:
    Ref<obj_board_solid> wall;
    Sequence story;
};

}  // namespace

// --- On the island ---------------------------------------------------------------------------------------------------------------------

struct obj_board_b2s_icedoor : Object<obj_board_b2s_icedoor, NightDoor> {
    void draw() override {
        if (!blue && !black) return Parent::draw();
        const draw::Keep keep;
        // Black wins over blue, as send_home() leaves blue set when it sets black.
        draw::state().colour = black ? colour::black : reproach;
        draw::rectangle(tv_glass::left, tv_glass::top, tv_glass::right - 1, tv_glass::bottom - 1);
        if (black) return;
        draw::state().colour = colour::white;
        draw::state().font = scr_loc_get_font("8bit");
        const std::string text = string_hash_to_newline_ex(forgot_something());
        // Centred on 320: a text 300 pixels wide starts at 320 - 150 + 1 = 171.
        draw::text(320 - std::round(draw::text_width(text)) / 2 + 1, 157, text, {.line_height = 24});
    }

protected:
    Sequence be_asked() override {
        co_await stand_before_door(5.5, 4, 30);
        // Any later state of the night passes as well, not only the one right after the key was
        // found.
        if (global::flag[flag_sword_route] >= night_is::over) co_await open();
        else co_await send_home();
    }

private:
    bool blue = false, black = false;

    Sequence open() {
        two_sounds(snd_board_plate, 0.8, 0.5, snd_board_plate, 0.8, 0.7);
        hold_player(*this);
        const Ref<obj_board_writer> words = tell_slowly(unlocked);
        while (is_typing(words)) co_await frames(1);
        co_await frames(30);
        remove_slow_text(words);
        swing_open();
        // The darkening takes 30 of the 90 frames that follow, so it is complete well before the
        // room changes.
        darken_board(ice, 30);
        co_await frames(90);
        leave_for(room_board_dungeon_2);
    }

    // Without the key Rova is sent home, and can't play at night again.
    Sequence send_home() {
        const Ref<obj_gameshow_swordroute> room = the<obj_gameshow_swordroute>();
        co_await frames(15);
        // Written before the blue screen comes up, so it holds even if the scene isn't watched to
        // its end.
        global::flag[flag_ice_door_without_key] = 1;
        depth = layer::tv_glass + 1;  // over the display's row, too
        blue = true;
        room->drawui = false;
        room->screencolor = reproach;
        snd_play(snd_night_warp, 1, 0.4);
        co_await frames(196);
        black = true;
        snd_play(snd_night_clink, 1, 0.4);
        the<obj_board_controller>()->drawcrt = false;
        room->screencolor = colour::black;
        global::flag[flag_sent_back] = 1;
        co_await frames(10);
        global::facing = facing::down;
        leave_for(room_board_sword_intro);
    }

    static void leave_for(Room next) {
        // Set for the next room. Neither ending calls free_player(), so the holders are cleared
        // here before the change.
        global::swordscreencolor = colour::black;
        clear_holders(0);
        world::go_to(next);
    }
};

// --- At the end of the dungeon ------------------------------------------------------------------------------------------------------------

struct obj_b2d_icedoor : Object<obj_b2d_icedoor, NightDoor> {
    void step() override {
        // The base class carries the story on here; without this call be_asked() would start but
        // never get further.
        Parent::step();
        // The exchange stands last, so the first sight isn't used up while the board is still
        // moving.
        if (!active || !board_idle() || std::exchange(was_seen, true)) return;
        snd_pause(global::currentsong[1]);
        // Lasts beyond this door: end_of_the_night() in hiding_place.cpp sets it back.
        board_piece("rova")->cantleave = true;
    }

protected:
    Sequence be_asked() override {
        const Ref<obj_board_enemy_deer> deer = the<obj_board_enemy_deer>();
        // She stops following first, or that would work against the movement set below.
        deer->follow = false;
        deer->turn(facing::up);
        const double to_x = board_tilex(5.5), to_y = board_tiley(4);
        // Frames for the way at 4 pixels each: 100 pixels take 25. A distance of 1 would round to
        // 0, so at least 1 is used. Both coordinates get the same time, which makes the way a
        // straight line.
        const double way = std::max(1.0, std::round(distance(deer->x, deer->y, to_x, to_y) / deer_pace));
        scr_lerpvar(deer, &Instance::x, deer->x, to_x, way);
        scr_lerpvar(deer, &Instance::y, deer->y, to_y, way);
        // Rova stands in row 3, one above the deer's row 4, so he is the one at the door.
        co_await stand_before_door(5.5, 3, 15);
        hold_player(*this);
        co_await tell(locked, 60);
        // The larger value is kept, as with the shelter key, so the flag can't go back.
        co_await tell(key_used_up, 45, [] { global::flag[flag_sword_route] = std::max<Number>(global::flag[flag_sword_route], night_is::ice_key_used); });
        co_await tell(she_used_up, 45, [] { destroy_all<obj_board_enemy_deer>(); });
        swing_open();
        // Two separate locks are undone: controlled from stand_before_door(), and the hold taken
        // after it.
        board_piece("rova")->controlled = true;
        free_player(*this);
    }

private:
    static constexpr double deer_pace = 4;
    bool was_seen = false;

    // Shows a text, and a moment later `pay` takes what it says.
    static Sequence tell(const Talk& talk, int pause, void (*pay)() = nullptr) {
        // `pay` is a plain function pointer, so the lambdas passed to it can't capture anything
        // and have to reach what they change through globals.
        const Ref<obj_board_writer> words = tell_slowly(talk, 3);
        words->skip = pay != nullptr;  // it replaces the box before it without sliding in
        while (is_typing(words)) co_await frames(1);
        // The payment waits 15 frames after the last letter. With the pause of 45 that makes 60 in
        // all, as long as the first text stays without one.
        if (pay) {
            co_await frames(15);
            sound_of_use();
            pay();
        }
        co_await frames(pause);
        remove_slow_text(words);
    }
};
