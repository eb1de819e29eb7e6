// Texts of the things at home. If a thing always shows the same text, the room's file names it.
#include "core/globals.hpp"
#include "flags/plot.hpp"
#include "flags/town.hpp"
#include "overworld/answers/says.hpp"
#include "party/party.hpp"
#include "pictures/props.hpp"
#include "rooms/town.hpp"
#include "text/dialogue/dialogue.hpp"

namespace {

// --- Rova's room ----------------------------------------------------------------------------------------------------

const Talk cartridge = {"home_cartridge",
                        {"* (There's an old game cartridge under the bed.)", "* (The label was peeled off and drawn anew^1, with more explosions.)"}};
// The constant can't be named from another file, because the unnamed namespace keeps it local.
// What a room's file can name is the string, so renaming "home_designs" here means renaming it
// there too.
const Talk designs = {"home_designs",
                      {"* (It's a folder full of games that you've designed.)", "* (The first one has a title^1, and one very good door.)",
                       "* (The second one has only the door.)", "* (None of them is finished.)"}};

// "Take it" is choice 0 and "Do not" is choice 1. The sum in the text has to match the one that
// money adds.
const Talk drawer = {"home_drawer", {"* (There's $5 in your brother's drawer.^1 Take it?)"}, {"#Take it", "#Do not"}};
const Talk drawer_taken = {"home_drawer_taken", {"* (You take the $5.^1 It's a loan^1, if anybody asks.)"}};
const Talk drawer_left = {"home_drawer_left", {"* (You left it with the socks.)"}};
const Talk drawer_empty = {"home_drawer_empty", {"* (Only the socks are left^1, and a note.^1 \"I COUNTED IT.\")"}};
// Answers with a number instead of a talk, because the drawer asks a question and needs the second
// function of the Dialogue with that number.
const Says drawers{room_rovaroom, "brothers_drawer", 1049};
// The flag decides between the question and the empty drawer. Since drawer_empty has no options,
// the money can be taken once: the first "Take it" sets the flag to 1, and from then on the
// question isn't asked.
const Dialogue money{1049, []() -> Reply { return global::flag[flag_brothers_money] == 1 ? drawer_empty : drawer; },
                     [](int choice) -> Reply {
                         // Refusing changes nothing, so the same question comes back at the next
                         // look.
                         if (choice != 0) return drawer_left;
                         // The flag and the money belong together. Without the flag the drawer
                         // would pay out 5 at every visit; without the money the socks would be
                         // all that's left for nothing.
                         global::flag[flag_brothers_money] = 1;
                         global::lgold += 5;
                         return drawer_taken;
                     }};

const Talk window = {"home_window", {"* (From here you see the road.^1 Your brother came back once^1, for his pillow.)"}};
const Talk clothes = {"home_clothes", {"* (It's your clothes drawer.^1 It contains the same shirt, several times.)"}};
const Talk bed = {"home_bed", {"* (It's your bed.^1 Somebody has made it^1, and tucked in the controller.)"}};
const Talk stain = {"home_stain", {"* (It's a stain.^1 Two people have confessed to it.)"}};
const Talk birdcage = {"home_birdcage", {"* (A birdcage on a red wagon.^1 Somebody small has moved out of it^1, with luggage.)"}};
// Found by its picture, not by a name. The talk is given directly, without a function, since the
// answer depends on nothing.
const Says wagon{room_rovaroom, spr_redwagon, birdcage};

// --- The hallway ----------------------------------------------------------------------------------------------------

const Talk locked = {"home_locked", {"* (It's locked.)"}};
const Talk mirror = {"home_mirror", {"* (It's a mirror.^1 There is toothpaste on you.)"}};
const Talk book = {"home_book",
                   {"* (There's a book at the bottom of the drawer.)", "* (It was borrowed from the library.)",
                    "* (The date on the card has a lower number than your age.)", "* (You put it back^1, very softly.)"}};
const Talk cactus = {"home_cactus", {"* (A cactus.^1 The only plant of your father's that never needed him.^1 He left it here.)"}};
const Talk no_time = {"home_no_time", {"* (Books.^1 There's no time for books now.)"}};

// --- Rovire's house -------------------------------------------------------------------------------------------------

const Talk photo = {"rovire_photo", {"* (A family photo on the fridge.^1 Your father took it.^1 Three people^1, and a thumb.)"}};
const Talk fur = {"rovire_fur", {"* (Ginger fur in the drain^1, enough for a hat.^1 You have worn that hat.)"}};

const Talk stove = {"rovire_stove", {"* (The stovetop is spotless.^1 She cleans it when she can't sleep.)"}};
const Talk pie = {"rovire_pie", {"* (A pie is cooling.^1 \"AFTER DINNER\"^1, says a note.^1 There's a fingerprint on the note.)"}};
// Uses the same plot step as the chair in rovire.cpp, so the pie appears on the stove at the
// moment her talk at the oven becomes possible. Moving one of the two steps would pull them apart.
const Says on_the_stove{room_rovirehouse, "stove", [](Addressable&, int) -> Reply { return global::plot >= plot::encore_off ? pie : stove; }};

const Talk cutters = {"rovire_cutters", {"* (Cookie cutters: a star^1, a moon^1, and one that says \"MATH\".)"}};

// The weaker of two texts, and the one for an untouched flag of 0 as well as for the values 1 to
// 3.
const Talk trash = {"rovire_trash", {"* (The trashcan smells faintly of flowers.)"}};
const Talk strong_trash = {"rovire_strong_trash", {"* (The trashcan smells VERY strongly of flowers.)"}};
// The flag is compared with >= and not with ==, so values above 4 keep the strong smell. Giving
// Rovire the bouquet sets it to 3, which still gives the faint text; one more step would change
// it.
const Says trashcan{room_rovirehouse, "trash", [](Addressable&, int) -> Reply { return global::flag[flag_living_room_trash] >= 4 ? strong_trash : trash; }};

const Talk phone = {"rovire_phone", {"* (The telephone.^1 The cord reaches to the oven^1, and not to the pan.^1 She has tried.)"}};
const Talk television = {"rovire_television", {"* (The TV is covered in dust.^1 Somebody has drawn a smile into it.)"}};
const Talk hymns = {"rovire_hymns", {"* (A hymn book.^1 Somebody has written \"LOUDER\" on every other page.)"}};

// --- The yard ---------------------------------------------------------------------------------------------------------

const Talk van = {"yard_van_stands", {"* (It's your mom's van.^1 It smells of school trips^1, even from outside.)"}};

// --- The bathroom ---------------------------------------------------------------------------------------------------

const Talk shampoo = {"rovire_shampoo", {"* (The shampoo is for \"fur and wool^1, large\".)"}};

const Talk clean_hands = {"rovire_clean_hands", {"* (Your hands are already clean.)"}};

}  // namespace
