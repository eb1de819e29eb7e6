// The sphinx with the host's face, which misses its Q's. When the party brings two, it asks three questions. Then its
// nose falls off and opens the way to a key.
#include "board/levels/desert/sphinx.hpp"

#include "board/effects.hpp"
#include "board/enemies/quiz_chaser.hpp"
#include "board/game_room.hpp"
#include "board/layers.hpp"
#include "board/levels/remarks.hpp"
#include "board/props/plants.hpp"
#include "board/props/pot.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "flags/board.hpp"
#include "flags/quiz.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/board.hpp"
#include "pictures/quiz.hpp"
#include "show/quiz/quiz.hpp"
#include "sounds/carrying.hpp"
#include "sounds/items.hpp"

namespace {

// wanted_qs is both the number that shown() looks for in the bag and the most that the sphinx
// wears. be_dressed() takes exactly two from the bag, so a larger number would need more flights
// there. enough_answers only chooses the words after the quiz; the nose falls off either way.
constexpr int wanted_qs = 2, first_question = 6, enough_answers = 4;
constexpr draw::Point nose_place{52, 42}, face_place{32, 14}, bandage_place{82, 0}, glasses_place{36, 14};  // from its corner
constexpr double below_sphinx = 208;                                                                        // here pieces aren't in the nose's way

const Talk greeting = {"sphinx",
                       {"GREETINGS^1, FOLKS! I AM SPHINX-DARUD!", "ANSWER MY RIDDLE^1, AND A KEY IS YOURS!",
                        "MY RIDDLE IS...^1 IT'S...^1 UM. THIS IS EMBARRASSING.", "I CAN'T DO A QUIZ WITHOUT MY Q'S! BRING ME TWO!"}};
const Talk again = {"sphinx_again", {"I MISS MY Q'S! BRING ME TWO^1, AND I'LL QUIZ YOU!"}};
const Talk two_qs = {"sphinx_two_qs", {"TWO Q'S?!^1 JUST FOR ME?!^1 AND IN MY SIZE!"}};
const Talk dressed = {"sphinx_dressed", {"AHH! FINALLY I'M DRESSED!", "AND NOW: A QUIZ TO THE DEATH! (OF BOREDOM!)"}};
const Talk knew_it = {"sphinx_right", {"YOU KNOW SO MUCH ABOUT ME! AND ABOUT OTHERS!", "YOU'VE EARNED MY NOSE! PULL!"}};
const Talk knew_nothing = {"sphinx_wrong", {"YOU DIDN'T KNOW THAT?!^1 HA HA HA! HA HA...", "...OH NO. MY NOSE HAS FALLEN ASLEEP."}};
const Talk only_nose_knows = {"sphinx_later", {"WHERE DOES THE WAY LEAD? ONLY MY NOSE KNOWS.", "NEVER FOLLOW ANY OTHER SUSPICIOUS LONG NOSE!"}};
const Talk no_picking = {"sphinx_much_later", {"NO PICKING THE LOCK! NO PICKING ANYTHING!"}};

}  // namespace

// The fallen nose lies beside the opened way, and points to the left, where the key is.
struct obj_board_pointing_nose : Object<obj_board_pointing_nose, obj_board_parent> {
    int timer = 0;

    obj_board_pointing_nose() {
        sprite = spr_board_sphix_nose;
        xscale = yscale = 2;
        depth = layer::board_marks;
        active = true;
    }
    // The nose slides up to 12 pixels to the left during one half of the sine wave and rests
    // during the other, because max cuts off the negative half. A round takes about 31 calls: at
    // 8, sin(1.6) gives almost 12 pixels; at 24, sin(4.8) is negative, so it stays at x.
    void draw() override { draw::sprite(sprite, 0, x - std::max(0.0, 12 * std::sin(timer++ / 5.0)), y, {2, 2}); }
};

// qs is the picture number of the body, so it must stay within the pictures that the sprite has.
// The parts are drawn from back to front: face, glasses, nose, bandage. lifted raises them all
// together and leaves y alone.
void obj_board_event_sphinx_darud::draw() {
    frame = qs;
    const double left = scr_even(x), top = scr_even(y - lifted);
    const auto put = [&](Sprite part, double picture, draw::Point place) { draw::sprite(part, picture, left + place.x, top + place.y, {2, 2}); };
    put(sprite, frame, {});
    put(spr_board_sphinx_face, face, face_place);
    if (has_glasses) put(spr_board_sunglasses, 0, {glasses_place.x, glasses_place.y - glasses_above});
    if (has_nose) put(spr_board_sphix_nose, 0, nose_place);
    if (hurt) put(spr_board_sphinx_bandage, 0, bandage_place);
}

