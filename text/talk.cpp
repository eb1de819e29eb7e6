#include "text/talk.hpp"

#include "text/dialoguer.hpp"
#include "text/markup.hpp"
#include "text/messages.hpp"
#include "text/speakers.hpp"

namespace {

std::vector<const Talk*>& talks() {
    static std::vector<const Talk*> all;
    return all;
}

constexpr int no_script = -99;  // who asks without a number looks at global::choice itself

// A label to the left or right stands in the middle line.
std::string label(const std::string& text, std::size_t place) { return place < 2 && text.find('#') == std::string::npos ? "#" + text : text; }

bool ends_itself(std::string_view text) { return text.ends_with('/') || text.ends_with('%'); }

}  // namespace

const std::vector<const Talk*>& Talk::all() { return talks(); }

Talk::Talk(std::string_view key, std::initializer_list<Line> lines, std::initializer_list<std::string_view> choices)
    : key(key), lines(lines), choices(choices) {
    talks().push_back(this);
}
Talk::~Talk() { std::erase(talks(), this); }

std::string Talk::line_key(std::size_t line) const { return fmt::format("{}_{}", key, line + 1); }
std::string Talk::choice_key(std::size_t choice) const { return fmt::format("{}_choice_{}", key, choice + 1); }

void Talk::each_text(const std::function<void(const std::string& key, std::string_view text)>& visit) const {
    for (std::size_t i = 0; i < lines.size(); i++) visit(line_key(i), lines[i].text);
    for (std::size_t i = 0; i < choices.size(); i++) visit(choice_key(i), choices[i]);
}

void Talk::set_messages(const std::vector<std::string>& values) const {
    scr_speaker(lines.front().who);
    global::fe = lines.front().face.number;
    global::msgno = -1;
    for (std::size_t i = 0; i < lines.size(); i++) {
        const Line& line = lines[i];
        const Line& before = lines[i > 0 ? i - 1 : 0];
        std::string text = substringargs(stringsetloc(line.text, line_key(i)), values);
        if (line.who != before.who) scr_anyface_next(line.who.empty() ? "no_name" : line.who, line.face.number);
        else if (line.face.number != before.face.number) text.insert(0, std::string("\\E") + markup::expression_letter(line.face.number));
        if (!ends_itself(text)) text += i + 1 == lines.size() && choices.empty() ? "/%" : "/";
        msgnext(text);
    }
    if (choices.empty()) return;
    global::msc = no_script;
    global::choicemsg.fill("");
    for (std::size_t i = 0; i < choices.size(); i++) global::choicemsg[i] = label(stringsetloc(choices[i], choice_key(i)), i);
    msgnext(fmt::format("\\C{}", choices.size()));
}

void Talk::set_line(int number) const {
    const Line& line = lines[static_cast<std::size_t>(number - 1)];
    scr_speaker(line.who);
    global::fe = line.face.number;
    msgset(0, stringsetloc(line.text, line_key(static_cast<std::size_t>(number - 1))) + "/%");
}

int Talk::message(int line) const {
    int changes = 0;
    for (std::size_t i = 1; i < static_cast<std::size_t>(line); i++) changes += lines[i].who != lines[i - 1].who;
    return line - 1 + changes;
}

Ref<obj_dialoguer> say(const Talk& talk, const std::vector<std::string>& values) {
    talk.set_messages(values);
    return d_make();
}
