// The title: three files on the screen of an old television, and how to begin or go on in each.
#include "save/file_menu.hpp"

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/sounds.hpp"
#include "core/storage.hpp"
#include "fonts.hpp"
#include "gfx/fades.hpp"
#include "party/party.hpp"
#include "pictures/effects.hpp"
#include "pictures/menu.hpp"
#include "save/completion.hpp"
#include "save/heart_menu.hpp"
#include "save/neon.hpp"
#include "save/new_game.hpp"
#include "save/summaries.hpp"
#include "save/television.hpp"
#include "sounds/answers.hpp"
#include "sounds/menu.hpp"
#include "text/captions.hpp"
#include "text/messages.hpp"

namespace {

constexpr double row_height = 81, text_left = glass::left + 52, text_right = glass::left + glass::width - 20;
constexpr double logo_y = 58, chapter_y = 394, language_y = 442;
constexpr double name_width = 160;  // up to the level; a name from an earlier chapter may be longer
// open_file counts down from here to 1 when it looks for finished chapters to carry on from.
constexpr int latest_chapter_before = 2;

// Each name is written in its own letters, so that players find a language that they can read.
struct Language {
    std::string_view code, name;
    Font font;
    double x;
};
const Language all_languages[] = {{"en", "English", fnt_mainbig, glass::middle - 70}, {"ja", "日本語", fnt_ja_mainbig, glass::middle + 70}};

}  // namespace

// Writes each language's name once in its own font, at a place outside the picture. It goes
// through the same table as the menu, so a language added there is covered here, too. The font of
// the last entry stays set.
void read_letters_of_title() {
    for (const Language& language : all_languages) {
        draw::state().font = language.font;
        draw::text(-100, -100, language.name);
    }
}

// Shows either the list of files or one page of options. step() moves the heart of whichever is
// open; a page's options carry their own actions, which open another page through show(), return
// to the list, or go into the game through leave(). If that fails, tell() opens a page with the
// reason, so the menu stays usable.
struct obj_file_menu : Object<obj_file_menu> {
    int file = 0;       // row of the heart: the files, then the languages
    int choice = 0;     // row of the heart on the open page
    bool open = false;  // true: a page about one file replaces the list
    bool leaving = false;
    int age = 0;
    FIELDS(file, choice, open, leaving)

    void create() override {
        globals::reset("tempflag");  // after a defeat, the next game may be another playthrough
        summaries = scr_loc_load_ini();
        const int chapter = static_cast<int>(global::chapter);
        // The copy for row 1, for example, is looked up in slot 1 + 3 = 4.
        for (std::size_t i = 0; i < finished.size(); i++) finished[i] = ossafe_file_exists(chapter_file(chapter, static_cast<int>(i) + slot::completed));
        // Has to follow the reset of tempflag above, which would wipe the flag set here.
        if (scr_completed_chapter_any_slot(chapter)) scr_enable_chapter_skip(chapter);  // players who have finished the chapter may skip its beginning
        television = make<obj_television>();
        mus_initloop("file_menu.ogg");
    }

    void step() override {
        // Counted even while leaving, so the glow of the logo doesn't freeze.
        age++;
        if (leaving) return;
        if (!open) {
            if (points_at_other_language()) {
                snd_play(snd_menu_move);
                next_language();
            } else if (choose(file, slot::own_slots + can_choose_language)) {
                // Rows 0 to 2 are files. can_choose_language counts as 1 in the number of rows, so
                // row 3 exists only if there is a second language, and confirming it changes the
                // language.
                file < slot::own_slots ? open_file() : next_language();
            }
        } else if (choose(choice, static_cast<int>(options.size()))) {
            const Option chosen = options[static_cast<std::size_t>(choice)];  // a copy, because act() may replace the options
            chosen.act();
        } else if (button2_p()) {
            snd_play(snd_menu_move);
            back_to_files();
        }
    }

    void draw() override {
        draw_title();
        open ? draw_page() : draw_files();
    }

private:
    struct Option {
        std::string text;
        std::function<void()> act;
    };

    // --- Pages ---

    void show(const std::string& heading, std::vector<Option> fresh) {
        question = heading;
        options = std::move(fresh);
        // The heart starts on the first option, so the order of the options decides what a hasty
        // confirm does. The reset also keeps choice in range when the new page is shorter than the
        // last.
        choice = 0;
        open = true;
        television->change_channel();
    }

    void back_to_files() {
        open = false;
        television->change_channel();
    }

    // Lists the ways into a slot, the likeliest first. A used slot with a copy of Chapter 2 alone
    // offers "Continue", "Carry on from Chapter 2" and "New game". The last is added without a
    // condition, so the page is never empty.
    void open_file() {
        const Summary& it = chosen();
        std::vector<Option> ways;
        if (it.exists) ways.push_back({stringsetloc("Continue", "file_continue"), [this] { leave([] { return scr_load(); }, true); }});
        for (int chapter = latest_chapter_before; chapter > 0; chapter--)
            if (ossafe_file_exists(chapter_file(chapter, file + slot::completed)))
                ways.push_back({stringsetsubloc("Carry on from Chapter ~1", "file_follow", chapter), [this, chapter] { ask_to_follow(chapter); }});
        ways.push_back({stringsetloc("New game", "file_new"), [this] { chosen().exists ? ask_to_begin_anew() : begin_anew(); }});
        show(it.exists ? it.name + "\n" + it.place : stringsetloc("Nobody has been here.", "file_nobody"), std::move(ways));
    }

