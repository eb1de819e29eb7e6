// The player's step and drawing. Walking is in player_walk.cpp, the sword in player_sword.cpp.
#include "overworld/walking/player.hpp"

#include "core/controls.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/view.hpp"
#include "engine/engine.hpp"
#include "flags/overworld.hpp"
#include "flags/show.hpp"
#include "gfx/shadows.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/bullets.hpp"
#include "overworld/camera.hpp"
#include "overworld/camera_areas.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/doors/entrances.hpp"
#include "overworld/doors/room_ids.hpp"
#include "overworld/menu_of_world.hpp"
#include "overworld/scenery/backgrounds.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/walking/followers.hpp"
#include "party/party.hpp"
#include "pictures/effects.hpp"
#include "pictures/heroes.hpp"
#include "text/dialoguer.hpp"

namespace {

// The heart's opacity while bullets fly through the room: change per frame, and maximum.
constexpr double heart_fade_in = 0.04, heart_fade_out = 0.08, heart_full = 0.8;
constexpr double near_entrance = 120;   // pixels
constexpr int way_back_lock_time = 30;  // frames
constexpr int pause_after_talk = 5;     // frames in which confirm starts no talk
constexpr double reach_aside = 9;       // pixels beside a figure from which confirm still reaches it; twice as many in the dark world

}  // namespace

struct obj_overworldheart : Object<obj_overworldheart> {
    obj_overworldheart() {
        sprite = spr_heart;
        frame_speed = 0;
        alpha = 0;
    }
};

obj_mainchara::obj_mainchara() {
    sprite = spr_rovad;
    frame_speed = 0;
}

void obj_mainchara::create() {
    global::currentroom = scr_get_id_by_room(world::room());
    scr_initialize_charnames();
    darkmode = global::darkzone;
    dsprite = darkmode ? spr_rovad_dark : spr_rovad;
    rsprite = darkmode ? spr_rovar_dark : spr_rovar;
    const bool holds_false_rank = global::flag[flag_false_rank_1] == 1 || global::flag[flag_false_rank_2] == 1;
    usprite = !darkmode ? spr_rovau : holds_false_rank ? spr_rovau_dark_cool : spr_rovau_dark;
    lsprite = darkmode ? spr_roval_dark : spr_roval;
    climbsprite = spr_rova_climb;
    swordsprite = rsprite;
    if (darkmode) {
        scr_darksize(this);
        stepping = 1;
        bwspeed = wspeed = 4;
    }
    face();
    scr_depth(this);
    battleheart = make<obj_overworldheart>(x, y);
    bg = exists<obj_backgrounderparent>();
    if (global::interact == player_is::leaving_the_room && global::entrance > 0) stand_on_entrance();
    initwd = width();
    initht = height();
    for (std::size_t slot = 0; slot < global::battledf.size(); slot++) global::battledf[slot] = defence_of(global::party[slot]);
    make_followers();
    make_menu_of_world();
}

void obj_mainchara::face() {
    const Sprite by_facing[] = {dsprite, rsprite, usprite, lsprite};
    sprite = climbing ? climbsprite : by_facing[global::facing];
}

void obj_mainchara::stand_on_entrance() {
    if (global::flag[flag_door_pause] <= 0) {  // no pause after this door
        free_player(*this);
        global::flag[flag_door_pause] = -10;
        roomenterfreezeend = 1;
    }
    if (const std::optional<draw::Point> place = entrance_place(global::entrance)) {
        x = place->x;
        y = place->y;
    }
    arrival = {x, y};
    const int way_in = std::exchange(global::way_in, -1);
    for (std::size_t way = 0; way < way_back_lock.size(); way++)
        way_back_lock[way] = std::cmp_equal(way, way_in) ? way_back_lock_time : global::input_held[way] ? 1 : 0;
}

// True near the entrance while the player holds the key that led in, or presses it again at once. Then a door next to the entrance doesn't lead out again.
bool obj_mainchara::way_back_is_locked() const {
    bool locked = false;
    for (std::size_t way = 0; way < way_back_lock.size(); way++) locked = locked || (way_back_lock[way] > 0 && global::input_held[way]);
    return locked && std::hypot(x - arrival.x, y - arrival.y) < near_entrance;
}

