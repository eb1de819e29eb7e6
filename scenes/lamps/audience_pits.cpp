// Pits full of guests, with lamps between them. If Rova steps up to an edge, the guests cheer and the lamps find Rova.
#include "core/instances.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/shapes.hpp"
#include "show/crowd/spectators.hpp"
#include "show/stealth/chase_lamp.hpp"

namespace {
constexpr int columns = 5, row_pairs = 3;
constexpr double near_edge = 28;
}  // namespace

// A pit. Its guests stand up while Rova is at its edge.
struct obj_dw_teevie_audiencepits_stealthtrig : Object<obj_dw_teevie_audiencepits_stealthtrig> {
    obj_dw_teevie_audiencepits_stealthtrig() {
        mask = shape_area;
        visible = false;
    }
    void create() override {
        const Box pit = box();
        mycrowd = fill_pit(pit.left, pit.top, pit.right - pit.left);
    }
    void step() override {
        const Box edge = box();
        mycrowd->active =
            touches_rectangle(*the<obj_mainchara>(), edge.left - near_edge, edge.top - near_edge, edge.right + near_edge, edge.bottom + near_edge);
    }

private:
    Ref<obj_dw_teevie_cameras_cheer> mycrowd;
};

struct obj_dw_teevie_audiencepits : Object<obj_dw_teevie_audiencepits> {
    void create() override {
        visible = false;
        for (int i = 0; i < columns; i++)
            for (int j = 0; j < row_pairs; j++) {
                make<obj_dw_teevie_stealth_chaselamp>(340 + 400 * i, 320 + 320 * j);
                make<obj_dw_teevie_stealth_chaselamp>(540 + 400 * i, 400 + 320 * j);
            }
        watch = make<obj_lamp_watch>();
        noise = make<obj_crowd_noise>();
    }
    void step() override {
        watch->exposed = false;
        for (const obj_dw_teevie_cameras_cheer& it : each<obj_dw_teevie_cameras_cheer>()) watch->exposed |= it.active;
        noise->loud = watch->exposed;
    }

private:
    Ref<obj_lamp_watch> watch;
    Ref<obj_crowd_noise> noise;
};
