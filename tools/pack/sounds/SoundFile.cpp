/*
 * Turns a stereo wave into the bytes of an MP3 or Ogg Vorbis file, held wholly in memory. The
 * name's ending picks one of two encoders, and each takes its library through a fixed order:
 * settings, samples, flush, clean-up. When the library refuses the settings, the string stays
 * empty, and that is the only sign of failure the caller gets.
 */
#include "tools/pack/sounds/SoundFile.h"

#include <lame/lame.h>
#include <vorbis/vorbisenc.h>

namespace pack {

namespace {

std::string mp3(const Wave& wave)
{
    int samples = static_cast<int>(wave.size() / 2);
    lame_global_flags* lame = lame_init();
    lame_set_in_samplerate(lame, SampleRate);
    lame_set_num_channels(lame, 2);
    lame_set_VBR(lame, vbr_mtrh);
    lame_set_VBR_quality(lame, 4);
    lame_set_num_samples(lame, samples);
    std::string file;
    if (lame_init_params(lame) == 0) {
        // LAME's worst case is 1.25 bytes per stereo pair plus 7200; this reserves four per pair
        // plus 20000, so the flush fits too.
        std::vector<unsigned char> out(wave.size() * 2 + 20000);
        int size = lame_encode_buffer_interleaved_ieee_float(lame, wave.data(), samples, out.data(), out.size());
        if (size >= 0)
            size += lame_encode_flush(lame, out.data() + size, out.size() - size);
        if (size > 0) {
            // The first frame tells players how much silence the format added at both ends.
            lame_get_lametag_frame(lame, out.data(), out.size());
            // The tag frame overwrites a placeholder already counted in size, so the length stays
            // as it was.
            file.assign(out.begin(), out.begin() + size);
        }
    }
    lame_close(lame);
    return file;
}

std::string ogg(const Wave& wave)
{
    std::string file;
    // A page only points into the stream's own memory, so its bytes are copied before the next
    // call reuses it.
    auto take = [&](const ogg_page& page) {
        file.append(reinterpret_cast<char*>(page.header), page.header_len);
        file.append(reinterpret_cast<char*>(page.body), page.body_len);
    };
    vorbis_info info;
    vorbis_info_init(&info);
    if (vorbis_encode_init_vbr(&info, 2, SampleRate, 0.4f) == 0) {
        vorbis_comment comment;
        vorbis_dsp_state state;
        vorbis_block block;
        ogg_stream_state stream;
        vorbis_comment_init(&comment);
        vorbis_analysis_init(&state, &info);
        vorbis_block_init(&state, &block);
        ogg_stream_init(&stream, 1);

        ogg_packet packets[3];
        vorbis_analysis_headerout(&state, &comment, &packets[0], &packets[1], &packets[2]);
        for (ogg_packet& packet : packets)
            ogg_stream_packetin(&stream, &packet);
        ogg_page page;
        // Flushing ends the page after the three headers, since Vorbis audio must begin on a fresh
        // one.
        while (ogg_stream_flush(&stream, &page))
            take(page);

        int samples = static_cast<int>(wave.size() / 2);
        float** channels = vorbis_analysis_buffer(&state, samples);
        for (size_t i = 0; i < wave.size(); ++i)
            channels[i % 2][i / 2] = wave[i];
        vorbis_analysis_wrote(&state, samples);
        // Writing zero samples marks the end; without it the last blocks would not come out.
        vorbis_analysis_wrote(&state, 0);
        while (vorbis_analysis_blockout(&state, &block) == 1) {
            vorbis_analysis(&block, nullptr);
            vorbis_bitrate_addblock(&block);
            for (ogg_packet packet; vorbis_bitrate_flushpacket(&state, &packet);)
                ogg_stream_packetin(&stream, &packet);
        }
        while (ogg_stream_flush(&stream, &page))
            take(page);

        ogg_stream_clear(&stream);
        vorbis_block_clear(&block);
        vorbis_dsp_clear(&state);
        vorbis_comment_clear(&comment);
    }
    vorbis_info_clear(&info);
    return file;
}

}

std::string encode(const Wave& wave, const std::string& name) { return name.ends_with(".ogg") ? ogg(wave) : mp3(wave); }

}
