#include "overworld/walking/followers.hpp"

#include "core/directions.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "engine/fact.hpp"
#include "flags/plot.hpp"
#include "gfx/shadows.hpp"
#include "overworld/doors/room_ids.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/scenery/movers.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/player.hpp"
#include "party/party.hpp"
#include "pictures/cast.hpp"
#include "pictures/heroes.hpp"
#include "pictures/props.hpp"

namespace global {
std::array<Ref<obj_caterpillarchara>, 3> cinstance;
GLOBALS(cinstance)
}  // namespace global

namespace {

// Pixels from the player's place to the follower's, to the left and up, so that the feet of both are at the same height.
struct Stance {
    double left, above;
};
struct Stances {
    std::string_view name;
    Stance dark, light;
};
constexpr Stances stances[] = {{"daroz", {6, 16}, {3, 6}}, {"duzazi", {2, 12}, {2, 12}}, {"zideza", {4, 18}, {2, 9}}};
constexpr Stances usual{"", {6, 16}, {6, 16}};

const Stance& stance_of(std::string_view name) {
    const Stances* found = std::ranges::find(stances, name, &Stances::name);
    const Stances& both = found == std::end(stances) ? usual : *found;
    return global::darkzone ? both.dark : both.light;
}

// At the player's own place the followers would hide each other. So they wait around the player, on the side from which they came. Rows: first and
// second follower. Columns: facing down, right, up, left.
constexpr double aside_x[][4] = {{34, -44, 34, 44}, {-34, -84, -34, 84}}, aside_y[][4] = {{-12, -6, 14, -6}, {-12, 6, 14, 6}};

// On vertical ways the followers would hide each other. So each walks a little beside the way, and steps further aside when the party stops.
constexpr double beside_the_way = 8, out_of_line = 18, step_aside = 2;  // pixels; pixels; pixels per frame
constexpr double one_spot = 15, around_rova = 30;                       // pixels
constexpr double hidden = 40;                                           // pixels: a follower this close behind another is hidden
constexpr std::size_t lately = 5;                                       // moves
constexpr double full_step = out_of_line - beside_the_way;              // pixels; it turns for such a step, not for less

constexpr int moves_apart = 12;
constexpr double fastest_slide = 24;  // pixels per frame
constexpr int close_x = 34, close_y = 14, blushes_after = 300;

double scale() { return global::darkzone ? 1 : 0.5; }  // figures are smaller in the light world

struct Walk {
    Sprite down, right, up, left;
};
void dress(obj_caterpillarchara& it, const Walk& walk) { it.dsprite = walk.down, it.rsprite = walk.right, it.usprite = walk.up, it.lsprite = walk.left; }

constexpr Walk daroz_dark{spr_daroz_walk_down_dw, spr_daroz_walk_right_dw, spr_daroz_walk_up_dw, spr_daroz_walk_left_dw};
constexpr Walk daroz_light{spr_daroz_walk_down_lw, spr_daroz_walk_right_lw, spr_daroz_walk_up_lw, spr_daroz_walk_left_lw};
constexpr Walk daroz_unhappy{spr_daroz_walk_down_dw_unhappy, spr_daroz_walk_right_dw_unhappy, spr_daroz_walk_up_dw, spr_daroz_walk_left_dw_unhappy};
constexpr Walk duzazi{spr_duzazi_walk_down, spr_duzazi_walk_right, spr_duzazi_walk_up, spr_duzazi_walk_left};
constexpr Walk duzazi_blushing{spr_duzazi_walk_down_blush, spr_duzazi_walk_right_blush, spr_duzazi_walk_up, spr_duzazi_walk_left_blush};
constexpr Walk duzazi_unhappy{spr_duzazi_walk_down_unhappy, spr_duzazi_walk_right_unhappy, spr_duzazi_walk_up, spr_duzazi_walk_left_unhappy};
constexpr Walk zideza_dark{spr_zideza_walk_down_dw, spr_zideza_walk_right_dw, spr_zideza_walk_up_dw, spr_zideza_walk_left_dw};
constexpr Walk zideza_light{spr_zideza_walk_down_lw, spr_zideza_walk_right_lw, spr_zideza_walk_up_lw, spr_zideza_walk_left_lw};
constexpr Walk dazaze{spr_dazaze_walk_down_dw, spr_dazaze_walk_right_dw, spr_dazaze_walk_up_dw, spr_dazaze_walk_left_dw};
constexpr Walk ravorezodo{spr_ravorezodo_walk, spr_ravorezodo_walk, spr_ravorezodo_walk, spr_ravorezodo_walk};

}  // namespace

