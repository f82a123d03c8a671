#include "tools/gallery/Gallery.h"

#include "data/DataSource.h"
#include "data/GameUser.h"
#include "framework/widgets/Placing.h"
#include "framework/widgets/QVAlertLayer.h"
#include "media/GameBgFitSprite.h"
#include "stage/loop/View.h"

#include <cstdio>

using namespace quorvane;
using namespace stage;

namespace gallery {

static std::vector<Entry*>& known()
{
    static std::vector<Entry*> entries;
    return entries;
}

Entry::Entry(
    std::string name, std::string about, std::string profile, std::function<stage::Node*()> build, Sandbox sandbox)
    : name(std::move(name))
    , about(std::move(about))
    , profile(std::move(profile))
    , build(std::move(build))
    , sandbox(std::move(sandbox))
{
    known().push_back(this);
}

const std::vector<Entry*>& entries() { return known(); }

Node* overBowl(Node* screen)
{
    auto root = put(Node::create()).size(windowSize());
    picture(GameBgFitSprite::getGameBgFileName(gameUser()->getFishbowlID())).on(root).anchor(0.5f, 0).within(0.5f, 0);
    root->addChild(screen);
    return root;
}

Node* opened(QVAlertLayer* popup)
{
    if (!popup)
        return nullptr;
    Node* root = overBowl();
    root->scheduleOnce("open", 0, [root, popup = Ref(popup)] { popup->showInNode(root); });
    return root;
}

static std::string theSubject;

void setSubject(std::string word) { theSubject = std::move(word); }
std::string subject() { return theSubject; }

int number(int otherwise)
{
    std::sscanf(theSubject.c_str(), "%d", &otherwise);
    return otherwise;
}

}
