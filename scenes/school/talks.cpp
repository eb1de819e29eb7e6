// Texts in the school, and in the library's computer lab. If a thing always shows the same text, the room's file names it.
#include "core/globals.hpp"
#include "flags/earlier_chapters.hpp"
#include "flags/plot.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/answers/says.hpp"
#include "rooms/town.hpp"

namespace {

// --- The lobby ------------------------------------------------------------------------------------------------------

const Talk class_in_session = {"lobby_class", {"* (Through the frosted glass^1, you see a class.)", "* (It sees you^1, too.^1 You're both blurry.)"}};

// The index is the reading count, so the order here is the order in which the jokes appear: a
// count of 0 gives lobby_locker_1, and 3 gives lobby_locker_4.
const Talk lockers[] = {{"lobby_locker_1", {"* (It's a locker.^1 It's locked.)"}},
                        {"lobby_locker_2", {"* (It's locked.^1 That's what makes it a locker.)"}},
                        {"lobby_locker_3", {"* (If it were open^1, it would be an opener.)"}},
                        {"lobby_locker_4", {"* (You are starting to feel locked^1, too.)"}}};
// The function leaves its int parameter unnamed and asks times_read for the count under "locker"
// instead. The name is written twice, as the key of this Says and in the call. The two must stay
// equal, or the jokes would follow some other count.
const Says locker{room_schoollobby, "locker", [](Addressable&, int) -> Reply {
                      const int read = times_read("locker");
                      // Counts from 0 to 3 pick their own entry. A higher count goes back to the
                      // first one and stays there: 4, 5 and 20 give lockers[0]. The 4 is the
                      // array's length, written by hand. With a fifth text and the old bound, the
                      // new text would never be shown; with one text less, a count of 3 would read
                      // past the end.
                      return lockers[read < 4 ? read : 0];
                  }};

const Talk classmates_locker = {"lobby_classmate", {"* (It's a classmate's locker.^1 A smell of pencils and cheese.)"}};
const Talk dance = {"lobby_dance",
                    {"* (A poster for the school dance.)", "* (\"COME ONE, COME ALL, COME IN SHOES.\")", "* (Somebody has crossed out \"IN SHOES\".)"}};

// These texts need a plot at plot::sleepy or later. The last entry is the one that stays, so a
// text that should be seen only once belongs before it.
const Talk fountain[] = {{"lobby_fountain_1", {"* (It's a water fountain.^1 The water is lukewarm.)"}},
                         {"lobby_fountain_2", {"* (The water is tepid now.)"}},
                         {"lobby_fountain_3", {"* (The water is cool.^1 It has warmed up to you.)"}}};
// A talk can mix plain strings with lines that name a speaker. Here the narration comes first, and
// then daroz answers.
const Talk drank = {"lobby_drank", {"* (You drank from the fountain.)", {"daroz", 1, "* You know people PUT THEIR MOUTHS on that."}}};
// Repeats for each reading after the first, as long as the plot is before plot::sleepy.
const Talk drank_again = {"lobby_drank_again", {{"daroz", 9, "* Okay.^1 Respect."}}};
// The plot picks the set of texts, and read picks the text in it. The count isn't set back here:
// if read is 1 when the plot changes, the answer goes from drank_again to lobby_fountain_2, and
// lobby_fountain_1 is passed over.
const Says lobby_fountain{room_schoollobby, "fountain", [](Addressable&, int read) -> Reply {
                              // The count serves as a yes or no: 0 gives drank, and 1 or more
                              // gives drank_again.
                              if (global::plot < plot::sleepy) return read ? drank_again : drank;
                              // Holds the index inside the three entries: 0 gives 0, 1 gives 1,
                              // and 2, 3 or 50 give 2. Without the limit, a count of 3 would read
                              // past the end of fountain. A longer array needs a higher limit too.
                              return fountain[std::min(read, 2)];
                          }};

const Talk running_team = {"lobby_running",
                           {"* (A poster for the cross-country team.)", "* (\"RUN WITH US!\")", "* (The people in the picture are already far away.)"}};
const Talk one_locker = {"lobby_one_locker", {"* (It's a locked locker.)"}};
const Talk brothers_locker = {"lobby_brother", {"* (It was your brother's locker.^1 Whoever has it now has kept his stickers.)"}};
const Talk own_locker = {"lobby_own", {"* (It's your own locker.^1 It's empty.^1 You check every day.)"}};

// --- The classrooms -------------------------------------------------------------------------------------------------

const Talk clock = {"class_clock", {"* (It's the clock.)", "* (It says that it isn't time for class.^1 You believe it.)"}};
const Talk partner = {"class_partner",
                      {{"viduru", 1, "* Have you found a partner yet^1, Rova?"}, {"viduru", 0, "* Just ask somebody!^1 They're all as shy as you are."}}};
const Talk wallpaper = {"class_wallpaper",
                        {"* (The computer has a new wallpaper.)", "* (It's a photo of the old computer.)",
                         "* (On its screen^1, you can see the old wallpaper.)", "* (It was a photo of a cat.)"}};
const Talk roses = {"class_roses", {"* (They are roses.^1 The card only says \"TO THE CLASS^1, FROM THE CLASS\".)"}};
const Talk quotes = {"class_quotes",
                     {"* (The wall is full of motivational quotes.)", "* (\"EVERY DAY IS A DAY.\")", "* (You feel motivated to read something else.)"}};

const Talk name_on_board = {"rovires_class_name", {"* (The teacher's name is on the board.)", "* (You know how it's spelled.^1 She packs your lunch.)"}};
const Talk her_wallpaper = {
    "rovires_class_wallpaper",
    {"* (The computer's wallpaper has been updated.)", "* (It's you^1, in a hat shaped like a sheep.)", "* (You turn the screen a little to the wall.)"}};
// A separate talk from rovires_class_markers in small_ones.cpp, which asks a question. The two ids
// differ by one letter.
const Talk marker = {"rovires_class_marker", {"* (It's a scented marker.)", "* (It smells like \"BLUE\".)"}};
const Talk orange = {"rovires_class_orange", {"* (An orange for the teacher.^1 Somebody small has tried it first.)"}};
const Talk shapes = {"rovires_class_shapes", {"* (A poster of shapes.)", "* (Somebody has given the triangle a hat.^1 It's a triangle.)"}};
const Talk picture_books = {"rovires_class_books", {"* (Books for children.^1 In most of them^1, a bear learns to share.)"}};
const Talk drawing = {"rovires_class_drawing", {"* (It's a drawing of your mom.^1 She is larger than the house.)"}};
const Talk sculpture = {"rovires_class_sculpture", {"* (A primitive sculpture.^1 On the label^1, \"MOM\" is crossed out.^1 Now it says \"HORSE\".)"}};
const Talk structure = {"rovires_class_structure", {"* (The children's structure is larger than yesterday.^1 It has a waiting list.)"}};

const Talk locked = {"school_locked", {"* (It's locked.)"}};
const Talk stuffed_animal = {"unused_animal", {"* (It's a stuffed animal with a name tag.^1 The tag says \"SUBSTITUTE\".)"}};
const Talk light_switch = {"unused_switch", {"* (It's a light switch.^1 Somebody has taped it to \"ON\"^1, with a lot of tape.)"}};
const Talk checkerboard = {"unused_checkerboard", {"* (A checkerboard.^1 From the door^1, it looks like a small^1, tidy country.)"}};
const Talk closet = {"unused_closet", {"* (The closet is so full that it has been tied shut^1, with a jump rope.)"}};

// --- The computer lab -----------------------------------------------------------------------------------------------

const Talk old_things = {"lab_closet", {"* (A closet full of old electronics.)", "* (\"BROKEN\"^1, says a label^1, and below it^1, \"NOT IF YOU HIT IT\".)"}};
const Talk laptop = {"lab_laptop", {"* (It's a laptop for everybody^1, and somebody left it on.)", "* (Somebody has searched for \"how to search\".)"}};
const Talk spares = {"lab_spares", {"* (Spare keyboards.^1 None of them has a Q.)"}};
const Talk flicker = {"lab_flicker", {"* (The computer flickers.^1 There's a bandage on it^1, and a sticker for being brave.)"}};
const Talk screensaver = {"lab_screensaver", {"* (The screensaver says^1, \"CLICK HERE FOR A FREE VIRUS!\")", "* (Four people have.)"}};

const Talk no_network = {"lab_no_network", {"* (The network is down.)", "* (Somebody has printed out the internet^1, as far as \"BADGER\".)"}};
const Talk crashed = {"lab_crashed", {"* (The network is up again.)", "* (The computer couldn't take the joy^1, and crashed.)"}};
// The flag picks the text, not the reading count, so reading again changes nothing until
// flag_network reaches 9: 0 and 8 give no_network, 9 and 10 give crashed.
const Says down{room_lw_computer_lab, "network", [](Addressable&, int) -> Reply { return global::flag[flag_network] < 9 ? no_network : crashed; }};

const Talk posters = {"lab_posters", {"* (Posters about safety on the internet.^1 \"DON'T TELL ANYONE WHO YOU ARE.\")"}};
const Talk missing_poster = {"lab_missing_poster", {"* (One of the posters is missing.)", "* (It didn't tell anyone where it went.)"}};
// A count of 0 gives posters, and a higher one gives missing_poster, so the posters are described
// once and the gap from then on. The function needs no capture, because the texts are constants at
// namespace scope.
const Says safety_posters{room_lw_computer_lab, "posters", [](Addressable&, int read) -> Reply { return read ? missing_poster : posters; }};

const Talk lonely_can = {"lab_trashcan", {"* (It's a trashcan^1, alone on its side of the room.)", "* (There's one thing in it^1, a certificate for typing.)"}};
const Talk recycling = {"lab_recycling", {"* (It's the recycling bin.)", "* (It's full of printed e-mails.)"}};

}  // namespace
