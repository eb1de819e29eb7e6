// Tests any bullet pattern by its number, for each enemy and at any difficulty, without a defeat. Home and 9 lead here in debug mode.
#include <sstream>

#include "battle/bullets/patterns.hpp"
#include "battle/controller.hpp"
#include "battle/encounters.hpp"
#include "battle/enemy.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/keyboard.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "engine/program.hpp"
#include "flags/temporary.hpp"
#include "party/party.hpp"
#include "pictures/dummy.hpp"
#include "text/captions.hpp"

// Sets up a battle that consists only of bullet turns and lets keys choose the patterns.
// obj_bullettester builds the battle, reads the keys and writes each choice to temporary flags;
// the enemies read those flags every frame and start the pattern when a turn of bullets comes. As
// the flags outlive a restart of the room, the same setup can be tried again at once. Typed
// answers go through one prompt, which holds back the other keys until it is closed. The tester's
// drawdebug also decides whether the enemies show their labels.
struct obj_darkcontroller;
struct obj_mainchara;

namespace {

// These values survive a restart of the room.
constexpr TempFlag takes_part = temp::test_takes_part, pattern_of = temp::test_patterns, was_here = temp::test_was_here, difficulty = temp::test_difficulty;
enum Key { key_backspace = 8, key_tab = 9, key_enter = 13, key_shift = 16, key_ctrl = 17, key_escape = 27, key_space = 32, key_pad_3 = 99 };
constexpr int semicolon = 186, period = 190, slash = 191, left_bracket = 219, right_bracket = 221, apostrophe = 222;

// Indexed by the enemy's slot, both for reading the keys and for the label below that enemy.
constexpr struct {
    int less, more;
    const char* names;
} pattern_keys[] = {{left_bracket, right_bracket, "[ [ ] / [ ] ]"}, {semicolon, apostrophe, "[ ; ] / [ ' ]"}, {period, slash, "[ . ] / [ / ]"}};
constexpr double turn_frames = 240, full_hp = 999;

// Gives a reference, so callers can read and write the flag. Values kept per enemy lie side by
// side: enemy 2's pattern is at pattern_of + 2. Flags with a single value leave out the second
// argument.
Number& kept(TempFlag what, int enemy = 0) { return global::tempflag[what + enemy]; }
bool pressed(int key) { return tavik_kb_check_pressed(key); }
bool shift() { return tavik_kb_check(key_shift); }

}  // namespace

struct obj_bullettester : Object<obj_bullettester> {
    bool neverendingturn = false, drawdebug = true;
    FIELDS(neverendingturn, drawdebug)

    void create() override {
        constexpr int encounter = 777;
        depth = layer::cards;
        global::encounterno = encounter;
        scr_encountersetup(encounter);
        global::interact = player_is::held;
        destroy_all<obj_mainchara>();
        destroy_all<obj_darkcontroller>();
        make<obj_battlecontroller>(0, 0);
        const Ref<> box = make<obj_growtangle>(camerax() + 320, cameray() + 170);
        make<obj_heart>(box->x - 6, box->y - 8);
        scr_turntimer(turn_frames);
        // Only the first visit sets the defaults: the first enemy takes part and each pattern is
        // 1. After a restart the flag is already set, so the tester's choices stay.
        if (kept(was_here) == 0) {
            kept(was_here) = kept(takes_part) = 1;
            for (const int enemy : slots) kept(pattern_of, enemy) = 1;
        }
    }

    void step() override {
        // Copied before anything else, so the battle's own data follows the flags even while an
        // answer is being typed.
        for (const int enemy : slots) global::enemy[enemy].fights = kept(takes_part, enemy) != 0;
        // Without this return, a typed digit or letter would also work as a command, such as R for
        // a restart.
        if (on_answer) return type_answer();
        // Between turns Rova's HP stays at 999, and confirm can start a turn. During the bullets
        // neither happens, so hits count and a turn cannot start twice.
        if (global::mnfight != side::bullets) {
            global::hp[who::rova] = full_hp;
            if (button1_p()) begin_turn();
        }
        if (global::turntimer >= 2) global::myfight = side::theirs;
        for (const int enemy : slots) change(enemy);
        if (pressed('4')) {
            neverendingturn = !neverendingturn;
            neverendingturn ? hold_turn() : end_turn(turn_frames);
        }
        if (pressed('I')) kept(difficulty) += 1;
        if (pressed('U') && kept(difficulty) > 0) kept(difficulty) -= 1;
        // The list must be empty here: its length decides which question comes next, and answers
        // from an earlier instance may still be in it.
        if (pressed('I') && shift() && tavik_kb_check(key_ctrl)) wanted.clear(), ask_for_instance();
        if (pressed(key_backspace)) drawdebug = !drawdebug;
        // The scale is chosen by the old value, before it flips: a window that is not large gets
        // scale 2 and then counts as large.
        if (pressed(key_tab)) draw::window_scale(large ? 1 : 2), large = !large;
        if (pressed(key_pad_3)) slow_motion((slow = !slow) ? 6 : 1);
        if (pressed('B')) world::go_to(world::room_named("room_bullettest_new"));
        if (!pressed(key_space) && !pressed('R')) return;
        snd_free_all();
        world::restart_room();
    }

