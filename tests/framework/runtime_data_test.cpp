/*
 * Checks how the static RuntimeData calls answer before their resource exists, after it is
 * written, and after it changes while a cached copy is held.
 */
#include <gmock/gmock.h>

#include "framework/build-data/RuntimeData.h"
#include "support/LogCapture.h"
#include "support/TempFolder.h"

namespace {

class HarbourData : public RuntimeDataObject {
 public:
  std::string Pier;
  // Describes Pier to the reflection, which lets the key of that name in the JSON fill it.
  BOOST_DESCRIBE_CLASS(HarbourData, (), (Pier), (), ())
};
class OtherData : public RuntimeDataObject {};

TEST(RuntimeData, ComesFromItsResource) {
  const LogCapture quiet;
  const TempFolder folder;
  const engine::Engine engine({.ContentFolder = folder.Path(), .DataFolder = folder.Path(), .Version = "2.1"});
  engine::RegisterAssets<RuntimeDataAsset, HarbourData>();
  EXPECT_EQ(RuntimeData::ConfigKey(), "");
  EXPECT_EQ(RuntimeData::BundleVersion(), "2.1");
  EXPECT_THAT([] { RuntimeData::BuildNumber(); },
              testing::ThrowsMessage<std::runtime_error>("Resource \"RuntimeData\" is missing!"));

  folder.Write("resources/RuntimeData.json", R"({"Type": "RuntimeDataAsset", "ConfigKey": "local", "BuildNumber": "7",
    "CustomDataObject": {"Type": "HarbourData", "Pier": "North"}})");
  EXPECT_EQ(RuntimeData::ConfigKey() + RuntimeData::BuildNumber(), "local7");
  EXPECT_EQ(RuntimeData::GetRuntimeDataObject<HarbourData>()->Pier, "North");
  // A type other than the stored one gives null, not an exception.
  EXPECT_FALSE(RuntimeData::GetRuntimeDataObject<OtherData>());

  folder.Write("resources/RuntimeData.json", R"({"Type": "RuntimeDataAsset", "BuildNumber": "8"})");
  // The first successful read is kept: the file says 8 already, yet 7 stands until
  // InvalidateCachedData.
  EXPECT_EQ(RuntimeData::BuildNumber(), "7");
  RuntimeData::InvalidateCachedData();
  EXPECT_EQ(RuntimeData::BuildNumber(), "8");
}

}  // namespace
