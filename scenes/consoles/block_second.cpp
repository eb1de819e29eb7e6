// The second room of the block, which comes here when it is thrown over the border. Only Rova plays. The block on the mark raises a bridge. Behind
// the bridge is a plate that opens the dark part of the room.
#include "board/effects.hpp"
#include "board/layers.hpp"
#include "board/props/plates.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "gfx/shake.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/board.hpp"
#include "pictures/effects.hpp"
#include "pictures/tv_world.hpp"
#include "scenes/consoles/block.hpp"
#include "sounds/board_places.hpp"
#include "sounds/impacts.hpp"

namespace {

// Runs the second room frame by frame from step(), without a coroutine. The block comes from flags
// in the first room's coordinates: create() converts them on the way in, and remember_block()
// converts them back. mind_mark() turns the block's place into a bridge or water, and the plate
// behind it leads to open_door(), which removes what shut() has built. end_step() comes after the
// movement and limits the pieces and, while the dark part is closed, the view.
constexpr draw::Point mark_at{352, 256}, bridge_at{384, 192}, plate_at{512, 128};
constexpr int bridge_cells = 4, quiet_frames = 10;  // quiet_frames: after entering, changes are silent
constexpr double left_end = 288, right_end = 640;   // limits for the x of pieces
constexpr double dark_from = 640, farthest_view = 76;
constexpr Colour leaf = rgb(206, 105, 81), drop = rgb(78, 187, 195), spark = rgb(242, 45, 129);

}  // namespace

struct obj_dw_b3bs_extrapuzzle : Object<obj_dw_b3bs_extrapuzzle, obj_block_room> {
    void create() override {
        Parent::create();
        if (global::flag[flag_block] >= fallen) {
            // A block at 448, 192 in the first room is at 448 - 128 = 320, 192 + 32 = 224 here,
            // before the rounding to cells.
            block =
                put_block(board::round_to_cell(global::flag[flag_block_x] + right_of_first), board::round_to_cell(global::flag[flag_block_y] + below_first));
            block->visible = block->x >= glass().left;
            if (!block->visible) block->x = out_of_here;
        }
        mark = make<obj_board_trigger>(mark_at.x, mark_at.y);
        mark->visible = true;
        mark->sprite = spr_dw_puzzlecloset_mysterytile;
        mark->mask = {};
        mark->depth = layer::board_marks;
        scr_darksize(mark);
        water = make<obj_board_solid>(bridge_at.x, bridge_at.y);
        water->xscale *= bridge_cells;
        // Otherwise plate, wall and dark stay empty, which step() and end_step() test for.
        if (global::flag[flag_block_door] == 0) shut();
    }

    void step() override {
        seen_for++;
        remember_block(right_of_first, below_first);
        mind_mark();
        if (plate && plate->pressed) open_door();
    }

    void end_step() override {
        for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.x = std::clamp(piece.x, left_end, right_end);
        if (!dark || the<obj_b3bs_console>()->con != obj_b3bs_console::idle) return;
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        // cutscene stays 1 until open_door() resets it. Meanwhile the view's x is set here and
        // stops at 76, however far Rova goes to the right.
        rova->cutscene = 1;
        world::view().x = std::clamp(std::floor(rova->x - camerawidth() / 2 + 18), 0.0, farthest_view);
    }

    void draw() override {
        Parent::draw();
        if (consoles_are_dead()) return;
        draw_hint(2, 224, 96, 0);
        hinted++;
    }

private:
    Ref<obj_board_trigger> mark;
    Ref<> water;
    std::vector<Ref<obj_board_marker>> planks;
    Ref<obj_board_switchtile> plate;
    Ref<> wall;
    Ref<obj_marker> dark;
    int seen_for = 0;  // frames

    void shut() {
        plate = make<obj_board_switchtile>(plate_at.x, plate_at.y);
        wall = make<obj_solidblock>(dark_from, 40);
        scr_sizeexact(wall, dark_from, 480);
        dark = scr_marker(dark_from, 0, spr_pxwhite);
        scr_size(dark, dark_from, 640);
        dark->colour = colour::black;
        dark->depth = layer::foreground;
    }

    void mind_mark() {
        const bool lies_on_it = static_cast<bool>(touching<obj_pushableblock_board>(*mark));
        // planks doubles as the memory of the last state: it is empty while the water is there.
        // The rest runs only when the block comes or goes.
        if (lies_on_it == !planks.empty()) return;
        // Moved away, not destroyed, because the water has to come back when the block leaves the
        // mark.
        water->x = lies_on_it ? out_of_here : bridge_at.x;
        for (int i = 0; i < bridge_cells; i++) {
            const double at = bridge_at.x + board::cell * i;
            if (lies_on_it) planks.push_back(scr_board_marker(at, bridge_at.y, spr_board_b2_bridgeoverlay, 0, layer::board_floor));
            // A block that already lies on the mark on entering raises the bridge at seen_for = 1,
            // without puffs or chime.
            if (seen_for > quiet_frames) board_puff(at, bridge_at.y, lies_on_it ? leaf : drop);
        }
        if (!lies_on_it)
            for (const Ref<obj_board_marker>& it : std::exchange(planks, {})) it->destroy();
        if (seen_for > quiet_frames) snd_play(snd_board_chime, 1, lies_on_it ? 1 : 0.7);
    }

    void open_door() {
        global::flag[flag_block_door] = 1;
        board_puff(plate->x, plate->y, spark);
        plate->destroy();
        safe_delete(wall);
        safe_delete(dark);
        // Gives back what end_step() took. With dark gone, end_step() returns before it sets
        // cutscene again.
        the<obj_mainchara>()->cutscene = 0;
        scr_shakescreen();
        snd_play(snd_impact);
    }
};
