// Markup: an XML file whose mistakes are reported with file and line, and the way described values are written in it.
//
//   numbers and flags  speed="2.5"  open="true"        several numbers  position="0 1 0"
//   enumerations       type="Explosive"                colours          color="Gold"  "#f4b93a"  "#f4b93a80"
//   rotations          three Euler angles, or x y z w  assets           picture="icons/arrow"
//   lists              numbers by spaces, others by ";" in an attribute; records as elements:
//                      <rewards><item gold="5"/><item gold="9"/></rewards>
//   records that are made from one text  title="shop_gold"
#pragma once
#include <string>
#include <string_view>
#include <pugixml.hpp>
#include "engine/core/type.h"

namespace engine {

class Markup {
public:
    Markup(std::string text, std::string file);  // throws where the text is no XML
    virtual ~Markup() = default;

    pugi::xml_node root() const { return document_.document_element(); }
    const std::string& file() const { return file_; }
    // Names and values stay inside the text, so each place has its exact line.
    [[noreturn]] void fail(const char* place, const std::string& what) const;
    [[noreturn]] void fail(pugi::xml_node node, const std::string& what) const { fail(node.name(), what); }

    // Fills a record from a node's attributes and child elements; each must name a described field.
    void fill(const Type& type, void* record, pugi::xml_node node);
    void fillAttribute(const Type& type, void* record, pugi::xml_attribute attribute);
    void fillElement(const Type& type, void* record, pugi::xml_node element);
    void read(const ValueType& type, void* value, std::string_view text, const char* place);

protected:
    virtual void reference(const ValueType& type, RefBase& field, std::string_view path, const char* place);

private:
    std::string text_, original_, file_;
    pugi::xml_document document_;
};

}  // namespace engine
