// Room B: the ball machine. The player chooses how many POINTs to put in.
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "flags/show.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/walking/members.hpp"
#include "overworld/walking/player.hpp"
#include "rooms/green_room.hpp"
#include "rooms/studio.hpp"
#include "scenes/backstage_song.hpp"
#include "scenes/cover.hpp"
#include "scenes/ranking/ball_machine.hpp"
#include "show/number_entry.hpp"
#include "sounds/items.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"

namespace {

constexpr int least_stake = 100, small_step = 10, big_step = 100;  // POINTs

const Talk offer = {"balls_offer", {"* (It's the BALL MACHINE.^1 Put POINTs in?)"}, {"#Play", "#Don't play"}};
const Talk once_more = {"balls_once_more", {"* (Put more POINTs in?)"}, {"#Once more", "#Enough"}};
const Talk no_more_gold = {"balls_no_more_gold", {"* (All GOLD PRIZES are yours already.^1 100 POINTs will do^1, says the slot.)"}};
const Talk too_poor = {"balls_too_poor", {"* (It takes 100 POINTs or more.^1 You have fewer.)", "* (The balls look at you with pity.)"}};

const Talk black_ball = {"balls_black_ball",
                         {"* (Behind the other balls lies one that is black.)", "* (The light makes a detour around it.^1 Reach for it?)"},
                         {"#Reach in", "#Leave it"}};

const Talk guide = {"balls_guide", {"* (It's the \"BALL MACHINE User's Guide\".^1 Read it?)"}, {"#Yes", "#No"}};
const Talk guide_text = {
    "balls_guide_text",
    {"* (\"POINTs go in^1, prizes come out!\")", "* (\"Minimum 100 POINTs.^1 More POINTs^1, more chance of a GOLD PRIZE!\")",
     "* (\"Missed it?^1 Next time^1, more POINTs raise your chance even faster!\")", "* (\"Hit the GOLD PRIZE^1, and all of that is reset!\")",
     "* (\"Thank you for this wonderful toy^1, Mr. Darud^1!\", you say.)", "* (...That was on the sign^1, too.)"}};
const Talk look_away = {"balls_guide_no", {"* (\"THEN AVERT YOUR EYES!\", says the sign.)"}};
const Dialogue reads_guide{1337, guide, [](int choice) -> Reply { return choice == 0 ? guide_text : look_away; }};
// Answers the area that create() tags "gacha_instructions"; the two strings must match.
const Says sign{room_dw_ranking_b, "gacha_instructions", reads_guide};

}  // namespace

// The input of the bet, which also shows the chance of a gold prize.
struct obj_bet_entry : Object<obj_bet_entry, obj_numberentry> {
    void draw() override {
        Parent::draw();
        const draw::Keep keep;
        scr_loc_set_draw_font("mainbig");
        const double left = camerax() + 58, top = cameray() + 342;
        draw::text(left, top, stringsetsubloc("How many of your ~1 POINTs?", "balls_how_many", global::flag[flag_points]));
        draw::state().colour = colour::yellow;
        // num is the bet as it stands in the input, so the figure follows its changes.
        // gold_chance() can exceed 100, hence the cap, and the cast drops the fraction: 29.8 is
        // shown as 29.
        const int chance = static_cast<int>(std::min(100.0, obj_ch3_gachapon::gold_chance(num)));
        draw::text(left, top + 72, stringsetsubloc("Chance of a gold prize: ~1%", "balls_chance", chance));
    }
};

struct obj_room_ranking_b : Object<obj_room_ranking_b> {
    void create() override {
        scr_setparty(true, true);
        play_backstage_song();  // needed after the dark room; from the hall, the song continues
        // The machine must already be in the room, since the first area is placed by its position
        // and size.
        const Ref<obj_ch3_gachapon> machine = the<obj_ch3_gachapon>();
        const auto answers = [](double at_x, double at_y, double wide, double tall, const char* tag) {
            const Ref<obj_readable_room1> it = make<obj_readable_room1>(at_x, at_y);
            scr_sizeexact(it, wide, tall);
            it->extflag = tag;
        };
        // Covers the lowest 40 pixels of the machine and 10 more below it, at its full width.
        answers(machine->x, machine->y + machine->height() - 40, machine->width(), 50, "vending");
        answers(152, 190, 152, 50, "gacha_instructions");
    }
    void step() override { game.step(); }
    // Called by the answer tagged "vending". step() then carries the sequence on frame by frame.
    void show_vending_prompt() { game = play(); }

private:
    Sequence game;

