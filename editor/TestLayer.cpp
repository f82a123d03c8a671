/*
 * Puts up a screen of start-up choices and then leaves for the splash or the level editor. init()
 * builds the choices that its flags ask for, and may skip the screen altogether. A language takes
 * effect at each press of its toggle, whereas the resolution is read from m_resolution only when
 * the game is entered. The way into the editor first extends the resource search path, which the
 * level list then depends on.
 */
#include "editor/TestLayer.h"

#include "data/GameConfig.h"
#include "editor/EditLevelPointsLayer.h"
#include "editor/PlainText.h"
#include "framework/bridge/QVGameCommon.h"
#include "kit/SceneOf.h"
#include "shell/startup/GameApplication.h"
#include "shell/startup/SplashLayer.h"
#include "stage/files/Files.h"
#include "stage/loop/Loop.h"
#include "stage/loop/View.h"
#include "stage/nodes/Menu.h"

using namespace quorvane;
using namespace stage;

static constexpr double Fade = 0.5;
static constexpr char EditorFolder[] = "../editor";

static const std::string& text(std::string_view id)
{
    return QVLocalizedString::sharedInstance()->getLocalizedString(id, "Text/TestText.plist")->str();
}

static QVResolutionHelper* resolutions() { return QVResolutionHelper::sharedResolutionHelper(); }

Scene* TestLayer::scene(bool language, bool resolution, bool editor)
{
    return sceneOf(create(language, resolution, editor));
}

void TestLayer::init(bool language, bool resolution, bool editor)
{
    Layer::init();
    const auto& supported = resolutions()->getSupportResolutions();
    // The editor flag alone does not keep the screen open, nor does a resolution choice with a
    // single entry.
    if (!language && !(resolution && supported.size() > 1)) {
        // Not from here: the scene that this screen is made for would be asked for later, and win.
        scheduleOnce("enter", 0, [this] { enterSplash(); });
        return;
    }
    auto [width, height] = windowSize();
    float size = authored(62, 68);
    plainText(text("ChooseTestLanguageAndResolution"), size).fit(width).on(this).at(width / 2, height - 50);

    auto menu = put(Menu::create()).on(this);
    auto choice = [=](const std::string& words) { return plainButton(words, size, nullptr).get(); };
    if (language) {
        menu->addChild(ToggleItem::create({ choice(text("ChooseEnglish")), choice(text("ChooseChinese")) },
            Callback(this, &TestLayer::switchLanguage)));
    }
    if (resolution) {
        std::vector<MenuItem*> choices;
        for (auto type : supported)
            choices.push_back(choice(text("Resolution") + ":" + QVResolution::getDefaultSearchPath(type)));
        choices.push_back(choice(text("ResolutionAuto")));
        m_resolution = put(ToggleItem::create(choices, nullptr)).on(menu);
        // The automatic entry comes last, so its index equals the number of supported types: with
        // three, 0 to 2 name one each and 3 is automatic, the preselected one. enterSplash()
        // relies on this.
        m_resolution->setSelectedIndex(int(supported.size()));
    }
    plainButton(text("EnterGame"), size, [this] { enterSplash(); }).on(menu);
    if (editor)
        plainButton(text("EditLevel"), size, [this] { levelEditAction(); }).on(menu);
    menu->stack();
}

void TestLayer::switchLanguage(ToggleItem* toggle)
{
    // The indexes follow the order of the faces in init(): 0 is English, 1 is Chinese.
    QVLanguageHelper::setCurrentLanguage(toggle->getSelectedIndex() == 1 ? ChineseSimplified : English);
}

void TestLayer::enterSplash()
{
    const auto& supported = resolutions()->getSupportResolutions();
    // With no toggle, or with the automatic entry chosen, the supported list stays as it is.
    if (m_resolution && m_resolution->getSelectedIndex() < int(supported.size())) {
        // Narrowed to the chosen type before fitResolution(), so that the choice is in place when
        // that runs.
        resolutions()->setSupportResolutions({ supported[m_resolution->getSelectedIndex()] });
        GameApplication::fitResolution();
    }
    Loop::shared().replaceScene(SplashLayer::scene(), Fade);
}

void TestLayer::useEditorResources()
{
    auto folders = Files::shared().searchFolders();
    // Erased first, so that repeated calls leave a single entry, at the end of the search order.
    std::erase(folders, EditorFolder);
    folders.push_back(EditorFolder);
    Files::shared().setSearchFolders(folders);
}

void TestLayer::levelEditAction()
{
    if (QVGameCommon::getChannel() != 0)
        return QVGameCommon::showAlert("Warning!", "Level edit is only support iPad now!", "Ok");
    // Has to come before the level list is built, since its sources lie in that folder.
    useEditorResources();
    gameConfig()->encryptGameCfg();
    Loop::shared().replaceScene(EditLevelPointsLayer::scene(1), Fade);
}
