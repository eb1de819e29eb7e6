// The two enemies. Each is a puppet of several sprites, which move separately with its breath.
#include "battle/bullets/patterns.hpp"
#include "battle/controller.hpp"
#include "core/numbers.hpp"
#include "enemies/weather/weather.hpp"
#include "gfx/sprites.hpp"
#include "party/party.hpp"
#include "pictures/couple.hpp"
#include "text/messages.hpp"
#include "text/portraits.hpp"
#include "text/speakers.hpp"
#include "text/styles.hpp"
#include "text/writer.hpp"

namespace {

// Must equal the number under which mascots.cpp registers its pattern.
constexpr int mascots = 130;                           // a pattern
constexpr int gesture_moves = 20, gesture_lasts = 30;  // frames

// Both enemies share this row and differ only in type and name. The three acts of Rova run on the
// addressed partner; those of Daroz and Duzazi happen simultaneously and merely add to the count.
MonsterRow row(int type, Text name) {
    return {
        .type = type,
        .name = name,
        .hp = 8880,
        .at = 12,
        .gold = 160,
        .sparepoint = 0,
        .rova = {{.name = check_act.name, .about = check_act.about, .starts = on_enemy<&obj_weather_partner::be_checked>},
                 {.name = {"ILoveTV", "couple_act"}, .starts = on_enemy<&obj_weather_partner::hear_rova>},
                 {.name = {"ILoveTVX", "couple_act_x"}, .with = With::both, .starts = on_enemy<&obj_weather_partner::hear_party>}},
        .daroz = {{.name = {"IloveTV", "couple_act_daroz"},
                   .simultaneous = true,
                   .starts = on_enemy<&obj_weather_partner::hear_one_more>,
                   .answer = {"* Daroz said \"I Love TV!\"", "couple_daroz"}}},
        .duzazi = {{.name = {"IloveTV", "couple_act_duzazi"},
                    .simultaneous = true,
                    .starts = on_enemy<&obj_weather_partner::hear_one_more>,
                    .answer = {"* Duzazi said \"I Love TV!\"", "couple_duzazi"}}},
    };
}
const Monster dezoda{row(60, {"Dezoda", "monster_dezoda"})}, rerozi{row(61, {"Rerozi", "monster_rerozi"})};

// Dezoda's set_up() creates the controller. The callers here use the result unchecked, so it has
// to exist before the first turn or act.
Ref<obj_dezoda_rerozi_controller> couple() { return the<obj_dezoda_rerozi_controller>(); }

}  // namespace

// --- Their turn: the couple decides together ---------------------------------------------------------------------------------------------

void obj_weather_partner::set_up() {
    Parent::set_up();
    tires = false;  // so that PACIFY can't part them
    // The shared position lies 44 pixels right of and 66 below the instance. The balloons during
    // the last attack take their height from it.
    global::enemy[myself].x = x + 44;
    global::enemy[myself].y = y + 66;
}

Attack obj_weather_partner::attack() {
    // The first enemy attacks for both. The other one bids 0 with no pattern, so the couple's turn
    // begins once and not twice.
    if (first_enemy() != myself) return {.name = "", .pattern = patterns::none, .bid = 0};
    // Must come before the return, which reads the turn's length and number from the controller.
    couple()->begin_couples_turn();
    return {.name = "weather", .pattern = mascots, .frames = couple()->attack_frames(), .box = {.y = couple()->turns == couple()->last_turn ? 190.0 : 170.0}};
}
void obj_weather_partner::attack_begins(Ref<obj_dbulletcontroller> attack) {
    // Mascots::begin() reads these two values: special becomes the play, side the favoured mascot,
    // with 0 for the sun.
    attack->special = couple()->attack_kind();
    attack->side = couple()->sun_is_favoured() ? 0 : 1;
}

// Only the first enemy passes the message on, so it isn't given twice.
std::string obj_weather_partner::message() { return first_enemy() == myself ? couple()->message() : ""; }
void obj_weather_partner::set_speaker() const {
    constexpr int rozozi_wanders_in = 5;  // after this turn
    const bool guest = couple()->turns == rozozi_wanders_in;
    scr_speaker(guest ? "rozozi" : "darud");
    // The guest keeps what scr_speaker() has set; the host's face and style below must not replace
    // it.
    if (guest) return;
    global::fc = face::host;
    global::typer = style_of::host;
}

// --- ACTs --------------------------------------------------------------------------------------------------------------------------------

