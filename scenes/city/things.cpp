// Things to use, read or lie down on in the neon city, and in the mansion above it.
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "flags/city.hpp"
#include "overworld/answers/readables.hpp"
#include "party/party.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/smallfaces.hpp"

namespace {

// Each question below lists "Yes" first, so its handler receives 0 for it. Turning round the two
// answers of a question would swap its outcomes, and the compiler wouldn't notice.
constexpr int yes = 0;

const Talk device = {"city_device", {"* (It's a communication device.^1 Use it?)"}, {"Yes", "No"}};
const Talk honk = {"city_device_used",
                   {{"* (You put your head into it and honked.)"},
                    {"daroz", 'H', "* ROVA! You don't just HONK into things!"},
                    {"daroz", 'K', "* You let somebody else have a turn^1, first."},
                    {"daroz", 'O', "* ...NO! There's no TIME for this!"}}};
const Dialogue using_device{1185, device, [](int choice) -> Reply {
                                if (choice == yes) return honk;
                                return nothing;
                            }};

const Talk bed = {"city_bed", {"* (It's a bed.^1 Sleep?)"}, {"Yes", "No"}};
const Talk get_out = {
    "city_bed_used",
    {{"duzazi", 'C', "* B-but Zideza could come in at any moment!"}, {"daroz", 4, "* Rova^1, OUT. If you get ticks^1, I'm not picking them."}}};
const Talk somebody_elses = {"city_bed_left", {"* (It has somebody else's shape in it.)"}};
// Unlike at the communication device, both answers lead to a text here: 0 brings the two protests,
// 1 the remark about the shape.
const Dialogue sleeping{1195, bed, [](int choice) -> Reply { return choice == yes ? get_out : somebody_elses; }};

const Talk mannequin = {"city_mannequin", {"* (It's a mannequin.)&* (Put the LoadedDisk inside?)"}, {"Yes", "No"}};
const Talk disk_resists = {"city_mannequin_disk", {"* (The disk holds on to your fingers.^1 It won't go in.)"}};
const Dialogue disk_and_mannequin{1238, mannequin, [](int choice) -> Reply {
                                      if (choice != yes) return nothing;
                                      // The flag records the attempt, not a success: it's set
                                      // although the text says that the disk won't go in. After
                                      // "No" it keeps its value.
                                      global::flag[flag_disk_and_mannequin] = 1;
                                      return disk_resists;
                                  }};

// --- Four doors with name plates. The tag of the one that is being read names its owner ------------------------------------------------------

struct Door {
    // Compared with the extflag of the readable in read_now(), so the two must match letter by
    // letter.
    std::string_view whose;
    Text plate;
    // Only references are kept here. The talks have to outlive the table, which they do as
    // constants of this namespace.
    const Talk &inside, &passed_by;
};
// The ~1 is the gap for the name on the plate. name_plates hands that text over together with the
// question.
const Talk peek = {"city_plate", {"* (The plate says \"~1\".^1 Peek inside?)"}, {"Yes", "No"}};
const Talk dazaze_inside = {"city_dazaze_inside", {"* (Oh.^1 So he collects THOSE.)"}};
const Talk dazaze_passed = {"city_dazaze_passed", {"* (A gamer's room is a gamer's room.^1 You let it be.)"}};
const Talk zivuz_inside = {"city_zivuz_inside", {"* (The cat from the city's billboard.^1 On each wall.^1 It waves.)"}};
const Talk zivuz_passed = {"city_zivuz_passed", {"* (It smells of cat food.^1 There's no need to look.)"}};
const Talk revedezovo_inside = {"city_revedezovo_inside", {"* (It's beautiful.^1 You take your hand off the wallpaper.)"}};
const Talk revedezovo_passed = {"city_revedezovo_passed", {"* (Through the keyhole comes light like in a greenhouse.^1 Zideza would fit in here.)"}};
const Talk didura_inside = {"city_didura_inside",
                            {{"daroz", 8, "* HAHAHA! Who LIVES here^1, a nine-year-old superhero?"},
                             {"daroz", 6, "* ...Your BROTHER does?"},
                             {"daroz", 3, "* Pray that I never meet him."}}};
// Takes the place of didura_inside when Daroz isn't in the party, since all the lines there are
// hers.
const Talk didura_alone = {"city_didura_alone", {"* (You look into it^1, and at nothing in it.)"}};
const Talk didura_passed = {"city_didura_passed", {"* (You know what's in there.^1 You had to dust it.)"}};
// The order matters in one place: read_now() falls back on index 3, at present Dazaze's door. A
// row put in before it would change which door that is.
const Door doors[] = {{"zivuz", {"Zivuz's Room", "city_plate_zivuz"}, zivuz_inside, zivuz_passed},
                      {"revedezovo", {"Revedezovo's Room", "city_plate_revedezovo"}, revedezovo_inside, revedezovo_passed},
                      {"didura", {"Didura's Room", "city_plate_didura"}, didura_inside, didura_passed},
                      {"dazaze", {"Dasasse -- DAZAZE'S Room", "city_plate_dazaze"}, dazaze_inside, dazaze_passed}};

// Finds the door through the readables in the room: one must be in interaction::on and also carry
// an owner's tag. A readable without such a tag is passed over, even while it's being read. The
// result refers to the constant table, so a caller may keep it.
const Door& read_now() {
    for (const obj_readable_room1& it : each<obj_readable_room1>())
        for (const Door& door : doors)
            if (it.myinteract == interaction::on && it.extflag == door.whose) return door;
    // Reached when no readable fits both conditions, so that callers get a valid door in any case.
    return doors[3];
}
// The door isn't remembered between question and answer; both functions look it up anew. The
// readable must therefore still be in interaction::on when the choice arrives, or the answer would
// come from the fallback door.
const Dialogue name_plates{1189,
                           []() -> Reply {
                               return {peek, {read_now().plate()}};
                           },
                           [](int choice) -> Reply {
                               const Door& door = read_now();
                               if (choice != yes) return door.passed_by;
                               // With choice 0 at Didura's door, the party decides: with Daroz
                               // it's didura_inside, without her didura_alone. At the other three
                               // doors she makes no difference.
                               return door.whose == "didura" && !scr_havechar(who::daroz) ? didura_alone : door.inside;
                           }};

// --- An encyclopedia in which anybody may write ----------------------------------------------------------------------------------------------------

const Talk entry = {"city_article",
                    {{"duzazi", 'E', "* An encyclopedia^1, and ANYBODY may write in it!"},
                     {"duzazi", 2, "* There. I've added an entry."},
                     {"* (Duzazi has written about losing recruits.^1 Read it?)"}},
                    {"Yes", "No"}};
const Talk once_more = {"city_article_again",
                        {{"duzazi", 2, "* Would you like to read my entry again?"}, {"* (Duzazi has written about losing recruits.^1 Read it?)"}},
                        {"Yes", "No"}};
const Talk on_recruits = {"city_article_text",
                          {"* (\"Who is beaten by force will not be recruited any more.\")", "* (\"Not later^1, and not by saying sorry. I have tried.\")",
                           "* (\"They say that a broken bond makes one strong. [Source?]\")"}};
const Talk no_time = {"city_article_left", {"* (Who reads in a world made of neon?)"}};
const Dialogue article{1236, entry, [](int choice) -> Reply {
                           if (choice != yes) return no_time;
                           // Set as soon as the player agrees to read, before the text is shown.
                           // Declining leaves it alone, so the flag tells a reader from somebody
                           // who only heard the question.
                           global::flag[flag_article_read] = 1;
                           return on_recruits;
                       }};

// The backslash before f0 is doubled so that the text itself contains \f0. A single one would be
// C++'s escape for a form feed.
const Talk somebody_edited = {
    "city_article_edited",
    {{"* (\"Duzazi smells of socks. Daroz is the strongest. [Source: Daroz]\")"}, {"duzazi", 'L', "* I don't remember writing this.\\f0"}}};
const Dialogue article_again{1242, once_more, [](int choice) -> Reply {
                                 if (choice != yes) return nothing;
                                 // Registers Daroz's remark under number 0, which the \f0 at the
                                 // end of somebody_edited refers to. It has to happen before that
                                 // talk is returned, and a change of the number is needed in both
                                 // places.
                                 scr_smallface(0, "daroz", 2, "right", "bottom", stringsetloc("That was me.", "city_article_daroz"));
                                 return somebody_edited;
                             }};

}  // namespace
