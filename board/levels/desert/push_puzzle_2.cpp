// The second push puzzle: two blocks, two plates, and shut exits until both are covered. When one block is wedged and
// the other one is in place, Duzazi offers himself.
#include "board/effects.hpp"
#include "board/enemies/chaser.hpp"
#include "board/game_room.hpp"
#include "board/layers.hpp"
#include "board/levels/desert/push_puzzle_1.hpp"
#include "board/levels/desert/pushes.hpp"
#include "board/levels/desert/stool_commercial.hpp"
#include "board/levels/remarks.hpp"
#include "board/props/block.hpp"
#include "board/props/plates.hpp"
#include "board/props/tree_gate.hpp"
#include "board/text_box.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/keyboard.hpp"
#include "core/sounds.hpp"
#include "core/trophies.hpp"
#include "engine/chance.hpp"
#include "flags/battle.hpp"
#include "gfx/markers.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/desert_west.hpp"
#include "pictures/heroes.hpp"
#include "show/bubbles.hpp"
#include "show/tv_room.hpp"
#include "sounds/answers.hpp"
#include "sounds/board_places.hpp"
#include "sounds/board_screens.hpp"
#include "sounds/couch.hpp"
#include "sounds/crowd.hpp"
#include "sounds/fanfares.hpp"
#include "sounds/things.hpp"

namespace {

using namespace pushes;

const std::string_view puzzle = "push2";
constexpr int three_vezurorors = 132;
// Handed to the enemies that left() sets up.
constexpr Flag outcome_flag = flag_encounters + 1;
constexpr int pushes_that_are_many = 9;
constexpr int f5 = 116;  // puts the blocks back in debug mode
// All are measured on the one count in wait_for_push(). It starts at 61, as rescue() has already
// let the first 60 frames pass.
constexpr int duzazi_explains_at = 60, duzazi_calls_at = 300, awkward_at = 450, break_is_near_at = 600, commercial_at = 720;  // frames without a push
constexpr double love_song_depth = layer::board_numbers - 1;
constexpr Colour stool_green = rgb(19, 210, 111);

}  // namespace

// Three things run side by side. `story` holds the main scene: the beginning, the rescue or the
// end. `jeer` holds the host's comments on pushes, so that they don't interrupt the story.
// watch_blocks() looks at the blocks in each frame and decides which story comes next. Plates are
// the measure of progress: whatever marks the last one as used, be it a block, the stool or the
// commercial, leads to finish().
struct obj_b1push2 : Object<obj_b1push2, obj_board_event> {
    bool solved = false;
    FIELDS(solved)

    void create() override {
        Parent::create();
        trees.shut(*this, {{11, 3}, {11, 4}});
    }

    void entered() override {
        must_look = true;  // so that help comes again if the party was taken away in the middle
        if (!started || solved) duzazi->follow = true;
        if (solved) {
            daroz->sleepy = true;
            scr_pathfind_to_point("daroz", 8, chance::whole(3, 4), facing::down);
        }
    }

    // The jeer is stepped before the early return and apart from the story. Once the puzzle is
    // solved, nothing below that return runs any more.
    void shown() override {
        jeer.step();
        const Ref<obj_board_writer> text = the<obj_board_writer>();
        if (sign) sign->visible = !text || !text->at_top();  // it hangs over a text at the top
        if (solved) return;
        if (!started && global::interact == 0 && is_on_trigger(rova, puzzle)) story = begin();  // not while a block still slides
        if (started && !is_ending) watch_blocks();
        // Not during the rescue, when the stool is part of the scene.
        if (started && !is_ending && !is_rescue && scr_debug() && tavik_kb_check_pressed(f5)) bring_blocks_back();
    }

    void left() override {
        drop_stool();
        duzazi->follow = true;  // he stays where he was the stool, and no event waits for him on the screen below

        // The exchange lets this happen only when the party leaves for the first time after
        // solving the puzzle. Later departures make no second spawner.
        if (solved && !std::exchange(has_guards, true)) {  // enemies wait for the party's return
            const auto [x0, y0] = board_place(*this, 6, 3);
            const Ref<obj_chaseenemy_board_spawner> spawner = make<obj_chaseenemy_board_spawner>(x0, y0);
            spawner->encounterno = three_vezurorors, spawner->encounterflag = outcome_flag.number;
        }
    }

private:
    // `pushes` is the block's push count when it was last looked at; a difference from waspushed
    // tells of a new push. `distance` is the number of pushes to the nearest free plate, or
    // `never`.
    struct Block {
        Ref<obj_pushableblock_board> it;
        int pushes = 0, distance = 0;
        bool is_stuck = false;
    };

