// A maze with one long way through it. The guards are pairs: five with badges of one colour, one pair without. Each guard can bring the party to the
// other one of its pair. A single guard insists on helping.
#include <algorithm>
#include <utility>

#include "battle/controller.hpp"
#include "battle/state.hpp"
#include "core/colours.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/until.hpp"
#include "cutscene/speak_up.hpp"
#include "flags/cooking_show.hpp"
#include "flags/plot.hpp"
#include "flags/temporary.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/doors/tv_turn_off.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/effects.hpp"
#include "pictures/vovazo.hpp"
#include "rooms/studio.hpp"
#include "text/messages.hpp"
#include "text/talk.hpp"

namespace {

constexpr int vovazo_and_zezeruv = 137;
constexpr Colour cloth = rgb(33, 39, 124);

struct Badge {
    std::string_view tag;
    Colour colour;
};
// The tag is compared with a guard's extflag. A pair whose tag isn't listed here gets no badge,
// but its two guards still find each other by that tag.
constexpr Badge badges[] = {{"a", colour::yellow}, {"b", colour::red}, {"c", colour::purple}, {"d", colour::green}, {"e", colour::orange}};

const Talk need_help = {"guide_need_help", {"* You look like you need help. Do you need help?"}, {"#Yes", "#No"}};
const Talk right_away = {"guide_right_away", {"* Right away."}};
const Talk kitchen_again = {"guide_kitchen_again",
                            {{"daroz", 'K', "* The kitchen.^1 AGAIN."}, {"duzazi", 'J', "* We left it on the wrong side.^1 The right one is the right one."}}};
const Talk not_the_way = {
    "guide_not_the_way",
    {{"daroz", 'A', "* Nobody goes here on purpose.^1 Perfect."}, {"duzazi", 0, "* The way on is at the kitchen's far right^1, you know."}}};
const Talk stage_again = {
    "guide_stage_again",
    {{"daroz", 'K', "* The concert.^1 We were here AGES ago."}, {"duzazi", 2, "* Then we go right^1, to the kitchen^1, and out at its far end."}}};
const Talk in_a_circle = {
    "guide_in_a_circle",
    {{"daroz", 'M', "* Back at the CONCERT?^1 We ran in a circle?"}, {"duzazi", 2, "* A very exciting one!^1 The way on is right over there."}}};
const Talk insists = {"guide_insists",
                      {"* You look lost! You could use some help.", {"duzazi", '0', "* We are quite fine^1, thank you."}, "* That's what lost people SAY!"}};

}  // namespace

// What the friends say in the kitchen, in the maze and on the stage if the party has lost its way. Each text is shown once.
struct obj_word_beside_the_way : Object<obj_word_beside_the_way> {
    obj_word_beside_the_way() { visible = false; }
    void step() override { act.step(); }

private:
    struct Word {
        Room room;
        // One letter for each entrance, and any of them will do: "DF" fits a party that came in by
        // D or by F.
        std::string_view entrances;
        const Talk& talk;
        TempFlag is_said;
        bool about_kitchen;  // true: only if the party knows the kitchen
    };
    // The stage is listed twice, with different entrances, so one arrival can match only one of
    // the two.
    static constexpr Word words[] = {{room_dw_teevie_chef, "DF", kitchen_again, temp::kitchen_is_back, true},
                                     {room_dw_teevie_maze, "C", not_the_way, temp::maze_is_beside_the_way, true},
                                     {room_dw_teevie_rhythm, "E", stage_again, temp::stage_is_far_back, true},
                                     {room_dw_teevie_rhythm, "B", in_a_circle, temp::halls_lead_back, false}};

    Sequence act = notice();
    Sequence notice() {
        // Checked once, at the start. If the plot moves on while the party is in the room, this
        // object doesn't notice.
        if (global::plot != plot::in_the_west) co_return;  // the texts only fit this part of the story
        while (global::interact != 0) co_await frames(1);
        for (const Word& it : words) {
            if (it.about_kitchen && global::flag[flag_cook] == 0) continue;
            // entrance_number takes a string, so the single letter is wrapped as a view of length
            // 1.
            const bool came_so = std::ranges::any_of(it.entrances, [](char letter) { return global::entrance == entrance_number({&letter, 1}); });
            // The exchange has to stay last. It marks the text as said, and thanks to the short
            // circuit this happens only if room and entrance fit. Further to the front, it would
            // use up texts that were never shown.
            if (it.room != world::room() || !came_so || std::exchange(global::tempflag[it.is_said], Number(1)) != 0) continue;
            co_await speak_up(*this, it.talk);
        }
    }
};

