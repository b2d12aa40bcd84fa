#pragma once
#include <string>

#include "backend/facade/ClientInformation.h"
#include "engine/resources/Asset.h"
#include "framework/build-data/RuntimeData.h"
#include "framework/logging/Writer.h"

/// A server environment; its file's name is the environment's name.
class EnvironmentDefinition : public engine::Asset {
 public:
  std::string ApiUrl;  ///< where the client asks for the server's addresses
  LogLevel Logging = LogLevel::Error;
  std::string DefaultLogEndpointUrl;  ///< until the server announces one
  bool DevelopmentMode = false;
  std::string AdSdkKey;  ///< names the game at the advertising service
  std::string AdQualityKey;
  std::string WebOfferWallHost;
  BOOST_DESCRIBE_CLASS(EnvironmentDefinition, (),
                       (ApiUrl, Logging, DefaultLogEndpointUrl, DevelopmentMode, AdSdkKey, AdQualityKey,
                        WebOfferWallHost),
                       (), ())
};

/// The choice of this build: content/resources/Configs/Environment.json.
class EnvironmentManagerDefinition : public engine::Asset {
 public:
  engine::Ref<EnvironmentDefinition> CurrentEnv;
  std::string ClientVersion;
  std::int32_t InitialScreen = 0;
  /// Web hosts whose links may open the game.
  std::vector<std::string> LinkHosts;
  BOOST_DESCRIBE_CLASS(EnvironmentManagerDefinition, (), (CurrentEnv, ClientVersion, InitialScreen, LinkHosts), (), ())
};

class GameRuntimeData : public RuntimeDataObject {
 public:
  std::string CdnUrl;
  BOOST_DESCRIBE_CLASS(GameRuntimeData, (), (CdnUrl), (), ())
};

/// The settings of the environment, for the whole run.
class AppConfig {
 public:
  /// Throws when the environment's file is missing.
  AppConfig();

  const EnvironmentDefinition& GetCurrentEnv() const { return *_environment->CurrentEnv; }
  /// The environment's, unless the game was started with another one.
  const std::string& GetApiUrl() const { return _apiUrl.empty() ? GetCurrentEnv().ApiUrl : _apiUrl; }
  static void SetApiUrl(std::string url) { _apiUrl = std::move(url); }
  const std::string& GetClientVersion() const { return _environment->ClientVersion; }
  std::int32_t GetInitialScreen() const { return _environment->InitialScreen; }
  const std::vector<std::string>& GetLinkHosts() const { return _environment->LinkHosts; }
  StoreType GetClientStore() const { return StoreType::google_play; }
  bool IsDev() const { return CompareCurrentEnvName("Development"); }
  bool CompareCurrentEnvName(const std::string& value) const { return GetCurrentEnv().Name == value; }

  /// Where downloads come from: what the server has announced, else the build's own. Stays over restarts.
  static std::string CdnUrl();
  static void SetCdnUrl(std::string url) { _cdnUrl = std::move(url); }

 private:
  engine::Ref<EnvironmentManagerDefinition> _environment;
  static inline std::string _apiUrl;
  static inline std::string _cdnUrl;
};
