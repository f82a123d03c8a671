#include "bench/Compared.h"
#include "stage/base/Text.h"
#include "stage/files/Files.h"
#include "stage/files/PropertyList.h"

#include <filesystem>
#include <pugixml.hpp>

using namespace stage;

// A frame that makes a hundred thousand objects and lets go of them, against plain new and delete.
static void pooledObjects(benchmark::State& state)
{
    static constexpr int ObjectCount = 100000;
    struct Plain : Object {
        int number = 0;
    };
    std::vector<Plain*> plain(ObjectCount);
    compare(
        state, 3,
        [] {
            for (int i = 0; i < ObjectCount; ++i)
                benchmark::DoNotOptimize(pooled(new Plain));
            emptyPool();
        },
        [&] {
            for (auto& object : plain)
                object = new Plain;
            benchmark::ClobberMemory();
            for (auto* object : plain)
                delete object;
        });
}
BENCHMARK(pooledObjects)->UseManualTime()->Unit(benchmark::kMicrosecond);

// A save: one long text in a property list, against a copy of the file's bytes through the same XML parser.
static void propertyListOfOneText(benchmark::State& state)
{
    static constexpr size_t TextSize = 4 << 20;
    std::string path = std::filesystem::temp_directory_path() / "driftwell-bench-save.plist";
    auto* list = Dictionary::create();
    std::string text(TextSize, 'A');
    for (size_t i = 0; i < TextSize; ++i)
        text[i] = char('A' + i * 7 % 26);
    list->set("save", Text::create(text));
    if (!writePropertyList(list, path))
        return state.SkipWithError("no place to write to");
    std::string bytes = *Files::shared().read(path);
    compare(
        state, 3, [&] { benchmark::DoNotOptimize(loadPropertyList(path)); },
        [&] {
            pugi::xml_document document;
            document.load_buffer(bytes.data(), bytes.size());
            benchmark::DoNotOptimize(document);
        });
    std::filesystem::remove(path);
}
BENCHMARK(propertyListOfOneText)->UseManualTime()->Unit(benchmark::kMicrosecond);
