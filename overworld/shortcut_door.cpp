// A doorframe in the middle of nowhere. Late in the story it leads to three places at once.
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "gfx/markers.hpp"
#include "overworld/doors.hpp"
#include "overworld/interactable.hpp"
#include "pictures/effects.hpp"
#include "pictures/overworld.hpp"
#include "sounds.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"

#include <rooms.hpp>  // the rooms' names, not overworld/rooms.hpp

struct obj_persistentfadein;

namespace {
constexpr double opens_at_plot = 280;
constexpr int until_dark = 6, in_the_dark = 30;  // frames
// In the order of the choices in where_to, since global::choice is the index.
constexpr Room destinations[] = {room_dw_teevie_intro, room_dw_b3bs_jail1, room_dw_teevie_preview};
}  // namespace

// Talking to the door opens a dialogue, and its answer drives the journey through con: 0 idle, 50
// the door opens, 51 waits for the dialogue to end, 52 counts to the darkness, 53 counts to the
// change of room, 54 done.
struct obj_shortcut_door : Object<obj_shortcut_door, obj_interactablesolid> {
    Con con = 0;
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
        // Both start as this room; chosen compares them to notice a choice that leads nowhere new.
        door_location = door_destination = world::room();
        on = global::plot >= opens_at_plot;
        if (!on) {
            sprite = spr_shortcut_door_off;
            return;
        }
        weirdlight = scr_dark_marker(x + 6, y + 96, spr_shortcut_door_light);
        weirdlight->frame_speed = 0.125;
        weirdlight->depth = 895000;
    }

    void user0() override {
        global::msc = 1409;
        global::typer = 6;
        global::fc = global::fe = 0;
        global::interact = 1;
        scr_text(1409);
        // Comes after scr_text, so that it replaces the question which where_to has put into
        // message 0.
        if (!on) msgsetloc(0, "* (It's a lone doorframe.^1)&* (But for some reason^1, you can't see through it...)/%", "shortcut_door_off");
        myinteract = 3;
        mydialoguer = d_make();
        talked++;
    }

    void step() override {
        // Only while idle. Once the door has opened, the player must not get control back between
        // the dialogue and the new room.
        if (con == 0) release_after_talk(*this);
        if (con == 50) {
            safe_delete(weirdlight);
            snd_play(snd_dooropen);
            frame = 1;
            con = 51;
        }
        if (con == 51) {
            // Set again in each step until the dialogue is over, so the player stays held.
            global::interact = 1;
            if (!d_ex()) con = 52;
        }
        // Stands before the block for 52, so the count in the dark begins one step after the
        // screen turns black.
        if (con == 53 && ++doortimer == in_the_dark) {
            global::facing = 0;
            snd_play(snd_dooropen);
            global::interact = 3;
            make<obj_persistentfadein>();
            global::entrance = entrance_number("w");
            world::go_to(door_destination);
            con = 54;
        }
        if (con == 52 && ++doortimer == until_dark) {
            // Before the sound of the closing door, which it would otherwise cut off.
            snd_free_all();
            snd_play(snd_doorclose);
            const Ref<obj_marker> dark = scr_marker(world::view().x - 10, world::view().y - 10, spr_pixel_white);
            scr_scale(dark, 700);
            dark->colour = colour::black;
            dark->depth = -100;
            // The same timer counts both waits, so it has to start again from 0.
            doortimer = 0;
            con = 53;
        }
    }
};

static const Dialogue where_to{1409, [] {
    msgsetloc(0, "* (It's a door.^1)&* (Where will you go?)/", "shortcut_door_ask");
    msgnext("\\C4");
    // Cancel is the fourth choice, number 3, and has no entry in destinations.
    global::choicemsg = {stringsetloc("#TV World#Entrance", "shortcut_door_entrance"), stringsetloc("#Vadazev Evu", "shortcut_door_evu"),
                         stringsetloc("Green Room", "shortcut_door_green"), stringsetloc("Cancel", "shortcut_door_cancel")};
}};
static const Dialogue chosen{1410, [] {
    for (obj_shortcut_door& door : each<obj_shortcut_door>()) {
        // Tested before the lookup, because any other number would read outside the array.
        if (global::choice < 0 || global::choice > 2) {
            msgsetloc(0, "* (You doorn't.)/%", "shortcut_door_no");
            continue;
        }
        door.door_destination = destinations[global::choice];
        if (door.door_destination == door.door_location) {
            msgsetloc(0, "* (Amazingly^1, you are already there.)/%", "shortcut_door_here");
        } else {
            msgsetloc(0, "* (The door opened...)/%", "shortcut_door_open");
            // Only sets the state; the door's step does the rest, and changes rooms once this
            // message is closed.
            door.con = 50;
        }
    }
}};
