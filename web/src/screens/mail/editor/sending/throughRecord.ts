import type { Campaign } from '../../../../../../shared/mail/campaign.ts'
import { i18nError, isLostConnection } from '../../../../i18n/errorText.ts'

/** Looks at the server what has become of the e-mail, and shows that. */
export type Reload = () => Promise<Campaign | null>

/**
 * Asks the backend for what then shows in the e-mail's record. A colleague may have been quicker, or the answer may get
 * lost on its way: whoever wanted what has happened sees no failure.
 */
export async function throughRecord(
  ask: () => Promise<unknown>,
  reload: Reload,
  isDone: (campaign: Campaign) => boolean,
): Promise<void> {
  const asked = await ask().then(
    () => null,
    (failure: Error) => ({ failure }),
  )
  const campaign = await reload().catch(() => undefined)
  if (!asked || (campaign && isDone(campaign))) return
  if (campaign === undefined && isLostConnection(asked.failure))
    throw i18nError('newSending.unsure', 'Nobody knows yet what has become of the email.')
  throw asked.failure
}
