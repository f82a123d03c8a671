/*
 * Runs the gallery from the command line. The words are turned into a list of slides, the session
 * is set up with the moments for pictures, and the application then shows the slides in turn. Each
 * slide gets its profile and subject first and a fresh scene after that, in which the entry is
 * built. Two chains of deferred calls run alongside: one moves on to the next slide, the other
 * reports what the proofreader finds.
 */
#include "tools/gallery/Gallery.h"

#include "ads/QVAdController.h"
#include "desktop/Session.h"
#include "framework/core/QVLanguageHelper.h"
#include "shell/startup/GameApplication.h"
#include "stage/files/Files.h"
#include "stage/loop/Loop.h"
#include "stage/nodes/ColorLayer.h"
#include "tools/gallery/Circumstances.h"
#include "tools/gallery/Proofreader.h"
#include "tools/month/Profiles.h"

#include <algorithm>
#include <iostream>
#include <sstream>

namespace gallery {

// Shows entries one after the other, and stays with the last.
class Application : public GameApplication {
public:
    struct Slide {
        // Not owned: the entry must outlive the application.
        const Entry* entry;
        std::string subject;
    };

    Application(std::vector<Slide> slides, std::string profile, double seconds)
        : m_slides(std::move(slides))
        , m_profile(std::move(profile))
        , m_seconds(seconds)
    { }

    bool launch() override
    {
        GameApplication::fitResolution();
        // The first slide decides whether the program starts at all: an unknown profile ends the
        // launch before ads and timers are set up.
        if (!show(m_slides.front()))
            return false;
        quorvane::QVAdController::initializeAds();
        quorvane::QVAdController::prepareVideos();
        goOn();
        proofread();
        return true;
    }

private:
    bool show(const Slide& slide)
    {
        // A profile given for the whole run wins over the one the entry asks for.
        const std::string& profile = m_profile.empty() ? slide.entry->profile : m_profile;
        // Missing files are not named while the profile is being played, only from the build of
        // the screen on.
        stage::Files::shared().nameMissing(false);
        if (!month::playAs(profile)) {
            std::cerr << "no profile of the name " << profile << '\n';
            return false;
        }
        stage::Files::shared().nameMissing(true);
        // The subject must be set before the build, since entries read it while they build.
        setSubject(slide.subject);
        // A new proofreader for each slide keeps the state of the last screen out of this one's
        // findings.
        m_proofreader = {};

        auto* scene = stage::Scene::create();
        scene->addChild(stage::ColorLayer::create({ 0x1d, 0x86, 0xcf, 255 }));
        stage::Loop::shared().replaceScene(scene);
        // Entries are built inside a running scene, as the game's screens are.
        scene->scheduleOnce("build", 0, [scene, entry = slide.entry] {
            auto* node = entry->build();
            if (!node)
                std::cerr << entry->name << ": nothing to show\n";
            scene->addChild(node);
            // Comes after the node has joined the scene, so it can act on the finished screen.
            bringAbout(subject(), scene);
        });
        return true;
    }

    // Not on a scene's timer: some entries change the scene.
    void goOn()
    {
        auto& loop = stage::Loop::shared();
        // On the last slide the chain ends, and nothing is deferred any more.
        if (m_shown + 1 == m_slides.size())
            return;
        // Times are counted from the start of the loop and not from the last change, so delays do
        // not add up. With 2.1 seconds a slide, the second is due at 2.1 and the third at 4.2.
        if (loop.time() < double(m_shown + 1) * m_seconds)
            return loop.later([this] { goOn(); });
        // The last screen goes before its player does.
        loop.replaceScene(stage::Scene::create());
        loop.later([this] {
            // The index moves before the slide is shown, so findings are reported under the name
            // of the new entry.
            show(m_slides[++m_shown]);
            goOn();
        });
    }

    void proofread()
    {
        // Looks once, then defers itself again, for as long as the loop runs.
        m_proofreader.look();
        for (const auto& finding : m_proofreader.takeFindings())
            std::cerr << m_slides[m_shown].entry->name << ": " << finding << '\n';
        stage::Loop::shared().later([this] { proofread(); });
    }

