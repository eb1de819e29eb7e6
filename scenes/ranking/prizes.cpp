/*
 * Holds the prizes of the ball machine and picks the words for the one that was won. The list
 * gives each prize its kind and id, the look of its ball and, if it can be won just once, the flag
 * that marks it as won. tell_of_prize() goes by the picture and not by the kind: the statue, the
 * white capsule, the paper and Dizura have talks of their own, and any other prize gets the plain
 * message in `received`. Nothing is handed out here; the caller passes in where the prize was put.
 */
#include "scenes/ranking/prizes.hpp"

#include "core/colours.hpp"
#include "core/numbers.hpp"
#include "core/one_of.hpp"
#include "flags/ranking.hpp"
#include "party/equipment.hpp"
#include "party/items.hpp"
#include "party/keyitems.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"
#include "text/speakers.hpp"

namespace {

// The gold prizes use a run of flags that starts at flag_gold_prizes, so each needs its own
// number: revive_mint, with 3, is marked by flag_gold_prizes + 3. If two shared a number, winning
// one would mark both as won.
constexpr Prize gold(std::string_view kind, int id, int number) {
    return {.kind = kind, .id = id, .ball = colour::yellow, .won = flag_gold_prizes + number, .is_gold = true};
}

// --- Fortunes --------------------------------------------------------------------------------------------------------------------

const Talk a_fortune = {"prize_fortune", {"* You received a FORTUNE..."}};
const Talk fortunes[] = {{"fortune_slobber", {"* (The paper is full of dog slobber.)"}},
                         {"fortune_croaker", {"* (\"FIND THE X^1, OR THE X FINDS YOU!^1 The Mad Croaker.\")"}},
                         {"fortune_mumbles", {"* (\"Mmh..^1. one puzzle..^1. the other puzzle..^1. hold hands..^1. mmh.\")"}},
                         {"fortune_spender", {"* (\"You have a rare talent.^1 Others would have stopped putting POINTs in here.\")"}},
                         {"fortune_spirits", {"* (\"Praised be the water spirits that are trapped in the coolers!\")"}},
                         {"fortune_chair", {"* (\"Stay on your feet.^1 A chair will attack.\")"}},
                         {"fortune_spotlight", {"* (\"When the spotlight comes your way^1, take it.^1 It's worth money.\")"}},
                         {"fortune_ranks",
                          {"* (\"The ranks^1, from the lowest up:^1 C^1, B^1, A^1, S...\")", "* (\"...and T^1, for TV.\")",
                           "* (\"T is only for bragging rights.\")", "* (\"Anything lower than C is asking for trouble.\")"}},
                         {"fortune_weapons", {"* (\"There are no weapons in the GAME.\")"}},
                         {"fortune_deja_vu", {"* (You feel deja vu.)", "* (The handwriting can't be read.)", "* (You feel deja vu.)"}},
                         {"fortune_postcard", {"* (It's a musical postcard from an island^1, by the FLYING ACES.)", "* (The music gets old fast.)"}},
                         {"fortune_triangle", {"* (There was a triangle inside.)", "* (You returned it to the machine.)"}}};

// --- The rest ----------------------------------------------------------------------------------------------------------------------

const Talk he_is_an_item = {"prize_dizura", {{"dizura", 0, "* Ho ho ho^1, I'm an item!"}}};
const Talk golden_host = {"prize_statue",
                          {"* (You got a GOLDEN DARUD STATUE!)",
                           {"daroz", 2, "* Okay^1, who called dibs on THAT?"},
                           {"duzazi", 'J', "* I..^1. think it was nobody^1, Daroz."},
                           "* (Guess it can go in your room...?)"}};
const Talk white_capsule = {
    "prize_white_capsule",
    {"* (There's something in this white capsule!)", "* (It's fuzzy...)", "* (It's fluffy...)", "* (..^1. did you get an item or not?)"}};

}  // namespace

// Paper fills three balls and every other entry one, so the 13 ordinary prizes make 15 balls, and
// the five of gold bring the full list to 20. An empty kind means that the prize is no item, and
// its picture alone decides what is said.
const std::vector<Prize> prizes = {
    {.kind = "item", .id = item::duveviro},
    {.kind = "points", .id = 100},
    {.kind = "key", .id = key::dizura, .ball = colour::blue, .picture = Prize::dizura},
    {.kind = "", .ball = colour::green, .picture = Prize::paper, .balls = 3},
    {.kind = "", .ball = colour::green, .picture = Prize::statue, .won = flag_golden_statue},
    {.kind = "item", .id = item::glowshard},
    {.kind = "item", .id = item::deluxe_dinner},
    {.kind = "item", .id = item::duveviro},
    {.kind = "item", .id = item::tv_slop},
    {.kind = "armor", .id = armor::ginger_guard},
    {.kind = "item", .id = item::dog_dollar, .ball = colour::white, .picture = Prize::fluff, .won = flag_white_capsule},
    {.kind = "points", .id = 200},
    {.kind = "points", .id = 50},
    gold("armor", armor::darud_tie, 0),
    gold("item", item::exec_buffet, 1),
    gold("item", item::tension_max, 2),
    gold("item", item::revive_mint, 3),
    gold("armor", armor::blue_ribbon, 4),
};
// It has no flag, so it can be given any number of times.
const Prize consolation{.kind = "points", .id = 101, .ball = colour::yellow, .is_gold = true};

Ref<obj_dialoguer> tell_of_prize(const Prize& prize, const std::string& received) {
    if (prize.picture == Prize::statue) return say(golden_host);
    if (prize.picture == Prize::fluff) return say(white_capsule);
    if (prize.picture == Prize::paper) {
        // The box of the opening line is kept because the caller gets that one back. The fortune
        // is drawn anew for each paper, so the same one can turn up twice.
        const Ref<obj_dialoguer> box = say(a_fortune);
        go_on(chance::one_of(fortunes));
        return box;
    }
    if (prize.picture == Prize::dizura) {
        // His own line comes first, and `received` follows it.
        const Ref<obj_dialoguer> box = say(he_is_an_item);
        go_on(received);
        return box;
    }
    // The speaker and the message have to be set before d_make() opens the box.
    scr_speaker("no_name");
    msgset(0, received);
    return d_make();
}