void obj_board_event_sphinx_darud::put_on_glasses() {
    has_glasses = true;
    scr_lerpvar(this, &obj_board_event_sphinx_darud::glasses_above, 216, 0, 30, ease::cubic);
}

Ref<obj_board_event_sphinx_darud> SphinxStory::sphinx() const {
    // The strict comparison leaves out a sphinx exactly one board width or height away, which is
    // on a neighbouring screen. Without a match the Ref is empty; obj_b1sphinx counts on one being
    // there.
    for (obj_board_event_sphinx_darud& it : each<obj_board_event_sphinx_darud>())
        if (std::abs(it.x - x) < board::width && std::abs(it.y - y) < board::height) return it;
    return {};
}

Sequence SphinxStory::say_below(const Talk& talk) { return bw_say(talk, box_at::bottom); }

// Runs three sequences side by side: story holds the talks that take the player, aside the couch
// banter and the pot while he can walk, and first_q the hints. Only first_q is stepped from
// end_step(), so it goes on while other screens are shown; leaving this screen drops the aside.
struct obj_b1sphinx : Object<obj_b1sphinx, SphinxStory> {
    bool solved = false;
    int read = 0;  // number of talks; starts again at 0 once it is solved
    FIELDS(solved, read)

    void shown() override {
        const Ref<obj_board_event_sphinx_darud> it = sphinx();
        if (timer == 1) duzazi->follow = true;
        if (timer == 15 && story.over() && aside.over()) {
            daroz->sleepy = true;
            scr_pathfind_to_point("daroz", 8, 5, facing::left);
        }
        aside.step();
        if (it->myinteract != interaction::on) return;
        // The request is used up even while a story runs, so pressing during a talk doesn't start
        // another one after it.
        it->myinteract = interaction::off;
        if (story.over()) story = bag()->qcount >= wanted_qs ? be_dressed() : talk();
    }

    void left() override {
        aside = {};
        // throw_pot() clears nointeract only near its end. Dropping the sequence above skips that,
        // and the sphinx would no longer answer.
        sphinx()->nointeract = false;
        duzazi->follow = true;  // he was sent aside, and no event waits for him on the key's screen
    }

    void end_step() override { first_q.step(); }  // wherever the party is

private:
    Sequence first_q = hint_at_sphinx();
    // Runs through once, so each hint comes at most once. A party that has already talked to the
    // sphinx has read above 0 and gets no first hint, but still hears the second one.
    Sequence hint_at_sphinx() {
        while (!bag() || bag()->qcount == 0) co_await frames(1);
        if (read == 0) remark("darud", {"A golden Q! Up north a SPHINX#is missing TWO of those!", "b1sphinx_golden_q"}, 110);
        while (!bag() || bag()->qcount < wanted_qs) co_await frames(1);
        if (!solved) remark("darud", {"BOTH golden Q's! Bring them#NORTH, to the SPHINX!", "b1sphinx_both_qs"}, 110);
    }

    Sequence aside;  // runs while the player can walk
    bool asked_for_boss = false, threw_pot = false;

    static Ref<obj_board_inventory> bag() { return the<obj_board_inventory>(); }

    // --- Without two Q's -----------------------------------------------------------------------------------------------------------
    Sequence talk() {
        take_player();
        // The old value of read chooses: 0 gives the first talk, and from 1 on the short one
        // repeats. Because lose_nose() resets read, the same works for the two talks after the
        // quiz.
        if (solved) co_await say_below(read++ == 0 ? only_nose_knows : no_picking);
        else co_await say_below(read++ == 0 ? greeting : again);
        free_player();
        if (solved) co_return;
        // Starts only after free_player(), and shown() steps it, so the player can walk meanwhile.
        // The pot goes before the question, and exchange lets the question through just once.
        if (!threw_pot && global::flag[flag_daroz_can_lift] == 1) aside = throw_pot();
        else if (!std::exchange(asked_for_boss, true))
            aside = couch({{15, "daroz", {"So it's not a boss, then?", "sphinx_daroz_boss"}, 80},
                           {95, "darud", {"BOSS?! That's ART!#With MY face!", "sphinx_host_boss"}, 80}});
    }

