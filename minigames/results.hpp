// The end of each minigame. After a defeat, and in a replay, create the first object, after a victory in the story the second:
//
//     const Ref<obj_gameover_minigame> over = make<obj_gameover_minigame>();
//     over->replayversion = true;
//
//     make<obj_victory_minigame>();
#pragma once

#include <optional>

#include "core/layers.hpp"
#include "core/sequence.hpp"
#include "cutscene/host/darud.hpp"
#include "flags/flag.hpp"
#include "text/talk.hpp"

// What follows a minigame: the scene of a defeat or victory, and where a replay leaves to. Define it beside the failure's scene:
//
//     const Minigame kitchen{{.room = room_dw_chef, .failure = &type_of<obj_gameover_chef>(), .losses = flag_chef_losses, .entrance = 3}};
struct MinigameRow {
    Room room;
    Type* failure = nullptr;  // an obj_gameover_scene
    Type* victory = nullptr;
    std::optional<Flag> losses{};  // number of defeats
    int entrance = 0;              // in the ranking room, after a replay
    bool counts_down = true;       // shows a countdown before the next try
    bool stays_visible = false;    // true: after a won replay the game itself stays visible, not a frozen picture of it
    bool is_praised = true;        // shows "GAME CLEAR!" after a won replay; false: a replay ends with the victory scene, too
};
struct Minigame {
    explicit Minigame(const MinigameRow&);
};

struct obj_gameover_minigame : Object<obj_gameover_minigame> {
    bool replayversion = false, quitversion = false, replaywin = false;
    Type* other_failure = nullptr;  // a scene that replaces the room's, and continues the game itself: on a board the party stands up again
    enum { fades, leaves };
    int con = fades, timer = 0;
    enum { stays, quits };
    int quitcon = stays, quittimer = 0;
    Ref<obj_actor_darud> darud;  // the host, below the screen until `darud_arrive` is set
    bool darud_arrive = false;
    int darud_arrive_timer = 0;
    bool countdown = false, retry_game = false;
    int countdown_timer = 0, countdown_text = 3, orchhit_pitch = 1, retry_timer = 0;
    double picture_alpha = 1;
    double tone_saturation = 1, tone_brightness = 1, tone_factor = 0;
    double grayalpha = 0, staticalpha = 0, staticindex = 0, blackalpha = 0;
    FIELDS(replayversion, quitversion, replaywin, con, timer, quitcon, darud_arrive, countdown, countdown_text, retry_game, grayalpha)

    obj_gameover_minigame() { depth = layer::bubbles + 100; }
    void create() override;
    void draw() override;
    void clean_up() override;
    void leave();                     // called at the end of the failure's scene
    void fade_away();                 // returns to the ranking room, where replays begin
    void show(const draw::Surface&);  // replaces the frozen picture, which is the screen of this object's first frame by default

private:
    Sprite screenshot;
    bool has_begun = false;
    void freeze();
    void fade_in();
    void after_fading();
    void hide_host_below();
    void raise_host();
    void bring_back_colours();
    void prepare_retry();
    void count_down();
    void next_number();
    void try_again();
    void return_to_ranking();
    void draw_picture() const;
    void draw_static() const;
};

// Base class of the scenes after a defeat. Each minigame names one (`MinigameRow::failure`); it is created when the picture has faded.
struct obj_gameover_scene : Object<obj_gameover_scene> {
    int gameover_sequence = 1;  // 1: the first defeat, 2: a later one
    FIELDS(gameover_sequence)
};

// A scene after a defeat in which the host talks. He rises from below the screen first.
struct obj_gameover_talk : Object<obj_gameover_talk, obj_gameover_scene> {
    void step() override;

protected:
    Ref<obj_gameover_minigame> over;
    Ref<obj_actor_darud> darud;
    virtual Sequence host_talks() { return {}; }

    static constexpr int between_lines = 30;  // frames, at least
    void pose(Sprite, int preset = stance::at_rest) const;
    static Sequence says(const Talk&);
    static Sequence until_read(Ref<obj_dialoguer>, int stay = 5);  // stay: frames for which the empty box remains

private:
    Sequence scene;
};

struct obj_victory_minigame : Object<obj_victory_minigame> {
    void create() override;
};

// In a replay, holding the menu button quits the minigame.
struct obj_minigame_quit_ui : Object<obj_minigame_quit_ui> {
    int canceltimer = 0, age = 0;
    static constexpr int canceltime = 45;  // frames
    FIELDS(canceltimer)

    obj_minigame_quit_ui() { depth = layer::hints; }
    void step() override;
    void draw() override;

private:
    static constexpr int hint_lasts = 150;  // frames for which the hint is shown
    void draw_progress() const;
    void draw_hint() const;
};
