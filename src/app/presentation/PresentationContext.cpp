#include "app/presentation/PresentationContext.h"

#include "app/main/MainContext.h"
#include "app/managers/ActiveJobManager.h"
#include "app/managers/ActiveTrainManager.h"
#include "app/managers/AdSdkManager.h"
#include "app/managers/ArticleAnimatorManager.h"
#include "app/managers/AssetManager.h"
#include "app/managers/CityManager.h"
#include "app/managers/InputManager.h"
#include "app/managers/LocalizationUpdateManager.h"
#include "app/managers/MarkerManager.h"
#include "app/managers/ModularInfoManager.h"
#include "app/managers/MusicManager.h"
#include "app/managers/NotificationHelperManager.h"
#include "app/managers/NotificationManager.h"
#include "app/managers/OfferWallManager.h"
#include "app/managers/PaymentConfirmationManager.h"
#include "app/managers/PlayerPrefsManager.h"
#include "app/managers/PopupManager.h"
#include "app/managers/RateBoxManager.h"
#include "app/managers/ScreenManager.h"
#include "app/managers/ScreenNavigatorManager.h"
#include "app/managers/SettingsManager.h"
#include "app/managers/SharedMaterialManager.h"
#include "app/managers/SoundManager.h"
#include "app/managers/TrackingAuthorizationManager.h"
#include "app/managers/TutorialManager.h"
#include "app/managers/VfxManager.h"
#include "app/managers/WebOfferWallManager.h"
#include "app/managers/WhistleHandlerManager.h"
#include "app/presentation/ItemPresenter.h"
#include "app/presentation/PlayerPresenter.h"
#include "app/presentation/StationPresenter.h"
#include "app/presentation/TrainPresenter.h"
#include "app/presentation/TurntablePresenter.h"
#include "app/startup/GameApplication.h"

/// Waits for the models, once.
struct PresentationContext::ModelWatch : engine::Lived {
  explicit ModelWatch(PresentationContext& context) : Context(context) {}
  void OnInitialized(const GameModelContext::OnInitialized&) { Context.LateInit(); }
  PresentationContext& Context;
};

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

PresentationContext::~PresentationContext() = default;

void PresentationContext::Init() {
  for (Manager* manager : _managers) manager->Init();
  _modelWatch = std::make_unique<ModelWatch>(*this);
  EventAggregator()->RegisterOnce(engine::Bind<&ModelWatch::OnInitialized>(_modelWatch.get()));
}

void PresentationContext::LateInit() {
  for (Manager* manager : _managers) manager->LateInit();
  for (Presenter* presenter : _presenters) presenter->Init();
}

void PresentationContext::Dispose() {
  for (Presenter* presenter : _presenters) engine::Guard("Presenter's end", [&] { presenter->Dispose(); });
  for (Manager* manager : _managers) engine::Guard("Manager's end", [&] { manager->Dispose(); });
}

bool PresentationContext::ProcessCommand(const CommandInput& inputData) {
  return GameModel().CommandProcessor().Process(inputData) != nullptr;
}

IGameModelContext& PresentationContext::GameModel() const { return Application()->GetContext<GameModelContext>(); }
MainContext& PresentationContext::GetMainContext() const { return Application()->GetContext<MainContext>(); }
DateTime PresentationContext::MotionTime() const { return GetMainContext().ServerTime(); }
EventTracking& PresentationContext::EventTracking() const { return *GetMainContext().EventTracking; }
const SessionInfo& PresentationContext::SessionInfo() const { return GetMainContext().SessionInfo; }
CloudServicesManager& PresentationContext::CloudServicesManager() const {
  return dynamic_cast<GameApplication&>(*Application()).GetCloudServices();
}
