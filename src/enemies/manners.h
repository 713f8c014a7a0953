// How an enemy does what it is told, so that a call reads by itself:
//
//   clips.HeadHitEntry.PlayAnimation(CrossFade, AtOnce);
//   enemy.Die(LetsArrowsPass);
#pragma once

namespace Mirk {

enum class Blend : bool { HardCut, CrossFade };            // into a clip, out of the one before
enum class Start : bool { AtOnce, Queued };                // of a clip: now, or when the present one is over
enum class Corpse : bool { StopsArrows, LetsArrowsPass };  // what a body does until it has gone
enum class Loss : bool { Felt, Unfelt };                   // of a shield: whether it staggers
enum class Insist : bool { IfFree, Anyway };               // on an effect, though another one has hold of it
using enum Blend;
using enum Start;
using enum Corpse;
using enum Loss;
using enum Insist;

}  // namespace Mirk
