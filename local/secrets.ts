import { createCipheriv, createDecipheriv, createHmac, randomBytes } from 'node:crypto'
import { existsSync, readFileSync, renameSync, writeFileSync } from 'node:fs'
import { pathIn } from '../shared/recordPath.ts'
import { type Records, setRecord } from './documents/records.ts'
import type { Write } from './documents/writes.ts'

const CIPHER = 'aes-256-gcm'
const KEY_BYTES = 32
const IV_BYTES = 12
const TAG_BYTES = 16

const pathOf = (workspace: string, name: string) => pathIn(workspace, 'localSecrets', name)

/** Other services' keys, each under a name in its workspace: encrypted, and in records that no client can read. */
export class Secrets {
  readonly #records: Records
  readonly #key: Buffer

  /** The key that opens them lies beside the records, in a file that is its owner's alone. */
  constructor(records: Records, keyFile?: string) {
    this.#records = records
    this.#key = keyFile ? keyIn(keyFile) : randomBytes(KEY_BYTES)
  }

  read(workspace: string, name: string): string | undefined {
    const path = pathOf(workspace, name)
    const stored = this.#records.get<{ sealed?: string }>(path)?.sealed
    return stored && this.#open(path, Buffer.from(stored, 'base64'))
  }

  /** To commit with the record that tells of it. */
  keep(workspace: string, name: string, secret: string): Write {
    const path = pathOf(workspace, name)
    const iv = randomBytes(IV_BYTES)
    const cipher = createCipheriv(CIPHER, this.#key, iv).setAAD(Buffer.from(path))
    const sealed = Buffer.concat([iv, cipher.update(secret, 'utf8'), cipher.final(), cipher.getAuthTag()])
    return setRecord(path, { sealed: sealed.toString('base64') })
  }

  forget(workspace: string, name: string): Write {
    return { path: pathOf(workspace, name), delete: true }
  }

  /** A code that stands for a text and that nobody else can work out; always the same one. */
  codeOf(text: string): string {
    return createHmac('sha256', this.#key).update(text).digest('base64url').slice(0, 22)
  }

  /** Undefined for what was sealed with another key, or under another name. */
  #open(path: string, sealed: Buffer): string | undefined {
    try {
      const iv = sealed.subarray(0, IV_BYTES)
      const decipher = createDecipheriv(CIPHER, this.#key, iv, { authTagLength: TAG_BYTES })
        .setAAD(Buffer.from(path))
        .setAuthTag(sealed.subarray(-TAG_BYTES))
      const text = decipher.update(sealed.subarray(IV_BYTES, -TAG_BYTES))
      return Buffer.concat([text, decipher.final()]).toString('utf8')
    } catch {
      return undefined
    }
  }
}

function keyIn(file: string): Buffer {
  if (existsSync(file)) {
    const key = readFileSync(file)
    if (key.length === KEY_BYTES) return key
    const aside = `${file}.damaged-${Date.now()}`
    renameSync(file, aside)
    console.error(
      `[local] The key for the integrations was damaged, and now lies at ${aside}. Connect them again.`,
    )
  }
  const key = randomBytes(KEY_BYTES)
  // A server that ends here leaves no half key behind.
  writeFileSync(`${file}.next`, key, { mode: 0o600, flush: true })
  renameSync(`${file}.next`, file)
  return key
}
