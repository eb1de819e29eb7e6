/*
 * Fills the bonus zone with a swaying sign, two rows of chests, creatures that rummage and a large
 * treasure, plus five named prizes while the scene is still due. create() builds all of this first
 * and then asks due(): if the scene is to come, everything stays for it; otherwise the stolen
 * chests are marked, the zone is cleaned up and the object destroys itself. clean_up_zone() works
 * on the lists that put_chests() fills, so it has to come later. Plain chests and their blocks lie
 * in two lists that share their indices.
 */
#include "scenes/bonus_zone/zone.hpp"

#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "flags/far_halls.hpp"
#include "gfx/markers.hpp"
#include "gfx/television.hpp"
#include "overworld/scenery/solids.hpp"
#include "pictures/props.hpp"

namespace {

struct obj_dw_points_coin;

constexpr const char* prizes[] = {"yak", "sink", "curtain", "car", "gum"};
constexpr double leave_row_below = 700;  // x; of the plain chests, only those to the left of it are removed

}  // namespace

// The flashing sign "BONUS ZONE".
struct obj_dw_teevie_bonus_word_fx : Object<obj_dw_teevie_bonus_word_fx> {
    obj_dw_teevie_bonus_word_fx() { depth = layer::marks + 10; }
    void draw() override {
        siner++;
        const draw::Keep keep;
        scr_loc_set_draw_font("main");
        draw::state().align = draw::Align::centre;
        draw::state().valign = draw::Valign::middle;
        const std::string words = stringsetloc("BONUS ZONE", "bonus_zone_sign");
        const double sway = std::sin(siner / 8.0), centre_x = x + 290, centre_y = y + 80;
        const double size = langopt(4, 3);  // the longer Japanese word would sway behind the chests
        // Only the width pulses, and twice per swing, because it uses the absolute value: with
        // size 4 it runs from 4 to 5 and back while the angle goes to 4 degrees on one side, then
        // again on the other.
        const draw::TextLook look{.xscale = size + std::abs(sway), .yscale = size, .angle = 4 * sway};
        draw::state().colour = colour::black;
        for (const int dx : {-4, 4}) draw::text(centre_x + dx, centre_y + 4, words, look);
        draw::state().colour = colour::white;
        // The black copies are drawn before this, so the rainbow colours only the white word on
        // top of them.
        rainbow_on(centre_x - 200 - camerax(), centre_x + 200 - camerax(), -0.025 * siner);
        draw::text(centre_x, centre_y, words, look);
        rainbow_off();
    }

private:
    int siner = 0;
};

void obj_room_teevie_bonus_zone::create() {
    make<obj_dw_teevie_bonus_word_fx>();
    put_chests();
    if (due()) return;
    // The chests that were carried off are missing, from the end of the row.
    int gone = static_cast<int>(global::flag[flag_bonus_chests_gone]);
    // The list holds eight chests, four of the back row and then four of the front. With gone at
    // 5, indices 7 down to 3 are marked, so the front ones go first. A larger number than eight
    // simply marks them all. This must precede clean_up_zone(), which empties the list.
    for (std::size_t i = chests.size(); i-- > 0 && gone > 0; gone--) chests[i]->is_stolen = true;
    clean_up_zone();
    destroy();
}

void obj_room_teevie_bonus_zone::put_plain_chest(double x, double y, double at_depth) {
    const Ref<obj_marker> chest = scr_dark_marker_depth(x, y, at_depth, spr_treasurebox);
    chest->xscale = chest->yscale = 4;
    chest->frame = 1, chest->frame_speed = 0;
    const Ref<> block = make<obj_solidblocksized>(x, y);
    scr_size(block, 2, 2);
    plain_chests.push_back(chest);
    plain_blocks.push_back(block);
}

void obj_room_teevie_bonus_zone::put_chests() {
    const auto put_prize = [](std::vector<Ref<obj_dw_zezeruv_steal>>& list, double x, double y, double at_depth, const char* name) {
        list.push_back(make<obj_dw_zezeruv_steal>(x, y, [&](obj_dw_zezeruv_steal& it) {
            it.prize = name;
            it.depth = at_depth;
        }));
    };
    for (int i = 0; i < 13; i++) {
        const bool odd = i % 2 == 1;
        const double x = 490 + 80 * i, y = odd ? 100 : 80, at_depth = 100000 + (odd ? 0 : 20);
        // Of the thirteen places, 1, 4, 7 and 10 get a chest that can be carried off.
        if (i % 3 == 1) put_prize(chests, x, y, at_depth, "");
        else put_plain_chest(x, y, at_depth);
    }
    const bool first_visit = due();
    if (first_visit)
        for (int i = 0; i < 5; i++) put_prize(shown, 740 + 160 * i, i % 2 ? -10 : -30, layer::standing_at(100) + 2 * i, prizes[i]);
    for (int i = 0; i < 18; i++) {
        const bool odd = i % 2 == 1;
        const double x = 470 + 60 * i, y = odd ? 140 : 120, at_depth = 98900 + (odd ? 0 : 20);
        if (i < 4) {
            put_prize(chests, x, y, at_depth, "");
            continue;
        }
        // The first test wins: place 16 fits both and is beside_chest, which leaves only 6 and 11
        // deep_inside.
        const int mode = i % 3 == 1 ? obj_dw_zezeruv_rummage::beside_chest : i % 5 == 1 ? obj_dw_zezeruv_rummage::deep_inside : obj_dw_zezeruv_rummage::inside;
        diggers.push_back(make<obj_dw_zezeruv_rummage>(x, y, [&](obj_dw_zezeruv_rummage& it) {
            it.zezeruv_mode = mode;
            it.depth = at_depth;
        }));
    }
    treasure_large = make<obj_dw_zezeruv_large_treasure>(1620, 50);
    treasure_large->depth = first_visit ? layer::foreground - 1000 : layer::standing_at(200);
}

void obj_room_teevie_bonus_zone::clean_up_zone() {
    for (auto* list : {&chests, &shown}) {
        for (const Ref<obj_dw_zezeruv_steal>& it : *list) it->clean_up_zone();
        list->clear();
    }
    for (const Ref<obj_dw_zezeruv_rummage>& it : diggers) it->clean_up_zone();
    diggers.clear();
    for (std::size_t i = 0; i < plain_chests.size(); i++) {
        // The plain chests start at x 490, 650 and 730, so just the first two are hidden and lose
        // their blocks.
        if (plain_chests[i]->x >= leave_row_below) continue;
        plain_chests[i]->visible = false;
        safe_delete(plain_blocks[i]);
    }
}
