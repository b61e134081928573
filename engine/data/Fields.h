#pragma once
#include "engine/data/DataType.h"
#include "engine/data/FieldKinds.h"

// Reflection: each class lists its fields once. Serialization, templates, editors and the data check use that list:
//
//   class PlotConfig {
//    public:
//     FIELDS(PlotConfig) {
//       FIELD(_growSeconds).Range(0, 600).Tip("from seed to harvest");
//       FIELD(_crop).Required();
//     }
//
//    private:
//     float _growSeconds = 20;
//     std::string _crop;
//   };
//
// To keep headers cheap, declare the list with FIELDS(PlotConfig); and define it in the source file:
//
//   void PlotConfig::DescribeFields(Engine::FieldList<PlotConfig>& f) { ... }
//
// The constructor's values are the defaults. f.Base<B>() includes the fields of a base class, f.Check validates the
// whole record, f.AfterRead runs after deserialization.
#define FIELDS(Class)                             \
  using FieldsOwner = Class;                      \
  static constexpr const char* TypeName = #Class; \
  static void DescribeFields(::Engine::FieldList<Class>& f)
#define FIELD(member) f.Add(#member, &FieldsOwner::member)
