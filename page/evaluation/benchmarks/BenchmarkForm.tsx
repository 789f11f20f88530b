import { AppForm } from "@kit/forms/AppForm";
import { type RecordEditor, Refusal } from "@page/controls/records/RecordSection";
import { useRecordSave } from "@page/controls/records/useRecordSave";
import type { Benchmark } from "@page/data/model/evaluation";
import { BenchmarkService } from "@page/data/services/BenchmarkService";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { BenchmarkFormFields } from "./BenchmarkFormFields";
import { type BenchmarkValues, benchmarkSchema, fieldsOf } from "./BenchmarkValues";

/** The form of a new or a stored benchmark. */
export function BenchmarkForm(props: RecordEditor<Benchmark, BenchmarkValues>) {
  const { initialValues, isEdit, record, renew, onSaved, deleteRecord } = props;
  const { state } = useAppStateManager();
  const save = useRecordSave("benchmarks", onSaved);

  async function store(values: BenchmarkValues) {
    const hasQuestions = !!values.benchmarks?.length;
    if (!hasQuestions) throw new Refusal("Please ensure the benchmark includes at least one question and answer");
    if (record) {
      const { data } = await BenchmarkService.updateBenchmark(record.id, (held) => fieldsOf(renew(held, values)));
      return data.updateBenchmark;
    }
    const workspaceID = state.activeWorkspaceID ?? "";
    return (await BenchmarkService.createBenchmark({ ...fieldsOf(values), workspaceID })).data.createBenchmark;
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
