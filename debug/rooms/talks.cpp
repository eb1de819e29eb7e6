// A room for developers with texts of every kind, one after the other. tests/plays/talk.play goes through them.
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "show/bubbles.hpp"
#include "sounds/couch.hpp"
#include "text/battle_texts.hpp"
#include "text/captions.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"
#include "text/funnytext.hpp"
#include "text/glyphs.hpp"
#include "text/messages.hpp"
#include "text/portraits.hpp"
#include "text/slots.hpp"
#include "text/smallfaces.hpp"
#include "text/styles.hpp"
#include "text/talk.hpp"
#include "text/writer.hpp"

namespace {

// Each entry gives a speaker, a face as a number or a letter, and a text. The last has only a
// text, so it names no speaker.
const Talk faces = {"test_faces",
                    {{"daroz", 'F', "* Hey^1, Rova^1. What is this place^1, and where do they keep the food?"},
                     {"duzazi", 2, "* Daroz^1, I think it is a room in which somebody tries out how we talk."},
                     {"duzazi", 8, "* We should choose our words with care."},
                     {"daroz", 'K', "* \\cYPIE\\c0.^3 There^1. I chose one."},
                     {"* (The room takes note of it.)"}}};
const Talk home = {"test_home",
                   {{"zideza", 0, "* Um^1, Daroz...? This is what we look like at home."},
                    {"daroz", 0, "* Huh^1. So that's my nose."},
                    {"zideza", 2, "* I think it's a nice nose.\\f0"}}};
const Talk four = {"test_four", {{"* (Which way?)"}}, {"West", "East", "North", "South"}};
const Talk three = {"test_three", {{"daroz", 2, "* You gonna eat that?"}}, {"Yes", "No", "Perhaps"}};
// The names of the two buttons for ~1 and ~2 are handed over by `begin`, which also prepares the
// sound and the funny text beforehand.
const Talk codes = {"test_codes",
                    {{"* Press ~1 to go on^1, ~2 to hurry^1, and\\S0 listen!"},
                     {"darud", 0, "* And tonight's \\O1 are&\\cRRED\\c0, \\cBBLUE\\c0, \\cGGREEN\\c0 and \\cYYELLOW\\c0!"},
                     {"* 100`% of this line`, slashes `/ and all`, is plain text."}}};
const Talk pose = {"test_pose", {}, {"Cool", "Glamorous"}};  // without a text: the box shows only the answers
// The first entry names a speaker but no face, and the second has both.
const Talk curtain = {"test_curtain", {{"duzazi", "* (That's my voice^1, from behind a curtain.)"}, {"duzazi", 2, "* And here I am."}}};
const Talk aside = {"test_aside", {{"duzazi", 2, "* It is a very old and priceless painting.\\f0"}}};

const Talk old_answer = {"test_old_answer", {"* They were good ways."}};
// The number 5010 is the one that `begin` uses for "old". The second function ignores which answer
// was chosen, so both lead to the same reply.
const Dialogue old_question{5010, []() -> Reply { return stringsetloc("* Do you like the old ways?&&       Yes         No\\C1", "test_old_question"); },
                            [](int) -> Reply { return old_answer; }};

}  // namespace

// Waits for a name in `show` and hands it to `begin`, which picks the way in which that text is
// shown. Two things go on over later steps: the clock of the subtitles, and the pair of texts that
// `speak_together` starts.
struct obj_talk_test : Object<obj_talk_test>, Speaks {
    std::string show;  // name of the next text, or a question's number. Plays set it; the menu button takes the next of `all`
    int last = -1;
    Subtitles subtitles;
    // Frames since the subtitles began. Below 0 they are off, and neither counted nor drawn.
    double time = -1;
    FIELDS(show, time)

    void create() override {
        // In the dark zone the view keeps its size, and `draw` doubles the subtitles instead.
        if (global::darkzone == 1) return;
        world::view().width = 320;
        world::view().height = 240;
    }

