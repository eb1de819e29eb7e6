// Three screens where rocks fall, and peaches. Rova crosses them alone; how the friends get to the other side depends on their mood, and on Daroz's arms.
#include "board/camera.hpp"
#include "board/hazard.hpp"
#include "board/levels/carrying.hpp"
#include "board/levels/remarks.hpp"
#include "board/levels/walks.hpp"
#include "board/props/flat_duzazi.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "flags/board.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/walking/followers.hpp"
#include "pictures/heroes.hpp"
#include "show/bubbles.hpp"
#include "sounds/couch.hpp"
#include "sounds/things.hpp"

namespace {

// Where a crossing starts and ends. A piece at x 480 or beyond walks left until it is at 128 or
// less; any other walks right until 480.
constexpr double left_edge = 128, right_edge = 480;
// Bounds each crossing, so that a piece held up on its way can't keep the sequence waiting
// forever. arrive() then puts it on the far edge all the same.
constexpr int longest_walk = 200;  // frames
constexpr int as_long_as_it_reads = -1;

}  // namespace

// State that the three screens share, for as long as the board is played.
struct RocksMemory : Object<RocksMemory> {
    int told = has_fallen::nothing;
    Ref<obj_board_event> first;  // the screen on which the peaches were still rocks
    // Moves one step per visit to the first two screens, from `eager` to `refused` to `cheered`,
    // once Duzazi has made his charge and while Daroz can't lift. The third screen reads it to
    // decide if she walks.
    enum { eager, refused, cheered } daroz_mood = eager;
    bool charged = false;  // Duzazi has tried to protect Rova
    bool explained = false, cried = false;
};
static RocksMemory& memory() {
    // Made at the first call and found again by later ones, so no screen has to create it and the
    // order in which they are visited doesn't matter.
    const Ref<RocksMemory> it = the<RocksMemory>();
    return it ? *it : *make<RocksMemory>();
}

// Base class of the screens with falling rocks.
struct RocksScreen : Object<RocksScreen, obj_board_event> {
    void begin_step() override {  // before rocks hit
        // Renewed in each step, so the protection doesn't run out while `guarded` is set. The
        // maximum keeps a longer one: 30 frames stay 30, 0 becomes 2.
        if (guarded) guarded->iframes = std::max(guarded->iframes, 2);
    }
    void left() override {
        // Takes away what protection is left, so that it isn't carried to the next screen. Duzazi
        // follows again because entered() of these screens had stopped him.
        for (const Ref<obj_mainchara_board>& piece : {daroz, duzazi}) piece->iframes = 0;
        guarded = {};
        duzazi->follow = true;
    }

    // Stops friends that were on their way across.
    void party_stands_up() override {
        // The dropped sequence can't reach its own clean-up any more, so the guard is cleared and
        // the recordings are stopped here.
        story = {};
        guarded = {};
        for (const std::string_view name : {"daroz", "duzazi"}) scr_stop_recording(name);
    }

protected:
    Ref<obj_mainchara_board> guarded;   // this piece can't be hurt now
    Ref<obj_board_grabobject> carried;  // Duzazi
    bool has_cursed = false;            // Daroz, at the first rock that hit her here

    // Walks to the other side of the screen, by recorded presses.
    static bool goes_left(const obj_mainchara_board& piece) { return piece.x >= right_edge; }
    // The recording is far longer than the way; it is is_there() or `longest_walk` that ends the
    // walk, and arrive() that stops the presses.
    static void set_off(const obj_mainchara_board& piece) { scr_play_recording(piece.name, walk_of(goes_left(piece) ? "left 800" : "right 800")); }
    static void arrive(obj_mainchara_board& piece, bool went_left) {
        scr_stop_recording(piece.name);
        // Sets x exactly, since the last step may have gone past the edge or the walk may have run
        // out of frames. The piece then faces the way it came from.
        piece.x = went_left ? left_edge : right_edge;
        piece.facing = went_left ? facing::right : facing::left;
    }
    static bool is_there(const obj_mainchara_board& piece, bool went_left) { return went_left ? piece.x <= left_edge : piece.x >= right_edge; }

