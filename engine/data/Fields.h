#pragma once
#include "engine/data/DataType.h"
#include "engine/data/FieldKinds.h"

// One list of fields per class. Files, configuration, templates, editors and checks all read it:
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
// A class that names others by forward declaration only says FIELDS(PlotConfig); and lists them in its source file:
//
//   void PlotConfig::DescribeFields(Engine::FieldList<PlotConfig>& f) { ... }
//
// The values that the constructor gives are the defaults. f.Base<B>() takes over the fields of a base class, f.Check
// looks at the whole record, f.AfterRead prepares it for use.
#define FIELDS(Class)                             \
  using FieldsOwner = Class;                      \
  static constexpr const char* TypeName = #Class; \
  static void DescribeFields(::Engine::FieldList<Class>& f)
#define FIELD(member) f.Add(#member, &FieldsOwner::member)
