// The city's other screens: the host praises them, and Daroz waits at a place of her own.
#include "board/camera.hpp"
#include "board/effects.hpp"
#include "board/levels/partners.hpp"
#include "board/levels/quiet.hpp"
#include "board/levels/remarks.hpp"
#include "board/props/npc.hpp"
#include "board/text_box.hpp"
#include "core/one_of.hpp"
#include "core/timed.hpp"
#include "cutscene/host/darud.hpp"
#include "engine/chance.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/board.hpp"

namespace {
constexpr double middle = 320;  // pixels
// Returns a double because a whole number that isn't constant can't go into the braces of a point
// or a spot without a cast.
double random_cell(int first, int last) { return chance::whole(first, last); }
}  // namespace

// --- Around the tower ----------------------------------------------------------------------------------------------------------------

struct obj_b3center : Object<obj_b3center, QuietScreen> {
    // Moves forward only: before_the_shops turns unheard into praised, and shown() turns praised
    // into answered.
    enum { unheard, praised, answered } bustletalk = unheard;  // the host on the board praises the bustling district, and Daroz answers
    void shown() override {
        Parent::shown();
        // Waits for the praise on the board to be closed, so that her answer doesn't come while it
        // is still being read.
        if (bustletalk != praised || bw_ex()) return;
        bustletalk = answered;
        remark("daroz", {"Bustling? There's a wind.", "board3_bustling"}, 80);
    }
    Spot spot() const override { return {random_cell(6, 9), random_cell(4, 5)}; }
};

struct obj_b3gameshow : Object<obj_b3gameshow, QuietScreen> {
    obj_b3gameshow() { frames_until_stroll = 10; }
    void entered() override {
        // The second entry starts at 94, which is 14 + 80, just as the time of the first runs out.
        if (visit == 1)
            story = couch({{14, "darud", {"Our newest show! It's on day and night!", "board3_sign_show"}, 80},
                           {94, "darud", {"Nobody has caught its name yet!", "board3_sign_name"}, 80}});
    }
    Spot spot() const override { return {10, 5, facing::up}; }
};

struct obj_b3entertainmentalley : Object<obj_b3entertainmentalley, QuietScreen> {
    void entered() override {
        if (visit == 1) remark("darud", {"This goes to our entertainment district!#Here our fun is stored!", "board3_fun_stored"}, 80);
    }
    // She crosses to the other side: from the right half she goes to column 1, from the left half
    // to column 10.
    Spot spot() const override { return {daroz->x > middle ? 1.0 : 10.0, daroz->x > middle ? 4.0 : 5.0}; }
};

// --- Quizzes and enemies -------------------------------------------------------------------------------------------------------------

struct obj_b3quiza : Object<obj_b3quiza, QuietScreen> {
    void shown() override {
        Parent::shown();
        // The timer is tested first, so talk is used up only in the frame in which the remark is
        // really made. As a member, it keeps the remark from coming again on later visits.
        if (timer == 15 && !std::exchange(talk, true)) remark("darud", {"A quiz! But it's shy!", "board3_shy"}, 70);
    }
    Spot spot() const override {
        constexpr double right_door = 480;
        if (same(daroz->x, right_door)) return {random_cell(4, 5), 1};
        // One time in five she looks left instead of down.
        return {10, random_cell(4, 5), chance::whole(1, 5) == 1 ? facing::left : facing::down};
    }

private:
    bool talk = false;
};

struct obj_b3quizb : Object<obj_b3quizb, QuietScreen> {
    void entered() override { boated = rova->boat; }
    void shown() override {
        // Once set, it stays set until the next entry, even if the party gets off the raft on this
        // screen. spot() relies on that.
        boated |= rova->boat;
        frames_until_stroll = boated ? 1 : 15;  // after the raft, Daroz goes at once
        // Read before the parent's step, so that nothing that happens there can change which side
        // she counts as coming from.
        const bool came_from_west = daroz->x < middle;
        Parent::shown();
        // If the party is on the raft or comes from the east, talk isn't touched, and the remark
        // can still come on a later visit.
        if (timer == 15 && !boated && came_from_west && !std::exchange(talk, true)) remark("darud", {"A quiz! But it's, near the water!", "board3_water"}, 60);
    }
    Spot spot() const override {
        // The raft is tested first, because then her side of the screen doesn't matter.
        if (boated) return {5, random_cell(4, 5)};
        if (daroz->x < middle) return {5, random_cell(2, 3)};
        return {10, 1};
    }

private:
    bool talk = false, boated = false;
};

