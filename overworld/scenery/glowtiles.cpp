// A floor puzzle against time: an hourglass lights up tiles, and the party has to stand on all of them at once. Each of the three stages opens a gate
// of spikes, and after the third they stay open.
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/interlude.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "flags/overworld.hpp"
#include "flags/plot.hpp"
#include "gfx/glints.hpp"
#include "gfx/markers.hpp"
#include "gfx/shadows.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/heroes.hpp"
#include "pictures/props.hpp"
#include "pictures/tv_world.hpp"
#include "sounds/couch.hpp"
#include "sounds/doors.hpp"
#include "sounds/walking.hpp"
#include "text/dialoguer.hpp"
#include "text/glyphs.hpp"
#include "text/talk.hpp"

namespace {

constexpr int failmax = 160;   // frames of the sand, and of its song
constexpr int hardly_ran = 5;  // frames
constexpr double gates_x = 1200, gates_y = 1120, cell = 40;

// The tiles of each stage, numbered in the order in which the room's file places them.
constexpr std::array<std::array<int, 2>, 3> stages{{{2, -1}, {0, 1}, {1, 2}}};

const Talk remember_to_run = {"glowtiles_run", {{"duzazi", 2, "* (Remember you can hold ~1 to run^1, Rova...!)"}}};

}  // namespace

// The cheer of a party member who isn't on a tile when a stage is won: two hops.
struct obj_glowtile_cheer : Object<obj_glowtile_cheer> {
    Ref<> who;

    void create() override {
        const auto follower = who.as<obj_caterpillarchara>();
        sprite = !follower ? spr_rova_pose : follower->name == "daroz" ? spr_daroz_pose : spr_duzazi_delighted;
        xscale = yscale = 2;
        frame_speed = 0;
        who->visible = false;
    }
    void step() override {
        if (++timer == 2 * hop_time) destroy();
    }
    void end_step() override { depth = who->depth; }
    void draw() override {
        setxy(this, who->x, who->y);
        if (room_has_shadows()) draw_shadow_of(*this);
        y -= scr_even(height * std::sin(std::numbers::pi * (timer % hop_time) / hop_time));
        draw_self();
    }
    void destroyed() override {
        if (who) who->visible = true;
    }

private:
    static constexpr int hop_time = 10;   // frames
    static constexpr double height = 14;  // pixels
    int timer = 0;
};

// A readable area on a dark tile or on another part of the puzzle. It can't be read while the hourglass runs.
struct obj_glowtile_text : Object<obj_glowtile_text, obj_readable_room1> {
    void addressed() override;
};

struct obj_glowtile : Object<obj_glowtile> {
    int active = 0;       // lit
    int stepped = 0;      // 1: a party member stands on it
    int stepbuffer = -1;  // frames until it counts as left
    Ref<obj_glowtile_text> text;
    FIELDS(active, stepped, stepbuffer)

    obj_glowtile() {
        sprite = spr_glowtile_off;
        xscale = yscale = 2;
        frame_speed = 0.2;
        depth = layer::behind_the_scene;
    }
    void create() override {
        if (global::plot >= plot::floor_glows) return;
        text = make<obj_glowtile_text>(x, y);
        text->extflag = "dark_tile";
        scr_sizeexact(text, width(), height());
    }
    void light(bool on) {
        active = on;
        stepped = 0;
        stepbuffer = -1;
        sprite = on ? spr_glowtile_step : spr_glowtile_off;
    }
    void step() override {
        if (--stepbuffer != 0) return;
        stepped = 0;
        sprite = spr_glowtile_step;
    }
    void by_player(obj_mainchara&) { step_on(); }
    void by_follower(obj_caterpillarchara&) { step_on(); }
    static void collisions(Touch<obj_glowtile>& when) {
        when.touches<&obj_glowtile::by_player>();
        when.touches<&obj_glowtile::by_follower>();
    }
    void step_on();
};

struct obj_glowtilepuzz : Object<obj_glowtilepuzz, obj_interactablesolid> {
    int active = 0;  // 1 the sand runs, 2 solved
    int failtimer = 0, wonamt = 0;
    int funtotal = 99;  // tiles lit in this stage
    int funbuffer = 0;  // frames of the pause after a stage
    bool stepnoise = false;
    int failamt = 0, run_count = 0;
    bool run_check = false;
    int run_con = -1;
    int delayfacing = 0;  // 1: the player faces down in the next frame
    std::array<Ref<obj_soliddark>, 3> block;
    std::array<std::array<Ref<obj_marker>, 2>, 3> spikes;
    FIELDS(active, failtimer, wonamt, funtotal, funbuffer, failamt, run_count, run_con, delayfacing)

    obj_glowtilepuzz() {
        sprite = spr_hourglass_switch_off;
        xscale = yscale = 2;
        frame_speed = 0.1;
    }

    void create() override {
        Parent::create();
        for (std::size_t gate = 0; gate < spikes.size(); gate++)
            for (std::size_t row = 0; row < 2; row++) {
                spikes[gate][row] = scr_dark_marker(gates_x + cell * static_cast<double>(gate), gates_y + cell * static_cast<double>(row), spr_spiketile);
                spikes[gate][row]->depth = layer::flat;
            }
        shut_gates();
        if (global::plot < plot::floor_glows) return;
        active = 2;
        for (std::size_t gate = 0; gate < spikes.size(); gate++) open_gate(gate);
    }

