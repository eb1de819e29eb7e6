// Room T: a wall of screens that repeat the rank's name, and a book that explains it. All figures before the wall are dark.
#include "core/controls.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "engine/chance.hpp"
#include "flags/plot.hpp"
#include "gfx/markers.hpp"
#include "gfx/sprites.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/scenery/musicer.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/green_room.hpp"
#include "pictures/host.hpp"
#include "pictures/tv_world.hpp"
#include "rooms/studio.hpp"
#include "sounds/doors.hpp"
#include "sounds/moves.hpp"

namespace {

// 216 is three rows of 72, and eight columns of 80 make the width of 640.
constexpr double wall_depth = layer::flat, wall_top = 8, wall_height = 216;
constexpr double column = 80, row = 72, gap = 8;  // of the screens
// In the picture's own pixels. draw_frames() doubles position and size, so the sign lands 256
// right and 32 down of the wall's corner.
constexpr draw::Part sign{128, 16, 64, 84};       // part of spr_ranking_best: the sign before the screens
constexpr Colour night = rgb(13, 10, 20);

}  // namespace

// draw() moves the state on as well as painting it, so one drawn frame is one tick of the wall.
// Before concert_over the words circle; from then on they run in rows, and disturb() raises
// pitcherror, which shakes the hosts, the song and the later page of the book.
struct obj_dw_ranking_t_screens : Object<obj_dw_ranking_t_screens> {
    double darudx = 0, darud_anim = 0;
    int timer = 0;
    double pitcherror = 0;  // strength of the disturbance of the screens and of the song, 0 to 0.8
    FIELDS(pitcherror)

    obj_dw_ranking_t_screens() { depth = wall_depth; }

