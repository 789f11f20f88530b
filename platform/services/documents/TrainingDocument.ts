/** A document of the knowledge hub or of a training data set, as the REST API reads and writes it. */
export interface TrainingDocument {
  id: string;
  workspaceid: string;
  type?: string;
  title?: string;
  folderid?: string | null;
  /** The content as blocks of the editor. */
  document?: Block[];
  /** The same content as Markdown. */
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
