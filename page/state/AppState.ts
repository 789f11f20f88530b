import {
  emptyEditorValue,
  initialEditorValue,
  initialEditorValueForAnswerer,
  type QuantumDocument,
} from "@kit/editor/documentValues";
import type { Agent, AgentFunction, Hosting } from "@page/data/model/agents";
import type { Chat } from "@page/data/model/chats";
import type { Benchmark } from "@page/data/model/evaluation";
import type {
  Authorisation,
  CommunicationService,
  CronJob,
  CustomCodeExecutionEnvironment,
  CustomExecutionEnvironment,
  CustomPrompt,
  DatabaseConnection,
  VirtualMachine,
} from "@page/data/model/integrations";
import type { DictionaryItem, EntityAI, Folders, Site } from "@page/data/model/knowledge";
import type { AppLog, BatchJobLog, TrainingLog } from "@page/data/model/logs";
import type { UserWorkspace } from "@page/data/model/nonModelTypes";
import type { GenerationConfig, Workspace } from "@page/data/model/workspaces";
import type { TrainingDataDocument } from "@page/data/services/TrainingDataService";
import type { PresentUser } from "@page/data/services/WorkspaceCollabSocket";

/*
 * The page's one store. A screen reads and changes it through `useAppStateManager`:
 *
 *     const { state, dispatch } = useAppStateManager();
 *     dispatch("SET_AGENTS", state.agents.filter(isMine));
 *
 * The screen is drawn again when a field changes that it has read while drawing. Handlers, effects and code that runs
 * after a wait get the newest values when they read `state.agents`; an `agents` that was taken out of `state` while
 * drawing may be old by then. Records are never changed in place.
 *
 * Other facts have other places: `useAppHelpers` knows the active workspace, its records, its people and the user's
 * rights; `Routing` and `useRouteState` know the address, `useUser` of `page/auth` the signed-in user, and `appValues`
 * the page itself, such as its width.
 *
 * A new field gets its line in `AppState`, its first value in `initialAppState` and its action in `fieldsByAction`.
 * When it belongs to a workspace, its line is in `WorkspaceContent` and its first value in `emptyWorkspace`, so that it
 * is emptied when the user enters another one.
 */

/**
 * A document of the knowledge hub. The list that comes with the workspace fills fewer of these fields than the hub
 * does.
 */
export interface KnowledgeDocument extends Omit<TrainingDataDocument, "id" | "workspaceid"> {
  /** A number for some documents, so compare ids as text. */
  id: string | number;
  workspaceid?: string;
}

/** An entry of the knowledge hub's tree: a folder or a document. */
export interface KnowledgeItem {
  id: string;
  name: string;
  parent: string;
  /** A folder. */
  droppable: boolean;
  readOnly?: boolean;
  status?: string | null;
  /** The extension of a document's stored file. */
  type?: string;
  external_path?: string | null;
  children?: KnowledgeItem[];
}

export interface StoredChat extends Omit<Chat, "topics"> {
  /** Parsed or JSON text: read it with `readJson`. */
  topics?: unknown;
}

export interface StoredBatchLog extends Omit<BatchJobLog, "batchMeta" | "batchConfig"> {
  /** Both parsed or JSON text: read them with `readJson`. */
  batchMeta?: unknown;
  batchConfig?: unknown;
}

export interface StoredFunction
  extends Omit<AgentFunction, "parameters" | "headers" | "staticArgs" | "requestType" | "authorisationType"> {
  /** These three are parsed. */
  parameters?: object | null;
  headers?: object | null;
  staticArgs?: object | null;
  /** In upper case, as a request is written. */
  requestType?: string | null;
  authorisationType?: string | null;
}

export interface StoredAuthorisation extends Omit<Authorisation, "staticArgs"> {
  /** Parsed. */
  staticArgs?: object | null;
}

/** A document of the knowledge hub that a hook's code may import. */
export interface StaticDocument {
  id: string;
  external_path?: string | null;
  title?: string | null;
}

export interface StoredHook extends Omit<CustomCodeExecutionEnvironment, "customExecutionSecrets" | "staticDocs"> {
  /** The ids of authorisations, some with their workspace's id before them, as the secrets service names them. */
  customExecutionSecrets?: string[] | null;
  staticDocs?: StaticDocument[] | null;
}

export type TabbedScreen = "training" | "dashboard" | "settings" | "admin" | "documents" | "profile" | "batch";

export interface TabSelection {
  key: TabbedScreen;
  /** The position of the tab, or the id of the section. */
  lastIndex: number | string | null;
}

/**
 * How far a list of the active workspace has been read. Its rows can be used before it is "ready", but until then a
 * record that is missing may still come.
 */
