/*
 * Holds the enemy itself: its data and encounter, its entrance, and what it does and shows each
 * frame. step() runs the ordinary enemy logic and then the charge-up and the checks at the end of
 * a turn, while draw() picks the look from `chargeupcon` and `state`. Both use `chargeuptimer`:
 * charge_up() counts it while the enemy charges, and draw() counts it while the figure fades.
 * Drawing also moves the battle on, since draw_hurt() can begin the ending.
 */
#include "enemies/deveda/deveda.hpp"

#include "battle/attack_override.hpp"
#include "battle/back.hpp"
#include "battle/bullets/soul.hpp"
#include "battle/controller.hpp"
#include "battle/encounters.hpp"
#include "battle/heroes/heroes.hpp"
#include "core/globals.hpp"
#include "core/keyboard.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "enemies/deveda/attacks/stand_in.hpp"
#include "enemies/deveda/figure.hpp"
#include "flags/battle.hpp"
#include "flags/temporary.hpp"
#include "gfx/afterimages.hpp"
#include "gfx/sprites.hpp"
#include "overworld/scenery/movers.hpp"
#include "party/party.hpp"
#include "pictures/battle_heroes.hpp"
#include "pictures/cast.hpp"
#include "pictures/knight.hpp"
#include "sounds/impacts.hpp"
#include "sounds/knight.hpp"

struct obj_bgfountaintest;
struct obj_deveda_zodivud2;
struct obj_knight_segment;
struct obj_lerpvar;
struct obj_script_delayed;
void make_knight_rules();

namespace {

enum { type = 104, its_battle = 115 };

const Monster row{{
    .type = type,
    .name = {"Deveda", "monster_deveda"},
    .hp = 7300,
    .at = 40,
    .sparepoint = 0,
    .rova = {check_says({}, on_enemy<&obj_deveda_enemy::be_analyzed>),
             {.name = {"HoldBreath", "deveda_hold_breath"}, .starts = on_enemy<&obj_deveda_enemy::hold_breath>}},
    .daroz = {{.name = standard_names[0], .starts = on_enemy<&obj_deveda_enemy::hear_daroz>}},
    .duzazi = {{.name = standard_names[1], .starts = on_enemy<&obj_deveda_enemy::hear_duzazi>}},
}};

void set_song() {
    if (global::flag[flag_battle_music] == battle_music::by_battle) global::batmusic[0] = snd_init("deveda.ogg");
}
// The figure keeps the height at which its hovering stopped, because the enemy continues from there.
void keep_height(Ref<> figure, int slot) { scr_move_to_point_over_time(figure, global::enemy[slot].home_x, figure->y, 20); }
const Encounters met{{{.number = its_battle,
                       .foes = {{type, &type_of<obj_deveda_enemy>(), {425, 78}, keep_height}},
                       .words = Text{"* The Zadozed Uvazez appeared.", "encounter_115"},
                       .party = places::knight,
                       .extra_setup = set_song,
                       .song = {"deveda.ogg"}}}};

constexpr double hovers_by = 8;                                      // pixels
constexpr int strong_blow = 100, is_struck_at = 29, reels_for = 15;  // damage; values of hurttimer
constexpr int curled = 7;                                            // a frame of spr_hollowknave_ball_transition
constexpr int gathers_for = 60;

}  // namespace

obj_deveda_enemy::obj_deveda_enemy() {
    sprite = idlesprite = hurtsprite = spr_hollowknave_idle;
    frame_speed = 1.0 / 6;
    recruitable = freezable = tires = false;
}

void obj_deveda_enemy::create() {
    Parent::create();
    the<obj_battlecontroller>()->cantspare[0] = true;
    destroy_all<obj_battleback>();
    make<obj_bgfountaintest>(x, y);
    global::tempflag[temp::knight_was_weakened] = 0;
    make_knight_rules();
    if (const Ref<obj_ch3_PTB02_hollowknave> before = the<obj_ch3_PTB02_hollowknave>()) {  // continues the figure's hovering
        // hover() works out `y` from `siner2` and `ystart`, so both have to be taken over, or the
        // figure would jump when it is first drawn.
        siner2 = before->siner2;
        ystart = before->ystart;
        y = before->y;
    }
}
void obj_deveda_enemy::clean_up() { global::invc = 1; }

// --- Each frame -----------------------------------------------------------------------------------------------------------------------------

// Gives Daroz grim poses that no other battle has.
void obj_deveda_enemy::set_grim_poses() {
    const Ref<obj_heroparent> daroz = battle_hero("daroz");
    if (!daroz) return;
    HeroLook& look = daroz->hero_look;
    // Has to be read before `look.idle` is replaced below. Unarmed, he keeps his attack sprite.
    const bool armed = look.idle == spr_darozb_idle;
    look.normal = spr_darozb_normal_grim;
    look.idle = armed ? spr_darozb_idle_grim : spr_darozb_idle_unarmed_grim;
    if (armed) look.attack = spr_darozb_attack_grim;
    look.itemready = spr_darozb_itemready_grim;
    look.item = spr_darozb_item_grim;
    look.spellready = spr_darozb_spellready_grim;
    look.spell = spr_darozb_spell_grim;
    look.actready = spr_darozb_actready_grim;
    look.defend = spr_darozb_defend_grim;
    look.defeat = spr_darozb_defeat_grim;
}

