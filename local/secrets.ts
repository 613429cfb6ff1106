import { createCipheriv, createDecipheriv, createHmac, randomBytes } from 'node:crypto'
import { existsSync, readFileSync, renameSync, writeFileSync } from 'node:fs'
import { recordPath } from '../shared/recordPath.ts'
import { type Records, setRecord } from './documents/records.ts'
import type { Write } from './documents/writes.ts'

const CIPHER = 'aes-256-gcm'
const KEY_BYTES = 32
const IV_BYTES = 12
const TAG_BYTES = 16

const pathOf = (workspace: string, name: string) => recordPath(workspace, 'localSecrets', name)

/**
 * The secrets of workspaces, such as API keys of other services. They are encrypted, and no client can read their
 * records.
 */
export class Secrets {
  readonly #records: Records
  readonly #key: Buffer

  /** Without `keyFile`, the encryption key is lost when the process ends. */
  constructor(records: Records, keyFile?: string) {
    this.#records = records
    this.#key = keyFile ? loadKey(keyFile) : randomBytes(KEY_BYTES)
  }

  read(workspace: string, name: string): string | undefined {
    const path = pathOf(workspace, name)
    const stored = this.#records.get<{ sealed?: string }>(path)?.sealed
    return stored && this.#decrypt(path, Buffer.from(stored, 'base64'))
  }

  buildSecretWrite(workspace: string, name: string, secret: string): Write {
    const path = pathOf(workspace, name)
    const iv = randomBytes(IV_BYTES)
    const cipher = createCipheriv(CIPHER, this.#key, iv).setAAD(Buffer.from(path))
    const sealed = Buffer.concat([iv, cipher.update(secret, 'utf8'), cipher.final(), cipher.getAuthTag()])
    return setRecord(path, { sealed: sealed.toString('base64') })
  }

  buildSecretDeletion(workspace: string, name: string): Write {
    return { path: pathOf(workspace, name), delete: true }
  }

  hashWithKey(text: string): string {
    return createHmac('sha256', this.#key).update(text).digest('base64url').slice(0, 22)
  }

  /** Undefined if the secret is damaged, or was encrypted with another key or for another `path`. */
  #decrypt(path: string, sealed: Buffer): string | undefined {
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

function loadKey(file: string): Buffer {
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
  // Written to another name first, so that a crash leaves no incomplete key.
  writeFileSync(`${file}.next`, key, { mode: 0o600, flush: true })
  renameSync(`${file}.next`, file)
  return key
}
