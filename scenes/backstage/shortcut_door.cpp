// A doorframe in the middle of nowhere. Late in the story it leads to three places. Each journey has such doors, with a question of its own. The
// places to which the doors of the first two journeys led have no such door any more.
#include <algorithm>

#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "flags/plot.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/doors/room_ids.hpp"
#include "pictures/effects.hpp"
#include "pictures/overworld.hpp"
#include "rooms/backstage.hpp"
#include "rooms/field.hpp"
#include "rooms/studio.hpp"
#include "sounds/doors.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"
#include "text/talk.hpp"

// A door that asks where to go and then takes the party there. addressed() opens the question that
// belongs to the chapter; the answer runs open_to(), which stores the destination and moves `con`
// on. From then on step() leads through the opening, the text, the darkness and the change of
// room, or back to shut if no door stands at the other end.
struct obj_persistentfadein;

namespace {
constexpr int until_dark = 6, in_the_dark = 30;  // frames

// The question is the number under which a Dialogue below is registered. The door works from the
// given point of the plot on.
struct Journey {
    int question;
    double open_from;  // global::plot
};
constexpr Journey journeys[] = {{460, 60}, {1200, 100}, {1409, plot::alone_with_host}};  // by global::chapter
// Chapters count from 1 and the table from 0, so chapter 3 reads the last entry. The index isn't
// checked: the chapter has to be 1 to 3.
const Journey& journey() { return journeys[static_cast<std::size_t>(global::chapter) - 1]; }

// In the order of the choices in where_to, since the choice is the index. leads_to_a_door() also
// searches this list to learn which rooms have a door.
constexpr Room destinations[] = {room_dw_teevie_intro, room_dw_b3bs_jail1, room_dw_teevie_preview};
constexpr Room city_destinations[] = {room_dw_mansion_entrance, room_dw_neon_musical_door, room_dw_city_intro};
// Two, three or four of these are on offer, always counted from the front, so a new place belongs
// at the end.
constexpr Room first_destinations[] = {room_field3, room_forest_savepoint1, room_forest_savepoint2, room_forest_fightdaroz};
constexpr double bake_sale_open = 75, castle_reached = 154;  // global::plot

const Talk two_ways = {"shortcut_door_two", {"* (It's a door.^1)&* (Where will you go?)"}, {"#Field", "#Forest"}};
const Talk three_ways = {"shortcut_door_three", {"* (It's a door.^1)&* (Where will you go?)"}, {"#Field", "#Forest", "Bake Sale"}};
const Talk four_ways = {"shortcut_door_four", {"* (It's a door.^1)&* (Where will you go?)"}, {"#Field", "#Forest", "Bake Sale", "Castle"}};
const Talk lone_doorframe = {"shortcut_door_off", {"* (It's a lone doorframe.^1)&* (But for some reason^1, you can't see through it...)"}};
const Talk where_to = {"shortcut_door", {"* (It's a door.^1)&* (Where will you go?)"}, {"#TV World#Entrance", "#Vadazev Evu", "Green Room", "Cancel"}};
const Talk where_in_the_city = {"shortcut_door_city", {"* (It's a door.^1)&* (Where will you go?)"}, {"#Mansion", "#Neon Field", "Trash Zone", "Cancel"}};
const Talk only_a_wall = {"shortcut_door_wall", {"* (There's only a wall behind it.^1 It shuts again.)"}};
const Talk nowhere = {"shortcut_door_no", {"* (You doorn't.)"}};
const Talk already_there = {"shortcut_door_here", {"* (Amazingly^1, you are already there.)"}};
const Talk nothing_happened = {"shortcut_door_none", {"* (Nothing happened.)"}};
const Talk it_opens = {"shortcut_door_open", {"* (The door opened...)"}};

}  // namespace

struct obj_shortcut_door : Object<obj_shortcut_door, obj_interactablesolid> {
    // The order of a journey. `left` has no branch in step(), so the room is entered only once.
    enum { shut = 0, opens = 50, tells, is_open, is_dark, left };
    Con con = shut;
    bool on = false;
    Room door_location, door_destination;
    int talked = 0, doortimer = 0;
    Ref<obj_marker> weirdlight;
    FIELDS(con, on, door_location, door_destination, talked, doortimer)

    obj_shortcut_door() {
        sprite = spr_shortcut_door;
        xscale = yscale = 2;
    }

