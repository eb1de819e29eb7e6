/*
 * Runs the host's encore as an enemy whose scripted scenes play beside the normal battle turn.
 * set_up() places his figure and stores a Sequence in `scene`, which step() advances; the
 * entrance, the turning of the menu and the revival share that one slot. While `intro` is below
 * `fights`, encore_rules holds the battle still. Whether partner() finds somebody decides his
 * place, his attack, his balloons and his hints. The ILOVETV ACT only adds to `ilovetv_increase`;
 * count() turns that into the number on the counter step by step, and draw() shows it.
 */
#include "enemies/darud/encore/host.hpp"

#include "battle/bullets/patterns.hpp"
#include "battle/controller.hpp"
#include "battle/heroes/casting.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/layers.hpp"
#include "battle/menus/act_buttons.hpp"
#include "battle/numbers.hpp"
#include "battle/rules.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "enemies/darud/encore/capsule.hpp"
#include "enemies/tv_counter.hpp"
#include "enemies/vezuroror/hearts.hpp"
#include "enemies/vezuroror/vezuroror.hpp"
#include "engine/log.hpp"
#include "gfx/markers.hpp"
#include "gfx/shake.hpp"
#include "party/healing.hpp"
#include "party/party.hpp"
#include "pictures/host.hpp"
#include "pictures/props.hpp"
#include "sounds/couch.hpp"
#include "sounds/moves.hpp"
#include "sounds/weather.hpp"
#include "text/messages.hpp"
#include "text/styles.hpp"
#include "text/writer.hpp"

namespace global {
// Stands outside the enemy because a new host starts with fresh fields; hear_love() picks its
// answer by this number and raises it afterwards.
int board4ilovetvcount = 0;
LASTING_GLOBALS(board4ilovetvcount)
}  // namespace global

namespace {

// message() claims the panel with the same value, so hints and usual remarks rank alike.
constexpr double over_partner = 200;  // priority over the partner's remarks
const Monster row{{
    .type = 105,
    .name = {"Darud", "monster_darud"},
    .hp = 5500,
    .at = 13,
    .sparepoint = 0,
    .rova = {{.name = {"ILOVETV", "encore_act_love"}, .with = With::both, .starts = on_enemy<&obj_darud_board4_enemy::hear_love>},
             {.name = {"Resist", "encore_act_resist"}, .with = With::both, .starts = on_enemy<&obj_darud_board4_enemy::hear_resistance>}},
    .remarks = {.usual = {{"* All you have#to do is speak#your mind!", "encore_remark_1"},
                          {"* Look me in#the nose and#SAY IT!", "encore_remark_2"},
                          {"* Sorry, what was#that?! Couldn't#hear you!!", "encore_remark_3"},
                          {"* Our contestants#have been very#naughty!", "encore_remark_4"}},
                .priority = over_partner},
}};

// Hints for a party that is stuck, plainer each round. `say_it` names the host's ACT, `hands_off` the OFF button on Vovazo.
constexpr int hints_after = 3;  // rounds
// message() picks by round and wraps at the list's own size, so a hint can be added without other
// changes. With six entries, round 4 shows the first, round 9 the sixth and round 10 the first
// again.
constexpr Text say_it[] = {{"* Wrong GUY! Pick ME! Darud! The one with the NOSE!", "encore_say_it_1"},
                           {"* ACT! DOWN, to Darud! Then ILOVETV! My PARROT can do it!", "encore_say_it_2"},
                           {"* I've brought the parrot! ACT! DOWN! ILOVETV! See? He's THREE!", "encore_say_it_3"},
                           {"* The parrot has won a CAR! ACT! DOWN! ILOVETV!", "encore_say_it_4"},
                           {"* The parrot drove home. ACT. Down. ILOVETV.", "encore_say_it_5"},
                           {"* At least nobody uses Sharpshoot on my NOSE! ...Forget I said that!", "encore_say_it_6"}};
constexpr Text hands_off[] = {{"* Look at ME! Not at his BUTTONS!", "encore_hands_off_1"},
                              {"* One of them says OFF! It's only there to look PRETTY!", "encore_hands_off_2"},
                              {"* ACT! Vovazo! OffButton! THAT is how you DON'T do it!", "encore_hands_off_3"},
                              {"* I've put TAPE on OffButton! You'd have to press really HARD! DON'T!", "encore_hands_off_4"},
                              {"* Nobody here is thinking of OffButton! I haven't since LUNCH!", "encore_hands_off_5"},
                              {"* It's very quiet after OffButton. ...Say ILOVETV! QUICK!", "encore_hands_off_6"}};

constexpr Text opening[] = {{"Welcome to a VERY&special battle!", "encore_opening_1"},
                            {"All you do to win&is say...", "encore_opening_2"},
                            {"\"I LOVE TV.\"", "encore_opening_3"},
                            {"See?&It even COUNTS!", "encore_opening_4"},
                            {"Don't try anything&funny. Funny is&MY department!", "encore_opening_5"},
                            {"I have your names&on this CONTRACT!", "encore_opening_6"},
                            {"It says you're my&ACTors!", "encore_opening_7"},
                            {"And that means...&You've gotta ACT!", "encore_opening_8"}};
// Indexes into `opening`: entry 2 sets the counter going, entry 5 brings out the podium pose. A
// line inserted before them shifts both numbers.
enum { the_words = 2, the_contract = 5 };

constexpr draw::Point alone_at{526, 260}, beside_at{566, 260};                     // relative to the view
// The rise covers 620 - 300 = 320 pixels at 31 a frame: ten full steps and an eleventh that
// introduce() cuts to 10 pixels.
constexpr double rises_at = 330, rises_from = 620, rises_by = 31, rises_to = 300;  // pixels
constexpr int all_star_cast = 125, plays_for = 300, partner_plays_for = 90;        // a pattern; frames
constexpr double steps_aside_by = 170, time_to_step = 10;
constexpr double meal = 100;  // hit points
constexpr int highest_count = 99, digit_flash = 10;

}  // namespace

