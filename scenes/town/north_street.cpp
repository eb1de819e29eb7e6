// Texts of the street below Rova's home.
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "flags/town.hpp"
#include "overworld/answers/npc_facing.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/says.hpp"
#include "pictures/neighbours.hpp"
#include "pictures/people.hpp"
#include "pictures/props.hpp"
#include "rooms/town.hpp"
#include "sounds/doors.hpp"
#include "text/dialogue/dialogue.hpp"

namespace {

// Gives the neighbours of the north street their replies and remembers in global flags how far
// some of the conversations have come. A Says entry answers with a text, with a function that
// picks one by the talked value, or with a number that leads to the Dialogue of the same number.
// That Dialogue chooses an opening and maps the option index to a text; the flags for Zideza,
// Zivuz and the voice behind the door are read and written there. Two small objects at the end
// decide whether Zideza is present and which sprite the clam has.
constexpr Room here = room_town_north;

// --- Zideza, before the mayor's gate ----------------------------------------------------------------------------------

const Talk gate = {"north_gate", {"* (An ornate gate.^1 It's locked^1, and so is its lock.)"}};

// The pictures stand in the order down, right, up, left, and only their place in the list tells
// them apart. The name \"zideza\" is also the key of her Says entry below, so both have to change
// together.
const FacingNpcPictures zidezas_looks{here, "zideza", facing::left, {spr_zideza_talk_down, spr_zideza_talk_right, spr_zideza_talk_up, spr_zideza_talk_left}};

const Talk no_key = {"zideza_no_key",
                     {{"zideza", 0, "* Oh^1, Rova.^1 Hi."},
                      {"zideza", 0, "* I wrote you a sheet for the homework^1, with hints on the back."},
                      {"zideza", 4, "* And hints for the hints."},
                      {"zideza", 0, "* But I have to run.^1 Well, walk."},
                      {"zideza", 2, "* I forgot my key.^1 Again."},
                      {"zideza", 3, "* It's inside^1, looking after the house."},
                      {"zideza", 4, "* So...^1 see you tomorrow!"},
                      {"zideza", 0, "* ..."},
                      {"zideza", 1, "* (Rova isn't leaving.)"},
                      {"zideza", 5, "* (I'm not^1, either.)"},
                      {"zideza", 4, "* (It was MY turn to leave.)"},
                      {"zideza", 0, "* Um.^1 Did you want to talk?"}},
                     {"#Daroz", "#Key", "Anything", "Nothing"}};
// The greeting for later talks. Its options are the same four as in no_key, in the same order,
// because the choice function of talk_with_zideza cannot tell which opening was shown.
const Talk whats_up = {"zideza_whats_up", {{"zideza", 0, "* Hi again!^1 What's up?"}}, {"#Daroz", "#Key", "Anything", "Nothing"}};

// The only answer of Zideza's that ends in options of its own. Their order, from \"She's nice\" to
// \"...\", is the order of the opinions array in what_she_is_like.
const Talk about_daroz = {"zideza_about_daroz",
                          {{"zideza", 4, "* You were with Daroz^1, right?"},
                           {"zideza", 3, "* I saw you two.^1 By accident!"},
                           {"zideza", 4, "* (From behind a tree.)"},
                           {"zideza", 5, "* She never talks to anybody."},
                           {"zideza", 3, "* In class^1, she talks to the chalk."},
                           {"zideza", 4, "* And then the chalk is gone."},
                           {"zideza", 8, "* So what is she LIKE?"},
                           {"zideza", 4, "* (Not so loud.^1 Look at the gate.)"}},
                          {"#She's nice", "#Terrible", "She eats chalk", "..."}};
// Takes the place of about_daroz once that has been heard. It carries no options, so the question
// of what Daroz is like is not put a second time.
const Talk forget_it = {
    "zideza_forget_it",
    {{"zideza", 2, "* And does Daroz ever..."}, {"zideza", 3, "* No^1, forget it."}, {"zideza", 8, "* (Ask about the weather next time.)"}}};
const Talk key = {"zideza_key",
                  {{"zideza", 2, "* Mom has the other key."},
                   {"zideza", 3, "* But Mom is working^1, and Mom is the mayor."},
                   {"zideza", 4, "* I'd be an item on the agenda."},
                   {"zideza", 0, "* I'll go to a friend's.^1 I have one for that."}}};
const Talk anything = {"zideza_anything",
                       {{"zideza", 1, "* You want to talk about ANYTHING?"},
                        {"zideza", 5, "* That's your longest sentence since second grade."},
                        {"zideza", 4, "* It was a good one!"},
                        {"zideza", 4, "* (Now say something back.)"},
                        {"zideza", 2, "* Why did you visit my dad?"},
                        {"zideza", 3, "* In the hospital.^1 He told me."},
                        {"zideza", 2, "* You don't have to say!"},
                        {"zideza", 4, "* (He told me four times.)"}}};
// The answer to \"Nothing\", the last option, so even a refusal gets a reply.
const Talk greet_him = {"zideza_greet_him", {{"zideza", 0, "* Say hi to your brother^1, when he calls."}}};

const Talk is_nice = {"zideza_is_nice",
                      {{"zideza", 2, "* Nice?^1 Daroz?"},
                       {"zideza", 2, "* DAROZ Daroz?"},
                       {"zideza", 4, "* That's one of your pranks."},
                       {"zideza", 2, "* You once told me that gum grows on trees."},
                       {"zideza", 8, "* I planted some!"},
                       {"zideza", 2, "* ...You mean it."},
                       {"zideza", 6, "* Then maybe I'll say hello to her."},
                       {"zideza", 8, "* Tomorrow!^1 Before class!^1 Out loud!"},
                       {"zideza", 6, "* (I'll practice on the cactus.)"}}};
const Talk is_terrible = {"zideza_is_terrible",
                          {{"zideza", 2, "* What did she do?"},
                           {"zideza", 7, "* Did she push you into that closet?"},
                           {"zideza", 3, "* I saw the closet.^1 It looked pushed into."},
                           {"zideza", 6, "* I should've been your partner."},
                           {"zideza", 7, "* I had a pencil for you."},
                           {"zideza", 7, "* It's still sharp."},
                           {"zideza", 4, "* We could ask Miss Viduru to swap!"},
                           {"zideza", 3, "* You get me^1, Dazaze gets Daroz."},
                           {"zideza", 2, "* ..."},
                           {"zideza", 3, "* He'd move to another town."},
                           {"zideza", 8, "* (That's no reason against it.)"}}};
const Talk eats_chalk = {"zideza_eats_chalk",
                         {{"zideza", 2, "* She eats chalk.^1 Sure."},
                          {"zideza", 2, "* And the moon is your uncle."},
                          {"zideza", 8, "* You told me that one^1, too!"},
                          {"zideza", 3, "* I waved at him for a year."},
                          {"zideza", 8, "* ...Which kind does she like?"},
                          {"zideza", 2, "* The white one is dry^1, I'd guess."},
                          {"zideza", 5, "* The yellow one smells of lemon."},
                          {"zideza", 0, "* We have a new box at home."},
                          {"zideza", 4, "* She could have it!"},
                          {"zideza", 8, "* (Why do I know how chalk smells?)"}}};
const Talk says_nothing = {"zideza_says_nothing",
                           {{"zideza", 2, "* You can't just say NOTHING!"},
                            {"zideza", 8, "* Does she bite?"},
                            {"zideza", 2, "* Does she live in the woods?"},
                            {"zideza", 2, "* Has she got a motorcycle?"},
                            {"zideza", 2, "* Did she eat the hamster's food?"},
                            {"zideza", 3, "* ...Sorry."},
                            {"zideza", 4, "* That was a lot of questions."},
                            {"zideza", 8, "* (And I have eleven more.)"}}};

// Keyed by name rather than by sprite, as she has four talk pictures and no single one would stand
// for her. The number leads to the Dialogue with 385 below.
const Says zideza{here, "zideza", 385};
// One flag drives the whole conversation: 0 means not yet spoken to, 1 means greeted, 2 means that
// about_daroz has been given. The opening moves it from 0 to 1 and the choice of Daroz moves it to
// 2.
const Dialogue talk_with_zideza{385,
                                []() -> Reply {
                                    // The reference matters: the assignment below has to reach the
                                    // flag itself, and a plain auto would change only a copy.
                                    // Zideza would then greet Rova with no_key every time.
                                    auto& known = global::flag[flag_zideza_known];
                                    // Leaves before the write, so a 2 stays a 2. Were the flag set
                                    // to 1 on every greeting, the choice function would find 1
                                    // again and repeat about_daroz in each conversation.
                                    if (known != 0) return whats_up;
                                    known = 1;
                                    return no_key;
                                },
                                [](int choice) -> Reply {
                                    // Options 1 to 3 return here without touching the flag. Asking
                                    // about the key first therefore leaves about_daroz available
                                    // for later. Whatever is left, in practice option 0, falls
                                    // through to the lines about Daroz.
                                    if (choice == 1) return key;
                                    if (choice == 2) return anything;
                                    if (choice == 3) return greet_him;
                                    // Stores 2 and tests what was there before. On the first
                                    // question the opening has left 1, so 1 >= 2 fails and
                                    // about_daroz follows; on the next one the old value is 2 and
                                    // forget_it comes.
                                    if (std::exchange(global::flag[flag_zideza_known], 2) >= 2) return forget_it;
                                    return about_daroz;
                                }};
// Handles the answers to the options at the end of about_daroz. It gets only a choice function and
// no opening, unlike the Dialogue above, since the question has already been asked there.
const Dialogue what_she_is_like{387, [](int choice) -> Reply {
                                    // Index 0 is \"She's nice\", 1 \"Terrible\", 2 \"She eats
                                    // chalk\" and 3 \"...\". The index is used unchecked, so a
                                    // fifth option in about_daroz would need a fifth entry here.
                                    const Talk* opinions[] = {&is_nice, &is_terrible, &eats_chalk, &says_nothing};
                                    return *opinions[choice];
                                }};

// --- The house of cats --------------------------------------------------------------------------------------------------

const Talk cat_flap = {"north_cat_flap", {"* (It's a cat flap.)", "* (It's locked.)", "* (Somehow.)"}};
const Talk cat_things = {"north_cat_things",
                         {"* (Behind the window^1, everything has ears.)", "* (The lamp has ears.^1 The books have ears.^1 One pile blinks.)"}};
const Talk grill = {"north_grill", {"* (A broken grill.^1 It smells of burnt cat food.)", "* (Somebody has licked it clean^1, and then the wall.)"}};

const Talk how_is_he = {"whiskerdad_how_is_he",
                        {"* Champ!^1 How's that brother of yours?", "* He used to mow my lawn.^1 In stripes!",
                         "* Now I do it.^1 It's circles^1, and a bald spot.", "* When's his bus?^1 I've got tonight off.^1 And all the other nights."}};
const Talk college = {
    "whiskerdad_college",
    {"* College^1, huh^1, champ?", "* My boy wants to go there^1, too.^1 He's saving up!", "* Says he works in food.", "* He never says what he wears."}};
// With talked at 0 he asks about the brother, and with any other value he goes on to college. The
// second text then repeats for good, as there is no third branch.
const Says father_of_cats{here, spr_npc_whiskerdad, [](Addressable&, int talked) -> Reply { return talked ? college : how_is_he; }};

// --- Zorozo and Zivuz -----------------------------------------------------------------------------------------------------

const Talk scratching = {"north_scratching", {"* (Something scratches at the door^1, from inside.)"}};
const Talk hissing = {"north_hissing", {"* (Something scratches.^1 Something else hisses at it.)"}};

// Both the opening and the source of the options for talk_with_zorozo. That object takes this Talk
// directly when it is built, so the definition has to stay above it.
const Talk well_well = {
    "zorozo_well_well",
    {{"zorozo", 0, "* Well^1, well.^1 Little Rova.^1 After all this time."}, {"zorozo", 2, "* People only come up here to get something.^1 Talk?"}},
    {"#Neighbor", "#Memories", "Go Away", "Nothing"}};
const Talk copies = {"zorozo_copies",
                     {{"zorozo", 3, "* HER?^1 She copies me."},
                      {"zorozo", 3, "* I got a beret.^1 She got flowers for her hair."},
                      {"zorozo", 2, "* I looked out of my window.^1 She looked out of hers."},
                      {"zorozo", 6, "* At the same TIME."},
                      {"zorozo", 1, "* And that family!^1 They clap when somebody sits down."},
                      {"zorozo", 0, "* Mine doesn't clap.^1 Mine takes a look^1, and flies on."}}};
const Talk errands = {"zorozo_errands",
                      {{"zorozo", 4, "* Remember your errands for me?"},
                       {"zorozo", 4, "* You were THIS small.^1 I gave you coins and said^1, \"Burgers.\""},
                       {"zorozo", 1, "* You came back with nine."},
                       {"zorozo", 4, "* So I said^1, \"Fries.\"^1 Off you went."},
                       {"zorozo", 4, "* Then the tiny cakes.^1 The ones for dolls."},
                       {"zorozo", 5, "* I ate FORTY."},
                       {"zorozo", 7, "* Your brother rolled me home."},
                       {"zorozo", 0, "* Best summer of my life."},
                       {"zorozo", 2, "* ...Are you busy right now?"}}};
const Talk manners = {"zorozo_manners",
                      {{"zorozo", 6, "* \"Go away\"?^1 MANNERS!"},
                       {"zorozo", 1, "* You sound like your brother."},
                       {"zorozo", 4, "* We played dares^1, right on this corner."},
                       {"zorozo", 4, "* I dared him to eat a worm."},
                       {"zorozo", 2, "* He asked me to show him how."},
                       {"zorozo", 5, "* I had to!^1 I'm a pigeon!"},
                       {"zorozo", 3, "* Your mother came running with a bucket and a hymn book."},
                       {"zorozo", 0, "* I wasn't asked for dinner after that.^1 I'd eaten."}}};
// Belongs to \"Nothing\", option 3, and is the last entry of the topics array for that reason.
const Talk sweet = {"zorozo_sweet",
                    {{"zorozo", 7, "* You came all the way up here to say hi?^1 That's sweet."}, {"zorozo", 2, "* Now go^1, before somebody sees me smile."}}};
// Only the number is given here; the texts hang on the Dialogue with the same 220. Another
// Dialogue in need of a number has to take a different one.
const Says zorozo{here, spr_npc_zorozo, 220};
// The opening is a fixed Talk and no flag is involved, so Zorozo greets Rova with the same words
// in every conversation. Zideza and Zivuz pass a function at this place instead.
const Dialogue talk_with_zorozo{220, well_well, [](int choice) -> Reply {
                                    // Option 0, \"Neighbor\", gives copies; 1, \"Memories\", gives
                                    // errands; 2, \"Go Away\", gives manners; 3 gives sweet.
                                    // Reordering the labels in well_well means reordering this
                                    // array.
                                    const Talk* topics[] = {&copies, &errands, &manners, &sweet};
                                    return *topics[choice];
                                }};

const Talk sweetpea = {"zivuz_sweetpea",
                       {{"zivuz", 0, "* Rova!^1 Sweetpea!^1 Come here^1, I need a hug!"},
                        {"zivuz", 2, "* Mwah!^1 Mwah!^1 Two cheeks^1, one nose!"},
                        {"zivuz", 8, "* Listen to me!^1 I'm not even your aunt!"},
                        {"zivuz", 1, "* Can I talk to you about something?"},
                        {"zivuz", 3, "* ..."},
                        {"zivuz", 0, "* I don't HAVE a something.^1 You pick!"}},
                       {" #Didura", " #Neighbors", "Sister", "Nothing"}};
// The options are those of sweetpea again, down to the space in front of the first two. Both
// openings lead to the same choice function, so the lists must agree in order.
const Talk honeybun = {"zivuz_honeybun", {{"zivuz", 0, "* Rova^1, honeybun!^1 Wanna talk?"}}, {" #Didura", " #Neighbors", "Sister", "Nothing"}};
const Talk school_dance = {"zivuz_school_dance",
                           {{"zivuz", 3, "* Didura!^1 We went to the school dance once."},
                            {"zivuz", 3, "* He wore a tie.^1 I wore the tablecloth."},
                            {"zivuz", 8, "* I poured the punch into the tuba!"},
                            {"zivuz", 8, "* They played a whole song on it!"},
                            {"zivuz", 2, "* He carried me home^1, I laughed so hard."},
                            {"zivuz", 0, "* Such a sweet boy.^1 So TALL."},
                            {"zivuz", 1, "* Say hi from me!^1 I still have the tie."}}};
const Talk that_girl = {"zivuz_that_girl",
                        {{"zivuz", 4, "* That girl next door!"},
                         {"zivuz", 4, "* I go to the bakery^1, she's at the bakery."},
                         {"zivuz", 4, "* I go to the beach^1, there's a beret on my towel."},
                         {"zivuz", 8, "* I went to the DENTIST!"},
                         {"zivuz", 6, "* She was in the chair."},
                         {"zivuz", 5, "* She's such a...^1 such a..."},
                         {"zivuz", 5, "* ...cold-blooded...^1 no.^1 Bird...^1 ish..."},
                         {"zivuz", 9, "* It was so good in the shower."}}};
const Talk little_sister = {"zivuz_little_sister",
                            {{"zivuz", 6, "* My little sister won't talk to me."},
                             {"zivuz", 6, "* I knock^1, she turns her music up."},
                             {"zivuz", 7, "* So I sang through the keyhole!^1 With ukulele!"},
                             {"zivuz", 1, "* And she opened!"},
                             {"zivuz", 3, "* She said it sounds like a cat in a zipper."},
                             {"zivuz", 2, "* A cat!^1 In a ZIPPER!"},
                             {"zivuz", 0, "* Where does she GET it?^1 I could eat her up!"}}};
const Talk bye_bye = {"zivuz_bye_bye",
                      {{"zivuz", 1, "* Got homework?^1 I can help!"}, {"zivuz", 8, "* Oh^1, math?^1 Then I can't."}, {"zivuz", 0, "* Bye-bye^1, sweetpea!"}}};
const Says zivuz{here, spr_npc_zivuz, 215};
// The write happens on every greeting, without a test first. That loses nothing, because this
// Dialogue only asks whether the flag was 0: the old 0 gives sweetpea and leaves 1, and from then
// on honeybun follows.
const Dialogue talk_with_zivuz{215, []() -> Reply { return std::exchange(global::flag[flag_zivuz_known], 1) == 0 ? sweetpea : honeybun; },
                               [](int choice) -> Reply {
                                   // The index follows the options of sweetpea and honeybun: 0 is
                                   // Didura, 1 the neighbors, 2 the sister, 3 \"Nothing\". It has
                                   // to lie from 0 to 3.
                                   const Talk* topics[] = {&school_dance, &that_girl, &little_sister, &bye_bye};
                                   return *topics[choice];
                               }};

// --- The door without a name ------------------------------------------------------------------------------------------------

const Talk somebody_told = {
    "smallfrog_somebody_told",
    {"* Psst.^1 Somebody told somebody that somebody lives in there.", "* In the blue one.^1 Nobody ever comes out.", "* So who eats the pizza?"}};
const Talk you_knock = {"smallfrog_you_knock", {"* You knock.^1 I'll stand here.", "* No^1, wait.^1 I'll stand over THERE."}};
// The frog needs no flag and no Dialogue, since its texts offer no options. A talked value of 0
// gives the rumor, and later ones give you_knock.
const Says frog{here, spr_smallfrog, [](Addressable&, int talked) -> Reply { return talked ? you_knock : somebody_told; }};

// Three options here, where the other openings of this street have four. Index 0 is \"You\", 1 is
// \"Someone Else\" and 2 is \"No\"; the choice function of knocking tests for these numbers.
const Talk who_is_it = {
    "door_who_is_it",
    {"* (You knock.)", "* WHAT?^1 Who is it?^1 Who knocks like THAT?", "* If you want Vididu^1, Vididu is out!", "* ...Unless you want somebody else."},
    {"#You", "#Someone#Else", "No"}};
const Talk me = {"door_me",
                 {"* ME?^1 I have nothing to say to you!", "* I wouldn't know that face if it came with the mail!", "* ...", "* Greet your father from me.",
                  "* NO!^1 Don't greet him!^1 I don't live here!^1 Nobody does!"}};
// Heard once, since knocking switches to still_there afterwards; the request for something
// entertaining is made only in this text. The doubled backslashes put a single one into the
// string, and \\cY and \\c0 enclose the marked word as a pair.
const Talk a_nobody = {"door_a_nobody",
                       {"* ...Fine.^1 FINE.", "* It's for you^1, as always.", "* Darling?^1 Is that somebody for ME?", "* Ah^1, the one with the quiet knock.",
                        "* You keep coming to our door.^1 I've counted.", "* Are you a fan^1, darling?", "* Don't blush.^1 I can't see it from here.",
                        "* There's nothing to be a fan OF.^1 I'm a nobody^1, with a couch.", "* But even a nobody may ask a favor.",
                        "* The internet is gone^1, darling.", "* I've watched the wall for three days.", "* It has a weak second half.",
                        "* Bring me something entertaining.^1 By \\cYtomorrow\\c0.", "* It would mean the world to a nobody."}};
const Talk still_there = {"door_still_there",
                          {"* Still there^1, darling?", "* All this for a nobody.", "* One might think you're a fan.", "* Go home.^1 The wall is starting."}};
// The answer to \"No\". It also serves as the fallback for an index other than 0 or 1.
const Talk then_leave = {"door_then_leave", {"* THEN LEAVE!"}};
// A function rather than the bare 1055, as the knock has to sound before the conversation opens.
// The knock helper of middle_street.cpp sits in an unnamed namespace there and cannot be called
// from this file.
const Says door{here, "door", [](Addressable&, int) -> Reply {
                    snd_play(snd_knock);
                    // The number leads to the Dialogue below. The declared return type turns it
                    // into a Reply; otherwise the function would return a plain int.
                    return 1055;
                }};
// The opening is fixed, so the voice asks who is there at every knock. What it remembers shows
// only after \"Someone Else\" has been chosen.
const Dialogue knocking{1055, who_is_it, [](int choice) -> Reply {
                            if (choice == 0) return me;
                            // Has to come before the exchange below. If \"No\" reached that line,
                            // the flag would be set without a_nobody having been shown, and the
                            // next visitor would get still_there straight away.
                            if (choice != 1) return then_leave;
                            // The first time the old value is 0, so a_nobody comes and the flag
                            // becomes 1. The second time the old value is 1, and still_there
                            // comes.
                            return std::exchange(global::flag[flag_voice_behind_door], 1) == 0 ? a_nobody : still_there;
                        }};

// --- The flower shop, and beyond ----------------------------------------------------------------------------------------------

const Talk closed = {"north_closed", {{"no_name", "* (CLOSED.^1 The door beside it stands open.)"}}};
const Talk it_says_closed = {"oneeye_closed", {"* It says CLOSED^1, so it's closed.", "* I've been here since nine^1, in case it says something else."}};
const Talk still_closed = {"oneeye_still_closed", {"* Still CLOSED.^1 I have only one eye^1, but I use it."}};
// Keyed by the sprite, so a change of picture for this figure has to be made here, too. The talked
// value picks the text: 0 for the long one, anything else for the short one.
const Says one_eye{here, spr_npc_oneeye, [](Addressable&, int talked) -> Reply { return talked ? still_closed : it_says_closed; }};

const Talk truck = {"north_truck", {"* (It's your father's truck.)", "* (On the passenger's seat sit a razor^1, a pillow and a tulip.)"}};
const Talk walks = {"bunbun_walks", {"* Mommy walks me at three.^1 It's three.", "* I've got the leash.^1 I've got the shoes.^1 Now I need a Mommy."}};
// A fixed Talk, so these lines come again at every conversation.
const Says bunbun{here, spr_npc_bunbun, walks};

// --- Before the beach -------------------------------------------------------------------------------------------------------------

const Talk strange_circle = {
    "clam_strange_circle",
    {"* Going to the beach?^1 I know EVERYTHING about the beach!", "* There was a \\cYstrange circle\\c0 in the sand!^1 Perfectly round!",
     "* I told everybody!^1 They came with blankets!", "* Then they sat down on it.^1 Don't bother."}};
const Talk for_good = {"clam_for_good", {"* The \\cYcircle\\c0?^1 Gone!^1 For good!", "* I could draw you a new one.", "* It wouldn't be round."}};
// The sprite named here is the one that obj_npc_clamguy sets on itself at the end of this file.
// The two have to match for the clam to have these lines.
const Says clam{here, spr_npc_clam, [](Addressable&, int talked) -> Reply { return talked ? for_good : strange_circle; }};

}  // namespace

// Until Rova has visited Zideza's father, she is with him and not here.
struct obj_npc_zideza : Object<obj_npc_zideza, obj_npc_facing> {
    // The override replaces the inherited create, so the parent's version has to be called by
    // name. It runs first, so that the object is set up before the test may remove it.
    void create() override {
        Parent::create();
        // A flag of 0 removes her, and 1 or more lets her stay. The test is made only on creation:
        // a flag that changes while she exists, or after she is gone, has no effect until the
        // object is created anew.
        if (global::flag[flag_dazi_visited] < 1) destroy();
    }
};

struct obj_npc_clamguy : Object<obj_npc_clamguy, obj_npc_room> {
    // Set in the constructor, which runs before any other method of the object can, so the sprite
    // is already there when create is called. The three figures of the middle street get theirs
    // only after make has returned.
    obj_npc_clamguy() { sprite = spr_npc_clam; }
};
