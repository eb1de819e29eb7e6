/*
 * Runs one board screen as a chain of Sequences in `story`: the host's opening leads into a wait
 * for the first push, and a wait that lasts too long leads into a scene that hands the controls to
 * Duzazi. Beside it shown() counts the time in each frame and replaces the story by solve() once
 * the block rests on its plate, whoever pushed it. entered() has to find the block and the plate
 * before shown() reads them. Both solve() and left() can open the exits through reveal(), which
 * works only once.
 */
#include "board/levels/desert/push_puzzle_1.hpp"

#include "board/levels/remarks.hpp"
#include "board/levels/walks.hpp"
#include "board/props/block.hpp"
#include "board/props/plates.hpp"
#include "core/globals.hpp"
#include "core/keyboard.hpp"
#include "core/sounds.hpp"
#include "engine/chance.hpp"
#include "gfx/markers.hpp"
#include "gfx/shake.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/heroes.hpp"
#include "pictures/studio.hpp"
#include "show/bubbles.hpp"
#include "show/tv_room.hpp"
#include "sounds/board_screens.hpp"
#include "sounds/carrying.hpp"
#include "sounds/things.hpp"

namespace {

constexpr int partners_go = 30, partners_go_when_solved = 10, hint_comes = 120, patience = 300;  // frames
// At 30 frames a second these are 13 and 30 seconds. The limits themselves belong to the slower
// class: exactly 390 frames are `slow`.
constexpr int frames_fast = 13 * 30, frames_slow = 30 * 30;  // a time below the first is `fast`, below the second `slow`, else `endless`
constexpr int pause_when_solved = 16;
constexpr int f5 = 116;  // solves the puzzle in debug mode
const std::string_view puzzle = "push1", in_the_way = "yogurteasteregg";

const Text time_taken = {"Wow, a ~1S time!", "b1push1_time"};

struct Verdict {
    int result;
    Text text;
};
// solve() picks from this table by index, so the order from fast to endless must stay.
const Verdict verdicts[] = {{obj_bpush1::fast, {"Impressive!", "b1push1_impressive"}},
                            {obj_bpush1::slow, {"That's concerning!!", "b1push1_concerning"}},
                            {obj_bpush1::endless, {"The audience is crying!", "b1push1_crying"}}};

// Duzazi's way from cell 6 4. He pushes left, left, down, down, down, right, right.
std::string duzazi_pushes() {
    std::string presses = walk_of("down 5 right 8 up 24 left 31 up-left 1 up 6 left 9 down 27 left 8 down 9 right 12 still 6");
    // Counts the '0' marks in the recording to find the frame, and puts a '1' behind that mark. As
    // no '0' is added, the count stays right for the presses that follow.
    const auto press = [&](int frame) {  // in this frame also button 1
        std::size_t at = 0;
        for (; frame > 0; frame--) at = presses.find('0', at + 1);
        presses.insert(at + 1, 1, '1');
    };
    // Sums of the step lengths in the walk above: 37, 84 and 128. The presses therefore fall in
    // frames 49, 62, 87, 96, 105, 131 and 140. Whoever changes a step of the walk must change
    // these sums too.
    constexpr int left_begins = 5 + 8 + 24, down_begins = left_begins + 32 + 6 + 9, right_begins = down_begins + 27 + 8 + 9;
    for (const int frame : {left_begins + 12, left_begins + 25, down_begins + 3, down_begins + 12, down_begins + 21, right_begins + 3, right_begins + 12})
        press(frame);
    return presses;
}

}  // namespace

void obj_bpush1::create() {
    Parent::create();
    trees.shut(*this, {{10, 5}, {5, 7}, {6, 7}});
}

// Both loops go by extflag, since other puzzles use the same kinds of objects. The level must
// contain a block and a plate with this one, because shown() reads them without a check.
void obj_bpush1::entered() {
    for (obj_pushableblock_board& it : each<obj_pushableblock_board>())
        if (it.extflag == puzzle) block = it;
    for (obj_board_blocktrig& it : each<obj_board_blocktrig>())
        if (it.extflag == puzzle) goal = it;
    duzazi->follow = solved;
    // clock_runs is still true if the party left after the host had begun. The opening is then
    // skipped, but the patience in wait_for_push() starts from zero.
    if (!solved) story = clock_runs ? wait_for_push() : open_show();
}

