// The host is called away for the first time, and comes back from his second absence at the rainbow bridge. He comes back from the first one in
// cracked_wall.cpp, and leaves again in lovers_hallway.cpp.
#include "board/camera.hpp"
#include "board/effects.hpp"
#include "board/levels/island/island.hpp"
#include "board/levels/island/lovers_peak.hpp"
#include "board/levels/remarks.hpp"
#include "core/globals.hpp"
#include "core/one_of.hpp"
#include "core/sounds.hpp"
#include "flags/board.hpp"
#include "flags/show.hpp"
#include "overworld/scenery/movers.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/walking/followers.hpp"
#include "pictures/heroes.hpp"
#include "show/bubbles.hpp"
#include "show/tv_room.hpp"
#include "sounds/impacts.hpp"

namespace {
constexpr double seat_x = 484, away_x = 784, seat_y = 576;  // the host's, in the studio
constexpr double behind_the_trees = 356;                    // pixels: here Rova can be led away

const std::vector<draw::Point> in_the_left_half{{3, 1}, {3, 2}, {2, 5}, {3, 6}, {1, 6}}, at_the_trees{{6, 1}, {7, 1}, {6, 3}, {7, 3}, {6, 2}},
    in_the_corner{{10, 6}, {10, 5}, {9, 6}, {8, 5}, {8, 4}}, around_the_stairs{{8, 4}, {8, 5}, {9, 5}, {9, 6}, {10, 5}, {10, 6}};
const std::pair<draw::Point, const std::vector<draw::Point>&> spots_by_entrance[] = {
    {{0, 3.5}, in_the_left_half}, {{1, 0}, in_the_left_half}, {{10, 0}, at_the_trees}, {{11, 3.5}, in_the_corner}, {{7, 6}, around_the_stairs}};
}  // namespace

// --- The host leaves -----------------------------------------------------------------------------------------------------------

struct obj_b2darudleave1 : Object<obj_b2darudleave1, obj_board_event> {
    enum { listens, is_called, unwatched, goes_shopping, back_from_shop, leads_on, quiet };
    std::optional<KeptPoses> kept;  // during the warp back from the shop

    void entered() override {
        kept.reset();
        if (global::flag[flag_back_to_normal] == 1 || squabble_is_over()) con = quiet;  // the party may have run on before he was gone
    }
    void shown() override {
        if (con == listens && is_on_trigger(rova, "darudleave1")) {
            con = is_called;
            departure = host_leaves();
        }
        if (con == unwatched) con = goes_shopping, story = party_goes_shopping();
        if (con == back_from_shop) con = leads_on, story = rova_leads_on();
        if (con == quiet && timer == 1) duzazi->follow = true;
        if (con == quiet && timer == 16) wander();
        if (con == quiet && timer == 45 && !std::exchange(saw_roses, true))
            remark("duzazi", {"Roses, from wall to wall! Nobody gets over THOSE.", "island_roses"}, 110);
        if (con != quiet && timer == 15) doze();
    }
    void left() override {
        if (con == goes_shopping) con = unwatched;  // the shop says when they come back; perhaps they have only turned round
        if (con == leads_on) con = quiet;
    }
    void end_step() override { departure.step(); }  // he leaves even if the party goes on

private:
    Sequence departure;
    bool saw_roses = false;

    Sequence host_leaves() {
        const KeptPoses kept;
        global::flag[flag_host_is_away] = 1;
        darud->communication = 1;
        first_bridge_falls_apart();
        co_await frames(30);
        co_await said("darud", {"My ANTENNAS! Why am I#getting the NEIGHBORS!?", "island_antennas"}, 80);
        remark("darud", {"I'll be RIGHT back! Don't touch#that dial! It's my NOSE!", "island_right_back"}, 130);
        scr_shakeobj(darud);
        co_await frames(90);
        darud->communication = 0;
        scr_lerpvar(darud, &Instance::x, darud->x, away_x, 30, ease::back, ease::in);
        for (obj_couchwriter& last_words : each<obj_couchwriter>())
            if (last_words.speaker == "darud") scr_lerpvar(last_words, &obj_couchwriter::slid, 0, away_x - seat_x, 30, ease::back, ease::in);
        snd_play_delay(this, snd_noise, 4);
        co_await frames(30);
        scr_couchclear("darud");
        co_await frames(40);
        con = unwatched;
    }

    // Daroz has Rova's controller, and leads his piece down the stairs to a shop. Duzazi comes along.
    Sequence party_goes_shopping() {
        while (rova->x <= behind_the_trees) co_await frames(1);
        hand_controller_to("daroz");
        duzazi->follow = true;
        co_await frames(30);
        scr_pathfind_to_point("rova", 7, 6);
        co_await frames(25);
        scr_pathfind_to_point("duzazi", 7, 6);
    }

    Sequence rova_leads_on() {
        hand_controller_to("daroz");
        duzazi->follow = false;
        co_await frames(5);
        scr_resetgameshowcharacter("duzazi", 10);
        pose(*this, "duzazi", spr_duzazi_walk_left_sad, 100);
        remark("duzazi", {"Um... is it just me, or are the#controllers still switched?", "island_still_switched"}, 90);
        co_await walk("rova", 11, 3, facing::right);
        co_await frames(6);
        hand_controller_to("rova");
        take_player();
        the<obj_board_camera>()->shift = Shift::right;
    }

    // Sends Daroz to a place for a nap.
    void doze() const {
        if (daroz->controlled) return;
        daroz->sleepy = true;
        if (daroz->x >= 300) return;
        if (daroz->y > 140) scr_pathfind_to_point("daroz", 1, 1, facing::up);
        else scr_pathfind_to_point("daroz", 3, 1, facing::left);
    }

    // Sends Daroz to a place near the entrance by which she came in.
    void wander() const {
        daroz->sleepy = true;
        if (daroz->controlled) return;
        for (const auto& [at, spots] : spots_by_entrance)
            if (std::hypot(daroz->x - board_tilex(at.x), daroz->y - board_tiley(at.y)) < 80) {
                const draw::Point to = chance::one_of(spots);
                scr_pathfind_to_point("daroz", to.x, to.y, facing::down);
            }
    }
};

void shopping_is_over() {
    const Ref<obj_b2darudleave1> event = the<obj_b2darudleave1>();
    event->con = obj_b2darudleave1::back_from_shop;
    event->kept.emplace();
}

// --- The host comes back, at the rainbow bridge -----------------------------------------------------------------------------------------

struct obj_b2loverbridge : Object<obj_b2loverbridge, obj_board_event> {
    void entered() override {
        if (!is_back) story = host_comes_back();
    }
    void shown() override {
        if (timer == 1) duzazi->follow = true;
        if (timer == 15) scr_pathfind_to_point("daroz", 5, daroz->y > 264 ? 5 : 2, facing::down);
    }

private:
    bool is_back = false;

    Sequence host_comes_back() {
        while (rova->boat || !is_on_trigger(rova, "b2loverbridge")) co_await frames(1);
        is_back = true;
        ice_is_left_behind();
        co_await frames(9);
        shut_hallway();
        global::flag[flag_host_is_away] = 0;
        darud->y = seat_y;
        scr_lerpvar(darud, &Instance::x, away_x, seat_x, 8, ease::back, ease::out);
        co_await frames(8);
        remark("darud", {"I'm BACK! And not a minute too soon!#On to DEROZERI STADIUM!", "island_on_to_derozeri"}, 90);
        co_await frames(82);
        remark("darud", {"...Why is that rainbow so impure?#Is that WAX?", "island_impure"}, 80);
    }
};
