/*
 * Connects the records of a database by following the marks in the descriptions of their classes.
 * For each table, Build first fills the lists of children, then visits every record and the
 * objects inside it and takes the steps that StepsOf has worked out for their class. The lists of
 * children depend on ids alone, so it does not matter which tables are connected already. Faults
 * gather in one list, and a single exception reports them after the last table.
 */
#include "data/definitions/references.h"

#include "base/text/text.h"
#include "data/definitions/record_visit.h"

#include <algorithm>

namespace Vantor {

namespace {

// The record as its own class, as descriptions know it. Until the database is complete its records may be changed.
void* Whole(const IDbEntity& record) { return const_cast<void*>(dynamic_cast<const void*>(&record)); }

// Serves one run. Lists of children are appended to, so a second run on the same database would
// put each child in twice.
class ReferenceBuilder {
public:
    ReferenceBuilder(const TypeRegistry& types, const IDbContext& database) : _types(types), _database(database) {}

    void Build() {
        for (const IDbCollection& table : _database.AllTables()) {
            // A table without records has nothing to fill, so the marks of its class are not
            // checked either.
            if (table.Entries().empty()) continue;
            for (const Member& member : table.EntityType().Members()) {
                if (member.Has<TableReference>()) FillTableReference(table, member);
            }
            _index = 0;
            for (const IDbCollection::Entry& entry : table.Entries()) {
                // Objects inside the record share its index, and their faults are reported under
                // its id, so both fields must be right before the visit starts.
                _record = entry.get();
                VisitRecords(_types, table.EntityType(), Whole(*entry),
                    [this](const Type& type, const void* object, const RecordPlace& place) {
                        for (const Step& step : StepsOf(type)) Take(step, type, const_cast<void*>(object), place);
                    });
                ++_index;
            }
        }
        // Thrown only now, so that one build shows the faults of all tables.
        if (!_faults.empty()) throw DbBuilderException(Text::Join(_faults, "\n"));
    }

private:
    // What is to be done in each object of a class.
    struct Step {
        const Member* Target;
        const Member* Ids = nullptr;          // null: the target takes the index
        const IDbCollection* Table = nullptr; // has the records that the ids name
    };

    // Works out the steps of a class when its first object is met and keeps them, even if there
    // are none. A wrong description is thus reported once and not again for each object.
    const std::vector<Step>& StepsOf(const Type& type) {
        const auto [known, isNew] = _steps.try_emplace(&type);
        if (!isNew) return known->second;
        for (const Member& member : type.Members()) {
            if (const auto* key = member.Get<KeyValue>()) {
                const Member* ids = FindIds(type, *key, member.Value->Kind == ValueKind::List);
                const IDbCollection* table = FindTable(type, *member.Value);
                // Both lookups have run by now, so a member with a wrong id field and a wrong type
                // gets both faults. A step needs both results.
                if (ids && table) known->second.push_back({&member, ids, table});
            } else if (member.Has<CalculatedIndex>()) {
                if (*member.Value->Native == typeid(int))
                    known->second.push_back({&member});
                else
                    _faults.emplace_back("[Calculated(CalculatedType.Index)] expected 'int' property type!");
            } else if (member.Has<TableReference>() && !HasTable(type)) {
                // Only a record with a table of its own can have children, and Build has filled
                // those lists. In any other class the mark is a fault.
                _faults.push_back(type.FullName() + " must be derived from IDbEntity to use this attributes");
            }
        }
        return known->second;
    }

    // The member with the ids of a reference, and the table with their records. Where a description is wrong there is a
    // fault instead.
    const Member* FindIds(const Type& type, const KeyValue& key, bool isList) {
        const Member* ids = type.FindMember(key.ValueName);
        // Take casts the ids without a check of its own, so their exact type is settled here: a
        // vector of ids for a list, one id for a single reference.
        if (!ids)
            AddFault(
                type, "Cannot find property or field in type '{0}' with name '{1}'", type.FullName(), key.ValueName);
        else if (*ids->Value->Native != (isList ? typeid(std::vector<DbEntityId>) : typeid(DbEntityId)))
            AddFault(type, "ValueRef field '{0}' must be of type 'DbEntityId{1}'", key.ValueName, isList ? "[]" : "");
        else
            return ids;
        return nullptr;
    }

    const IDbCollection* FindTable(const Type& type, const ValueType& value) {
        // For a list, it is the element that tells the class of the records.
        const ValueType& reference = value.Kind == ValueKind::List ? *value.Element : value;
        try {
            if (reference.Kind == ValueKind::Reference && reference.Class)
                return &_database.All(reference.Class->Native());
            AddFault(type, "must have type: IDbEntity derived non-abstract class");
        } catch (const DbFrameworkException& error) {
            // The message goes in as an argument, not as the format, so braces in it stay plain
            // text.
            AddFault(type, "{0}", error.what());
        }
        return nullptr;
    }

