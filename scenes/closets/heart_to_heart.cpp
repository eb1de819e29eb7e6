// Between two closets, while nobody is looking for them, somebody could ask how the others are. It comes once, or never.
#include "core/globals.hpp"
#include "cutscene/story_scene.hpp"
#include "flags/closets.hpp"
#include "overworld/walking/player.hpp"
#include "party/route.hpp"

namespace {

constexpr double walks_in = 460;
constexpr double daroz_x = 96, floor_y = 236;  // at the far end

const Talk looks_around = {"closet_talk_looks_around", {{"daroz", '0', "* Dude had his own head made.^1 Eight times.^1 This is the bad one."}}};
const Talk good_moment = {
    "closet_talk_good_moment",
    {{"duzazi", 'I', "* (Rova.^1 She hasn't hit anything since the concert.)"}, {"duzazi", 'I', "* (This might be a good moment to talk.)"}}};
const Talk whom = {"closet_talk_whom", {{"duzazi", 'I', "* (Would you ask Daroz how she's doing?)"}}, {"#Ask Daroz", "#Ask Duzazi", "Don't"}};
const Talk she_will_say = {"closet_talk_dont", {{"duzazi", 'c', "* (...You're right.^1 She'll say it when she wants to.)"}}};

// --- Daroz -------------------------------------------------------------------------------------------------------------------------------

const Talk how_are_you = {"closet_talk_daroz",
                          {{"daroz", '6', "* How am I DOING?^1 What are you^1, a dentist?"},
                           {"daroz", '1', "* ..."},
                           {"daroz", 'S', "* You know when you're flying^1, in a dream?"},
                           {"daroz", 'V', "* And you kinda notice.^1 And you keep flapping."}}};
const Talk not_that_much = {
    "closet_talk_not_that_much", {{"daroz", 'T', "* (It doesn't bother me THAT much.)"}}, {"I'm not#a dream", "Your friends#are real", "Sucks to#be you"}};
const Talk greeting_card = {"closet_talk_card",
                            {{"daroz", '8', "* Pff!^1 You said that like a greeting card!"}, {"daroz", 'Q', "* With a kitten on it.^1 In a teacup."}}};
const Talk two_friends = {"closet_talk_two_friends",
                          {{"daroz", '3', "* Says Rova.^1 Who has two friends."}, {"daroz", 'L', "* And one of 'em is reading a crate."}}};
const Talk thanks = {"closet_talk_thanks", {{"daroz", 'N', "* ...Thanks for asking^1, or whatever."}, {"duzazi", '5', "* (It's a very interesting crate.)"}}};

// --- Duzazi ------------------------------------------------------------------------------------------------------------------------------

const Talk how_is_he = {"closet_talk_duzazi",
                        {{"duzazi", '9', "* ...Me?"},
                         {"duzazi", 'X', "* I jumped on a raft.^1 I played the tambourine.^1 I was a surfboard!"},
                         {"duzazi", 'a', "* And Rova's mother is asleep in a glass ball."}}};
const Talk forgot_it_all = {
    "closet_talk_forgot", {{"duzazi", 'D', "* For a moment^1, I forgot about everything."}}, {"It's fine to#take it easy", "Stay on#task"}};
const Talk easy = {"closet_talk_easy", {{"duzazi", 'O', "* Then I'll take it easy.^1 Very carefully."}}};
const Talk on_task = {"closet_talk_on_task", {{"duzazi", '4', "* Yes.^1 No more rounds.^1 Not even a small one."}}};
const Talk the_festival = {"closet_talk_festival",
                           {{"duzazi", '2', "* When you're home^1, there will be your Festival."},
                            {"duzazi", '8', "* Everything on a stick^1, Daroz says.^1 And a guy with a tuba."},
                            {"duzazi", 'Q', "* Would you buy her something there?^1 Whatever smells best."}}};
const Talk from_me = {
    "closet_talk_from_me", {{"duzazi", 'Q', "* And tell her that it was from me?"}}, {"I'm not going#with her", "I'll say it's#from me", "Of course"}};
const Talk still_a_stick = {"closet_talk_from_rova", {{"duzazi", 'X', "* ...She'd still get the stick.^1 That's what matters."}}};
const Talk a_little = {"closet_talk_of_course", {{"duzazi", 'O', "* Then I'll have been there^1, a little."}}};
const Talk with_whom = {"closet_talk_with_whom",
                        {{"duzazi", 'L', "* Oh!"}, {"duzazi", 'K', "* But then^1, whom are you going with?"}},
                        {"Zideza", "You or#nobody", "Dazaze", "Not going"}};
const Talk with_zideza = {"closet_talk_zideza", {{"duzazi", '2', "* How nice!^1 Do bring two pencils.^1 She'll want to lend you one."}}};
const Talk zideza_is_quiet = {"closet_talk_zideza_quiet", {{"duzazi", '6', "* Daroz says that she's been very quiet.^1 Let HER choose the stick."}}};
const Talk with_duzazi = {"closet_talk_you", {{"duzazi", 'D', "* ..."}, {"duzazi", 'b', "* Then win me something small.^1 It has to fit in here."}}};
const Talk with_dazaze = {"closet_talk_dazaze", {{"duzazi", 'J', "* The one who looks at ceilings?^1 There isn't one^1, outside!"}}};
const Talk with_nobody = {"closet_talk_nobody", {{"duzazi", '3', "* But Rova!^1 The STICKS!"}}};

}  // namespace

