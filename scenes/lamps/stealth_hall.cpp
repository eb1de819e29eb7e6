// Lamps sleep on the floor. They wake when a camera has Rova on air.
#include "core/instances.hpp"
#include "overworld/answers/readables.hpp"
#include "show/crowd/camera.hpp"
#include "show/stealth/chase_lamp.hpp"

struct obj_dw_teevie_stealth : Object<obj_dw_teevie_stealth> {
    void create() override {
        visible = false;
        watch = make<obj_lamp_watch>();
    }
    void step() override {
        watch->exposed = false;
        for (const obj_dw_teevie_cameras& it : each<obj_dw_teevie_cameras>()) watch->exposed |= it.glitz_active;
    }

private:
    Ref<obj_lamp_watch> watch;
};
