// A concert stage. The audience is loudest in the middle of the room. The band that Rova has freed from the office plays here.
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/trophies.hpp"
#include "core/view.hpp"
#include "flags/show.hpp"
#include "gfx/markers.hpp"
#include "gfx/masks.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/walking/player.hpp"
#include "party/recruits.hpp"
#include "pictures/far_halls.hpp"
#include "pictures/studio.hpp"
#include "pictures/vezuroror.hpp"
#include "text/talk.hpp"

namespace {

// The first is the limit of scr_ch3_violencecheck() from which no audience comes. The second is a
// value of flag_band_freed that keeps the band away just as 0 does.
constexpr int too_violent = 5, never_again = 20;
constexpr double stage_x = 320, stage_y = -20;
constexpr Colour in_the_light = rgb(57, 103, 210), in_the_dark = rgb(19, 34, 70), pool = rgb(133, 160, 232);

const Talk from_below = {"concert_stage", {"* (A stage.^1 The stairs to it are on the other side of the television.)"}};

struct Musician {
    draw::Point at;
    Sprite plays;
    bool mirrored;
    double pace;  // animation frames per frame
};
const Musician band[] = {{{380, 140}, spr_shadowman_sax_a, true, 0.2},
                         {{790, 140}, spr_shadowman_sax_a, false, 0.2},
                         {{580, 165}, spr_shadowman_dancewalk, false, 0.1},
                         {{460, 165}, spr_shadowman_spare, true, 0.2},
                         {{700, 165}, spr_shadowman_spare, false, 0.2}};

}  // namespace

// The room object makes the stage and sets plays right away. Without the band the stage is still
// drawn, but its timer stands at 0.
struct obj_dw_teevie_rhythm_bg : Object<obj_dw_teevie_rhythm_bg> {
    bool plays = false;  // true: the band plays, and the lights move
    FIELDS(plays)

    obj_dw_teevie_rhythm_bg() { depth = layer::stage_floor; }
    void draw() override {
        if (plays) bg_timer++;
        draw::sprite(spr_concert_stage, 0, x, y, {2, 2});
        {
            const draw::Keep keep;
            draw::state().blend = draw::blend::add;
            // The glow swings between alpha 0 and 0.2, once in about 38 frames. While the timer
            // stands still it stays at 0.1.
            draw::sprite(spr_concert_stage, 0, x, y, {.xscale = 2, .yscale = 2, .alpha = 0.1 + 0.1 * std::sin(bg_timer / 6.0)});
        }
        if (plays) draw_pools();
    }

private:
    int bg_timer = 0;

    // Draws three spots of light that sway over the stage.
    void draw_pools() const {
        constexpr double range = 45, boards_top = 268, boards_bottom = 300;
        // The spots sway up and down by about 11 pixels, a quarter of the range.
        const double middle = y + 296 + std::cos(bg_timer / 20.0) * range / 4;
        scr_draw_set_mask(true);
        // The mask is the strip of boards. The spots reach beyond it at times and are cut off
        // there.
        draw::rectangle(x, y + boards_top, x + 640, y + boards_bottom);
        scr_draw_in_mask_begin();
        {
            const draw::Keep keep;
            draw::state().colour = pool;
            draw::state().alpha = 0.7;
            // Three ellipses, 180 wide with gaps of 30. They start at 20, 230 and 440, and the
            // last ends at 620, within the 640 of the stage.
            for (int i = 0; i < 3; i++) draw::ellipse(x + 20 + 210 * i, middle - 20, x + 200 + 210 * i, middle + 10);
        }
        scr_draw_in_mask_end();
    }
};

struct obj_room_teevie_rhythm : Object<obj_room_teevie_rhythm> {
    bool makeshads = false, drawcrowd = false;
    double cheers = 0;  // volume, 0.5 to 1
    FIELDS(makeshads, drawcrowd, cheers)

    obj_room_teevie_rhythm() { depth = layer::standing_at(400); }

