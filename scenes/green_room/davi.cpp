// Davi behind the bar: an old plug with five sockets. He isn't allowed to touch the POINTs, so he sends customers to the machine.
#include "core/depth.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "flags/board.hpp"
#include "flags/night.hpp"
#include "flags/plot.hpp"
#include "flags/show.hpp"
#include "flags/studio.hpp"
#include "flags/texts.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/walking/player.hpp"
#include "party/equipment.hpp"
#include "party/gifts.hpp"
#include "party/items.hpp"
#include "pictures/green_room.hpp"
#include "pictures/people.hpp"
#include "rooms/green_room.hpp"
#include "scenes/green_room/changing_room.hpp"
#include "scenes/green_room/green_room.hpp"
#include "show/ranks.hpp"
#include "sounds/fanfares.hpp"
#include "sounds/items.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"
#include "text/slots.hpp"

namespace {

// Chooses what Davi says in two rooms and hands out one prize per board. At the bar, his Says
// looks for an uncollected prize first and then at the plot, and it ends in a dialogue or in the
// gift's own scene. The gift object owns that scene: hand_over() starts it, step() advances it,
// and the prize flag written at its end makes step() remove the gift. At the door in the changing
// room, he answers by plot and route, and asks the room object for longer scenes by setting its
// request fields. What he remembers is kept mainly in global flags.
const Talk greeting = {
    "green_davi_greeting",
    {"\\M1* Rova!^1 It's Davi^1, your old plug!^1 You and your brother carried me here from the library!",
     "* How are the folks in that town of yours?^1 Still lit?", "* They've got me running the store here.^1 You bring POINTs^1, you take ITEMs."}};
const Talk points_buy = {"green_davi_again", {"\\M1* POINTs buy ITEMs here^1, pal.^1 What'll it be?"}};
const Talk what_now = {"green_davi_what_now", {}, {"#I'll buy#something", "#Let's#talk", "Nothing#else"}};
const Talk use_the_machine = {"green_davi_use_the_machine",
                              {"\\M3* That's the spirit!", "\\M0* ...But use the machine over there.^1 The host doesn't like us touching the POINTs."}};
const Talk old_times = {"green_davi_old_times",
                        {"\\M0* Remember the game with the two chairs^1, and the blanket?", "* You were the captain.^1 Your friend was all of the pirates.",
                         "* And the laptop was the sea.^1 It hummed so nicely.", "* I was the ship's engine.^1 Nobody has ever let me be an engine since."}};
const Talk nothing_better = {"green_davi_nothing_better", {"* Kid^1, don't you got better to do than talking to little ol' me?"}};
const Talk house_is_yours = {"green_davi_house_is_yours", {"* Then go get 'em^1, kid.^1 Everything with a plug in this house is rooting for you."}};
const Dialogue at_the_bar{1258,
                          []() -> Reply {
                              go_on(global::flag[flag_davi_has_greeted] == 0 ? greeting : points_buy);
                              // Set after the line above has read it. The other way round, the
                              // greeting would never be heard.
                              global::flag[flag_davi_has_greeted] = 1;
                              return what_now;
                          },
                          [](int choice) -> Reply {
                              // The count goes up after the comparison, so the first request gets
                              // old_times and further ones get nothing_better. It lives in the
                              // room object, not in a global flag.
                              if (choice == 1) return the<obj_room_green_room>()->memories_told++ == 0 ? old_times : nothing_better;
                              // Choice 1 has already returned, so anything but 0 here is the last
                              // answer, "Nothing else".
                              return choice == 0 ? use_the_machine : house_is_yours;
                          }};

// --- Later he asks how the games were ---------------------------------------------------------------------------------------------

const Talk its_davi = {"green_davi_its_davi", {"\\M1* There you are^1, kid!^1 It's me^1, Davi^1, your old plug!"}};
const Talk how_was_it = {"green_davi_how_was_it", {"\\M1* Say.^1 How were the games^1, kid?"}, {"#Super fun", "#Eh"}};
const Talk appreciates = {"green_davi_appreciates",
                          {"\\M2* Well, good for you!^1 Really.", "* The host needs somebody who appreciates him.^1 I only charge him."}};
const Talk knew_it = {"green_davi_knew_it",
                      {"* I knew it.^1 There's something missing^1, isn't there?", "\\M2* Some action.^1 Some mystery.^1 Some FREEDOM.",
                       "* (Psst.^1 Get yourself into that room for S-Rankers...)\\S0"}};
const Talk real_game = {"green_davi_real_game",
                        {"* I knew it.^1 There's something missing^1, isn't there?", "\\M2* Good thing we've got the REAL game^1, kid.\\S0"}};
const Talk not_a_job = {"green_davi_not_a_job", {"\\M1* You look like me on a Monday^1, kid.^1 And I'm bolted to a bar."}};
const Dialogue how_were_the_games{1306,
                                  []() -> Reply {
                                      // This goes before the question instead of replacing it. A
                                      // player who never spoke to him at the bar hears both,
                                      // others just the question.
                                      if (global::flag[flag_davi_has_greeted] == 0) go_on(its_davi);
                                      global::flag[flag_davi_has_greeted] = 1;
                                      return how_was_it;
                                  },
                                  [](int choice) -> Reply {
                                      Number& verdict = global::flag[flag_verdict_on_games];
                                      // Stored one higher than the choice, because 0 means that he
                                      // has no answer yet: "Super fun" becomes 1 and "Eh" becomes
                                      // 2. A verdict once given is not overwritten.
                                      if (verdict == 0) verdict = choice + 1;
                                      if (choice == 0) return appreciates;
                                      // Both texts that can follow contain \S0, so slot 0 has to
                                      // hold the sound before either is returned.
                                      global::writersnd[0] = snd_twinkle;
                                      return global::flag[flag_sword_route] < night_is::over_again ? knew_it : real_game;
                                  }};

// --- His prizes: one for each board, by its rank -----------------------------------------------------------------------------------

const Talk bang_up_job = {"green_davi_bang_up_job", {"* Bang-up job getting ~1-rank!^1 Here^1, a little prize..."}};
// ~1 takes the rank letter and ~2 the place that is full, in the order in which hand_over() lists
// them.
const Talk too_many = {"green_davi_too_many",
                       {"* Bang-up job getting ~1-rank!^1 I've got a little prize...", "* ...you're holding too many \\cY~2\\cW.^1 Get rid of something?"}};
const Talk z_rank = {"green_davi_z_rank", {"* Z-rank^1, huh?", "* Well.^1 Everybody gets the gift.^1 Here."}};
const Talk empty_box = {"green_davi_empty_box",
                        {"* (The giftbox was empty.)", "* The host doesn't like that kind of playing^1, you know.", "* Says it \"ruins the box\".",
                         "* But me?^1 I know that look.^1 I've got five sockets for it.", "* Someday you'll do something electrifying."}};

// The id and the kind go together to scr_itemget_anytype_text. An id of 0 stands for no prize, and
// hand_over() then leads to the empty box.
struct Prize {
    int id;
    const char* kind;
};
constexpr Prize no_prize{0, ""};
// By rank, from Z to T
// clang-format off
constexpr Prize prizes[][6] = {
    {no_prize, {item::duveviro, "item"}, {item::revive_mint, "item"}, {item::revive_mint, "item"}, {armor::pink_ribbon, "armor"}, {armor::pink_ribbon, "armor"}},
    {no_prize, {armor::lode_stone, "armor"}, {item::tension_gem, "item"}, {item::tension_gem, "item"}, {armor::white_ribbon, "armor"}, {armor::white_ribbon, "armor"}}};
// clang-format on

constexpr Flag flag_prizes[] = {flag_board_1_prize, flag_board_2_prize};
// The comparison becomes 0 before concert_over and 1 from then on. It serves as index into prizes
// and flag_prizes and as offset from flag_board_rank, so these must keep the same board order.
int last_board() { return global::plot >= plot::concert_over; }
// This looks at the latest board alone. Once the plot reaches concert_over, the first board's flag
// no longer counts, and a prize left on the bar until then is replaced by the second board's.
bool keeps_a_prize() { return global::plot < plot::studio_empties && global::flag[flag_prizes[last_board()]] == 0; }

}  // namespace

