#include "tools/gallery/Gallery.h"

#include "desktop/Session.h"
#include "framework/bridge/QVAdController.h"
#include "framework/core/QVLanguageHelper.h"
#include "shell/startup/GameApplication.h"
#include "stage/files/Files.h"
#include "stage/loop/Loop.h"
#include "stage/nodes/ColorLayer.h"
#include "tools/month/Profiles.h"

#include <algorithm>
#include <iostream>

namespace gallery {

class Application : public GameApplication {
public:
    Application(const Entry& entry, std::string profile)
        : m_entry(entry)
        , m_profile(profile.empty() ? entry.profile : profile)
    { }

    bool launch() override
    {
        GameApplication::fitResolution();
        if (!month::playAs(m_profile)) {
            std::cerr << "no profile of the name " << m_profile << '\n';
            return false;
        }
        stage::Files::shared().nameMissing(true);
        quorvane::QVLanguageHelper::getCurrentLanguage();
        quorvane::QVAdController::initializeAds();
        quorvane::QVAdController::prepareVideos();

        auto* scene = stage::Scene::create();
        scene->addChild(stage::ColorLayer::create({ 0x1d, 0x86, 0xcf, 255 }));
        stage::Loop::shared().replaceScene(scene);
        // Entries are built inside a running scene, as the game's screens are.
        scene->scheduleOnce("build", 0, [this, scene] {
            auto* node = m_entry.build();
            if (!node)
                std::cerr << m_entry.name << ": nothing to show\n";
            scene->addChild(node);
        });
        return true;
    }

private:
    const Entry& m_entry;
    std::string m_profile;
};

}

int main(int count, char** arguments)
{
    auto session = desktop::Session::parse(count, arguments);
    auto entries = gallery::entries();
    std::sort(entries.begin(), entries.end(), [](auto* a, auto* b) { return a->name < b->name; });
    auto wanted = session.words.empty()
        ? entries.end()
        : std::find_if(entries.begin(), entries.end(), [&](auto* entry) { return entry->name == session.words[0]; });
    if (wanted == entries.end() || !session.error.empty()) {
        if (!session.error.empty())
            std::cerr << session.error << '\n';
        std::cout << "usage: ./gallery NAME [SUBJECT] [OPTION VALUE]...\n"
                  << desktop::Session::help() << month::ProfilesHelp << '\n';
        for (auto* entry : entries)
            std::cout << "  " << entry->name
                      << std::string(std::max<size_t>(24, entry->name.size() + 2) - entry->name.size(), ' ')
                      << entry->about << '\n';
        return session.words.empty() && session.error.empty() ? 0 : 2;
    }
    if (session.words.size() > 1)
        gallery::setSubject(session.words[1]);
    session.sandbox = (*wanted)->sandbox;
    desktop::useFolders(session);
    // What is tried here leaves the player's own save alone.
    auto& files = stage::Files::shared();
    std::string own = files.writableFolder() + "gallery/";
    files.createFolder(own);
    files.setWritableFolder(own);
    gallery::Application application(**wanted, session.profile);
    return desktop::run(application, session, [&] { stage::Loop::shared().showFrameRate(!session.isOffscreen()); });
}
