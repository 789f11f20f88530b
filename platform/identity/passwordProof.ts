import {
  createDiffieHellman,
  createHash,
  createHmac,
  getDiffieHellman,
  hkdfSync,
  randomBytes,
  timingSafeEqual,
} from "node:crypto";

/**
 * The secure remote password protocol (SRP) as user pools use it. The client proves that it knows the password. The
 * pool stores only a verifier, from which nobody can read the password.
 */
export interface PasswordVerifier {
  salt: string;
  verifier: string;
}

const numberOf = (bytes: Buffer) => BigInt(`0x${bytes.toString("hex")}`);

/**
 * Writes a number as bytes. When its first bit is set, a zero byte is added before it, so that it is not read as
 * negative.
 */
function bytesOf(value: bigint) {
  const digits = value.toString(16);
  const even = digits.padStart(digits.length + (digits.length % 2), "0");
  return Buffer.from(/^[89a-f]/.test(even) ? `00${even}` : even, "hex");
}

function hash(...parts: (Buffer | string)[]) {
  const digest = createHash("sha256");
  for (const part of parts) digest.update(part);
  return digest.digest();
}

const primeBytes = getDiffieHellman("modp15").getPrime();
const group = createDiffieHellman(primeBytes, 2);
const prime = numberOf(primeBytes);
const generator = 2n;
const multiplier = numberOf(hash(bytesOf(prime), bytesOf(generator)));

/** `base` to the power of `exponent`, modulo the group's prime. The key exchange computes exactly this. */
function power(base: bigint, exponent: bigint) {
  group.setPrivateKey(bytesOf(exponent));
  return numberOf(group.computeSecret(bytesOf(base % prime)));
}

/** `name` is the pool's name followed by the user's name. */
export function makeVerifier(name: string, password: string): PasswordVerifier {
  const salt = numberOf(randomBytes(16));
  const secret = numberOf(hash(bytesOf(salt), hash(`${name}:${password}`)));
  return { salt: salt.toString(16), verifier: power(generator, secret).toString(16) };
}

/**
 * Starts a proof with the client's public value. Returns undefined for a value with which every password would be
 * accepted.
 */
export function startProof(name: string, { verifier }: PasswordVerifier, clientValueHex: string) {
  const clientValue = BigInt(`0x${clientValueHex}`);
  if (clientValue % prime === 0n) return undefined;
  const verifierValue = BigInt(`0x${verifier}`);
  const secret = numberOf(randomBytes(32));
  const serverValue = (multiplier * verifierValue + power(generator, secret)) % prime;
  const challenge = randomBytes(64);

  function isRight(timestamp: string, signature: string) {
    const scrambler = numberOf(hash(bytesOf(clientValue), bytesOf(serverValue)));
    const shared = power(clientValue * power(verifierValue, scrambler), secret);
    const key = hkdfSync("sha256", bytesOf(shared), bytesOf(scrambler), "Caldera Derived Key", 16);
    const expected = createHmac("sha256", Buffer.from(key)).update(name).update(challenge).update(timestamp).digest();
    const given = Buffer.from(signature, "base64");
    return given.length === expected.length && timingSafeEqual(given, expected);
  }

  return { serverValue: serverValue.toString(16), challenge: challenge.toString("base64"), isRight };
}

export type PasswordProof = NonNullable<ReturnType<typeof startProof>>;
