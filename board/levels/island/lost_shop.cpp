// Rozozi has lost his way on the island. What he has with him is taken for goods.
#include "board/camera.hpp"
#include "board/effects.hpp"
#include "board/game_room.hpp"
#include "board/layers.hpp"
#include "board/levels/island/island.hpp"
#include "board/levels/island/lovers_peak.hpp"
#include "board/levels/remarks.hpp"
#include "board/points.hpp"
#include "board/props/shop_item.hpp"
#include "board/text_box.hpp"
#include "board/typed_sign.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "flags/show.hpp"
#include "fonts.hpp"
#include "pictures/board.hpp"

namespace {

constexpr Text lost = {"LOOK. GUYSE. I'M#LOSTE. I DIDN'T#MEAN TO MAKE A SHOP.", "lostshop_lost"}, has_nothing = {"I HAVETH NOTHING.", "lostshop_nothing"},
               protest = {"YON CRUD, I DIDN'T#MEAN TO SELL THAT!!#DON'T TAKE MY#BLOCKS!! I NEEDST#THOSE!!", "lostshop_protest"},
               free_of_charge = {"FREE", "lostshop_free"};

}  // namespace

struct obj_board_lost_rozozi : Object<obj_board_lost_rozozi, obj_board_solid> {
    obj_board_lost_rozozi() {
        sprite = spr_board_rozozi;
        mask = {};
        xscale = yscale = 2;
        visible = true;
        frame_speed = 0.05;
    }
    void step() override { scr_depth_board(this); }
    void draw() override { draw_self_board(*this); }
    void photographed() override {  // a photo of him costs a POINT
        // The first photo sets photod, so later ones cost nothing.
        if (std::exchange(photod, true)) return;
        const Ref<obj_board_pointsGetDisplay> fine = make<obj_board_pointsGetDisplay>(x + 16, y);
        fine->amount = -1;
        fine->onlyvisual = global::flag[flag_points] <= 0;
    }
};

struct obj_b2pyramidrozozistore : Object<obj_b2pyramidrozozistore, obj_board_event> {
    obj_b2pyramidrozozistore() {
        visible = true;
        depth = layer::board_marks;
    }

    void entered() override {
        duzazi->follow = true;
        scr_pathfind_to_point("daroz", 332, 236, facing::up);
        // Tested before open(), which reads has_left: if the party first comes here after the
        // lovers' reunion, the block is free from the start and no shopkeeper is made. On a later
        // visit the shopkeeper is removed, and the price of a block that is still here drops from
        // 1 to 0.
        if (!has_left && the<obj_b2loverscliff>()->ready) {
            has_left = true;  // from now on he is at Lover's Peak
            safe_delete(shopkeeper);
            if (block) block->cost = 0;
        }
        // On the first visit block is empty because open() has not run yet, not because it was
        // sold; hence the test of visit.
        const bool sold_out = visit > 1 && !block;
        if (visit == 1) open();
        if (!has_left) put_up(sold_out ? has_nothing : lost);
    }

    void shown() override {
        // The exchange comes last, so the one protest is used up only when all the other
        // conditions let it be put up.
        if (block || has_left || bw_ex() || the<obj_board_inventory>()->rozoziblock == 0 || std::exchange(has_protested, true)) return;
        put_up(protest);
    }

    void left() override {
        safe_delete(sign);
        // Leaving for the first time uses up the question, whether or not darudhere() holds.
        if (!std::exchange(was_asked_about, true) && darudhere())
            scr_script_delayed(this, 5, [] { remark("darud", {"Who the heck was that?", "lostshop_who"}, 70); });
    }

    void draw() override {
        if (!active || !board_idle() || !block) return;
        const draw::Keep keep;
        // FREE is translated, so it takes the font of the language; a price is plain digits.
        draw::state().font = block->cost == 0 ? scr_loc_get_font("8bit") : fnt_8bit;
        draw::state().align = draw::Align::centre;
        draw::text(block->x + 16, block->y + 36, block->cost == 0 ? free_of_charge() : std::to_string(block->cost));
    }

private:
    bool has_left = false, has_protested = false, was_asked_about = false;
    // Empty before the first visit, and again once the block is gone. entered() and shown() need
    // visit and the inventory to tell these cases apart.
    Ref<obj_board_store_key> block;
    Ref<obj_board_lost_rozozi> shopkeeper;
    Ref<obj_board_shopwriter> sign;

    void open() {
        block = make<obj_board_store_key>(board_tilex(3), board_tiley(4.5));
        block->mytype = "rozoziblock";
        block->sprite = spr_board_rozoziblock;
        block->frame = 0;
        block->cost = has_left ? 0 : 1;
        block->active = true;
        board_puff(block->x, block->y);
        if (has_left) return;
        shopkeeper = make<obj_board_lost_rozozi>(board_tilex(5.5), board_tiley(1.25));
        board_puff(304, 88);
        scr_board_gridreset();
    }

    void put_up(const Text& text) {
        // Removing the old sign first keeps two texts from standing over each other.
        safe_delete(sign);
        sign = type_sign(text);
    }
};
