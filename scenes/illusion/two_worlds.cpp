// Duzazi explains the two worlds: a plain room gets dark, then darker than dark, until something looks back.
//
// The room itself is empty. This scene draws all pictures as layers, and fades them in and out by their alphas.
#include "core/keyboard.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "flags/plot.hpp"
#include "gfx/animations.hpp"
#include "overworld/scenery/darkfountain.hpp"
#include "pictures/illusion.hpp"
#include "rooms/couch.hpp"
#include "scenes/cover.hpp"
#include "scenes/illusion/narration.hpp"
#include "sounds/couch.hpp"

namespace {

// Plays a narrated series of pictures, then sets the plot flag and leaves for the next room.
// create() stacks a fountain, its covers and a glimmer in front of the room's own drawing, and
// step() then advances the coroutine that explain() returned. Its four parts run one after another
// and change alphas, flags and timers, from which the drawing and the glimmer take their state.
// Text and fades run side by side, so where a later step needs a finished fade, the part waits for
// the alpha as well as for the narration.
const Talk light_world = {"illusion_light_world",
                          {{"duzazi", 0, "Daroz.^2 Rova.^2&You live in the Light World."}, {"duzazi", 0, "There,^2 a chair is a chair."}}};
const Talk while_there_is_light = {"illusion_while_there_is_light",
                                   {{"duzazi", 0, "As long as somebody&leaves a light on."}, {"duzazi", 0, "When it gets dark^2.^2.^2."}}};
const Talk indistinct = {"illusion_indistinct",
                         {{"duzazi", 0, "Things lose their edges."},
                          {"duzazi", 0, "A chair can look like a monster."},
                          {"duzazi", 0, "A poster can seem to move."},
                          {"duzazi", 0, "Your eyes can't see the truth,^2 so they make one up."}}};
const Talk light_runs_out = {"illusion_light_runs_out", {{"duzazi", 0, "And when the light runs out^2.^2.^2."}}};
const Talk nothing = {"illusion_nothing", {{"duzazi", 0, "You see nothing."}, {"duzazi", 0, "Not even monsters.^2&Nobody can make one out of nothing."}}};
const Talk even_darker = {"illusion_even_darker", {{"duzazi", 0, "But what if it didn't stop there?"}, {"duzazi", 0, "What if it got darker?"}}};
const Talk darker_than_dark = {"illusion_darker_than_dark",
                               {{"duzazi", 0, "Darker than dark."},
                                {"duzazi", 0, "As if somebody took away the light that wasn't there."},
                                {"duzazi", 0, "Down,^2 and down,^2 and out on the other side."},
                                {"duzazi", 0, "If that were to happen^2.^2.^2."}}};
const Talk see = {"illusion_see", {{"duzazi", 0, "You might see things again."}}};
const Talk hear = {"illusion_hear", {{"duzazi", 0, "And hear them."}}};
const Talk feel = {"illusion_feel", {{"duzazi", 0, "And feel them."}}};

constexpr double text_y = 320;
constexpr Colour dim = rgb(153, 153, 153), eyes = rgb(181, 230, 29);

}  // namespace

struct obj_ch3_PGS01D : Object<obj_ch3_PGS01D, obj_illusion> {
    // Opacities, from back to front.
    double normal_alpha = 1;     // the plain room
    double dark_alpha = 0;       // the plain room without light; it wobbles
    double chair_alpha = 1;      // the dark room's chair and poster
    double distort_alpha = 0;    // the distorted chair and poster
    double overlay_alpha_a = 1;  // black over the plain room
    double darker_alpha = 0;     // the room in the dark world, and the things that appear in it
    // darker_door_alpha belongs to the three small eyes, darker_eye_alpha to the large one.
    double darker_river_alpha = 0, darker_door_alpha = 0, darker_eye_alpha = 0, darker_hands_alpha = 0;
    double darker_figure_alpha = 0, darker_figure_face_alpha = 0;
    double overlay_alpha_b = 0;  // black over the room in the dark world
    double swallowed_alpha = 0;  // the glimmer after the figure has swallowed it

    double room_x_x = 0;  // the wobble's phase
    // Counts drawn frames for both the distorted pictures and the dark world. The two don't
    // overlap, because dark_alpha drops to 0 in the same step in which darker_figure_alpha becomes
    // 1.
    int anim_timer = 0;
    int distort_index = 0;
    bool darker_zoom = false, laugh_play = false;
    // darker_zoom_timer isn't set back when darker_zoom ends. glimmer_alpha() and
    // draw_dark_world() rely on this, so that neither returns to its earlier picture.
    int darker_zoom_timer = 0, laugh_timer = 0;
    double laugh_volume = 1, laugh_pitch = 1;
    // The loaded file and its running playback: the volume is faded through water_playing, and the
    // file is freed through water.
    Sound water, water_playing;
    Ref<obj_darkfountain> dark_fountain;
    Ref<obj_marker> dark_cover, fountain_cover;  // hide the fountain's floor, and the whole fountain
    Ref<> glimmer;
    FIELDS(normal_alpha, dark_alpha, chair_alpha, distort_alpha, overlay_alpha_a, darker_alpha, darker_river_alpha, darker_door_alpha, darker_eye_alpha,
           darker_hands_alpha, darker_figure_alpha, darker_figure_face_alpha, overlay_alpha_b, darker_zoom_timer, laugh_volume)

