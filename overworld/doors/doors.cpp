#include "overworld/doors/doors.hpp"

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/sounds.hpp"
#include "engine/engine.hpp"
#include "engine/fact.hpp"
#include "flags/overworld.hpp"
#include "flags/plot.hpp"
#include "gfx/fades.hpp"
#include "overworld/bullets.hpp"
#include "overworld/doors/room_ids.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/shapes.hpp"
#include "sounds/doors.hpp"

namespace global {
int entrance = 0, way_in = -1;
GLOBALS(entrance, way_in)
}  // namespace global

int entrance_number(std::string_view letter) { return letter.empty() ? -1 : std::toupper(static_cast<unsigned char>(letter[0])) - 64; }

void enter_room(const Instance& by, Room room, std::string_view entrance) {
    hold_player(by, player_is::leaving_the_room);
    global::entrance = entrance_number(entrance);
    world::go_to(room);
}

obj_doorparent::obj_doorparent() {
    mask = shape_door;
    visible = false;
}

Room obj_doorparent::target() const { return doorRoom ? doorRoom : room_offset != 0 ? room_after(world::room(), room_offset) : Room(); }

void obj_doorparent::create() {
    if (global::plot < fadesBefore) doorFadeMusic = true;
}

// Returns the direction to the wall or the room's edge in which the door is; 0, 0 if it is in neither.
static draw::Point way_out(const obj_doorparent& door) {
    const Instance::Box it = door.box();
    const double width = it.right - it.left, height = it.bottom - it.top;
    const auto is_wall = [&](double y) { return at_point<obj_solidblock>((it.left + it.right) / 2, y, Precise::box); };
    if (width < height) return {it.left <= 0 ? -1.0 : it.right + 1 >= world::room_width() ? 1.0 : 0.0, 0};
    if (same(width, height)) return {0, 0};
    if (it.bottom + 1 >= world::room_height()) return {0, 1};
    return {0, is_wall(it.top - 1) ? -1.0 : is_wall(it.bottom + 1) ? 1.0 : 0.0};
}

// A door in a wall or at a room's edge sticks out by a few pixels. True if the player walks along there, stops in front of it, or walks away.
static bool is_passed(const obj_doorparent& door) {
    const draw::Point way = way_out(door);
    if (same(way.x, 0) && same(way.y, 0)) return false;
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    const bool can_walk = global::interact == 0;  // in a menu and at a question, the arrow keys choose
    const bool holds_key = way.x < 0 ? left_h() : way.x > 0 ? right_h() : way.y < 0 ? up_h() : down_h();
    return !(can_walk && holds_key) && way.x * (player->x - player->xprevious) + way.y * (player->y - player->yprevious) <= 0;
}

void obj_doorparent::entered() {
    if (shut || (!touched && is_passed(*this))) return;
    if (world::room_name(target()).empty()) return;  // it leads nowhere
    hold_player(*this, player_is::leaving_the_room);
    if (touched) return;
    touched = 1;
    global::way_in = global::facing;

    const Ref<obj_mainchara> player = the<obj_mainchara>();
    // Keeps pause_after_door() from freeing the player during the door's delay, unless cancel and menu are held.
    if (!(button2_h() && button3_h())) player->roomenterfreezeend = 1;
    if (doorPreset == 1) doorDelay = 14, doorPostDelay = 6, doorSound = snd_dooropen, doorSound2 = snd_doorclose;
    if (doorPreset == 2) doorDelay = 16, doorPostDelay = 6, doorSound = snd_door_heavy;
    if (doorFadeMusic) {
        mus_fade(global::currentsong[1], doorFadeMusicTime);
        alarm[3] = std::max(1, doorFadeMusicTime);
        doorDelay = std::max(doorDelay, doorFadeMusicTime + 1);
    }
    const int delay = doorDelay > 0 ? doorDelay : own_delay;
    alarm[2] = delay;
    if (doorSound) snd_play(doorSound);
    make<obj_fadeout>()->fadespeed = 1.0 / delay;
    disarm_overworld_bullets();
}

void obj_doorparent::alarm3() { snd_free(global::currentsong[0]); }

void obj_doorparent::alarm2() {
    global::entrance = entrance_number(doorEntrance.empty() ? letter : doorEntrance);
    make<obj_persistentfadein>();
    if (doorSound2) snd_play(doorSound2);
    if (doorFacing != -1) global::facing = doorFacing;
    global::flag[flag_door_pause] = doorPostDelay > 1 ? doorPostDelay : -10;
    world::go_to(target());
}

namespace {

// The kinds of doors: the letter of their entrance, and how many rooms further they lead if the room's file sets no target.
template <class Door>
struct Kind : Object<Door, obj_doorparent> {
    Kind(const char* letter, int room_offset, bool fades = false) {
        this->letter = letter;
        this->room_offset = room_offset;
        this->doorFadeMusic = fades;
    }
};

}  // namespace

// clang-format off
struct obj_doorA : Kind<obj_doorA> { obj_doorA() : Kind("A", 1) {} };
struct obj_doorB : Kind<obj_doorB> { obj_doorB() : Kind("B", -1) {} };
struct obj_doorC : Kind<obj_doorC> { obj_doorC() : Kind("C", 2) {} };
struct obj_doorD : Kind<obj_doorD> { obj_doorD() : Kind("D", -2) {} };
struct obj_doorE : Kind<obj_doorE> { obj_doorE() : Kind("E", 3) {} };
struct obj_doorF : Kind<obj_doorF> { obj_doorF() : Kind("F", -3) {} };
struct obj_doorX : Kind<obj_doorX> { obj_doorX() : Kind("X", 0) {} };
struct obj_doorW : Kind<obj_doorW> { obj_doorW() : Kind("w", 0) {} };
struct obj_doorA_musfade : Kind<obj_doorA_musfade> { obj_doorA_musfade() : Kind("A", 1, true) {} };
struct obj_doorB_musfade : Kind<obj_doorB_musfade> { obj_doorB_musfade() : Kind("B", -1, true) {} };
struct obj_doorC_musfade : Kind<obj_doorC_musfade> { obj_doorC_musfade() : Kind("C", 2, true) {} };
struct obj_doorD_musfade : Kind<obj_doorD_musfade> { obj_doorD_musfade() : Kind("D", -2, true) {} };
struct obj_doorX_musfade : Kind<obj_doorX_musfade> { obj_doorX_musfade() : Kind("X", 0, true) {} };
struct obj_doorw_musfade : Kind<obj_doorw_musfade> { obj_doorw_musfade() : Kind("w", 0, true) {} };
// clang-format on

static const Fact<double> last_closet{"last_closet"};

// A door for all purposes.
struct obj_doorAny : Kind<obj_doorAny> {
    std::string doorSpecial = "none";  // "pc": late in the story it leads to another closet
    FIELDS(doorSpecial)

    obj_doorAny() : Kind("A", 1) {}
    void create() override {
        Parent::create();
        constexpr int offsets[] = {1, -1, 2, -2, 3, -3};  // of obj_doorA to obj_doorF
        const int kind = static_cast<int>(frame);         // 1 to 6: leads like obj_doorA to obj_doorF
        if (kind < 1 || kind > 6) return;
        doorRoom = Room();
        room_offset = offsets[kind - 1];
        doorEntrance = "ABCDEF"[kind - 1];
    }
    void entered() override {
        if (doorSpecial == "pc" && global::plot >= plot::alone_with_host) {
            doorRoom = last_closet.where();
            doorFadeMusic = false;
        }
        Parent::entered();
    }
};
