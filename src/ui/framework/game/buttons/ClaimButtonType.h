#pragma once
enum class ClaimButtonType { Claim, Unlock, TimedClaim, TimedUnlock };

/// The key of its caption.
inline const char* CaptionKeyOf(ClaimButtonType type) {
  return type == ClaimButtonType::Claim || type == ClaimButtonType::TimedClaim ? "GUI196" : "GUI504";
}
