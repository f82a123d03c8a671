/*
 * Fills the settings popup with a row of four buttons and a scrolling list of switches and links.
 * The switches come from a table that holds a getter and a setter for each, so one handler in
 * makeRows serves them all: it writes the new value, marks the data as changed, shows a tip and
 * updates the row. Music and sound go through soundButton in the same spirit, with a setter passed
 * in. The list has a menu of its own, which setLocked has to lock together with the popup.
 */
#include "hub/settings/SettingLayer.h"

#include "data/AppInfo.h"
#include "data/AppSetting.h"
#include "data/GameUser.h"
#include "data/NotificationNames.h"
#include "data/SaveNow.h"
#include "framework/bridge/QVGameCommon.h"
#include "framework/widgets/QVScrollLayer.h"
#include "hub/settings/LanguageLayer.h"
#include "hub/settings/RateUsLayer.h"
#include "hub/settings/SettingCellNodeNormal.h"
#include "hub/settings/SettingCellNodeToggle.h"
#include "kit/CellList.h"
#include "kit/Click.h"
#include "kit/Ink.h"
#include "kit/Words.h"
#include "media/GameSound.h"
#include "stage/base/Notifications.h"

using namespace quorvane;
using namespace stage;

namespace {

// Authored pixels; the lines are below the panel's top.
constexpr float WindowLine = 209, ButtonsLine = 222, ButtonStep = 134, ListTop = 326, VersionLine = 786;
// It ends in the middle of a row, which shows that there is more.
constexpr Size ListView { 550, 436 };

// One switch of the list. The state is not kept here but read and written through the two
// functions; a null notification means that nobody is told of a change.
struct Switch {
    const char* textId;
    const char* onTip;
    const char* offTip;
    bool (*isOn)();
    void (*set)(bool);
    const char* notification = nullptr;
};

// The rows hold references into this table, so it must outlive them, which its static storage sees
// to. The lambdas capture nothing, as they have to turn into plain function pointers.
const Switch Switches[] = {
    { "Setting_LeftHanded", "Setting_LeftHandedOn_Des", "Setting_LeftHandedOff_Des",
        [] { return appSetting()->getLeftHandEnable(); }, [](bool on) { appSetting()->setLeftHandEnable(on); },
        kLeftHandedChanged },
    { "Setting_AutoHints", "Setting_AutoHints_On_Des", "Setting_AutoHints_Off_Des",
        [] { return appSetting()->getAutoHintsEnable(); }, [](bool on) { appSetting()->setAutoHintsEnable(on); },
        kAutoHintsChanged },
    { "Setting_3Cards", "Setting_3Cards_On_Des", "Setting_3Cards_Off_Des",
        [] { return gameUser()->getIs3CardsEnable(); }, [](bool on) { gameUser()->setIs3CardsEnable(on); } },
    { "Setting_QuickPlay", "Setting_QuickPlayOn", "Setting_QuickPlayOff",
        [] { return appSetting()->getQuickPlayEnable(); }, [](bool on) { appSetting()->setQuickPlayEnable(on); } },
};

// The sound of video ads follows the music button, not the one for effects.
void setMusic(bool on)
{
    playSound(SoundEffect::Button);
    appSetting()->setIsBackgroundSoundOn(on);
    if (on)
        GameSound::sharedGameSound()->fadeToBackground(SoundBackground::Music, 1);
    else
        GameSound::sharedGameSound()->stopBackground();
    QVGameCommon::setVideoAdsSoundEnable(on);
}

// The setting is stored before the click is played, the other way round from setMusic, so
// playSound already runs under the new value.
void setEffects(bool on)
{
    appSetting()->setIsEffectSoundOn(on);
    playSound(SoundEffect::Button);
}

// Picture 0 stands for on and picture 1 for off; the handler turns the selected index back into
// the setting by the same rule, so the order of the two must not change.
Placed<ToggleItem> soundButton(const char* onPicture, const char* offPicture, bool on, void (*set)(bool))
{
    auto pressed = [=](Object* sender) {
        set(static_cast<ToggleItem*>(sender)->getSelectedIndex() == 0);
        markChanged();
    };
    auto* toggle = ToggleItem::create({ button(onPicture, nullptr), button(offPicture, nullptr) }, pressed);
    if (toggle)
        toggle->setSelectedIndex(on ? 0 : 1);
    return put(toggle).cascadingOpacity();
}

}

void SettingLayer::init()
{
    Popup::init({ .picture = "AlertLayer/NoMovesLayerBG.pvr.ccz" });
    showTitle("Setting_Title");
    closeButton();
    picture("SettingLayer/topContentBG.png").on(panel()).at(belowTop(WindowLine));
    addButtons();
    addList();

    std::string version = QVGameCommon::getAppVersion();
    label("Ver:" + (version.empty() ? "0.0.0" : version), LabelStyle::Plain)
        .scale(0.64f)
        .color(InkOnPaper)
        .on(panel())
        .at(belowTop(VersionLine));
}