    // --- The beginning ---

    Sequence begin() {
        // Set before the first wait, so that shown() can't begin twice.
        started = true;
        take_player();
        for (obj_mainchara_board& piece : each<obj_mainchara_board>()) {  // moves the pieces out of the exits that are about to shut
            scr_pathfind_end(piece.name);
            piece.follow = false;
            // Keeps the pieces in columns 1 to 10. One that stands in the left exit at column 0 is
            // moved to column 1, before the trees appear there.
            piece.x = std::clamp(piece.x, board_tilex(1), board_tilex(10));
            piece.y = std::clamp(piece.y, board_tiley(0.5), board_tiley(6));
        }
        trees.shut(*this, {{0, 3}, {0, 4}, {5, 7}, {6, 7}}, true);
        two_tones(0.6, 1.2);
        for (obj_pushableblock_board& it : each<obj_pushableblock_board>())
            if (it.extflag == puzzle) blocks.push_back({it, 0, nearest_goal(it), false});
        co_await frames(5);
        free_player();
        scr_pathfind_to_point("duzazi", 5, 4, facing::down);
        scr_pathfind_to_point("daroz", 8, 4, facing::down);
        const Ref<obj_bpush1> first = the<obj_bpush1>();
        // `fast` has no case of its own: it shares the default with `none`, which also stands for
        // a first puzzle that doesn't exist.
        switch (first ? first->timeresult : obj_bpush1::none) {
            case obj_bpush1::slow: remark("darud", {"Another PUZZLE! Folks at home,#now would be a good time to cook!", "b1push2_slow"}, 160); break;
            case obj_bpush1::endless: remark("darud", {"Another PUZZLE! Can they finish it#before this EPISODE does!?", "b1push2_endless"}, 160); break;
            default: remark("darud", {"Another PUZZLE! Child's play#for heroes like these!", "b1push2_welcome"}, 160);
        }
    }

    // --- The blocks ---

    int nearest_goal(const Instance& block) const {
        const auto other = std::ranges::find_if(blocks, [&](const Block& it) { return it.is_stuck && &*it.it != &block; });
        const Floor floor(other == blocks.end() ? nullptr : &*other->it);
        int least = never;
        for (const obj_board_blocktrig& goal : each<obj_board_blocktrig>())
            if (goal.extflag == puzzle && !goal.used) least = std::min(least, pushes_between(floor, cell_at(block), cell_at(goal)));
        return least;
    }
    int goals_left() const {
        int left = 0;
        for (const obj_board_blocktrig& goal : each<obj_board_blocktrig>()) left += goal.extflag == puzzle && !goal.used;
        return left;
    }

    // Handles a push once the block has come to rest: first the covered plate, then the host's
    // comment, then the question whether the puzzle can still be solved. The comment depends on
    // the block's old distance, so that is replaced last.
    void watch_blocks() {
        if (stool && stool->con == obj_pushableblock_board::idle) watch_stool();
        // must_look forces one examination without a push. After a rescue that was broken off, no
        // block may have moved, and help would otherwise not come again.
        bool has_changed = std::exchange(must_look, false);
        for (Block& block : blocks) {
            // A sliding block is passed over, and its new count is noticed when it is idle. Locked
            // blocks drop out here as well.
            if (block.it->con != obj_pushableblock_board::idle || block.it->waspushed == block.pushes) continue;
            block.pushes = block.it->waspushed;
            has_changed = true;
            if (cover_goal(*block.it)) {
                tell_way(true);
                continue;
            }
            const int distance = nearest_goal(*block.it);
            // Being stuck is announced only when it is new. Further pushes of a stuck block keep
            // the distance at `never`, so neither branch speaks. From 3 to 2 is the right way,
            // from 2 to 4 the wrong one, and an equal distance gets no comment.
            const bool was_stuck = std::exchange(block.is_stuck, distance == never);
            if (block.is_stuck && !was_stuck) tell_stuck();
            else if (distance != block.distance) tell_way(distance < block.distance);
            block.distance = distance;
        }
        if (goals_left() == 0) {
            story = finish();
            return;
        }
        // Examines the whole puzzle only after a change, and not while Duzazi is helping or
        // already a stool.
        if (!has_changed || is_rescue || stool) return;
        for (Block& block : blocks)  // the other block may have taken this one's plate
            if (block.it->con == obj_pushableblock_board::idle) block.is_stuck = nearest_goal(*block.it) == never;
        const auto stuck = std::ranges::count_if(blocks, [](const Block& it) { return it.it->con == obj_pushableblock_board::idle && it.is_stuck; });
        // Goes on while enough blocks can move for the plates that are left. With two plates and
        // one stuck block (1 < 2) the player may continue. With one plate left and its block
        // stuck, Duzazi comes; with two plates and two stuck blocks, both are put back.
        if (stuck == 0 || stuck < goals_left()) return;
        if (goals_left() == 1) story = rescue();
        else bring_blocks_back();
    }

