/*
 * Turns Vorbis files and decoded samples into pairs of floats behind one interface. OggReader
 * keeps the whole file in memory and lets the library read it through callbacks, decoding as it is
 * asked. Decode drains such a reader into 16-bit samples, which many ShortReaders can then share,
 * each with a position of its own. Read answering 0 means the end to all who call it.
 */
#include "engine/sound/Samples.h"

#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <cmath>
#include <cstring>
#include <stdexcept>

namespace {

class OggReader : public SampleReader {
public:
    explicit OggReader(std::string bytes) : bytes_(std::move(bytes)) {
        // There is no close callback, since the bytes belong to this object. The library keeps
        // `this` as its source, so the reader must not be moved.
        static constexpr ov_callbacks callbacks = {&ReadBytes, &Seek, nullptr, &Tell};
        if (ov_open_callbacks(this, &file_, nullptr, 0, callbacks) != 0) throw std::runtime_error("not a Vorbis file");
        if (ov_info(&file_, -1)->rate == SAMPLE_RATE) return;
        // The destructor doesn't run when the constructor throws, so the open file is released
        // here.
        ov_clear(&file_);
        throw std::runtime_error("not at 44100 samples a second");
    }
    ~OggReader() override { ov_clear(&file_); }

    int Read(float* pairs, int count) override {
        int done = 0, damaged = 0;
        // The library may give fewer pairs than asked for, so it is asked until the buffer is
        // full. A negative answer is a damaged spot and is skipped; after 100 of them in one call
        // the reading ends.
        while (done < count && damaged < 100) {
            float** channels = nullptr;
            int section = 0;
            long got = ov_read_float(&file_, &channels, count - done, &section);
            if (got == 0) break;
            if (got < 0) {
                ++damaged;
                continue;
            }
            // A mono sound goes to both sides; of more than two channels the first two are used.
            // The section is asked each time, as channels can differ between the streams of one
            // file.
            float *left = channels[0], *right = channels[ov_info(&file_, section)->channels > 1 ? 1 : 0];
            for (long i = 0; i < got; ++i, ++done) {
                pairs[2 * done] = left[i];
                pairs[2 * done + 1] = right[i];
            }
        }
        return done;
    }
    void GoTo(float seconds) override { ov_pcm_seek(&file_, std::lround(seconds * SAMPLE_RATE)); }

private:
    static size_t ReadBytes(void* to, size_t size, size_t count, void* from) {
        auto& reader = *static_cast<OggReader*>(from);
        // Works like fread: gives what is left at the end of the bytes and answers in whole items.
        size_t bytes = std::min(size * count, reader.bytes_.size() - reader.at_);
        std::memcpy(to, reader.bytes_.data() + reader.at_, bytes);
        reader.at_ += bytes;
        return size ? bytes / size : 0;
    }
    static int Seek(void* from, ogg_int64_t offset, int whence) {
        auto& reader = *static_cast<OggReader*>(from);
        ogg_int64_t base = whence == SEEK_SET ? 0 : whence == SEEK_CUR ? reader.at_ : reader.bytes_.size();
        // The very end is a valid place; beyond it, the position stays as it was.
        if (base + offset < 0 || base + offset > static_cast<ogg_int64_t>(reader.bytes_.size())) return -1;
        reader.at_ = base + offset;
        return 0;
    }
    static long Tell(void* from) { return static_cast<OggReader*>(from)->at_; }

    std::string bytes_;
    size_t at_ = 0;
    OggVorbis_File file_{};
};

class ShortReader : public SampleReader {
public:
    explicit ShortReader(std::shared_ptr<const Samples> samples) : samples_(std::move(samples)) {}
    int Read(float* pairs, int count) override {
        // Counts single values, two to a pair. The position never passes the size, because GoTo
        // limits it too, so the subtraction can't wrap around.
        size_t wanted = std::min(static_cast<size_t>(count) * 2, samples_->size() - at_);
        for (size_t i = 0; i < wanted; ++i) pairs[i] = static_cast<float>((*samples_)[at_ + i]) / 32767;
        at_ += wanted;
        return static_cast<int>(wanted / 2);
    }
    // Half a second is pair 22050 and thus index 44100, always the left value of a pair.
    void GoTo(float seconds) override { at_ = std::min(samples_->size(), 2 * static_cast<size_t>(std::lround(seconds * SAMPLE_RATE))); }

private:
    std::shared_ptr<const Samples> samples_;
    size_t at_ = 0;
};

}  // namespace

std::unique_ptr<SampleReader> ReadOgg(std::string file) { return std::make_unique<OggReader>(std::move(file)); }

std::unique_ptr<SampleReader> ReadSamples(std::shared_ptr<const Samples> samples) {
    return std::make_unique<ShortReader>(std::move(samples));
}

Samples Decode(SampleReader& reader, float mostSeconds) {
    Samples samples;
    float part[2048];
    // Checked before each part of 1024 pairs, so the result may be longer than the limit by less
    // than one part.
    while (samples.size() < static_cast<size_t>(mostSeconds * SAMPLE_RATE) * 2) {
        int got = reader.Read(part, 1024);
        if (got == 0) break;
        // Vorbis can decode to values beyond 1, which would overflow 16 bits without the clamp.
        // ShortReader divides by the same 32767.
        for (int i = 0; i < 2 * got; ++i) samples.push_back(static_cast<int16_t>(std::lround(std::clamp(part[i], -1.0f, 1.0f) * 32767)));
    }
    return samples;
}
