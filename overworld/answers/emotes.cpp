#include "overworld/answers/emotes.hpp"

#include "core/controls.hpp"
#include "core/instances.hpp"
#include "gfx/markers.hpp"
#include "pictures/menu.hpp"
#include "pictures/props.hpp"

constexpr int usual_frames = 20;

obj_excblcon::obj_excblcon() {
    sprite = spr_exc;
    frame_speed = 0.1;
    xscale = yscale = global::darkzone + 1;
    alarm[0] = usual_frames;
}

// While the menu key is held, balloons shouldn't be in the way: this one disappears two frames later.
void obj_excblcon::step() {
    if (!button3_h()) return;
    const Ref<obj_marker> still = scr_marker(x, y, sprite);
    scr_image_copy(still, this);
    scr_doom(still, 2);
    destroy();
}

void scr_emote(Ref<> it, Emote type, int frames, std::optional<double> dx, double dy) {
    const std::pair<std::string_view, Sprite> known[] = {{"!", spr_exc}, {"?", spr_emote_questionmark}, {"...", spr_emote_ellipsis}, {"note", spr_musblc}};
    const double m = global::darkzone + 1;
    obj_excblcon& balloon = *make<obj_excblcon>(it->x, it->y - 15 + dy);
    balloon.alarm[0] = frames;
    double from_middle = 0;
    for (const auto& [name, picture] : known) {
        if (name != type) continue;
        balloon.sprite = picture;
        balloon.y = it->y - 10 * m + dy;
        from_middle = 10 * m;
    }
    // The offset is relative to the picture's centre, mirrored or not.
    const double left = it->x - draw::sprite_xorigin(it->sprite) * it->xscale;
    balloon.x = left + it->width() / 2 - balloon.width() / 2 + dx.value_or(from_middle);
}
