// The save dialog: what the slot holds, and whether to write over it.
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/sounds.hpp"
#include "overworld/player.hpp"
#include "save/choices.hpp"
#include "save/neon.hpp"
#include "save/summaries.hpp"
#include "sounds.hpp"
#include "text/messages.hpp"

namespace {
constexpr struct {
    double left = 108, top = 116, width = 424, height = 216, margin = 28;
} panel;
constexpr int calm = 5;  // frames in which confirm doesn't address the save point anew
}  // namespace

struct obj_savemenu : Object<obj_savemenu> {
    int choice = 0;
    bool saved = false;
    std::string wrong;  // what the player is told when it couldn't be written
    FIELDS(choice, saved, wrong)

    void create() override { look_up(); }

    void step() override {
        if (button2_p()) return close();
        if (!choose(choice, saved ? 1 : 2)) return;
        if (saved || choice == 1) return close();
        wrong = scr_save();
        saved = wrong.empty();
        snd_play(saved ? snd_save : snd_refuse);
        look_up();
    }

    void draw_screen() override {
        const draw::Keep keep;
        neon::draw_frame(panel.left, panel.top, panel.width, panel.height);
        scr_loc_set_draw_font("mainbig");
        const double left = panel.left + panel.margin, right = panel.left + panel.width - panel.margin, top = panel.top, middle = panel.left + panel.width / 2;
        const Colour colour = saved ? neon::chosen : neon::text;
        const auto write = [&](double x, double y, const std::string& text, draw::Align align) {
            draw::state().align = align;
            draw::state().colour = colour;
            draw::text(x, y, text);
        };
        write(left, top + 20, now.name, draw::Align::left);
        if (now.exists) write(middle + 20, top + 20, stringsetsubloc("LV ~1", "file_level", now.level), draw::Align::centre);
        write(right, top + 20, now.time, draw::Align::right);
        if (wrong.empty()) {
            write(left, top + 52, now.place, draw::Align::left);
        } else {
            draw::state().align = draw::Align::centre;
            draw::state().colour = neon::wrong;
            draw::text(middle, top + 52, wrong, {.line_height = 28, .wrap = right - left});
        }
        if (saved) return draw_choices({stringsetloc("Saved.", "savemenu_saved")}, 0, middle, top + 138);
        draw_choices({wrong.empty() ? stringsetloc("Save", "savemenu_save") : stringsetloc("Try again", "savemenu_again"), stringsetloc("Return", "savemenu_return")}, choice,
                     middle, top + 122);
    }

private:
    void look_up() { now = scr_loc_load_ini()[static_cast<std::size_t>(global::filechoice % slot::players)]; }

    void close() {
        global::interact = 0;
        if (exists<obj_mainchara>()) the<obj_mainchara>()->onebuffer = calm;
        destroy();
    }

    Summary now;  // of the file as it is
};
