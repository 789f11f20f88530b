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
 * The secure remote password protocol as user pools speak it: the client proves that it knows the password, and the
 * pool holds only a verifier, from which the password can't be read.
 */
export interface PasswordVerifier {
  salt: string;
  verifier: string;
}

const numberOf = (bytes: Buffer) => BigInt(`0x${bytes.toString("hex")}`);

/** A number whose first bit is set would be read as a negative one, so it gets a zero byte in front. */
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

/** In the group, whose key exchange computes nothing else. */
function power(base: bigint, exponent: bigint) {
  group.setPrivateKey(bytesOf(exponent));
  return numberOf(group.computeSecret(bytesOf(base % prime)));
}

/** `name` is the pool's name followed by the user's. */
export function makeVerifier(name: string, password: string): PasswordVerifier {
  const salt = numberOf(randomBytes(16));
  const secret = numberOf(hash(bytesOf(salt), hash(`${name}:${password}`)));
  return { salt: salt.toString(16), verifier: power(generator, secret).toString(16) };
}

/** Begins a proof with the client's public value; undefined when that value would make every password right. */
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