    // Shows the question and returns once the box is gone; the caller then finds the answer in
    // global::choice. The question is held by reference over many frames, so it must outlive the
    // sequence, as the constants above do.
    static Sequence ask(const Talk& question) {
        say(question)->side = box_at::bottom;
        while (d_ex()) co_await frames(1);
    }
    // Rova falls through the machine into another room.
    Sequence fall_in() {
        constexpr int darkens_for = 45;  // frames
        mus_volume(global::currentsong[1], 0, darkens_for);
        scr_lerpvar(cover(colour::black, layer::before_texts, 0), &Instance::alpha, 0, 1, darkens_for);
        // One frame more than the fade, so the screen is black before the sounds go and the room
        // changes.
        co_await frames(darkens_for + 1);
        snd_free_all();
        enter_room(*this, room_ch3_gacharoom_unknown);
    }
    Sequence play() {
        hold_player(*this);
        // Offered when no gold prize is left and the flag is still 0. Declining changes nothing,
        // so the question returns at the next use. Accepting ends play() here, with the player
        // still held for the change of room.
        if (obj_ch3_gachapon::gold_left() == 0 && global::flag[flag_machine_was_used] == 0) {
            co_await ask(black_ball);
            if (global::choice == 0) co_return co_await fall_in();
        }
        // Skipped when the player can't afford a bet, as too_poor follows below in that case.
        if (obj_ch3_gachapon::gold_left() == 0 && global::flag[flag_points] >= least_stake) co_await ask(no_more_gold);
        // The first round asks offer, later ones once_more. The POINTs are checked before each
        // question: 150 with a bet of 100 leaves 50, and the loop ends without asking again.
        for (const Talk* question = &offer; global::flag[flag_points] >= least_stake; question = &once_more) {
            co_await ask(*question);
            if (global::choice != 0) break;
            const Ref<obj_bet_entry> entry = make<obj_bet_entry>();
            entry->side = box_at::bottom;
            entry->num = entry->minnum = least_stake;
            // With no gold left, the lowest and the highest bet are both 100, because
            // gold_chance() is 0 for any amount.
            entry->maxnum = obj_ch3_gachapon::gold_left() > 0 ? static_cast<int>(global::flag[flag_points]) : least_stake;
            entry->numinc = small_step;
            entry->biginc = big_step;
            entry->fasterovertime = true;
            while (entry->result == obj_numberentry::undecided) co_await frames(1);
            const int bet = entry->result;
            entry->destroy();
            // A refusal leaves the loop before any POINTs are taken.
            if (bet == obj_numberentry::refused) break;

            global::flag[flag_points] -= bet;
            snd_play(snd_coins);
            const Ref<obj_ch3_gachapon> machine = the<obj_ch3_gachapon>();
            machine->betPoints = bet;
            // Set after the bet, which give() reads during the turn. The wait below needs both
            // conditions: dispense covers the time until the machine's step() takes the order, con
            // the turn itself.
            machine->dispense = true;
            while (machine->dispense || machine->con != obj_ch3_gachapon::idle) co_await frames(1);
        }
        // Applies to a player who came with too little as well as to one who has just spent the
        // rest. Except for the fall, the ways out of play() pass through here and release the
        // player.
        if (global::flag[flag_points] < least_stake) co_await ask(too_poor);
        free_player_after_press(*this);
    }
};

static const Says at_the_machine{room_dw_ranking_b, "vending", [](Addressable&, int) -> Reply {
                                     the<obj_room_ranking_b>()->show_vending_prompt();
                                     return scene;
                                 }};
