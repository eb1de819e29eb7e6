// The King in his cell. The texts set the mood for his pose, also in lines of other speakers. While he drinks, he floats away.
#include <algorithm>

#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "flags/castle.hpp"
#include "flags/texts.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/scenery/scenery.hpp"
#include "party/recruits.hpp"
#include "pictures/cast.hpp"
#include "pictures/castle.hpp"
#include "pictures/people.hpp"
#include "rooms/castle.hpp"
#include "text/dialogue/dialogue.hpp"

// Chooses the King's words, and moves and draws him to match. The \\M codes in the texts change
// flag_mood; his step reads it in every frame, picks the pose and lets him float off or return,
// and his draw cuts the picture to the barred cells. The words depend on the plot, the number of
// recruits and two flags. If the town is full and he hasn't settled yet, no text is chosen, and an
// object of the type declared here plays the scene instead.
struct obj_room_dungeon_2f_ee;

namespace {

// Also the last index of poses in step, so a new pose behind it needs the limit there changed, and
// the drinking pose must stay at index 3.
constexpr int drinks = 3;  // value of flag_mood
// At stops_at_x his speed is taken away, but he may cross it with a long stride, since he gets
// faster in each step. greatest_x is the hard limit behind it.
constexpr double stops_at_x = 1380, greatest_x = 1455, climb_height = 60;
constexpr double climb_speed = 4, behind_bars = layer::shadows, sill_y = 138;

}  // namespace

struct obj_npc_king : Object<obj_npc_king, obj_interactablesolid> {
    int talked = 0;
    FIELDS(talked)

    obj_npc_king() {
        sprite = spr_king_sulk;
        // The same name stands in the Says at the end of his texts, and ties them to him.
        extflag = "king";
        mask = Sprite();
    }
    // Clears the mood, because the flag outlives the object: a 3 left over from an earlier talk
    // would send him floating at once.
    void create() override {
        scr_darksize(this);
        depth = behind_bars;
        global::flag[flag_mood] = 0;
    }

    void addressed() override {
        frame_speed = 0.2;
        // talked++ passes the old value, so the first talk sees 0, which the choice of his texts
        // relies on.
        answer(*this, talked++, nothing_to_discuss);
    }

    void step() override {
        obj_interactablesolid::step();
        const Sprite poses[] = {spr_king_sulk, spr_king_sulk_left, spr_king_sulk_right, spr_king_sulk_drink};
        const int mood = static_cast<int>(global::flag[flag_mood]);
        // A mood outside 0 to 3 keeps the present pose instead of reading past the array. He still
        // comes back then, as with any mood but 3.
        if (mood >= 0 && mood <= drinks) sprite = poses[mood];
        if (mood == drinks) float_away();
        else come_back();
        x = std::min(x, greatest_x);
    }

    // Draws only the parts behind bars. Otherwise he would cover the cells' floor, and the walls between them while he floats along.
    void draw() override {
        const double wide = draw::sprite_width(sprite), tall = draw::sprite_height(sprite);
        // One pass for each barred piece of scenery, so a King who floats across two cells is
        // drawn in two parts with a gap at the wall.
        for (const obj_scenery& cell : each<obj_scenery>()) {
            if (cell.sprite != spr_castle_bars) continue;
            // The borders are measured in pixels of the unscaled picture and limited to its size.
            // With x 100, xscale 2, and a cell from 120 to 160, left is 10 and right 30. These 20
            // columns are then drawn at 100 + 10 * 2 = 120, exactly at the cell's edge.
            const double left = std::max(0.0, (cell.x - x) / xscale), right = std::min(wide, (cell.x + cell.width() - x) / xscale);
            // The lower border is the sill, a fixed height in the room, and not the end of the
            // cell's picture.
            const double top = std::max(0.0, (cell.y - y) / yscale), bottom = std::min(tall, (sill_y - y) / yscale);
            // No overlap with this cell. Without the check, the part would get a width or height
            // of zero or less.
            if (left >= right || top >= bottom) continue;
            draw::sprite_part(sprite, frame, {left, top, right - left, bottom - top}, x + left * xscale, y + top * yscale, {xscale, yscale});
        }
    }

    static const Talk nothing_to_discuss;

private:
    void float_away() {
        if (x >= stops_at_x) {
            hspeed = 0;
            return;
        }
        // At least 4 after the first step, then 5, 6 and so on. The lower bound of 3 also turns
        // him round at once if he was on his way back with a negative speed.
        hspeed = std::max(hspeed, 3.0) + 1;
        // The height is tested before the move, so from ystart he rises in 16 steps to 64 pixels
        // above it.
        if (y >= ystart - climb_height) y -= climb_speed;
    }
    void come_back() {
        // Also the resting case: he starts at xstart, so with another mood than 3 he stays where
        // he is.
        if (x <= xstart) {
            hspeed = 0;
            return;
        }
        if (y <= ystart) y += climb_speed;
        // Slows him down first if he is still moving right, then pulls him left faster and faster.
        hspeed -= 1;
    }
};

