// The system that the game runs on, and the other chapters' programs.
#pragma once

#include <string>
#include <vector>

// Consoles are simulated: everything that differs there can be tried on a desktop.
enum class System { windows, mac, linux_desktop, ps4, ps5, switch_console };
System system_in_use();
void pretend_system(System);  // also sets global::is_console
bool is_playstation();
bool system_confirms_right();  // the PlayStation's own setting
void pretend_system_confirms_right(bool);

namespace global {
extern bool is_console;
extern bool launcher;    // started by the chapter launcher
extern int switchlogin;  // the signed-in Switch user, -1 when none
}  // namespace global

struct LaunchParameters {
    bool is_launcher = false;
    int switch_id = -1;
};
LaunchParameters scr_init_launch_parameters(const std::vector<std::string>& arguments);
std::string get_chapter_switch_parameters();

// Starts another chapter's program (0: the launcher) and ends this one. Returns an error message for the player, or "".
std::string scr_chapterswitch(int chapter = 0);
bool is_installed(int chapter);

bool scr_is_switch_os();
bool onSteamDeck();
