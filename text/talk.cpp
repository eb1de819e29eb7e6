#include "text/talk.hpp"

#include "text/dialoguer.hpp"
#include "text/markup.hpp"
#include "text/messages.hpp"
#include "text/speakers.hpp"

static std::vector<const Talk*>& talks() {
    static std::vector<const Talk*> all;
    return all;
}
const std::vector<const Talk*>& Talk::all() { return talks(); }

Talk::Talk(std::string_view key, std::vector<Line> lines) : key(key), said(std::move(lines)) { talks().push_back(this); }

std::string Talk::key_of(std::size_t line) const { return key + "_" + std::to_string(line + 1); }

void Talk::set_messages() const {
    scr_speaker(said[0].who);
    global::fe = std::max(0, markup::expression(static_cast<char32_t>(said[0].face)));
    int message = 0;
    for (std::size_t i = 0; i < said.size(); i++) {
        const Line& line = said[i];
        const bool new_speaker = i > 0 && line.who != said[i - 1].who, new_face = i > 0 && line.face != said[i - 1].face;
        if (new_speaker) scr_anyface(line.who.empty() ? "none" : line.who, message++, std::string_view(&line.face, 1));
        std::string text = stringsetloc(line.text, key_of(i));
        if (new_face && !new_speaker) text = std::string("\\E") + line.face + text;
        const bool asks = text.size() >= 3 && text[text.size() - 3] == '\\' && text[text.size() - 2] == 'C';
        msgset(message++, text + (asks ? "" : i + 1 == said.size() ? "/%" : "/"));
    }
}

Ref<obj_dialoguer> say(const Talk& talk) {
    talk.set_messages();
    return d_make();
}
