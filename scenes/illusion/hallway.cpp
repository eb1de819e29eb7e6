// Characters of the Dark World turn into the things that they are in the Light World. Finally Duzazi speaks of himself.
//
// The scene's queue and Duzazi's texts run side by side. A part begins when the queue has finished the last one and its line is read.
#include "core/held.hpp"
#include "core/keyboard.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "cutscene/verbs.hpp"
#include "flags/plot.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/members.hpp"
#include "pictures/cast.hpp"
#include "pictures/effects.hpp"
#include "pictures/illusion.hpp"
#include "pictures/props.hpp"
#include "rooms/couch.hpp"
#include "scenes/cover.hpp"
#include "scenes/illusion/narration.hpp"
#include "sounds/couch.hpp"
#include "text/styles.hpp"

namespace {

// Seven lines, shown one by one through speech_index. The first four belong to the parts from
// out_of_white() to enemies_fade(), and the loop in explain() shows the last three. A line
// inserted near the top would shift the later ones against the pictures.
const Talk speech = {"illusion_hallway",
                     {{"duzazi", 0, "In the Light World.^2&In reality^2.^2.^2."},
                      {"duzazi", 0, "Dizura is only&a playing card."},
                      {"duzazi", 0, "Dizir is only a laptop."},
                      {"duzazi", 0, "So when the lights come back on^2.^2.^2."},
                      {"duzazi", 0, "This world isn't real anymore."},
                      {"duzazi", 0, "The places you go.^2 The people you meet.^2 None of them are."},
                      {"duzazi", 0, "Even I^3,^2 I am only a^3-%%"}}};

constexpr double text_y = 340;

}  // namespace

struct obj_ch3_PGS01E_hallway : Object<obj_ch3_PGS01E_hallway, obj_illusion> {
    // The queue's signal to the coroutine: 1 means that it has arrived at a c_waitcustom().
    // beat_is_over() resets it and lets the queue go on.
    int customcon = 0;
    bool create_writer = false;  // set by the queue to show the next line
    int speech_index = 0;        // number of lines shown
    Cast cast;
    int dizura = 0, dizir = 0, ruroza = 0, vadar = 0;
    Ref<obj_marker> whiteall, card_marker, laptop_marker;
    FIELDS(customcon, create_writer, speech_index)

    void create() override {
        whiteall = cover(colour::white, layer::behind_the_scene);
        if (global::plot >= plot::illusion_over) return destroy();
        make(type_of<obj_glimmer>(), 0, 0);
        con = 0;
    }

    void step() override {
        story.step();
        // A request stays set until the line before it has been read, so two lines can't overlap.
        if (create_writer && silence()) tell_next_line();
        if (scr_debug() && tavik_kb_check_pressed('R')) world::restart_room();
    }

    Sequence story = explain();

    Sequence explain() {
        while (!silence()) co_await frames(1);
        hold_player(*this);
        scr_losechar();
        destroy_all<obj_caterpillarchara>();
        scr_cutscene_make(this);
        cast = scr_maincharacters_actors();
        cast.rova_actor->visible = false;
        set_the_stage();

        out_of_white();
        co_await beat_is_over(2);
        dizura_is_a_card();
        co_await beat_is_over(4);
        dizir_is_a_laptop();
        co_await beat_is_over(6);
        enemies_fade();
        for (bool last = false; !last;) {  // the remaining lines
            co_await beat_is_over(8);
            last = speech_index + 1 >= speech.size();
            next_line();
            c_waitcustom();
        }
        co_await beat_is_over(40);
        c_terminatekillactors();
        co_await pause(1, 50);
        while (exists<obj_cutscene_master>()) co_await frames(1);

        con = 999;
        global::plot = plot::illusion_over;
        // Has to come before snd_cut_off is played, or it would silence that sound too.
        snd_free_all();
        snd_play(snd_cut_off);
        world::go_to(room_dw_couch_overworld_05);
    }

    // Waits until both the queue and Duzazi's line have finished.
    Sequence beat_is_over(int next_step) {
        // The queue only requests a line, and step() begins it. Without these 30 frames, silence()
        // could still be true because the line hasn't started, and the beat would end too early.
        co_await pause(30, next_step);
        while (customcon != 1 || !silence()) co_await frames(1);
        customcon = 0;
        c_waitcustom_end();
    }

    void next_line() { c_var_instance(this, &obj_ch3_PGS01E_hallway::create_writer, true); }

