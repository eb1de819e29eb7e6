// Two or three of the knight's attacks in a row. Each begins while the last blows of the one before still fall.
#include "enemies/deveda/attacks/segment.hpp"
#include "enemies/deveda/deveda.hpp"

struct Combination : Pattern {
    void begin(obj_dbulletcontroller& it) override {
        std::vector<int> chain{obj_knight_segment::sword_fall, obj_knight_segment::rotating_slash, obj_knight_segment::tunnel};
        if (const Ref<obj_deveda_enemy> knight = the<obj_deveda_enemy>()) {
            chain = {knight->first_attack, knight->second_attack, knight->third_attack};
            if (knight->combo_power == 0) chain.pop_back();
        }
        hold_turn();
        const Ref<obj_knight_segment> first = knight::make_segment(chain.front(), it.creatorid->x, it.creatorid->y);
        first->take_place_of(it);
        first->turn_type = chain.size() > 2 ? first->short_start : first->start;
        first->next_up.assign(chain.begin() + 1, chain.end());
        first->set_up();
    }
};
static const PatternOf<Combination> combination(105);
