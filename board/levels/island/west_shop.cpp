// A shop in the west that sells a TV dinner and a key, though there are no keys on this island.
#include "board/levels/island/shop.hpp"
#include "board/levels/remarks.hpp"
#include "board/props/door_wall.hpp"
#include "board/props/shop_item.hpp"
#include "board/props/tree_gate.hpp"
#include "board/props/tv_dinner.hpp"
#include "core/language.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "pictures/board.hpp"
#include "show/bubbles.hpp"
#include "sounds/impacts.hpp"
#include "sounds/moves.hpp"

namespace {

constexpr Text good_deals = {"GOOD DEALS GOOD#DEALS, HEH HEH.", "west_shop_deals"}, oops = {"OOPS! GUESS I MADE#AN INNOCENT MISTAKE.", "west_shop_oops"},
               key_label = {"KEY", "west_shop_key"}, free_label = {"FREE", "west_shop_free"}, dinner_label = {"TV DINNER", "b1store_dinner"};
constexpr int key_price = 100, dinner_price = 50;
constexpr draw::Point counter_left{3, 4}, counter_right{8, 4};  // cells

}  // namespace

// The key is the trigger of the shop's story: open() lays it out, and shown() takes its absence as
// a sale and starts Zezeruv's flight. After that the dinner is free.
struct obj_b2westshop : Object<obj_b2westshop, obj_island_shop> {
    void comes_into_view() override {
        // Once Zezeruv has gone, a dinner that was taken is not replaced.
        if (!dinner && zezeruv) stock();
    }
    void entered() override {
        Parent::entered();
        // Looked up on entering, so the label keeps this answer until the next entry.
        has_pockets = obj_board_duveviro::fits();
        if (zezeruv) put_up(good_deals);
    }
    void shown() override {
        // While the key lies there the exchange isn't reached. The first frame without it sets
        // key_is_sold and starts the story, and later frames return here. An empty key counts as
        // sold, so open() must have run before.
        if (key || std::exchange(key_is_sold, true)) return;
        story = zezeruv_runs_away();
    }

private:
    Ref<obj_board_store_key> key;
    Ref<obj_board_duveviro> dinner;
    bool key_is_sold = false, has_pockets = true;

    void open() override {
        const auto [to_x, to_y] = board_place(*this, counter_left.x, counter_left.y);
        key = make<obj_board_store_key>(to_x, to_y);
        key->cost = key_price;
    }
    void stock() {
        const auto [to_x, to_y] = board_place(*this, counter_right.x, counter_right.y);
        dinner = make<obj_board_duveviro>(to_x, to_y);
        dinner->cost = dinner_price;
        // The price is written into the text once, as "TV DINNER#50", and doesn't follow later
        // changes of cost. That is why draw_labels() has a separate text for a free dinner.
        dinner->mystring = dinner_label() + "#" + fmt::format("{}", dinner_price);
    }
    void draw_labels() const override {
        if (key) label(*key, key_label() + "#" + fmt::format("{}", key->cost));
        if (!dinner || dinner->con != obj_board_duveviro::offered) return;
        // The grey stays in the drawing state, so the dinner's label comes after the key's.
        // Without room for the dinner the old price text is shown in grey, even when the cost is
        // 0.
        if (!has_pockets) draw::state().colour = colour::grey;
        label(*dinner, dinner->cost == 0 && has_pockets ? free_label() : dinner->mystring);
    }

    // Zezeruv runs away with the money. The door is shut until he is gone.
    Sequence zezeruv_runs_away() {
        constexpr double out_of_sight = 96;
        // Blocked during the scene and released below together with the new price.
        if (dinner) dinner->tempblock = true;
        const std::vector<Ref<obj_board_puzzle_wall>> doors = shut_doorway({{5, 7}, {6, 7}}, spr_board_door_down);
        rova->cantleave = true;
        remark("duzazi", {"Wait, there aren't any keys this time...", "west_shop_no_keys"}, 80);
        while (exists<obj_couchwriter>()) co_await frames(1);
        put_up(oops);
        while (!sign->textcomplete) co_await frames(1);
        co_await frames(30);
        snd_play_pitch(snd_wing, 1.8);
        snd_play(snd_noise, 0.4, 1.8);
        // The wait below ends at x 96, before the full 480 are covered. From x 320 that takes
        // about 13 of the 18 frames. He must start at 576 or less, or he would never get that far
        // and the wait would not end.
        scr_lerpvar(zezeruv, &Instance::x, zezeruv->x, zezeruv->x - 480, 18, ease::quad, ease::in);
        while (zezeruv->x > out_of_sight) co_await frames(1);
        zezeruv->destroy();
        if (dinner) dinner->tempblock = false, dinner->cost = 0;
        // The doors, cantleave and the sign are all undone here, so any new way out of this
        // sequence has to do the same.
        for (const Ref<obj_board_puzzle_wall>& it : doors) it->open();
        rova->cantleave = false;
        sign->destroy();
    }
};
