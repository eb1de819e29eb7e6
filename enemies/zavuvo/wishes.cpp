// The photos that Veradez asks for. On the show they come in order, and it has remarks about each.
#include "battle/outcomes.hpp"
#include "core/controls.hpp"
#include "core/keyboard.hpp"
#include "enemies/zavuvo/camera.hpp"
#include "engine/log.hpp"
#include "text/glyphs.hpp"
#include "text/messages.hpp"
#include "text/writer.hpp"

namespace {

struct Remark {
    Text first{"", ""}, then{"", ""};  // empty: one of its usual lines
};
// One row of the table below, which asked() indexes with the wish's number minus 1. The rows must
// therefore keep the order of Wish. A row without praise or blame falls back on the usual lines.
struct Asked {
    Text words;
    Remark praise{}, blame{};
    bool once_more = false;  // true: asks again when the photo fails for the first time
};

// Shared, because the smile and the tongue are each asked for twice, with different praise.
constexpr Text smile{"* Take a photo of Veradez's Smile!", "zavuvo_wish_smile"}, tongue{"* Take a photo of Dizura's tongue!", "zavuvo_wish_tongue"};
constexpr Remark smile_fails{{"Oh, a miserable&picture. This is a&mistake.", "zavuvo_smile_bad_1"},
                             {"Let us agree to&delete this&picture. Forever.", "zavuvo_smile_bad_2"}};

// clang-format off
constexpr Asked wishes[] = {
    {{"* Take a full-body photo of anyone!", "zavuvo_wish_anybody"},
     {{"The brilliant photo!&I can't believe&it's your first shoot!", "zavuvo_first_1"}, {"Now how about I &shoot... YOU?", "zavuvo_first_2"}},
     {{"Not in the mood&for the photo shoot?&Mmmm...", "zavuvo_mood_1"}, {"Then how about&I shoot... YOU?", "zavuvo_mood_2"}},
     true},
    {smile,
     {{"Ooo la la. Was my&smile always so&beautiful?", "zavuvo_smile_1"}, {"The camera added&10 pounds of pure&happiness to my&teeth...", "zavuvo_smile_2"}},
     smile_fails,
     true},
    {tongue,
     {{"Ooo la la. The&exquisite Dizura&for our collection.", "zavuvo_tongue_1"}, {"How about a fashion&photo with the little&monogram boy later?", "zavuvo_tongue_2"}},
     {{"Ooo la la. We&will have to do&the re-take.", "zavuvo_tongue_bad_1"}, {"Dizura, keep doing&stretches to keep&your tongue warmed-up.", "zavuvo_tongue_bad_2"}},
     true},
    {{"* Take a photo of an explosion! Time it right!", "zavuvo_wish_explosion"},
     {{"Ah, the beautiful&wildlife photo of&the Daroz in her&natural environment...", "zavuvo_wild_1"}, {"Destruction,&Destruction,&Ah, it lights&my smile.", "zavuvo_wild_2"}},
     {{"Ah, the Rova has&failed the Toilet&Challenge.", "zavuvo_wild_bad_1"}, {"Ah... no, no,&I blame the&lighting...", "zavuvo_wild_bad_2"}},
     true},
    {{"* Take a photo of Duzazi!", "zavuvo_wish_duzazi"},
     {{"Ooo la la. The&Duzazi!&I would recognize&that silhouette...", "zavuvo_duzazi_good_1"}, {"Well, I would&recognize it &multiple places,&I suppose.", "zavuvo_duzazi_good_2"}},
     {{"Ooo la la. Rova,&don't you recognize&The Duzazi, your&dear companion,&your friendship,&little flossy boy,&the bimbito.", "zavuvo_duzazi_bad_1"}, {"Me neither.", "zavuvo_duzazi_bad_2"}},
     true},
    {smile,
     {{"Ohhh, so beautiful!&I save the picture,&I save the picture.", "zavuvo_smile_3"}, {"It's my new &background,&it's my new&foreground.", "zavuvo_smile_4"}},
     smile_fails},
    {tongue,
     {{"Ohh, little monogram&boy, he jumps and&jumps.", "zavuvo_tongue_3"}, {"A perfect photo of&a little joy.&I rate it E10+.", "zavuvo_tongue_4"}},
     {{"Ohhh, the picture.&I save the picture!", "zavuvo_tongue_bad_3"}, {"Ohh, the picture.&I delete the picture!", "zavuvo_tongue_bad_4"}}},
    {{"* Take a photo of all the heroes together!", "zavuvo_wish_family"}},
    {{"* Take a photo of Veradez's best pose!", "zavuvo_wish_pose"}},
    {{"* Take a photo of whoever pops out!", "zavuvo_wish_pipes"}},
    {{"* Take a photo of the shy one behind the palms!", "zavuvo_wish_palms"}},
    {{"* Take a photo of the shots! All of them!", "zavuvo_wish_volley"}},
    {{"* Take a photo of the fireworks!", "zavuvo_wish_fireworks"}},
    {{"* Take a photo of a surprise guest!", "zavuvo_wish_guests"}},
    {{"* Take a portrait! Nobody move!", "zavuvo_wish_blink"}},
};
// clang-format on
const Asked& asked(Wish wish) { return wishes[static_cast<std::size_t>(wish) - 1]; }

// Spoken in this order by adieu(), one balloon each. The second is picked out there by its place,
// so a line inserted before it would move the shift to another text.
constexpr Text goodbyes[] = {{"The most lovely photo!&My album, my heart are full.", "zavuvo_adieu_1"},
                             {"Normally,&my photos are&all grey...", "zavuvo_adieu_2"},
                             {"... but you've&turned my sky blue,&blue, BLUE!", "zavuvo_adieu_3"},
                             {"I forgive you!&Now, adieu!&In the name of", "zavuvo_adieu_4"},
                             {"... T H E   L O V E...", "zavuvo_adieu_5"}};

constexpr double wants_all_from = 80;  // percent of mercy

}  // namespace

