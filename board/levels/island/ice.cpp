// The ice north of the wood. The host says that it isn't finished, and cuts the broadcast when the party gets there. While he is
// away, the party can see all there is: a tree.
#include "board/camera.hpp"
#include "board/levels/island/island.hpp"
#include "board/levels/quiet.hpp"
#include "board/levels/remarks.hpp"
#include "board/props/raft.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "engine/chance.hpp"
#include "flags/board.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/heroes.hpp"
#include "pictures/shapes.hpp"
#include "show/bubbles.hpp"
#include "show/tv_room.hpp"
#include "sounds/tv.hpp"

// Declared by name alone: cut() passes the type to type_of and keeps the instance as a plain
// Ref<>, so its members aren't needed here.
struct obj_technicaldifficultyBars;

namespace {

// On the map: the west dock, the raft's place there, and the first screen's meadow. Without a raft the party can't leave the dock.
constexpr draw::Point dock_screen{1280, 3648}, dock{1344, 3808}, raft_at_dock{1344, 3840}, first_screen{1664, 3136}, meadow{1824, 3264};
constexpr double middle = 320;  // pixels

}  // namespace

// --- The way there -------------------------------------------------------------------------------------------------------------------------

// An area for signs across the river. They are put up when the host has cut the broadcast.
struct obj_board_cautiontape : Object<obj_board_cautiontape, obj_board_parent> {
    obj_board_cautiontape() {
        mask = shape_cell;
        visible = false;
    }
};

// Watches the way north and holds what the party has done there. con goes from watches through
// trespassed and cuts to has_cut, and nothing here sets it back. Trespassing while the host is
// away is remembered: con waits at trespassed, and the cut begins once he is back and the watcher
// trigger is shown, even if Rova no longer stands on the trigger.
struct obj_b2iceregion : Object<obj_b2iceregion, obj_board_parent> {
    enum { watches, trespassed, cuts, has_cut };
    int con = watches;
    bool duzaziworried = false;
    FIELDS(con, duzaziworried)

    obj_b2iceregion() { visible = false; }

    // Both sequences are stepped before the early return. con stays at cuts for the whole of
    // cut(), so below that return the cut would stand still and never finish.
    void step() override {
        story.step();
        rest_of_talk.step();
        if (!board_idle() || con == cuts) return;
        if (const Ref<obj_board_boat> raft = the<obj_board_boat>(); raft && is_trigger_shown("b2iceregion_duzworrypart1"))
            raft->leave_shore();  // the party walks back, without the raft
        if (!darudhere() && !duzaziworried && is_trigger_shown("b2iceregion_duzworrypart1")) {
            duzaziworried = true;
            rest_of_talk = wonder();
        }
        // Called before the watcher check, as the warnings have triggers of their own and may be
        // due where the watcher's isn't shown.
        warn();
        if (!is_trigger_shown("b2iceregion_watcher")) return;
        // Two separate tests, so with the host in his seat a single step takes con from watches
        // over trespassed to cuts.
        if (con == watches && is_on_trigger(board_piece("rova"), "b2iceregiontrigger")) con = trespassed;
        if (con == trespassed && darudhere()) con = cuts, story = cut();
    }

private:
    // story holds cut() and rest_of_talk holds wonder(), so starting one doesn't throw away the
    // other.
    Sequence story, rest_of_talk;
    std::array<bool, 4> warned{};

    void warn() {
        constexpr Text warnings[] = {{"Sorry, nothing up this way, folks!", "b2ice_nothing"},
                                     {"See, it just loops!", "b2ice_loops"},
                                     {"This part's unfinished! Go back!", "b2ice_go_back"},
                                     {"Unfinished! UNFINISHED, I said!", "b2ice_unfinished"}};
        // The array counts from 0 but the triggers' names from 1: warnings[2], "Go back!", belongs
        // to b2iceregion_darudwarning3.
        for (std::size_t i = 0; i < warned.size(); i++) {
            if (warned[i] || !is_trigger_shown("b2iceregion_darudwarning" + std::to_string(i + 1))) continue;
            warned[i] = true;  // also if the host isn't there to say it
            if (darudhere()) interrupt(warnings[i], 90);
        }
    }

