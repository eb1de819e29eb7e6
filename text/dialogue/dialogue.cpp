#include "text/dialogue/dialogue.hpp"

#include <map>

#include "text/messages.hpp"

static std::map<int, void (*)()>& talks() {
    static std::map<int, void (*)()> all;
    return all;
}

Dialogue::Dialogue(int number, void (*say)()) { talks()[number] = say; }

void scr_text() {
    if (const auto talk = talks().find(global::msc); talk != talks().end()) talk->second();
}
