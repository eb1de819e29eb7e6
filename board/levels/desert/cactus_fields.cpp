// Two fields of cacti. When Rova is stung, Duzazi runs to a safe place and waits there.
#include "board/levels/partners.hpp"
#include "board/levels/remarks.hpp"
#include "board/levels/walks.hpp"
#include "board/props/flirting_cactus.hpp"
#include "engine/chance.hpp"

namespace {

// Moves the two friends about the cactus fields with coroutines that the shared base makes in
// entered(), steps in shown() and drops in left(). Duzazi's loop reads Rova's iframes: while they
// run he stands in a refuge, and once they are over he waits there until Rova comes near. Daroz's
// sequence runs once a visit and ends in wander(). The two fields differ in the refuges they offer
// and in the way Daroz wanders.
constexpr int look_frames = 10;
constexpr double near_rova = 16;  // pixels, on both axes
constexpr double between_safe_places_x = 372;

// Measures a square, not a circle, and the edge counts: with a gap of 16, a place 16 pixels right
// and 16 down is near, one 17 pixels right is not.
bool is_near(const Instance& a, double x, double y, double gap) { return std::abs(a.x - x) <= gap && std::abs(a.y - y) <= gap; }

}  // namespace

struct CactusField : Object<CactusField, obj_board_event> {
    struct Refuge {
        double column, row;
    };

    void entered() override {
        duzazi_walks = flee_and_return();
        daroz_walks = idle();
    }
    void shown() override {
        duzazi_walks.step();
        daroz_walks.step();
        if (rova->iframes <= 0 || has_warned) return;
        for (CactusField& field : each<CactusField>()) field.has_warned = true;
        remark("daroz", {"Quit hugging them.#They bite.", "b1cactus_bites"}, 100);
    }
    void left() override {
        // The flight may be broken off while follow is false, so it is set again here for the next
        // screen.
        duzazi_walks = {}, daroz_walks = {};
        duzazi->follow = true;
    }

protected:
    // The choice depends on where Duzazi stands when Rova is stung: at x 400 he runs to cell (10,
    // 2), at exactly 372 to (7, 1).
    virtual Refuge refuge_for(const Instance& duzazi) const { return duzazi.x > between_safe_places_x ? Refuge{10, 2} : Refuge{7, 1}; }
    virtual Sequence wander() { co_return; }

private:
    Sequence idle() {
        co_await frames(look_frames);
        while (is_hunted()) co_await frames(1);
        co_await pull_grass(*this);
        co_await wander();
    }

    Sequence flee_and_return() {
        for (;;) {
            // On entering, too, he stands still until Rova is within reach. If Rova already is,
            // the wait ends at once and he follows.
            duzazi->follow = false;
            while (!is_near(*duzazi, rova->x, rova->y, near_rova)) co_await frames(1);
            scr_board_caterpillar_interpolate_duzazi(this);
            duzazi->follow = true;
            while (rova->iframes <= 0) co_await frames(1);
            duzazi->follow = false;
            // Chosen afresh for each sting, from his place at that moment.
            const auto [column, row] = refuge_for(*duzazi);
            co_await walk("duzazi", column, row, facing::down);
            while (rova->iframes > 0) co_await frames(1);
        }
    }

    Sequence duzazi_walks, daroz_walks;
    bool has_warned = false;  // one warning is enough for both fields
};

struct obj_b1cactusfield1 : Object<obj_b1cactusfield1, CactusField> {
protected:
    Sequence wander() override {
        daroz->sleepy = true;
        int column = 0, row = 0;
        // One of three sides: column 1, column 10 without rows 3 and 4, or row 1 in a few columns.
        switch (chance::whole(0, 2)) {
            case 0: column = 1, row = chance::whole(1, 5); break;
            case 1: column = 10, row = chance::one_of({1, 2, 5, 6}); break;
            default: column = chance::one_of({3, 4, 7}), row = 1;
        }
        co_await walk("daroz", column, row, facing::down);
    }
};

// Here Daroz walks long rounds between the cacti.
struct obj_b1cactusfield2 : Object<obj_b1cactusfield2, CactusField> {
    void shown() override {
        CactusField::shown();
        const Ref<obj_board_cactus_flirt> cactus = the<obj_board_cactus_flirt>();
        // The exchange comes last, so has_seen_push is set by a real push and not by the first
        // frame without one.
        if (cactus && cactus->pushed && !std::exchange(has_seen_push, true)) remark("daroz", {"Dude. That cactus LIKED you.", "b1cactus_liked_you"}, 100);
    }

protected:
    Refuge refuge_for(const Instance& duzazi) const override { return duzazi.x < board_tilex(6) ? Refuge{3, 2} : Refuge{8, 1}; }

    Sequence wander() override {
        struct Loop {
            double x, y;
            int facing;
            std::string_view steps;
        };
        static constexpr Loop from_below{
            308, 252, facing::up,
            "right 31 up-right 1 up 13 up-right 2 up 14 up-left 7 left 46 down-left 4 down 34 down-left 2 left 11 up-left 1 up 40 up-right 1 "
            "right 70 down-right 1 down 32 still 19"},
            from_the_right{
                444, 208, facing::right,
                "down 8 down-left 1 left 69 up 37 up-right 3 right 66 down-right 2 down 40 down-left 2 left 55 up-left 1 up 14 up-left 2 left 11 down 15 "
                "down-right 1 right 45 down-right 1 down 3 still 5 left 1 still 35"},
            from_the_left{160, 184, facing::down,
                          "down 17 down-right 2 right 12 up 37 up-right 3 right 53 down-right 1 down 36 down-left 2 left 50 up-left 2 up 34 up-left 2 left 14 "
                          "down-left 1 down 35 down-right 3 right 43 down-right 1 down 4 still 11"};

        daroz->facing = facing::down;
        if (daroz->y <= board_tiley(0)) co_return;  // if she has come in from above, she stays there
        // The first match wins: in the lower right corner, where x and y both reach their limits,
        // she takes the round from the right. Away from the edges chance decides.
        const Loop* loop = daroz->x >= board_tilex(11)  ? &from_the_right
                           : daroz->y >= board_tiley(7) ? &from_below
                           : daroz->x <= board_tilex(0) ? &from_the_left
                                                        : chance::one_of({&from_the_right, &from_below, &from_the_left});
        // The steps name directions and lengths but no places, so she has to stand at the round's
        // own start before it is played.
        co_await walk("daroz", loop->x, loop->y, loop->facing);
        daroz->sleepy = true;
        scr_play_daroz_recording(walk_of(loop->steps));
    }

private:
    bool has_seen_push = false;
};
