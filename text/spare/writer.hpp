// Words that nothing in the game says now. They are whole: who needs one finds it here, and may move it back.
#pragma once

#include <optional>
#include "text/messages.hpp"
#include "text/writer.hpp"

std::optional<int> scr_getmsgno();  // the message that a text shows
void scr_writetext(int msc, std::string_view text, int face, int style);
template <class... Values>
void msgnextsubloc(std::string_view english, std::string_view key, const Values&... values) {
    msgnext(stringsetsubloc(english, key, values...));
}
void scr_writer_setspeed(int frames_a_letter);
void scr_writer_autocenter(int on);
void scr_writer_setshake(double pixels);
void scr_nextmsg(Ref<obj_writer>);
void scr_windowcaption();  // the window's title
