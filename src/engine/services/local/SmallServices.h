/*
 * Implements the phone services with the little that a desktop can offer: a log line, a map, a
 * preferences file, the clipboard or a fixed answer. Services that report through events post them
 * to the main-thread queue instead of calling listeners inside Start. Those that answer with a
 * task finish it at once or after a zero delay, so callers can use the same waiting code as with a
 * real service.
 */
#pragma once
#include <map>

#include "engine/core/Identity.h"
#include "engine/device/Device.h"
#include "engine/frame/Engine.h"
#include "engine/preferences/Preferences.h"
#include "engine/services/AdvertisingId.h"
#include "engine/services/Analytics.h"
#include "engine/services/CrashReports.h"
#include "engine/services/InstallAttribution.h"
#include "engine/services/PushMessages.h"
#include "engine/services/ShareSheet.h"
#include "engine/services/SocialNetwork.h"
#include "engine/services/TrackingConsent.h"

/// Stand-ins for what means little on a machine that is no phone.
namespace engine {

class LocalPushMessages : public PushMessages {
 public:
  void Start() override {
    // The token is made when Start is called and is not stored, so each start reports a different
    // one.
    PostToMain(Delegate<>([this, token = NewId()] { TokenReceived.Call(token); }).OwnedBy(this));
  }
};

/// Keeps what a report would carry.
class LocalCrashReports : public CrashReports {
 public:
  void SetUserId(std::string id) override { Values["UserId"] = std::move(id); }
  // Shares the map with the user id: a later value under the same name replaces the earlier one,
  // and the name "UserId" would replace the id.
  void SetValue(std::string name, std::string value) override { Values[name] = std::move(value); }
  std::map<std::string, std::string> Values;
};

class LocalAnalytics : public Analytics {
 public:
  void Send(std::string event, std::string json) override {
    Logger::Write(LogType::Log, "Cloud analytics: " + event + " " + json);
  }
};

// Gives an installation a lasting id, kept in attribution.json below the given folder, and reports
// the same conversion data at each start.
class LocalInstallAttribution : public InstallAttribution {
 public:
  explicit LocalInstallAttribution(const std::filesystem::path& folder) : _state(folder / "attribution.json") {}

  void Start(std::string) override {
    // Only the first start makes an id; later ones find the key and leave it as it is.
    if (!_state.HasKey("Id")) _state.SetText("Id", NewId());
    PostToMain(Delegate<>([this] { ConversionDataReceived.Call(R"({"source":"local"})"); }).OwnedBy(this));
  }
  std::string Id() const override { return _state.GetText("Id"); }

 private:
  Preferences _state;
};

/// Advertisers get nothing to tell this machine from others.
class LocalAdvertisingId : public AdvertisingId {
 public:
  Task<Answer> Request() override { co_return Answer{"00000000-0000-0000-0000-000000000000", true, {}}; }
};

class LocalTrackingConsent : public TrackingConsent {
 public:
  TrackingAuthorizationStatus Status() const override { return TrackingAuthorizationStatus::NotSupported; }
  // Never suspends, so the task is already done when the caller gets it.
  Task<TrackingAuthorizationStatus> Request() override { co_return TrackingAuthorizationStatus::NotSupported; }
};

/// Puts the text on the clipboard.
class LocalShareSheet : public ShareSheet {
 public:
  std::int32_t SystemVersion() const override { return 30; }
  void Share(std::string text) override { Engine::Get().GetDevice().SetClipboard(text); }
};

class LocalSocialNetwork : public SocialNetwork {
 public:
  bool IsInitialized() const override { return _isInitialized; }
  Task<> Initialize() override {
    // Set before the returned task finishes, so whoever awaits it finds IsInitialized true.
    _isInitialized = true;
    return Delay(0);
  }
  void ReportActivation() override {}

 private:
  bool _isInitialized = false;
};

}  // namespace engine