    void draw() override {
        timer++;
        if (global::plot >= plot::concert_over) disturb();
        // The random part leans backwards: at 0.8 it lies between -2.4 and 0.8, so on average the
        // dance then runs in reverse.
        darud_anim += 0.2 + chance::between(-3 * pitcherror, pitcherror);
        // 240 is the distance between neighbouring hosts and words, so wrapping round puts the
        // pattern on the same grid. fmod() keeps the sign, so after strong backward jolts the
        // value can be negative.
        darudx = std::fmod(darudx + 1 + chance::between(-12 * pitcherror, pitcherror), 240);
        const Colour base = scr_make_color_hsv(128 + 127 * std::sin(timer / 800.0), 200, 80);
        {
            // Limits the additive blending to this block. The frames come last and in normal
            // blending, to cover what spills over the edges of the screens.
            const draw::Keep keep;
            draw::state().blend = draw::blend::add;
            draw::state().colour = base;
            draw::state().alpha = 0.5 + 0.25 * std::sin(timer / 30.0);
            draw::rectangle(x, y + wall_top, x + 639, y + wall_top + wall_height - 1);
            draw_hosts();
            global::plot >= plot::concert_over ? draw_rows_of_words(base) : draw_words(base);
            if (pitcherror >= 0.05) draw_noise();
        }
        if (timer % 150 == 0) let_one_out();
        draw_frames();
    }

private:
    // The disturbance grows faster and faster, then starts again at 0.
    void disturb() {
        constexpr double worst = 0.8, usual_pitch = 1.3;
        // Growth is exponential, as 1/80 of the value is added per frame; the constant gets it
        // going from 0. It passes 0.05, where the noise appears, after about 226 frames and
        // reaches 0.8 after about 445.
        pitcherror += 0.00004 + pitcherror / 80;
        if (pitcherror >= worst) pitcherror = 0;
        snd_pitch(global::currentsong[1], usual_pitch + chance::between(-pitcherror, pitcherror));
    }
    // Makes a small host drift out of the screens.
    void let_one_out() const {
        constexpr int is_seen_for = 30;  // frames
        const Ref<obj_marker> it = scr_marker(x + chance::between(100, 700), y + 120 + chance::between(-60, 60), spr_darud_hooray_armsup);
        it->depth = wall_depth / 10;
        it->xscale = it->yscale = 0.5;
        it->frame_speed = 0.5;
        it->angle = chance::below(80);
        // Angle 0 moves straight down and 80 almost to the right, so the figure drifts in the
        // direction of its own feet.
        it->direction = it->angle - 90;
        it->speed = 1;
        scr_lerpvar(it, &Instance::alpha, 0.5, 0, is_seen_for);
        scr_doom(it, is_seen_for);
    }
    void draw_noise() const {
        constexpr double width = 40;  // of the picture
        // Two strips that swing around 38 and 48 at different speeds. The height is worked out
        // once per strip, so its twelve pieces stay in line.
        for (const double strip_y : {38 + 4 * std::sin(timer / 2.0) + chance::below(4), 48 + 4 * std::sin(timer / 3.0) + chance::below(2)})
            for (int i = 0; i < 12; i++)
                draw::sprite_part(spr_dw_teevie_tv_static, timer / 2.0, {0, 0, width, 2}, x + 2 * width * i, y + strip_y, {2, 2, 0, colour::white, pitcherror});
    }
    void draw_rows_of_words(Colour base) const {
        scr_loc_set_draw_font("8bit");
        const std::string words = stringsetloc("T-RANK", "ranking_t_words");
        for (int i = 0; i < 6; i++) {
            const Colour ink = merge_colour(base, colour::yellow, 0.4 + i / 14.0);
            for (int row = 0; row < 4; row++) {
                // Odd rows run twice as fast and start half a step, 120 pixels, further left. When
                // darudx wraps by 240 they jump by 480, which is two whole steps.
                const double at = row % 2 == 0 ? darudx + 240 * i - 240 : 2 * darudx + 240 * i - 360;
                draw::text(x + at, y + 20 + 54 * row, words, {2, 2}, {ink, ink, ink, ink}, 0.3);
            }
        }
    }
    void draw_hosts() const {
        for (int i = 0; i < 4; i++) {
            const double seen = 0.3 + 0.2 * std::sin(i + timer / 24.0);
            // 108 source pixels at double size are 216, the height of the wall, so the figures are
            // cut off at its lower edge.
            draw::sprite_part(spr_darud_hooray_armsup, darud_anim + 2 * i, {0, 0, 84, wall_height / 2}, x - 204 + 240 * i + darudx,
                              y + wall_top + chance::between(-4 * pitcherror, 4 * pitcherror), {2, 2, 0, colour::white, seen});
        }
    }
    void draw_words(Colour base) const {
        scr_loc_set_draw_font("8bit");
        const std::string words = stringsetloc("T-RANK", "ranking_t_words");
        // Both swell and shrink between 0 and 1.9 at different speeds. Where the sine is below
        // -0.9 the spread is held at 0; with both at 0 the twelve words lie on top of one another.
        const double wide = std::max(0.0, std::sin(timer / 60.0) + 0.9), tall = std::max(0.0, std::sin(timer / 50.0) + 0.9);
        for (int i = 0; i < 12; i++) {
            const Colour ink = merge_colour(base, colour::yellow, i / 14.0);
            draw::text(x + 240 + std::sin(timer / 30.0 + i / 2.0) * 150 * wide, y + 80 + std::cos(timer / 21.0 + i / 2.0) * 30 * tall, words, {2, 2},
                       {ink, ink, ink, ink}, 0.3);
        }
    }
    void draw_frames() const {
        const draw::Keep keep;
        draw::state().colour = night;
        for (int i = 0; i <= 8; i++) draw::rectangle(x + column * i - gap / 2, y, x + column * i + gap / 2 - 1, y + wall_top + wall_height);
        for (int i = 0; i <= 3; i++) draw::rectangle(x, y + row * i, x + 639, y + row * i + gap - 1);
        draw::sprite_part(spr_ranking_best, 0, sign, x + 2 * sign.left, y + 2 * sign.top, {2, 2});
    }
};

// Darkens a figure before the wall, except for its upper edge, and draws its reflection on the floor.
struct obj_dw_ranking_t_shadow_char : Object<obj_dw_ranking_t_shadow_char> {
    Ref<> character;