struct obj_b3encountera : Object<obj_b3encountera, QuietScreen> {
    void entered() override { duzazi->follow = true; }
    bool is_quiet() const override { return !is_hunted(); }
    Spot spot() const override {
        constexpr double right_part = 360;
        if (daroz->x < right_part) return {random_cell(4, 5), random_cell(5, 6)};
        return {random_cell(8, 10), 5};
    }
};

// --- Where the city ends ----------------------------------------------------------------------------------------------------------------

struct obj_b3alley : Object<obj_b3alley, QuietScreen> {
    Spot spot() const override {
        constexpr double foot_of_the_stairs = 264;
        // As on the other screens, she heads for the far side: right of the stairs' foot she goes
        // to columns 1 to 3, otherwise to 6 or 7.
        if (daroz->x > foot_of_the_stairs) return {random_cell(1, 3), random_cell(4, 5)};
        return {random_cell(6, 7), random_cell(5, 6)};
    }
};

// Base class of the screens in the sand, where each of the friends goes their own way.
struct SandScreen : Object<SandScreen, obj_board_event> {
    void entered() override {
        duzazi->follow = false;
        stroll = go_apart();
    }
    void shown() override { stroll.step(); }
    // The counterpart of entered(). An override has to call it, as the cactus field does, or
    // Duzazi won't follow on the next screen.
    void left() override {
        stroll = {};
        duzazi->follow = true;
    }

protected:
    // The default is cell 0, 0; both screens below put a real place here.
    virtual draw::Point top() const { return {}; }  // Daroz's place if she came in on the left
    virtual std::vector<draw::Point> spots_of_duzazi() const { return {{2, 4}}; }

private:
    Sequence stroll;

    Sequence go_apart() {
        constexpr double left_part = 250;
        while (is_hunted()) co_await frames(1);
        co_await frames(9);
        // Her side is judged only now, after the enemies have given up and nine more frames have
        // passed. At x 200 she goes to top(), at x 400 to column 1, row 3 or 4.
        const draw::Point hers = daroz->x < left_part ? top() : draw::Point{1, random_cell(3, 4)};
        scr_pathfind_to_point("daroz", hers.x, hers.y, facing::down);
        co_await frames(15);
        const std::vector<draw::Point> spots = spots_of_duzazi();
        const draw::Point his = chance::one_of(spots);
        scr_pathfind_to_point("duzazi", his.x, his.y, facing::down);
    }
};

struct obj_b3desert : Object<obj_b3desert, SandScreen> {
    void entered() override {
        Parent::entered();
        if (visit == 1) remark("darud", {"Wow! Haha! Enemy, watch out!", "board3_enemy"}, 80);
    }
    draw::Point top() const override { return {random_cell(6, 7), random_cell(1, 2)}; }
    std::vector<draw::Point> spots_of_duzazi() const override { return {{2, 4}, {5, 4}, {9, 5}, {6, random_cell(4, 5)}}; }
};

struct obj_b3cactusfield : Object<obj_b3cactusfield, SandScreen> {
    void entered() override {
        Parent::entered();
        if (visit == 1) remark("darud", {"Just cacti! Nothing romantic at all!", "board3_cacti"}, 60);
    }
    void left() override {
        Parent::left();
        // The successor is made only when the party leaves, so nobody sees him appear, and the
        // exchange keeps later visits from adding another.
        if (!std::exchange(is_vacant, false)) return;
        const Ref<obj_board_npc> successor = make<obj_board_npc>(0, 0, [](obj_board_npc& it) { it.extflag = "b3goodboy"; });
        setxy_board(successor, successor_at.x, successor_at.y);
    }
    // Called from the figure's own answer, before its text has been read, so the sequence first
    // waits until the talk is over.
    void dismiss(Ref<obj_board_npc> romantic) { story = take_romantic_off_the_air(romantic); }
    draw::Point top() const override { return {random_cell(5, 6), 1}; }
    std::vector<draw::Point> spots_of_duzazi() const override { return {{2, 4}, {5, random_cell(2, 3)}, {10, 6}, {6, random_cell(4, 5)}}; }

private:
    static constexpr draw::Point successor_at{1696, 1280};  // on the map
    bool is_vacant = false;

    // Removes the figure that has said something that isn't in the script.
    Sequence take_romantic_off_the_air(Ref<obj_board_npc> romantic) {
        while (bw_ex() || romantic->myinteract != interaction::off) co_await frames(1);
        // The player is held from here until the figure is gone, so nobody can talk to it or leave
        // while it is being removed.
        take_player();
        co_await frames(15);
        darud->bounce = 1;
        scr_shakeobj(darud);
        co_await frames(60);
        darud->bounce = 1;
        co_await frames(40);
        board_puff(romantic->x, romantic->y);
        romantic->destroy();
        // Tells left() to put up the successor.
        is_vacant = true;
        free_player();
    }
};

