/*
 * Turns talks, which are lists of lines with speakers and perhaps choices, into the global message
 * list. Each Talk enters itself into a registry under its key when it is built. say() starts a new
 * list and opens the box, while go_on() appends to the list after reopening its end. global::msgno
 * is the index of the last message, and -1 stands for an empty list. The variable last remembers
 * the closing line, so that a change of speaker takes a message only where one is needed.
 */
#include "text/talk.hpp"

#include <stdexcept>

#include "text/dialoguer.hpp"
#include "text/markup.hpp"
#include "text/messages.hpp"
#include "text/portraits.hpp"
#include "text/speakers.hpp"

namespace {

// Talks can be static objects in several files, whose order of construction isn't fixed. A static
// inside a function is built at the first call, so the registry exists before the first talk
// enters it.
std::map<std::string_view, const Talk*>& talks() {
    static std::map<std::string_view, const Talk*> all;
    return all;
}

constexpr int no_script = -99;  // for a question without a number: the caller reads global::choice itself

// A label to the left or right begins on the middle line, beside the heart, unless it needs all three lines.
std::string label(const std::string& text, std::size_t place) {
    // "Yes" and "Yes#please" get a "#" in front, since they have at most one break. "a#b#c" has
    // two, fills three lines and stays as it is, like a label that already begins with a break.
    const std::size_t first_break = text.find('#');
    const bool begins_there = first_break <= 1;  // "#Yes" or " #Yes"
    return place < 2 && !begins_there && first_break == text.rfind('#') ? "#" + text : text;
}

bool ends_itself(std::string_view text) { return text.ends_with('/') || text.ends_with('%'); }

std::string& last_message() { return global::msg[static_cast<std::size_t>(global::msgno)]; }

// The last line with a speaker. Valid only while the message list still ends with `message`.
struct {
    Talk::Line line{""};
    std::string message;
} last;

// Removes the end of the last message, so that it doesn't close the box.
void hold_open() {
    // Just the "%" goes: "Hello/%" becomes "Hello/".
    if (global::msgno >= 0 && last_message().ends_with("/%")) last_message().pop_back();
}

void change_speaker(const Talk::Line& line) {
    const std::string_view who = line.who.empty() ? "no_name" : line.who;
    if (line.unseen) scr_anyvoice_next(who);
    else scr_anyface_next(who, line.face.number);
}

}  // namespace

const std::map<std::string_view, const Talk*>& Talk::all() { return talks(); }
const Talk* Talk::named(std::string_view key) {
    const auto found = talks().find(key);
    return found == talks().end() ? nullptr : found->second;
}

// Mistakes in a talk are found when it is built, not when it is played. For a static talk the
// exception ends the program at its start.
Talk::Talk(std::string_view key, std::initializer_list<Line> lines, std::initializer_list<std::string_view> choices)
    : key(key), lines(lines), choices(choices) {
    for (const Line& line : lines)
        if (!line.who.empty() && !is_speaker(line.who)) throw std::logic_error(fmt::format("in the talk {}, nobody is called {}", key, line.who));
    if (choices.size() > global::choicemsg.size())
        throw std::logic_error(fmt::format("in the talk {}, there are more than {} choices", key, global::choicemsg.size()));
    if (!talks().emplace(this->key, this).second) throw std::logic_error(fmt::format("two talks are called {}", key));
}
// The registry holds a bare pointer, so the entry has to go together with the talk.
Talk::~Talk() { talks().erase(key); }

// Keys count from 1: the first line of a talk "shop" is shop_1. They follow the position, so a
// line put in between shifts the keys of all lines after it.
std::string Talk::line_key(std::size_t line) const { return fmt::format("{}_{}", key, line + 1); }
std::string Talk::choice_key(std::size_t choice) const { return fmt::format("{}_choice_{}", key, choice + 1); }