void obj_bpush1::shown() {
    // Never set back, so the time of several visits adds up.
    if (clock_runs) eventtimer++;
    if (timer == (solved ? partners_go_when_solved : partners_go)) {
        daroz->sleepy = true;
        if (solved) {
            const int column = chance::one_of({3, 4, 6, 7});
            scr_pathfind_to_point("daroz", column, column == 4 ? 4 : chance::whole(3, 4), facing::down);  // a stone cat is on cell 4 3
        } else {
            scr_pathfind_to_point("daroz", 4, 4, facing::down);
            scr_pathfind_to_point("duzazi", 6, 4, facing::down);
        }
    }
    const bool is_skipped = clock_runs && scr_debug() && tavik_kb_check_pressed(f5);
    // The block must be idle as well: a plate can be pressed while the block still slides. The new
    // story replaces a running scene, even Duzazi's replay, and that is why reveal() has to tidy
    // up after it.
    if (!solved && ((goal->pressed && block->con == obj_pushableblock_board::idle) || is_skipped)) story = solve();
}

// The party may leave during the pause in solve(), before the trees have opened. reveal() then
// makes up for it here; if it has already run, it does nothing.
void obj_bpush1::left() {
    if (solved) return reveal();
    free_rova();
}

// Puts the block back when its screen is left, in case it was pushed into a corner.
void obj_bpush1::screen_shown() {
    Parent::screen_shown();
    // The block is empty as long as the screen was never entered, as entered() looks it up.
    if (active || solved || !block) return;
    block->x = block->xstart, block->y = block->ystart;
    setxy_board(block);
    // Otherwise was_pushed() would stay true, and the next visit would end its wait at once.
    block->pushcount = 0;
}

// --- Before it is solved -----------------------------------------------------------------------------------------------------------

Sequence obj_bpush1::open_show() {
    co_await frames(10);
    clock_runs = true;
    remark("darud", {"Can YOU solve the#DESERT PUZZLE!?", "b1push1_can_you"}, 75);
    co_await frames(60);
    remark("daroz", {"Can't. Eating yogurt.", "b1push1_cant"}, 60);
    co_await wait_for_push();
}

bool obj_bpush1::was_pushed() const { return block->pushcount > 0; }

// Each piece of the party counts, not just Rova.
bool obj_bpush1::is_in_the_way() const {
    for (obj_board_trigger& area : each<obj_board_trigger>())
        if (area.extflag == in_the_way && touching<obj_mainchara_board>(area)) return true;
    return false;
}

Sequence obj_bpush1::wait_for_push() {
    clock_runs = true;
    for (int waited = 0; waited < patience; co_await frames(1)) {
        if (was_pushed()) co_return;
        // Up to the hint each frame counts, later only those in which nobody stands in the marked
        // area. The `<=` lets the count go on from 120 to 121 in any case; with `<` it could stand
        // at 120, and the hint would come again in each frame.
        if (waited <= hint_comes || !is_in_the_way()) waited++;
        if (waited == hint_comes) {
            pose(*this, "duzazi", spr_duzazi_walk_left, 75);
            remark("duzazi", {"Rova, shall we try that round rock?", "b1push1_hint"}, 75);
        }
    }
    co_await fly_yogurt();
}

