// Lover's Peak. The rainbow bridge is said to appear when two true lovers stand here side by side. Rozozi joins the two uninvited, and calls it.
#include "board/levels/island/lovers_peak.hpp"

#include "board/camera.hpp"
#include "board/effects.hpp"
#include "board/game_room.hpp"
#include "board/layers.hpp"
#include "board/levels/island/island.hpp"
#include "board/levels/remarks.hpp"
#include "board/props/npc.hpp"
#include "board/props/tree_gate.hpp"
#include "core/globals.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "flags/texts.hpp"
#include "overworld/scenery/movers.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/board.hpp"
#include "pictures/heroes.hpp"
#include "pictures/lovers.hpp"
#include "sounds/battle.hpp"
#include "sounds/carrying.hpp"
#include "sounds/crowd.hpp"
#include "sounds/impacts.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"
#include "text/portraits.hpp"
#include "text/writer.hpp"

namespace {

constexpr int bridge_appears_for = 60;  // frames
constexpr Colour impure = rgb(202, 45, 45);
constexpr draw::Point heart{5, 4};                   // cell: here lovers stand
// Frames in a row: stepping off starts the count again. Duzazi needs 90, Rova 120.
constexpr int duzazi_tries = 90, rova_tries = 120;   // frames on the heart
constexpr int moved_for = 70, cut_short_after = 10;  // frames, once all of the text is shown

// --- The lover that waits ---
const Talk told_to_wait = {"peak_legend",
                           {"OH^1, OH^1, DARUD TOLD ME TO WAIT HERE AT LOVER'S PEAK...", "THEY SAY WHEN TWO TRUE LOVERS STAND SIDE BY SIDE HERE...",
                            "THE RAINBOWED BRIDGE TO DEROZERI WILL APPEAR.", "BUT..^1. I DON'T THINK ANYONE'S COMING HERE FOR ME..."}};
const Talk legend = {"peak_legend_again",
                     {"THEY SAY WHEN TWO TRUE LOVERS STAND SIDE BY SIDE HERE...", "THE RAINBOWED BRIDGE TO DEROZERI WILL APPEAR.",
                      "BUT..^1. I DON'T THINK ANYONE'S COMING HERE FOR ME..."}};
// The first talk tells the whole story; once read is set, the shorter legend is repeated.
const BoardSays waits{"b2overlook", spr_board_dezoda, [](obj_board_npc& it) -> Reply { return it.read ? legend : told_to_wait; }};

// --- Rozozi ---
const Talk excuse_me = {"peak_excuse_me", {{"rozozi", 1, "* Ah^1, there thou art! And this must be thine ex!"}}};
const Talk who_is_that = {"peak_who", {"* E-ex!? Who is THAT!?", "* I don't know^1! I mean^1, I know him^1, but^1, sorry^1, I..."}};
const Talk his_piece = {"peak_his_piece", {{"rozozi", 4, "* Friends^1! Lovers^1! Weather!"}}};
const Talk let_him = {"peak_let_him",
                      {{"rozozi", 1, "* Prithee^1, let a candle say his piece."},
                       {"rozozi", 4, "* I can read a room^1. I light most of them."},
                       {"rozozi", 4, "* Come hither^1, both of you. Closer. There's a draft."}}};
const Talk together = {"peak_together", {{"rozozi", 4, "* You two should not be apart!"}, {"rozozi", 4, "* You should be TOGETHER!"}}};
const Talk with_me = {"peak_with_me", {{"rozozi", 4, "* ... With ME."}, {"rozozi", 4, "* For three are stronger than one!"}}};
// Ends in the middle of a word on purpose: lovers_agree() closes the box shortly after the last
// letter.
const Talk but_we_are_two = {"peak_but_two", {"* But^1, there are already two of u"}};
const Talk agreed = {"peak_agreed",
                     {{"rozozi", 1, "* Sure^1, three are stronger than two!"},
                      {"rozozi", 6, "* And than many other numbers. I looked them up."},
                      {"rozozi", 1, "* Are we all in agreement?"},
                      "* If we say yes^1, are we together again?",
                      "* Together^1? You and me^1? And..^1. the candle?",
                      {"rozozi", 1, "* Yes^1, yes^1, they've got it! Off we go!"},
                      {"rozozi", 4, "* CUE THE RAINBOW!"}}};
const Talk throuple = {"peak_throuple", {{"rozozi", 3, "* (So they're not the only battle throuple in town anymore...)"}}};

// The order is that of the frames in spr_rozozi_scene, because show_rozozi() puts these numbers
// straight into frame.
enum { one_hand, speaks, folded, open_arms, at_hips };  // pictures of Rozozi

}  // namespace