void Talk::each_text(const std::function<void(const std::string& key, std::string_view text)>& visit) const {
    for (std::size_t i = 0; i < lines.size(); i++) visit(line_key(i), lines[i].text);
    for (std::size_t i = 0; i < choices.size(); i++) visit(choice_key(i), choices[i]);
}

void Talk::set_messages(const std::vector<std::string>& values) const {
    global::msgno = -1;
    add_messages(values);
}

void Talk::add_messages(const std::vector<std::string>& values) const {
    const bool is_first = global::msgno < 0;
    // This must be decided before hold_open(), which shortens the last message and would make the
    // comparison fail.
    const bool speaks_on = !is_first && last_message() == last.message;  // then last.line has its speaker
    hold_open();
    // An empty list needs no message for its first speaker: the globals are set directly.
    if (is_first) {
        scr_speaker(lines.empty() ? "no_name" : lines.front().who);
        if (!lines.empty()) global::fe = lines.front().face.number;
        if (!lines.empty() && lines.front().unseen) global::fc = face::nobody;
    }
    for (std::size_t i = 0; i < lines.size(); i++) {
        const Line& line = lines[i];
        std::string text = substringargs(stringsetloc(line.text, line_key(i)), values);
        const bool begins = i == 0 && !speaks_on;
        // A line that begins afresh is compared with itself, so it gets no "\E" code. Its face
        // comes from the globals or from change_speaker().
        const Line& before = begins ? line : i == 0 ? last.line : lines[i - 1];
        if ((begins && !is_first) || !line.same_speaker(before)) change_speaker(line);
        else if (line.face.number != before.face.number) text.insert(0, std::string("\\E") + markup::expression_letter(line.face.number));
        // A last line "Hello" becomes "Hello/%" and closes the box. With choices it becomes
        // "Hello/", because the question still follows.
        if (!ends_itself(text)) text += i + 1 == lines.size() && choices.empty() ? "/%" : "/";
        msgnext(text);
    }
    // Taken after msgnext(), so that the stored message includes its ending. If choices follow,
    // the list no longer ends with it, and the next talk names its speaker again.
    if (!lines.empty()) last = {lines.back(), last_message()};
    if (choices.empty()) return;
    global::msc = no_script;
    // Labels of an earlier question with more choices would otherwise remain.
    global::choicemsg.fill("");
    for (std::size_t i = 0; i < choices.size(); i++) global::choicemsg[i] = label(substringargs(stringsetloc(choices[i], choice_key(i)), values), i);
    msgnext(fmt::format("\\C{}", choices.size()));
}

// The number counts from 1 and must be that of an existing line. It goes into message 0 with its
// own speaker, and no values are filled in.
void Talk::set_line(int number) const {
    const Line& line = lines[static_cast<std::size_t>(number - 1)];
    scr_speaker(line.who);
    global::fe = line.face.number;
    msgset(0, stringsetloc(line.text, line_key(static_cast<std::size_t>(number - 1))) + "/%");
}

int Talk::message(int line) const {
    int changes = 0;
    for (std::size_t i = 1; i < static_cast<std::size_t>(line); i++) changes += !lines[i].same_speaker(lines[i - 1]);
    return line - 1 + changes;
}

Ref<obj_dialoguer> say(const Talk& talk, const std::vector<std::string>& values) {
    talk.set_messages(values);
    return d_make();
}

void go_on(const Talk& talk, const std::vector<std::string>& values) { talk.add_messages(values); }
// The narrator speaks the text. Only a question with its answers in the same line belongs to the last speaker.
void go_on(const std::string& text) {
    // As in add_messages(), this has to be read before hold_open() changes the last message. If
    // the narrator spoke last, no change is needed.
    const bool speaks_on = global::msgno >= 0 && last_message() == last.message && !last.line.who.empty() && last.line.who != "no_name";
    hold_open();
    if (speaks_on && !text.ends_with("\\C1")) change_speaker({""});
    msgnext(text);
}
