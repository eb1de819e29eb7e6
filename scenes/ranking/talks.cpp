// Texts of the hall of ranks and of the arcade.
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "flags/encore.hpp"
#include "flags/minigames.hpp"
#include "flags/show.hpp"
#include "overworld/answers/says.hpp"
#include "party/shop/vending.hpp"
#include "rooms/studio.hpp"
#include "scenes/ranking/arcade.hpp"
#include "scenes/ranking/hub.hpp"
#include "scenes/ranking/toll.hpp"
#include "show/point_display.hpp"
#include "show/ranks.hpp"
#include "sounds/items.hpp"
#include "text/dialogue/dialogue.hpp"

// These stand outside the unnamed namespace on purpose: declared inside it, they would be new
// types of this file and not the machines that open() has to make.
struct obj_shop_vending_reverse;
struct obj_shop_vending_ranking;

namespace {

// The reference is taken without a check, so the room's object must exist when a talk asks for it.
// The talks that use it belong to room_dw_ranking_hub.
obj_room_ranking_hub& hub() { return *the<obj_room_ranking_hub>(); }
// Answers with a scene in place of a text: the new value of `con` tells the room's object which
// one to play, and `scene` as the reply says that no text follows from here.
Reply begin(obj_room_ranking_hub::Scene which) {
    hub().con = which;
    return scene;
}

// --- The clerk ------------------------------------------------------------------------------------------------------------------

const Talk welcome = {"ranking_clerk_welcome",
                      {"* Welcome to the ABC-Rank rewards room.", "* How may we assist you today?"},
                      {"#My rank,#my rewards?", "#What's in#each door?", "Don't"}};
// The choices must stay in the same order as those of `welcome`, because `menu` answers both by
// number.
const Talk again = {"ranking_clerk_again", {"* How may we assist you?"}, {"#My rank,#my rewards?", "#What's in#each door?", "Don't"}};

const Talk amazing = {"ranking_clerk_a", {"* On the previous Board^1, you earned RANK A. You're AMAZING!", "* This means you can use door A^1, B^1, and C!"}};
const Talk brave = {
    "ranking_clerk_b",
    {"* On the previous Board^1, you earned RANK B. How BRAVE!", "* This means you can use door B^1, and C!", "* I'm sure you can earn Rank A next time!"}};
const Talk cringe = {
    "ranking_clerk_c",
    {"* On the previous Board^1, you earned RANK C. You're CRINGE!", "* You are only allowed to use door C!", "* Let's try harder next time!"}};
// ~1 becomes the letter of the rank. It is "S" for a counterfeit, and otherwise the letter that
// belongs to the value in the board's flag.
const Talk star = {"ranking_clerk_star",
                   {"* On the previous BOARD^1, you earned RANK ~1. You're a STAR!", "* This means you can use door A^1, B^1, and C!",
                    "* We also recommend checking out our Star Changing Room.", "* Look in the \"S\" Door in the Green Room below. Enjoy!"}};
const Talk the_doors = {"ranking_clerk_doors",
                        {"* A-Door is for ARCADE. You can replay a PHYSICAL CHALLENGE for fun.",
                         "* B-Door is for BALL MACHINE. Spend points to earn random prizes!", "* C-Door is for COOLER. Feel free to have a drink."}};

// The counterfeit is asked about first, so it hides the real rank: with rank C in the flag and an
// active counterfeit, the clerk still gives the star text with an "S".
Reply about_the_rank() {
    if (hub().counterfeit_active()) return {star, {"S"}};
    switch (static_cast<int>(global::flag[hub().board_flag()])) {
        case rank::A: return amazing;
        case rank::B: return brave;
        case rank::C: return cringe;
        // Any value other than A, B or C ends up here. The letter is looked up from the flag, so
        // one text serves for several ranks.
        default: return {star, {scr_get_rank_letter(hub().board_flag())}};
    }
}
// std::exchange() returns the old value of `greeted` and sets it to true in one go. The first talk
// therefore finds false and gives `welcome`, and later ones give `again`. The hub's object holds
// the value, so it lasts as long as that object does.
const Dialogue menu{1333, []() -> Reply { return std::exchange(hub().greeted, true) ? again : welcome; },
                    [](int choice) -> Reply { return choice == 0   ? about_the_rank()
                                                     : choice == 1 ? Reply(the_doors)
                                                                   : nothing; }};
// Objects at this level are built from top to bottom, so a Says has to stand below the Talk or
// Dialogue that it is made from.
const Says clerk{room_dw_ranking_hub, "vovazo", menu};
const Talk silence = {"ranking_z_silence", {"* ...^1 (He nods at the open curtain on the right.)"}};
// While the way is closed, he starts his scene each time he is spoken to. Once the flag is above
// 0, he just points to the curtain.
const Says clerk_of_z{room_dw_ranking_hub, "z_rank",
                      [](Addressable&, int) -> Reply { return global::flag[flag_z_way_open] > 0 ? Reply(silence) : begin(obj_room_ranking_hub::z_talk); }};

// --- Others in the hall -------------------------------------------------------------------------------------------------------------

const Talk shone = {"ranking_rerozi_shone", {"* Thanks for shining a little light on my life.^1 It's usually the other way round."}};
// Works like the clerk of Z, but any value other than 0 counts as advice given.
const Says rerozi{room_dw_ranking_hub, "rerozi",
                  [](Addressable&, int) -> Reply { return global::flag[flag_rerozi_advised] != 0 ? Reply(shone) : begin(obj_room_ranking_hub::rerozi_alone); }};
// One function serves for both vending machines, and the template argument says which is made. The
// parameters have no names because they aren't needed; they are there to fit the form of function
// that Says takes.
template <class Machine>
Reply open(Addressable&, int) {
    // The machine is placed at the upper left corner of the view, wherever the room has scrolled
    // to, and takes over from the talk.
    make<Machine>(camerax(), cameray());
    return scene;
}
const Says vending{room_dw_ranking_hub, "vending", open<obj_shop_vending_reverse>};
const Says exchange{room_dw_ranking_hub, "vending_exchange", open<obj_shop_vending_ranking>};

// --- Doors -----------------------------------------------------------------------------------------------------------------------------

const Talk aluminum = {"ranking_locked_a",
                       {"* (The A-rank room..^1. it's shut tightly with aluminum bars.)", "* (You hear the desperate clatter of lost fun...)"}};
const Talk barium = {"ranking_locked_b",
                     {"* (The B-rank room..^1. it's shut tightly with barium bars.)", "* (You hear the desperate bouncing of prizes trapped inside...)"}};
const Talk carbon = {"ranking_locked_c",
                     {"* (The C-rank room..^1. it's shut tightly with carbon-fiber bars.)", "* (You hear the desperate slurping of those trapped inside...)"}};
// The locked doors look at no rank themselves. Each gives its text whenever it is spoken to.
const Says door_a{room_dw_ranking_hub, "locked_door_a", aluminum};
const Says door_b{room_dw_ranking_hub, "locked_door_b", barium};
const Says door_c{room_dw_ranking_hub, "locked_door_c", carbon};

// --- The arcade ----------------------------------------------------------------------------------------------------------------------------

const Talk coming_soon = {"arcade_poster_coming_soon", {"* (\"COMING SOON!\")"}};
const Talk locked = {"arcade_door_locked",
                     {"* (\"COMING SOON ON BOARD 2!\")",
                      {"duzazi", 'J', "* Wonder what we'll end up playing...?"},
                      {"daroz", 'K', "* Guess a game about a giant question mark..."}}};
const Says poster{room_dw_ranking_a, "poster_coming_soon", coming_soon};
const Says door{room_dw_ranking_a, "door_locked", locked};

const Talk no_score = {"arcade_no_score", {"* (No high scores recorded^1! Give it a shot!)"}};
const Talk best_score = {"arcade_best_score", {"* (Your highest score is ~1!)", "* (Your highest rank is ~2!)"}};
// Shared by the cooking and the rock poster, which differ just in their two flags. The values fill
// ~1 and ~2 in the order of the list, so score must come before rank.
Reply scr_get_high_score_text(Flag score, Flag rank) {
    const double best = global::flag[score];
    // A score of 0 counts as never played, so the rank's flag isn't read before there is a result
    // to go with it.
    if (best <= 0) return no_score;
    return {best_score, {as_value(best), scr_get_rank_letter(rank)}};
}

const Talk cooking_poster = {
    "arcade_poster_chef", {"* (It's a poster for COOKING CHALLENGE.^1 The egg has signed it.)"}, {"#Check scores", "#Tips and Tricks", "Nothing"}};
const Talk cooking_tips = {
    "arcade_tips_chef",
    {"* (COOKING CHALLENGE: tips and tricks.)", "* (The taller the stack you throw^1, the more it's worth.)",
     "* (Special guests pay more.^1 They can afford it.)", "* (Jump over a fire: 2 points.)", "* (Catch food while you jump: 1 point.)"}};
const Talk rock_poster = {"arcade_poster_band",
                          {"* (It's a poster for ROCK VIDEO.^1 That's not the guitar.^1 It's the stunt double.)"},
                          {"#Check scores", "#Tips and Tricks", "Nothing"}};
const Talk rock_tips = {"arcade_tips_band",
                        {"* (ROCK VIDEO: tips and tricks.)", "* (Hit a note right on time^1, and it turns gold:^1 extra points.)",
                         "* (Left and right play notes^1, too.)", "* (Hold the button for long notes.)"}};

const Talk monster_soon = {"arcade_poster_coming_soon_monster", {"* (\"COMING SOON!\")", "* (..^1. However^1, it seems you can play it immediately.)"}};
const Says about_what_comes{room_dw_ranking_a, "poster_coming_soon_zidoduduru", monster_soon};
const Talk monster_poster = {
    "arcade_poster_arena", {"* (It's a poster for MONSTER MOVIE.^1 The monster is still a question mark.)"}, {"#Check scores", "#Tips and Tricks", "Nothing"}};
const Talk monster_tips = {"arcade_tips_arena",
                           {"* (Bash everything.^1 If it's a house^1, bash it^1, too.)", "* (Destroy ALL houses in one attack^1, and you get bonus POINTs.)",
                            "* (The highest scores go to those who survive to the end.)", "* (There is no reward for a high score.)"}};
const Talk best_time = {"arcade_best_time", {"* (Your highest score is ~1!)", "* (Your highest rank is ~2!)", "* (Your clear time is ~3!)"}};
// The arena has a function of its own because its text takes a third value, the clear time. The
// test for a missing score is the same as in scr_get_high_score_text().
Reply best_of_arena() {
    if (global::flag[flag_arena_score] <= 0) return no_score;
    // The flag holds seconds. The cast drops any fraction, and % needs whole numbers.
    const int seconds = static_cast<int>(global::flag[flag_arena_time]);
    // The seconds are padded to two digits and the minutes are not: 125 becomes 2:05 and 600
    // becomes 10:00. There are no hours, so 3725 is shown as 62:05.
    return {best_time, {as_value(global::flag[flag_arena_score]), scr_get_rank_letter(flag_arena_rank), fmt::format("{}:{:02}", seconds / 60, seconds % 60)}};
}
// The three posters answer alike: 0 shows the scores, 1 the tips, and 2 ends the talk. The flags
// are read when the player chooses, so a score from a game just played is already there.
const Dialogue monster_scores{1343, monster_poster, [](int choice) -> Reply {
                                  if (choice == 0) return best_of_arena();
                                  return choice == 1 ? Reply(monster_tips) : nothing;
                              }};
const Says about_monsters{room_dw_ranking_a, "poster_zidoduduru", monster_scores};

const Dialogue cooking_scores{1339, cooking_poster, [](int choice) -> Reply {
                                  if (choice == 0) return scr_get_high_score_text(flag_chef_score, flag_chef_rank);
                                  return choice == 1 ? Reply(cooking_tips) : nothing;
                              }};
const Dialogue rock_scores{1341, rock_poster, [](int choice) -> Reply {
                               if (choice == 0) return scr_get_high_score_text(flag_concert_score, flag_concert_rank);
                               return choice == 1 ? Reply(rock_tips) : nothing;
                           }};
const Says about_cooking{room_dw_ranking_a, "poster_chef", cooking_scores};
const Says about_rock{room_dw_ranking_a, "poster_band", rock_scores};

// Looks through the arcade's doors and starts the game at the one whose game_type equals `game`.
// The names given below must therefore be spelled exactly as the doors have them. Games without a
// choice of mode leave the difficulty at 0.
Reply start(std::string_view game, int difficulty = 0) {
    for (obj_dw_ranking_minigame_door& it : each<obj_dw_ranking_minigame_door>())
        if (it.game_type == game) it.start_game(difficulty);
    return scene;
}
const Talk cook = {"arcade_door_chef", {"* (It's the door to the COOKING SHOW^1! Play it!?)"}, {"#Play#COOKING SHOW", "#Quit"}};
const Talk rock = {"arcade_door_band", {"* (It's the door to the ROCK VIDEO^1! Play it!?)"}, {"#Play#ROCK VIDEO", "#Quit"}};
const Talk mode = {"arcade_door_band_mode", {"* (Which mode will you play on?)"}, {"#Normal#Mode", "#Difficult#Mode", "Don't play"}};
const Dialogue play_chef{1345, cook, [](int choice) -> Reply { return choice == 0 ? start("chef") : nothing; }};
// The number leads on to another dialogue, here to play_band_in, which asks for the mode. The two
// numbers have to be changed together.
const Dialogue play_band{1347, rock, [](int choice) -> Reply { return choice == 0 ? Reply(1349) : nothing; }};
// The choice itself is the difficulty: 0 is Normal and 1 is Difficult. The third answer, 2, fails
// the test and starts nothing, so a new mode would have to go before "Don't play" and raise the
// limit.
const Dialogue play_band_in{1349, mode, [](int choice) -> Reply { return choice < 2 ? start("band", choice) : nothing; }};
const Talk mystery = {"arcade_door_mystery", {"* (It's the door to the MYSTERY GAME^1! Play it!?)"}, {"#Play#MYSTERY GAME", "#Quit"}};
const Talk monster = {"arcade_door_monster", {"* (It's the door to the MONSTER MOVIE^1! Play it!?)"}, {"#Play#MONSTER MOVIE", "#Quit"}};
// The flag is read each time the question is asked, so the door drops the name MYSTERY GAME as
// soon as the flag is 1. Both texts offer the same two choices in the same order, and one answer
// function does for both.
const Dialogue play_arena{1353, []() -> Reply { return global::flag[flag_arena_opened] == 1 ? monster : mystery; },
                          [](int choice) -> Reply { return choice == 0 ? start("zidoduduru") : nothing; }};
const Says to_the_arena{room_dw_ranking_a, "door_zidoduduru", play_arena};

const Talk locked_game = {"arcade_toll",
                          {"* Hey^1, hey^1! This here's an extra special game..^1. It's LOCKED^1, you know!", "* That is..^1. unless you pay 500 POINTs."},
                          {"#Pay#500 points", "#Don't"}};
const Talk handed_over = {"arcade_toll_paid", {"* (You handed over 500 POINTs.)"}};
const Talk real_gamer = {"arcade_toll_not_paid", {"* Seriously? A REAL gamer would pay ANY transaction!"}};
// The function that picks the text also makes the display of POINTs, so it is there by the time
// the question is asked.
const Dialogue toll{1351,
                    []() -> Reply {
                        make<obj_pointdisplay>();
                        return locked_game;
                    },
                    [](int choice) -> Reply {
                        if (choice != 0) return real_gamer;
                        // This takes the POINTs, if there are enough, and notes the result in the
                        // toll's object. The answer is the same in both cases; how it went comes
                        // out in that object's scene, which waits until the talk is over.
                        the<obj_arena_toll>()->ask_for_money();
                        snd_play(snd_coins);
                        return handed_over;
                    }};
// obj_arena_toll::prepare() gives the same string to the readable it puts before the door. If one
// is renamed, the other must be, too.
const Says lock{room_dw_ranking_a, "unlock_zidoduduru", toll};

const Says to_the_kitchen{room_dw_ranking_a, "door_chef", play_chef};
const Says to_the_concert{room_dw_ranking_a, "door_band", play_band};

}  // namespace
