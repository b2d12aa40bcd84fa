/*
 * Fills the article popup once, when it opens. The first argument is resolved to an article row,
 * the stock and texts are written from it, and ArticleInfoHelper decides on the shortcut buttons
 * and the choice between the two info texts.
 */
#include "ui/popups/common/ArticleInfoPopupBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationBehaviour.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/DefinitionBase.h"
#include "model/definitions/Definitions.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/popups/common/ArticleInfoHelper.h"

void ArticleInfoPopupBehaviour::OnOpenPopup(const PopupArgs& args) {
  // The pointer form of any_cast gives null for another type, so an id is tried first. The second
  // cast then expects a row and throws std::bad_any_cast for anything else.
  const auto* id = std::any_cast<std::int32_t>(&args.at(0));
  const Row<ArticleDefinition> article = id != nullptr ? Context()->Definitions().Get<ArticleDefinition>(*id)
                                                       : std::any_cast<Row<ArticleDefinition>>(args[0]);
  GamePopupBehaviour::OnOpenPopup(args);
  ArticleImage->Sprite = Context()->AssetManager->GetArticleSprite(article->Id);
  LocalizationBehaviour::Handle(ArticleText, "GUI135")
      ->AddSuffix(" " + std::to_string(Context()->GetModel<IWarehouseModel>()->GetAmount(article->Id)));
  HeaderText->Value = LocalizationProvider::Translate(article->LocaKey);
  // Both keys are described fields of the popup, so the texts are not fixed in this code.
  InfoText->Value = LocalizationProvider::Translate(
      ArticleInfoHelper::IsDestinationLocked(*article, *Context()) ? LockedLocaKey : UnlockedLocaKey);
  ArticleInfoHelper::InitArticleShortcutButtons(*article, {NavigateButton, InfoObtainText},
                                                {NavigateButton2, InfoObtainText2}, *InfoObtainOtherText, *Context());
}
