// Rozozi's guests: two with guns, two more with yarn, and then the weather couple.
#include "battle/back.hpp"
#include "battle/bullets/patterns.hpp"
#include "battle/layers.hpp"
#include "battle/slots.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "enemies/rozozi/guests.hpp"
#include "enemies/rozozi/rozozi.hpp"
#include "pictures/vezuroror.hpp"
#include "show/stage/confetti.hpp"
#include "sounds/couch.hpp"

namespace {

constexpr int vezuroror = 54, rerozi = 63, dezoda = 64;  // types; the last two have no row, only their mercy counts
constexpr int attack_time = 250, walk_in_for = 20;
constexpr double beyond_the_view = 740;
constexpr int bid_below_rozozi = 1;  // a lower bid than Rozozi's, so that he opens the box

}  // namespace

// --- Hired Vezurorors ------------------------------------------------------------------------------------------------------------------------

obj_rozozi_goon::obj_rozozi_goon() { recruitable = tires = freezable = false; }
// Rozozi has to exist before a guest is set up, because his phase picks the weapon. The choice is
// made once here: a guest that comes in the planes phase keeps its gun.
void obj_rozozi_goon::set_up() {
    Parent::set_up();
    global::enemy[myself].gold = 0;
    bunny = true;
    with_yarn = the<obj_rozozi_ch3_enemy>()->phase > obj_rozozi_ch3_enemy::planes_phase;
    stand_still();
}
void obj_rozozi_goon::stand_still() {
    const Sprite look = with_yarn ? spr_shadowman_idle_cat : spr_shadowman_idle_bunny;
    wear(look, look);
}
// Ends the throwing pose that attack_begins() started. As long as the bullet side has more than
// one frame left nothing changes. After that `throws` is cleared, so the glide home starts just
// once, and it also undoes the step down.
void obj_rozozi_goon::step() {
    obj_monsterparent::step();
    if (!throws || (global::mnfight == side::bullets && global::turntimer > 1)) return;
    throws = false;
    stand_still();
    glide_home(this, 8);
}
Attack obj_rozozi_goon::attack() {
    if (with_yarn) return {"Yarn Balls", obj_rozozi_ch3_enemy::yarn, bid_below_rozozi, attack_time};
    return {"Rozozi shoot", obj_rozozi_ch3_enemy::planes, bid_below_rozozi, attack_time};
}
void obj_rozozi_goon::attack_begins(Ref<obj_dbulletcontroller> /*unused*/) {
    if (!with_yarn) return;
    throws = true;
    wear(spr_shadowman_firing_cat, spr_shadowman_firing_cat);
    // Only a thrower above Rozozi moves, 60 pixels down in 8 frames. One at his height or below
    // stays where it is.
    if (y < the<obj_rozozi_ch3_enemy>()->y) scr_lerpvar(this, &Instance::y, y, y + 60, 8);
}

// --- The guests come, and change sides ------------------------------------------------------------------------------------------------------------

Sequence obj_rozozi_ch3_enemy::shows_more_cards() {
    take(Pose::shows_more_cards);
    co_await frames(3);
    snd_play(snd_confetti);
    scr_confetti_ext(x, y + 50, 150, 5, {.maxDepth = layer::battle_land - 1});  // they stay on the ground, behind all figures
    // One step before Rozozi's own depth, so the cards pass in front of him.
    for (obj_confetti_overworld& card : each<obj_confetti_overworld>()) card.become_card(depth - 1);
    // Together with the 3 frames above he holds the pose for 120 frames.
    co_await frames(117);
    take(Pose::stands);
}

Sequence obj_rozozi_ch3_enemy::invites_guests() {
    if (phase > planes_phase && buttons()) {
        // A spade that is already enabled isn't brought a second time.
        if (!buttons()->spadebuttonenabled) buttons()->bring_spade();
        buttons()->rozozigridenabled = true;
        buttons()->phase = phase;
        buttons()->candle_first();
        if (phase == love_phase) buttons()->heart_first();
    }
    const bool loved = phase == love_phase;
    for (const int which : {1, 2}) {
        // A slot that is still taken keeps its guest, so a second call fills only the empty ones.
        if (in_fight(which)) continue;
        // In the love phase slot 1 gets the one lover and slot 2 the other; otherwise both slots
        // get a hired Vezuroror.
        const int slot = loved && which == 1 ? scr_monster_add(rerozi, type_of<obj_rerozi_enemy_rozozi>())
                         : loved             ? scr_monster_add(dezoda, type_of<obj_dezoda_enemy_rozozi>())
                                             : scr_monster_add(vezuroror, type_of<obj_rozozi_goon>());
        const Ref<obj_monsterparent> it = global::enemy[slot].instance;
        // A guest above Rozozi is drawn behind him, a lower one before him and before the cards,
        // which lie at depth - 1.
        it->depth = it->y < y ? depth + 1 : depth - 2;
        // Has to come before glide_home(), so that the walk begins beyond the right edge of the
        // view.
        it->x = camerax() + beyond_the_view;
        glide_home(it, walk_in_for);
    }
    co_await frames(walk_in_for);
}

// An empty slot counts as not won, so both guests must be in the fight with at least 100 mercy.
bool obj_rozozi_ch3_enemy::guests_are_won() const {
    return std::ranges::all_of(std::array{1, 2}, [](int which) { return in_fight(which) && global::enemy[which].mercy >= 100; });
}

// Replaces the guests by figures that dance on the party's side.
void obj_rozozi_ch3_enemy::guests_join() {
    // `friends` keeps the first pair in places 0 and 1 and the later pair in 2 and 3. In a later
    // phase guest 2 goes to 2 + 2 - 1 = 3.
    const std::size_t first = phase == planes_phase ? 0 : 2;
    for (const int which : {1, 2}) {
        const Ref<obj_monsterparent> it = guest(which);
        // The figure takes place, depth, picture and direction from the guest, so it must be made
        // before the guest is defeated and destroyed below. Both guests have to be there, as they
        // are used unchecked.
        const Ref<obj_marker> dancer = scr_dark_marker_depth(it->x, it->y, it->depth, it->sprite);
        dancer->xscale = it->xscale;
        dancer->frame_speed = 1.0 / 6;
        throw_shadow(dancer);
        friends[first + which - 1] = dancer;
        it->scr_monsterdefeat();
        it->destroy();
    }
}

// Moves just the newest pair: in a later phase the loop starts at 2 and leaves the first two where
// they stand. `moves` has four entries, so `friends` mustn't grow beyond four without more of
// them.
void obj_rozozi_ch3_enemy::line_up_friends() {
    constexpr double row_y = 268, first_x = 180, guest_gap = 70;
    constexpr struct {
        int down, left;  // frames of the two movements, one after the other
    } moves[] = {{20, 8}, {10, 4}, {16, 3}, {13, 8}};
    for (std::size_t i = phase == planes_phase ? 0 : 2; i < friends.size(); i++) {
        const Ref<obj_marker> it = friends[i];
        if (!it) continue;
        // The third friend (i = 2) goes to 180 + 2 * 70 = 320 pixels from the left edge of the
        // view.
        const double to = camerax() + first_x + guest_gap * static_cast<double>(i);
        scr_lerpvar(it, &Instance::y, it->y, cameray() + row_y, moves[i].down);
        // The sideways movement waits until the vertical one is over, for the first friend 20
        // frames and then 8. Its starting x is read only then, but the target is fixed now.
        scr_script_delayed(it, moves[i].down, [it, to, left = moves[i].left] { scr_lerpvar(it, &Instance::x, it->x, to, left); });
    }
}
