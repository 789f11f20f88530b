import { AppForm } from "@kit/forms/AppForm";
import { type RecordEditor, Refusal } from "@page/controls/records/RecordSection";
import { useRecordForm } from "@page/controls/records/useRecordForm";
import type { Benchmark } from "@page/data/model/evaluation";
import { BenchmarkService } from "@page/data/services/BenchmarkService";
import { createOnce } from "@page/data/services/createOnce";
import { givingRecord } from "@page/data/services/recordOperations";
import { BenchmarkFormFields } from "./BenchmarkFormFields";
import { type BenchmarkValues, benchmarkSchema, fieldsOf } from "./BenchmarkValues";

const service = {
  create: givingRecord(BenchmarkService.createBenchmark),
  update: givingRecord(BenchmarkService.updateBenchmark),
};

/** The form of a new or a stored benchmark. */
export function BenchmarkForm(editor: RecordEditor<Benchmark, BenchmarkValues>) {
  const { isEdit, record, deleteRecord } = editor;
  const form = useRecordForm("benchmarks", editor, (values, renew, place) => {
    const hasQuestions = !!values.benchmarks?.length;
    if (!hasQuestions) throw new Refusal("Please ensure the benchmark includes at least one question and answer");
    if (!record) return createOnce(service, { ...fieldsOf(values), ...place });
    return service.update(record.id, (held) => fieldsOf(renew(held)));
  });
  return (
    <AppForm {...form} validationSchema={benchmarkSchema}>
      <BenchmarkFormFields isEdit={isEdit} handleDeletion={deleteRecord} />
    </AppForm>
  );
}
