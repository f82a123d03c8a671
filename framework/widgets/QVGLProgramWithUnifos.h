#pragma once

#include "stage/draw/Program.h"

#include <vector>

namespace quorvane {

// A GL program whose uniforms are set by name while it is in use. Names that it does not have are ignored.
class QVGLProgramWithUnifos : public stage::Program {
public:
    // Its sources follow with setSources().
    static QVGLProgramWithUnifos* create() { return stage::make<QVGLProgramWithUnifos>(); }

    // Looks the name up, which its first value would do as well.
    void attachUniform(std::string_view name) { uniform(name); }
    void passUnifoValue1f(std::string_view name, float value) { passUnifoValueNfv(name, &value, 1); }
    void passUnifoValue1i(std::string_view name, int value) { passUnifoValueNiv(name, &value, 1); }
    // Vectors of 1 to 4, one or several.
    void passUnifoValueNfv(std::string_view name, const float* values, int n)
    {
        passUnifoValueNfvN(name, values, n, 1);
    }
    void passUnifoValueNfv(std::string_view name, const std::vector<float>& values)
    {
        passUnifoValueNfv(name, values.data(), int(values.size()));
    }
    void passUnifoValueNfvN(std::string_view name, const float* values, int n, int count);
    void passUnifoValueNiv(std::string_view name, const int* values, int n);
    void passUnifoValueNiv(std::string_view name, const std::vector<int>& values)
    {
        passUnifoValueNiv(name, values.data(), int(values.size()));
    }
    // Square matrices of 4, 9 or 16 values.
    void passUnifoValueMatrixNfv(std::string_view name, const float* values, int n);
    void passUnifoValueMatrixNfv(std::string_view name, const std::vector<float>& values)
    {
        passUnifoValueMatrixNfv(name, values.data(), int(values.size()));
    }
};

}
