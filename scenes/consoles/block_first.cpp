// The first room of the block. When all twelve plates are lit, the block falls down. With the block on one plate and Duzazi on another, the spikes go down.
#include "board/effects.hpp"
#include "board/layers.hpp"
#include "board/props/plates.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sequence.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "cutscene/speak_up.hpp"
#include "flags/board.hpp"
#include "gfx/shake.hpp"
#include "overworld/scenery/solids.hpp"
#include "pictures/consoles.hpp"
#include "pictures/props.hpp"
#include "scenes/consoles/block.hpp"
#include "sounds/board_places.hpp"
#include "sounds/impacts.hpp"
#include "text/talk.hpp"

namespace {

// Plays the puzzle of the first room as one long coroutine: play() waits for the lamps, lets the
// block fall, then loops over the two plates for as long as the room lasts. How far the puzzle has
// come is kept in flag_block, which create() reads to rebuild the room and play() reads to skip
// the lamp stage. step() moves that coroutine on, and end_step() limits the pieces after they have
// moved. The block's resting place goes through remember_block() into flags that the second room
// reads as well.
const Talk only_once = {"block_only_once",
                        {{"duzazi", 'J', "* Perhaps one may step on each lamp only once?"}, {"daroz", 'K', "* And go AROUND the ones that are on."}}};
const Talk half_of_them = {
    "block_half_of_them",
    {{"daroz", '6', "* Hey^1, half of those spikes just went down."}, {"duzazi", 'J', "* Two plates^1, one crate... Then somebody must BE the second crate!"}}};
const Talk all_of_them = {"block_all_of_them",
                          {{"daroz", '2', "* Spikes are down! The chest's ours."},
                           {"duzazi", 'J', "* But that sign wants the crate on a sun..."},
                           {"duzazi", 'J', "* There's no sun on THIS television!"}}};
constexpr int patience = 60 * 30;  // frames of play until the friends give a hint
constexpr draw::Point spikes_at{120, 320}, other_ways_down[] = {{288, 160}, {224, 192}};
constexpr double border = 352;     // greatest x of pieces
constexpr double last_seen = 448;  // a block further to the right lies in the other room
constexpr double top_of_glass = 64;
constexpr Colour dust = rgb(255, 236, 189), damp = rgb(135, 142, 155);

}  // namespace

// A plate that a piece turns on or off by stepping on it. Only the plate below the middle of the feet counts, so that a piece never changes two at once.
struct obj_b3bs_switchtile : Object<obj_b3bs_switchtile, obj_board_parent> {
    // starts_lit keeps the lamp's first state apart from lit, so that light_anew() can go back to
    // it.
    bool lit = false, starts_lit = false;
    FIELDS(lit, starts_lit)

    obj_b3bs_switchtile() {
        sprite = spr_board_lamp_tile;
        depth = layer::board_marks;
    }
    void create() override { lit = starts_lit; }
    void step() override {
        // The exchange stores this frame's answer and hands back the last one, so the lamp changes
        // on arrival. Standing still, stepping off, or a second piece joining the first changes
        // nothing.
        const bool was_stood_on = std::exchange(stood_on, is_stood_on());
        if (stood_on && !was_stood_on) {
            lit = !lit;
            snd_play(snd_board_plate, 1, lit ? 1.4 : 1.1);
        }
        frame = lit;
    }

private:
    bool stood_on = false;
    bool is_stood_on() const {
        constexpr double half_cell = board::cell / 2.0;
        for (const obj_mainchara_board& piece : each<obj_mainchara_board>()) {
            const double feet_x = piece.x + half_cell, feet_y = piece.y + half_cell;
            // The far edges are excluded: feet exactly at x + board::cell belong to the next lamp,
            // not to both.
            if (feet_x >= x && feet_x < x + board::cell && feet_y >= y && feet_y < y + board::cell) return true;
        }
        return false;
    }
};

