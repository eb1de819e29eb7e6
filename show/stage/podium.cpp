/*
 * Draws the podiums and turns the name stored in the flags into text. The flags hold indices into
 * show_alphabet(), which scr_gameshowname() looks up. In step() a podium fetches its text once,
 * and Rova's answers a `nameentry` request by creating the object in which the player chooses.
 */
#include "show/stage/podium.hpp"

#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "flags/plot.hpp"
#include "flags/show.hpp"
#include "overworld/scenery/depth.hpp"
#include "pictures/studio.hpp"
#include "show/stage/contestants.hpp"
#include "show/stage/name_entry.hpp"

const Letters& show_alphabet() {
    // The order gives the stored numbers their meaning: moving a letter changes names that are
    // already in the flags.
    static const Letters english = U"ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789?!.-";
    return global::lang == "ja" ? scr_ja_alphanumericarray() : english;
}

std::string scr_gameshowname() {
    Letters name;
    for (int i = 0; i < flag_show_name.count; i++) name += nearest_entry(show_alphabet(), global::flag[flag_show_name + i]);
    return utf8_of(name);
}

std::string show_name_of(std::string_view contestant) {
    if (contestant == "daroz") return langopt("ASS", "クソダ");
    if (contestant == "duzazi") return langopt("DUZ", "ドゥザ");
    return scr_gameshowname();
}

obj_quiz_podium::obj_quiz_podium() {
    sprite = spr_dw_gameshow_podium;
    xscale = yscale = 2;
    frame_speed = 0;
}

void obj_quiz_podium::create() { scr_depth_alt(this); }

void obj_quiz_podium::step() {
    // Waits for the first step because `name` has to be set by then. Before the names are known,
    // the question marks stay.
    if (!std::exchange(init, true) && global::plot >= plot::names_known) mystring = show_name_of(name);
    // The request is used up even if this isn't Rova's podium.
    if (!std::exchange(nameentry, false) || name != "rova") return;
    // The name entry draws its letters in this place, so the podium's own text has to go.
    mystring = "";
    make<obj_gameshow_nameentry>(x, y)->mydad = this;
}

void obj_quiz_podium::draw() {
    draw_self();
    const draw::Keep keep;
    // The question marks use the large font in Japanese too.
    const bool large = is_english() || mystring == "???";
    draw::state().font = large ? draw::font_named("fnt_main") : scr_loc_get_font("8bit");
    draw::state().align = draw::Align::centre;
    const double size = large ? 2 : 1, top = y - (large ? 50 : 42);
    draw::state().colour = colour::black;
    draw::state().alpha = 0.25;
    draw::text(x + 3, top + 2, mystring, {size, size});
    draw::state().colour = colour::white;
    draw::state().alpha = 1;
    draw::text(x + 3, top, mystring, {size, size});
    draw::sprite(spr_quiz_podium_white, 0, x - 24, y - 44, {2, 2, 0, colour::white, screen_alpha});
}

void place_podiums() {
    constexpr double podium_gap = 84, podium_y = 280;
    double x = 100;
    for (const char* who : {"rova", "daroz", "duzazi"}) {
        make<obj_quiz_podium>(x, podium_y, [&](obj_quiz_podium& it) { it.name = who; });
        x += podium_gap;
    }
}
