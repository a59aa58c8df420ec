#include "Features/Passengers/Choice/PassengerComparePopUp.hpp"

#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

namespace Game::inline Passengers {
namespace {

constexpr Vec2 SideSize{428, 760};

}  // namespace

void PassengerComparePopUp::Build() {
  auto text = [this](std::string_view key) { return _localizationService->Localize(key); };
  UIRect& panel = AddWindow(*this, text(Localization::Passengers::REPLACE_PASSENGER));
  closeButton = CloseButtons.front();
  UIRect& sides = AddRow(panel, {.spacing = 24});
  passengerA = AddSide(sides, false);
  passengerB = AddSide(sides, true);
  replaceButton = AddButton(AddActions(panel), ButtonKind::Confirm, text(Localization::Passengers::REPLACE));
}

PassengerComparePopUp::Side PassengerComparePopUp::AddSide(UIParent row, bool isNew) {
  UIPicture& board = AddPicture(row, "panel-board").Size(SideSize);
  Side side;
  side.lookView = AddHeroLook(board, 220).Top(36).Object().Get<HeroLookImageView>();
  side.typeIcon = AddPicture(board, "icons/buff-type-special").Size({72, 72}).Left(28).Top(28);
  side.name = AddText(board, Style::Label, "").FillX(24, 24).Top(272).Height(56);
  UIRect& rarity = AddRow(board, {.spacing = 12}).Top(334).Height(48);
  side.rarityImage = AddPips(rarity, Rarity::Common);
  side.rarityText = AddText(rarity, Style::Caption, "");
  side.abilityPreview = AddPicture(board, "icons/buff-type-special").Size({96, 96}).Top(402);
  side.desc = AddText(board, Style::Running.Top(), "").FillX(28, 28).Top(514).Height(210);
  if (isNew)
    AddTag(board, TagColor::Green, _localizationService->Localize(Localization::Common::NEW_MARK))
        .Right(20)
        .Top(-20);
  return side;
}

}  // namespace Game::inline Passengers