// Davi wipes the bar. While he talks, his face depends on the marks \M1, \M2 or \M3 in the text.
struct obj_npc_davi : Object<obj_npc_davi, obj_npc_room> {
    // The mask stays the same while begin_step() keeps changing the sprite, so his outline for
    // collisions doesn't change with his face.
    obj_npc_davi() { mask = spr_npc_davi_clean; }
    void create() override {
        global::flag[flag_mood] = 0;
        Parent::create();
    }
    void begin_step() override {
        constexpr int a_stroke = 10;  // frames
        // The mood outlasts the text that set it, so it is put back to 0 once no talk is running.
        if (global::interact == 0 && !d_ex()) global::flag[flag_mood] = 0;
        // In a talk he holds still. Otherwise the two sprites alternate every ten frames: at frame
        // 25, 25 / 10 is 2, which is even, so he reaches out; at frame 37 it is 3, so he wipes.
        const bool reaches_out = myinteract != interaction::off || world::frame() / a_stroke % 2 == 0;
        const Sprite moods[] = {reaches_out ? spr_npc_davi_clean : spr_davi_wipes, spr_davi_glad, spr_davi_knowing, spr_davi_thrilled};
        // Mood 0 gives the wiping pair, and 1, 2 and 3 give glad, knowing and thrilled. The order
        // of moods must match the numbers in the \M marks.
        sprite = nearest_entry(moods, global::flag[flag_mood]);
        Parent::begin_step();
    }
};

