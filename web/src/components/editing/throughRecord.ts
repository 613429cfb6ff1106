import { i18nError, isLostConnection } from '../../i18n/errorText.ts'
import type { MessageKey } from '../../i18n/messages.ts'
import { wait } from '../../utils/wait.ts'

/** Looks at the server what has become of the record, and shows that. Null: there is none. */
export type Reload<Item> = () => Promise<Item | null>

export interface RecordChange<Item, Answer = unknown> {
  ask: () => Promise<Answer>
  isDone: (record: Item | null) => boolean
  /** What people read while nobody can tell, and where it never happened. */
  texts: { unsure: MessageKey; notDone: MessageKey }
  /** Why it can't happen any more. */
  tooLate?: (record: Item) => MessageKey | undefined
}

const LOOK_AGAIN_MS = 3000
/** What was on its way when the connection broke may still arrive. */
const LATE_MS = 15_000

/**
 * Asks the backend for what then shows in the record, and gives its answer. A colleague may have been quicker, or the
 * answer may get lost on its way: whoever wanted what has happened sees no failure, and gets no answer. After a lost
 * connection nobody can tell at first; `onUnsure` hears of that, and when it is `over`.
 */
export async function throughRecord<Item, Answer>(
  { ask, isDone, texts, tooLate }: RecordChange<Item, Answer>,
  reload: Reload<Item>,
  onUnsure: (unsure: Error, over: Promise<unknown>) => void,
): Promise<Answer | undefined> {
  const asked = await ask().then(
    (answer) => ({ answer }),
    (failure: Error) => ({ failure }),
  )
  const record = await reload().catch(() => undefined)
  if ('answer' in asked) return asked.answer
  if (record !== undefined && isDone(record)) return undefined
  if (!isLostConnection(asked.failure)) throw asked.failure

  const known = onceKnown(reload, isDone)
  onUnsure(i18nError(texts.unsure, 'Nobody knows yet what has become of it.'), known)
  const latest = await known
  if (isDone(latest)) return undefined
  throw i18nError((latest && tooLate?.(latest)) ?? texts.notDone, 'It never reached the server.')
}

/** Polls the server until it tells, or until nothing that was on its way can still arrive. */
async function onceKnown<Item>(
  reload: Reload<Item>,
  isDone: RecordChange<Item>['isDone'],
): Promise<Item | null> {
  let endsAt = Number.POSITIVE_INFINITY
  for (;;) {
    await wait(LOOK_AGAIN_MS)
    try {
      const record = await reload()
      endsAt = Math.min(endsAt, Date.now() + LATE_MS)
      if (!record || isDone(record) || Date.now() >= endsAt) return record
    } catch (failure) {
      if ((failure as { code?: unknown }).code === 'permission-denied') throw failure
    }
  }
}
