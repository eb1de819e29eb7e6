// The storage, for items that don't fit into the bag. The player swaps a place of the bag with a place of the storage.
#include "core/colours.hpp"
#include "core/globals.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "flags/party.hpp"
#include "party/items.hpp"
#include "party/menu/drawing.hpp"
#include "party/menu/town_menu.hpp"
#include "party/party.hpp"
#include "pictures/menu.hpp"

// Shows the bag above and the storage below. Choosing a place of the bag leads to the storage, and
// choosing a place there moves the items in `step`. The options are copies of the names, so
// `refresh` rebuilds them after each move.
class StorageScreen : public TownScreen {
    static constexpr int page = bag::item_places;
    enum { bag, storage };

    static grid::Option option(int id, grid::Effect effect) {
        // An item whose name is a single space counts as an empty place and is shown as dashes.
        const std::string name = scr_iteminfo(id).name();
        return {.text = name == " " ? "---" : name, .effect = effect, .top_comment = id > 0 ? scr_itemdesc_single(id) : "---"};
    }
    static void refresh(obj_fusionmenu& on) {
        on.menus[bag].options.clear();
        on.menus[storage].options.clear();
        for (std::size_t i = 0; i < page; i++) on.menus[bag].options.push_back(option(global::item[i], grid::advance));
        // The storage shows as many places as its flag says, which must not exceed the length of
        // `pocketitem`.
        for (std::size_t i = 0; i < static_cast<std::size_t>(global::flag[flag_storage_size]); i++)
            on.menus[storage].options.push_back(option(global::pocketitem[i], grid::custom));
        // The options are new, so their positions have to be worked out again.
        on.scr_custommenu_optionxy();
    }

    void set_up(obj_fusionmenu& on) override {
        on.depth = layer::tools - 30000;
        on.menuSprite = spr_heart_small;
        const double left = on.xx + langopt(140, 160);
        grid::Menu list{.width = 2,
                        .height = 6,
                        .page_size = page,
                        .scroll_add = page,
                        .horizontal = grid::wrap,
                        .vertical = grid::wrap,
                        .x = left,
                        .y = on.yy + 140,
                        .spacing_x = langopt<double>(220, 180),
                        .spacing_y = 20,
                        .text_x = 14,
                        .text_y = 4,
                        .font = "dotumche",
                        .x1 = 40,
                        .y1 = 120,
                        .x2 = 600,
                        .y2 = 280};
        on.menus = {list, list};
        // The storage starts as a copy of the bag's grid. It differs in that it lies lower, turns
        // pages sideways and stays visible while the bag is in use.
        grid::Menu& below = on.menus[storage];
        below.horizontal = grid::turn_page;
        below.y = on.yy + 290;
        below.y1 = 275, below.y2 = 430;
        below.shown = grid::always;
        // Comes last, since it fills the two grids that were just put into `on.menus`.
        refresh(on);
    }

    void step(obj_fusionmenu& on) override {
        // Just the storage's options have the effect `custom`, so by now a place has been chosen
        // in both grids.
        if (!on.confirm_custom) return;
        const int place = on.menus[bag].coord;
        int &here = global::item[static_cast<std::size_t>(place)], &there = global::pocketitem[static_cast<std::size_t>(on.menus[storage].coord)];
        if (here > 0 && there > 0) {
            std::swap(here, there);
        } else if (here > 0) {
            // Copied before the shift, because `here` refers into the bag, which `scr_itemshift`
            // changes. If both places are empty, nothing moves.
            there = here;
            scr_itemshift(place);
        } else if (there > 0) {
            // Empties the storage's place and hands the item to `scr_itemget`, so it needn't land
            // in the place that was chosen. That place is empty, so the bag isn't full.
            scr_itemget(std::exchange(there, 0));
        }
        on.menu = bag;
        refresh(on);
    }

    void draw(obj_fusionmenu& on) override {
        const auto label = [&](double y, const std::string& text, bool current) {
            const draw::Keep keep;
            scr_loc_set_draw_font("dotumche");
            draw::state().colour = current ? colour::light_grey : colour::dark_grey;
            draw::text(on.xx + 60, on.yy + y, text);
        };
        const grid::Menu& below = on.menus[storage];
        label(140, stringsetloc("POCKET", "storage_pocket"), on.menu == bag);
        label(290, stringsetloc("STORAGE", "storage_storage"), on.menu == storage);
        // The page's two lines sit 14 pixels lower when the game isn't in English.
        const double lower = langopt(0, 14);
        label(360 + lower, stringsetloc("Page ", "storage_page"), on.menu == storage);
        label(380 + lower, fmt::format("{}/{}", below.page(), below.pages()), on.menu == storage);
    }
};
static const TownScreenOf<StorageScreen> storage(town_menu::storage);
