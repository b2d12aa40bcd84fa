#pragma once
namespace server {

class World;

/// At some levels, until the player has said yes or no.
void AskForRating(World& game);
/// A client that begins loads the gift with its state.
void ForgetGiftCode(World& game);

}  // namespace server