// The battle waits for the host's introduction, and there is no game over.
struct encore_rules : Object<encore_rules, obj_battlerules> {
    // Without a host there is nothing to wait for, so this gives false; with one it holds through
    // speaks_first and menu_turns, the two values below `fights`.
    bool stands_still() const override {
        const Ref<obj_darud_board4_enemy> host = the<obj_darud_board4_enemy>();
        return host && host->intro < obj_darud_board4_enemy::fights;
    }
    // must_revive() and revive() take the place of a game over: the fallen are healed and the
    // battle goes on.
    bool game_over() const override { return false; }
};

obj_darud_board4_enemy::obj_darud_board4_enemy() {
    recruitable = freezable = tires = false;
    hurtsprite = spr_darud_hurt;
}

// Searches the slots anew on each call and gives the first other enemy that is in the fight and
// visible. A partner who turns invisible therefore counts as gone at once for attack(), message()
// and the balloons. An empty result means the host is alone.
Ref<obj_monsterparent> obj_darud_board4_enemy::partner() const {
    for (const int enemy : slots)
        if (in_fight(enemy) && enemy != myself && global::enemy[enemy].instance->visible) return global::enemy[enemy].instance;
    return {};
}

// All heroes join each ACT on the host's partner, and the partner's Check gives a hint.
void obj_darud_board4_enemy::change_acts(std::array<Act, act_rows>& his) const {
    for (Act& act : his) act.with = With::both;
    his[0].answer = partner().as<obj_shadowman_enemy>()
                        ? Text{"* VEZUROROR - AT \\I0 DF \\I1&* The \"Sharpshoot\" act can shoot many things!", "encore_vezuroror_check"}
                        : Text{"* VOVAZO - When it changes channels, who knows where you'll end up?", "encore_vovazo_check"};
}

