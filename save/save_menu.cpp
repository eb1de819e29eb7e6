// The save dialog: shows what the slot contains and asks whether to replace it. It also opens the party's storage and the recruits.
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/language.hpp"
#include "core/sounds.hpp"
#include "core/storage.hpp"
#include "overworld/walking/player.hpp"
#include "party/menu/town_menu.hpp"
#include "party/recruits.hpp"
#include "save/heart_menu.hpp"
#include "save/neon.hpp"
#include "save/summaries.hpp"
#include "sounds/answers.hpp"
#include "sounds/menu.hpp"
#include "text/box_frame.hpp"
#include "text/captions.hpp"
#include "text/choices.hpp"
#include "text/messages.hpp"

namespace {
constexpr double box_left = 96, box_top = 108, box_right = 544, box_bottom = 362;
constexpr double text_left = 140, text_right = 500, middle = 320;
constexpr double name_width = 150;  // up to the level; a name from an earlier chapter may be longer
constexpr double name_y = 138, place_y = 170, choices_y = 238;
constexpr int confirm_lock = 5;  // frames in which confirm doesn't activate the save point again
}  // namespace

struct obj_savemenu : Object<obj_savemenu> {
    int choice = 0;
    bool saved = false;
    std::string wrong;  // an error message if saving has failed
    FIELDS(choice, saved, wrong)

    void create() override { look_up(); }

    void step() override {
        if (screen) {
            visible = false;
            return;
        }
        const std::vector<Choice> offers = offered();
        if (age < lock_after_text) {
            age++;
            return move_heart(choice, static_cast<int>(offers.size()));
        }
        if (button2_p() || (saved && button1_p())) return close();
        if (saved || !choose(choice, static_cast<int>(offers.size()))) return;
        const Choice chosen = offers[static_cast<std::size_t>(choice)];
        if (chosen == go_back) return close();
        if (chosen == storage || chosen == recruits) {
            screen = make<obj_fusionmenu>();
            screen->type = chosen == storage ? town_menu::storage : town_menu::recruits;
            if (chosen == recruits) screen->subtype = town_menu::progress_of_all;
            return;
        }
        wrong = scr_save();
        saved = wrong.empty();
        snd_play(saved ? snd_save : snd_refuse);
        look_up();
    }

    // Returns from the storage or the recruits. The player is held again before Rova can take a step.
    void end_step() override {
        if (visible || screen) return;
        hold_player(*this);
        visible = true;
    }

    void draw_screen() override {
        const draw::Keep keep;
        const std::vector<Choice> offers = offered();
        const double longer = std::max(0.0, static_cast<double>(offers.size()) - 3) * choice_height;
        scr_darkbox_black(box_left, box_top, box_right, box_bottom + longer, jewel);
        scr_loc_set_draw_font("mainbig");
        const auto write = [&](double x, double y, const std::string& text, draw::Align align, Colour colour) {
            draw::state().align = align;
            draw::state().colour = colour;
            draw::text(x, y, text, {.wrap = text_right - text_left});
        };
        const Colour colour = saved ? neon::chosen : neon::text;
        draw::state().colour = colour;
        draw_text_width(text_left, name_y, file.name, file.exists ? name_width : text_right - text_left);
        if (file.exists) write(middle + 20, name_y, stringsetsubloc("LV ~1", "file_level", file.level), draw::Align::centre, colour);
        write(text_right, name_y, file.time, draw::Align::right, colour);
        if (!wrong.empty()) write_trouble();
        else if (file.exists) write(text_left, place_y, file.place, draw::Align::left, colour);

        if (saved) return write(middle, choices_y + choice_height / 2, stringsetloc("Saved.", "savemenu_saved"), draw::Align::centre, colour);
        std::vector<std::string> texts;
        for (const Choice it : offers) texts.push_back(text_of(it));
        draw_choices(texts, choice, middle, choices_y);
    }

private:
    Ref<obj_fusionmenu> screen;  // the storage or the recruits, which cover this dialog
    void write_trouble() const {
        constexpr double width = box_right - box_left - 40;
        const draw::Keep keep;
        if (draw::text_width(wrong) > width) scr_loc_set_draw_font("main");  // the folder's name may be long
        draw::state().align = draw::Align::centre;
        draw::state().colour = neon::wrong;
        draw::text(middle, place_y, wrong, {.wrap = width});
    }

    enum Choice { save, storage, recruits, go_back };
    static std::vector<Choice> offered() {
        if (!global::darkzone) return {save, go_back};  // storage and recruits belong to the dark world
        if (scr_recruits_to_array(Recruits::either).empty()) return {save, storage, go_back};
        return {save, storage, recruits, go_back};
    }
    std::string text_of(Choice it) const {
        if (it == storage) return stringsetloc("Storage", "savemenu_storage");
        if (it == recruits) return stringsetloc("Recruits", "savemenu_recruits");
        if (it == go_back) return stringsetloc("Return", "savemenu_return");
        return wrong.empty() ? stringsetloc("Save", "savemenu_save") : stringsetloc("Try again", "savemenu_again");
    }
    void look_up() { file = scr_loc_load_ini()[static_cast<std::size_t>(global::filechoice % slot::own_slots)]; }

    void close() {
        free_player(*this);
        if (exists<obj_mainchara>()) the<obj_mainchara>()->onebuffer = confirm_lock;
        destroy();
    }

    Summary file;  // the slot's current save
    int jewel = 0;
    int age = 0;  // frames, up to lock_after_text
};
