// Zariri: three sisters on one stem who never agree. The party wins them over with topics that all three like.
//
//   clubs.cpp   their clubs        tail.cpp   the attack with their tail
#include "battle/bullets/patterns.hpp"
#include "battle/enemy.hpp"
#include "core/autoplay.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/one_of.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "enemies/dojo/lights.hpp"
#include "flags/castle.hpp"
#include "pictures/cast.hpp"
#include "pictures/earlier_foes.hpp"
#include "sounds/answers.hpp"
#include "text/choices.hpp"
#include "text/messages.hpp"
#include "text/slots.hpp"
#include "text/writer.hpp"

struct obj_clovertail_intro;

namespace {

constexpr int short_time = 90, long_time = 300;  // frames to answer
constexpr double clubs = 30, dark_clubs = 31, tail = 33;

const std::vector<Text> likes{{"CuteBoys", "zariri_likes_1"},  {"Fluffy", "zariri_likes_2"},    {"Birthday", "zariri_likes_3"},
                              {"Sports", "zariri_likes_4"},    {"Family", "zariri_likes_5"},    {"Hole", "zariri_likes_6"},
                              {"Rozozi", "zariri_likes_7"},    {"Puzzle", "zariri_likes_8"},    {"Party", "zariri_likes_9"},
                              {"Dance", "zariri_likes_10"},    {"GiantBed", "zariri_likes_11"}, {"NumberThree", "zariri_likes_12"},
                              {"Sandwich", "zariri_likes_13"}, {"Tree", "zariri_likes_14"}};
// asks() shuffles the first three places of a copy of this list, so it must keep at least three
// entries.
const std::vector<Text> dislikes{{"SplatNoise", "zariri_hates_1"},    {"SandPaper", "zariri_hates_2"},    {"Chaos", "zariri_hates_3"},
                                 {"Clown", "zariri_hates_4"},         {"NumberFour", "zariri_hates_5"},   {"NumberTwo", "zariri_hates_6"},
                                 {"Turtleneck", "zariri_hates_7"},    {"Trouble", "zariri_hates_8"},      {"Thrash", "zariri_hates_9"},
                                 {"Guns", "zariri_hates_10"},         {"Cheating", "zariri_hates_11"},    {"Dice", "zariri_hates_12"},
                                 {"Ravorezodo", "zariri_hates_13"},   {"4LeafClover", "zariri_hates_14"}, {"Garbage", "zariri_hates_15"},
                                 {"Non-Birthday", "zariri_hates_16"}, {"Crime", "zariri_hates_17"}};

// Three balloons at once: the kind sister, the furious one, and the one who is sorry.
constexpr Text talks[][3] = {
    {{"Nice to&see you&again!", "zariri_1_kind"}, {"This&time you&die!", "zariri_1_furious"}, {"Please&ignore&them.", "zariri_1_sorry"}},
    {{"How well&do you&know us?", "zariri_2_kind"}, {"YOU KNOW&NOTHING,&IDIOT!", "zariri_2_furious"}, {"Sorry&about&this...", "zariri_2_sorry"}},
    {{"Nice&dojo&today.", "zariri_3_kind"}, {"What?&It's just&awful!", "zariri_3_furious"}, {"Please&stop, you&two...", "zariri_3_sorry"}}};

// asks() tells these three apart by address, not by their words, so it has to refer to these very
// objects and not to copies of them.
constexpr Text right{"\\m1*  That's right^2!&\\m2 Not bad^2!&\\m3 (It's OK...^2)", "zariri_right"},
    wrong{"\\m1*  No thanks!&\\m2 WRONG!&\\m3 (Is it that bad?)", "zariri_wrong"},
    too_late{"\\m1*  Time's up!&\\m2 TOO SLOW!&\\m3 (Sorry...)", "zariri_too_late"};

}  // namespace

