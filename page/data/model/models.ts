import { Agent, AgentFunction, Hosting, MCP } from "./agents";
import { Chat, ChatMessage, OutputStream } from "./chats";
import { ArenaBattle, Benchmark } from "./evaluation";
import {
  Authorisation,
  CommunicationService,
  CronJob,
  CustomCodeExecutionEnvironment,
  CustomExecutionEnvironment,
  CustomPrompt,
  DatabaseConnection,
  VirtualMachine,
} from "./integrations";
import { DictionaryItem, EntityAI, Folders, Site } from "./knowledge";
import { AppLog, BatchJobLog, RequestLog, TrainingLog } from "./logs";
import { Customer, Log, Project, ProjectItem, Reminder } from "./projects";
import { User, UserNotification, UserPolicy, UserWorkspaceType } from "./users";
import { AppConfig, GenerationConfig, SubscriptionBaseConfig, Workspace } from "./workspaces";

/** Every record type, in the order of the operation documents. */
export const models = {
  AppConfig,
  User,
  Workspace,
  UserPolicy,
  UserWorkspaceType,
  Agent,
  AgentFunction,
  Authorisation,
  Hosting,
  MCP,
  DatabaseConnection,
  UserNotification,
  VirtualMachine,
  CustomExecutionEnvironment,
  Site,
  EntityAI,
  TrainingLog,
  BatchJobLog,
  AppLog,
  RequestLog,
  OutputStream,
  Folders,
  DictionaryItem,
  Chat,
  CustomPrompt,
  CronJob,
  CustomCodeExecutionEnvironment,
  ChatMessage,
  CommunicationService,
  GenerationConfig,
  ArenaBattle,
  Benchmark,
  Project,
  Reminder,
  ProjectItem,
  Customer,
  Log,
  SubscriptionBaseConfig,
};
