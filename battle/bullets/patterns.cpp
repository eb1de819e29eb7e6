/*
 * Maps pattern numbers to functions that make the patterns, and runs one pattern per attacking
 * enemy. The table fills as PatternOf objects are constructed. scr_bulletspawner() makes a
 * controller and then gives it its number and values; the controller's first step looks the number
 * up and starts the pattern, and later steps drive it. Bullets made through the controller's
 * helpers receive its damage and target.
 */
#include "battle/bullets/patterns.hpp"

#include "battle/controller.hpp"
#include "battle/enemy.hpp"
#include "core/numbered.hpp"

// The map lives inside the function so that it exists at first use: PatternOf objects in different
// source files are constructed in no fixed order.
static std::map<Con, MakePattern>& all_patterns() {
    static std::map<Con, MakePattern> all;
    return all;
}
void know_pattern(double number, MakePattern make) { give_number(all_patterns(), number, make, "patterns"); }
bool pattern_exists(double number) { return all_patterns().contains(Con(number)); }

namespace patterns {

static std::vector<Required>& all_required() {
    static std::vector<Required> all;
    return all;
}
const double* require(const double& number, std::string_view called_from) {  // "... [P = Fluff]"
    // Skips the four characters of "P = "; the name then runs to the next ";" or "]".
    const std::size_t name = called_from.find("P = ") + 4;
    // Keeps the address, not the value, because the number may be set only after this
    // registration.
    all_required().push_back({&number, std::string(called_from.substr(name, called_from.find_first_of(";]", name) - name))});
    return &number;
}
// Must run after the program's static objects are constructed, or patterns not yet registered
// would be reported.
void look_for_missing() {
    for (const Required& it : all_required())
        if (*it.number < 0) note_once("an enemy attacks with the pattern {}, which has no number: const PatternOf<{}> ...", it.type, it.type);
}

}  // namespace patterns

obj_dbulletcontroller::obj_dbulletcontroller() { visible = false; }
void obj_dbulletcontroller::create() {
    const int enemies = scr_monsterpop();
    // Spreads out the shots: every(9) fires every 9 frames with one enemy, every 15 with two
    // (14.4) and every 21 with three (20.7).
    ratio = enemies == 2 ? 1.6 : enemies == 3 ? 2.3 : 1;
}

void obj_dbulletcontroller::step() {
    // Waits for the first step because the type and creator are assigned after create() has run.
    if (!began) look_around();
    btimer += 1;
    const bool first = !std::exchange(began, true);
    if (!pattern) return;
    if (first) {
        // begin() comes first, so that play() and frame() find the pattern prepared. In each
        // frame, frame() runs before the sequence.
        pattern->begin(*this);
        playing = pattern->play(*this);
    }
    pattern->frame(*this);
    playing.step();
}

void obj_dbulletcontroller::look_around() {
    const int mine = std::max(0, creator);
    // A creator of -1 (unset) is treated as slot 0.
    sameattack = scr_monsterattacknamecount(global::enemy[mine].attack_name);
    // Slot 0 keeps index 0. If three share an attack, slots 1 and 2 get 1 and 2; if only slots 1
    // and 2 share it, they get 0 and 1.
    if (sameattack > 1 && mine == 2) sameattacker = sameattack - 1;
    if (sameattack > 1 && mine == 1) sameattacker = sameattack == 3 || global::enemy[0].attack_name == global::enemy[1].attack_name ? 1 : 0;
    if (const Ref<obj_growtangle> box = the<obj_growtangle>()) {  // it may still be growing
        const double half_width = draw::sprite_width(box->sprite) * box->maxxscale / 2, half_height = draw::sprite_height(box->sprite) * box->maxyscale / 2;
        minx = box->x - half_width, maxx = box->x + half_width;
        miny = box->y - half_height, maxy = box->y + half_height;
    }
    const auto found = all_patterns().find(Con(type));
    // Each controller gets a Pattern object of its own, so members of a pattern aren't shared
    // between enemies. A negative type means no bullets and isn't reported.
    if (found != all_patterns().end()) pattern = found->second();
    else if (type >= 0) note_once("{} attacks with the pattern {}, which nobody has written", global::enemy[mine].name, type);
}

// All calls in a pattern share btimer: one that returns true restarts the wait for the others.
bool obj_dbulletcontroller::every(double frames) {
    if (btimer < frames * ratio) return false;
    btimer = 0;
    return true;
}

Ref<obj_regularbullet> obj_dbulletcontroller::launch(Sprite picture, double at_x, double at_y, Flight legs) {
    // Null without a soul, since the bullet then destroys itself in create().
    const Ref<obj_regularbullet> bullet = place<obj_regularbullet>(at_x, at_y);
    if (!bullet) return bullet;
    if (draw::sprite_mask(picture).kind == draw::Mask::none) note_once("{} hurts nobody: its row gives it no shape", draw::sprite_name(picture));
    bullet->sprite = picture;
    // The first leg begins at once, from the position given here, so aiming and orbits start from
    // there.
    bullet->fly(std::move(legs));
    return bullet;
}

Ref<obj_dbulletcontroller> obj_dbulletcontroller::running_pattern(double type) {
    for (obj_dbulletcontroller& it : each<obj_dbulletcontroller>())
        if (same(it.type, type)) return it;
    return {};
}

// The enemy's attack value times 5 becomes the damage: 10 gives 50, which replaces a bullet's
// default of 10. Graze values aren't set here, so bullets keep their own unless the pattern
// changes them.
Ref<obj_dbulletcontroller> scr_bulletspawner(obj_monsterparent& by, double pattern) {
    const Ref<obj_dbulletcontroller> made = make<obj_dbulletcontroller>(by.x, by.y);
    made->type = pattern;
    made->creator = by.myself;
    made->creatorid = by;
    made->target = by.mytarget;
    made->damage = global::enemy[by.myself].at * 5;
    return made;
}
