/*
 * Draws the party's boxes with head, name plate and hit points, and keeps track of which member is
 * selected. `select_member` sets the shared selection and the heads' pictures, and
 * `draw_party_box` reads both when it draws. The number of members decides where the boxes stand.
 */
#include "party/panel.hpp"

#include "core/colours.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/view.hpp"
#include "party/party.hpp"
#include "pictures/effects.hpp"
#include "pictures/lettering.hpp"
#include "pictures/props.hpp"

#include <fonts.hpp>

namespace global {
int charselect = -1;
std::array<int, 3> faceaction{};
GLOBALS(charselect, faceaction)
}  // namespace global

namespace {

constexpr double box_width = 212, box_height = 34;
constexpr Colour frame_colour = rgb(51, 32, 51), no_hp_colour = rgb(128, 0, 0);
constexpr double bar_length = 75;

struct Look {
    Colour colour;
    Sprite head;
    std::string_view name_plate;
};
// The table is indexed by character id, so its rows must keep that order. Ids above Zideza's get
// the plain first row.
const Look& look_of(int character) {
    static constexpr Look looks[] = {{colour::white, {}, ""},
                                     {colour::cyan, spr_headrova, "spr_bnamerova"},
                                     {colour::magenta, spr_headdaroz, "spr_bnamedaroz"},
                                     {colour::lime, spr_headduzazi, "spr_bnameduzazi"},
                                     {colour::yellow, spr_headzideza, "spr_bnamezideza"}};
    return looks[character > who::zideza ? 0 : character];
}

void fill(double x1, double y1, double x2, double y2, Colour colour) {
    draw::state().colour = colour;
    draw::rectangle(x1, y1, x2, y2);
}

void draw_hp(double x, double y, double hp, double maxhp, Colour colour) {
    fill(x + 128, y + 11, x + 128 + bar_length, y + 19, no_hp_colour);
    // Rounded up, so a member with any hit points left shows some bar: 1 of 160 gives 0.47 pixels,
    // drawn as 1. At 0 or below just the dark red background remains.
    if (hp > 0) fill(x + 128, y + 11, x + 128 + std::ceil(hp / maxhp * bar_length), y + 19, colour);
    draw::sprite(spr_hpname, 0, x + 109, y + 11);
    draw::sprite(spr_hpslash, 0, x + 159, y - 4);
    draw::state().font = fnt_hp;
    draw::state().align = draw::Align::right;
    // Red at 0 or below, yellow up to a quarter, else white: of 160, 40 is yellow and 41 is white.
    draw::state().colour = hp <= 0 ? colour::red : hp / maxhp <= 0.25 ? colour::yellow : colour::white;
    draw::text(x + 160, y - 2, fmt::format("{}", hp));
    draw::text(x + 205, y - 2, fmt::format("{}", maxhp));
}

}  // namespace

void select_member(int place) {
    global::charselect = place;
    // Also resets the heads that aren't selected, so -1 puts out all three.
    for (int slot = 0; slot < 3; slot++) global::faceaction[static_cast<std::size_t>(slot)] = place == slot || place == everybody_picked ? head_picked : 0;
}

int party_size() {
    return static_cast<int>(std::ranges::count_if(global::party, [](int character) { return character != who::nobody; }));
}
Colour member_colour(int character) { return look_of(character).colour; }

double scr_charbox_x(int slot) {
    if (party_size() == 3) return 212 * slot;
    if (party_size() == 2) return 106 + 220 * slot;
    return 212;
}

// The places depend on how many members there are: three boxes fill the row, two stand at 108 and
// 322, and a single one stands at 213 whatever its slot.
double party_box_x(int slot) {
    if (party_size() == 3) return 213 * slot;
    if (party_size() == 2) return 108 + 214 * slot;
    return 213;
}

void draw_party_box(int slot, double top, const PartyBox& box) {
    const draw::Keep keep;
    const auto place = static_cast<std::size_t>(slot);
    const auto character = static_cast<std::size_t>(global::party[place]);
    const Look& look = look_of(global::party[place]);
    const bool lit = box.lit || global::charselect == slot || global::charselect == everybody_picked;
    // `bottom` stays where the panel is, while `y` and `inside` rise with `lift`.
    const double x = camerax() + party_box_x(slot), bottom = cameray() + top, y = bottom - box.lift, inside = y + box.contents;
    const Colour frame = lit ? look.colour : frame_colour;
    // A floating box gets just a top edge and two sides, so the area below it stays open.
    if (box.floats && box.lift > 0) {
        fill(x, y - 3, x + box_width, y - 2, frame);
        for (const double side : {x, x + box_width - 1}) fill(side, y - 3, side + 1, y + 47, frame);
    } else {
        // Reaches from the raised top down to the panel's edge, so a raised box has no gap below
        // it.
        fill(x, y - 3, x + box_width, bottom - 2, frame);
    }
    // Drawn over the frame's colour, of which 2 pixels remain visible at the top and the sides.
    fill(x + 2, y - 1, x + box_width - 2, y - 1 + box_height, colour::black);
    draw::sprite(look.head, global::faceaction[place], x + 13, inside);
    draw::sprite(scr_loc_get_sprite(look.name_plate), 0, x + 51, inside + 3);
    draw_hp(x, inside, global::hp[character], global::maxhp[character], look.colour);
}

void draw_party_panel(double top) {
    for (int slot = 0; slot < 3; slot++)
        if (global::party[static_cast<std::size_t>(slot)] != who::nobody) draw_party_box(slot, top);
}
