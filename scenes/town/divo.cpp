/*
 * Runs the talks with a skeleton in front of the closed store, the phone calls to his number, and
 * the favor he asks for when Rova walks away. Talking to him picks a dialogue and also arms
 * obj_divos_favor, whose step() then watches where Rova goes and starts the last talk by itself.
 * Two flags carry the story between visits: flag_divo_known goes from 0 to talked_to to has_asked,
 * and flag_divos_number from 0 to given to was_a_hotline. The dialogues hang together by their
 * numbers and by the order of the choices in the texts.
 */
#include "scenes/town/divo.hpp"

#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "flags/texts.hpp"
#include "flags/town.hpp"
#include "overworld/answers/npc_facing.hpp"
#include "overworld/answers/says.hpp"
#include "party/lightitems.hpp"
#include "pictures/neighbours.hpp"
#include "rooms/town.hpp"
#include "sounds/menu.hpp"
#include "text/dialogue/dialogue.hpp"

namespace {

// The edges of the area in front of him. Rova counts as leaving at x 1060 or less, at x 1200 or
// more, or at y 120 or more, with the edge itself included.
constexpr double left_of_divo = 1060, right_of_divo = 1200, on_the_road = 120;
// An answer after exactly 40 frames already counts as slow, and one after 39 as quick.
constexpr double slow_answer = 40;           // frames to answer
// The values must keep rising, with 0 for a stranger, because first_talk uses std::max to keep the
// flag from going back.
constexpr int talked_to = 1, has_asked = 2;  // flag_divo_known
// Here, too, 0 means that nothing has happened yet. He hands out the number only at 0, and the
// hotline answers at any value except was_a_hotline.
constexpr int given = 1, was_a_hotline = 2;  // flag_divos_number

// The four pictures are listed as down, right, up, left. A picture in the wrong position would
// have him look the wrong way.
const FacingNpcPictures looks{room_town_mid, "divo", facing::down, {spr_divo_talk_down, spr_divo_talk_right, spr_divo_talk_up, spr_divo_talk_left}};

// --- New in town ------------------------------------------------------------------------------------------------------

const Talk hey = {
    "divo_hey", {{"divo", 0, "* Hey."}, {"divo", 2, "* Nice day to stand in front of something."}}, {"Great to#see you#again", "Who the#hell are#you?"}};
// Ends in the same three choices as fair_question and whats_up. All three lead into topics, which
// knows only the index, so their order has to stay the same in each of them.
const Talk old_friend = {"divo_old_friend",
                         {{"divo", 2, "* Great to see you^1, too.^1 It's been forever."},
                          {"divo", 5, "* Because we've never met."},
                          {"divo", 0, "* I'm Divo.^1 Skeleton.^1 New in town."},
                          {"divo", 2, "* So what can I do for you^1, old friend?"}},
                         {"#Store", "#Friends", "Leave"}};
const Talk fair_question = {
    "divo_fair_question",
    {{"divo", 3, "* Fair question."}, {"divo", 5, "* Divo.^1 I'm a skeleton^1, and I just moved here."}, {"divo", 2, "* And what do you want?"}},
    {"#Store", "#Friends", "Leave"}};
const Talk whats_up = {"divo_whats_up", {{"divo", 5, "* Back already?^1 What's up?"}}, {"#Store", "#Friends", "Leave"}};

const Talk its_closed = {"divo_its_closed",
                         {{"divo", 2, "* That's the grocery store."},
                          {"divo", 1, "* It's closed."},
                          {"divo", 2, "* I only wanted milk."},
                          {"divo", 5, "* I'd complain^1, but I'd have to let me in first."}}};
// The order of the four names is what good_people tests: 0 is Rova, 1 the mother, 2 the teacher
// and 3 nobody.
const Talk whom_to_know = {"divo_whom_to_know",
                           {{"divo", 0, "* I don't know anybody here.^1 Who's good?"}, {"divo", 2, "* I could use somebody with a ladder."}},
                           {"#Me", "#My Mom", "My Teacher", "Nobody"}};
const Talk the_wall = {
    "divo_the_wall",
    {{"divo", 2, "* See you."}, {"divo", 0, "* I'll stay and hold up this wall."}, {"divo", 2, "* It was standing fine before.^1 You never know."}}};

const Talk friendship = {"divo_friendship",
                         {{"divo", 2, "* Whoa.^1 You and me?"},
                          {"divo", 0, "* A friendship needs time."},
                          {"divo", 2, "* You can't rush it."},
                          {"divo", 3, "* ..."},
                          {"divo", 2, "* Okay^1, that was it."},
                          {"divo", 0, "* Here's my number."},
                          {"divo", 5, "* Don't call before noon.^1 Or after."},
                          "* (You got Divo's Number.)"}};
const Talk has_number = {"divo_has_number", {{"divo", 5, "* You've got my number.^1 It's the one with the digits."}}};
// Comes once the number has been called, when calls_him has moved the flag from given to
// was_a_hotline.
const Talk no_more_numbers = {"divo_no_more_numbers",
                              {{"divo", 2, "* I don't give it out anymore."}, {"divo", 5, "* Somebody called and said they're a baby."}}};
const Talk your_mom = {"divo_your_mom",
                       {{"divo", 1, "* We've met."},
                        {"divo", 0, "* She buys chocolate at the store."},
                        {"divo", 5, "* All of it."},
                        {"divo", 2, "* She hides it behind the flour."},
                        {"divo", 3, "* ..."},
                        {"divo", 5, "* I think that was a secret."}}};
const Talk your_teacher = {"divo_your_teacher",
                           {{"divo", 0, "* Viduru?^1 She came in for noodles."},
                            {"divo", 2, "* The instant kind."},
                            {"divo", 0, "* She asked how long they take."},
                            {"divo", 2, "* I said three minutes."},
                            {"divo", 0, "* She looked at her watch."},
                            {"divo", 0, "* Then she ate them dry^1, at the counter."},
                            {"divo", 2, "* With a fork."},
                            {"divo", 0, "* So we know each other from the store."},
                            {"divo", 2, "* I wouldn't call it \"know\"."}}};
const Talk my_kind = {"divo_my_kind", {{"divo", 1, "* Nobody.^1 Sounds like my kind of people."}}};

const Says divo{room_town_mid, "divo", [](Addressable& it, int) -> Reply {
                    it.body().frame_speed = 0;  // he talks without moving his teeth
                    // Arms the favor for this visit. Without it, a Rova who talked to him on an
                    // earlier day and merely walks past now would be stopped. The event has to
                    // exist in the room for this.
                    the<obj_divos_favor>()->has_talked = true;
                    // The opening with hey is for a flag of 0. Afterwards the talk is entered one
                    // number later, and whats_up in first_talk is the greeting for somebody he
                    // knows.
                    return global::flag[flag_divo_known] == 0 ? 370 : 371;
                }};
const Dialogue first_talk{370, hey, [](int choice) -> Reply {
                              // Stores the new value and tests the old one in a single step. From
                              // 0 the flag becomes 1, and knows_him is false. From 2 it stays 2,
                              // and knows_him is true. Writing 1 without std::max would undo
                              // has_asked, and he would ask for his favor again.
                              const bool knows_him =
                                  std::exchange(global::flag[flag_divo_known], std::max(global::flag[flag_divo_known], Number(talked_to))) != 0;
                              // Checked before the choice, which has no meaning for somebody who
                              // already knows him.
                              if (knows_him) return whats_up;
                              return choice == 0 ? old_friend : fair_question;
                          }};
// Has no opening of its own, since the question stands at the end of the text before it. Choices
// 0, 1 and 2 pick the store, the friends or the goodbye.
const Dialogue topics{372, [](int choice) -> Reply {
                          const Talk* answers[] = {&its_closed, &whom_to_know, &the_wall};
                          return *answers[choice];
                      }};
const Dialogue good_people{373, [](int choice) -> Reply {
                               if (choice == 1) return your_mom;
                               if (choice == 2) return your_teacher;
                               if (choice == 3) return my_kind;
                               // A reference, so the assignment below changes the flag itself.
                               // Only choice 0 gets this far, as the others have returned.
                               auto& number = global::flag[flag_divos_number];
                               if (number == given) return has_number;
                               if (number != 0) return no_more_numbers;
                               // Reached only while the flag is 0. Setting it here makes the next
                               // try end at has_number, so the phone entry is added a single time.
                               number = given;
                               scr_phoneadd(light::divo);
                               return friendship;
                           }};

// --- His number ------------------------------------------------------------------------------------------------------------

const Talk hotline = {"hotline",
                      {"* Ring...^1 Ring...^1 Click.", "* You have reached the IDIOT BABY HOTLINE!",
                       "* If you are an idiot^1, press 1.^1 If you are a baby^1, press 2.", "* If you are both^1, press 3.^1 If you are neither^1, press 4."},
                      {"#1", "#2", "3", "4"}};
const Talk rings_forever = {"hotline_rings_forever", {"* Ring...^1 Ring...^1 Ring...", "* (It rings forever.^1 You hang up a little before that.)"}};
// One question for each of the choices 0 to 2, in the order of the keys 1 to 3. Key 4 has no entry
// and is handled before the lookup.
const std::array<Talk, 3> and_you_are{{
    {"hotline_idiot", {"* Are you^1, in fact^1, an idiot?"}},
    {"hotline_baby", {"* Are you^1, in fact^1, a baby?"}},
    {"hotline_both", {"* Are you^1, in fact^1, an idiot baby?"}},
}};
const Talk so_am_i = {"hotline_so_am_i", {"* .^2.^2.", "* So am I.", "* You're doing great.", "* Click."}};
const Talk then_why = {"hotline_then_why", {"* Then why are you calling?", "* Click."}};
// The first function picks the opening, the second answers the key. Since rings_forever offers no
// keys, the hotline can be gone through once: the next call finds was_a_hotline and just rings.
const Dialogue calls_him{375,
                         []() -> Reply {
                             snd_play(snd_phone, 0.7);
                             return global::flag[flag_divos_number] == was_a_hotline ? rings_forever : hotline;
                         },
                         [](int choice) -> Reply {
                             // Happens when a key is chosen, whichever it is, and not when the
                             // call begins. The test keeps a flag that isn't at given as it was.
                             if (global::flag[flag_divos_number] == given) global::flag[flag_divos_number] = was_a_hotline;
                             // Leaves before anything is stored, so flag_hotline_answer keeps its
                             // value, and index 3 never reaches the array of three.
                             if (choice == 3) return then_why;
                             // Stored as the key that was pressed: choice 0 becomes 1, choice 2
                             // becomes 3. That keeps 0 apart from a real answer.
                             global::flag[flag_hotline_answer] = choice + 1;
                             // The question comes first, and the returned so_am_i follows it in
                             // the same talk.
                             go_on(and_you_are[static_cast<std::size_t>(choice)]);
                             return so_am_i;
                         }};

// --- One more thing ------------------------------------------------------------------------------------------------------------

const Talk wait_up = {"divo_wait_up",
                      {{"divo", 1, "* Hey.^1 Wait up."},
                       {"divo", 2, "* Got plans for tomorrow?"},
                       {"divo", 1, "* I could use some help at home."},
                       {"divo", 2, "* It's right next door."},
                       {"divo", 5, "* Could you come over?"}},
                      {"#Yes", "#No"}};
const Talk quick_yes = {"divo_quick_yes",
                        {{"divo", 2, "* That was fast."},
                         {"divo", 0, "* You just said yes to a skeleton you don't know."},
                         {"divo", 5, "* Somebody should talk to you about that."}}};
const Talk slow_yes = {"divo_slow_yes",
                       {{"divo", 2, "* Take your time."}, {"divo", 0, "* I almost grew a beard."}, {"divo", 5, "* And I don't even have skin."}}};
const Talk little_brother = {"divo_little_brother",
                             {{"divo", 2, "* Here's the thing."},
                              {"divo", 0, "* I won't be there."},
                              {"divo", 2, "* It'll be you and my little brother."},
                              {"divo", 5, "* He's new in town^1, too^1, and he's a great friend."},
                              {"divo", 2, "* He just hasn't got one yet."},
                              {"divo", 0, "* He'll cook."},
                              {"divo", 2, "* Say you've eaten."},
                              {"divo", 5, "* Thanks^1, kid.^1 See you."}}};
const Talk quick_no = {"divo_quick_no", {{"divo", 2, "* Ouch.^1 You could've blinked first."}}};
const Talk slow_no = {"divo_slow_no", {{"divo", 2, "* You looked so sad while you thought about it."}}};
const Talk without_me = {"divo_without_me",
                         {{"divo", 1, "* What if I said that I won't be there?"},
                          {"divo", 1, "* ..."},
                          {"divo", 5, "* Works every time."},
                          {"divo", 2, "* It's only my little brother."},
                          {"divo", 0, "* He's new in town^1, and he needs somebody to talk to."},
                          {"divo", 2, "* So that's a yes."},
                          {"divo", 5, "* Thanks^1, kid.^1 See you."}}};
// Every answer is made of two parts: a remark on how quickly it came, then the real reply. Choice
// 1 after 12 frames gives quick_no and then without_me, which turns the no into a yes. The choice
// isn't stored here.
const Dialogue favor{380, wait_up, [](int choice) -> Reply {
                         const bool took_time = global::flag[flag_hesitation] >= slow_answer;
                         if (choice == 0) go_on(took_time ? slow_yes : quick_yes);
                         else go_on(took_time ? slow_no : quick_no);
                         return choice == 0 ? little_brother : without_me;
                     }};

}  // namespace

