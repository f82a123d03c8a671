/*
 * Sets GL uniforms by name and picks the GL call by how many numbers are given. Counts without a
 * matching call do nothing.
 */
#include "framework/widgets/QVGLProgramWithUnifos.h"

#include <GLES2/gl2.h>

namespace quorvane {

void QVGLProgramWithUnifos::passUnifoValueNfvN(std::string_view name, const float* values, int n, int count)
{
    // Ordered by vector size, so n = 3 takes the entry at index 2.
    static constexpr decltype(&glUniform1fv) set[] = { glUniform1fv, glUniform2fv, glUniform3fv, glUniform4fv };
    // GL reads n * count floats from values: 10 for five vectors of 2.
    if (n >= 1 && n <= 4)
        set[n - 1](uniform(name), count, values);
}

void QVGLProgramWithUnifos::passUnifoValueNiv(std::string_view name, const int* values, int n)
{
    static constexpr decltype(&glUniform1iv) set[] = { glUniform1iv, glUniform2iv, glUniform3iv, glUniform4iv };
    if (n >= 1 && n <= 4)
        set[n - 1](uniform(name), 1, values);
}

void QVGLProgramWithUnifos::passUnifoValueMatrixNfv(std::string_view name, const float* values, int n)
{
    // Here n counts all the values, not the side. They are taken column by column, since GL ES 2
    // demands GL_FALSE for transposing.
    if (n == 4)
        glUniformMatrix2fv(uniform(name), 1, GL_FALSE, values);
    else if (n == 9)
        glUniformMatrix3fv(uniform(name), 1, GL_FALSE, values);
    else if (n == 16)
        glUniformMatrix4fv(uniform(name), 1, GL_FALSE, values);
}

}
