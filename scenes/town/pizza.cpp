// Texts of the pizza place.
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/says.hpp"
#include "pictures/people.hpp"
#include "pictures/props.hpp"
#include "rooms/town.hpp"
#include "text/dialogue/dialogue.hpp"

namespace {

// Pairs things in the pizza place with the words they give when the player turns to them. A Says
// ties a sprite or a named spot in this room to a fixed text, to a function that picks one, or to
// a number. A number leads on to the Dialogue that carries the same number: it shows an opening
// text with options, then hands the index of the chosen option to a function that returns the
// reply. Texts stand above the objects that use them, because globals in one file are set up from
// top to bottom.
constexpr Room here = room_lw_frosti_pizza;

// The order of the options fixes their indexes: "Inspect" is 0 and "Do not" is 1. Swapping them
// here would swap the replies in look_at_soda.
const Talk soda = {"pizza_soda", {"* (It's a machine for soda.)"}, {"#Inspect", "#Do not"}};
const Talk soda_flavors = {"pizza_soda_flavors",
                           {"* (You look over the flavors.)", "* (WATER.)", "* (ICE.)", "* (RYE BREAD.)", "* (HOT CHEESE^1, NOW WITH MORE BUBBLES.)",
                            "* (ENERGY.^1 It doesn't say which kind.)", "* (RED.)", "* (THE OTHER RED.)"}};
const Talk mouths = {"pizza_mouths",
                     {{"daroz", 5, "* Good.^1 People put their MOUTHS on those."}, {"daroz", 4, "* They DO^1, Rova.^1 I've seen it.^1 It was me."}}};
// 1022 must match the number of look_at_soda, which holds the text for the machine.
const Says soda_machine{here, "soda", 1022};
const Dialogue look_at_soda{1022, soda, [](int choice) -> Reply { return choice == 0 ? soda_flavors : mouths; }};

const Talk parmesan = {"pizza_parmesan", {"* (Things to put on pizza.)", "* (\"GRANDMA'S CHEESE.^1 SHE DOESN'T KNOW.\")"}};
const Talk pasta = {"pizza_pasta", {"* (Things to put on pizza.)", "* (\"PASTA^1, NOW IN A TUBE.^1 SQUEEZE HARD.\")"}};
const Talk chocolate_pizza = {"pizza_chocolate", {"* (A poster.^1 \"NEW!^1 CHOCOLATE PIZZA!\")", "* (\"YOU'LL BE SORRY THAT YOU'LL LOVE IT!\")"}};

const Talk it_boils = {"warrior_it_boils", {"* THE SAUCE!", "* IT BOILS!", "* I HAVE FOUGHT IT SINCE DAWN!", "* IT IS MEDIUM SPICY!"}};
const Says warrior{here, spr_npc_warrior, it_boils};

const Talk mops = {"pizza_mops",
                   {{"no_name", "* Hiii!^1 Welcome!^1 Careful^1, it's wet!"},
                    {"no_name", "* I mop^1, then I walk on it^1, then I mop!"},
                    {"no_name", "* It's like soft serve!^1 It never ends!"},
                    {"no_name", "* Do you like soft serve?^1 I had a dream about it!^1 Hiii!"}}};
const Says clerk{here, spr_npc_nicecream_mop, mops};

const Talk table_for_one = {"icewolf_table_for_one",
                            {{"no_name", "* Table for one."}, {"no_name", "* They asked if I'm waiting for somebody."}, {"no_name", "* I said yes.^1 Pizza."}}};
const Talk cold_pizza = {"icewolf_cold_pizza", {{"no_name", "* It came."}, {"no_name", "* I breathed on it.^1 Now it's cold."}}};
// With talked at 0 the wolf is still waiting for his table; at 1, 2 or more the pizza has come and
// gone cold.
const Says wolf{here, spr_npc_icewolf, [](Addressable&, int talked) -> Reply { return talked ? cold_pizza : table_for_one; }};

// --- Derareruruv, on the phone ------------------------------------------------------------------------------------------

const Talk a_girlfriend = {"derareruruv_a_girlfriend",
                           {{"derareruruv", 5, "* Little buddy!^1 I have a GIRLFRIEND!"},
                            {"derareruruv", 5, "* A GIRLFRIEND!"},
                            {"derareruruv", 4, "* You have to tell Didura!"},
                            {"derareruruv", 4, "* Now!^1 Run!"},
                            {"derareruruv", 2, "* Her name is \"xX_Slice_Xx\"."},
                            {"derareruruv", 6, "* I haven't met her^1, exactly."},
                            {"derareruruv", 3, "* But you can tell from how somebody types."},
                            {"derareruruv", 7, "* She uses COMMAS."},
                            {"derareruruv", 5, "* So she's really^1, really pretty."}},
                           {"#Lie and say#you want to#hear more", "#Stop#Conversation"}};
// The short opening for later talks. Its options repeat those of a_girlfriend in the same order,
// since the choice function gets just an index and can't tell which opening was shown.
const Talk here_for_her = {"derareruruv_here_for_her",
                           {{"derareruruv", 5, "* Did you come to hear about my girlfriend?"}},
                           {"#Lie and say#you want to#hear more", "#Stop#Conversation"}};
// The line about the nine dots is a plain string among entries that name a speaker, so it reads as
// narration and not as his words.
const Talk her_photo = {"derareruruv_her_photo",
                        {{"derareruruv", 4, "* I knew it!"},
                         {"derareruruv", 5, "* She loves two things^1, buddy."},
                         {"derareruruv", 5, "* Pizza."},
                         {"derareruruv", 7, "* And bikinis."},
                         {"derareruruv", 6, "* So she sent me a photo."},
                         {"derareruruv", 7, "* In a PIZZA BIKINI."},
                         {"derareruruv", 5, "* Look!^1 LOOK!"},
                         "* (It's nine blurry dots^1, and most of them are pepperoni.)",
                         {"derareruruv", 6, "* Her camera isn't that good."},
                         {"derareruruv", 2, "* But when I squint..."},
                         {"derareruruv", 8, "* ...that's what love looks like."},
                         {"derareruruv", 3, "* Round^1, buddy.^1 It's round."}}};
const Talk say_no_more = {"derareruruv_say_no_more", {{"derareruruv", 4, "* Say no more!"}, {"derareruruv", 5, "* You want to tell Didura!^1 GO!"}}};
const Says on_the_phone{here, spr_derareruruv_sit_phone, 1020};
// The opening function is passed no count of talks, so it asks talks_with about his sprite: zero
// gives the long news, anything else the short question. After either one, choice 0 leads to the
// photo and choice 1 to say_no_more.
const Dialogue his_girlfriend{1020, []() -> Reply { return talks_with(spr_derareruruv_sit_phone) ? here_for_her : a_girlfriend; },
                              [](int choice) -> Reply { return choice == 0 ? her_photo : say_no_more; }};

}  // namespace
