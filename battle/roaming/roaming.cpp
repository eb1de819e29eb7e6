/*
 * Runs an enemy of a room from its first step to the touch. step() first removes it if its battle
 * was won, then finds the target, handles the freeze and goes through patrol, sight, alarm and
 * chase; pacecon, alerted and alertcon carry the stage from one to the next. end_step() works on
 * the moved position: it takes the enemy out of walls and tests for the touch. A shared list of
 * special shapes supplies pictures, eyes and hitboxes.
 */
#include "battle/roaming/roaming.hpp"

#include "battle/encounters.hpp"
#include "battle/outcomes.hpp"
#include "battle/roaming/aura.hpp"
#include "battle/roaming/shapes.hpp"
#include "battle/state.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "engine/fact.hpp"
#include "engine/placing.hpp"
#include "flags/battle.hpp"
#include "overworld/answers/emotes.hpp"
#include "overworld/camera.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/people.hpp"
#include "pictures/props.hpp"
#include "sounds/walking.hpp"

struct obj_frozennpc;
struct obj_solidenemy;
struct obj_interactablesolid;

namespace {
constexpr double far_away = 200;  // pixels outside the view
constexpr int startled_for = 20, startled_while_fleeing = 8;
constexpr int between_turns = 10;  // frames

bool in_wall(const Instance& it, double x, double y) { return touching_at<obj_solidblock>(it, x, y) || touching_at<obj_solidenemy>(it, x, y); }
// A static inside the function exists from the first call on, so RoamingShapes objects of other
// files can register in whatever order they are constructed.
std::vector<RoamingShape>& shapes() {
    static std::vector<RoamingShape> all;
    return all;
}
const WrongInMaps<obj_chaseenemy> fights_nobody{[](const obj_chaseenemy& it) { return wrong_encounter(it.myencounter); }};
}  // namespace

RoamingShapes::RoamingShapes(std::vector<RoamingShape> some) { shapes().insert(shapes().end(), some.begin(), some.end()); }
const RoamingShape* roaming_shape(Sprite figure) {
    const auto found = std::ranges::find(shapes(), figure, &RoamingShape::figure);
    return found == shapes().end() ? nullptr : &*found;
}
const RoamingShape* roaming_shape(std::string_view specialspritecase) {
    const auto found = std::ranges::find(shapes(), specialspritecase, &RoamingShape::specialspritecase);
    // Shapes without a name have an empty one, so an empty search would find one of them.
    return specialspritecase.empty() || found == shapes().end() ? nullptr : &*found;
}

obj_overworldenemy_parent::obj_overworldenemy_parent() {
    sprite = spr_vozova_idle_overworld;
    xscale = yscale = 2;
}
void obj_overworldenemy_parent::create() { scr_depth(this); }

static const Fact<double> battle_is_chosen{"battle_is_chosen"};  // above 0: all enemies use global::encounterno, to try out a battle

void obj_chaseenemy::create() {
    Parent::create();
    if (battle_is_chosen.here() > 0) myencounter = global::encounterno;
    if (!touchsprite) touchsprite = sprite;
}

// True if its last battle ended with its defeat. If it was frozen, a statue remains.
bool obj_chaseenemy::was_defeated() {
    const double ended = encounterflag > 0 ? scr_flag_get(encounterflag) : 0;
    if (same(ended, outcome::frozen))
        if (const Ref<> statue = make<obj_frozennpc>(x, y)) {
            scr_size(statue, xscale, yscale);
            statue->depth = depth;
            const RoamingShape* shape = roaming_shape(sprite);
            // The shape's own picture goes first, then frozensprite, then touchsprite, which
            // create() has filled if it was empty.
            statue->sprite = shape && shape->frozen ? shape->frozen : frozensprite ? frozensprite : touchsprite;
        }
    return same(ended, outcome::beaten) || same(ended, outcome::frozen);
}

void obj_chaseenemy::step() {
    // Done here and not in create(), so an encounterflag set after the enemy was made still
    // counts.
    if (!std::exchange(init, true) && was_defeated()) return destroy();
    if (autodepth) scr_depth_alt(this);
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    if (!player) return;
    // With a width of 80 and a player 40 wide at x = 200, this gives 200 + 20 - 40 = 180: both
    // middles are at 220.
    targetx = player->x + player->width() / 2 - width() / 2;
    targety = player->box().bottom - height() + draw::sprite_yorigin(sprite) * yscale;

    if (same(pacetype, 11)) follow_path();
    frozen = (offscreen_frozen && scr_outside_camera(*this, far_away)) || (global::interact != 0 && global::interact != player_is::slashing);
    // hadfrozen lets only the first frozen frame save the speed; a second one would save 0. With
    // ignorefreeze the speed stays, but patrol and chase pause all the same.
    if (frozen && !ignorefreeze && !hadfrozen) {
        remspeed = speed;
        speed = 0;
        hadfrozen = true;
    }
    if (!frozen) {
        if (std::exchange(hadfrozen, false) && same(speed, 0)) speed = remspeed;
        // The order lets an enemy see, be startled and, with alertskip, chase within one frame.
        // Otherwise alertcon stays 1 until alarm4() raises it to 2.
        if (pacecon == 0) patrol();
        look_out();
        if (alerted == 1) be_startled();
        if (alertcon == 2) chase();
        turn_around();
        walk_index = cancelwalk ? frame : same(speed, 0) ? 0 : walk_index + speed / 20;
        if (test_release_bullet && ++bullettimer > 20) {
            bullettimer = 0;
            const Ref<obj_encounter_bullet> bullet = make<obj_encounter_bullet>(x, y);
            bullet->creator = this;
            bullet->move_towards(targetx + width() / 2, player->box().top, 4);  // at the feet, because only they can be hit
        }
    }

    if (const RoamingShape* shape = roaming_shape(sprite)) {
        detectpointyoffset = shape->eyes;
        if (shape->body) customhitbox = 1, hitx1 = shape->body->left, hity1 = shape->body->top, hitx2 = shape->body->right, hity2 = shape->body->bottom;
    }
}

