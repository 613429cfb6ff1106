import type { Campaign } from '../../../../../../shared/mail/campaign.ts'
import { i18nError, isLostConnection } from '../../../../i18n/errorText.ts'
import { wait } from '../../../../utils/wait.ts'

/** Looks at the server what has become of the e-mail, and shows that. */
export type Reload = () => Promise<Campaign | null>

export interface RecordChange {
  /** Its sentences are called by it too. */
  name: 'send' | 'schedule' | 'edit' | 'pause' | 'resume' | 'cancel'
  ask: () => Promise<unknown>
  isDone: (campaign: Campaign) => boolean
}

const LOOK_AGAIN_MS = 3000
/** What was on its way when the connection broke may still arrive. */
const LATE_MS = 15_000

/**
 * Asks the backend for what then shows in the e-mail's record. A colleague may have been quicker, or the answer may get
 * lost on its way: whoever wanted what has happened sees no failure. After a lost connection nobody can tell at first;
 * `onUnsure` hears of that, and when it is `over`.
 */
export async function throughRecord(
  { name, ask, isDone }: RecordChange,
  reload: Reload,
  onUnsure: (unsure: Error, over: Promise<unknown>) => void,
): Promise<void> {
  const asked = await ask().then(
    () => null,
    (failure: Error) => ({ failure }),
  )
  const campaign = await reload().catch(() => null)
  if (!asked || (campaign && isDone(campaign))) return
  if (!isLostConnection(asked.failure)) throw asked.failure

  const answer = onceKnown(reload, isDone)
  onUnsure(i18nError(`newSending.unsure.${name}`, 'Nobody knows yet what has become of the email.'), answer)
  const latest = await answer
  if (latest && isDone(latest)) return
  if (latest?.status === 'sent') throw i18nError('newSending.over', 'Everybody has it already.')
  throw i18nError(`newSending.notDone.${name}`, 'It never reached the server.')
}

async function onceKnown(reload: Reload, isDone: RecordChange['isDone']): Promise<Campaign | null> {
  let endsAt = Number.POSITIVE_INFINITY
  for (;;) {
    await wait(LOOK_AGAIN_MS)
    try {
      const campaign = await reload()
      endsAt = Math.min(endsAt, Date.now() + LATE_MS)
      if (!campaign || isDone(campaign) || Date.now() >= endsAt) return campaign
    } catch (failure) {
      if ((failure as { code?: unknown }).code === 'permission-denied') throw failure
    }
  }
}
