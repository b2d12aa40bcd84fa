#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "framework/commands/CommandProcessor.h"
#include "model/ships/TicketModel.h"

class BuyButtonPrefabBehaviour;
struct ArticleDefinition;

/// The player's tickets: one calls a ship, and more can be bought for gems.
class CallShipElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Init(std::int32_t articleId);

  void Start() override { RegisterEvent<&CallShipElementBehaviour::OnTicketAdded>(); }
  void Update() override;

 private:
  void UpdateData();
  void UpdateNextTicketText();
  void OnTicketAdded(const TicketModel::OnTicketAdded&);
  void OnPurchaseClicked();
  void OnPurchaseConfirmed();
  void OnCallClicked();
  /// After an accepted command the buttons rest until the server has counted the tickets.
  bool TrySend(const CommandInput& input);

  engine::Ref<engine::Image> ArticleImage, ButtonImage;
  engine::Ref<engine::Sprite> ButtonBgImage;
  engine::Ref<engine::Text> TicketAmount, NextTicketText, TicketButtonText;
  engine::Ref<BuyButtonPrefabBehaviour> PurchaseButton;
  engine::Ref<engine::Button> ArticleButton, CallShipButton;
  std::string ButtonTextLoca = "GUI1009";
  std::string NoTicketsColor = "red";  ///< as markup names it

  engine::Ref<ITicketModel> _ticketModel;
  Row<ArticleDefinition> _articleDefinition;
  Row<TicketDefinition> _ticketDefinition;
  bool _isAwaitingAnswer = false;  ///< also while the window is closed

  BOOST_DESCRIBE_CLASS(CallShipElementBehaviour, (), (), (),
                       (ArticleImage, ButtonImage, ButtonBgImage, TicketAmount, NextTicketText, TicketButtonText,
                        PurchaseButton, ArticleButton, CallShipButton, ButtonTextLoca, NoTicketsColor))
};
