/*
 * Creates the writers that type texts on the battle panel and closes them again. A caller starts
 * one or several, then polls scr_terminate_writer in each step until it returns true. The view's
 * corner, the writer and the portrait stay in the caller's Speaks.
 */
#include "text/battle_texts.hpp"

#include "core/controls.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "text/messages.hpp"
#include "text/portraits.hpp"
#include "text/styles.hpp"
#include "text/writer.hpp"

namespace {
constexpr draw::Point first_line{30, 376}, portrait{26, 380};  // on the panel
constexpr double line_height = 30;
constexpr int letters_on_panel = 38;
}  // namespace

Ref<obj_writer> scr_battletext(Speaks& it) {
    it.xx = camerax();
    it.yy = cameray();
    it.battlewriter = make<obj_writer>(it.xx + first_line.x, it.yy + first_line.y);
    it.battlewriter->dialoguer = 1;
    it.battlewriter->facer = 1;
    const Ref<obj_commentator> host = the<obj_commentator>();
    // A host's portrait that is already there is kept, so no second face is made over it.
    const bool has_host_portrait = global::fc == face::host && exists<obj_face>();
    if (!has_host_portrait && (!host || !host->speaks())) it.myface = make<obj_face>(it.xx + portrait.x, it.yy + portrait.y);
    return it.battlewriter;
}

Ref<obj_writer> scr_battletext_default(Speaks& it) {
    global::fc = face::nobody;
    global::typer = style_of::battle;
    return scr_battletext(it);
}

void scr_simultext(Speaks& it, int line) {
    global::typer = style_of::battle;
    it.battlewriter = make<obj_writer>(it.xx + first_line.x, it.yy + first_line.y + line_height * line);
    it.battlewriter->charline = letters_on_panel;  // a second line would cover the next hero's words
}

bool scr_terminate_writer() {
    // Writers close together or not at all: of three lines, one that still types keeps the other
    // two open.
    for (const obj_writer& writer : each<obj_writer>())
        if (!writer.reachedend || !button1_p()) return false;
    destroy_all<obj_writer>();
    return true;
}
