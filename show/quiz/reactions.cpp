// Scenes for single questions, and the host's reactions to the answers. Confirm or menu skips each line that is said with `line()`.

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "flags/quiz.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/heroes.hpp"
#include "pictures/host.hpp"
#include "show/bubbles.hpp"
#include "show/quiz/quiz.hpp"
#include "show/quiz/stage.hpp"
#include "sounds/couch.hpp"
#include "sounds/crowd.hpp"
#include "sounds/fanfares.hpp"
#include "sounds/menu.hpp"
#include "sounds/stage.hpp"
#include "text/messages.hpp"

namespace {

// Stages what is said and done around the answers. The scenes are coroutines held in `scene`,
// which quiz.cpp steps once a frame, so they can wait for frames without holding up the game.
// line() joins a pose, a remark and a beat() that can be skipped; reaction() strings such lines
// together from the table, apart from two questions with a course of their own. Two scenes also
// alter the quiz itself: cancelled_show() takes the place of judge(), and name_the_kid() can
// change the right answer before anyone is judged.
constexpr int before_first_line = 10, short_pause = 40, last_pause = 80;  // frames
// Both are counted from the view's corner, and remark() adds the camera's position.
constexpr draw::Point host_bubble{500, 318}, host_head{508, 366};         // the bubble is above him and the podiums

// The lines after Rova has given one of these answers, in this order. "-" stands for no answer.
struct Reaction {
    // A row applies if `answers` contains the letter of Rova's answer: "023-" fits the rows 0, 2
    // and 3 as well as no answer.
    std::string_view quizid, answers, who;
    Text text;
    Sprite pose;
    // With 0, beat() has no frames to wait for and the next row follows directly, as when Duzazi
    // is shocked after his blush.
    int shown_for = 140;
    // This is read from the first matching row alone; on the rows after it, it has no effect.
    int after = before_first_line;  // frames before the first line; 0: at once, without clearing the other bubbles
    // beat() plays it at its frame 60, so the line has to last at least 61 frames, and a line
    // skipped earlier usually stays without it.
    Sound later = {};               // a sound two seconds into the line
    Sprite rova = {};               // Rova's pose from then on
};
// All rows that match are played, from top to bottom. For "smash", answer 2 gives the two lines
// for a wrong answer and then the four shared ones, while answer 0 gives its own line and the same
// four.
const Reaction reactions[] = {
    {"whattime", "0", "darud", {"ALMOST? A little off!#But I like the hunger!", "quiz_time_host_1"}, spr_darud_laugh_pose},
    {"whattime", "1", "darud", {"EXACTLY right!#It's ALWAYS TV time!", "quiz_time_host_2"}, spr_darud_hooray_armsup},
    {"whattime", "2", "darud", {"Later than before! It IS!#And now it's even LATER!", "quiz_time_host_3"}, spr_darud_pose_podium},
    {"whattime",
     "3",
     "darud",
     {"Out of ALL the times there are,#you took the only WRONG one!", "quiz_time_host_4"},
     spr_darud_sad,
     140,
     before_first_line,
     snd_crickets},

    {"duzaziplush", "03", "darud", {"A thousand POINTs it is!#Feelings sold separately!", "quiz_plush_host_1"}, spr_darud_point_up},
    {"duzaziplush", "1", "darud", {"NOT MUCH?! He's stuffed by hand!#By MY hand! He BIT me!", "quiz_plush_host_2"}, spr_darud_armsup_annoyed},
    {"duzaziplush", "2", "duzazi", {"P-priceless...? Do you really think so?", "quiz_plush_touched"}, spr_duzazi_walk_down_blush, 90, 20, {}, spr_rovar_dark},
    {"duzaziplush", "2", "duzazi", {}, spr_duzazi_shocked_left, 0},
    {"duzaziplush", "2", "darud", {"WRONG! He has a price!#I stapled it on MYSELF!", "quiz_plush_host_3"}, spr_darud_point_left},

    {"favfood", "1", "darud", {"Right! COLD PANCAKES!", "quiz_food_right_1"}, spr_darud_hooray_armsup},
    {"favfood", "1", "darud", {"Not warm! No syrup!#Straight from the fridge, at night!", "quiz_food_right_2"}, spr_darud_pose_podium},
    {"favfood", "1", "darud", {"Standing up! In SOCKS!", "quiz_food_right_3"}, spr_darud_laugh_pose},
    {"favfood", "1", "darud", {"...How do I know that?", "quiz_food_right_4"}, spr_darud_listening},
    {"favfood", "1", "darud", {"A good host simply KNOWS!#Stop looking at me like that!", "quiz_food_right_5"}, spr_darud_point_up},
    {"favfood", "023-", "daroz", {"You got YOURSELF wrong?!", "quiz_food_mocked"}, spr_daroz_fidget, 140, 0},
    {"favfood", "023-", "darud", {"It's COLD PANCAKES!", "quiz_food_wrong_1"}, spr_darud_armsup_annoyed},
    {"favfood", "023-", "darud", {"You of ALL people, Rova!", "quiz_food_wrong_2"}, spr_darud_point_left},
    {"favfood", "023-", "darud", {"Our researchers watched#that fridge for YEARS!", "quiz_food_wrong_3"}, spr_darud_pose_podium},
    {"favfood", "023-", "darud", {"One of them married it!", "quiz_food_wrong_4"}, spr_darud_laugh_pose},
    {"favfood", "023-", "darud", {"...They're very happy.", "quiz_food_wrong_5"}, spr_darud_sad},

    {"darud", "0-", "darud", {"My understudy is a MOP!#...A mop with GREAT hair.", "quiz_host_mop"}, spr_darud_sad},
    {"darud", "2", "darud", {"Oh, STOP it! No, go ON!#No, really! Go ON!", "quiz_host_right"}, spr_darud_bow},
    {"darud", "13", "darud", {"So close! But I have to HEAR#the exclamation marks!", "quiz_host_nearly"}, spr_darud_listening},

    {"tvtime", "1", "darud", {"IT'S VE ZOVI!!! Ooh!#I felt that in both antennas!", "quiz_shout_right"}, spr_darud_hooray_armsup},
    {"tvtime", "023-", "darud", {"It's... It's on the SIGN.", "quiz_shout_wrong_1"}, spr_darud_sad},
    {"tvtime", "023-", "darud", {"We had that sign made SPECIALLY.#It has LIGHT BULBS.", "quiz_shout_wrong_2"}, spr_darud_point_up},

    {"smash", "123-", "daroz", {"What? I taught Rova PLENTY!", "quiz_games_mocked"}, spr_daroz_hand_hips},
    {"smash", "123-", "darud", {"WRONG! It was MOM, folks!", "quiz_games_wrong"}, spr_darud_pose_podium},
    {"smash", "0", "darud", {"RIGHT! It was MOM, folks!", "quiz_games_right"}, spr_darud_pose_podium},
    {"smash", "0123-", "darud", {"Every Sunday! Two controllers#and ONE bowl of popcorn!", "quiz_games_host_1"}, spr_darud_laugh_pose},
    {"smash", "0123-", "darud", {"She let Rova win, every time!#And Rova never noticed!", "quiz_games_host_2"}, spr_darud_point_left},
    {"smash", "0123-", "darud", {"...I noticed. I had#the best seat in the house.", "quiz_games_host_3"}, spr_darud_sad},
    {"smash", "0123-", "darud", {"ANYWAY! Something in your eye?#It's SAND! This is a DESERT!", "quiz_games_5"}, spr_darud_point_up},

    {"channel", "012", "darud", {"RIGHT! That's ME!", "quiz_channel_1_host"}, spr_darud_hooray_armsup, 60, 20},
    {"channel", "012", "darud", {"They're ALL me!", "quiz_channel_2_host"}, spr_darud_laugh_pose, 60},
    {"channel", "3", "darud", {"HA HA! ...HA.", "quiz_channel_off_1"}, spr_darud_laugh_pose, 45, 20},
    {"channel", "3", "daroz", {"It does have the best stories.", "quiz_channel_off_daroz"}, {}, 60},
    {"channel", "3", "darud", {"I'll ALLOW it. ONCE.", "quiz_channel_off_2"}, spr_darud_point_up, 60},

    {"sofun", "0123", "darud", {"I KNEW it! I'm having#SO MUCH FUN TOO!", "quiz_fun_right"}, spr_darud_hooray_armsup},
    {"sofun", "-", "darud", {"All four said YES!#ALL FOUR!", "quiz_fun_wrong"}, spr_darud_armsup_annoyed},
    {"anotherword", "0123", "darud", {"What a LOVELY word!#Let's use it every day!", "quiz_word_right"}, spr_darud_hooray_armsup},
    {"anotherword", "-", "darud", {"At a loss for words?#I'm NEVER at a loss for words!", "quiz_word_wrong"}, spr_darud_armsup_annoyed},
    {"button", "0123", "darud", {"RIGHT! It's only#for LOOKING PRETTY!", "quiz_button_right"}, spr_darud_hooray_armsup},
    {"button", "-", "darud", {"Just don't PRESS it.", "quiz_button_wrong"}, spr_darud_armsup_annoyed},
    {"watchtv", "0123", "darud", {"RIGHT! RIGHT! You're RIGHT!#Don't EVER leave!", "quiz_watch_right"}, spr_darud_hooray_armsup},
    {"watchtv", "-", "darud", {"...You were looking#at the CLOCK, weren't you?", "quiz_watch_wrong"}, spr_darud_sad},
};

void clear_bubbles() {
    destroy_all<obj_darudtalkbubble>();
    destroy_all<obj_couchwriter>();
}

}  // namespace

