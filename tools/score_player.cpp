/*
 * Renders a score into a sound file, then reads an Ogg result back from disk and prints its
 * length, loudness, peak and seam, so the figures include what encoding did to the sound.
 */
#include <cstdio>
#include <exception>

#include "sound/Loudness.h"
#include "sound/RenderScore.h"
#include "sound/SoundFile.h"

// score_player IN.score OUT.ogg|OUT.wav: plays a score into a file and says how it measures.
int main(int count, char** arguments) {
    if (count != 3) return std::fprintf(stderr, "score_player IN.score OUT.ogg|OUT.wav\n"), 2;
    try {
        sound::RenderScore(arguments[1], arguments[2]);
        std::string file = arguments[2];
        // Only Ogg files are measured; a .wav ends here with success and prints nothing.
        if (!file.ends_with(".ogg")) return 0;
        sound::Stereo stereo = sound::ReadOgg(file);
        sound::Loudness loudness = sound::Measure(stereo);
        std::printf("%s: %.1f s, %.1f LUFS (on a phone %.1f, loudest %.1f), peak %.2f, seam %.2f\n", file.c_str(), stereo.Seconds(),
                    loudness.whole, sound::LoudnessOnPhone(stereo), loudness.loudest, loudness.peak, sound::SeamJump(stereo));
    } catch (const std::exception& error) {
        return std::fprintf(stderr, "%s\n", error.what()), 1;
    }
}
