// Dizura circles the soul, without any effect. He only appears with [Ctrl+Shift+I] where patterns are tested.
#include "battle/bullets/soul.hpp"
#include "core/directions.hpp"
#include "core/instances.hpp"
#include "pictures/cast.hpp"

struct obj_dizuraSPIN : Object<obj_dizuraSPIN> {
    enum Mode { rings_the_soul, turns_on_himself, rolls_round, floats_round };
    int mode = rings_the_soul;
    FIELDS(mode)

    obj_dizuraSPIN() {
        sprite = spr_dizura_dt;
        frame_speed = 0;
        xscale = yscale = 2;
    }
    void step() override {
        constexpr Sprite sides[] = {spr_dizura_dt, spr_dizura_lt, spr_dizura_ut, spr_dizura_rt};
        constexpr int frames_a_side = 5;
        constexpr double pace = 6, radius = 50;  // degrees per frame; pixels
        // Runs from 0 to 19, five frames for each side. At 7 the division below gives 1, the
        // picture that looks left.
        spintimer = (spintimer + 1) % (frames_a_side * 4);
        sprite = sides[spintimer / frames_a_side];
        const Ref<obj_heart> soul = the<obj_heart>();
        // Comes before the check for the soul because this mode needs none. The other three circle
        // the soul's centre.
        if (mode == turns_on_himself) scr_pivotoncenter(this, pace);
        if (!soul) return;
        const double middle_x = soul->centre_x(), middle_y = soul->centre_y();
        if (mode == rings_the_soul) {
            // Half his size is taken off so that his middle, and not his corner, lies on the
            // circle.
            scr_fixedorbit(this, middle_x - width() / 2, middle_y - height() / 2, direction - 90 + pace, radius);
            // Six degrees a frame bring the direction round once in 60 frames.
            direction += pace;
        }
        if (mode == rolls_round) scr_rotatearoundpoint(this, middle_x, middle_y, pace);
        if (mode == floats_round) scr_orbitaroundpoint(this, middle_x - width() / 2, middle_y - height() / 2, pace);
        // When he rings the soul he stays upright; in the other modes he leans with his direction.
        if (mode != rings_the_soul) angle = direction;
    }

private:
    int spintimer = 0;
};
