// Daroz runs past the church and between the trees, ahead of Rova.
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/layers.hpp"
#include "cutscene/story_scene.hpp"
#include "gfx/fades.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/doors/doors.hpp"
#include "rooms/town.hpp"
#include "scenes/cover.hpp"
#include "scenes/night/night.hpp"

// Shows Daroz running past the church while the view pans down, then leads on to the shelter.
// prepare() clears the street and lays night and black over it, and play() lists the cutscene's
// commands: the picture fades in, the text opens during the run, and the black returns once it has
// been read.
static const Talk down_here = {"church_down_here", {{"daroz", 'J', "* Rova!^1 Down here!^1&Past the church!"}}};

struct obj_ch3_PTB04_church : Object<obj_ch3_PTB04_church, obj_story_scene> {
    bool due() const override { return global::plot >= plot::homewards && global::plot < plot::chapter_over; }

    void prepare() override {
        for (obj_interactablesolid& it : each<obj_interactablesolid>()) it.destroy();  // the street is empty at this hour
        blackall = cover(colour::black, layer::before_the_scene);
        fall_of_night(430, 560, spr_moon_between_trees);
    }

    void play() override {
        c_sel(cast.rova);
        c_visible(false);
        c_sel(cast.daroz);
        c_imagespeed(0.25);
        c_walkdirect(419, 720, 145);  // out of the picture
        c_var_lerp_instance(blackall, &Instance::alpha, 1, 0, 60);
        c_wait(20);
        c_msgside("top");
        c_msgzurasu(true);
        c_say_on(down_here);
        c_wait(1);
        c_pannable(true);
        // 60 frames at 5 pixels each move the view down by 300 pixels, while the text is still
        // open.
        c_panspeed(0, 5, 60);
        c_wait(120);
        c_wait_talk();
        c_var_lerp_instance(blackall, &Instance::alpha, 0, 1, 30);
        // One frame longer than the fade, so the room changes behind full black.
        c_wait(31);
        c_leave_for(room_town_shelter, [this] {
            hold_player(*this, player_is::leaving_the_room);
            global::entrance = entrance_number("E");
            make<obj_persistentfadein>();
        });
    }

private:
    Ref<obj_marker> blackall;
};