// The lover who waits, as a person to talk to. When Rozozi comes, line_up_for_rozozi() puts a
// plain marker in its place, which can jump and fly off with the others.
struct obj_board_overlookfriendo : Object<obj_board_overlookfriendo, obj_board_npc> {
    void create() override {
        extflag = "b2overlook";
        textside = box_at::bottom;
        animate = false;
        Parent::create();
        sprite = board_pictures(sun_waits()).calm;
        pose = board_pictures(sun_waits()).pose;
    }
};

// A row of the rainbow bridge, two cells wide. At the peak it is hidden until Rozozi calls it.
struct obj_b2_badbridge : Object<obj_b2_badbridge, obj_board_parent> {
    // lovers_leave() moves a hidden row to appears, and step() moves it on to is_there. A row may
    // also start as is_there.
    enum { hidden, appears, is_there };
    int con = hidden;
    int timer = 0;
    FIELDS(con, timer)

    obj_b2_badbridge() {
        sprite = spr_b2_badbridge;
        depth = layer::board_floor;
    }
    // A row that is there from the start gets the full 60 frames, so it is drawn whole and step()
    // never runs its opening.
    void create() override { timer = con == is_there ? bridge_appears_for : 0; }
    void step() override {
        // One solid for each of the two cells, made once while the row is hidden, so that nobody
        // walks out over the gap.
        if (walls.empty() && con == hidden)
            for (const int cell : {0, 1}) walls.push_back(make<obj_board_solid>(x + cell * board::cell, y));
        if (con == hidden) return;
        // The walls go in the first frame of appearing, so the way is open while the picture still
        // grows. Afterwards the timer keeps running, because the glow is drawn from it.
        if (timer++ == 0) {
            depth = layer::board_floor;
            for (const Ref<obj_board_solid>& wall : walls) wall->destroy();
            scr_board_gridreset();
        }
        if (timer == bridge_appears_for) con = is_there;
    }
    void draw() override {
        if (con == hidden) return;
        // The lowest rows of the picture come first. At timer 30 seen is 16 * 0.5 = 8: rows 8 to
        // 15 are drawn, 2 * 8 = 16 pixels below the top, which is where they belong in the whole
        // picture.
        const double seen = std::round(16 * std::min(1.0, static_cast<double>(timer) / bridge_appears_for));
        draw::sprite_part(sprite, 0, {0, 16 - seen, 32, seen}, scr_even(x), scr_even(y) + 2 * (16 - seen), {2, 2});
        // Moves in steps of a quarter between -0.5 and 0.5, and is drawn above 0. A sine of 0.8
        // gives 3.2, rounded 3, so 0.75 - 0.5 = 0.25.
        const double glow = std::round(std::abs(std::sin(timer / 30.0) * 4)) / 4 - 0.5;
        if (con != is_there || glow <= 0) return;
        const draw::Keep keep;
        draw::state().solid = true;
        draw::state().solid_colour = impure;
        draw::sprite(sprite, 0, scr_even(x), scr_even(y), {2, 2, 0, colour::white, glow});
    }

private:
    std::vector<Ref<obj_board_solid>> walls;
};

// Rozozi's restless hands, over his portrait while he speaks.
struct obj_rozozi_facehands : Object<obj_rozozi_facehands> {
    // con indexes left, right and pictures in draw_end(), so a new pose needs an entry in all
    // three.
    enum Pose { hidden, one, both, wide, together };
    int con = hidden;
    FIELDS(con)

