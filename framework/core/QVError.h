#pragma once

#include "stage/base/Dictionary.h"
#include "stage/base/Text.h"

namespace quorvane {

inline constexpr char QVErrorDomainDefault[] = "QVErrorDomainDefault";
inline constexpr char QVLocalizedDescriptionKey[] = "QVLocalizedDescriptionKey";
inline constexpr char QVLocalizedFailureReasonErrorKey[] = "QVLocalizedFailureReasonErrorKey";

// What went wrong: a code within a domain, and details by text.
class QVError : public stage::Object {
public:
    QVError() = default;
    QVError(std::string domain, int code, stage::Dictionary* userInfo)
        : m_code(code)
        , m_domain(std::move(domain))
        , m_userInfo(userInfo)
    { }

    int code() const { return m_code; }
    const std::string& domain() const { return m_domain; }
    stage::Dictionary* userInfo() const { return m_userInfo; }
    // Null when the details hold no such text.
    const char* localizedDescription() const { return detail(QVLocalizedDescriptionKey); }
    const char* localizedFailureReason() const { return detail(QVLocalizedFailureReasonErrorKey); }

private:
    const char* detail(const char* key) const
    {
        auto* text = m_userInfo ? m_userInfo->get<stage::Text>(key) : nullptr;
        return text ? text->c_str() : nullptr;
    }

    int m_code = 0;
    std::string m_domain = QVErrorDomainDefault;
    stage::Ref<stage::Dictionary> m_userInfo;
};

}
