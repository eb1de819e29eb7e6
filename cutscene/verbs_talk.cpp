// Texts and questions in a scene.
#include "cutscene/verbs.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"
#include "text/writer.hpp"

// The text is copied because the caller's view may no longer be valid when the word runs.
void c_msgset(int n, std::string_view text) {
    c_script([=, text = std::string(text)] { msgset(n, text); });
}
void c_msgsetloc(int n, std::string_view english, std::string_view key) { c_msgset(n, stringsetloc(english, key)); }
void c_msc(int number) {
    c_script([=] {
        global::msc = number;
        scr_text(number);
    });
}
void c_msgside(std::string_view side) {
    // Any word other than "top" and "bottom" means away from the player. The side is kept in the
    // master and holds for all later boxes until it is changed.
    c_do([side = side == "top"      ? box_at::top
                 : side == "bottom" ? box_at::bottom
                                    : box_at::away_from_player](WordContext& context) { context.master.msgside = side; });
}
void c_msgzurasu(bool on) {
    c_do([=](WordContext& context) { context.master.zurasu = on; });
}

// An instant scene makes no box, so a c_wait_talk after it has nothing to wait for. A fixed side
// takes precedence; otherwise the box keeps clear of Rova's actor if that is visible.
void c_talk() {
    c_do([](WordContext& context) {
        if (context.master.instant) return;
        const Ref<obj_dialoguer> box = make<obj_dialoguer>();
        const Ref<> rova = scr_findactorinstance("rova");
        if (context.master.msgside != box_at::away_from_player) box->side = context.master.msgside;
        else if (rova && rova->visible) box->keep_clear_of(*rova);  // the hidden player stays where the scene began
        box->zurasu = context.master.zurasu;
        context.master.mydialoguer = box;
    });
}
// Waits for every dialogue box to be gone, not just the one this scene opened.
void c_wait_talk() {
    c_wait_until([] { return !exists<obj_dialoguer>(); });
}
void c_talk_wait() {
    c_talk();
    c_wait_talk();
}

// The values are copied, but the talk is held by reference and must live until the word runs. The
// messages are set only then, right before their box, so several texts can be queued in a row.
void c_say_on(const Talk& talk, const std::vector<std::string>& values) {
    c_script([&talk, values] { talk.set_messages(values); });
    c_talk();
}
void c_say(const Talk& talk, const std::vector<std::string>& values) {
    c_say_on(talk, values);
    c_wait_talk();
}

void c_ask(const Talk& question, const std::vector<std::function<void()>>& answers, const std::vector<std::string>& values) {
    c_say(question, values);
    c_do([answers](WordContext& context) {
        // The choice is read after c_say has waited for the box to close. An instant scene takes
        // answer 0, and a choice outside the list adds no words.
        const int choice = context.master.instant ? 0 : global::choice;
        if (choice >= 0 && choice < static_cast<int>(answers.size())) context.master.add_next(answers[static_cast<std::size_t>(choice)]);
    });
}

// The wait also ends if the box is closed or past the message.
void c_wait_box(int message) {
    c_word([=](WordContext& context) {
        const Ref<obj_dialoguer> box = the<obj_dialoguer>();
        if (!box) return Flow::go_on;
        const Ref<obj_writer> writer = box->writer;
        // Without a writer the word waits at frames 0, 1 and 2 and gives up at 3.
        if (!writer) return context.frames > 2 ? Flow::go_on : Flow::wait;  // the writer is made a frame after its box
        return writer->msgno >= message ? Flow::go_on : Flow::wait;
    });
}
