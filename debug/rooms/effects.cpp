// A room for developers that shows every effect with its name. tests/plays/effects.play goes through it.
#include "core/controls.hpp"
#include "core/instances.hpp"
#include "core/keyboard.hpp"
#include "core/layers.hpp"
#include "core/view.hpp"
#include "fonts.hpp"
#include "gfx/afterimages.hpp"
#include "gfx/animations.hpp"
#include "gfx/channel_change.hpp"
#include "gfx/flashes.hpp"
#include "gfx/markers.hpp"
#include "gfx/masks.hpp"
#include "gfx/outlines.hpp"
#include "gfx/palettes.hpp"
#include "gfx/particles.hpp"
#include "gfx/perspective.hpp"
#include "gfx/quads.hpp"
#include "gfx/shaders.hpp"
#include "gfx/shake.hpp"
#include "gfx/shapes.hpp"
#include "gfx/sprites.hpp"
#include "gfx/tiling.hpp"
#include "gfx/waves.hpp"
#include "gfx/zooms.hpp"
#include "pictures/effects.hpp"
#include "pictures/heroes.hpp"
#include "pictures/host.hpp"
#include "pictures/palettes.hpp"
#include "pictures/props.hpp"

// Pages through three tables of effects, showing each entry with its name. Entries of the first
// table draw a hidden figure in their own way in every frame, those of the second are started on
// visible figures, and those of the third cover the view, one to a page. turn_page() clears the
// old page and builds the next, step() keeps the time and starts the second kind, and draw() calls
// the first kind and writes the names. The two types declared here are made through type_of, for
// which a declaration is enough. Debug keys for the zooming picture follow at the end.
struct obj_dizura_card;
struct obj_technicaldifficultyBars;

