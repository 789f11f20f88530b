import { AppForm } from "@kit/forms/AppForm";
import { createOnce } from "@page/controls/records/createOnce";
import { type RecordEditor, Refusal } from "@page/controls/records/RecordSection";
import { useRecordSave } from "@page/controls/records/useRecordSave";
import type { Benchmark } from "@page/data/model/evaluation";
import { BenchmarkService } from "@page/data/services/BenchmarkService";
import { givingRecord } from "@page/data/services/recordOperations";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { BenchmarkFormFields } from "./BenchmarkFormFields";
import { type BenchmarkValues, benchmarkSchema, fieldsOf } from "./BenchmarkValues";

const service = {
  create: givingRecord(BenchmarkService.createBenchmark),
  update: givingRecord(BenchmarkService.updateBenchmark),
};

/** The form of a new or a stored benchmark. */
export function BenchmarkForm(props: RecordEditor<Benchmark, BenchmarkValues>) {
  const { initialValues, isEdit, newId, record, renew, onSaved, deleteRecord } = props;
  const { state } = useAppStateManager();
  const save = useRecordSave("benchmarks", onSaved);

  async function store(values: BenchmarkValues) {
    const hasQuestions = !!values.benchmarks?.length;
    if (!hasQuestions) throw new Refusal("Please ensure the benchmark includes at least one question and answer");
    if (record) return service.update(record.id, (held) => fieldsOf(renew(held, values)));
    return createOnce(service, { ...fieldsOf(values), workspaceID: state.activeWorkspaceID ?? "", id: newId });
  }

  return (
    <AppForm
      initialValues={initialValues}
      validationSchema={benchmarkSchema}
      onSubmit={(values) => save(() => store(values))}
    >
      <BenchmarkFormFields isEdit={isEdit} handleDeletion={deleteRecord} />
    </AppForm>
  );
}
