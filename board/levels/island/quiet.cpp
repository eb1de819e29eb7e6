// Screens of the island between those with a story.
#include "board/game_room.hpp"
#include "board/levels/island/island.hpp"
#include "board/levels/partners.hpp"
#include "board/levels/quiet.hpp"
#include "board/levels/remarks.hpp"
#include "board/levels/walls.hpp"
#include "board/props/tree_gate.hpp"
#include "core/globals.hpp"
#include "engine/chance.hpp"
#include "flags/board.hpp"
#include "pictures/heroes.hpp"
#include "show/bubbles.hpp"

namespace {
// Compared with Daroz's x to tell the left half from the right.
constexpr double middle = 320;  // pixels
}

// --- The waterfall, with a joke about the desert's falling rocks -------------------------------------------------------------------------

const Talk no_cave = {"board2_no_cave", {"THERE IS NO CAVE BEHIND IT.", "EVERYBODY LOOKS."}};

struct obj_b2waterfall : Object<obj_b2waterfall, QuietScreen> {
    obj_b2waterfall() { dozes = true; }
    void create() override {
        Parent::create();
        // Turns the cell into a place on the board, where the wall with the text begins.
        const auto [left, top] = board_place(*this, 4, 1);
        readable_wall(left, top, 2, 1, no_cave);
    }
    void entered() override {
        // The joke belongs to the first visit only. Later ones leave story alone.
        if (visit == 1) story = joke();
    }
    // Any place along row 4, between cells too, drawn anew at each call.
    Spot spot() const override { return {chance::between(1.5, 8.75), 4}; }

private:
    // Depends on what fell in the desert: rocks get a single line, peaches an exchange of three,
    // and any other value ends the Sequence without a word.
    Sequence joke() {
        co_await frames(5);
        const int known = static_cast<int>(global::flag[flag_falling_things]);
        if (known == has_fallen::rocks) remark("darud", {"No falling rocks today!#They're on vacation!", "b2fall_no_rocks"}, 80);
        if (known != has_fallen::peaches) co_return;
        // Awaited, unlike the lines after it, so Duzazi answers only when the host has finished.
        co_await said("darud", {"No falling peaches!#They EXPIRED!", "b2fall_no_peaches"}, 80);
        remark("duzazi", {"But I thought they were rocks...", "b2fall_rocks"}, 80);
        // Shorter than the 80 frames of Duzazi's line, so the host cuts in 20 frames before it is
        // over.
        co_await frames(60);
        remark("darud", {"Those expired, too!", "b2fall_too"}, 80);
    }
};

// --- Ways that lead on --------------------------------------------------------------------------------------------------------------------

// Four old stones, for what the show has buried here.
const Talk stones[] = {{"board2_stone_1", {"HERE LIES THE FIRST PILOT. NOBODY TUNED IN."}},
                       {"board2_stone_2", {"HERE LIES \"ONE MORE TRY\". IT HAD MANY."}},
                       {"board2_stone_3", {"HERE LIES THE BONUS ROUND. NOBODY EVER GOT THERE."}},
                       {"board2_stone_4", {"THIS ONE IS STILL FREE.", "...STOP LOOKING AT IT LIKE THAT."}}};
// Paired with stones by index, so both need the same order, and there must be at least as many
// cells as stones.
constexpr draw::Point stone_cells[] = {{2, 2}, {9, 2}, {2, 5}, {9, 5}};

struct obj_b2enemyskyfriendo : Object<obj_b2enemyskyfriendo, QuietScreen> {
    void create() override {
        Parent::create();
        for (std::size_t i = 0; i < std::size(stones); i++) {
            const auto [left, top] = board_place(*this, stone_cells[i].x, stone_cells[i].y);
            readable_wall(left, top, 1, 1, stones[i]);
        }
    }
    // When hunted, Daroz goes to the upper row on the side where she already is: from x = 200 to
    // column 2, from x = 320 to column 10.
    Spot spot() const override {
        if (!is_hunted()) return {5, 3};
        return {daroz->x < middle ? 2.0 : 10.0, 2};
    }
};

// Bones that look as if they were worth a photo.
struct obj_b2bones : Object<obj_b2bones, obj_board_trigger> {
    // Nothing is remembered here, so another photo gets the same answer.
    void photographed() override { remark("daroz", {"That one's been posing for ages. Not WEIRD enough.", "b2bones_posing"}, 110); }
};

struct obj_b2skyfriendotop : Object<obj_b2skyfriendotop, QuietScreen> {
    obj_b2skyfriendotop() { dozes = true; }
    Spot spot() const override {
        if (daroz->x < 355) return {10, 4};
        // The cast is needed because braces don't allow an int that isn't constant to become a
        // double.
        return {static_cast<double>(chance::whole(5, 7)), 5};
    }
};

