// The host's answers to "I love TV" and to resistance.
#include "battle/controller.hpp"
#include "enemies/darud/encore/host.hpp"

namespace {

// Answers, by the number of earlier battles that ended with "I love TV".
const std::vector<Text> to_love[] = {
    {{"That's right.", "encore_love_1"}, {"You love TV...&don't you?", "encore_love_2"}},
    {{"That's CORRECT!", "encore_love_again_1"}, {"Sorry, just needed&to hear it again!&Haha!", "encore_love_again_2"}},
    {{"Haha, that's right!!!", "encore_love_third_1"}, {"... but did you&really mean it?", "encore_love_third_2"}},
    {{"...", "encore_love_fourth_1"},
     {"No...", "encore_love_fourth_2"},
     {"It's NOT GOOD ENOUGH!!!", "encore_love_fourth_3"},
     {"This game's never&going to end&until you mean it!", "encore_love_fourth_4"}},
    {{"...", "encore_love_more_1"}, {"Zova, get another&take ready.", "encore_love_more_2"}},
};
const std::vector<Text> first_resistance = {
    {"Uh oh,&our contestants...", "encore_resist_1"}, {"...want to stay&for DINNER!", "encore_resist_2"}, {"You know what&THAT MEANS!", "encore_resist_3"}};
const std::vector<Text> last_resistance = {{"ENOUGH ALREADY!", "encore_resist_enough_1"},
                                           {"I've got a cake&in the OVEN!", "encore_resist_enough_2"},
                                           {"Zova! Back&to the board!", "encore_resist_enough_3"}};
// Counts the present time too: the first resistance gets its own speech, the second and third a
// short "wrong", and the fourth ends the battle.
constexpr int has_enough_after = 4;  // times

}  // namespace

// Shared by both ACTs. The flags are set before scr_wincombat() so that they already hold when the
// win is handled.
void obj_darud_board4_enemy::win() const {
    const Ref<obj_battlecontroller> battle = the<obj_battlecontroller>();
    battle->skipvictory = true;
    battle->silence = 0;  // the show continues without a pause
    scr_wincombat();
}

// The counter climbs while he answers, since count() works off the 3 points frame by frame. The
// battle is won whatever he says.
Sequence obj_darud_board4_enemy::hear_love() {
    co_await says(stringsetloc("* Everyone said I Love TV to Darud!", "encore_love"));
    ilovetv_increase += 3;
    // The last entry serves every later battle: with five entries, a count of 4 or more gives
    // index 4. The count is raised only after the answer, so the first time uses index 0.
    const int heard = std::min(global::board4ilovetvcount, static_cast<int>(std::size(to_love)) - 1);
    for (const Text& text : to_love[heard]) co_await tells(text);
    global::board4ilovetvcount++;
    win();
}

Sequence obj_darud_board4_enemy::hear_resistance() {
    co_await says(stringsetloc("* Everyone resisted!", "encore_resist"));
    resistcount++;
    // A named vector of the same type as the other two lets the choice below refer to a list
    // without copying it, and it lives on while the balloons are awaited.
    const std::vector<Text> wrong = {{"WRONG ANSWER!", "encore_resist_wrong"}};
    for (const Text& text : resistcount == 1 ? first_resistance : resistcount < has_enough_after ? wrong : last_resistance) co_await tells(text);
    // A win by resistance leaves board4ilovetvcount as it was, so it doesn't move his answers to
    // love along.
    if (resistcount >= has_enough_after) win();
}
