// TestStore: takes no money, but does all else that a store does, good and bad. A button in the workshop's column says how it answers.
// What was paid and isn't confirmed yet is saved, as a real store would remember it: end the game meanwhile, and start it again.
#pragma once
#include "app/jobs/callbackmanager.h"
#include "app/singletons/settingsasset.h"
#include "economy/services/istoreservice.h"

namespace Mirk {

class OpenReceipts final : public IEngineJsonSerializable {
public:
    Records<Receipt> All;
};

class TestStore final : public ScriptableObjectBase<TestStore>, public IStoreService, public virtual ICallbackReceiver {
public:
    enum Manner { Sells, Refuses, Cancels, SellsLate, SellsWithoutAnswer };  // the last one: its receipt comes with the next start
    Manner How = Sells;
    float Seconds = 0.6f, LateSeconds = 8;  // until it answers

    static void Initialize();               // from now on the game sells
    const StoreProduct* product(std::string_view id) const override;
    void buy(std::string_view id, std::string_view payload, Answer<StoreResult> answer) override;
    void confirm(const Receipt& receipt) override;

    void OnCallback(int methodID, float time) override;
    static void describe(Types&);

private:
    enum { MID_ANSWER, MID_OPEN_RECEIPTS };
    std::vector<StoreProduct> Products;
    Receipt bought_;
    Answer<StoreResult> answer_;
    JobCancellationToken waiting_;
};

}  // namespace Mirk
