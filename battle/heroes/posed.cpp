// Lets scenes within a battle control the heroes: their pictures, blows and spells.
#include "battle/flash.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/state.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "gfx/afterimages.hpp"
#include "gfx/markers.hpp"
#include "party/party.hpp"

// A name other than the three compared here means Rova. Callers have to check for null, since the
// character may have no hero in this battle.
Ref<obj_heroparent> battle_hero(std::string_view name) {
    const int character = name == "daroz" ? who::daroz : name == "duzazi" ? who::duzazi : name == "zideza" ? who::zideza : who::rova;
    for (obj_heroparent& hero : each<obj_heroparent>())
        if (hero.character == character) return hero;
    return {};
}

// Takes the hero out of what it was doing, reeling included, and starts the picture at frame 0. A
// picture of 6 frames that does not loop gets a maxframes of 6.
void scr_battle_sprite_set(std::string_view name, Sprite given, double speed, bool loops) {
    const Ref<obj_heroparent> hero = battle_hero(name);
    if (!hero) return;
    hero->state = obj_heroparent::given_sprite;
    hero->hurt = false;
    hero->attacktimer = hero->frame = 0;
    hero->sprite = given;
    hero->frame_speed = speed;
    hero->maxframes = loops ? 0 : draw::sprite_frames(given);
    global::faceaction[hero->myself] = head::calm;
}
void scr_battle_sprite_reset(std::string_view name) {
    const Ref<obj_heroparent> hero = battle_hero(name);
    if (!hero) return;
    hero->state = obj_heroparent::standing;
    hero->hurt = hero->attacked = false;
    hero->attacktimer = hero->maxframes = 0;
    hero->frame_speed = 0;
    global::faceaction[hero->myself] = head::calm;
}

void force_attack(std::string_view name, int enemy) {
    const Ref<obj_heroparent> hero = battle_hero(name);
    if (!hero) return;
    // The target and `force` have to be in place before strike() starts the blow.
    global::hero[hero->myself].target = enemy;
    hero->force = true;
    hero->strike(hero->perfect);
}
// Casts nothing itself. It puts the hero in the casting state with its timer at 0, and leaves the
// spell and its target in the hero's slot.
void force_spell(std::string_view name, int target, int spell) {
    const Ref<obj_heroparent> hero = battle_hero(name);
    if (!hero) return;
    const int slot = hero->myself;
    hero->state = obj_heroparent::casting;
    hero->attacktimer = 0;
    hero->force = true;
    global::hero[slot].target = target;
    global::faceaction[slot] = head::casts;
    global::hero[slot].action = action::spell;
    global::hero[slot].special = spell;
}

// Remembers a figure, so that scr_act_charsprite_end() can find each one without being told which
// heroes were replaced.
struct obj_act_figure : Object<obj_act_figure> {
    Ref<obj_marker> marker;
};

// The two echoes drift off at different speeds, the faster one fainter.
static void flash_and_slide(Ref<> figure) {
    scr_oflash(figure);
    for (const auto& [speed, clear] : {std::pair{2.5, 0.7}, {5.0, 0.6}}) {
        const Ref<obj_afterimage> echo = scr_afterimage(figure);
        echo->hspeed = speed;
        echo->alpha = clear;
    }
}

Ref<obj_marker> scr_act_charsprite(std::string_view name, Sprite worn, double speed) {
    const Ref<obj_heroparent> hero = battle_hero(name);
    if (!hero) return {};
    // An alpha of 0 is also the sign by which scr_act_charsprite_end() knows the heroes that it
    // must bring back.
    hero->alpha = 0;
    hero->state = obj_heroparent::standing;
    global::faceaction[hero->myself] = head::calm;
    const Ref<obj_marker> marker = scr_dark_marker(hero->x, hero->y, worn);
    marker->depth = 20 - cameray() / 40;
    marker->frame_speed = speed;
    make<obj_act_figure>()->marker = marker;
    // The hero object stays in the battle while it is invisible, so it is told which figure now
    // shows in its place.
    hero->stand_in = marker;
    flash_and_slide(marker);
    return marker;
}
void scr_act_charsprite_end() {
    for (obj_act_figure& it : each<obj_act_figure>()) {
        if (it.marker) it.marker->destroy();
        it.destroy();
    }
    for (obj_heroparent& hero : each<obj_heroparent>()) {
        // A hero who is still visible was not replaced, and keeps its pose.
        if (hero.alpha > 0) continue;
        hero.alpha = 1;
        hero.acttimer = 0;
        hero.state = obj_heroparent::standing;
        global::faceaction[hero.myself] = head::calm;
    }
}
void scr_battle_sprite_actflash(std::string_view name) {
    if (const Ref<obj_heroparent> hero = battle_hero(name)) flash_and_slide(hero);
}
