// Things that fell into the couch and grew there. Their texts say what they were.
#include "core/globals.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/scenery/scenery.hpp"
#include "party/party.hpp"
#include "pictures/couch.hpp"
#include "pictures/couch_tall.hpp"
#include "pictures/shapes.hpp"
#include "text/talk.hpp"

#include <span>

namespace {

// The texts of each kind of thing. The first one that the player examines has the first text, and so on. If there are more things, they repeat the last text.
const Talk coins[] = {{"lost_coin", {"* (It's a coin as tall as you.)", "* (You can't afford to pick it up.)"}},
                      {"lost_coin_2", {"* (Another coin.^1 The face on it looks past you.)"}},
                      {"lost_coin_3", {"* (It's a coin.^1 Heads.)", "* (You lose.^1 You didn't even know you were playing.)"}},
                      {"lost_coin_4", {"* (It's a coin from a country you've never heard of.)", {"daroz", 'K', "* Then I'm rich there^1, right?"}}},
                      {"lost_coin_5", {"* (It's a coin.^1 Somebody got a parking ticket because of it.)"}},
                      {"lost_coin_6",
                       {"* (It's a coin.)",
                        {"duzazi", 'O', "* I made a wish when we passed it."},
                        {"daroz", 9, "* What'd you wish for?"},
                        {"duzazi", 'D', "* ...That nobody would ask."}}},
                      {"lost_coin_7", {"* (It's a coin that was bitten.)", {"daroz", 0, "* It wasn't chocolate."}}},
                      {"lost_coin_8", {"* (It's a coin.^1 Tails.)", "* (You flip it.^1 You'd like to flip it.^1 It's as big as a door.)"}},
                      {"lost_coin_9", {"* (It's a coin.^1 You know each other by now.)"}}};
// Nobody from the party speaks in these, so none is ever skipped: five buttons give the five texts
// in order, and a sixth repeats lost_button_5. Bone buttons draw from this list too, and count
// along with the others.
const Talk buttons[] = {{"lost_button", {"* (It's a button.^1 Somewhere^1, a coat has been open for years.)"}},
                        {"lost_button_2", {"* (It's a button with four holes.)", "* (One for each eye.)"}},
                        {"lost_button_3", {"* (It's a button.^1 You press it.)", "* (Nothing happens.^1 It's that kind of button.)"}},
                        {"lost_button_4", {"* (It's the spare button.)", "* (There's still some sweater on it.)"}},
                        {"lost_button_5", {"* (It's a button.^1 Enough of them^1, and there would be a coat.)"}}};
// The blue ones are a kind of their own with their own count, so examining ordinary buttons
// doesn't use these up.
const Talk blue_buttons[] = {{"lost_blue_button", {"* (It's a teddy bear's eye.)", "* (The bear wears a patch now.^1 He tells people it was pirates.)"}},
                             {"lost_blue_button_2", {"* (It's a blue button.^1 It popped off when somebody laughed too hard.)"}},
                             {"lost_blue_button_3", {"* (It's a blue button.^1 It insists it's navy.)"}}};
// The order matters: lost_spring_6 counts to six and stands sixth. lost_spring_7 is the one that
// repeats, so it has to fit any number of further springs.
const Talk springs[] = {{"lost_spring", {"* (It's a spring from the couch.)", "* (It's been waiting years to jump out at somebody.)"}},
                        {"lost_spring_2", {"* (It's a spring.^1 You sit on it^1, out of habit.^1 OW.)"}},
                        {"lost_spring_3", {"* (Another spring.^1 That explains the couch.)"}},
                        {"lost_spring_4", {"* (It's a spring.^1 It says BOING^1, very quietly.)"}},
                        {"lost_spring_5", {"* (It's a spring.)", {"daroz", 7, "* If I jump on it^1- "}, {"duzazi", 3, "* Please don't jump on it!"}}},
                        {"lost_spring_6", {"* (It's a spring.^1 That makes six.^1 What is that couch standing on?)"}},
                        {"lost_spring_7", {"* (It's a spring.^1 You've lost count.)"}}};
// The first text needs Daroz. Without her, the first battery examined gives lost_battery_2 and the
// next one lost_battery_3.
const Talk batteries[] = {
    {"lost_battery", {"* (It's a battery.^1 It hums.)", {"daroz", 'K', "* Don't lick it.^1 Trust me."}}},
    {"lost_battery_2", {"* (It's a battery.^1 One end is positive.)", "* (The other isn't so sure.)"}},
    {"lost_battery_3", {"* (It's a battery out of a toy that wouldn't stop singing.)", "* (This was no accident.)"}},
    {"lost_battery_4", {"* (It's a battery.^1 \"Not included\"^1, it says.)", "* (Somewhere^1, a toy robot has been standing since a birthday.)"}},
    {"lost_battery_5", {"* (An empty battery.)", "* (It says it's only resting.)"}}};
// The third text answers the first, so keep them in this order. Without Daroz both are skipped:
// the count goes from 0 to 1 and gives lost_pencil_2, then from 2 to 3 and gives lost_pencil_4,
// which repeats from there on.
const Talk pencils[] = {{"lost_pencil", {"* (It's a pencil^1, chewed at the top.)", {"daroz", 0, "* ...Wasn't me."}}},
                        {"lost_pencil_2", {"* (It's a pencil.^1 Somebody wrote \"HOMEWRK\" on it and gave up.)"}},
                        {"lost_pencil_3", {"* (It's a pencil^1, chewed all over.)", {"daroz", 'L', "* Okay^1, THAT one was me."}}},
                        {"lost_pencil_4", {"* (It's a pencil from a bank.^1 It got away from its chain.)"}}};
const Talk cassettes[] = {{"lost_cassette", {"* (It's a cassette.^1 \"SONGS FOR THE CAR\".)", "* (There is no car.)"}},
                          {"lost_cassette_2", {"* (It's a cassette.^1 \"DO NOT ERASE\".)", "* (Somebody taped a cooking show over it.)"}},
                          {"lost_cassette_3", {"* (It's a cassette.^1 Somebody wound it back with a pencil.)", "* (Only old people know why.)"}},
                          {"lost_cassette_4", {"* (It's a cassette.^1 \"LEARN TO WHISTLE 2\".)", "* (Part 1 must have gone well.)"}}};
// The first three build on each other, each showing the same three, and have to stay in sequence.
// With no speakers in them, none of them can be skipped.
const Talk dice[] = {{"lost_die", {"* (It's a die.^1 It shows a three.)", "* (Upstairs^1, somebody has needed that three since March.)"}},
                     {"lost_die_2", {"* (It's a die.^1 It shows a three^1, too.)", "* (Whoever rolled it said it fell off the table.)"}},
                     {"lost_die_3", {"* (It's a die.^1 Three again.)", "* (You hear shouting from upstairs.^1 \"That COUNTS!\")"}},
                     {"lost_die_4", {"* (It's a die.^1 You'd need a hill to roll it.)"}}};
const Talk remotes[] = {{"lost_remote", {"* (It's the remote control.)", "* (A whole family once looked for this.)"}},
                        {"lost_remote_2", {"* (It's the OTHER remote control.)", "* (The one that turns on what the other one turns off.)"}},
                        {"lost_remote_3", {"* (It's a remote control without a television.)", "* (It points at you^1, hopefully.)"}}};
const Talk glasses[] = {{"lost_glasses", {"* (Cardboard glasses^1, one red eye and one blue.)", "* (Without them^1, you're flat.)"}},
                        {"lost_glasses_2", {"* (Another pair of glasses.)", "* (With both of them on^1, you would see the day after tomorrow.)"}}};
// With a single text the count stays at 0, and every spool would say the same.
const Talk spools[] = {{"lost_spool", {"* (It's a spool.^1 Its thread leads away from here.)", "* (Daroz has one end of it on her boot.^1 Don't tell her.)"}}};
const Talk clocks[] = {{"lost_clock", {"* (It's a clock.^1 It blinks 12:00.)", "* (It was right at lunch.)"}}};
// Only lost_sock_5 has speakers, and it needs both of them; if either is missing, the fifth sock
// goes straight on to lost_sock_6.
const Talk socks[] = {{"lost_sock", {"* (It's the other sock.)"}},
                      {"lost_sock_2", {"* (It's the other other sock.)"}},
                      {"lost_sock_3", {"* (It's a sock.^1 It walked here by itself.)"}},
                      {"lost_sock_4", {"* (It's a sock with a hole.)", "* (You put your arm through it.^1 Now you have a sleeve.)"}},
                      {"lost_sock_5", {"* (It's a sock.)", {"duzazi", 'J', "* Should we tell somebody?"}, {"daroz", 'K', "* Who^1, the foot?"}}},
                      {"lost_sock_6", {"* (A sock^1, on the run.)", "* (You never saw it.)"}}};
// The last two belong together, as the second ace is the point of the joke. The fourth text also
// repeats, and "another one" still fits then.
const Talk cards[] = {{"lost_card", {"* (It's a playing card^1, fast asleep.)"}},
                      {"lost_card_2", {"* (It's a playing card.)", "* (Somebody upstairs has been cheating without it.)"}},
                      {"lost_card_3", {"* (It's the ace of hearts.)", "* (Somebody upstairs has been bluffing with it for years.)"}},
                      {"lost_card_4", {"* (It's the ace of hearts.^1 Another one.)", "* (So THAT'S how they play up there.)"}}};
// Daroz speaks in the first four. Without her the count runs from 0 straight to 4, so even the
// first piece of popcorn gives lost_popcorn_5, which has no speaker and can follow anything.
const Talk popcorn[] = {
    {"lost_popcorn", {"* (It's a piece of popcorn as big as a loaf of bread.)", {"daroz", 'Q', "* ...How long does popcorn keep?"}}},
    {"lost_popcorn_2", {"* (It's popcorn.^1 There's a bite in it that wasn't there a second ago.)", {"daroz", 'K', "* Butter.^1 Classic."}}},
    {"lost_popcorn_3", {"* (It's popcorn.)", {"duzazi", 'M', "* Daroz^1, that has been on the floor."}, {"daroz", 7, "* It's a COUCH.^1 There IS no floor!"}}},
    {"lost_popcorn_4", {"* (It's popcorn.)", {"daroz", 9, "* I'm only LOOKING at it."}}},
    {"lost_popcorn_5", {"* (It's popcorn.)", "* (There's always one more.)"}}};
// These are for the picture of a heap, spr_couch_coins. Single coins have another picture, another
// list and another count.
const Talk heaps[] = {{"lost_coins", {"* (It's a heap of coins.)", "* (Whoever naps on this couch pays.)"}},
                      {"lost_coins_2", {"* (It's a heap of coins^1, warm from all the sitting.)"}},
                      {"lost_coins_3", {"* (Another heap of coins.)", {"daroz", 'K', "* Couches are RICH."}}},
                      {"lost_coins_4", {"* (It's a heap of coins.^1 Somebody is saving up for a cushion.)"}}};
const Talk jars[] = {{"lost_jar", {"* (It's a jam jar.^1 Inside^1, the light is on.)", "* (You knock.^1 Somebody knocks back.)"}}};
const Talk earphones[] = {{"lost_earphone", {"* (It's an earphone^1, as tall as a street lamp.)", "* (It plays the left half of a song.)"}},
                          {"lost_earphone_2", {"* (It's the other earphone.)", "* (So THAT'S how it ends.)"}}};
const Talk bulbs[] = {{"lost_bulb", {"* (It's a light from a Christmas tree.)", "* (Nobody has told it that it's over.)"}}};
// A thing that is lit and the same thing gone dark have different pictures and are therefore
// separate kinds. The same goes for the candles, moons and glow sticks below.
const Talk dark_bulbs[] = {{"lost_bulb_off", {"* (It's a light from a Christmas tree.)", "* (Because of this one^1, all the others went out.)"}}};
// The middle text needs Daroz; without her, the second candle gives lost_candle_3.
const Talk candles[] = {{"lost_candle", {"* (It's a birthday candle.^1 It has been four^1, five and six.)"}},
                        {"lost_candle_2", {"* (It's a birthday candle.)", {"daroz", 9, "* If I blow^1, do I get a cake?"}}},
                        {"lost_candle_3", {"* (It's a candle.^1 It has dripped on everybody^1, once.)"}}};
const Talk dark_candles[] = {{"lost_candle_out", {"* (It's a birthday candle^1, blown out.)", "* (You make a wish.^1 It's taken.)"}}};
// The third text is the one that repeats, so any further moon just says good night.
const Talk moons[] = {{"lost_moon", {"* (It's the moon from a nursery.^1 It says \"good night\".)"}},
                      {"lost_moon_2", {"* (The moon says \"good night\".)", {"duzazi", 'H', "* Good night!"}, {"daroz", 'K', "* Don't.^1 It never stops."}}},
                      {"lost_moon_3", {"* (Good night.)"}}};
const Talk dark_moons[] = {{"lost_moon_off", {"* (This moon is asleep.)", "* (It said \"good night\" so often that it worked.)"}}};
const Talk glow_sticks[] = {{"lost_glowstick", {"* (It's a glow stick^1, bent at a concert.)", "* (It still waves at slow songs.)"}},
                            {"lost_glowstick_2", {"* (It's a glow stick.^1 It was so close that the singer sweated on it.)"}}};
const Talk dark_glow_sticks[] = {{"lost_glowstick_off", {"* (It's a glow stick that went home before the encore.)"}}};
const Talk mirrors[] = {{"lost_mirror", {"* (It's a mirror from a dressing room.)", "* (You make your scariest face.^1 It's the one you had.)"}},
                        {"lost_mirror_2", {"* (It's a mirror.)", {"daroz", 'A', "* Hey^1, good-looking."}, {"duzazi", 'E', "* Oh!^1 Thank you!"}}}};
const Talk forks[] = {{"lost_fork", {"* (It's a fork.^1 Eating on the couch was forbidden.)", {"daroz", 'K', "* Respect."}}}};
const Talk spoons[] = {{"lost_spoon", {"* (It's a spoon as tall as a house.^1 The far television shines in it.)", {"daroz", 2, "* Imagine the pie."}}}};
const Talk torches[] = {
    {"lost_torch", {"* (It's a flashlight.^1 Somebody looked for the remote control with it.)", "* (Then they looked for the flashlight.)"}}};

// The place of a pair in this table is the kind, which is also the index into lost_things_told.
// The spans only point to the arrays above, which live as long as the program. Each list needs at
// least one text, because next_text reads an entry without asking whether there is one, and each
// picture should be listed once, because create makes a text for every match.
const std::pair<Sprite, std::span<const Talk>> things[] = {
    {spr_couch_coin, coins},
    {spr_couch_button, buttons},
    {spr_couch_button_blue, blue_buttons},
    {spr_couch_spring, springs},
    {spr_couch_battery, batteries},
    {spr_couch_pencil, pencils},
    {spr_couch_cassette, cassettes},
    {spr_couch_die, dice},
    {spr_couch_remote, remotes},
    {spr_couch_glasses, glasses},
    {spr_couch_spool, spools},
    {spr_couch_clock, clocks},
    {spr_couch_sock, socks},
    {spr_couch_card, cards},
    {spr_couch_popcorn, popcorn},
    {spr_couch_coins, heaps},
    {spr_couch_jar, jars},
    {spr_couch_torch, torches},
    {spr_couch_bud, earphones},
    {spr_couch_bulb, bulbs},
    {spr_couch_bulb_off, dark_bulbs},
    {spr_couch_candle, candles},
    {spr_couch_candle_out, dark_candles},
    {spr_couch_moon, moons},
    {spr_couch_moon_off, dark_moons},
    {spr_couch_glowstick, glow_sticks},
    {spr_couch_glowstick_off, dark_glow_sticks},
    {spr_couch_mirror, mirrors},
    {spr_couch_fork, forks},
    {spr_couch_spoon, spoons},
};

// True if everyone who speaks in the talk is in the party.
bool all_here(const Talk& talk) {
    // Lines without a speaker, such as those in parentheses, match neither name and so are never
    // missing.
    const auto missing = [](const Talk::Line& line) {
        return (line.who == "daroz" && !scr_havechar(who::daroz)) || (line.who == "duzazi" && !scr_havechar(who::duzazi));
    };
    // A single line by somebody absent rules out the whole talk, while a talk without any speakers
    // always passes.
    return std::none_of(talk.all_lines().begin(), talk.all_lines().end(), missing);
}

}  // namespace

