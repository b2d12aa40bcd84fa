/*
 * Lets a screen place one object and get the fitting container panel inside it at run time. The
 * two public references are templates to copy; the private one is the live copy, null before Init
 * and after Clear.
 */
#pragma once
#include "framework/application/VornethBehavior.h"

class BuyButtonPrefabBehaviour;
class ContainerInfoPanelBehaviour;
class PresentationContext;
struct ContainerPanelParameters;
struct ContainerTypeDefinition;

/// Holds the panel that fits the type of the container; a new one each time.
class ContainerInfoPanelProxy : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<ContainerInfoPanelBehaviour> DefaultContainer;
  engine::Ref<ContainerInfoPanelBehaviour> LuckyContainer;

  void Init(const ContainerPanelParameters& parameters);
  void Clear();
  // Null without a panel. Ask again after each Init, which replaces the panel.
  engine::Ref<BuyButtonPrefabBehaviour> BuyButton() const;

 private:
  void EnsurePanelInstance(const ContainerTypeDefinition& type);

  engine::Ref<ContainerInfoPanelBehaviour> _panel;

  BOOST_DESCRIBE_CLASS(ContainerInfoPanelProxy, (), (DefaultContainer, LuckyContainer), (), ())
};
