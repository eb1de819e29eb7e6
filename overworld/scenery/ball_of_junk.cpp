// Throwing away the Ball of Junk, which is all that the party owns in the dark world.
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "flags/party.hpp"
#include "overworld/light_menu.hpp"
#include "party/lightitems.hpp"
#include "party/party.hpp"
#include "sounds/carrying.hpp"
#include "text/dialogue/dialogue.hpp"

namespace {

// The order of the answers matters, because throwing tells them apart by index: 0 is Yes, 1 is No.
const Talk warning = {
    "junk",
    {"* You took the Ball of Junk from your pocket.", "* You have a \\cYreally bad feeling\\c0 about throwing it away.", "* Throw it away anyway?"},
    {"Yes", "No"}};
const Talk thrown = {"junk_thrown",
                     {"* Your hand shook as you let go of the Ball of Junk.", "* It hit the ground and broke into pieces.", "* You felt bitter."}};
const Talk kept = {"junk_kept", {"* You put it back^1. For some reason^1, you feel relieved."}};

const Dialogue throwing{talk_about_junk, warning, [](int choice) -> Reply {
                            // Leaves before anything is changed, so every answer but Yes keeps all
                            // items.
                            if (choice != 0) return kept;
                            global::flag[flag_junk_thrown_away] = 1;
                            snd_play(snd_break);
                            // Removes the item in the row still selected on the menu's items page,
                            // so that selection has to stay on the ball until the question is
                            // answered.
                            scr_litemshift(global::menucoord[obj_overworldc::items]);
                            // Every slot of these three arrays becomes 0, not just one entry: the
                            // whole stock goes with the ball.
                            global::item.fill(0);
                            global::weapon.fill(0);
                            global::armor.fill(0);
                            return thrown;
                        }};

}  // namespace
