// The room after the second ride.
#pragma once

#include "core/sequence.hpp"
#include "engine/engine.hpp"

struct obj_caterpillar_generic;
struct obj_npc_sign;

struct obj_room_teevie_cowboy_after_02 : Object<obj_room_teevie_cowboy_after_02> {
    void create() override;
    void step() override;
    void end_step() override;
    void draw() override {}

    void open_closet();  // it begins when the player is free

private:
    Sequence scene;
    Ref<obj_npc_sign> wardrobe_npc;
    Ref<obj_caterpillar_generic> horse;  // follows instead of Duzazi
    Sequence duzazi_notices_costume();
    Sequence party_opens_closet();
};
