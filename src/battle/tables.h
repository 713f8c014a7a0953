// The data tables that a battle reads, by one include.
#pragma once
#include "content/tables/arrowdatabase.h"
#include "content/tables/enemydatabase.h"
#include "content/tables/pathdatabase.h"
#include "content/tables/purchaseitemdatabase.h"
#include "content/tables/wexalevelsettings.h"
#include "economy/shop/equipment.h"
