// Doorways that shut when Rova is inside a screen, until its puzzle is solved. They come out of a spawner:
//
//     put obj_board_enemy_spawner 5 3 frame=19 type=0       until two plates are held down at once; above and below
//     put obj_board_enemy_spawner 5 3 frame=19 type=1       four plates; on the left
//     put obj_board_enemy_spawner 5 3 frame=19 type=5       until the last flower has fallen; above
//     put obj_board_glacier_switch 3 2                      a plate for type 0; obj_board_glacier_switch2 for type 1
#include "board/camera.hpp"
#include "board/enemies/flower.hpp"
#include "board/enemies/spawner.hpp"
#include "board/props/block.hpp"
#include "board/props/door_wall.hpp"
#include "board/props/plates.hpp"
#include "core/sounds.hpp"
#include "gfx/shake.hpp"
#include "pictures/board.hpp"
#include "sounds/board_places.hpp"

struct GlacierPlate : Object<GlacierPlate, BoardPlate> {
    bool is_stood_on() override { return touching<obj_mainchara_board>(*this) || touching<obj_pushableblock_board>(*this); }
};
struct obj_board_glacier_switch : Object<obj_board_glacier_switch, GlacierPlate> {};
struct obj_board_glacier_switch2 : Object<obj_board_glacier_switch2, GlacierPlate> {};

namespace {

struct Lockup : Object<Lockup, obj_board_parent> {
    Ref<obj_board_enemy_spawner> spawnerid;

    Lockup() {
        visible = false;
        active = true;
    }
    void step() override {
        const Ref<obj_mainchara_board> rova = board_piece("rova");
        if (!board_idle() || !rova) return;
        if (doors.empty() && is_inside(*rova)) doors = shut(), scr_shakescreen();
        if (!doors.empty() && is_solved()) open();
    }
    void screen_left() override {
        for (const Ref<obj_board_puzzle_wall>& door : doors)
            if (door) door->destroy();
        destroy();
    }

protected:
    virtual bool is_inside(const Instance& rova) const { return rova.y > board_tiley(1) && rova.y < board_tiley(6); }
    virtual std::vector<Ref<obj_board_puzzle_wall>> shut() const { return shut_doorway({{5, 0}, {6, 0}}, spr_board_door_up_glacier); }
    virtual bool is_solved() const { return true; }

private:
    std::vector<Ref<obj_board_puzzle_wall>> doors;

    void open() {
        for (const Ref<obj_board_puzzle_wall>& door : doors) door->open();
        snd_play(snd_board_chime);
        if (spawnerid) spawnerid->destroy();  // so that it doesn't come back
        // Blocks of frozen creatures aren't needed any more.
        for (obj_board_enemy_spawner& it : each<obj_board_enemy_spawner>())
            if (static_cast<int>(it.frame) == obj_board_enemy_spawner::ice_block && scr_board_onscreen(it)) it.destroy();
        destroy();
    }
};

}  // namespace

struct obj_board_icepuzzle_controller1 : Object<obj_board_icepuzzle_controller1, Lockup> {
    std::vector<Ref<obj_board_puzzle_wall>> shut() const override {
        std::vector<Ref<obj_board_puzzle_wall>> both = Parent::shut();
        for (const Ref<obj_board_puzzle_wall>& door : shut_doorway({{5, 7}, {6, 7}}, spr_board_door_down_glacier)) both.push_back(door);
        return both;
    }
    bool is_solved() const override { return hold_down<obj_board_glacier_switch>(2); }
};

struct obj_board_icepuzzle_controller2 : Object<obj_board_icepuzzle_controller2, Lockup> {
    bool is_inside(const Instance& rova) const override { return rova.x > board_tilex(1) && rova.x < board_tilex(10); }
    std::vector<Ref<obj_board_puzzle_wall>> shut() const override { return shut_doorway({{0, 3}, {0, 4}}, spr_board_door_left_glacier); }
    bool is_solved() const override { return hold_down<obj_board_glacier_switch2>(4); }
};

struct obj_board_floweroom_doors : Object<obj_board_floweroom_doors, Lockup> {
    bool is_inside(const Instance& rova) const override { return Parent::is_inside(rova) && exists<obj_board_enemy_yellowflower>(); }
    bool is_solved() const override { return !exists<obj_board_enemy_yellowflower>(); }
};

namespace {

template <class Kind>
Handle lockup(obj_board_enemy_spawner& from) {
    const Ref<Kind> it = make<Kind>(from.x, from.y);
    it->spawnerid = from;
    return it.handle();
}
const Spawns two_plates{19, lockup<obj_board_icepuzzle_controller1>, 0}, four_plates{19, lockup<obj_board_icepuzzle_controller2>, 1},
    flowers{19, lockup<obj_board_floweroom_doors>, 5};

}  // namespace