    void addressed() override {
        if (active != 0) return;
        active = 1;
        failtimer = 0;
        frame = 0;
        sprite = spr_hourglass_switch_on;
        shut_gates();
        next_stage();
        race.begin("couch_sand.ogg");
    }
    void clean_up() override { race.end(); }

    // Its sand glints while the player can turn it, because it looks like a pattern of the wall.
    void draw() override {
        draw_self();
        if (active == 0) draw_glint(x + width() / 2, y + height() * 0.35, glint++);
    }

    void step() override {
        int stood_on = 0;
        for (const obj_glowtile& tile : each<obj_glowtile>()) stood_on += tile.stepped;
        funbuffer--;
        if (active == 1 && stood_on == funtotal && funbuffer < -1) win_stage();
        if (funbuffer == 4) put_out();
        if (funbuffer == 1) next_stage();
        if (std::exchange(stepnoise, false)) snd_play(snd_glowtile);
        if (active == 1) run_out();
        if (std::exchange(delayfacing, 0)) global::facing = facing::down;
        if (run_check) remind_to_run();
    }

private:
    Interlude race;
    int glint = 0;

    void shut_gates() {
        wonamt = 0;
        for (std::size_t gate = 0; gate < block.size(); gate++) {
            safe_delete(block[gate]);
            block[gate] = make<obj_soliddark>(gates_x + cell * static_cast<double>(gate), gates_y);
            block[gate]->yscale = 2;
            for (const Ref<obj_marker>& spike : spikes[gate]) spike->frame = 0;
        }
        push_out_player();
    }
    // The player can turn the hourglass while standing in an open gate, and would be stuck when the gate shuts.
    static void push_out_player() {
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        if (!rova) return;
        const Box feet = rova->box();
        const bool between_spikes = feet.right > gates_x && feet.left < gates_x + 3 * cell && feet.bottom > gates_y && feet.top < gates_y + 2 * cell;
        if (between_spikes) rova->x -= feet.right - gates_x;
    }
    void open_gate(std::size_t gate) {
        safe_delete(block[gate]);
        for (const Ref<obj_marker>& spike : spikes[gate]) spike->frame = 1;
    }
    static void let_party_cheer() {
        const auto let_cheer = [](Instance& who) {
            for (const Ref<obj_glowtile>& tile : all_touching<obj_glowtile>(who))
                if (tile->active) return;
            if (who.visible) make<obj_glowtile_cheer>(who.x, who.y, [&](obj_glowtile_cheer& it) { it.who = &who; });  // an invisible one is already cheering
        };
        for (obj_caterpillarchara& it : each<obj_caterpillarchara>()) let_cheer(it);
        let_cheer(*the<obj_mainchara>());
        snd_play(snd_cheer);
    }
    void put_out() {
        for (obj_glowtile& tile : each<obj_glowtile>()) tile.light(false);
    }

    void next_stage() {
        if (failtimer >= failmax) return shut_gates();
        funbuffer = 0;
        snd_play(snd_glowtile_stage);
        put_out();
        if (wonamt >= 3) return;
        funtotal = 0;
        int number = 0;
        for (obj_glowtile& tile : each<obj_glowtile>()) {
            const auto& lit = stages[static_cast<std::size_t>(wonamt)];
            if (std::ranges::find(lit, number++) == lit.end()) continue;
            tile.light(true);
            funtotal++;
        }
    }

    void win_stage() {
        open_gate(static_cast<std::size_t>(wonamt));
        wonamt++;
        snd_play(snd_gate);
        let_party_cheer();
        funbuffer = 7;
        if (wonamt < 3) return;
        race.end();
        snd_play(snd_solved);
        snd_play(snd_solved_shine, 0.25);
        if (global::plot < plot::floor_glows) global::plot = plot::floor_glows;
        active = 2;
        sprite = spr_hourglass_switch_off;
        funbuffer = -1;
        put_out();
        for (obj_glowtile& tile : each<obj_glowtile>()) safe_delete(tile.text);
    }

    void run_out() {
        failtimer++;
        frame = failtimer / 20;
        if (the<obj_mainchara>()->run) run_count++;
        if (failtimer < failmax) return;
        run_check = global::flag[flag_run_hint] < 1;
        active = 0;
        sprite = spr_hourglass_switch_off;
        snd_play(snd_glowtile_stage);
        race.end();
        snd_play(snd_too_late);
        failamt++;
        put_out();
    }

    // Players who lost the race without running may not know that they can run.
    void remind_to_run() {
        if (run_con == -1 && run_count <= hardly_ran && global::interact == 0) {
            run_con = 1;
            hold_player(*this);
            scr_delay_var(this, &obj_glowtilepuzz::run_con, 2, 30);
        }
        if (run_con == 2) {
            run_con = 3;
            say(remember_to_run, {scr_get_input_name(5)});
        }
        if (run_con == 3 && !d_ex()) {
            run_con = -1;
            free_player_after_press(*this);
            run_check = false;
            global::flag[flag_run_hint] = 1;
        }
    }
};

void obj_glowtile::step_on() {
    if (!active) return;
    if (!stepped) {
        the<obj_glowtilepuzz>()->stepnoise = true;
        sprite = spr_glowtile_on;
    }
    stepped = 1;
    stepbuffer = 3;
}

void obj_glowtile_text::addressed() {
    if (const Ref<obj_glowtilepuzz> glass = the<obj_glowtilepuzz>(); glass && glass->active == 1) return;
    Parent::addressed();
}
