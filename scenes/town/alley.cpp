// Texts of an alley that both Viduru and Zorozo think is theirs.
#include "core/globals.hpp"
#include "overworld/answers/npc_facing.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/says.hpp"
#include "pictures/neighbours.hpp"
#include "pictures/people.hpp"
#include "rooms/town.hpp"
#include "text/dialogue/dialogue.hpp"

namespace {

// Gives two characters in one room their lines and routes the player's answers. A Says ties a
// character to a number, and the Dialogue with that number opens with a question, then maps the
// index of the chosen label to the talk that follows. The talks are constant data; the one thing
// that varies between visits is Zorozo's opening, which depends on talks_with. Objects at
// namespace scope are set up from top to bottom, so the talks stand above the Dialogue that takes
// them.
constexpr Room here = room_vidurualley;

const Talk free_milk = {"alley_free_milk", {{"daroz", 7, "* Free milk!"}, {"daroz", 'A', "* It fills itself up overnight.^1 I've been testing it for weeks."}}};
const Talk her_trash = {"alley_her_trash",
                        {{"zorozo", 6, "* Hands off my trash!"}, {"zorozo", 0, "* I collected it myself^1, from people's houses.^1 Some privacy^1, please."}}};

// --- Viduru, in her office hours ------------------------------------------------------------------------------------------

const FacingNpcPictures her_looks{here, "viduru", facing::left, {spr_viduru_talk_down, spr_viduru_talk_right, spr_viduru_talk_up, spr_viduru_talk_left}};

// The order of the labels is what topics tests: Flowers is 0, Saucer 1, Chalk 2 and Nothing 3.
// Moving a label here means changing the numbers there.
const Talk office_hours = {"viduru_office_hours",
                           {{"viduru", 0, "* Oh!^1 R-Rova!^1 You found me!"}, {"viduru", 4, "* Would you like to talk about something?"}},
                           {" #Flowers", " #Saucer", "Chalk", "Nothing"}};
// The middle value is an int on some lines and a char on others. 'A' and 'B' need their quotes and
// the ints must stay without them, since 0 and '0' are different values in C++.
const Talk his_flowers = {"viduru_his_flowers",
                          {{"viduru", 3, "* The flowers are from your father!"},
                           {"viduru", 0, "* He comes by to ask how you do at school."},
                           {"viduru", 7, "* And then I have a bouquet in my hand."},
                           {"viduru", 1, "* I n-never know what to say."},
                           {"viduru", 4, "* Does he like...^1 the comics that I lent him?"},
                           {"viduru", 'B', "* They're about a hero who lifts trains!"},
                           {"viduru", 'A', "* He reminds me of him a little."},
                           {"viduru", 'B', "* It's the cape.^1 I mean^1, the apron."},
                           {"viduru", 'A', "* (He could beat me up with one hand.)"}}};
const Talk her_cat = {"viduru_her_cat",
                      {{"viduru", 0, "* The milk is for my cat."},
                       {"viduru", 7, "* I adore her!"},
                       {"viduru", 3, "* I've never seen her."},
                       {"viduru", 9, "* But every morning^1, the saucer is empty."},
                       {"viduru", 7, "* So there's a cat!"},
                       {"viduru", 6, "* And if nobody else feeds her..."},
                       {"viduru", 9, "* ...then she's mine."}}};
// First half of the reply to Chalk. she_rambles goes on from it with "And then they made it
// AGAIN", so the two make sense only in this order.
const Talk her_series = {"viduru_her_series",
                         {{"viduru", 0, "* You never did find that chalk^1, did you?"},
                          {"viduru", 0, "* But you tried^1, and trying gets a prize!"},
                          {"viduru", 3, "* I'll lend you my DVDs!^1 I made the box myself!"},
                          {"viduru", 0, "* It's about a family of monsters^1, and they live in a normal street."},
                          {"viduru", 7, "* All eleven seasons!"},
                          {"viduru", 3, "* It's the funniest show ever made!"},
                          {"viduru", 0, "* The uncle is a SOFA!"}}};
// The first twelve lines end in % and the last three don't: the break falls where she stops
// rambling and asks a question. A line added to the ramble needs the % as its last character to
// match the others.
const Talk she_rambles = {"viduru_she_rambles",
                          {{"viduru", 3, "* And then they made it AGAIN^1, with new people...%"},
                           {"viduru", 9, "* ...and the uncle was an armchair...%"},
                           {"viduru", 8, "* ...an ARMCHAIR!^1 Where would the twins sit?%"},
                           {"viduru", 3, "* And then a third time^1, with computers...%"},
                           {"viduru", 9, "* ...and he had a cup holder...%"},
                           {"viduru", 6, "* ...and I cried a little^1, at the cup holder...%"},
                           {"viduru", 7, "* ...but the song was still good...%"},
                           {"viduru", 5, "* ...until they let the BABY sing it...%"},
                           {"viduru", 3, "* ...so I wrote them a letter...%"},
                           {"viduru", 8, "* ...nine pages^1, with drawings...%"},
                           {"viduru", 9, "* ...and they sent me a pen...%"},
                           {"viduru", 6, "* ...and it doesn't write...%"},
                           {"viduru", 1, "* ...Don't you want to watch it?"},
                           {"viduru", 2, "* That's fine!"},
                           {"viduru", 'B', "* I'll watch it with the cat."}}};
// Answers the label Nothing, so a player who declines all her topics still gets a reply.
const Talk greet_your_mother = {"viduru_greet_your_mother",
                                {{"viduru", 1, "* I could help with your homework.^1 I know who wrote it."},
                                 {"viduru", 'A', "* These are my office hours.^1 The office has rats."},
                                 {"viduru", 'B', "* Ha ha!^1 Greet your mother!"}}};
// 285 is what links her to topics below; if one number changes, the other has to change with it.
const Says viduru{here, "viduru", 285};
const Dialogue topics{285, office_hours, [](int choice) -> Reply {
                          if (choice == 0) return his_flowers;
                          if (choice == 1) return her_cat;
                          if (choice == 3) return greet_your_mother;
                          // Reached by choice 2, Chalk, and by whatever isn't 0, 1 or 3. go_on
                          // puts her_series first and the returned talk follows it, so one choice
                          // gives two talks: seven lines, then fifteen.
                          go_on(her_series);
                          return she_rambles;
                      }};

// --- Zorozo ------------------------------------------------------------------------------------------------------------------

const Talk girlfriend = {"zorozo_girlfriend",
                         {{"zorozo", 1, "* Heh heh heh."},
                          {"zorozo", 2, "* Have you HEARD?"},
                          {"zorozo", 1, "* The pizza boy has a girlfriend."},
                          {"zorozo", 2, "* Derareruruv.^1 Say that at a wedding."},
                          {"zorozo", 5, "* And hers is \"xX_Slice_Xx\"!"},
                          {"zorozo", 7, "* They'll need a very wide cake."},
                          {"zorozo", 0, "* So.^1 You wanna talk?"}},
                         {"#Talk", "#Daroz", "Don't"}};
// Repeats the labels of girlfriend in the same order, because gossip has one answer function for
// both openings. If the lists differed, the same index would mean two things.
const Talk my_alley = {
    "zorozo_my_alley", {{"zorozo", 0, "* Welcome to MY alley."}, {"zorozo", 2, "* You're right up it.^1 Talk?"}}, {"#Talk", "#Daroz", "Don't"}};
const Talk same_song = {"zorozo_same_song",
                        {{"zorozo", 0, "* I went to the beach to play my ukulele."},
                         {"zorozo", 4, "* Sunset.^1 Waves.^1 Nobody."},
                         {"zorozo", 3, "* And there SHE sits."},
                         {"zorozo", 6, "* With a ukulele."},
                         {"zorozo", 5, "* Playing MY SONG!"},
                         {"zorozo", 2, "* So I played it louder."},
                         {"zorozo", 3, "* She played it faster."},
                         {"zorozo", 4, "* I took the high part."},
                         {"zorozo", 3, "* She took the low one."},
                         {"zorozo", 4, "* And then it was over^1, and we had played all of it."},
                         {"zorozo", 7, "* Some dogs clapped."},
                         {"zorozo", 0, "* ..."},
                         {"zorozo", 6, "* I can't STAND her."}}};
const Talk plus_one = {"zorozo_plus_one",
                       {{"zorozo", 2, "* (Psst.^1 Who's that with you?)"},
                        {"zorozo", 7, "* (It's sweet that you have a scruffy friend.)"},
                        {"zorozo", 3, "* (But this alley is for one.)"},
                        {"zorozo", 0, "* (I'll ask the mayor for a sign.^1 \"NO PLUS-ONES.\")"}}};
// Answers Don't, at index 2, and is also the case left over when the index is neither 0 nor 1.
const Talk likes_alleys = {"zorozo_likes_alleys",
                           {{"zorozo", 2, "* So you just like alleys^1, huh?"}, {"zorozo", 0, "* I like alleys^1, too."}, {"zorozo", 3, "* MORE."}}};
// Zorozo is named by his sprite here, where Viduru has a string. gossip asks talks_with about the
// same sprite, so a change of sprite has to be made in both places.
const Says zorozo{here, spr_npc_zorozo, 1037};
// The opening is a function, so it is picked when the talk starts and not when the file's objects
// are set up. While talks_with gives 0 he tells the gossip of girlfriend; any other value gives
// the shorter my_alley.
const Dialogue gossip{1037, []() -> Reply { return talks_with(spr_npc_zorozo) ? my_alley : girlfriend; },
                      [](int choice) -> Reply { return choice == 0   ? same_song
                                                       : choice == 1 ? plus_one
                                                                     : likes_alleys; }};

}  // namespace
