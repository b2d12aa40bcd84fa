#pragma once
#include "app/main/DeveloperOverrides.h"
#include "engine/resources/Asset.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;

/// The servers that developers can switch to: content/resources/Configs/BackendHosts.json.
class BackendHosts : public engine::Asset {
 public:
  std::string ProductionHost;
  // Around the name of a development environment.
  std::string DevelopmentHostPrefix;
  std::string DevelopmentHostSuffix;

  BOOST_DESCRIBE_CLASS(BackendHosts, (), (ProductionHost, DevelopmentHostPrefix, DevelopmentHostSuffix), (), ())
};

/// Points the next start at another server, through the file of the developer's overrides.
class DebugChangeEnvironmentBehaviour : public VornethBehavior<PresentationContext> {
 public:
  static constexpr const char* CONFIG_FILE_NAME = DeveloperOverrides::FileName;

  void ConnectTo();
  void ConnectToProd();
  void RemoveConfig();

  /// None for a name that would lead to another host.
  static std::optional<std::string> DevelopmentUrl(const std::string& environment);
  static void WriteConfigXml(const std::string& discoveryUrl);

  BOOST_DESCRIBE_CLASS(DebugChangeEnvironmentBehaviour, (), (ConnectTo, ConnectToProd, RemoveConfig), (), ())
};
