/*
 * Decodes .wav and .ogg files into 16 bit stereo samples, from any position. open_tape() picks the
 * reader by the file's ending, and the reader's constructor sets `rate` and `length`. A
 * constructor that fails leaves no positive length, which open_tape() turns into null. After that,
 * seek() sets the place and read() goes on from there.
 */
#include "tape.hpp"

#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <cstring>
#include <fstream>
#include <vector>

namespace audio {

namespace {

// 16 bit, with one or two channels. `resc` writes one.
class Wav : public Tape {
public:
    // Walks through the chunks until the file stands at the first byte of `data`. A chunk of odd
    // size is followed by a padding byte: one of 5 bytes takes up 6.
    explicit Wav(const std::string& name) : file(name, std::ios::binary) {
        char kind[4], riff[12];
        std::uint32_t size = 0;
        file.read(riff, sizeof riff);
        while (file.read(kind, sizeof kind) && file.read(reinterpret_cast<char*>(&size), sizeof size)) {
            if (std::memcmp(kind, "fmt ", 4) == 0) read_format(size);
            else if (std::memcmp(kind, "data", 4) == 0) break;
            else file.seekg(size + size % 2, std::ios::cur);
        }
        // `channels` is still 0 if no usable `fmt ` chunk came before the `data` chunk.
        if (!file || channels < 1 || channels > 2) return;
        begin = file.tellg();
        length = static_cast<long>(size / (channels * sizeof(std::int16_t)));
    }

    void seek(long sample) override {
        place = std::clamp(sample, 0L, length);
        // After a read that came up short, seekg() would do nothing until the error is cleared.
        file.clear();
        file.seekg(begin + place * static_cast<std::streamoff>(channels * sizeof(std::int16_t)));
    }

    std::size_t read(std::span<Stereo> to) override {
        const std::size_t count = std::min(to.size(), static_cast<std::size_t>(length - place));
        // Zeros at first, so a file that is shorter than its header says ends in silence.
        std::vector<std::int16_t> samples(count * channels);
        file.read(reinterpret_cast<char*>(samples.data()), static_cast<std::streamsize>(samples.size() * sizeof(std::int16_t)));
        for (std::size_t i = 0; i < count; i++) to[i] = {samples[i * channels], samples[i * channels + channels - 1]};
        place += static_cast<long>(count);
        return count;
    }

private:
    void read_format(std::uint32_t size) {
        struct {
            std::uint16_t kind, channels;
            std::uint32_t rate, bytes_a_second;
            std::uint16_t bytes_a_sample, bits;
        } format{};
        file.read(reinterpret_cast<char*>(&format), sizeof format);
        file.seekg(static_cast<std::streamoff>(size) - static_cast<std::streamoff>(sizeof format), std::ios::cur);
        if (format.kind != 1 || format.bits != 16) return;
        channels = format.channels;
        rate = static_cast<int>(format.rate);
    }

    std::ifstream file;
    std::streamoff begin = 0;
    std::size_t channels = 0;
    long place = 0;
};

class Ogg : public Tape {
public:
    explicit Ogg(const std::string& name) {
        if (ov_fopen(name.c_str(), &file) != 0) return;
        const vorbis_info* info = ov_info(&file, -1);
        channels = static_cast<std::size_t>(info->channels);
        rate = static_cast<int>(info->rate);
        length = static_cast<long>(ov_pcm_total(&file, -1));
    }
    ~Ogg() override { ov_clear(&file); }
    Ogg(const Ogg&) = delete;
    Ogg& operator=(const Ogg&) = delete;

    void seek(long sample) override { ov_pcm_seek(&file, std::clamp(sample, 0L, length)); }

    std::size_t read(std::span<Stereo> to) override {
        std::size_t count = 0;
        while (count < to.size()) {
            std::int16_t samples[2048];
            // In bytes, and no more than still fits into `to`: 400 for 100 missing samples of two
            // channels. ov_read() may return less than that, hence the loop.
            const std::size_t wanted = std::min((to.size() - count) * channels * sizeof(std::int16_t), sizeof samples);
            int part = 0;
            const long bytes = ov_read(&file, reinterpret_cast<char*>(samples), static_cast<int>(wanted), 0, sizeof(std::int16_t), 1, &part);
            // A gap in the data: reading goes on behind it. Errors other than this end the tape
            // like its real end.
            if (bytes == OV_HOLE) continue;
            if (bytes <= 0) break;
            const std::size_t got = static_cast<std::size_t>(bytes) / (channels * sizeof(std::int16_t));
            // With one channel, both sides get index 0. With more than two, the first two are
            // used.
            for (std::size_t i = 0; i < got; i++) to[count + i] = {samples[i * channels], samples[i * channels + std::min<std::size_t>(channels, 2) - 1]};
            count += got;
        }
        return count;
    }

private:
    OggVorbis_File file{};
    std::size_t channels = 1;
};

}  // namespace

std::unique_ptr<Tape> open_tape(const std::string& file) {
    std::unique_ptr<Tape> tape;
    if (file.ends_with(".wav")) tape = std::make_unique<Wav>(file);
    else if (file.ends_with(".ogg")) tape = std::make_unique<Ogg>(file);
    else tape = open_soundtrack(file);
    // ov_pcm_total() returns a negative number when it fails, so a test for zero wouldn't do.
    return tape->length > 0 ? std::move(tape) : nullptr;
}

}  // namespace audio
