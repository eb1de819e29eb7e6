/*
 * Keeps which system the game acts as, and starts other chapters as processes of their own. The
 * platform it is compiled for sets the first value; pretend_system replaces it, and the questions
 * about PlayStation and Switch are answered from it. Chapters hand over through the command line:
 * get_chapter_switch_parameters writes the words, scr_chapterswitch passes them on, and
 * scr_init_launch_parameters reads the launcher and Switch ones back.
 */
#include "core/platform.hpp"

#include <spawn.h>

#include <cstdlib>

#include "core/globals.hpp"
#include "core/language.hpp"
#include "engine/engine.hpp"

// POSIX leaves this declaration to the program. The new process gets the same environment through
// it.
extern char** environ;

namespace global {
bool is_console = false;
bool launcher = false;
int switchlogin = -1;
}  // namespace global

namespace {

#if defined(_WIN32)
System current = System::windows;
#elif defined(__APPLE__)
System current = System::mac;
#else
System current = System::linux_desktop;
#endif
bool confirms_right = false;

// The path of another chapter's program, beside this one's folder.
std::string chapter_program(int chapter) {
    // Only desktops have an ending, so on a simulated console nothing counts as installed, not
    // even the chapter selection. Chapter 2 on Linux is ../chapter2_linux/mossgrove.
    static const std::map<System, std::string> endings{{System::windows, "_windows"}, {System::mac, "_mac"}, {System::linux_desktop, "_linux"}};
    const auto ending = endings.find(current);
    if (ending == endings.end()) return "";
    return chapter == 0 ? "../mossgrove" : "../chapter" + std::to_string(chapter) + ending->second + "/mossgrove";
}

}  // namespace

System system_in_use() { return current; }
void pretend_system(System system) {
    current = system;
    global::is_console = system == System::ps4 || system == System::ps5 || system == System::switch_console;
}
bool is_playstation() { return current == System::ps4 || current == System::ps5; }
bool system_confirms_right() { return confirms_right; }
void pretend_system_confirms_right(bool right) { confirms_right = right; }

LaunchParameters scr_init_launch_parameters(const std::vector<std::string>& arguments) {
    LaunchParameters found;
    for (const std::string& word : arguments) {
        if (word == "launcher") {
            found.is_launcher = true;
        } else if (word.find("switch_") != std::string::npos) {
            const std::string id = word.substr(word.find('_') + 1);
            char* end = nullptr;
            const long number = std::strtol(id.c_str(), &end, 10);
            // Without digits, strtol leaves `end` at the start and the id stays -1.
            if (end != id.c_str()) found.switch_id = static_cast<int>(number);
        }
    }
    return found;
}

std::string get_chapter_switch_parameters() {
    // Outside the Switch the user is -1, and chapter 2 gives " launcher switch_-1 returning_2".
    const int user = scr_is_switch_os() ? global::switchlogin : -1;
    return fmt::format(" launcher switch_{} returning_{}", user, static_cast<int>(global::chapter));
}

bool is_installed(int chapter) {
    const std::string program = chapter_program(chapter);
    return !program.empty() && files::exists(program);
}

std::string scr_chapterswitch(int chapter) {
    const std::string program = chapter_program(chapter);
    if (!is_installed(chapter))
        return chapter == 0 ? stringsetloc("The chapter selection is not installed here.", "switch_no_selection")
                            : substringargs(stringsetloc("Chapter ~1 is not installed here.", "switch_no_chapter"), {std::to_string(chapter)});
    // Copies that can be written to: the arguments are char*, and strtok puts zeros into `words`.
    // The pointers lead into both strings, so these have to live until the start below.
    std::string name = program, words = get_chapter_switch_parameters();
    std::vector<char*> arguments{name.data()};
    for (char* word = std::strtok(words.data(), " "); word; word = std::strtok(nullptr, " ")) arguments.push_back(word);
    arguments.push_back(nullptr);
    pid_t child = 0;
    if (posix_spawn(&child, program.c_str(), nullptr, nullptr, arguments.data(), environ) != 0)
        return stringsetloc("It could not be started.", "switch_no_start");
    // Only after a successful start: if it fails, the player stays in this game and gets the
    // message.
    world::end_game();
    return "";
}

bool scr_is_switch_os() { return current == System::switch_console; }

bool onSteamDeck() {
    // Reads the environment once, at the first call; later changes to it have no effect.
    static const bool answer = [] {
        const char* value = std::getenv("SteamDeck");
        return value && std::string_view(value) == "1";
    }();
    return answer;
}
