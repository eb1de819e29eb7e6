// Tests which text answers for a figure or a thing, and whether the player is free afterwards.
#include "overworld/answers/says.hpp"

#include <doctest/doctest.h>

#include <regex>

#include "core/globals.hpp"
#include "flags/earlier_chapters.hpp"
#include "overworld/answers/npc_facing.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/readables.hpp"
#include "party/party.hpp"
#include "tests/frame.hpp"
#include "tests/game.hpp"
#include "tests/sources.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"

// Sends things of different kinds through scr_interact and reads from the globals which text
// opened and whether the player can move. The constants below are rows for one test room, found by
// tag, picture, save point or room alone, and the first two tests try them on freshly made things.
// The last two tests look at the game itself: they compare the tags in its room files and
// conditions with the texts and figures that should exist for them.
struct obj_savepoint;

namespace {

const Room here("room_test");
const Talk cook = {"says_test_cook", {"* Soup."}}, again = {"says_test_again", {"* Soup again."}};
const Talk pot = {"says_test_pot", {"* A pot."}}, others = {"says_test_others", {"* A kitchen."}}, ask = {"says_test_ask", {"* Salt?"}, {"Yes", "No"}};

// A talked of 0 gives the first text, any other value the second. Every case asks a newly made
// thing once, so "* Soup." is what they expect.
const Says cooks{here, "cook", [](Addressable&, int talked) -> Reply { return talked ? again : cook; }};
const Says pots{here, Sprite("spr_test4"), pot};
const Says salt{here, "salt", 99001};
// The number has to be the one that the row for "salt" names, since that is what joins the two.
// Choice 0 leads to the pot's text, the other choice ends the talk.
const Dialogue salted{99001, ask, [](int choice) -> Reply { return choice ? nothing : Reply(pot); }};
const Says radio{here, "radio", nothing};
// Unlike the radio's nothing, a scene keeps the player held although no text box opens.
const Says oven{here, "oven", scene};
const Says counter{here, "counter", [](Addressable&, int) -> Reply {
                       // The counter has no text itself and borrows the one of whichever thing
                       // carries the tag "cook".
                       for (obj_readable_room1& it : each<obj_readable_room1>())
                           if (it.extflag == "cook") return answer_by(it);
                       return nothing;
                   }};
// With neither tag nor picture, this row answers when no closer one fits, as for the tag "none"
// with spr_test2.
const Says rest{here, others};
// The lambda below can't capture anything, so the test passes its choice through this variable.
bool light_is_special = false;
const Says light{here, save_point, [](Addressable&, int) -> Reply { return light_is_special ? Reply(pot) : nothing; }};

}  // namespace

TEST_CASE("which text answers for a thing: by its own words, tag, picture or room") {
    struct Case {
        const char* tag;
        const char* picture;
        const char* says;
        const char* heard;  // null: no text box
        bool is_free;
    };
    // The order of precedence shows where several rows fit: the first case has a known tag and a
    // known picture, and the tag wins; the fifth has the tag "cook" but its own words, and those
    // win.
    const Case cases[] = {{"cook", "spr_test4", "", "* Soup./%", false},
                          {"none", "spr_test4", "", "* A pot./%", false},
                          {"", "spr_test4", "", "* A pot./%", false},
                          {"none", "spr_test2", "", "* A kitchen./%", false},
                          {"cook", "", "says_test_pot", "* A pot./%", false},
                          {"salt", "", "", "* Salt?/", false},
                          {"radio", "", "", nullptr, true},
                          {"oven", "", "", nullptr, false},
                          {"counter", "", "", "* Soup./%", false}};
    for (const Case& it : cases) {
        CAPTURE(it.tag);
        CAPTURE(it.picture);
        TestWorld world;
        // The counter's row searches for this second thing; without it that case would find nobody
        // to answer.
        make<obj_readable_room1>()->extflag = "cook";
        const Ref<obj_readable_room1> asked = make<obj_readable_room1>();
        asked->extflag = it.tag;
        asked->sprite = Sprite(it.picture);
        asked->says = it.says;
        scr_interact(asked);
        CHECK(d_ex() == (it.heard != nullptr));
        if (it.heard) CHECK(global::msg[0] == it.heard);
        CHECK((global::interact == 0) == it.is_free);
        // Whether the player is free must still hold some frames later, not just right after the
        // question.
        world.run(3);
        CHECK((global::interact == 0) == it.is_free);
        global::interact = 0;
    }
}

