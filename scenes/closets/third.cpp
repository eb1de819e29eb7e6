// The third closet's puzzle: a television on the television. Its digits count down, and are below blocks that disappear in a photo.
#include "board/camera.hpp"
#include "board/closet_screens.hpp"
#include "board/grey.hpp"
#include "board/layers.hpp"
#include "board/props/blockers.hpp"
#include "board/props/bridge.hpp"
#include "board/props/bridge_puzzle.hpp"
#include "board/props/pickup.hpp"
#include "board/props/plates.hpp"
#include "board/props/tree_gate.hpp"
#include "board/screen_event.hpp"
#include "board/tools/camera_frame.hpp"
#include "board/typed_sign.hpp"
#include "board/warps.hpp"
#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/sounds.hpp"
#include "cutscene/speak_up.hpp"
#include "flags/closets.hpp"
#include "pictures/effects.hpp"
#include "scenes/closets/door.hpp"
#include "sounds/board_places.hpp"
#include "sounds/tv.hpp"

namespace {

constexpr double out_of_maze = 2, over_the_bridge = 3;  // flag_closet_3_board
constexpr double entered_first_room = 1.5;
constexpr double first_room_x = 128, first_room_y = 832, first_x = 2752, first_y = 704;       // map coordinates; a piece's position there
constexpr draw::Point glass{2862, 650};                                                       // on the map: the small television's
constexpr int pictures_on_a_film = 8, new_film_takes = 40, time_to_see = 50, patience = 240;  // frames, except for the first

const Text new_film{"NEW FILM", "closet_3_new_film"};
const Talk tv_on_tv = {"closet_3_tv_on_tv", {{"duzazi", 'L', "* There's a television on the television!"}, {"daroz", '3', "* Bet we're on it.^1 Go look."}}};
const Talk all_of_it = {"closet_3_zero",
                        {{"daroz", '1', "* Zero.^1 So that's everything that's on TV."},
                         {"duzazi", 'J', "* \"As seen on TV\"!^1 That's written over there^1, with an arrow to the left!"}}};
const Talk gone_in_it = {"closet_3_gone_in_it",
                         {{"daroz", '3', "* Hey,^1 in the photo those blocks are GONE."}, {"duzazi", 'J', "* Then let us walk through the photo!"}}};

void come_as_far_as(double step) { global::flag[flag_closet_3_board] = std::max<double>(global::flag[flag_closet_3_board], step); }

}  // namespace

// --- The television on the television: its glass glows slowly --------------------------------------------------------------------------------

struct obj_pc3_glass : Object<obj_pc3_glass, obj_board_parent> {
    obj_pc3_glass() { depth = layer::board_marks; }
    void draw() override {
        constexpr double width = 24, height = 14, brightest = 0.3;
        const draw::Keep keep;
        draw::state().blend = draw::blend::add;
        draw::state().colour = colour::white;
        draw::state().alpha = brightest * std::round(std::abs(8 * std::sin(siner++ / 80.0))) / 8;
        draw::rectangle(x, y, x + width - 1, y + height - 1);
    }

private:
    int siner = 0;
};

// --- The first room: a block in a corner, and a plate that needs one -----------------------------------------------------------------------

struct obj_pc3_room1 : Object<obj_pc3_room1, obj_board_event> {
    void create() override { way_on.shut(*this, {{11, 3}, {11, 4}}); }

    void entered() override {
        come_as_far_as(entered_first_room);
        if (global::flag[flag_closet_3_board] >= out_of_maze) way_on.open(false);
    }

    void shown() override {
        for (const obj_board_blocktrig& plate : each<obj_board_blocktrig>()) {
            if (!plate.active || !plate.pressed || !way_on.is_shut()) continue;
            way_on.open();
            snd_play(snd_board_chime);
            come_as_far_as(out_of_maze);
        }
    }

private:
    TreeGate way_on;
};

// --- The bridge ------------------------------------------------------------------------------------------------------------------------------

struct obj_pc3_room2 : Object<obj_pc3_room2, obj_board_event> {
    void comes_into_view() override {
        if (global::flag[flag_closet_3_board] < over_the_bridge) return;
        destroy_all<obj_board_bridgespawner>();
        destroy_all<obj_board_resettile>();
        the<obj_board_event_bridgepuzzle>()->dosolve = true;
    }

    void shown() override {
        if (the<obj_board_event_bridgepuzzle>()->solved) come_as_far_as(over_the_bridge);
        if (doorway.is_shut()) return;
        for (const obj_board_trigger& it : each<obj_board_trigger>()) {
            const Ref<obj_mainchara_board> piece = touching<obj_mainchara_board>(it);
            if (it.extflag != "pc3safety" || !piece) continue;
            if (!way_back.is_shut()) way_back.shut(*this, {{-1, 3}, {-1, 4}});
            if (piece->x >= board_place(*this, 1, 0).x) doorway.shut(*this, {{0, 3}, {0, 4}}, true);
        }
    }

private:
    TreeGate way_back, doorway;  // the first at once and out of view, the second as soon as the piece has left the doorway
};

