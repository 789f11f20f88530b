import { extensionOf } from "@kit/foundation/extensionOf";
import { EnvironmentConfig } from "@page/session/EnvironmentConfig";

/** The store of imported files, as a document's `external_path` names it. */
const { REGION, ENV } = EnvironmentConfig;
const store = `s3://files-to-import-${REGION}-${ENV}/`;

/** Where a document says that its file lies. */
export const externalPathOf = (importType: string, filename: string) => `${store}${importType}/${filename}`;

/** The whole key of a document's file, by which it is asked for. */
export const storageKeyOf = (externalPath: string) =>
  externalPath.startsWith(store) ? externalPath.slice(store.length) : externalPath;

/** Crawled pages have no file: their path is the page's own address, whatever it ends in. */
export const isWebAddress = (externalPath: string) => /^https?:\/\//.test(externalPath);

/** The extension of a document's file; empty for a crawled page. */
export const documentExtensionOf = (externalPath: string) =>
  isWebAddress(externalPath) ? "" : extensionOf(externalPath);