TEST_CASE("with Zideza in the party, save points without a text of their own have one, too") {
    struct {
        int companion;
        bool special;
        const char* heard;
    } const cases[] = {{who::zideza, true, "* A pot./%"}, {who::zideza, false, "* You and Zideza were filled with power./%"}, {who::daroz, false, nullptr}};
    for (const auto& it : cases) {
        TestWorld world;
        globals::reset();
        global::flag[flag_frost_progress] = 5;
        global::party = {who::rova, it.companion, who::nobody};
        light_is_special = it.special;
        // obj_savepoint is merely declared here, so its reference is converted by way of the
        // handle.
        scr_interact(Ref<obj_interactable>(make<obj_savepoint>().handle()));
        CHECK(d_ex() == (it.heard != nullptr));
        if (it.heard) CHECK(global::msg[0] == it.heard);
        globals::reset();
    }
}

// If a tag were spelt in two ways, its figure would have no text of its own, and the text would have no figure.
TEST_CASE("each tag in a room has a text in the place's talks.cpp") {
    const Game game;
    const Type* const asked[] = {&type_of<obj_npc_room>(), &type_of<obj_npc_room_animated>(), &type_of<obj_npc_facing>(), &type_of<obj_npc_sign>(),
                                 &type_of<obj_readable_room1>()};
    int tags = 0;
    for (const Room room : world::rooms())
        for (const Placement& it : read_room(world::room_file(room)).placements) {
            if (std::ranges::find(asked, Type::named(it.type)) == std::end(asked)) continue;
            const auto field = [&](std::string_view name) {
                const auto found = std::ranges::find(it.fields, name, &std::pair<std::string, Value>::first);
                return found == it.fields.end() ? "" : text_of(found->second);
            };
            // Things with words of their own need no row for their tag and are passed over.
            if (const std::string tag = field("extflag"); !tag.empty() && field("says").empty()) {
                CHECK_MESSAGE(has_words(room, tag, Sprite(field("sprite"))), world::room_name(room), ": the tag '", tag,
                              "' has no text in the place's talks.cpp");
                tags++;
            }
        }
    // Guards against a loop that finds nothing and so passes without checking.
    CHECK(tags > 100);
}

TEST_CASE("each tag that a condition compares belongs to a figure or a thing") {
    std::string code, rooms;
    for (const SourceFile& file : game_code()) code += file.text;
    for (const auto& file : std::filesystem::directory_iterator("assets/rooms")) rooms += text_of_file(file);
    const std::regex condition(R"(extflag [=!]= ("\w+"))");
    // The quotes belong to the captured tag, so a search for "cook" doesn't hit a longer word.
    std::map<std::string, int> asked;
    for (std::sregex_iterator it(code.begin(), code.end(), condition), end; it != end; ++it) asked[(*it)[1]]++;
    for (const auto& [tag, times] : asked) {
        int written = 0;
        // Counts every place where the quoted tag stands in the code, comparisons included. More
        // places than comparisons means that some code also writes the tag, for example to give it
        // to a figure.
        for (std::size_t at = code.find(tag); at != code.npos; at = code.find(tag, at + 1)) written++;
        // Room files may have the tag without quotes: substr turns the six characters of "cook"
        // with its quotes into the four between them.
        const bool is_in_room = rooms.find(tag) != rooms.npos || rooms.find("extflag=" + tag.substr(1, tag.size() - 2)) != rooms.npos;
        CHECK_MESSAGE((is_in_room || written > times), "no figure or thing has the tag ", tag);
    }
    CHECK(asked.size() > 20);  // else the regular expression no longer matches
}