    // Shows the host's bubble in place of all others.
    static void interrupt(const Text& text, int lifetime) {
        destroy_all<obj_couchwriter>();
        remark("darud", text, lifetime);
    }

    static Sequence wonder() {
        remark("daroz", {"That's weird. There's something up here.", "b2ice_weird"}, 120);
        co_await frames(60);
        remark("duzazi", {"...", "b2ice_weird_silence"}, 60);
    }

    // Stops the player, puts up the bars, warps the party back while they are there, and then
    // gives control back. The player is held at the start, after the bars are made and again in
    // each of the 118 passes of the wait, and freed once at the end.
    Sequence cut() {
        const Ref<obj_board_boat> raft = the<obj_board_boat>();
        // Noted now, as the raft is sent off and moved below. The ocean song is resumed at the end
        // only if it was paused here.
        const bool rides = raft && raft->engaged;
        const Ref<obj_actor_darud> host = the<obj_actor_darud>();
        const auto take_player = [this] { hold_player(*this); };
        take_player();
        if (rides) snd_pause(raft->oceansong);
        the<obj_mainchara>()->sprite = spr_rovar_dark;
        for (obj_caterpillarchara& it : each<obj_caterpillarchara>())
            it.sprite = it.name == "daroz" ? spr_daroz_walk_right_dw_unhappy : spr_duzazi_walk_right_unhappy;
        scr_shakeobj_ext(host, 4, 10);
        interrupt({"ZOVA, CUT! CUT!!!", "b2ice_cut"}, 60);
        co_await frames(45);

        const Sound hum = snd_loop(snd_technical);
        snd_pitch(hum, 1.2);
        const Ref<> bars = make(type_of<obj_technicaldifficultyBars>(), 0, 0);
        take_player();
        co_await frames(1);
        if (raft) {
            scr_board_instawarp(dock_screen.x, dock_screen.y, dock.x, dock.y);
            raft->leave_shore();
        } else {
            scr_board_instawarp(first_screen.x, first_screen.y, meadow.x, meadow.y);
        }
        for (obj_board_cautiontape& tape : each<obj_board_cautiontape>()) {
            // One sign for each cell begun: an xscale of 3 gives offsets of 0, 1 and 2 cells. The
            // tape is destroyed afterwards, so it puts up its signs once.
            for (double dx = 0; dx < board::cell * tape.xscale; dx += board::cell) put_sign_into_river(tape.x + dx, tape.y);
            tape.destroy();
        }
        for (int now = 0; now < 118; now++) {
            take_player();
            if (now == 1 && raft) setxy_board(raft, raft_at_dock.x, raft_at_dock.y);  // also if the party came on foot, so that it has the raft here
            co_await frames(1);
        }
        snd_stop(hum);
        bars->destroy();
        if (rides) snd_resume(raft->oceansong);
        scr_resetgameshowcharacter("all");
        interrupt({"Phew! Sorry folks, our contestants got a little lost!", "b2ice_lost"}, 120);
        free_player(*this);
        // Set last: until here step() returns early and gives no warnings, and ice_was_cut() stays
        // false.
        con = has_cut;
    }
};

// This and ice_was_cut() use the region without testing for it, so it must exist when they are
// called.
bool ice_is_known() { return the<obj_b2iceregion>()->duzaziworried; }
bool ice_was_cut() { return the<obj_b2iceregion>()->con == obj_b2iceregion::has_cut; }

// --- The ice -------------------------------------------------------------------------------------------------------------------------------

struct IceScreen : Object<IceScreen, QuietScreen> {};

// Besides being a screen, this carries the friends' talk about the ice for the whole area:
// about_ice() is created with the object and waits for each moment in turn, wherever the party is.
struct obj_b2_ice_a1 : Object<obj_b2_ice_a1, IceScreen> {
    bool killthis = false;  // the host is back, so the tree isn't talked about any more
    FIELDS(killthis)

    Spot spot() const override { return daroz->x > middle ? Spot{1, 6, facing::right} : Spot{8, 4}; }
    void end_step() override { talk.step(); }  // on all screens

private:
    // Declared before talk, which uses it: members are made in this order and destroyed in
    // reverse, so kept outlives the sequence.
    std::optional<KeptPoses> kept;
    Sequence talk = about_ice();
    Sequence about_ice();
    Sequence on_the_way_back();
};

