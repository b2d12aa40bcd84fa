#pragma once
#include <optional>
#include <string>

#include "app/presentation/Manager.h"
#include "engine/core/Shared.h"
#include "model/definitions/GameSettingConst.h"

class IOfferWallProvider;
struct OfferWallPromotionDefinition;
struct OfferWallSetupDefinition;

/// Where and when the offer wall is offered. Markers and texts follow the placement that was asked about last.
class OfferWallManager : public Manager {
 public:
  using Manager::Init;
  using Manager::Manager;
  void Init(const std::string& placement);
  void Dispose() override { _setup = nullptr; }

  /// None when the game data has no such placement.
  Shared<const OfferWallSetupDefinition> FindSetupDefinition(const std::string& placement) const;
  bool CheckIfEnabled(const std::string& placement) const;
  /// Whether the player's level is high enough for it.
  bool CheckRequirements(const std::string& placement);
  bool IsAdAvailable() const;
  void ShowOffers();

  /// Its popup has been shown in this run.
  bool HasBeenSeen = false;
  void SetOfferToSeen();
  /// The player knows of it, and of the promotion that runs: neither is news in the shop any more.
  void SetPresented();

  bool IsMarkerGenericEnabled() const;
  bool IsMarkerPromoEnabled() const;
  std::string GetInfoLocaKey() const;

  // Switches of the game data for other walls.
  bool ReplaceWithSurveysOnIos() const { return IsSwitchedOn(GameSettingConst::REPLACE_OFFER_WALL_WITH_SURVEYS); }
  bool ReplaceWithFyberOnAndroid() const { return IsSwitchedOn(GameSettingConst::REPLACE_OFFER_WALL_WITH_FYBER); }

  /// The placement whose promotions count.
  const std::string DefinitionPlacement = "DefaultOfferWall";
  /// None when none is running.
  Shared<const OfferWallPromotionDefinition> ActivePromotion();
  /// "1.5"; throws without a promotion.
  std::string GetPromotionMultiplier();

 private:
  bool IsSwitchedOn(std::string_view setting) const;
  Shared<const OfferWallPromotionDefinition> FindActivePromotion(const std::string& placement) const;
  void OnOfferFailed(const std::string& error);

  IOfferWallProvider* _provider = nullptr;
  Shared<const OfferWallSetupDefinition> _setup;
  bool _isFeatureEnabled = false;
  bool _isBuildingEnabled = false;
  std::optional<std::int32_t> _promotionFrame;
  Shared<const OfferWallPromotionDefinition> _promotion;
};
