import { AppForm } from "@kit/forms/AppForm";
import { type RecordEditor, Refusal } from "@page/controls/records/RecordSection";
import { useRecordSave } from "@page/controls/records/useRecordSave";
import type { Benchmark } from "@page/data/model/evaluation";
import { BenchmarkService } from "@page/data/services/BenchmarkService";
import { useAppStateManager } from "@page/state/useAppStateManager";
import { BenchmarkFormFields } from "./BenchmarkFormFields";
import { type BenchmarkValues, benchmarkSchema } from "./BenchmarkValues";

/** The form of a new or a stored benchmark. */
export function BenchmarkForm(props: RecordEditor<Benchmark, BenchmarkValues>) {
  const { initialValues, isEdit, record, onSaved, deleteRecord } = props;
  const { state } = useAppStateManager();
  const save = useRecordSave("benchmarks", onSaved);

  async function store({ benchmarks: questions, ...values }: BenchmarkValues) {
    if (!questions?.length) throw new Refusal("Please ensure the benchmark includes at least one question and answer");
    if (record) {
      const { name, description, files } = values;
      const { data } = await BenchmarkService.updateBenchmark(record.id, { name, description, questions, files });
      return data.updateBenchmark;
    }
    const { data } = await BenchmarkService.createBenchmark({
      ...values,
      questions,
      workspaceID: state.activeWorkspaceID ?? "",
    });
    return data.createBenchmark;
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
