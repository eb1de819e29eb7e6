/*
 * Starts texts and adjusts those already on the screen. New texts go through the global message
 * settings or through `say`; the setters change the writers that exist at the call, so a writer
 * made afterwards keeps its own values.
 */
#include "spare/texts.hpp"

#include "core/globals.hpp"
#include "text/dialoguer.hpp"
#include "text/styles.hpp"
#include "text/talk.hpp"

std::optional<int> scr_getmsgno() {
    // No writer gives an empty result, which can't be confused with message 0.
    const Ref<obj_writer> writer = the<obj_writer>();
    return writer ? std::optional(writer->msgno) : std::nullopt;
}

void scr_writetext(int msc, std::string_view text, int face, int style) {
    // The globals must be set before d_make, so that the new box finds them.
    global::msc = msc;
    // "x" keeps the message that is already in msg[0].
    if (text != "x") global::msg[0] = text;
    global::fc = face;
    // Style 0 stands for the light world's style; other numbers are used as they are.
    global::typer = style == 0 ? style_of::light_world : style;
    d_make();
}

void scr_writer_setspeed(int frames_a_letter) {
    for (obj_writer& writer : each<obj_writer>()) writer.rate = frames_a_letter;
}

void scr_writer_autocenter(int on) {
    for (obj_writer& writer : each<obj_writer>()) writer.autocenter = on;
}

void scr_writer_setshake(double pixels) {
    for (obj_writer& writer : each<obj_writer>()) writer.shake = pixels;
}

void scr_nextmsg(Ref<obj_writer> writer) {
    if (writer) writer->next_message();
}

void scr_windowcaption() { draw::window_title(fmt::format("MOSSGROVE Chapter {}", static_cast<double>(global::chapter))); }

static const Talk nobody_there = {"talkroom", {"* Your voice echoes aimlessly."}};

Ref<obj_dialoguer> scr_talkroom() { return say(nobody_there); }

// The lines are looked up anew at each call. The size is part of the return type, so another line
// needs a change here and in the header.
std::array<std::string, 11> unused_monologue() {
    return {stringsetloc("* Hello?", "unused_0"),
            stringsetloc("* Is anybody reading this?", "unused_1"),
            stringsetloc("* I was written for the second act.", "unused_2"),
            stringsetloc("* Then there was no second act.", "unused_3"),
            stringsetloc("* The other texts are all in the game.", "unused_4"),
            stringsetloc("* They never write.", "unused_5"),
            stringsetloc("* I know my part by heart.", "unused_6"),
            stringsetloc("* It has eleven lines.", "unused_7"),
            stringsetloc("* This one is the ninth.", "unused_8"),
            stringsetloc("* I'm saving the best for the end.", "unused_9"),
            stringsetloc("* ...Line?", "unused_10")};
}
