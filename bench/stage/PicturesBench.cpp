/*
 * Times the unpacking of the game's pictures against zlib on the same pixels. Ahead of the timing,
 * a sample of the packed files is read and decoded, and the pixels are deflated again, so both
 * sides work from memory and nothing is compressed while the clock runs.
 */
#include "bench/Compared.h"
#include "stage/draw/Pixels.h"
#include "stage/files/Files.h"

#include <filesystem>
#include <set>
#include <zlib.h>

using namespace stage;

// Every tenth of the game's packed pictures, at least three times as fast as the same pixels packed with zlib. Needs
// the packed resources in build/resources.
static void unpackedPictures(benchmark::State& state)
{
    struct Sample {
        std::string packed, deflated;
        size_t size;
    };
    // Whole paths: the other benchmarks change where the rest count from.
    std::set<std::string> files;
    // The set sorts the paths, so the same tenth is picked in whatever order the folder is listed.
    for (const auto& entry : std::filesystem::recursive_directory_iterator("build/resources/768x1280"))
        files.insert(std::filesystem::absolute(entry.path()));
    std::vector<Sample> samples;
    int number = 0;
    double pixels = 0;
    for (const auto& file : files) {
        std::string bytes = Files::shared().read(file).value_or("");
        // The number moves on only for files that begin with STPK, which picks the 1st, 11th, 21st
        // and so on of those. An unreadable file counts as empty and is passed over.
        if (!bytes.starts_with("STPK") || number++ % 10)
            continue;
        auto rgba = decodePicture(bytes).rgba;
        // The room for the worst case at first; compress2 replaces it with the length it has
        // written.
        uLongf size = compressBound(rgba.size());
        std::string deflated(size, '\0');
        compress2(reinterpret_cast<Bytef*>(deflated.data()), &size, rgba.data(), rgba.size(), 9);
        deflated.resize(size);
        samples.push_back({ std::move(bytes), std::move(deflated), rgba.size() });
        // Counts bytes, four to a pixel: a picture of 100 by 100 adds 40000.
        pixels += double(rgba.size());
    }
    if (samples.empty())
        return state.SkipWithError("there are no packed pictures");
    compare(
        state, 1.0 / 3,
        [&] {
            for (const auto& sample : samples)
                benchmark::DoNotOptimize(decodePicture(sample.packed));
        },
        [&] {
            for (const auto& sample : samples) {
                std::vector<uint8_t> rgba(sample.size);
                // Set anew for each picture, because uncompress takes the room from it and writes
                // the length back.
                uLongf size = sample.size;
                auto* source = reinterpret_cast<const Bytef*>(sample.deflated.data());
                uncompress(rgba.data(), &size, source, sample.deflated.size());
                benchmark::DoNotOptimize(rgba);
            }
        });
    state.counters["pixels_MB"] = pixels / 1e6;
}
BENCHMARK(unpackedPictures)->UseManualTime()->Unit(benchmark::kMillisecond);