obj_caterpillarchara::obj_caterpillarchara() {
    frame_speed = 0;
    dress(*this, global::darkzone ? daroz_dark : daroz_light);
    sprite = dsprite;
    slidesprite = spr_daroz_slide;
    climbsprite = spr_daroz_climb;
}

void obj_caterpillarchara::create() {
    if (global::darkzone) scr_darksize(this);
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    depth = player->depth + 5;
    remx.fill(player->x);
    remy.fill(player->y);
    facing.fill(global::facing);
}

// In a room that was kept it registers itself again, because other followers were in use in the meantime.
void obj_caterpillarchara::room_start() {
    if (place >= 0) global::cinstance[static_cast<std::size_t>(place)] = this;
    settle();
}

void obj_caterpillarchara::draw() {
    // A scene that ends may move or turn the follower after its end step.
    notice_new_place();
    const Sprite by_facing[] = {dsprite, rsprite, usprite, lsprite};
    if (!fun && !slides && std::ranges::find(by_facing, sprite) != std::end(by_facing)) sprite = by_facing[seen_facing()];
    if (!slides && sprite != climbsprite && room_has_shadows()) draw_shadow_of(*this);
    draw_self();
}

// --- Beside the player ------------------------------------------------------------------------------------------------------------------

// True if the player could stand at this distance from the follower's place in line.
bool obj_caterpillarchara::has_floor(double dx, double dy) const {
    const auto last = static_cast<std::size_t>(target);
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    return player && !touching_at<obj_solidblock>(*player, remx[last] + dx, remy[last] + dy);
}

void obj_caterpillarchara::stand_beside_player() {
    const auto who = static_cast<std::size_t>(std::min(place, 1));
    const auto side = static_cast<std::size_t>(has_floor_behind() ? facing[0] : facing::down);
    const double ahead = facing[0] == facing::left ? -1 : 1;  // the player will pass the first follower
    x += side == facing::down ? away_from_wall(scale() * ahead * aside_x[who][side]) : scale() * aside_x[who][side];
    y += scale() * aside_y[who][side];
    straighten_way();
}

// If a wall or the end of the floor is on its side of the player, the follower stands on the other side, beyond the other follower.
double obj_caterpillarchara::away_from_wall(double away) const {
    const double beyond = global::cinstance[1] ? -2 * away : -away;
    return !has_floor(away) && has_floor(beyond) ? beyond : away;
}

// False at the end of a platform or in a doorway at the lower wall, where followers behind the player would stand in the air.
bool obj_caterpillarchara::has_floor_behind() const {
    const auto side = static_cast<std::size_t>(facing[static_cast<std::size_t>(target)]);
    if (side == facing::down) return true;
    const double below = side == facing::up ? aside_y[0][side] : 0;
    return std::ranges::all_of(aside_x, [&](const auto& by_facing) { return has_floor(scale() * by_facing[side], scale() * below); });
}

void obj_caterpillarchara::step_out_of_line(bool walks) {
    if (!follow || fun) return;
    const double wish = slides || sprite == climbsprite ? 0 : way_out_of_line(walks), away = walks ? wish : away_from_wall(wish);
    const double goal = has_floor(away) ? scr_even(away) : 0;
    if (walks || same(goal, beside)) steps = facing::keep;
    else if (std::abs(goal - beside) >= scale() * full_step) steps = goal > beside ? facing::right : facing::left;
    const double step = std::clamp(goal - beside, -step_aside, step_aside);
    beside += step, x += step;
}