const Talk obj_npc_king::nothing_to_discuss = {"king_nothing_to_discuss", {{"king", 5, "* We have NOTHING to discuss."}}};

namespace {

constexpr double friends_are_away = 200;  // global::plot
constexpr int nearly_all = 9;             // number of recruits of the journey before this one

const Talk come_to_laugh = {
    "king_come_to_laugh", {{"king", 5, "* Lamplings. You again."}, {"king", 5, "\\M1* Have you come to LAUGH at me?"}}, {"#Hell yeah!", "#No..."}};
// \\M3 stays in force through the boxes after it, so he keeps floating while the others speak. The
// closing \\M0 is what brings him back.
const Talk water_bottle = {"king_water_bottle",
                           {{"daroz", 7, "* HA! Look at you!"},
                            {"daroz", 2, "* How's the cell, old man? Cozy?"},
                            {"daroz", 'F', "* ...Hey. Why does HE get a giant water bottle?"},
                            {"king", 0, "* You are jealous."},
                            {"king", 7, "\\M2* Then WATCH, child. Watch, and thirst."},
                            {"king", 8, "\\M3* (Glug. Glug. Glug.)"},
                            {"king", 2, "* HA HA... (glug)... HA!"},
                            {"daroz", 'B', "* Okay, I take it back. I don't want one."},
                            "\\M0%%"}};
const Talk the_wheel = {"king_the_wheel",
                        {{"duzazi", 6, "* We brought everyone back. They are all safe."},
                         {"duzazi", 8, "* Won't you think it over, Your Majesty?"},
                         {"king", 5, "* And live in YOUR kingdom? Under a pawn of Lamplings?"},
                         {"king", 1, "* In here, I know who locked the door."},
                         {"king", 6, "* It is less humiliating than an open one."},
                         {"king", 0, "* Now excuse me."},
                         {"king", 5, "\\M0* My giant wheel is getting cold."}}};
// The choices count from 0 in the order of the text, so 0 is "Hell yeah!" and 1 is "No...".
const Dialogue laughing{1012, come_to_laugh, [](int choice) -> Reply { return choice == 0 ? water_bottle : the_wheel; }};

const Talk left_behind = {"king_left_behind",
                          {{"king", 1, "* You come alone."},
                           {"king", 5, "* Where are the ones you called friends?"},
                           {"king", 6, "* You left them behind. As they left my people."}}};
const Talk dismissed = {"king_dismissed", {{"king", 0, "* Go. Count them again."}}};

const Says king{room_dw_castle_dungeon, "king", [](Addressable&, int talked) -> Reply {
                    if (global::plot < friends_are_away) {
                        // If talked isn't 0, the exchange is skipped. Otherwise it marks the
                        // question as asked and tells whether it was asked before, so the question
                        // comes once and not again after a return to the room.
                        if (talked || std::exchange(global::flag[flag_king_asked], 1) != 0) return obj_npc_king::nothing_to_discuss;
                        return laughing;
                    }
                    const bool town_is_full = scr_get_total_recruits(2) >= nearly_all;
                    // From here on, the order decides: a repeated talk can't start the scene, a
                    // settled King doesn't repeat it, and left_behind needs 8 recruits or fewer.
                    if (talked) return town_is_full ? obj_npc_king::nothing_to_discuss : dismissed;
                    if (global::flag[flag_king_settled] != 0) return obj_npc_king::nothing_to_discuss;
                    if (!town_is_full) return left_behind;
                    // The new object speaks for him, so the reply is scene and not a text.
                    make(type_of<obj_room_dungeon_2f_ee>(), 0, 0);
                    return scene;
                }};

// --- The other prisoners, and their guard ---------------------------------------------------------------------------------------------

const Talk one_twin = {"twin_one", {"* I'm Gild. The one who introduces himself."}};
const Talk other_twin = {"twin_other", {"* FIVE stars. The bars are even^1, and one can see them from everywhere."}};
// Both twins have the same picture, so the position tells them apart: x 99 is the first, 100 the
// other. Moving one across that border swaps his words.
const Says twins{room_dw_castle_dungeon, spr_npc_gildedtwin, [](Addressable& it, int) -> Reply { return it.body().x < 100 ? one_twin : other_twin; }};
const Talk kings = {"caged_kings", {"* We're kings. We COULD leave. We have decrees.", "* But here they gave us costumes! I'm a goat!"}};
const Says caged_kings{room_dw_castle_dungeon, spr_npc_cage_king_castle, kings};
const Talk animals = {"caged_animals", {"* We swapped with next door. Now somebody else has to go \"moo\"^1, and we tax him."}};
const Says caged_animals{room_dw_castle_dungeon, spr_npc_cage_animals_castle, animals};
const Talk fierce = {"guard_fierce", {"* (It guards the jail fiercely.^1 It comes up to your knee.)"}};
const Says guard{room_dw_castle_dungeon, spr_smallcheckers_front, fierce};

}  // namespace
