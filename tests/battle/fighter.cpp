/*
 * Starts the whole game without its title, goes to the test room and plays one battle there, frame
 * by frame. In each frame, the manner decides which keys are held, late_keys may delay them, and
 * the world then runs with that input. After it, the frame is checked for hits and for things that
 * a player couldn't see or read, and the counters add up until the battle ends. Engine and globals
 * are shared by the whole process, so one fighter must be gone before the next is made.
 */
#include "tests/battle/fighter.hpp"

#include <filesystem>

#include "battle/back.hpp"
#include "battle/balloons.hpp"
#include "battle/bullets/box.hpp"
#include "battle/bullets/bullets.hpp"
#include "battle/bullets/soul.hpp"
#include "battle/controller.hpp"
#include "core/globals.hpp"
#include "party/party.hpp"
#include "rooms/tests.hpp"
#include "start/start.hpp"
#include "tests/folder.hpp"
#include "text/writer.hpp"

// Objects with a greater depth are drawn first, so a bullet deeper than the visible box is covered
// by it.
static bool hidden_behind_box() {
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    if (!box || !box->visible) return false;
    for (const obj_collidebullet& it : each<obj_collidebullet>())
        if (it.active && it.visible && it.depth > box->depth && gt_inbounds(it.x, it.y)) return true;
    return false;
}

static bool black_on_black() {
    for (const obj_writer& it : each<obj_writer>())
        if (it.dialoguer == 1 && it.mycolor == colour::black) return true;
    return false;
}

// Two rectangles overlap if each begins before the other ends, on both axes. Mere contact of the
// edges doesn't count.
static bool words_over_box() {
    if (!exists<obj_heart>() || !exists<obj_growtangle>()) return false;
    for (const obj_battleblcon& it : each<obj_battleblcon>())
        if (it.visible && it.area.right > gt_minx() && it.area.left < gt_maxx() && it.area.bottom > gt_miny() && it.area.top < gt_maxy()) return true;
    return false;
}

// At 30 frames per second, this is 12 minutes or 21600 frames.
static constexpr long longest = 30L * 60 * 12;  // upper limit of a battle, in frames

Fighter::Fighter(int encounter, unsigned seed, draw::Renderer renderer) {
    const std::string assets = built_assets();
    draw::open(renderer, "test", assets);
    audio::open(audio::Device::none, assets);
    world::open(assets);
    const Program program = the_program();
    words = program.keys;
    world::clear();
    program.start(program);
    chance::seed(seed);
    global::party = {who::rova, who::daroz, who::duzazi};
    global::plot = 100;
    program.enter_by("A");
    world::go_to(room_battletest);
    for (int i = 0; i < 20; i++) world::run_frame();
    scr_battle(encounter);
}
// The objects go first, while sound and drawing are still open.
Fighter::~Fighter() {
    world::clear();
    audio::close();
    draw::close();
}

Fighter::End Fighter::fight(Manner how) {
    manner = how;
    while (frames < longest) {
        frame();
        if (world::room() != room_battletest) return lost;
        // A battle is won only when its background has gone and the player can act again. The room
        // is compared first, because a defeat leads out of it.
        if (!global::fighting && !exists<obj_battleback>() && global::interact == 0) return won;
    }
    return hangs;
}

std::string Fighter::where() const {
    return fmt::format("frame {}: myfight {}, mnfight {}, page {}, turn of {}, writers {}, enemies {}, time {}", frames, global::myfight,
                       global::mnfight.value(), global::bmenuno, global::charturn, count<obj_writer>(), scr_monsterpop(), global::turntimer);
}

// Manner::mashes presses random keys, but dodges bullets.
Keys Fighter::keys() const {
    // The colons are needed: inside the class, `fight` alone would mean the member function.
    if (manner == strikes) return ::fight("win");
    if (manner == lasts) return ::fight("last");
    if (manner == befriends) return ::fight("spare");
    if (manner == gives_up) return ::fight("lose");
    if (manner == still) return {};
    if (manner == presses) return {key_to_press};
    if (exists<obj_heart>()) return dodge("");
    return world::frame() % 2 == 0 ? Keys{chance::one_of({"confirm", "confirm", "confirm", "cancel", "left", "right", "up", "down", "menu"})} : Keys();
}

bool Fighter::under_fire() { return exists<obj_heart>() || (scr_isphase(Phase::bullets) && !exists<obj_writer>() && !key_hints().empty()); }

// Delays the key presses by `reaction_frames` frames while there are bullets. The dodging code knows the presses that are still delayed. Minigames with a
// rhythm aren't delayed, because a player can anticipate it.
Keys Fighter::late_keys() {
    if (reaction_frames == 0 || manner == still || !exists<obj_heart>()) return delayed_keys.clear(), keys();
    // With 3 frames of delay, the queue holds 3 entries, the new one becomes the fourth, and the
    // one from 3 frames ago comes out. Missing entries are empty, so the first frames under fire
    // press nothing.
    delayed_keys.resize(static_cast<std::size_t>(reaction_frames));
    delayed_keys.push_back(dodge_late(delayed_keys));
    Keys now = std::move(delayed_keys.front());
    delayed_keys.pop_front();
    return now;
}

void Fighter::set_party_hp(double hp) {
    for (const int who : {who::rova, who::daroz, who::duzazi}) global::hp[who] = hp;
}

void Fighter::frame() {
    // The random number is drawn last, so other manners don't use one up here.
    if (manner == mashes && scr_isphase(Phase::menu) && chance::whole(0, 80) == 0) {  // makes sure that spells and items are used, too
        global::tension = global::maxtension;
        global::item[0] = chance::whole(1, 39);
        global::spell[who::duzazi] = {chance::whole(1, 11), chance::whole(1, 11)};
    }
    // Keys from the last frame are released first; one that is chosen again simply stays down.
    held.keys.reset();
    for (const std::string& key : late_keys()) set_held(held, words, key, true);
    const double inv = global::inv;
    input::frame(held);
    world::run_frame();
    frames++;
    // A hit makes `inv` jump from below 0 to above 1 within a frame, so the protected time after
    // it isn't counted again.
    if (inv < 0 && global::inv > 1) hits++;
    frames_with_hidden_bullets += hidden_behind_box();
    frames_with_unreadable_text += black_on_black();
    frames_with_covered_box += words_over_box();
}
