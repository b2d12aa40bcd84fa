#pragma once
/// The answer to a question, or the end of a video: it comes later, so it holds what the player was asked about by
/// value, and runs only when that still reads as it did then.
///
///   PayForAction(price, IfUnchanged([=] { return factories->GetSlotPrice(id); }, [=] { ExtendSlots(id); }));
template <class Read, class Action>
auto IfUnchanged(Read read, Action action) {
  return [asked = read(), read, action](const auto&... answer) {
    if (read() == asked) action(answer...);
  };
}
