// The host behind a window. He is slower than a gunman. His head, chest and arm rotate separately.
#include "core/easing.hpp"
#include "core/numbers.hpp"
#include "minigames/shootout/shootout.hpp"
#include "minigames/shootout/window.hpp"
#include "pictures/shootout.hpp"

namespace {

// Frames since the current `char_state` began.
constexpr int rises_in = 15, before_blind = 3, in_front_from = 10, angry_from = 35, shoots_at = 70;
// sinks_in is also the divisor in host_sinks(), so changing it alters both his speed and the
// moment he is gone.
constexpr int lowers_gun = 10, sinks_in = 10, ends_reeling = 10;
constexpr double below_window = 90;
constexpr double arm_ready = -10;

}  // namespace

// `frame` counts from 1, one ahead of char_timer. The steps below compare it with exact values, so
// host_acts() must advance the timer by one per call.
void obj_shootout_window::host_comes() {
    char_x = 0;
    hit = false;
    armindex = 0;
    // Sets the pose that the rise would have ended in, because a later start skips those frames,
    // including the one that sets drawinfront. Clearing `waited` makes this happen once.
    if (waited > 0) {  // he stands there already
        char_timer = waited;
        yextra = char_y = headangle = bodyangle = 0;
        armangle = arm_ready;
        drawinfront = true;
        blind = 3;
        waited = 0;
    }
    const int frame = char_timer + 1;
    if (frame <= rises_in) {
        const double share = frame / double(rises_in);
        yextra = lerp(-120, 0, share);
        // Each frame pushes him 60 pixels down and then pulls him towards yextra by a growing
        // share. In frame 15 the share is 1, so both end at exactly 0.
        char_y = lerp(char_y + 60, yextra, share);
        headangle = lerp(-15, 0, share);
        bodyangle = lerp(-10, 0, share);
    }
    if (frame >= before_blind) raise_blind();
    if (frame == in_front_from) drawinfront = true;
    // Frames 4 to 18. The last share is 1, so the arm ends at exactly -10 whatever its angle was.
    if (frame > before_blind && frame <= before_blind + rises_in) armangle = lerp(armangle, arm_ready, (frame - before_blind) / double(rises_in));
    // Tested in every frame, so he can leave in the middle of his rise or just before the shot.
    if (!game->host_stays()) set_char_state(goes);
    else if (frame >= shoots_at) set_char_state(shoots);
}

void obj_shootout_window::host_shoots() {
    const int frame = char_timer + 1;
    if (frame == 1) {
        armindex = 1;
        armangle = -15;
        fire();
    } else if (frame == 2) {  // recoil
        armindex = 0;
        armangle = -80;
        headangle = bodyangle = 15;
    }
    // The share grows while the angle shrinks: the arm goes from -80 to -69.3 in frame 2 and -55.5
    // in frame 3, and less than one degree is left in frame 10.
    for (double* angle : {&headangle, &bodyangle, &armangle}) *angle = lerp(*angle, 0, frame / 15.0);
    if (frame == lowers_gun) set_char_state(goes);
}

// Takes frames from 1, since at 0 he would not move. With 10 the share is 1 and he is at exactly
// 90.
void obj_shootout_window::host_sinks(double frame) {
    char_y = lerp(char_y, below_window, frame / sinks_in);
    drawinfront = false;
    lower_blind();
}

void obj_shootout_window::host_is_struck() {
    constexpr double jolts[] = {21, -18, 15, -12, 9, -6, 3, 0};
    const int frame = char_timer + 1;
    if (frame == 1) {
        headangle = bodyangle = -20;
        armangle = arm_ready;
        char_y = 0;
        game->host_takes_hit();
    }
    if (frame <= static_cast<int>(std::size(jolts))) char_x = jolts[frame - 1];
    if (frame > ends_reeling) host_sinks(frame - ends_reeling);
    // Frames 11 to 20 sink him. Frame 21 calls host_sinks() once more, but he is already at 90 and
    // stays there.
    if (frame > ends_reeling + sinks_in) set_char_state(is_gone);
}

void obj_shootout_window::host_acts() {
    char_timer++;
    switch (char_state) {
        case comes: return set_char_state(idle);
        case idle: return host_comes();
        case shoots: return host_shoots();
        case is_hit: return host_is_struck();
        case goes:
            host_sinks(char_timer + 1);
            if (char_timer + 1 == sinks_in) set_char_state(is_gone);
            return;
        case is_gone: return begin_closing();
        default: return;
    }
}

void obj_shootout_window::draw_host(draw::Point at) const {
    const int frame = char_timer + 1;
    if (char_state == comes || (char_state == idle && frame < before_blind)) return;
    const draw::Point it{at.x + char_x, at.y + char_y};
    if (char_state == is_hit) return draw::sprite(spr_shootout_darud_hit, 0, it.x - 5, it.y - 8, {2, 2});
    // White up to frame 35 and fully red at 70, when he shoots; frame 49 gives 14 / 35 = 0.4. In
    // the other states he is white.
    const double anger = char_state == idle ? clamp01((frame - angry_from) / double(shoots_at - angry_from)) : 0;
    const Colour tint = merge_colour(colour::white, colour::red, anger);
    // The arm comes last so that it lies over head and chest.
    draw::sprite(spr_shootout_darud_shoot_pieces, 0, it.x, it.y, {2, 2, headangle, tint});
    draw::sprite(spr_shootout_darud_shoot_pieces, 1, it.x, it.y, {2, 2, bodyangle, tint});
    draw::sprite(spr_shootout_darud_shoot_pieces2, armindex, it.x + 16, it.y + 12, {2, 2, armangle, tint});
}