namespace {

// Effects of the second table start again after half of this, at 30 frames. Several of them are
// doomed after 29, so that one run is gone before the next begins; shorten this and those numbers
// have to follow.
constexpr int page_time = 60;  // frames
// Four columns of 160 fill a width of 640. A page holds 4 * 3 = 12 cells.
constexpr int columns = 4, rows = 3, cell_width = 160, cell_height = 150;
// Measured from the top of the cell: in the second row the floor is at 150 + 116 = 266.
constexpr double floor_y = 116;  // where the figures stand in their cell
constexpr Colour gold = hexcolor(0xf8d878), pink = hexcolor(0xf83088), teal = hexcolor(0x34c0c0);

// Kept outside the object because the table entries are plain functions that capture nothing, yet
// need it to animate. Drawing sees 0 to 59, so timer * 6 makes one full turn per page, and the
// pie, which takes timer + 1, ends complete.
double timer = 0;  // frames since the page was turned

// --- Drawn in every frame, instead of the figure --------------------------------------------------------------------------------

using Figure = Ref<obj_marker>;
// Takes x as the left edge: a figure at 220 that is 40 wide has its middle at 240.
double middle(Figure it) { return it->x + it->width() / 2; }
double middle_y(Figure it) { return it->y + it->height() / 2; }

// The functions capture nothing, so they convert to plain pointers and the table can be constexpr.
// An entry that draws the figure itself calls draw_self(), as the marker is invisible on these
// pages.
struct Drawn {
    const char* name;
    void (*draw)(Figure it);
} constexpr drawn[] = {
    {"part_ext_rot", [](Figure it) { draw_sprite_part_ext_rot(it->sprite, 0, 0, 20, it->width(), it->height(), it->x, it->y, 2, 2, 10, it->colour, 1); }},
    {"drawpart_crop", [](Figure it) { scr_drawpart_crop(it, it->x + 10, it->y + 10, it->x + 40, it->y + 60); }},
    {"center_pivot", [](Figure it) { it->angle = timer * 6, draw_sprite_center_pivot(it, it->sprite, 0, it->x, it->y); }},
    {"centerscale",
     [](Figure it) {
         // Scales 2.6 and 2.3 come first at 0.3 opacity, then 2.0 at full opacity, so the solid
         // figure ends up on top of its larger copies.
         for (const double more : {0.6, 0.3, 0.0})
             draw_sprite_ext_centerscale(it, it->sprite, 0, it->x, it->y, 2 + more, 2 + more, 0, it->colour, more > 0 ? 0.3 : 1);
     }},
    {"flash", [](Figure it) { draw_self_flash(it, gold, 1); }},
    {"glow", [](Figure it) { draw_sprite_ext_glow(it->sprite, 0, it->x, it->y, 2, 2, 0, it->colour, 1, 0.5); }},
    {"glow in teal", [](Figure it) { draw_sprite_ext_glow(it->sprite, 0, it->x, it->y, 2, 2, 0, it->colour, 1, 0.5, teal); }},
    {"body part, flash",
     [](Figure it) {
         // The timer is passed on, so the flash changes from frame to frame.
         draw_body_part(it->sprite, 0, it->x, it->y, {2, 2, 0, pink}, true, timer);
     }},
    {"outline", [](Figure it) { scr_draw_outline(it, 2, gold, 1), it->draw_self(); }},
    {"hard outline", [](Figure it) { scr_draw_hard_outline(it->sprite, 0, it->x, it->y, 2, 2, 0, pink, 0.5, 4), it->draw_self(); }},
    {"silhouette", [](Figure it) { it->draw_self(), scr_draw_self_silhouette(it, 4, 0, colour::black, 1); }},
    {"silhouette_plus", [](Figure it) { it->draw_self(), scr_draw_self_silhouette_plus(it); }},

    {"mask",
     [](Figure it) {
         // The order matters: what is drawn after scr_draw_set_mask() forms the mask, and what is
         // drawn between begin and end is cut by it. Leaving out the end would carry the mask over
         // to the next cells.
         scr_draw_set_mask(true);
         draw::circle(middle(it), middle_y(it), 30);
         scr_draw_in_mask_begin();
         it->draw_self();
         scr_draw_in_mask_end();
     }},
    {"mask, inverted",
     [](Figure it) {
         // The same steps as above with the second argument set, so the figure shows outside the
         // circle instead of inside.
         scr_draw_set_mask(false, true);
         draw::circle(middle(it), middle_y(it), 30);
         scr_draw_in_mask_begin();
         it->draw_self();
         scr_draw_in_mask_end();
     }},
    {"circles", [](Figure it) { scr_draw_circle_width(middle(it), middle_y(it), 40, 6), scr_draw_circle_width_radius(middle(it), middle_y(it), 26, 18, 6); }},
    {"beams",
     [](Figure it) {
         // Puts the blend mode back at the end of the entry. Without it the following cells and
         // names would be drawn additively too.
         const draw::Keep keep;
         draw::state().blend = draw::blend::add;
         // Six beams, 60 degrees apart, cover the full circle, and adding the timer turns them by
         // one degree per frame.
         for (int i = 0; i < 6; i++) scr_draw_beam_color(middle(it), middle_y(it), 50, 20, i * 60 + timer, gold, colour::black, 1, false);
         scr_draw_beam(middle(it), middle_y(it), 50, 10, 90, teal, 0.5, true);
     }},
    {"pie", [](Figure it) { draw_circle_pie(middle(it), middle_y(it), timer + 1, page_time, teal, 40, 1); }},
    {"rectangle_pos", [](Figure it) { draw_rectangle_pos(it->x, it->y + 20, it->x + 50, it->y, it->x + 70, it->y + 70, it->x + 10, it->y + 90, pink, 0.7); }},
    {"pos_fixed",
     [](Figure it) {
         // The corners go round from the top left: the left side is 90 high and the right side 40,
         // which shows how the picture is fitted to an uneven shape.
         draw_sprite_pos_fixed(spr_technicaldifficultyBars, 0, it->x, it->y, it->x + 60, it->y + 20, it->x + 60, it->y + 60, it->x, it->y + 90, 1);
     }},
    {"rotated", [](Figure it) { draw_sprite_rotated_ext(it->sprite, 0, it->x, it->y, 2, 2, it->colour, 1, timer * 8, 0.4); }},
    {"rotated_pivot", [](Figure it) { draw_sprite_rotated_pivot(it->sprite, 0, it->x, it->y, 2, 2, 0, 22, it->colour, 1, timer * 8, 0.4); }},
    {"skew", [](Figure it) { draw_sprite_skew(it, it->sprite, 0, 10, 0); }},
    {"skew, cute", [](Figure it) { draw_sprite_skew_ext_cute(it->sprite, 0, it->x, it->y, 2, 2, 0, it->colour, 1, 8, 0); }},
    {"perspective",
     [](Figure it) {
         // Draws four copies in order of falling z, each over the ones before.
         for (const double z : {220, 160, 130, 100}) draw_self_perspective_scale(it, scr_perspective_scale_ext(it->x + 30, it->y, z, it->x - 40, it->y, 101));
     }},

    {"shadow",
     [](Figure it) { scr_perspective_shadow_ext(it, it->x - 20, it->y + it->height() - 60, it->y + it->height(), colour::black, 400), it->draw_self(); }},
    {"shadow_alt", [](Figure it) { scr_perspective_shadow_alt(it, it->x - 20, it->y + 60, 0, false, colour::black, 300), it->draw_self(); }},
    {"tiled_area", [](Figure it) { scr_draw_sprite_tiled_area(spr_heart, 0, it->x + timer, it->y, it->x - 20, it->y, it->x + 70, it->y + 80, 1, 1); }},
    {"part_parallax", [](Figure it) { draw_sprite_part_parallax(it, it->sprite, 0, timer, 0, 1); }},
    {"tone", [](Figure it) { tone_on(0.1, 1, 0.5, rgb(73, 63, 95), rgb(162, 182, 199)), it->draw_self(), tone_off(); }},
    {"palette", [](Figure it) { pal_swap_set(spr_palette_evening, 1), it->draw_self(), pal_swap_reset(); }},
    {"sand_grey", [](Figure it) { sand_grey_on(), it->draw_self(), sand_grey_off(); }},
    {"inverted", [](Figure it) { inverted_on(), it->draw_self(), inverted_off(); }},
    {"light_only", [](Figure it) { light_only_on(1), it->draw_self(), light_only_off(); }},
    {"palette, halfway", [](Figure it) { pal_swap_set(spr_palette_evening, 0.5), it->draw_self(), pal_swap_reset(); }},
    {"chromakey",
     [](Figure it) {
         // The figure is tinted with the same constant that the mask is given, so the two have to
         // stay equal. The figure is drawn between mask begin and mask end, and the hearts that
         // are to appear in its place come afterwards, between on and off.
         constexpr Colour key = rgb(76, 255, 0);
         chromakey_mask_begin(key, 5);
         draw::sprite(it->sprite, 0, it->x, it->y, {2, 2, 0, key, 1});
         chromakey_mask_end();
         chromakey_on();
         draw::sprite_tiled(spr_heart, 0, it->x + timer, it->y + timer);
         chromakey_off();
     }},
};

// --- Applied to a figure, twice per page -----------------------------------------------------------------------------------------

struct Done {
    // Called once per cell at frame 0 and again at frame 30 of the page, with the same figure both
    // times. An entry should therefore be finished, or dooms what it makes, within 30 frames.
    const char* name;
    void (*start)(Figure it);
} constexpr done[] = {
    {"afterimage", [](Figure it) { scr_afterimage(it)->hspeed = 2; }},
    {"afterimagefast", [](Figure it) { scr_afterimagefast(it)->hspeed = 2; }},
    {"afterimage_grow", [](Figure it) { scr_afterimage_grow(it); }},
    {"afterimage_cut", [](Figure it) { scr_afterimage_cut(it); }},
    {"afterimage_blend", [](Figure it) { scr_custom_afterimage<obj_afterimage_blend>(it)->hspeed = -1; }},
    {"afterimage_glow",
     [](Figure it) {
         const auto glow = scr_custom_afterimage<obj_afterimage_glow>(it);
         // scr_custom_afterimage returns the new object, so its colour and speed can be changed
         // after it has been made.
         glow->solidcolor = teal, glow->hspeed = 2;
     }},
    {"fade_to_white", [](Figure it) { scr_custom_afterimage<obj_afterimage_fade_to_white>(it)->hspeed = 3; }},
    {"afterimage_anim", [](Figure it) { scr_custom_afterimage<obj_afterimage_anim>(it)->x += 40; }},
    {"marker_blend", [](Figure it) { scr_marker_blend(it, {}, {}, {}, draw::blend::add, {}, {}, {}, {}, {}, colour::white, {}, 20); }},
    {"marker_jitter", [](Figure it) { scr_doom(scr_marker_jitter(it->x + 40, it->y, it->sprite), 29); }},
    {"marker_wobble", [](Figure it) { scr_doom(scr_marker_wobble(it->x + 40, it->y, it->sprite), 29); }},
    {"jitterwobble", [](Figure it) { scr_doom(scr_marker_jitterwobble(it->x + 40, it->y, it->sprite), 29); }},

    {"animation", [](Figure it) { scr_dark_animation(middle(it), middle_y(it), spr_realisticexplosion)->depth = layer::boxes - 1; }},
    {"flickerdie", [](Figure it) { copy_look(make<obj_flickerdie>(it->x + 40, it->y), it); }},
    {"bounce_land", [](Figure it) { scr_bounce_land(it, 2); }},
    {"sprite_flasher",
     [](Figure it) {
         const auto flasher = make<obj_sprite_flasher>();
         flasher->target = it;
         flasher->fade_in = flasher->fade_out = flasher->lifetime = 7;
     }},
    {"whiteout",
     [](Figure it) {
         const auto whiteout = make<obj_whiteout>();
         whiteout->start_whiteout(10, it, true, teal);
         // Stopping starts at frame 15 and takes 10, so the figure is back by frame 25, before the
         // second run at 30. The reference is captured by copy because the local one is gone by
         // then.
         scr_script_delayed(whiteout, 15, [whiteout] { whiteout->stop_whiteout(10); });
     }},
    {"lerp_imageblend", [](Figure it) { scr_lerp_imageblend(it, colour::black, colour::white, 25); }},
    {"particle_generic",
     [](Figure it) {
         // Twelve directions in steps of 30 degrees, from 0 to 330, make a full ring with none
         // doubled.
         for (int i = 0; i < 12; i++) {
             const auto particle = make<obj_particle_generic>(middle(it), middle_y(it));
             particle->sprite = spr_5x5shine;
             particle->direction = i * 30;
             particle->speed = 3;
             particle->xscale = particle->yscale = 2;
             particle->shrink_rate = 0.08;
         }
     }},
    {"particle_effect",
     [](Figure it) {
         const auto particle = make<obj_particle_effect>(middle(it), it->y);
         particle->sprite = spr_smash_star;
         particle->rotation = 12;
         // Below the 30 frames between two runs, so the stars of both do not pile up.
         particle->lifetime = 25;
         particle->fadeondeath = true;
         particle->xscale = particle->yscale = 2;
     }},
    {"housesquare", [](Figure it) { scr_fx_housesquare(it, middle(it), middle_y(it), gold); }},
    {"gradientglow",
     [](Figure it) {
         const auto glow = make<obj_gradientglow>(it->x - 6, it->y - 60);
         glow->xscale = 3;
         // Taken from the figure's depth and not from a layer, so it keeps its place beside the
         // figure if turn_page() gives the figures another depth.
         glow->depth = it->depth + 1;
         scr_doom(glow, 29);
     }},
    {"vfx_twinkle",
     [](Figure it) {
         const auto twinkle = make<obj_vfx_twinkle>(middle(it), middle_y(it));
         twinkle->speed = 6;
         twinkle->direction = 60;
         twinkle->frame_speed = 0.2;
         twinkle->xscale = twinkle->yscale = 2;
     }},
    {"marker_palette",
     [](Figure it) {
         const auto marker = make<obj_marker_palette>(it->x + 60, it->y + 40);
         copy_look(marker, it);
         // The palette is set after copy_look(), so the copy cannot overwrite it.
         marker->current_palette = spr_palette_evening;
         marker->palette_index = 1;
         scr_doom(marker, 29);
     }},

    {"animoverride",
     [](Figure it) {
         const auto instead = make<obj_animoverride>();
         copy_look(instead, it);
         // Placed exactly on the figure, unlike the markers that stand beside it, since this one
         // is to take its place. `source` tells it which figure that is.
         setxy(instead, it->x, it->y);
         instead->frame_speed = 0.2;
         instead->source = it;
     }},
    {"wave_fx",
     [](Figure it) {
         const auto wave = make<obj_wave_fx>(it->x + 40, it->y);
         copy_look(wave, it);
         // Undoes the doubled scale that copy_look() took over from the figure.
         wave->xscale = wave->yscale = 1;
         scr_doom(wave, 29);
     }},
    {"looping_tiled_area",
     [](Figure it) {
         const auto strip = make<obj_looping_tiled_area>(0, it->y + 130);
         strip->sprite = spr_heart;
         strip->xscale = strip->yscale = 1;
         // Starts at x 0 and is as wide as the frame, so the strip crosses the whole view and not
         // just its cell.
         strip->area_width = draw::frame_width;
         strip->x_speed = -3;
         scr_doom(strip, 29);
     }},
};

// --- Over the whole view, one per page ---------------------------------------------------------------------------------------------

struct OverAll {
    // These get no figure and are started once, at the end of turn_page(). The returned reference
    // is kept in `over` until the next turn, which deletes it.
    const char* name;
    Ref<> (*start)();  // what it returns is destroyed with the page
} constexpr over_all[] = {
    {"shake", [] { return Ref<>(scr_shakescreen()); }},
    {"screen_color",
     [] {
         const auto tint = make<obj_screen_color>();
         tint->blend_mode = draw::blend::subtract;
         tint->colour = teal;
         tint->alpha = 1;
         return Ref<>(tint);
     }},
    {"afterimage_screen",
     [] {
         const auto echo = make<obj_afterimage_screen>(320, 240);
         echo->over_everything = true;
         return Ref<>(echo);
     }},
    {"fx_zoom",
     [] {
         const auto zoom = make<obj_fx_zoom>();
         // Runs from 0 to 1 in 50 frames, so the end of the zoom can still be seen before the page
         // turns at 60.
         scr_lerpvar(zoom, &obj_fx_zoom::zoom_lerp, 0, 1, 50, ease::sine, ease::inout);
         return Ref<>(zoom);
     }},
    {"fx_zoom_screen",
     [] {
         const auto screen = make<obj_fx_zoom_screen>(320, 240);
         screen->sprite = spr_technicaldifficultyBars;
         screen->depth = layer::boxes - 1;
         screen->camera = make<obj_fx_zoom_camera>(80, 75);
         return Ref<>(screen);
     }},
    {"screen_wobbler",
     [] {
         const auto wobbler = make<obj_screen_wobbler>();
         wobbler->active = true;
         wobbler->depth = layer::boxes - 1;
         return Ref<>(wobbler);
     }},
    {"screen_channel_change",
     [] {
         const auto change = make<obj_screen_channel_change>();
         // Set before change(), so that the change starts with it and lasts as long as the page.
         change->lifetime = page_time;
         change->change();
         return Ref<>(change);
     }},
    {"sprite_zoom_example",
     [] {
         const auto zoom = make<obj_sprite_zoom_example>(320, 210);
         zoom->sprite = spr_heart_centered;
         // Starts the zoom, as the debug key D does below.
         zoom->zoomcon = 1;
         return Ref<>(zoom);
     }},
    {"technicaldifficultyBars", [] { return Ref<>(make(type_of<obj_technicaldifficultyBars>(), 0, 0)); }},
    {"dizura_card", [] { return Ref<>(make(type_of<obj_dizura_card>(), 286, 220)); }},
};

constexpr int a_page = columns * rows;
// Rounds up, so a last page that is partly filled counts too: 35 drawn entries give (35 + 11) / 12
// = 3 pages, and 27 done entries give 38 / 12 = 3.
constexpr int drawn_pages = (std::size(drawn) + a_page - 1) / a_page, done_pages = (std::size(done) + a_page - 1) / a_page;
constexpr int first_over_all = drawn_pages + done_pages;
// Each entry over the whole view has a page of its own: 6 + 10 = 16 pages. New table entries are
// counted without changes here.
constexpr int pages = first_over_all + std::size(over_all);
constexpr Sprite figures[] = {spr_daroz_walk_right_dw, spr_duzazi_walk_right, spr_zideza_walk_right_dw, spr_rovar_dark};

}  // namespace

