#pragma once
namespace server {

class World;

/// A client that begins loads the gift with its state.
void ForgetGiftCode(World& game);

}  // namespace server
