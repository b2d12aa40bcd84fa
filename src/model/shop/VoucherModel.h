#pragma once
#include "model/core/ModelBase.h"

struct VouchersSessionData {};
BOOST_DESCRIBE_STRUCT(VouchersSessionData, (), ())

class IVoucherModel : public IReadOnlyModel {};

class VoucherModel : public ModelOf<VouchersSessionData>, public IVoucherModel {
 public:
  void Init() override {}
};
