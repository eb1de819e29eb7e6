// An enemy that bobs across the way. A piece that meets it stops there, and a battle begins.
#include "board/battles/introduction.hpp"
#include "board/battles/manager.hpp"
#include "board/layers.hpp"
#include "board/turns/piece.hpp"
#include "board/turns/space.hpp"
#include "board/turns/turns.hpp"
#include "pictures/board_turns.hpp"
#include "text/messages.hpp"

constexpr int enemies = 4;  // slices of the wheel, all with the same enemy

struct obj_board_movingEnemy : Object<obj_board_movingEnemy, obj_boardtile> {
    int moving = 0;  // 1: it bobs
    FIELDS(moving)

    obj_board_movingEnemy() {
        sprite = spr_board_turns_enemy;
        // With passing, meet() doesn't ask whether the piece has used all its moves. The enemy can
        // catch it in the middle of a hop.
        obj_boardtile::type = passing;
        frame_speed = 0.1;
        depth = layer::board_markers - 10000;
    }

    void step() override {
        // As soon as the event starts, tilecon is no longer idle, and the enemy stays at the
        // height where it was met.
        if (tilecon == idle && moving != 0 && !tiledone) bob();
        obj_boardtile::step();
    }

protected:
    static constexpr double reach = 32, pace = 2;  // pixels
    static constexpr int encounter = 50;

    bool has_event() const override { return true; }
    Sequence happens() override {
        const Ref<obj_mainchara_board_OLD> piece = the<obj_mainchara_board_OLD>();
        // Drops the hops that are left. rest() counts the frames in which movingnow is 0, so the
        // wheel would otherwise have to wait for them.
        piece->movingnow = 0;
        piece->x = board::round_to_cell(piece->x), piece->y = board::round_to_cell(piece->y);  // so that the piece doesn't stop between two cells
        // meet() claims the phase for landing spaces alone, so this one has to take it itself.
        set_turn_phase(obj_gameshow_turns::show_goes_on);
        std::vector<std::string> labels;
        for (int number = 1; number <= enemies; number++) labels.push_back(stringsetsubloc("ENEMY~1", "turns_wheel_enemy", number));
        co_await spin(labels);
        tilecon = fights;
        // The exchange sets the flag while reading it, so the host introduces one battle per
        // obj_gameshow_turns.
        if (const Ref<obj_gameshow_turns> turns = the<obj_gameshow_turns>(); turns && !std::exchange(turns->fight_introduced, true)) {
            const Ref<obj_board_battleintroduction> host = make<obj_board_battleintroduction>();
            while (host) co_await frames(1);
        }
        const Ref<obj_gameshow_battlemanager> battle = make<obj_gameshow_battlemanager>();
        battle->encounterno = encounter;
        // Hides the enemy during the battle. run() destroys it afterwards.
        alpha = 0;
        while (battle) co_await frames(1);
    }

private:
    void bob() {
        // 32 pixels at 2 per frame: 16 frames from home to the lowest point, then 32 up to the
        // highest, 64 for a full round. Home is worked out anew in each frame, so the enemy
        // follows when the board's origin moves.
        const double home = ystart + board::origin().y;
        y += comes_down ? pace : -pace;
        if (y >= home + reach) comes_down = false;
        if (y <= home - reach) comes_down = true;
    }
    bool comes_down = true;
};
