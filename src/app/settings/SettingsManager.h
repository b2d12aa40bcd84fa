#pragma once
#include <memory>
#include <string>

#include "app/presentation/Manager.h"

class LocalizationConfig;

/// The settings that the player can change; they hold for all players of this device.
class SettingsManager : public Manager {
 public:
  explicit SettingsManager(PresentationContext& context);
  ~SettingsManager() override;
  void Init() override;
  void LateInit() override { SendPlayerSettingsEvent(); }

  /// Applies what is stored.
  void LoadSavedValues();

  bool IsBatterySaverOn() const;
  void SetBatterySaver(bool isOn);
  void UpdateFramerate();
  bool IsMusicOn() const;
  void SetMusic(bool isOn);
  bool IsSoundOn() const;
  void SetSound(bool isOn);
  bool IsGyroscopeOn() const;
  /// Whether the player is asked before gems are spent.
  bool PaymentGemConfirmationEnabled() const { return _paymentGemConfirmation; }
  void SetPaymentGemConfirmationOn(bool isOn);

  /// By the path of its file; an empty one stands for the device's language.
  void SetLanguage(std::string path);
  /// "DE"
  static std::string GetLanguageByDevice();
  static std::string GetPathByDeviceLanguage() { return "Localization/" + GetLanguageByDevice() + "/game"; }
  /// The current language as the rest of the world calls it: "sv" for our "SE".
  std::string GetRealLanguageCode() const;
  const std::unique_ptr<::LocalizationConfig> LocalizationConfig;

  // For developers.
  bool IsDevelopmentMode() const;
  /// The global map lets the player into locked regions.
  bool LockedRegionVisitMode() const { return _lockedRegionVisitMode && IsDevelopmentMode(); }
  void SetLockedRegionVisitMode(bool isOn) { _lockedRegionVisitMode = isOn; }
  bool SessionTreeRendering = true;

 private:
  void SendPlayerSettingsEvent() const;

  bool _paymentGemConfirmation = true;
  bool _lockedRegionVisitMode = false;
};
