// Dodge: the party hides in the train, and a giant host rides beside it. He marks windows, and shoots at each of them a moment later.
#include "core/autoplay.hpp"
#include "core/numbers.hpp"
#include "core/one_of.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "enemies/darud/games/ride.hpp"
#include "enemies/darud/host.hpp"
#include "gfx/shake.hpp"
#include "minigames/shootout/window.hpp"
#include "pictures/host.hpp"
#include "pictures/shootout.hpp"
#include "sounds/battle.hpp"
#include "sounds/things.hpp"
#include "sounds/west.hpp"

namespace {

constexpr int shoots_after = 18;                // frames after a mark
constexpr int marks_from = 40, mark_every = 3;  // value of `timer` at a pattern's first mark; frames from one mark to the next
constexpr int decides_at = 39, next_begins_at = 16;
constexpr int last_long_one = 190, last_one = 220;  // by the game's clock

// The order in which windows are marked: "a" is the upper left one, "i" the lower right one.
constexpr std::string_view short_ones[] = {"aei", "adg", "beh", "cfi", "ceg", "abc", "def", "ghi", "bdefh", "acegi"};
// For each of the party's windows, from "a" on: indices of the short patterns that the host can choose. Of these, only 6 leaves out the party (at "c").
constexpr std::string_view aimed_at[] = {"019", "258", "3456", "168", "024689", "368", "1479", "278", "0379"};
constexpr std::string_view middle_top_bottom = "defabcghi";
constexpr std::string_view long_ones[] = {"cfiadgbeh", middle_top_bottom, middle_top_bottom, "abcghidef", "efihgdabc",
                                          "cbadghife", "edabcfihg",       middle_top_bottom, "ghiabcdef"};

}  // namespace

struct obj_shootout_big_darud : Object<obj_shootout_big_darud> {
    Ref<obj_ride_on_air> ride;
    int firefx = 0;  // frames of gun smoke left

    obj_shootout_big_darud() {
        sprite = spr_shootout_big_darud;
        xscale = yscale = 2;
    }
    void step() override {
        if (!ride) return destroy();
        const double clock = the<obj_darud_minigame_ui>()->timer;
        const bool long_ones_are_over = clock > last_long_one;
        if (long_ones_are_over) is_long = false;
        if (++timer == decides_at && !is_long) marks = at_the_party();
        const int next = timer - marks_from;
        if (next < 0 || next % mark_every != 0 || next / mark_every >= std::ssize(marks)) return;
        mark(marks[next / mark_every]);
        if (next / mark_every + 1 == std::ssize(marks) && clock <= last_one) choose_next();
    }
    void draw() override {
        x = camerax() + 20;
        y = ystart + 3 * std::sin(++siner / 6.0);
        if (firefx > 0) firefx--, draw::sprite(spr_darud_shooutout2, 0, x + 260, y + 150, {2, 2, 0, colour::white, 0.8});
        draw_self();
    }
    void begin_at(int when) { timer = when; }

private:
    int timer = -13, siner = 0;
    std::string_view marks = short_ones[0];
    bool is_long = false;
    int patterns = 0;  // counts short patterns; at 4 a long one follows

    std::string_view at_the_party() const { return short_ones[chance::one_of(aimed_at[ride->current_window_column + 3 * ride->current_window_row]) - '0']; }
    // The first long pattern comes after four short ones, the others after two each.
    void choose_next() {
        constexpr int shorts_at_first = 4, shorts_between = 2;
        timer = next_begins_at;
        patterns = is_long ? shorts_at_first - shorts_between : patterns + 1;
        is_long = patterns == shorts_at_first;
        const std::string_view before = marks;
        if (is_long)
            while (marks == before) marks = chance::one_of(long_ones);
    }
    void mark(char window) const;
};

struct obj_shootout_darud_reticle : Object<obj_shootout_darud_reticle> {
    Ref<obj_shootout_window> window;
    Ref<obj_shootout_big_darud> shooter;
    int timer = 0;

    obj_shootout_darud_reticle() {
        sprite = spr_shootout_reticle2;
        frame_speed = 0.25;
        xscale = yscale = 2;
    }
    void create() override { snd_play(snd_west_lock, 0.6, 1.6); }
    void draw() override {
        if (!window || !shooter || !shooter->ride) return destroy();
        x = window->x;
        y = window->y;
        draw_self();
        if (++timer < shoots_after) return;
        if (shooter->ride->is_on() && shooter->ride->invtimer <= 0) shoot();
        destroy();
    }

private:
    void shoot() const {
        constexpr int safe_for = 20;  // frames after a hit
        constexpr double worth[] = {2, 1, 1};
        obj_ride_on_air& ride = *shooter->ride;
        shooter->firefx = 2;
        window->shaketimer = 10;
        snd_play(snd_gunshot_b);
        if (!window->partypopout) return scr_darud_add_score(worth[ride.hits++ % 3]);
        snd_play(snd_hurt);
        ride.party_takes_hit();
        ride.invtimer = safe_for;
    }
};

void obj_shootout_big_darud::mark(char window) const {
    const int which = window - 'a';
    const Ref<obj_shootout_darud_reticle> it = make<obj_shootout_darud_reticle>(x, y);
    it->window = ride->windows[which % 3][which / 3];
    it->shooter = this;
    it->depth = depth - 1;
}

struct obj_duck_game : Object<obj_duck_game, obj_ride_game>, KeyHints {
    void begin() override {
        constexpr int at_once = 30;
        ride_out(shootout::from_host);
        const Ref<obj_shootout_big_darud> host = make<obj_shootout_big_darud>(x, y + 90);
        host->depth = the<obj_darud_minigame_ui>()->depth + 1;
        host->ride = ride;
        if (surfing()) host->begin_at(at_once);
    }
    // For automatic players: moves to the window that is safe for the longest time.
    std::string hold() const override {
        constexpr std::string_view columns[] = {"left ", "", "right "}, rows[] = {"up", "", "down"};
        std::string best;
        int longest = -1;
        for (int column = 0; column < 3; column++)
            for (int row = 0; row < 3; row++) {
                int safe = 2 * shoots_after + (column == 1 && row == 1);
                for (const obj_shootout_darud_reticle& it : each<obj_shootout_darud_reticle>())
                    if (it.window == ride->windows[column][row]) safe = shoots_after - it.timer;
                if (safe > longest) longest = safe, best = std::string(columns[column]) + std::string(rows[row]);
            }
        return best;
    }
};

const Game dodge{{.number = 164,
                  .name = "duck",
                  .title = {"DODGE!", "host_game_duck"},
                  .title_speed = 2,
                  .time_limit = 252,
                  .clock = 270,
                  .display = {.top_band = 20, .bottom_band = 385},
                  .object_type = &type_of<obj_duck_game>}};
