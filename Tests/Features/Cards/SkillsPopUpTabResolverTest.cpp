/*
 * Checks which tab a set of cards opens: buffs alone give Skills, while an empty set or a
 * BlockWeapon among the buffs gives Train.
 */
#include "Features/Cards/Choice/SkillsPopUpTabResolver.hpp"

#include <gtest/gtest.h>

namespace Game {
namespace {

TEST(SkillsPopUpTabResolverTest, BuffsOpenTheSkillsUnlessAGunIsAmongThem) {
  using enum CardType;
  auto resolve = [](std::vector<CardType> cards) { return SkillsPopUpTabResolver::Resolve(cards); };
  EXPECT_EQ(resolve({}), SkillsPopUpTab::Train);
  EXPECT_EQ(resolve({AllTowerBuff, BlockWeaponBuff}), SkillsPopUpTab::Skills);
  EXPECT_EQ(resolve({AllTowerBuff, BlockWeapon}), SkillsPopUpTab::Train);
}

}  // namespace
}  // namespace Game