export type ListState = "loading" | "ready" | "failed";

/** What the store holds of the active workspace. All of it is emptied when another workspace is entered. */
interface WorkspaceContent {
  /** The state of each list below, by the list's name. A list without one has not been asked for yet. */
  listStates: { [Name in keyof AppState]?: ListState };
  /** Who is in the workspace at this moment, as the presence server sends them. */
  activeWorkspaceUsers: PresentUser[];
  /** The members. Missing when they could not be loaded. */
  workspaceUsers?: UserWorkspace[] | null;
  /** Named entities, intents and topics. */
  aiEntitiesConfig: EntityAI[];
  aiDictionariesConfig: DictionaryItem[];
  trainingLogs: TrainingLog[];
  batchLogs: StoredBatchLog[];
  benchmarks: Benchmark[];
  agents: Agent[];
  agentsFunctions: StoredFunction[];
  dbConnections: DatabaseConnection[];
  authorisations: StoredAuthorisation[];
  hostings: Hosting[];
  channels: CommunicationService[];
  execEnvs: StoredHook[];
  exec_envs_container: CustomExecutionEnvironment[];
  vms: VirtualMachine[];
  customPrompts: CustomPrompt[];
  jobs: CronJob[];
  sites: Site[];
  chats: StoredChat[];
  /** Whether the last page of chats has been read. */
  chatsLoaded: boolean;
  appLogs: AppLog[];
  /** The page of training documents that was loaded last, as its service returned it. */
  trainingData?: { data?: TrainingDataDocument[]; totalResults?: number } | null;
  mrcDocuments: KnowledgeDocument[];
  embeddedMrcDocuments: KnowledgeDocument[];
  mrcFolders: Folders[];
  treeViewData: KnowledgeItem[];
  /** Whether the hub has read the lists above for the active workspace. */
  foldersLoaded: boolean;
}

export interface AppState extends WorkspaceContent {
  workspaces?: Workspace[];
  workspacesLoading: boolean;
  activeWorkspaceID?: string;
  /** Whether any workspace has been given its token since the page was loaded. */
  isWorkspaceReady: boolean;
  /**
   * A new number each time a workspace is entered. An answer that was asked for under another number comes too late.
   */
  workspaceVisit: number;
  /** Null before any presence room was joined. */
  isWorkspaceCollabReady: boolean | null;
  generationConfigData: Partial<GenerationConfig>;
  /** Missing when they could not be loaded. */
  languagesConfig?: { name: string; id: string }[];
  appLogsReady: boolean;
  configData: { generator?: unknown };
  /** What the documents screen is to open next. */
  redirectToDoc?: { type: string; id: string | number } | null;
  initialNLPValue: QuantumDocument;
  initialRCValue: QuantumDocument;
  initialGNValue: QuantumDocument;
  initialCNValue: QuantumDocument;
  initialMRCValue: QuantumDocument;
  initialCanvasValue: QuantumDocument;
  appTabSelection: TabSelection[];
  selectedArenaMode: string;
  generatorUserSelection: { styles: string; language: string; scope: string };
  /** A message fills the page, so the side menu and the top bar are hidden. */
  pageNotFound?: boolean;
  changesNotSaved?: boolean;
}

/** The values with which every workspace is entered. */
const emptyWorkspace: { [Name in keyof Required<WorkspaceContent>]: WorkspaceContent[Name] } = {
  listStates: {},
  activeWorkspaceUsers: [],
  workspaceUsers: undefined,
  aiEntitiesConfig: [],
  aiDictionariesConfig: [],
  trainingLogs: [],
  batchLogs: [],
  benchmarks: [],
  agents: [],
  agentsFunctions: [],
  dbConnections: [],
  authorisations: [],
  hostings: [],
  channels: [],
  execEnvs: [],
  exec_envs_container: [],
  vms: [],
  customPrompts: [],
  jobs: [],
  sites: [],
  chats: [],
  chatsLoaded: false,
  appLogs: [],
  trainingData: undefined,
  mrcDocuments: [],
  embeddedMrcDocuments: [],
  mrcFolders: [],
  treeViewData: [],
  foldersLoaded: false,
};