namespace global {
// Sized by the table, so that a new kind gets its count, starting at 0, without a change here. The
// count belongs to the kind and not to one object: two coins in different places share it.
std::array<int, std::size(things)> lost_things_told{};  // for each kind: index of the next text
GLOBALS(lost_things_told)
}  // namespace global

// The text is chosen when the player first examines the thing and not when the thing is made. That
// is why the order of the texts follows the player's path and not the order of the objects in the
// room.
struct obj_lost_thing_text : Object<obj_lost_thing_text, obj_readable_room1> {
    std::size_t kind = 0;

    void addressed() override {
        // The name is kept in says, so the choice is made once per thing. If the player examines
        // coin A, coin B and then A again, A repeats its first text and the count stays at 2. It
        // has to be set before the parent's method runs, which works with what says holds.
        if (says.empty()) says = next_text().name();
        Parent::addressed();
    }

private:
    const Talk& next_text() const {
        // kind is set by obj_lost_thing right after it makes this object. Until then it is 0, the
        // coins.
        const std::span<const Talk> talks = things[kind].second;
        // A reference, so that the changes below go into the global count. The loop passes over
        // texts whose speakers aren't all here, but stops at the last one without checking it, so
        // there is always something to say. The count only goes up: a text that was passed over
        // isn't offered again when the friend is back.
        int& told = global::lost_things_told[kind];
        while (static_cast<std::size_t>(told) + 1 < talks.size() && !all_here(talks[static_cast<std::size_t>(told)])) told++;
        // Taken before the count moves on. It refers to an entry of the constant arrays and not to
        // a copy, so it stays valid after the return.
        const Talk& next = talks[static_cast<std::size_t>(told)];
        // Stops at the last index, which makes the last text repeat and keeps the count in range:
        // with 5 texts it goes 0, 1, 2, 3, 4 and then stays at 4.
        if (static_cast<std::size_t>(told) + 1 < talks.size()) told++;
        return next;
    }
};

// The scenery itself only shows the picture. For a picture that is listed in things, it puts an
// obj_lost_thing_text of the same size over itself, and that one answers the player.
struct obj_lost_thing : Object<obj_lost_thing, obj_scenery> {
    void create() override {
        Parent::create();
        // Variants without a list of their own borrow one: the bone button counts as a button and
        // the flat coin as a coin. Only the search uses this; the thing keeps its own picture.
        const Sprite like = sprite == spr_couch_button_bone ? spr_couch_button : sprite == spr_couch_coin_flat ? spr_couch_coin : sprite;
        for (std::size_t kind = 0; kind < std::size(things); kind++) {
            // If no entry matches, no text is made, and the thing is scenery that can't be
            // examined.
            if (things[kind].first != like) continue;
            const Ref<obj_lost_thing_text> text = make<obj_lost_thing_text>(x, y);
            text->kind = kind;
            // Stretches the text's area to the size of the thing. If the shape were 20 wide and
            // the thing 60, xscale would be 3. The size comes from the thing as it is at this
            // moment, so a later change of its scale wouldn't reach the text.
            text->xscale = width() / draw::sprite_width(shape_area);
            text->yscale = height() / draw::sprite_height(shape_area);
        }
    }
};
