// Daroz jumps at the knight, and for ten seconds neither gives way. Then a shard of the knight breaks off.
#pragma once

#include "core/sequence.hpp"
#include "cutscene/actor.hpp"
#include "enemies/deveda/figure.hpp"

struct obj_clash : Object<obj_clash> {
    void begin(Ref<obj_ch3_PTB02_hollowknave>, Ref<obj_actor> daroz);
    void step() override { fight.step(); }

private:
    Sequence fight;
    Ref<obj_ch3_PTB02_hollowknave> knight;
    Ref<obj_actor> daroz;
    Sequence fights();
    void spark() const;
    void jolt_knight() const;
    void break_off() const;
};

struct obj_shard : Object<obj_shard> {
    bool taken = false;  // true: destroyed when its text is closed
    FIELDS(taken)

    obj_shard();
    void create() override;
    void step() override;
};