    void create() override {
        snd_free_all();
        cover(colour::black, layer::behind_the_scene);
        dark_fountain = make<obj_darkfountain>();
        // A smaller depth lies further in front. From back to front: this object's pictures, the
        // fountain, the cover of its floor, the cover of the whole fountain, the glimmer at depth
        // - 35, and the text of tell() at depth - 40.
        dark_fountain->depth = depth - 10;
        dark_cover = cover(colour::black, depth - 20);
        dark_cover->y = 260;
        fountain_cover = cover(colour::black, depth - 30);
        dark_fountain->visible = dark_cover->visible = fountain_cover->visible = false;
        if (global::plot >= plot::two_worlds_told) return destroy();
        glimmer = make(type_of<obj_glimmer>(), 0, 0);
        glimmer->depth = depth - 35;
        con = 0;
    }

    void step() override {
        // The story moves first, so that its changes count in the same step. When it sets
        // darker_zoom, zoom_on() makes the figure a few lines later.
        story.step();
        glimmer->alpha = glimmer_alpha();
        if (laugh_play) laugh_on();
        if (darker_zoom) zoom_on();
        if (scr_debug() && tavik_kb_check_pressed('R')) world::restart_room();
    }

    // --- The parts, in order -------------------------------------------------------------------------------------------

    Sequence story = explain();

    Sequence explain() {
        co_await room_gets_dark();
        co_await room_gets_darker_than_dark();
        co_await something_is_there();
        co_await figure_comes_closer();
        con = 999;
        // create() compares the plot with this value, so the story isn't told again when the room
        // is entered later.
        global::plot = plot::two_worlds_told;
        snd_free(water);
        world::go_to(room_dw_nondescript_field);
    }

    Sequence room_gets_dark() {
        mus_initloop("flashback_excerpt.ogg");
        fade_out(&obj_ch3_PGS01D::overlay_alpha_a, 120);
        // The fade takes 120 of these 210 frames, so the bright room stands there for 90 more
        // before the first words.
        co_await pause(210, 10);
        tell(light_world);
        co_await is_told(30, 20);

        fade_out(&obj_ch3_PGS01D::normal_alpha, 120);
        fade_in(&obj_ch3_PGS01D::dark_alpha, 120);
        snd_play_x(snd_laugh, 0.3, 1.1);
        tell_slowly(while_there_is_light);
        co_await is_told(120, 30);

        fade_out(&obj_ch3_PGS01D::chair_alpha, 120);
        fade_in(&obj_ch3_PGS01D::distort_alpha, 120);
        tell_slowly(indistinct);
        co_await is_told(60, 36);

        fade_in(&obj_ch3_PGS01D::overlay_alpha_a, 120);
        snd_play_x(snd_laugh, 0.5, 0.9);
        tell(light_runs_out);
        co_await is_told(60, 40);
        // A fast reader can be done after little more than 60 frames, but the black needs 120. The
        // next part begins with "You see nothing", which must not appear over a visible room.
        co_await is_there(overlay_alpha_a);
    }

    Sequence room_gets_darker_than_dark() {
        tell(nothing);
        co_await is_told(60, 42);
        co_await pause(90, 46);
        tell(even_darker);
        co_await is_told(60, 50);

        // The view is black by now, so the pictures can be exchanged unseen. The figure gets its
        // full alpha here and is drawn above overlay_alpha_a, so overlay_alpha_b has to hide it.
        // The fountain lies in front of both and is hidden by fountain_cover.
        overlay_alpha_b = 1;
        distort_alpha = dark_alpha = 0;
        darker_figure_alpha = 1;
        dark_fountain->visible = dark_cover->visible = fountain_cover->visible = true;
        co_await pause(1, 52);
        scr_lerpvar(fountain_cover, &obj_marker::alpha, 1, 0, 60);
        tell(darker_than_dark);
        co_await is_told(60, 60);
        scr_lerpvar(fountain_cover, &obj_marker::alpha, 0, 1, 60);
        co_await pause(60, 62);
    }

