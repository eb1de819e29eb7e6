// The first night: the show's desert. Its enemies are harmless until Rova's sword has its second level.
#include "board/controller.hpp"
#include "board/night/arrival.hpp"
#include "board/piece.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"

namespace {
constexpr Colour sand = rgb(255, 216, 100);
constexpr int best_sword = 4;
}  // namespace

struct obj_board_1_sword_reroriz : Object<obj_board_1_sword_reroriz, obj_board_parent> {
    obj_board_1_sword_reroriz() { visible = false; }
    void create() override { the<obj_board_controller>()->violence = false; }
    void step() override { story.step(); }

private:
    Sequence story = night();

    static Sequence night() {
        const std::string song = "board_ocean.ogg";
        co_await arrive_at_night(sand, song);
        while (the<obj_board_controller>()->rova_object->swordlv < best_sword) co_await frames(1);
        mus_fade(global::currentsong[1], 60);  // the song restarts while it still fades
        mus_initloop(song);
    }
};
