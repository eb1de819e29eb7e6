// The room behind four huts. With the ice key it is bare and blue, and a sign tells where to go. Without the key there is still a meadow, and a reproach.
#include "board/layers.hpp"
#include "board/night/screen_colour.hpp"
#include "board/props/plants.hpp"
#include "board/props/tree_gate.hpp"
#include "board/screen_event.hpp"
#include "board/typed_sign.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "flags/night.hpp"
#include "flags/show.hpp"
#include "pictures/board_cold.hpp"

namespace {

constexpr Text go_there = {"GO TO#NORTHERN LIGHT", "night_go_north"}, forgotten = {"THE KEY WAS#FORGOTTEN", "night_key_forgotten"};
constexpr Colour violet = rgb(54, 0, 212), lime = rgb(198, 223, 113), dull_violet = rgb(80, 35, 211);
// Columns and rows on this screen; 5.5 puts the cactus halfway between columns 5 and 6.
constexpr draw::Point cactus{5.5, 1}, trees[] = {{3, 5}, {8, 5}}, tufts[] = {{2, 2}, {4, 1}, {8, 4}, {9, 1}, {10, 4}, {1, 5}, {5, 6}, {9, 6}, {2, 3}, {6, 4}};

}  // namespace

struct obj_b2s_northernlightsroom : Object<obj_b2s_northernlightsroom, obj_board_event> {
    void create() override {
        // Read once, so colour, plants, sign and music agree for as long as the room exists. Only
        // the exact value counts, not a higher one.
        has_key = global::flag[flag_sword_route] == night_is::over;
        make<obj_board_screenColorChanger>(x, y)->colour = has_key ? violet : lime;
        if (!has_key) keep_meadow();
    }
    void entered() override {
        snd_pause(global::currentsong[1]);
        sign = type_sign(has_key ? go_there : forgotten);
        sign->playsound = !has_key;
        if (!has_key) sign->textcol = dull_violet;
    }
    // Starts the song once a visit, and only with the key. It waits until the sign has been typed
    // out; from then on `north` is set and turns away further calls.
    void shown() override {
        if (!has_key || !sign->textcomplete || north) return;
        north = snd_init("northernlight.ogg");
        mus_loop(north);
    }
    void left() override {
        safe_delete(sign);
        // Emptying `north` while freeing the sound lets the next visit start the song anew.
        // Without the key it is still empty, and nothing is freed.
        if (north) snd_free(std::exchange(north, Sound()));
        snd_resume(global::currentsong[1]);
    }

private:
    // Used only without the key. The cells are relative to this event's screen, and board_place
    // turns them into positions.
    void keep_meadow() const {
        const auto place = [this](draw::Point cell) { return board_place(*this, cell.x, cell.y); };
        for (const draw::Point& cell : tufts) scr_board_marker(place(cell).x, place(cell).y, spr_board_night_tuft, 0, layer::board_marks + 1);
        for (const draw::Point& cell : trees) make<obj_board_tree>(place(cell).x, place(cell).y);
        make<obj_board_cactus>(place(cactus).x, place(cactus).y);
    }
    bool has_key = false;
    Ref<obj_board_shopwriter> sign;
    Sound north;
};