    Sequence something_is_there() {
        // The fountain goes while it is covered. Then both blacks clear together within 60 frames
        // and reveal the figure alone, since the other layers of the dark world are still at 0.
        dark_fountain->visible = dark_cover->visible = false;
        fade_out(&obj_ch3_PGS01D::overlay_alpha_b, 60);
        scr_lerpvar(fountain_cover, &obj_marker::alpha, 1, 0, 60);
        co_await pause(90, 64);

        fade_in(&obj_ch3_PGS01D::darker_alpha, 60);
        // Each fade takes 60 frames and starts one frame after the one before it has ended: at 61,
        // 122 and 183. The hands are complete after about 243 frames, so the wait for
        // darker_hands_alpha below covers the whole row.
        scr_script_delayed(this, 61, [this] { fade_in(&obj_ch3_PGS01D::darker_door_alpha, 60); });
        scr_script_delayed(this, 122, [this] { fade_in(&obj_ch3_PGS01D::darker_eye_alpha, 60); });
        scr_script_delayed(this, 183, [this] { fade_in(&obj_ch3_PGS01D::darker_hands_alpha, 60); });
        snd_play_x(snd_laugh, 0.6, 0.8);
        tell(see);
        co_await is_told(60, 66);
        co_await is_there(darker_hands_alpha);

        water = snd_init("ambientwater_weird.ogg");
        water_playing = mus_loop(water);
        fade_in(&obj_ch3_PGS01D::darker_river_alpha, 60);
        tell(hear);
        co_await is_told(60, 70);
        fade_in(&obj_ch3_PGS01D::darker_figure_face_alpha, 60);
        tell(feel);
        co_await is_told(60, 80);
        // With the face complete, glimmer_alpha() gives 1 - 1 = 0. The next part switches it to
        // swallowed_alpha, which is also 0, so the change makes no jump.
        co_await is_there(darker_figure_face_alpha);
    }

    Sequence figure_comes_closer() {
        // The glimmer starts to return at frame 72 and is complete at 102, well before the
        // approach ends at 120.
        constexpr int comes_for = 120, swallows_after = 72, fades_for = 30;  // frames
        darker_zoom = laugh_play = true;
        scr_script_delayed(this, swallows_after, [this] {
            // zoom_on() has made this object by now. The glimmer moves directly in front of it, or
            // the picture could cover it.
            glimmer->depth = the<obj_sprite_zoom_example>()->depth - 1;
            fade_in(&obj_ch3_PGS01D::swallowed_alpha, fades_for);
        });
        co_await pause(30, 100);
        while (darker_zoom_timer < comes_for) co_await frames(1);
        darker_zoom = laugh_play = false;
        co_await pause(30, 110);
        mus_volume(water_playing, 0, 30);
        // The fade begins 60 frames into the last 90, so the glimmer is gone when the room
        // changes.
        scr_script_delayed(this, 90 - fades_for, [this] { fade_out(&obj_ch3_PGS01D::swallowed_alpha, fades_for); });
        co_await pause(90, 112);
    }

    // --- Helpers ----------------------------------------------------------------------------------------------------------

    void fade_in(double obj_ch3_PGS01D::*layer, int frames) { scr_lerpvar(this, layer, 0, 1, frames); }
    void fade_out(double obj_ch3_PGS01D::*layer, int frames) { scr_lerpvar(this, layer, 1, 0, frames); }

    // The glimmer's alpha. It is only visible while the pictures are, and fades as the figure gets its face. When the figure has swallowed it, the
    // glimmer alone is left.
    double glimmer_alpha() const {
        if (darker_zoom_timer > 0) return swallowed_alpha;
        // A hidden fountain counts as 0, whatever alpha its cover has. Otherwise the glimmer would
        // shine as soon as the cover clears for the figure.
        const double fountain = dark_fountain->visible ? 1 - fountain_cover->alpha : 0;
        // The strongest of the three pictures decides. With darker_alpha at 1 and the face at
        // 0.25, the glimmer has 0.75.
        return std::max({1 - overlay_alpha_a, fountain, darker_alpha - darker_figure_face_alpha});
    }

    // The layer is passed by reference because it is read again in each frame; a copy would stay
    // at its first value and the wait would not end. The argument must therefore outlive the
    // sequence, as the scene's members do.
    static Sequence is_there(const double& layer) {  // waits for the end of the fade-in, even if the player reads fast
        while (!same(layer, 1)) co_await frames(1);
    }

    void tell(const Talk& talk) { narrate(talk, text_y)->depth = fountain_cover->depth - 10; }
    void tell_slowly(const Talk& talk) {  // the text can't be skipped
        const Ref<obj_writer> writer = narrate(talk, text_y);
        writer->depth = depth - 10;
        writer->skippable = 0;
    }