    // `used` takes the plate out of goals_left(), last_goal() and nearest_goal(), so it can't be
    // covered twice.
    static void use_up(obj_board_blocktrig& goal) {
        goal.pressed = goal.used = true;
        goal.frame = 1;
    }

    // Serves for the blocks and for the stool. Block and plate are compared by cell, so they
    // needn't agree to the pixel.
    bool cover_goal(obj_pushableblock_board& block) {
        for (obj_board_blocktrig& goal : each<obj_board_blocktrig>()) {
            if (goal.extflag != puzzle || goal.used || cell_at(goal) != cell_at(block)) continue;
            // Must come before use_up(), while this plate still counts. The first plate gives 1.5
            // - 2/8 = 1.25 and the second 1.5 - 1/8 = 1.375, so the last value is higher.
            snd_play(snd_right, 1, 1.5 - goals_left() / 8.0);
            use_up(goal);
            block.con = obj_pushableblock_board::locked;
            block.lift = 0;
            return true;
        }
        return false;
    }

    // Both blocks are wedged, and the exits are shut: puts the blocks back.
    void bring_blocks_back() {
        for (Block& block : blocks) {
            block = {moved_in_smoke(*block.it, block.it->xstart + board::origin().x, block.it->ystart + board::origin().y), 0, 0, false};
            // The start places are kept relative to the board, but the new block got a room
            // position. With an origin of 100, a start of 60 becomes 160 and is set back to 60.
            // Without this a second reset would add the origin twice.
            block.it->xstart -= board::origin().x, block.it->ystart -= board::origin().y;
        }
        // A loop of its own, because nearest_goal() looks at the other block too. Both must be new
        // and no longer stuck before either is measured.
        for (Block& block : blocks) block.distance = nearest_goal(*block.it);
        two_tones(0.8, 1);
        remark("darud", {"BOTH of them!? Fine! TAKE TWO!#Somebody reset the rocks!", "b1push2_take_two"}, 120);
    }

    // Replaces a block by a new one at another place. Only a new block lets a piece out that stands there.
    static Ref<obj_pushableblock_board> moved_in_smoke(obj_pushableblock_board& old, double to_x, double to_y) {
        board_puff(old.x, old.y);
        board_puff(to_x, to_y);
        const Ref<obj_pushableblock_board> block = make<obj_pushableblock_board>(to_x, to_y);
        // The old block is destroyed only after its values are copied. The push counts aren't
        // copied; watch_stool() sets them itself.
        block->extflag = old.extflag;
        block->sprite = old.sprite;
        block->lift = old.lift;
        block->active = true;
        old.destroy();
        scr_board_gridreset();
        return block;
    }

    // The remark about child's play takes up the welcome in begin(), and is made only if the first
    // puzzle was solved fast.
    void tell_stuck() {
        const Ref<obj_bpush1> first = the<obj_bpush1>();
        if (first && first->timeresult == obj_bpush1::fast) jeer = boo(30, {"I take back \"child's play\".#Children play BETTER!", "b1push2_stuck_fast"}, 120);
        else jeer = boo(30, {"Ooooh! It's STUCK!#That one hurt to watch!", "b1push2_stuck"}, 120);
    }