void obj_darud_board4_enemy::set_up() {
    Parent::set_up();
    if (scr_debug() && !(battle_hero("daroz") && battle_hero("duzazi"))) note_once("You need Daroz and Duzazi for this battle");
    const bool alone = !partner();
    const draw::Point place = alone ? alone_at : beside_at;
    darud_actor = make<obj_actor_darud>(camerax() + place.x, cameray() + place.y);
    if (alone) darud_actor->preset = stance::pointing_up;
    else darud_actor->sprite = spr_darud_pose_podium;  // until the menu has turned
    darud_actor->enemy_in_battle = this;
    // Stored before introduce() moves the figure to its starting point; the leap and the step
    // aside both end at this x.
    home_x = darud_actor->x;
    global::enemy[myself].x = home_x;
    global::enemy[myself].y = darud_actor->y - 120;
    make<encore_rules>();
    if (!alone) change_acts(acts[partner()->myself][who::rova]);
    // Alone, he gives his speech first; beside a partner the speech and the leap are skipped and
    // only the menu turns.
    intro = alone ? speaks_first : menu_turns;
    scene = alone ? introduce() : turn_menu(false);
}

void obj_darud_board4_enemy::clean_up() {
    safe_delete(darud_actor);
    for (const Ref<>& capsule : capsules) safe_delete(capsule);
}

// Called every frame, so a hero whose instance appears after set_up() still gets a ball; the test
// of capsules[slot] prevents a second one.
void obj_darud_board4_enemy::make_capsules() {
    for (const int slot : slots)
        if (const Ref<obj_heroparent> hero = global::hero[slot].instance; hero && !capsules[slot]) capsules[slot] = make_battle_capsule(hero);
}

void obj_darud_board4_enemy::step() {
    // Keeps a press made just as the balloon opens from closing it unread. talktimer is changed
    // before Parent::step() so that the parent sees it in the same frame.
    constexpr int shown_at_least = 15;  // frames
    make_capsules();
    if (scr_isphase(Phase::talk) && talktimer > shown_at_least && button3_p()) talktimer = talkmax;  // the menu key closes all his balloons
    Parent::step();
    const Ref<obj_battlecontroller> battle = the<obj_battlecontroller>();
    // must_revive() can stay true until revive() has healed the fallen, so scene.over() keeps the
    // revival from being started anew each frame or from replacing a scene that still runs.
    if (scene.over() && in_fight(myself) && scr_isphase(Phase::bullets) && must_revive()) {
        battle->noreturn = true;
        end_turn();
        scene = revive();
    }
    scene.step();
    // He goes home when the bullet phase ends or the turn timer is down to 1, whichever comes
    // first. Clearing the flag makes the slide start only once.
    if (stands_aside && (!scr_isphase(Phase::bullets) || global::turntimer <= 1)) {
        stands_aside = false;
        scr_lerpvar(darud_actor, &Instance::x, darud_actor->x, home_x, time_to_step, ease::quad);
    }
    count();
    adjust_tie();
}

// --- Before it begins ---------------------------------------------------------------------------------------------------------------------

void obj_darud_board4_enemy::pose(int preset, Sprite worn) const {
    if (worn) darud_actor->sprite = worn;
    darud_actor->preset = preset;
    darud_actor->bounce = 1;
}
draw::Point obj_darud_board4_enemy::mouth_beside_partner() const {
    const Ref<obj_monsterparent> other = partner();
    return !other ? draw::Point{-80, -90} : other.as<obj_shadowman_enemy>() ? draw::Point{-60, -30} : draw::Point{-80, -10};
}
Sequence obj_darud_board4_enemy::tells(Text text) const {
    const draw::Point from = mouth_beside_partner();
    co_await tells(text, from.x, from.y, balloon::to_text);
}
Sequence obj_darud_board4_enemy::tells(Text text, double dx, double dy, int style) const {
    co_await balloon_says(darud_actor->x + dx, darud_actor->y + dy, text(), style_of::host_in_balloon, style);
}

