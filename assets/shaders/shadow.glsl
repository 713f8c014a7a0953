// The shadow under a figure.
#pragma vertex flat
#pragma blend premultiplied
#pragma cull off
#pragma depth read
#pragma property vector _Bend .6 .7
#include "soft"