export const initialAppState: AppState = {
  ...emptyWorkspace,
  workspacesLoading: false,
  isWorkspaceReady: false,
  workspaceVisit: 0,
  isWorkspaceCollabReady: null,
  generationConfigData: {},
  languagesConfig: [],
  appLogsReady: false,
  configData: {},
  initialNLPValue: initialEditorValue,
  initialRCValue: initialEditorValueForAnswerer,
  initialGNValue: emptyEditorValue,
  initialCNValue: emptyEditorValue,
  initialMRCValue: initialEditorValueForAnswerer,
  initialCanvasValue: emptyEditorValue,
  appTabSelection: [
    { key: "training", lastIndex: 0 },
    { key: "dashboard", lastIndex: 0 },
    { key: "settings", lastIndex: null },
    { key: "admin", lastIndex: null },
    { key: "documents", lastIndex: 0 },
    { key: "profile", lastIndex: null },
    { key: "batch", lastIndex: 0 },
  ],
  selectedArenaMode: "none",
  generatorUserSelection: { styles: "default", language: "def", scope: "generation" },
};

/** Each action replaces one field with its payload. */
const fieldsByAction = {
  SET_WORKSPACES: "workspaces",
  SET_WORKSPACES_LOADING: "workspacesLoading",
  SET_ACTIVE_WORKSPACE_ID: "activeWorkspaceID",
  SET_LIST_STATES: "listStates",
  SET_WORKSPACE_READY: "isWorkspaceReady",
  SET_WORKSPACE_COLLAB_READY: "isWorkspaceCollabReady",
  SET_WORKSPACE_ACTIVE_USERS: "activeWorkspaceUsers",
  SET_WORKSPACE_USERS: "workspaceUsers",
  SET_AI_ENTITIES_CONFIG: "aiEntitiesConfig",
  SET_AI_DICTIONARIES_CONFIG: "aiDictionariesConfig",
  SET_TRAINING_LOGS: "trainingLogs",
  SET_BATCH_LOGS: "batchLogs",
  SET_BENCHMARKS: "benchmarks",
  SET_AGENTS: "agents",
  SET_AGENTS_FUNCTIONS: "agentsFunctions",
  SET_DB_CONNECTIONS: "dbConnections",
  SET_AUTHORISATIONS: "authorisations",
  SET_HOSTINGS: "hostings",
  SET_CHANNELS: "channels",
  SET_EXEC_ENVS: "execEnvs",
  SET_EXEC_ENVS_CONTAINERS: "exec_envs_container",
  SET_VMS: "vms",
  SET_CUSTOM_PROMPTS: "customPrompts",
  SET_JOBS: "jobs",
  SET_SITES: "sites",
  SET_CHATS: "chats",
  SET_CHATS_LOADED: "chatsLoaded",
  SET_GENERATION_CONFIG_DATA: "generationConfigData",
  SET_LANGUAGES_CONFIG: "languagesConfig",
  SET_APP_LOGS_READY: "appLogsReady",
  SET_TRAINING_DATA: "trainingData",
  SET_REDIRECT_TO_DOC: "redirectToDoc",
  SET_MRC_DOCUMENTS: "mrcDocuments",
  SET_EMBEDDED_MRC_DOCUMENTS: "embeddedMrcDocuments",
  SET_MRC_FOLDERS: "mrcFolders",
  SET_MRC_TREEVIEW_DATA: "treeViewData",
  SET_FOLDERS_LOADED: "foldersLoaded",
  SET_INITIAL_NLP_VALUE: "initialNLPValue",
  SET_INITIAL_RC_VALUE: "initialRCValue",
  SET_INITIAL_GN_VALUE: "initialGNValue",
  SET_INITIAL_CN_VALUE: "initialCNValue",
  SET_INITIAL_MRC_VALUE: "initialMRCValue",
  SET_INITIAL_CANVAS_VALUE: "initialCanvasValue",
  SET_TAB_SELECTION: "appTabSelection",
  SET_SELECTED_ARENA_MODE: "selectedArenaMode",
  SET_GENERATOR_USER_SELECTION: "generatorUserSelection",
  SET_PAGE_NOT_FOUND: "pageNotFound",
} as const satisfies Record<string, keyof AppState>;

export type AppAction = keyof typeof fieldsByAction;
/** The value that an action takes. */
export type PayloadOf<Type extends AppAction> = AppState[(typeof fieldsByAction)[Type]];

/** The action that replaces a field. */
export const actionOf = (field: keyof AppState) =>
  Object.entries(fieldsByAction).find(([, name]) => name === field)?.[0] as AppAction | undefined;

export function appStateReducer(state: AppState, action: { type: string; payload?: unknown }): AppState {
  if (!Object.hasOwn(fieldsByAction, action.type)) return state;
  const next = { ...state, [fieldsByAction[action.type as AppAction]]: action.payload };
  if (next.activeWorkspaceID === state.activeWorkspaceID) return next;
  return { ...next, ...emptyWorkspace, workspaceVisit: state.workspaceVisit + 1 };
}