// --- The camera: after eight pictures there is static for a moment, then a new film ----------------------------------------------------------

struct NewFilm : Object<NewFilm> {
    double width = 0, height = 0;  // of the last photo

    NewFilm() { depth = layer::board_front + 1; }
    void create() override { snd_stop_delay(this, snd_play(snd_channel_static), new_film_takes); }
    void step() override {
        if (++timer > new_film_takes || !board_idle() || exists<obj_board_playercamera>()) destroy();
    }
    void draw() override {
        draw::sprite_part(spr_static_effect, timer / 2.0, {0, 0, width / 2, height / 2}, x, y, {2, 2});
        draw_price_sign(x + width / 2, y + height / 2 - 8, new_film());
    }

private:
    int timer = 0;
};

struct obj_pc3_film : Object<obj_pc3_film> {
    void create() override {
        hang_up_closet_sign(940, 88);
        make<obj_pc3_glass>(glass.x, glass.y);
    }
    void step() override {
        const Ref<obj_b3bs_console> console = the<obj_b3bs_console>();
        if (!std::exchange(is_set_up, true)) set_up(*console);
        if (console->con == obj_b3bs_console::idle) global::flag[flag_closet_3_photos] = 0;  // it has a new film
        watch_for_camera(*console);
        // Pieces can interact only on the screen with the television. On other screens, confirm has to lift things.
        if (console->player) console->player->caninteract = the<obj_board_warpdoor>()->active;
        const Ref<obj_mainchara_board> rova = board_piece("rova");
        if (rova && global::flag[flag_closet_3_camera] == 1) rova->camera = true;
        count();
        const bool is_outside = console->con == obj_b3bs_console::plays && global::flag[flag_closet_3_board] < entered_first_room;
        if (is_outside && global::interact == 0 && ++outside_for == patience) talk = speak_up_at_console(*this, tv_on_tv, box_at::bottom);
        gone_for = global::interact != 0 ? gone_for : are_blocks_gone() ? gone_for + 1 : 0;
        if (gone_for == patience && !std::exchange(knows_of_blocks, true)) talk = speak_up_at_console(*this, gone_in_it, box_at::bottom);
        if (!has_seen_all && global::flag[flag_closet_3_open] == 0 && is_zero_seen()) {
            has_seen_all = true;
            talk = tell_of_zero();
        }
        talk.step();
    }

private:
    bool is_set_up = false, is_held_up = false, has_seen_all = false, knows_of_blocks = false;
    int outside_for = 0, gone_for = 0;  // frames
    Sequence talk;
    Ref<obj_board_playercamera> counted;

    // On later visits, the pieces start in the first room and keep what they had.
    static void set_up(obj_b3bs_console& console) {
        if (global::flag[flag_closet_3_camera] == 1) destroy_all<obj_board_pickup>();
        if (global::flag[flag_closet_3_board] < entered_first_room) return;
        scr_board_instawarp(first_room_x, first_room_y, 0, 0);
        console.playx = first_x, console.playy = first_y;
    }

    // When a piece has found the camera, hands the control to Rova, the only one who can use it.
    void watch_for_camera(obj_b3bs_console& console) {
        const Ref<obj_board_pickup> camera = the<obj_board_pickup>();
        if (camera && camera->con == obj_board_pickup::taken) global::flag[flag_closet_3_camera] = 1, is_held_up = true;
        else if (std::exchange(is_held_up, false)) console.switch_to("rova");
    }

    static bool are_blocks_gone() {
        const Ref<obj_board_grayregion> photo = the<obj_board_grayregion>();
        return photo && touching<obj_board_camsolid>(*photo);
    }

    static bool is_zero_seen() {
        const Ref<obj_board_grayregion> photo = the<obj_board_grayregion>();
        if (!photo) return false;
        const Box seen = photo->box();
        for (const obj_board_trigger& it : each<obj_board_trigger>()) {
            const Box digit = it.box();
            if (it.extflag != "pc3zero") continue;
            return seen.left <= digit.left && seen.top <= digit.top && seen.right >= digit.right && seen.bottom >= digit.bottom;
        }
        return false;
    }
    Sequence tell_of_zero() {
        co_await frames(time_to_see);
        co_await speak_up_at_console(*this, all_of_it, box_at::bottom);
    }

    // Counts the pictures. The eighth one is visible for a moment, then lost in static. Once the door is open, they aren't counted any more.
    void count() {
        constexpr int seen_for = 20;  // frames since the button
        const Ref<obj_board_playercamera> frame = the<obj_board_playercamera>();
        if (!frame || !frame->picturetaken || global::flag[flag_closet_3_open] != 0) return;
        if (frame != counted) global::flag[flag_closet_3_photos] += 1;
        counted = frame;
        if (global::flag[flag_closet_3_photos] < pictures_on_a_film || frame->timer < seen_for) return;
        global::flag[flag_closet_3_photos] = 0;
        make<NewFilm>(frame->x, frame->y, [&](NewFilm& it) { it.width = frame->camwidth * board::cell, it.height = frame->camheight * board::cell; });
        frame->put_away();
    }
};
