// How every minigame ends. Who lost, or played again for a better score, makes the first; who won in the story the second:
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

// Who talks when a minigame is over, and where one comes out of a replay. It stands beside the scene of its failure:
//
//     const Minigame kitchen{{.room = room_dw_chef, .failure = &type_of<obj_gameover_chef>(), .losses = flag_chef_losses, .entrance = 3}};
struct MinigameRow {
    Room room;
    Type* failure = nullptr;  // an obj_gameover_scene
    Type* victory = nullptr;
    std::optional<Flag> losses{};  // how often
    int entrance = 0;              // of the ranking room
    bool counts_down = true;       // 3, 2, 1, and once more
    bool goes_on = false;          // the game itself is seen while a replay's victory is told
    bool is_praised = true;        // else its own victory scene has said enough
};
struct Minigame {
    explicit Minigame(const MinigameRow&);
};

struct obj_gameover_minigame : Object<obj_gameover_minigame> {
    bool replayversion = false, quitversion = false, replaywin = false;
    Type* other_failure = nullptr;  // who talks instead, and goes on by himself: on a board the party stands up again
    enum { fades, leaves };
    int con = fades, timer = 0;
    enum { stays, quits };
    int quitcon = stays, quittimer = 0;
    Ref<obj_actor_darud> darud;  // he comes up when a scene asks for him
    bool darud_arrive = false;
    int darud_arrive_timer = 0;
    bool countdown = false, retry_game = false;
    int countdown_timer = 0, countdown_text = 3, orchhit_pitch = 1, retry_timer = 0;
    double tone_saturation = 1, tone_brightness = 1, tone_factor = 0;
    double grayalpha = 0, staticalpha = 0, staticindex = 0, blackalpha = 0;
    FIELDS(replayversion, quitversion, replaywin, con, timer, quitcon, darud_arrive, countdown, countdown_text, retry_game)

    obj_gameover_minigame() { depth = layer::bubbles + 100; }
    void create() override;
    void draw() override;
    void clean_up() override;
    void leave();                     // the scene of the failure is over
    void fade_away();                 // back to where replays begin
    void show(const draw::Surface&);  // the last picture, if it isn't the one of the frame in which this is made

private:
    Sprite screenshot;
    bool has_begun = false;
    void freeze();
    void fade_in();
    void after_fading();
    void hide_host_below();
    void raise_host();
    void go_on();
    void count_down();
    void next_number();
    void try_again();
    void way_out();
    void draw_picture() const;
    void draw_static() const;
};

// The scene that talks about a failure. Its room has one; it begins when the picture has faded.
struct obj_gameover_scene : Object<obj_gameover_scene> {
    int gameover_sequence = 1;  // 1: the first time
    FIELDS(gameover_sequence)
};

// ... and the host does: he comes up from below the screen first.
struct obj_gameover_talk : Object<obj_gameover_talk, obj_gameover_scene> {
    void step() override;

protected:
    Ref<obj_gameover_minigame> over;
    Ref<obj_actor_darud> darud;
    virtual Sequence he_talks() { return {}; }

    static constexpr int between_lines = 30;  // frames, at least
    void pose(Sprite, int preset = 0) const;
    static Sequence says(const Talk&);
    static Sequence is_read(Ref<obj_dialoguer>, int stay = 5);  // frames in which its empty frame remains

private:
    Sequence scene;
};

struct obj_victory_minigame : Object<obj_victory_minigame> {
    void create() override;
};

// In a replay: who holds the menu button long enough quits.
struct obj_minigame_quit_ui : Object<obj_minigame_quit_ui> {
    int canceltimer = 0, age = 0;
    static constexpr int canceltime = 45;  // frames
    FIELDS(canceltimer)

    obj_minigame_quit_ui() { depth = layer::hints; }
    void step() override;
    void draw() override;

private:
    static constexpr int told = 150;  // frames in which the way out is shown
    void draw_progress() const;
    void draw_hint() const;
};