Sequence obj_bpush1::fly_yogurt() {
    rova->cantleave = true;
    daroz_real->sprite = spr_daroz_walk_right_dw;
    // Needs 20 frames with a free area and then a block at rest. Until then a push still calls the
    // scene off, and free_rova() takes back cantleave.
    for (int waited = 0; waited < 20 || block->con != obj_pushableblock_board::idle; waited += !is_in_the_way()) {
        co_await frames(1);
        if (was_pushed()) co_return free_rova();
    }
    rova->canfreemove = false;
    remark("daroz", {"Rova. Don't move.", "b1push1_dont_move"}, 60);
    co_await frames(10);
    rova_real->sprite = spr_roval_dark;
    co_await frames(20);
    duzazi_real->sprite = spr_duzazi_walk_left;
    co_await frames(30);
    throw_yogurt();
    co_await frames(40);
    daroz_real->sprite = spr_darozu_dark_faceleft_concerned;
    remark("daroz", {"MOUTH, stupid. Open it.", "b1push1_mouth"}, 60);
    co_await frames(10);
    co_await said("duzazi", {"...", "b1push1_dots"}, 40);
    duzazi_real->sprite = spr_duzazi_walk_up;
    scr_script_delayed(this, 10, [this] { daroz_real->sprite = spr_daroz_walk_right_dw; });
    // The recording is made for cell 6 4. A walk still under way is ended first, and then the
    // piece is set exactly there, or the pushes would miss the block.
    scr_pathfind_end("duzazi");
    duzazi->x = board_tilex(6), duzazi->y = board_tiley(4);
    // The controls change hands: Rova's piece must not answer to the presses that are replayed for
    // Duzazi.
    rova->controlled = false;
    duzazi->controlled = duzazi->caninteract = true;
    co_await replay("duzazi", duzazi_pushes(), 2, 5);
    free_rova();
}

void obj_bpush1::throw_yogurt() {
    snd_play(snd_throw);
    const Ref<obj_marker> tube = scr_dark_marker_depth(daroz_real->x + 8, daroz_real->y + 40, daroz_real->depth + 100, spr_gameshow_yogurttube_centerpoint);
    // An upward speed of 10 with gravity 1 is used up after 10 frames. In frame 11 the tube splats
    // and drifts back, and in frame 24 it is removed.
    tube->vspeed = -10, tube->gravity = 1, tube->hspeed = 10, tube->friction = 0.24;
    // The Ref is captured by value, since this function has long returned when the call comes.
    scr_script_delayed(tube, 11, [tube] {
        snd_play(snd_splat);
        tube->hspeed = -3;
    });
    scr_doom(tube, 24);
}

// Sets each value outright, whatever it was before. So it can be called at any point of the yogurt
// scene, and also when there was none.
void obj_bpush1::free_rova() {
    if (duzazi->stoolforme) duzazi->unstoole = true;
    duzazi->controlled = duzazi->caninteract = false;
    rova->controlled = rova->canfreemove = true;
    rova->cantleave = false;
    scr_resetgameshowcharacter("all");
}

// --- After it is solved --------------------------------------------------------------------------------------------------------------

Sequence obj_bpush1::solve() {
    // Comes before the first wait, so that shown() doesn't start this a second time.
    solved = true;
    clock_runs = false;
    block->con = obj_pushableblock_board::locked;
    block->lift = 0;
    destroy_all<obj_couchwriter>();
    co_await frames(pause_when_solved);
    reveal();
    co_await frames(5);
    // 385 frames are 12.8 seconds and 400 are 13.3: the host says 13 for both, yet the first is
    // `fast` and the second `slow`, because the verdict goes by frames. Dividing by 30.0 keeps the
    // fraction for rounding.
    remark("darud", time_taken, 70, {as_value(std::round(eventtimer / 30.0))});
    const Verdict& verdict = verdicts[eventtimer < frames_fast ? 0 : eventtimer < frames_slow ? 1 : 2];
    timeresult = verdict.result;
    co_await frames(70);
    remark("darud", verdict.text, 70);
}

void obj_bpush1::reveal() {
    // The second call returns here, so shake and sounds aren't repeated when the party leaves.
    if (std::exchange(was_revealed, true)) return;
    // Ends the replay before the controls go back, or it could go on moving Duzazi.
    scr_stop_duzazi_recording();
    free_rova();
    trees.open();
    scr_shakescreen();
    snd_play(snd_board_switch, 1, 1.2);
    snd_play(snd_board_switch, 1, 0.6);
}