// --- Lines -----------------------------------------------------------------------------------------------------------------------

void obj_quizsequence::remark(std::string_view who, const Text& text, int frames) {
    if (who == "darud") {
        const double left = camerax(), top = cameray();
        scr_darudbubble_xytail(text(), left + host_bubble.x, top + host_bubble.y, left + host_head.x, top + host_head.y, frames)->depth = layer::bubbles - 50;
        return;
    }
    scr_couchclear(who);
    scr_couchtalk(text(), who, obj_couchwriter::nobody, frames);
}

Sequence obj_quizsequence::beat(int length, Sound later) {
    constexpr int confirm_after = 2, menu_after = 6, sounds_at = 60;
    for (int t = 0; t < length; t++) {
        // A skip jumps to the last frame, so one more frame passes before the next line starts.
        // Confirm has to be pressed anew for each line, whereas menu counts while it is held: a
        // line of 140 frames then takes 7, six before menu is accepted and the last one.
        if (t < length - 1 && ((t >= confirm_after && button1_p()) || (t >= menu_after && button3_h()))) {
            clear_bubbles();
            t = length - 1;
        }
        if (later && t == sounds_at) snd_play(later);
        co_await frames(1);
    }
}

// Without a text, the speaker only takes the pose, and shakes.
Sequence obj_quizsequence::line(std::string_view who, Text text, Sprite pose, int length, Sound later) {
    // With the host as speaker this is Duzazi, so the host's lines need a text: without one,
    // Duzazi's figure would shake.
    const QuizPodium& partner = who == "daroz" ? quizzler->daroz : quizzler->duzazi;
    if (who == "darud") destroy_all<obj_couchwriter>(), quizzler->host_pose(pose);  // he interrupts the others
    else if (pose) partner.pose(pose);
    if (text.english.empty()) scr_shakeobj(partner.figure), snd_play(snd_shake);
    else remark(who, text, length);
    co_await beat(length, later);
}

