#pragma once

#include "framework/core/QVJsonParser.h"
#include "framework/core/QVJsonWriter.h"

namespace quorvane {

// Reader and writer in one. After a failed call the error trace is that of the call, and `error` its last entry: what
// the outermost value had to say.
class QVJSON : public QVJsonBase, public QVJsonParserInterface, public QVJsonWriterInterface {
public:
    static QVJSON* create() { return stage::pooled(new QVJSON); }

    stage::Object* objectWithString(std::string_view text) override;
    stage::Object* objectWithString(std::string_view text, QVError*& error);
    stage::Text* stringWithObject(const stage::Object* object) override;
    stage::Text* stringWithObject(const stage::Object* object, QVError*& error);
    bool humanReadable() const override { return m_writer->humanReadable(); }
    void setHumanReadable(bool on) override { m_writer->setHumanReadable(on); }

private:
    QVError* lastError() const { return m_errorTrace ? stage::as<QVError>(m_errorTrace->last()) : nullptr; }

    stage::Ref<QVJsonParser> m_parser = stage::Ref<QVJsonParser>::adopt(new QVJsonParser);
    stage::Ref<QVJsonWriter> m_writer = stage::Ref<QVJsonWriter>::adopt(new QVJsonWriter);
};

}
