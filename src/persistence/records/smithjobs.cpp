/*
 * Sets the number of owned arrows and notifies only when it differs; m_Quantity is already new by
 * then.
 */
#include "persistence/records/smithjobs.h"
#include "app/events/eventqueue.h"

namespace Mirk {

void SpecialArrow::SetQuantity(int quantity) {
    if (std::exchange(m_Quantity, quantity) != quantity) EventQueue::NotifyOnSpecialArrowQuantityChanged(this, quantity);
}

}  // namespace Mirk
