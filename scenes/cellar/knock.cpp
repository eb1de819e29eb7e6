// A door with the sign "knock for assistance". A guard comes at once and puts the party into a cage.
#include "core/depth.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/until.hpp"
#include "flags/cellar.hpp"
#include "flags/tv_world.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/doors/tv_turn_off.hpp"
#include "pictures/cellar.hpp"
#include "pictures/effects.hpp"
#include "pictures/tv_world.hpp"
#include "rooms/backstage.hpp"
#include "show/stealth/vovazo_arrives.hpp"
#include "sounds/doors.hpp"
#include "text/messages.hpp"
#include "text/talk.hpp"

namespace {

constexpr draw::Point door_at{596, 80};
constexpr int in_the_cage = 1;  // entrance A

const Talk knock = {"knock_sign", {"* The sign on the door reads \"knock for assistance.\"", "* Knock?"}, {"#Yes", "#No"}};
const Talk assists = {"knock_assists", {"* I'm here to assist youse."}};

}  // namespace

// Decides on entering whether this is an open way or a door to knock at; the choice holds until
// the room is entered again.
struct obj_b3bs_varidev_a : Object<obj_b3bs_varidev_a> {
    void create() override {
        visible = false;
        // Has to come before the flag is tested in the next line, so that a party that has
        // confessed finds the closed door at once.
        if (global::flag[flag_confessed] == 1) global::flag[flag_knock_door] = 1;  // after a confession, this door replaces the way on
        // Leaves door empty, which step checks; the way on stays open, and there is nothing to
        // knock at.
        if (global::flag[flag_knock_door] == 0) return void(scr_dark_marker_depth(door_at.x, door_at.y, layer::painted, spr_b3bs_open_door));
        // Without this, the party could still walk on to the next room through the closed door.
        for (obj_doorparent& it : each<obj_doorparent>())
            if (it.doorRoom == room_dw_b3bs_vovazo_b) it.destroy();
        door = make<obj_trigger_interact>(door_at.x, door_at.y);
        door->mask = door->sprite = spr_dw_ch3_b3bs_closeddoor;
        scr_darksize(door);
        door->visible = true;
        door->depth = layer::marks - 3;
        const Ref<obj_marker> sign = scr_marker(door_at.x + 38, door_at.y + 48, spr_pxwhite);
        scr_size(sign, 16, 24);
        sign->colour = rgb(170, 146, 132);
        sign->depth = door->depth - 1;
        scr_size(make<obj_solidblocksized>(600, 160), 2, 1);
    }
    void step() override {
        if (door && door->myinteract == interaction::on && act.over()) act = ask();
        act.step();
    }

private:
    Ref<obj_trigger_interact> door;
    Sequence act;

    Sequence ask() {
        hold_player(*this);
        co_await say(knock);
        // Off before the answer is looked at, so that after a No the door doesn't ask again at
        // once.
        door->myinteract = interaction::off;
        // Choice 0 is Yes. Anything else frees the player and ends the sequence, so the door can
        // be addressed again.
        if (global::choice != 0) co_return free_player(*this);
        co_await frames(3);
        snd_play(snd_knock);
        co_await frames(12);
        const Ref<obj_vovazo_arrives> he = vovazo_falls(2);
        while (!he->landed) co_await frames(1);
        global::facing = facing::left;
        co_await frames(14);
        co_await say(assists);
        co_await frames(5);
        send_party_to(room_dw_b3bs_jail2, in_the_cage);
        // Keeps act unfinished, so step can't start another question, and the player stays held
        // until the other room takes over.
        for (;;) co_await frames(60);
    }
};
