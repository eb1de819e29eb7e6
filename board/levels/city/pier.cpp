// The pier, with tufts between its stones. Daroz pulls them out, and the fourth one is too much for the host.
#include "board/effects.hpp"
#include "board/levels/quiet.hpp"
#include "board/props/grass.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "cutscene/host/darud.hpp"
#include "engine/chance.hpp"
#include "flags/board.hpp"
#include "flags/third_board.hpp"
#include "overworld/walking/followers.hpp"
#include "show/bubbles.hpp"
#include "show/tv_room.hpp"
#include "sounds/carrying.hpp"

// Behind the tower. Daroz keeps out of the way.
struct obj_b3dock2 : Object<obj_b3dock2, QuietScreen> {
    Spot spot() const override { return {5, static_cast<double>(chance::whole(3, 4)), facing::left}; }
};

struct obj_b3dock1 : Object<obj_b3dock1, obj_board_event> {
    void shown() override {
        if (rova->boat) {
            boated = true;
            weeding = {};
        } else if (boated && daroz->canfreemove) {
            boated = false;
            weeding = weed();
        }
        weeding.step();
        if (boated || !weeding.over()) return;
        if (timer == 1) duzazi->follow = true;
        if (timer == 15) scr_pathfind_to_point("daroz", chance::one_of({1, 2, 3, 8, 9, 10}), 1, facing::down);
    }
    void left() override {
        if (!weeding.over()) weeding = weed();  // on the next visit she looks for a tuft again, from where she comes in
    }

private:
    bool boated = false;
    Sequence weeding;

    static Ref<obj_board_grabbablegrass> next_tuft() {
        for (obj_board_grabbablegrass& tuft : each<obj_board_grabbablegrass>())
            if (tuft.active && tuft.con == obj_board_grabbablegrass::grows && global::flag[flag_city_is_weeded] == 0) return tuft;
        return {};
    }

    Sequence weed() {
        while (const Ref<obj_board_grabbablegrass> tuft = next_tuft()) {
            co_await walk("daroz", tuft->x, tuft->y - 10, facing::down);
            scr_play_daroz_recording("01010W");
            co_await frames(15);
            while (daroz->fun != 0) co_await frames(1);  // she holds up what she has found
        }
        scr_pathfind_to_point("daroz", 7, 5, facing::down);
    }
};

// Counts the tufts that Daroz pulls out. After the fourth one, the host removes all tufts from the board.
struct obj_b3grassjoke : Object<obj_b3grassjoke, obj_board_event> {
    int grasspullcount = 0;  // tufts pulled out on the whole board
    FIELDS(grasspullcount)

    void end_step() override {
        count();
        const bool sees_it = the<obj_b3dock1>()->active || the<obj_b3dock2>()->active;
        if (grasspullcount >= tufts_until_joke && sees_it && global::flag[flag_city_is_weeded] == 0) {
            global::flag[flag_city_is_weeded] = 1;
            joke = run_out_of_patience();
        }
        joke.step();
    }

private:
    static constexpr int tufts_until_joke = 4;
    Sequence joke;
    Ref<obj_board_grabbablegrass> last_pulled;

    void count() {
        for (obj_board_grabbablegrass& tuft : each<obj_board_grabbablegrass>())
            if (tuft.con != obj_board_grabbablegrass::grows && last_pulled != Ref<obj_board_grabbablegrass>(tuft)) last_pulled = tuft, grasspullcount++;
    }

    Sequence run_out_of_patience() {
        co_await frames(15);
        {
            const KeptPoses kept;
            daroz_real->sprite = daroz_real->rsprite;
            co_await frames(80);
            darud->bounce = 1;
            co_await frames(20);
            scr_resetgameshowcharacter("daroz");
        }
        co_await frames(40);
        darud->bounce = 1;
        co_await frames(100);
        destroy_all<obj_couchwriter>();
        co_await frames(30);
        darud->bounce = 1;
        co_await frames(15);
        snd_play(snd_break);
        for (obj_board_grabbablegrass& tuft : each<obj_board_grabbablegrass>()) board_puff(tuft.x, tuft.y, rgb(203, 200, 61));
        destroy_all<obj_board_grabbablegrass>();
        destroy_all<obj_board_grabbablegrassspawner>();
    }
};