// The gift is on the bar until Rova has received it.
struct obj_davis_gift : Object<obj_davis_gift> {
    obj_davis_gift() {
        sprite = spr_green_gift;
        frame_speed = 0;
    }
    void create() override {
        scr_darksize(this);
        depth = layer::standing_at(181);  // on the counter
    }
    void step() override {
        // Tested before the scene is advanced, so the gift goes in the first step after its flag
        // is written. It also goes at once in a room entered with nothing left to collect.
        if (!keeps_a_prize()) return destroy();
        opening.step();
    }

    Reply hand_over() {
        the<obj_npc_davi>()->remanimspeed = 0.2;  // his mouth moves as in other talks
        const Flag rank = flag_board_rank + last_board();
        // The rank is clamped before it becomes an index, so a flag outside the range from Z to T
        // still lands in the row. Anything below Z counts as Z and finds no_prize.
        const Prize& prize = prizes[last_board()][static_cast<std::size_t>(std::clamp<double>(global::flag[rank], rank::Z, rank::T))];
        if (prize.id == 0) {
            say(z_rank);
            opening = open("");
            return scene;
        }
        const Gift gift = scr_itemget_anytype_text(prize.id, prize.kind);
        // No scene starts and no flag is written, so the gift stays on the bar and he offers it
        // again at the next talk.
        if (gift.noroom) return {too_many, {scr_get_rank_letter(rank), gift.place}};
        say(bang_up_job, {scr_get_rank_letter(rank)});
        opening = open(gift.message);
        return scene;
    }

private:
    // The text is taken by value because the scene runs on over many frames, long after the Gift
    // in hand_over() is gone. A reference would dangle. An empty text means that the box is empty.
    Sequence open(std::string inside) {
        while (d_ex()) co_await frames(1);
        snd_play(snd_item);
        // Only hidden, since this object holds the running scene and still has to finish it.
        visible = false;
        co_await frames(30);
        if (inside.empty()) {
            say(empty_box);
        } else {
            // The message is a finished string and not a Talk, so it is put in slot 0 and the
            // dialogue is made by hand.
            msgset(0, inside);
            d_make();
        }
        while (d_ex()) co_await frames(1);
        the<obj_npc_davi>()->myinteract = interaction::off;  // he wipes the bar again
        free_player_after_press(*this);
        // Written last, because step() destroys the gift as soon as this flag is not 0, and the
        // scene would end with it. The values 1 and 2 tell a prize from an empty box, but both
        // count as collected.
        global::flag[flag_prizes[last_board()]] = inside.empty() ? 2 : 1;
    }
    Sequence opening;
};

