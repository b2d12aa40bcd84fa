#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/ui/Button.h"
#include "framework/application/VornethBehavior.h"

struct PresentationDefinition;

/// Which help text of an event's presentation a button shows.
enum class DefinitionLoca {
  DoNotUse,
  EventInfoLocaKey,
  EventPassLocaKey,
  GlobalTeamsLocaKey,
  GlobalContributionLocaKey,
  ShopLocaKey
};

BOOST_DESCRIBE_ENUM(DefinitionLoca, DoNotUse, EventInfoLocaKey, EventPassLocaKey, GlobalTeamsLocaKey,
                    GlobalContributionLocaKey, ShopLocaKey)

/// Opens a help text: the event's own, else that of the template.
class EventPopupGlobalInfoButtonBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Button> MainButton;
  std::string TitleLoca;
  std::string BodyLoca;
  DefinitionLoca FromDefinition = DefinitionLoca::DoNotUse;

  /// May be none.
  void Init(const PresentationDefinition* presentation);
  void Start() override;

 private:
  std::string HelpKeyOf(const PresentationDefinition& presentation) const;

  bool _initialised = false;

  BOOST_DESCRIBE_CLASS(EventPopupGlobalInfoButtonBehaviour, (), (MainButton, TitleLoca, BodyLoca, FromDefinition), (),
                       ())
};
