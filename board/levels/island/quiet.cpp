// Screens of the island where nobody has anything to do: Duzazi follows, Daroz finds a place for a nap, and somebody remarks on the view.
#include "board/levels/island/island.hpp"
#include "board/levels/remarks.hpp"
#include "core/globals.hpp"
#include "engine/chance.hpp"
#include "flags/board.hpp"

struct QuietScreen : Object<QuietScreen, obj_board_event> {
    void entered() override { ashore = 0; }
    void shown() override {  // anew after each landing
        if (rova->boat) return void(ashore = 0);
        ashore++;
        if (ashore == 1) {
            scr_pathfind_end("duzazi");
            duzazi->follow = true;
        }
        if (ashore != 15) return;
        const Spot to = spot();
        scr_pathfind_to_point("daroz", to.column, to.row, to.facing);
        daroz->sleepy = true;
    }

protected:
    struct Spot {
        double column, row;
        int facing = facing::down;
    };
    virtual Spot spot() const { return {5, 5}; }
    int ashore = 0;  // frames since the party has come, or has landed
};

// --- The waterfall. Those who know the desert's rocks are told about them ----------------------------------------------------------------

struct obj_b2waterfall : Object<obj_b2waterfall, QuietScreen> {
    void entered() override {
        QuietScreen::entered();
        if (visit == 1) story = joke();
    }
    Spot spot() const override { return {1.5 + chance::between(0, 7), 4}; }

private:
    Sequence joke() {
        co_await frames(5);
        const int known = static_cast<int>(global::flag[flag_falling_things]);
        if (known == 1) remark("darud", {"No falling rocks today!#They're on vacation!", "b2fall_no_rocks"}, 80);
        if (known != 2) co_return;
        remark("darud", {"No falling peaches!#They EXPIRED!", "b2fall_no_peaches"}, 80);
        co_await frames(80);
        remark("duzazi", {"But I thought they were rocks...", "b2fall_rocks"}, 80);
        co_await frames(60);
        remark("darud", {"Those expired, too!", "b2fall_too"}, 80);
    }
};

// --- By raft ---------------------------------------------------------------------------------------------------------------------------------

struct obj_b2_southwaterarea : Object<obj_b2_southwaterarea, obj_board_event> {
    void shown() override {
        if (has_told || !darudhere() || !is_on_trigger(rova, "b2southriverarea")) return;
        has_told = true;
        remark("darud", {"Yes! This is the way!#Probably!", "b2south_way"}, 80);
    }

private:
    bool has_told = false;
};

struct obj_b2atlantisentrance : Object<obj_b2atlantisentrance, QuietScreen> {
    void entered() override {
        QuietScreen::entered();
        if (has_told || !darudhere()) return;
        has_told = true;
        remark("darud", {"DEROZERI! It's beautiful#this time of year!", "b2entrance_beautiful"}, 120);
    }
    Spot spot() const override { return {7.5, 3.5, facing::left}; }

private:
    bool has_told = false;
};
