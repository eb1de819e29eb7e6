// A plate in the floor that tells the room's controller when the player, a follower or an actor stands on it.
#include "overworld/scenery/pushtile.hpp"

#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "pictures/overworld.hpp"
#include "sounds/doors.hpp"

struct obj_mainchara;
struct obj_caterpillarchara;

struct obj_pushtile_room : Object<obj_pushtile_room> {
    // The object, the field and the values that it sets. The room's file defines them.
    std::string bossObject, pushVariableName = "switch1con";
    double pushVariableDown = 1, pushVariableUp = 0;
    int pushType = 0;  // 1: stays down
    Sound pushSound = snd_switch;
    int pushed = 0, rempushed = 0;
    int pushedoverride = -1;  // 0 or 1: held up or down
    FIELDS(bossObject, pushVariableName, pushVariableDown, pushVariableUp, pushType, pushSound, pushed, pushedoverride)

    obj_pushtile_room() {
        sprite = spr_pushtile;
        frame_speed = 0;
        depth = layer::flat;
    }

    void step() override {
        const bool stood_on = touching<obj_mainchara>(*this) || touching<obj_caterpillarchara>(*this) || touching<obj_treads_on_plates>(*this);
        pushed = pushedoverride < 0 ? stood_on : pushedoverride;
        if (pushed != rempushed) {
            if (pushed) snd_play(pushSound);
            tell(pushed ? pushVariableDown : pushVariableUp);
        }
        if (pushType == 1 && pushed) pushedoverride = 1;
        frame = rempushed = pushed;
    }

private:
    void tell(double value) const {
        Type* kind = Type::named(bossObject);
        const Ref<> boss = kind ? Ref<>(detail::first(*kind)) : Ref<>();
        if (!boss) return;
        FieldList fields;
        boss->fields(fields);
        const Field* field = fields.find(pushVariableName);
        if (!field || !field->write(value)) note("{} has no field {} for a plate", bossObject, pushVariableName);
    }
};
