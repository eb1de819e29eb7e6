// A film's sound as a tape for the mixer.
extern "C" {
#include <libswresample/swresample.h>
}

#include <algorithm>
#include <cmath>
#include <vector>

#include "../sound/tape.hpp"
#include "track.hpp"

namespace audio {

namespace {

constexpr double run_up = 0.1;  // seconds to decode before the target: sound right after a jump isn't clean

// Decodes only as much as is asked for. seek() and read() both call decode(), which appends to
// waiting, and take samples from its front.
class Soundtrack : public Tape {
public:
    explicit Soundtrack(const std::string& file) : track(file, AVMEDIA_TYPE_AUDIO) {
        if (!track) return;
        AVCodecContext& from = track.format();
        rate = from.sample_rate;
        AVChannelLayout stereo = AV_CHANNEL_LAYOUT_STEREO;
        if (swr_alloc_set_opts2(&converter, &stereo, AV_SAMPLE_FMT_S16, rate, &from.ch_layout, from.sample_fmt, rate, 0, nullptr) < 0) return;
        if (swr_init(converter) >= 0) length = std::lround(track.length() * rate);
    }
    ~Soundtrack() override { swr_free(&converter); }
    Soundtrack(const Soundtrack&) = delete;
    Soundtrack& operator=(const Soundtrack&) = delete;

    void seek(long sample) override {
        track.seek(std::max(0.0, static_cast<double>(sample) / rate - run_up));
        waiting.clear();
        while (decode()) {
            // At 48000 Hz, a seek to sample 96000 aims the decoder at sample 91200. If pieces of
            // 1024 follow from there, four are dropped whole, and the fifth begins at 95296 and
            // loses 704. A piece that begins after the target loses nothing.
            const long first = std::lround(track.time() * rate), too_early = std::clamp(sample - first, 0L, static_cast<long>(waiting.size()));
            waiting.erase(waiting.begin(), waiting.begin() + too_early);
            if (!waiting.empty()) return;
        }
    }

    std::size_t read(std::span<Stereo> to) override {
        // Fewer samples than asked for come back only when decode() finds no more pieces.
        while (waiting.size() < to.size() && decode()) {
        }
        const std::size_t count = std::min(to.size(), waiting.size());
        const auto end = waiting.begin() + static_cast<long>(count);
        std::copy(waiting.begin(), end, to.begin());
        waiting.erase(waiting.begin(), end);
        return count;
    }

private:
    bool decode() {
        const AVFrame* piece = track.next();
        if (!piece) return false;
        const std::size_t before = waiting.size();
        waiting.resize(before + static_cast<std::size_t>(piece->nb_samples));
        // Taken after the resize, which can move the buffer. S16 puts left and right side by side,
        // so Stereo must be two 16-bit values.
        auto* to = reinterpret_cast<std::uint8_t*>(waiting.data() + before);
        const int count = swr_convert(converter, &to, piece->nb_samples, const_cast<const std::uint8_t**>(piece->extended_data), piece->nb_samples);
        // On an error count is negative: the piece adds nothing, and decoding goes on with the
        // next.
        waiting.resize(before + static_cast<std::size_t>(std::max(count, 0)));
        return true;
    }

    FilmTrack track;
    SwrContext* converter = nullptr;
    std::vector<Stereo> waiting;  // decoded, but not read yet
};

}  // namespace

std::unique_ptr<Tape> open_soundtrack(const std::string& file) { return std::make_unique<Soundtrack>(file); }

}  // namespace audio
