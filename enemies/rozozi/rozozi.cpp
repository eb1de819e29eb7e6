/*
 * Runs this enemy from the opening card to the clean-up after the battle. Two sequences carry the
 * control: opening, which holds back the menus, and his_turn, which plays the dance, the talk and
 * then the choice of an attack. step() advances them, and it returns early during the opening or
 * the dog's interlude, so that his_turn and the parent's step stand still meanwhile. The phase
 * decides the attack, the way he moves for it and the line above the menu, and talks() changes it
 * in the middle of a turn.
 */
#include "enemies/rozozi/rozozi.hpp"

#include "battle/back.hpp"
#include "battle/bullets/patterns.hpp"
#include "battle/flash.hpp"
#include "battle/heroes/heroes.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "engine/log.hpp"
#include "flags/cooking_show.hpp"
#include "flags/temporary.hpp"
#include "gfx/animations.hpp"
#include "pictures/cast.hpp"
#include "pictures/chef.hpp"
#include "sounds/rozozi.hpp"
#include "text/glyphs.hpp"
#include "text/messages.hpp"

struct obj_confetti_overworld;
struct obj_rozozi_battle_old;
struct obj_rozozi_meddling_dog_controller;
struct obj_rozozi_yarn_picture_controller;
struct rozozi_rules;

namespace {

const Monster row{{
    .type = 102,
    .name = {"Rozozi", "monster_rozozi"},
    .hp = 1,
    .at = 10,
    .gold = 100,
    .sparepoint = 0,
    .rova = {{.name = {"Acting", "rozozi_act"}}},
    .daroz = {{.name = {"Daro Acting", "rozozi_act_daroz"}, .simultaneous = true}},
    .duzazi = {{.name = {"Duza Acting", "rozozi_act_duzazi"}, .simultaneous = true}},
}};

const Talk rules = {"rozozi_rules",
                    {{"rozozi", 5, "* I must defeast thou, so TV Guy recognizes my Glorye!"},
                     {"rozozi", 5, "* But feare not. The four of us needst not Attacke."},
                     {"rozozi", 5, "* For what is a Showe... If thou dost not ACT?"}}};
constexpr Text only_acts{"* (With the effect of the RULES CARD, you can only ACT!)", "encounter_114"},
    catch_it{"* (Press ~1 the moment the SPADE runs through the lit button!)", "rozozi_catch_spade"},
    dodge_and_catch{"* (Dodge ROZOZIes, select DIZURAs!)", "rozozi_dodge"};

constexpr double bid_to_open_box = 50;
// In frames. attack() takes the long first value while pointer_turns is 0, and the later one after
// that.
constexpr int attack_time = 250, first_pointer_time = 1500, later_pointer_time = 450;

}  // namespace

// x and y count from the view's corner. The corner is added once, at the call, so the goal stays
// put in the room even if the view moves during the glide. An empty reference is ignored.
void glide(const Ref<>& who, double x, double y, int frames) {
    if (!who) return;
    scr_lerpvar(who, &Instance::x, who->x, camerax() + x, frames);
    scr_lerpvar(who, &Instance::y, who->y, cameray() + y, frames);
}

// Home positions are places in the room, so the view's corner is taken off here and glide() adds
// it again: with the view at 100 and a home at 540, glide() is given 440 and moves the figure to
// 540.
void glide_home(const Ref<obj_monsterparent>& who, int frames) {
    if (who) glide(who, global::enemy[who->myself].home_x - camerax(), global::enemy[who->myself].home_y - cameray(), frames);
}

obj_rozozi_ch3_enemy::obj_rozozi_ch3_enemy() {
    sprite = idlesprite = hurtsprite = sparedsprite = spr_rozozi_chef;
    recruitable = freezable = tires = false;
}

void obj_rozozi_ch3_enemy::set_up() {
    Parent::set_up();
    make<rozozi_rules>();
    dizura = scr_dark_marker(camerax() - 74, cameray() + 172, spr_dizura_rt);
    dizura->depth = depth - 3;
    throw_shadow(dizura);
    opening = opens_with_rules();
}

// Starts the dog's interlude when its button has been pressed often enough. Rozozi's turn waits until it is over.
bool obj_rozozi_ch3_enemy::dog_interrupts() const {
    // Reading the trigger also clears it, so one trigger starts one interlude. The controller's
    // existence is then what holds up his turn.
    if (buttons() && std::exchange(buttons()->dogtrigger, false)) make<obj_rozozi_meddling_dog_controller>();
    return exists<obj_rozozi_meddling_dog_controller>();
}

// --- Before the first menu: the RULES CARD ---------------------------------------------------------------------------------------------------

Sequence obj_rozozi_ch3_enemy::opens_with_rules() {
    // The old value is kept and put back once the card is away. Until that line has run, no hero
    // has a turn, so the sequence must reach its end.
    const int whose = std::exchange(global::charturn, party_slots);  // no menu opens before he has spoken
    while (the<obj_battlecontroller>()->intro != obj_battlecontroller::in_place) co_await frames(1);
    if (scr_debug() && !(battle_hero("daroz") && battle_hero("duzazi"))) note_once("You need Daroz and Duzazi for this battle");
    // talks() takes the same flag minus one as the number of lost tries, so a 2 here means one
    // lost try.
    if (global::tempflag[temp::cook_has_asked] < 2) co_await tells(rules);  // not after a lost try
    take(Pose::shows_rules);
    co_await frames(10);
    snd_play(snd_card_shown);
    const Ref<obj_animation> shine = scr_animation(x - 8, y + 36, spr_rozozi_card_shine, 1);
    shine->depth = depth - 2;
    shine->xscale = shine->yscale = 2;
    co_await frames(2);
    // The flash gets the card's sprite and frame 2, the frame at which draw_body() holds this
    // pose. Twelve frames have passed since take(), and at a third of a frame each the pose needs
    // only six to get there.
    const Ref<obj_oflash> flash = scr_oflash(this);
    flash->sprite = spr_rozozi_chef_card;
    flash->frame = 2;
    co_await frames(28);
    take(Pose::stands);
    global::charturn = whose;
    // Whichever type is made, buttons() must find it, because the next line uses the result
    // without a check.
    const bool as_at_first = global::flag[flag_old_buttons] == 1;
    make(as_at_first ? type_of<obj_rozozi_battle_old>() : type_of<obj_act_buttons>(), x, y);
    buttons()->party_turn();
}

