// Tips for the way through the desert, once the party has what is needed at the next place.
#include "board/levels/guide.hpp"

#include "board/enemies/quiz_chaser.hpp"
#include "board/game_room.hpp"
#include "board/levels/desert/big_door.hpp"
#include "board/levels/desert/sphinx.hpp"

// Picks the one tip that fits how far the party has come, from the keys, the Q's, the stone and
// the screen that is shown now. current_tip() goes backwards from the goal: too few keys lead to
// the sphinx or to a quiz, then comes the stone, then the door. A null result means that there is
// nothing to say.
struct obj_b1pyramid1;
struct obj_b1sphinx;

namespace {

constexpr int keyholes = 3, sphinx_wants = 2;
using Tip = BoardGuide::Tip;
constexpr Tip pyramid = {"daroz", {"That's all of it. Pyramid's EAST, past the rocks.", "b1guide_pyramid"}},
              step_on_it = {"duzazi", {"Just walk in, Rova! And mind your head!", "b1guide_step_on_it"}},
              door = {"daroz", {"Three holes. Three keys. Do the math.", "b1guide_door"}},
              stone = {"duzazi", {"There's a secret stone in the OASIS, they say!", "b1guide_stone"}},
              sphinx = {"duzazi", {"The poor SPHINX in the NORTHWEST is waiting for its Q's!", "b1guide_sphinx"}},
              quiz = {"daroz", {"Q for QUIZ. Some guy SOUTHWEST of the sphinx asks those.", "b1guide_quiz"}, true},
              other_quiz = {"daroz", {"One more Q. The quiz guy in the CACTI, down south.", "b1guide_other_quiz"}, true};

// False also for an instance that isn't a board thing.
bool is_shown(const Ref<>& it) {
    const auto event = it.as<obj_board_parent>();
    return event && event->active;
}

}  // namespace

struct obj_b1guide : Object<obj_b1guide, BoardGuide> {
protected:
    const Tip* current_tip() const override {
        const Ref<obj_board_inventory> bag = the<obj_board_inventory>();
        const Ref<obj_board_event_bigdoor> big_door = the<obj_board_event_bigdoor>();
        if (!bag || !big_door || big_door->dooropened) return nullptr;
        // Keys that are already in the door still count: one in the bag and two in the door make
        // three.
        const int keys = bag->keycount + big_door->keys_inside();
        // With enough Q's the way leads to the sphinx, and on its own screen the tip would be
        // pointless.
        if (keys < keyholes && bag->qcount >= sphinx_wants) return is_shown(the<obj_b1sphinx>()) ? nullptr : &sphinx;
        if (keys < keyholes) return is_sphinx_waiting() ? way_to_q() : nullptr;
        if (!bag->sunmoonstone) return &stone;
        return big_door->active ? &door : is_shown(the<obj_b1pyramid1>()) ? &step_on_it : &pyramid;
    }
    static const Tip* way_to_q() {  // the tip for a quiz that hasn't been played: each one leaves a Q
        const Tip* way = nullptr;
        // Once quiz is chosen it stays, so it comes before other_quiz whatever the order of the
        // spawners. The result is null if both have been completed.
        for (const obj_quizchaser_spawner& it : each<obj_quizchaser_spawner>())
            if (!it.completed && way != &quiz) way = it.extflag == "b1quiz1" ? &quiz : &other_quiz;
        return way;
    }
};