    bool HasTable(const Type& type) const {
        // Compares addresses, so the table must have its type from the same registry as the
        // visited object.
        const auto isIt = [&](const IDbCollection& table) { return &table.EntityType() == &type; };
        return std::ranges::any_of(_database.AllTables(), isIt);
    }

    void Take(const Step& step, const Type& type, void* object, const RecordPlace& place) {
        void* target = step.Target->Of(object);
        // A step without ids is a calculated index. StepsOf lets only int members through, which
        // the cast relies on.
        if (!step.Ids) {
            *static_cast<int*>(target) = _index;
            return;
        }
        const ValueType& value = *step.Target->Value;
        // A fault points to the id that people wrote, not to the computed member that it fills.
        const RecordPlace idPlace{.Above = &place, .Name = step.Ids->JsonName};
        if (value.Kind != ValueKind::List) {
            const auto& id = *static_cast<const DbEntityId*>(step.Ids->Of(object));
            if (!id.IsEmpty()) Connect(value, target, *step.Table, id, type, idPlace);
            return;
        }
        const auto& ids = *static_cast<const std::vector<DbEntityId>*>(step.Ids->Of(object));
        // The target gets one place for each id, in the same order. With two ids of which the
        // second is unknown, the first is connected and the fault stands at index 1. Unlike a
        // single id, an empty one in a list is looked up as well.
        value.Resize(target, ids.size());
        for (std::size_t i = 0; i < ids.size(); ++i) {
            Connect(*value.Element, value.At(target, i), *step.Table, ids[i], type, {.Above = &idPlace, .Index = i});
        }
    }

    void Connect(const ValueType& reference, void* target, const IDbCollection& table, const DbEntityId& id,
        const Type& type, const RecordPlace& place) {
        // Assign gets the address of the whole record, not of its IDbEntity part. When nothing is
        // found the target stays as it was.
        if (const IDbEntity* found = table.TryFind(id)) return reference.Assign(target, Whole(*found));
        const std::string fault =
            Text::Format("[{0}] Cannot find '{1}' item with id='{2}'", type.Name(), table.EntityType().Name(), id);
        _faults.push_back(DescribeFault(*_record, place, fault));
    }

    // Each record of the other table goes into the list of the record that its foreign key names.
    void FillTableReference(const IDbCollection& parents, const Member& list) {
        const Type& type = parents.EntityType();
        if (list.Value->Kind != ValueKind::List) {
            return AddFault(type, "must have type: array from IDbEntity derived non-abstract class");
        }
        const IDbCollection* children = FindTable(type, *list.Value);
        if (!children) return;
        const std::vector<Member>& members = children->EntityType().Members();
        // The first member that is a single id marked with the parent's class is the key. A list
        // of ids does not count, even with the right mark.
        const auto key = std::ranges::find_if(members, [&](const Member& member) {
            const auto* foreign = member.Get<ForeignKey>();
            return foreign && foreign->ParentEntityType == type.Native() && *member.Value->Native == typeid(DbEntityId);
        });
        if (key == members.end()) {
            return AddFault(type, "Cannot find FK property in ref type '{0}' with [ForeignKey({1})]",
                children->EntityType().FullName(), type.FullName());
        }
        for (const IDbCollection::Entry& child : children->Entries()) {
            const IDbEntity* parent = parents.TryFind(*static_cast<const DbEntityId*>(key->Of(Whole(*child))));
            // A child whose key matches no parent is left out without a fault.
            if (!parent) continue;
            void* target = list.Of(Whole(*parent));
            // The list grows by one for each child, which keeps the children in the order of their
            // table.
            const std::size_t count = list.Value->Size(target);
            list.Value->Resize(target, count + 1);
            list.Value->Element->Assign(list.Value->At(target, count), Whole(*child));
        }
    }

    // The text is formatted before the class name is put in front, so its placeholders count from
    // {0} on their own.
    template <class... Arguments>
    void AddFault(const Type& type, std::string_view fault, const Arguments&... arguments) {
        _faults.push_back(Text::Format("[{0}] {1}", type.Name(), Text::Format(fault, arguments...)));
    }

    const TypeRegistry& _types;
    const IDbContext& _database;
    // By the address of the description, which has to stay put during the run.
    std::unordered_map<const Type*, std::vector<Step>> _steps;
    std::vector<std::string> _faults;
    const IDbEntity* _record = nullptr; // that is being connected
    int _index = 0;                     // and its position
};

} // namespace

// When this throws, the members that could be resolved are already filled: a fault does not undo
// the rest.
void ResolveReferences(const TypeRegistry& types, const IDbContext& database) {
    ReferenceBuilder(types, database).Build();
}

} // namespace Vantor