struct obj_room_puzzle_closet_1a : Object<obj_room_puzzle_closet_1a, obj_story_scene> {
    bool due() const override { return global::flag[flag_closet_talk] == 0; }
    bool ready() override { return global::interact == 0 && the<obj_mainchara>()->x >= walks_in; }

    void play() override {
        daroz_wanders_off();
        ask(whom, flag_closet_talk, {[this] { talk_to_daroz(); }, [this] { talk_to_duzazi(); }, [] { c_say(she_will_say); }});
        they_go_on();
    }

private:
    // What Rova says is remembered: the answer's place, from 1 on.
    static void ask(const Talk& question, Flag flag, const std::vector<std::function<void()>>& replies) {
        std::vector<std::function<void()>> answers;
        for (std::size_t i = 0; i < replies.size(); i++)
            answers.emplace_back([=] {
                c_script([=] { global::flag[flag] = static_cast<double>(i + 1); });
                replies[i]();
            });
        c_ask(question, answers);
    }
    static std::function<void()> reply(const Talk& talk) {
        return [&talk] { c_say(talk); };
    }

    void daroz_wanders_off() const {
        c_msgside("bottom");
        cast.daroz_actor->x += 44, cast.duzazi_actor->x += 84;  // as they came in
        c_wait(12);
        c_sel(cast.duzazi);
        c_walkdirect(500, floor_y + 8, 20);
        c_sel(cast.daroz);
        c_walkdirect_wait(290, floor_y, 50);
        c_facing("u");
        c_wait(20);
        c_say(looks_around);
        c_walkdirect_wait(daroz_x, floor_y, 50);
        c_facing("l");
        c_wait(20);
        c_sel(cast.duzazi);
        c_facing("r");
        c_sel(cast.rova);
        c_facing("l");
        c_say(good_moment);
    }

    void talk_to_daroz() const {
        c_sel(cast.rova);
        c_walkdirect_wait(daroz_x + 80, floor_y, 70);
        c_sel(cast.duzazi);
        c_facing("u");
        c_sel(cast.daroz);
        c_wait(10);
        c_facing("r");
        c_say(how_are_you);
        c_facing("l");
        c_wait(20);
        ask(not_that_much, flag_closet_daroz, {reply(greeting_card), reply(greeting_card), reply(two_friends)});
        c_facing("r");
        c_say(thanks);
    }

    void talk_to_duzazi() const {
        c_sel(cast.duzazi);
        c_emote("!", 20);
        c_wait(24);
        c_say(how_is_he);
        ask(forgot_it_all, flag_closet_duzazi, {reply(easy), reply(on_task)});
        c_wait(20);
        c_say(the_festival);
        ask(from_me, flag_festival_treat,
            {[] {
                 const Talk& zideza = scr_sideb_get_phase() > 0 ? zideza_is_quiet : with_zideza;
                 ask(with_whom, flag_festival_with, {reply(zideza), reply(with_duzazi), reply(with_dazaze), reply(with_nobody)});
             },
             reply(still_a_stick), reply(a_little)});
    }

    void they_go_on() const {
        c_wait(15);
        c_sel(cast.daroz);
        c_facing("r");
        c_actormoveparty(30);
        c_wait(31);
        c_party_back();
    }
};
