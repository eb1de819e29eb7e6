/*
 * Runs the settings page as a small state machine. The list picks a row; effects, full screen and
 * auto-run change at once, while volume, controls, border and the return to the title take over
 * later frames through `stage`. step() returns false once the player leaves the list. Input and
 * drawing both index the result of rows(), so `row` means the same line in each, and the shared
 * button buffers keep one press from acting on two stages.
 */
#include "party/menu/config_page.hpp"

#include "core/border.hpp"
#include "core/controls.hpp"
#include "core/full_screen.hpp"
#include "core/globals.hpp"
#include "core/platform.hpp"
#include "core/sounds.hpp"
#include "core/storage.hpp"
#include "flags/settings.hpp"
#include "gfx/fades.hpp"
#include "party/menu/drawing.hpp"
#include "sounds/menu.hpp"
#include "text/messages.hpp"

namespace {

constexpr double left = 60, top = 90, right = 580, bottom = 410;
constexpr double title_y = 100, rows_y = 146, row_height = 35, label_x = 150, value_x = 430;

// Added in each frame that the key is held: from 0 to 100% takes 50 frames.
constexpr double volume_step = 0.02;
constexpr int ticks_every = 3;                     // frames
constexpr int black_after = 20, title_after = 50;  // frames

enum class Setting { volume, controls, effects, full_screen, running, border, title, back };
struct Row {
    Setting setting;
    Text name;
};
constexpr Row all_rows[] = {{Setting::volume, {"Master Volume", "config_volume"}},  {Setting::controls, {"Controls", "config_controls"}},
                            {Setting::effects, {"Simplify VFX", "config_effects"}}, {Setting::full_screen, {"Fullscreen", "config_full_screen"}},
                            {Setting::running, {"Auto-Run", "config_auto_run"}},    {Setting::border, {"Border", "config_border"}},
                            {Setting::title, {"Return to Title", "config_title"}},  {Setting::back, {"Back", "config_back"}}};

// Consoles lose the full screen row and other systems the border row, so seven of the eight
// remain, in the order of all_rows.
std::vector<Row> rows() {
    std::vector<Row> shown(std::begin(all_rows), std::end(all_rows));
    const Setting elsewhere = global::is_console ? Setting::full_screen : Setting::border;
    std::erase_if(shown, [=](const Row& row) { return row.setting == elsewhere; });
    return shown;
}

constexpr int border_count = std::size(border_choices);
// An id that matches no choice counts as the first one, so the result can always index
// border_choices.
int chosen_border() {
    for (int i = 0; i < border_count; i++)
        if (global::screen_border_id == border_choices[i].english) return i;
    return 0;
}

std::string on_or_off(bool on) { return on ? stringsetloc("ON", "config_on") : stringsetloc("OFF", "config_off"); }
std::string value_of(Setting setting) {
    switch (setting) {
        // Repeated steps of 0.02 aren't exact in binary, so the percentage is rounded: 0.58 * 100
        // comes out just below 58.
        case Setting::volume: return fmt::format("{}%", std::round(std::abs(global::flag[flag_master_volume]) * 100));
        case Setting::effects: return on_or_off(global::flag[flag_simple_effects] == 1);
        case Setting::full_screen: return on_or_off(draw::is_full_screen());
        case Setting::running: return on_or_off(global::flag[flag_auto_run] == 1);
        case Setting::border: return border_choices[chosen_border()]();
        default: return "";
    }
}
// Zero becomes 1 and anything else becomes 0, which are the two states that value_of() tells
// apart.
void toggle(Number& flag) { flag = flag == 0; }

}  // namespace

// `timer` and `keys` may stay as they are: choose_row() resets them before a stage uses them.
void ConfigPage::open() {
    stage = list;
    row = 0;
}

// A setting that the player chooses already runs in the same frame.
bool ConfigPage::step() {
    if (stage == list && !choose_row()) {
        buffers.onebuffer = buffers.twobuffer = lock_frames;
        return false;
    }
    // A stage that ends sets `list`, which none of the tests below matches, so the list doesn't
    // read input again before the next frame.
    if (stage == volume) change_volume();
    if (stage == to_title) leave_to_title();
    if (stage == controls && !keys.step()) back_to_list();
    if (stage == border) change_border();
    return true;
}

