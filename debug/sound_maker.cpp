// A tool that lists all sounds, plays them at any volume and pitch, and combines several into a line of code.
#include <filesystem>

#include "core/complex_sound.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/keyboard.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "text/captions.hpp"

namespace {

// Runs a full-screen page with three sections: the list of sound files, the settings of one sound,
// and the parts of a complex sound. `step` first turns held directions into movement, then `keys`
// handles the other input. The list and the settings both edit `current`, which `add_entry` and
// `overwrite_entry` copy into `sounds`. `play_complex` plays those parts, and `command` writes the
// same calls as text. While `asked_for` is set, `step` passes control to `type_number` and does
// nothing else. `create` remembers the old `global::interact` for `clean_up` to hand back.
enum Key { key_tab = 9, key_enter = 13, key_ctrl = 17, key_alt = 18, key_escape = 27, key_space = 32, key_f1 = 112, key_backspace = 8 };

constexpr int nobodys_turn = 69420;  // value of global::interact: neither the player nor menus move
constexpr int repeat_every = 7;      // frames, for a held direction
constexpr double notch = 0.05, loudest = 2, highest = 20;
constexpr double list_x = 10, list_y = 80, list_row = 18, right_x = 260, settings_y = 40, entries_y = 260, row_height = 16;
constexpr double divider_x = 252, divider_y = 238;
constexpr Colour backdrop = rgb(25, 40, 41), lines = rgb(48, 102, 106), shadow = rgb(15, 28, 29), cyan = rgb(0, 209, 223);

constexpr const char* help[] = {"[Z] or gp_A = Play current Sound",
                                "[X] or gp_B = Kill all playing sounds",
                                "[C] or gp_Y = Add current sound to complex sound",
                                "[V] or gp_X = Replace selected sound with current settings",
                                "[Q] or gp_L1 = Switch to previous section",
                                "[E] or [TAB] or gp_R1 = Switch to next section",
                                "[SPACE] or gp_R2 = Play Complex Sound",
                                "[ESC] or gp_Select = Exit",
                                "[CTRL] + [C] = Copy command to clipboard"};

bool pressed(int key, int button) { return tavik_kb_check_pressed(key) || input::pad_pressed(0, button) || input::pad_pressed(1, button); }
bool held(int key, int button) { return tavik_kb_check(key) || input::pad_held(0, button) || input::pad_held(1, button); }
// With a count of 0 the bounds would be 0 and -1, so an empty list gives 0 without asking
// `scr_wrap_new`.
int round_in(int value, int count) { return count == 0 ? 0 : static_cast<int>(scr_wrap_new(value, 0, count - 1)); }

struct Entry {
    int sound = 0;  // index in the list
    double volume = 1, pitch = 1;
    int delay = 0, looprate = -1;
    bool kill = false;
};

}  // namespace

struct obj_snd_maker : Object<obj_snd_maker> {
    enum Section { list, settings, entries, section_count };
    // The order matters. `draw_screen` places the rows by their value, and `keys` lets rows after
    // `pitch` act while `volume` and `pitch` play the sound. A new row goes before `row_count` and
    // needs a case in `text_of_row`, and in `change` or `act` if it is to do something.
    enum Row { volume, pitch, delay, loop_rate, kill, add, overwrite, remove, test, lifetime, kill_all, kill_marked, row_count };

    int remstate = 0;
    int page = list, row = 0;
    std::vector<std::string> names;
    Entry current;
    std::vector<Entry> sounds;  // parts of the complex sound
    // Index in `sounds`, and 0 while that is empty. Code that reads `sounds[selected]` checks for
    // an empty list first.
    int selected = 0;
    int curlifetime = -1;
    bool curkillall = false, curkillind = false;
    Sound playsnd;
    Ref<obj_snd_complex> complexsound;
    std::array<int, 4> buff{};  // frames for which each direction has been held
    int help_time = 0;
    std::string question, answer;  // while a number is being typed: its prompt and its digits
    // Points to `current.delay`, `current.looprate` or `curlifetime`. These are members of this
    // object, so adding or erasing parts in `sounds` can't leave it dangling.
    int* asked_for = nullptr;
    FIELDS(page, row, selected, curlifetime, curkillall, curkillind, help_time)

