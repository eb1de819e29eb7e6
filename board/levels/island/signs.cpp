// Signs on the island that react to photos.
#include "board/camera.hpp"
#include "board/grey.hpp"
#include "board/layers.hpp"
#include "board/levels/island/island.hpp"
#include "board/points.hpp"
#include "board/warps.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "pictures/board.hpp"
#include "pictures/island_photos.hpp"
#include "pictures/islands.hpp"
#include "sounds/board.hpp"

namespace {

constexpr int points = 10, flash_frames = 15;  // frames

}  // namespace

struct PhotoSign : Object<PhotoSign, obj_board_parent> {
    PhotoSign() {
        xscale = yscale = 2;
        frame_speed = 0;
        depth = layer::board_things - 1;
    }
    // Reacts to a photo's grey area and not to photographed(): a special photo of something else leaves no grey, and doesn't count.
    void step() override {
        const bool is_grey = active && touching<obj_board_grayregion>(*this);
        if (std::exchange(was_grey, is_grey) || !is_grey) return;
        if (!std::exchange(has_paid, true)) make<obj_board_pointsGetDisplay>(x + 16, y + 32)->amount = points;
        react();
    }
    virtual void react() {}

private:
    bool was_grey = false, has_paid = false;
};

// The hot spring's sign. Each photo starts or stops its steam.
struct obj_board_b2entrance_animateonsen : Object<obj_board_b2entrance_animateonsen, PhotoSign> {
    obj_board_b2entrance_animateonsen() { sprite = spr_board_islandsign; }
    void react() override { frame_speed = frame_speed > 0 ? 0 : 0.125; }
};

// The camera shrine's sign. It flashes back.
struct obj_board_b2entrance_animatecamera : Object<obj_board_b2entrance_animatecamera, PhotoSign> {
    obj_board_b2entrance_animatecamera() { sprite = spr_board_camerasign; }
    void react() override { scr_lerpvar(this, &Instance::frame, 0, 8, flash_frames); }
};

// --- Derozeri -----------------------------------------------------------------------------------------------------------------------------

// The stadium, which floats in front of the party. Rova enters it by touching it.
struct obj_board_b2_atlantisdecor : Object<obj_board_b2_atlantisdecor, obj_board_parent> {
    int siner = 0;

    obj_board_b2_atlantisdecor() {
        sprite = spr_board_b2_stadium;
        xscale = yscale = 2;
    }
    void step() override {
        scr_depth_board(this);
        const Ref<obj_mainchara_board> rova = board_piece("rova");
        if (!active || !rova || rova->boat || !board_idle() || !touches(*rova)) return;
        active = false;
        snd_play(snd_board_stairs);
        scr_quickwarp(2432, 64, 2592, 192);  // on the map: the last screen
    }
    void draw() override {
        if (global::interact == 0 && board_idle()) siner++;
        draw::sprite(sprite, 0, scr_even(x), scr_even(y + 2 * std::sin(siner / 10.0)) - 6, {2, 2});
    }

private:
    bool touches(const Instance& it) const { return it.x + 32 > x && it.x < x + 64 && it.y < y + 66; }
};
