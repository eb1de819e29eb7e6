/*
 * Moves the view for scenes and keeps it within the room. The scr_pan functions make an
 * obj_panner, which shifts the view in each step and destroys itself when its frames are over; a
 * pan to an object first works out the place that centres it. Panners don't know of each other, so
 * two at once both write to the same view.
 */
#include "overworld/camera.hpp"

#include "core/view.hpp"

struct obj_shake;
struct obj_mainchara;

// A room that is smaller than the view is aligned to the view's right and lower edges.
static draw::Point kept_in_room(double x, double y) {
    const View& view = world::view();
    // The upper limit is applied last and so wins over 0: in a room 300 wide with a view 320 wide,
    // x becomes -20, and the view ends at 300 with the room.
    return {std::min(std::max(0.0, x), world::room_width() - view.width), std::min(std::max(0.0, y), world::room_height() - view.height)};
}

void keep_view_in_room() {
    View& view = world::view();
    const draw::Point place = kept_in_room(view.x, view.y);
    view.x = place.x;
    view.y = place.y;
}

bool camera_is_shaking() { return exists<obj_shake>(); }

// The whole picture must be beyond the margin: with the view at 0 and a margin of 20, a picture 30
// wide is outside on the left once its x is below -50.
bool scr_outside_camera(const Instance& it, double margin) {
    const View& view = world::view();
    return it.x > view.x + view.width + margin || it.x + it.width() < view.x - margin || it.y > view.y + view.height + margin ||
           it.y + it.height() < view.y - margin;
}

struct obj_panner : Object<obj_panner> {
    double panx = 0, pany = 0;  // pixels per frame; unused with `to_place`
    bool to_place = false;      // true: from `start` to `final` within `panmax` frames
    double startx = 0, starty = 0, finalx = 0, finaly = 0;
    int panmax = 1, pantimer = 0;
    FIELDS(panx, pany, to_place, startx, starty, finalx, finaly, panmax, pantimer)

    void step() override {
        View& view = world::view();
        pantimer++;
        // The callers make no panner for 0 frames or fewer, so panmax is at least 1 here. From 100
        // to 200 in 4 frames, the view goes to 125, 150, 175 and 200.
        const double share = std::min(1.0, static_cast<double>(pantimer) / panmax);
        view.x = to_place ? startx + (finalx - startx) * share : view.x + panx;
        view.y = to_place ? starty + (finaly - starty) * share : view.y + pany;
        // The timer counts before the move, so there are exactly panmax moves: a dx of 2 for 10
        // frames gives 20 pixels.
        if (pantimer >= panmax) destroy();
    }
};

void scr_pan(double dx, double dy, int frames) {
    if (frames <= 0) return;
    const Ref<obj_panner> panner = make<obj_panner>();
    panner->panx = dx;
    panner->pany = dy;
    panner->panmax = frames;
}

void scr_pan_lerp(double x, double y, int frames) {
    if (frames <= 0) {
        camerax_set(x);
        cameray_set(y);
        return;
    }
    const Ref<obj_panner> panner = make<obj_panner>();
    panner->to_place = true;
    panner->startx = camerax();
    panner->starty = cameray();
    panner->finalx = x;
    panner->finaly = y;
    panner->panmax = frames;
}

static draw::Point view_centred_on(const Instance& it) {
    const View& view = world::view();
    // Rounding half the difference down avoids half pixels: a view of 640 and a picture of 38 give
    // 301. The place is kept within the room, so a pan doesn't aim beyond its edge.
    return kept_in_room(it.x - std::floor(view.width / 2 - it.width() / 2), it.y - std::floor(view.height / 2 - it.height() / 2));
}

// The place is worked out once, so a target that moves meanwhile isn't followed. The object must
// exist.
void scr_pan_to_obj(Ref<> it, int frames) {
    const draw::Point place = view_centred_on(*it);
    scr_pan_lerp(place.x, place.y, frames);
}
void scr_pan_to_obj_old(Ref<> it, int frames) {
    const draw::Point place = view_centred_on(*it);
    // Returns before the division by `frames` below.
    if (frames <= 0) return scr_pan_lerp(place.x, place.y, 0);
    scr_pan((place.x - camerax()) / frames, (place.y - cameray()) / frames, frames);
}

void scr_camerareset(int frames) { scr_pan_to_obj(the<obj_mainchara>(), frames); }