struct obj_b2_ice_a2 : Object<obj_b2_ice_a2, IceScreen> {
    Spot spot() const override { return daroz->x < middle ? Spot{8, 4, facing::left} : Spot{4, 3}; }
};
struct obj_b2_ice_b1 : Object<obj_b2_ice_b1, IceScreen> {
    Spot spot() const override { return {5.5, 2.875}; }
};
struct obj_b2_ice_b2 : Object<obj_b2_ice_b2, IceScreen> {
    Spot spot() const override {
        return chance::one_of<Spot>({{2, 2.5, facing::up}, {8, 1.5, facing::right}, {9, 6, chance::one_of({facing::down, facing::left})}});
    }
};
struct obj_b2_ice_c1 : Object<obj_b2_ice_c1, IceScreen> {
    // Daroz crosses the screen: at x = 400 he is in the right half and goes to column 2.5, at x =
    // 320 or less to column 9.375.
    Spot spot() const override { return {daroz->x > middle ? 2.5 : 9.375, 2.875}; }
};
struct obj_b2_ice_c2 : Object<obj_b2_ice_c2, IceScreen> {
    void entered() override { sing_ashore("board_ocean.ogg"); }
    // The override has to call IceScreen::left() itself, or the base's own work on leaving would
    // be skipped.
    void left() override {
        IceScreen::left();
        sing_ashore("");
    }
    Spot spot() const override { return chance::one_of<Spot>({{8, 4}, {9, 5}}); }

private:
    static void sing_ashore(const char* song) {
        if (const Ref<obj_board_boat> raft = the<obj_board_boat>()) raft->song_ashore = song;
    }
};
struct obj_b2_ice_d1 : Object<obj_b2_ice_d1, IceScreen> {
    Spot spot() const override { return {chance::between(3.4, 7.7), 3.875}; }
};
struct obj_b2_ice_d2 : Object<obj_b2_ice_d2, IceScreen> {
    Spot spot() const override { return chance::one_of<Spot>({{4.6, 1.5}, {9, 6}, {9.25, 3.5, facing::up}}); }
};
struct obj_b2_ice_e1 : Object<obj_b2_ice_e1, IceScreen> {
    Spot spot() const override { return {5, 5.5, facing::up}; }  // looking at the tree
};
struct obj_b2_ice_e2 : Object<obj_b2_ice_e2, IceScreen> {
    // The border is 240 here rather than middle: at x = 300 Daroz already counts as being on the
    // right and goes to column 1.
    Spot spot() const override { return daroz->x < 240 ? Spot{6, 1.5, facing::up} : Spot{1, 5}; }
};
// Derived from QuietScreen and not from IceScreen, so about_ice() doesn't count it as being on the
// ice.
struct obj_b2_icedoor : Object<obj_b2_icedoor, QuietScreen> {
    Spot spot() const override { return chance::one_of<Spot>({{3.875, 3.5, facing::right}, {7.125, 3.5, facing::left}}); }
};

// --- The friends' remarks --------------------------------------------------------------------------------------------------------------------

Sequence obj_b2_ice_a1::about_ice() {
    const auto rides = [] {
        const Ref<obj_board_boat> raft = the<obj_board_boat>();
        return raft && raft->engaged;
    };
    const auto is_on_ice = [] {
        for (const IceScreen& it : each<IceScreen>())
            if (it.active) return true;
        return false;
    };
    while (!is_on_ice() || rides() || darudhere()) co_await frames(1);  // the host doesn't cut twice, but while he is there they don't talk about it
    while (!board_idle() || !the<obj_b2_ice_e1>()->active) co_await frames(1);
    remark("daroz", {"...a tree?", "b2ice_tree"}, 120);
    const auto party_leaves = [] {
        for (const std::string_view who : {"rova", "daroz", "duzazi"})
            if (is_on_trigger(board_piece(who), "b2leaveice")) return true;
        return false;
    };
    while (!party_leaves()) co_await frames(1);
    co_await frames(15);
    end_fern_talk();
    // Held from here through the wait for the raft. on_the_way_back() lets go after its last line,
    // or the reset below does if the talk is broken off.
    kept.emplace();
    co_await said("daroz", {"Damn, wish something#was there.", "b2ice_wish"}, 90);
    co_await said("duzazi", {"... I don't#know...", "b2ice_dont_know"}, 90);
    while (!rides()) co_await frames(1);
    Sequence back = on_the_way_back();
    // Stepped by hand instead of awaited, so that killthis is looked at before every step. Once it
    // is true no further line is spoken, and if it was true before the party boarded the raft,
    // none is.
    while (!killthis && !back.over()) {
        back.step();
        co_await frames(1);
    }
    kept.reset();
    scr_resetgameshowcharacter("duzazi"), scr_resetgameshowcharacter("daroz");
}

