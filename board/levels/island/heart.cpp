// An island in the shape of a heart. One of its trees is redder than the others: addressing it starts the TROPIC OF
// LOVE, which lasts until the party leaves.
#include "board/camera.hpp"
#include "board/enemies/creature.hpp"
#include "board/grey.hpp"
#include "board/layers.hpp"
#include "board/levels/island/island.hpp"
#include "board/levels/remarks.hpp"
#include "board/text_box.hpp"
#include "board/warps.hpp"
#include "core/globals.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "pictures/board.hpp"
#include "sounds/board_places.hpp"

namespace {

const Talk found = {"b2heart_found", {"YOU FOUND \\cYTHE TROPIC OF LOVE\\c0!"}};
const Talk as_a_friend = {"b2heart_as_a_friend", {"THIS PALM LIKES YOU^1. AS A FRIEND.", "ONE OF THE OTHERS IS BLUSHING."}};
const Talk busy = {"b2heart_busy", {"IT'S DANCING. IT CAN'T HEAR YOU."}};
constexpr Colour tints[] = {rgb(0xff, 0x36, 0x74), rgb(0xea, 0, 0xff), rgb(0x30, 0, 0xff), rgb(0, 0x8a, 0xff),
                            rgb(0, 0xff, 0xc0),    rgb(0, 0xff, 0x06), rgb(0xb4, 0xff, 0)};
// Differs from the first tint only in its blue, 82 instead of 116, so the red tree stands out just
// a little from the others at rest.
constexpr Colour redder = rgb(0xff, 0x36, 0x52);
constexpr BoardTarget host_garden{3584, 1600, 3776, 1792};  // at night
// Seven tints of ten frames each make a round of 70 frames.
constexpr int frames_a_tint = 10, all = std::size(tints);

}  // namespace

// --- Its trees -------------------------------------------------------------------------------------------------------------------------------

struct obj_board_tree_grayscale : Object<obj_board_tree_grayscale, obj_board_interactable_solid> {
    bool boss = false;
    FIELDS(boss)

    obj_board_tree_grayscale() {
        sprite = spr_board_tree_pale;
        mask = {};
        xscale = yscale = 2;
        frame_speed = 0.0625;
        colour = tints[0];
    }
    void step() override {
        // Stands before the test of active, so that a text already begun goes on even when the
        // tree isn't active.
        reading.step();
        if (!active) return;
        scr_depth_board(this);
        if (!dances) {
            // Can't be done in the constructor, where boss is still false for each tree.
            if (boss) colour = redder;
            return;
        }
        // The colour moves on at frames 3, 6 and 9 of a tint, to 30, 60 and 90 percent of the way
        // to the next one. The index just keeps growing; the remainder leads from tint 6 back to
        // tint 0.
        if (++timer % 3 == 0) colour = merge_colour(tints[index % all], tints[(index + 1) % all], timer / static_cast<double>(frames_a_tint));
        if (timer >= frames_a_tint) timer = 0, index++;
    }
    void create() override;
    void draw() override { draw_self_board(*this); }
    void addressed() override;
    bool lets_swing() const override { return scr_swordroom(); }
    void struck(int swordlv) override;

    void dance() {
        dances = true;
        // A random start for each tree, so that they don't all change colour in step.
        timer = chance::whole(0, 10), index = chance::whole(0, all - 1);
    }
    void fly_away() {
        mask = spr_board_treeEnemyBullet;
        constexpr int flies_for = 60;  // frames
        constexpr double above_all = -100;
        const int time = flies_for + chance::whole(0, 10);
        // Solves distance = gravity * time² / 2 for a start at rest. From y = 156 with 64 frames,
        // it is 2 * -256 / 4096 = -0.125 a frame. The time varies from 60 to 70 frames, so the
        // trees rise at different speeds, but all are removed after 60.
        gravity = 2 * (above_all - y) / (time * time);  // by gravity, so that it also moves along with its island when the board scrolls
        scr_doom(this, flies_for);
    }
    bool dances = false;

private:
    int timer = 0, index = 0;
    Sequence reading;
};

// Keeps the red tree's colour in a grey photo, as a hint.
struct BlushOnPhoto : Object<BlushOnPhoto> {
    Ref<obj_board_tree_grayscale> tree;
    double bossblush = 0;

    BlushOnPhoto() { depth = layer::tv_glass - 1; }  // over the television's picture
    void draw() override {
        // Nobody else removes this object, so it goes when its tree is gone.
        if (!tree) return destroy();
        const bool is_seen = tree->active && touching<obj_board_grayregion>(*tree) && !exists<obj_board_playercamera>();
        // Covers a quarter of what is left on each frame: 0.275, 0.481, 0.636 and so on. Aiming at
        // 1.1 lets it reach full strength in nine frames, where an aim of 1 would only come close;
        // clamp01 cuts off the rest. Out of sight it falls to 0, so each photo blushes anew.
        bossblush = is_seen ? bossblush + (1.1 - bossblush) / 4 : 0;
        if (is_seen) draw::sprite(tree->sprite, tree->frame, scr_even(tree->x), scr_even(tree->y), {2, 2, 0, tree->colour, clamp01(bossblush)});
    }
};

