/*
 * Puts a small face with a remark beside the running text. scr_smallface() just fills one slot of
 * the global arrays; bring_in_smallface() later turns that slot into an object placed relative to
 * the writer. The object slides until its alarm stops it, fades in, and destroys itself once its
 * writer is gone. Slots are used as array indexes, so they must be 0 to 9.
 */
#include "text/smallfaces.hpp"

#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/view.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"
#include "text/writer.hpp"

namespace global {
namespace {
template <class T>
std::array<T, 10> ten(T value) {
    std::array<T, 10> all;
    all.fill(value);
    return all;
}
}  // namespace
std::array<Sprite, 10> smsprite{};
std::array<double, 10> smimage{}, smimagespeed{}, smxx = ten(100.0), smyy = ten(110.0), smdir = ten(90.0), smspeed = ten(2.0);
std::array<int, 10> smalarm = ten(20), smtype{};
std::array<Colour, 10> smcolor = ten(colour::white);
std::array<std::string, 10> smstring = ten<std::string>(" ");
std::array<Ref<obj_smallface>, 10> sminstance{};
GLOBALS(smsprite, smimage, smimagespeed, smxx, smyy, smdir, smspeed, smalarm, smtype, smcolor, smstring, sminstance)
}  // namespace global

namespace {

constexpr double remark_right_of_face = 70;
constexpr double fade_in = 0.2;  // per frame

struct Place {
    std::string_view name;
    double in_battle, dark, light;
};
constexpr Place columns[] = {{"left", 60, 70, 70},      {"leftmid", 160, 160, 160},  {"mid", 260, 260, 260},
                             {"middle", 260, 260, 260}, {"rightmid", 360, 360, 360}, {"right", 460, 400, 400}};
constexpr Place rows[] = {{"top", -10, -10, 160}, {"mid", 30, 30, 200}, {"middle", 30, 30, 200}, {"bottommid", 45, 50, 240}, {"bottom", 56, 68, 240}};

// A number is taken as pixels in every world. A name is looked up, and a battle goes before the
// dark world; a name that isn't in the table gives the value of otherwise.
template <std::size_t n>
double place_of(const SmallfacePlace& wanted, const Place (&places)[n], double otherwise) {
    if (const double* pixels = std::get_if<double>(&wanted)) return *pixels;
    for (const Place& place : places)
        if (place.name == std::get<std::string_view>(wanted)) return global::fighting == 1 ? place.in_battle : global::darkzone == 1 ? place.dark : place.light;
    return otherwise;
}

// The names "none" and "empty" give an empty sprite, so only the remark is left. An unknown name
// falls back to daroz.
Sprite face_named(std::string_view name) {
    if (name == "none" || name == "empty") return {};
    if (name == "queen") return scr_loc_get_sprite("spr_face_queen");
    for (const std::string_view drawn : {"duzazi", "dizura", "zideza", "zideza_cropped", "rozozi", "dazi", "dazaze"})
        if (name == drawn) return Sprite("spr_face_" + std::string(name));
    return Sprite("spr_face_daroz");
}

}  // namespace

// The default slide covers 5 frames at speed 10, which is 50 pixels to the left of the start.
void scr_smallface_reset(int slot) {
    const auto i = static_cast<std::size_t>(slot);
    global::smsprite[i] = face_named("daroz");
    global::smimage[i] = global::fe;
    global::smimagespeed[i] = 0;
    global::smxx[i] = 170;
    global::smyy[i] = 70;
    global::smdir[i] = 180;
    global::smspeed[i] = 10;
    global::smalarm[i] = 5;
    global::smtype[i] = obj_smallface::at_once;
    global::smcolor[i] = colour::white;
    global::smstring[i] = stringsetloc("* ... what?", "smallface_what");
}