// An enemy roams here. Daroz keeps out of his way until he is gone.
struct obj_b2enemy1 : Object<obj_b2enemy1, obj_board_event> {
    // Set anew at each entry, so Daroz strolls once per visit, and not at all if Rova arrives by
    // raft.
    void entered() override { has_strolled = rova->boat; }
    void shown() override {
        // Boarding the raft later also cancels a stroll that hasn't begun, for the rest of this
        // visit.
        if (rova->boat) has_strolled = true;
        if (timer == 1) duzazi->follow = !rova->boat;
        // Being hunted only puts the stroll off: has_strolled stays false, and the next call tries
        // again.
        if (has_strolled || timer < 15 || is_hunted()) return;
        has_strolled = true;
        daroz->sleepy = true;
        scr_pathfind_to_point("daroz", chance::whole(6, 8), chance::whole(3, 6), facing::down);
    }

private:
    bool has_strolled = false;
};

struct obj_b2westpip : Object<obj_b2westpip, obj_board_event> {
    void entered() override {
        // If the host is away on the first visit, this is never said, since visit has moved on by
        // the next.
        if (visit == 1 && darudhere()) remark("darud", {"What lies THIS way? I'll be honest:#Even I don't know!", "b2west_dont_know"}, 80);
    }
};

const Talk towel = {"board2_towel", {"A TOWEL^1. IT'S STILL WARM.", "WHOEVER LAY HERE WENT LEFT."}};
constexpr draw::Point towels[] = {{2, 2}, {4, 2}};  // cells

// While the host is away, Duzazi tells where the way goes on.
struct obj_b2beach : Object<obj_b2beach, obj_board_event> {
    void create() override {
        Parent::create();
        for (const draw::Point& it : towels) {
            const auto [left, top] = board_place(*this, it.x, it.y);
            readable_ground(left, top, 1, 2, towel);
        }
    }
    void shown() override {
        constexpr int looks_about_at = 60;
        // The order matters: has_pointed is set only if the checks before it let the call through.
        // With the host there at frame 60 it stays false, and a later visit can still bring the
        // remark.
        if (darudhere() || timer != looks_about_at || std::exchange(has_pointed, true)) return;
        pose(*this, "duzazi", spr_duzazi_walk_left, 100);
        remark("duzazi", {"Footprints! They go to the left!", "b2beach_footprints"}, 100);
    }

private:
    bool has_pointed = false;
};

// --- By the water -------------------------------------------------------------------------------------------------------------------------

struct obj_b2_southwaterarea : Object<obj_b2_southwaterarea, obj_board_event> {
    void shown() override {
        // Asked again on each call until a piece reaches the trigger while the host is there.
        if (has_told || !darudhere() || !is_piece_on_trigger("b2southriverarea")) return;
        has_told = true;
        remark("darud", {"Yes! This is the way!#Probably!", "b2south_way"}, 80);
    }

private:
    bool has_told = false;
};

struct obj_b2southwest : Object<obj_b2southwest, QuietScreen> {
    obj_b2southwest() { dozes = true; }
    void shown() override {
        // The override replaces the base's shown(), so that has to be called by hand.
        Parent::shown();
        // This remark needs the host away and the next one needs him there. Each has its own bool,
        // tested last, so neither uses up the other.
        if (rova->boat && !darudhere() && !std::exchange(has_asked, true)) {
            pose(*this, "duzazi", spr_duzazi_walk_left_unhappy, 120);
            remark("duzazi", {"Um, Rova... where are we going?", "b2southwest_where"}, 120);
        }
        if (the<obj_board_inventory>()->skyfriendo != obj_board_inventory::carried || !darudhere() || std::exchange(has_urged, true)) return;
        remark("darud", {"You've got company! Back to LOVER'S PEAK!#We're almost at the end!", "b2southwest_peak"}, 140);
    }
    // The first match wins: at x = 300 and y = 100 Daroz goes to {1.5, 4}, not to {9, 2}.
    Spot spot() const override {
        if (daroz->x <= 304) return {1.5, 4};
        if (daroz->y < 180) return {9, 2};
        return {static_cast<double>(chance::whole(8, 9)), 4};
    }

private:
    bool has_asked = false, has_urged = false;
};

struct obj_b2mowdock : Object<obj_b2mowdock, QuietScreen> {
    obj_b2mowdock() { dozes = true; }
    Spot spot() const override { return {5, 2}; }
};

struct obj_b2sphinxdock : Object<obj_b2sphinxdock, QuietScreen> {
    obj_b2sphinxdock() { frames_until_stroll = 10; }
    Spot spot() const override { return {9, 1}; }
};

// --- Before Derozeri ----------------------------------------------------------------------------------------------------------------------

struct obj_b2atlantisentrance : Object<obj_b2atlantisentrance, QuietScreen> {
    void shown() override {
        QuietScreen::shown();
        // Waits until nobody on the couch is speaking. has_told is still false then, so the remark
        // is only delayed.
        if (has_told || !darudhere() || exists<obj_couchwriter>()) return;
        has_told = true;
        remark("darud", {"DEROZERI STADIUM! It's beautiful#this time of year!", "b2entrance_beautiful"}, 120);
    }
    Spot spot() const override { return {7.5, 3.5, facing::left}; }

private:
    bool has_told = false;
};

struct obj_b2atlantispreview : Object<obj_b2atlantispreview, QuietScreen> {
    obj_b2atlantispreview() { dozes = true; }
    // Near the left edge, below x = 230, Daroz stays on that side. From anywhere else she heads
    // for {6, 3}.
    Spot spot() const override {
        if (daroz->x < 230) return {1, 5};
        return {6, 3};
    }
};
