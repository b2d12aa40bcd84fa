#pragma once

class PresentationContext;

/// The player waits for the server's answer to what is being done: it goes out with the next frame, not with the next
/// batch.
void HurryAnswer(const PresentationContext& context);