    // Comments on pushes in the wrong direction, at most twice: the second time only if a push was right in between.
    void tell_way(bool is_right) {
        // The state goes from none to one, one_and_better and two, and never back. For the pushes
        // wrong, wrong, right, wrong, the host speaks at the first and the fourth.
        if (is_right && mistakes == one) mistakes = one_and_better;
        if (is_right) return;
        if (mistakes == none) {
            mistakes = one;
            jeer = boo(35, {"WRONG WAY! That block is going#the WRONG WAY!", "b1push2_wrong_way"}, 90, snd_crowd_gasp);
        } else if (mistakes == one_and_better) {
            mistakes = two;
            jeer = boo(25, {"One of you is ASLEEP!#It had better be the block!", "b1push2_block_head"}, 90, snd_splat);
        }
    }

    // The text is taken by value, as the Sequence needs it many frames after the caller's argument
    // is gone. A new jeer replaces a running one, including the sounds still to come.
    Sequence boo(int after, Text text, int lifetime, Sound with = {}) {
        snd_play(snd_wrong);
        co_await frames(after);
        remark("darud", text, lifetime);
        if (with) snd_play(with);
        co_await frames(10);
        snd_play(snd_crowd_aww);
    }

    // --- Duzazi helps ---

    Ref<obj_board_blocktrig> last_goal() const {
        // Empty when no plate is left. The callers read the result without a check, so they need a
        // plate that isn't used.
        for (obj_board_blocktrig& goal : each<obj_board_blocktrig>())
            if (goal.extflag == puzzle && !goal.used) return goal;
        return {};
    }

    // Returns a cell two pushes away from the plate, or one push if there is no room.
    Cell stool_place() const {
        const Ref<obj_board_blocktrig> goal = last_goal();
        for (const int steps : {2, 1})
            for (const int way : {3, 1, 2, 0}) {
                bool has_room = true;
                // Looks one cell farther than the stool will stand, because Rova needs room behind
                // it to push. For two pushes the three cells next to the plate must be free: the
                // stool takes the second and Rova the third.
                for (int i = 1; i <= steps + 1; i++) has_room = has_room && is_free_now(next(cell_at(*goal), way, i));
                if (has_room) return next(cell_at(*goal), way, steps);
            }
        return cell_at(*goal);
    }
    bool is_free_now(Cell at) const {
        // The outer ring of cells is left out. A stool there would stand at the edge, with no room
        // behind it.
        if (at.column < 1 || at.column > board::columns - 2 || at.row < 1 || at.row > board::rows - 2) return false;
        // Tests with the plate's own shape, as if it were moved to the cell.
        return !touching_at<obj_board_solid>(*last_goal(), board_tilex(at.column), board_tiley(at.row));
    }

    // is_rescue is set at once, so watch_blocks() doesn't start this again during the waits. The
    // place is chosen only after the host has finished, when the pieces may stand elsewhere.
    Sequence rescue() {
        is_rescue = true;
        while (!jeer.over() || exists<obj_couchwriter>()) co_await frames(1);  // lets the host finish
        mus_volume(global::currentsong[1], 0, 30);
        const Cell place = stool_place();
        co_await walk("duzazi", place.column, place.row, facing::down);
        rova->canfreemove = false;
        rova_real->sprite = spr_rovar_dark;
        duzazi_real->sprite = spr_duzazi_walk_left_unhappy;
        daroz_real->sprite = spr_daroz_walk_right_dw;
        remark("duzazi", {"Do not worry, Rova.", "b1push2_rescue_1"}, 60);
        co_await hurried(60);
        duzazi_real->sprite = spr_duzazi_walk_left;
        remark("duzazi", {"The manual says...", "b1push2_rescue_2"}, 60);
        co_await hurried(60);
        duzazi_real->sprite = spr_duzazi_smile_up;
        daroz_real->sprite = spr_daroz_walk_right_dw_unhappy;
        remark("duzazi", {"I have a SPECIAL ABILITY.", "b1push2_rescue_3"}, 60);
        co_await hurried(60);
        scr_resetgameshowcharacter("rova"), scr_resetgameshowcharacter("daroz");
        become_stool(place);
        // The stool can be pushed from here on, while Duzazi still explains. shown() watches it
        // independently of this scene, and a covered plate replaces the rest of the talk by
        // finish().
        rova->canfreemove = true;
        duzazi_real->sprite = spr_duzazi_walk_left;
        remark("duzazi", {"When no block is left...", "b1push2_rescue_4"}, 60);
        co_await hurried(60);
        duzazi_real->sprite = spr_duzazi_walk_up;
        remark("duzazi", {"...push me, Rova.", "b1push2_rescue_5"}, 60);
        co_await hurried(75);
        remark("darud", {"What a BEAUTIFUL sight!", "b1push2_beautiful"}, 60);
        co_await frames(20);
        raise_love_wall();
        co_await frames(40);
        duzazi_real->sprite = spr_duzazi_shocked_behind;
        duzazi_real->x += 10, duzazi_real->y -= 6;
        scr_shakeobj(duzazi_real);
        snd_play(snd_shake);
        remark("duzazi", {"Wh... what is that SIGN!?", "b1push2_sign"}, 60);
        co_await frames(30);
        scr_resetgameshowcharacter("rova");
        rova->facing = facing::down;
        co_await frames(duzazi_explains_at);
        scr_resetgameshowcharacter("duzazi");  // the sign has made him jump off his seat
        blush({"I-ignore it, please! Just push me!", "b1push2_ignore_it"}, 120);
        co_await wait_for_push();
    }

