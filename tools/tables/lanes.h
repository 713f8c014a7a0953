// The lanes of each map, out of the few numbers that describe them.
#pragma once
#include "content/tables/pathdatabase.h"
#include "tables/source.h"

namespace tools {
PathDatabase lanes(Source& source);
}