    // Slow motion is not tied to this object, so it is put back to 1 here, or it would go on after
    // a restart or in the next room.
    void clean_up() override { slow_motion(1); }
    void draw() override;

private:
    using Answered = void (obj_bullettester::*)();
    std::string question, answer;
    // Null means that no question is open. Step and draw both test it to choose between the prompt
    // and the normal controls.
    Answered on_answer = nullptr;
    int asked_for = 0;                // index of the enemy that the answer is for
    std::vector<std::string> wanted;  // answers for a new instance: its name, x, y and depth
    bool large = false, slow = false;

    // Fills the party's HP, which also replaces the 999 that step gives Rova. The box brings a
    // soul only if none exists, as create has already made one for the first turn.
    void begin_turn() {
        global::bmenuno = page::commands;
        global::myfight = side::theirs;
        for (const int who : {who::rova, who::daroz, who::duzazi, who::zideza}) global::hp[who] = global::maxhp[who];
        open_box({.has_soul = !exists<obj_heart>()});
    }

    // At least one enemy always takes part.
    void change(int enemy) {
        // Slot 0 answers to 1, slot 1 to 2 and slot 2 to 3. With Shift the digit opens the prompt
        // for the pattern number and returns, so it does not switch the enemy as well.
        const int digit = '1' + enemy;
        if (pressed(digit) && shift()) {
            asked_for = enemy;
            return ask(fmt::format("Enter Attack #{} number | current={}", enemy + 1, static_cast<double>(kept(pattern_of, enemy))), "",
                       &obj_bullettester::set_pattern);
        }
        // An enemy that is off can be switched on at any time; one that is on can be switched off
        // only while more than one is counted.
        if (pressed(digit) && (kept(takes_part, enemy) == 0 || scr_monsterpop() > 1)) kept(takes_part, enemy) = kept(takes_part, enemy) == 0;
        const int by = shift() ? 10 : 1;
        if (pressed(pattern_keys[enemy].less)) kept(pattern_of, enemy) -= by;
        if (pressed(pattern_keys[enemy].more)) kept(pattern_of, enemy) += by;
    }

    // --- Typed answers ---
    void ask(std::string what, std::string usual, Answered then) {
        question = std::move(what);
        answer = std::move(usual);
        on_answer = then;
    }
    void type_answer() {
        answer += input::now().typed;
        if (pressed(key_backspace) && !answer.empty()) answer.pop_back();
        if (pressed(key_escape)) on_answer = nullptr;
        // The handler is cleared before it runs, not after: take_answer may open the next
        // question, and clearing it afterwards would close that one again.
        if (pressed(key_enter)) (this->*std::exchange(on_answer, nullptr))();
    }
    // Reads as far as the text is a number, so "12x" sets 12.
    void set_pattern() {  // an answer that is no number is ignored
        double number = 0;
        if (std::istringstream(answer) >> number) kept(pattern_of, asked_for) = number;
    }
    // Asks one question per call and finds it by the number of answers so far: 0 asks for the
    // name, 1 for x, 2 for y, 3 for depth. With 4 answers the list is longer than the table of
    // three numbers, and the instance is made. The positions offered are relative to the camera.
    void ask_for_instance() {
        const std::pair<const char*, double> numbers[] = {{"enter X position", camerax() + 320}, {"enter Y position", cameray() + 240}, {"enter depth", 0}};
        if (wanted.empty()) return ask("enter instance name", "", &obj_bullettester::take_answer);
        if (wanted.size() > std::size(numbers)) return place_instance();
        const auto& [text, usual] = numbers[wanted.size() - 1];
        ask(text, fmt::format("{}", usual), &obj_bullettester::take_answer);
    }
    void take_answer() {
        wanted.push_back(answer);
        ask_for_instance();
    }
    // Needs all four answers: the name at index 0 and the numbers at 1 to 3.
    void place_instance() {  // an answer that is no number counts as 0; an unknown name creates nothing
        const auto number = [this](std::size_t i) {
            double value = 0;
            std::istringstream(wanted[i]) >> value;
            return value;
        };
        if (Type* const type = Type::named(wanted[0]); type && type->make)
            if (const Ref<> made = make(*type, number(1), number(2))) made->depth = number(3);
    }
};

