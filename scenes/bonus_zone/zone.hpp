// The host's secret bonus zone. Once the party has walked in far enough, the host discovers the thieves there.
#pragma once

#include "cutscene/story_scene.hpp"
#include "scenes/bonus_zone/props.hpp"

struct obj_actor_darud;

struct obj_room_teevie_bonus_zone : Object<obj_room_teevie_bonus_zone, obj_story_scene> {
    void create() override;
    void step() override;
    void draw() override {}

protected:
    bool due() const override;
    bool ready() override;
    void play() override;
    void over() override;

private:
    std::vector<Ref<obj_dw_zezeruv_rummage>> diggers;
    std::vector<Ref<obj_dw_zezeruv_steal>> chests, shown;  // open chests and prizes that are carried off
    std::vector<Ref<>> plain_chests, plain_blocks;         // of the back row
    Ref<obj_dw_zezeruv_large_treasure> treasure_large;
    Ref<obj_actor_darud> darud;
    int host = 0;
    Sequence fleeing, stealing;
    bool goes_on = false;  // false: no further prize is stolen

    void put_chests();
    void put_plain_chest(double x, double y, double depth);
    void clean_up_zone();
    Sequence all_run();
    Sequence all_steal();
    void party_hides();
    void host_sees_theft();
    void host_runs_out_of_words();
    void party_comes_back();
};