void obj_weather_partner::be_checked() { reply(check_words()()); }
// Adds instead of assigning, so that Daroz and Duzazi together contribute 2.
void obj_weather_partner::hear_one_more() { couple()->ilovetv_increase++; }
Sequence obj_weather_partner::hear_rova() { return say_love_tv(false); }
Sequence obj_weather_partner::hear_party() { return say_love_tv(true); }

// If all three say it, they are counted when the text is complete.
Sequence obj_weather_partner::say_love_tv(bool all_three) {
    // The couple learns who was addressed before anything is counted, whichever of the two acts
    // was used.
    couple()->favour(favour());
    const std::string& name = global::enemy[myself].name;
    // When Rova speaks alone, the counter may start together with the text.
    if (!all_three) couple()->ilovetv_increase = 1;
    msgset(0, all_three ? stringsetsubloc("* Everyone said I Love TV to ~1!/%", "couple_everyone", name)
                        : stringsetsubloc("* Rova says I Love TV to ~1!/%", "couple_rova", name));
    scr_battletext_default(*this);
    while (all_three && battlewriter && battlewriter->reachedend == 0) co_await frames(1);
    // The loop above also ends if the writer is gone, so the three are counted even when the text
    // is closed early. The act then lasts until the text is gone and the increase has run down to
    // 0.
    if (all_three) couple()->ilovetv_increase = 3;
    while (exists<obj_writer>() || couple()->ilovetv_increase > 0) co_await frames(1);
}

// --- Their look ----------------------------------------------------------------------------------------------------------------------------

void obj_weather_partner::take_pose(int which) {
    pose = which;
    // Both poses share one sprite: speaking uses the index from 0 to 1.5, attacking from 2 to 3.
    // Coming from an attack, speaking has to rewind; if the partner already speaks, the index is
    // kept.
    if (which == speaking && poseindex >= 2) poseindex = 0;
    // Skips the speaking frames, but doesn't set back an attack that is already further on.
    if (which == attacking) poseindex = std::max(poseindex, 2.0);
}
// Timer and index are both reset, so a gesture called during another one starts from the
// beginning.
void obj_weather_partner::gesture() {
    pose = gesturing;
    gesturetimer = 0;
    gestureindex = 0;
}

void obj_weather_partner::step() {
    Parent::step();
    if (pose != gesturing) return;
    // The index reaches 1.5 after 10 frames and 3 after 20. It is held there for the last 10
    // frames before the partner returns to rest.
    gestureindex = std::min(3.0, 3.0 * ++gesturetimer / gesture_moves);
    if (gesturetimer >= gesture_lasts) pose = rest;
}

// The head has two frames for each mood: with the mouth closed, and with the mouth open.
double obj_weather_partner::face() const { return 2 * static_cast<int>(head) + static_cast<int>(talkingframe) % 2; }

void obj_weather_partner::draw() {
    animsiner++;
    // The glow requests a yellow flash on every frame it lasts. White comes back only when no
    // flash is running, so a yellow one keeps its colour to the end. This must precede the
    // parent's draw().
    if (glow_timer > 0) glow_timer--, becomeflash = true, flashcolor = colour::yellow;
    else if (!flash) flashcolor = colour::white;
    Parent::draw();
}

void obj_weather_partner::draw_body() {
    constexpr double talking_speed = 1.0 / 6, moving_speed = 0.25;  // sprite frames per frame
    // The mouth changes about every 6 frames. Going back to 0 in silence closes it, because face()
    // takes even values as closed.
    talkingframe = talking ? talkingframe + talking_speed : 0;
    // Stops at 1.5, before the frames of the attack begin.
    if (pose == speaking && poseindex < 1.5) poseindex += moving_speed;
    if (pose == attacking && poseindex < 3) poseindex += moving_speed;
    draw_parts(look());
    // The flash is a second drawing of the whole puppet in one colour, laid over the first. It is
    // left out in the other poses.
    if (!flash || pose != rest) return;
    const draw::Keep keep;
    draw::state().solid = true;
    draw::state().solid_colour = flashcolor;
    draw_parts({xscale, yscale, 0, colour::white, flash_alpha(fsiner)});
}