// Both buttons close a setting and keep its value.
bool ConfigPage::leaves() { return (button1_p() && buffers.onebuffer < 0) || (button2_p() && buffers.twobuffer < 0); }

void ConfigPage::back_to_list() {
    stage = list;
    buffers.onebuffer = buffers.twobuffer = lock_frames;
}

bool ConfigPage::choose_row() {
    const std::vector<Row> shown = rows();
    if (up_p() || down_p()) snd_play(snd_menu_move);  // even at the ends of the list
    // The list doesn't wrap around, and up and down together cancel out. The clamp also keeps the
    // index below valid.
    row = std::clamp(row - up_p() + down_p(), 0, static_cast<int>(shown.size()) - 1);
    const Setting setting = shown[static_cast<std::size_t>(row)].setting;
    if (!confirms()) return !cancels();
    // leaves() heeds the cancel button only when this buffer is below zero, so a cancel right
    // after the choice doesn't close the setting.
    buffers.twobuffer = lock_frames;
    timer = 0;
    switch (setting) {
        case Setting::volume: stage = volume; break;
        case Setting::controls:
            keys.open();
            stage = controls;
            break;
        case Setting::effects: toggle(global::flag[flag_simple_effects]); break;
        case Setting::full_screen: switch_full_screen(); break;
        case Setting::running: toggle(global::flag[flag_auto_run]); break;
        case Setting::border: stage = border; break;
        case Setting::title: stage = to_title; break;
        case Setting::back: snd_play(snd_menu_cancel); return false;
    }
    return true;
}

// The value moves in every frame, but is applied and heard only in every third. `timer` starts at
// 0 and falls to -1 in the first frame, so the first step sounds at once; then it is set to 2 and
// needs three more frames to pass below zero.
void ConfigPage::change_volume() {
    timer--;
    if (left_h() || right_h()) {
        Number& volume = global::flag[flag_master_volume];
        volume = std::clamp(volume + volume_step * (right_h() - left_h()), 0.0, 1.0);
        if (timer < 0) {
            apply_master_volume();
            snd_play(snd_menu_move);
            timer = ticks_every - 1;
        }
    }
    if (!leaves()) return;
    snd_play(snd_menu_select);
    // The last steps may have fallen between two ticks, so the final value is applied once more.
    apply_master_volume();
    back_to_list();
}

void ConfigPage::change_border() {
    const int before = chosen_border(), choice = std::clamp(before + right_p() - left_p(), 0, border_count - 1);
    // At either end the clamp gives the old choice back, and the border isn't set up again for
    // nothing.
    if (choice != before) {
        choose_border(border_choices[choice].english);
        the<obj_border_controller>()->init_border();
    }
    if (!leaves()) return;
    // Written only on leaving, so trying out several borders costs a single save. The file belongs
    // to the current save slot.
    ossafe_ini_open(fmt::format("config_{}.ini", global::filechoice));
    ini_write("BORDER", "TYPE", global::screen_border_id);
    ossafe_ini_close();
    ossafe_savedata_save();
    back_to_list();
}

// The first call, still in the frame of the choice, starts the fades; the 50th restarts the game.
// No button is read here, so there is no way back.
void ConfigPage::leave_to_title() {
    if (timer++ == 0) {
        snd_free_all();
        scr_fadeout(black_after);
        if (const Ref<obj_border_controller> border = the<obj_border_controller>()) border->hide_border(1.0 / black_after);
    }
    if (timer >= title_after) game_restart_true();
}

void ConfigPage::draw() const {
    menu::box(::left, langopt(top, 85.0), ::right, langopt(bottom, 412.0));
    if (stage == to_title) return;
    if (stage == controls) return keys.draw();
    const std::string title = stringsetloc("CONFIG", "config_heading");
    menu::write(320 - menu::width(title) / 2, title_y, title);
    double y = rows_y;
    int i = 0;
    for (const Row& it : rows()) {
        // The row turns yellow only while its value is being changed; in the list, the heart alone
        // marks it.
        const Colour colour = (stage == volume || stage == border) && i == row ? menu::better : colour::white;
        menu::write(label_x, y, it.name(), colour);
        menu::write(value_x, y, value_of(it.setting), colour);
        if (i++ == row) menu::heart(label_x - 34, y);
        y += row_height;
    }
}
