// One track of a film's file, its pictures or its sound, decoded piece by piece.
#pragma once

#include <string>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
}

class FilmTrack {
public:
    FilmTrack(const std::string& file, AVMediaType kind);
    ~FilmTrack();
    FilmTrack(const FilmTrack&) = delete;
    FilmTrack& operator=(const FilmTrack&) = delete;

    explicit operator bool() const { return decoder != nullptr; }
    bool has(AVMediaType kind) const;  // whether the file has such a track
    AVCodecContext& format() const { return *decoder; }
    double length() const;  // seconds

    const AVFrame* next();  // the next picture or piece of sound; null at the end
    const AVFrame* now() const { return current; }
    double time() const;        // when the current piece begins, in seconds
    void seek(double seconds);  // the next piece begins there or shortly before

private:
    AVFormatContext* file = nullptr;
    AVCodecContext* decoder = nullptr;
    AVStream* stream = nullptr;
    AVPacket* packet = nullptr;
    AVFrame* frame = nullptr;
    const AVFrame* current = nullptr;  // `frame`, while it holds a piece
};