// --- Rova knows this one ---------------------------------------------------------------------------------------------------------
// In questions about Rova's home, a player who hesitates beside the right answer sees the mark move there by itself. It isn't locked in.

void obj_quizsequence::nudge_to_answer() {
    constexpr int patience = 30, jumps_at = 35, over_at = 50;
    // A negative `ktimer` means that the help is used up for this question; next_question() sets
    // it back to 0.
    if ((quizid != "smash" && quizid != "favfood" && quizid != "vidozofave") || ktimer < 0 || myanswer >= 0) return;
    // The rows wrap around, so a distance of 3 is beside as well as 1. With the right answer in
    // row 0, rows 1 and 3 count, but row 2 and row 0 itself don't.
    const bool is_beside = std::abs(menurow - correctanswer) % 2 == 1;
    // Below 30, a frame away from the neighbouring rows starts the count anew. From 30 on it has
    // to run by itself, because at 35 the mark is put on the right answer, which isn't beside it.
    ktimer = is_beside || ktimer >= patience ? ktimer + 1 : 0;
    if (ktimer == patience) {
        quizzler->rova.pose(spr_rova_pose);
        // let_answer() now refuses both moves and confirm until frame 50, so the player can't get
        // in the way of the jump.
        movelock = true;
    }
    if (ktimer == jumps_at) {
        menurow = correctanswer;
        quizzler->rova.press(8);
        snd_play(snd_menu_move);
        snd_play(snd_twinkle, 1, 1.5);
    }
    if (ktimer != over_at) return;
    quizzler->rova.pose(quizzler->rova.usual);
    delay_partners();
    movelock = false;
    ktimer = -1;
}

