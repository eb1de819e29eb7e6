// Texts between the church and the town hall. The church is being painted, so all stay outside.
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/says.hpp"
#include "pictures/people.hpp"
#include "rooms/town.hpp"
#include "text/dialogue/dialogue.hpp"

namespace {

// Gives the people outside the church their lines, and holds two texts for the shelter and a
// conversation with Father Rirev. A Says takes either one Talk, or a function that picks a Talk
// from the count it is handed. The conversation works by number instead: it opens with a question
// and answers by the index of the chosen label.
constexpr Room here = room_town_church;

const Talk boasts = {"rovod_boasts",
                     {"* I'm gonna climb ALL of it!", "* I was up there yesterday^1, too!^1 Nobody was looking!", "* It was even HIGHER yesterday!"}};
// Takes a Talk and not a function, so he boasts the same three lines at each visit.
const Says rovod{here, spr_npc_rovod, boasts};

const Talk red_cap = {"icecap_red", {"* ROVOD!^1 ROVOD!", "* He let me hold his jacket!"}};
const Talk green_cap = {"icecap_green", {"* ROVOD!^1 ROVOD!", "* He knows my name!^1 He thinks it's Greg!"}};
const Talk blue_cap = {"icecap_blue", {"* ROVOD!^1 ROVOD!", "* What are we cheering for?"}};
// The sprite decides who says what: the r sprite has to stay with red_cap, g with green_cap and b
// with blue_cap.
const Says first_cap{here, spr_npc_icecap_r, red_cap}, second_cap{here, spr_npc_icecap_g, green_cap}, third_cap{here, spr_npc_icecap_b, blue_cap};

const Talk cloud_white = {"rgbun_cloud_white", {"* It was \"cream\".^1 Now it'll be \"cloud\".^1 The whole family cried."}};
const Talk paints = {"rgdragon_paints", {"* It's white.^1 It was white."}};
const Says chooses{here, spr_npc_rgbun, cloud_white}, has_to_paint{here, spr_npc_rgdragon, paints};

const Talk in_the_tree = {"rabbitkid_in_the_tree", {"* We played ball^1, and the tree caught it.", "* Now it's the tree's turn^1, and it WON'T THROW."}};
const Talk cheater = {"rabbitkid_cheater", {"* That tree is a cheater."}};
// A count of 0 is false in C++ and gives in_the_tree; 1 or more gives cheater, which makes sense
// only after the story of the ball. The Addressable isn't used, so it has no name.
const Says lost_ball{here, spr_npc_rabbitkid, [](Addressable&, int talked) -> Reply { return talked ? cheater : in_the_tree; }};

const Talk open_space = {"rainykid_open_space", {"* Mama says^1, open space is good for kids.", "* You can see the rain from far away."}};
const Talk sometimes_not = {"rainykid_sometimes_not", {"* Sometimes it sees YOU."}};
// The second text finishes the thought of the first, so it too waits for a count above 0.
const Says raincoat{here, spr_npc_rainykid, [](Addressable&, int talked) -> Reply { return talked ? sometimes_not : open_space; }};

// --- The shelter, down the path -----------------------------------------------------------------------------------------

const Talk leaning_sign = {"shelter_sign", {"* (It's a sign.^1 The writing has faded.)"}};
const Talk iron_doors = {"shelter_locked", {"* (It's locked.)"}};

// --- Father Rirev, in an earlier chapter --------------------------------------------------------------------------------

const Talk a_school_day = {"rirev_a_school_day",
                           {"* Why^1, Rova.^1 And on a school day.", "* There shall be a reason.^1 There always is one.",
                            "* Father Rirev is all ears.^1 You may put anything on them."},
                           {"#Fruit Juice", "#Nothing"}};
const Talk fruit_juice = {"rirev_fruit_juice",
                          {"* The juice is for the service^1, Rova.", "* The choir has grown thin since your brother left us.",
                           "* I should love to hear you sing.", "* Or hum.^1 Or stand there and breathe.", "* And not only with the juice in your mouth."}};
const Talk find_the_words = {"rirev_find_the_words",
                             {"* I understand.^1 Some words take the long way round.", "* By the power of the Angel^1, may they find your door."}};
// Choice 0 is Fruit Juice, and any other index goes to find_the_words, so Nothing gets an answer
// too. The labels in a_school_day must keep this order.
const Dialogue father_rirev{345, a_school_day, [](int choice) -> Reply { return choice == 0 ? fruit_juice : find_the_words; }};

}  // namespace
