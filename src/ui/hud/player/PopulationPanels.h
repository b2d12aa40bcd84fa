#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;
struct OnScreenChangedEvent;

/// What both kinds of city have: a tooltip that a tap shows, and the next one, wherever it is, or Escape hides.
class PopulationPanelBase : public VornethBehavior<PresentationContext>,
                            public engine::IDeselectHandler,
                            public engine::ICancelHandler {
 public:
  engine::Ref<engine::Button> PopulationTooltipToggle;
  engine::Ref<engine::SceneObject> PopulationTooltip;
  engine::Color GreenText;

  void Start() override;
  void OnDisable() override;
  void OnDeselect(engine::EventData&) override { PopulationTooltip->SetActive(false); }
  void OnCancel(engine::EventData&) override;

 protected:
  virtual void FillTooltip() = 0;

 private:
  void OnPopulationTooltipToggle();
  void OnScreenChanged(const OnScreenChangedEvent&) { PopulationTooltip->SetActive(false); }

  BOOST_DESCRIBE_CLASS(PopulationPanelBase, (), (PopulationTooltipToggle, PopulationTooltip, GreenText), (), ())
};

/// The classic city: its tooltip says how many people the next level of the warehouse needs.
class PopulationPanelBehaviour : public PopulationPanelBase {
 public:
  engine::Ref<engine::Text> WarehouseRequirementsText;
  engine::Color RedText;

 private:
  void FillTooltip() override { InitPopulationTooltip(); }
  void InitPopulationTooltip();

  BOOST_DESCRIBE_CLASS(PopulationPanelBehaviour, (PopulationPanelBase), (WarehouseRequirementsText, RedText), (), ())
};

/// The city that grows by the hour, up to a limit.
class PopulationPanelCityLoopBehaviour : public PopulationPanelBase {
 public:
  engine::Ref<engine::Text> PopulationCount;
  engine::Ref<engine::Image> PopulationIconImage;
  engine::Ref<engine::Image> PopulationMaxIconImage;
  engine::Ref<engine::Text> PassengersText;
  engine::Ref<engine::Text> PopulationPerHour;
  engine::Ref<engine::Text> MaxPopulationIn;

  void Start() override;
  void Update() override;

 private:
  void FillTooltip() override { UpdateTexts(); }
  void UpdateTexts();
  void ShowMaxPopulationIcon(bool value);
  void UpdatePopulationTooltip(std::int32_t current, std::int32_t max);

  BOOST_DESCRIBE_CLASS(PopulationPanelCityLoopBehaviour, (PopulationPanelBase),
                       (PopulationCount, PopulationIconImage, PopulationMaxIconImage, PassengersText, PopulationPerHour,
                        MaxPopulationIn),
                       (), ())
};

/// Shows the panel of the player's kind of city, once at the start.
class PopulationPanelSwitcher : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<PopulationPanelBehaviour> OldPopulationPanel;
  engine::Ref<PopulationPanelCityLoopBehaviour> NewPopulationPanel;

  void Start() override;

  BOOST_DESCRIBE_CLASS(PopulationPanelSwitcher, (), (OldPopulationPanel, NewPopulationPanel), (), ())
};