    // "No" comes first, where show() puts the heart.
    void ask_to_begin_anew() {
        show(stringsetloc("The next save will take\nthe place of this one.\nBegin anew?", "file_ask_anew"),
             {{stringsetloc("No", "file_no"), [this] { back_to_files(); }}, {stringsetloc("Yes", "file_yes"), [this] { begin_anew(); }}});
    }

    void ask_to_follow(int chapter) {
        std::string text = scr_get_completed_file_name(chapter);
        std::vector<Option> ways{{stringsetloc("Go on from there", "file_follow_yes"), [this, chapter] { follow(chapter); }},
                                 {stringsetloc("Back", "file_back"), [this] { back_to_files(); }}};
        // In an empty slot nothing can be lost, so going on stays the first option. In a used one
        // the order is turned round and "Back" comes first.
        if (chosen().exists) {
            text += "\n" + stringsetsubloc("The next save will replace\nyour save of Chapter ~1.", "file_replaces", global::chapter);
            std::ranges::reverse(ways);  // one confirm too many doesn't cost the save
        }
        show(text, std::move(ways));
    }

    // --- Into the game ---

    void begin_anew() {
        // The slot is copied into the function, which is handed on to the television instead of
        // being run here. It has no failure of its own to report, hence the empty string.
        leave([slot = file] {
            scr_gamestart();
            begin_story(slot);
            return std::string();
        });
    }

    void follow(int chapter) {
        leave([slot = file, chapter] {
            // The loader is given only the chapter; the slot reaches it through filechoice. For
            // file 1 it reads slot 4, while the new story begins in slot 1.
            global::filechoice = slot + slot::completed;
            const std::string wrong = scr_load_prev_chapter_file(chapter);
            if (wrong.empty()) begin_story(slot);
            return wrong;
        });
    }

    // `enter` requests the next room or returns an error message. If the slot's own save can't be read, its backup is offered.
    void leave(std::function<std::string()> enter, bool own_save = false) {
        leaving = true;
        // Set before `enter` runs, because scr_load() takes no slot. The default argument of
        // has_backup() reads it as well.
        global::filechoice = file;
        mus_fade(global::currentsong[1], 12);
        television->switch_off([this, own_save, enter = std::move(enter)] {
            const std::string wrong = enter();
            // Success is judged by whether a room change was requested, not by an empty message.
            // This is the world's state, not the menu's own flag `leaving`.
            if (world::leaving()) make<obj_persistentfadein>();
            else tell(wrong, own_save);
        });
    }

    void tell(const std::string& wrong, bool own_save) {
        leaving = false;
        // Must come before has_backup() and is_only_changed() below, which are asked about the
        // slot in use. After a failed "Carry on" in file 1 it goes from 4 back to 1.
        global::filechoice = file;  // "Carry on" has changed it
        television->switch_on();
        snd_play(snd_refuse);
        mus_initloop("file_menu.ogg");
        std::vector<Option> ways{{stringsetloc("Back", "file_back"), [this] { back_to_files(); }}};
        // This calls leave() without own_save, so if the backup fails, too, the next page has just
        // "Back" and doesn't offer the same backup again.
        if (own_save && has_backup()) ways.push_back({stringsetloc("Load the save before it", "file_backup"), [this] { leave([] { return load_backup(); }); }});
        const bool changed = own_save && is_only_changed();
        if (changed) ways.push_back({stringsetloc("Load it all the same", "file_changed"), [this] { leave([] { return load_changed(); }); }});
        // A file that was merely changed can still be read, so the sentence that says otherwise is
        // left out for it.
        show((changed ? "" : stringsetloc("This file can't be read.", "file_unreadable") + "\n") + wrong, std::move(ways));
    }

    // The languages are side by side, so left and right change them, too.
    bool points_at_other_language() const { return file == slot::own_slots && (is_english() ? right_p() : left_p()); }
    void next_language() {
        scr_change_language();
        scr_initialize_charnames();  // for saves without a name of their own
        // Read again last, after the language and the names have changed, because the list shows
        // texts from the summaries. `finished` can stay, as it depends on files alone.
        summaries = scr_loc_load_ini();
        television->change_channel();
    }

    // --- Drawing ---

