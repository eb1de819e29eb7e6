// A portrait: the directions move a hero together with the frame, and confirm takes the photo. Daroz spoils it.
#include "battle/heroes/heroes.hpp"
#include "core/controls.hpp"
#include "core/numbers.hpp"
#include "core/shapes.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "enemies/zavuvo/zavuvo.hpp"
#include "party/party.hpp"
#include "pictures/zavuvo.hpp"
#include "sounds/stage.hpp"
#include "text/messages.hpp"
#include "text/portraits.hpp"
#include "text/speakers.hpp"
#include "text/writer.hpp"

// Plays the portrait from choosing the hero to putting them back. The sequence picks Daroz or
// Duzazi and lays a controller over them, which moves the hero and draws the frame until confirm
// is pressed. The two work through the controller's fields: targetid has to be set before its
// first step, and setting alpha2 to 1 starts the flash. When the flash has faded the controller
// destroys itself, and the sequence waits for its Ref to become empty.
struct obj_zavuvo_move_char_controller : Object<obj_zavuvo_move_char_controller> {
    Ref<obj_heroparent> targetid;
    double alpha2 = 0;  // of the flash
    FIELDS(alpha2)

    obj_zavuvo_move_char_controller() {
        xscale = yscale = 2;
        alpha = 0;
    }
    void step() override {
        constexpr double pace = 4;
        alpha = std::min(1.0, alpha + 0.1);
        siner++;
        // The subtraction happens only during a flash, which fades from 1 in about 20 steps.
        // Returning here keeps the hero from being moved in the step that ends it.
        if (alpha2 > 0 && (alpha2 -= 0.05) <= 0) return destroy();
        // Opposite directions cancel out. The position is the hero's top left corner, so the size
        // is taken off the far limits: with the view at 0, y stops at 316 - 100 = 216.
        targetid->x = std::clamp(targetid->x + pace * (right_h() - left_h()), camerax(), camerax() + camerawidth() - width_of_hero);
        targetid->y = std::clamp(targetid->y + pace * (down_h() - up_h()), cameray(), cameray() + 316 - height_of_hero);
    }
    void draw() override {
        // Swings between -2 and 2 pixels. Taking it off the left and top and adding it to the
        // right and bottom makes the frame grow and shrink around the hero's middle.
        const double swing = 2 * std::sin(siner / 6.0), left = targetid->x - swing, top = targetid->y - swing;
        const double right = targetid->x + width_of_hero + swing, bottom = targetid->y + height_of_hero + swing;
        const draw::Keep keep;
        draw::state().alpha = alpha;
        draw::state().colour = colour::red;
        for (const int wider : {0, 1}) draw::rectangle(left - wider, top - wider, right + wider, bottom + wider, true);
        draw::sprite(spr_zavuvo_hands, 0, left, top, {xscale, yscale, 0, colour::white, alpha});
        draw::sprite(spr_zavuvo_hands, 1, right - 36, bottom - 34, {xscale, yscale, 0, colour::white, alpha});
        if (alpha2 <= 0) return;
        draw::state().alpha = alpha2;
        draw::state().colour = colour::white;
        ossafe_fill_rectangle(left, top, right, bottom);
    }

private:
    static constexpr double width_of_hero = 96, height_of_hero = 100;
    int siner = 0;
};

Sequence obj_zavuvo_enemy::portrait() {
    const bool daroz = chance::whole(0, 1) == 1;
    const Ref<obj_heroparent> hero = battle_hero(daroz ? "daroz" : "duzazi");
    const Ref<obj_zavuvo_move_char_controller> frame = make<obj_zavuvo_move_char_controller>(x, y);
    frame->targetid = hero;
    frame->depth = hero->depth - 1;
    // One frame passes before the first look at the button, so the press that led here can't take
    // the photo as well.
    do co_await frames(1);
    while (!button1_p());
    destroy_all<obj_writer>();
    if (daroz) {
        scr_speaker("daroz");
        msgset(0, stringsetloc("\\E2* Hey, don't take a -- achoo!!/%", "portrait_sneeze"));
        scr_battletext(*this);
        co_await all_read();
    }
    snd_play_volume(snd_camera_flash, 0.8);
    if (daroz) co_await says(stringsetloc("* Rororezu took a bad picture... it got a little embarrassed", "portrait_embarrassed"));
    frame->alpha2 = 1;
    while (frame) co_await frames(1);
    // By now the controller is gone, so its step can't move the hero away from the starting place
    // again.
    hero->x = hero->xstart;
    hero->y = hero->ystart;
}
