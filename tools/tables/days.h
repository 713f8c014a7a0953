// The days of the story, out of the curves that describe each map.
#pragma once
#include "content/tables/enemydatabase.h"
#include "content/tables/wexalevelsettings.h"
#include "tables/source.h"

namespace tools {
WexaLevelSettings days(Source& source, const EnemyDatabase& enemies);
}
