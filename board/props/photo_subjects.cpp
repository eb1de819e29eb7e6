// Subjects for photos on the island, and blocks that vanish when they are photographed.
#include "board/effects.hpp"
#include "board/layers.hpp"
#include "board/piece.hpp"
#include "board/text_box.hpp"
#include "board/tools/camera_frame.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "flags/board.hpp"
#include "pictures/island_photos.hpp"
#include "sounds/board_screens.hpp"
#include "text/talk.hpp"

namespace {

constexpr int frames_to_burst = 15;

const Talk half_a_flower = {"board2_torn_flower",
                            {"HALF OF ITS PETALS ARE MISSING.", "HALF OF ITS STEM IS MISSING.", "HALF OF ITS MIDDLE IS MISSING.", "AND YET IT STANDS."}};

const Talk cactus_waits = {"board2_cactus_waits", {"THE CACTUS LOOKS ITS BEST.", "IT WAITS FOR SOMEBODY WITH A CAMERA."}};
const Talk block_is_calm = {"board2_block_is_calm", {"THIS BLOCK CAN'T STAND PHOTOS.", "LUCKY FOR IT^1, YOU HAVE NO CAMERA."}};

// With a camera, a press takes a photo of the subject. Without one, it shows a text that tells that a camera is missing.
struct ReadWithoutCamera : Object<ReadWithoutCamera, obj_board_interactable_solid> {
    // Only the address is kept, so the Talk has to outlive this object; the ones used here are
    // constants of this file.
    const Talk* talk = nullptr;
    Sequence reading;
    ReadWithoutCamera() { visible = false; }
    void addressed() override {
        // A press during a text must not replace the running sequence.
        if (reading.over()) reading = bw_read(*this, *talk);
    }
    void step() override {
        reading.step();
        const Ref<obj_mainchara_board> rova = board_piece("rova");
        // Once Rova has the camera this reader is no longer needed, but a text that is still
        // running is finished first.
        if (rova && rova->camera && reading.over()) destroy();
    }
};
// Puts an invisible reader on the subject's place. The talk is set after make returns, so the
// reader's constructor can't use it.
void say_without_camera(const Instance& subject, const Talk& talk) { make<ReadWithoutCamera>(subject.x, subject.y)->talk = &talk; }

}  // namespace

struct obj_board_b2tornflower : Object<obj_board_b2tornflower, obj_board_interactable_solid> {
    obj_board_b2tornflower() {
        sprite = spr_board_b2tornflower;
        mask = {};
        xscale = yscale = 2;
    }
    void draw() override { draw_self_board(*this); }
    void photographed() override {
        // exchange returns the old value of photod, so the first photo passes and later ones do
        // nothing. The photo is centred on the flower, and its flag is the first of the row that
        // starts at flag_photos.
        if (!std::exchange(photod, true)) take_special_photo(flag_photos + 0, centerx(*this), centery(*this));
    }
    void addressed() override {
        // Refuses a press while the player is already busy, for instance with this flower's own
        // text.
        if (global::interact != 0) return;
        hold_player(*this);
        myinteract = interaction::on;
        half_a_flower.set_messages();
        bw_make();
    }
    void step() override {
        scr_depth_board(this);
        // The player stays held until the box is gone. Clearing myinteract first makes sure that
        // free_player runs once for each talk.
        if (myinteract != interaction::on || bw_ex()) return;
        myinteract = interaction::off;
        free_player(*this);
    }
};

struct obj_b2_photocactus : Object<obj_b2_photocactus, obj_board_solid> {
    int siner = 0;
    obj_b2_photocactus() {
        sprite = spr_b2_photocactus;
        mask = {};
        xscale = yscale = 2;
        visible = true;
        depth = layer::board_doorways - 1;
    }
    void create() override { say_without_camera(*this, cactus_waits); }
    void photographed() override {
        // Uses the flag two places after the flower's, so the two subjects are remembered
        // separately.
        if (!std::exchange(photod, true)) take_special_photo(flag_photos + 2, x + 16, y + 16);
    }
    void draw() override {  // its spines glitter
        draw_self_board(*this);
        // The count rests while the cactus is inactive, so the glitter stops but the picture is
        // still drawn.
        if (!active) return;
        siner++;
        constexpr struct {
            double x, y;
            int phase;
        } dots[] = {{8, 8, 0}, {18, 8, 20}, {26, 12, 60}, {4, 16, 14}, {26, 20, 3}, {10, 22, -20}};
        const draw::Keep keep;
        for (const auto& [dx, dy, phase] : dots) {
            // The absolute sine goes from 0 to 1 and back in about 94 frames (30 times pi). At
            // siner 47 a dot of phase 0 is almost wholly the second colour, while one of phase 20
            // is already on its way back. The phases keep the dots from flashing together.
            draw::state().colour = merge_colour(rgb(192, 225, 136), rgb(255, 236, 189), std::abs(std::sin((siner + phase) / 30.0)));
            draw::rectangle(scr_even(x) + dx, scr_even(y) + dy, scr_even(x) + dx + 1, scr_even(y) + dy + 1);
        }
    }
};

struct obj_board_photoblock : Object<obj_board_photoblock, obj_board_solid> {
    obj_board_photoblock() {
        sprite = spr_board_photoblock;
        mask = {};
        xscale = yscale = 2;
        visible = true;
        depth = layer::board_doorways;
    }
    void create() override { say_without_camera(*this, block_is_calm); }
    void draw() override { draw_self_board(*this); }
    void photographed() override {
        // Set at the first photo, not at the burst, so that more photos during the 15 frames can't
        // start a second burst.
        if (std::exchange(photod, true)) return;
        scr_script_delayed(this, frames_to_burst, [this] {
            snd_play(snd_board_start);
            board_puff(x, y);
            // The marker copies the block's place, picture and depth while the block still exists.
            // Its negative gravity pulls it upwards, and it is removed after 120 frames.
            const Ref<obj_board_marker> flies = scr_board_marker(x, y, sprite, 0, depth);
            flies->gravity = -2;
            scr_doom(flies, 120);
            destroy();
            // The block has left a free cell, so the grid is reset after it is destroyed.
            scr_board_gridreset();
        });
    }
};