namespace {

const Says davi{room_dw_green_room, "davi", [](Addressable&, int) -> Reply {
                    // The prize comes before all other talk. The gift can be relied on here
                    // because its step() removes it by this same test.
                    if (keeps_a_prize()) return the<obj_davis_gift>()->hand_over();
                    if (global::plot < plot::concert_over) return at_the_bar;
                    if (global::flag[flag_verdict_on_games] != 0) return not_a_job;
                    return how_were_the_games;
                }};

// --- In the stars' changing room, where he guards a door -----------------------------------------------------------------------------

const Talk stick_around = {"changing_davi_stick_around", {"* Stick around^1, kid^1, and you'll learn a thing or two.", "* Freedom is for big shots."}};
const Talk was_it_fun = {"changing_davi_was_it_fun",
                         {"* So?^1 Was it fun?", "* You look like a bulb that's been on all night.", "* The host almost came in^1, you know.",
                          "* I told him it's a broom closet.^1 He's afraid of brooms."}};
const Talk come_again = {"changing_davi_come_again", {"* That's enough for one night.", "* Come again next time."}};
const Talk real_fun = {"changing_davi_real_fun",
                       {"* Back for some real fun^1, huh?^1 The kind nobody keeps score of.",
                        "* Makes you think.^1 A whole Dark World^1, right in your own house.", "* You could have that every day^1, kid."}};
const Talk takes_it_back = {"changing_davi_takes_it_back", {"* Forget that^1, okay?^1 Don't know what I was saying there.", "* Must have been a surge."}};
const Talk not_finished = {"changing_davi_not_finished", {"* How did the game go?", "* ...That long a face?", "* Don't tell me you couldn't finish it."}};
const Talk s_rank_earlier = {"changing_davi_s_rank_earlier", {"* If only you'd gotten an S-Rank earlier^1, huh?"}};
const Talk the_last_one = {"changing_davi_the_last_one",
                           {"* Somebody was backstage?^1 Can't be.^1 I was on security.", "* ...I'm on security for as far as my cord goes.",
                            "* The host is getting nosy^1, kid.", "* He's counted my sockets.^1 Twice.", "* The next one has to be the last one."}};
const Talk feels_normal = {"changing_davi_feels_normal", {"* Ever feel completely normal?", "* Me neither.^1 I'm trying it out today."}};
const Talk resting = {"changing_davi_resting", {"* The show's over^1, kid.^1 This door is having a rest^1, and so am I."}};

// Picks his words for the time after the second board and, on the way, moves the matter of the
// door along. That happens before the texts are chosen, so it takes place whichever of them he
// ends up saying.
Reply talk_of_the_second_board(int talked) {
    Number& door = global::flag[flag_davi_and_the_door];
    // Remembered before door can change to 2 below. Otherwise the talk that makes the change would
    // already give takes_it_back, and real_fun would be skipped.
    const bool comes_back = door == 1;
    if (comes_back) {
        const Ref<obj_room_changing_room> here = the<obj_room_changing_room>();
        if (here->davi_is_moved) door = 2;
        else here->davi_move_start = true;
    }
    if (global::flag[flag_sword_route] == night_is::over_again) return talked ? feels_normal : the_last_one;
    if (global::flag[flag_ice_door_without_key] == 1) {
        // The first board's rank decides: with S or better, the remark about an earlier S-Rank
        // would make no sense, so he stops at not_finished. Below S, both texts follow each other.
        if (static_cast<int>(global::flag[flag_board_rank + 0]) >= rank::S) return not_finished;
        go_on(not_finished);
        return s_rank_earlier;
    }
    return comes_back ? real_fun : takes_it_back;
}
// The tests run from the most pressing to the most general. Until the door flag is set, he asks
// for the explaining scene whatever the plot is, and the reply itself has no text.
const Says davi_at_the_door{room_dw_changing_room, "davi", [](Addressable&, int talked) -> Reply {
                                if (global::flag[flag_davi_and_the_door] == 0) {
                                    the<obj_room_changing_room>()->davi_explain = true;
                                    return scene;
                                }
                                // The later stage has to be tested first. It also passes the test
                                // for concert_over below, so in the other order resting would
                                // never be said.
                                if (global::plot >= plot::studio_empties) return resting;
                                if (global::plot >= plot::concert_over) return talk_of_the_second_board(talked);
                                if (global::flag[flag_sword_route] == night_is::over) return talked ? come_again : was_it_fun;
                                return stick_around;
                            }};

}  // namespace