struct obj_dw_b3bs_mysterypuzzle : Object<obj_dw_b3bs_mysterypuzzle, obj_block_room> {
    void create() override {
        // Comes first because it may set flag_block to open and give the block a saved position,
        // and both are read below.
        Parent::create();
        global::flag[flag_daroz_can_lift] = 1;
        for (int i = 0; i < 4; i++) {
            spikes[i] = scr_dark_marker_depth(spikes_at.x + 40 * (i % 2), spikes_at.y + 40 * (i / 2), layer::marks, spr_spiketile);
            spikes[i]->frame_speed = 0;
            spikes[i]->colour = merge_colour(colour::white, rgb(55, 30, 15), 0.5);
        }
        wall = make<obj_solidblocksized>(spikes_at.x, spikes_at.y);
        scr_darksize(wall);
        left_plate = make<obj_board_blocktrig>(224, 96);
        right_plate = make<obj_board_blocktrig>(320, 96);
        if (global::flag[flag_block] >= fallen) {
            destroy_all<obj_b3bs_switchtile>();
            block = put_block(global::flag[flag_block_x], global::flag[flag_block_y]);
            // A saved x above 448 means that the block is in the other room. It is hidden and
            // moved to -999, and remember_block() skips hidden blocks, so -999 isn't saved.
            block->visible = block->x <= last_seen;
            if (!block->visible) block->x = out_of_here;
        }
        if (global::flag[flag_block] == open) lower_spikes();
        act = play();
    }

    void step() override { act.step(); }
    void end_step() override {
        for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.x = std::min(piece.x, border);
    }
    void draw() override {
        Parent::draw();
        if (consoles_are_dead()) return;
        // The brightness repeats after about 113 frames (36 pi). Being 72 frames ahead is the same
        // as being 41 behind, so the pictures light up from left to right, 41 frames apart.
        for (int i = 0; i < 3; i++) draw_hint(i, 288 + board::cell * i, top_of_glass, 72 * i);
        hinted++;
    }

private:
    Ref<obj_marker> spikes[4];
    Ref<> wall;
    Ref<obj_board_blocktrig> left_plate, right_plate;
    Sequence act;
    bool was_pointed_out = false;

    static bool is_called() {
        // Takes back the request while reading it, so that it is answered once. play() gives it
        // its meaning: at first the lamps start anew, later the block comes home.
        for (obj_board_resettile& it : each<obj_board_resettile>())
            if (std::exchange(it.reset, false)) return true;
        return false;
    }

    Sequence play() {
        if (global::flag[flag_block] == plates) {
            // played grows only while the console plays and interact is 0. It is compared with ==,
            // so the hint comes once, at 1800.
            for (int played = 0; !all_lit();) {
                if (is_called()) light_anew();
                mind_plates();  // Duzazi can already sit down on one
                if (the<obj_b3bs_console>()->con == obj_b3bs_console::plays && global::interact == 0 && ++played == patience)
                    co_await speak_up_at_console(*this, only_once, box_at::top);
                co_await frames(1);
            }
            co_await drop_block();
        }
        for (;;) {
            if (is_called()) co_await call_block_home();
            remember_block();
            // The flag is tested first because mind_plates() uses the wall, which lower_spikes()
            // has destroyed once the spikes are open.
            if (global::flag[flag_block] != open && mind_plates()) co_await speak_up_at_console(*this, all_of_them, box_at::top);
            // The exchange stands last, so the remark is used up only in a frame in which it can
            // be made.
            if (is_half_open() && global::interact == 0 && !std::exchange(was_pointed_out, true)) co_await point_out();
            co_await frames(1);
        }
    }

    // --- Twelve lamps ---------------------------------------------------------------------------------------------------------------

    static bool all_lit() {
        for (const obj_b3bs_switchtile& it : each<obj_b3bs_switchtile>())
            if (!it.lit) return false;
        return true;
    }
    static void light_anew() {
        // Goes back to starts_lit, not to dark. stood_on stays as it is, so a lamp under a piece
        // doesn't change again until the piece has left and come back.
        for (obj_b3bs_switchtile& it : each<obj_b3bs_switchtile>()) {
            board_puff(it.x, it.y, dust);
            it.lit = it.starts_lit;
        }
    }