struct obj_dw_teevie_maze_vovazopair : Object<obj_dw_teevie_maze_vovazopair, obj_interactablesolid> {
    int dir = 1;  // 0: he looks to the right
    FIELDS(dir)

    obj_dw_teevie_maze_vovazopair() {
        sprite = spr_vovazo_idle;
        frame_speed = 0.1;
    }
    void create() override {
        Parent::create();
        scr_darksize(this);
        scr_depth(this);
        // Starting from the position puts the guards' sparkles out of step with each other.
        siner = static_cast<int>(x + y);
    }
    void addressed() override {
        // Cleared even if the call is ignored below, so that it doesn't linger and start a talk
        // later.
        myinteract = interaction::off;
        // A sequence that still runs must not be replaced, since the new one would cut it off
        // halfway.
        if (global::interact != 0 || !act.over()) return;
        // Compares points inside the two figures, not their left edges. A guard at 100 counts as
        // 158 and a player at 150 as 168, so dir becomes 0 and the guard looks to the right.
        dir = x + 58 < the<obj_mainchara>()->x + 18 ? 0 : 1;
        act = extflag == "fight" ? insist() : offer();
    }
    void step() override { act.step(); }

    void draw() override {
        // The sparkles stand still while a talk or a scene holds the game.
        if (global::interact == 0) siner++;
        // A negative scale mirrors the sprite to the left of its origin. Starting one width
        // further right makes it cover the same place as before.
        draw::sprite(sprite, frame, dir == 0 ? x + width() : x, y, {dir == 0 ? -2.0 : 2.0, 2});
        for (const Badge& it : badges)
            if (it.tag == extflag) draw_badge(it.colour);
    }

private:
    int siner = 0;
    Sequence act;

    void draw_badge(Colour colour) const {
        const double left = x + 46 + (dir == 0 ? 6 : 0), top = y + 66;
        const auto block = [](double at_x, double at_y, double w, double h, Colour tint, double alpha = 1) {
            draw::sprite(spr_pxwhite, 0, at_x, at_y, {w, h, 0, tint, alpha});
        };
        // Two dark blocks form the badge: one of 6 by 8, and a narrow one that sticks out by 2
        // pixels above and below. The bright strip in the middle then goes on top.
        block(left, top, 6, 8, merge_colour(colour, cloth, 0.4));
        block(left + 2, top - 2, 2, 12, merge_colour(colour, cloth, 0.4));
        block(left + 2, top, 2, 8, colour);
        // One full wave takes about 188 calls, which is 30 times two pi.
        const double sparkles = std::sin(siner / 30.0);
        block(left + 2, top + 2, 2, 2, colour::white, 0.5 * sparkles);
        for (const double away : {0, 4}) block(left + away, top + away, 2, 2, colour::white, 0.25 * sparkles);
    }

    Sequence offer() {
        hold_player(*this);
        co_await say(need_help);
        if (global::choice != 0) {
            free_player(*this);
            co_return;
        }
        co_await say(right_away);
        co_await frames(4);
        Ref<obj_dw_teevie_maze_vovazopair> other;
        // The partner has the same tag but isn't this guard. It is used below without a check, so
        // a guard that makes this offer needs a partner in the room.
        for (obj_dw_teevie_maze_vovazopair& it : each<obj_dw_teevie_maze_vovazopair>())
            if (&it != this && it.extflag == extflag) other = it;
        // On this path the player isn't freed as after a "No". The holders are cleared instead,
        // and the effect made next takes over.
        clear_holders();
        make<obj_tvturnoff_reroriz>(0, 0, [&](obj_tvturnoff_reroriz& it) {
            it.kind = obj_tvturnoff_reroriz::within_room;
            it.targx = other->x - 32;
            it.targy = other->y + 74;
        });
    }

    Sequence insist() {
        hold_player(*this);
        co_await say(insists);
        // The marker takes the guard's place on the screen and is handed to the battle. It is a
        // separate object, so it can outlast the guard.
        const Ref<obj_marker> place = scr_dark_marker(x, y, sprite);
        visible = false;
        scr_battle(vovazo_and_zezeruv, battle_end::runs_back, {place});
        // Comes last because the running sequence is a member of the object that goes away.
        destroy();
    }
};
