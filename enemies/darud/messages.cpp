// What the host shouts in the panel while the party chooses.
#include "core/fresh.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "enemies/darud/host.hpp"
#include "flags/earlier_chapters.hpp"

namespace {

constexpr Text slogans[] = {{"* DON'T TOUCH THAT DIAL! THINGS ARE HEATING UP!", "host_slogan_1"},
                            {"* STAY TUNED! THE COUCH IS BOLTED TO THE FLOOR!", "host_slogan_2"},
                            {"* WE'LL BE RIGHT BACK! WE NEVER LEFT!", "host_slogan_3"},
                            {"* CALL NOW! THE PHONE IS ALSO A PRIZE!", "host_slogan_4"},
                            {"* \"MINIGAME\" IS UNDER ACT! IT PAYS WELL! ...WHO WROTE THIS CARD!?", "host_slogan_5"},
                            {"* COMING UP: A MAN EATS A LADDER! HE'S ON THE FOURTH RUNG!", "host_slogan_6"},
                            {"* MOTHER, IF YOU'RE WATCHING: TAPE THIS! NOT OVER MY BIRTHDAY!", "host_slogan_7"},
                            {"* THIS ROUND IS BROUGHT TO YOU BY SOUP! THANK YOU, SOUP!", "host_slogan_8"},
                            {"* WHO TOOK THE GRAND PIANO HOME!? IT HAS A SHOW AT NINE!", "host_slogan_9"},
                            {"* EVERY THIRD CALLER WINS! WE'VE HAD TWO SINCE MARCH!", "host_slogan_10"},
                            {"* TONIGHT'S LUCKY NUMBER IS BEHIND THE FRIDGE! GOOD LUCK, TOM!", "host_slogan_11"},
                            {"* THE WEATHER! ...IT'S A WINDOW! WE'VE OPENED A WINDOW!", "host_slogan_12"}};
constexpr Text smells[] = {{"* IS IT JUST ME, OR DOES THE STUDIO SMELL OF WARM DUST?", "host_smell_1"},
                           {"* IS IT JUST ME, OR DOES THE STUDIO SMELL OF PANCAKES?", "host_smell_2"},
                           {"* IS IT JUST ME, OR DOES THE STUDIO SMELL OF... NO, THAT'S ME.", "host_smell_3"}};
constexpr int audience_leaves = 7;  // turn
// Spoken in this order, one per turn from turn 7 to turn 10. If the finale or a remark on his hit
// points comes first, that turn's line is lost, because the index follows `turns`.
constexpr Text to_the_audience[] = {{"* HEY! WHERE'D THE THIRD ROW GO!? THE EXIT IS PAINTED ON!", "host_audience_1"},
                                    {"* I BOUGHT YOU PEOPLE HATS! WITH YOUR NAMES IN THEM!", "host_audience_2"},
                                    {"* FINE! GO! SEE WHO WAVES AT YOU FROM THE WINDOW!", "host_audience_3"},
                                    {"* ...THERE WAS A COAT ON A CHAIR. I COUNTED THAT ONE.", "host_audience_4"}};
constexpr Text in_the_machine{"* YOU KNOW WHO ELSE GOT LEFT IN A MACHINE!? ...NO? GOOD!", "host_machine"};
constexpr Text half{"* OUCH! H-HEY! WATCH WHERE YOU, UH, SWING THOSE THINGS! HAHA!", "host_half"},
    quarter{"* H-HEY, ANYONE NOTICED MY HP IS GOING DOWN!? ANYONE!?", "host_quarter"},
    nearly_gone{"* WHAT AN EVENT!! THE CONTESTANTS APPEAR TO BE KILLING ME!!", "host_nearly_gone"},
    grand_finale{"* ALRIGHT, YOU ASKED FOR IT! TIME FOR THE GRAND FINALE!", "host_grand_finale"};

bool knows_the_machine() {
    // One of the three flags is enough. The network flag has to be exactly 9; a higher value
    // doesn't count.
    constexpr int network_done = 9;
    return global::flag[flag_network] == network_done || global::flag[flag_disk_handed_over] == 1 || global::flag[flag_disk_kept] == 1;
}

}  // namespace

// Tries its sources by rank: finale, remark on hit points, audience, machine, then a random slogan
// or smell. A call can raise healthphase, so don't call it just to look at the text.
std::string obj_darud_enemy::message() {
    const auto choose_words = [this]() -> Text {
        const Ref<obj_darud_enemy_bg> stage = the<obj_darud_enemy_bg>();
        const double left = hp_share();
        const std::pair<double, Text> remarks[] = {{0.5, half}, {0.25, quarter}, {0.166, nearly_gone}};
        // healthphase 1 means no remark made yet, 4 that all three are. One call advances by one
        // at most: if his share drops from 0.6 to 0.1 and stays there, half, quarter and
        // nearly_gone fall due in three successive calls. `made` is unsigned, so a phase of 0
        // would become a huge number and fail the size test.
        const std::size_t made = static_cast<std::size_t>(healthphase - 1);
        const bool remarks_now = made < std::size(remarks) && left < remarks[made].first;
        // Counted before the finale is checked: a remark that falls due while the finale is
        // announced is used up and doesn't come later.
        if (remarks_now) healthphase++;
        if (stage && stage->total() >= obj_darud_enemy_bg::maxscore) return grand_finale;
        if (remarks_now) return remarks[made].second;
        if (const int turn = turns - audience_leaves; turn >= 0 && turn < static_cast<int>(std::size(to_the_audience))) return to_the_audience[turn];
        // Turn 11, right after the four lines to the audience.
        if (turns == audience_leaves + 4 && knows_the_machine()) return in_the_machine;
        // The values 1, 2 and 3 lead to a smell, about three calls in a hundred; 0 gives a slogan
        // like the rest.
        const int rarely = chance::whole(0, 99);
        return fresh(rarely >= 1 && rarely <= 3 ? std::span<const Text>(smells) : slogans);
    };
    return choose_words()();
}