Sequence obj_b2_ice_a1::on_the_way_back() {
    struct Line {
        int frame;
        std::string_view who;
        Text text;
        int lifetime;
        Sprite pose = {};
    };
    // Frames count from the start of this sequence, not from the line before, and must rise, since
    // the loop waits for the differences.
    static const Line lines[] = {{80, "duzazi", {"I feel kind of...#glad we're going back.", "b2ice_glad"}, 80},
                                 {160, "daroz", {"What, don't#like the cold?", "b2ice_cold"}, 80, spr_daroz_walk_right_dw},
                                 {240, "duzazi", {"... I guess...#not. Haha.", "b2ice_guess_not"}, 80, spr_duzazi_walk_left},
                                 {320, "daroz", {"Just cool thinking#what might've been there.", "b2ice_cool"}, 100, spr_daroz_walk_up_dw},
                                 {420, "daroz", {"A little past... what we could see.", "b2ice_past"}, 100, spr_daroz_walk_right_dw},
                                 {480, "duzazi", {"...", "b2ice_silence"}, 40, spr_duzazi_head_down_sad_left},
                                 {560, "daroz", {"... were you#scared?", "b2ice_scared"}, 80, spr_daroz_walk_right_dw_unhappy},
                                 {640, "duzazi", {"I just didn't know... what was over there.", "b2ice_over_there"}, 80, spr_duzazi_walk_left_unhappy},
                                 {720, "duzazi", {"It could've been... trouble.", "b2ice_trouble"}, 80, spr_duzazi_walk_left_sad},
                                 {800, "daroz", {"Like, if Darud#caught us?", "b2ice_caught"}, 80, spr_daroz_walk_right_dw_unhappy},
                                 {880, "duzazi", {"...", "b2ice_silence_too"}, 40, spr_duzazi_walk_up_sad},
                                 {920, "daroz", {"Well, we're headed back now, 'k?", "b2ice_headed_back"}, 80, spr_daroz_walk_right_dw},
                                 {1000, "duzazi", {"... right! Let's finish the game!", "b2ice_finish"}, 80, spr_duzazi_left}};
    int now = 0;
    for (const Line& line : lines) {
        // After the line at 320, now is 320, and the next one, at 420, comes 100 frames later.
        co_await frames(line.frame - now);
        now = line.frame;
        for (obj_caterpillarchara& it : each<obj_caterpillarchara>())
            if (it.name == line.who && line.pose) it.sprite = line.pose;
        remark(line.who, line.text, line.lifetime);
    }
    // The poses are let go while the last bubble still has its 80 frames to run; about_ice()
    // resets the characters after that.
    kept.reset();
    co_await frames(80);
}

// Sets a flag and no more; about_ice() checks it during the ride back and does the tidying up.
void ice_is_left_behind() { the<obj_b2_ice_a1>()->killthis = true; }

// --- The raft's way leads back to where it began --------------------------------------------------------------------------------------------------

struct obj_board_b2_boatwarp : Object<obj_board_b2_boatwarp, obj_board_parent> {
    bool has_warped = false;
    FIELDS(has_warped)

    obj_board_b2_boatwarp() {
        mask = shape_cell;
        visible = false;
    }
    void step() override {
        const Ref<obj_board_boat> raft = touching<obj_board_boat>(*this);
        if (!active || has_warped || !raft || !raft->engaged || !board_idle()) return;
        // Set before the warp, so that touching the raft in later steps can't start a second one.
        // It isn't cleared here, so the way leads back once.
        has_warped = true;
        scr_quickwarp(1664, 3136, 1856, 3296);  // on the map: the island's first screen, where the raft came from
    }
};
