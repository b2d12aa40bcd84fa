#pragma once
#include <optional>
#include <string>

#include "reflect/Type.h"

enum class StoreType : std::int32_t {
  apple_appstore,
  google_play,
  samsung_store,
  amazon_store,
  portal,
  facebook,
  none,
};
BOOST_DESCRIBE_ENUM(StoreType, apple_appstore, google_play, samsung_store, amazon_store, portal, facebook, none)

/// How the client presents itself to the server, in a header of every request.
struct ClientInformation {
  std::string Store;  ///< the name of a StoreType
  std::string Version;
  std::optional<std::string> Identifier;
  std::string Language = "en";
};
BOOST_DESCRIBE_STRUCT(ClientInformation, (), (Store, Version, Identifier, Language))
