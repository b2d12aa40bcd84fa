/*
 * Checks how a missing template is replaced by a fallback and which faults are logged on the way.
 * The two loading routes differ here: direct loading reports each miss, while instantiating by key
 * stays silent until the fallback has failed as well.
 */
#include "engine/frame/Engine.h"
#include "engine/scene/Scenes.h"
#include "support/LogCapture.h"
#include "support/TempFolder.h"
#include "utils/scene/ResourceUtils.h"

namespace {

using engine::Ref;
using engine::SceneObject;

class ResourceUtilsTest : public testing::Test {
 protected:
  ResourceUtilsTest() {
    _folder.Write("resources/wagons/Plain.json", R"({"Objects": [{"Name": "Plain"}]})");
    _folder.Write("assets/Fallbacks/Plain.prefab.json", R"({"Objects": [{"Name": "Plain"}]})");
  }

  std::string Instantiate(const std::string& fallback) {
    // An empty text means that the callback has not run yet, so a null copy must be turned into
    // "none" for the waiting to end.
    std::string made;
    ResourceUtils::InstantiateResourceByKey("wagons/", "Tanker", fallback, nullptr,
                                            [&](Ref<SceneObject> copy) { made = copy ? copy->Name : "none"; });
    _engine.StepUntil([&] { return !made.empty(); }, 5'000);
    return made;
  }

  // The order matters: the engine takes its content folder from _folder, which must therefore be
  // built before it and destroyed after it.
  LogCapture _log;
  TempFolder _folder;
  engine::Engine _engine{{.ContentFolder = _folder.Path()}};
};

TEST_F(ResourceUtilsTest, AMissingTemplateIsLoggedAndReplaced) {
  EXPECT_EQ(ResourceUtils::LoadResource("wagons/", "Tanker", "Plain")->Name, "Plain");
  const auto loading = ResourceUtils::LoadResourceAsync("wagons/", "Hopper", "Flat");
  ASSERT_TRUE(_engine.StepUntil([&] { return loading.IsDone(); }, 5'000));
  EXPECT_FALSE(loading.Get());
  EXPECT_THAT(_log.Faults(),
              testing::ElementsAre("Cannot load resource: wagons/Tanker", "Cannot load resource: wagons/Hopper",
                                   "Cannot load fallback resource: wagons/Flat"));
}

TEST_F(ResourceUtilsTest, ADownloadComplainsOnlyWhenItsSecondChoiceFailsToo) {
  // Just the beginning is compared, which leaves room for a suffix on the name of a copy.
  EXPECT_THAT(Instantiate("Plain"), testing::StartsWith("Plain"));
  EXPECT_THAT(_log.Faults(), testing::IsEmpty());
  EXPECT_EQ(Instantiate("Flat"), "none");
  EXPECT_THAT(_log.Faults(), testing::ElementsAre("Cannot load prefab: Tanker"));
}

}  // namespace
