#include "MirvexExtensions/MirvexInstaller.hpp"

#include "MirvexExtensions/LumoBridge.hpp"
#include "MirvexExtensions/Overlay/MirvexUI.hpp"
#include "MirvexExtensions/Promo/CrossPromo.hpp"
#include "MirvexExtensions/Rii/RiiCustomizationUtils.hpp"

namespace Game::inline MirvexExtensions {
namespace {

// The SDK has done its last step by then.
struct CrossPromoStart final : IInitializable {
  void Initialize() override { CrossPromo::Init(*mirvex, *backend, *service); }

  Inject<Mirvex> mirvex;
  Inject<MirvexBackend> backend;
  Inject<CrossPromoService> service;
};

}  // namespace

void MirvexInstaller::Install(Container& container) {
  container.Bind<LumoBridge>();
  container.Bind<RIIPopupUtils>();
  container.Bind<RiiCustomizationUtils>();
  container.Bind<NetworkService>();
  container.Bind<InPlayService>();
  container.Bind<CrossPromoService>();
  container.Bind<MirvexUI, IInitializable>();
  container.Bind<CrossPromoStart, IInitializable>();
}

}  // namespace Game::inline MirvexExtensions
