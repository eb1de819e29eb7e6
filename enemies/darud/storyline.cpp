// What the host says before an attack or a game. It begins as a show and ends as the truth.
#include "core/controls.hpp"
#include "core/fresh.hpp"
#include "core/instances.hpp"
#include "enemies/darud/host.hpp"
#include "text/messages.hpp"
#include "text/portraits.hpp"
#include "text/styles.hpp"
#include "text/writer.hpp"

namespace {

constexpr int skipped_after = 15;  // frames until the menu button skips a balloon; the last of several can't be skipped
constexpr int last_stories = 19;   // the `dialogueorder` at which the last two stories begin; from 9 until then, he only announces the next attack

using Lines = std::vector<HostLine>;

// The outer list holds the balloons in the order in which they are spoken. Each entry is one
// balloon with its first wording and, for some, a second one that can replace it. Every wording
// comes with the key of its text.
const Lines final_episode{
    {{"That's it!&It's time for&the FINAL EPISODE!/%", "host_final_1"}},
    {{"What will our heroes&DO, when they find&no credits.../%", "host_final_2"},
     {"What will our heroes&DO, when they see the&CLOCK is painted.../%", "host_again_final_1"}},
    {{"...no exit, and&the SAME COUCH&every morning!?/%", "host_final_3"}, {"...and supper is&ALWAYS in ten&minutes!?/%", "host_again_final_2"}}};
const Lines welcome{
    {{"1000 POINTS,&JUST 1000 POINTS&AND I'LL GIVE IT UP!/%", "host_welcome_1"}},
    {{"I had my guests&flown in! They are&still WARM!/%", "host_welcome_2"}, {"My guests all STAYED!&I have their COATS!/%", "host_again_welcome"}},
    {{"WE'VE GOT AN&ALL-STAR CAST!/%", "host_all_stars"}}};
const Lines first_cut{
    {{"Hold it! There was&a SANDWICH in that&take!/%", "host_first_cut_1"}, {"Hold it! The sandwich&is BACK in the take!&It's SHORTER!/%", "host_again_cut"}},
    {{"CUT, I said!&CUT! ...&SMASH CUT!/%", "host_first_cut_2"}}};
const Lines first_rimshot{{{"Haha! You're GOOD!&My drummer fell&off his stool!/%", "host_first_rimshot_1"},
                           {"Haha! Still so GOOD!&My drummer has bought&a HELMET!/%", "host_again_rimshot"}},
                          {{"How about we play&you a RIMSHOT!?/%", "host_first_rimshot_2"}}};
const Lines first_game{{{"So our STAR&contestants have&contested our STARs!/%", "host_first_game_1"}},
                       {{"Another PHYSICAL&CHALLENGE! One MISS&hurts all THREE!/%", "host_first_game_2"},
                        {"Another PHYSICAL&CHALLENGE! My MOTHER&did it in HEELS!/%", "host_again_game"}}};
const Lines first_two_games{{{"All right! If one&PHYSICAL CHALLENGE&isn't enough.../%", "host_two_games_1"}},
                            {{"How about a&DOUBLE FEATURE!?/%", "host_two_games_2"}}};

// The index is myattackchoice, so the order has to match the values of the attacks, and a new
// attack needs an entry here.
const Lines next_on[] = {{{{"WE'VE GOT AN&ALL-STAR CAST!/%", "host_all_stars"}}},
                         {{{"HOW BOUT A&LITTLE SLICE&OF LIFE!?/%", "host_slice"}}},
                         {{{"How about we&play you a&RIMSHOT!?/%", "host_rimshot"}}},
                         {{{"IT'S!&TV!&TIME!/%", "host_tv_time"}}}};

// Parts 1 to 7 of the story, one for each turn that tells it. Another part would also move
// `of_laughter` and the limit of 9 in words_before_attack().
const Lines story[] = {
    {{{"New shows! Eight&hours, and NOBODY&wins a toaster!/%", "host_story_1_1"},
      {"New shows! Somebody&looks out of a window&for an HOUR!/%", "host_again_1_1"}},
     {{"On mine, the TOASTER&wins, and you still&clap!/%", "host_story_1_2"}, {"On mine he falls OUT!&Into a cake! It was&his AUNT'S!/%", "host_again_1_2"}}},
    {{{"And new TVs! So thin,&you can't put a&PLANT on them!/%", "host_story_2_1"},
      {"And new TVs! They have&a MENU! There's no&SOUP on it!/%", "host_again_2_1"}},
     {{"I held a plant, two&photos and a cat!&For YEARS!/%", "host_story_2_2"}, {"I have one KNOB! It's&in the drawer! I run&just FINE!/%", "host_again_2_2"}}},
    {{{"Daroz! You slept on&that couch in your&SHOES!/%", "host_story_3_1"},
      {"Daroz! You laughed at&the horse! MILK came&out of your nose!/%", "host_again_3_1"}},
     {{"Say you LIKED it!&Say you liked the&one with the boat!/%", "host_story_3_2"},
      {"Say it was FUNNY! The&spot's still on the&carpet!/%", "host_again_3_2"}}},
    {{{"One knock on the&side, and I'm like&NEW! Knock, Daroz!/%", "host_story_4_1"},
      {"I could be a TABLE!&The lamp's been up&here since SPRING!/%", "host_again_4_1"}},
     {{"Nobody has to carry&anybody to the curb./%", "host_story_4_2"}, {"Or a shelf. I'd face&the wall./%", "host_again_4_2"}}},
    {{{"And Rovire? What&would she want with&a new one?/%", "host_story_5_1"},
      {"And Rovire? She sings&my WEATHER song! She&takes the high part!/%", "host_again_5_1"}},
     {{"She DUSTS me! Nobody&dusts what they're&throwing out!/%", "host_story_5_2"}, {"A new one wouldn't&leave her the high&part./%", "host_again_5_2"}}},
    {{{"Rova! Cold pancakes,&in SOCKS! Who was up&with you?/%", "host_story_6_1"},
      {"Rova! You learned to&stand holding on to&ME! I didn't MOVE!/%", "host_again_6_1"}},
     {{"I saw all your teeth&go! I know the&ORDER!/%", "host_story_6_2"}, {"Then you let go! I was&so proud, I lost the&SOUND!/%", "host_again_6_2"}}},
    {{{"And when you can't&sleep, who'll light&the room? A LAMP!?/%", "host_story_7_1"},
      {"And when it thunders,&who'll be LOUDER? The&FRIDGE!?/%", "host_again_7_1"}},
     {{"A lamp doesn't&know your name./%", "host_story_7_2"}, {"The fridge goes quiet&when you need it./%", "host_again_7_2"}}},
};
// Lines about laughter; `the_nights` replaces them if Rova has beaten the night's last boss.
const Lines laughter[] = {
    {{{"Who taught you to&LAUGH? A dog in a&top hat!/%", "host_story_8_1"}, {"Who taught you to&LAUGH? Two men and&ONE door!/%", "host_again_8_1"}},
     {{"Who taught you to&cry? ...Same dog./%", "host_story_8_2"}, {"Who taught you to&cry? One man. Same&door./%", "host_again_8_2"}}},
    {{{"You don't laugh much&these days, Rova./%", "host_story_9_1"}, {"You used to smile at&the test card, Rova./%", "host_again_9_1"}},
     {{"I see it in my glass,&when I'm off./%", "host_story_9_2"}, {"It was a circle./%", "host_again_9_2"}},
     {{"I'll MAKE you smile!&I have a pie! I have&a HUNDRED pies!/%", "host_story_9_3"},
      {"You'll smile AGAIN!&I hired a GOOSE! It&brought its own hat!/%", "host_again_9_3"}}}};
// Has to have as many parts as `laughter`, because both are read with the same index.
const Lines the_nights[] = {
    {{{"You played without&me. At night. With&the sound off./%", "host_nights_1_1"}}, {{"Don't you want some&FUN, too?/%", "host_nights_1_2"}}},
    {{{"Sorry, folks! Small&TECHNICAL problem!&It was my face!/%", "host_nights_2_1"}}, {{"Back to our program!&Who's got my PIE?/%", "host_nights_2_2"}}}};
const Lines nothing_to_say{{{"What? Why do you&look at me like that?/%", "host_silence_1"}},
                           {{"You're waiting for me&to say something./%", "host_silence_2"}},
                           {{"I've got nothing.&The card's empty./%", "host_silence_3"}}};
const Lines the_truth{{{"Fine! FINE! You want&a scoop?/%", "host_truth_1"}},
                      {{"Sometimes I'm&BLOOPY!/%", "host_truth_2"}},
                      {{"There! It's out!&Print it on a MUG!/%", "host_truth_3"}},
                      {{"I do the big laugh,&and the light goes&off, and.../%", "host_truth_4"}},
                      {{"...bloop./%", "host_truth_5"}},
                      {{"But EVERYBODY'S&bloopy!/%", "host_truth_6"}},
                      {{"The weather's bloopy!&The CAMERA'S bloopy!/%", "host_truth_7"}},
                      {{"Duzazi's bloopy! He&folds NAPKINS!/%", "host_truth_8"}},
                      {{"And you, Rova. You're&the bloopiest kid I&ever lit up./%", "host_truth_9"}},
                      {{"You sat so close, I&could see me in your&eyes./%", "host_truth_10"}},
                      {{"So that's what I'm&FOR! One of us on&this side.../%", "host_truth_11"}},
                      {{"...and one on that&one!/%", "host_truth_12"}},
                      {{"Right?/%", "host_truth_13"}},
                      {{"...Folks?/%", "host_truth_14"}},
                      {{"...It can't be&just me./%", "host_truth_15"}}};

// Without a second wording there is nothing to choose, and the first is used each time.
Text not_heard_yet(const HostLine& line) { return line.again.key.empty() ? line.first : fresh(std::array{line.first, line.again}, 0); }

// Expects the step after it has been raised: 1 to 7 are the story, 8 and 9 the laughter or the
// nights, 20 the silence, and whatever else gets here is the truth. Steps 10 to 19 must not be
// passed, as they would give the truth too early; words_before_attack() keeps them away.
const Lines& story_part(int step, bool night_boss_beaten) {
    constexpr int of_laughter = 8, silence = 20;
    if (step < of_laughter) return story[step - 1];
    if (step < of_laughter + 2) return (night_boss_beaten ? the_nights : laughter)[step - of_laughter];
    return step == silence ? nothing_to_say : the_truth;
}

}  // namespace