    Sequence cross_alone(std::string_view curse) {
        // Decided once, before the walk. Asked again on arrival, goes_left() would give the answer
        // for the way back: a piece that went from 480 to 128 now counts as one that goes right.
        const bool went_left = goes_left(*daroz);
        set_off(*daroz);
        for (int walked = 0; walked < longest_walk && !is_there(*daroz, went_left); walked++) {
            // Running iframes are the sign that a rock hit her, as she isn't guarded here. The
            // exchange is evaluated only after a hit, so the first one uses up the curse for this
            // screen.
            if (daroz->iframes > 0 && !std::exchange(has_cursed, true)) scr_couchtalk(curse, "daroz", obj_couchwriter::same_speaker, 60);
            co_await frames(1);
        }
        arrive(*daroz, went_left);
    }

    // Daroz crosses the screen with Duzazi over her head, as an umbrella.
    Sequence carry_duzazi() {
        if (!std::exchange(memory().explained, true))
            remark("daroz", {"It's easy if you hold somebody over your head.", "b1rocks_umbrella"}, as_long_as_it_reads);
        carried = ::carry_duzazi(*this);
        // Daroz can't be hurt while she carries him; rocks that touch her are passed on to the
        // umbrella in the loop below.
        guarded = daroz;
        co_await frames(10);
        const bool went_left = goes_left(*daroz);
        set_off(*daroz);
        UmbrellaHurts umbrella;
        for (int walked = 0; walked < longest_walk && !is_there(*daroz, went_left); walked++) {
            umbrella.step(carried);
            // A rock can touch her for several frames in a row. While `frames_left` is above 0 the
            // last hit is still being shown, and no new one is counted.
            if (umbrella.frames_left <= 0 && touching<obj_board_hazard>(*daroz)) {
                // Kept in the shared memory, so he cries out at the first hit on any of the three
                // screens, and later hits just call hurt().
                if (!std::exchange(memory().cried, true)) {
                    pose(*this, "duzazi", spr_duzazi_shocked_left, 60);
                    duzazi_real->x -= 18, duzazi_real->y -= 8;
                    scr_shakeobj(duzazi_real);
                    remark("duzazi", {"HEY!!!", "b1rocks_hey"}, 60);
                }
                umbrella.hurt(*this);
            }
            co_await frames(1);
        }
        // The walk can end while a hit is still being shown, so he is made visible whatever state
        // the umbrella left him in. The reference may be empty by now.
        if (carried) carried->visible = true;
        arrive(*daroz, went_left);
        guarded = {};
    }
};

// --- The first two ------------------------------------------------------------------------------------------------------------------

struct obj_b1rocks1 : Object<obj_b1rocks1, RocksScreen> {
    void entered() override {
        // Following and path finding are stopped first, so that they don't pull the friends about
        // while recorded presses move them.
        duzazi->follow = false;
        scr_pathfind_end("daroz");
        story = come_along();
    }

private:
    Ref<obj_board_splattered_duzazi> flat;

    Sequence come_along() {
        // This reference is used again after several waits, which works because the memory object
        // outlives the visit.
        RocksMemory& so_far = memory();
        if (so_far.told == has_fallen::nothing) {
            so_far.told = has_fallen::rocks;
            so_far.first = this;
            global::flag[flag_falling_things] = has_fallen::rocks;
            remark("darud", {"Watch out!#FALLING ROCKS!", "b1rocks_rocks"}, 60);
            // The announcement depends on the screen as well as on what was told. The first of the
            // screens to be entered tells of rocks, a return to it tells nothing new, and the
            // other one turns them into peaches.
            co_await frames(80);
        } else if (so_far.told == has_fallen::rocks && so_far.first != Ref<obj_board_event>(this)) {
            so_far.told = has_fallen::peaches;
            global::flag[flag_falling_things] = has_fallen::peaches;
            remark("darud", {"Watch out!#FALLING PEACHES!", "b1rocks_peaches"}, 80);
            co_await frames(60);
            pose(*this, "duzazi", spr_duzazi_walk_right, 120);
            remark("duzazi", {"Weren't those rocks just now?", "b1rocks_just_now"}, 80);
            co_await frames(60);
            duzazi_real->sprite = spr_duzazi_walk_right_unhappy;
            remark("darud", {"What?", "b1rocks_what"}, 80);
            co_await frames(100);
        }
        // One of these happens per visit. With strong arms Daroz carries him over each time;
        // without them the visits bring the charge, then her refusal, then his cheer, and after
        // that nothing.
        if (global::flag[flag_daroz_can_lift] == 1) co_return co_await carry_duzazi();
        // `charged` is set before the charge begins, so leaving halfway doesn't bring it back.
        if (!std::exchange(so_far.charged, true)) co_return co_await charge();
        if (so_far.daroz_mood == RocksMemory::eager) {
            so_far.daroz_mood = RocksMemory::refused;
            snd_play(snd_shake);
            pose(*this, "daroz", spr_daroz_walk_right_dw, 90);
            scr_shakeobj(daroz_real);
            remark("daroz", {"Nope. You cross the bridge, Rova.", "b1rocks_nope"}, 80);
        } else if (so_far.daroz_mood == RocksMemory::refused) {
            so_far.daroz_mood = RocksMemory::cheered;
            pose(*this, "duzazi", spr_duzazi_smile_up, 90);
            remark("duzazi", {"I believe in you, Rova!", "b1rocks_believe"}, 80);
        }
    }