    void create() override {
        depth = layer::tools;
        // Has to be read before the next line hands `nobodys_turn` to `clear_holders`, or the
        // earlier value would be lost.
        remstate = global::interact;
        clear_holders(nobodys_turn);
        std::error_code none;
        // With an error code given, a folder that can't be opened yields no files instead of an
        // exception. `names` then stays empty and the first `step` closes the tool. The stem drops
        // the folder and the extension.
        for (const auto& file : std::filesystem::directory_iterator(audio::assets() + "/sounds", none)) names.push_back(file.path().stem());
        // A directory is read in no particular order. `Entry::sound` is an index in this list, so
        // its order must not change once entries exist.
        std::ranges::sort(names);
    }
    void clean_up() override { clear_holders(remstate); }

    void step() override {
        if (!scr_debug() || names.empty()) return destroy();
        // Returns before `keys`, so that Escape or a letter typed at the prompt doesn't also close
        // the tool or start a sound.
        if (asked_for) return type_number();
        help_time = held(key_f1, input::start) ? help_time + 1 : 0;
        // `turn` looks these counts up by the values of `button::`, so the order here has to agree
        // with them.
        const bool is_held[] = {down_h(), right_h(), up_h(), left_h()};
        for (std::size_t i = 0; i < 4; i++) buff[i] = is_held[i] ? buff[i] + 1 : 0;
        const int across = turn(button::right) - turn(button::left), along = turn(button::down) - turn(button::up);

        // Up and down move by one sound, left and right by ten. Opposite directions cancel out,
        // since each pair is subtracted.
        if (page == list) current.sound = round_in(current.sound + along + 10 * across, static_cast<int>(names.size()));
        if (page == settings) {
            row = round_in(row + along, row_count);
            if (across) change(across);
        }
        // Reads single presses instead of `turn`, so holding a direction doesn't repeat here.
        if (page == entries && (down_p() || up_p())) selected = round_in(selected + down_p() - up_p(), static_cast<int>(sounds.size()));
        keys();
    }

    void draw() override {}
    void draw_screen() override {
        const draw::Keep keep;
        scr_loc_set_draw_font("main");
        if (help_time > 0) return draw_help();
        box(0, 0, 640, 480, backdrop, 0.95);
        // The shadow comes first, 2 pixels off, so that the bright lines cover part of it.
        for (const auto& [off, colour] : {std::pair{2, shadow}, std::pair{0, lines}}) {
            box(divider_x + off, 0, 2, 480, colour);
            box(divider_x + off, divider_y + off, 640 - divider_x, 2, colour);
        }
        for (int i = 0; i < static_cast<int>(names.size()); i++) {
            // The current sound stays at `list_y` and the list moves past it: three places further
            // down is 80 + 3 * 18 = 134. Rows above the screen or below 456, where the bottom
            // strip starts, are skipped.
            const double y = list_y + (i - current.sound) * list_row;
            if (y > -list_row && y < 456) write(list_x, y, (i == current.sound ? ">>  " : "") + names[static_cast<std::size_t>(i)], list, i == current.sound);
        }
        for (int i = 0; i < row_count; i++) write(right_x, settings_y + i * row_height, text_of_row(i), settings, i == row);
        write(right_x, 244, first_line(), entries, false);
        for (std::size_t i = 0; i < sounds.size(); i++) {
            const bool here = static_cast<int>(i) == selected;
            write(right_x, entries_y + static_cast<double>(i) * row_height, (here ? ">> " : "") + entry_line(i), entries, here);
        }
        box(0, 456, 640, 24, rgb(11, 23, 24), 0.9);
        draw::state().align = draw::Align::centre;
        draw::state().colour = rgb(132, 222, 229);
        draw_text_outline(320, 460, asked_for ? question + ": " + answer + "_" : "Hold [F1] or gp_Start for Help");
    }

private:
    // Key repeat: a held direction acts at once, then every `repeat_every` frames.
    int turn(int direction) const { return buff[static_cast<std::size_t>(direction)] % repeat_every == 1; }

    void keys() {
        // Ctrl+C is tested first because it contains a plain C, which would otherwise add an entry
        // as well.
        const bool copies = tavik_kb_check(key_ctrl) && tavik_kb_check_pressed('C');
        if (copies) input::to_clipboard(command());
        else if (pressed('C', input::face4)) add_entry();
        // In the settings, Z activates the selected row, except on volume and pitch, where it
        // plays the sound so that a change can be heard at once.
        if (pressed('Z', input::face1)) page == settings&& row > pitch ? act() : play();
        if (pressed('X', input::face2)) silence();
        if (pressed('V', input::face3)) overwrite_entry();
        // Tab together with Alt is left out, as that usually switches windows.
        if ((tavik_kb_check_pressed(key_tab) && !tavik_kb_check(key_alt)) || pressed('E', input::shoulder_right)) go_to(page + 1);
        if (pressed('Q', input::shoulder_left)) go_to(page - 1);
        if (pressed(key_space, input::trigger_right)) play_complex();
        if (pressed(key_escape, input::select)) destroy();
    }

