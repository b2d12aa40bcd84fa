/*
 * Builds the managers and presenters, and takes them through their lives in step with the models.
 * The constructor makes them all; Init then starts the managers and waits for the models' event,
 * which leads to LateInit, where the managers get their second step and the presenters their
 * first. Dispose ends the presenters and then the managers. The remaining methods pass requests on
 * to other contexts of the same application, such as commands and the clock.
 */
#include "app/presentation/PresentationContext.h"

#include "app/ads/AdSdkManager.h"
#include "app/ads/OfferWallManager.h"
#include "app/ads/WebOfferWallManager.h"
#include "app/audio/MusicManager.h"
#include "app/audio/SoundManager.h"
#include "app/badges/NotificationHelperManager.h"
#include "app/badges/NotificationManager.h"
#include "app/cloud/LocalizationUpdateManager.h"
#include "app/effects/ArticleAnimatorManager.h"
#include "app/effects/MarkerManager.h"
#include "app/effects/SharedMaterialManager.h"
#include "app/effects/VfxManager.h"
#include "app/main/MainContext.h"
#include "app/payment/PaymentConfirmationManager.h"
#include "app/presentation/ActiveJobManager.h"
#include "app/presentation/ActiveTrainManager.h"
#include "app/presentation/AssetManager.h"
#include "app/presentation/CityManager.h"
#include "app/presentation/ItemPresenter.h"
#include "app/presentation/PlayerPresenter.h"
#include "app/presentation/StationPresenter.h"
#include "app/presentation/TrainPresenter.h"
#include "app/presentation/TurntablePresenter.h"
#include "app/presentation/WhistleHandlerManager.h"
#include "app/screens/InputManager.h"
#include "app/screens/ModularInfoManager.h"
#include "app/screens/PopupManager.h"
#include "app/screens/ScreenManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "app/screens/TutorialManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/settings/RateBoxManager.h"
#include "app/settings/SettingsManager.h"
#include "app/settings/TrackingAuthorizationManager.h"
#include "app/startup/GameApplication.h"

/// Waits for the models, once.
struct PresentationContext::ModelWatch : engine::Lived {
  explicit ModelWatch(PresentationContext& context) : Context(context) {}
  void OnInitialized(const GameModelContext::OnInitialized&) { Context.LateInit(); }
  PresentationContext& Context;
};

// Makes one part and lists it by its base class: managers in one list, anything else as a
// presenter. The lists hold plain pointers and the caller keeps the returned owner, so a part must
// stay in its member for as long as the lists are used.
template <class T>
std::unique_ptr<T> PresentationContext::Make() {
  auto made = std::make_unique<T>(*this);
  if constexpr (std::derived_from<T, Manager>) {
    _managers.push_back(made.get());
  } else {
    _presenters.push_back(made.get());
  }
  return made;
}

// The order here is the order in which Init, LateInit and Dispose later visit the parts. Each part
// receives the context while it is still being filled, so its constructor can't use parts made
// later: when PopupManager is made, AssetManager is set but ScreenManager is still null. The
// leading :: is needed because the members hide the classes of the same name.
PresentationContext::PresentationContext() {
  AssetManager = Make<::AssetManager>();
  PopupManager = Make<::PopupManager>();
  ScreenManager = Make<::ScreenManager>();
  MarkerManager = Make<::MarkerManager>();
  VfxManager = Make<::VfxManager>();
  SoundManager = Make<::SoundManager>();
  MusicManager = Make<::MusicManager>();
  TutorialManager = Make<::TutorialManager>();
  ActiveTrainManager = Make<::ActiveTrainManager>();
  ActiveJobManager = Make<::ActiveJobManager>();
  PlayerPrefsManager = Make<::PlayerPrefsManager>();
  InputManager = Make<::InputManager>();
  ScreenNavigatorManager = Make<::ScreenNavigatorManager>();
  NotificationManager = Make<::NotificationManager>();
  SettingsManager = Make<::SettingsManager>();
  SharedMaterialManager = Make<::SharedMaterialManager>();
  AdManager = Make<::AdSdkManager>();
  WebOfferWallManager = Make<::WebOfferWallManager>();
  RateBoxManager = Make<::RateBoxManager>();
  ArticleAnimatorManager = Make<::ArticleAnimatorManager>();
  LocalizationUpdateManager = Make<::LocalizationUpdateManager>();
  CityManager = Make<::CityManager>();
  TrackingAuthorizationManager = Make<::TrackingAuthorizationManager>();
  OfferWallManager = Make<::OfferWallManager>();
  NotificationHelperManager = Make<::NotificationHelperManager>();
  WhistleHandlerManager = Make<::WhistleHandlerManager>();
  ModularInfoManager = Make<::ModularInfoManager>();
  PaymentConfirmationManager = Make<::PaymentConfirmationManager>();
  ItemPresenter = Make<::ItemPresenter>();
  TrainPresenter = Make<::TrainPresenter>();
  PlayerPresenter = Make<::PlayerPresenter>();
  StationPresenter = Make<::StationPresenter>();
  TurntablePresenter = Make<::TurntablePresenter>();
}

// Defaulted here and not in the header, because the owning pointers need the complete types to
// delete them, and the header only declares those.
PresentationContext::~PresentationContext() = default;

void PresentationContext::Init() {
  for (Manager* manager : _managers) manager->Init();
  _modelWatch = std::make_unique<ModelWatch>(*this);
  // Presenters don't start until this event arrives, so Init must have run before the models
  // announce themselves.
  EventAggregator()->RegisterOnce(engine::Bind<&ModelWatch::OnInitialized>(_modelWatch.get()));
}

// Managers go first, so a presenter's Init finds them with their LateInit done.
void PresentationContext::LateInit() {
  for (Manager* manager : _managers) manager->LateInit();
  for (Presenter* presenter : _presenters) presenter->Init();
}

// Presenters end first, while the managers they may use have not been disposed yet. This doesn't
// depend on LateInit having run, so a presenter's Dispose can come without its Init. Each one is
// wrapped in a Guard call of its own.
void PresentationContext::Dispose() {
  for (Presenter* presenter : _presenters) engine::Guard("Presenter's end", [&] { presenter->Dispose(); });
  for (Manager* manager : _managers) engine::Guard("Manager's end", [&] { manager->Dispose(); });
}

bool PresentationContext::ProcessCommand(const CommandInput& inputData) {
  // The processor's result serves only as a yes or no: null means that the command was refused.
  return GameModel().CommandProcessor().Process(inputData) != nullptr;
}

IGameModelContext& PresentationContext::GameModel() const { return Application()->GetContext<GameModelContext>(); }
MainContext& PresentationContext::GetMainContext() const { return Application()->GetContext<MainContext>(); }
// Takes the main context's clock, whereas ServerTime asks the model context.
DateTime PresentationContext::MotionTime() const { return GetMainContext().ServerTime(); }
EventTracking& PresentationContext::EventTracking() const { return *GetMainContext().EventTracking; }
const SessionInfo& PresentationContext::SessionInfo() const { return GetMainContext().SessionInfo; }
CloudServicesManager& PresentationContext::CloudServicesManager() const {
  // Reached through the application that this context belongs to, since the services are not held
  // here.
  return GameApplication::Of(*this).GetCloudServices();
}
