// Miss Viduru's class. Until Rova has a partner, all talk about partners.
#include "core/globals.hpp"
#include "core/layers.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/npc_facing.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/doors/doors.hpp"
#include "pictures/neighbours.hpp"
#include "pictures/town_rooms.hpp"
#include "rooms/town.hpp"
#include "scenes/waiting.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/speakers.hpp"

// Draws the classroom's door, in the wall behind the teacher.
struct obj_classscene : Object<obj_classscene> {
    int con = 0;  // 20: Zideza has asked whether three may be partners
    FIELDS(con)

    void create() override {
        global::facing = facing::down;
        scr_marker(236, 26, spr_class_door)->depth = layer::flat;
    }
};

namespace {

constexpr Room here = room_viduruclass;
constexpr int partners_found = 3;  // a plot value of chapter 1

// Read from the plot at each call and not stored, so the replies below switch by themselves once
// the plot moves on: plot 2 gives false, 3 and anything higher gives true. Each Says in this room
// asks it to choose between the talk before and after Daroz.
bool has_partner() { return global::plot >= partners_found; }

// The four pictures stand in the order down, right, up, left, as they do for the others below.
// Room and key are the same pair that the Says further down carries, so a renamed key has to
// change in both.
const FacingNpcPictures zidezas_looks{here, "zideza", facing::up, {spr_zideza_talk_down, spr_zideza_talk_right, spr_zideza_talk_up, spr_zideza_talk_left}};
const FacingNpcPictures dazazes_looks{here, "dazaze", facing::up, {spr_dazaze_talk_down, spr_dazaze_talk_right, spr_dazaze_talk_up, spr_dazaze_talk_left}};
// Vudod has one picture for all four directions, so she looks the same whichever side Rova speaks
// from.
const FacingNpcPictures vudods_looks{here, "vudod", facing::up, {spr_vudod_phone, spr_vudod_phone, spr_vudod_phone, spr_vudod_phone}};
// The first picture fills the third place as well, so only right and left differ. The friendly and
// the joking pupil are set up the same way.
const FacingNpcPictures revedezovos_looks{
    here, "revedezovo", facing::up, {spr_revedezovo_talk, spr_revedezovo_talk_right, spr_revedezovo_talk, spr_revedezovo_talk_left}};
const FacingNpcPictures friendly_looks{
    here, "friendly", facing::up, {spr_pupil_friendly, spr_pupil_friendly_right, spr_pupil_friendly, spr_pupil_friendly_left}};
const FacingNpcPictures joking_looks{here, "joking", facing::up, {spr_pupil_joking, spr_pupil_joking_right, spr_pupil_joking, spr_pupil_joking_left}};
const FacingNpcPictures vidurus_looks{here, "viduru", facing::down, {spr_viduru_talk_down, spr_viduru_talk_right, spr_viduru_talk_up, spr_viduru_talk_left}};

// --- Front row: Zideza and Dazaze ------------------------------------------------------------------------------------------

const Talk spare_pencil = {"class_spare_pencil",
                           {{"zideza", 3, "* Hi^1, Rova!^1 Do you need a pencil?^1 I have a spare one!"},
                            {"zideza", 1, "* Oh.^1 You want to be PARTNERS?"},
                            {"zideza", 2, "* I'm sorry!^1 Dazaze has asked me already."},
                            {"zideza", 5, "* He did it in writing."},
                            {"zideza", 8, "* I could ask Miss Viduru if three is fine!"}}};
const Talk call_out = {"class_call_out", {{"zideza", 0, "* Okay!^1 I'll ask."}, {"zideza", 2, "* M-Miss Viduru?^1 Is three also a two?"}}};
const Talk ask_somebody = {"class_ask_somebody", {{"zideza", 3, "* I'm sure you'll find somebody!^1 (Please be somebody.)"}}};
const Talk your_thing = {"class_your_thing", {{"zideza", 4, "* Okay!^1 Then just keep doing...^1 your thing!"}}};
// Shared end of dialogues 100 and 102, which differ here only in what Zideza says to a refusal.
// Choice 0 in dialogue 100 gives ask_somebody, in 102 your_thing; choice 1 gives call_out in both
// and sends 20 to the scene object on the way.
Reply answer(int choice, const Talk& not_yet) {
    // Tested against the yes and not the no, so a value other than 0 or 1 counts as not yet and
    // the scene isn't told.
    if (choice != 1) return not_yet;
    // The same 20 is listed at con in obj_classscene, so the two have to be changed together.
    tell<obj_classscene>(20);
    return call_out;
}
// For the first talk without a partner. The pencil lines are handed to go_on, then the question is
// returned as the reply, and the second function turns its choice into the next talk.
const Dialogue wants_partner{100,
                             []() -> Reply {
                                 go_on(spare_pencil);
                                 // The order of the options fixes the numbers: Not yet is 0 and
                                 // Yes is 1, the value answer() tests for. Swapping them in the
                                 // text, or in a translation, would turn a refusal into a yes.
                                 return stringsetloc("* Are you sure^1, though?&&Not yet     Yes. Ask.\\C1", "class_are_you_sure");
                             },
                             [](int choice) -> Reply { return answer(choice, ask_somebody); }};
// For later talks while the plot is still below 3. It skips the pencil and goes straight to the
// question.
const Dialogue still_wants_partner{102,
                                   []() -> Reply {
                                       // The question is a plain string that carries no speaker.
                                       // In dialogue 100 the lines before it name zideza; here
                                       // nothing comes before, so the speaker is set by hand.
                                       scr_speaker("zideza");
                                       return stringsetloc("* Want to be partners?&&Not yet     Yes\\C1", "class_want_partners");
                                   },
                                   [](int choice) -> Reply { return answer(choice, your_thing); }};

const Talk with_daroz = {"class_with_daroz",
                         {{"zideza", 2, "* So you're with Daroz."}, {"zideza", 4, "* I'm sure she's nice!"}, {"zideza", 5, "* (Somewhere.^1 Inside.)"}}};
const Talk greet_her = {"class_greet_her", {{"zideza", 3, "\\Tn* Say hi to her.^1 (If she isn't chewing.)"}}};
// Two tests pick one of four replies: plot 2 gives dialogue 100 on the first talk and 102
// afterwards, plot 3 gives with_daroz and then greet_her. The count is not split by plot: if it is
// already above zero when the partner is found, with_daroz is passed over.
const Says zideza{here, "zideza", [](Addressable&, int talked) -> Reply {
                      // A bare number stands for the Dialogue that carries it, so these two must
                      // match the numbers given above.
                      if (!has_partner()) return talked ? 102 : 100;
                      return talked ? greet_her : with_daroz;
                  }};

const Talk no_partner = {"class_no_partner",
                         {{"dazaze", 1, "* Well^1, well.^1 Rova."},
                          {"dazaze", 1, "* Late as ever."},
                          {"dazaze", 1, "* And now you need a partner."},
                          {"dazaze", 1, "* I have one.^1 I asked on Sunday."},
                          {"dazaze", 1, "* I left a form."},
                          {"dazaze", 1, "* So no^1, thank you for asking^1, and no."}}};
const Talk elsewhere = {"class_elsewhere", {{"dazaze", 1, "* Look elsewhere."}, {"dazaze", 1, "* There's a lot of elsewhere^1, behind you."}}};
const Talk told_you_so = {"class_told_you_so",
                          {{"dazaze", 3, "* Who comes late gets what is left."},
                           {"dazaze", 3, "* And what was left was Daroz."},
                           {"dazaze", 3, "* I'd say \"I told you so\"^1, but I wrote it down for you."}}};
const Talk class_begins = {"class_begins", {{"dazaze", 3, "* You may go.^1 I've finished with you."}}};
// The same grid as Zideza's with the partner tested the other way round, but nothing is asked: all
// four replies are plain talks, and the second of each pair repeats until the plot changes.
const Says dazaze{here, "dazaze", [](Addressable&, int talked) -> Reply {
                      if (has_partner()) return talked ? class_begins : told_you_so;
                      return talked ? elsewhere : no_partner;
                  }};

// --- Second row: Vudod and the friendly pupil --------------------------------------------------------------------------------

const Talk taken = {"class_taken", {{"vudod", 0, "* (Tap tap tap.)"}, {"vudod", 0, "* Taken."}}};
const Talk farewell = {"class_farewell", {{"vudod", 0, "* (Tap tap.)"}, {"vudod", 0, "* It was nice to have known you."}}};
// The count goes unnamed because it doesn't matter: Vudod gives the same talk each time, and only
// the plot changes it.
const Says vudod{here, "vudod", [](Addressable&, int) -> Reply { return has_partner() ? farewell : taken; }};

const Talk both_late = {"class_both_late", {"* Aw^1, man!^1 If you'd come earlier!", "* I've got HIM now.", "* He's already glued something.^1 To the desk."}};
const Talk glue = {"class_glue", {"* It was his sleeve."}};
const Talk look_out = {"class_look_out",
                       {"* I'm sorry^1, man.^1 I really am.", "* Daroz once looked at my lunch.", "* It was gone^1, and I hadn't opened the bag."}};
const Talk run = {"class_run", {"* Run.^1 Zigzag."}};
const Says friendly{here, "friendly", [](Addressable&, int talked) -> Reply {
                        if (has_partner()) return talked ? run : look_out;
                        return talked ? glue : both_late;
                    }};

// --- Last row: Revedezovo and the joking pupil ----------------------------------------------------------------------------------

const Talk since_the_swings = {"class_since_the_swings",
                               {{"revedezovo", 0, "* Vudod and I are partners."},
                                {"revedezovo", 6, "* We always were."},
                                {"revedezovo", 8, "* In kindergarten^1, she bit me."},
                                {"revedezovo", 1, "* I said^1, \"Same.\""}}};
const Talk in_common = {"class_in_common",
                        {{"revedezovo", 2, "* We have a lot in common."}, {"revedezovo", 1, "* She likes the dark^1, and I can't find the switch."}}};
const Talk tribute = {"class_tribute",
                      {{"revedezovo", 4, "* \"Rova sat near the window.\""}, {"revedezovo", 6, "* \"Rova had a pencil.\"^1 It's for the yearbook."}}};
// Three talks for four cases: with a partner found the count is not looked at, so tribute comes on
// the first talk and on each one after it.
const Says revedezovo{here, "revedezovo", [](Addressable&, int talked) -> Reply {
                          if (has_partner()) return tribute;
                          return talked ? in_common : since_the_swings;
                      }};

const Talk howdy = {"class_howdy", {"* A partner?^1 Howdy^1, partner!", "* Get it?", "* Like a cowboy!", "* But no.^1 I have one."}};
const Talk he_is_great = {"class_he_is_great", {"* My partner's the best!", "* He does the reading^1, and the writing.", "* I do the GLUE."}};
const Talk its_not_so_bad = {"class_its_not_so_bad", {"* Daroz^1, huh?", "* It's not so bad!", "* You'll get an A!", "* For \"Aaah\"!", "* Get it?"}};
const Talk your_desk = {"class_your_desk", {"* If you don't make it^1, can I have your desk?"}};
const Says joking{here, "joking", [](Addressable&, int talked) -> Reply {
                      if (has_partner()) return talked ? your_desk : its_not_so_bad;
                      return talked ? he_is_great : howdy;
                  }};

// --- Questions of earlier chapters ------------------------------------------------------------------------------------------------

const Talk the_plan = {"class_the_plan",
                       {{"daroz", 0, "* Let's get this over with."},
                        {"daroz", 3, "* We get more chalk.^1 We take our time."},
                        {"daroz", 2, "* Then we walk back^1, and YOU do our project."}}};
// The choice has no effect on the reply: Good and Bad both get nothing back, so Daroz adds no line
// after the question.
const Dialogue darozs_terms{104,
                            []() -> Reply {
                                go_on(the_plan);
                                return stringsetloc("* How's that sound?&&Good        Bad\\C1", "class_hows_that");
                            },
                            [](int) -> Reply { return nothing; }};

// The second list holds the options, counted from 0: losing sleep is 0, sleeping better is 1. The
// dialogue at_her_desk relies on this order.
const Talk lost_sleep = {"viduru_lost_sleep",
                         {{"viduru", 0, "* Oh^1, Rova!^1 One moment!"},
                          {"viduru", 1, "* It's about the partners^1, and who got whom."},
                          {"viduru", 2, "* Y-you haven't lost any sleep over it^1, have you?"}},
                         {"I lost#sleep over#Daroz", "I sleep#better#now"}};
const Talk a_podcast = {"viduru_a_podcast",
                        {{"viduru", 8, "* You said that so CALMLY!"},
                         {"viduru", 1, "* I'm a teacher.^1 My advice ends at the gate."},
                         {"viduru", 4, "* But when I can't sleep^1, there's a podcast."},
                         {"viduru", 3, "* Two men play a shooter^1, and whisper!"},
                         {"viduru", 7, "* \"Behind you\"^1, they say.^1 So softly!"},
                         {"viduru", 2, "* Should I write it down?"},
                         {"viduru", 'B', "* No?^1 No.^1 Good!"}}};
const Talk go_feral = {"viduru_go_feral",
                       {{"viduru", 1, "* Better?^1 Is that...^1 good?"},
                        {"viduru", 7, "* Oh!^1 You stayed up to chat with your brother!"},
                        {"viduru", 1, "* ...But the internet is down."},
                        {"viduru", 9, "* I hope they fix it soon."},
                        {"viduru", 'B', "* Ha ha!^1 Another week^1, and I go feral!"},
                        {"viduru", 'A', "* (I've already picked the bush.)"}}};
// Takes the opening talk itself instead of a function, as its options are already part of it.
// Choice 0, the lost sleep, gets the podcast; everything else gets go_feral, so unlike in answer()
// an unexpected value falls on the side of choice 1.
const Dialogue at_her_desk{1000, lost_sleep, [](int choice) -> Reply { return choice == 0 ? a_podcast : go_feral; }};

}  // namespace
