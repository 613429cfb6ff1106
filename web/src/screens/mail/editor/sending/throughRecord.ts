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

/**
 * Asks the backend for what then shows in the e-mail's record. A colleague may have been quicker, or the answer may get
 * lost on its way: whoever wanted what has happened sees no failure. While there is no connection nobody can tell;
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
  let campaign = await reload().catch(() => undefined)
  if (!asked) return
  const isLost = isLostConnection(asked.failure)
  if (isLost && campaign === undefined) {
    const answer = onceAnswered(reload)
    onUnsure(i18nError(`newSending.unsure.${name}`, 'Nobody knows yet what has become of the email.'), answer)
    campaign = await answer
  }
  if (campaign && isDone(campaign)) return
  throw isLost ? i18nError(`newSending.notDone.${name}`, 'It never reached the server.') : asked.failure
}

async function onceAnswered(reload: Reload): Promise<Campaign | null> {
  for (;;) {
    await wait(LOOK_AGAIN_MS)
    try {
      return await reload()
    } catch (failure) {
      if ((failure as { code?: unknown }).code === 'permission-denied') throw failure
    }
  }
}
