import { i18nError, isLostConnection } from '../../i18n/errorText.ts'
import type { MessageKey } from '../../i18n/messages.ts'
import { wait } from '../../utils/wait.ts'

/** Reads the record from the server. Null if it doesn't exist. */
export type Reload<Item> = () => Promise<Item | null>

export interface RecordChange<Item, Answer = unknown> {
  run: () => Promise<Answer>
  isDone: (record: Item | null) => boolean
  /** `unsure` is shown while the result is unknown. */
  texts: { unsure: MessageKey; notDone: MessageKey }
  /** The error message if the record has changed so that the operation can't run any more. */
  tooLate?: (record: Item) => MessageKey | undefined
}

const POLL_MS = 3000
/** How long a request may still reach the server once the connection is back. */
const MAX_DELIVERY_MS = 15_000

/**
 * Returns the answer of `run`, or undefined if `run` failed but the record shows that the work is done.
 *
 * After a lost connection, the record is polled. `onUnsure` gets a promise that settles when the polling ends.
 */
export async function runAndCheckRecord<Item, Answer>(
  { run, isDone, texts, tooLate }: RecordChange<Item, Answer>,
  reload: Reload<Item>,
  onUnsure: (unsure: Error, result: Promise<unknown>) => void,
): Promise<Answer | undefined> {
  const outcome = await run().then(
    (answer) => ({ answer }),
    (failure: Error) => ({ failure }),
  )
  // Reload after a success too, because this updates an open editor of the record.
  const record = await reload().catch(() => undefined)
  if ('answer' in outcome) return outcome.answer
  if (record !== undefined && isDone(record)) return undefined
  if (!isLostConnection(outcome.failure)) throw outcome.failure

  const polling = pollRecord(reload, isDone)
  onUnsure(i18nError(texts.unsure, 'Nobody knows yet what has become of it.'), polling)
  const latest = await polling
  if (isDone(latest)) return undefined
  throw i18nError((latest && tooLate?.(latest)) ?? texts.notDone, 'It never reached the server.')
}

async function pollRecord<Item>(
  reload: Reload<Item>,
  isDone: RecordChange<Item>['isDone'],
): Promise<Item | null> {
  let endsAt = Number.POSITIVE_INFINITY
  for (;;) {
    await wait(POLL_MS)
    try {
      const record = await reload()
      endsAt = Math.min(endsAt, Date.now() + MAX_DELIVERY_MS)
      if (!record || isDone(record) || Date.now() >= endsAt) return record
    } catch (failure) {
      if ((failure as { code?: unknown }).code === 'permission-denied') throw failure
    }
  }
}