// --- His turn ------------------------------------------------------------------------------------------------------------------------------------

void obj_rozozi_ch3_enemy::step() {
    opening.step();
    if (is_opening() || dog_interrupts()) return;
    // Assigning a sequence replaces the one that runs, so talked has to keep a turn that has begun
    // from starting over.
    if (scr_isphase(Phase::talk) && !talked) his_turn = whole_turn();
    // Setting fired at once lets this scene start a single time. It runs in his_turn, so
    // is_performing() is true meanwhile and the rules make the battle wait for it.
    if (yarned && !fired && the<obj_battlecontroller>()->turn_over) {
        fired = true;
        his_turn = fires_goons();
    }
    his_turn.step();
    spin_dizura();
    Parent::step();
    // Ends the attack when the bullets' side is over or the timer is down to its last frame.
    // end_attack() clears attacks, so the glide home starts once for each attack.
    if (attacks && (global::mnfight != side::bullets || global::turntimer <= 1)) end_attack();
}

Sequence obj_rozozi_ch3_enemy::whole_turn() {
    co_await frames(1);
    destroy_all<obj_darkener>();  // the dances take place in the light
    co_await dances();
    make<obj_darkener>();
    co_await talks();
    if (phase > planes_phase) buttons()->candle_first();
    // Has to come after talks(), which tells his first two turns by the values 0 and 1.
    turn++;
    chosen = attack();  // of the phase that has just begun
}

// Before the love phase he brings no pattern of his own, only the bid and 250 frames.
// pointer_turns goes up in attack_begins() and not here, so asking twice before an attack gives
// the same answer.
Attack obj_rozozi_ch3_enemy::attack() {
    if (phase < love_phase) return {.name = "", .pattern = patterns::none, .bid = bid_to_open_box, .frames = attack_time};
    return pointer_turns == 0 ? Attack{"Laser Pointer", 73, bid_to_open_box, first_pointer_time}
                              : Attack{"Laser Pointer", 73.1, bid_to_open_box, later_pointer_time};
}

void obj_rozozi_ch3_enemy::attack_begins(Ref<obj_dbulletcontroller> /*unused*/) {
    attacks = true;
    global::faceaction = {};  // otherwise the heroes hold the pose of their ACT, and their heads don't show that they are hurt
    if (phase == love_phase) return void(pointer_turns++);
    // He steps 240 pixels to the right in 20 frames for planes, and 160 in 8 for yarn.
    // end_attack() brings him back at the same pace, so the frame counts in both places belong
    // together. In the love phase he has returned above and stays where he is.
    scr_lerpvar(this, &Instance::x, x, x + (phase == planes_phase ? 240 : 160), phase == planes_phase ? 20 : 8);
    if (phase == planes_phase) return;
    yarn_turns++;
    // Made once and kept between attacks, as its stitches remember what has been knitted.
    // clean_up() removes it.
    if (!exists<obj_rozozi_yarn_picture_controller>()) make<obj_rozozi_yarn_picture_controller>(x, y);
}

void obj_rozozi_ch3_enemy::end_attack() {
    attacks = false;
    if (buttons()) buttons()->buttonspeed = 0;
    glide_home(this, phase == planes_phase ? 20 : 8);
}

std::string obj_rozozi_ch3_enemy::message() {
    if (phase > planes_phase) return dodge_and_catch();
    return buttons() && buttons()->spadebuttonenabled ? stringsetsubloc(catch_it.english, catch_it.key, scr_get_input_name(button::confirm)) : only_acts();
}

// --- His look --------------------------------------------------------------------------------------------------------------------------------------

void obj_rozozi_ch3_enemy::draw_body() {
    constexpr double pace = 1.0 / 3;
    // Moves the pose on by a third of a frame and stops at the last one. The dance has no such
    // limit and runs on. take() resets the count, so that a new pose starts at its first frame.
    const auto held = [this](int last) { return pose_frame = std::min<double>(last, pose_frame + pace); };
    switch (pose) {
        case Pose::dances: return draw_part(spr_rozozi_dance, pose_frame += pace);
        case Pose::shows_rules: return draw_part(spr_rozozi_chef_card, held(2));
        case Pose::shows_more_cards: return draw_part(spr_rozozi_chef_cards, held(2));
        // The negative scale mirrors the picture, which then extends to the left of its origin.
        // The 104 pixels bring it back over his place.
        case Pose::bows: return draw::sprite(spr_rozozi_bow, held(2), x + 104, y, {-2, 2, 0, colour, alpha});
        default: return Parent::draw_body();
    }
}

void obj_rozozi_ch3_enemy::clean_up() {
    // The markers are instances of their own and have to be deleted along with him. Some of the
    // four places may still be empty.
    for (const Ref<obj_marker>& it : friends) safe_delete(it);
    safe_delete(dizura);
    destroy_all<obj_confetti_overworld>();
    destroy_all<obj_rozozi_yarn_picture_controller>();
}
