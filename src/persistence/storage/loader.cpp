/*
 * Finds the file of a data table by its type's name and its TableForm, and fills the table from
 * it. Loader<T>::Instance asks for the documents first and turns to the package when that gives
 * false, so a bad replacement costs only the replacement.
 */
#include "persistence/storage/loader.h"
#include <filesystem>
#include "foundation/files/filehelper.h"
#include "foundation/files/pathhelper.h"

namespace Mirk {
namespace {
std::string nameOf(const Type& type, const TableForm& form) { return std::string(type.name) + std::string(form.ending); }
std::string replacementOf(const Type& type, const TableForm& form) { return PathHelper::Documents() + nameOf(type, form) + std::string(form.replacement); }
}  // namespace

bool fillFromDocuments(const Type& type, const TableForm& form, void* table) {
    if (form.replacement.empty()) return false;
    std::string path = replacementOf(type, form);
    // An empty file counts as none. Reading that fails midway can leave the table half filled, so
    // Loader<T>::Instance makes a new one before it goes on.
    return std::filesystem::exists(path) && !std::filesystem::is_empty(path) &&
           guarded(path.c_str(), [&] { form.serializer.DeserializeObject(type, table, FileHelper::ReadAllBytes(path)); });
}

bool writeToDocuments(const Type& type, const TableForm& form, std::span<const uint8_t> table) {
    std::string path = replacementOf(type, form);
    return guarded(path.c_str(), [&] { FileHelper::WriteAllBytes(path, table); });
}

void fillFromPackage(const Type& type, const TableForm& form, void* table) {
    std::string path = std::string(form.folder) + nameOf(type, form), text;
    try {
        // Thrown inside the try, so that a missing table is reported with its path just like a
        // damaged one.
        if (!Resources::read(path, text)) throw std::runtime_error("there is no such table");
        form.serializer.DeserializeObject(type, table, {reinterpret_cast<const uint8_t*>(text.data()), text.size()});
    } catch (const std::exception& error) {
        std::string cause = path + ": " + error.what();
        Resources::damaged(cause);
        throw std::runtime_error(cause);
    }
}

}  // namespace Mirk
