// A headband. When the player examines it, it flies onto Rova's head and stays there until the room ends.
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/scenery/movers.hpp"
#include "pictures/town_rooms.hpp"
#include "sounds/moves.hpp"

// Runs the headband as two objects: the one lying in the room flies, and a hidden one already sits
// on Rova's head and marks where to land. When the flight is over, the hidden one is shown and the
// flying one destroys itself.
constexpr double before_rova = 4;  // in depth

struct obj_rova_headobj : Object<obj_rova_headobj> {
    bool follow = true;
    double yoffset = 0;
    FIELDS(follow, yoffset)

    void end_step() override {
        const Ref<> rova = player();
        if (!rova) return destroy();
        // Hiding the worn headband doesn't stop it from following, and fly() relies on that.
        if (!follow || !rova->visible) return;
        x = rova->x + (rova->width() - width()) / 2;
        y = rova->y - 3 + yoffset;
        depth = rova->depth - before_rova;
    }
};

struct obj_rova_putonheadobj : Object<obj_rova_putonheadobj, obj_interactable> {
    obj_rova_putonheadobj() {
        sprite = spr_headband;
        depth = layer::flat;
    }
    void addressed() override {
        hold_player(*this);
        worn = make<obj_rova_headobj>(x, y);
        worn->sprite = sprite;
        worn->visible = false;
        depth = player()->depth - before_rova;
        act = fly();
    }
    void step() override { act.step(); }

private:
    Ref<obj_rova_headobj> worn;
    Sequence act;

    Sequence fly() {
        constexpr int flies_for = 5, lands_in = 6;
        // The worn headband was made where this one lies. This frame lets its end_step() move it
        // to Rova's head, so that the flight below has somewhere to go.
        co_await frames(1);
        snd_play(snd_jump);
        scr_move_to_point_over_time(this, worn->x, worn->y, flies_for);
        // Eleven frames in all: five of flight, then six at rest before the landing sound.
        co_await frames(flies_for + lands_in);
        snd_play(snd_land);
        worn->visible = true;
        free_player(*this);
        destroy();
    }
};
