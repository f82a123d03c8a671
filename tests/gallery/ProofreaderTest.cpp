/*
 * Lays out labels that break the proofreader's rules beside some that only come close, looks at
 * the scene frame by frame and compares the findings with the exact list.
 */
#include "tools/gallery/Proofreader.h"

#include "framework/widgets/Placing.h"
#include "stage/actions/Actions.h"
#include "tests/support/Game.h"

#include <gmock/gmock.h>

using namespace quorvane;
using namespace stage;

using Proofreading = Game;

TEST_F(Proofreading, NamesWhatCannotBeReadAndNothingElse)
{
    label("fine").scale(0.5f).on(scene).at(240, 750);
    label("tiny").scale(0.4f).on(scene).at(240, 700);
    digits("12", "CommonResources/topNum/").scale(0.5f).on(scene).at(240, 650);
    label("grows in").scale(0.1f).on(scene).at(240, 600).run(scaleTo(0.6, 1));
    label("flies by").scale(0.4f).on(scene).at(0, 550).run(moveBy(2, { 480, 0 }));
    label("hidden").scale(0.4f).on(scene).at(240, 500).hidden();
    label("at the edge").on(scene).at(460, 450);
    label("one").on(scene).at(240, 400);
    label("other").on(scene).at(260, 395);
    label("below").on(scene).at(240, 300);
    // The ribbon covers the label below it, so the two labels at this place do not count as over
    // one another.
    picture("CommonResources/ribbon.png").on(scene).at(240, 300);
    label("above").on(scene).at(240, 300);
    label("too long").on(button("CommonResources/close.png", [] {}).on(scene).at(240, 100)).centred();

    gallery::Proofreader reader;
    // Fifteen frames make 1.5 seconds. The growing label has reached 0.6 by then, and the flying
    // one is still on its way; neither may be reported.
    for (int step = 0; step < 15; ++step) {
        frame(0.1);
        reader.look();
    }
    EXPECT_THAT(reader.takeFindings(),
        testing::UnorderedElementsAre("only 18 pixels: tiny", "only 18 pixels: 12",
            "over the window's edge: at the edge", "over one another: one | other", "wider than its button: too long"));
}