struct obj_effects_test : Object<obj_effects_test> {
    // Starts before the first page, so the first step turns to page 0 and builds its cells.
    int page = -1;
    FIELDS(page)

    void step() override {
        // With a negative page the timer is not touched. The button turns the page early, and
        // turn_page() sets the timer back to 0 in either case.
        if (page < 0 || ++timer >= page_time || button1_p()) turn_page();
        // Passes on the pages of the second table alone, and there when the timer is 0 or 30.
        // Frame 0 is reached in the same step that turned the page, so the effects start at once.
        if (page < drawn_pages || page >= first_over_all || std::fmod(timer, page_time / 2) > 0) return;
        // Bounded by the cells and not by the table: the last page of the second table has 27 - 24
        // = 3 of them.
        for (std::size_t i = 0; i < cells.size(); i++) done[first() + i].start(cells[i]);
    }

    void draw() override {
        // Restores font, alignment and colour for whatever is drawn after this object.
        const draw::Keep keep;
        draw::state().font = fnt_small;
        draw::state().align = draw::Align::centre;
        for (std::size_t i = 0; i < cells.size(); i++) {
            // Cells are filled row by row: index 7 is column 3 of row 1, and its name is centred
            // at x 3.5 * 160 = 560.
            const int column = static_cast<int>(i) % columns, row = static_cast<int>(i) / columns;
            if (page < drawn_pages) drawn[first() + i].draw(cells[i]);
            if (page < first_over_all)
                write((column + 0.5) * cell_width, row * cell_height + floor_y + 14, page < drawn_pages ? drawn[first() + i].name : done[first() + i].name);
        }
        // On these pages the loop above draws nothing, since the figures are visible and draw
        // themselves. The name goes near the bottom of the view.
        if (page >= first_over_all) write(320, 440, over_all[page - first_over_all].name);
    }

private:
    // One figure for each entry on the page, in table order, so cell i belongs to entry first() +
    // i. Pages over the whole view have twelve, as something for the effect to act on.
    std::vector<Figure> cells;
    Ref<> over;

