// Dizura's part in a battle of the first journey: a card that is held up high. Then the screen turns white, and the echo of the card is heard.
#include <algorithm>
#include <cmath>
#include <utility>

#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "pictures/cast.hpp"
#include "pictures/heroes.hpp"
#include "sounds/rozozi.hpp"
#include "sounds/things.hpp"

// Lifts a shining card above a hand, whitens the screen, and stays on unseen until the echoes have
// been played. draw() does all the work: it counts the frames and calls rise() or flash(),
// depending on `con`, while draw_screen() lays the white over the picture. `timer` starts again
// with the second phase, but `siner` runs through, so the light's breathing does not jump.
struct obj_dizura_card : Object<obj_dizura_card> {
    enum { rises, flashes };
    int con = rises;
    int timer = 0, siner = 0;  // frames; the light's phase
    double circlealpha = 1, whitefgalpha = 0;
    FIELDS(con, timer, siner, circlealpha, whitefgalpha)

    obj_dizura_card() {
        sprite = spr_dizura_card_shine;
        frame = 1, frame_speed = 0;
        xscale = yscale = 2;
        alpha = 1.2;
    }

    void draw() override {
        timer++;
        if (con == rises) rise();
        else flash();
        siner += 4;
        // The card and its light disappear while the screen is almost fully white, so nobody sees
        // them go.
        if (con == flashes && timer >= stays_white_until) return;
        const double breath = 0.7 + 0.1 * std::sin(siner / 6.0);
        draw::sprite(spr_rovu_bigcircle, 0, x, y - above_hand, {breath, breath, 0, colour::white, circlealpha});
        draw::sprite(sprite, frame, x - 1 - width() / 2, y - above_hand - height() / 2, {xscale, yscale, 0, colour::white, std::min(1.0, alpha)});
    }
    void draw_screen() override {
        const draw::Keep keep;
        draw::state().colour = colour::white;
        draw::state().alpha = whitefgalpha;
        draw::rectangle(0, 0, draw::frame_width, draw::frame_height);
    }

private:
    static constexpr double above_hand = 36;
    static constexpr double rise_height = 45, share_per_frame = 0.16;  // pixels; of the way that is left
    static constexpr int light_fades_from = 15, up_at = 20;            // frames
    static constexpr int whitens_until = 11, stays_white_until = 14, gone_at = 64;

    void rise() {
        if (timer == 1) snd_play_pitch(snd_card_shown, 1.4);
        // Each frame covers 16 percent of the way that is left: 7.2 pixels first, then about 6.
        // After 20 frames less than 2 of the 45 are missing.
        y += (ystart - rise_height - y) * share_per_frame;
        // Five steps of 0.2, in frames 15 to 19, so the light is out just before the flash.
        if (timer >= light_fades_from) circlealpha = std::max(0.0, circlealpha - 0.2);
        if (timer < up_at) return;
        snd_play(snd_great_shine);
        // The next draw counts up to 1 before it calls flash(), so that phase starts with frame 1.
        timer = 0, con = flashes;
    }
    void flash() {
        // Ten steps of 0.1 make the screen fully white at frame 10. It stays so until frame 14 and
        // is clear again about ten frames later.
        if (timer < whitens_until) whitefgalpha += 0.1;
        if (timer < stays_white_until) return;
        whitefgalpha = std::max(0.0, whitefgalpha - 0.1);
        // Counted from frame 14 as 1, so the echoes come at 14, 25, 37, 49 and 61, each one
        // softer. The last is out before the object goes at 64.
        for (const auto& [at, loud] : {std::pair{1, 1.0}, {12, 0.6}, {24, 0.3}, {36, 0.1}, {48, 0.05}})
            if (timer - stays_white_until + 1 == at) snd_play_x(snd_card_echo, loud, 0.9);
        if (timer < gone_at) return;
        // Nothing in this object pauses the battle's music, so that has to be done by whoever
        // brings the card in.
        snd_resume(global::batmusic[1]);
        destroy();
    }
};