    // Each laugh is lower and softer than the last.
    void laugh_on() {
        constexpr int pause = 7;
        if (++laugh_timer == 1) {
            // Laughs start at frames 1, 8, 15 and so on. The volumes go from 1 down to 0.1, which
            // makes ten laughs. Repeated subtraction of 0.1 leaves a tiny rest instead of 0, so
            // the test is against a tolerance. It also keeps the later, negative volumes silent.
            if (laugh_volume > tolerance) snd_play_x(snd_laugh, laugh_volume, laugh_pitch);
            laugh_volume -= 0.1;
            laugh_pitch -= 0.1;
        }
        if (laugh_timer == pause) laugh_timer = 0;
    }

    void zoom_on() {
        // Counts in each call, but makes the figure just in the first.
        if (++darker_zoom_timer != 1) return;
        const Ref<obj_sprite_zoom_example> figure = make<obj_sprite_zoom_example>(320, 210);
        figure->sprite = spr_nondescript_room_close;
        figure->zoomcon = 1;
    }

    // --- Drawing ----------------------------------------------------------------------------------------------------------

    void draw() override {
        draw::sprite(spr_nondescript_room, 0, 0, 0, {2, 2, 0, colour::white, normal_alpha});
        if (dark_alpha > 0) draw_dark_room();
        // This black lies below the dark world, which can therefore be seen while overlay_alpha_a
        // stays at 1. The second black lies above both.
        draw_black(overlay_alpha_a);
        if (darker_figure_alpha > 0) draw_dark_world();
        draw_black(overlay_alpha_b);
    }

    static void draw_black(double alpha) { draw::sprite(spr_pixel_white, 0, -10, -10, {999, 999, 0, colour::black, alpha}); }

    void draw_dark_room() {
        // The sine repeats after about 31 frames, and a stays between -0.025 and 0.025. The two
        // copies of a picture thus move by up to 0.5 and 0.375 pixels.
        room_x_x += 0.2;
        const double a = std::sin(room_x_x) * 0.025;
        const auto twice = [a](Sprite picture, int frame, double x, double y, double strength, double off = 0) {
            // At the start of a fade the wobble can be larger than the strength. With dark_alpha
            // at 0.05 and a at -0.025, the sum is -0.01, which must not become an alpha.
            const draw::Look look{2, 2, 0, dim, std::max(0.0, strength)};
            draw::sprite(picture, frame, x + 20 * a, y + 20 * a, look);
            draw::sprite(picture, frame, x + off + 15 * a, y + off + 15 * a, look);
        };
        const double strength = dark_alpha * 0.3 + a;
        twice(spr_nondescript_room_dark, 0, 0, 0, strength, 2);
        // The wobble is multiplied too, so the chair and the poster vanish completely when
        // chair_alpha reaches 0.
        twice(spr_nondescript_room_chair_dark, 0, 272, 218, chair_alpha * strength);
        twice(spr_nondescript_room_poster_dark, 0, 162, 90, chair_alpha * strength);
        if (distort_alpha <= 0) return;
        anim_timer++;
        // Changes the picture every 8 frames: to 1 when the timer is 1, to 0 at 9, to 1 again at
        // 17.
        if (anim_timer % 8 == 1) distort_index = anim_timer % 16 == 1;
        twice(spr_nondescript_room_chair_distort, distort_index, 267, 212, distort_alpha * 0.3 + a);
        twice(spr_nondescript_room_poster_distort, distort_index, 162, 90, distort_alpha * 0.3 + a);
    }

    void draw_dark_world() {
        anim_timer++;
        // The frame moves on by one picture after about 7 drawn frames, the slow one after 10, so
        // the third small eye doesn't keep time with the others.
        const double frame = anim_timer * 0.15, slow_frame = anim_timer * 0.1;
        const auto layer = [](Sprite picture, double frame, double x, double y, double alpha, Colour tint = colour::white) {
            draw::sprite(picture, frame, x, y, {2, 2, 0, tint, alpha});
        };
        layer(spr_nondescript_room_darkworld, 0, 0, 0, darker_alpha);
        layer(spr_nondescript_room_river, frame, 136, 144, darker_river_alpha);
        layer(spr_nondescript_room_eye_small, frame, 240, 90, darker_door_alpha, eyes);
        layer(spr_nondescript_room_eye_small, frame, 272, 102, darker_door_alpha, eyes);
        layer(spr_nondescript_room_eye_small, slow_frame, 350, 120, darker_door_alpha, eyes);
        layer(spr_nondescript_room_eye, frame, 380, 80, darker_eye_alpha);
        layer(spr_nondescript_room_hands, frame, 136, 80, darker_hands_alpha);
        if (darker_zoom_timer >= 2) return;  // obj_sprite_zoom_example draws the figure as it comes closer
        layer(spr_nondescript_room___, frame, 320, 240, darker_figure_alpha);
        layer(spr_nondescript_room____face, frame, 320, 240, darker_figure_face_alpha);
    }
};