    std::vector<Slide> m_slides;
    Proofreader m_proofreader;
    size_t m_shown = 0;
    std::string m_profile;
    double m_seconds;
};

// NAME and SUBJECT; NAME:SUBJECT,NAME,... for several; or "all" for those that carry the name of a class.
static std::vector<Application::Slide> slidesFor(
    const std::vector<std::string>& words, const std::vector<Entry*>& entries)
{
    std::vector<Application::Slide> slides;
    // No words give no slides, which main answers with the usage text.
    if (words.empty())
        return slides;
    if (words[0] == "all") {
        for (auto* entry : entries) {
            if (entry->isScreen())
                slides.push_back({ entry, {} });
        }
        return slides;
    }
    std::istringstream list(words[0]);
    for (std::string item; std::getline(list, item, ',');) {
        size_t colon = item.find(':');
        // Without a colon the position is npos, and the substring is the whole item.
        auto entry = std::ranges::find(entries, item.substr(0, colon), &Entry::name);
        // One unknown name drops the whole list, so a misspelt name brings up the usage text and
        // not a partial show.
        if (entry == entries.end())
            return {};
        // An item's own subject comes first, then the second word, which all items without one
        // share. "a:1,b" followed by 5 gives a the subject 1 and b the subject 5.
        slides.push_back({ *entry, colon != item.npos ? item.substr(colon + 1) : words.size() > 1 ? words[1] : "" });
    }
    return slides;
}

}

int main(int count, char** arguments)
{
    auto session = desktop::Session::parse(count, arguments);
    auto entries = gallery::entries();
    std::ranges::sort(entries, {}, &gallery::Entry::name);
    auto slides = gallery::slidesFor(session.words, entries);
    if (!session.error.empty()) {
        std::cerr << session.error << '\n';
        return 2;
    }
    if (slides.empty() || session.asksForHelp) {
        std::cout << "usage: ./gallery NAME [SUBJECT] [OPTION VALUE]...\n"
                     "       ./gallery all | NAME[:SUBJECT],NAME...     one after the other, each until --at\n"
                  << desktop::Session::help() << month::ProfilesHelp << gallery::CircumstancesHelp << '\n';
        // Pads names to 24 columns, with at least two spaces: a name of 10 letters gets 14, one of
        // 30 gets 2.
        for (auto* entry : entries)
            std::cout << "  " << entry->name
                      << std::string(std::max<size_t>(24, entry->name.size() + 2) - entry->name.size(), ' ')
                      << entry->about << '\n';
        // Usage shown because nothing was asked for is a success. With words on the command line
        // it returns 2.
        return session.words.empty() ? 0 : 2;
    }

    // A picture of each, a moment before the next one comes.
    double moment = session.at.front(), seconds = moment + 0.1;
    if (slides.size() > 1) {
        session.at.clear();
        for (size_t i = 0; i < slides.size(); ++i) {
            // With a moment of 2 seconds, pictures are taken at 2, 4.1 and 6.2, each 0.1 before
            // the slide changes.
            session.at.push_back(double(i) * seconds + moment);
            // Prints the names in rows of the session's column count, which must not be zero. The
            // last name always ends its line.
            std::cout << slides[i].entry->name
                      << ((i + 1) % size_t(session.columns) && i + 1 < slides.size() ? ' ' : '\n');
        }
    }
    // A sandbox holds for the whole run, so an entry's own is used only when every slide shows
    // that entry.
    if (std::ranges::all_of(slides, [&](auto& slide) { return slide.entry == slides.front().entry; }))
        session.sandbox = slides.front().entry->sandbox;
    // One offline subject sets this for the whole run. It follows the assignment above, which
    // would overwrite it.
    if (std::ranges::any_of(slides, gallery::isOffline, &gallery::Application::Slide::subject))
        session.sandbox["failingUnits"] = "*";
    session.folder = "gallery";
    // The slides are moved away here, so everything that reads them has to come before.
    gallery::Application application(std::move(slides), session.profile, seconds);
    return desktop::run(session, [&] { stage::Loop::shared().showFrameRate(!session.isOffscreen()); });
}
