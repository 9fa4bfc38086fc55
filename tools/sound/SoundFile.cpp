/*
 * Writes sounds as WAV or Ogg Vorbis and reads Ogg Vorbis back. For Ogg, several encoders run side
 * by side over the same samples, and each returns only the packets of its own stretch. One writer
 * then puts the headers and these packets into pages, in the order of the stretches. Packets carry
 * their own bytes, because the encoder reuses its memory while they wait to be written.
 */
#include "sound/SoundFile.h"

#include <vorbis/vorbisenc.h>
#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <cstdint>
#include <fstream>
#include <future>
#include <stdexcept>
#include <string>
#include <vector>

namespace sound {

namespace {

constexpr float QUALITY = 0.25f;  // about 90 kbit a second for music; lower ones blur brushes and bells

void WriteWav(const Stereo& sound, std::ostream& out) {
    // Lowest byte first, as WAV wants it, whatever the processor's own order.
    auto number = [&](std::uint32_t value, int bytes) {
        for (int i = 0; i < bytes; ++i) out.put(char(value >> (8 * i)));
    };
    // Four bytes for each moment: two channels of 16 bits. The 36 added below are the header bytes
    // that follow the first size field.
    std::uint32_t size = std::uint32_t(sound.Length() * 4);
    out << "RIFF", number(size + 36, 4), out << "WAVEfmt ";
    number(16, 4), number(1, 2), number(2, 2), number(RATE, 4), number(RATE * 4, 4), number(4, 2), number(16, 2);
    out << "data", number(size, 4);
    // Clamped before rounding: 1.2 would become 39320, which read as 16 bits is a loud negative
    // value.
    for (std::size_t i = 0; i < sound.Length(); ++i)
        for (float sample : {sound.left[i], sound.right[i]})
            number(std::uint32_t(std::int32_t(std::lround(std::clamp(sample, -1.0f, 1.0f) * 32767))), 2);
}

// The pointer inside `head` is out of date as soon as the encoder goes on; `bytes` holds the copy
// that counts.
struct Packet {
    ogg_packet head;
    std::string bytes;
};

class Encoder {
public:
    Encoder() {
        vorbis_info_init(&info);
        if (vorbis_encode_init_vbr(&info, 2, RATE, QUALITY)) throw std::runtime_error("the Vorbis encoder refuses its settings");
        vorbis_comment_init(&comment);
        vorbis_analysis_init(&state, &info);
        vorbis_block_init(&state, &block);
    }
    Encoder(const Encoder&) = delete;

    // Undone in the reverse order of the constructor, since block and state build on what was set
    // up before them.
    ~Encoder() {
        vorbis_block_clear(&block);
        vorbis_dsp_clear(&state);
        vorbis_comment_clear(&comment);
        vorbis_info_clear(&info);
    }

    std::vector<Packet> Headers() {
        ogg_packet headers[3];
        vorbis_analysis_headerout(&state, &comment, &headers[0], &headers[1], &headers[2]);
        for (ogg_packet& header : headers) Keep(header);
        return std::move(packets);
    }

    // The packets for the samples from `begin` to `end`. All those before are looked at, too, since the lengths of blocks follow from
    // them; but only the last of them must be encoded: how loud they are decides what can't be heard in the first blocks.
    std::vector<Packet> Encode(const Stereo& sound, std::size_t begin, std::size_t end) {
        constexpr std::size_t CHUNK = 4096, REMEMBERED = 2 * RATE;
        // The result is dropped, so that the packets returned below hold sound only; WriteOgg
        // takes the headers from an encoder of its own.
        Headers();
        bool done = false;
        for (std::size_t at = 0; !done; at += CHUNK) {
            std::size_t count = at < sound.Length() ? std::min(CHUNK, sound.Length() - at) : 0;
            if (count) {
                float** buffer = vorbis_analysis_buffer(&state, int(count));
                std::copy_n(&sound.left[at], count, buffer[0]);
                std::copy_n(&sound.right[at], count, buffer[1]);
            }
            // A count of 0 tells the encoder that the sound has ended, and it gives out its last
            // blocks.
            vorbis_analysis_wrote(&state, int(count));
            while (!done && vorbis_analysis_blockout(&state, &block) == 1) {
                std::size_t place = std::size_t(block.granulepos);
                done = place >= end;
                // A block belongs to the stretch that holds its position, `begin` included and
                // `end` not, so neighbours meet without gap or overlap. Blocks up to two seconds
                // earlier are encoded but not kept. Adding on the left avoids an unsigned
                // subtraction that would wrap below zero when `begin` is 0.
                if (!done && place + REMEMBERED >= begin) EncodeBlock(place >= begin);
            }
            done |= !count;
        }
        return std::move(packets);
    }

private:
    void EncodeBlock(bool wanted) {
        vorbis_analysis(&block, nullptr);
        vorbis_bitrate_addblock(&block);
        ogg_packet packet;
        // The packets are fetched even when unwanted, so that none is left over for a later block.
        while (vorbis_bitrate_flushpacket(&state, &packet))
            if (wanted) Keep(packet);
    }

