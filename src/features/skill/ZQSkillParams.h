// The numbers that a row of the formula table gives its formula.
#pragma once

#include <iterator>

#include "skill/ZQCsvSkillFormula.h"

namespace zq {

class ZQSkillParams {
 public:
  void setData(const ZQCsvSkillFormula* row) { _data = row; }
  // Counting from 1; 0 beyond the list.
  double getParam(int index) const {
    return _data && index >= 1 && index <= std::ssize(_data->listFParameter)
               ? _data->listFParameter[index - 1]
               : 0;
  }

 private:
  const ZQCsvSkillFormula* _data = nullptr;
};

}  // namespace zq
