/*
 * Registers the general services with the container. A binding names the class first and then the
 * interfaces under which it can be asked for, so a class can be exchanged here without touching
 * the code that uses the interface. Classes bound without an interface are asked for by their own
 * type. The migrations add their bindings through an installer of their own.
 */
#include "Scripts/GeneralServices/GeneralServicesInstaller.hpp"

#include "Features/AbTest/AbTestService.hpp"
#include "MirvexExtensions/LocalBackend.hpp"
#include "MirvexExtensions/MirvexAssets.hpp"
#include "Scripts/GeneralServices/Ads/AdsService.hpp"
#include "Scripts/GeneralServices/Analytics/AnalyticsService.hpp"
#include "Scripts/GeneralServices/Currency/CurrencyWallet.hpp"
#include "Scripts/GeneralServices/Localization/LocalizationService.hpp"
#include "Scripts/GeneralServices/Migrations/MigrationInstaller.hpp"
#include "Scripts/GeneralServices/Network/NetworkConnectionService.hpp"
#include "Scripts/GeneralServices/Settings/VibrationSettingsSynchronizer.hpp"
#include "Scripts/Modules/ConfigSystem/ConfigSheetDownloader.hpp"
#include "Scripts/Modules/ConfigSystem/ConfigurationService.hpp"
#include "Scripts/Modules/ConfigSystem/GoogleConfigService.hpp"
#include "Scripts/Modules/ConfigSystem/RemoteConfigService.hpp"

namespace Game {

void GeneralServicesInstaller::Install(Container& container) {
  // The choice of the backend is made here; users of the interface needn't change with it.
  container.Bind<LocalBackend, MirvexBackend>();
  container.Bind<Mirvex>();
  container.Bind<MirvexAssets>();
  container.Bind<ConfigSheetDownloader>();
  container.Bind<GoogleConfigService, IGoogleConfigService>();
  container.Bind<RemoteConfigService, IConfigService>();
  container.Bind<PrefsData>();
  container.Bind<ConfigurationService, IConfigurationService>();
  container.Bind<AnalyticsService, IAnalyticsService>();
  container.Bind<LocalizationService, ILocalizationService>();

  // These nine share the base under which CurrencyWallet collects them. A currency without such a
  // line, such as Energy or XP, gives nullptr in TryGet.
  container.Bind<SoftCurrencyService, BaseCurrencyService>();
  container.Bind<GemCurrencyService, BaseCurrencyService>();
  container.Bind<BlueprintsCurrencyService, BaseCurrencyService>();
  container.Bind<GearsCurrencyService, BaseCurrencyService>();
  container.Bind<OilerCurrencyService, BaseCurrencyService>();
  container.Bind<GrabMachineTokensCurrencyService, BaseCurrencyService>();
  container.Bind<PassengerTokensCurrencyService, BaseCurrencyService>();
  container.Bind<ReactorTokensCurrencyService, BaseCurrencyService>();
  container.Bind<TicketsCurrencyService, BaseCurrencyService>();
  container.Bind<CurrencyWallet, ICurrencyWallet>();

  container.Bind<AbTestService, IAbTestService>();
  MigrationInstaller::Install(container);

  container.Bind<VibrationService, IVibrationService>();
  // Bound eagerly, so these two don't wait until someone asks for them.
  container.BindEager<GeneralSettingsService>();
  container.BindEager<VibrationSettingsSynchronizer>();

  container.Bind<Http>();
  container.Bind<NetworkConnectionService>();

  container.Bind<RichDateTime>();
  container.Bind<AdsDebug>();
  // Listed as IInitializable too, unlike the other bindings here, so that it is also found by
  // whoever asks for that interface.
  container.Bind<AdsService, IAdsService, IInitializable>();
}

}  // namespace Game
