// Bounce the ball: an umbrella over the soul must keep it up twelve times, between two walls of televisions that show temperatures.
#include "battle/back.hpp"
#include "battle/bullets/soul.hpp"
#include "battle/state.hpp"
#include "core/autoplay.hpp"
#include "core/colours.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "enemies/darud/host.hpp"
#include "enemies/weather/umbrella.hpp"
#include "gfx/afterimages.hpp"
#include "pictures/cast.hpp"
#include "pictures/props.hpp"

namespace {

// The box and the umbrella are both made at this point, so the umbrella starts in the middle of
// the box.
constexpr double box_x = 320, box_y = 200;  // relative to the view
constexpr int bounces_wanted = 12;

}  // namespace

// --- The weather on both sides -----------------------------------------------------------------------------------------------------------------

struct obj_umbrella_tv : Object<obj_umbrella_tv> {
    int temp = 80, temp2 = 0;
    bool hot = false;

    obj_umbrella_tv() { xscale = yscale = 2; }
    // Calling the alarm by hand gives the first random offset at once and starts the repetition,
    // since alarm0() sets itself again every 30 frames.
    void create() override { alarm0(); }
    void alarm0() override {
        temp2 = chance::whole(0, 8);
        alarm[0] = 30;
    }
    void draw() override {
        // Panes that leave on one side come back on the other. A column has four panes 160 apart,
        // 640 in all. With a view 480 high, `round` is 642, so the gaps stay nearly even after a
        // jump.
        const double top = cameray(), round = cameraheight() + 162;
        if (vspeed < 0 && y < top - 174) y += round;
        if (vspeed > 0 && y > top + cameraheight()) y -= round;
        const int shown = temp + temp2;
        // The ink runs from cyan over white (50) and yellow (80) to red (120). A reading of 25
        // lies halfway between cyan and white, and 110 is three quarters of the way from yellow to
        // red. Above 120 the share is capped at 1.
        const Colour ink = shown < 50   ? merge_colour(colour::cyan, colour::white, shown / 50.0)
                           : shown < 80 ? merge_colour(colour::white, colour::yellow, (shown - 50) / 30.0)
                                        : merge_colour(colour::yellow, colour::red, std::min(1.0, (shown - 80) / 40.0));
        draw_self();
        draw::sprite(hot ? spr_weather_sun : spr_weather_snow, 0, x + 60, y + 60, {hot ? -2.0 : 2.0, 2, 0, ink});
        const draw::Keep keep;
        scr_loc_set_draw_font("main");
        draw::state().align = draw::Align::centre;
        draw::state().colour = ink;
        draw::text(x + 60, y + 84, fmt::format("{}", shown), {2, 1});
    }
};

// --- The ball ----------------------------------------------------------------------------------------------------------------------------------

struct obj_ball_on_air : Object<obj_ball_on_air, obj_dezoda_bouncingbullet> {
    Ref<obj_darud_game> game;
    bool counts = false;         // true: shows how many bounces are left
    bool holds_channel = false;  // true: the channel doesn't change before the ball has landed

    void create() override {  // without Parent::create(), which would destroy it: while surfing, the ball is made before the soul
        game = the<obj_darud_zoom>()->game;
        // The number of balls is part of the sum, so two balls thrown together get different
        // pictures. The number of games played swaps which picture comes first.
        if ((game->times_played() + count<obj_ball_on_air>()) % 2 == 0) sprite = spr_ball_rerozi;
    }
    void step() override {
        Parent::step();
        // The hold is asked for again in each step until the ball has landed, so no code has to
        // release it afterwards.
        if (holds_channel && !has_landed && game) game->hold_channel(2);
    }
    void hits() override {
        // Once the game is leaving, a ball that still flies can neither hit nor, in bounced(),
        // score.
        if (game && !game->is_leaving()) Parent::hits();
    }
    void bounced(int times) override {
        constexpr int worth[] = {3, 2, 2, 2, 3};
        // The worth repeats every five bounces: `times` 5 gives 3 points again, and 7 gives 2.
        if (game && !game->is_leaving()) scr_darud_add_score(worth[times % 5]);
    }
    void has_stayed_up() override {
        if (game) game->over();
    }
    void draw() override {
        draw_self();
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (!counts || !box) return;
        const draw::Keep keep;
        scr_loc_set_draw_font("mainbig");
        draw::state().align = draw::Align::centre;
        // The dark copy, two pixels off, must be drawn first, because it is the shadow under the
        // light number.
        for (const auto& [off, ink, clear] : {std::tuple{2, colour::dark_grey, 0.6}, {0, colour::light_grey, 1.0}}) {
            draw::state().colour = ink;
            draw::state().alpha = clear;
            draw::text(box->x + off, gt_maxy() - 8 + off, fmt::format("{}", bounce_count), {4, 2});
        }
    }
};