    void draw_title() const {
        const draw::Keep keep;
        // Swings between 0 and 1 about once in 90 steps, which moves the alpha of each glowing
        // copy between 0.05 and 0.1.
        const double light = 0.5 + 0.5 * std::sin(age * 0.07);
        draw::state().blend = draw::blend::add;
        for (const double spread : {2.0, 4.0, 6.0})
            for (const int side : {-1, 1}) draw::sprite(IMAGE_LOGO_CENTER, 0, 320 + side * spread, logo_y, {2, 2, 0, neon::violet, 0.05 + 0.05 * light});
        // Back to normal blending before the rim is drawn: black that is added changes nothing.
        draw::state().blend = {};
        for (const double x : {-2.0, 0.0, 2.0})
            for (const double y : {-2.0, 0.0, 2.0, 4.0})
                draw::sprite(IMAGE_LOGO_CENTER, 0, 320 + x, logo_y + y, {2, 2, 0, colour::black});  // a dark rim, against the moon
        draw::sprite(IMAGE_LOGO_CENTER, 0, 320, logo_y, {2, 2});
        scr_loc_set_draw_font("mainbig");
        draw::state().align = draw::Align::centre;
        draw::state().colour = neon::carved;
        draw::text(glass::middle, chapter_y, stringsetloc("CHAPTER 3", "title_chapter"));
    }

    void draw_files() const {
        const draw::Keep keep;
        scr_loc_set_draw_font("mainbig");
        for (int i = 0; i < slot::own_slots; i++) draw_file(i, glass::top + i * row_height);
        if (can_choose_language) draw_languages(file == slot::own_slots);
    }

    void draw_languages(bool here) const {
        const draw::Keep keep;
        draw::state().align = draw::Align::centre;
        for (const Language& language : all_languages) {
            const bool is_on = language.code == (is_english() ? "en" : global::lang);
            draw::state().font = language.font;
            draw::state().colour = !is_on ? neon::dim : here ? neon::chosen : neon::text;
            draw::text(language.x, language_y, language.name);
            // The name is centred on x, so half its width leads to its left edge, and the heart
            // stands 20 before that. The width depends on the font, which must already be set.
            if (is_on && here) draw::sprite(spr_heart_centered, 0, language.x - draw::text_width(language.name) / 2 - 20, language_y + 15);
        }
    }

    void draw_file(int i, double y) const {
        const Summary& it = summaries[static_cast<std::size_t>(i)];
        const bool here = i == file;
        if (here) {
            draw::state().colour = neon::violet;
            draw::state().alpha = 0.12;
            draw::rectangle(glass::left, y, glass::left + glass::width - 1, y + row_height);
            // The faint bar needed a low alpha; the heart and the texts after it are drawn in
            // full.
            draw::state().alpha = 1;
            draw::sprite(spr_heart_centered, 0, glass::left + 28, y + 27);
        }
        const auto write = [&](double x, double y, const std::string& text, draw::Align align, Colour colour, double max_width = text_right - text_left) {
            draw::state().align = align;
            draw::state().colour = here ? colour : neon::dim;
            draw_text_width(x, y, text, max_width);
        };
        // The level is centred 210 to the right of text_left, so the name of a used slot must end
        // before it. An empty slot shows no level and can use the whole row.
        write(text_left, y + 12, it.name, draw::Align::left, neon::chosen, it.exists ? name_width : text_right - text_left);
        write(text_right, y + 12, it.time, draw::Align::right, neon::text);
        if (!it.exists) return;
        write(text_left + 210, y + 12, stringsetsubloc("LV ~1", "file_level", it.level), draw::Align::centre, neon::text);
        const std::string end = finished[static_cast<std::size_t>(i)] ? stringsetloc("THE END", "file_finished") : "";
        write(text_right, y + 42, end, draw::Align::right, neon::chosen);
        // The place gets the width that the mark at the right end leaves over, less a gap of 12,
        // so a long place name doesn't run into it.
        write(text_left, y + 42, it.place, draw::Align::left, neon::teal, text_right - text_left - draw::text_width(end) - 12);
    }

    void draw_page() const {
        const draw::Keep keep;
        scr_loc_set_draw_font("mainbig");
        draw::state().align = draw::Align::centre;
        draw::state().colour = neon::teal;
        // The question, the gap and the options are centred as one block. The options are drawn
        // below with the same gap, so the two places must agree.
        const double gap = 14, height = draw::text_height(question) + gap + static_cast<double>(options.size()) * choice_height;
        const double y = glass::top + (glass::height - height) / 2;
        draw::text(glass::middle, y, question);
        std::vector<std::string> texts;
        for (const Option& option : options) texts.push_back(option.text);
        draw_choices(texts, choice, glass::middle, y + draw::text_height(question) + gap);
    }

    // Valid only while the heart is on a file: on the language row, file is 3 and past the end.
    // step() doesn't move file while a page is open, so the actions of a page still find the slot
    // it was opened for.
    Summary& chosen() { return summaries[static_cast<std::size_t>(file)]; }

    // Fixed when the menu is made, so the number of rows stays the same while it is open.
    const bool can_choose_language = languages().size() > 1;
    Ref<obj_television> television;
    std::array<Summary, slot::own_slots> summaries;
    std::array<bool, slot::own_slots> finished{};  // by slot: true if the chapter's end has left a copy
    std::string question;
    std::vector<Option> options;
};