    Sequence throw_pot() {
        threw_pot = asked_for_boss = true;
        sphinx()->nointeract = rova->cantleave = true;
        co_await walk("daroz", 9, 3, facing::right);
        const std::vector<Remark> announces = {{0, "daroz", {"Know what ELSE it's missing?", "sphinx_daroz_missing"}, 60},
                                               {60, "daroz", {"Watch this.", "sphinx_daroz_watch"}, 60}};
        co_await couch(announces);
        take_pot();
        const Ref<obj_board_marker> her = scr_board_marker(daroz->x, daroz->y, daroz->carry_sprite(facing::right), 0, daroz->depth);
        const Ref<obj_board_marker> jar = scr_board_marker(daroz->x, daroz->y - 28, spr_board_jar, 0, daroz->depth - 1);
        daroz->visible = false;
        co_await frames(10);
        her->sprite = daroz->carry_sprite(facing::left);
        co_await frames(50);
        snd_play(snd_throw);
        // Nine frames pass before the hit, 2 + 7. At 10 pixels a frame the jar has gone 90 pixels
        // to the left by then, and gravity has used up nearly all of its upward speed.
        jar->hspeed = jar->vspeed = -10;
        jar->gravity = 1;
        co_await frames(2);
        her->sprite = daroz->walk_sprite(facing::left);
        co_await frames(7);
        scr_shakeobj(sphinx());
        make<obj_board_breakpoof>(jar->x, jar->y);
        jar->destroy();
        snd_play(snd_break);
        sphinx()->hurt = true;
        co_await frames(10);
        her->destroy();
        daroz->facing = facing::left;
        daroz->visible = true;
        // Released before the protest, so the player may already talk or leave; leaving cuts the
        // remark off.
        sphinx()->nointeract = rova->cantleave = false;
        const std::vector<Remark> protests = {{0, "darud", {"HEY! That's where I keep#my good CROISSANT!", "sphinx_host_pot"}, 90}};
        co_await couch(protests);
    }

    // Takes the nearest pot, which is thrown without its headdress. If there is none, Daroz has brought her own.
    void take_pot() const {
        Ref<obj_board_grabbleObject> nearest;
        // The test for an empty nearest has to come first, because its x and y are read right
        // after it. Of two equally near pots, the first one found stays.
        for (obj_board_grabbleObject& pot : each<obj_board_grabbleObject>())
            if (pot.breakable && (!nearest || distance(pot.x, pot.y, daroz->x, daroz->y) < distance(nearest->x, nearest->y, daroz->x, daroz->y))) nearest = pot;
        safe_delete(nearest);
        snd_play(snd_grab);
    }

    // --- With two Q's -------------------------------------------------------------------------------------------------------------------
    Sequence be_dressed() {
        co_await gather();
        sphinx()->face = 1;
        co_await say_below(two_qs);
        co_await frames(5);
        const Ref<obj_board_marker> first = fly_from_bag(7);
        co_await frames(15);
        const Ref<obj_board_marker> second = fly_from_bag(4);
        // Each flight takes 20 frames and the second begins 15 after the first, so after these 20
        // both Q's have arrived and can be put on.
        co_await frames(20);
        co_await put_on(second, 293);
        co_await frames(21);
        co_await put_on(first, 315);
        co_await frames(41);
        sphinx()->face = 0;
        co_await say_below(dressed);
        co_await frames(6);

        const Ref<obj_quizsequence> quiz = ask_on_board("sphinx", first_question);
        while (quiz) co_await frames(1);
        take_player();
        co_await frames(30);
        co_await say_below(global::flag[flag_quiz_right] >= enough_answers ? knew_it : knew_nothing);
        if (!solved) co_await lose_nose();
        free_player();
        rova->facing = facing::down;
        rova->controlled = true;
        scr_pathfind_to_point("duzazi", 2, 4.5, facing::left);
        scr_pathfind_to_point("daroz", 2.5, 3, facing::left);
    }

