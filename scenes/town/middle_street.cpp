// Texts of the street in the middle of the town.
#include "core/globals.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "flags/town.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/says.hpp"
#include "pictures/people.hpp"
#include "pictures/props.hpp"
#include "pictures/town_rooms.hpp"
#include "rooms/town.hpp"
#include "scenes/town/divo.hpp"
#include "sounds/doors.hpp"
#include "text/dialogue/dialogue.hpp"

namespace {

// Gives the people and doors of the middle street their replies, chosen at the moment somebody
// speaks to them. A Says ties a picture or a name in this room to a fixed Talk, to a function that
// picks a Talk, or to the number of a Dialogue, which then supplies an opening and an answer to
// the chosen option. The choice rests on the talked value or, for the slice of pizza and one door,
// on global flags. The object at the end puts three of the speaking figures on the street, with
// the same sprites that their Says entries name.
constexpr Room here = room_town_mid;

// --- The cars ---------------------------------------------------------------------------------------------------------

const Talk my_spot = {"snailcar_my_spot", {"* This^2 is^2 my spot.", "* I saw it^2 in March."}};
const Talk no_rush = {"snailcar_no_rush", {"* No^2 rush."}};
// A talked value of 0 counts as false and gives my_spot; 1, 2 or more give no_rush. Both branches
// are a Talk, so the written-out Reply is what converts the result.
const Says snail{here, spr_npc_snailcar, [](Addressable&, int talked) -> Reply { return talked ? no_rush : my_spot; }};

const Talk traffic = {"donutcar_traffic", {"* Traffic is TERRIBLE today!", "* I've been behind this guy since noon!"}};
const Talk honk = {"donutcar_honk", {"* I'd honk.", "* But it's full of jam."}};
const Says donut{here, spr_npc_donutcar, [](Addressable&, int talked) -> Reply { return talked ? honk : traffic; }};

// --- Pizza --------------------------------------------------------------------------------------------------------------

const Talk slogan = {"mid_slogan", {"* (\"...AND THAT'S WHY WE'RE A FAMILY!\")", "* (The first half is on the other side of the building.)"}};
const Talk entrance = {"mid_entrance",
                       {"* (ENTRANCE.^1 It's locked^1, and nobody is behind it.)", "* (Everybody who works here is outside^1, dressed as food.)"}};
const Talk pizza_sign = {"mid_pizza_sign", {"* (\"REAL\" PIZZA!^1 MADE BY \"PEOPLE\"!^1 NOW WITH \"CHEESE\"!)"}};

const Talk flavors = {"cone_flavors",
                      {"* Hello^1, sunshine!^1 Which flavor will it be?", "* Cheese!", "* Cold cheese!", "* Cheese that used to be cold!",
                       "* Pepperoni on a stick!", "* Tomato sorbet!^1 It's soup!", "* Crust^1, hold the pizza!", "* Come in^1, come in!^1 I'm melting!"}};
const Talk secret = {
    "cone_secret",
    {"* Psst.^1 I took this job for the ice cream.", "* There is none.^1 I was already in the suit.", "* It's the best thing that ever happened to me."}};
const Says cone{here, spr_npc_icemascot2, [](Addressable&, int talked) -> Reply { return talked ? secret : flavors; }};
const Talk cheer = {"second_cone_cheer", {"* GIMME A PIZ!&* GIMME A ZA!"}};
// A fixed Talk in place of a function, so the talked value plays no part and the cheer never
// changes. The cheer is read while the objects of this file are built from top to bottom, so it
// has to be defined above this line.
const Says second_cone{here, spr_npc_icemascot_fake, cheer};

// Derareruruv, dressed as a slice of pizza.
const Talk little_buddy = {
    "derareruruv_little_buddy",
    {{"derareruruv", 0, "* Little buddy!^1 Great to see you!^1 GREAT!"}, {"derareruruv", 3, "* Talk to me.^1 Please.^1 I had nine birthdays today."}},
    {"#Didura", "#Job", "Co-Workers", "No"}};
// The options repeat those of little_buddy in the same order, since one choice function serves
// both openings. Change one list and the other has to follow.
const Talk back_again = {
    "derareruruv_back_again", {{"derareruruv", 0, "* L-little buddy!^1 Back for more!^1 Ha ha!"}}, {"#Didura", "#Job", "Co-Workers", "No"}};
const Talk kings = {"derareruruv_kings",
                    {{"derareruruv", 0, "* When's the Didster coming home?"},
                     {"derareruruv", 8, "* I miss him^1, you know."},
                     {"derareruruv", 8, "* He laughs BEFORE the joke."},
                     {"derareruruv", 3, "* We were the kings of this town."},
                     {"derareruruv", 4, "* Two guys!^1 One car!^1 All the girls!"},
                     {"derareruruv", 5, "* They RAN after us!"},
                     {"derareruruv", 6, "* ...We had parked in their bus stop.^1 I think."},
                     {"derareruruv", 2, "* But Officer Vazore once looked me in the eye."},
                     {"derareruruv", 7, "* While she wrote the ticket.^1 She pressed so HARD."}}};
const Talk the_job = {"derareruruv_the_job",
                      {{"derareruruv", 1, "* This job^1, buddy."},
                       {"derareruruv", 2, "* Picture me^1, in costume^1, before a crowd.^1 It's dogs."},
                       {"derareruruv", 0, "* The boss says^1, \"There's no I in PIZZA!\""},
                       {"derareruruv", 3, "* There is.^1 It's right after the P."},
                       {"derareruruv", 2, "* But I'm saving up!^1 For Didura's college!"},
                       {"derareruruv", 3, "* I've got forty dollars."},
                       {"derareruruv", 8, "* I'd study theater.^1 I can cry whenever I want."},
                       {"derareruruv", 5, "* And then fans!^1 Autographs!^1 They'll scream my NAME!"},
                       {"derareruruv", 1, "* For now^1, they scream \"extra olives\"."}}};
const Talk colleagues = {"derareruruv_colleagues",
                         {{"derareruruv", 1, "* My colleagues?^1 Sit down."},
                          {"derareruruv", 3, "* One can only talk about soft serve."},
                          {"derareruruv", 2, "* At four^1, she pours a slushie down my back."},
                          {"derareruruv", 1, "* \"Whoops\"^1, she says.^1 Daily."},
                          {"derareruruv", 2, "* One's at home with injuries.^1 From pizza."},
                          {"derareruruv", 3, "* When he's here^1, he chants at the guests."},
                          {"derareruruv", 6, "* And one wears purple.^1 I don't think he works here."},
                          {"derareruruv", 3, "* He has a key^1, though."},
                          {"derareruruv", 1, "* Without them I'd be somewhere nice.^1 The dentist."}}};
const Talk be_free = {
    "derareruruv_be_free",
    {{"derareruruv", 3, "* Good call.^1 Nobody should have to watch this."}, {"derareruruv", 1, "* Be free^1, little buddy.^1 It ends with an apron."}}};
// The reply is a number, not a text: it hands the conversation to the Dialogue below that carries
// the same 340. The two have to stay equal.
const Says slice{here, spr_npc_derareruruv, 340};
// The first function picks the opening, which ends in four options. The second gets the index of
// the chosen option, counted from 0, and returns the text for it.
const Dialogue talk_with_slice{340,
                               []() -> Reply {
                                   constexpr double talked = 2;
                                   // Reads the old value and stores 2 in one step. With an old
                                   // value of 0 or 1 the test fails and little_buddy comes; the
                                   // next time the old value is 2, 2 >= 2 holds, and back_again
                                   // comes. Comparing after a separate write would always find 2
                                   // and never give little_buddy.
                                   return std::exchange(global::flag[flag_pizza_worker_known], talked) >= talked ? back_again : little_buddy;
                               },
                               [](int choice) -> Reply {
                                   // The order has to match the option lists: 0 is Didura, 1 the
                                   // job, 2 the co-workers, 3 \"No\". There is no range check, so
                                   // choice must lie from 0 to 3. Pointers avoid copying the texts
                                   // into the array.
                                   const Talk* topics[] = {&kings, &the_job, &colleagues, &be_free};
                                   return *topics[choice];
                               }};

// --- Two children ---------------------------------------------------------------------------------------------------------

const Talk handball = {"smallkid_handball",
                       {"* We played handball^1, and then the ball was on the roof.", "* And then DAROZ came!", "* She's in your class!^1 She's HUGE!",
                        "* And then she looked at the roof.", "* And then she looked at me.", "* And then she THREW me up there!", "* And I got the ball!",
                        "* It was the best day of my life!"}};
const Talk and_then = {"smallkid_and_then", {"* And then she went home.", "* And then I was on a roof.", "* And then it was Tuesday."}};
const Says small_one{here, spr_smallkid_dt, [](Addressable&, int talked) -> Reply { return talked ? and_then : handball; }};

const Talk duck = {
    "snowy_duck",
    {"* Hey^1, big one!^1 Got homework?", "* In the big class^1, it's in INK^1, they say.", "* I had to color a duck.", "* I didn't^1, and nothing happened!"}};
const Says snowy{here, spr_snowy_dt, duck};

// --- Before the store ---------------------------------------------------------------------------------------------------------

const Talk libraries = {"scarflady_libraries", {"* A library^1, my dear^1, LENDS its books.", "* To people.^1 And then it takes them BACK."}};
const Talk gloves = {"scarflady_gloves", {"* I read mine with gloves on."}};
// The sprite is the key to this entry, and obj_middle_street gives it to the lady it makes. A new
// picture for her has to be entered in both places.
const Says scarf{here, spr_npc_scarflady, [](Addressable&, int talked) -> Reply { return talked ? gloves : libraries; }};

// --- Four doors ------------------------------------------------------------------------------------------------------------------

const Talk rattle = {"mid_rattle", {"* (You knock.)", "* (Something rattles^1, farther and farther away.)"}};
const Talk a_human = {"mid_a_human",
                      {"* (You knock.)", "* A HUMAN?^1 IS THAT A HUMAN?^1 DON'T TELL ME!", "* TELL ME!^1 WHERE DO SKELETONS COME FROM?",
                       "* I HAVE A CHART^1, AND IT HAS A HOLE!"}};
const Talk amateur = {"mid_amateur", {"* (You knock.)", "* No wrist.^1 No follow-through.", "* Go home and practice on a table."}};
// Two forms of line share this list: a bare string, and a string with a speaker and a face before
// it. The face here is a character, 'C', where the lines of the pizza slice use numbers.
const Talk your_house = {"mid_your_house", {"* (You knock.)", {"daroz", 'C', "* What are you doing?"}, {"daroz", 'C', "* We were going to YOUR house."}}};
const Talk not_with_her = {
    "mid_not_with_her",
    {"* (You knock.^1 Somebody laughs.)", "* Ha ha ha!^1 Not today!^1 Not with HER there!", "* Why didn't you stop her?", "* (Somebody stops laughing.)"}};
// Plays the knock first and then passes the text on as a Reply, so the four doors below share one
// sound and differ only in their answers.
Reply knock(const Talk& answer) {
    snd_play(snd_knock);
    return answer;
}
// Doors are keyed by a name instead of a sprite. Both parameters stay unnamed because the answer
// depends neither on the door object nor on how often somebody has knocked.
const Says brothers_door{here, "rattle", [](Addressable&, int) { return knock(rattle); }};
const Says welcome_door{here, "human", [](Addressable&, int) { return knock(a_human); }};
const Says knockers_door{here, "amateur", [](Addressable&, int) { return knock(amateur); }};
// The flag is read at each knock, so the answer can change during the game. Only a value of
// exactly 1 gives not_with_her; 0, 2 and the rest give your_house.
const Says his_door{here, "laughing", [](Addressable&, int) { return knock(global::flag[flag_shelter_visited] == 1 ? not_with_her : your_house); }};

}  // namespace

// Adds two cars, a lady in front of the store, and the store's lights.
struct obj_middle_street : Object<obj_middle_street, obj_divos_favor> {
    void create() override {
        constexpr double behind_all = layer::flat + 80000;
        // The first entry spells out std::tuple and so fixes the type as two doubles and a sprite;
        // the braced entries after it are converted to that type. Without it the list would have
        // no type to deduce.
        for (const auto& [x, y, figure] : {std::tuple{170.0, 65.0, spr_npc_snailcar}, {91.0, 65.0, spr_npc_donutcar}, {1155.0, 85.0, spr_npc_scarflady}})
            make<obj_npc_room>(x, y)->sprite = figure;
        // The depth is set on the marker that the call returns, so only the lights get this value;
        // the three figures above keep their own.
        scr_marker_animated(940, -50, spr_store_lights, 0.05)->depth = behind_all;
    }
};
