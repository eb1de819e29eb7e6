// What is said on the island's rivers, and a rock that nobody can lift.
#include "board/levels/island/island.hpp"
#include "board/levels/remarks.hpp"
#include "core/globals.hpp"
#include "engine/chance.hpp"
#include "pictures/heroes.hpp"

namespace {
constexpr int lands = 15;  // frames until Daroz walks off
}

// On foot Daroz goes for a walk, on each visit and after each landing.
struct RiverScreen : Object<RiverScreen, obj_board_event> {
    void shown() override {
        if (rova->boat) return void(ashore = 0);
        if (++ashore == 1) duzazi->follow = true;
        if (ashore != lands) return;
        daroz->sleepy = true;
        const auto [column, row] = goal();
        scr_pathfind_to_point("daroz", column, row, facing::down);
    }
    void left() override { ashore = 0; }

protected:
    virtual draw::Point goal() const { return {5, 4}; }

private:
    int ashore = 0;
};

struct obj_b2raftintro : Object<obj_b2raftintro, RiverScreen> {
    void shown() override {
        Parent::shown();
        if (was_told || rova->camera || !is_on_trigger(rova, "b2cantlift")) return;
        was_told = true;
        story = fail_to_lift();
    }

protected:
    draw::Point goal() const override {
        if (daroz->x < board_tilex(1)) return {3, 1};
        if (daroz->y > board_tiley(6)) return {2, 6};
        return {9, static_cast<double>(chance::whole(3, 5))};
    }

private:
    Sequence fail_to_lift() {
        scr_pathfind_to_point("daroz", 3, 5, facing::left);
        co_await frames(10);
        pose(*this, "daroz", spr_daroz_walk_right_dw_unhappy, 60);
        remark("daroz", {"Hey dumbass, game's broke. I can't lift this rock.", "b2river_rock"}, 60);
        co_await frames(60);
        if (darudhere()) remark("darud", {"Perhaps you need a secret tool...", "b2river_tool"}, 60);
    }
    bool was_told = false;
};

struct obj_b2riversouth : Object<obj_b2riversouth, RiverScreen> {
    void shown() override {
        Parent::shown();
        if (!rova->boat || !darudhere() || std::exchange(boattalk, true)) return;
        remark("darud", {"RAFT forth! UNKNOWN MYSTERIES await you!", "b2river_forth"}, 90);
    }

protected:
    draw::Point goal() const override { return daroz->x > board_tilex(6) ? draw::Point{7, 6} : draw::Point{4, 6}; }

private:
    bool boattalk = false;
};

struct obj_b2sadislandprev : Object<obj_b2sadislandprev, RiverScreen> {
    void shown() override {
        Parent::shown();
        if (!rova->boat || darudhere() || std::exchange(duzaziquestion, true)) return;
        pose(*this, "daroz", spr_daroz_walk_right_dw, 120);
        remark("daroz", {"Heh, I think I know where we're going.", "b2river_going"}, 120);
    }

protected:
    draw::Point goal() const override { return {static_cast<double>(chance::whole(4, 6)), 4}; }

private:
    bool duzaziquestion = false;
};