// Runs Zariri in battle. A Topic ACT starts asks(), a coroutine that draws the topics, opens the
// choice, counts down and gives mercy for the right answer. Meanwhile draw_body() shows the same
// countdown as a clock, and hold() and press() name the keys that pick the right topic. They share
// topic_timer, is_guessing and asked, which asks() sets as it goes.
struct obj_clubsenemy : Object<obj_clubsenemy, obj_monsterparent>, KeyHints {
    int topic_timer = 0, topic_timer_total = 0;  // frames left to answer; frames given
    int right_answer = 0;                        // a value of global::choice
    FIELDS(topic_timer, right_answer)

    obj_clubsenemy() {
        sprite = idlesprite = spr_clubs_idle;
        sparedsprite = spr_clubs_spared;
        hurtsprite = spr_clubs_hurt;
        // The .0 matters: 1 / 6 would be an integer division and give 0.
        frame_speed = 1 / 6.0;
        recruitable = false;
    }
    // The comparison counts as 1 or 0, so the flag goes up by one when she leaves with no HP left
    // and stays as it is otherwise.
    void left() override { global::flag[flag_clover_hurt] += global::enemy[myself].hp <= 0; }

    // --- Their turn ------------------------------------------------------------------------------------------------------------------------
    std::string line() override {
        constexpr int talk_time = 210;  // frames
        static constexpr struct { double x, y, style; } mouths[] = {{-145, -10, 4}, {-125, 70, 5}, {130, -10, 6}};
        const auto& talk = chance::one_of(talks);
        for (int sister = 0; sister < 3; sister++) {
            global::typer = speech::enemy;
            msgset(0, talk[sister]());
            scr_enemyblcon(x + mouths[sister].x, y + mouths[sister].y, mouths[sister].style);
        }
        for (obj_monsterparent& enemy : each<obj_monsterparent>()) enemy.talkmax = talk_time;
        // The three balloons made above already carry her words, so the returned line is empty.
        return {};
    }
    Attack attack() override { return {"Clubs", chance::one_of({clubs, dark_clubs, tail}), 1, 240}; }
    void attack_begins(Ref<obj_dbulletcontroller> bullets) override { bullets->ratio = 0.7; }

    // --- What do they like? ------------------------------------------------------------------------------------------------------------
    Sequence asks_shortly() { return asks(short_time); }
    Sequence asks_long() { return asks(long_time); }
    // The order is that of the choices: 0 is left, 1 is right and 2 is up. A name is given only
    // while the choice is open, when right_answer has been drawn from 0 to 2.
    std::string hold() const override { return asked ? std::array{"left", "right", "up"}[right_answer] : ""; }
    std::string press() const override { return asked ? "confirm" : ""; }

    void draw_body() override {
        // Looked up at each drawing, and before the parent draws, so her usual pictures come back
        // by themselves once the intro object is gone.
        const bool tail_is_away = exists<obj_clovertail_intro>();
        idlesprite = tail_is_away ? spr_clubs_tail_attack : spr_clubs_idle;
        sparedsprite = tail_is_away ? spr_clubs_tail_attack : spr_clubs_spared;
        Parent::draw_body();
        clockalpha = std::clamp(clockalpha + (is_guessing ? 0.05 : -0.05), 0.0, 1.0);
        if (const Ref<obj_dojofx> lights = the<obj_dojofx>()) draw_clock(lights->ball->x, lights->ball->y + 65);
    }

private:
    // True already while the prompt is read, when asked is still false, so the clock fades in
    // before the choice opens.
    bool is_guessing = false;  // from the question to the answer
    bool asked = false;        // the choice is open
    double clockalpha = 0;

