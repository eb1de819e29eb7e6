// The system the game runs on, and the way to the other chapters' programs.
#pragma once

#include <string>
#include <vector>

// Consoles are simulated: everything that differs there can be tried on a desktop.
enum class System { windows, mac, linux_desktop, ps4, ps5, switch_console };
System system_in_use();
void pretend_system(System);  // sets global::is_console with it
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

// Starts another chapter's program (0: the launcher) and ends this one. Returns what went wrong in words for the player.
std::string scr_chapterswitch(int chapter = 0);
bool is_installed(int chapter);

bool scr_is_switch_os();
bool onSteamDeck();