    obj_rozozi_facehands() { depth = layer::before_texts; }
    void draw_end() override {
        constexpr draw::Point left[] = {{-60, 160}, {-60, 160}, {44, 112}, {20, 84}, {-60, 160}},
                              right[] = {{160, 160}, {130, 96}, {120, 112}, {148, 84}, {82, 118}};
        constexpr int pictures[] = {0, 0, 0, 1, 3};
        // Each hand covers a quarter of what is left of its way in a frame: from -60 to 44 the
        // first step ends at -34. This happens before the test of the portrait, so the hands keep
        // gliding while it is absent.
        constexpr double ease = 0.25;
        for (const auto& [hand, target] : {std::pair{&lh, left[con]}, {&rh, right[con]}})
            hand->x = lerp(hand->x, target.x, ease), hand->y = lerp(hand->y, target.y, ease);
        const Ref<obj_face> portrait = the<obj_face>();
        if (!portrait || portrait->nowface != face::rozozi || portrait->facechange > 0) return;  // the portrait appears a moment after its box
        const double x = camerax() + 30, y = cameray() + 10;
        const draw::Within box(x + 14, y + 12, x + 214, y + 138);
        // A hand at rest is not drawn: the left one waits at x -60, the right one at y 160. In
        // `together` the left hand goes back to rest, and picture 3 at the right hand's place
        // stands for both.
        if (lh.x > 0) draw::sprite(spr_rozozi_hand, pictures[con], x + scr_even(lh.x), y + scr_even(lh.y), {-2, 2});
        if (rh.y < 140) draw::sprite(spr_rozozi_hand, pictures[con], x + scr_even(rh.x), y + scr_even(rh.y), {2, 2});
    }

private:
    draw::Point lh{-60, 160}, rh{160, 160};
};

// Rozozi's controller. It hangs at his side, because he needs his hands.
struct obj_rozozi_controller : Object<obj_rozozi_controller> {
    Ref<> holder;

    void end_step() override {
        // Goes away by itself once Rozozi has been removed, so the scene doesn't have to clean it
        // up.
        if (!holder) return destroy();
        // Done in end_step, after the steps of the frame, so it goes by the holder's latest depth
        // and lies just in front of him.
        depth = holder->depth - 1;
    }
    void draw() override {
        if (!holder) return;
        constexpr draw::Point side{72, 96};
        constexpr double floor_y = 362;
        draw_cord_on_floor(holder->x + side.x, cameray() + floor_y, 1, 65);
        // Turned by 90 degrees, so that it hangs down.
        draw::sprite(spr_lovers_controller, 0, holder->x + side.x, holder->y + side.y, {2, 2, 90});
    }
};

// --- The screen --------------------------------------------------------------------------------------------------------------------------------

void obj_b2loverscliff::create() {
    Parent::create();
    const auto [x, y] = board_place(*this, heart.x, heart.y);
    scr_board_marker(x + 4, y + 6, spr_board_heart, 0, layer::board_floor);
}

void obj_b2loverscliff::entered() {
    // rozozi_comes() moves con on, so the scene starts at most once.
    if (ready && con == nobody_comes) {
        story = rozozi_comes();
        return;
    }
    // left() has turned first_joke into second_joke, so this comes on the next visit, provided
    // that the reunion hasn't happened by then.
    if (jokes == second_joke && !ready) {
        jokes = no_more_jokes;
        remarks = couch({{15, "darud", {"There's still only one lover here, folks!", "peak_one_lover"}, 60},
                         {75, "duzazi", {"Is one lover... still a lover?", "peak_still_lover"}, 60, spr_duzazi_walk_right}});
    }
    daroz->sleepy = true;
    scr_pathfind_to_point("daroz", 10, chance::whole(5, 6), facing::right);
}

void obj_b2loverscliff::left() {
    remarks = {};
    if (!is_sent_to_heart) stand = {};  // the party has left before Daroz sends Duzazi to the heart
    if (jokes == first_joke) jokes = second_joke;
}

// `stand` is stepped here, so that its remarks also come on other screens.
void obj_b2loverscliff::end_step() {
    // Runs on other screens too, so both are already standing there when the party walks in.
    // Rozozi is on the heart, in cell 5, and the other lover two cells to his left. The test of
    // rozozi_board keeps them from being made again.
    if (ready && con == nobody_comes && !rozozi_board) {  // before the party can see the peak
        const draw::Point his = board_place(*this, 5, 4), theirs = board_place(*this, 3, 4);
        rozozi_board = scr_board_marker(his.x, his.y, spr_board_rozozi);
        other_board = scr_board_marker(theirs.x, theirs.y, board_pictures(!sun_waits()).sad);
    }
    if (!ready && board_idle()) stand.step();
}

