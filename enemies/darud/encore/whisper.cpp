// Hints from friends. After three rounds Duzazi whispers from his ball what would help, a little louder each round, until Daroz yells it.
#include "battle/heroes/heroes.hpp"
#include "battle/state.hpp"
#include "core/colours.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "enemies/darud/encore/host.hpp"
#include "enemies/vezuroror/vezuroror.hpp"
#include "text/captions.hpp"

namespace {

constexpr int whispers_after = 3;  // rounds

// Indexed by loudness, from a grey murmur to a yell that shakes. The hint lists below take their
// length from this table, so a new voice needs a new text in both.
constexpr struct {
    std::string_view who;
    double size;
    Colour ink;
    double shakes = 0;  // pixels
} voices[] = {{"duzazi", 1, rgb(180, 180, 200)}, {"duzazi", 1, colour::white}, {"duzazi", 2, colour::white}, {"daroz", 3, rgb(255, 150, 190), 2}};

constexpr std::array<Text, std::size(voices)> at_his_nose{{{"(Sharpshoot... at his nose...)", "encore_whisper_nose_1"},
                                                           {"(No, HIS nose. The long one.)", "encore_whisper_nose_2"},
                                                           {"Sharpshoot!#At his NOSE!", "encore_whisper_nose_3"},
                                                           {"SHOOT#HIS NOSE!", "encore_whisper_nose_4"}}},
    the_off_button{{{"(The OFF button...)", "encore_whisper_off_1"},
                    {"(It takes all the TP we can get.)", "encore_whisper_off_2"},
                    {"All our TP!#The OFF button!", "encore_whisper_off_3"},
                    {"TURN#HIM OFF!", "encore_whisper_off_4"}}};
constexpr Text once_more{"(Once more. He's getting tired.)", "encore_whisper_resist"};

}  // namespace

struct obj_encore_whisper : Object<obj_encore_whisper> {
    Text words{};
    std::size_t loudness = 0;

    obj_encore_whisper() { depth = -100; }
    void draw() override {
        constexpr double beside_friend = 105, at_mouth = 22;
        // The whisper is made before the menu opens, so it waits unseen until then; once it has
        // been shown, leaving the menu destroys it. Each round thus makes its own.
        if (!scr_isphase(Phase::menu)) return was_heard ? destroy() : void();
        was_heard = true;
        const auto& [who, size, ink, shakes] = voices[loudness];
        const Ref<obj_heroparent> friend_of_rova = battle_hero(who);
        // Without that friend in the battle nothing is drawn, but was_heard is already set, so the
        // object still goes away.
        if (!friend_of_rova) return;
        const draw::Keep keep;
        scr_loc_set_draw_font("main");
        draw::state().colour = ink;
        draw::state().alpha = clamp01(++timer / 10.0);
        // Two frames to one side, two to the other; only the last voice has a shake, of 2 pixels.
        const double jolt = timer % 4 < 2 ? shakes : -shakes;
        draw_text_transformed_outline(friend_of_rova->x + beside_friend + jolt, friend_of_rova->y + at_mouth, string_hash_to_newline_ex(words()), size, size);
    }

private:
    bool was_heard = false;
    int timer = 0;
};

void obj_darud_board4_enemy::let_friends_whisper() const {
    // Must come before the cast below: a negative difference would become a huge unsigned number
    // and pick the loudest voice.
    if (rounds < whispers_after) return;
    // Round 3 gives 0, round 4 gives 1, round 5 gives 2, and from round 6 on it stays at 3.
    const std::size_t loudness = std::min(static_cast<std::size_t>(rounds - whispers_after), std::size(voices) - 1);
    const Ref<obj_encore_whisper> whisper = make<obj_encore_whisper>();
    // A host who is alone gets the same quiet text in each round, since `once_more` has no louder
    // versions.
    whisper->loudness = partner() ? loudness : 0;
    whisper->words = !partner() ? once_more : (partner().as<obj_shadowman_enemy>() ? at_his_nose : the_off_button)[loudness];
}