// The first case that fits wins. The last episode comes before everything, then the welcome, then
// the first announcement of a special attack, then the story, and the short announcements are what
// remains. Only the last two move dialogueorder on, so a special announcement delays the story by
// a turn but never swallows a part of it.
std::vector<HostLine> obj_darud_enemy::words_before_attack() {
    const bool has_a_story = dialogueorder < 9 || dialogueorder == last_stories || dialogueorder == last_stories + 1;
    // Gives true at the first call for a flag and sets it. It stands behind && below, so a flag is
    // used up only when its attack has really been chosen and no earlier case has returned.
    const auto once = [](bool& said) { return !std::exchange(said, true); };
    if (minigameinsanity) return final_episode;
    if (turns == 0) return welcome;
    if (myattackchoice == smash_cut && once(announced_cut)) return first_cut;
    if (myattackchoice == rimshot && once(announced_rimshot)) return first_rimshot;
    // One game and two games have a flag each, so the step up to two is announced as well. The
    // condition yields the flag itself and not a copy, which lets `once` set it.
    if (myattackchoice == game_time && once(minigamecount < two_games_from ? announced_game : announced_two))
        return minigamecount < two_games_from ? first_game : first_two_games;
    // The step is raised before it is used: a dialogueorder of 0 tells part 1, 8 tells the second
    // part about laughter, 19 the silence and 20 the truth.
    if (has_a_story) return story_part(++dialogueorder, night_boss_beaten);
    // After the laughter, ten turns count from 9 up to 19 and open the way to the silence. After
    // the truth the value stays at 21, so the story doesn't begin again.
    dialogueorder = dialogueorder < last_stories ? dialogueorder + 1 : dialogueorder;
    return next_on[myattackchoice];
}

// Shows one balloon after the other and ends when the last is gone. The lines are taken by value
// because the sequence lives on over many frames, when a caller's temporary list would no longer
// exist. An empty list ends at once.
Sequence obj_darud_enemy::speak(std::vector<HostLine> lines) {
    for (std::size_t i = 0; i < lines.size(); i++) {
        // A single balloon doesn't count as the last of several and can therefore be skipped.
        const bool last = i > 0 && i + 1 == lines.size();
        global::fc = face::nobody;
        global::typer = style_of::host_in_balloon;
        msgset(0, not_heard_yet(lines[i])());
        scr_enemyblcon(x + 27, global::enemy[myself].y - 36, balloon::to_text);
        // A balloon stays until its writer is gone. The button is ignored while `shown` is 0 to 15
        // and ends the wait from 16 on, so the press that closed one balloon can't close the next
        // as well. For the last of several, only the writer's end counts.
        for (int shown = 0; exists<obj_writer>() && (last || shown <= skipped_after || !button3_p()); shown++) co_await frames(1);
        // A skipped balloon still has its writer. Left alive, it would keep the next balloon's
        // wait going, since that looks for any writer.
        destroy_all<obj_writer>();
    }
}