void obj_b2loverscliff::shown() {
    remarks.step();
    const Ref<obj_board_overlookfriendo> friendo = the<obj_board_overlookfriendo>();
    // The jokes wait until the lover here has been spoken to and the talk is over.
    if (ready || jokes != nobody_asked || !friendo || friendo->read == 0 || global::interact != 0) return;
    jokes = first_joke;
    // With a Dizura in the inventory the party hears another joke, and nobody is sent to the
    // heart.
    if (the<obj_board_inventory>()->dizura) return void(remarks = suggest_dizuras());
    remarks = couch({{1, "darud", {"It takes two TRUE lovers!", "peak_you_know"}, 60},
                     {60, "daroz", {"Duzazi, get on the heart.#We'll find you somebody.", "peak_get_on"}, 80, spr_daroz_walk_right_dw}});
    if (!std::exchange(stand_is_tried, true)) stand = heart_stand();
}

Sequence obj_b2loverscliff::suggest_dizuras() {
    Sequence talk = couch({{1, "darud", {"It takes two TRUE lovers!", "peak_you_know"}, 60},
                           {60, "daroz", {"What if we get two Dizuras to stand there?", "peak_two_dizuras"}, 80, spr_daroz_walk_right_dw},
                           {140, "darud", {"Let's NOT, for the viewers' sake!", "peak_viewers"}, 80}});
    // The talk must be over before the laugh, which comes 15 frames after it.
    co_await std::move(talk);
    co_await frames(15);
    snd_play(snd_crowd_laugh);
}

// The host's comment when Rova or Duzazi has stood on the heart long enough.
Sequence obj_b2loverscliff::heart_stand() {
    // Daroz's order to Duzazi also comes at frame 60. Until then left() drops this sequence;
    // afterwards it survives a change of screen.
    co_await frames(60);
    is_sent_to_heart = true;
    while (is_on_trigger(rova, "b2lovestand") || is_on_trigger(duzazi, "b2lovestand")) co_await frames(1);
    // By now both have been off the heart at the same time, so somebody who happened to stand
    // there earlier doesn't count.
    int rova_stood = 0, duzazi_stood = 0;
    while (rova_stood < rova_tries && duzazi_stood < duzazi_tries) {
        rova_stood = is_on_trigger(rova, "b2lovestand") ? rova_stood + 1 : 0;
        duzazi_stood = is_on_trigger(duzazi, "b2lovestand") ? duzazi_stood + 1 : 0;
        co_await frames(1);
    }
    // The other one need not have stood there for long, just be on the heart at this moment.
    // Duzazi at 90 and Rova at 3 count as both.
    const bool both = rova_stood > 0 && duzazi_stood > 0;
    if (both) remark("daroz", {"Done. Now we just move the other guy.", "peak_other_guy"}, 90);
    else remark("daroz", {"There. I got two people.", "peak_got_two"}, 80);
    // Shorter than the time given to Daroz's remark, by 30 frames in both cases, so the host
    // breaks in on him.
    co_await frames(both ? 60 : 50);
    if (both) remark("darud", {"YOU CAN'T USE ROVA AND DUZAZI!!", "peak_not_both"}, 80);
    else if (duzazi_stood > 0) remark("darud", {"DUZAZI DOESN'T COUNT!!!", "peak_not_duzazi"}, 80);
    else remark("darud", {"ROVA DOESN'T COUNT!!!", "peak_not_rova"}, 80);
    co_await frames(95);
    // A hint that somebody can still be picked up, so it is left out once a lover has been found.
    if (the<obj_board_inventory>()->skyfriendo == obj_board_inventory::nobody) remark("duzazi", somebody_sniffles, 150);
}

// Waits until all of a text has been shown for this time, or the player has closed it.
static Sequence has_stood_for(int time) {
    // reachedend adds 1 in each frame after the last letter and 0 before, so slow text doesn't use
    // up the time. The writer may be absent for a moment, hence the test.
    for (int now = 0; now < time && d_ex(); co_await frames(1)) now += exists<obj_writer>() && the<obj_writer>()->reachedend;
}

static void line_up(Ref<obj_mainchara_board> piece, double column, double row) {
    scr_move_to_point_over_time(piece, board_tilex(column), board_tiley(row), 25);
    piece->facing = facing::up;
}
static void rise(Ref<obj_board_marker> it) {
    // friend_board stays empty if the waiting lover wasn't found on the screen.
    if (!it) return;
    it->vspeed = -4;
    // Negative friction makes it gain speed on its way up.
    it->friction = -0.01;
    scr_doom(it, 60);
}

