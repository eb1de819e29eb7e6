// Texts of the library: the shelves, Dazaze, Revedezovo and a student below, the good books above.
#include "core/globals.hpp"
#include "flags/town.hpp"
#include "overworld/answers/npc_facing.hpp"
#include "overworld/answers/says.hpp"
#include "party/party.hpp"
#include "pictures/neighbours.hpp"
#include "pictures/props.hpp"
#include "rooms/town.hpp"
#include "text/dialogue/dialogue.hpp"

namespace {

// Chooses the texts for the library, its upper floor and the computer lab. A Says matches a thing
// by its room and its tag or picture, and answers with a fixed Talk, with a function, or with the
// number of a Dialogue that asks a question first. The functions go by three things: whether Daroz
// is in the party, how often the thing was addressed before, and, for Dazaze, two global flags.
// The readers can also be addressed over their tables, which pass the request on to them.
constexpr Room here = room_library;

// Asked anew at each reading, so the same shelf can answer differently once the party has changed.
bool with_daroz() { return scr_havechar(who::daroz); }

// --- The shelves ----------------------------------------------------------------------------------------------------------

const Talk lord_series = {"library_lord_series",
                          {"* (The shelf is full of \"LORD OF THE HAMMER\"^1, volumes 1 to 12.)",
                           {"daroz", 'Y', "* Ha!^1 You READ these?"},
                           {"daroz", 2, "* With the elves?"},
                           {"daroz", 'A', "* ...So who gets the hammer?"}}};
const Talk you_read = {"library_you_read", {{"daroz", 1, "* I can't believe you read books."}}};
const Talk first_volume = {"library_first_volume", {"* (\"LORD OF THE HAMMER\"^1, by Dorade Boom.)", "* (\"Historian^1, author^1, teacher^1, and tired.\")"}};
// The count is 0 at the first reading. With Daroz that gives the long talk and later readings the
// short one; without him the count plays no part.
const Says fantasy{here, "fantasy", [](Addressable&, int read) -> Reply {
                       if (!with_daroz()) return first_volume;
                       return read ? you_read : lord_series;
                   }};

const Talk diary = {"library_diary", {{"no_name", "* (Somebody's diary^1, on a public shelf.^1 Read it?)"}}, {"#Yes", "#No"}};
const Talk dear_diary = {"library_dear_diary",
                         {"* \"Dear diary.^1 Somebody has borrowed you.^1 WHO?\"", "* \"Dear diary.^1 They are printing a review of you.^1 In the PAPER.\"",
                          "* \"Dear diary.^1 They call you 'brave'.^1 I only wrote about lunch.\""}};
const Says diaries{here, "diary", 1159};
// Choice 0 is \"#Yes\"; any other closes the matter without a further text.
const Dialogue reading{1159, diary, [](int choice) -> Reply {
                           if (choice != 0) return nothing;
                           return dear_diary;
                       }};

const Talk magic_tricks = {"library_magic_tricks",
                           {{"no_name", "* (\"101 MAGIC TRICKS\".)"}, {"no_name", "* (For most of them^1, you'd need an orb^1, or hands that float.)"}}};

const Talk licked_page = {"library_licked_page", {"* (You licked a page.)", {"daroz", 0, "* Rova."}, {"daroz", 0, "* You could've at least SHARED."}}};
const Talk public_books = {"library_public_books", {{"daroz", 5, "* They're PUBLIC books.^1 Leave some for the public."}}};
const Talk tastes_good = {"library_tastes_good", {"* (You licked a page.^1 It's delicious.)", "* (It's the flavor text.)"}};
// Alone, Rova gets the same text each time. The count matters only when Daroz is there to comment.
const Says licked{here, "licked", [](Addressable&, int read) -> Reply {
                      if (!with_daroz()) return tastes_good;
                      return read ? public_books : licked_page;
                  }};

const Talk lab_sign = {"library_lab_sign", {"* (COMPUTER LAB.^1 SURF RESPONSIBLY.)", "* (OR DON'T.)"}};
const Talk ice_cube = {"library_ice_cube",
                       {{"no_name", "* (A drawing of an ice cube with a headband.)"},
                        {"no_name", "* (\"TEEN CORNER!^1 REDING IS ICE COLD!\")"},
                        {"no_name", "* (You're relieved that it's only a drawing.)"}}};

const Talk teen_corner = {"library_teen_corner", {{"daroz", 0, "* We could've gone ANYWHERE."}, {"daroz", 1, "* And you took us to the teen corner."}}};
const Talk weekly_review = {"library_weekly_review",
                            {{"no_name", "* (The weekly cartoon review.)"}, {"no_name", "* (It drains you of energy^1, line by line.)"}}};
// The count is left unnamed because only the party decides here.
const Says review{here, "review", [](Addressable&, int) -> Reply { return with_daroz() ? teen_corner : weekly_review; }};

// The first cartoon review.
const Talk cartoon_review = {"library_cartoon_review", {"* (It's a cartoon review.^1 Read it?)"}, {"No no no#no no no#no no no", "#Yes"}};
const Talk darker_story = {"library_darker_story",
                           {"* (\"MAGICAL PENCIL GIRL 2: THE ERASING\".)", "* (\"Dear friends of drawn entertainment^1, and dear librarian.\")",
                            "* (\"Many of you liked the first series.\")", "* (\"It had songs^1, a squirrel^1, and hope.\")",
                            "* (\"The second one has none of these.\")", "* (\"In episode three^1, the squirrel learns about rent.\")",
                            "* (\"I wept for a whole week^1, at school.\")", "* (\"At MY school^1, which could be any school.\")",
                            "* (\"It is simply better.^1 I give it five pencils.\")", "* (\"Signed^1, A. Nonymous.^1 NOT a teacher.\")"}};
const Talk not_read = {"library_not_read", {"* (You decide not to read it.^1 You feel younger at once.)"}};
// The refusal comes first in this question, so yes is 1 here, while in the diary's question it is
// 0.
const Dialogue first_review{185, cartoon_review, [](int choice) -> Reply { return choice >= 1 ? darker_story : not_read; }};

// --- Dazaze, Revedezovo, and a student ------------------------------------------------------------------------------------------

const FacingNpcPictures dazazes_looks{here, "dazaze", facing::down, {spr_dazaze_talk_down, spr_dazaze_talk_right, spr_dazaze_talk_up, spr_dazaze_talk_left}};
// There is no picture of its own for up, so the one for down is used twice.
const FacingNpcPictures revedezovos_looks{
    here, "revedezovo", facing::down, {spr_revedezovo_talk, spr_revedezovo_talk_right, spr_revedezovo_talk, spr_revedezovo_talk_left}};
// The same picture four times: the student never seems to turn, whichever side she is addressed
// from.
const FacingNpcPictures students_looks{here, "student", facing::down, {spr_student, spr_student, spr_student, spr_student}};

const Talk overdue = {"dazaze_overdue", {{"dazaze", 0, "* Ah.^1 Rova.^1 Just whom I wanted to fine."}}};
const Talk no_window = {"dazaze_no_window", {{"dazaze", 2, "* We did NOT talk about a window."}}};
const Talk the_fine = {"dazaze_the_fine",
                       {{"dazaze", 3, "* You have a book of ours at home."},
                        {"dazaze", 7, "* You have had it for eleven years."},
                        {"dazaze", 1, "* The fine is four thousand dollars."},
                        {"dazaze", 6, "* I have offered to collect it in person."},
                        {"dazaze", 5, "* There would be a SASH."}}};
const Talk its_cover = {"dazaze_its_cover",
                        {{"dazaze", 3, "* The book?^1 It has a picture on the cover."},
                         {"dazaze", 0, "* A monster^1, and a small human."},
                         {"dazaze", 8, "* They hold hands."},
                         {"dazaze", 2, "* I only know because I file the cards."}}};
const Talk the_window = {"dazaze_the_window",
                         {{"dazaze", 4, "* I was NOT at the hospital!"},
                          {"dazaze", 2, "* I did not look in through a window."},
                          {"dazaze", 8, "* I did not hold flowers."},
                          {"dazaze", 3, "* I do volunteer work.^1 Here."},
                          {"dazaze", 1, "* I sort the readers."},
                          {"dazaze", 2, "* ...Why do you ask?"}}};
// The denial comes once, at the first talk after the hospital flag is set, even if she has talked
// about the fine before. With the flag set from the start, the talks run: the_window, then
// no_window with the_fine, then its_cover.
const Says dazaze{here, "dazaze", [](Addressable& it, int talked) -> Reply {
                      const bool seen_there = global::flag[flag_dazi_visited] >= 1;
                      // A reference into the global flags, so setting it below is remembered there
                      // and the denial can't come a second time.
                      auto& denied = global::flag[flag_dazaze_denied];
                      if (seen_there && denied == 0) {
                          denied = 1;
                          // The count goes up after the talk, so -1 becomes 0 and the next talk is
                          // a first one again. The cast throws if the tag \"dazaze\" sits on
                          // anything but an obj_npc_facing.
                          dynamic_cast<obj_npc_facing&>(it).talked = -1;  // this talk doesn't count
                          return the_window;
                      }
                      if (talked) return its_cover;
                      // Only the opening line depends on the denial; the_fine follows in both
                      // cases.
                      go_on(denied == 1 ? no_window : overdue);
                      return the_fine;
                  }};

const Talk a_good_start = {"revedezovo_a_good_start",
                           {{"revedezovo", 3, "* We do the project together^1, the three of us."},
                            {"revedezovo", 6, "* I've made a start."},
                            {"revedezovo", 2, "* A good start is half the work."},
                            "* (The page says \"THE\".)"}};
const Talk the_ball = {"revedezovo_the_ball", {{"revedezovo", 1, "* I dropped the ball.^1 It's under the table.^1 It's having one."}}};
// The first talk gives the start of the project, every later one the ball.
const Says revedezovo{here, "revedezovo", [](Addressable&, int talked) -> Reply { return talked ? the_ball : a_good_start; }};

// The player talks to both over their tables.
Reply answer_by_reader(std::string_view tag) {
    for (obj_npc_facing& it : each<obj_npc_facing>())
        if (it.extflag == tag) return answer_by(&it);
    // Reached when no such reader is in the room; the table then has nothing to say.
    return nothing;
}
// The table's own count is ignored, because the reader's answer decides. The text passed on must
// equal the reader's tag, not the table's.
const Says over_dazazes_table{here, "dazazes_table", [](Addressable&, int) -> Reply { return answer_by_reader("dazaze"); }};
const Says over_revedezovos_table{here, "revedezovos_table", [](Addressable&, int) -> Reply { return answer_by_reader("revedezovo"); }};

const Talk all_classes = {"student_all_classes", {"* I'm studying for all my classes at once.", "* (She turns a page.^1 It's the table of contents.)"}};
const Says student{here, "student", all_classes};

// --- Upstairs -------------------------------------------------------------------------------------------------------------------------

const Talk the_light = {"library_the_light", {"* Have you been UPSTAIRS?^1 The light!^1 The chairs!", "* I only came down to tell somebody."}};
const Talk upstairs = {"library_upstairs", {"* Upstairs.", "* I'm not saying more^1, or everybody goes."}};
// Matched by picture, not by tag. The same picture serves upstairs too, and the room keeps the two
// apart.
const Says below{here, spr_normalnpc, [](Addressable&, int talked) -> Reply { return talked ? upstairs : the_light; }};

const Talk last_shelf = {"upstairs_last_shelf",
                         {{"no_name", "* Nobody takes the good ones^1, because of the stairs."}, {"no_name", "* I've read them all^1, up to that shelf."}}};
const Talk talk_to_people = {"upstairs_talk_to_people", {{"no_name", "* One shelf to go."}, {"no_name", "* Then I'll have to talk to people."}}};
// As below, the first talk differs from all later ones, but the room is named outright because
// here stands for the ground floor.
const Says above{room_lw_library_upstairs, spr_normalnpc, [](Addressable&, int talked) -> Reply { return talked ? talk_to_people : last_shelf; }};

const Talk care_for_human = {
    "upstairs_care_for_human", {"* (\"HOW TO CARE FOR YOUR HUMAN\".)", "* (It's for monsters who have one.)"}, {"Look in#the back", "#Look inside"}};
const Talk lending_card = {"upstairs_lending_card", {"* (The card says who has borrowed it.)", "* (It's your mother^1, nineteen times^1, a long time ago.)"}};
const Talk photos_inside = {"upstairs_photos_inside",
                            {"* (There are photos of people you don't know.^1 They smile^1, with instructions.)", "* (You close it at once.)"}};
// The 1149 leads to leafing, which asks where to look before it shows any page.
const Says human_book{room_lw_library_upstairs, "human", 1149};
// Choice 0 is the back of the book, with the lending card; anything else opens it at the photos.
const Dialogue leafing{1149, care_for_human, [](int choice) -> Reply { return choice == 0 ? lending_card : photos_inside; }};

const Talk on_souls = {"upstairs_on_souls", {"* (\"ON SOULS^1, VOLUME 1\".^1 Read it?)"}, {"#Read", "#Don't"}};
const Talk many_names = {"upstairs_many_names",
                         {"* (\"The SOUL has been given many names.\")", "* (\"Some call it the 'seat of love'^1, others the 'little passenger'.\")",
                          "* (\"What it is FOR^1, nobody has found out to this day.\")", "* (\"See volume 2.\"^1 There is no volume 2.)"}};
const Says souls{room_lw_library_upstairs, "souls", 1151};
// Shares 1151 with souls above. Only choice 0, \"#Read\", brings up the pages, and any other ends
// the talk.
const Dialogue about_souls{1151, on_souls, [](int choice) -> Reply {
                               if (choice != 0) return nothing;
                               return many_names;
                           }};

// --- The computer lab -------------------------------------------------------------------------------------------------------------------

const Talk not_awake = {"lab_not_awake", {{"no_name", "* (He's not awake.^1 There's a Q on his cheek.)"}}};
// A fixed Talk needs neither number nor function: the sleeper says the same however often he is
// addressed.
const Says sleeper{room_lw_computer_lab, spr_npc_sleeper, not_awake};

}  // namespace