    Sequence gather() {
        constexpr int patience = 60;
        ::free_player(*this);
        // take_player() comes only when the walk is over, so this is what keeps the player from
        // steering Rova meanwhile.
        rova->controlled = false;
        const struct {
            Ref<obj_mainchara_board> piece;
            double x, y, tolerance;
        } places[] = {{duzazi, 4.5, 4.25, 12}, {daroz, 6.5, 4.25, 12}, {rova, 5.5, 4, 4}};
        for (const auto& it : places) {
            // A friend at 300, 150 is put at y 178 at once, before a path is sought. x is compared
            // strictly, so someone at 224 or 384 isn't moved.
            if (it.piece != rova && it.piece->x > 224 && it.piece->x < 384 && it.piece->y < 178) it.piece->y = 178;  // in front of the sphinx
            scr_pathfind_end(it.piece->name);
            it.piece->sleepy = it.piece->sleeping = false;
            scr_pathfind_to_point(it.piece->name, it.x, it.y, facing::up);
        }
        const auto all_are_there = [&] {
            return std::ranges::all_of(places, [](const auto& it) { return scr_board_checklocation(it.piece->name, it.x, it.y, it.tolerance); });
        };
        // Whoever hasn't arrived after 60 frames stays where he is: the paths are ended below,
        // everybody turns up, and the scene goes on.
        for (int waited = 0; waited < patience && !all_are_there(); waited++) co_await frames(1);
        for (const auto& it : places) {
            scr_pathfind_end(it.piece->name);
            it.piece->facing = facing::up;
        }
        take_player();
    }

    Ref<obj_board_marker> fly_from_bag(double column) const {
        snd_play(snd_item, 1, column > 5 ? 1 : 1.2);
        const Ref<obj_board_marker> q = bag()->take_q();
        scr_lerpvar(q, &Instance::x, q->x, board_tilex(column), 20, ease::cubic);
        scr_lerpvar(q, &Instance::y, q->y, board_tiley(5), 20, ease::back);
        return q;
    }

    Sequence put_on(Ref<obj_board_marker> q, double x) {
        snd_play(snd_throw);
        scr_lerpvar(q, &Instance::x, q->x, x, 8, ease::quad, ease::in);
        scr_lerpvar(q, &Instance::y, q->y, q->y - 87, 8, ease::quad, ease::in);
        // One frame more than the two moves take, so the puff appears where the Q has come to
        // rest.
        co_await frames(9);
        board_puff(q->x, q->y, rgb(253, 192, 102));
        // The cap matters because draw() uses qs as the picture number.
        sphinx()->qs = std::min(sphinx()->qs + 1, wanted_qs);
        q->destroy();
    }

    Sequence lose_nose() {
        sphinx()->has_nose = false;
        const Ref<obj_board_marker> nose =
            scr_board_marker(sphinx()->x + nose_place.x, sphinx()->y + nose_place.y, spr_board_sphix_nose, 0, sphinx()->depth - 5);
        scr_shakeobj(nose);
        for (const Ref<obj_mainchara_board>& piece : {rova, daroz, duzazi}) {
            if (piece->y < below_sphinx) scr_lerpvar(piece, &Instance::y, piece->y, below_sphinx, 8);
            piece->facing = facing::up;
        }
        co_await frames(8);
        scr_lerpvar(nose, &Instance::y, nose->y, board_tiley(4), 12, ease::quad, ease::in);
        co_await frames(12);
        snd_play(snd_put_down);
        co_await frames(4);
        scr_lerpvar(nose, &Instance::x, nose->x, 91, 45, ease::quad, ease::in);
        scr_lerpvar(nose, &Instance::angle, 0, 1080, 45, ease::quad, ease::in);
        for (int rolled = 0; rolled < 45; rolled++) {
            for (const Ref<obj_board_tree>& tree : all_touching<obj_board_tree>(*nose)) {
                board_puff(tree->x, tree->y);
                snd_play(snd_break);
                tree->destroy();
            }
            co_await frames(1);
        }
        scr_board_gridreset();
        nose->destroy();
        make<obj_board_pointing_nose>(board_tilex(1), board_tiley(4));
        co_await frames(10);
        // From here on talk() uses its later lines, beginning with only_nose_knows, and
        // is_sphinx_waiting() is false.
        solved = true;
        read = 0;
    }
};

bool is_sphinx_waiting() {
    const Ref<obj_b1sphinx> here = the<obj_b1sphinx>();
    // If the party brings two Q's without having talked to the sphinx before, be_dressed() runs
    // without raising read, and this stays false throughout.
    return here && here->read > 0 && !here->solved;
}