Sequence obj_b2loverscliff::rozozi_comes() {
    // Comes first: from now on entered() can't start the scene again, and end_step() makes no more
    // markers.
    con = rozozi_is_here;
    take_player();
    line_up_for_rozozi();
    mus_fade(global::currentsong[1], 4);
    // Comes just as the music has faded out.
    snd_play_delay(this, snd_break, 4);
    favored->mood = Mood::glum;
    unfavored->mood = Mood::flustered;

    rozozi = scr_dark_marker(camerax() + 640, cameray() + 264, spr_rozozi_scene);
    // frame now picks a pose through show_rozozi(), so it must not run on by itself.
    rozozi->frame_speed = 0;
    rozozi->depth = layer::standing_at(400);
    make<obj_rozozi_controller>(0, 0)->holder = rozozi;
    // Long enough for the party to line up, which takes 25 frames. Rozozi then slides in for 30,
    // and the thud comes 14 frames after he has stopped.
    co_await frames(61);
    scr_move_to_point_over_time(rozozi, camerax() + 430, rozozi->y, 30);
    co_await frames(44);
    snd_play(snd_battle_land);
    co_await frames(5);
    // rozozi_speaks() uses hands at once, so they are made before it.
    hands = make<obj_rozozi_facehands>();
    co_await rozozi_speaks();
    co_await lovers_agree();
    co_await lovers_leave();

    // Ends Rozozi's song before the board's own music starts again.
    snd_free_all();
    mus_initloop(the<obj_ch3_gameshow>()->boardmusic);
    free_player();
    duzazi->follow = true;
    scr_board_caterpillar_interpolate_duzazi(this);
    con = has_bridge;
    remark("daroz", {"What'd he say?", "peak_what"}, 60);
}

void obj_b2loverscliff::line_up_for_rozozi() {
    // All the pieces are held, not just the one under control, since line_up() moves them by
    // itself.
    for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.canfreemove = false;
    duzazi->follow = false;
    // Takes the statue off the dock, so the party can leave the island again.
    open_hallway();
    if (const Ref<obj_board_overlookfriendo> waiting = the<obj_board_overlookfriendo>()) {
        friend_board = scr_board_marker(waiting->x, waiting->y, waiting->sprite);
        waiting->destroy();
    }
    line_up(duzazi, 4.5, 6);
    line_up(rova, 5.5, 5.5);
    line_up(daroz, 6.5, 6);
}

// The two numbers come from different lists: picture from the poses of the figure, both_hands from
// Pose. The figure and the hands must both exist.
void obj_b2loverscliff::show_rozozi(int picture, int both_hands) {
    rozozi->frame = picture;
    hands->con = both_hands;
}

Sequence obj_b2loverscliff::rozozi_speaks() {
    using Hands = obj_rozozi_facehands;
    hands->con = Hands::one;
    co_await in_studio(excuse_me);
    co_await in_studio(who_is_that, [this](int line) {
        // Inside this lambda speaks is the lover whose line it is, and hides the picture of the
        // same name.
        const Ref<obj_studio_lover> speaks = line == 1 ? unfavored : favored;
        scr_shakeobj(speaks);
        if (line == 1) snd_play(snd_noise);
        speaks->mood = line == 1 ? Mood::angry : Mood::nervous;
    });
    co_await frames(20);
    mus_initloop("rozozivuzod.ogg");  // he has brought his own song
    // Has to follow mus_initloop(), so that the volume goes to the new song.
    mus_volume(global::currentsong[1], 0.6, 0);
    ::say(his_piece)->side = box_at::top;  // he is so moved that he needs a moment
    show_rozozi(speaks, Hands::both);
    // This text closes by itself 70 frames after its last letter. If the player closes it sooner,
    // the scene goes on at once.
    co_await has_stood_for(moved_for);
    k_d();
    co_await frames(2);
    co_await in_studio(let_him, [this](int line) {
        show_rozozi(line == 1 ? speaks : line == 2 ? folded : at_hips, line == 2 ? Hands::together : Hands::both);
    });
    co_await frames(30);
    // Brings the arriving lover from the left side towards the other one, who stands at 542. The
    // slide takes 40 of the 60 frames waited below.
    scr_move_to_point_over_time(unfavored, 330, unfavored->y, 40);
    co_await frames(60);
    unfavored->mood = Mood::angry;
    favored->mood = Mood::nervous;
    co_await in_studio(together, [this](int line) {
        favored->mood = unfavored->mood = line == 1 ? Mood::flustered : Mood::gleeful;
        show_rozozi(line == 1 ? one_hand : folded, line == 1 ? Hands::one : Hands::together);
    });
    co_await frames(30);
    favored->mood = unfavored->mood = Mood::flustered;
    show_rozozi(open_arms, Hands::wide);
    // Paused, not stopped: lovers_agree() resumes the song when Rozozi starts to speak again.
    snd_pause(global::currentsong[1]);
    snd_play(snd_battle_land);
    co_await in_studio(with_me);
}

