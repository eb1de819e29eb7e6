#include "media.hpp"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <fstream>
#include <functional>
#include <optional>
#include <stdexcept>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
}

namespace media {

namespace {

constexpr int width = 64, height = 48;

void need(bool done, const char* what) {
    if (!done) throw std::runtime_error(what);
}

// One encoder and its track in the file.
class Track {
public:
    Track(AVFormatContext* file, const char* codec, const std::function<void(AVCodecContext&)>& set_up) : file(file) {
        const AVCodec* kind = avcodec_find_encoder_by_name(codec);
        need(kind, codec);
        encoder = avcodec_alloc_context3(kind);
        set_up(*encoder);
        if (file->oformat->flags & AVFMT_GLOBALHEADER) encoder->flags |= AV_CODEC_FLAG_GLOBAL_HEADER;
        need(avcodec_open2(encoder, kind, nullptr) == 0, "the encoder doesn't open");
        stream = avformat_new_stream(file, nullptr);
        stream->time_base = encoder->time_base;
        avcodec_parameters_from_context(stream->codecpar, encoder);
    }
    ~Track() { avcodec_free_context(&encoder); }
    Track(const Track&) = delete;
    Track& operator=(const Track&) = delete;

    void write(AVFrame* frame) {  // none: that was all
        need(avcodec_send_frame(encoder, frame) == 0, "a frame isn't taken");
        AVPacket* packet = av_packet_alloc();
        while (avcodec_receive_packet(encoder, packet) == 0) {
            av_packet_rescale_ts(packet, encoder->time_base, stream->time_base);
            packet->stream_index = stream->index;
            av_interleaved_write_frame(file, packet);
        }
        av_packet_free(&packet);
        av_frame_free(&frame);
    }

    AVCodecContext* encoder;

private:
    AVFormatContext* file;
    AVStream* stream;
};

AVFrame* sound_frame(const Track& track, const std::vector<float>& stereo, std::size_t from, std::size_t count) {
    AVFrame* frame = av_frame_alloc();
    frame->nb_samples = static_cast<int>(count);
    frame->format = AV_SAMPLE_FMT_FLTP;
    frame->sample_rate = rate;
    frame->pts = static_cast<std::int64_t>(from);
    av_channel_layout_copy(&frame->ch_layout, &track.encoder->ch_layout);
    need(av_frame_get_buffer(frame, 0) == 0, "no memory");
    for (std::size_t i = 0; i < count; i++)
        for (std::size_t side = 0; side < 2; side++) reinterpret_cast<float*>(frame->data[side])[i] = stereo[(from + i) * 2 + side];
    return frame;
}

AVFrame* picture_frame(Colour colour, std::size_t number) {
    AVFrame* frame = av_frame_alloc();
    frame->format = AV_PIX_FMT_YUV420P;
    frame->width = width;
    frame->height = height;
    frame->pts = static_cast<std::int64_t>(number);
    need(av_frame_get_buffer(frame, 0) == 0, "no memory");
    const double r = colour & 255, g = colour >> 8 & 255, b = colour >> 16 & 255;
    const double yuv[] = {16 + 0.257 * r + 0.504 * g + 0.098 * b, 128 - 0.148 * r - 0.291 * g + 0.439 * b, 128 + 0.439 * r - 0.368 * g - 0.071 * b};
    for (int plane = 0; plane < 3; plane++)
        std::fill_n(frame->data[plane], frame->linesize[plane] * (plane == 0 ? height : height / 2), static_cast<std::uint8_t>(std::lround(yuv[plane])));
    return frame;
}

}  // namespace

void write(const std::string& name, const std::vector<float>& stereo, const std::vector<Colour>& pictures) {
    av_log_set_level(AV_LOG_ERROR);
    AVFormatContext* file = nullptr;
    need(avformat_alloc_output_context2(&file, nullptr, nullptr, name.c_str()) >= 0, "no such kind of file");
    need(avio_open(&file->pb, name.c_str(), AVIO_FLAG_WRITE) >= 0, "the file can't be written");
    {
        std::optional<Track> sound, film;
        if (!stereo.empty())
            sound.emplace(file, name.ends_with(".ogg") ? "libvorbis" : "aac", [](AVCodecContext& encoder) {
                encoder.sample_fmt = AV_SAMPLE_FMT_FLTP;
                encoder.sample_rate = rate;
                encoder.bit_rate = 192000;
                encoder.time_base = {1, rate};
                av_channel_layout_default(&encoder.ch_layout, 2);
            });
        if (!pictures.empty())
            film.emplace(file, "mpeg4", [](AVCodecContext& encoder) {
                encoder.pix_fmt = AV_PIX_FMT_YUV420P;
                encoder.width = width;
                encoder.height = height;
                encoder.time_base = {1, 30};
                encoder.bit_rate = 1000000;
            });
        need(avformat_write_header(file, nullptr) >= 0, "the file's head can't be written");
        if (sound) {
            const std::size_t all = stereo.size() / 2, usual = static_cast<std::size_t>(sound->encoder->frame_size), step = usual > 0 ? usual : 1024;
            for (std::size_t from = 0; from < all; from += step) sound->write(sound_frame(*sound, stereo, from, std::min(step, all - from)));
            sound->write(nullptr);
        }
        for (std::size_t i = 0; i < pictures.size(); i++) film->write(picture_frame(pictures[i], i));
        if (film) film->write(nullptr);
        av_write_trailer(file);
    }
    avio_closep(&file->pb);
    avformat_free_context(file);
}

void write_wav(const std::string& name, const std::vector<float>& mono) {
    struct {
        char riff[4] = {'R', 'I', 'F', 'F'};
        std::uint32_t all;
        char kind[8] = {'W', 'A', 'V', 'E', 'f', 'm', 't', ' '};
        std::uint32_t size = 16;
        std::uint16_t plain = 1, channels = 1;
        std::uint32_t rate = media::rate, bytes_a_second = media::rate * 2;
        std::uint16_t bytes_a_sample = 2, bits = 16;
        char data[4] = {'d', 'a', 't', 'a'};
        std::uint32_t bytes;
    } head;
    head.bytes = static_cast<std::uint32_t>(mono.size() * 2);
    head.all = head.bytes + 36;
    std::ofstream file(name, std::ios::binary);
    file.write(reinterpret_cast<const char*>(&head), sizeof head);
    for (const float sample : mono) {
        const auto value = static_cast<std::int16_t>(std::lround(sample * 32767));
        file.write(reinterpret_cast<const char*>(&value), sizeof value);
    }
}

}  // namespace media