// --- The question that is taken off the air ----------------------------------------------------------------------------------------

Sequence obj_quizsequence::cancelled_show() {
    co_await frames(19);
    remark("darud", {"Ah, my favorite! It's--", "quiz_puppets_host"}, 30);
    quizzler->host_pose(spr_darud_point_up);
    co_await frames(35);
    snd_play(snd_power_down, 1, 1.5);
    // While `paused` is set, let_answer() stops the countdown and returns early, so neither time
    // nor input can end the question during the talk. The partners count as locked, which lights
    // their podiums as chosen. react() lifts the pause after the reaction.
    daroz_mark.is_locked = duzazi_mark.is_locked = paused = true;
    snd_stop(playing);
    co_await frames(15);
    remark("darud", {"Hold on, folks.#Somebody's talking in my ear.", "quiz_puppets_host_2"}, 80);
    quizzler->host_pose(spr_darud_listening);
    co_await frames(80);
    remark("darud", {"...It's been CANCELED?#While I was ASKING?!", "quiz_puppets_host_3"}, 90);
    quizzler->host_pose(spr_darud_sad);
    co_await frames(110);
    remark("darud", {"Everybody's right!#Nobody mention the socks!", "quiz_puppets_host_4"}, 90);
    quizzler->host_pose(spr_darud_laugh_pose);
    co_await frames(90);
    // This does the work of judge() by hand: all three are right whatever they chose, `subcon` at
    // 3 makes show_lights() show it, and the new `con` keeps let_answer() from going on after this
    // step.
    current_answers() = {true, true, true};
    subcon = 3;
    con = reacts;
    remarks.clear();
    scene = reaction();
}

// --- A kid gets a name -----------------------------------------------------------------------------------------------------------------

Sequence obj_quizsequence::name_the_kid() {
    // Duzazi's row names the kid even if time ran out before it was locked, although judge_next()
    // then counts it as no answer.
    const int chosen = duzazi_mark.row;
    global::flag[flag_kid_name] = chosen;
    co_await frames(before_first_line);
    clear_bubbles();
    const std::string says = stringsetsubloc("Interesting! His name#is ~1.", "quiz_kid_host", answeroption[static_cast<std::size_t>(chosen)]);
    co_await line("darud", {says, ""}, spr_darud_pose_podium);
    // For row 0 nobody objects, and `correctanswer` keeps the value that came with the question.
    if (chosen == 0) co_return;
    destroy_all<obj_darudtalkbubble>();
    remark("daroz", {"NO! He's DIZURA! I'd know! I LIKE him!", "quiz_kid_daroz_objects"}, 140);
    quizzler->daroz.pose(spr_daroz_exasperated);
    co_await beat();
    quizzler->daroz.pose(spr_daroz_hand_hips);
    co_await line("darud", {"Sorry, the majority has spoken!#That's one moth and one ME!", "quiz_kid_overruled"}, spr_darud_laugh_pose);
    co_await line("darud", {"Put it on the screen!#Put it on his BIRTHDAY CAKE!", "quiz_kid_screen"}, spr_darud_point_at_screen);
    // judge() runs this scene before the first judge_next(), so the new value holds for all three.
    // If Duzazi chose row 2, it is right for Daroz and Rova too, provided they picked it.
    correctanswer = chosen;
}

