/*
 * SignIn and SignOut share SetUser, which waits a turn, stores the id and only then calls
 * UserChanged, so listeners already read the new id.
 */
#include "engine/services/local/LocalCloudSignIn.h"

namespace engine {

Task<> LocalCloudSignIn::SignIn(std::string token) {
  // Without a dot, find gives npos and the whole token is the id.
  std::string id = token.substr(0, token.find('.'));
  if (id.empty()) throw std::invalid_argument("The token names no user");
  const Task<> change = SetUser(std::move(id));
  co_await change;
}

void LocalCloudSignIn::SignOut() { SetUser({}).Forget(); }

Task<> LocalCloudSignIn::SetUser(std::string id) {
  const Task<> turn = Delay(0);
  co_await turn;
  _state.SetText("UserId", id);
  UserChanged.Call();
}

}  // namespace engine
