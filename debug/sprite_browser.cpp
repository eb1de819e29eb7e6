// Lists all sprites of the game by name, twenty per page. Left and right scroll by one, up and down by a page, M scrolls automatically.
//
// T and space save screenshots: T of sprites to remove, space of sprites whose letters need a translation.
#include "core/controls.hpp"
#include "core/keyboard.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/storage.hpp"
#include "core/view.hpp"
#include "engine/draw/catalogue.hpp"

namespace {
constexpr int page = 20, scrolls_every = 90, scrolls_by = 5;
constexpr double picture_x = 300, line = 16;
}  // namespace

struct obj_sprite_browser : Object<obj_sprite_browser> {
    int n = 0;  // index of the first sprite on the page
    bool scrolls = false;
    int timer = 0;
    FIELDS(n, scrolls)

    obj_sprite_browser() { depth = layer::cards; }

    void step() override {
        timer++;
        if (tavik_kb_check_pressed('M')) scrolls = !scrolls;
        const int by_itself = scrolls && timer % scrolls_every == 0 ? scrolls_by : 0;
        n = std::clamp(n + right_p() - left_p() + page * (down_p() - up_p()) + by_itself, 0, static_cast<int>(all.size()) - 1);
    }

    void end_step() override {
        if (tavik_kb_check_pressed('T')) photograph("remove");
        if (tavik_kb_check_pressed(' ')) photograph("translate");
    }

    void draw() override {
        const draw::Keep keep;
        draw::state().colour = colour::black;
        fill_view();
        draw::state().colour = colour::white;
        scr_loc_set_draw_font("main");
        double y = cameray();
        for (int i = n; i < std::min(n + page, static_cast<int>(all.size())); i++) {
            const Sprite it = all[static_cast<std::size_t>(i)];
            draw::text(camerax(), y, draw::sprite_name(it));
            draw::sprite(it, timer / 5, camerax() + picture_x + draw::sprite_xorigin(it), y + draw::sprite_yorigin(it));
            y += std::max<double>(line, draw::sprite_height(it));
        }
    }

private:
    void photograph(std::string_view what) const { draw::save_frame_png(fmt::format("{}sprite_{}_{}.PNG", global::savepath, what, n)); }

    const std::vector<Sprite> all = draw::all_sprites();
};
