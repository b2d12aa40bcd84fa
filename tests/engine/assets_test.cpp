/*
 * Checks how assets and resources are found by key, loaded, copied into the scene and let go
 * again. The fixture fills a temporary folder, runs an engine on it and offers Wait, which steps
 * that engine until a request is done. A request is still open when it is handed out, so a test
 * can add callbacks or destroy a parent between asking and waiting. The last two tests use
 * Resources, which answers at once without a request.
 */
#include "engine/assets/Assets.h"

#include <gmock/gmock.h>

#include "engine/frame/Engine.h"
#include "support/LogCapture.h"
#include "support/TempFolder.h"

namespace {

using engine::AssetHandle;
using engine::AssetRequest;
using engine::Ref;
using engine::SceneObject;
using testing::ElementsAre;

class Portrait : public engine::Asset {
 public:
  Ref<Portrait> Friend;
  BOOST_DESCRIBE_CLASS(Portrait, (), (Friend), (), ())
};

class Door : public engine::Component {
 public:
  Ref<SceneObject> Behind;
  BOOST_DESCRIBE_CLASS(Door, (), (Behind), (), ())
};

class AssetsTest : public testing::Test {
 protected:
  AssetsTest() {
    engine::RegisterAssets<Portrait>();
    engine::RegisterComponents<Door>();
    // Keys reach both the content and the data folder and leave out the .json ending. The third
    // file lies beside the assets folder as a real target for the key that climbs out with "..",
    // which would otherwise fail merely for want of a file.
    _folder.Write("content/assets/Regions/Region_5.prefab.json", R"({"Objects": [{"Name": "Region"}]})");
    _folder.Write("data/assets/Contractors/ada.asset.json", R"({"Type": "Portrait"})");
    _folder.Write("content/resources/secret.json", R"({"Objects": [{"Name": "Secret"}]})");
  }
  void Wait(const AssetHandle& request) {
    EXPECT_TRUE(_engine.StepUntil([&] { return request->IsDone(); }));
  }

