// Daroz's excuses when the player presses confirm in front of something that she could throw.
#include "board/camera.hpp"
#include "board/levels/desert/sphinx.hpp"
#include "board/levels/remarks.hpp"
#include "board/props/plants.hpp"
#include "board/props/pot.hpp"
#include "board/text_box.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "flags/board.hpp"
#include "pictures/quiz.hpp"

namespace {

constexpr double reach = 16;  // pixels from Rova
constexpr Text heavy = {"Too heavy.", "b1pots_heavy"}, not_those = {"Not those. They're HIS.#Go ask him.", "b1pots_not_those"},
               one_left = {"Nah. Let him keep ONE.", "b1pots_one_left"};

bool is_strong() { return global::flag[flag_daroz_can_lift] == 1; }
bool is_sphinx_here() { return exists<obj_board_event_sphinx_darud>() && the<obj_board_event_sphinx_darud>()->active; }

}  // namespace

// Its place on the map doesn't matter.
struct obj_b1too_heavy : Object<obj_b1too_heavy, obj_board_parent> {
    void draw() override {}
    void screen_shown() override { has_arrived = true; }

    void step() override {
        const Ref<obj_mainchara_board> rova = controlled_piece();
        if (!rova || global::interact != 0 || !board_idle() || bw_ex()) return;
        // The exchange stands first in the chain, so an arrival is used up even when the other
        // conditions fail. It comes after the return above, so the warning waits until the player
        // can walk.
        if (std::exchange(has_arrived, false) && is_strong() && is_sphinx_here() && palms_stand_here()) remark("daroz", not_those, 100);
        if (!button1_p()) return;
        const auto [dx, dy] = board::ahead(rova->facing, reach);
        // Looks 16 pixels ahead of Rova in the direction faced, not at the spot where Rova stands.
        const Ref<> pot = touching_at<obj_board_grabbleObject>(*rova, rova->x + dx, rova->y + dy);
        const Ref<> palm = touching_at<obj_board_tree>(*rova, rova->x + dx, rova->y + dy);
        // The order decides which excuse wins. Without the strength every pot is too heavy; with
        // it, a hurt sphinx outranks the jar's own sprite, so a jar then gets one_left and not
        // not_those. A palm needs no strength check, only the sphinx.
        if (pot && !is_strong()) remark("daroz", heavy, 60);
        else if (pot && is_sphinx_here() && the<obj_board_event_sphinx_darud>()->hurt) remark("daroz", one_left, 80);
        else if ((pot && pot->sprite == spr_board_sphinx_jar) || (palm && is_sphinx_here())) remark("daroz", not_those, 100);
    }

private:
    bool has_arrived = false;

    static bool palms_stand_here() {
        for (const obj_board_tree& tree : each<obj_board_tree>())
            if (tree.active) return true;
        // Trees that exist but aren't active don't count.
        return false;
    }
};