// --- While they are judged -----------------------------------------------------------------------------------------------------------

void obj_quizsequence::pose_at_judgement() {
    const bool duzazi_is_judged = subcon == 0, rova_is_judged = subcon == 2;
    // Daroz loses her patience when Duzazi differs from her, and likewise when Rova does. Without
    // an answer `myanswer` is -1, which fits no row and so counts as different.
    if (quizid == "ax" && ((duzazi_is_judged && duzazi_mark.row != daroz_mark.row) || (rova_is_judged && myanswer != daroz_mark.row)))
        quizzler->daroz.pose(spr_daroz_exasperated);
    // She is confused only if Rova shared her row and it was wrong. Without an answer, -1 can't
    // equal her row.
    if (quizid == "favfood" && rova_is_judged && !current_answers()[contestant_rova] && myanswer == daroz_mark.row)
        quizzler->daroz.pose(spr_daroz_confused_right);
}

// --- What the host says to it ----------------------------------------------------------------------------------------------------------

// Daroz was sure of her answer, but at least one contestant didn't share it.
Sequence obj_quizsequence::quarrel_about_axe() {
    co_await frames(20);
    remark("duzazi", {"I only thought...", "quiz_ax_duzazi"}, 30);
    co_await frames(25);
    // Rows are compared here, not judgements, and one match is enough. With Daroz and Duzazi in
    // row 1 and Rova in row 3, she says that one of them gets it.
    const bool had_company = duzazi_mark.row == daroz_mark.row || myanswer == daroz_mark.row;
    remark("daroz", had_company ? Text{"ONE of you gets it! ONE!", "quiz_ax_one"} : Text{"NEITHER of you?! It was AXE!!", "quiz_ax_neither"}, 80);
    quizzler->daroz.pose(spr_daroz_exasperated);
    scr_shakeobj(quizzler->daroz.figure);
    co_await frames(5);
    quizzler->duzazi.pose(spr_duzazi_shocked_left);
    quizzler->rova.pose(spr_roval_dark);
    // The wait is longer on the last question, because the results then follow at once, without
    // the 15 frames of `moves_on`.
    co_await frames(is_last() ? 95 : 55);
}

Sequence obj_quizsequence::reaction() {
    if (quizid == "puppetshow") {
        co_await frames(5);
        co_return;
    }
    if (quizid == "ax" && total_correct() < 3) {
        co_await quarrel_about_axe();
        co_return;
    }
    // If Rova hasn't answered, a partner's answer counts.
    const bool asks_partners = quizid == "whattime" || quizid == "duzaziplush";
    // This comes after the judgement, so it selects the words that follow without changing who was
    // right. From here on, `myanswer` no longer tells that Rova gave no answer.
    if (myanswer < 0 && asks_partners) myanswer = chance::one_of({daroz_mark.row, duzazi_mark.row});
    const char letter = myanswer < 0 ? '-' : static_cast<char>('0' + myanswer);
    bool has_spoken = false;
    for (const Reaction& it : reactions) {
        if (it.quizid != quizid || it.answers.find(letter) == std::string_view::npos) continue;
        // Just the first matching row waits and clears the bubbles here. The later ones follow
        // straight after the beat of the row before.
        if (!std::exchange(has_spoken, true)) {
            co_await frames(it.after);
            if (it.after > 0) clear_bubbles();
        }
        if (it.rova) quizzler->rova.pose(it.rova);
        co_await line(it.who, it.text, it.pose, it.shown_for, it.later);
    }
    // If no row fits, as for "vidozofave", the scene is a plain wait of 40 frames, or 80 after the
    // last question.
    if (has_spoken) clear_bubbles();
    else co_await frames(is_last() ? last_pause : short_pause);
}