    // The last line can't be skipped, because it breaks off by itself.
    void tell_next_line() {
        create_writer = false;
        speech.set_line(++speech_index);
        const bool last = speech_index == speech.size();
        if (last) global::typer = style_of::silence;
        const Ref<obj_writer> writer = begin_to_tell(text_y);
        writer->charline = 26;
        writer->skippable = !last;
        if (last) writer->rate = 4;
    }

    // --- Characters ----------------------------------------------------------------------------------------------------------

    int figure(double x, double y, std::string_view name, Sprite picture, double xscale = 2) {
        // The slot is what c_sel() later takes to select this actor. The actor itself is looked up
        // by name, so each figure needs a name of its own.
        const int slot = add_actor(cast, x, y, name);
        const Ref<obj_actor> actor = scr_findactorinstance(name).as<obj_actor>();
        if (name != "dizura") scr_set_facing_sprites_single(actor, picture);  // Dizura has a sprite for each direction
        actor->xscale = xscale;
        scr_depth(actor);
        return slot;
    }

    void set_the_stage() {
        dizura = figure(56, 240, "dizura", spr_dizura_dt);
        dizir = figure(172, 182, "queen", spr_queen_down);
        ruroza = figure(360, 214, "ruroza1", spr_diamond_overworld, -2);
        vadar = figure(416, 212, "vadar", spr_heartenemy_overworld);
        for (const int slot : {ruroza, vadar}) {
            c_sel(slot);
            c_autowalk(false);
            c_imagespeed(0.1);
        }
        // The things wait unseen near their actors, the card at 56 + 24 = 80 and 240 + 16 = 256,
        // until turn_into() shows them.
        card_marker = scr_dark_marker(56 + 24, 240 + 16, spr_illusion_card);
        laptop_marker = scr_dark_marker(172, 182 + 40, spr_illusion_laptop);
        for (const Ref<obj_marker>& thing : {card_marker, laptop_marker}) {
            scr_depth(thing);
            thing->visible = false;
        }
        // Has to follow figure(), which sets the depth that card_behind() reads. ruroza1 is
        // mirrored by its xscale of -2 and extends to the left, hence - 50 here and + 46 for
        // vadar.
        card_behind("ruroza1", 360 - 50, 214 + 52, 1);
        card_behind("vadar", 416 + 46, 212 + 52, 2);
    }

    static void card_behind(std::string_view name, double x, double y, int picture) {
        // A depth 10 higher lies behind the enemy, so the card is left in view when the enemy
        // fades.
        const Ref<obj_marker> card = scr_dark_marker_depth(x, y, scr_findactorinstance(name)->depth + 10, spr_illusion_card);
        card->frame = picture;
    }

    // --- The parts, in order ---------------------------------------------------------------------------------------------------

    void out_of_white() {
        c_var_lerp_instance(whiteall, &obj_marker::alpha, 1, 0, 60);
        // The queue doesn't wait for the fade by itself, so its 60 frames are repeated here.
        c_wait(60);
        next_line();
        c_wait(30);
        c_waitcustom();
    }

    void dizura_is_a_card() {
        c_sel(dizura);
        c_spin(3);
        c_wait(14);
        turn_into(card_marker, 1, 8);
    }

    void dizir_is_a_laptop() {
        c_wait(30);
        c_sel(dizir);
        c_autowalk(false);
        c_sprite(spr_queen_fold);
        c_addxy(10, 2);
        c_imagespeed(0.25);
        c_wait(28);
        turn_into(laptop_marker, 2, 6);
    }

    // Replaces the selected actor by a thing, which drops to the floor.
    void turn_into(Ref<obj_marker> thing, double gravity, int fall) {
        c_visible(false);
        c_soundplay(snd_to_object);
        c_var_instance(thing, &Instance::visible, true);
        c_wait(4);
        c_var_instance(thing, &Instance::gravity, gravity);
        // Gravity adds to the speed on each frame. With 1 for 8 frames the card falls about 1 + 2
        // + ... + 8 = 36 pixels; with 2 for 6 frames the laptop falls about 42.
        c_wait(fall);
        c_var_instance(thing, &Instance::gravity, 0);
        // Without this, the thing would keep falling at the speed it has reached, even with no
        // gravity.
        c_var_instance(thing, &Instance::vspeed, 0);
        c_wait(30);
        next_line();
        c_wait(30);
        c_waitcustom();
    }

    void enemies_fade() {
        c_sel(ruroza);
        c_var_lerp(&Instance::alpha, 1, 0, 60);
        c_wait(15);
        c_sel(vadar);
        c_var_lerp(&Instance::alpha, 1, 0, 60);
        // vadar began to fade 15 frames after ruroza, so 60 more frames cover both.
        c_wait(60);
        next_line();
        c_wait(90);
        c_waitcustom();
    }
};
