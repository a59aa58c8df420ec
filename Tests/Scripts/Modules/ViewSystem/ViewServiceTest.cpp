/*
 * Checks how views are made, found, drawn in order and destroyed, and how pooled pieces are lent
 * and returned. The fixture binds a list of its own before it starts the view system, because the
 * system is set up from the container that holds the list. Views come into being when a test asks
 * for them, so a test picks the order of creation and then compares it with the children of the
 * holder. Destroyed objects leave at the next frame, which is why frames are run before some
 * checks.
 */
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"
#include "Scripts/Modules/ViewSystem/IViewStorage.hpp"
#include "Scripts/Modules/ViewSystem/IViewTemplatesPool.hpp"
#include "ViewTest.hpp"

namespace Game {
namespace {

using testing::ElementsAre;

struct Panel : BaseWindow {
  void Build() {}
};
struct OtherPanel : BaseWindow {
  void Build() {}
};

class ViewServiceTest : public ViewTest {
 protected:
  ViewServiceTest() {
    services.BindExisting<ViewConfig>(config);
    StartViews();
  }
  std::vector<std::string> NamesIn(ViewName view) {
    world.Frame();
    std::vector<std::string> names;
    SceneObject& holder = services.Get<IUIFactory>().GetHolder(view);
    for (size_t i = 0; i < holder.ChildCount(); ++i) names.push_back(holder.Child(i).Name);
    return names;
  }

  // PausePanel, SettingsPopUp and BadConnection share the Popups holder, and their order here is
  // the drawing order that the tests expect. MultPanel lies in another holder, so it must not
  // appear among them.
  ViewConfig config{.Views = {{ViewName::MultPanel, ViewHolderType::Gameplay, BuildItem<Panel>},
                              {ViewName::PausePanel, ViewHolderType::Popups, BuildItem<Panel>},
                              {ViewName::SettingsPopUp, ViewHolderType::Popups, BuildItem<Panel>},
                              {ViewName::BadConnection, ViewHolderType::Popups, BuildItem<OtherPanel>}},
                    .MultipleInstanceViewData = {{ViewTemplateName::BlockCard, BuildItem<Panel>, 2},
                                                 {ViewTemplateName::CurrencyCard, BuildItem<Panel>}}};
};

TEST_F(ViewServiceTest, EachViewExistsOnceAndStartsHidden) {
  Panel* panel = Views().GetView<Panel>(ViewName::PausePanel);
  EXPECT_FALSE(panel->IsShown());
  EXPECT_TRUE(Windows().OpenedWindows().empty());
  EXPECT_EQ(panel->ViewName(), ViewName::PausePanel);
  EXPECT_EQ(Views().GetView<Panel>(ViewName::PausePanel), panel);
  EXPECT_EQ(Views().GetView<OtherPanel>(ViewName::PausePanel), nullptr);

  panel->Show();
  Views().DestroyView(ViewName::PausePanel);
  Views().DestroyView(ViewName::PausePanel);
  // The new view is asked for before a frame has passed, so the old one must be forgotten at once
  // and not when its object goes.
  EXPECT_NE(Views().GetView<Panel>(ViewName::PausePanel), panel);
  world.Frame();
  EXPECT_TRUE(Windows().OpenedWindows().empty());

  EXPECT_THROW(Views().GetView<Panel>(ViewName::FortuneWheel), std::out_of_range);
}

TEST_F(ViewServiceTest, ViewsAreDrawnInTheOrderOfTheList) {
  Views().GetView<OtherPanel>(ViewName::BadConnection);
  Views().GetView<Panel>(ViewName::PausePanel);
  Views().DestroyView(ViewName::PausePanel);
  Views().GetView<Panel>(ViewName::SettingsPopUp);
  Views().GetView<Panel>(ViewName::PausePanel);
  Views().GetView<Panel>(ViewName::MultPanel);
  EXPECT_THAT(NamesIn(ViewName::PausePanel), ElementsAre("PausePanel", "SettingsPopUp", "BadConnection"));
  EXPECT_THAT(NamesIn(ViewName::MultPanel), ElementsAre("MultPanel"));
}

TEST_F(ViewServiceTest, AViewGoesWithTheContainerItWasMadeIn) {
  Ref<Panel> ofScene;
  {
    Container scene("scene", &services);
    ofScene = Views().GetView<Panel>(scene, ViewName::PausePanel);
    EXPECT_EQ(ofScene->Object().Services(), &scene);
    Views().GetView<Panel>(scene, ViewName::SettingsPopUp);
    Views().DestroyView(ViewName::SettingsPopUp);
    // Made anew without the scene, this view belongs to the outer container, so it outlives the
    // scene while PausePanel goes.
    Views().GetView<Panel>(ViewName::SettingsPopUp);
  }
  EXPECT_TRUE(ofScene->Object().IsBeingDestroyed());
  EXPECT_THAT(NamesIn(ViewName::PausePanel), ElementsAre("SettingsPopUp"));
}

TEST_F(ViewServiceTest, AViewThatIsListedTwiceIsRefused) {
  Container other("other");
  ViewConfig twice = config;
  twice.Views.push_back(config.Views[0]);
  other.BindExisting<ViewConfig>(twice);
  ViewSystemInstaller::Install(other);
  // Install passes, and the repeated MultPanel is refused when Get makes the storage.
  EXPECT_THROW(other.Get<IViewStorage>(), std::logic_error);
}

TEST_F(ViewServiceTest, PooledPiecesComeBackAtTheirOwnSize) {
  auto& pool = services.Get<IViewTemplatesPool>();
  pool.Setup();
  SceneObject& card = pool.Get(ViewTemplateName::BlockCard);
  card.SetLocalScale(0.3f);
  card.Get<PoolableComponent>().TryToRelease();
  // The released piece is lent again, and the scale of 0.3 that its last user left is back at 1.
  EXPECT_EQ(&pool.Get(ViewTemplateName::BlockCard), &card);
  EXPECT_EQ(card.LocalScale(), Vec2(1, 1));
  EXPECT_THROW(pool.Get(ViewTemplateName::CurrencyCard), std::out_of_range);
  Ref<SceneObject> gone = card;
  pool.Cleanup();
  world.Frame();
  EXPECT_FALSE(gone);
}

}  // namespace
}  // namespace Game