// Plays only when he is alone. After each line it waits until the counter has nothing left to add
// and has stopped flashing, so it depends on step() calling count() every frame.
Sequence obj_darud_board4_enemy::introduce() {
    const double there = cameray() + rises_to;
    darud_actor->x = camerax() + rises_at;
    darud_actor->y = cameray() + rises_from;
    while (darud_actor->y > there) {
        co_await frames(1);
        darud_actor->y = std::max(there, darud_actor->y - rises_by);
    }
    snd_play(snd_thud);
    scr_shakescreen();
    for (int i = 0; i < static_cast<int>(std::size(opening)); i++) {
        if (i == the_words) ilovetv_increase = 1;
        if (i == the_contract) pose(stance::leaning, spr_darud_pose_podium);
        co_await tells(opening[i], 86, -140, balloon::to_text_left);
        while (ilovetv_increase > 0 || digit_flash_timer > 0) co_await frames(1);
    }
    intro = menu_turns;
    co_await turn_menu(true);
}

// Turns all buttons of the menu into ACT. `leaps`: the host leaps to his place meanwhile.
Sequence obj_darud_board4_enemy::turn_menu(bool leaps) {
    const Ref<obj_act_buttons> buttons = make<obj_act_buttons>();
    buttons->picks_an_act = true;
    buttons->turns_silently = !leaps;
    const Ref<obj_marker_animateOnce> shine = scr_dark_marker_playonce(darud_actor->x - 10, darud_actor->y - 100, spr_darud_card_shine);
    shine->xscale = shine->yscale = 4;
    shine->depth = layer::over_the_battle;
    if (leaps) {
        constexpr double speed_up = 22, speed_right = 10.5, pull_down = 2;
        co_await frames(18);
        pose(stance::at_rest, spr_darud_attack);
        darud_actor->frame = 0;
        darud_actor->xscale = -2;  // faces the direction of the leap
        double speed = -speed_up;
        // The test comes after the move because he starts exactly at the height that ends the
        // leap. His height changes by -22, -20, -18 and so on, so he is 132 pixels up after 11
        // frames and back after 23.
        do {
            darud_actor->x += speed_right;
            darud_actor->y += speed;
            speed += pull_down;
            co_await frames(1);
        } while (darud_actor->y < cameray() + rises_to);
        // The loop ends at a whole frame, not at his place, so the landing is set exactly;
        // alone_at.y lies 40 pixels above rises_to.
        darud_actor->x = home_x;
        darud_actor->y = cameray() + alone_at.y;
        darud_actor->xscale = 2;
        pose(stance::pointing_up);
        snd_play(snd_thud);
        scr_shakescreen();
    }
    while (buttons->turning()) co_await frames(1);
    pose(stance::pointing_up);
    // Releases the battle that encore_rules holds, and only once the buttons have finished
    // turning, however long the leap took.
    intro = fights;
}

// --- His turn -------------------------------------------------------------------------------------------------------------------------------

void obj_darud_board4_enemy::set_speaker() const { global::typer = style_of::host; }

std::string obj_darud_board4_enemy::line() {  // shows its own balloon, in the host's font, and so returns ""
    global::typer = style_of::host_in_balloon;
    msgset(0, stringsetloc("IT'S!&TV!&TIME!", "encore_tv_time"));
    const draw::Point from = mouth_beside_partner();
    scr_enemyblcon(darud_actor->x + from.x, darud_actor->y + from.y, balloon::to_text);
    return {};
}

// Counts the round first, because let_friends_whisper() reads `rounds`, and whispers before the
// early return, so that it also happens when he is alone. `hint` is -3 in round 1 and 0 in round
// 4. If the panel can't be claimed the hint is dropped, but its round still counts.
std::string obj_darud_board4_enemy::message() {
    const Ref<obj_monsterparent> other = partner();
    const int hint = ++rounds - hints_after - 1;
    let_friends_whisper();
    if (!other || hint < 0) return Parent::message();
    const std::span<const Text> hints = other.as<obj_shadowman_enemy>() ? std::span(say_it) : std::span(hands_off);
    return claim_panel(over_partner) ? hints[static_cast<std::size_t>(hint) % hints.size()]() : "";
}