// One enemy of the test. It dims and stands still while its flag is off, and otherwise starts its
// chosen pattern through shoot once per turn.
struct obj_bullettester_enemy : Object<obj_bullettester_enemy, obj_monsterparent> {
    obj_bullettester_enemy() { sprite = idlesprite = hurtsprite = sparedsprite = spr_enemy1_idle; }

    // Has no speech: its turn is only the pattern, which starts in the soul's second frame.
    void step() override {
        const bool active = kept(takes_part, myself) != 0;
        alpha = active ? 1 : 0.25;
        frame_speed = active ? 0.15 : 0;
        // Starting from 0 in each turn and testing for exactly 2 gives one shot per turn, as the
        // timer only grows while the bullets last. A spawner that is still there from before also
        // prevents a new one.
        if (!scr_isphase(Phase::bullets)) timer = 0;
        else if (active && exists<obj_heart>() && ++timer == 2 && !spawner) shoot();
    }
    void shoot() {
        // Replaces the length that the turn had, so a turn with a pattern is set to 180 frames.
        scr_turntimer(180);
        global::enemy[myself].attack_name = fmt::format("ThisAttack{}", static_cast<double>(kept(pattern_of, myself)));
        spawner = scr_bulletspawner(*this, kept(pattern_of, myself));
        spawner->damage = 10;
        spawner->difficulty = static_cast<int>(kept(difficulty));
    }

    void draw() override {
        Parent::draw();
        // The labels are hidden only if a tester exists and has them switched off.
        if (const Ref<obj_bullettester> tester = the<obj_bullettester>(); tester && !tester->drawdebug) return;
        const draw::Keep keep;
        scr_loc_set_draw_font("small");
        const bool active = kept(takes_part, myself) != 0;
        draw::state().colour = active ? colour::white : colour::grey;
        draw_text_outline(x + 40, y + 75, fmt::format("spawntype={}", static_cast<double>(kept(pattern_of, myself))));
        draw::state().colour = active ? colour::yellow : colour::grey;
        draw_text_outline(x + 40, y + 90, pattern_keys[myself].names);
    }

private:
    int timer = 0;
    Ref<obj_dbulletcontroller> spawner;
};

void obj_bullettester::draw() {
    if (!drawdebug) return;
    constexpr double left = 8, top = 368, line = 16, second_column = left + 218;
    constexpr Colour off = rgb(63, 63, 63), title = rgb(255, 127, 39), divider = rgb(51, 32, 51);
    const draw::Keep keep;
    scr_loc_set_draw_font("small");
    // Rows are 16 pixels apart and count from the panel's top, relative to the camera: row 5 lies
    // at 368 + 5 * 16 = 448.
    const auto say = [&](double x, double row, std::string_view text, Colour ink = colour::white) {
        draw::state().colour = ink;
        draw::text(camerax() + x, cameray() + top + line * row, text);
    };
    draw::state().colour = colour::black;
    draw::rectangle(camerax(), cameray() + top - 4, camerax() + draw::frame_width, cameray() + draw::frame_height);
    // While a question is open, it takes the place of the whole list of controls.
    if (on_answer) return say(left, 1, question + ": " + answer + "_", colour::yellow);

    say(left, 0, "Controls:", title);
    say(left, 1, "[U]/[I] Difficulty: ");
    say(left + 140, 1, fmt::format("{}", static_cast<int>(kept(difficulty))), colour::red);
    say(left, 2, "Toggle Enemy: ");
    for (const int enemy : slots) say(left + 110 + 24 * enemy, 2, fmt::format("[{}]", enemy + 1), kept(takes_part, enemy) != 0 ? colour::white : off);
    say(left, 3, "[SHIFT]+[1/2/3] Set spawntype");
    say(left, 4, "[4]");
    say(left + 28, 4, "Neverending Turn", neverendingturn ? colour::yellow : off);
    say(left, 5, fmt::format("global.turntimer={}", static_cast<int>(global::turntimer)));
    draw::state().colour = divider;
    // Two bars, 3 pixels wide, at 218 and 440 from the camera's left edge, one on each side of the
    // second column.
    for (const double x : {left + 210, second_column + 214}) draw::rectangle(camerax() + x, cameray() + top - 4, camerax() + x + 3, cameray() + top + 106);
    say(second_column, 0, "[Z]");
    say(second_column + 28, 0, "Start Turn", colour::yellow);
    static constexpr const char* rest[] = {"[Ctrl+Shift+I] Create Instance", "[Space/R] Restart Room", "[Tab] Toggle Window Size",
                                           "[Backspace] Toggle Debug Info",  "[Num 3] Toggle Slowmo",  "[B] Switch to New BulletTester"};
    // Begins at row 1, below "Start Turn"; the six texts end at row 6, 464 pixels down.
    for (double row = 1; const char* const text : rest) say(second_column, row++, text);
}
