#include "cutscene/idle_hands.hpp"

struct obj_choicer_neo;

Inputs idle_hands() {
    Inputs hands;
    get_inputs(hands, !exists<obj_choicer_neo>());
    return hands;
}

Ref<obj_actor> actor_called(std::string_view name) {
    for (const obj_actor& it : each<obj_actor>())
        if (it.name == name) return it;
    return {};
}
