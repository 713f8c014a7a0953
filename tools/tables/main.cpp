// Turns the sources of the data tables into what the game loads, and checks what must hold between them.
//   tables SOURCES GENERATED PICTURES   folders; GENERATED gets one <Type>_bs for each table. PICTURES: the list of those drawn
#include <fstream>
#include "common/mistake.h"
#include "content/tables/equipmentdatabase.h"
#include "content/tables/types.h"
#include "content/tables/wexasettings.h"
#include "engine/core/values.h"
#include "persistence/binary/byteserializer.h"
#include "persistence/records/types.h"
#include "tables/checks.h"
#include "tables/days.h"
#include "tables/lanes.h"
#include "tables/manifest.h"
#include "tables/texts.h"

namespace tools {
namespace {

void compile(const std::string& sources, const std::string& generated, const std::string& pictures) {
    auto source = [&](const char* name) { return Source(sources + "/" + name + ".xml"); };
    auto write = [&](const auto& table) {
        // The slot is filled by the descriptions in main, so those have to come first. The type
        // also gives the file its name.
        const Type& type = *engine::typeSlot<std::decay_t<decltype(table)>>;
        Bytes bytes = ByteSerializer::Instance().SerializeObject(type, &table);
        std::ofstream file(generated + "/" + std::string(type.name) + "_bs", std::ios::binary);
        // The flush belongs to the test: an error that shows only when the buffer reaches the disk
        // would otherwise pass unnoticed.
        if (!file.write(reinterpret_cast<const char*>(bytes.data()), std::streamsize(bytes.size())).flush())
            throw std::runtime_error(std::string(type.name) + " can't be written");
    };
    // Texts and pictures come first, because the references in the tables after them are looked up
    // in both.
    LanguageManager language = texts(sources + "/LanguageManager.tsv");
    MirkBundleManifest pictureTable = manifest(source("MirkBundleManifest"), pictures);
    write(pictureTable);
    ReferenceCheck keys(language, pictureTable);
    // A table is written only after its values and its references have been checked. A wrong
    // reference is caught and told again with the source it came from; write stays outside the
    // try, so that a full disk isn't blamed on the source.
    auto make = [&](const auto& table, const Source& from) {
        check(table, from);
        try {
            keys.record(*engine::typeSlot<std::decay_t<decltype(table)>>, &table);
        } catch (const std::exception& error) {
            from.fail(from.root(), error.what());
        }
        write(table);
    };
    // The sources are kept in variables because the readers take them by reference and the checks
    // need the same ones again to name a place.
    Source lanesSource = source("PathDatabase"), daysSource = source("WexaLevelSettings"), enemiesSource = source("EnemyDatabase"),
           arrowsSource = source("ArrowDatabase"), trapsSource = source("TrapDatabase"), shopSource = source("PurchaseItemDatabase"),
           leaguesSource = source("SurvivalDatabase"), settingsSource = source("WexaSettings");
    // These two tables are kept because others are built from them: the arrows need the number of
    // lane sets, and the days need the names and rewards of the enemies. The lanes are written
    // without make, as lanes() checks them while it builds them.
    PathDatabase laneTable = lanes(lanesSource);
    EnemyDatabase enemyTable = enemies(enemiesSource);
    write(laneTable);
    make(enemyTable, enemiesSource);
    write(days(daysSource, enemyTable));  // each day was checked
    make(arrows(arrowsSource, laneTable.LevelPathwayses.size()), arrowsSource);
    make(traps(trapsSource), trapsSource);
    make(shop(shopSource), shopSource);
    make(leaguesSource.table<SurvivalDatabase>(), leaguesSource);
    make(settingsSource.table<WexaSettings>(), settingsSource);

    for (auto& bow : EquipmentDatabase::Equipments()) keys.key(*bow.Name.key, bow.ID), keys.key(*bow.ForceText.key, bow.ID), keys.picture(*bow.Image, bow.ID);
    // These keys are put together here and stand in no field of the table, so they are asked for
    // one by one. The LanguageKey "orc" would need the text mission_kill_orc.
    for (size_t i = 0; i < enemyTable.Enemies.size(); ++i) {
        const std::string task = "mission_kill_" + enemyTable.Enemies[i].LanguageKey.value_or("");
        enemiesSource.must(keys.hasText(task), enemiesSource.rows("Enemies")[i], "needs the text " + task);
    }
    write(language);
}

}  // namespace
}  // namespace tools

int main(int count, char** words) {
    return tools::guardedMain([&] {
        // The name of the program counts as one of the four.
        if (count != 4) throw std::runtime_error("usage: tables SOURCES GENERATED PICTURES");
        // The types have to be described before compile, which looks them up both to read and to
        // write, and this object lives until compile is done.
        engine::Types types;
        engine::describeValues(types);
        Mirk::describeRecords(types);
        Mirk::describeTables(types);
        engine::Resources::setFolder(std::string(words[1]) + "/..");  // for the palette
        tools::compile(words[1], words[2], words[3]);
    });
}
