#pragma once
namespace server {

class World;

/// A client that begins loads the gift with its state.
void ForgetGiftCode(World& game);
/// So that whoever comes back by its id finds the guild of this player under its name.
void RememberOwnGuild(World& game);

}  // namespace server