void obj_board_tree_grayscale::create() {
    if (boss) make<BlushOnPhoto>()->tree = this;
}

// --- The party ----------------------------------------------------------------------------------------------------------------------------------

struct obj_b2heartisland : Object<obj_b2heartisland, obj_board_event> {
    // con only moves forward through these, so there is one dance in a game object's life.
    enum { quiet, dances, over };

    void entered() override { duzazi->follow = true; }
    void shown() override {
        remarks.step();
        if (timer == 15) {
            scr_pathfind_to_point("daroz", 5, 6, facing::down);
            daroz->sleepy = true;
        }
        constexpr double way_out = 256;
        // Waits for the story, so that walking down can't end the party before the music and the
        // dance have begun.
        if (con == dances && story.over() && rova->y > way_out) end_party();
    }
    void left() override {
        remarks = {};
        // For a party that leaves without crossing the line in shown(). If that has already ended
        // the dance, con is over and nothing happens twice.
        if (con == dances) end_party();
    }
    // end_party() only turns the music down; the sound itself is freed here.
    void clean_up() override { snd_free(coolbeat); }

    void begin_party() {
        if (con == quiet) story = party();
    }

    // The host still talks about the dance on the next screens.
    void screen_left() override {
        obj_board_event::screen_left();
        board_moves = true;
    }
    void screen_shown() override {
        obj_board_event::screen_shown();
        // The exchange comes first, so the mark from screen_left() is used up even if there is
        // nothing to say. Without it, a battle on the same screen would count as a move.
        if (!std::exchange(board_moves, false) || con == quiet || !host_was_there) return;  // also called after a battle or a quiz
        moves++;
        if (moves == 2) remark("darud", {"So uh...#the Tropic of Love...", "b2heart_so"}, 80);
        if (moves == 3) remark("darud", {"Anyone else think#that was cool? Haha...", "b2heart_cool"}, 80);
        if (moves == 5) remark("darud", {"Anyone?", "b2heart_anyone"}, 80);
    }

private:
    Sound coolbeat;
    Sequence remarks;
    int moves = 0;  // screens that were shown since the dance
    bool board_moves = false;
    bool host_was_there = false;  // at the dance

    Sequence party() {
        // Set before the first wait, so that begin_party() can't start a second party while the
        // text is open.
        con = dances;
        host_was_there = darudhere();
        take_player();
        co_await say(found);
        free_player();
        snd_pause(global::currentsong[1]);
        coolbeat = snd_init("ch3_south_of_the_border.ogg");
        snd_loop(coolbeat);
        for (obj_board_tree_grayscale& tree : each<obj_board_tree_grayscale>()) tree.dance();
        // Kept apart from story, which has to be over before shown() may end the party. In a
        // sequence of its own, the chat doesn't hold that up, and left() can cut it short.
        remarks =
            couch({{45, "daroz", {"Cool. What's it DO?", "b2heart_what_for"}, 70}, {110, "duzazi", {"That's all it does! It's nice!", "b2heart_nice"}, 90}});
    }
    void end_party() {
        con = over;
        snd_volume(coolbeat, 0, 15);
        snd_resume(global::currentsong[1]);
        mus_rise(global::currentsong[1], 30);
        for (obj_board_tree_grayscale& tree : each<obj_board_tree_grayscale>()) tree.fly_away();
        // The trees are on their way out, so the grid is reset without waiting for them to be
        // removed.
        scr_board_gridreset();
    }
};

void obj_board_tree_grayscale::addressed() {
    // A tree whose text is still open doesn't start another, which would replace the running one.
    if (global::interact != 0 || scr_swordroom() || !reading.over()) return;
    // dances stays true after the party, so the red tree can't call begin_party() again and
    // answers like the rest.
    if (boss && !dances) the<obj_b2heartisland>()->begin_party();
    else reading = bw_read(*this, dances ? busy : as_a_friend);
}

// At night the trees don't dance. When the sword cuts the red one, it uncovers a way down to the host's garden.
void obj_board_tree_grayscale::struck(int) {
    if (!boss || !scr_swordroom() || !board_idle()) return;
    const Ref<obj_board_warptouch> stairs = make<obj_board_warptouch>(x, y);
    // Assigns only the target part of the warp; everything else about it stays as make() left it.
    static_cast<BoardTarget&>(*stairs) = host_garden;
    stairs->sprite = spr_board_downstairs;
    stairs->mask = {};
    stairs->xscale = stairs->yscale = 2;
    stairs->active = true;
    stairs->depth = layer::board_things;
    board_splash(*this);
    snd_play(snd_board_chime);
    // Comes after the last use of the tree's position, and before the grid is reset, so that the
    // stairs take the place of a solid tree.
    destroy();
    scr_board_gridreset();
}