    void end_step() override {
        // Taken over at the end of the step, so that the shadow stays directly in front of its
        // figure when the figure's depth changes.
        if (character) depth = character->depth - 1;
    }
    void draw() override {
        if (!character || !character->visible) return;
        constexpr double shadow_opacity = 0.6, lit_edge_width = 4;
        const Instance& it = *character;
        // The bottom edge of the picture, wherever its origin lies. With the origin at the top, y
        // 100 and height 76, feet is 176.
        const double feet = it.y - draw::sprite_yorigin(it.sprite) * it.yscale + it.height();
        // The negative scale turns the picture upside down below the feet, moved up by 6 pixels so
        // that the two overlap. In the example above it spans 170 to 246.
        draw_sprite_ext_flash(it.sprite, it.frame, it.x, 2 * feet - it.y - 6, it.xscale, -it.yscale, 0, colour::black, 0.5);
        const double tall = draw::sprite_height(it.sprite);
        const draw::Keep keep;
        const int w = static_cast<int>(it.width()), h = static_cast<int>(it.height());
        if (!shape || shape.width() != w || shape.height() != h) shape = draw::Surface(w, h);
        {
            const draw::Onto onto(shape);
            draw::clear(colour::black, 0);
            // A black copy, 4 pixels lower than the figure. The strip that this leaves empty at
            // the top becomes the lit edge.
            draw::sprite_part(it.sprite, it.frame, {0, 0, static_cast<double>(draw::sprite_width(it.sprite)), tall}, 0, lit_edge_width,
                              {it.xscale, it.yscale, 0, colour::black});
            using enum draw::Factor;
            // Keeps the black as it is and multiplies its opacity by that of the figure drawn
            // next. This cuts off what the shifted copy has outside the figure, and the empty
            // strip stays empty.
            draw::state().blend = {zero, one, zero, source_alpha};  // only within the figure's outline
            draw::sprite_part(it.sprite, it.frame, {0, 0, static_cast<double>(draw::sprite_width(it.sprite)), tall}, 0, 0, {it.xscale, it.yscale});
        }
        draw::state().blend = draw::blend::normal;
        draw::surface(shape, it.x - draw::sprite_xorigin(it.sprite) * it.xscale, feet - it.height(), {.alpha = shadow_opacity});
    }

private:
    draw::Surface shape;
};

// --- The book ----------------------------------------------------------------------------------------------------------------------

struct obj_dw_ranking_t_explain : Object<obj_dw_ranking_t_explain> {
    double mask_x_pos = 640;  // the page is visible right of this x
    double hosts_alpha = 1;   // opacity of the hosts on the later page
    const bool is_later = global::plot > plot::concert_over;
    FIELDS(mask_x_pos)

    obj_dw_ranking_t_explain() { depth = layer::hints; }

    void draw() override {
        // The later page moves and is printed anew for each frame. The earlier one is printed
        // once, and its surface is reused after that.
        if (is_later) print_hosts();
        else if (!page) print();
        // The page is uncovered, not pushed in: at mask_x_pos 160 its right 480 columns appear at
        // their final place.
        const double seen = 640 - mask_x_pos;
        if (seen > 0) draw::surface_part(page, {mask_x_pos, 0, seen, 480}, camerax() + mask_x_pos, cameray());
    }

private:
    draw::Surface page;
    double timer = 0;

    static void print_frame() {
        draw::clear(rgb(46, 33, 64));
        draw::state().colour = rgb(232, 160, 64);
        for (int i = 0; i < 3; i++) draw::rectangle(16 + i, 16 + i, 623 - i, 463 - i, true);
        scr_loc_set_draw_font("mainbig");
        draw::state().colour = colour::yellow;
        draw::text(48, 40, stringsetloc("WHAT IS A T-RANK?", "ranking_book_title"));
    }

    // The later page, on which hosts dance. The screens' disturbance affects them, too.
    void print_hosts() {
        const Ref<obj_dw_ranking_t_screens> wall = the<obj_dw_ranking_t_screens>();
        // At a pitcherror of 0.8 this clock moves by between -5.4 and 1.8 per frame, so the dance
        // can run backwards. The wall must be in the room, as it is read unchecked.
        timer += 1 + chance::between(-8 * wall->pitcherror, wall->pitcherror);
        if (!page) page = draw::Surface(640, 480);
        const draw::Onto onto(page);
        const draw::Keep keep;
        print_frame();
        draw::text(48, 132, stringsetloc("YOU ARE.", "ranking_book_you_are"), {2, 2});
        draw::state().colour = colour::white;
        draw::text(48, 204, stringsetloc("You watch TV. TV watches you.", "ranking_book_watches"));
        const auto host = [this](double frame, double x, double y, double wide, double tall) {
            draw::sprite(spr_darud_hooray_armsup, frame, x, y, {wide, tall, 0, colour::white, hosts_alpha});
        };
        host(timer / 4, 320, 124, 1, 0.25);
        host(timer / 4 + 2, 390, 200, 0.25, 0.25);
        // Four pictures in one place, each a frame further on, so that neighbouring poses overlap.
        for (int ahead = -1; ahead <= 2; ahead++) host(timer / 5 + ahead, 320, 480, 3, 2);
    }

