#pragma once
#include "engine/core/Shared.h"
#include "engine/scene/Component.h"
#include "engine/ui/Text.h"
#include "framework/logging/Log.h"
#include "utils/layout/LayoutAnimatorPooled.h"

struct LABData {
  std::string Text = "This is LABData";
};

/// Shows every text that it has been given, so that its reuse can be seen.
class LabElementTest : public engine::Component, public ILayoutElementInitiator<Shared<LABData>> {
 public:
  engine::Ref<engine::Text> MainText;

  void Awake() override { MainText->Value = ""; }
  void Init(const Shared<LABData>& data) override { MainText->Value = *MainText->Value + " " + data->Text; }
  void SetOnFire() { Log::Debug("asd"); }

  BOOST_DESCRIBE_CLASS(LabElementTest, (), (MainText, SetOnFire), (), ())
};

/// An animated list under the keys: A adds the current item and S removes it, Q and W go on and back, D removes all,
/// F adds all, E sets all.
class LABTest : public engine::Component {
 public:
  std::unique_ptr<LayoutAnimatorPooled<LabElementTest, Shared<LABData>>> LayoutAnimator;
  engine::Ref<engine::Transform> ContentParent;
  engine::Ref<LabElementTest> Prefab;
  std::vector<Shared<LABData>> LabDatas;
  std::size_t DataIndex = 0;
  std::int32_t GeneratedData = 100;

  void Start() override;
  void Update() override;

  BOOST_DESCRIBE_CLASS(LABTest, (), (ContentParent, Prefab, GeneratedData), (), ())
};
