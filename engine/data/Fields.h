#pragma once
#include "engine/data/DataType.h"
#include "engine/data/FieldKinds.h"

// Reflection: each class lists its fields once. Serialization, templates, editors and the data check use that list:
//
//   class Fountain : public Component {
//    public:
//     FIELDS(Fountain) {
//       FIELD(_height).Range(0, 10).Tip("units");
//       FIELD(_waterModel).Model().Required();
//     }
//
//    private:
//     float _height = 2;
//     std::string _waterModel;
//   };
//
// A long list, or one that needs a type which the header only declares, stands in the source file. Declare it with
// DECLARE_FIELDS(Fountain); and define it there:
//
//   void Fountain::DescribeFields(Engine::FieldList<Fountain>& f) { ... }
//
// The constructor's values are the defaults. f.Base<B>() includes the fields of a base class, f.Check validates the
// whole record, f.AfterRead runs after deserialization.
#define DECLARE_FIELDS(Class)                     \
  using FieldsOwner = Class;                      \
  static constexpr const char* TypeName = #Class; \
  static void DescribeFields(::Engine::FieldList<Class>& f)
// A template, so that only the sources that use the list compile what it calls.
#define FIELDS(Class)                             \
  using FieldsOwner = Class;                      \
  static constexpr const char* TypeName = #Class; \
  template <class = void>                         \
  static void DescribeFields(::Engine::FieldList<Class>& f)
#define FIELD(member) f.Add(#member, &FieldsOwner::member)
// The same for a public member of a configuration record: CONFIG_FIELD(GrowSeconds) has the key "_growSeconds".
#define CONFIG_FIELD(member) f.Add(::Engine::AuthoredKey(#member), &FieldsOwner::member)
