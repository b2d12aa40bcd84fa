/*
 * Fills the band over a section from its category row: text, colours, countdown and help button.
 * The shorter Init looks up the translated tab name and hands it to the longer one, which does the
 * work. A click on help arrives at OnShowHelpText, which prefers a handler given through SetHelp
 * to the category's own text. SetHelp has to come after Init, since Init drops the handler.
 */
#include "ui/shop/sections/ShopCategoryHeaderBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/TabDefinition.h"
#include "ui/framework/game/dialogs/GenericInfoPopupBehaviour.h"
#include "ui/shop/cards/CardParts.h"
#include "utils/text/DebugId.h"

void ShopCategoryHeaderBehaviour::Init(const Row<ShopCategoryDefinition>& category, std::optional<DateTime> expiresAt) {
  const auto tab = Context()->Definitions().Get<TabDefinition>(category->TabId);
  Init(category, expiresAt, LocalizationProvider::Translate(tab->NameLocaKey));
}

void ShopCategoryHeaderBehaviour::Init(const Row<ShopCategoryDefinition>& category, std::optional<DateTime> expiresAt,
                                       const std::string& text) {
  _category = category;
  // A header that is initialised again must not keep the handler of its former use.
  _onHelpClicked = nullptr;
  _headerText->Value = text;
  _backgroundImage->Color = category->HeaderColor();
  _countdownPanel->SetActive(expiresAt.has_value());
  if (CardParts::Show(_countdownBackgroundImage, expiresAt.has_value())) {
    _countdownBackgroundImage->Color = category->BackgroundTimerColor();
    _countdown->Init(*expiresAt);
  }
  CardParts::Show(_helpButton, !category->HelpLocaKey.empty());
  // Bound to the method rather than to a handler, so SetHelp can change what a click does without
  // touching the button's callback.
  _helpButton->Init(ButtonStyle::NeutralSmall, engine::Bind<&ShopCategoryHeaderBehaviour::OnShowHelpText>(this));
}

void ShopCategoryHeaderBehaviour::SetHelp(engine::Delegate<> onHelpClicked) {
  _onHelpClicked = std::move(onHelpClicked);
  // An empty delegate hides the button even if the category has a help text of its own.
  CardParts::Show(_helpButton, static_cast<bool>(_onHelpClicked));
}

void ShopCategoryHeaderBehaviour::AppendDebugId(std::int32_t id) { StringExtensions::AppendDebugId(*_headerText, id); }

void ShopCategoryHeaderBehaviour::OnShowHelpText() {
  if (_onHelpClicked) {
    _onHelpClicked();
    return;
  }
  // The title takes the text now on the header, so it follows a custom text passed to Init as well
  // as a tab name.
  Context()->PopupManager->Open<GenericInfoPopupBehaviour>()->InitRaw(
      LocalizationProvider::Translate("GUI379") + " - " + *_headerText->Value,
      LocalizationProvider::Translate(_category->HelpLocaKey));
}
