/*
 * Copies the message board's number of unread messages to its badge, at the start and after each
 * change of the board.
 */
#include "app/badges/MessageNotificationHelper.h"

#include "model/rewards/MessageBoardModel.h"
#include "ui/framework/badges/NotificationConstants.h"

MessageNotificationHelper::MessageNotificationHelper(PresentationContext& context) : NotificationHelper(context) {
  RefreshOn<MessageBoardModel::OnMessageBoardChangedEvent>();
  UpdateModel();
}

void MessageNotificationHelper::UpdateModel() {
  Set(NotificationConstants::NewMessages, Model<IMessageBoardModel>()->CountUnreadMessages());
}
