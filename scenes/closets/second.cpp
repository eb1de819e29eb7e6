// The second closet's puzzle: a key that runs away, the door that it opens, and four digits in the light that falls through the door.
#include "board/effects.hpp"
#include "board/props/chase_key.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "flags/show.hpp"
#include "overworld/answers/says.hpp"
#include "pictures/closets.hpp"
#include "pictures/effects.hpp"
#include "rooms/puzzle_closets.hpp"
#include "sounds/board_places.hpp"

namespace {

const Talk forgotten = {"closet_2_dozadov", {"* Don't you remember the combination?"}};
// Ties the text to this room and to the name "dozadov". The line about the date belongs to a
// separate name, "dozadovhelpful".
const Says he_forgot_it{room_dw_puzzlecloset_2, "dozadov", forgotten};
const Talk that_date = {"closet_2_dozadov_date", {"* Is that the right date?"}};
const Says he_knows_a_date{room_dw_puzzlecloset_2, "dozadovhelpful", that_date};

}  // namespace

// Each digit has its own areas, tagged by its place in the number.
struct obj_dw_puzzlecloset_2_glowmanager : Object<obj_dw_puzzlecloset_2_glowmanager> {
    // Set by open(). From then on step() only counts frames, and draw() shows the digits.
    bool is_open = false;
    FIELDS(is_open)

    obj_dw_puzzlecloset_2_glowmanager() { depth = layer::painted; }

    // Puts a picture of the door over the solid tagged "door". The solid blocks the way, the
    // marker is what is seen, and open() needs the marker to exist.
    void create() override {
        for (const obj_board_solid& wall : each<obj_board_solid>())
            if (wall.extflag == "door") door = scr_board_marker(wall.x, wall.y, spr_closet_leaf, 0, layer::painted);
    }

    void step() override {
        // Counted before the early return, because draw() needs the timer after the door has
        // opened.
        timer++;
        if (is_open) return;
        // On this route the door opens at the first step, without the key.
        if (global::flag[flag_sword_route] > 0) return open();
        const Ref<obj_b3bs_chasekey> key = the<obj_b3bs_chasekey>();
        const Ref<obj_board_grabobject> hands = the<obj_board_grabobject>();
        // A hidden key counts only while it is being carried.
        if (!key || (!key->visible && !(hands && hands->con == obj_board_grabobject::carried))) return;
        // While the key is carried, the place of the one who carries it is what counts.
        const Instance& where = key->visible ? static_cast<const Instance&>(*key) : *hands->grabdaddy;
        for (const obj_board_trigger& mat : each<obj_board_trigger>()) {
            // The distance is taken between the two origins, and exactly half a cell is still near
            // enough.
            if (mat.extflag != "mat" || distance(where.x, where.y, mat.x, mat.y) > board::cell / 2) continue;
            board_puff(key->x, key->y);
            key->destroy();
            snd_play(snd_board_chime);
            return open();
        }
    }

    // Lights up one digit after the other, then pauses, so that the player sees where the code begins.
    void draw() override {
        if (!is_open) return;
        constexpr Colour colours[] = {rgb(248, 216, 120), rgb(52, 192, 192), rgb(248, 104, 176), rgb(120, 248, 72)};
        // A round takes 6 turns of 22 frames, 132 in all. Turns 0 to 3 belong to the digits; in
        // turns 4 and 5 all four are dim, which makes a pause of 44 frames. At timer 50 the turn
        // is 2, so the third digit is bright.
        constexpr int frames_a_turn = 22, turns = 6;
        constexpr double at_rest = 0.3;
        const int turn = timer / frames_a_turn % turns;
        for (const obj_board_trigger& area : each<obj_board_trigger>()) {
            // Tags "1" to "4" become 0 to 3. Longer tags such as "mat" become -1 and are skipped.
            const int place = area.extflag.size() == 1 ? area.extflag[0] - '1' : -1;
            if (place < 0 || place > 3) continue;
            const Box at = area.box();
            const double seen = turn == place ? 1 : at_rest;
            draw::sprite(spr_whitepixel, 0, at.left, at.top, {at.right - at.left, at.bottom - at.top, 0, colours[place], seen});
        }
    }

private:
    int timer = 0;
    Ref<obj_board_marker> door;
    void open() {
        is_open = true;
        // Starts the round at the first digit, however long the door was shut.
        timer = 0;
        for (obj_b3bs_pointobj& it : each<obj_b3bs_pointobj>()) it.visible = false;
        for (obj_board_solid& wall : each<obj_board_solid>())
            if (wall.extflag == "door") {
                board_puff(wall.x, wall.y);
                wall.destroy();
            }
        door->frame = 1;
    }
};
