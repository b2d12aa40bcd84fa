#pragma once
#include <memory>
#include <vector>

#include "framework/application/ModuleContext.h"
#include "framework/commands/Command.h"
#include "model/core/IGameModelContext.h"

class ActiveJobManager;
class ActiveTrainManager;
class AdSdkManager;
class ArticleAnimatorManager;
class AssetManager;
class CityManager;
class CloudServicesManager;
class InputManager;
class ItemPresenter;
class LocalizationUpdateManager;
class MarkerManager;
class ModularInfoManager;
class MusicManager;
class NotificationHelperManager;
class NotificationManager;
class OfferWallManager;
class PaymentConfirmationManager;
class PlayerPrefsManager;
class PlayerPresenter;
class PopupManager;
class RateBoxManager;
class ScreenManager;
class ScreenNavigatorManager;
class SettingsManager;
class SharedMaterialManager;
class SoundManager;
class StationPresenter;
class TrackingAuthorizationManager;
class TrainPresenter;
class TurntablePresenter;
class TutorialManager;
class VfxManager;
class WebOfferWallManager;
class WhistleHandlerManager;
class EventTracking;
class MainContext;
class Manager;
class Presenter;
struct SessionInfo;

/// What every screen and world object reaches: the managers, the presenters, and the one door to the models.
class PresentationContext : public ModuleContext {
 public:
  PresentationContext();
  ~PresentationContext() override;
  void Init() override;
  void Dispose() override;

  /// Empty until the player's data has been loaded.
  template <class TReadOnlyModel>
  engine::Ref<TReadOnlyModel> GetModel() const {
    return GameModel().GetReadOnly<TReadOnlyModel>();
  }
  /// Runs a player command, and says whether it was accepted: then it has changed the models and goes to the server. A
  /// refused one changes nothing.
  bool ProcessCommand(const CommandInput& inputData);

  IGameModelContext& GameModel() const;
  const ::Definitions& Definitions() const { return GameModel().Definitions(); }
  /// For every rule: a screen judges by the whole second that a command is judged by.
  DateTime ServerTime() const { return GameModel().ServerTime(); }
  /// The same clock with its fractions, for what moves or fills smoothly. Never for a rule.
  DateTime MotionTime() const;
  ::EventTracking& EventTracking() const;
  const ::SessionInfo& SessionInfo() const;
  /// It joins the main context and this one, so their application owns it.
  ::CloudServicesManager& CloudServicesManager() const;
  bool IsDebug() const { return GameModel().IsDebug; }

  std::unique_ptr<::AssetManager> AssetManager;
  std::unique_ptr<::PopupManager> PopupManager;
  std::unique_ptr<::ScreenManager> ScreenManager;
  std::unique_ptr<::MarkerManager> MarkerManager;
  std::unique_ptr<::VfxManager> VfxManager;
  std::unique_ptr<::SoundManager> SoundManager;
  std::unique_ptr<::MusicManager> MusicManager;
  std::unique_ptr<::TutorialManager> TutorialManager;
  std::unique_ptr<::ActiveTrainManager> ActiveTrainManager;
  std::unique_ptr<::ActiveJobManager> ActiveJobManager;
  std::unique_ptr<::PlayerPrefsManager> PlayerPrefsManager;
  std::unique_ptr<::InputManager> InputManager;
  std::unique_ptr<::ScreenNavigatorManager> ScreenNavigatorManager;
  std::unique_ptr<::NotificationManager> NotificationManager;
  std::unique_ptr<::SettingsManager> SettingsManager;
  std::unique_ptr<::SharedMaterialManager> SharedMaterialManager;
  std::unique_ptr<::AdSdkManager> AdManager;
  std::unique_ptr<::WebOfferWallManager> WebOfferWallManager;
  std::unique_ptr<::RateBoxManager> RateBoxManager;
  std::unique_ptr<::ArticleAnimatorManager> ArticleAnimatorManager;
  std::unique_ptr<::LocalizationUpdateManager> LocalizationUpdateManager;
  std::unique_ptr<::CityManager> CityManager;
  std::unique_ptr<::TrackingAuthorizationManager> TrackingAuthorizationManager;
  std::unique_ptr<::OfferWallManager> OfferWallManager;
  std::unique_ptr<::NotificationHelperManager> NotificationHelperManager;
  std::unique_ptr<::WhistleHandlerManager> WhistleHandlerManager;
  std::unique_ptr<::ModularInfoManager> ModularInfoManager;
  std::unique_ptr<::PaymentConfirmationManager> PaymentConfirmationManager;

  std::unique_ptr<::ItemPresenter> ItemPresenter;
  std::unique_ptr<::TrainPresenter> TrainPresenter;
  std::unique_ptr<::PlayerPresenter> PlayerPresenter;
  std::unique_ptr<::StationPresenter> StationPresenter;
  std::unique_ptr<::TurntablePresenter> TurntablePresenter;

 private:
  struct ModelWatch;

  template <class T>
  std::unique_ptr<T> Make();
  MainContext& GetMainContext() const;
  void LateInit();

  std::vector<Manager*> _managers;      ///< in the order in which they were made
  std::vector<Presenter*> _presenters;  ///< likewise
  std::unique_ptr<ModelWatch> _modelWatch;
};