    void create() override {
        Parent::create();
        // Until an answer is given, the destination is the room itself.
        door_location = door_destination = world::room();
        // Decided once, on creation. If the plot moves on while the party is in the room, the door
        // stays as it is.
        on = global::plot >= journey().open_from;
        if (!on) {
            sprite = spr_shortcut_door_off;
            return;
        }
        // Made only for a working door; otherwise the reference stays empty. At 0.125 the light
        // shows a new frame every 8 frames.
        weirdlight = scr_dark_marker(x + 6, y + 96, spr_shortcut_door_light);
        weirdlight->frame_speed = 0.125;
        weirdlight->depth = layer::flat - 5000;
    }

    void addressed() override {
        begin_talk();
        myinteract = interaction::on;
        talked++;
        if (!on) {
            mydialoguer = say(lone_doorframe);
            return;
        }
        // The question has to be loaded before d_make() builds the box that shows it.
        scr_text(journey().question);
        mydialoguer = d_make();
    }

    void step() override {
        // Only a shut door lets the player go after a talk. Once an answer has moved `con` on, he
        // stays held until the room changes.
        if (con == shut) release_after_talk(*this);
        // Tested before the door is opened, so no light goes out and no frame changes for a wall.
        // The text of the answer is read to its end first; then the wall is mentioned, and with
        // `con` shut again the player is released as after any talk.
        if (con == opens && !leads_to_a_door()) {
            hold_player(*this);
            if (d_ex()) return;
            con = shut;
            myinteract = interaction::on;
            mydialoguer = say(only_a_wall);
            return;
        }
        if (con == opens) {
            safe_delete(weirdlight);
            snd_play(snd_dooropen);
            frame = 1;
            // The next branch takes this up in the same frame, so the player isn't free in
            // between.
            con = tells;
        }
        if (con == tells) {
            hold_player(*this);
            if (!d_ex()) con = is_open;
        }
        // Stands before the branch that makes it dark, so counting to 30 starts in the frame after
        // that.
        if (con == is_dark && ++doortimer == in_the_dark) {
            global::facing = facing::down;
            snd_play(snd_dooropen);
            make<obj_persistentfadein>();
            enter_room(*this, door_destination, "w");
            con = left;
        }
        if (con == is_open && ++doortimer == until_dark) {
            // Silence comes first, or it would cut off the sound of the closing door too.
            snd_free_all();
            snd_play(snd_doorclose);
            // One white pixel, enlarged 700 times and coloured black. It starts 10 pixels outside
            // the corner and so reaches 690 to the right and down.
            const Ref<obj_marker> dark = scr_marker(world::view().x - 10, world::view().y - 10, spr_pixel_white);
            scr_scale(dark, 700);
            dark->colour = colour::black;
            dark->depth = layer::before_texts;
            // The same timer counts the next stretch, so it has to start from 0 again.
            doortimer = 0;
            con = is_dark;
        }
    }

private:
    bool leads_to_a_door() const { return std::ranges::find(destinations, door_destination) != std::end(destinations); }
};

namespace {

// Answers a choice and, if it can, sets the door going. With no door in the room nothing is
// changed.
Reply open_to(Room destination) {
    const Ref<obj_shortcut_door> door = the<obj_shortcut_door>();
    if (!door) return nothing_happened;
    door->door_destination = destination;
    // Returns before `con` is touched, so the door stays shut: in the jail, choosing the jail only
    // gets a remark.
    if (door->door_destination == door->door_location) return already_there;
    door->con = obj_shortcut_door::opens;
    return it_opens;
}

// Choice 3 is Cancel and has no room, so it has to be caught before the list is read.
const Dialogue destination{1409, where_to, [](int choice) -> Reply { return choice > 2 ? nowhere : open_to(destinations[choice]); }};

// None of these rooms is in `destinations`, so a choice made elsewhere ends at the wall.
const Dialogue city_destination{1200, where_in_the_city, [](int choice) -> Reply { return choice > 2 ? nowhere : open_to(city_destinations[choice]); }};

// On the first journey, the number of destinations grows with the story.
const Dialogue first_destination{460,
                                 []() -> Reply {
                                     // The later point is tested first. A plot of 60 gives two
                                     // places, 75 gives three and 154 gives four. There is no
                                     // Cancel here, so each choice is an index into the list.
                                     if (global::plot >= castle_reached) return four_ways;
                                     return global::plot >= bake_sale_open ? three_ways : two_ways;
                                 },
                                 [](int choice) -> Reply { return open_to(first_destinations[choice]); }};

}  // namespace
