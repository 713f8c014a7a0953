// Choreography: how clips are written in rig files. Columns are moments, lines are what a bone does.
//
//   clip run .56 loop                 name, length in seconds
//     at           0   25   50   75   moments in per cent of the length
//     Hips y       0  .04    0  .04   moves by x, y, z
//     Hips swing  -12                 one value: all the time
//     Thigh swing 45   10  -40   -5  later 50
//     Arm tilt     8    .    8    .   no key at that moment
//     call 50 OnFootStep              an action of the animated object's components
//   clip limp .9 loop like run        begins as a copy of what another clip's bones do
//   clip aim 1 part                   moves, turns or sizes only the bones of which it says so, not the whole figure
//   clip climb 2 free                 isn't held to the ground. Else the figure always touches it (see "touch" in
//                                     rig.h), and y of its first bone is the height above that
//
// swing: forward and up (head, arms and legs), back (trunk); turn: to the right; tilt: a trunk leans to its left.
// size: how large; squash: per cent flatter, and wider; steady: by how many per cent the bone's direction is that of the
// whole figure and not of the bone above: a spear stays upright in a swinging arm.
// planted: the sole of this foot is set on the ground; x, y and z go from there, and the two bones above it bend for that, on
// the side to which they are bent. A foot that goes back straight ("9>") while y is 0 doesn't slide: the clip's pace follows from
// it. Such a figure isn't held to the ground otherwise; y of its first bone is then as for any other.
// Values are relative to the figure as its bones are written.
// A bone without its side ("Thigh") means both: the left as written, the right mirrored, "later" by some per cent.
// Between keys a value moves smoothly; after "45>" it moves straight, after "45_" it stays until the next key.
// Bones that trail (see rig.h) follow by themselves, on top of what is written.
#pragma once
#include <memory>
#include "engine/animation/clip.h"
#include "engine/animation/outline.h"

namespace engine {

class Rig;

std::shared_ptr<Clip> readClip(const Rig& rig, const Outline& outline, const Line& line);

}  // namespace engine
