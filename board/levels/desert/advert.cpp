// An advertisement over the oasis's screen, in which Duzazi drowns. Once the oasis is dry, it is shown again, and he sinks into the sand. It ends
// early when the board scrolls, a battle begins or the game is over, and is hidden while a text box is at the top.
#include <algorithm>

#include "board/camera.hpp"
#include "board/screen_event.hpp"
#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "flags/show.hpp"
#include "pictures/studio.hpp"
#include "text/dialoguer.hpp"

struct obj_gameover_minigame;
struct obj_gameshow_battlemanager;

namespace {
constexpr double right_of_board = 469, below_points = 66;
// The times fit the lengths of the fades in `play()`: Duzazi fades for 8 frames from 318 and is
// gone at 326, just before the closing at 327, whose 25 frames end at 352. Changing one of them
// means checking the others.
constexpr int appears_at = 18, duzazi_leaves_at = 318, closes_at = 327, over_at = 352;  // frames
constexpr Text he_drowns{"HE CAN'T SWIM!#CALL NOW!", "board1_advert"}, he_sinks{"STILL SINKING!#CALL NOW!", "board1_advert_dry"};
}  // namespace

// Several factors are multiplied into what is seen: `alpha` fades the whole advertisement in and
// out, `opacity` hides it under a text box, `duzazialpha` fades Duzazi and the words, and
// `fgalpha` switches the front of the scene on and off.
struct obj_gameshow_drowningDuzazi_ad : Object<obj_gameshow_drowningDuzazi_ad> {
    enum { playing, leaving };
    int con = playing, timer = 0;
    double fgalpha = 0, duzazialpha = 0;
    FIELDS(con, timer, fgalpha, duzazialpha)

    obj_gameshow_drowningDuzazi_ad() {
        depth = layer::letters;
        alpha = 0;
    }

    void draw() override {
        // The clock runs in `draw()` and goes on while a text box hides the picture, so hiding
        // doesn't lengthen the advertisement. `opacity` needs five frames from one end to the
        // other.
        timer++;
        opacity = std::clamp(opacity + (is_over_words() ? -0.2 : 0.2), 0.0, 1.0);
        if (con == playing) play();
        const bool sinks = global::flag[flag_oasis_dry] == 1;  // into the sand
        // In the sand he goes down steadily: 6 pixels above his place at the start, level with it
        // at frame 84, and almost 17 below it at 318. In the sea he bobs 6 pixels up and down and
        // drifts 4 to either side, more slowly.
        const double up = sinks ? timer / 14.0 - 6 : 6 * std::sin(timer / 15.0), aside = sinks ? 0 : 4 * std::sin(timer / 60.0);
        // Back, Duzazi, front: the order lets the front cover the lower part of him as he goes
        // down.
        draw::sprite(sinks ? spr_gameshow_drowningDuzazi_sand : spr_gameshow_drowningDuzazi_sea, 0, x, y, {1, 1, 0, colour::white, alpha * opacity});
        draw::sprite(spr_gameshow_drowningDuzazi_duzazi, timer / 6.0, x + 97 + aside, y + 20 + up, {1, 1, 0, colour::white, alpha * opacity * duzazialpha});
        draw::sprite(sinks ? spr_gameshow_drowningDuzazi_sand_front : spr_gameshow_drowningDuzazi_sea_front, 0, x, y,
                     {1, 1, 0, colour::white, alpha * opacity * fgalpha});
        write(sinks ? he_sinks : he_drowns);
    }

private:
    double opacity = 1;

    static bool is_over_words() {
        for (const obj_textbox& it : each<obj_textbox>())
            if (it.at_top()) return true;
        return false;
    }

    void write(const Text& plea) const {
        const draw::Keep keep;
        draw::state().font = scr_loc_get_font("8bit");
        draw::state().alpha = alpha * opacity * duzazialpha;
        const std::string text = string_hash_to_newline_ex(plea());
        // The dark text is drawn first and one pixel lower, so that it shows as a shadow under the
        // white.
        for (const auto& [down, ink] : {std::pair(1, rgb(20, 30, 90)), std::pair(0, colour::white)}) {
            draw::state().colour = ink;
            draw::text(x + 44, y + 4 + down, text, {.xscale = 0.5, .yscale = 0.5, .line_height = 20});
        }
    }

    // The steps compare `timer` for equality, so each starts its fade once. This relies on
    // `draw()` adding exactly 1 before each call.
    void play() {
        using Ad = obj_gameshow_drowningDuzazi_ad;
        if (timer == 1) scr_lerpvar(this, &Instance::alpha, 0, 1, 15, ease::quad);
        if (timer == appears_at) {
            fgalpha = 1;
            scr_lerpvar(this, &Ad::duzazialpha, 0, 1, 8, ease::quad, ease::in);
        }
        if (timer == duzazi_leaves_at) scr_lerpvar(this, &Ad::duzazialpha, 1, 0, 8, ease::quad);
        if (timer == closes_at) {
            fgalpha = 0;
            scr_lerpvar(this, &Instance::alpha, 1, 0, 25, ease::quad);
        }
        if (timer >= over_at) return destroy();
        const Ref<obj_board_camera> camera = the<obj_board_camera>();
        const bool is_quiet = !exists<obj_gameshow_battlemanager>() && !exists<obj_gameover_minigame>();
        // Without a camera the board counts as standing still. Anything that gets past this line
        // ends the advertisement early.
        if ((!camera || camera->shift == Shift::none) && is_quiet) return;
        // With `con` changed, `draw()` no longer calls `play()`, so this runs once. Fades under
        // way are cancelled before the new ones begin, or both would write the same values. The
        // new ones start from the present values to avoid a jump, and the object lives just as
        // long as the 15 frames of the longer one.
        con = leaving;
        cancel_timed(this);
        fgalpha = 0;
        scr_lerpvar(this, &Ad::duzazialpha, duzazialpha, 0, 5, ease::quad);
        scr_lerpvar(this, &Instance::alpha, alpha, 0, 15, ease::quad);
        scr_doom(this, 15);
    }
};

struct obj_b1advert : Object<obj_b1advert, obj_board_event> {
    void entered() override {
        // `has_sunk` is set only on an entry with the oasis dry. Entering twice before that and
        // twice after it shows the advertisement on the first and third entries. If the oasis is
        // already dry on the first visit, that single showing uses up both reasons.
        const bool has_news = global::flag[flag_oasis_dry] == 1 && !std::exchange(has_sunk, true);
        if (visit == 1 || has_news) make<obj_gameshow_drowningDuzazi_ad>(camerax() + right_of_board, cameray() + below_points);
    }

private:
    bool has_sunk = false;
};
