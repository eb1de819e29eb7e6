/*
 * Shows a film's pictures in step with its sound. frame() first sets the time, from the mixer
 * while the sound plays and otherwise by a thirtieth of a second per call, then decodes pictures
 * up to that time into one surface that it keeps returning. If the file can't be opened, the
 * surface stays empty.
 */
#include "../film.hpp"

extern "C" {
#include <libswscale/swscale.h>
}

#include "../draw/batch.hpp"
#include "../draw/surfaces.hpp"
#include "../log.hpp"
#include "../types.hpp"
#include "track.hpp"

namespace {

constexpr int priority = 90;  // as music
constexpr double frame_seconds = 1.0 / 30;

void show(const AVFrame& picture, draw::Surface& screen) {
    // The surface keeps the size of the first picture; later ones are scaled to it.
    if (!screen) screen = draw::Surface(picture.width, picture.height);
    const int width = screen.width(), height = screen.height(), row = width * 4;
    SwsContext* converter = sws_getContext(picture.width, picture.height, static_cast<AVPixelFormat>(picture.format), width, height, AV_PIX_FMT_RGBA,
                                           SWS_BILINEAR, nullptr, nullptr, nullptr);
    Image image(width, height);
    std::uint8_t* to = image.rgba.data();
    sws_scale(converter, picture.data, picture.linesize, 0, picture.height, &to, &row);
    sws_freeContext(converter);
    draw::write_pixels(screen, image);
}

}  // namespace

Film::Film(const std::string& name) {
    const std::string file = audio::assets() + "/vid/" + name;
    pictures = std::make_unique<FilmTrack>(file, AVMEDIA_TYPE_VIDEO);
    if (!*pictures) {
        note_once("{} can't be played", file);
        return;
    }
    if (pictures->has(AVMEDIA_TYPE_AUDIO)) stream = audio::open_stream(file);
}

Film::~Film() { audio::close_stream(stream); }

const draw::Surface& Film::frame() {
    if (!*pictures) return screen;
    if (!started) {
        started = true;
        if (stream) playing = audio::play(stream, priority);
        if (draw::batch::is_open()) pictures->next();
    } else if (audio::is_playing(playing)) time = audio::position(playing);
    else time += frame_seconds;
    // At time 0.50, with pictures at 0.48 and 0.52, the first is shown and the second waits. After
    // a delay several are drawn in turn and the last one stays.
    for (const AVFrame* picture = pictures->now(); picture && at_most(pictures->time(), time); picture = pictures->next()) show(*picture, screen);
    return screen;
}

double Film::length() const { return pictures->length(); }
bool Film::over() const { return at_least(time, length()); }