    // The stool is an ordinary pushable block that stands in for the hidden piece. It isn't
    // entered in `blocks`, so watch_stool() looks after it instead. The grid is reset last, when
    // the stool is in place.
    void become_stool(Cell place) {
        scr_board_flash();
        snd_play(snd_board_stool, 0.6);
        stool = make<obj_pushableblock_board>(board_tilex(place.column), board_tiley(place.row));
        stool->sprite = spr_duzazi_board_stoolforme;
        stool->lift = 0;
        stool->active = true;
        board_puff(stool->x, stool->y, stool_green);
        duzazi->visible = duzazi->canfreemove = false;
        scr_board_gridreset();
    }

    // The face goes back to normal after the same time for which the remark stays.
    void blush(const Text& text, int lifetime) {
        duzazi_real->sprite = spr_duzazi_walk_left_blush;
        scr_resetgameshowcharacter_delay("duzazi", lifetime);
        remark("duzazi", text, lifetime);
    }

    // Wall and sign start unseen, with alpha 0 and at y -64, and come in over 30 frames.
    // lower_love_wall() sends them back the same way.
    void raise_love_wall() {
        pushsong = mus_loop(snd_init("tvromance.ogg"));
        lovewall = scr_dark_marker_depth(0, 0, love_song_depth, spr_gameshow_lovewall);
        lovewall->alpha = 0;
        scr_lerpvar(lovewall, &Instance::alpha, 0, 1, 30);
        snd_play_delay(this, snd_twinkle, 30);
        sign = scr_dark_marker_depth(320, -64, love_song_depth - 10, scr_loc_get_sprite("spr_gameshow_pushingbuddies"));
        scr_lerpvar(sign, &Instance::y, -64, 60, 30, ease::elastic);
    }

    Sequence wait_for_push() {
        // The stool is tested again after each frame, since the party may have left in the
        // meantime, and drop_stool() has then destroyed it. If it was already pushed during the
        // explanation, the loop doesn't run at all.
        for (int waited = duzazi_explains_at + 1; stool && stool->pushcount == 0; waited++) {
            co_await frames(1);
            if (!stool || stool->pushcount > 0) break;
            if (waited == duzazi_calls_at) {
                remark("duzazi", {"Rova...?", "b1push2_rova"}, 90);
                duzazi_real->sprite = spr_duzazi_walk_left_unhappy;
                snd_play(snd_crowd_aww);
                mus_volume(pushsong, 0, 30);
            }
            if (waited == awkward_at) snd_play(snd_crowd_aww), remark("darud", {"This is getting AWKWARD!#Just PUSH him already!", "b1push2_awkward"}, 120);
            if (waited == break_is_near_at) {
                // From frame 600 the stool can't be pushed. Both remarks last 120 frames, up to
                // the commercial in frame 720, and a push in between would end the loop before it
                // came.
                stool->blocked = true;
                blush({"...", "b1push2_dots"}, 120);
                remark("darud", {"Aaaand we'll be right back#after these messages!", "b1push2_break"}, 120);
            }
            if (waited == commercial_at) {
                destroy_all<obj_couchwriter>();
                take_player();
                make<obj_gameshow_duzazistoolcommercial>();  // behind it the puzzle is solved, and all is cleared away
                for (const Ref<obj_marker>& it : {lovewall, sign}) safe_delete(it);
                trees.open(false);
                // Looked up before use_up(), after which last_goal() wouldn't find it. With the
                // last plate used, watch_blocks() sees none left and starts finish(), which waits
                // until the commercial is over.
                const Ref<obj_board_blocktrig> goal = last_goal();
                stool->x = goal->x, stool->y = goal->y;
                use_up(*goal);
                co_return;
            }
        }
    }

