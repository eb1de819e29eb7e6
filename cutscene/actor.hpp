// The figures of a scene. The player and the followers are hidden meanwhile, and replaced by actors.
#pragma once

#include "overworld/scenery/pushtile.hpp"

struct obj_actor : Object<obj_actor, obj_treads_on_plates> {
    std::string name;  // scenes find it by this name: "rova", "daroz", ...
    int number = -1;   // its slot in the cutscene master
    std::string facing = "d";
    Sprite dsprite, rsprite, usprite, lsprite;  // walking sprites, by direction
    std::array<Sprite, 10> specialsprite;       // other poses, for c_specialsprite
    int specialspriteno = 0;

    int auto_walk = 1, walk = 1;  // 1: the walking animation follows the motion
    int auto_facing = 1;
    int auto_depth = 1;
    double depthbonus = 0;
    double spinspeed = 0;                       // frames per quarter turn; negative: counter-clockwise; 0: off
    int stepsound = 0;                          // 1: plays one footstep
    double fake_speed = 0, fake_direction = 0;  // pixels per frame and degrees: animates the walk as if the actor moved like this

    struct Bobbing {
        double phase = 0, step = 0, amplitude = 0, direction = 0;
        bool cosine = false, drawn_only = true;
    };
    std::array<Bobbing, 2> siner{Bobbing{}, Bobbing{0, 0, 0, 270, true, true}};
    double sinerx = 0, sinery = 0;  // offset by bobbing, in pixels
    double shakeamt = 0;
    int shaketime = 1, shaketimer = 0;
    double shakex = 0, shakey = 0;  // offset by shaking, in pixels
    Colour color_blend = colour::white;
    Sprite sprite_palette;
    int current_pal = 0;
    int debug_killtimer = -1;  // frames until it is destroyed; 0 and below: never
    FIELDS(name, number, facing, specialspriteno, auto_walk, walk, auto_facing, auto_depth, depthbonus, spinspeed, stepsound, fake_speed, fake_direction,
           shakeamt, color_blend, current_pal, debug_killtimer)

    obj_actor();
    void create() override;
    void step() override;
    void draw() override;
    void forget_motion();          // ignores the movement since the last step, so that the actor doesn't turn
    void put(double x, double y);  // moves it without a walk; this frame already draws it there

protected:
    virtual void find_depth();
    bool spin();  // true: it has made a quarter turn
    void count_down();
    void bob_and_shake();

private:
    void walk_by_motion();
    double spintimer = 0;
    double xlast = 0, ylast = 0;  // position in the last step
    int steps_heard = 0;
};

Ref<obj_actor> actor_called(std::string_view name);  // none if there is no such actor

void scr_actor_facing(Ref<obj_actor>, std::string_view direction);
// Changes the walking sprites to the set of this name ("darozunhappy"). A character's name selects its set for the current world.
void scr_set_facing_sprites(Ref<obj_actor>, std::string_view set);
void scr_set_facing_sprites_single(Ref<obj_actor>, Sprite);

void scr_actor_setup(int slot, Ref<obj_actor>, std::string_view name);
void scr_actor_setup_nofacing(int slot, Ref<> actor, std::string_view name);

// The actors of the player and the followers, and their slots:
//     cast = scr_maincharacters_actors();   c_sel(cast.daroz);
struct Cast {
    int actor_count = 0;  // number of followers; the scene's own actors get the slots after theirs
    int rova = 0, daroz = -1, duzazi = -1, zideza = -1;
    Ref<obj_actor> rova_actor, daroz_actor, duzazi_actor, zideza_actor;
    int next_slot() { return ++last_slot; }

    int last_slot = 0;
};
Cast scr_maincharacters_actors();
// Adds an actor in the next free slot and returns the slot.
int add_actor(Cast&, double x, double y, std::string_view name);
