/*
 * Saves the place to try again from and, if scr_tempsave() returns a message, shows it to the
 * player, either at once or as a step of a scene.
 */
#include "scenes/restart_point.hpp"

#include "core/held.hpp"
#include "cutscene/verbs.hpp"
#include "save/chapter_file.hpp"
#include "text/dialoguer.hpp"

static const Talk not_kept = {"restart_not_kept", {"* (The place to try again from couldn't be kept.)", "~1"}};

void keep_restart_point() {
    const std::string wrong = scr_tempsave();
    if (wrong.empty()) return;
    clear_holders();
    say(not_kept, {wrong})->free = 1;
}

void c_keep_restart_point() {
    const std::string wrong = scr_tempsave();
    if (!wrong.empty()) c_say(not_kept, {wrong});
}