    // The index of the page's first entry in its own table: page 4 is the second page of `done`,
    // so (4 - 3) * 12 = 12. Meaningless for pages over the whole view, which index over_all
    // directly.
    std::size_t first() const { return static_cast<std::size_t>(page < drawn_pages ? page : page - drawn_pages) * a_page; }

    // Sets the colour each time, because an entry drawn just before may have left another. Font
    // and alignment come from draw().
    static void write(double x, double y, const char* name) {
        draw::state().colour = colour::white;
        draw::text(x, y, name);
    }

    void turn_page() {
        // Page 15 is followed by page 0.
        page = (page + 1) % pages;
        timer = 0;
        // The old figures and the old effect go before new ones are made, and the list is emptied
        // so that it holds no deleted figures.
        for (const Figure& it : cells) safe_delete(it);
        safe_delete(over);
        cells.clear();
        std::size_t on_page = a_page;
        // Entries left from this page on: 35 on page 0, which the loop caps at 12, and 35 - 24 =
        // 11 on page 2. Without it the last page would read past the end of the table.
        if (page < drawn_pages) on_page = std::size(drawn) - first();
        else if (page < first_over_all) on_page = std::size(done) - first();
        for (std::size_t i = 0; i < std::min<std::size_t>(on_page, a_page); i++) {
            // There are four figures and four columns, so each column shows the same one in every
            // row.
            const Sprite sprite = figures[i % std::size(figures)];
            // Figures are drawn at double size, so half their width on the screen is the sprite's
            // plain width. A sprite 20 wide in column 1 starts at 240 - 20 = 220 and ends at 260,
            // centred on 240.
            const double x = (static_cast<double>(i % columns) + 0.5) * cell_width - draw::sprite_width(sprite);
            // The division is done on whole numbers before the cast, which gives the row. Taking
            // off twice the sprite's height puts the feet on the floor line, whatever the height.
            cells.push_back(scr_dark_marker(x, static_cast<double>(i / columns) * cell_height + floor_y - 2 * draw::sprite_height(sprite), sprite));
            cells.back()->depth = layer::menu - 40;
            // Hidden on the pages of the first table, where the entry draws the figure. Otherwise
            // the plain figure would show as well.
            cells.back()->visible = page >= drawn_pages;
        }
        // Comes last, so the figures already exist when the effect starts.
        if (page >= first_over_all) over = over_all[page - first_over_all].start();
    }
};

// Debug keys of the picture that zooms into the camera: C puts it back into the view, D starts the zoom again, and T shows the host.
void obj_sprite_zoom_example::debug_keys() {
    if (tavik_kb_check_pressed('C')) {
        // Both pictures of the host count, so C places him at the same height before and after T
        // has changed the sprite.
        const bool is_host = sprite == spr_darud_grasp_zoom || sprite == spr_darud_grasp;
        setxy(this, camerax() + 320, cameray() + (is_host ? 100 : 200));
        xscale = yscale = 2;
    }
    if (tavik_kb_check_pressed('D')) {
        // Drops what a running zoom still has scheduled, which could otherwise interfere with the
        // new one. The position is left as it is; C resets that.
        cancel_timed(this);
        xscale = yscale = 2;
        zoomcon = 1;
    }
    if (tavik_kb_check_pressed('T')) sprite = spr_darud_grasp_zoom;
}