    Sequence charge() {
        const bool went_left = goes_left(*duzazi);
        guarded = duzazi;
        set_off(*duzazi);
        remark("duzazi", {"I shall protect you, Rova!", "b1rocks_protect"}, 60);
        for (int walked = 0; walked < longest_walk && !is_there(*duzazi, went_left); walked++) {
            // The guard spares him the harm, not this test: a mere touch is enough to flatten him
            // and end the walk.
            if (!flat && touching<obj_board_hazard>(*duzazi)) {
                lie_flat(went_left);
                remark("duzazi", {"Oops.", "b1rocks_oops"}, 60);
                break;
            }
            co_await frames(1);
        }
        // If no rock touched him he arrives like the others, and Daroz's comment comes after 90 +
        // 30 frames instead of 30.
        if (!flat) {
            arrive(*duzazi, went_left);
            co_await frames(90);
        }
        co_await frames(30);
        remark("daroz", {"Sweet.", "b1rocks_sweet"}, 60);
        co_await cross_alone("$&@!!");
    }

    void lie_flat(bool went_left) {
        snd_play(snd_splat);
        // Stops the presses first, else the hidden piece would walk on. The flat one is made where
        // he was at that moment, and its side depends on which way he went.
        scr_stop_duzazi_recording();
        duzazi->visible = false;
        flat = make<obj_board_splattered_duzazi>(scr_even(duzazi->x), scr_even(duzazi->y));
        flat->splatside = went_left ? 2 : 1;
    }
};

// --- The third ------------------------------------------------------------------------------------------------------------------------

struct obj_b1rocks2 : Object<obj_b1rocks2, RocksScreen> {
    void entered() override {
        duzazi->follow = false;
        scr_pathfind_end("daroz");
        story = come_along();
        // The crossing above is started on each visit, the conversation on the first one only, so
        // this return has to stay below it.
        if (std::exchange(told, true)) return;
        talk = couch({{10, "darud", {"Still falling:#PEACHES!", "b1rocks_still"}, as_long_as_it_reads},
                      {70, "duzazi", {"But I thought they were rocks!", "b1rocks_thought"}, as_long_as_it_reads},
                      {103, "darud", {"Rocks? I never said rocks.#We'd be SUED!", "b1rocks_sued"}, as_long_as_it_reads}});
    }
    void shown() override { talk.step(); }  // goes on in the next visit if the party leaves early

private:
    Sequence talk;
    bool told = false, has_crossed = false, waits = false;

    Sequence come_along() {
        if (global::flag[flag_daroz_can_lift] == 0) co_await frames(15);      // she carries Duzazi on without putting him down
        // A refusal counts as a crossing already made, which leads to wait_for_rova() below. Once
        // Duzazi has cheered her the mood is no longer `refused`, and she tries by herself.
        if (memory().daroz_mood == RocksMemory::refused) has_crossed = true;  // if she refused on the screens before, she refuses here, too
        // Strong arms come before `has_crossed`, so she carries him over on every visit. The last
        // branch returns at once and skips the lines below.
        if (global::flag[flag_daroz_can_lift] == 1) co_await carry_duzazi();
        else if (!has_crossed) co_await cross_alone(stringsetloc("$&@ rocks!!", "b1rocks_swear"));
        else co_return co_await wait_for_rova();
        has_crossed = true;  // if the party leaves earlier, she tries again on the next visit
        daroz->facing = facing::down;
    }

    Sequence wait_for_rova() {
        while (!talk.over() || exists<obj_couchwriter>()) co_await frames(1);
        // Spoken once, and not before the conversation is over and its last bubble has gone, so
        // that it doesn't cut into them.
        if (!std::exchange(waits, true)) remark("daroz", {"I'll wait here 'til you drag me to the next screen.", "b1rocks_drag"}, as_long_as_it_reads);
    }
};