void obj_mainchara::stun(int frames) {
    if (global::interact == 0) hold_player(*this, player_is::seized);
    alarm[1] = frames;
}
void obj_mainchara::alarm1() {
    if (global::interact == player_is::seized) free_player(*this);
}

void obj_mainchara::step() {
    if (scr_debug()) debug_keys();
    if (!ignoredepth) scr_depth(this);
    nowx = x, nowy = y;
    if (!press_l && !press_r && !press_u && !press_d) nopress = true;
    press_l = press_r = press_u = press_d = false;

    pause_after_door();
    if (global::interact == 0 && button3_p() && threebuffer < 0) open_menu();
    time_slash();
    if (global::interact == 0 && !freeze) walk_on();
    animate();
    if (d_ex() && global::interact != 0) onebuffer = pause_after_talk;  // texts that appear during a walk don't count as talks
    listener.step();
    if (global::interact == 0 && button1_p() && onebuffer < 0) address();

    onebuffer--, twobuffer--, threebuffer--, climbbuffer--;
    if (climbbuffer <= 0) climbing = 0;
    touch_doors();
    if (battlemode == 1 && visible) take_hits();  // a battle or a scene can begin in the middle of the danger
}

// A door can keep the player still for some frames after the arrival.
void obj_mainchara::pause_after_door() {
    if (roomenterfreezeend || global::interact != player_is::leaving_the_room) return;
    if (global::flag[flag_door_pause] > 0) {
        global::flag[flag_door_pause] -= 1;
        return;
    }
    roomenterfreezeend = 1;
    free_player(*this);
    global::flag[flag_door_pause] = -10;
}

// Sets the player's state, which opens the menu of this world.
void obj_mainchara::open_menu() {
    if (global::flag[flag_menu_shut] != 0 || battlemode || swordmode) return;
    if (!exists<obj_menu_of_world>()) return;
    clear_holders(player_is::in_the_menu);  // the menu takes over the player
    threebuffer = twobuffer = 2;
}

// The area that confirm searches: to the left and right at the height of the feet, down below the feet, up within the figure.
Instance::Box obj_mainchara::in_front() const {
    const double d = global::darkzone + 1, w = width(), h = height();
    const Box by_facing[] = {{x + 4 * d, y + 28 * d, x + w - 4 * d, y + h + 15 * d},
                             {x + w / 2, y + h / 2 + 6 * d, x + w + 13 * d, y + h},
                             {x + 3 * d, y + 5 * d, x + w - 5 * d, y + h - 5 * d},
                             {x - 13 * d, y + h / 2 + 6 * d, x + w / 2, y + h}};
    return by_facing[global::facing];
}

// Returns a figure or thing in this area. Solid ones come first.
template <class Meant>
static Ref<> who_answers(const Instance::Box& here, const Instance* asks, Meant is_meant) {
    for (const auto& solid : all_in_rectangle<obj_interactablesolid>(here.left, here.top, here.right, here.bottom, Precise::box, asks))
        if (is_meant(*solid)) return solid;
    return in_rectangle<obj_interactable>(here.left, here.top, here.right, here.bottom, Precise::box, asks);
}

Ref<> obj_mainchara::faced_figure() const {
    return who_answers(in_front(), this, [](const Instance&) { return true; });
}

// For solid figures: true if it is above or below the feet, as the player faces.
bool obj_mainchara::is_ahead(const Instance& it) const {
    constexpr double overlap = 1;
    const Box feet = box(), other = it.box();
    return global::facing == facing::down ? other.top > feet.bottom - overlap : other.bottom < feet.top + overlap;
}

// Returns the figure that the player faces, or the nearest one beside it.
Ref<> obj_mainchara::talk_target() const {
    const Box here = in_front();
    const bool sideways = global::facing == facing::left || global::facing == facing::right;
    Ref<> target;
    for (double aside = 0; !target && aside <= reach_aside * (global::darkzone + 1); aside++) {
        const double dx = sideways ? 0 : aside, dy = sideways ? aside : 0;
        const auto is_meant = [&](const Instance& it) { return aside < 1 || sideways || is_ahead(it); };  // otherwise it is beside the player
        target = who_answers({here.left - dx, here.top - dy, here.right + dx, here.bottom + dy}, this, is_meant);
    }
    return target;
}

