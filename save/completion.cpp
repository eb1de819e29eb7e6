/*
 * Writes the copy of a slot that marks a chapter as finished, and tells from the save files that
 * exist what has been started or finished. The copies lie three slots above the player's own, so
 * one scan over three slots serves both: from 0 it finds the player's saves, from 3 the copies.
 */
#include "save/completion.hpp"

#include "core/globals.hpp"
#include "core/storage.hpp"
#include "engine/engine.hpp"
#include "flags/temporary.hpp"
#include "party/route.hpp"
#include "save/summaries.hpp"
#include "text/messages.hpp"

namespace {

bool any_file(int chapter, int first_slot) {
    for (int slot = first_slot; slot < first_slot + slot::own_slots; slot++)
        if (ossafe_file_exists(chapter_file(chapter, slot))) return true;
    return false;
}

std::string last_place(int chapter) {
    if (chapter == 1) return stringsetloc("Your Room", "completed_place_1");
    if (chapter == 2) return stringsetloc("Rova's House", "completed_place_2");
    return "";
}

}  // namespace

std::string scr_complete_save_file() {
    const int own = global::filechoice;
    global::filechoice += slot::completed;
    scr_set_ini_value(static_cast<int>(global::chapter), global::filechoice, "SideB", scr_sideb_active());
    const std::string wrong = scr_save();
    // Put back even if the save failed, or later saves would go to slot + 3.
    global::filechoice = own;
    return wrong;
}

bool scr_chapter_save_file_exists(int chapter) { return any_file(chapter, 0); }
bool scr_completed_chapter(int chapter) { return ossafe_file_exists(chapter_file(chapter, global::filechoice + slot::completed)); }
bool scr_completed_chapter_any_slot(int chapter) { return any_file(chapter, slot::completed); }

// Chapters 2 and 3 use the offsets 1 and 2; other chapters share offset 0.
void scr_enable_chapter_skip(int chapter) { global::tempflag[temp::chapter_skips + (chapter == 2 || chapter == 3 ? chapter - 1 : 0)] = 1; }

std::string scr_get_completed_file_name(int chapter) { return stringsetsubloc("~1 [Chapter ~2 END]", "completed_file", last_place(chapter), chapter); }
