// A disk in an old machine, and a mechanism that has waited for one.
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "flags/earlier_chapters.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/readables.hpp"
#include "party/keyitems.hpp"
#include "save/chapter_file.hpp"
#include "scenes/city/waiting.hpp"
#include "sounds/items.hpp"
#include "text/dialogue/dialogue.hpp"

namespace {

constexpr int yes = 0;

// Removes the glint, and resets all readable things, so that they answer as when they are read for the first time.
void look_again() {
    destroy_all<obj_npc_room_animated>();
    for (obj_readable_room1& it : each<obj_readable_room1>()) it.read = 0;
}

const Talk glints = {"machine_glints", {"* (Something glints inside the old machine.^1 Take it?)"}, {"Yes", "No"}};
const Talk empty_disk = {"machine_empty_disk", {"* (The EmptyDisk was added to your \\cYKEY ITEMs\\cW.)"}};
const Dialogue taking{1131, glints, [](int choice) -> Reply {
                          if (choice != yes) return nothing;
                          snd_play(snd_item);
                          if (!scr_keyitemcheck(key::empty_disk)) scr_keyitemget(key::empty_disk);
                          look_again();
                          return empty_disk;
                      }};

const Talk slot = {"machine_slot", {"* (There's a slot for a disk.)", "* (Insert the LoadedDisk?)"}, {"Yes", "No"}};
const Talk inserted = {"machine_inserted", {"* (You pushed it in until it clicked.)", "* (.^3.^3.)", "* (Nothing has happened^1, as far as one can see.)"}};
const Dialogue inserting{1133, slot, [](int choice) -> Reply {
                             constexpr double disk_is_in = 8;
                             if (choice != yes) return nothing;
                             scr_tempsave();  // while the party still has the disk, because it can't be taken out again
                             scr_keyitemremove(key::loaded_disk);
                             tell<obj_ch2_sceneex2_mus>(10);
                             look_again();
                             global::flag[flag_network] = disk_is_in;
                             return inserted;
                         }};

}  // namespace
