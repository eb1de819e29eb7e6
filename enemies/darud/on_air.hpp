// The games of his show, within his battle: he comes to the front, opens his mouth, and the picture flies into it.
//
// A game is a file in games/: a row that says how it is shown, and an object that lives for as long as it is played.
//
//     struct obj_juggling : Object<obj_juggling, obj_darud_game> {
//         void begin() override { make<obj_club>(320, 100); }
//         void step() override { if (dropped) missed(); }
//         void clean_up() override { destroy_all<obj_club>(); }
//     };
//     const Game juggling{{.number = 169, .name = "juggling", .title = {"JUGGLE!", "host_juggling"}, .plays = &type_of<obj_juggling>}};
//
// Then the plan in choices.cpp may name it, and `battle 121 attack 169` shows it alone.
//
//   on_air.cpp   in and out, one game after the other     leaps.cpp    he comes, goes, and misses are paid for
//   surfing.cpp  the FINAL EPISODE: ever shorter games    display.cpp  clock, points and misses
#pragma once

#include "battle/enemy.hpp"
#include "gfx/markers.hpp"

// Where clock, points and misses stand on the screen.
struct GameDisplay {
    double top_band = 40, bottom_band = 380;  // black from there on; 0 and 480: no band
    draw::Point bar{30, 400}, score{33, 420}, misses{428, 402};
    bool shows_enemy = false;  // what he still stands, in place of the clock
    draw::Point enemy_word{}, enemy_bar{};
    double enemy_length = 60;
};

struct GameRow {
    double number = 0;  // of the pattern that begins it
    std::string_view name;
    Text title{"", ""};
    int title_speed = 1;
    double lasts = 0;    // frames until it is over; 0: it ends itself
    double clock = 300;  // frames until the clock is empty
    GameDisplay display{};
    Type& (*plays)() = nullptr;
};
struct Game : GameRow {
    explicit Game(const GameRow&);
};
const Game* game_named(std::string_view name);  // as long as nobody has written it, the lights stand for it
const Game* game_numbered(double number);       // none: that is an attack

// Never one of the last two.
struct GamePicker {
    std::array<const Game*, 2> last{};
    const Game* pick(bool only_quick_ones = false);
};

struct obj_darud_enemy;
struct obj_darud_zoom;

// --- What a game knows of the battle ----------------------------------------------------------------------------------------------------

struct obj_darud_game : Object<obj_darud_game> {
    const Game* row = nullptr;
    int misses = 0;  // in this one
    FIELDS(misses)

    obj_darud_game() { visible = false; }
    virtual void begin() {}  // it knows its row, and is on the screen from now on
    virtual bool clock_runs() const { return true; }
    virtual double enemy_left() const { return 1; }  // a share
    virtual bool takes_hit() { return false; }       // true: a bullet's hit costs no hit points, but is a miss

    void missed(int picture_stays = 0);  // the third one ends it
    void over(int picture_stays = 0);    // frames in which its last picture is still seen
    bool surfing() const;                // it is one of many, has no title, and can't be ended by misses
    bool is_on_air() const;              // the picture has flown in, and not out again
    bool is_leaving() const;
    double channel_lasts() const;              // while surfing: the shorter, the harder
    void hold_channel(int frames_left) const;  // don't change it yet
    int times_played() const;                  // in this battle, before this time
    int times_flawless() const;
    int times_surfed() const;  // as one of many
};

// --- In his mouth ---------------------------------------------------------------------------------------------------------------------------

struct obj_darud_zoom : Object<obj_darud_zoom> {
    enum State { flies_in, running, flies_out, between };
    int con = flies_in;
    std::vector<const Game*> queue;  // the first is played
    Ref<obj_darud_game> game;
    bool final_episode = false;                                        // this time he doesn't stop
    bool surfing = false;                                              // channels change by themselves
    double minigameinsanitytimer = 0, minigameinsanitytimermax = 120;  // frames of the channel
    int channels = 0;                                                  // changes so far
    FIELDS(con, final_episode, surfing, minigameinsanitytimer, minigameinsanitytimermax, channels)

    obj_darud_zoom();
    void create() override;
    void step() override;
    void draw() override;
    void clean_up() override;

    bool shows_game() const { return con == running || has_picture == taken; }
    void end_game(int picture_stays);
    void begin(const Game*);
    void end_this_game();

private:
    Sequence act = play();
    Sequence play();
    Sequence fly_in();
    Sequence fly_out();
    Sequence run();
    Sequence surf();  // surfing.cpp
    GamePicker picker;
    void change_channel(const Game* to);

    bool ends = false;
    int picture_stays = 0;

    // What is seen of the battle while it grows or shrinks about his mouth.
    enum Picture { none, wanted, taken };
    int has_picture = none;
    draw::Surface picture;
    double surface_scale = 1, yoffset = 0, snow = 2, index = 0;
    void take_picture();
    Sound hiss;
    void hiss_on(bool);

    struct Copy {  // of a hero
        Ref<obj_marker> marker;
        double x, y;
    };
    std::vector<Copy> heroes;
    void hide_heroes();
    void move_heroes(bool away);
    void show_heroes();
};

struct obj_darud_minigame_ui : Object<obj_darud_minigame_ui> {
    const Game* game = nullptr;  // none: nothing is shown
    double timer = 0, myscore = 0;
    int channelnumber = 0;
    FIELDS(timer, myscore, channelnumber)

    obj_darud_minigame_ui();
    void draw() override;

private:
    struct Cross {
        int shakes = 0;
        double shift() const;
    };
    std::array<Cross, 3> crosses;
    int misses_before = 0;
    void draw_channel() const;
    void draw_bar(const GameDisplay&, double share) const;
    void draw_misses(const GameDisplay&, int misses);
};
