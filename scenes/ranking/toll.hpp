// Zezeruv stands before the arena's door. He asks for POINTs to open a lock that doesn't exist.
#pragma once

#include "cutscene/story_scene.hpp"

struct obj_marker;

struct obj_arena_toll : Object<obj_arena_toll, obj_story_scene> {
    static constexpr int price = 500;  // POINTs

    void ask_for_money();  // called when the player has agreed to pay

protected:
    bool due() const override;
    void prepare() override;
    bool ready() override;
    void play() override;
    void over() override;

private:
    enum { nothing, too_little, paid } got = nothing;
    Ref<obj_marker> zezeruv;
    Ref<> sign, block;
    void zezeruv_mocks_party();
    void zezeruv_opens_door();
    void glide_zezeruv(double by, int frames, int way, int wait) const;
};