    Sequence asks(int time) {
        topic_timer = topic_timer_total = time;
        is_guessing = true;
        right_answer = chance::whole(0, 2);
        std::vector<Text> bad = dislikes;
        for (int i = 0; i < 3; i++) {
            // A partial shuffle: place i swaps with a random place from i on, so the same bad
            // topic can't turn up twice. With 17 dislikes, place 0 draws from 0 to 16, place 1
            // from 1 to 16 and place 2 from 2 to 16.
            std::swap(bad[i], bad[chance::whole(i, static_cast<int>(bad.size()) - 1)]);
            const Text& topic = i == right_answer ? likes[chance::whole(0, static_cast<int>(likes.size()) - 1)] : bad[i];
            global::choicemsg[i] = (i < 2 ? "#" : "") + topic();  // the choices at the sides are one line lower
        }
        co_await says(stringsetloc("* Choose a topic that Zariri likes!", "zariri_choose"));

        // -1 means no answer yet. A choice left over from an earlier question would otherwise end
        // the wait below at once.
        global::choice = -1;
        global::msc = -99;
        msgset(0, "\\C3 ");
        scr_battletext_default(*this);
        // The loop looks at the choice before it counts, so an answer given with 1 frame left
        // still stands and the timer stays at 1. Without an answer, 90 frames give 89 waits, and
        // the count that reaches 0 ends the loop.
        asked = true;
        while (global::choice < 0 && --topic_timer > 0) co_await frames(1);
        asked = false;
        destroy_all<obj_choicer_neo>();
        destroy_all<obj_writer>();
        co_await frames(1);

        // The timer is at 0 only if no choice came in time. Lateness is tested first, because
        // global::choice is then still -1 and would count as a wrong answer.
        const Text& answer = topic_timer <= 0 ? too_late : global::choice == right_answer ? right : wrong;
        snd_play(&answer == &right ? snd_right : snd_wrong);
        // With turns at 2 this gives 20 + 10 = 30; from 6 on it stays at 50. Once she can be
        // spared, a right answer still gets its sound and words but adds nothing.
        if (&answer == &right && !spareable()) add_mercy(std::min(20 + 5 * turns, 50));  // more mercy in later turns
        scr_miniface_init_clover();
        is_guessing = false;
        co_await says(answer());
    }

    // Draws the clock under the dojo's ball. It fills with red, and trembles at the end.
    void draw_clock(double cx, double cy) const {
        // This also keeps the division below from a total of 0, since the clock can't become
        // visible before asks() has set the total.
        if (clockalpha <= 0) return;
        // left runs from 1 to 0. With 75 of 300 frames left it is 0.25 and turned is 90, so the
        // big hand stands at 360 - 90 = 270. Over the whole time the big hand turns once and the
        // small hand ten times.
        const double left = topic_timer / static_cast<double>(topic_timer_total), turned = 360 * left;
        // In the last quarter, gone grows by 1 with each frame, and its sine and cosine lead the
        // clock round a circle of radius 0.75. cx and cy are copies, so the ball itself stays put.
        if (left < 0.25) {
            const double gone = topic_timer_total - topic_timer;
            cx += 0.75 * std::sin(gone);
            cy += 0.75 * std::cos(gone);
        }
        draw::sprite(spr_clubs_clock_background, 0, cx - 56, cy - 57, {2, 2, 0, colour::white, clockalpha});
        draw::sprite(spr_clubs_clock_full, 0, cx - 56, cy - 57, {2, 2, 0, colour::white, clockalpha * (1 - left)});
        draw::sprite(spr_clubs_clock_smallhand, 0, cx, cy, {2, 2, 360 - 10 * turned, colour::white, clockalpha});
        draw::sprite(spr_clubs_clock_bighand, 0, cx, cy, {2, 2, 360 - turned, colour::white, clockalpha});

        if (!is_guessing) return;
        const draw::Keep keep;
        scr_loc_set_draw_font("mainbig");
        // Rounded to the nearest second: 45 frames give 1.5 and read as 02, 44 read as 01, and the
        // last 14 frames read as 00.
        const std::string time = stringsetsubloc("TIME: ~1", "zariri_time_left", fmt::format("{:02}", static_cast<int>(std::round(topic_timer / 30.0))));
        const double x = camerax() + 320, y = cameray() + 290, w = draw::text_width(time), h = draw::text_height(time);
        draw::state().colour = colour::black;
        draw::rectangle(x - w / 2 - 10, y + 8 - h / 2, x + w / 2 + 10, y + 8 + h / 2 + 40);
        draw::state().colour = colour::red;
        draw::state().align = draw::Align::centre;
        draw::text(x, y, time);
    }
};

