/*
 * Converts between sound files and samples held as floats. read_sound() picks a reader by the
 * file's extension: .ogg is decoded and averaged to one channel, and anything else is taken for
 * the plain 16-bit layout that write_wav() makes. write_ogg() feeds interleaved samples to the
 * encoder in pieces and passes its pages on to the file as they are finished.
 */
#include "audio.hpp"

#include <fmt/format.h>
#include <vorbis/vorbisenc.h>
#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <cmath>
#include <cstring>
#include <fstream>
#include <stdexcept>

namespace resc {

namespace {

// 12 bytes for RIFF and WAVE, 24 for the format, 8 for the head of the data.
constexpr std::size_t wav_head = 44;

// Lowest byte first, as WAV wants it, whatever the byte order of the machine is.
template <class T>
void put(std::string& bytes, T value) {
    for (std::size_t i = 0; i < sizeof value; i++) bytes += static_cast<char>(value >> 8 * i & 0xff);
}

std::vector<float> read_wav(const path& file) {  // reads only the format of write_wav()
    const std::string bytes = read_text(file);
    if (bytes.size() < wav_head) throw std::runtime_error(fmt::format("{}: isn't a WAV file", file.string()));
    std::vector<float> samples((bytes.size() - wav_head) / 2);
    for (std::size_t i = 0; i < samples.size(); i++) {
        std::int16_t value = 0;
        std::memcpy(&value, bytes.data() + wav_head + i * 2, 2);
        samples[i] = static_cast<float>(value) / 32767;
    }
    return samples;
}

std::vector<float> read_ogg(const path& file) {
    OggVorbis_File ogg;
    if (ov_fopen(file.c_str(), &ogg) != 0) throw std::runtime_error(fmt::format("{}: isn't an Ogg Vorbis file", file.string()));
    const int channels = ov_info(&ogg, -1)->channels;
    std::vector<float> samples;
    int part = 0;
    float** data = nullptr;
    for (long count; (count = ov_read_float(&ogg, &data, 4096, &part)) > 0;)
        for (long i = 0; i < count; i++) {
            float sum = 0;
            for (int channel = 0; channel < channels; channel++) sum += data[channel][i];
            samples.push_back(sum / static_cast<float>(channels));
        }
    ov_clear(&ogg);
    return samples;
}

}  // namespace

std::vector<float> read_sound(const path& file) { return file.extension() == ".ogg" ? read_ogg(file) : read_wav(file); }

void write_wav(const path& file, const std::vector<float>& mono) {
    const auto size = static_cast<std::uint32_t>(mono.size() * 2);
    std::string bytes = "RIFF";
    // This size counts what follows it: the head of 44 bytes without its first 8, and the samples.
    put(bytes, size + 36);
    bytes += "WAVEfmt ";
    put(bytes, std::uint32_t{16});
    put(bytes, std::uint16_t{1});  // PCM
    put(bytes, std::uint16_t{1});  // one channel
    put(bytes, std::uint32_t{sample_rate});
    put(bytes, std::uint32_t{sample_rate * 2});
    put(bytes, std::uint16_t{2});
    put(bytes, std::uint16_t{16});
    bytes += "data";
    put(bytes, size);
    // A sample of -1 becomes -32767, stored as 0x8001; read_wav() divides by the same 32767 and
    // gets -1 again. Without the clamp, louder samples would wrap around.
    for (const float sample : mono) put(bytes, static_cast<std::uint16_t>(std::lround(std::clamp(sample, -1.0f, 1.0f) * 32767)));
    write_text(file, bytes);
}

void write_ogg(const path& file, const std::vector<float>& samples, int channels, float quality) {
    std::ofstream out(file, std::ios::binary);
    vorbis_info info;
    vorbis_info_init(&info);
    if (vorbis_encode_init_vbr(&info, channels, sample_rate, quality) != 0) throw std::runtime_error("the music can't be encoded");
    vorbis_comment comment;
    vorbis_comment_init(&comment);
    vorbis_dsp_state dsp;
    vorbis_analysis_init(&dsp, &info);
    vorbis_block block;
    vorbis_block_init(&dsp, &block);
    ogg_stream_state stream;
    ogg_stream_init(&stream, 1);

    const auto write_out = [&](int (*next)(ogg_stream_state*, ogg_page*)) {
        for (ogg_page page; next(&stream, &page) != 0;) {
            out.write(reinterpret_cast<const char*>(page.header), page.header_len);
            out.write(reinterpret_cast<const char*>(page.body), page.body_len);
        }
    };
    ogg_packet head[3];
    vorbis_analysis_headerout(&dsp, &comment, &head[0], &head[1], &head[2]);
    for (ogg_packet& packet : head) ogg_stream_packetin(&stream, &packet);
    // The music must begin on a new page, so the heads are flushed. With pageout they would wait
    // for the page to fill up.
    write_out(ogg_stream_flush);

    constexpr std::size_t piece = 4096;
    const auto stride = static_cast<std::size_t>(channels);
    const std::size_t frames = samples.size() / stride;
    // The comparison includes the end, so that a full last piece is followed by an empty one: 8192
    // frames make pieces of 4096, 4096 and 0. With 5000 frames, the second piece has 904 and no
    // round follows, so the end is told right after it.
    for (std::size_t start = 0; start <= frames; start += piece) {
        const std::size_t count = std::min(piece, frames - start);  // 0: tells the encoder that the music has ended
        float** buffer = vorbis_analysis_buffer(&dsp, static_cast<int>(piece));
        // The encoder wants a separate array for each channel. In stereo, the right sample of
        // frame 3 is samples[7].
        for (std::size_t i = 0; i < count; i++)
            for (std::size_t channel = 0; channel < stride; channel++) buffer[channel][i] = samples[(start + i) * stride + channel];
        vorbis_analysis_wrote(&dsp, static_cast<int>(count));
        if (count > 0 && count < piece) vorbis_analysis_wrote(&dsp, 0);
        while (vorbis_analysis_blockout(&dsp, &block) == 1) {
            vorbis_analysis(&block, nullptr);
            vorbis_bitrate_addblock(&block);
            for (ogg_packet packet; vorbis_bitrate_flushpacket(&dsp, &packet) != 0;) {
                ogg_stream_packetin(&stream, &packet);
                write_out(ogg_stream_pageout);
            }
        }
    }
    write_out(ogg_stream_flush);

    // The encoder's state refers to info, so info is cleared last.
    ogg_stream_clear(&stream);
    vorbis_block_clear(&block);
    vorbis_dsp_clear(&dsp);
    vorbis_comment_clear(&comment);
    vorbis_info_clear(&info);
    // Also catches a file that couldn't be opened, since nothing above looks at the state of out.
    if (!out.flush()) throw std::runtime_error(fmt::format("{}: can't be written", file.string()));
}

}  // namespace resc
