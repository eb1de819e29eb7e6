/*
 * Draws copies of a darud actor in two ways: at once from the living host, or later from a marker
 * that has taken over its look. Both handle the stretched type through the corners of a DarudQuad
 * and the plain type as an ordinary sprite; another drawtype draws nothing.
 */
#include "cutscene/host/darud.hpp"

#include "gfx/afterimages.hpp"

void scr_copy_darud(Ref<obj_actor_darud> host, double x, double y) {
    scr_copy_darud_ext(host, x, y, host->stretch_x, host->stretch_y, 1, host->outline, host->dropshadow);
}

void scr_copy_darud_ext(Ref<obj_actor_darud> host, double x, double y, double xscale, double yscale, double alpha, bool outline, bool dropshadow) {
    if (!host || !host->was_drawn) return;
    const double dropdist = host->dropdist;
    if (host->drawtype == obj_actor_darud::stretched) {
        DarudQuad quad{host->sprite, host->frame, host->corners};
        // The corners are room positions, so they move by the distance between copy and host: with
        // the host at 100 and the copy at 130, by 30.
        for (draw::Point& corner : quad.corners) corner.x += x - host->x, corner.y += y - host->y;
        quad.stretch(x, y, same(xscale, host->stretch_x) ? 2 : xscale, same(yscale, host->stretch_y) ? 2 : yscale);
        if (outline) quad.draw_outline();
        if (dropshadow) quad.draw_solid(colour::black, 1, dropdist, dropdist);
        quad.draw();
    }
    if (host->drawtype == obj_actor_darud::plain) {
        // The given scale takes the place of the host's stretch: with an xscale of 2, a stretch of
        // 1 and a given 1.5, the copy is drawn at 3. The stretch must not be zero.
        const double wide = host->xscale * xscale / host->stretch_x, tall = host->yscale * yscale / host->stretch_y;
        if (dropshadow) draw::sprite(host->sprite, host->frame, x + dropdist, y + dropdist, {wide, tall, host->angle, colour::black, alpha});
        draw::sprite(host->sprite, host->frame, x, y, {wide, tall, host->angle, host->colour, alpha});
    }
}

// --- Copies that stay ------------------------------------------------------------------------------------------------------

void scr_copy_darud_vars(Ref<obj_darud_marker> copy, Ref<obj_actor_darud> source) {
    copy_look(copy, source);
    copy->outline = source->outline;
    copy->dropshadow = source->dropshadow, copy->dropdist = source->dropdist;
    copy->drawtype = source->drawtype;
    copy->stretch_x = source->stretch_x, copy->stretch_y = source->stretch_y;
    copy->corners = source->corners;
    // Stored relative to the source, so the copy can stand elsewhere; draw adds the copy's own
    // position.
    for (draw::Point& corner : copy->corners) corner.x -= source->x, corner.y -= source->y;
}

void obj_darud_afterimage::step() {
    // From an alpha of 1, it lasts about 25 steps.
    alpha -= 0.04;
    if (alpha <= 0) destroy();
}

void obj_darud_marker::draw() {
    if (drawtype == obj_actor_darud::stretched) {
        DarudQuad quad{sprite, frame, corners};
        for (draw::Point& corner : quad.corners) corner.x += x, corner.y += y;
        quad.stretch(x, y, stretch_x, stretch_y);
        if (outline) quad.draw_outline();
        // The shadow fades with the copy, and is drawn before it to lie underneath.
        if (dropshadow) quad.draw_solid(colour::black, alpha, dropdist, dropdist);
        quad.draw(alpha);
    }
    if (drawtype == obj_actor_darud::plain) {
        if (dropshadow) draw::sprite(sprite, frame, x + dropdist, y + dropdist, {xscale, yscale, angle, colour::black, alpha});
        draw::sprite(sprite, frame, x, y, {xscale, yscale, angle, colour, alpha});
    }
}
