/*
 * Opens one stream of a media file through FFmpeg and decodes it on demand: next() feeds packets
 * to the decoder until it yields a frame, and time() reads the timestamp of that frame. One packet
 * and one frame are allocated and reused, so a returned frame holds its content only until the
 * following next(). If opening fails, the decoder stays null; next(), time() and seek() need a
 * track that opened.
 */
#include "track.hpp"

FilmTrack::FilmTrack(const std::string& name, AVMediaType kind) : packet(av_packet_alloc()), frame(av_frame_alloc()) {
    if (avformat_open_input(&file, name.c_str(), nullptr, nullptr) < 0) return;
    const AVCodec* codec = nullptr;
    const int number = av_find_best_stream(file, kind, -1, -1, &codec, 0);
    if (number < 0) return;
    stream = file->streams[number];
    decoder = avcodec_alloc_context3(codec);
    decoder->pkt_timebase = stream->time_base;
    // Freeing also sets the pointer to null, so a codec that fails to open makes the track test as
    // false.
    if (avcodec_parameters_to_context(decoder, stream->codecpar) < 0 || avcodec_open2(decoder, codec, nullptr) < 0) avcodec_free_context(&decoder);
}

FilmTrack::~FilmTrack() {
    avcodec_free_context(&decoder);
    avformat_close_input(&file);
    av_packet_free(&packet);
    av_frame_free(&frame);
}

bool FilmTrack::has(AVMediaType kind) const { return file && av_find_best_stream(file, kind, -1, -1, nullptr, 0) >= 0; }

double FilmTrack::length() const {
    if (!decoder) return 0;
    return stream->duration > 0 ? static_cast<double>(stream->duration) * av_q2d(stream->time_base) : static_cast<double>(file->duration) / AV_TIME_BASE;
}

const AVFrame* FilmTrack::next() {
    int answer;
    while ((answer = avcodec_receive_frame(decoder, frame)) == AVERROR(EAGAIN)) {  // the decoder needs more data
        const bool more = av_read_frame(file, packet) >= 0;
        // A null packet starts draining: the decoder hands out the frames it still holds, then
        // answers with end of file instead of EAGAIN, which ends the loop.
        if (!more) avcodec_send_packet(decoder, nullptr);  // end of the file
        else if (packet->stream_index == stream->index) avcodec_send_packet(decoder, packet);
        av_packet_unref(packet);
    }
    return current = answer == 0 ? frame : nullptr;
}

double FilmTrack::time() const {
    const std::int64_t start = stream->start_time == AV_NOPTS_VALUE ? 0 : stream->start_time;
    return static_cast<double>(frame->best_effort_timestamp - start) * av_q2d(stream->time_base);
}

void FilmTrack::seek(double seconds) {
    av_seek_frame(file, stream->index, static_cast<std::int64_t>(seconds / av_q2d(stream->time_base)), AVSEEK_FLAG_BACKWARD);
    // Without this, frames buffered before the jump would still come out.
    avcodec_flush_buffers(decoder);
}
