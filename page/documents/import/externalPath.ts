import { extensionOf } from "@kit/foundation/extensionOf";
import { EnvironmentConfig } from "@page/session/EnvironmentConfig";

/** The store of imported files, as a document's `external_path` names it. */
const { REGION, ENV } = EnvironmentConfig;
const store = `s3://files-to-import-${REGION}-${ENV}/`;

/** The `external_path` of a document whose file is stored under this name. */
export const externalPathOf = (importType: string, filename: string) => `${store}${importType}/${filename}`;

/** The key by which a document's file is requested from the storage. */
export const storageKeyOf = (externalPath: string) =>
  externalPath.startsWith(store) ? externalPath.slice(store.length) : externalPath;

/** Crawled pages have no file: their path is the page's own address, whatever it ends in. */
export const isCrawledPage = (externalPath: string) => /^https?:\/\//.test(externalPath);

/** The extension of a document's file; empty for a crawled page. */
export const documentExtensionOf = (externalPath: string) =>
  isCrawledPage(externalPath) ? "" : extensionOf(externalPath);
