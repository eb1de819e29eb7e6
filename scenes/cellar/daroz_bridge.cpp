// A board's screen that is still in use. A switch on it, behind a bridge that the player has to build, lowers the spikes in the room.
#include "board/board_object.hpp"
#include "board/console.hpp"
#include "board/effects.hpp"
#include "board/props/bridge.hpp"
#include "board/props/bridge_puzzle.hpp"
#include "board/props/grass.hpp"
#include "board/props/plates.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "flags/far_halls.hpp"
#include "gfx/markers.hpp"
#include "gfx/shake.hpp"
#include "overworld/scenery/solids.hpp"
#include "pictures/far_halls.hpp"
#include "pictures/props.hpp"
#include "scenes/cover.hpp"
#include "sounds/doors.hpp"

namespace {
constexpr draw::Point spikes_at{80, 400}, switch_at{480, 160};
constexpr int no_smoke_for = 5, solved = 2;  // frames; value of flag_bridge_room
}  // namespace

struct obj_dw_teevie_darozbridge : Object<obj_dw_teevie_darozbridge> {
    obj_dw_teevie_darozbridge() { depth = layer::wall; }

    void create() override {
        spikes = scr_dark_marker_depth(spikes_at.x, spikes_at.y, layer::standing_at(100), spr_spiketile);
        spikes->frame_speed = 0;
        wall = make<obj_solidblock>(spikes_at.x, spikes_at.y);
        scr_sizeexact(wall, 40, 40);
        boardswitch = make<obj_board_switchtile>(switch_at.x, switch_at.y);
        if (consoles_are_dead()) {
            global::flag[flag_bridge_room] = solved;
            black_out_screen(160, 64, 384, 256);
        }
        if (global::flag[flag_bridge_room] == 0) return;
        for (obj_board_event_bridgepuzzle& it : each<obj_board_event_bridgepuzzle>()) it.dosolve = true;  // the bridge is still there
        destroy_all<obj_board_bridgespawner>();
        destroy_all<obj_board_resettile>();
        destroy_all<obj_board_grabbablegrassspawner>();  // or the tufts behind the bridge would bring POINTs on every visit
        boardswitch->used = boardswitch->pressed = true;
        boardswitch->frame = 1;
        lower_spikes();
    }

    // Keeps the board's objects active, because there is no board's camera to do it.
    void begin_step() override {
        for (obj_board_parent& it : each<obj_board_parent>()) it.active = true;
        if (smoke_left > 0 && smoke_left-- > 0) destroy_all<obj_board_smokepuff>();
    }

    void step() override {
        if (!wall || !boardswitch->pressed) return;
        global::flag[flag_bridge_room] = solved;
        boardswitch->used = true;
        for (obj_board_event_bridgepuzzle& it : each<obj_board_event_bridgepuzzle>()) it.dosolve = true;
        scr_shakescreen();
        snd_play(snd_gate);
        lower_spikes();
    }

    void draw() override { draw::sprite(spr_bridge_board, 0, 144, 48, {2, 2}); }

private:
    Ref<obj_marker> spikes;
    Ref<> wall;
    Ref<obj_board_switchtile> boardswitch;
    int smoke_left = no_smoke_for;

    void lower_spikes() {
        spikes->frame = 1;
        safe_delete(wall);
    }
};
