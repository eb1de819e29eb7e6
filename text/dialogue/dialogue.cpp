/*
 * Keeps the dialogue scripts by number and runs them. The constructors of Dialogue fill a shared
 * map, and scr_text looks a script up, runs it and turns its Reply into messages.
 */
#include "text/dialogue/dialogue.hpp"

#include "core/numbered.hpp"
#include "engine/log.hpp"
#include "text/messages.hpp"

static std::map<int, std::function<Reply()>>& scripts() {
    // Created at first use, so static Dialogue objects in other files can register in any order
    // before main.
    static std::map<int, std::function<Reply()>> all;
    return all;
}

static void add(int number, std::function<Reply()> says) { give_number(scripts(), number, std::move(says), "dialogues"); }

Dialogue::Dialogue(int number, Says says) : number(number) { add(number, says); }
Dialogue::Dialogue(int number, Answers answers) : number(number) {
    add(number, [answers] { return answers(global::choice); });
}
// Takes up two numbers: a question at 40 also needs 41 for its answers.
Dialogue::Dialogue(int number, Says asks, Answers answers) : number(number) {
    add(number, asks);
    add(number + 1, [answers] { return answers(global::choice); });
}
Dialogue::Dialogue(int number, const Talk& question, Answers answers) : number(number) {
    // Keeps only a reference, so the Talk must live as long as the script can be run.
    add(number, [&question]() -> Reply { return question; });
    add(number + 1, [answers] { return answers(global::choice); });
}

bool scr_text(int number) {
    const auto script = scripts().find(number);
    if (script == scripts().end()) return false;
    global::msgno = -1;
    const Reply reply = script->second();
    if (!reply.add_messages()) msgset(0, "%%");       // the box closes at once
    // If 500 passes on to question 40, the inner call has already stored 40, so the answer is
    // looked up at 41.
    if (!reply.asks_another()) global::msc = number;  // its answer has the next number
    return true;
}

bool Reply::add_messages() const {
    if (talk) talk->add_messages(values);
    else if (!text.empty()) go_on(text);
    else if (!asks_another()) return false;
    else if (const int asked = question ? question->number : number; !scr_text(asked)) return note("no dialogue has the number {}", asked), false;
    return true;
}
