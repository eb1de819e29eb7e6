/*
 * Switches full screen and keeps the choice in true_config.ini, where restore_full_screen finds it
 * again.
 */
#include "core/full_screen.hpp"

#include "core/keyboard.hpp"
#include "core/storage.hpp"
#include "engine/engine.hpp"

constexpr int enter = 13, alt = 18, f4 = 115;

void switch_full_screen() {
    draw::full_screen(!draw::is_full_screen());
    ossafe_ini_open("true_config.ini");
    // Saves the mode that is really on after the switch.
    ini_write("SCREEN", "FULL", draw::is_full_screen());
    ossafe_ini_close();
    ossafe_savedata_save();
}

void restore_full_screen() {
    ossafe_ini_open("true_config.ini");
    const bool wanted = ini_read("SCREEN", "FULL", 0) > 0;
    ossafe_ini_close();
    // A missing entry reads as 0, which means a window.
    if (wanted != draw::is_full_screen()) draw::full_screen(wanted);
}

bool asked_for_full_screen() {
    if (!tavik_kb_check(alt)) return tavik_kb_check_pressed(f4);  // Alt+F4 closes the window
    if (!tavik_kb_check_pressed(enter)) return false;
    tavik_kb_clear(enter);
    return true;
}