Sequence obj_b2loverscliff::lovers_agree() {
    using Hands = obj_rozozi_facehands;
    co_await frames(10);
    favored->mood = unfavored->mood = Mood::nervous;
    // Has to be set back right after this line, or later texts would be held up too.
    global::flag[flag_texts_take_their_time] = 1;
    const Ref<obj_dialoguer> box = ::say(but_we_are_two);  // it is cut short
    box->side = box_at::top;
    box->skippable = 0;  // boxes ignore the flag
    co_await has_stood_for(cut_short_after);
    global::flag[flag_texts_take_their_time] = 0;
    k_d();
    co_await frames(2);
    snd_resume(global::currentsong[1]);
    co_await in_studio(agreed, [this](int line) {
        show_rozozi(line == 1 ? open_arms : line == 3 ? folded : speaks, line == 1 ? Hands::wide : line == 3 ? Hands::together : Hands::both);
        if (line == 4) {
            favored->mood = Mood::calm;
            // They close in on Rozozi from both sides: favored goes from 542 to 522, unfavored
            // from 330 to 344.
            scr_move_to_point_over_time(favored, favored->x - 20, favored->y, 5);
        }
        if (line == 5) {
            unfavored->mood = Mood::calm;
            scr_move_to_point_over_time(unfavored, unfavored->x + 14, unfavored->y, 5);
            // From cell 3 to cell 4, right beside Rozozi on the heart.
            scr_move_to_point_over_time(other_board, other_board->x + board::cell, other_board->y, 8);
        }
        if (line != 6) return;
        // Called before the figures are hidden, as the markers start from where the hands are. The
        // different delays make the controllers land at frames 27 and 18, one after the other.
        for (const Ref<obj_studio_lover>& it : {favored, unfavored}) it->drop(it->sun ? 15 : 6);
        // Hidden but kept, because their delayed scripts still have to let the controllers fall.
        // The hugging picture shows all three from here on.
        favored->visible = unfavored->visible = false;
        rozozi->sprite = spr_rozozi_hugs;
        rozozi->frame = sun_waits() ? 0 : 1;  // each lover stays on the same side
    });
}

Sequence obj_b2loverscliff::lovers_leave() {
    // The maximum starts hidden rows and leaves alone those that are already appearing or there,
    // so no row falls back to an earlier state.
    for (obj_b2_badbridge& bridge : each<obj_b2_badbridge>()) bridge.con = std::max<int>(bridge.con, bridge.appears);
    snd_play(snd_spare, 1, 0.8);
    co_await frames(15);
    // One lover lands on each side of Rozozi, 26 pixels away and 30 higher, so that he carries
    // them.
    scr_jump_to_point(other_board, rozozi_board->x - 26, rozozi_board->y - 30, 12, 10);
    if (friend_board) scr_jump_to_point(friend_board, rozozi_board->x + 26, rozozi_board->y - 30, 12, 10);
    co_await frames(40);
    // All three shift by the same 16 pixels, half a cell, so the group stays together before it
    // rises.
    scr_move_to_point_over_time(rozozi_board, rozozi_board->x + 16, rozozi_board->y, 4);
    if (friend_board) scr_move_to_point_over_time(friend_board, friend_board->x + 16, friend_board->y, 4);
    scr_move_to_point_over_time(other_board, other_board->x + 16, other_board->y, 4);
    co_await frames(8);
    // He walks off during the last talk: from 430 it takes about 53 frames to reach the right edge
    // of the view.
    rozozi->hspeed = 4;
    rise(rozozi_board);
    rise(other_board);
    rise(friend_board);
    co_await frames(4);
    hands->destroy();  // he holds the two now
    co_await in_studio(throuple);
    // Leaves him time to get out of sight, and his controller goes with him. The two lovers have
    // been invisible since the hug, so they can go at once.
    scr_doom(rozozi, 90);
    scr_doom(favored, 1);
    scr_doom(unfavored, 1);
}
