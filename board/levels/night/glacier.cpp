// The second night's dungeon, up to the maze: doorways that shut behind Rova, and open when enough plates are held down at once.
#include "board/controller.hpp"
#include "board/enemies/deer.hpp"
#include "board/enemies/spawner.hpp"
#include "board/night/arrival.hpp"
#include "board/night/glow.hpp"
#include "board/props/door_wall.hpp"
#include "board/props/plants.hpp"
#include "board/props/plates.hpp"
#include "board/screen_event.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "flags/party.hpp"
#include "pictures/board.hpp"
#include "sounds/board_places.hpp"

namespace {

constexpr Colour moonlight = rgb(20, 70, 130);
constexpr int creature_count = 15, best_sword = 4;

// False both when there is no deer and when there is one that doesn't follow Rova. The first test
// guards the access to follow.
bool has_friend() {
    const Ref<obj_board_enemy_deer> deer = the<obj_board_enemy_deer>();
    return deer && deer->follow;
}

// Base of the rooms with plates. shut() may be called several times and adds to one list, and
// open() then opens whatever is left of that list. When to do either is up to the derived rooms.
struct PlateRoom : Object<PlateRoom, obj_board_event> {
protected:
    // Destroyed doors aren't taken out of this list, so each entry has to be tested before it is
    // used.
    std::vector<Ref<obj_board_puzzle_wall>> doors;

    void shut(std::initializer_list<draw::Point> cells, Sprite picture) {
        for (const Ref<obj_board_puzzle_wall>& door : shut_doorway(cells, picture)) doors.push_back(door);
    }
    void open() {
        for (const Ref<obj_board_puzzle_wall>& door : doors)
            if (door) door->open();
        snd_play(snd_board_chime);
        snd_play(snd_board_plate, 1, 0.6);
    }
};

}  // namespace

// --- Two plates, for which Rova needs the deer ---------------------------------------------------------------------------------------

struct obj_b2d_firstswitches : Object<obj_b2d_firstswitches, PlateRoom> {
    // The order counts: end_step() takes every state from has_company on as one in which the deer
    // has already been brought.
    enum { is_open, shut_in, has_company, shut_in_again, solved };

    void shown() override {
        // Smaller y is further up. Rova has to have reached row 6 before the doorway in row 7
        // shuts behind him, and the upper one in row 0 shuts with it.
        if (con == is_open && rova->y <= board_tiley(6)) {
            con = shut_in;
            shut({{5, 7}, {6, 7}}, spr_board_door_down_glacier);
            shut({{5, 0}, {6, 0}}, spr_board_door_up_glacier);
        }
        // He has to be half a cell below the top row first, so that the door doesn't shut while he
        // is still in the doorway. The new doors join the lower ones from the first time, and
        // open() opens them together.
        if (con == has_company && rova->y > board_tiley(0.5)) {
            con = shut_in_again;
            shut({{5, 0}, {6, 0}}, spr_board_door_up_glacier);
        }
        // The state is tested first, so plates held down before Rova is shut in with the deer
        // don't solve the room.
        if (con == shut_in_again && hold_down<obj_board_glacier_switch3>(2, "b2d_firstswitches")) {
            con = solved;
            open();
        }
    }
    // Rova finds the deer on another screen. Then the upper door is open until he is back.
    void end_step() override {
        // If the deer already follows while con is is_open, the list is still empty and the first
        // trap is skipped: shown() then shuts the upper doorway only.
        if (con >= has_company || !has_friend()) return;
        con = has_company;
        // The picture tells the upper doors from the lower ones, which stay shut until the plates
        // are held down.
        for (const Ref<obj_board_puzzle_wall>& door : doors)
            if (door && door->sprite == spr_board_door_up_glacier) door->destroy();
    }
};

// --- What is frozen can be pushed ------------------------------------------------------------------------------------------------------

struct FreezeRoom : Object<FreezeRoom, PlateRoom> {
    // Common course of the freezing rooms: a derived room only says which cells of the left edge
    // are shut, and how many plates are enough.
    enum { is_open, shut_in, solved };

    void shown() override {
        // Without a deer on hand the room stays open, as Rova couldn't freeze anything in it. With
        // one, it shuts once he is left of column 10.
        if (con == is_open && exists<obj_board_enemy_deer>() && rova->x < board_tilex(10)) {
            con = shut_in;
            shut_left();
        }
        if (con == shut_in && has_enough()) con = solved, open();
    }

protected:
    virtual void shut_left() {}
    // A room that doesn't override this can't be solved.
    virtual bool has_enough() const { return false; }
};

struct obj_b2d_threefreeze : Object<obj_b2d_threefreeze, FreezeRoom> {
protected:
    void shut_left() override { shut({{0, 3}, {0, 4}}, spr_board_door_left_glacier); }
    bool has_enough() const override { return hold_down<obj_board_glacier_switch3>(4, "b2d_threefreeze"); }
};

namespace {
// Felled and frozen trees are back at the next visit, until the plates have been held down.
const Spawns tree{19,
                  [](obj_board_enemy_spawner& from) {
                      for (const obj_board_glacier_switch3& plate : each<obj_board_glacier_switch3>())
                          if (scr_board_onscreen(plate) && plate.used) return Handle{};  // plates of the last screen are still active
                      // Looks 16 pixels right and down of the spot where the tree would be made,
                      // so that a tree still standing there isn't doubled.
                      if (at_point<obj_board_tree>(from.x + 16, from.y + 16)) return Handle{};
                      const Ref<obj_board_tree> it = make<obj_board_tree>(from.x, from.y);
                      scr_board_gridreset();
                      return it.handle();
                  },
                  3};
}  // namespace

struct obj_b2d_treefreeze : Object<obj_b2d_treefreeze, FreezeRoom> {
protected:
    void shut_left() override { shut({{0, 2}, {0, 3}, {0, 4}, {0, 5}}, spr_board_door_left_glacier); }
    bool has_enough() const override { return hold_down<obj_board_glacier_switch3>(2, "b2d_treefreeze"); }
};

// --- The reward for beating all enemies down here ---------------------------------------------------------------------------------------

struct obj_board_dungeon_2_jingle_controller : Object<obj_board_dungeon_2_jingle_controller, obj_board_parent> {
    int killcount = 0;
    FIELDS(killcount)

    obj_board_dungeon_2_jingle_controller() { visible = false; }
    // The flag goes on counting from earlier places, so its value at the start is kept. With 40
    // here, the reward comes when the flag reaches 55.
    void create() override { before = global::flag[flag_beaten_on_board]; }
    void room_start() override {
        lighten_board(moonlight);
        mus_initloop("glacier.ogg");
        if (returns_to_board()) arrival = scr_board_sword_repeat("");  // Rova comes back after a defeat in here
    }
    void step() override {
        arrival.step();
        killcount = static_cast<int>(global::flag[flag_beaten_on_board] - before);
        // has_told is touched only when the count is high enough: at 14 the first test returns, at
        // 15 the exchange gives false and the reward follows, and from then on it gives true.
        if (killcount < creature_count || std::exchange(has_told, true)) return;
        for (obj_mainchara_board& piece : each<obj_mainchara_board>())
            if (piece.swordlv < best_sword) piece.swordlv = best_sword, piece.xp = 0;
        snd_play(snd_board_level);
    }

private:
    Sequence arrival;
    Number before = 0;
    bool has_told = false;
};