    Sequence drop_block() {
        hold_player(*this);
        snd_play(snd_board_chime);
        for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.facing = facing::down, piece.sprite = piece.dsprite;
        co_await frames(30);
        while (const Ref<obj_b3bs_switchtile> it = the<obj_b3bs_switchtile>()) {
            snd_restart(snd_board_points);
            board_puff(it->x, it->y, dust);
            it->destroy();
            co_await frames(2);
        }
        const draw::Point to = free_way_down();
        block = put_block(to.x, top_of_glass - board::cell);
        block->gravity = 0.5;
        snd_play(snd_board_fall, 0.5);
        // With gravity 0.5 the block covers several pixels a frame at the end and needn't hit
        // to.y, so the fall stops near it and setxy() does the rest.
        while (block->y < to.y - 8) {
            block->visible = block->y >= top_of_glass;
            co_await frames(1);
        }
        block->gravity = block->vspeed = 0;
        setxy(block, to.x, to.y);
        snd_play(snd_board_boulder, 0.5, 0.8);
        global::flag[flag_block] = fallen;
        free_player(*this);
    }
    // Returns a cell without a piece on it, so that the block doesn't hit one.
    static draw::Point free_way_down() {
        const auto piece_is_on = [](draw::Point cell) {
            return static_cast<bool>(in_rectangle<obj_mainchara_board>(cell.x, cell.y, cell.x + board::cell - 1, cell.y + board::cell - 1, Precise::box));
        };
        if (!piece_is_on(home)) return home;
        // The bool is the index: with home and {288, 160} both taken, true gives 1 and so {224,
        // 192}.
        return other_ways_down[piece_is_on(other_ways_down[0])];
    }

    // --- Two plates: one for the block, one for Duzazi ----------------------------------------------------------------------------------

    bool mind_plates() {  // true once both are pressed
        // Even i are the left column and follow the left plate, odd i the right one. Frame 1 shows
        // a spike that is down.
        for (int i = 0; i < 4; i++) spikes[i]->frame = (i % 2 ? right_plate : left_plate)->pressed;
        wall->xscale = right_plate->pressed ? 1 : 2;
        if (!left_plate->pressed || !right_plate->pressed) return false;
        global::flag[flag_block] = open;
        scr_shakescreen();
        snd_play(snd_impact);
        lower_spikes();
        return true;
    }
    bool is_half_open() const { return global::flag[flag_block] != open && left_plate->pressed != right_plate->pressed; }
    // Half of the spikes are down. The friends say so, because the player looks at the television, not at the floor.
    Sequence point_out() {
        hold_player(*this);
        snd_play(snd_impact, 0.6);
        scr_shakescreen();
        co_await frames(20);
        free_player(*this);
        co_await speak_up_at_console(*this, half_of_them, box_at::top);
    }
    // Runs from create() when the room is already open, and from mind_plates() at the moment of
    // solving. The wall is gone afterwards, so mind_plates() must not be called again.
    void lower_spikes() {
        safe_delete(wall);
        left_plate->used = right_plate->used = true;
        for (const Ref<obj_marker>& it : spikes) it->frame = 1;
    }

    Sequence call_block_home() {
        if (same(block->x, home.x) && same(block->y, home.y)) co_return;
        hold_player(*this);
        // Comes before the distance is taken, because it rounds the position of a carried block to
        // a cell.
        put_down_what_is_carried();
        // A hidden block stands at x -999, so it is put on home at once. Its glide then has length
        // 0 and lasts 1 frame.
        if (!std::exchange(block->visible, true)) {  // it was in the other room
            setxy(block, home.x, home.y);
            board_puff(home.x, home.y, damp);
        }
        // About 8 pixels a frame: 96 across and 128 down make 160, so 20 + 1 = 21 frames. The 1
        // keeps the duration above 0.
        const int glides_for = static_cast<int>(std::round(std::hypot(block->x - home.x, block->y - home.y) / 8)) + 1;
        scr_lerpvar(block, &Instance::x, block->x, home.x, glides_for, ease::back, ease::out);
        scr_lerpvar(block, &Instance::y, block->y, home.y, glides_for, ease::back, ease::out);
        co_await frames(glides_for + 1);
        free_player(*this);
    }
};