    void create() override {
        const double freed = global::flag[flag_band_freed];
        // All three must hold: Vezuroror isn't lost, and the flag is neither 0 nor 20.
        makeshads = !scr_enemylostcheck("vezuroror") && !same(freed, 0) && !same(freed, never_again);
        drawcrowd = scr_ch3_violencecheck() < too_violent;
        make<obj_dw_teevie_rhythm_bg>(stage_x, stage_y)->plays = makeshads;
        if (makeshads)
            for (const Musician& it : band) {
                const Ref<obj_marker> he = scr_dark_marker_animated(it.at.x, it.at.y, it.plays, it.pace);
                // Musicians further down get a smaller depth and stand in front: 999935 for y at
                // 165, against 999960 for 140.
                he->depth = 1000100 - it.at.y;
                if (it.mirrored) scr_flip(he, "x");
            }
        if (!drawcrowd) return;
        applause = snd_init("dazaze_audience.ogg");
        // Starts silent; step() sets the real volume from Rova's place every frame.
        playing = mus_loop_ext(applause, 0, 1);
    }

    // Full volume in the middle of the room, half of it from halfway to the doors on.
    void step() override {
        if (!drawcrowd) return;
        const double half = world::room_width() / 2;
        // In a room 1280 wide, Rova at 640 hears 1 and at 480 hears 0.75. At 100 it would be 0.16,
        // which is raised to 0.5.
        cheers = std::clamp(1 - std::abs(charaX() - half) / half, 0.5, 1.0);
        mus_volume(playing, cheers);
    }
    void clean_up() override {
        // The sound was loaded only if there is an audience, so drawcrowd must not change in
        // between.
        if (drawcrowd) snd_free(applause);
    }

    void draw() override {
        if (!drawcrowd) return;
        siner += 0.15;
        // The seats follow the camera by a fortieth of its way: with the camera at 400, left is
        // -70.
        const double left = scr_even(camerax() / 40) - 80;
        const auto wave = [this](double frequency, double shift = 0) { return std::sin(siner * frequency + shift); };
        row(8, [&](int i) { return Seat{spr_gameshow_crowd_a, left + 200 * i + 2 * wave(1), 450 + 8 * wave(4) + 2 * i, 0.1}; });
        row(7, [&](int i) { return Seat{spr_gameshow_crowd_a, left + 120 + 200 * i + 4 * wave(1), 470 + 6 * wave(2) + 2 * i, 0.1}; });
        // The shift by i puts neighbours out of step. In the rows without one, all guests sway
        // together.
        row(8, [&](int i) { return Seat{odd(i), left + 50 + 180 * i + 4 * wave(1, 10 * i), 438 + 8 * wave(0.1, 4 * i), 0.1}; });
        // Drawn last, so this row covers the others.
        row(9, [&](int i) { return Seat{odd(i + 1), left + 160 * i + wave(1), 450 + 4 * wave(2) + 2 * i, 0.4}; });
    }

private:
    // One guest of a row: the picture, the place before rounding, and how far its animation runs
    // ahead of siner.
    struct Seat {
        Sprite who;
        double x, y, ahead;
    };
    double siner = 0;
    Sound applause, playing;

    static Sprite odd(int i) { return i % 2 ? spr_gameshow_crowd_b : spr_gameshow_crowd_a; }
    // Guests near both ends of a row are darker.
    void row(int count, const auto& seat) const {
        for (int i = 0; i < count; i++) {
            const Seat it = seat(i);
            // In a row of 8 the shares are 0, 1/3, 2/3, 1, 1, 2/3, 1/3 and 0. The cap keeps the
            // middle of longer rows at 1.
            const double lit = std::min(1.0, std::min(i, count - i - 1) / 3.0);
            // Adding i lets neighbours show different pictures of the same animation.
            draw::sprite(it.who, siner + i + it.ahead, scr_even(it.x), scr_even(it.y), {2, 2, 0, merge_colour(in_the_dark, in_the_light, lit)});
        }
    }
};
