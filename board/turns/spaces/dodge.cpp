// A space on which the soul has to dodge. The taste that the wheel chooses has no effect: a box opens, and the plants around it shoot.
#include "battle/bullets/box.hpp"
#include "battle/bullets/soul.hpp"
#include "board/death.hpp"
#include "board/layers.hpp"
#include "board/turns/dodge.hpp"
#include "board/turns/piece.hpp"
#include "board/turns/space.hpp"
#include "core/one_of.hpp"
#include "core/timed.hpp"
#include "gfx/afterimages.hpp"
#include "pictures/board.hpp"
#include "pictures/board_turns.hpp"

namespace {
constexpr int dodge_frames = 120, most_foes = 5, enough_foes = 4;  // with fewer enemies, lightning strikes as well
constexpr double box_scale = 1.4, used_up = 0.4;                   // opacity of a used space, on which pieces still stop
constexpr int bolt_lives = 120;
constexpr Text tastes[] = {{"SWEET", "turns_wheel_sweet"}, {"SPICY", "turns_wheel_spicy"}, {"MILD", "turns_wheel_mild"}, {"OOOO MOMMY~", "turns_wheel_mommy"}};
}  // namespace

// Lightning from outside the screen, on the soul's far side. It stays, and strikes again when there is another soul.
struct obj_board_enemy_offscreenevent : Object<obj_board_enemy_offscreenevent, obj_board_parent> {
    int timer = 0;
    FIELDS(timer)

    obj_board_enemy_offscreenevent() {
        visible = false;
        depth = layer::out_of_the_screen + 15000;
    }
    void step() override {
        const Ref<obj_heart> soul = the<obj_heart>();
        // The count runs while there is a soul and keeps its value otherwise. The first strike
        // comes in the 30th such frame.
        if (!soul || ++timer < 30) return;
        // Starting again from -8 to 2 puts 28 to 38 frames between two strikes.
        timer = chance::whole(-8, 2);
        // A soul at (400, 100) is right of the middle and in the upper part, so its bolts start at
        // (64, 576), the opposite corner.
        const double from_x = soul->x > 320 ? 64 : 384, from_y = soul->y > 192 ? 0 : 576;
        for (int i = chance::whole(8, 12); i > 0; i--) {
            const Ref<obj_board_collidebullet> bolt = make<obj_board_collidebullet>(from_x, from_y);
            bolt->sprite = spr_board_bullet_elecbullet;
            bolt->frame_speed = 0.5;
            bolt->depth = depth;
            // Aims at where the soul is now, then turns each bolt by up to 64 degrees to either
            // side. The bolts spread out and leave gaps.
            bolt->direction = direction_to(from_x, from_y, soul->x, soul->y) + chance::between(-64, 64);
            bolt->speed = chance::between(7, 9);
            // At 7 to 9 pixels per frame, this is enough for 840 to 1080 pixels of flight.
            scr_doom(bolt, bolt_lives);  // some never reach the screen
            if (from_x < 320) bolt->xscale = -bolt->xscale;
        }
    }
};

struct obj_board_dodgetile : Object<obj_board_dodgetile, obj_boardtile> {
    int wheelchoices = 4;
    FIELDS(wheelchoices)

    obj_board_dodgetile() { sprite = spr_board_space_dodge; }

protected:
    bool has_event() const override { return true; }
    // draw() darkens the board as long as an obj_growtangle exists, which is the box that
    // happens() opens.
    bool dims_board() const override { return true; }
    // run() leaves the space on the board, but tiledone keeps its event from starting again.
    bool vanishes() const override { return false; }

    Sequence happens() override {
        std::vector<std::string> labels;
        for (const Text& taste : tastes) labels.push_back(taste());
        co_await spin(labels, wheelchoices);
        // Box, soul and graze box are placed relative to the piece. With the piece at depth 1000
        // they get 940, 920 and 921, so their order stays the same wherever the piece is.
        const double above = the<obj_mainchara_board_OLD>()->depth;
        const Ref<obj_growtangle> box = make<obj_growtangle>(x + 16, y + 16);
        box->maxxscale = box->maxyscale = box_scale;
        box->depth = above - 60;
        const Ref<obj_heart> soul = make<obj_heart>(box->x - 6, box->y - 8);
        soul->sprite = spr_board_heart;
        soul->xscale = soul->yscale = 2;
        soul->depth = above - 80;
        if (const Ref<obj_grazebox> graze = the<obj_grazebox>()) {
            graze->sprite = spr_board_grazeappear;
            graze->depth = above - 79;
        }
        // The return value counts enemies, not picks. If the five picks are A, B, A, C, A, three
        // are awake, and the lightning comes too.
        if (wake_foes() < enough_foes) make<obj_board_enemy_offscreenevent>(x, y);
        // Ends early when the party is down. The closing of the box below runs in both cases.
        for (int timer = 0; timer < dodge_frames && !party_is_down(); timer++) {
            // The space fades to about an eighth of its opacity in 20 frames, and is practically
            // gone at the end. It gets a fixed opacity after the fight.
            alpha *= 0.9;
            co_await frames(1);
        }

        box->growcon = obj_growtangle::closing;
        // The box takes some frames to close, and the orders are repeated in each of them, so
        // bullets that appear meanwhile are made harmless as well. Enemies at rest are left out,
        // since they have nothing to end.
        while (box) {
            for (obj_board_enemy_parent_old& foe : each<obj_board_enemy_parent_old>())
                if (foe.con != obj_board_enemy_parent_old::rests) foe.con = obj_board_enemy_parent_old::ends;
            for (obj_board_collidebullet& bullet : each<obj_board_collidebullet>()) bullet.still_hurts = false;
            co_await frames(1);
        }
        // The afterimage is made from the soul, so this has to come before destroy().
        scr_afterimagefast(soul);
        soul->destroy();
        alpha = used_up;
    }

private:
    // Picks five times among the enemies that could shoot. One that is picked twice counts once.
    static int wake_foes() {
        std::vector<Ref<obj_board_enemy_parent_old>> near;
        for (obj_board_enemy_parent_old& foe : each<obj_board_enemy_parent_old>()) {
            const bool is_seen = foe.x >= 128 && foe.x < 512 && foe.y >= 64 && foe.y < 320;
            // Leaves out enemies that are close to a piece. For an enemy 32 pixels wide and high,
            // the rectangle reaches 64 pixels beyond it on every side.
            if (is_seen && !in_rectangle<obj_mainchara_board>(foe.x - 64, foe.y - 64, foe.x + 96, foe.y + 96)) near.push_back(foe);
        }
        int woken = 0;
        for (int i = 0; i < most_foes && !near.empty(); i++) {
            obj_board_enemy_parent_old& foe = *chance::one_of(near);
            // Has to look at con before the next line sets it. The comparison adds 1 for a new
            // enemy and 0 for one that has already begun.
            woken += foe.con != obj_board_enemy_parent_old::begins;
            foe.con = obj_board_enemy_parent_old::begins;
        }
        return woken;
    }
};