// Tested anew in each step, so he calls at the moment Rova crosses an edge. The flag must be
// exactly talked_to: at 0 they haven't met, and at has_asked he is done.
void obj_divos_favor::step() {
    Parent::step();
    if (!has_talked || global::interact != 0 || global::flag[flag_divo_known] != talked_to || !player()) return;
    const Instance& rova = *player();
    // The road is tested first, so at x 1250 and y 130 Rova turns up and not left. At x 1100 and y
    // 90 no edge is crossed, and keep means that nothing happens yet.
    const int look = rova.y >= on_the_road ? facing::up : rova.x >= right_of_divo ? facing::left : rova.x <= left_of_divo ? facing::right : facing::keep;
    if (look == facing::keep) return;
    hold_player(*this);
    global::facing = look;
    // The known flag changes only at the end of the sequence. Until then it is the interact test
    // above that has to keep step() from starting a second one.
    act = call_back();
}

// scr_text() has to choose the text before d_make() opens the box for it. The rest waits until the
// box is closed, and only then counts the favor as asked and lets Rova go. The hold was taken in
// step() under this same object, so it is released with it.
Sequence obj_divos_favor::call_back() {
    scr_text(380);
    d_make();
    co_await box_closed();
    global::flag[flag_divo_known] = has_asked;
    free_player(*this);
    global::facing = facing::down;
}
