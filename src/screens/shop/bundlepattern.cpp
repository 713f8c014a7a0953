/*
 * Writes the names and values of a bundle's things into as many texts as the template has, then
 * the reduction of the abilities.
 */
#include "screens/shop/bundlepattern.h"
#include "content/tables/purchaseitemdatabase.h"
#include "content/texts/languagemanagergenerated.h"

namespace Mirk {

constexpr size_t abilities = 2;  // the first things in a hero's bundle

void BundlePattern::Setup(const PurchaseItem& bundle) {
    int reduction = bundle.RewardInt();
    for (size_t i = 0; i < bundle.BundleContent.size(); ++i) {
        const PurchaseItem& item = *PurchaseItemDatabase::Find(bundle.BundleContent[i]);
        // The second ability decides; a bundle with fewer than two things keeps its own reward.
        if (i + 1 == abilities) reduction = item.RewardInt();
        if (i < Names.size()) Names[i]->setText(item.Name.Value());
        // With FirstValue 2, thing 2 gets place 0, while thing 0 wraps round to a huge number and
        // fails the range check.
        if (size_t place = i - size_t(FirstValue); place < Values.size()) Values[place]->setText(FastString::Format(i < abilities ? "-{0}%" : "{0}", item.RewardInt()));
    }
    if (Reduction) Reduction->setText(LanguageManager::GetFormat(LanguageManagerGenerated::cd_reduction, reduction));
}

void BundlePattern::describe(Types& types) {
    auto d = types.add<BundlePattern, BaseBehaviour>("BundlePattern");
    FIELD(d, Names);
    FIELD(d, Values);
    FIELD(d, FirstValue);
    FIELD(d, Reduction);
}

}  // namespace Mirk