namespace {

// Builds an ACT whose result is fixed beforehand. A liked topic gives 25 mercy, so four of them
// make 100; a disliked one gives 0 and the words of a wrong answer.
const Act talks_about(const Text& name, With with, bool liked) {
    return {.name = name,
            .with = with,
            .mercy = liked ? 25.0 : 0,
            .starts = [](obj_monsterparent&) { scr_miniface_init_clover(); },
            .answer = liked ? right : wrong};
}
const Act check{.name = check_act.name, .answer = {"* CLOVER - AT 8 DF 2&* Two heads are better than one^1!&* Three..^1. maybe not.", "zariri_check"}};
const Remarks remarks{.usual = {{"* Zariri flashes a trio of terrible smiles.", "zariri_remark_1"},
                                {"* Zariri is bickering with herselves.", "zariri_remark_2"},
                                {"* Zariri is whispering about cute boys.", "zariri_remark_3"},
                                {"* Zariri is arguing about whose toothbrush is whose.", "zariri_remark_4"},
                                {"* Zariri hums like an out-of-tune choir.", "zariri_remark_5"},
                                {"* Smells like clover and dew.", "zariri_remark_6"}},
                      .weak = {"* Zariri starts to look wilted.", "zariri_weak"},
                      .tired = {"* Zariri seems TIRED of discussing so much.", "zariri_tired"},
                      .happy = {"* Zariri seems to be getting along with herselves.", "zariri_happy"},
                      .weak_priority = 10,
                      .happy_priority = 100};

// At her birthday, Zariri has easier ACTs.
const Monster at_her_party{{
    .type = 16,
    .name = {"Zariri", "monster_zariri"},
    .hp = 270,
    .at = 6,
    .df = 1,
    .gold = 80,
    .rova = {check, talks_about({"TalkBday", "old_act_talkbday"}, With::duzazi, true), talks_about({"TalkBoys", "old_act_talkboys"}, With::duzazi, true),
             talks_about({"TalkSports", "old_act_talksports"}, With::duzazi, true), talks_about({"TalkAnimals", "old_act_talkanimals"}, With::nobody, false),
             talks_about({"TalkTrees", "old_act_talktrees"}, With::nobody, true)},
    .remarks = remarks,
}};
// The rows of both Topic ACTs hold no mercy: they start asks(), which adds it only for a right
// guess.
const Monster in_the_dojo{{
    .type = 47,
    .name = {"Zariri", "monster_zariri"},
    .hp = 1500,
    .at = 11,
    .sparepoint = 5,
    .rova = {check,
             {.name = {"Topic", "old_act_topic"},
              .about = {"Guess#favorite#thing", "old_about_guess_favorite_thing"},
              .starts = on_enemy<&obj_clubsenemy::asks_shortly>},
             {.name = {"Topic(Long)", "old_act_topic_long"},
              .about = {"Longer#time to#guess", "old_about_longer_time_to_guess"},
              .with = With::both,
              .starts = on_enemy<&obj_clubsenemy::asks_long>}},
    .daroz = {{.name = standard_names[0], .simultaneous = true, .mercy = 5, .answer = {"* Daroz stood there awkwardly!", "zariri_daroz"}}},
    .duzazi = {{.name = standard_names[1], .simultaneous = true, .mercy = 25, .answer = {"* Duzazi stood there cutely!", "zariri_duzazi"}}},
    .remarks = remarks,
}};

}  // namespace
