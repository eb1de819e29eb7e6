/*
 * Writes the words of a bonus into the arena, one letter of each word per frame, and after a pause
 * the number. The chain object is just the writer: it makes a separate object for each letter and
 * is gone after the last digit. From then on each letter hops, wobbles and falls flat by itself.
 * Both kinds vanish at once when the arena is over.
 */
#include "minigames/arena/words.hpp"

#include "core/colours.hpp"
#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "minigames/arena/arena.hpp"

namespace {
constexpr double letter_width = 20;
constexpr int before_bonus = 15;  // frames
constexpr draw::Point bonus_place{-30, -55};
}  // namespace

struct obj_zidoduduru_perfect_chain_letter : Object<obj_zidoduduru_perfect_chain_letter> {
    std::string letter;
    double display_x = 0, display_y = 0;  // on the screen

    void create() override {
        yscale = 0;
        alarm[0] = stays_for;
    }
    void alarm0() override { falls_flat = true; }

    void step() override {
        rise -= 0.5;
        if (arena_is_over()) return destroy();
        if (!falls_flat) {
            // A hop takes 12 frames: draw() uses the sine of this value, which is 0 at both ends
            // and 1 halfway, 48 pixels up.
            hop = scr_approach(hop, M_PI, M_PI / 12);
            yscale = scr_approach(yscale, 1, 1.0 / 12);
        } else if (yscale = scr_approach(yscale, 0, 0.125); same(yscale, 0)) {
            destroy();
        }
    }

    void draw() override {
        constexpr double hop_height = 48, wobble = 6;
        // The place is kept relative to the view and the camera is added anew, so letters stay put
        // on the screen while the view moves.
        const double left = camerax() + display_x, top = cameray() + display_y - std::sin(hop) * hop_height + rise;
        const draw::TextLook look{.xscale = 1, .yscale = yscale, .angle = std::sin(global::time * 0.1) * wobble};
        const draw::Keep keep;
        scr_loc_set_draw_font("8bit");
        draw::state().align = draw::Align::centre;
        draw::state().valign = draw::Valign::bottom;
        const auto put = [&](Colour ink, std::initializer_list<draw::Point> places) {
            draw::state().colour = ink;
            for (const draw::Point& it : places) draw::text(left + it.x, top + it.y, letter, look);
        };
        put(colour::red, {{-2, 0}, {-2, -2}, {0, -2}, {2, -2}});
        put(colour::dark_red, {{2, 0}, {2, 2}, {0, 2}, {-2, 2}});
        // Yellow comes last, to lie on top of both edges.
        put(colour::yellow, {{0, 0}});
    }

private:
    static constexpr int stays_for = 64;  // frames
    double hop = 0, rise = 0;
    bool falls_flat = false;
};

void obj_zidoduduru_perfect_chain::create() {
    letters1 = letters_of(upper()), letters2 = letters_of(lower());
    xoff = x - camerax(), yoff = y - cameray();
}

void obj_zidoduduru_perfect_chain::write(char32_t letter, double dx, double dy) const {
    const Ref<obj_zidoduduru_perfect_chain_letter> it = make<obj_zidoduduru_perfect_chain_letter>(x + dx, y + dy);
    it->letter = utf8_of(Letters(1, letter));
    it->display_x = xoff + dx, it->display_y = yoff + dy;
    it->depth = depth;
}

void obj_zidoduduru_perfect_chain::step() {
    if (arena_is_over()) return destroy();
    const auto at = static_cast<std::size_t>(timer++);
    const auto next_of = [&](const Letters& word, double dy) {
        const double middle = (static_cast<double>(word.size()) + 1) / 2;
        // timer is already one ahead of at, which centres the word: the seven letters of PERFECT
        // run from (1 - 4) * 20 = -60 to 60.
        if (at < word.size()) write(word[at], (timer - middle) * letter_width, dy);
    };
    next_of(letters1, -letter_width);
    next_of(letters2, 0);
    // With seven letters the first digit comes when timer is 22. bonus must have at least one
    // character, as it is read before the test for its end.
    const int digit = timer - static_cast<int>(std::max(letters1.size(), letters2.size())) - before_bonus;
    if (digit < 0) return;
    write(bonus[static_cast<std::size_t>(digit)], bonus_place.x + digit * letter_width, bonus_place.y);
    if (digit + 1 == static_cast<int>(bonus.size())) destroy();
}