    void print() {
        static constexpr struct {
            Text letter, word;
        } lines[] = {{{"A", "rank_a"}, {"is for AMAZING", "ranking_book_a"}},
                     {{"B", "rank_b"}, {"is for BRAVE", "ranking_book_b"}},
                     {{"C", "rank_c"}, {"is for CRINGE", "ranking_book_c"}},
                     {{"S", "rank_s"}, {"is for STAR", "ranking_book_s"}},
                     {{"T", "rank_t"}, {"is for TV!!!", "ranking_book_t"}}};
        page = draw::Surface(640, 480);
        const draw::Onto onto(page);
        const draw::Keep keep;
        print_frame();
        draw::sprite(spr_darud_point_left, 0, 500, 452, {2, 2});
        double top = 100;
        for (const auto& it : lines) {
            const bool is_last = &it == std::end(lines) - 1;
            draw::state().colour = is_last ? colour::yellow : colour::white;
            draw::text(64, top, it.letter(), {2, 2});
            draw::text(112, top + 16, it.word());
            top += 60;
        }
        draw::state().colour = colour::white;
        draw::text(48, 420, stringsetloc("Nothing is above TV.", "ranking_book_end"));
    }
};

struct obj_room_ranking_t : Object<obj_room_ranking_t> {
    void create() override {
        scr_musicer("trank.ogg");
        make<obj_dw_ranking_t_screens>();
        const Ref<obj_readable_room1> book = make<obj_readable_room1>(184, 250);
        scr_sizeexact(book, 44, 56);
        book->extflag = "book";
    }
    void room_start() override {
        const auto darken = [](Ref<> who) { make<obj_dw_ranking_t_shadow_char>()->character = who; };
        // Needs the player and the followers to exist, hence room_start() rather than create().
        darken(the<obj_mainchara>());
        for (obj_caterpillarchara& it : each<obj_caterpillarchara>()) darken(it);
    }
    void step() override {
        if (reading.over()) return;
        reading.step();
        // Sinks during a reading alone, by 0.001 per step: 100 steps take back the 0.1 that the
        // reading added. It doesn't fall below 0.8.
        pitch = std::max(usual_pitch, pitch - 0.001);
    }
    void read() { reading = turn_the_page(); }

private:
    Sequence reading;
    static constexpr double usual_pitch = 0.8;
    double pitch = usual_pitch;  // of the curtain's sound; rises with each reading of the book, and falls slowly during it

    Sequence turn_the_page() {
        constexpr int slide_time = 12;
        // Serves both directions. The curtain's sound is stopped first, so that a quick close
        // doesn't overlap with the opening. The later page slides without it.
        const auto slide = [this](const Ref<obj_dw_ranking_t_explain>& page, double from, double to, double lower) {
            snd_stop(snd_curtain);
            if (!page->is_later) snd_play_pitch(snd_curtain, pitch + chance::below(0.1) - lower);
            scr_lerpvar(page, &obj_dw_ranking_t_explain::mask_x_pos, from, to, slide_time, ease::quad);
        };
        hold_player(*this);
        pitch += 0.1;
        const Ref<obj_dw_ranking_t_explain> page = make<obj_dw_ranking_t_explain>();
        // Copied once, so the hosts keep their opacity while pitch sinks. It is 0.9 on the first
        // reading and higher when the book is read again soon.
        page->hosts_alpha = pitch;
        slide(page, 640, 0, 0);
        // Buttons aren't looked at until the page is fully open, so an early press doesn't close
        // it.
        co_await frames(slide_time);
        if (global::plot >= plot::concert_over) snd_play_pitch(snd_popup, 1.3);
        while (!button1_p() && !button2_p()) co_await frames(1);
        slide(page, 0, 640, 0.1);
        // The extra frame lets the slide finish before the page is destroyed.
        co_await frames(slide_time + 1);
        page->destroy();
        free_player_after_press(*this);
    }
};

// Answers the area that create() tags "book". The work is left to the room's sequence, which goes
// on in step() after this answer has returned.
static const Says book{room_dw_ranking_t, "book", [](Addressable&, int) -> Reply {
                           the<obj_room_ranking_t>()->read();
                           return scene;
                       }};
