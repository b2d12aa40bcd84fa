/*
 * Draws one tile from the article row that Init keeps, and opens a popup for it on a tap. Awake
 * binds the tap; Init can then be called again with other data, because Refresh and OnClick read
 * the kept row when they run. Both do nothing while there is no row.
 */
#include "ui/popups/common/ArticleBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/screens/PopupManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/ArticleTypeDefinition.h"
#include "model/definitions/Definitions.h"
#include "ui/popups/common/ArticleInfoPopupBehaviour.h"
#include "ui/popups/common/ArticlePopupBehaviour.h"
#include "utils/text/DebugId.h"

void ArticleBehaviour::Awake() { SelfButton->OnClick.Set(engine::Bind<&ArticleBehaviour::OnClick>(this)); }

void ArticleBehaviour::Init(const ArticleData* articleData, bool readOnlyArticle) {
  _article = articleData != nullptr ? articleData->Definition : nullptr;
  _readOnlyArticle = readOnlyArticle;
  EmptyArticle->SetActive(!_article);
  NormalArticle->SetActive(static_cast<bool>(_article));
  Refresh();
}

void ArticleBehaviour::Refresh() {
  if (!_article) return;
  ArticleName->Value = LocalizationProvider::Translate(_article->LocaKey);
  if (Context()->IsDebug()) StringExtensions::AppendDebugId(*ArticleName, _article->Id);
  // Read from the warehouse, not from the ArticleData given to Init, so Refresh can run alone
  // after the stock has changed.
  ArticleValue->Value = std::to_string(Context()->GetModel<IWarehouseModel>()->GetAmount(_article->Id));
  Image->Sprite = Context()->AssetManager->GetArticleSprite(_article->Id);
  // Without a definition for this type and event the background keeps the colour it had.
  if (const auto type = Context()->Definitions().GetArticleTypeDefinition(_article->Type, _article->EventId))
    Background->Color = type->UiBackgroundColor();
}

void ArticleBehaviour::OnClick() {
  if (!_article) return;
  if (_readOnlyArticle) return ArticleInfoPopupBehaviour::Open(_article->Id);
  Context()->PopupManager->Open<ArticlePopupBehaviour>({_article});
}