    // Acts once for each finished push. A covered plate ends the matter here, and watch_blocks()
    // notices in the same frame that none is left.
    void watch_stool() {
        if (stool->waspushed == stool_pushes) return;
        stool_pushes = stool->waspushed;
        if (cover_goal(*stool)) return;
        if (stool_pushes == pushes_that_are_many && !std::exchange(has_asked, true)) {
            snd_play(snd_shake);
            scr_shakeobj(duzazi_real);
            blush({"Rova, wh... why are you pushing me so MUCH!?", "b1push2_so_much"}, 120);
        }
        // The stool never leads to a reset of the blocks: when it can't reach the plate any more,
        // it is replaced by one at a better place.
        if (nearest_goal(*stool) != never) return;
        const Cell place = stool_place();  // Duzazi is wedged: he moves to a place from which he can be pushed to the plate
        stool = moved_in_smoke(*stool, board_tilex(place.column), board_tiley(place.row));
        // The equal counts also keep the next frame from taking the new stool for a pushed one.
        stool->pushcount = stool->waspushed = stool_pushes;  // he remembers them
    }

    // Used by left() and finish(), with or without a stool. The hidden piece takes over the
    // stool's place before that is destroyed, so Duzazi reappears where he was last pushed.
    void drop_stool() {
        if (stool) {
            duzazi->x = stool->x, duzazi->y = stool->y;
            stool->destroy();
        }
        // Only a rescue that was broken off brings the song back here. finish() sets `solved`
        // beforehand and raises the volume itself.
        if (is_rescue && !solved) mus_volume(global::currentsong[1], 1, 30);
        is_rescue = false;
        duzazi->visible = duzazi->canfreemove = true;
        lower_love_wall();
    }

    // Can be called twice: the song and both Refs are emptied, though the markers live on for 31
    // frames. The song is stopped in frame 12, after its fade of 10.
    void lower_love_wall() {
        if (pushsong) {
            mus_volume(pushsong, 0, 10);
            snd_stop_delay(this, std::exchange(pushsong, Sound()), 12);
        }
        if (lovewall) {
            // A fade-in may still be running and would work against the fade-out. The new one
            // starts from the alpha reached so far, which avoids a jump.
            cancel_timed(lovewall);
            scr_lerpvar(lovewall, &Instance::alpha, lovewall->alpha, 0, 30);
            scr_doom(lovewall, 31);
        }
        if (sign) cancel_timed(sign), scr_lerpvar(sign, &Instance::y, sign->y, -64, 30), scr_doom(sign, 31);
        lovewall = sign = {};
    }

    // --- The end ---

    Sequence finish() {
        is_ending = true;
        jeer = {};
        co_await frames(30);
        while (exists<obj_gameshow_duzazistoolcommercial>() || bw_ex()) co_await frames(1);
        // Comes before drop_stool(), which reads it to decide about the song.
        solved = true;
        trees.open();
        two_tones(1.2, 0.6);
        report_trophy(trophy_for::push_puzzles);
        // The puff needs the stool's place, so it comes before the stool is dropped.
        if (stool) board_puff(stool->x, stool->y, stool_green);
        drop_stool();
        scr_resetgameshowcharacter("all");
        scr_board_gridreset();
        // Needed after the commercial, for which wait_for_push() took the player's control away.
        free_player();
        mus_volume(global::currentsong[1], 1, 30);
        remark("darud", {"What a PUZZLE! Applause#for the ROCKS!", "b1push2_solved"}, 90);
    }

    void two_tones(double first, double second) const {
        snd_play(snd_board_switch, 1, first);
        snd_play(snd_board_switch, 1, second);
    }

    TreeGate trees;
    // Filled once in begin() and empty before that, which is why watch_blocks() runs only after
    // `started`.
    std::vector<Block> blocks;
    Ref<obj_pushableblock_board> stool;
    Ref<obj_marker> lovewall, sign;
    Sound pushsong;
    Sequence jeer;
    enum { none, one, one_and_better, two } mistakes = none;
    // The last count seen, like `pushes` in Block. It goes on across a replaced stool.
    int stool_pushes = 0;
    bool has_asked = false;  // why he is pushed so often
    bool started = false, is_rescue = false, is_ending = false, has_guards = false, must_look = false;
};
