/*
 * Holds the shared message list and text settings, and fills the list one message at a time.
 */
#include "text/messages.hpp"

#include "engine/engine.hpp"
#include "text/portraits.hpp"
#include "text/styles.hpp"

namespace global {

// An unset message is a space, not an empty text.
std::array<std::string, 100> msg = [] {
    std::array<std::string, 100> blank;
    blank.fill(" ");
    return blank;
}();
int msgno = 0, msc = 0, choice = -1;
std::array<std::string, 4> choicemsg{"Yes", "No", "Maybe", "Don't know"};
int typer = style_of::light_world, battletyper = style_of::battle, fc = face::nobody, fe = 0;
GLOBALS(msg, msgno, msc, choice, choicemsg, typer, battletyper, fc, fe)

}  // namespace global

// An index outside 0 to 99 stores no text but still becomes msgno, so msgnext() counts on from
// there. After msgset(0, ...) it fills message 1.
void msgset(int n, std::string_view text) {
    global::msgno = n;
    if (n >= 0 && n < 100) global::msg[static_cast<std::size_t>(n)] = text;
}
void msgnext(std::string_view text) { msgset(global::msgno + 1, text); }
void msgsetloc(int n, std::string_view english, std::string_view key) { msgset(n, stringsetloc(english, key)); }
void msgnextloc(std::string_view english, std::string_view key) { msgnext(stringsetloc(english, key)); }
