// The shine round a flame, a lantern or a spell.
#pragma vertex flat
#pragma blend premultiplied
#pragma cull off
#pragma depth read
#pragma property vector _Bend .3 .5
#include "soft"