void obj_chaseenemy::look_out() {
    const obj_mainchara& player = *the<obj_mainchara>();
    const Box feet = box(), seen = player.box();
    const double eye_x = (feet.left + feet.right) / 2 + detectpointxoffset, eye_y = feet.bottom + detectpointyoffset;
    const double foot_x = (seen.left + seen.right) / 2, foot_y = seen.bottom;
    // A wall in between resets even an enemy that knows the player, so it is startled anew at the
    // next sight.
    if (!canAlertThroughWalls && (on_line<obj_solidblock>(eye_x, eye_y, foot_x, foot_y) || on_line<obj_solidenemy>(eye_x, eye_y, foot_x, foot_y))) {
        alerted = 0;
        return;
    }
    if (alerted != 0) return;
    if (alerttype == 0) {
        if (!blind && ::distance(eye_x, eye_y, charaHeartX(), charaHeartY()) <= radius) alerted = 1;
        return;
    }
    // The area that it sees, in the direction in which it moves.
    const double w = width(), h = height(), r = radius;
    // For a figure of 80 by 80 moving right with radius 200, this is x + 40 to x + 280 and y - 120
    // to y + 200.
    const Box ahead = direction >= 45 && direction < 135    ? Box{x + w - r, y + h / 2 - 3 * r / 4, x + r, y + h / 2}
                      : direction >= 135 && direction < 225 ? Box{x - r, y + h - r, x + w / 2, y + r}
                      : direction >= 225 && direction < 315 ? Box{x + w - r, y + h / 2, x + r, y + h / 2 + 3 * r / 4}
                                                            : Box{x + w / 2, y + h - r, x + w + r, y + r};
    const double px = player.x + 20, py = player.y + 35;
    if (px >= ahead.left && px <= ahead.right && py >= ahead.top && py <= ahead.bottom) alerted = 1;
}

void obj_chaseenemy::be_startled() {
    speed = hspeed = vspeed = 0;
    pacecon = 1;
    // follow_path() doesn't look at pacecon, so the path has to go too.
    path.clear();
    alerttimer = 0;
    alerted = 2;
    alertcon = 2;
    if (alertskip) return;
    alertcon = 1;
    if (!noAlertSound) snd_play(snd_alert);
    alarm[4] = same(chasetype, 8) ? startled_while_fleeing : startled_for;
    make<obj_excblcon>(x + width() / 2, y - 20)->alarm[0] = alarm[4];
}

void obj_chaseenemy::turn_around() {
    facetimer++;
    // At most one turn in ten frames, and none at nearly vertical motion, so the picture doesn't
    // flicker.
    if (facetimer < between_turns || std::abs(hspeed) < 0.2 || facing == (hspeed > 0)) return;
    facing = hspeed > 0;
    facetimer = 0;
}

void obj_chaseenemy::end_step() {
    if (!init) return;  // its first step may remove it
    // Before it is startled, walls don't stop it: a patrol has to fit its room.
    if (alertcon >= 1 && !frozen && !ignoresolid) stay_out_of_walls();
    if ((global::interact == 0 || global::interact == player_is::slashing) && touches_player()) touched();
}

// Also called when the sword strikes it, or when its bullet hits the player.
void obj_chaseenemy::touched() {
    if (encounterflag > 0) global::flag[flag_outcome_goes_to] = encounterflag;
    Parent::touched();
}

// Gives up as little of the step as it can: at a wall on the right, a step of 3 right and 2 down
// keeps the 2 down. If neither part alone is free, both go.
void obj_chaseenemy::stay_out_of_walls() {
    if (!in_wall(*this, x, y)) return;
    if (!slide) {
        setxy(this, xprevious, yprevious);
        speed = hspeed = vspeed = 0;
    } else if (!in_wall(*this, xprevious, y)) {
        x = xprevious;
    } else if (!in_wall(*this, x, yprevious)) {
        y = yprevious;
    } else {
        setxy(this, xprevious, yprevious);
    }
}

bool obj_chaseenemy::touches_player() const {
    const auto in = [this](double x1, double y1, double x2, double y2) {
        return static_cast<bool>(in_rectangle<obj_mainchara>(x + x1, y + y1, x + x2, y + y2));
    };
    // A touchtype other than 0 rules out customhitbox and the picture's shape; without boxtype 1
    // such an enemy can't be touched.
    if (touchtype != 0) return boxtype == 1 && in(10, 80, 110, 126);
    return customhitbox ? in(hitx1, hity1, hitx2, hity2) : static_cast<bool>(touching<obj_mainchara>(*this));
}

// Draws it with a red glow, so that players recognise it as an enemy.
void obj_chaseenemy::draw() {
    const double w = width(), h = height();
    if (!drawoffscreen && !scr_onscreen_tolerance(this, w + h)) return;
    // The shape has a picture for each side, so draw_with_aura() mirrors only without a
    // specialspritecase.
    if (const RoamingShape* shape = roaming_shape(specialspritecase)) sprite = facing ? shape->flipped : shape->figure;
    drawsiner += 0.25;
    draw_with_aura(*this, walk_index, facing && specialspritecase.empty(), drawsiner);
}
