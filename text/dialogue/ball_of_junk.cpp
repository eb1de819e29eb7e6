// Throwing away the Ball of Junk, which is all that the party owns in the dark world.
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "overworld/light_menu.hpp"
#include "party/lightitems.hpp"
#include "party/party.hpp"
#include "sounds.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/messages.hpp"

static const Dialogue warning{10, [] {
    // The "#" becomes a line break when the chooser reads the label. The last two stay empty, as
    // only two are shown.
    global::choicemsg = {stringsetloc("#Yes", "junk_yes"), stringsetloc("#No", "junk_no"), "", ""};
    msgsetloc(0, "* You took the Ball of Junk from your pocket.&* You have a \\cYreally bad feeling\\c0 about throwing it away./", "junk_1");
    msgnextloc("* Throw it away anyway?/", "junk_2");
    // A message of its own, so the labels appear after both texts. The answer goes to dialogue 11.
    msgnext("\\C2 ");
}};

static const Dialogue thrown{11, [] {
    // 0 is the left label, "Yes". Any other answer returns here, before something is lost.
    if (global::choice != 0) return msgsetloc(0, "* You put it back^1. For some reason^1, you feel relieved./%", "junk_kept");
    global::flag[466] = 1;
    snd_play(snd_break);
    msgsetloc(0, "* Your hand shook as you let go of the Ball of Junk./", "junk_thrown_1");
    msgnextloc("* It hit the ground and broke into pieces./", "junk_thrown_2");
    msgnextloc("* You felt bitter./%", "junk_thrown_3");
    scr_litemshift(global::menucoord[1]);
    // Empties every slot of the three lists, not just one item's, so it must stay behind the test
    // of the answer.
    global::item.fill(0);
    global::weapon.fill(0);
    global::armor.fill(0);
}};