void SettingLayer::addButtons()
{
    // RateUsLayer sets this flag on submit, whatever the rating, so its question is not put again
    // from here.
    auto rate = [this] {
        if (appInfo()->getDidRate())
            QVGameCommon::openRateUrl();
        else
            pushAlert(RateUsLayer::create());
    };
    auto language = [this] {
        // The tip is taken down first, or it could still be up behind the language list.
        panel()->removeChild(m_tip);
        pushAlert(LanguageLayer::create());
    };
    Node* buttons[] = {
        soundButton(
            "SettingLayer/musicOn.png", "SettingLayer/musicOff.png", appSetting()->getIsBackgroundSoundOn(), setMusic),
        soundButton(
            "SettingLayer/soundOn.png", "SettingLayer/soundOff.png", appSetting()->getIsEffectSoundOn(), setEffects),
        button("SettingLayer/rateUs.png", withClick(rate)),
        button("SettingLayer/Language.png", withClick(language)),
    };
    // Four buttons lie evenly about the middle: the first is 1.5 steps or 201 authored pixels to
    // the left, the others follow at -67, 67 and 201.
    float x = getVisibleSize().width / 2 - 1.5f * authored(ButtonStep);
    for (Node* next : buttons) {
        put(next).on(menu()).at(x, getVisibleSize().height - authored(ButtonsLine));
        x += authored(ButtonStep);
    }
}

std::vector<Node*> SettingLayer::makeRows()
{
    std::vector<Node*> rows;
    for (const Switch& setting : Switches) {
        // The reference leads to the entry of the static table, not to a copy of the loop, so it
        // is still good when the row is pressed.
        rows.push_back(SettingCellNodeToggle::create(setting.textId, setting.isOn(), [this, &setting](Object* row) {
            playSound(SoundEffect::Button);
            // The present value is read at each press rather than taken from the row's picture, so
            // the two can't drift apart.
            bool on = !setting.isOn();
            setting.set(on);
            markChanged();
            showModeChangedTipsSprite(on ? setting.onTip : setting.offTip);
            static_cast<SettingCellNodeToggle*>(row)->show(on);
            // Posted last, when the new value is already in place for the observers to read.
            if (setting.notification)
                post(setting.notification);
        }));
    }
    // Adds to the local rows by reference, so this helper must not be kept beyond the function.
    auto link = [&](const char* textId, Callback follow) {
        rows.push_back(SettingCellNodeNormal::create(textId, withClick(std::move(follow))));
    };
    link("Setting_Support", QVGameCommon::showGameSupport);
    link("Setting_HowToPlay", [this] {
        panel()->removeChild(m_tip);
        report(HowToPlay);
    });
    link("Setting_Private", QVGameCommon::openGDPRPrivacyPolicyURL);
    link("Setting_Terms", QVGameCommon::openGDPRTermsOfServicesURL);
    // Checked only while the list is being built; a later change shows when the popup is next
    // opened.
    if (QVGameCommon::checkIsPrivacyOptionsRequired())
        link("Setting_PrivacySettings", QVGameCommon::showPrivacyOptionsForm);
    return rows;
}

void SettingLayer::addList()
{
    Size view = authored(ListView);
    // The list hangs from its top edge: it begins 326 authored pixels down and, being 436 high,
    // ends at 762, just above the version at 786.
    Point top { getVisibleSize().width / 2, getVisibleSize().height - authored(ListTop) };
    auto list = put(QVScrollLayer::createList(view)).on(panel(), 2).at(top).anchor(0.5f, 1);
    m_rows = listMenu(list).cascadingOpacity();
    auto rows = makeRows();
    for (Node* row : rows)
        m_rows->addChild(row);
    placeCells(list, rows);

    picture("SettingLayer/borderLine.png").on(panel(), 3).at(top).anchor(0.5f, 0.75f);
    // The lower border is the upper one upside down. With anchors of 0.75 and 0.25, three quarters
    // of each lie inside the view and a quarter outside.
    if (auto lower
        = picture("SettingLayer/borderLine.png").on(panel(), 3).at(top.x, top.y - view.height).anchor(0.5f, 0.25f))
        lower->setFlip(false, true);
}

void SettingLayer::showModeChangedTipsSprite(const char* textId)
{
    // The last tip makes way for the new one, so quick presses don't pile them up.
    panel()->removeChild(m_tip);
    m_tip = risingTip(gameText(textId), "SettingLayer/tipsBar.png").on(panel(), 4).within(0.5f, 0.3f);
}

// The rows sit in their own menu inside the list, so locking the popup is passed on to it by hand.
// This needs m_rows, which addList sets.
void SettingLayer::setLocked(bool locked)
{
    Popup::setLocked(locked);
    m_rows->setEnabled(!locked);
}
