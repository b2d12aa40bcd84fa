#pragma once
#include "backend/requests/ResponseData.h"
#include "engine/core/Ref.h"

/// A link of the chain through which the server's answers pass: errors to the player, pushed commands to the models.
class ResponseDataHandler : public engine::Lived {
 public:
  virtual void HandleResponseData(const ResponseData& responseData) = 0;
  void SetSuccessor(engine::Ref<ResponseDataHandler> successor) { _successor = successor; }

 protected:
  void PassOn(const ResponseData& responseData) {
    if (_successor) _successor->HandleResponseData(responseData);
  }

 private:
  engine::Ref<ResponseDataHandler> _successor;
};