// --- An ACT: the party gets the camera ---------------------------------------------------------------------------------------------------

Sequence obj_zavuvo_enemy::be_photographed(int frames_to_aim, bool power) {
    // Off the show the wish is drawn anew for each photo, before its words are looked up. Wishes
    // beyond family are left as they are.
    if (!amiabossfight && wish() <= Wish::family) photoactcount = static_cast<int>(chance::one_of({Wish::duzazi, Wish::tongue, Wish::smile}));
    // Set before the first wait. about_photo() reads and clears it, and takes it as the sign that
    // there was a photo to talk about.
    justusedcameraact = true;
    const std::string words = asked(wish()).words();
    // With partners the wish isn't spoken beforehand; it takes the place of the help text while
    // the player aims.
    const bool in_a_hurry = has_partners();
    if (!in_a_hurry) co_await says(words);

    // This wish has a sequence of its own, so no photo controller is made here.
    if (wish() == Wish::blink) co_return co_await portrait();

    make<obj_zavuvo_photo_controller>(x, y, [&](obj_zavuvo_photo_controller& camera) {
        camera.enemy = this;
        camera.powerphoto = power;
        camera.timer_duration = frames_to_aim;
    });
    const std::string help =
        substringargs(stringsetloc("* Press directions to aim!&* Press ~1 to take the photo!", "zavuvo_aim"), {scr_get_input_name(button::confirm)});
    msgset(0, in_a_hurry ? words : help);
    scr_battletext_default(*this);
    for (obj_writer& it : each<obj_writer>()) it.skipme = 1;
    while (exists<obj_zavuvo_photo_controller>()) co_await frames(1);
    // By now the controller is gone. What is still on screen has to be read before a goodbye may
    // open its balloon.
    co_await all_read();
    // Checked only now, so mercy gained during this ACT counts.
    if (amiabossfight && spareable()) co_await adieu();
}

Sequence obj_zavuvo_enemy::adieu() {
    for (const Text& line : goodbyes) {
        // Compares addresses, which works because `line` is a reference into the array; a copy
        // would never match. The balloon of the second line sits 5 pixels further left and 20
        // higher.
        const bool bows = &line == &goodbyes[1];
        balloon_opens(line(), bows ? -5 : 0, bows ? -20 : 0);
        co_await all_read();
    }
    leave_after_act();
}

// Keys 1 to 8 set the wish directly. step() calls this only in debug mode.
void obj_zavuvo_enemy::wish_by_key() {
    constexpr std::string_view names[] = {"free picture", "rotation easy", "dizura easy", "toilet explosion",
                                          "duzazi",       "rotation hard", "dizura hard", "family photo"};
    for (int which = 1; which <= static_cast<int>(std::size(names)); which++) {
        // Adding the number to '0' gives the key's character: 3 becomes '3', whose name is at
        // index 2.
        if (!tavik_kb_check_pressed('0' + which)) continue;
        photoactcount = which;
        note("photo {}: {}", which, names[which - 1]);
    }
}

// --- Remarks about the photo -----------------------------------------------------------------------------------------------------------------

std::pair<std::string, std::string> obj_zavuvo_enemy::about_photo() {
    const Asked& it = asked(wish());
    // Both flags are cleared as they are read, so one photo gets one remark.
    const bool good = std::exchange(photosuccessballoon, false), was_photographed = std::exchange(justusedcameraact, false);
    const bool nothing_yet = wish() == Wish::anybody && turns == 0;  // in the first turn there is a remark even without a photo
    if (!was_photographed && !nothing_yet) return {};
    // A good photo earns praise and a bad one blame. The exception is the first wish: from the
    // second turn on a failure there gives an empty remark, and remark() then uses a usual line.
    // Blame for it is heard only while turns is 0.
    const Remark& remark = good ? it.praise : wish() != Wish::anybody || nothing_yet ? it.blame : Remark{};
    // Comes after the remark is chosen, since it may move on to the next wish. `remark` is a copy
    // kept alive by the reference, so it still belongs to the old one.
    wish_for_more(good, was_photographed);
    return {remark.first(), remark.then()};
}

// Decides what is asked for next: the same wish again, the one after it, or the family photo.
void obj_zavuvo_enemy::wish_for_more(bool good, bool was_photographed) {
    // The order of the tests matters: the second try is marked as used only when the photo failed
    // and the wish allows one. The first failure finds false and asks again; the second finds true
    // and moves on. The opening remark without a photo counts as a failure too, so it uses up the
    // second try of the first wish.
    const bool again = !good && asked(wish()).once_more && !std::exchange(asked_again[photoactcount], true);
    // Needs an actual photo, so a skipped turn keeps the wish. The number goes up by one, except
    // that other_smile leads to tongue; from family on it stays put.
    if (!again && was_photographed && wish() < Wish::family) photoactcount = wish() == Wish::other_smile ? static_cast<int>(Wish::tongue) : photoactcount + 1;
    const bool still_first = wish() == Wish::anybody;
    // With 80 percent mercy or more the remaining wishes are skipped. The first wish must be
    // behind it, but leaving it just above is enough.
    if (!still_first && global::enemy[myself].mercy >= wants_all_from) photoactcount = static_cast<int>(Wish::family);
}
