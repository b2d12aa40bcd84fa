/*
 * Counts down a wait and, when it has run out, steps to the next picture, or to the next sequence
 * after the last picture.
 */
#include "ui/framework/animation/AnimatedScreenBehaviour.h"

void AnimatedScreenBehaviour::Update() {
  // The empty check comes first, as the code below indexes Sequences and divides by its size.
  if (Sequences.empty() || (_waitTime -= engine::Time::FrameTime()) > 0) return;
  if (++_currentSprite >= Sequences[_currentSequence].Sprites.size()) {
    _currentSprite = 0;
    _currentSequence = (_currentSequence + 1) % Sequences.size();
  }
  const SpriteSequence& sequence = Sequences[_currentSequence];
  // An empty sequence leaves the last picture up for its own delay; the next step then moves on.
  if (!sequence.Sprites.empty()) Target->Sprite = sequence.Sprites[_currentSprite];
  _waitTime = sequence.DelayBetweenFrames;
}