void obj_deveda_enemy::step() {
    if (std::exchange(is_first_frame, false)) set_grim_poses();
    // Once the end cutscene has begun, neither the parent's step nor the checks of the turn run.
    if (end_cutscene_version > 0) return end_after_last_blow();
    if (weakened()) global::tempflag[temp::knight_was_weakened] = 1;
    if (scr_debug()) debug_keys();
    if (const Ref<obj_heart> soul = the<obj_heart>(); soul && holdbreathcount > 0) soul->wspeed = exists<obj_deveda_zodivud2>() ? 6 : 5;
    Parent::step();
    speech.step();
    if (chargeupcon == charging) charge_up();
    if (scr_isphase(Phase::bullets)) end_of_turn();
    else turn_ended = false;
}

void obj_deveda_enemy::end_of_turn() {
    if (all_heroes_are_down() && global::turntimer > 0) {
        end_turn();
        // Lerps and delayed scripts run as objects of their own and would go on driving the attack
        // after it has ended.
        destroy_all<obj_lerpvar>();
        destroy_all<obj_script_delayed>();
        destroy_all<obj_afterimage_grow>();
    }
    // The exchange is evaluated last, so `turn_ended` is set just when the other conditions hold,
    // and the block runs once a turn. step() resets it outside of the bullet phase.
    if (attacked && global::turntimer <= 1 && !std::exchange(turn_ended, true)) {
        if (weakened() && !haveusedfinale) phase = zodivud_phase;
        if (const std::string words = fallen_message(); !words.empty()) global::battlemsg = words;
    }
    if (all_heroes_are_down() && global::turntimer < 1 && endcon == no_ending) end_after_defeat();
}

void obj_deveda_enemy::charge_up() {
    if (++chargeuptimer == 1) snd_play(snd_knight_charge);
    // Sparks come at counts 12, 16 and so on to 60, where the turn is ended: thirteen in all by
    // then.
    if (chargeuptimer > 10 && chargeuptimer % 4 == 0) {
        const Ref<obj_afterimage_fade_to_white> spark = scr_custom_afterimage<obj_afterimage_fade_to_white>(this);
        spark->alpha = 0.6;
        spark->speed = 4;
        spark->direction = chance::below(360);
    }
    if (chargeuptimer == gathers_for) end_turn(1);
}

// Digits choose a turn to be repeated. Backspace takes 3000 hit points.
void obj_deveda_enemy::debug_keys() {
    constexpr int backspace = 8, turns = 10;
    double& hp = global::enemy[myself].hp;
    // Stops at 1, so that the key can't kill: 7300, 4300, 1300, 1.
    if (tavik_kb_check_pressed(backspace)) hp = std::max(1.0, hp - 3000);
    overrideAttack = scr_attack_override(overrideAttack, turns, "The Zadozed Uvazez", true);
}

// --- Its look ----------------------------------------------------------------------------------------------------------------------------------

void obj_deveda_enemy::draw() {
    const auto silhouette = [this](double strength) { draw_sprite_ext_flash(spr_hollowknave_idle, 0, x, y, xscale, yscale, 0, colour::white, strength); };
    constexpr double shows_in = 10;  // frames
    const bool is_away = exists<obj_deveda_zodivud2>() || exists<obj_knight_segment>();
    // With 0 the cosine is 1, so the figure waits 8 pixels below `ystart` and starts to hover from
    // its lowest point.
    siner2 = is_away ? 0 : siner2 + 1;  // its figure comes back to a place that doesn't move
    if (chargeupcon == fading) {
        // After 3 frames the strength is 0.7. At 10 it is 0 and the state becomes hidden.
        // Returning here skips hover() and the count of `fsiner`.
        if (++chargeuptimer >= shows_in) chargeupcon = hidden, alpha = 0;
        return silhouette(1 - chargeuptimer / shows_in);
    }
    hover();
    // `siner` moves on just in the second branch, so the idle animation rests while the hurt
    // figure is drawn.
    if (state == hurt && hurttimer >= 0) draw_hurt();
    else draw_part(spr_hollowknave_idle, siner += frame_speed);
    if (chargeupcon == charging) silhouette(std::min(1.0, chargeuptimer / shows_in));
    // `becomeflash` is passed on after the drawing, so a request lasts for one frame unless it is
    // repeated.
    fsiner = flash ? fsiner + 1 : 0;
    flash = std::exchange(becomeflash, false);
}

void obj_deveda_enemy::hover() {
    // A full swing takes 16 pi, so about 50 frames.
    y = ystart + std::cos(siner2 / 8.0) * hovers_by;
    if (alpha <= 0 || chargeupcon != calm || exists<obj_deveda_zodivud2>()) return;
    // The echo is shifted by the shake, so that it lies where the hurt figure is drawn.
    if (++aetimer % 4 == 0) knight::leave_echo(*this, 2)->x += state == hurt ? shakex : 0;
}

void obj_deveda_enemy::draw_hurt() {
    const bool ends = end_cutscene_version > 0;
    // Being hurt while weakened begins the ending, though not before the finale has been used.
    if (!ends && haveusedfinale && weakened() && endcon == no_ending) begin_ending();
    // Just counts above 15 can start the strong reaction, since it ends at 15. The blow must have
    // taken at least 100.
    if (hurttimer > reels_for && hurtamt >= strong_blow) stronghurtanim = true;
    if (ends) stronghurtanim = true, shakex = 0;
    else if (stronghurtanim && hurttimer == is_struck_at) snd_play_pitch(snd_impact, 0.8);
    // Curled up on odd counts, it flickers between two sprites. In the ending it is curled for two
    // counts of three.
    const bool cowers = stronghurtanim && hurttimer % (ends ? 3 : 2) != 0;
    // Cleared after `cowers` is worked out, so count 15 still shows the curled figure.
    if (hurttimer == reels_for) stronghurtanim = false;
    draw::sprite(cowers ? spr_hollowknave_ball_transition : spr_hollowknave_idle, cowers ? curled : 0, x + shakex, y, {xscale, yscale, 0, colour, alpha});
}