void obj_weather_partner::draw_parts(const draw::Look& look) const {
    const std::vector<Part> parts = puppet();
    if (pose == speaking || pose == attacking) {
        const Stand it = stand();
        // The head's place is taken from the puppet's list, so each puppet must contain one of
        // these two heads; the result is used without a check.
        const auto head_of = std::ranges::find_if(parts, [](const Part& part) { return part.picture == spr_rerozi_head || part.picture == spr_dezoda_head; });
        // The head is drawn before the body, so the standing picture covers its lower edge where
        // they overlap.
        draw::sprite(head_of->picture, face(), x + head_of->x + it.head_x, y + head_of->y + it.head_y, look);
        return draw::sprite(it.picture, poseindex, x + it.x, y + it.y, look);
    }
    // The absolute value keeps the movement upwards only, between 0 and 2 pixels. Each part
    // multiplies it: an arm with 4 rises by up to 8. The list's order is the drawing order, with
    // later parts in front.
    const double bob = -2 * std::abs(std::sin(animsiner / 6.0));
    for (const Part& part : parts) draw::sprite(part.picture, part.frame, x + part.x, y + part.y + part.bobs * bob, look);
}

// --- Rerozi, the sun -----------------------------------------------------------------------------------------------------------------------

obj_rerozi_enemy::obj_rerozi_enemy() {
    sprite = idlesprite = sparedsprite = spr_rerozi_idle;
    hurtsprite = spr_rerozi_hurt;
    recruitcount = 5;
}
Text obj_rerozi_enemy::check_words() const { return {"* Rerozi - The sight of Dezoda makes him want to be singin' in the rain.", "couple_check_rerozi"}; }

std::vector<obj_weather_partner::Part> obj_rerozi_enemy::puppet() const {
    const bool without_glasses = pose == gesturing;
    // While he poses, the chest breathes less, and the layer added below uses the same value so
    // that the two don't drift apart.
    const double breath = without_glasses ? 0.5 : 1.5;
    std::vector<Part> parts{{spr_rerozi_leftarm, 34, 51, 4},
                            {spr_rerozi_legs, 42, 122},
                            {without_glasses ? spr_rerozi_chest_posing : spr_rerozi_chest, 40, 76, breath, gestureindex},
                            {spr_rerozi_shoulders, 40, 56, breath, animsiner / 8.0},
                            {spr_rerozi_head, 48, 50, 0.5, face()},
                            {spr_rerozi_lefthand, 10, 63, 4}};
    // Added last so that it lies over the head. It shares position and gestureindex with the
    // chest, which keeps both pictures in step.
    if (without_glasses) parts.push_back({spr_enemy_rerozi_removeglasses_front, 40, 76, breath, gestureindex});
    return parts;
}
// The last two numbers shift the head from its place in the puppet: 48, 50 becomes 40, 63.
obj_weather_partner::Stand obj_rerozi_enemy::stand() const { return {spr_rerozi_cool2, 42, 122, -8, 13}; }

// --- Dezoda, the cloud -----------------------------------------------------------------------------------------------------------------------

obj_dezoda_enemy::obj_dezoda_enemy() {
    sprite = idlesprite = sparedsprite = spr_dezoda_idle;
    hurtsprite = spr_dezoda_hurt2;
    recruitcount = 5;
}
void obj_dezoda_enemy::set_up() {
    Parent::set_up();
    // One controller serves both partners, and it is made here and not in Rerozi's set_up(). So
    // Dezoda has to be part of the battle.
    make<obj_dezoda_rerozi_controller>(x, y);
}
Text obj_dezoda_enemy::check_words() const { return {"* DEZODA - She's just over the moon for Rerozi.", "couple_check_dezoda"}; }

std::vector<obj_weather_partner::Part> obj_dezoda_enemy::puppet() const {
    const Part arm = pose == gesturing ? Part{spr_dezoda_rightarm_posing, 46, 58, 1, gestureindex} : Part{spr_dezoda_rightarm, 46, 58, 1.5};
    // The hair sways 2 pixels to each side, at half the pace of the breath's sine.
    std::vector<Part> parts{{spr_dezoda_hairtufts, 42 + 2 * std::sin(animsiner / 12.0), 50, 1.5},
                            {spr_dezoda_leftarm, 36, 60, 4},
                            {spr_dezoda_waist, 42, 112},
                            {spr_dezoda_skirt, 42, 70, 1}};
    const Part head_part{spr_dezoda_head, 44, 62, 1, face()}, hand{spr_dezoda_lefthand, 12, 64, 4};
    // While she gestures, the arm passes in front of head and hand; otherwise it stays behind
    // them.
    if (pose == gesturing) parts.insert(parts.end(), {head_part, hand, arm});
    else parts.insert(parts.end(), {arm, head_part, hand});
    return parts;
}
// When she speaks, the head moves 2 pixels to the right, from 44 to 46. When she attacks, it keeps
// its place.
obj_weather_partner::Stand obj_dezoda_enemy::stand() const { return {spr_dezoda_cool2, 42, 112, pose == speaking ? 2.0 : 0.0, 0}; }
