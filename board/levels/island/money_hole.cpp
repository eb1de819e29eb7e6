// The host's own bonus zone, below the bombs. Daroz helps herself to the POINTs, except for three. If the party leaves
// meanwhile without having touched these, the host praises it and pays one POINT.
#include "board/levels/carrying.hpp"
#include "board/levels/island/island.hpp"
#include "board/levels/remarks.hpp"
#include "board/points.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/walking/followers.hpp"
#include "pictures/heroes.hpp"
#include "show/bubbles.hpp"
#include "sounds/board.hpp"
#include "sounds/crowd.hpp"

// Plays Daroz's raid on the zone as one Sequence, started on the first entry, while con keeps
// track of how far the visit got. It stays at raids until the Sequence ends in raided, and leaving
// before that turns it into left_early or over. The next entry after raided or left_early brings
// one answer from the host and then silence. Meanwhile shown() notes whether the kept POINTs were
// touched and, once raid() has filled carried, collects those above Daroz.
struct obj_b2_moneyhole : Object<obj_b2_moneyhole, obj_board_event> {
    enum { waiting, raids, raided, left_early, over };
    bool stolen = false;  // a piece has touched the POINTs that Daroz leaves
    FIELDS(stolen)

    void entered() override {
        if (con == waiting) {
            con = raids;
            story = raid();
        } else if (con == raided) {
            // If the host isn't there, nothing is said, but con still moves to over, so the answer
            // isn't made up for later.
            host({"Can't I have ONE bonus zone#to myself?", "b2hole_one"}, 150);
            con = over;
        } else if (con == left_early) {
            host({"And back they come! Where's#the RESPECT for my zone?!", "b2hole_respect"}, 80);
            con = over;
        }
    }

    void shown() override {
        daroz->sleepy = true;
        // Once true it stays true, so a single touch at any moment rules out the praise.
        for (const Ref<obj_mainchara_board>& piece : {rova, daroz, duzazi}) stolen = stolen || is_on_trigger(piece, "b2moneyholestole");
        if (carried) reach_higher();
    }

    void left() override {
        // raid() switches this off and doesn't switch it back on, so it is restored before the
        // early return, whatever con says.
        duzazi->follow = true;
        if (con != raids) return;
        // Set before praise(), whose delayed lines check for this value.
        con = left_early;
        if (darudhere() && !stolen) praise();
        else con = over;
    }

private:
    Ref<obj_board_grabobject> carried;  // Duzazi, who reaches the POINTs above her

    static void host(const Text& text, int lifetime) {
        if (darudhere()) remark("darud", text, lifetime);
    }

    // The matches are gathered in a vector first, so the walk over all POINTs is finished before
    // the first pick_up().
    void reach_higher() const {
        for (const Ref<obj_board_pointsGet>& points : [&] {
                 std::vector<Ref<obj_board_pointsGet>> above;
                 // y grows downwards: a POINT counts if, moved down by one cell, it would touch
                 // Daroz.
                 for (obj_board_pointsGet& it : each<obj_board_pointsGet>())
                     if (it.active && touching_at<obj_mainchara_board>(it, it.x, it.y + board::cell) == daroz) above.push_back(it);
                 return above;
             }())
            points->pick_up();
    }

    Sequence raid() {
        duzazi->follow = false;
        host({"Hey! That's my SECRET#BONUS ZONE!", "b2hole_secret"}, 90);
        co_await walk("daroz", 2, 1);
        if (darudhere()) remark("daroz", {"Looks like MY secret bonus zone.", "b2hole_mine"}, 80);
        co_await walk("daroz", 2, 5);
        co_await walk("daroz", 10, 5);
        co_await walk("daroz", 1, 5);
        host({"Good luck reaching the REST!", "b2hole_luck"}, 80);
        // Not awaited, so Duzazi walks while the 60 frames below run.
        scr_pathfind_to_point("duzazi", 2, 5, facing::up);
        co_await frames(60);
        if (darudhere()) remark("darud", {"My investments are safe#from the SHORT!", "b2hole_short"}, 90);
        else remark("daroz", {"Hmm, hmm, hmm...", "b2hole_hum"}, 60);
        co_await frames(80);
        remark("duzazi", {"Daroz, please, let us just go...", "b2hole_go"}, 90);
        co_await walk("duzazi", 2, 4, facing::left);
        co_await walk("daroz", 2, 4, facing::up);
        scr_shakeobj(duzazi_real);
        snd_play(snd_board_blip);
        remark("duzazi", {"W-wait, not like THIS--", "b2hole_wait"}, 70);
        // From here on shown() finds carried set and calls reach_higher(), so the walk to column 9
        // is what collects the upper POINTs.
        carried = carry_duzazi(*this);
        co_await frames(30);
        co_await walk("daroz", 9, 4);
        co_await frames(10);
        pose(*this, "duzazi", spr_duzazi_walk_left_sad, 101);
        remark("duzazi", {"I am COVERED in ill-gotten gains.", "b2hole_gains"}, 90);
        // The throw isn't over at once. Daroz walks on only when carried has turned empty.
        scr_board_forcethrow();
        while (carried) co_await frames(1);
        co_await walk("daroz", 7, 5, facing::down);
        host({"They said digital currency#was SAFE!", "b2hole_safe"}, 90);
        if (darudhere()) snd_play_delay(this, snd_crowd_laugh, 30);
        // Comes last, so that leaving at any earlier step still counts as leaving early.
        con = raided;
    }

    // These remarks come wherever the party is by then.
    void praise() {
        // con is checked when the time comes, not now: if the party returns in between, entered()
        // sets over and the remaining lines are dropped. act is copied, as praise() has long
        // returned by then.
        const auto later = [this](int after, auto act) {
            scr_script_delayed(this, after, [this, act] {
                if (con == left_early) act();
            });
        };
        later(1, [] {
            destroy_all<obj_couchwriter>();  // what was said about the raid
            remark("duzazi", {"Good idea to leave, Rova. That bonus wasn't ours.", "b2hole_good"}, 90);
        });
        // Each line lasts 90 frames, so the next starts as it ends: 1, 90, 180. The POINT follows
        // at 220, 40 frames into the last one.
        later(90, [] { remark("darud", {"What HONESTY! What KINDNESS!#That must be rewarded!", "b2hole_honest"}, 90); });
        later(180, [] { remark("darud", {"Here! A whole POINT!", "b2hole_point"}, 90); });
        later(220, [] {
            const Ref<obj_board_pointsGetDisplay> gift = make<obj_board_pointsGetDisplay>(360, 398);
            gift->amount = 1;
            gift->outofboard = true;
        });
    }
};