    void Keep(const ogg_packet& packet) {
        packets.push_back({packet, std::string(reinterpret_cast<char*>(packet.packet), std::size_t(packet.bytes))});
    }

    std::vector<Packet> packets;
    vorbis_info info;
    vorbis_comment comment;
    vorbis_dsp_state state;
    vorbis_block block;
};

class OggWriter {
public:
    // A fixed serial number, as a random one would make the bytes differ from run to run.
    explicit OggWriter(std::ostream& out) : out(out) { ogg_stream_init(&stream, 1); }
    OggWriter(const OggWriter&) = delete;
    ~OggWriter() { ogg_stream_clear(&stream); }

    void Write(std::vector<Packet> packets) {
        for (auto& [head, bytes] : packets) {
            // Set only now, because moving a short string also moves its bytes.
            head.packet = reinterpret_cast<unsigned char*>(bytes.data());
            ogg_stream_packetin(&stream, &head);
            while (ogg_stream_pageout(&stream, &page)) WritePage();
        }
    }

    void EndPage() {
        while (ogg_stream_flush(&stream, &page)) WritePage();
    }

private:
    void WritePage() {
        out.write(reinterpret_cast<char*>(page.header), page.header_len);
        out.write(reinterpret_cast<char*>(page.body), page.body_len);
    }

    std::ostream& out;
    ogg_stream_state stream;
    ogg_page page;
};

// Long sounds are encoded in several parts at once; the file is the same as if it were done in one.
void WriteOgg(const Stereo& sound, std::ostream& out) {
    constexpr std::size_t PARTS = 6, SHORTEST = 8 * RATE;
    // A sound of 60 s gives six parts of about 10 s, one of 20 s gives three: 8, 8 and 4. The
    // extra sample keeps rounding down from leaving a seventh part.
    std::size_t length = std::max(sound.Length() / PARTS + 1, SHORTEST);
    std::vector<std::future<std::vector<Packet>>> parts;
    for (std::size_t begin = 0; begin == 0 || begin < sound.Length(); begin += length) {
        // The last part has no end, so it also takes the blocks given out when the sound is over.
        std::size_t end = begin + length < sound.Length() ? begin + length : SIZE_MAX;
        parts.push_back(std::async(std::launch::async, [&sound, begin, end] { return Encoder().Encode(sound, begin, end); }));
    }
    OggWriter writer(out);
    writer.Write(Encoder().Headers());
    // Vorbis sound must begin on a new page after the headers.
    writer.EndPage();
    // Waits for the parts in order, whichever is ready first. The last packet is marked as the end
    // of the stream, which makes libogg give out the unfilled last page.
    for (auto& part : parts) writer.Write(part.get());
}

}  // namespace

void WriteSound(const Stereo& sound, const std::filesystem::path& file) {
    std::ofstream out(file, std::ios::binary);
    if (file.extension() == ".wav") WriteWav(sound, out);
    else WriteOgg(sound, out);
    // Also catches a file that could not be opened, since the stream stays failed from then on.
    if (!out.flush()) throw std::runtime_error(file.string() + ": cannot be written");
}

static void Open(const std::filesystem::path& file, OggVorbis_File& ogg) {
    if (ov_fopen(file.c_str(), &ogg)) throw std::runtime_error(file.string() + ": is no Ogg Vorbis file");
}

double LengthOfOgg(const std::filesystem::path& file) {
    OggVorbis_File ogg;
    Open(file, ogg);
    double length = ov_time_total(&ogg, -1);
    ov_clear(&ogg);
    return length;
}

Stereo ReadOgg(const std::filesystem::path& file) {
    OggVorbis_File ogg;
    Open(file, ogg);
    Stereo sound;
    float** samples;
    int section;
    for (long count; (count = ov_read_float(&ogg, &samples, 4096, &section)) > 0;) {
        // The samples lie in the library's memory and last only until the next read, so they are
        // copied at once.
        sound.left.insert(sound.left.end(), samples[0], samples[0] + count);
        sound.right.insert(sound.right.end(), samples[1], samples[1] + count);
    }
    ov_clear(&ogg);
    return sound;
}

}  // namespace sound
