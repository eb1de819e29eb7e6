/*
 * Keeps the quiz questions in one table and copies the row asked for into a QuizRecord.
 * scr_quiztext finds the row by number, copies its texts, right answer, guesses and remarks, and
 * then overwrites what a table can't fix: the weekday, the kid's name and the machine riddle.
 * is_right judges an answer from the filled record, so scr_quiztext has to run before it. Besides
 * the record, one global flag is written, which remembers that the kid's question was asked.
 */
#include "show/quiz/questions.hpp"

#include <algorithm>
#include <optional>

#include "core/globals.hpp"
#include "core/language.hpp"
#include "engine/chance.hpp"
#include "engine/draw.hpp"
#include "engine/here.hpp"
#include "flags/quiz.hpp"
#include "pictures/cast.hpp"
#include "pictures/quiz.hpp"
#include "pictures/studio.hpp"

namespace {

// guess_of replaces this as the record is filled, so the partners' code gets a number from 0 to 3
// and doesn't meet it.
constexpr int any_guess = -2;  // random each time
constexpr QuizRemark::Speaker daroz = QuizRemark::daroz, duzazi = QuizRemark::duzazi;

// `wait` is the value that commenttimer has to reach before the partner acts without Rova's
// answer. With `no_guess`, Daroz doesn't go to an answer of her own at that time, and Duzazi goes
// to the row Rova is on.
struct Partner {
    int wait = 300, guess = QuizRecord::no_guess;
};
struct Remark {
    QuizRemark::Speaker who;
    int from;
    Text text;
    int lifetime = 120;
};
struct Picture {
    Sprite sprite;
    // Without a place, scr_quiztext leaves spritex and spritey as they were, so a row with a
    // sprite should give one, as the present ones do.
    std::optional<draw::Point> place = {};  // from the board's corner
};

// A question has three lines of 22 letters, an answer has 17, or 35 narrow ones behind a "~".
struct Question {
    // Searched for, not used as an index: the table jumps from 18 to 27. It has to be unique,
    // since the search stops at the first match and a second row with the same number would never
    // be found.
    int number;
    Text topic;
    // More than a label: is_right, scr_quiztext and the partners' turns compare it with literals
    // such as "forest", "cable" or "puppetshow". A row that is renamed only here loses its special
    // treatment there.
    std::string_view id;
    Text text;
    std::array<Text, 4> answers;
    // An index into `answers`, or one of QuizRecord's special values. Rows 6 and 12 leave it out
    // because scr_quiztext replaces it before it returns.
    int right = 0;
    Partner daroz = {}, duzazi = {};
    std::vector<Remark> remarks = {};
    Picture picture = {};
    // With `daroz_knows`, daroz_turn switches her from undecided to her own guess, so she doesn't
    // copy Rova's answer once it is given.
    bool extra = false, daroz_knows = false;
};

// The order matters: for question 12, flag_kid_name is an index into these, and question 5 counts
// on the first one being right. Reordering them would change which name the flag stands for.
const Text kid_answers[] = {{"DIZURA", "quiz_kid_1"}, {"DANCER", "quiz_kid_2"}, {"PRANCER", "quiz_kid_3"}, {"MR. GENEROSITY", "quiz_kid_4"}};
const std::array<Text, 4> kids = {kid_answers[0], kid_answers[1], kid_answers[2], kid_answers[3]};
// Each fills all four answers of a question that offers no real choice. The table copies them, so
// they have to be defined above it.
const Text cancelled = {"THE SOCK PUPPETS", "quiz_puppets_1"}, yes_of_course = {"YES! SO MUCH FUN!", "quiz_fun_1"};

// clang-format off
const Question questions[] = {
    // --- On the first board: a figure that runs about. The sphinx of the island asks them, too ---------------------------------
    {.number = 0, .topic = {"WHATTIME", "turns_topic_whattime"}, .id = "whattime",
     .text = {"QUICK! WITHOUT LOOKING AT A CLOCK: WHAT TIME IS IT?", "quiz_time"},
     .answers = {{{"ALMOST TV TIME", "quiz_time_1"}, {"TV TIME", "quiz_time_2"}, {"LATER THAN BEFORE", "quiz_time_3"}, {"THURSDAY", "quiz_time_4"}}},
     .right = QuizRecord::by_rule, .daroz = {150, 2}, .duzazi = {180, 1},
     .remarks = {{daroz, 30, {"It's time to get a clock.", "quiz_time_daroz"}}}},
    {.number = 1, .topic = {"DUZAZIPLUSH", "turns_topic_duzaziplush"}, .id = "duzaziplush",
     .text = {"HOW MUCH FOR THIS ADORABLE DUZAZI PLUSH?", "quiz_plush"},
     .answers = {{{"1000 PTS", "quiz_plush_1"}, {"NOT MUCH", "quiz_plush_2"}, {"PRICELESS", "quiz_plush_3"}, {"A THOUSAND POINTS", "quiz_plush_4"}}},
     .right = QuizRecord::by_rule, .daroz = {240, 1}, .duzazi = {210, 1},
     .remarks = {{daroz, 30, {"They made a PLUSH of you?!", "quiz_plush_daroz"}},
                 {duzazi, 90, {"Nobody asked me...", "quiz_plush_duzazi"}, 90},
                 {duzazi, 210, {"I'd buy him. To set him free.", "quiz_plush_duzazi_2"}},
                 {daroz, 255, {"I'd buy him. To chew on.", "quiz_plush_daroz_2"}}},
     .picture = {spr_quiz_duzazi_plush, draw::Point{240, 96}}},
    {.number = 2, .topic = {"FOOD", "turns_topic_food"}, .id = "favfood",
     .text = {"WHAT DOES YOUR FRIEND ROVA LIKE BEST TO EAT?", "quiz_food"},
     .answers = {{{"WHAT DAROZ LEAVES", "quiz_food_1"}, {"COLD PANCAKES", "quiz_food_2"}, {"A BALANCED DIET", "quiz_food_3"}, {"THE MICROPHONE", "quiz_food_4"}}},
     .right = 1, .daroz = {210, 0}, .duzazi = {240, 0},
     .remarks = {{daroz, 30, {"Ooh, I know this! I think! I hope!", "quiz_food_daroz"}},
                 {daroz, 210, {"Wait. I never leave anything.", "quiz_food_daroz_2"}},
                 {duzazi, 240, {"That is true. She doesn't.", "quiz_food_duzazi"}}}},

    // --- Between the cacti -----------------------------------------------------------------------------------------------------
    {.number = 3, .topic = {"HOST", "turns_topic_host"}, .id = "darud",
     .text = {"WHO IS THE HANDSOMEST HOST ON TELEVISION?", "quiz_host"},
     .answers = {{{"YOUR UNDERSTUDY", "quiz_host_1"}, {"DARUD, I GUESS", "quiz_host_2"}, {"DARUD!!!", "quiz_host_3"}, {"DARUD (SEND HELP)", "quiz_host_4"}}},
     .right = 2, .daroz = {180, 0}, .duzazi = {240, 2},
     .remarks = {{daroz, 30, {"Is there a fifth answer?", "quiz_host_daroz"}},
                 {daroz, 180, {"The understudy is a mop. I pick the mop.", "quiz_host_daroz_2"}},
                 {duzazi, 240, {"These answers seem a little one-sided.", "quiz_host_duzazi"}}}},
    {.number = 4, .topic = {"TVTIME", "turns_topic_tvtime"}, .id = "tvtime",
     .text = {"WHAT DO WE ALL SHOUT WHEN THE SHOW BEGINS?", "quiz_shout"},
     .answers = {{{"GOOD NIGHT!", "quiz_shout_1"}, {"IT'S VE ZOVI!", "quiz_shout_2"}, {"BLESS YOU!", "quiz_shout_3"}, {"LET US OUT!", "quiz_shout_4"}}},
     .right = 1, .daroz = {210, 3}, .duzazi = {270, 2},
     .remarks = {{daroz, 210, {"I've been shouting that all day.", "quiz_shout_daroz"}},
                 {duzazi, 270, {"Somebody DID sneeze.", "quiz_shout_duzazi"}}}},
    {.number = 5, .topic = {"KID", "turns_topic_kid"}, .id = "dizura",
     .text = {"AND WHAT'S THE NAME OF THIS CUTE KID?", "quiz_kid"}, .answers = kids,
     .right = 0, .daroz = {30, 0}, .duzazi = {150, 0},
     .remarks = {{daroz, 30, {"EASY! I'd know that grin anywhere!", "quiz_kid_daroz"}}},
     .picture = {spr_dizura_pose_card, draw::Point{250, 100}}, .extra = true, .daroz_knows = true},

    // --- By the desert's sphinx ------------------------------------------------------------------------------------------------
    {.number = 6, .topic = {"AWFUL", "turns_topic_awful"}, .id = "thrash", .text = {"", ""}, .answers = {{{"THE HEAD", "quiz_machine_1"}, {"THE BODY", "quiz_machine_2"}, {"THE LEGS", "quiz_machine_3"}, {"", ""}}}},
    {.number = 7, .topic = {"GLOOMLINGS", "turns_topic_gloomlings"}, .id = "zezeruv",
     .text = {"ZEZERUV THE GAMBLER THROWS THREE DICE. WHO HAS WON?", "quiz_dice"},
     .answers = {{{"MATH", "quiz_dice_1"}, {"THE BRAVE", "quiz_dice_2"}, {"ME! ME! ME!", "quiz_dice_3"}, {"ZEZERUV", "quiz_dice_4"}}},
     .right = 3, .daroz = {210, 2}, .duzazi = {270, 0},
     .remarks = {{daroz, 180, {"I have a GOOD feeling this time.", "quiz_dice_daroz"}}},
     .picture = {spr_quiz_dice, draw::Point{312, 96}}},
    {.number = 8, .topic = {"GAMEING", "turns_topic_gameing"}, .id = "smash",
     .text = {"WHO TAUGHT ROVA TO PLAY VIDEO GAMES?", "quiz_games"},
     .answers = {{{"MOM", "quiz_games_1"}, {"THE MANUAL", "quiz_games_2"}, {"A GIFTED BOAR", "quiz_games_3"}, {"A PATIENT MOTH", "quiz_games_4"}}},
     .right = 0, .daroz = {270, 2}, .duzazi = {285, 3},
     .remarks = {{duzazi, 225, {"I did offer to read the manual aloud.", "quiz_games_duzazi"}},
                 {daroz, 240, {"A gifted boar. Final answer.", "quiz_games_daroz"}}}},

    // --- On the third board ----------------------------------------------------------------------------------------------------
    {.number = 9, .topic = {"TV", "turns_topic_tv"}, .id = "crt",
     .text = {"WHY DID TELEVISIONS USE TO BE SO DEEP?", "quiz_deep"},
     .answers = {{{"THE ACTORS' BEDS", "quiz_deep_1"}, {"A BIG GLASS TUBE", "quiz_deep_2"}, {"SNACK STORAGE", "quiz_deep_3"}, {"THEY READ POETRY", "quiz_deep_4"}}},
     .right = 1, .daroz = {210, 1}, .duzazi = {180, 0},
     .remarks = {{duzazi, 180, {"They have to sleep somewhere.", "quiz_deep_duzazi"}}, {daroz, 210, {"It's a tube. I kicked one open once.", "quiz_deep_daroz"}}}},
    {.number = 10, .topic = {"TV", "turns_topic_tv"}, .id = "cable",
     .text = {"WHICH OF THESE CABLES BRINGS THE PICTURE?", "quiz_cable"},
     .answers = {{{"THE RED ONE", "quiz_cable_1"}, {"THE WHITE ONE", "quiz_cable_2"}, {"THE YELLOW ONE", "quiz_cable_3"}, {"THE SNAKE", "quiz_cable_4"}}},
     .right = 2, .daroz = {240, 3}, .duzazi = {210, 3},
     .remarks = {{daroz, 120, {"One of them just blinked.", "quiz_cable_daroz"}}, {duzazi, 150, {"I like the one that blinked.", "quiz_cable_duzazi"}}},
     .picture = {spr_quiz_cable, draw::Point{328, 123}}},
    {.number = 11, .topic = {"TV", "turns_topic_tv"}, .id = "channel",
     .text = {"WHICH CHANNEL IS THE VERY BEST ONE?", "quiz_channel"},
     .answers = {{{"CHANNEL 1", "quiz_channel_1"}, {"CHANNEL 2", "quiz_channel_2"}, {"CHANNEL 3", "quiz_channel_3"}, {"THE OFF BUTTON", "quiz_channel_4"}}},
     .right = QuizRecord::every_answer, .daroz = {240, 1}, .duzazi = {210, 0}},
    {.number = 12, .topic = {"KID", "turns_topic_kid"}, .id = "dizura2",
     .text = {"YOU'VE MET HIM BEFORE: THE NAME OF THIS CUTE KID?", "quiz_kid_again"}, .answers = kids,
     .daroz = {30, 0}, .duzazi = {210, 0},
     .remarks = {{daroz, 30, {"We've BEEN through this!", "quiz_kid_again_daroz"}}},
     .picture = {spr_dizura_pose_card, draw::Point{250, 100}}, .daroz_knows = true},
    {.number = 13, .topic = {"TV", "turns_topic_tv"}, .id = "vidozofave",
     .text = {"WHAT DOES ROVA'S FATHER WATCH AT NIGHT?", "quiz_father"},
     .answers = {{{"HIS FIGURE", "quiz_father_1"}, {"THE FRIDGE", "quiz_father_2"}, {"THE NEIGHBORS", "quiz_father_3"}, {"FLOWER AUCTIONS", "quiz_father_4"}}},
     .right = 3, .daroz = {120, 3}, .duzazi = {150, 2},
     .remarks = {{daroz, 30, {"He cried at a tulip once. In the shop.", "quiz_father_daroz"}}}},
    {.number = 14, .topic = {"TV", "turns_topic_tv"}, .id = "puppetshow",
     .text = {"WHICH OF OUR PUPPET SHOWS DO YOU LOVE THE MOST?", "quiz_puppets"}, .answers = {cancelled, cancelled, cancelled, cancelled},
     .right = QuizRecord::every_answer, .daroz = {120, 3}, .duzazi = {150, 2}, .extra = true},

    // --- In the encore: little time, and every answer is right ---------------------------------------------------------------------
    {.number = 15, .topic = {"WELL???", "turns_topic_well"}, .id = "sofun", .text = {"ARE YOU HAVING FUN???", "quiz_fun"}, .answers = {yes_of_course, yes_of_course, yes_of_course, yes_of_course},
     .right = QuizRecord::every_answer, .daroz = {300, any_guess}, .duzazi = {300, any_guess}},
    {.number = 16, .topic = {"WELL???", "turns_topic_well"}, .id = "anotherword", .text = {"ANOTHER WORD FOR \"FOREVER\"???", "quiz_word"},
     .answers = {{{"ALWAYS", "quiz_word_1"}, {"TONIGHT", "quiz_word_2"}, {"UNTIL THE ADS", "quiz_word_3"}, {"PLEASE", "quiz_word_4"}}},
     .right = QuizRecord::every_answer, .daroz = {300, any_guess}, .duzazi = {300, any_guess}},
    {.number = 17, .topic = {"NORNAL", "turns_topic_nornal"}, .id = "button", .text = {"WHAT IS THIS BUTTON NOT FOR???", "quiz_button"},
     .answers = {{{"PRESSING", "quiz_button_1"}, {"TOUCHING", "quiz_button_2"}, {"LOOKING AT", "quiz_button_3"}, {"YOU", "quiz_button_4"}}},
     .right = QuizRecord::every_answer, .daroz = {300, any_guess}, .duzazi = {300, any_guess},
     .picture = {spr_quiz_button, draw::Point{288, 132}}},
    {.number = 18, .topic = {"WELL???", "turns_topic_well"}, .id = "watchtv", .text = {"WILL YOU GO ON WATCHING???", "quiz_watch"},
     .answers = {{{"YES", "quiz_watch_1"}, {"OF COURSE", "quiz_watch_2"}, {"WITH BOTH EYES", "quiz_watch_3"},
                  {"~~I WILL, AND SO WILL MY CHILDREN,#AND THEIR CHILDREN, AND WHOEVER#FINDS THE REMOTE CONTROL", "quiz_watch_4"}}},
     .right = QuizRecord::every_answer, .daroz = {300, any_guess}, .duzazi = {300, any_guess}},

    // --- On the island ---------------------------------------------------------------------------------------------------------
    {.number = 27, .topic = {"ADVENTURE", "turns_topic_adventure"}, .id = "ax", .text = {"WHAT DOES A TRUE HERO NEVER LEAVE AT HOME?", "quiz_ax"},
     .answers = {{{"A CLEAN HANKY", "quiz_ax_1"}, {"KINDNESS", "quiz_ax_2"}, {"AN AXE", "quiz_ax_3"}, {"A NOTE FOR MOM", "quiz_ax_4"}}},
     .right = 2, .daroz = {60, 2}, .duzazi = {180, 3}, .remarks = {{daroz, 30, {"AXE! It's AXE! AXE!!", "quiz_ax_daroz"}}}, .daroz_knows = true},
    {.number = 28, .topic = {"FORESTS", "turns_topic_forests"}, .id = "forest", .text = {"A TREE FALLS IN THE FOREST. WHO HEARS IT?", "quiz_forest"},
     .answers = {{{"ITS LAWYER", "quiz_forest_1"}, {"THE OTHER TREES", "quiz_forest_2"}, {"WHO KICKED IT", "quiz_forest_3"}, {"NOBODY. SO SAD.", "quiz_forest_4"}}},
     .right = 1, .daroz = {270, 2}, .duzazi = {240, 0},
     .remarks = {{daroz, 30, {"Which tree? What did it say?", "quiz_forest_daroz"}}, {duzazi, 120, {"I hope it had somebody.", "quiz_forest_duzazi"}}}},
    {.number = 29, .topic = {"SPEND", "turns_topic_spend"}, .id = "cantbuy", .text = {"WHAT CAN'T YOU BUY FOR POINTS?", "quiz_buy"},
     .answers = {{{"A TV DINNER", "quiz_buy_1"}, {"LOVE", "quiz_buy_2"}, {"A KEY", "quiz_buy_3"}, {"MORE POINTS", "quiz_buy_4"}}},
     .right = 1, .daroz = {150, 1}, .duzazi = {240, 1}, .remarks = {{daroz, 30, {"Have they tried?", "quiz_buy_daroz"}}}},
    {.number = 35, .topic = {"HORSES", "turns_topic_horses"}, .id = "horse", .text = {"WHAT DO YOU CALL A HORSE ON TELEVISION?", "quiz_horse"},
     .answers = {{{"A HORSE", "quiz_horse_1"}, {"A STAR", "quiz_horse_2"}, {"TOO CLOSE", "quiz_horse_3"}, {"LATER", "quiz_horse_4"}}},
     .right = 1, .daroz = {240, 1}, .duzazi = {210, 1},
     .remarks = {{daroz, 30, {"I call all of them Steve.", "quiz_horse_daroz"}}, {duzazi, 120, {"And they all come.", "quiz_horse_duzazi"}}}},
    {.number = 36, .topic = {"GLOOMLINGS", "turns_topic_gloomlings"}, .id = "vadar", .text = {"WHAT DO VADARS DREAM OF?", "quiz_dream"},
     .answers = {{{"YOU", "quiz_dream_1"}, {"LONGER BREAKS", "quiz_dream_2"}, {"CHEESE", "quiz_dream_3"}, {"BITING", "quiz_dream_4"}}},
     .right = 1, .daroz = {180, 3}, .duzazi = {270, 2},
     .remarks = {{daroz, 30, {"Biting. Trust me.", "quiz_dream_daroz"}}, {duzazi, 45, {"...Do you bite in your sleep?", "quiz_dream_duzazi"}}}},
    {.number = 37, .topic = {"SHELLS", "turns_topic_shells"}, .id = "shell", .text = {"YOU HOLD A SHELL TO YOUR EAR. WHO IS IN THERE?", "quiz_shell"},
     .answers = {{{"THE SEA", "quiz_shell_1"}, {"A CRAB. RUN!", "quiz_shell_2"}, {"WRONG NUMBER", "quiz_shell_3"}, {"THE SPONSOR", "quiz_shell_4"}}},
     .right = 0, .daroz = {240, 1}, .duzazi = {210, 0},
     .remarks = {{duzazi, 30, {"It asked if we're winning.", "quiz_shell_duzazi"}}, {daroz, 120, {"What did you SAY?", "quiz_shell_daroz"}}}},
};
// clang-format on

int guess_of(const Partner& partner) { return partner.guess == any_guess ? chance::whole(0, 3) : partner.guess; }

// The only wrong answer names a day. It is never today's, even if midnight passes during the question.
std::string another_day() {
    const std::tm today = here::local_time();
    // tm_wday counts from Sunday as 0. The limit is 86380 seconds after midnight, or 23:59:40.
    constexpr int wednesday = 3, thursday = 4, last_seconds = 23 * 3600 + 59 * 60 + 40;
    // On a Thursday the usual answer would be true. WEDNESDAY can't come true at midnight, as
    // Friday follows.
    if (today.tm_wday == thursday) return stringsetloc("WEDNESDAY", "quiz_time_wednesday");
    // Late on a Wednesday, THURSDAY could come true while the question is still open, so the day
    // before is taken. At 23:59:50 the sum is 86390 and gives TUESDAY; at 23:59:30 it is 86370 and
    // still gives THURSDAY.
    if (today.tm_wday == wednesday && today.tm_hour * 3600 + today.tm_min * 60 + today.tm_sec >= last_seconds)
        return stringsetloc("TUESDAY", "quiz_time_tuesday");
    return stringsetloc("THURSDAY", "quiz_time_4");
}

// Asks which part of a machine is wrong. There are other texts if the machine is a duck.
void ask_about_machine(QuizRecord& record) {
    // Each call rolls a new riddle, so the machine and the right answer have to come from the same
    // one.
    const MachineRiddle riddle = make_machine_riddle();
    record.machine = riddle.shown;
    // 0 to 2 match the head, body and legs among the row's answers. 3 means that no part is wrong
    // and so matches the fourth answer, which is set below in either case.
    record.correctanswer = riddle.wrong_part;
    if (riddle.is_duck) {
        record.question = stringsetloc("SO, WHAT IS WRONG WITH THIS MACHINE?", "quiz_machine_duck");
        record.answeroption[3] = stringsetloc("SEEMS FINE", "quiz_machine_fine");
        // If the shown machine looks like a duck, Duzazi finds it fine, which can be wrong: built
        // parts 3, 3, 0 whose legs were swapped to 3 show a duck, yet the right answer is 2. If
        // only the built one was a duck, he names the swapped part and is right.
        record.duzazi_guess = riddle.shows_duck ? 3 : riddle.wrong_part;
        record.remarks = {{daroz, 30, stringsetloc("It's a duck.", "quiz_machine_duck_daroz")},
                          {duzazi, 120, stringsetloc("It's a very good duck.", "quiz_machine_duck_duzazi")}};
        return;
    }
    record.question = stringsetloc("WHICH PART OF THIS FINE MACHINE IS WRONG?", "quiz_machine");
    record.answeroption[3] = stringsetloc("ALL CORRECT", "quiz_machine_correct");
    record.remarks = {{daroz, 30, stringsetloc("All of it. ALL of it is wrong.", "quiz_machine_daroz")},
                      {duzazi, 120, stringsetloc("It has a kind face, though. I think that's a face.", "quiz_machine_duzazi")}};
}

}  // namespace