// Beside a partner he adds no pattern of his own and plays for 90 frames; alone he fills 300
// frames himself.
Attack obj_darud_board4_enemy::attack() {
    if (partner()) return {"", patterns::none, 0, partner_plays_for};
    return {"rimshot lensflare", all_star_cast, 1, plays_for};
}

void obj_darud_board4_enemy::attack_begins(Ref<obj_dbulletcontroller> his) {
    if (!partner()) return;
    his->destroy();  // or the partner would shoot more slowly, as beside another attacker
    stands_aside = true;
    scr_lerpvar(darud_actor, &Instance::x, darud_actor->x, home_x + steps_aside_by, time_to_step, ease::quad);
}

// True if all heroes have fallen. At the end of the turn one is enough.
bool obj_darud_board4_enemy::must_revive() const {
    const auto fainted = [](int slot) { return character_in(slot) && !stands(slot); };
    return std::ranges::all_of(slots, fainted) || (global::turntimer < 2 && std::ranges::any_of(slots, fainted));
}

// step() has set `noreturn` and ended the turn before this runs. The last lines undo the flag and
// set the alarm, so leaving early would keep the battle held. Heroes who still stand get no meal.
Sequence obj_darud_board4_enemy::revive() {
    snd_play(snd_shock);
    pose(stance::evil, spr_darud_evil);
    co_await frames(15);
    co_await tells({"HEY! Fainting&isn't part of&the SCRIPT!", "encore_faint_1"});
    finish_numbers();  // if the player reads quickly, DOWN would still be visible beside the healing
    for (const int slot : slots) {
        if (!character_in(slot) || stands(slot)) continue;
        scr_heal(slot, meal);
        show_heal(slot, meal);
    }
    co_await tells({"Eat some&TV Dinner and&GET UP!!!", "encore_faint_2"});
    pose(stance::pointing_up);
    const Ref<obj_battlecontroller> battle = the<obj_battlecontroller>();
    battle->noreturn = false;
    battle->alarm[2] = 1;
}

// --- The counter over the battle, and the host's tie -------------------------------------------------------------------------------------------

void obj_darud_board4_enemy::count() {
    if (digit_flash_timer > 0) digit_flash_timer--;
    if (ilovetv_increase == 0) ilovetv_pitch = 1;
    if (ilovetv_increase == 0 || digit_flash_timer > 0) return;
    ilovetv_increase--;
    // The increase has already been lowered here, so at 99 the rest drains away without sound or
    // flash instead of staying pending.
    if (ilovetv == highest_count) return;
    ilovetv++;
    snd_play_pitch(snd_tv_count, ilovetv_pitch);
    ilovetv_pitch += 0.1;
    digit_flash_timer = digit_flash;
}

// Zero is the resting value. Once raised to 1 the timer goes round in seven frames: 2 shows one
// sprite, 5 the other, and 8 becomes 1 so that the next frame is 2 again.
void obj_darud_board4_enemy::adjust_tie() {
    if (tietimer == 0) return;
    tietimer++;
    if (tietimer == 2) darud_actor->sprite = spr_darud_tie_adjust_a;
    if (tietimer == 5) darud_actor->sprite = spr_darud_tie_adjust_b;
    if (tietimer == 8) tietimer = 1;
}

void obj_darud_board4_enemy::draw() {
    const bool shown = scr_isphase(Phase::menu) || scr_isphase(Phase::acting);
    // Updated before the early return, so the fade goes on while the counter is hidden; a full
    // fade takes ten frames.
    digit_alpha = scr_approach(digit_alpha, shown ? 1 : 0, 0.1);
    darud_actor->flash = std::exchange(becomeflash, false);
    if (digit_alpha <= 0 || hidetvcount || exists<obj_shadowman_sharpshoot_cursor>()) return;
    constexpr Colour pink = rgb(255, 128, 128);
    // The sine gives red at 10, full pink at 5 and red again at 0. Pi stands first so that the
    // division is not done in integers.
    const Colour ink = merge_colour(colour::red, pink, std::sin(std::numbers::pi * digit_flash_timer / digit_flash));
    draw_tv_counter(ilovetv, ink, digit_alpha);
}