    void go_to(int next) {
        // Leaving the entries loads the selected one into `current`, replacing the settings there.
        // It is a copy: edits reach the entry only through `overwrite_entry`.
        if (page == entries && !sounds.empty()) current = sounds[static_cast<std::size_t>(selected)];
        page = round_in(next, section_count);
    }

    void change(int way) {
        // Skips 0 in both directions: 1 goes down to -1, and -1 goes up to 1. Going down from -1
        // stays at -1.
        const auto counted = [way](int& value) { value = value + way < 1 ? (way > 0 ? 1 : -1) : value + way; };  // -1 is followed by 1
        switch (row) {
            case volume: current.volume = std::clamp(current.volume + way * notch, 0.0, loudest); break;
            case pitch: current.pitch = std::clamp(current.pitch + way * notch, 0.0, highest); break;
            case delay: current.delay = std::max(0, current.delay + way); break;
            case loop_rate: counted(current.looprate); break;
            case lifetime: counted(curlifetime); break;
            // These are switches, so left and right both flip them, just as Z does.
            case kill:
            case kill_all:
            case kill_marked: act(); break;
            default: break;
        }
    }

    void act() {
        // Only sets up the prompt. From the next `step` on, `type_number` collects digits and
        // writes to `number` when Enter is pressed.
        const auto ask = [this](const char* what, int& number) {
            question = what;
            answer.clear();
            asked_for = &number;
        };
        switch (row) {
            case delay: ask("Enter Delay", current.delay); break;
            case loop_rate: ask("Enter Loop Rate", current.looprate); break;
            case lifetime: ask("Enter Lifetime", curlifetime); break;
            case kill: current.kill = !current.kill; break;
            case kill_all: curkillall = !curkillall; break;
            case kill_marked: curkillind = !curkillind; break;
            case add: add_entry(); break;
            case overwrite: overwrite_entry(); break;
            case remove: remove_entry(); break;
            case test: play_complex(); break;
            default: break;
        }
    }

    void type_number() {
        // Takes digits only, so -1 can't be typed and is reached through `change` instead. Six
        // digits at most keep the value up to 999999, which `std::stoi` can hold.
        for (const char letter : input::now().typed)
            if (std::isdigit(static_cast<unsigned char>(letter)) && answer.size() < 6) answer += letter;
        if (tavik_kb_check_pressed(key_backspace) && !answer.empty()) answer.pop_back();
        if (tavik_kb_check_pressed(key_enter) && !answer.empty()) *asked_for = std::stoi(answer);
        // Escape, or Enter with nothing typed, closes the prompt and leaves the number as it was.
        if (tavik_kb_check_pressed(key_enter) || tavik_kb_check_pressed(key_escape)) asked_for = nullptr;
    }

    // --- Sounds ---

    Sound sound_of(const Entry& entry) const { return Sound(std::string_view(names[static_cast<std::size_t>(entry.sound)])); }
    void play() {
        // Stops the previous preview first, because `playsnd` keeps only one sound and the older
        // one could no longer be stopped through it.
        snd_stop(playsnd);
        playsnd = snd_play_x(sound_of(current), current.volume, current.pitch);
    }
    void silence() {
        snd_stop(playsnd);
        for (obj_snd_complex& playing : each<obj_snd_complex>()) {
            // Set before `destroy`, so that the flag is already up when the object goes, whatever
            // `curkillall` was when it started.
            playing.killall = true;
            playing.destroy();
        }
    }
    void play_complex() {
        silence();
        complexsound = snd_play_complex(curlifetime, curkillall, curkillind);
        for (std::size_t i = 0; i < sounds.size(); i++) {
            const Entry& it = sounds[i];
            // Pitch comes before volume here, the reverse of `snd_play_x` in `play`. `entry_line`
            // prints the same order, so the two must change together.
            snd_add_complex(complexsound, static_cast<int>(i), sound_of(it), it.pitch, it.volume, it.delay, it.looprate, it.kill);
        }
    }
    void add_entry() {
        sounds.push_back(current);
        // Selects the new entry, so a following overwrite or delete applies to it.
        selected = static_cast<int>(sounds.size()) - 1;
    }
    void overwrite_entry() {
        if (sounds.empty()) return;
        sounds[static_cast<std::size_t>(selected)] = current;
        // If a complex sound still exists, it starts again from the beginning with the new
        // settings.
        if (complexsound) play_complex();
    }
    void remove_entry() {
        if (sounds.empty()) return;
        sounds.erase(sounds.begin() + selected);
        // Selects the entry before the erased one: after erasing index 2 of three, index 1 is
        // selected. At index 0 it stays 0, which is valid for the next entry and for an empty
        // list.
        selected = std::max(0, selected - 1);
    }