// Returns how far to the right of its place in line it should stand, so that the player and both followers are seen.
double obj_caterpillarchara::way_out_of_line(bool walks) const {
    const double away = way_from_player(walks);
    return walks || !same(away, 0) ? away : way_from_other_follower();
}

double obj_caterpillarchara::way_from_player(bool walks) const {
    const auto last = static_cast<std::size_t>(target);
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    if (!player) return 0;
    const double side = place == 0 ? 1 : -1;
    const auto was_here = [&](std::size_t move) { return std::abs(remx[move] - player->x) < one_spot && std::abs(remy[move] - player->y) < one_spot; };
    const bool on_one_spot = was_here(last) && (!walks || was_here(lately));  // also if the player walks against a slide, but not if he passes by
    if (walks && !on_one_spot) return same(remx[last], remx[last - 1]) ? side * scale() * beside_the_way : 0;
    const double across = remx[last] - player->x, along = std::abs(player->y - remy[last]);
    const bool one_below_the_other = along > 14 && std::abs(across) < std::max(along / 3, scale() * out_of_line);
    if (!one_below_the_other && !on_one_spot) return 0;
    const double apart = scale() * (on_one_spot ? around_rova : out_of_line);
    return side * std::max(0.0, apart - side * across);
}

// Where the player has just turned back, one follower may stop in front of the other. Returns how far this one steps aside: half of the way, or all of it
// if the other one makes room for the player. It doesn't step in front of the player, not even if a wall sends it to the other side.
double obj_caterpillarchara::way_from_other_follower() const {
    const Ref<obj_caterpillarchara> other = global::cinstance[place == 0 ? 1 : 0];
    if (!other || !other->follow) return 0;
    const auto last = static_cast<std::size_t>(target), others = static_cast<std::size_t>(other->target);
    const double others_way = other->away_from_wall(other->way_from_player(false)), share = same(others_way, 0) ? 0.5 : 1;
    const double dx = remx[last] - other->remx[others] - others_way, dy = remy[last] - other->remy[others], apart = scale() * out_of_line;
    if (std::abs(dx) >= apart || std::abs(dy) >= scale() * hidden) return 0;
    const double away = share * ((dx < 0 || (same(dx, 0) && place == 1) ? -2 : 2) * apart - dx);
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    const double across = remx[last] - player->x;
    const bool is_at_player = std::abs(across + away) < apart || std::abs(across + away_from_wall(away)) < scale() * one_spot;
    return is_at_player && std::abs(remy[last] - player->y) < scale() * hidden ? 0 : away;
}

// --- Behind the player ------------------------------------------------------------------------------------------------------------------

// Called when its creator has set its name.
void obj_caterpillarchara::settle() {
    if (std::exchange(settled, true)) return;
    if (name == "duzazi") climbsprite = spr_duzazi_climb;
    if (name == "zideza") dress(*this, global::darkzone ? zideza_dark : zideza_light);
    // Closer together where figures are small.
    if (!global::darkzone && name == "daroz" && scr_havechar(who::zideza)) target = 8;
    if (!global::darkzone && name == "zideza") target = scr_havechar(who::daroz) ? 17 : 12;
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    if (place >= 0 && player && same(x, player->x - halign) && same(y, player->y - valign)) stand_beside_player();
}

void obj_caterpillarchara::end_step() {
    settle();
    notice_new_place();
    if (!ignoredepth) {
        scr_depth(this);
        depth += 5;  // behind the player, on the same spot
        if (name == "duzazi" && sprite == dsprite) depth += 20;
        if (slides) depth = std::max(depth, the<obj_mainchara>()->depth + 5);  // the player slid first, and is in front
    }
    const double nowx = x, nowy = y;
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    const auto place = static_cast<std::size_t>(target);
    slides = false;
    runmove = 0;
    const bool walks = follow && player && (!same(player->x, remx[0]) || !same(player->y, remy[0]) || sliding[place]);
    if (walks) take_next_place();
    if (walks && turned_in != world::frame()) look_ahead(x - nowx, y - nowy);
    if (!walks || !waits) step_out_of_line(walks);
    if (fun) blushtimer = 0;
    else choose_picture(!same(x, nowx) || !same(y, nowy));
}

