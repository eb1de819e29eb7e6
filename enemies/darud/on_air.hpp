// The games of the host's show, within his battle: he comes to the front, opens his mouth, and the view zooms into it.
//
// A game is a file in games/: a row that says how it is displayed, and an object that exists while it is played.
//
//     struct obj_juggling : Object<obj_juggling, obj_darud_game> {
//         void begin() override { make<obj_club>(320, 100); }
//         void step() override { if (dropped) missed(); }
//         void clean_up() override { destroy_all<obj_club>(); }
//     };
//     const Game juggling{{.number = 169, .name = "juggling", .title = {"JUGGLE!", "host_juggling"}, .object_type = &type_of<obj_juggling>}};
//
// Then the plan in choices.cpp can name it, and `battle 121 attack 169` starts it alone.
//
//   on_air.cpp   in and out, one game after the other           leaps.cpp    the host's leaps, damage for misses
//   surfing.cpp  the FINAL EPISODE: shorter and shorter games   display.cpp  clock, points and misses
#pragma once

#include "battle/enemy.hpp"
#include "gfx/markers.hpp"

// Positions of clock, points and misses on the screen.
struct GameDisplay {
    double top_band = 40, bottom_band = 380;  // where the black bands end and begin; 0 and 480: no band
    draw::Point bar{30, 400}, score{33, 420}, misses{428, 402};
    bool shows_enemy = false;  // true: the host's hit points in place of the clock
    draw::Point enemy_word{}, enemy_bar{};
    double enemy_length = 60;
};

struct GameRow {
    double number = 0;  // the number of the pattern that starts the game
    std::string_view name;
    Text title{"", ""};
    int title_speed = 1;
    double time_limit = 0;  // frames; 0: the game ends itself
    double clock = 300;     // frames until the clock's bar is empty
    GameDisplay display{};
    Type& (*object_type)() = nullptr;
};
struct Game : GameRow {
    explicit Game(const GameRow&);
};
const Game* game_named(std::string_view name);  // the lights if no game has this name
const Game* game_numbered(double number);       // null: no game has this number

// Picks a random game other than the last two.
struct GamePicker {
    std::array<const Game*, 2> last{};
    const Game* pick(bool only_quick_ones = false);
};

struct obj_darud_enemy;
struct obj_darud_zoom;

// --- Base class of games ----------------------------------------------------------------------------------------------------------------

struct obj_darud_game : Object<obj_darud_game> {
    const Game* row = nullptr;
    int misses = 0;  // in this game
    FIELDS(misses)

    obj_darud_game() { visible = false; }
    virtual void begin() {}  // called when `row` is set; the game is visible from now on
    virtual bool clock_runs() const { return true; }
    virtual double enemy_left() const { return 1; }  // 0 to 1
    virtual bool takes_hit() { return false; }       // true: a bullet's hit costs no hit points, but is a miss

    void missed(int picture_stays = 0);  // the third miss ends the game
    void over(int picture_stays = 0);    // picture_stays: frames in which the last picture is still shown
    bool surfing() const;                // true: one of many short games in the FINAL EPISODE, without a title, not ended by misses
    bool is_on_air() const;              // true: the game fills the screen
    bool is_leaving() const;
    double channel_length() const;             // frames; only while surfing. Shorter means harder
    void hold_channel(int frames_left) const;  // sets the frames until the next change
    int times_played() const;                  // in this battle, without this time
    int times_flawless() const;
    int times_surfed() const;  // in the FINAL EPISODE
};

// --- The picture in the host's mouth --------------------------------------------------------------------------------------------------------

struct obj_darud_zoom : Object<obj_darud_zoom> {
    enum State { flies_in, running, flies_out, between };
    int con = flies_in;
    std::vector<const Game*> queue;  // the first one is being played
    Ref<obj_darud_game> game;
    bool final_episode = false;                                        // the FINAL EPISODE: he plays on until the last stand
    bool surfing = false;                                              // true from the first automatic change of channel on
    double minigameinsanitytimer = 0, minigameinsanitytimermax = 120;  // frames of the current channel, and its length
    int channels = 0;                                                  // number of channel changes
    FIELDS(con, final_episode, surfing, minigameinsanitytimer, minigameinsanitytimermax, channels)

    obj_darud_zoom();
    void create() override;
    void step() override;
    void draw() override;
    void clean_up() override;

    bool shows_game() const { return con == running || picture_state == taken; }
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

    // The battle's picture while it grows or shrinks around his mouth.
    enum Picture { none, wanted, taken };
    int picture_state = none;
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
    const Game* game = nullptr;  // null: hidden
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
