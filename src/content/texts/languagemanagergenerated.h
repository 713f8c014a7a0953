// Texts and keys by name, for code: a slip of the pen doesn't compile. The build checks that the text table has them all.
#pragma once
#include "content/texts/languagemanager.h"

namespace Mirk {

// LanguageManagerGenerated::get_exit() is the text of "exit",
#define MIRK_TEXTS(X) \
    X(arrows) X(bows) X(buy) X(claim) X(connecting_to_store) X(day_completed) X(empty) X(empty_trap) X(exit) X(exit_confirmation) \
    X(level_selector_day) X(level_selector_day_format) X(limited_time_only) X(loading) X(menu) X(menu_error_onlydwarfavailable) \
    X(menu_error_onlyelfavailable) X(missions) X(missions_panel_reset) X(no) X(on) X(one_time_only) X(purchase_ability_recharge) \
    X(purchase_advert_confirmation) X(purchase_arrow_restock) X(purchase_failed_gem) X(purchase_store_upgrade) \
    X(push_day_1_description) X(push_day_1_title) X(push_day_3_description) X(push_day_3_title) X(push_day_7_description) \
    X(push_day_7_title) X(push_smith_description) X(push_smith_title) X(remove_trap) X(resets_in) X(reward_amount) X(reward_claim) \
    X(reward_description) X(reward_header) X(reward_header_claim) X(server_confirmation_rewrite) X(sign_in) X(sign_in_warning) \
    X(switch_to_hard_mode) X(switch_to_normal_mode) X(trap_all_path_full) X(trap_path_full) X(use) X(watch) X(yes) X(yes_label)
// and LanguageManagerGenerated::trap_level is the key "trap_level", for calls that pass it on.
#define MIRK_TEXT_KEYS(X) \
    X(arrows) X(arrows_remaining) X(ask_bloodmode) X(cd_reduction) X(equip) X(equip_empty) X(equip_pick) X(hpps) X(inapp_advert) \
    X(menu) X(menu_error_onlymanavailable) X(menu_shout_dwarf) X(menu_shout_elf) X(menu_shout_graveyard) X(menu_shout_man) \
    X(name_dwarf) X(name_elf) X(name_graveyard) X(name_man) X(no) X(no_normal_arrow) X(release_to_shoot) X(restock) \
    X(server_google_title) X(server_ios_title) X(store_limit) X(store_limit_reached) X(survival_replay_ask_pay) X(survival_watch_ask) \
    X(survival_watch_ask_pay) X(survival_wave_duration) X(survival_wave_flag) X(too_many_arrows_to_produce) X(trap_level) \
    X(trap_manufacture_space) X(yes) X(yes_label)

class LanguageManagerGenerated {
public:
#define X(key) static std::string_view get_##key() { return LanguageManager::Get(#key); }
    MIRK_TEXTS(X)
#undef X
#define X(key) static constexpr std::string_view key = #key;
    MIRK_TEXT_KEYS(X)
#undef X
#define X(key) #key,
    static constexpr std::string_view all[] = {MIRK_TEXTS(X) MIRK_TEXT_KEYS(X)};
#undef X
};

}  // namespace Mirk
