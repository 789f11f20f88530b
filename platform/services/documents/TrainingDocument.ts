/** A document of the knowledge hub or of a training data set, as the REST API reads and writes it. */
export interface TrainingDocument {
  id: string;
  workspaceid: string;
  type?: string;
  title?: string;
  folderid?: string | null;
  /** The editor's blocks. */
  document?: Block[];
  /** The same as Markdown. */
  rawtext?: string;
  trainingdata?: { data?: Record<string, unknown>[] };
  topics?: string[] | null;
  scope?: string | false | null;
  status?: string;
  external_path?: string;
  embedding_status?: string;
  completion_percentage?: number;
  _lastChangedAt: number;
  [field: string]: unknown;
}

export interface Block {
  type?: string;
  children: (Block | Run)[];
  [property: string]: unknown;
}

export interface Run {
  text: string;
  [mark: string]: unknown;
}