  // Members are built from top to bottom and destroyed in reverse, so the folder exists before the
  // engine takes its path and outlives the engine.
  TempFolder _folder;
  LogCapture _log;
  engine::Engine _engine{{.ContentFolder = _folder.Path() / "content", .DataFolder = _folder.Path() / "data"}};
  engine::Assets& _assets = _engine.GetAssets();
};

TEST_F(AssetsTest, AnswersLaterAndInTheOrderOfAsking) {
  std::vector<std::string> told;
  const AssetHandle request = _assets.Load("Contractors/ada.asset");
  request->WhenDone([&](const AssetRequest& done) { told.push_back(done.Get<Portrait>()->Name); });
  request->WhenDone([&](const AssetRequest&) { told.push_back("second"); });
  EXPECT_FALSE(request->IsDone());
  EXPECT_EQ(request->Fraction(), 0);
  Wait(request);
  // The request is finished and no step follows, so this callback has to run within WhenDone
  // itself.
  request->WhenDone([&](const AssetRequest&) { told.push_back("late"); });
  EXPECT_THAT(told, ElementsAre("ada.asset", "second", "late"));
  EXPECT_EQ(request->Fraction(), 1);
}

TEST_F(AssetsTest, KeysThatLeadNowhereOrOutsideFail) {
  for (const char* key : {"Regions/Region_6.prefab", "../resources/secret", "/etc/passwd", ""}) {
    const AssetHandle request = _assets.Instantiate(key);
    const AssetHandle size = _assets.GetDownloadSize(key);
    Wait(request);
    Wait(size);
    EXPECT_TRUE(request->IsFailed() && size->IsFailed()) << key;
    EXPECT_FALSE(request->Get<SceneObject>());
  }
  // The key is good, as the test above loads it, but it leads to a Portrait, which cannot be
  // placed as a scene object.
  const AssetHandle picture = _assets.Instantiate("Contractors/ada.asset");
  Wait(picture);
  EXPECT_TRUE(picture->IsFailed());
}

TEST_F(AssetsTest, CopiesGoUnderTheirParentAsLongAsItIsThere) {
  SceneObject& map = SceneObject::New("Map");
  SceneObject& gone = SceneObject::New("Gone");
  const AssetHandle region = _assets.Instantiate("Regions/Region_5.prefab", &map);
  const AssetHandle orphan = _assets.Instantiate("Regions/Region_5.prefab", &gone);
  bool told = false;
  orphan->WhenDone([&](const AssetRequest&) { told = true; });
  // The parent goes before the first step. The orphan must still become done, or Wait would fail,
  // but it ends as failed and without running its callback.
  gone.Destroy();
  Wait(region);
  Wait(orphan);
  EXPECT_EQ(region->Get<SceneObject>()->Parent(), &map);
  EXPECT_TRUE(region->Get<SceneObject>()->IsActive());
  EXPECT_TRUE(orphan->IsFailed());
  EXPECT_FALSE(told);
}

TEST_F(AssetsTest, OnlyTheFirstUseDownloads) {
  const auto size = [&] {
    const AssetHandle request = _assets.GetDownloadSize("Regions/Region_5.prefab");
    Wait(request);
    return request->Bytes();
  };
  // The prefab's JSON text, as the fixture writes it, is 33 bytes long.
  EXPECT_EQ(size(), 33);
  Wait(_assets.Download("Regions/Region_5.prefab"));
  EXPECT_EQ(size(), 0);
}

TEST_F(AssetsTest, TemplatesStayWhileTheirRequestIsHeld) {
  AssetHandle region = _assets.Load("Regions/Region_5.prefab");
  Wait(region);
  const Ref<SceneObject> loaded = region->Get<SceneObject>();
  _assets.UnloadUnused();
  EXPECT_TRUE(loaded);
  // The handle keeps the template alive, the Ref in loaded does not: it turns false once the
  // template is unloaded.
  region.reset();
  _assets.UnloadUnused();
  EXPECT_FALSE(loaded);
}

TEST_F(AssetsTest, ContentMayBeLinksToAnotherPlace) {
  _folder.Write("elsewhere/ada.json", R"({"Type": "Portrait"})");
  const std::filesystem::path people = _folder.Path() / "content/resources/people";
  std::filesystem::create_directories(people);
  std::filesystem::create_symlink(_folder.Path() / "elsewhere/ada.json", people / "bob.json");
  std::filesystem::create_symlink(_folder.Path() / "elsewhere", people / "crew");
  std::vector<std::string> paths;
  // Paths follow the place of the link, not its target: the linked ada.json is found as
  // people/bob, and again as ada through the linked folder.
  for (const Ref<Portrait>& found : _engine.GetResources().LoadAll<Portrait>("people")) paths.push_back(found->Path);
  EXPECT_THAT(paths, ElementsAre("people/bob", "people/crew/ada"));
}

TEST_F(AssetsTest, ResourcesMayReferToEachOtherInACircle) {
  const auto door = [](const std::string& behind) {
    return R"({"Objects": [{"Name": "Door", "Components": [{"Type": "Door", "Behind": ")" + behind + R"("}]}]})";
  };
  _folder.Write("content/resources/in.json", door("out"));
  _folder.Write("content/resources/out.json", door("in"));
  _folder.Write("content/resources/ada.json", R"({"Type": "Portrait", "Friend": "bob"})");
  _folder.Write("content/resources/bob.json", R"({"Type": "Portrait", "Friend": "ada"})");
  engine::Resources& resources = _engine.GetResources();
  const Ref<Door> in = resources.Load<Door>("in");
  // Going through both doors must lead back to the very same object, not to a second copy of it.
  EXPECT_EQ(in->Behind->GetComponent<Door>()->Behind.get(), &in->Object());
  EXPECT_EQ(resources.Load<Portrait>("ada")->Friend->Friend->Name, "ada");
  EXPECT_THAT(_log.Faults(), ElementsAre());
}

}  // namespace
