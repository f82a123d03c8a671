#pragma once

#include "kit/popups/Popup.h"

#include <functional>
#include <vector>

// The popups of a screen, as a member of it: opens and finds them, and knows what follows their reports.
//
//     m_popups.on<PauseLayer>({ .pressed = [this](auto*, int code) { ... }, .dismissed = [this](auto*) { ... } });
//     m_popups.open<BuyFishLayer>(id, false);
//     m_popups.back<CommonLayer, ShopLayer>() || m_popups.backAny() || m_popups.open<QuitLayer>();
//
// The screen is their delegate, and hands what it hears on to shown(), pressed() and dismissed().
class Popups {
public:
    template <class T> struct Row {
        std::function<void(T*, int code)> pressed {};
        std::function<void(T*)> dismissed {};
        std::function<void(T*)> shown {};
    };

    Popups(stage::Node* host, QVAlertLayerDelegate* delegate)
        : m_host(host)
        , m_delegate(delegate)
    { }

    // The topmost child of the host of this class.
    template <class T> T* find() const { return static_cast<T*>(find(is<T>)); }
    // Whatever holds the common tag.
    stage::Node* common() const { return m_host->childByTag(Popup::Tag); }
    // The common tag is taken by any popup, a tag of its own only by another of the same class.
    template <class T> bool isTaken() const { return T::Tag == Popup::Tag ? common() : find<T>(); }

    // Null when its tag is taken; nothing is created then, for some popups write records as they are made.
    template <class T, class... Args> T* open(Args&&... args) { return show(prepare<T>(std::forward<Args>(args)...)); }
    // The same in two steps, for what has to be set in between.
    template <class T, class... Args> T* prepare(Args&&... args)
    {
        return isTaken<T>() ? nullptr : T::create(std::forward<Args>(args)...);
    }
    // Without any check. Null stays null.
    template <class T> T* show(T* popup)
    {
        present(popup);
        return popup;
    }

    // What follows the reports of a class. The first row that fits a popup is its row.
    template <class T> void on(Row<T> row)
    {
        m_rows.push_back({ is<T>, [row = std::move(row)](Report report, QVAlertLayer* layer, int code) {
                              auto* popup = static_cast<T*>(layer);
                              if (report == Report::Pressed && row.pressed)
                                  row.pressed(popup, code);
                              else if (report == Report::Dismissed && row.dismissed)
                                  row.dismissed(popup);
                              else if (report == Report::Shown && row.shown)
                                  row.shown(popup);
                          } });
    }
    void shown(QVAlertLayer* layer) { route(Report::Shown, layer, 0); }
    void pressed(QVAlertLayer* layer, int code) { route(Report::Pressed, layer, code); }
    void dismissed(QVAlertLayer* layer) { route(Report::Dismissed, layer, 0); }

    // Hands the back key to the first of these classes that is open. False when none is.
    template <class... T> bool back() const { return (back(find<T>()) || ...); }
    // The same for the popup with the common tag, of whatever class.
    bool backAny() const { return back(stage::as<stage::Layer>(common())); }

private:
    enum class Report { Shown, Pressed, Dismissed };
    using Test = bool (*)(stage::Node*);
    struct AnyRow {
        Test fits;
        std::function<void(Report, QVAlertLayer*, int)> follow;
    };

    template <class T> static bool is(stage::Node* node) { return stage::as<T>(node); }
    static bool back(stage::Layer* layer);
    stage::Node* find(Test fits) const;
    void present(QVAlertLayer* popup);
    void route(Report report, QVAlertLayer* layer, int code);

    stage::Node* m_host;
    QVAlertLayerDelegate* m_delegate;
    std::vector<AnyRow> m_rows;
};
