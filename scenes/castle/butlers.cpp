// The castle's five butlers, each in his own colour.
#include <algorithm>

#include "core/depth.hpp"
#include "core/instances.hpp"
#include "gfx/shaders.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/castle_people.hpp"
#include "pictures/people.hpp"
#include "pictures/props.hpp"
#include "rooms/castle.hpp"

// A butler. If `con` is set to `winces`, he is hurt for a moment and then faces the other way.
struct obj_npc_butler : Object<obj_npc_butler, obj_npc_room> {
    // Picks his palette through column(). A name that column() doesn't list, even a misspelled
    // one, makes him red.
    std::string swatch_color;
    enum { stands, winces, is_hurt, turns, has_turned };
    int con = stands;
    int closetimer = 0;  // frames for which he has been hurt
    FIELDS(swatch_color, con, closetimer)

    obj_npc_butler() { sprite = spr_npc_butler; }
    // The whole reaction runs here, one state a step. If con becomes winces, the next step shows
    // the hurt sprite, the 31 steps after it count closetimer to 31, which is more than pain, and
    // the step after that turns him. has_turned has no branch, so he then stays as he is until con
    // is set again.
    void step() override {
        obj_npc_room::step();
        scr_depth(this);
        if (con == winces) {
            con = is_hurt;
            scr_shakeobj(this);
            sprite = spr_vavevodara_hurt, frame_speed = 0;
        } else if (con == is_hurt && ++closetimer > pain) {
            con = turns, closetimer = 0;
            sprite = spr_npc_butler;
        } else if (con == turns) {
            con = has_turned;
            // A butler who is mirrored already is left alone, as a second shift would move him out
            // of his place.
            if (xscale > 0) turn_away();
        }
    }
    void draw() override {
        // The swap has to be reset after drawing, or whatever is drawn next would get his colours
        // too.
        pal_swap_set(spr_butler_palette, column());
        draw_self();
        pal_swap_reset();
    }

private:
    static constexpr int pain = 30;

    void turn_away() {
        x += width() + 10;  // a mirrored sprite extends to the left of its position
        xscale = -2;
    }
    int column() const {
        constexpr std::string_view colors[] = {"blue", "green", "yellow", "orange"};
        const auto found = std::find(std::begin(colors), std::end(colors), swatch_color);
        // The palette's columns for butlers start at 1: "blue" is found at index 0 and gives 1,
        // "orange" at index 3 gives 4.
        return static_cast<int>(found - std::begin(colors)) + 1;  // 5, red, if the colour isn't listed
    }
};

namespace {

// All five butlers have the same sprite, so the room decides who says what. Nothing here compares
// swatch_color, so the butler placed in a room has to be given the colour that his text mentions.
const Talk blue = {"butler_blue", {{"no_name", "* Good evening^1, boss. I'm blue. It's my shift."}, {"no_name", "* From midnight^1, I'm navy."}}};
const Says in_the_hall{room_dw_duzazi_castle_1f, spr_npc_butler, blue};
const Talk green = {"butler_green", {{"no_name", "* I do the hedges^1, boss."}, {"no_name", "* Yesterday somebody watered me."}}};
const Says in_the_garden{room_dw_duzazi_castle_front, spr_npc_butler, green};
const Talk red = {"butler_red", {{"no_name", "* The lady wishes the wall further left."}, {"no_name", "* I have pushed it until I was this color."}}};
const Says upstairs{room_dw_duzazi_castle_2f, spr_npc_butler, red};
const Talk yellow = {"butler_yellow", {{"no_name", "* I have made the bed^1, boss. Then I lay down^1, to test it."}, {"no_name", "* Then I made it again."}}};
const Says at_rovas{room_dw_castle_rooms_rova, spr_npc_butler, yellow};
const Talk orange = {"butler_orange", {{"no_name", "* The lady of this room bit a vase."}, {"no_name", "* I have polished the bite."}}};
const Says at_darozs{room_dw_castle_rooms_daroz, spr_npc_butler, orange};

}  // namespace
