/*
 * Draws a board that lies elsewhere in the room into a picture, and shows parts of that picture on
 * the televisions. The closet's `draw` starts the redirection, whatever is drawn next lands in the
 * picture, and `BoardIsDrawn` ends it just before the wall's depth is reached. The depths
 * therefore have to keep this order. A flag remembers whether the screens are on; until then each
 * television has a cover, which `switch_on` opens after the television's own delay.
 */
#include "board/closet_screens.hpp"

#include "board/layers.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "flags/show.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/shapes.hpp"

namespace {

// Is drawn right behind the closet's wall, when the board is complete.
struct BoardIsDrawn : Object<BoardIsDrawn> {
    // Half a step deeper than the wall, so that things at the wall's own depth are drawn after the
    // redirection has ended.
    BoardIsDrawn() { depth = layer::closet_wall + 0.5; }
    void draw() override { the<obj_puzzlecloset_reroriz>()->finish(); }
};

}  // namespace

obj_puzzlecloset_reroriz::obj_puzzlecloset_reroriz() {
    mask = shape_area;
    depth = layer::closet_board;
}

void obj_puzzlecloset_reroriz::create() { make<BoardIsDrawn>(0, 0); }

void obj_puzzlecloset_reroriz::end_step() {
    if (the<obj_mainchara>()->cutscene) return;
    // Stops the view at the closet's end, before the board comes into sight: with a width of 944
    // and a view of 640, x goes up to 304.
    world::view().x = std::min(world::view().x, closet_width - world::view().width);
    world::view().y = 0;
}

// Redirects all drawing to the televisions' picture, with the view over the board, until `finish`.
void obj_puzzlecloset_reroriz::draw() {
    if (!picture) picture = draw::Surface(draw::frame_width, draw::frame_height);
    view = world::view();
    // Puts the board's corner at 0, 0 of the picture; the televisions rely on that when they pick
    // their parts.
    world::view().x = box().left, world::view().y = box().top;
    onto.emplace(picture);
    draw::view(world::view().x, world::view().y, draw::frame_width, draw::frame_height);
    draw::clear(colour::black);
}

void obj_puzzlecloset_reroriz::finish() {
    const Box board = box();
    // Has to run before the reset, while drawing still goes to the picture. The box is in room
    // coordinates, which fit because the view still lies over the board.
    filter(board.left, board.top, static_cast<int>(board.right - board.left), static_cast<int>(board.bottom - board.top));
    onto.reset();
    world::view() = view;
}

// Dead consoles keep the screens dark, even those without a flag.
bool obj_puzzlecloset_reroriz::is_on() const { return !consoles_are_dead() && (flag_on == 0 || scr_flag_get(flag_on) > 0); }

void obj_puzzlecloset_reroriz::switch_on() {
    if (is_on()) return;
    scr_flag_set(flag_on, 1);
    for (obj_closet_tv& tv : each<obj_closet_tv>())
        if (tv.cover) scr_delay_var(tv.cover, &obj_puzzlecloset_tvturnon::turnon, true, tv.delay);
    sound_of_screens(this);
}

// --- A television -----------------------------------------------------------------------------------------------------------------------

obj_closet_tv::obj_closet_tv() {
    mask = shape_area;
    depth = layer::closet_tv;
}

void obj_closet_tv::create() {
    // Needs the closet to exist already. A television that is lit from the start gets no cover,
    // and `light_the_floor` takes that as full light.
    if (the<obj_puzzlecloset_reroriz>()->is_on()) return;
    cover = make<obj_puzzlecloset_tvturnon>(x, y);
    cover->width = box().right - box().left, cover->height = box().bottom - box().top;
}

void obj_closet_tv::draw() {
    const Ref<obj_puzzlecloset_reroriz> closet = the<obj_puzzlecloset_reroriz>();
    const Box glass = box();
    light_the_floor();
    // For `boardx=1408` and a board at 1280 the part begins at 128 in the picture.
    draw::surface_part(closet->board(), {boardx - closet->box().left, boardy - closet->box().top, glass.right - glass.left, glass.bottom - glass.top}, x, y);
}

// Draws the television's cold light on the floor below it.
void obj_closet_tv::light_the_floor() const {
    constexpr double light_reach = 150, widening = 40, brightest = 0.16;  // pixels; opacity
    constexpr Colour light = rgb(150, 210, 220);
    for (const obj_closet_tv& other : each<obj_closet_tv>())
        if (same(other.x, x) && other.y > y) return;  // another television is below it
    // The light grows as the cover's timer falls: at 0.25 it is 0.16 * 0.75 = 0.12.
    const double on = brightest * (cover ? 1 - clamp01(cover->timer) : 1);
    const Box glass = box();
    const draw::Keep keep;
    draw::state().blend = draw::blend::add;
    const draw::Vertex pool[] = {{glass.left, glass.bottom + 14, light, on},
                                 {glass.right, glass.bottom + 14, light, on},
                                 {glass.left - widening, glass.bottom + light_reach, light, 0},
                                 {glass.right + widening, glass.bottom + light_reach, light, 0}};
    draw::vertices(draw::Shape::strip, pool);
}

// --- The console ------------------------------------------------------------------------------------------------------------------------

void obj_closet_console::create() {
    // Both this and `playerid` have to be set before the parent's `create`, which may already make
    // a piece from the list of characters.
    only_listed_characters = true;
    if (global::flag[flag_sword_route] > 0 && !canswitch) playerid = "rova", sword = true;
    Parent::create();
}

// While the console can't be used, the readable thing in the same place answers instead.
void obj_closet_console::addressed() {
    if (!cantuse) return obj_b3bs_console::addressed();
    if (const Ref<obj_readable_room1> label = touching<obj_readable_room1>(*this)) scr_interact(label);
}

int obj_closet_console::wake_screens() {
    const Ref<obj_puzzlecloset_reroriz> closet = the<obj_puzzlecloset_reroriz>();
    // The returned frames delay the play; with 0 it begins at once.
    if (time_to_wake == 0 || closet->is_on()) return 0;
    closet->switch_on();
    return time_to_wake;
}