    void step() override {
        constexpr std::string_view all[] = {"faces", "home",  "codes", "aside",    "curtain", "pose",     "old",
                                            "two",   "three", "four",  "together", "bubbles", "subtitles"};
        // `last` starts at -1, so the first press gives entry 0. After entry 12 comes 13 % 13 = 0,
        // the first again. The cast keeps the division signed. The button has to wait until no
        // writer is left, but a name set from outside doesn't.
        if (show.empty() && button3_p() && !exists<obj_writer>()) show = all[++last % static_cast<int>(std::size(all))];
        // Empties `show` before the text begins, so that it begins once and not in each step.
        if (!show.empty()) begin(std::exchange(show, ""));
        // The writers are asked only while the two texts of `speak_together` are up, and the first
        // success ends the asking.
        if (acting_together && scr_terminate_writer()) acting_together = false;
        // Runs after `begin`, so the first subtitle is drawn with a time of 1 and not 0.
        if (time >= 0) time++;
    }

    void draw() override {
        if (time < 0) return;
        const draw::Keep keep;
        scr_loc_set_draw_font("main");
        subtitles.draw(time, {.x = camerax() + camerawidth() / 2, .y = cameray() + cameraheight() - 40, .scale = global::darkzone == 1 ? 2.0 : 1.0});
    }

private:
    bool acting_together = false;

    // Compares the name with each case in turn. A name that fits none of them does nothing.
    void begin(std::string_view what) {
        if (what == "faces") say(faces);
        if (what == "home") {
            // Fills small face 0 before the talk starts, because the last text of `home` contains
            // \f0.
            scr_smallface(0, "daroz", 1, "right", "bottom", stringsetloc("I know.", "test_home_nose"));
            say(home);
        }
        if (what == "codes") {
            global::writersnd[0] = snd_blink;
            scr_funnytext_init(1, 0, -5, scr_loc_get_sprite("spr_funnytext_prizes"));
            say(codes, {scr_get_input_name(button::confirm), scr_get_input_name(button::cancel)});
        }
        if (what == "aside") {
            // Turns the letter into a number, as if the letters followed the digits 0 to 9: 'K' is
            // ten after 'A', which gives 20.
            scr_smallface(0, "daroz", 'K' - 'A' + 10, "right", "bottom", stringsetloc("Can we#eat it?", "test_aside_daroz"));
            say(aside);
        }
        // An empty text would pass this test too and make `std::stoi` throw, so the caller must
        // not send one.
        const bool is_number = what.find_first_not_of("0123456789") == what.npos;
        if (what == "old" || what == "two" || is_number) {
            // Digits are taken as they are, so "5010" opens the same question as "old".
            global::msc = is_number ? std::stoi(std::string(what)) : what == "old" ? 5010 : 5000;
            global::fc = face::nobody;
            global::typer = style_of::narrator();
            scr_text(global::msc);
            d_make();
        }
        if (what == "pose") say(pose);
        if (what == "curtain") {
            say(curtain);
            go_on(aside);
            go_on(home);
        }
        if (what == "three") say(three);
        if (what == "four") say(four);
        if (what == "together") speak_together();
        if (what == "bubbles") speak_in_bubbles();
        if (what == "subtitles") {
            // Drops the entries of an earlier run, which would otherwise be added to again.
            subtitles.clear_all();
            subtitles.add(0, "A long time ago, in another room ...");
            subtitles.add(60, "... somebody wrote subtitles.");
            subtitles.clear(120);
            time = 0;
        }
    }

    // Both messages go into slot 0, so each has to be handed to `scr_simultext` before the next
    // one replaces it.
    void speak_together() {
        xx = camerax();
        yy = cameray();
        msgsetloc(0, "* Daroz flexed!", "test_together_daroz");
        scr_simultext(*this, 0);
        msgsetloc(0, "* Duzazi admired it politely!", "test_together_duzazi");
        scr_simultext(*this, 1);
        acting_together = true;
    }

    void speak_in_bubbles() {
        scr_couchtalk(stringsetloc("Rova, let's solve this puzzle together!", "test_bubble_duzazi"), "duzazi", obj_couchwriter::nobody);
        scr_couchtalk(stringsetloc("Or we could#watch TV.", "test_bubble_daroz"), "daroz", obj_couchwriter::nobody);
        scr_darudbubble_xytail(stringsetloc("Folks, they are#THINKING!", "test_bubble_host"), 320, 120, 420, 200);
    }
};