void obj_caterpillarchara::take_next_place() {
    const auto remember = [](auto& moves, auto newest) {
        std::copy_backward(moves.begin(), moves.end() - 1, moves.end());
        moves[0] = newest;
    };
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    remember(remx, player->x);
    remember(remy, player->y);
    remember(sliding, player->sliding);
    remember(facing, global::facing);
    waits = waits && distance(player->x, player->y, x + halign, y + valign) < target * player->bwspeed && sees_player();
    if (waits) straighten_way();

    const auto place = static_cast<std::size_t>(target), before = std::min(place + 1, memory - 1);
    slides = sliding[place];
    x = remx[place] - halign + beside;
    y = remy[place] - valign;
    if (slides) sprite = slidesprite;
    runmove = std::abs(remx[place] - remx[before]) > 4 || std::abs(remy[place] - remy[before]) > 4;
    blushtimer = 0;
}

// If a scene has moved it or the player, its way leads straight from its new place to the player. Otherwise it would leap back into its old way.
void obj_caterpillarchara::notice_new_place() {
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    if (!follow || fun || !player || height_of_jump(this) > 0) return;
    const auto last = static_cast<std::size_t>(target);
    const bool was_put = !same(x, remx[last] - halign + beside) || !same(y, remy[last] - valign);
    const double longest_step = player->sliding ? fastest_slide : 1.5 * player->wspeed;  // also diagonally
    const bool player_was_put = distance(player->x, player->y, remx[0], remy[0]) > longest_step;
    if (was_put) look_at_player();
    if (was_put || player_was_put) straighten_way();
}

void obj_caterpillarchara::look_at_player() {
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    const std::string direction(1, scr_get_cardinal_direction(direction_to(x, y, player->x, player->y)));
    std::fill_n(facing.begin(), target + 1, scr_facing_letter_to_number(direction));
    turned = facing::keep;
}

void obj_caterpillarchara::turn(int direction) {
    notice_new_place();
    turned_in = world::frame();
    if (direction == facing::keep) look_at_player();
    else turned = direction;
}

// Its way to the player becomes a straight line. It waits until the player is as far away as in line, so that he may pass it.
void obj_caterpillarchara::straighten_way() {
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    for (int move = 0; move <= target; move++) {
        const double share = static_cast<double>(move) / target;
        remx[static_cast<std::size_t>(move)] = lerp(player->x, x + halign, share);
        remy[static_cast<std::size_t>(move)] = lerp(player->y, y + valign, share);
    }
    beside = 0, steps = facing::keep;
    waits = true;
}

// False if there is a wall between the feet of both. Then it has to go where the player went.
bool obj_caterpillarchara::sees_player() const {
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    const Box feet = player->box();
    const double middle = (feet.left + feet.right) / 2, bottom = feet.bottom, dx = x + halign - player->x, dy = y + valign - player->y;
    return !on_line<obj_solidblock>(middle, bottom, middle + dx, bottom + dy);
}

// Turns it to where it walks. The player may have looked elsewhere there.
void obj_caterpillarchara::look_ahead(double dx, double dy) {
    const int across = dx > 0 ? facing::right : facing::left, along = dy > 0 ? facing::down : facing::up;
    if (std::abs(dx) > 2 * std::abs(dy)) turned = across;
    else if (std::abs(dy) > 2 * std::abs(dx)) turned = along;
    else if (!same(dx, 0)) turned = facing[static_cast<std::size_t>(target)] == along ? along : across;
}

