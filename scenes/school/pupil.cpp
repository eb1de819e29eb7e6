// A pupil in front of the school. If Rova carries an egg, he puts one down, too. Addressed again from the right, he says how many eggs Rova has found.
#include "core/depth.hpp"
#include "core/globals.hpp"
#include "flags/party.hpp"
#include "flags/town.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/interactable.hpp"
#include "party/lightitems.hpp"
#include "pictures/neighbours.hpp"
#include "pictures/props.hpp"
#include "pictures/town_rooms.hpp"
#include "text/dialoguer.hpp"
#include "text/talk.hpp"

namespace {

constexpr TalkSprites looks{spr_pupil_egg, spr_pupil_egg_right, spr_pupil_egg, spr_pupil_egg_left};
// At 10 frames a picture, the 60 frames run through pictures 0 to 5 and reach 6 in the last one.
constexpr int puts_it_down_in = 60, picture_lasts = 10;  // frames

const Talk a_dream = {"pupil_a_dream",
                      {{"no_name", "* I study until it's dark!"},
                       {"no_name", "* Then I'll go to college!"},
                       {"no_name", "* And I'll have a dream^1, and I'll REACH it!"},
                       {"no_name", "* ...You believed that?^1 I'm waiting for the bus!"}}};
const Talk so_many_eggs = {"pupil_so_many_eggs", {{"no_name", "* ~1.^1 That's how many eggs you've found."}}};

}  // namespace

struct obj_pol_school : Object<obj_pol_school, obj_interactablesolid> {
    int talked = 0;
    FIELDS(talked)

    obj_pol_school() { sprite = looks.dtsprite; }

    void addressed() override {
        begin_talk();
        // Rova looks left when standing to the right of him.
        const bool carries_egg = scr_litemcheck(light::egg) > 0, from_right = global::facing == facing::left;
        // The count goes up only at the end of this method, so 0 here means the first talk, which
        // gives a_dream from any side.
        if (from_right && carries_egg && talked > 0) {
            facing = facing::down;
            double eggs = 0;
            // The flags are added as numbers, so 2, 1 and 0 would give 3, which {:g} writes
            // without a decimal part.
            for (const Flag found : {flag_eggs_before, flag_egg_taken, flag_egg_given}) eggs += global::flag[found];
            mydialoguer = say(so_many_eggs, {fmt::format("{:g}", eggs)});
        } else {
            frame_speed = 0.2;
            wants_to_show = carries_egg && !egg;
            mydialoguer = say(a_dream);
        }
        myinteract = interaction::on;
        talked++;
    }

    void step() override {
        if (myinteract == interaction::on && !mydialoguer) {
            // The talk is over but the player isn't released yet. Returning early holds back both
            // release_player and scr_npcdir until the egg lies there.
            if (wants_to_show) return put_egg_down();
            release_player(*this);
        }
        if (myinteract == interaction::off) facing = facing::down, frame = frame_speed = 0;
        scr_npcdir(this, facing, looks);
    }

private:
    bool wants_to_show = false;
    int timer = 0;
    Ref<obj_marker> egg;

    // Runs once a step after the talk. The 60th call makes the egg and clears wants_to_show, so
    // the next step releases the player. The egg kept here stops addressed() from asking for a
    // second one.
    void put_egg_down() {
        sprite = spr_pol_eggput;
        frame_speed = 0;
        frame = ++timer / picture_lasts;
        if (timer < puts_it_down_in) return;
        egg = scr_marker(x + 29, y + 3, spr_egg);
        egg->depth = depth;
        wants_to_show = false;
    }
};