void obj_mainchara::address() {
    const Ref<> target = talk_target();
    if (!target || listener.has_just_talked(target)) return;
    listener.who = target;
    if (Addressable* figure = dynamic_cast<Addressable*>(&*target)) figure->facing = (global::facing + 2) % 4;  // it turns to the player
    scr_interact(target);
}

void obj_mainchara::touch_doors() {
    const Box here = box();
    if (const Ref<obj_doorparent> door = in_rectangle<obj_doorparent>(here.left, here.top, here.right, here.bottom, Precise::box)) door->entered();
}

bool obj_mainchara::can_stand(double at_x, double at_y) const { return !touching_at<obj_solidblock>(*this, at_x, at_y); }
Instance::Box obj_mainchara::weak_spot() const { return {x + heart_x, y + heart_y, x + heart_x + 15, y + heart_y + 17}; }

// Tests the heart's outline: a rectangle and the two lines below it.
void obj_mainchara::take_hits() {
    if (--global::inv >= 0) return;
    const double left = x + heart_x, top = y + heart_y;
    const auto hit = [](const Ref<obj_overworldbulletparent>& bullet) {
        if (bullet) bullet->hits();
    };
    hit(in_rectangle<obj_overworldbulletparent>(left, top, left + 15, top + 9));
    hit(on_line<obj_overworldbulletparent>(left, top + 9, left + 7, top + 17));
    hit(on_line<obj_overworldbulletparent>(left + 14, top + 9, left + 7, top + 17));
}

double charaX() { return player()->x + player()->width() / 2; }
double charaHeartX() { return player()->x + 20; }
double charaHeartY() { return player()->y + 48; }

// In the dark world the view is centred by the size of the first picture, so that a pose doesn't move it.
draw::Point obj_mainchara::view_place() const {
    const View& view = world::view();
    if (!darkmode) return {x - std::floor(view.width / 2) + 11, y - std::floor(view.height / 2) + 17};
    return {x - std::floor(view.width / 2 - initwd / 2), y - std::floor(view.height / 2 - initht / 2)};
}

void obj_mainchara::end_step() {
    if (const Ref<obj_camera_advanced> camera = the<obj_camera_advanced>()) {
        camera->cutscene = cutscene;
        camera->follow_player();
    } else if (!cutscene && !camera_is_shaking()) {
        camerax_set(view_place().x);
        cameray_set(view_place().y);
        keep_view_in_room();
    }
    battleheart->visible = visible;
    if (bg)
        for (obj_backgrounderparent& background : each<obj_backgrounderparent>()) background.camera_moved();
}

void obj_mainchara::draw() {
    // A scene that ends may turn the player after this step. The new direction shows in the same frame.
    const Sprite walking[] = {dsprite, rsprite, usprite, lsprite};
    if (!fun && std::ranges::find(walking, sprite) != std::end(walking)) face();
    if (!swordmode && !sliding && !climbing && room_has_shadows()) draw_shadow_of(*this);
    if (!swordmode) draw_self();

    if (battlemode == 1) {
        if (drawbattlemode && battlealpha < heart_full) battlealpha += heart_fade_in;
        global::heartx = x + heart_x - camerax();
        global::hearty = y + heart_y - cameray();
    } else if (battlealpha > 0) {
        battlealpha -= heart_fade_out;
    }
    battleheart->alpha = battlealpha;
    battleheart->x = x + heart_x;
    battleheart->y = y + heart_y;
    if (battlealpha > 0) {
        const Sprite glowing[] = {spr_rovad_heart, spr_rovar_heart, spr_rovau_heart, spr_roval_heart};
        const draw::Look look{xscale, yscale, 0, colour::white, battlealpha};
        if (!swordmode && !fun) draw::sprite(glowing[global::facing], frame, x, y, look);
        if (!swordmode && fun && sprite == spr_rovad_slide) draw::sprite(spr_rovad_slide_heart, frame, x, y, look);
        draw::sprite(spr_heart_outline2, 0, x + heart_x, y + heart_y, {.alpha = std::min(1.0, 2 * battlealpha)});
    }
    if (swordmode) draw::sprite(swordsprite, frame, swordfacing < 0 ? x + width() : x, y, {swordfacing * xscale, yscale, angle, colour, alpha});
    if (scr_debug()) draw_debug();
}
