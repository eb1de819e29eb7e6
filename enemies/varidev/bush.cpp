// Varidev's bush. When the player comes close, Varidev leaps out and runs towards the player.
#include "battle/roaming/roaming.hpp"
#include "core/sounds.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/scenery/solids.hpp"
#include "pictures/varidev.hpp"
#include "sounds/walking.hpp"

struct obj_varidev_bush : Object<obj_varidev_bush> {
    bool jumped_out = false;
    FIELDS(jumped_out)

    obj_varidev_bush() {
        sprite = spr_varidev_bush;
        xscale = yscale = 2;
        visible = false;
    }
    void create() override { scr_depth(this); }
    void step() override {
        constexpr double near_bush = 90;  // pixels to each side
        const Ref<obj_mainchara> player = the<obj_mainchara>();
        // Compares the middles of both figures, not their left edges: a player 38 wide at x 300
        // and a bush 80 wide at x 250 are 319 - 290 = 29 pixels apart, which is near enough. A
        // player above the bush's y doesn't set it off.
        if (jumped_out || !player || player->y < y || std::abs(player->x + player->width() / 2 - x - width() / 2) > near_bush) return;
        // Stays true, so that a bush lets out a single Varidev.
        jumped_out = true;
        visible = true;
        snd_play(snd_leaves);
        snd_play_pitch(snd_leaves, 0.8);
        leap();
    }

private:
    void leap() const {
        constexpr int encounter = 16, leaps_out = 10;
        const Ref<obj_chaseenemy> it = make<obj_chaseenemy>(x, y);
        it->depth = depth - 1;
        it->sprite = spr_varidev_overworld;
        it->touchsprite = spr_varidev_touched;
        it->myencounter = encounter;
        it->blind = 1;  // he runs straight on, and doesn't chase the player
        it->pacetype = leaps_out;
        it->vspeed = 16;
    }
};

// A Varidev that only wanders about and starts no battle.
struct obj_dw_varidev_outline : Object<obj_dw_varidev_outline> {
    int left = 0;  // frames
    bool walks = false;
    FIELDS(left, walks)

    obj_dw_varidev_outline() {
        sprite = spr_varidev_overworld;
        xscale = yscale = 2;
        frame_speed = 0;
    }
    void end_step() override {
        scr_depth(this);
        // Goes back to the place before this step and turns round, so that it doesn't stay stuck
        // in the block.
        if (touching<obj_solidblock>(*this)) {
            x = xprevious, y = yprevious;
            direction += 180;
        }
        // left starts at 0, so the first step already switches from standing to walking.
        if (--left > 0) return;
        walks = !walks;
        // walks has just been switched, so this is the length of the new state: 30 to 59 frames of
        // walking, or 30 to 209 of standing.
        left = 30 + static_cast<int>(chance::below(walks ? 30 : 180));
        speed = walks ? 1 : 0;
        if (walks) direction = 90 * chance::whole(0, 3);
        frame_speed = walks ? 0.1 : 0;
        // Slow animation leaves fractions behind, so it comes to rest on a whole frame.
        if (!walks) frame = std::round(frame);
    }
};
