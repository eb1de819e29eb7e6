// Zideza sits at her father's bed and thinks of a bad dream in which a terrible voice gave her orders. Then she sees Rova in the door.
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "flags/city.hpp"
#include "party/lightitems.hpp"
#include "party/party.hpp"
#include "sounds/doors.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/messages.hpp"
#include "text/portraits.hpp"

namespace {

// A row of numbered dialogues at a hospital bed, told partly as thoughts and partly as speech. In
// 1215 she thinks, offers two answers and is startled; in 1217 she looks again and notices either
// the watch or the voice; 1218 brings in a third person through the door, and 1219 is what he says
// afterwards. The thoughts go through to_herself(), which puts the talk on and then changes the
// shared typer and face. The second look depends on a flag and on what is worn, and both are only
// read here.
constexpr int small_letters = 63, frames_until_shut = 10;

// Zideza's letters are smaller here than in a talk, and there is no portrait.
void small() {
    // Both values are global, so they stay in force until something else sets them. Nothing here
    // puts the old ones back.
    global::typer = small_letters;
    global::fc = face::nobody;
}
// The order matters: small() comes last, so its letters and its empty face stand whatever go_on()
// has set for the talk.
void to_herself(const Talk& talk) {
    go_on(talk);
    small();
}

// These lines name a speaker but no face, unlike the lines with Daroz further down, which give one
// each.
const Talk only_a_dream = {"bad_dream",
                           {{"zideza", "* (It was only a dream.)"},
                            {"zideza", "* (My hands were still cold when I woke up.)"},
                            {"zideza", "* (Somebody told me what to do^1, and I did it.)"},
                            {"zideza", "* (\"Again.\" And I did it again.)"},
                            {"zideza", "* (It was a terrible voice.)"},
                            {"zideza", "* (It wasn't Rova's. Rova's hardly makes a sound.)"},
                            {"zideza", "* (But Rova has been different lately.)"},
                            {"zideza", "* (Rova ate the CRUSTS on Tuesday.)"},
                            {"zideza", "* (Nobody notices. I've asked. They said^1, \"Who?\")"},
                            {"zideza", "* (So I have to find out why.)"},
                            {"zideza", "* (And why Rova's here every single day.)"},
                            {"zideza", "* (Nobody likes hospitals. Not even Dad^1, and he LIVES here.)"}}};
// Holds no lines of its own, only the two options. The lines before it were put on by
// to_herself(), and this talk is returned afterwards to add the question.
const Talk why_here = {"bad_dream_why", {}, {"I visit#your dad", "I visit#you"}};
const Talk since_when = {"bad_dream_startled",
                         {{"zideza", "* AAH! R-Rova! Since when are you standing there!?"},
                          {"zideza", "* Ha ha... I nearly climbed in with Dad."},
                          {"zideza", "* Look. My cup's still shaking."}}};
const Talk in_doorways = {
    "bad_dream_breathe",
    {{"zideza", "* (In^1, two^1, three. Out^1, two^1, three.)"}, {"zideza", "* (It was a DREAM.)"}, {"zideza", "* (Dreams don't bring a schoolbag.)"}}};
// The function for the answer leaves its parameter unnamed because both options lead to the same
// fright. An answer that should matter would need a test here.
const Dialogue dream{1215,
                     []() -> Reply {
                         to_herself(only_a_dream);
                         return why_here;
                     },
                     [](int) -> Reply {
                         // Two talks in one reply: the first is put on with the small letters, and
                         // the second is handed back as the reply that follows it.
                         to_herself(since_when);
                         return in_doorways;
                     }};

// --- And then she looks again ---------------------------------------------------------------------------------------------------------------------

constexpr double afraid = 2;
const Talk my_watch = {"bad_dream_watch",
                       {{"zideza", "* ...Rova?"}, {"zideza", "* On your wrist."}, {"zideza", "\\M1* That's my watch."}, {"zideza", "* When did you take it?"}}};
// Again only options, to go with my_watch. The pair that_voice and no_dream is built the same way,
// and the two pairs mustn't be mixed, or she would ask about a watch and be answered about a
// voice.
const Talk in_your_dream = {"bad_dream_watch_when", {}, {"In your#dream", "..."}};
const Talk that_voice = {"bad_dream_voice",
                         {{"zideza", "* (If it was only a dream...)"},
                          {"zideza", "* (...and I'm awake now^1, I pinched myself...)"},
                          {"zideza", "\\M1* (...why did Rova just SOUND like that?)"}}};
const Talk no_dream = {"bad_dream_voice_why", {}, {"It was#no dream", "..."}};
// A Text, not a Talk: the words come first and the name second, the closing mark is written out by
// hand, and it is called like a function to get the reply.
const Text keep_away{"\\M1* D-don't come any closer./%", "bad_dream_afraid"};
const Dialogue second_look{1217, []() -> Reply {
                               // With the limit at 2, a flag of 0 or 1 goes on to the watch or the
                               // voice, while 2 or more ends in the one frightened line without
                               // options.
                               if (global::flag[flag_dream_talk] >= afraid) {
                                   // Called directly, because this path doesn't pass through
                                   // to_herself() and would otherwise keep whatever letters and
                                   // face were set before.
                                   small();
                                   return keep_away();
                               }
                               // Looked up once and used twice, so the lines and the options that
                               // follow them come from the same case.
                               const bool wears_it = global::larmor == light::wristwatch;
                               to_herself(wears_it ? my_watch : that_voice);
                               return wears_it ? in_your_dream : no_dream;
                           }};

const Talk daroz_comes = {"bad_dream_daroz",
                          {{"daroz", 0, "\\M0* Rova. Let's go."},
                           {"daroz", 1, "* That nurse won't stop telling me what Zideza likes."},
                           {"daroz", 'M', "* Her favorite soup. Her favorite LAKE."},
                           {"daroz", 3, "* Like I'd take her to a lake."},
                           {"zideza", 5, "* ..."},
                           {"daroz", 'F', "* ...What were you two doing?"},
                           {"zideza", 3, "* Nothing! I was just about to go home."},
                           {"zideza", 0, "* Bye!"}}};
const Dialogue she_comes_in{1218, []() -> Reply {
                                snd_play(snd_dooropen);
                                // The closing sound follows 10 frames after the opening one, while
                                // the talk is returned without waiting for it. The lambda captures
                                // nothing, so it can run after this reply has ended.
                                scr_script_delayed({}, frames_until_shut, [] { snd_play(snd_doorclose); });
                                return daroz_comes;
                            }};

const Talk it_was_real = {"bad_dream_after",
                          {{"daroz", 'S', "* She's scared of me again^1, isn't she?"},
                           {"daroz", 1, "* And I held a DOOR for her. In there."},
                           {"daroz", 'V', "* I wish she knew that it was real."},
                           {"daroz", 'V', "* All of it. Even the nice parts."},
                           {"daroz", 5, "* Say something^1, Rova. Look EXCITED."},
                           {"daroz", 3, "* ...A little more. No. Less."}}};
// Returned as it is, without small(), since this is spoken aloud and its lines bring their own
// faces.
const Dialogue they_are_alone{1219, []() -> Reply { return it_was_real; }};

}  // namespace
