/*
 * Turns property lists in XML into trees of dictionaries, arrays and texts, and such trees back
 * into XML. Reading goes from parse() through readDictionary and readValue, which call each other
 * as the nesting deepens; a part that makes no sense gives null, and that null travels up until
 * the whole list is refused. Writing walks the tree in the same way and appends to one string. A
 * round trip keeps the content but not the kinds: an IntValue of 5 comes back as the Text "5".
 */
#include "stage/files/PropertyList.h"

#include "stage/base/Text.h"
#include "stage/base/Values.h"
#include "stage/files/Files.h"

#include <cstring>
#include <pugixml.hpp>

namespace stage {

// Deeper nesting than any list of ours: a file made to exhaust the stack ends here.
static constexpr int DeepestLevel = 200;

static Ref<Object> readValue(const pugi::xml_node& node, int level);

// An empty list may hold the blanks between its two marks, and they arrive as a text.
static pugi::xml_node firstItem(const pugi::xml_node& node)
{
    auto first = node.first_child();
    return first.type() == pugi::node_pcdata ? first.next_sibling() : first;
}

// Objects are adopted and not pooled, so this runs on any thread. Null when a part cannot be understood.
static Ref<Dictionary> readDictionary(const pugi::xml_node& node, int level)
{
    auto dictionary = Ref<Dictionary>::adopt(new Dictionary);
    for (auto child = firstItem(node); child; child = child.next_sibling()) {
        if (std::strcmp(child.name(), "key") != 0)
            return nullptr;
        std::string_view key = child.child_value();
        // The value is the key's next sibling. Behind a last key without one the node is empty,
        // and readValue refuses it.
        child = child.next_sibling();
        auto value = readValue(child, level + 1);
        if (!value)
            return nullptr;
        dictionary->set(key, value);
    }
    return dictionary;
}

static Ref<Object> readValue(const pugi::xml_node& node, int level)
{
    // The root dictionary is level 0 and its values level 1, so a single value at level 201 makes
    // the whole list fail.
    if (!node || level > DeepestLevel)
        return nullptr;
    std::string_view kind = node.name();
    if (kind == "dict")
        return readDictionary(node, level);
    if (kind == "array") {
        auto array = Ref<Array>::adopt(new Array);
        for (auto child = firstItem(node); child; child = child.next_sibling()) {
            auto value = readValue(child, level + 1);
            if (!value)
                return nullptr;
            array->add(value);
        }
        return array;
    }
    if (kind == "true" || kind == "false")
        return Ref<Text>::adopt(new Text(kind == "true" ? "1" : "0"));
    if (kind == "string" || kind == "integer" || kind == "real" || kind == "date" || kind == "data")
        return Ref<Text>::adopt(new Text(node.child_value()));
    return nullptr;
}

// Works inside `xml` and leaves it changed, as pugixml decodes in place. Callers therefore hand
// over a string of their own.
static Ref<Dictionary> parse(std::string& xml)
{
    // pugixml reads nothing from outside the text and knows only the standard entities.
    pugi::xml_document document;
    // Blanks are kept where they are an element's single child: a string of one blank survives,
    // while the line breaks between elements make no nodes.
    unsigned options = pugi::parse_cdata | pugi::parse_escapes | pugi::parse_eol | pugi::parse_ws_pcdata_single;
    if (!document.load_buffer_inplace(xml.data(), xml.size(), options, pugi::encoding_utf8))
        return nullptr;
    auto root = document.child("plist").child("dict");
    return root ? readDictionary(root, 0) : nullptr;
}

Ref<Dictionary> loadPropertyList(std::string_view name)
{
    auto xml = Files::shared().read(name);
    return xml ? parse(*xml) : nullptr;
}

// The temporary Ref lives until the end of the statement, so the dictionary is still there while
// keepForFrame takes it.
Dictionary* readPropertyList(std::string_view name) { return keepForFrame(loadPropertyList(name).get()); }

Dictionary* parsePropertyList(std::string_view xml)
{
    std::string copy(xml);
    return keepForFrame(parse(copy).get());
}

static void escape(std::string& out, std::string_view text)
{
    // A carriage return goes out as a character reference, since parse_eol would turn a bare one
    // into a line feed on reading. Quotes need nothing, as texts stand between marks and not in
    // attributes.
    for (char c : text) {
        if (c == '&')
            out += "&amp;";
        else if (c == '<')
            out += "&lt;";
        else if (c == '>')
            out += "&gt;";
        else if (c == '\r')
            out += "&#13;";
        // XML has no way to write a zero byte, and would end there.
        else if (c != '\0')
            out += c;
    }
}

static void element(std::string& out, std::string_view kind, std::string_view text)
{
    out.append("<").append(kind).append(">");
    escape(out, text);
    out.append("</").append(kind).append(">\n");
}

static void writeValue(std::string& out, const Object* value)
{
    if (auto* dictionary = as<Dictionary>(value)) {
        out += "<dict>\n";
        for (const auto& entry : *dictionary) {
            element(
                out, "key", dictionary->keys() == Dictionary::Keys::Int ? std::to_string(entry.number) : entry.text);
            writeValue(out, entry.value);
        }
        out += "</dict>\n";
    } else if (auto* array = as<Array>(value)) {
        out += "<array>\n";
        for (const auto& item : *array)
            writeValue(out, item);
        out += "</array>\n";
    } else if (auto* text = as<Text>(value)) {
        element(out, "string", text->str());
    } else if (auto* number = as<IntValue>(value)) {
        element(out, "integer", std::to_string(number->get()));
    } else if (auto* flag = as<BoolValue>(value)) {
        out += flag->get() ? "<true/>\n" : "<false/>\n";
    } else if (auto* number = as<FloatValue>(value)) {
        element(out, "real", numberText(number->get()));
    } else if (auto* number = as<DoubleValue>(value)) {
        element(out, "real", numberText(number->get()));
    } else {
        // A key has to be followed by a value, so an object of another kind still gets an element.
        // With none, the reader would meet the next key in the value's place and refuse the list.
        element(out, "string", "");
    }
}

std::string propertyListText(const Dictionary* dictionary)
{
    std::string out
        = "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n"
          "<!DOCTYPE plist PUBLIC \"-//Apple//DTD PLIST 1.0//EN\" \"http://www.apple.com/DTDs/PropertyList-1.0.dtd\">\n"
          "<plist version=\"1.0\">\n";
    writeValue(out, dictionary);
    return out += "</plist>\n";
}

bool writePropertyList(const Dictionary* dictionary, const std::string& path)
{
    // Without a dictionary the file is not touched.
    return dictionary && Files::shared().write(path, propertyListText(dictionary));
}

}