struct obj_ball_game : Object<obj_ball_game, obj_darud_game>, KeyHints {
    // The order matters: the walls take their depth from the box, and the balls take their x from
    // it, so the box has to exist before both. While surfing, two balls fly at once. Otherwise
    // step() throws a single one later.
    void begin() override {
        back = make<obj_battleback>(x, y);
        back->alpha = 1;
        box = make<obj_growtangle>(x + box_x, y + box_y);
        scr_moveheart();
        umbrella = make<obj_dezoda_umbrella>(x + box_x, y + box_y);
        build_walls();
        if (surfing()) throw_two();
    }
    void step() override {
        constexpr int first_ball = 20;  // frames on the air
        // The timer only advances on the air and outside surfing, because the tests before it cut
        // the expression short. The comparison with `==` lets the ball come exactly once.
        if (!surfing() && is_on_air() && ++timer == first_ball)
            if (const Ref<obj_ball_on_air> only = ball(10)) only->counts = true;
    }
    // A ball that hits the soul counts as a miss. It costs no hit points at once.
    bool takes_hit() override {
        missed();
        return true;
    }
    std::string hold() const override { return below_lowest_ball(); }
    void clean_up() override {
        // The game keeps no references to panes and balls, so they go by type. The back, the box
        // and the umbrella go by reference, each tested because it may be gone already.
        destroy_all<obj_umbrella_tv>();
        destroy_all<obj_dezoda_bouncingbullet>();
        destroy_all<obj_regularbullet>();
        destroy_all<obj_afterimage>();
        destroy_all<obj_heart>();
        for (const Ref<>& it : {Ref<>(back), Ref<>(box), Ref<>(umbrella)})
            if (it) it->destroy();
    }

private:
    int timer = 0;
    Ref<obj_battleback> back;
    Ref<obj_growtangle> box;
    Ref<obj_dezoda_umbrella> umbrella;

    void build_walls() const {
        constexpr int hot[] = {110, 110, 110, 110, 110, 120, 97, 120}, cold[] = {2, 2, 24, 2, 24, 45, 45, 45};
        // Even panes stand in the outer hot and the inner cold column, odd ones 80 further right.
        // For i = 3 the hot pane is at (160, -80) with 110 degrees, and the cold one at (500, 0)
        // with 2. Hot panes sink and cold ones rise.
        for (int i = 0; i < 8; i++) {
            const double aside = i % 2 == 0 ? 0 : 80, high = -320 + 80 * i;
            wall(80 + aside, high, hot[i], true);
            wall(420 + aside, high + 80, cold[i], false);
        }
    }
    void wall(double at_x, double at_y, int temp, bool hot) const {
        const Ref<obj_umbrella_tv> it = make<obj_umbrella_tv>(x + at_x, y + at_y);
        it->sprite = spr_glass_pane;
        it->temp = temp;
        it->hot = hot;
        it->vspeed = hot ? 2 : -2;
        // A greater depth lies further back, so the panes stay behind the box.
        it->depth = box->depth + 1;
    }

    Ref<obj_ball_on_air> ball(double high) {
        // The ball starts at most 30 pixels to either side of the box's middle. The result can be
        // empty, so callers test it before they set anything.
        const Ref<obj_ball_on_air> made = make<obj_ball_on_air>(box->x - 30 + chance::whole(0, 60), y + high);
        if (!made) return made;
        made->difficulty = 2;
        made->bounce_count = bounces_wanted;
        made->damage = 55;
        made->target = aim::decided_now;
        made->grazepoints = 3;
        made->timepoints = 1;
        made->colour = !surfing() && times_flawless() > 0 ? colour::yellow : obj_dezoda_bouncingbullet::silver;
        return made;
    }
    void throw_two() {
        // Negative speeds go up. The ball that starts lower gets the stronger throw, so the two
        // don't move in step. `counts` stays false, so neither shows a number.
        for (const auto& [high, up] : {std::pair{130.0, -10.0}, {90.0, -8.0}})
            if (const Ref<obj_ball_on_air> it = ball(high)) {
                it->vspeed = up;
                it->hspeed = (2 + chance::below(3)) * randomsign();
                it->holds_channel = true;
            }
    }
};

const Game bounce{{.number = 162, .name = "ball", .title = {"BOUNCE THE BALL!", "host_game_ball"}, .time_limit = 300, .object_type = &type_of<obj_ball_game>}};
