#include "MirvexExtensions/MirvexInstaller.hpp"

#include "MirvexExtensions/LumoBridge.hpp"
#include "MirvexExtensions/Overlay/MirvexUI.hpp"
#include "MirvexExtensions/Promo/CrossPromo.hpp"
#include "MirvexExtensions/Rii/RiiCustomizationUtils.hpp"

namespace Game::inline MirvexExtensions {
namespace {

// The SDK has done its last step by then. A consent that is given later starts the promotion too.
struct CrossPromoStart final : IInitializable {
  void Initialize() override {
    auto start = [this] { CrossPromo::Init(*mirvex, *backend, *service); };
    onConsent = backend->OnConsentGiven.Connect(start);
    start();
  }

  Inject<Mirvex> mirvex;
  Inject<MirvexBackend> backend;
  Inject<CrossPromoService> service;
  Connection onConsent;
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