// The special cases have to come before the plain comparison, which only suits a row whose `right`
// is an index. A new row with `by_rule` needs its own line here.
bool QuizRecord::is_right(int answer) const {
    // A negative number means that nothing is chosen yet. Without this check it would pass as
    // right wherever every answer does.
    if (answer < 0) return false;
    if (correctanswer == every_answer) return true;
    // The first three answers all count. The fourth is the weekday that another_day picks to be
    // wrong.
    if (quizid == "whattime") return answer != 3;
    // "1000 PTS" and "A THOUSAND POINTS" are the same price, so both count.
    if (quizid == "duzaziplush") return answer == 0 || answer == 3;
    return answer == correctanswer;
}

// Fills `record` with question `n`. The plain copy comes first and the special cases last, since
// they replace parts of what was copied.
void scr_quiztext(QuizRecord& record, int n) {
    // Question 12 says that the kid was met before. As long as question 5 hasn't been asked, it
    // takes the place of 12 and sets the flag further down, so that the next 12 stays 12.
    if (n == 12 && global::flag[flag_kid_asked] == 0) n = 5;
    // These are reset before the search because an unknown number returns early and would
    // otherwise keep the last question's picture and remarks. For a known number, the remarks are
    // appended one by one and would pile up.
    record.picture = {};
    record.extra = false;
    record.remarks.clear();
    const auto found = std::ranges::find(questions, n, &Question::number);
    if (found == std::end(questions)) {
        // An unknown number, such as 20, gives a blank question. An id of one space matches none
        // of the special cases, so is_right gets to the plain comparison and accepts answer 0.
        record.question = record.topic = record.quizid = " ";
        record.answeroption.fill(" ");
        record.correctanswer = record.daroz_guess = record.duzazi_guess = 0;
        record.daroz_wait = 240, record.duzazi_wait = 180;
        return;
    }
    const Question& row = *found;
    record.question = row.text();
    record.topic = row.topic();
    record.quizid = row.id;
    for (std::size_t i = 0; i < 4; i++) record.answeroption[i] = row.answers[i]();
    record.correctanswer = row.right;
    record.daroz_wait = row.daroz.wait, record.duzazi_wait = row.duzazi.wait;
    // A random guess is rolled here for each partner separately, so the two can differ, and then
    // stays fixed in the record.
    record.daroz_guess = guess_of(row.daroz), record.duzazi_guess = guess_of(row.duzazi);
    record.daroz_knows = row.daroz_knows;
    // An idling Daroz neither trails nor avoids Rova's mark. For other questions darBehavior is
    // left as it was.
    if (row.id == "dizura" || row.id == "dizura2") record.darBehavior = QuizRecord::idles;
    for (const Remark& remark : row.remarks) record.remarks.push_back({remark.who, remark.from, remark.text(), remark.lifetime});
    record.picture = row.picture.sprite;
    if (row.picture.place) record.spritex = row.picture.place->x, record.spritey = row.picture.place->y;
    record.extra = row.extra;

    // This has to follow the copying of the answers, or the table's THURSDAY would replace it,
    // even on a Thursday.
    if (row.id == "whattime") record.answeroption[3] = another_day();
    if (row.id == "dizura") global::flag[flag_kid_asked] = 1;
    // The flag is an index into kid_answers. If it is 2, PRANCER is right and Duzazi guesses it,
    // while Daroz still has the 0 from the table and says DIZURA.
    if (row.id == "dizura2") record.correctanswer = record.duzazi_guess = static_cast<int>(global::flag[flag_kid_name]);
    // Row 6 only brings the first three answers and the default waits and guesses. The question,
    // the right answer, the fourth answer and the remarks are set in there.
    if (row.id == "thrash") ask_about_machine(record);
}

// Gives the topic without filling a record or touching a flag. It doesn't swap 12 for 5 as
// scr_quiztext does, which makes no difference as long as both rows have the topic KID. An unknown
// number gives a single space here, too.
std::string scr_quiztopic(int n) {
    const auto found = std::ranges::find(questions, n, &Question::number);
    return found == std::end(questions) ? " " : found->topic();
}
