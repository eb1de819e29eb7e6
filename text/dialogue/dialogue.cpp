#include "text/dialogue/dialogue.hpp"

#include <stdexcept>

#include "engine/log.hpp"
#include "text/messages.hpp"

static std::map<int, void (*)()>& scripts() {
    static std::map<int, void (*)()> all;
    return all;
}

Dialogue::Dialogue(int number, void (*fill)()) {
    if (!scripts().emplace(number, fill).second) throw std::logic_error(fmt::format("two dialogues have the number {}", number));
}

void say_nothing() { msgset(0, "%%"); }

bool scr_text(int number) {
    const auto script = scripts().find(number);
    if (script == scripts().end()) return false;
    script->second();
    global::msc = number;  // its answer stands under the next one
    return true;
}
