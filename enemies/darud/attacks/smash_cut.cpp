// A cut in the film: stairs of lightning rise from below the box or come down from above, on one side of it.
#include "battle/bullets/patterns.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "gfx/shake.hpp"
#include "pictures/suits.hpp"
#include "sounds/impacts.hpp"

namespace {

struct SmashCut : Pattern {
    int last_side = 0;

    void begin(obj_dbulletcontroller& it) override { it.btimer = 0; }
    void frame(obj_dbulletcontroller& it) override {
        constexpr int first = 10, every = 26, strikes = 27, bolts = 5, lives = 70;  // frames
        constexpr double away = 140;
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (!box) return;
        const int t = static_cast<int>(it.btimer);
        if (t == strikes) {
            scr_shakescreen();
            snd_play_pitch(snd_sword, 0.6);
        }
        if (t % every != first) return;
        const int from = randomsign();  // above or below
        int side = randomsign();
        for (int tries = 0; tries < 2 && side == last_side; tries++) side = randomsign();
        last_side = side;
        for (int i = 0; i < bolts; i++) {
            const Ref<obj_regularbullet> bolt =
                it.launch(spr_smash_bolt, box->x + (70 - 16 * i) * side, box->y + away * from, {.way = 90.0 * from, .speed = 2 - i / 4.0, .friction = -0.08});
            if (!bolt) return;
            bolt->frame_speed = 0.25;
            bolt->yscale = from;
            bolt->grazepoints = 1.7;
            scr_lerpvar(bolt, &Instance::alpha, 0, 1, 8);
            scr_script_delayed(bolt, lives - 17, [bolt] { scr_lerpvar(bolt, &Instance::alpha, 1, 0, 17); });
            scr_doom(bolt, lives);
        }
    }
};
const PatternOf<SmashCut> smash_cut(126);

}  // namespace
