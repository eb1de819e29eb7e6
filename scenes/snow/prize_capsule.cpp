/*
 * Shows a sleeper in a glass ball that can sparkle, be tugged about and break open. Other code
 * sets the public fields; step() turns them into sparkles, shaking and lurches, and draw() paints
 * the result. open() starts a change of `opening` from 0 to 1, from which draw() derives the
 * flight and fading of the glass and the chair's shadow.
 */
#include "scenes/snow/prize_capsule.hpp"

#include "core/timed.hpp"
#include "gfx/afterimages.hpp"
#include "pictures/effects.hpp"
#include "pictures/snow.hpp"
#include "pictures/studio.hpp"

namespace {
enum Glass { upper = 1, behind_rovire = 2, lower = 3 };  // pictures of the ball
constexpr double flies_off = 80, chair_foot = 54;        // pixels
constexpr int opens_in = 12, sparkle_every = 4, lurch_every = 40;
}  // namespace

obj_ch3_PTB02_rovire::obj_ch3_PTB02_rovire() {
    sprite = spr_rovire_asleep;
    xscale = yscale = 2;
    frame_speed = 0;
}

void obj_ch3_PTB02_rovire::open() { scr_lerpvar(this, &obj_ch3_PTB02_rovire::opening, 0, 1, opens_in, ease::quad, ease::in); }

void obj_ch3_PTB02_rovire::step() {
    timer++;
    if (floats && timer % sparkle_every == 0) {
        const Ref<obj_afterimage> sparkle = make<obj_afterimage>(x + chance::between(-60, 60), y + 56);
        sparkle->sprite = spr_shine;
        sparkle->frame_speed = 0.25;
        sparkle->xscale = sparkle->yscale = 2;
        sparkle->alpha = 2;
        sparkle->gravity = 0.25;
        sparkle->depth = depth - 10;
    }
    // Shakes by up to a pixel on even frames and returns to the middle on odd ones.
    shake_x = pulled && timer % 2 == 0 ? chance::whole(-1, 1) : 0;
    shake_y = pulled && timer % 2 == 0 ? chance::whole(-1, 1) : 0;
    // The friction uses up the speed within three frames, so she moves in short jerks, one every
    // 40 frames.
    if (pulled && timer % lurch_every == 0) hspeed = 6, friction = 2;
}

void obj_ch3_PTB02_rovire::draw() {
    {
        const draw::Keep keep;
        draw::state().colour = colour::black;
        draw::state().alpha = shadow_alpha;
        draw::ellipse(x - 40, y + shadow_y, x + 40, y + shadow_y + 20);
    }
    {
        const draw::Keep keep;  // the chair's shadow, a little to the right like all shadows
        draw::state().colour = colour::black;
        draw::state().alpha = 0.3 * opening;
        // Above `lands_at` the shadow stays on the snow at 178 + 54 = 232; further down it follows
        // her.
        const double snow = std::max(y, lands_at) + chair_foot;
        draw::ellipse(x - 48, snow, x + 66, snow + 20);
    }
    // Half open, at 0.5, the pieces are 40 pixels off both ways and half transparent. One piece is
    // drawn before her and two after, so that she sits inside the ball.
    const double glass = 1 - opening, off = flies_off * opening;
    draw::sprite(spr_dw_tv_gachaball_transparent, behind_rovire, x + off, y + off, {2, 2, 0, colour::white, glass});
    draw::sprite(opening > 0 ? sprite : spr_rovire_in_glass, 0, x + shake_x, y + chair_foot + shake_y, {2, 2});
    draw::sprite(spr_dw_tv_gachaball_transparent, upper, x - off, y - off, {2, 2, 0, colour::white, glass});
    draw::sprite(spr_dw_tv_gachaball_transparent, lower, x + off, y + off, {2, 2, 0, colour::white, glass});
}
