// Rozozi's words before his attack. A new phase is announced here, and the attack of the same turn already belongs to it.
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "enemies/rozozi/rozozi.hpp"
#include "flags/temporary.hpp"

namespace {

// Spoken whole, balloon after balloon, on his first turn if no try has been lost.
const std::vector<Text> first = {{"Yes, yes! Non-violense!&Bigge 'ups', my friends.", "rozozi_first_1"},
                                 {"Now for my ACT,&I shalt hire people,", "rozozi_first_2"},
                                 {"to shooteth you.", "rozozi_first_3"}};
// His words after lost tries, by their number. The last one repeats.
constexpr Text once_more[] = {{"Guyse! The usuale!", "rozozi_again_1"},
                              {"Again the guns,&Guyse. Aimeth&LOWER this time.", "rozozi_again_2"},
                              {"My Guyse hath asked&for Overtime.&I hath ACTed deaf.", "rozozi_again_3"}};
// For the turn after the first, unless that turn brings a new phase, whose speech goes first.
constexpr Text dizura_bothers{"Dizura, don'st bother&Lesser Daddy when he's&harming your friends.", "rozozi_second"};
const std::vector<Text> more_guys = {{"It's fine...", "rozozi_more_guys_1"},
                                     {"Not only do&I have more&guys where that&came from,", "rozozi_more_guys_2"},
                                     {"but I also have&more cards!", "rozozi_more_guys_3"}};
const std::vector<Text> love = {{"Okay, you may&hath recruitedst&away some of&my Goones.", "rozozi_love_1"},
                                {"But can thou&defeast...&The powere...&of Love?", "rozozi_love_2"},
                                {"Honeyes!!!&Oh my Honeyes!!!!", "rozozi_love_3"}};

// One per turn while the guests fight. When these are used up, only_guns or not_looking follows. The last one of about_love repeats.
constexpr Text about_salaries[] = {
    {"Fretteth noth, my Recruitse.&From nowst on, thine Salarye&shall be Most Resplendent.", "rozozi_salary_1"},
    {"You see-eth, I hath secretly&\"Trading Cards\" with TV GUY...&One \"Rules Card\" for his&\"Debith Card\".", "rozozi_salary_2"},
    {"TV guy shall Learnst&about his missing&Debith Card when&he looketh in his&wallet.", "rozozi_salary_3"},
    {"But as his 2nd in command,&Surely Mr. TV shalt&Approveth, and teacheth&me the ways of his \"PIN\".", "rozozi_salary_4"},
    {"So yese. Thoun shalth not&gettingeth Paid yet.", "rozozi_salary_5"}};
constexpr Text only_guns{"No violense...&Only Gun's.", "rozozi_guns_1"}, not_looking{"Hope these Guyse&have Gun's. I'm&not Lookinge.", "rozozi_guns_2"};
// talks() limits its index to 3, the last line here. If lines are added or removed, that limit
// must change too.
constexpr Text about_love[] = {{"I feelst it. Mm.&We're strongere,&We're growinge,&As a Throuple.", "rozozi_throuple_1"},
                               {"I'm so proude to be dating&the Sun AND the Moon...&What? You're not the Moon?&You're a CLOUD? WHAT?", "rozozi_throuple_2"},
                               {"Guyse, I've beenst Traininge&thou with yon Pointere all&day. Try a LITTLE harder?", "rozozi_throuple_3"},
                               {"Beholde...&Yon powere of LOVE!", "rozozi_throuple_4"}};

}  // namespace

Sequence obj_rozozi_ch3_enemy::says_one(Text line) { co_await balloon_says(x - 10, global::enemy[myself].y - 10, line()); }
// The list is taken by value because the sequence waits between balloons. Its own copy lasts
// through the waits, while a reference to a temporary list would be dead after the first.
Sequence obj_rozozi_ch3_enemy::says_all(std::vector<Text> lines) {
    for (const Text& line : lines) co_await says_one(line);
}

// The order of the cases matters: a new phase is announced before the number of the turn is looked
// at, and the ordinary lines come last. Guests are invited on the first turn and at each new
// phase.
Sequence obj_rozozi_ch3_enemy::talks() {
    // Keeps the old phase for comparison. On the following turn both values are equal, so an
    // announcement isn't repeated.
    const int before = std::exchange(phase, next_phase);
    if (phase == love_phase && before < love_phase) {
        co_await says_all(love);
        co_await invites_guests();
    } else if (phase == yarn_phase && before < yarn_phase) {
        co_await says_all(more_guys);
        co_await shows_more_cards();
        co_await invites_guests();
    } else if (turn == 0) {
        // A flag of 1 gives 0 lost tries and the full speech. A flag of 3 gives 2, and so the
        // second line of once_more. From three lost tries on, the index stays at 2.
        const int lost = static_cast<int>(global::tempflag[temp::cook_has_asked]) - 1;
        if (lost > 0) co_await says_one(once_more[std::min(lost, 3) - 1]);
        else co_await says_all(first);
        co_await invites_guests();
    } else if (turn == 1) {
        co_await says_one(dizura_bothers);
    } else if (phase == love_phase) {
        // The index is the count before it goes up: 0, 1, 2, 3, and then 3 again for each later
        // turn.
        co_await says_one(about_love[std::min(love_talks++, 3)]);
    } else {
        // The count is shared by the planes and the yarn phase. If three salary lines were used up
        // among the planes, the yarn phase goes on with the fourth. After the fifth, the phase
        // decides which closing line is repeated.
        const int next = small_talks++;
        co_await says_one(next < 5 ? about_salaries[next] : phase == planes_phase ? only_guns : not_looking);
    }
}
