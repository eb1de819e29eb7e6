// Dezoda and Rerozi want to fight once more, and this time for fun.
#pragma once

#include "cutscene/story_scene.hpp"

struct obj_npc_room;

// They call Rova over once. Later the player can ask them for a fight.
struct obj_weather_rematch : Object<obj_weather_rematch, obj_story_scene> {
    bool wanted = false;  // the player has said yes
    FIELDS(wanted)

    Ref<obj_npc_room> dezoda, rerozi;

protected:
    bool ready() override;
    Sequence story() override;
    void over() override;

private:
    Sequence fight();
};
