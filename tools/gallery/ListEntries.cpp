#include "framework/widgets/Placing.h"
#include "framework/widgets/QVMenu.h"
#include "framework/widgets/QVScrollLayer.h"
#include "stage/base/Text.h"
#include "stage/loop/View.h"
#include "tools/gallery/Gallery.h"

using namespace stage;
using namespace quorvane;

namespace gallery {

static constexpr Size Row { 400, 70 };

// Shows only the rows in view, as long lists do.
class Rows : public Node, public QVScrollLayerDelegate {
public:
    static Rows* create(int count) { return make<Rows>(count); }
    using Node::init;
    bool init(int count)
    {
        setContentSize(windowSize());
        m_list = QVScrollLayer::createList({ Row.width, 600 }, this);
        m_list->setContentSize({ Row.width, Row.height * float(count) });
        put(m_list).on(this).at(40, 100);
        m_menu = put(QVIgnoreMoveMenu::create()).on(m_list).at(0, 0);
        m_menu->setClipToBounds(true);
        m_pressed = label("press a row").on(this).at(240, 760);
        for (int i = 0; i < count; ++i) {
            auto* ground
                = ColorLayer::create(i % 2 ? ColorAlpha { 189, 234, 255, 255 } : ColorAlpha { 255, 253, 244, 255 },
                    { Row.width, Row.height - 4 });
            auto item = button(ground, [=, this] { m_pressed->setString(format("pressed %d", i + 1)); });
            item.on(m_menu).at(Row.width / 2, Row.height * (float(count - i) - 0.5f));
            label(format("Row %d", i + 1)).on(item).within(0.5f, 0.5f);
        }
        m_list->showTop();
        return true;
    }
    void scrollLayerDidScroll(QVScrollLayer* list) override
    {
        float bottom = -list->getContentOffset().y, top = bottom + list->getBoundSize().height;
        for (auto& row : m_menu->children())
            row->setVisible(row->getPosition().y + Row.height > bottom && row->getPosition().y - Row.height < top);
    }

private:
    QVScrollLayer* m_list = nullptr;
    QVIgnoreMoveMenu* m_menu = nullptr;
    QVLabelBMFont* m_pressed = nullptr;
};

static Entry list("list", "five hundred rows that are buttons", [] { return Rows::create(500); });

}