    // --- Texts ---

    std::string first_line() const { return fmt::format("var snd=snd_play_complex({},{},{})", curlifetime, int{curkillall}, int{curkillind}); }
    // Writes the sound's name where `play_complex` passes a `Sound`. `{:g}` drops trailing zeros,
    // so a volume of 1 prints as 1, and `int{}` prints the flag as 0 or 1 instead of a word.
    std::string entry_line(std::size_t i) const {
        const Entry& it = sounds[i];
        return fmt::format("snd_add_complex(snd,{},{},{:g},{:g},{},{},{})", i, names[static_cast<std::size_t>(it.sound)], it.pitch, it.volume, it.delay,
                           it.looprate, int{it.kill});
    }
    std::string command() const {
        // Tabs separate the statements, so the whole command stays on one line. With no entries it
        // is just the first call, at first `var snd=snd_play_complex(-1,0,0);`.
        std::string text = first_line() + ";\t";
        for (std::size_t i = 0; i < sounds.size(); i++) text += entry_line(i) + ";\t";
        return text;
    }
    std::string text_of_row(int which) const {
        switch (which) {
            case volume: return fmt::format("Volume < >   : {:.2f}", current.volume);
            case pitch: return fmt::format("Pitch  < >   : {:.2f}", current.pitch);
            case delay: return fmt::format("Delay  < >   : {}", current.delay);
            case loop_rate: return fmt::format("Loop Rate: {}", current.looprate);
            case kill: return fmt::format("Kill Sound Upon Loop: {}", int{current.kill});
            case add: return "Add New Sound to Complex Sound";
            case overwrite: return "Overwrite Current Sound";
            case remove: return "Delete Current Sound";
            case test: return "Test Complex Sound";
            case lifetime: return fmt::format("Complex Sound Lifetime: {}", curlifetime);
            case kill_all: return fmt::format("Complex Sound Kill All: {}", int{curkillall});
            default: return fmt::format("Complex Sound Kill Individual: {}", int{curkillind});
        }
    }

    // --- Drawing ---

    static void box(double x, double y, double width, double height, Colour colour, double alpha = 1) {
        draw::state().colour = colour;
        draw::state().alpha = alpha;
        // The far corner is reduced by 1 because it belongs to the rectangle: a width of 640 from
        // 0 ends at 639.
        draw::rectangle(x, y, x + width - 1, y + height - 1);
        draw::state().alpha = 1;
    }
    void write(double x, double y, const std::string& text, int section, bool here) const {
        // The active section is white with yellow for the selected line. The others are dim, with
        // cyan marking their selection.
        draw::state().colour = page == section ? (here ? colour::yellow : colour::white) : (here ? cyan : lines);
        draw::text(x, y, text);
    }
    void draw_help() const {
        box(0, 0, 640, 480, rgb(17, 17, 17));
        draw::state().align = draw::Align::centre;
        // Drawn from back to front, so the yellow word ends up on top of its white and black
        // copies.
        for (const auto& [off, colour] : {std::pair{4, colour::black}, std::pair{2, colour::white}, std::pair{0, colour::yellow}}) {
            draw::state().colour = colour;
            draw::text(320 + off, 40 + off, "HELP", {.xscale = 4, .yscale = 4, .angle = std::sin(help_time / 5.0) * 4});
        }
        draw::state().align = draw::Align::left;
        draw::state().colour = colour::white;
        double y = 120;
        // `std::exchange` returns the old `y` and stores the next, which gives 120, 144, 168 and
        // so on.
        for (const char* line : help) draw::text(200, std::exchange(y, y + 24), line);
    }
};
