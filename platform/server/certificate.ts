import { createHash, randomUUID, X509Certificate } from "node:crypto";
import { existsSync, readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { generate } from "selfsigned";

const dayMs = 24 * 60 * 60 * 1000;

export interface Certificate {
  key: string;
  cert: string;
  /** The certificate's file, for programs that take a list of trusted certificates. */
  file: string;
  /** The hash with which a browser can be told to trust only this certificate. */
  publicKeyHash: string;
}

/** Made at the first start and kept, so that people have to accept it only once. */
export async function loadCertificate(dataFolder: string): Promise<Certificate> {
  const file = join(dataFolder, "certificate.pem");
  const keyFile = join(dataFolder, "certificate.key");
  if (!existsSync(file) || !existsSync(keyFile) || isEnding(readFileSync(file, "utf8"))) {
    // A name of its own, so that people who trust several platforms can tell the certificates apart.
    const made = await generate([{ name: "commonName", value: `Velquora ${randomUUID()}` }], {
      keyType: "ec",
      algorithm: "sha256",
      notAfterDate: new Date(Date.now() + 390 * dayMs),
      extensions: [
        { name: "basicConstraints", cA: false },
        {
          name: "subjectAltName",
          altNames: [
            { type: 2, value: "localhost" },
            { type: 7, ip: "127.0.0.1" },
          ],
        },
      ],
    });
    writeFileSync(keyFile, made.private, { mode: 0o600 });
    writeFileSync(file, made.cert);
  }
  const cert = readFileSync(file, "utf8");
  const publicKey = new X509Certificate(cert).publicKey.export({ type: "spki", format: "der" });
  return {
    key: readFileSync(keyFile, "utf8"),
    cert,
    file,
    publicKeyHash: createHash("sha256").update(publicKey).digest("base64"),
  };
}

const isEnding = (cert: string) => Date.parse(new X509Certificate(cert).validTo) < Date.now() + dayMs;
