#include "board/night/reradi_direre/minion.hpp"

#include "board/free_cell.hpp"
#include "board/health.hpp"
#include "board/night/reradi_direre/boss.hpp"
#include "board/night/reradi_direre/hazard.hpp"
#include "core/sound_restart.hpp"
#include "core/timed.hpp"
#include "pictures/props.hpp"
#include "pictures/reradi_direre.hpp"
#include "sounds/reradi_direre.hpp"

namespace {

constexpr int appears_for = 20, lives_for = 300, falls_for = 12;  // frames
constexpr double hunting_speed = 3.5;
constexpr int candy_comes_after = 22;

Ref<obj_reradi_direre_enemy> boss() { return the<obj_reradi_direre_enemy>(); }

// Returns the speed for an age in frames: minions begin fast and get slower.
double wandering_speed(int age) { return age <= 60 ? 5 : std::max(3.0, 6 - 3 * (age - 60) / 120.0); }

// No candy on a first try. Then the chance rises with the number of defeats, and as Rova's health falls.
void maybe_leave_candy(draw::Point at) {
    const int losses = global::reradi_direre_losses, health = board_piece("rova")->myhealth;
    const int rate = std::min(80, 5 + 25 * (health < 8) + 20 * (health < 3) + 2 * losses);  // chances in 101
    if (losses == 0 || boss()->darkcandydrop || chance::whole(0, 100) >= rate) return;
    boss()->darkcandydrop = losses < 7;
    make<obj_board_heal_pickup>(at.x, at.y);
}

}  // namespace

obj___::obj___() {
    sprite = spr___comes;
    frame_speed = 0;
    damage = 2;
    hp = maxhp = invincible;  // a hit knocks it back, and soon afterwards it vanishes
}

void obj___::create() {
    Parent::create();
    active_hitbox = false;
}

void obj___::act() {
    if (++alivetimer <= appears_for && hitdir < 0) return appear();
    if (hitdir >= 0 && ++struck_for == falls_for) return vanish();
    if (alivetimer == lives_for || stands_still()) return vanish();
    spd = hunts ? hunting_speed : wandering_speed(alivetimer);
    constexpr int pictures[] = {1, 2, 3, 0};  // by Way
    sprite = is_hurt() && hurttimer % 2 == 0 ? spr___hurt : spr___;
    frame = follows() ? std::fmod(std::round(direction / 90) + 1, 4) : pictures[movedir];
    Parent::act();
}

void obj___::appear() {
    frame = alivetimer / 4.0;
    active_hitbox = alivetimer == appears_for;
}

// True in the third frame at the same place: it has caught up with a Rova whom it can't hurt at the moment, or no way leads to him.
bool obj___::stands_still() {
    const bool has_moved = !std::ranges::all_of(last_places, [this](const draw::Point& place) { return same(place.x, x) && same(place.y, y); });
    last_places = {last_places[1], draw::Point{x, y}};
    return !has_moved && hitdir < 0;
}

// If no other minion hunts Rova, this one begins to, except during a dash of a boss who isn't nearly beaten. It never gives up.
bool obj___::sees_rova() const {
    if (!boss() || (boss()->attack == obj_reradi_direre_enemy::dash && boss()->hp >= 5)) return false;
    for (const obj___& other : each<obj___>())
        if (other.hunts) return false;
    return true;
}
void obj___::path_end() {
    const bool hunted = hunts;
    Parent::path_end();
    hunts = hunted;
}

void obj___::has_hurt(obj_mainchara_board& piece) { show_hit_on_real_rova(piece, damage); }  // without a pause, unlike other monsters

void obj___::vanish() {
    snd_restart(snd_mantle_boots_gone);
    board_splash(*this);
    if (boss()) scr_script_delayed(boss(), candy_comes_after, [at = draw::Point{x, y}] { maybe_leave_candy(at); });
    destroy();
}

void call_minion(obj_reradi_direre_enemy& caller, bool hunts) {
    constexpr draw::Point known[] = {{256, 128}, {448, 160}, {384, 256}, {192, 192}, {320, 192}};
    const bool is_first_try = global::reradi_direre_losses == 0 && caller.speedrun < static_cast<int>(std::size(known));
    const std::optional<draw::Point> place =
        is_first_try ? known[caller.speedrun++] : free_cell({1, 1, 10, 6}, caller.hp < 5 ? 100 : 50, HUGE_VAL, minion_stands_in);
    if (!place) return;
    make<obj___>(place->x, place->y)->hunts = hunts;
    caller.glide_above(*place);
}

bool minion_stands_in(double x, double y) { return static_cast<bool>(at_point<obj___>(x + 16, y + 16)); }
