// A manual on a pillar in the castle's town, and a music player in Dizura's room.
#include "core/controls.hpp"
#include "core/sounds.hpp"
#include "overworld/answers/readables.hpp"
#include "pictures/props.hpp"
#include "sounds/things.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"
#include "text/glyphs.hpp"

namespace {

constexpr int recruits = 0, storage = 1, controls = 2;

// The order of the options has to match the constants above: "Recruits" is 0, "Item storage" 1 and
// "Controls" 2. "Do not read" is 3 and has no constant.
const Talk manual = {"castle_manual", {"* (It's a manual.^1 Read about something?)"}, {"Recruits", "Item storage", "Controls", "Do not read"}};
const Talk on_recruits = {
    "castle_manual_recruits",
    {"* (\"Spare or calm enough enemies of one kind^1, and they are recruited.\")", "* (\"They move into this town. Whoever has them ALL will be surprised.\")",
     "* (\"At a save point^1, you see who is still missing. Some bosses won't ever come.\")"}};
const Talk on_storage = {"castle_manual_storage",
                         {"* (\"At save points^1, there's a new menu: your storage.\")", "* (\"If your bag is full^1, whatever you find or buy goes there.\")",
                          "* (\"Things that you can't use yet can wait there^1, too.\")"}};
const Talk on_controls = {
    "castle_manual_controls",
    {"* (\"The Config menu changes the controls. You have now:\")", "* (\"~1: yes, and look at things.\")",
     "* (\"~2: no. Hold it to run. It also shows a whole text at once.\")", "* (\"~3: the menu. Hold it to hurry through long texts.\")"}};
const Talk no_time = {"castle_manual_closed", {"* (This is no time for books.)"}};
const Dialogue topics{1234, manual, [](int choice) -> Reply {
                          if (choice == recruits) return on_recruits;
                          if (choice == storage) return on_storage;
                          // Catches 3 and anything unexpected, so that only `controls` gets past
                          // this line.
                          if (choice != controls) return no_time;
                          // The names fill ~1, ~2 and ~3 in this order. They are looked up at each
                          // reading, so the text follows changed controls.
                          return {on_controls, {scr_get_input_name(button::confirm), scr_get_input_name(button::cancel), scr_get_input_name(button::menu)}};
                      }};

const Talk music_player = {"castle_music_player", {"* (It's a music player.^1 Listen to it?)"}, {"Listen", "Do Not"}};
const Talk a_tomato = {"castle_music_player_on", {"* (...)", "* (It's a record of comic sounds.^1 That was a tomato.^1 There are forty minutes.)"}};
const Talk kept_shut = {"castle_music_player_off", {"* (You spared your ears.)"}};
const Dialogue listening{430, music_player, [](int choice) -> Reply {
                             if (choice != 0) return kept_shut;
                             snd_play(snd_splat);
                             return a_tomato;
                         }};

}  // namespace

// The pillar below the manual. If `con` is set to `echoes`, it shows the last text again.
struct obj_npc_castle_pillar : Object<obj_npc_castle_pillar, obj_npc_sign> {
    enum { echoes = 20, has_echoed = -1 };
    int con = 0;
    FIELDS(con)

    obj_npc_castle_pillar() { sprite = spr_castle_book_pillar; }
    void step() override {
        Parent::step();
        // Waits while another dialogue is open, and keeps `con` as it is, so the echo is delayed
        // and not lost.
        if (con != echoes || d_ex()) return;
        // Set before the talk starts. If `con` stayed at 20, the text would start anew each time
        // it was closed.
        con = has_echoed;
        begin_talk();
        mydialoguer = d_make();
        myinteract = interaction::on;
    }
};
