// Small tools for developers. They work only while `global::debug` is 1: start the game with `mossgrove debug`.
#include "battle/controller.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/keyboard.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/storage.hpp"
#include "core/view.hpp"
#include "debug/battles.hpp"
#include "gfx/markers.hpp"
#include "pictures/props.hpp"
#include "save/chapter_file.hpp"

struct obj_snd_maker;
struct obj_lerptest;
struct obj_perspective_test;
struct obj_dogcheck2;
struct obj_darkcontroller;
struct obj_savemenu;

void board_debug_keys();
void draw_board_recorder();
void night_debug_room();

// M pauses and resumes a battle's music.
void scr_music_mute() {
    const Sound music = global::batmusic[1];
    if (!scr_debug() || !tavik_kb_check_pressed('M') || !snd_is_playing(music)) return;
    audio::is_paused(music) ? snd_resume(music) : snd_pause(music);
}

// In the dark world: S opens the save menu, L loads, R restarts the room, and R with Backspace held restarts the game.
static void save_and_load() {
    constexpr int backspace = 8;
    if (!scr_debug() || !exists<obj_darkcontroller>()) return;
    if (tavik_kb_check_pressed('S')) make<obj_savemenu>();
    if (tavik_kb_check_pressed('L')) scr_load();
    if (!tavik_kb_check_pressed('R')) return;
    if (tavik_kb_check(backspace)) return game_restart_true();
    snd_free_all();
    clear_holders(0);
    world::restart_room();
}

// Exists all the time in debug mode. F7 to F10 open and close a tool. Battles have keys of their own.
struct obj_debug_keys : Object<obj_debug_keys> {
    obj_debug_keys() {
        depth = layer::tools;
        persistent = true;
    }
    void room_start() override {
        if (scr_debug()) night_debug_room();
    }
    void step() override {
        scr_music_mute();
        if (exists<obj_battlecontroller>()) return battle_keys();
        save_and_load();
        if (scr_debug()) board_debug_keys();
        constexpr int f7 = 118;
        int key = f7;
        for (Type* tool : {&type_of<obj_snd_maker>(), &type_of<obj_lerptest>(), &type_of<obj_perspective_test>(), &type_of<obj_dogcheck2>()}) {
            if (!tavik_kb_check_pressed(key++)) continue;
            if (const Ref<> open(detail::first(*tool)); open) open->destroy();
            else make(*tool, camerax() + camerawidth() / 2, 206);
        }
    }
    void draw() override {
        draw_partners_acts();
        draw_board_recorder();
    }
};

// F11 lists all objects in the room whose sprite is `spriteID`.
struct obj_sprite_hunter : Object<obj_sprite_hunter> {
    Sprite spriteID;
    std::vector<std::string> objectNames;
    FIELDS(spriteID)

    void step() override {
        constexpr int f11 = 122;
        if (!scr_debug() || !spriteID || !tavik_kb_check_pressed(f11)) return;
        objectNames.clear();
        for (const Instance& it : each<Instance>())
            if (it.sprite == spriteID) objectNames.emplace_back(it.type().name);
    }
    void draw() override {
        if (objectNames.empty()) return;
        const draw::Keep keep;
        scr_loc_set_draw_font("main");
        std::string text = "Objects with " + draw::sprite_name(spriteID) + ":";
        for (const std::string& name : objectNames) text += "\n" + name;
        draw::text(camerax() + 10, cameray() + 30, text);
    }
};

// A sleeping dog with music. Only F10 opens it: a save whose room no longer exists continues in the castle town.
struct obj_dogcheck2 : Object<obj_dogcheck2> {
    void create() override {
        snd_free_all();
        mus_initloop("ch3_board3.ogg");
        const Ref<obj_marker> dog = scr_marker(camerax() + camerawidth() / 4, cameray() + cameraheight() / 4, spr_dog_sleep);
        dog->xscale = dog->yscale = 4;
        dog->frame_speed = 0.1;
    }
    void step() override {
        if (scr_debug() && tavik_kb_check_pressed('R')) world::restart_room();
    }
};