// --- Below the city -------------------------------------------------------------------------------------------------------------------------

struct obj_b3undergroundleft : Object<obj_b3undergroundleft, QuietScreen> {
    Spot spot() const override {
        if (daroz->x < middle) return {7, 4};
        return {random_cell(3, 4), random_cell(3, 4)};
    }
};

struct obj_b3undergroundright : Object<obj_b3undergroundright, QuietScreen> {
    obj_b3undergroundright() { frames_until_stroll = 10; }
    Spot spot() const override {
        if (daroz->x < middle) return {random_cell(6, 8), random_cell(3, 4)};
        return {random_cell(2, 3), random_cell(1, 4)};
    }
};

// A talk for both screens together. Once it has begun, it goes on wherever the party is.
struct obj_b3underground : Object<obj_b3underground, obj_board_event> {
    void end_step() override {
        // Tests has_asked first and sets it at once, so the talk is started a single time, on
        // whichever of the two screens the board is first idle.
        if (!has_asked && board_idle() && (the<obj_b3undergroundleft>()->active || the<obj_b3undergroundright>()->active)) {
            has_asked = true;
            talk = ask();
        }
        // Stands outside the condition, which is why the talk goes on after the party has left
        // both screens.
        talk.step();
    }

private:
    bool has_asked = false;
    Sequence talk;

    static Sequence ask() {
        co_await frames(15);
        co_await said("darud", {"Everyone having fun!?", "board3_fun"}, 60);
        // Not awaited, so Duzazi and Daroz answer at the same time.
        remark("duzazi", {"It's fine!", "board3_fine"}, 60);
        co_await said("daroz", {"Yeah, uh, sure.", "board3_sure"}, 60);
        remark("darud", {"Great! great!!", "board3_great"}, 60);
    }
};

// --- Figures ----------------------------------------------------------------------------------------------------------------------------------

namespace {

// Shared by three tags, one of them "b3goodboy", the figure that the cactus field puts up as a
// successor.
const Talk unwritten = {"board3_unwritten", {"HELLO AND WELCOME TO THE TEST NPC.", "I HOPE THAT YOU HAVE A NICE DAY."}};
const BoardSays before_the_tower{"b3darud", spr_board_npc_darud, [](obj_board_npc&) -> Reply { return unwritten; }};
const BoardSays behind_the_tower{"b3bestcity", spr_board_npc_darud, [](obj_board_npc&) -> Reply { return unwritten; }};

const Talk a_break = {"board3_a_break", {"GREAT^1! YOU OPENED THE DOOR^1! CAN I TAKE A BREAK YET?"}};
const BoardSays at_the_open_door{"b3doorsdone", spr_board_npc_darud, [](obj_board_npc& he) -> Reply {
                                     // The protest is planned only while read is 0, and it comes
                                     // 80 frames after the plea, on the couch and not on the
                                     // board.
                                     if (he.read == 0) scr_script_delayed(he, 80, [] { remark("darud", {"NO! SHUT UP!", "board3_no_break"}, 60); });
                                     return a_break;
                                 }};

const Talk wallets = {"board3_wallets", {"FEAST YOUR WALLETS ON OUR BUSTLING COMMERCIAL DISTRICT!"}};
const BoardSays before_the_shops{"b3shopping", spr_board_npc_darud, [](obj_board_npc&) -> Reply {
                                     const Ref<obj_b3center> here = the<obj_b3center>();
                                     // Only unheard may change. Without the test, talking to him
                                     // again would turn answered back into praised, and Daroz
                                     // would repeat her joke.
                                     if (here->bustletalk == obj_b3center::unheard) here->bustletalk = obj_b3center::praised;
                                     return wallets;
                                 }};

const Talk a_crush = {"board3_a_crush", {"ONE OF THESE CACTI HAS A CRUSH ON YOU.", "IT WOULD NEVER SAY SO. PICTURES DON'T LIE, THOUGH."}};
const BoardSays in_the_sand{"b3desert2", spr_board_npc_zezeruv, [](obj_board_npc& he) -> Reply {
                                // Only starts the removal; the text returned below is still shown
                                // in full, because the sequence waits for it.
                                the<obj_b3cactusfield>()->dismiss(he);
                                return a_crush;
                            }};
const BoardSays after_him{"b3goodboy", spr_board_npc_darud, [](obj_board_npc&) -> Reply { return unwritten; }};

}  // namespace
