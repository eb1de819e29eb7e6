// The tower's door, which wants two Qs. Rova throws them at it, and it opens.
#include "board/camera.hpp"
#include "board/effects.hpp"
#include "board/game_room.hpp"
#include "board/layers.hpp"
#include "board/levels/remarks.hpp"
#include "board/levels/walls.hpp"
#include "board/props/npc.hpp"
#include "board/text_box.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "engine/chance.hpp"
#include "pictures/board_pieces.hpp"
#include "pictures/city.hpp"
#include "sounds/board.hpp"
#include "sounds/board_places.hpp"
#include "sounds/board_screens.hpp"
#include "sounds/carrying.hpp"
#include "sounds/fanfares.hpp"
#include "text/writer.hpp"

namespace {

constexpr int frames_on_top = 5;

// `refuse()` counts on there being two messages here: it waits for the one with index 1 to be read
// to its end before the laugh comes.
const Talk no_entry = {"board3_no_entry", {"TV TOWER^1! THE BEST DUNGEON!", "NO SHOES^1,&NO Q'S^1,&NO SERVICE!"}};

}  // namespace

// The wall built in `create()` has two uses: until the door is open it answers button presses
// through `be_tried()`, and afterwards it marks the spot where a piece has to stand to go in. The
// cutscenes run in `story`, while `shown()` adds the sparkles and watches for the way in.
struct obj_board_b3topdoor : Object<obj_board_b3topdoor, obj_board_event> {
    void create() override {
        Parent::create();
        wall = answering_wall(x, y, 2, 2, [this] { be_tried(); });
    }
    void shown() override {
        // A Q sparkles only once its depth has become `layer::board_shots`, which `throw_q()`
        // arranges `frames_on_top` frames after the throw.
        for (const Ref<obj_board_marker>& q : thrown)
            if (q && same(q->depth, layer::board_shots) && timer % 4 == 0) sparkle(*q);
        // The wall stays after the opening, so a piece can't walk into the picture. Testing the
        // wall one pixel lower finds a piece that stands right against its lower edge.
        if (is_open && touching_at<obj_mainchara_board>(*wall, wall->x, wall->y + 1)) enter();
    }

private:
    Ref<obj_board_solid> wall;
    std::vector<Ref<obj_board_marker>> thrown;  // Qs in the air
    bool is_open = false, has_laughed = false;

    void be_tried() {
        // A press is ignored while an earlier answer still runs, or while something else holds the
        // player. Past this point the player is taken, and both sequences have to give him back.
        if (is_open || !story.over() || global::interact != 0) return;
        take_player();
        story = the<obj_board_inventory>()->qcount < 2 ? refuse() : open_up();
    }

    Sequence refuse() {
        no_entry.set_messages();
        const Ref<obj_board_writer> box = bw_make();
        while (box) {
            // `msgno` counts from 0, so 1 is the second message. The exchange comes last in the
            // condition below, so `has_laughed` is set only when the laugh is really due, and
            // further refusals pass without it.
            const bool is_read = box->writer && box->writer->msgno == 1 && box->writer->reachedend;
            if (is_read && !std::exchange(has_laughed, true)) remark("darud", {"Haha, that's a good one!", "board3_good_one"}, 90);
            co_await frames(1);
        }
        free_player();
        co_await frames(3);  // so that the press that closed the box doesn't try the door again
    }

    Sequence open_up() {
        // The pieces need a free player to walk to their places, so only Rova's `controlled` is
        // switched off to keep him out of the player's hands.
        free_player();
        rova->controlled = false;
        co_await gather({{"rova", 5.5, 4.5}, {"daroz", 6.5, 5}, {"duzazi", 4.5, 5}});

        co_await frames(10);
        rova->fun = 1;
        rova->sprite = spr_board_rova_walk_up_armsup;
        co_await frames(10);
        // The second Q leaves 10 frames after the first but flies 40 frames instead of 50, so both
        // arrive together. Of the 70 frames waited after the second throw, the last 30 show them
        // hanging still.
        throw_q(340, 50, 0.9);
        co_await frames(10);
        throw_q(270, 40, 1);
        co_await frames(70);
        snd_play(snd_throw, 0.8, 1.2);
        snd_play(snd_throw, 0.4, 1.4);
        // The Qs cross on their way to the door: the second goes from 270 to 320, the first from
        // 340 to 288. The indices follow the order of the throws.
        fly(thrown[1], 320, 150, 10, ease::quad, ease::in);
        fly(thrown[0], 288, 150, 10, ease::quad, ease::in);
        co_await frames(10);
        give_way();
    }

    void throw_q(double to_x, int frames, double pitch) {
        snd_play(snd_board_switch, 1, pitch);
        const Ref<obj_board_marker> q = the<obj_board_inventory>()->take_q();
        thrown.push_back(q);
        fly(q, to_x, 262, frames, ease::back, ease::out);
        scr_delay_var(q, &Instance::depth, layer::board_shots, frames_on_top);
    }
    // `curve` and `way` shape only the height; sideways the flight slows down evenly in each case.
    // With `ease::back` and `ease::out` a Q shoots past its height and settles back, and with
    // `ease::quad` and `ease::in` it speeds up until it strikes.
    static void fly(const Ref<obj_board_marker>& q, double to_x, double to_y, int frames, ease::Curve curve, ease::Way way) {
        scr_lerpvar(q, &Instance::x, q->x, to_x, frames, ease::quad, ease::out);
        scr_lerpvar(q, &Instance::y, q->y, to_y, frames, curve, way);
    }
    // The star starts up to 8 pixels to either side of the middle of the Q's lower part, drifts,
    // falls and is gone after 12 frames.
    static void sparkle(const Instance& q) {
        const Ref<obj_board_marker> star = scr_board_marker(q.x + 16 + chance::whole(-8, 8), q.y + 30, spr_board_startransition, 0, q.depth);
        star->frame = chance::whole(0, 2);
        star->gravity = 0.35;
        star->hspeed = chance::between(-1, 1);
        scr_doom(star, 12);
    }

    // Runs on the frame on which both Qs reach the door, and undoes what `open_up()` did to Rova:
    // `fun` back to 0 and control returned.
    void give_way() {
        for (const Ref<obj_board_marker>& q : thrown) q->destroy();
        thrown.clear();
        for (const Sound sound : {snd_break, snd_board_chime, snd_twinkle, snd_board_start}) snd_play(sound);
        scr_board_marker(x, y, spr_board_city_door_open, 0, layer::board_doors);
        for (const double at : {288, 320}) board_puff(at, 148);
        rova->fun = 0;
        rova->facing = facing::up;
        rova->controlled = true;
        duzazi->follow = false;
        for (obj_board_npc& it : each<obj_board_npc>())
            if (it.extflag == "b3darud") it.extflag = "b3doorsdone", it.read = 0;
        is_open = true;
    }

    void enter() {
        // Cleared first, so that `shown()` doesn't start the warp again on the next frame while
        // the piece still touches the wall.
        is_open = false;
        mus_volume(global::currentsong[1], 0, 30);
        snd_play(snd_board_stairs);
        scr_quickwarp(896, 1600, 1072, 1824);  // on the map: the lobby
    }
};