void scr_smallface(int slot, Sprite face, int expression, SmallfacePlace x, SmallfacePlace y, std::string_view remark) {
    const auto i = static_cast<std::size_t>(slot);
    // The reset comes first because the parameters don't cover colour, type, frame speed and
    // slide. A caller who wants other values for these has to set them after this call.
    scr_smallface_reset(slot);
    global::smsprite[i] = face;
    global::smimage[i] = expression;
    global::smxx[i] = place_of(x, columns, 170);
    global::smyy[i] = place_of(y, rows, 70);
    global::smstring[i] = remark;
    const std::string_view* row = std::get_if<std::string_view>(&y);
    // The slide has to cover exactly what is added to y: 10 frames at speed 4 are 40 pixels.
    // "bottom" thus starts at 56 + 40 = 96 and ends at 56. A y in pixels has no name, so it keeps
    // the slide from the right.
    if (global::fighting == 1 && row && (*row == "bottom" || *row == "bottommid")) {  // it rises from behind the panel
        global::smdir[i] = 90;
        global::smspeed[i] = 4;
        global::smalarm[i] = 10;
        global::smxx[i] -= 40;
        global::smyy[i] += 40;
    }
}

void scr_smallface(int slot, std::string_view face, int expression, SmallfacePlace x, SmallfacePlace y, std::string_view remark) {
    scr_smallface(slot, face_named(face), expression, x, y, remark);
}

void bring_in_smallface(int slot, const obj_writer& writer) {
    const auto i = static_cast<std::size_t>(slot);
    // A slot whose face still exists is left alone, so a repeated call makes no second face.
    if (global::sminstance[i]) return;
    const Ref<obj_smallface> face = make<obj_smallface>(writer.x + global::smxx[i], writer.y + global::smyy[i]);
    face->speed = global::smspeed[i];
    face->direction = global::smdir[i];
    face->type = global::smtype[i];
    face->sprite = global::smsprite[i];
    face->frame = global::smimage[i];
    face->frame_speed = global::smimagespeed[i];
    face->mystring = string_hash_to_newline_ex(global::smstring[i]);
    face->mycolor = global::smcolor[i];
    face->writergod = writer;
    face->depth = writer.depth - 1;
    face->alarm[0] = global::smalarm[i] + 1;  // made while drawing, it first moves in the next frame
    global::sminstance[i] = face;
}

// Ends the slide, and releases the remark if its type is when_arrived or typed.
void obj_smallface::alarm0() {
    speed = 0;
    active = 1;
}

void obj_smallface::draw() {
    if (global::darkzone == 1) show(x, y);
}

// In the light world, the room's view has half the resolution. So the face is drawn on the screen layer instead.
void obj_smallface::draw_screen() {
    // show() also advances the fade and the typed letters. So in each world just one of the two
    // draw methods may call it, or both would run at double speed.
    if (global::darkzone == 1) return;
    const Ref<obj_writer> writer = the<obj_writer>();
    const Ref<obj_dialoguer> box = the<obj_dialoguer>();
    // Both shifts can apply together: 71 + 84 = 155 pixels.
    const double higher = (writer && writer->y < cameray() + 120 ? 71 : 0) + (box && box->side == box_at::top ? 84 : 0);
    show(x - camerax(), y - cameray() - higher);
}

void obj_smallface::show(double left, double top) {
    // Five frames of 0.2 make the face opaque; the remark uses the same alpha.
    facealpha = std::min(1.0, facealpha + fade_in);
    draw::sprite(sprite, frame, left, top, {xscale, yscale, angle, colour, facealpha});
    show_remark(left + remark_right_of_face, top);
    if (!writergod) destroy();
}

void obj_smallface::show_remark(double left, double top) {
    if (type != at_once && !active) return;
    const draw::Keep keep;
    scr_loc_set_draw_font("main");
    draw::state().colour = mycolor;
    draw::state().alpha = facealpha;
    if (type == typed) {
        const Letters remark = letters_of(mystring);
        // One more letter per drawn frame, up to the whole remark. Counting letters instead of
        // bytes keeps a Japanese character from being cut in half.
        part = std::min(part + 1, static_cast<int>(remark.size()));
        draw::text(left + chance::below(1), top + 15 + chance::below(1), " " + utf8_of(remark.substr(0, static_cast<std::size_t>(part))));
    } else {
        draw::text(left, top + (type == at_once ? 10 : 15), mystring);
    }
}
