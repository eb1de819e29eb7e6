/*
 * Encodes stereo samples and painted pictures into one media file through FFmpeg. encode opens the
 * file, sets up a Track for the sound and one for the film if there is any, and writes the header,
 * the sound, the pictures and the trailer in that order. sound_frame and picture_frame build
 * frames, and Track::write takes them over, encodes them and frees them. The tracks share the file
 * context, but each owns its encoder. A failure that need checks ends as a std::runtime_error.
 */
#include "encoder.hpp"

#include <cmath>
#include <optional>
#include <stdexcept>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libswscale/swscale.h>
}

namespace media {

namespace {

constexpr int film_quality = 7;  // 1 the best, 31 the smallest

void need(bool done, const std::string& what) {
    if (!done) throw std::runtime_error(what);
}

// One encoder and its track in the file.
class Track {
public:
    Track(AVFormatContext* file, const char* codec, const std::function<void(AVCodecContext&)>& set_up) : file(file) {
        const AVCodec* kind = avcodec_find_encoder_by_name(codec);
        need(kind, std::string("FFmpeg has no encoder called ") + codec);
        encoder = avcodec_alloc_context3(kind);
        set_up(*encoder);
        // Such formats keep the codec's headers in the file header, not in the packets. The
        // encoder must know this before avcodec_open2.
        if (file->oformat->flags & AVFMT_GLOBALHEADER) encoder->flags |= AV_CODEC_FLAG_GLOBAL_HEADER;
        need(avcodec_open2(encoder, kind, nullptr) == 0, "the encoder can't be opened");
        stream = avformat_new_stream(file, nullptr);
        // This is a wish: avformat_write_header may choose another time base, so write converts
        // the times of each packet.
        stream->time_base = encoder->time_base;
        avcodec_parameters_from_context(stream->codecpar, encoder);
    }
    ~Track() { avcodec_free_context(&encoder); }
    Track(const Track&) = delete;
    Track& operator=(const Track&) = delete;

    // Takes ownership of the frame. One frame may yield no packet or several, because the encoder
    // may hold some back; null makes it hand over the rest.
    void write(AVFrame* frame) {  // null: ends the track
        need(avcodec_send_frame(encoder, frame) == 0, "the encoder refuses a frame");
        AVPacket* packet = av_packet_alloc();
        while (avcodec_receive_packet(encoder, packet) == 0) {
            av_packet_rescale_ts(packet, encoder->time_base, stream->time_base);
            packet->stream_index = stream->index;
            // Takes over the packet's data and leaves the packet blank, so the loop can use it
            // again.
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

// Splits alternating samples into one plane for each side. With from = 1024, i = 0 reads
// stereo[2048] for the left and stereo[2049] for the right. pts counts samples, which fits the
// time base of 1/rate.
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

// `pixels` needs width * height elements. It is reused, so it still holds the previous picture
// when paint is called.
AVFrame* picture_frame(const Pictures& pictures, std::size_t number, std::vector<std::uint32_t>& pixels) {
    pictures.paint(number, pixels.data());
    AVFrame* frame = av_frame_alloc();
    frame->format = AV_PIX_FMT_YUV420P;
    frame->width = pictures.width;
    frame->height = pictures.height;
    frame->pts = static_cast<std::int64_t>(number);
    frame->quality = FF_QP2LAMBDA * film_quality;
    need(av_frame_get_buffer(frame, 0) == 0, "no memory");
    // The size stays the same and only the pixel format changes. YUV420P stores one colour sample
    // for 2 by 2 pixels, hence the even sizes.
    SwsContext* converter =
        sws_getContext(frame->width, frame->height, AV_PIX_FMT_RGBA, frame->width, frame->height, AV_PIX_FMT_YUV420P, SWS_POINT, nullptr, nullptr, nullptr);
    const auto* from = reinterpret_cast<const std::uint8_t*>(pixels.data());
    const int row = frame->width * 4;
    sws_scale(converter, &from, &row, 0, frame->height, frame->data, frame->linesize);
    sws_freeContext(converter);
    return frame;
}

}  // namespace

void encode(const std::string& name, const std::vector<float>& stereo, const Pictures& pictures) {
    av_log_set_level(AV_LOG_ERROR);
    AVFormatContext* file = nullptr;
    need(avformat_alloc_output_context2(&file, nullptr, nullptr, name.c_str()) >= 0, name + " has an unknown extension");
    need(avio_open(&file->pb, name.c_str(), AVIO_FLAG_WRITE) >= 0, name + " can't be written");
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
        if (pictures.count > 0)
            film.emplace(file, "mpeg4", [&](AVCodecContext& encoder) {
                encoder.pix_fmt = AV_PIX_FMT_YUV420P;
                encoder.width = pictures.width;
                encoder.height = pictures.height;
                encoder.time_base = {1, pictures_a_second};
                // At 30 pictures a second, at most two seconds lie between key frames.
                encoder.gop_size = 60;
                encoder.flags |= AV_CODEC_FLAG_QSCALE;
                encoder.global_quality = FF_QP2LAMBDA * film_quality;
            });
        // The header describes the streams, so both tracks must exist by now.
        need(avformat_write_header(file, nullptr) >= 0, "the header of " + name + " can't be written");
        if (sound) {
            // `all` counts pairs of samples. A frame_size of 0 means that the encoder accepts any
            // length. With steps of 1024, 3000 pairs become frames of 1024, 1024 and 952.
            const std::size_t all = stereo.size() / 2, usual = static_cast<std::size_t>(sound->encoder->frame_size), step = usual > 0 ? usual : 1024;
            for (std::size_t from = 0; from < all; from += step) sound->write(sound_frame(*sound, stereo, from, std::min(step, all - from)));
            sound->write(nullptr);
        }
        std::vector<std::uint32_t> pixels(static_cast<std::size_t>(pictures.width) * static_cast<std::size_t>(pictures.height));
        // Without pictures this loop doesn't run, so the empty `film` isn't touched.
        for (std::size_t i = 0; i < pictures.count; i++) film->write(picture_frame(pictures, i, pixels));
        if (film) film->write(nullptr);
        av_write_trailer(file);
    }
    avio_closep(&file->pb);
    avformat_free_context(file);
}

}  // namespace media