void obj_caterpillarchara::choose_picture(bool moved) {
    frame = next_picture(frame, moved, runmove);
    if (slides) return;
    const Walk walk = blushes() ? duzazi_blushing : Walk{dsprite, rsprite, usprite, lsprite};
    const Sprite by_facing[] = {walk.down, walk.right, walk.up, walk.left};
    sprite = by_facing[seen_facing()];
}

// True if the player has looked at Duzazi from close by for long enough.
bool obj_caterpillarchara::blushes() {
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    if (dsprite != spr_duzazi_walk_down || global::interact != 0 || !player) {
        blushtimer = 0;
        return false;
    }
    const double dx = player->x - (x + 2), dy = player->y - (y + 12);
    if (std::abs(dx) > close_x || std::abs(dy) > close_y) blushtimer = 0;
    else if (global::facing == (dx <= 0 ? facing::right : facing::left)) blushtimer++;
    return blushtimer >= blushes_after;
}

Ref<obj_caterpillarchara> follower_named(std::string_view name) {
    for (obj_caterpillarchara& it : each<obj_caterpillarchara>())
        if (it.name == name) return it;
    return {};
}

Ref<> party_figure(int slot) { return slot == 0 ? Ref<>(the<obj_mainchara>()) : Ref<>(global::cinstance[static_cast<std::size_t>(slot - 1)]); }

Ref<obj_caterpillarchara> scr_makecaterpillar(double x, double y, int character, int n) {
    const Ref<obj_caterpillarchara> made = make<obj_caterpillarchara>(x, y);
    obj_caterpillarchara& it = *made;
    global::cinstance[static_cast<std::size_t>(n)] = made;
    it.place = n;
    it.target = moves_apart * (n + 1);
    if (character == who::duzazi) {
        it.name = "duzazi";
        dress(it, duzazi);
        it.slidesprite = spr_duzazi_slide;
    }
    if (character == who::zideza) {
        it.name = "zideza";
        dress(it, zideza_dark);
        it.slidesprite = it.dsprite;
    }
    if (character == who::dazaze) {
        it.name = "dazaze";
        dress(it, dazaze);
    }
    if (character == who::ravorezodo) {
        it.name = "ravorezodo";
        dress(it, ravorezodo);
    }
    it.sprite = it.dsprite;
    it.halign = stance_of(it.name).left;
    it.valign = stance_of(it.name).above;
    return made;
}

static const Fact<double> friends_unhappy{"friends_unhappy"};  // 1: unhappy until the fountain is seen
void make_followers() {
    destroy_all<obj_caterpillarchara>();
    global::cinstance = {};
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    const bool in_bad_mood = friends_unhappy.here() > 0 && global::plot > plot::had_enough && global::plot < plot::fountain_seen;
    for (int slot = 1; slot <= 2; slot++) {
        const int character = global::party[static_cast<std::size_t>(slot)];
        if (character < who::daroz || character > who::zideza) continue;
        obj_caterpillarchara& it = *scr_makecaterpillar(player->x, player->y, character, slot - 1);
        it.x -= stance_of(it.name).left;
        it.y -= stance_of(it.name).above;
        if (in_bad_mood && character == who::daroz) dress(it, daroz_unhappy);
        if (in_bad_mood && character == who::duzazi) dress(it, duzazi_unhappy);
    }
}

void place_party(draw::Point rova, draw::Point daroz, draw::Point duzazi, int facing) {
    setxy(the<obj_mainchara>(), rova.x, rova.y);
    for (const auto& [name, place] : {std::pair{"daroz", daroz}, {"duzazi", duzazi}})
        if (const Ref<> follower = follower_named(name)) setxy(follower, place.x, place.y);
    global::facing = facing;
    scr_caterpillar_facing(facing);
}
void scr_caterpillar_facing(int facing) {
    for (obj_caterpillarchara& it : each<obj_caterpillarchara>()) it.turn(facing);
}
void scr_caterpillar_facing_single(std::string_view name, std::string_view direction) {
    for (obj_caterpillarchara& it : each<obj_caterpillarchara>())
        if (it.name == name) it.turn(scr_facing_letter_to_number(direction));
}
