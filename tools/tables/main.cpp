// Turns the sources of the data tables into what the game loads, and checks what must hold between them.
//   tables SOURCES GENERATED         folders; GENERATED gets one <Type>_bs for each table
#include <fstream>
#include "common/mistake.h"
#include "content/tables/equipmentdatabase.h"
#include "content/tables/types.h"
#include "content/tables/wexasettings.h"
#include "engine/core/values.h"
#include "content/texts/languagemanagergenerated.h"
#include "persistence/binary/byteserializer.h"
#include "persistence/records/types.h"
#include "tables/checks.h"
#include "tables/days.h"
#include "tables/lanes.h"
#include "tables/texts.h"

namespace tools {
namespace {

void complete(EnemyDatabase& table) {  // what follows from a kind's other values
    auto orElse = [](auto& value, auto usual) { if (value == 0) value = usual; };
    for (size_t kind = 0; kind < table.Enemies.size(); ++kind) {
        EnemyData& enemy = table.Enemies[kind];
        orElse(enemy.HeadDMG, 100), orElse(enemy.ChestDMG, 50), orElse(enemy.LegDMG, 34);
        orElse(enemy.InjuredSpeed, enemy.RunSpeed * 0.7f), orElse(enemy.ElectricSpeed, enemy.RunSpeed * 0.3f), orElse(enemy.CreepingSpeed, 2.f);
        orElse(enemy.StunDuration, 1.5f), orElse(enemy.DamageToSentry, 5), orElse(enemy.DamageToTower, 10);
        if (!enemy.ResourcePath && kind < EnemyDatabase::kinds) enemy.ResourcePath = "Enemies/" + std::string(EnemyDatabase::ENEMY_TYPE_NAMES[kind]);
    }
}

void compile(const std::string& sources, const std::string& generated) {
    auto source = [&](const char* name) { return Source(sources + "/" + name + ".xml"); };
    auto write = [&](const auto& table) {
        const Type& type = *engine::typeSlot<std::decay_t<decltype(table)>>;
        Bytes bytes = ByteSerializer::Instance().SerializeObject(type, &table);
        std::ofstream file(generated + "/" + std::string(type.name) + "_bs", std::ios::binary);
        if (!file.write(reinterpret_cast<const char*>(bytes.data()), std::streamsize(bytes.size())).flush())
            throw std::runtime_error(std::string(type.name) + " can't be written");
    };
    auto simple = [&]<class T>(const char* name) { return source(name).table<T>(); };

    auto enemies = simple.operator()<EnemyDatabase>("EnemyDatabase");
    complete(enemies);
    Source laneSource = source("PathDatabase"), daySource = source("WexaLevelSettings");
    PathDatabase paths = lanes(laneSource);
    WexaLevelSettings story = days(daySource, enemies);
    auto arrows = simple.operator()<ArrowDatabase>("ArrowDatabase");
    auto traps = simple.operator()<TrapDatabase>("TrapDatabase");
    auto leagues = simple.operator()<SurvivalDatabase>("SurvivalDatabase");
    auto shop = simple.operator()<PurchaseItemDatabase>("PurchaseItemDatabase");
    check(enemies), check(arrows, paths), check(traps), check(paths), check(story), check(leagues), check(shop);
    write(enemies), write(arrows), write(traps), write(paths), write(story), write(leagues), write(shop);
    auto settings = simple.operator()<WexaSettings>("WexaSettings");
    write(settings);

    LanguageManager language = texts(sources + "/LanguageManager.tsv");
    KeyCheck keys(language);
    auto checkTexts = [&](const auto&... table) { (keys.record(*engine::typeSlot<std::decay_t<decltype(table)>>, &table), ...); };
    checkTexts(enemies, arrows, traps, leagues, shop, settings);
    for (auto& bow : EquipmentDatabase::Equipments()) keys.key(*bow.Name.key, bow.ID), keys.key(*bow.ForceText.key, bow.ID);
    for (auto& enemy : enemies.Enemies) keys.key("mission_kill_" + enemy.LanguageKey.value_or(""), "an enemy");
    for (std::string_view key : LanguageManagerGenerated::all) keys.key(key, "code");
    write(language);
}

}  // namespace
}  // namespace tools

int main(int count, char** words) {
    return tools::guardedMain([&] {
        if (count != 3) throw std::runtime_error("usage: tables SOURCES GENERATED");
        engine::Types types;
        engine::describeValues(types);
        Mirk::describeRecords(types);
        Mirk::describeTables(types);
        engine::Resources::setFolder(std::string(words[1]) + "/..");  // for the palette
        tools::compile(words[1], words[2]);
    });
}
