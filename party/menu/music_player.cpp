// The songs of earlier places. The chosen one continues after the screen is closed.
#include "core/language.hpp"
#include "core/letters.hpp"
#include "core/sounds.hpp"
#include "overworld/scenery/musicer.hpp"
#include "party/menu/drawing.hpp"
#include "party/menu/town_menu.hpp"
#include "text/messages.hpp"

namespace {

// The order matters: a song's index gives the number before its title, and MusicPlayer uses the
// same index for the option in the list.
constexpr struct {
    const char* file;
    Text title;
} songs[] = {{"castletown.ogg", {"My Castle", "music_castle"}},
             {"neon.ogg", {"A NEON'S WORLD?", "music_neon"}},
             {"neonhouse.ogg", {"Mini Studio", "music_mini_studio"}},
             {"neon_shop.ogg", {"Sound Studio", "music_sound_studio"}},
             {"neonshop_christmas.ogg", {"Holiday Studio", "music_holiday_studio"}},
             {"neoncity.ogg", {"Welcome To The City", "music_city"}},
             {"acid_tunnel.ogg", {"Acid Tunnel of Love", "music_tunnel"}},
             {"battle.ogg", {"Zivo Redivi", "music_battle"}},
             {"dazaze_chase.ogg", {"Smart Race", "music_race"}},
             {"coolbeat.ogg", {"Cool Beat", "music_cool_beat"}},
             {"hip_shop.ogg", {"Hip Shop", "music_hip_shop"}},
             {"dizura.ogg", {"I'm The Bad Guy!", "music_bad_guy"}},
             {"mansion.ogg", {"Pandora Palace", "music_palace"}},
             {"queen.ogg", {"Dizir", "music_dizir"}},
             {"queen_car_radio.ogg", {"Cool Mixtape", "music_mixtape"}},
             {"rozozivuzod.ogg", {"Rozozi Vuzod", "music_rozozi"}},
             {"rozozi_battle.ogg", {"It's Pronounced \"Rules\"", "music_rules"}},
             {"shop1.ogg", {"Lantern", "music_lantern"}}};

std::string shown_name(int song) { return fmt::format("{} - {}", song + 1, songs[song].title()); }

// A long name stands still for a while, then scrolls through its window repeatedly.
std::string ticker(const std::string& name, int age) {
    // scrolls_from includes the four added spaces, so a name of 19 letters stands still and one of
    // 20 scrolls. The spaces separate the end of the name from its next beginning.
    constexpr int scrolls_from = 24, letters_shown = 20, still_for = 60, frames_a_letter = 3;
    const Letters text = letters_of(name + "    ");
    const int length = static_cast<int>(text.size());
    if (length < scrolls_from) return name;
    // At age 60 the window starts at letter 0, at 63 at letter 1. A text of 24 letters comes round
    // after 72 frames, without a second pause.
    const int start = std::max(0, (age - still_for) / frames_a_letter) % length;
    // The doubled text lets a window near the end run on into the beginning: start 23 of 24 still
    // finds its 20 letters.
    return utf8_of((text + text).substr(static_cast<std::size_t>(start), letters_shown));
}

}  // namespace

class MusicPlayer : public TownScreen {
    static constexpr Colour quiet = rgb(192, 192, 192);
    // playing is -1 until a song is chosen on this screen. age restarts with each choice, so that
    // a long title stands still first.
    int playing = -1, age = 0;

    void set_up(obj_fusionmenu& on) override {
        grid::Menu list{.horizontal = grid::turn_page,
                        .vertical = grid::wrap,
                        .x = on.xx + 40,
                        .y = on.yy + 260,
                        .spacing_y = 34,
                        .text_width = 320,
                        .x1 = 10,
                        .y1 = 250,
                        .x2 = 630,
                        .y2 = 470};
        // grid::custom leaves the confirmation to step, which looks at on.confirm_custom.
        for (int song = 0; song < static_cast<int>(std::size(songs)); song++) list.options.push_back({.text = shown_name(song), .effect = grid::custom});
        on.menus = {list};
    }

    void step(obj_fusionmenu& on) override {
        if (!on.confirm_custom) return;
        // The options were added in the order of songs, so the selected position is also the index
        // there.
        playing = on.menus[0].coord;
        age = 0;
        // Comes before mus_initloop, so that it can't take away the new song as well.
        snd_free_all();
        mus_initloop(songs[playing].file);
        // Stored only if the menu is for the town; otherwise the song plays, but the town keeps
        // its earlier choice.
        if (on.subtype == town_menu::for_the_town) global::town_song = songs[playing].file;
    }

    void draw(obj_fusionmenu& on) override {
        const grid::Menu& list = on.menus[0];
        menu::write(480, 280, stringsetsubloc("Page ~1 / ~2", "town_menu_page", list.page(), list.pages()), quiet, 0.75);
        const draw::Keep keep;
        scr_loc_set_draw_font("dotumche");
        draw::state().colour = quiet;
        draw::text(on.xx + 440, on.yy + 375, stringsetloc("Left / Right: \nChange Pages.", "music_pages"), {.line_height = 16});
        draw::text(on.xx + 440, on.yy + 410,
                   on.subtype == town_menu::for_the_town ? stringsetloc("The song you play\nwill be the town\nBGM.", "music_town")
                                                         : stringsetloc("Play songs\nfreely.", "music_freely"),
                   {.line_height = 16});
        draw::state().colour = colour::lime;
        draw::text(on.xx + 440, on.yy + 320, stringsetloc("Now Playing", "music_now"));
        // age advances here, with the drawing, and only once a song has been chosen.
        draw::text(on.xx + 440, on.yy + 345, playing < 0 ? "" : ticker(shown_name(playing), ++age));
    }
};
// Constructed at program start, with town_menu::music as the id of the screen; nothing else here
// refers to the object.
static const TownScreenOf<MusicPlayer> music_player(town_menu::music);
