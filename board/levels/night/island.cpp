// The second night: the show's island. Its enemies ignore Rova until he has a sword.
#include "board/camera.hpp"
#include "board/controller.hpp"
#include "board/night/arrival.hpp"
#include "board/night/death.hpp"
#include "board/night/television.hpp"
#include "board/props/raft.hpp"
#include "board/screen_event.hpp"
#include "board/transition.hpp"
#include "board/typed_sign.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "pictures/shapes.hpp"
#include "sounds/board.hpp"

namespace {

constexpr Colour meadow = rgb(226, 255, 129);
constexpr int good_sword = 2;
constexpr double before_the_sword = 0.7;  // the song's volume; a good sword makes it louder
constexpr std::string_view raft_at_the_sword = "swordreset";
// On the map
constexpr draw::Point dock{2176, 3200}, washed_up_on{3968, 2112}, washed_up_at{4192, 2240};

const Text unpainted{"NOT PAINTED YET.#GO LEFT!", "night_unpainted"};

Ref<obj_board_boat> lay_raft() {
    for (obj_board_boat& raft : each<obj_board_boat>())
        if (raft.extflag == raft_at_the_sword && !raft.engaged) raft.destroy();
    const Ref<obj_board_boat> raft = make<obj_board_boat>();
    raft->extflag = raft_at_the_sword;
    raft->active = true;
    return raft;
}

}  // namespace

struct obj_b2s_swordmanager : Object<obj_b2s_swordmanager, obj_board_parent> {
    obj_b2s_swordmanager() { visible = false; }
    void step() override { story.step(); }

private:
    Sequence story = night();

    static Sequence night() {
        const std::string song = "board_ocean.ogg";
        const bool comes_back = returns_to_board();
        co_await arrive_at_night(meadow, song);
        if (!comes_back) mus_volume(global::currentsong[1], before_the_sword);
        const Ref<obj_board_controller> board = the<obj_board_controller>();
        while (!board->rova_object->sword) {
            board->violence = false;
            co_await frames(1);
        }
        board->violence = true;
        while (board->rova_object->swordlv < good_sword) co_await frames(1);
        mus_fade(global::currentsong[1], 30);
        co_await frames(30);
        if (exists<obj_board_death_event_sword>() || !television_is_on()) co_return;  // Rova has fallen in silence, or got up
        snd_free(global::currentsong[0]);
        mus_initloop(song);
    }
};

// Puts the raft at its dock on each visit, unless Rova comes on it.
struct obj_b2s_swordroom : Object<obj_b2s_swordroom, obj_board_event> {
    void entered() override {
        if (!rova->boat) setxy_board(lay_raft(), dock.x, dock.y);
    }
};

// An islet that doors lead to, too. If Rova comes on foot, the raft is at its dock.
struct obj_b2s_islet : Object<obj_b2s_islet, obj_board_event> {
    void entered() override {
        if (!rova->boat) setxy(lay_raft(), x, y);
    }
};

// The unpainted end of the island, in the east.
struct obj_b2s_unpainted : Object<obj_b2s_unpainted, obj_board_event> {
    void entered() override {
        sign = type_sign(unpainted);
        sign->plated = true;
    }
    void left() override { safe_delete(sign); }

private:
    Ref<obj_board_shopwriter> sign;
};

// The river's source. It takes the raft, and Rova is washed up elsewhere.
struct obj_board_b2sword_boatwarp : Object<obj_board_b2sword_boatwarp, obj_board_event> {
    obj_board_b2sword_boatwarp() { mask = shape_cell; }
    void end_step() override {
        if (const Ref<obj_board_boat> raft = touching<obj_board_boat>(*this); voyage.over() && raft && raft->engaged && board_idle()) voyage = drift(raft);
        voyage.step();
    }

private:
    Sequence voyage;

    Sequence drift(Ref<obj_board_boat> raft) {
        snd_play(snd_board_stairs);
        scr_quickwarp(washed_up_on.x, washed_up_on.y, washed_up_at.x, washed_up_at.y);
        while (the<obj_board_camera>()->con != obj_board_camera::opens) co_await frames(1);
        raft->destroy();
        const Ref<obj_mainchara_board> rova = board_piece("rova");
        rova->boat = false;
        rova->facing = facing::down;
        setxy_board(rova, washed_up_at.x, washed_up_at.y);
    }
};
