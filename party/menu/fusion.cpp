/*
 * Offers the recipes of a fixed table, checks which of them the bags can pay for, and swaps two
 * ingredients for the result. set_up() turns each recipe into an option of the first menu and adds
 * a question as the second; step() waits for confirm_custom and finds the recipe by the heart's
 * place in the first menu. Options and table must therefore keep the same order. The bags are
 * counted only in set_up(), which is enough because the screen is destroyed after a fusion.
 */
#include "party/menu/fusion.hpp"

#include "core/held.hpp"
#include "core/numbers.hpp"
#include "party/equipment.hpp"
#include "party/gifts.hpp"
#include "party/items.hpp"
#include "party/keyitems.hpp"
#include "party/menu/drawing.hpp"
#include "party/menu/town_menu.hpp"
#include "text/messages.hpp"

namespace {

// The kind belongs to the identity, since it selects the functions that look the id up. Whatever
// isn't "weapon", "armor" or "key" is treated as an item.
struct Thing {
    std::string_view kind;  // "item", "weapon", "armor" or "key"
    int id;
    bool operator==(const Thing&) const = default;
};

const struct {
    Thing first, second, result;
    Text about;
} recipes[] = {
    {{"item", item::darkburger}, {"item", item::darkburger}, {"item", item::dd_burger}, {"Heal 60 HPx2", "fusion_dd_burger"}},
    {{"armor", armor::amber_card}, {"armor", armor::amber_card}, {"armor", armor::silver_card}, {"$ Gained +5%", "fusion_silver_card"}},
    {{"armor", armor::pink_ribbon}, {"armor", armor::white_ribbon}, {"armor", armor::twin_ribbon}, {"Graze Area+", "fusion_twin_ribbon"}},
    {{"armor", armor::glow_wrist}, {"armor", armor::iron_shackle}, {"armor", armor::spike_band}, {"Attack+", "fusion_spike_band"}},
    {{"armor", armor::buckshot_bowtie}, {"item", item::tension_bit}, {"armor", armor::tension_bow}, {"Graze TP+", "fusion_tension_bow"}},
    {{"weapon", weapon::thorn_ring}, {"key", key::pure_crystal}, {"weapon", weapon::twisted_sword}, {"Trance", "fusion_twisted_sword"}},
};

std::string name_of(const Thing& it) {
    if (it.kind == "weapon") return scr_weaponinfo(it.id).name();
    if (it.kind == "armor") return scr_armorinfo(it.id).name();
    return it.kind == "key" ? scr_keyiteminfo(it.id).name : scr_iteminfo(it.id).name();
}
std::string about(const Thing& it) {
    if (it.kind == "weapon") return scr_weaponinfo(it.id).says.about();
    if (it.kind == "armor") return scr_armorinfo(it.id).says.about();
    return it.kind == "key" ? scr_keyiteminfo(it.id).about : scr_itemdesc_single(it.id);
}
// Number in the bags. Worn equipment doesn't count.
int held(const Thing& it) {
    if (it.kind == "weapon") return scr_weaponcheck_inventory(it.id);
    if (it.kind == "armor") return scr_armorcheck_inventory(it.id);
    return it.kind == "key" ? scr_keyitemcheck(it.id) : scr_itemcheck(it.id);
}
Fusion::Bag bag_of(const Thing& it) { return it.kind == "armor" ? Fusion::armor : it.kind == "weapon" ? Fusion::weapon : Fusion::other; }
Colour ink(bool have) { return have ? colour::white : colour::grey; }

}  // namespace

class FusionScreen : public TownScreen {
    void set_up(obj_fusionmenu& on) override {
        // One column of two rows: up and down switch between the recipes of a page, left and right
        // turn the page. Six recipes make (5 + 2) / 2 = 3 pages.
        grid::Menu list{.height = 2,
                        .page_size = 2,
                        .scroll_add = 2,
                        .horizontal = grid::turn_page,
                        .vertical = grid::wrap,
                        .x = on.xx + 80,
                        .y = on.yy + 190,
                        .spacing_y = 113,
                        .x1 = 30,
                        .y1 = 130,
                        .x2 = 610,
                        .y2 = 406,
                        .headers = {{stringsetloc("Result", "fusion_result"), 114, 140}, {stringsetloc("Ingredients", "fusion_ingredients"), 330, 140}}};
        for (const auto& recipe : recipes) {
            // If both ingredients are the same, the second needs another copy. With one
            // darkburger, 1 > 0 holds but 1 > 1 doesn't: the first name is white, the second grey,
            // and the recipe can't be chosen.
            const bool first = held(recipe.first) > 0, second = held(recipe.second) > (recipe.first == recipe.second ? 1 : 0);
            // `effect` stays at `advance`, so choosing a recipe only leads on to the question.
            list.options.push_back({.text = name_of(recipe.result),
                                    .selectable = first && second,
                                    .comments = {{name_of(recipe.first), ink(first), 250, 220, 0},
                                                 {name_of(recipe.second), ink(second), 250, 220, 40},
                                                 {recipe.about(), colour::grey, 160, 0, 40}},
                                    .top_comment = about(recipe.result)});
        }
        on.menus = {list, yes_or_no(on, stringsetloc("Really fuse it?", "fusion_sure"))};
    }

    void step(obj_fusionmenu& on) override {
        if (!on.confirm_custom) return;
        const auto& recipe = recipes[on.menus[0].coord];
        // The ingredients go first, which frees a place before the result needs one: in each
        // recipe the result has the kind of the first ingredient.
        scr_itemremove_anytype(recipe.first.id, recipe.first.kind);
        scr_itemremove_anytype(recipe.second.id, recipe.second.kind);
        scr_itemget_anytype(recipe.result.id, recipe.result.kind);
        // Only one side frees the player: the smith when it is done, or this screen if there is no
        // smith. The bags have already changed by now.
        if (const Ref<obj_smith> smith = the<obj_smith>())
            smith->fuse({name_of(recipe.result), bag_of(recipe.first), bag_of(recipe.second), bag_of(recipe.result)});
        else free_player(on);
        on.destroy();
    }

    void draw(obj_fusionmenu& on) override {
        menu::fill(90, 179, 550, 181, colour::white);
        menu::fill(90, 278, 550, 280, colour::white);
        const grid::Menu& list = on.menus[0];
        const draw::Keep keep;
        scr_loc_set_draw_font("mainbig");
        // Right-aligned, so the text ends at the same place however long the translation is.
        draw::state().align = draw::Align::right;
        draw::text(on.xx + 590, on.yy + 346, stringsetsubloc("Page ~1 / ~2", "fusion_page", list.page(), list.pages()), {.xscale = 0.5});
    }
};
static const TownScreenOf<FusionScreen> fusion(town_menu::fusion);
