import type { Campaign } from '../../../../../shared/mail/campaign.ts'
import { changeCampaign } from '../../../data/mail/campaigns.ts'
import { readUnsaved, unsavedNames } from '../../../services/unsaved.ts'
import { dropSaved, type KeptEdit } from '../../editing/keptEdits.ts'
import { MAIL_RULES, type MailEdit, mailEditReader } from './mailEdit.ts'

interface MailWrite {
  wsId: string
  uid: string
  id: string
  edit: MailEdit
  /** What the edit was made from. */
  before: MailEdit
  /** The one that has read `before`. */
  editOf: ReturnType<typeof mailEditReader>
}

/** Lays what was written over what the server has by then, so that an old page writes over nobody's news. */
export async function saveMail({ wsId, uid, id, edit, before, editOf }: MailWrite): Promise<Campaign | null> {
  const stored = await changeCampaign(wsId, id, (now) => MAIL_RULES.merge(before, edit, editOf(now)))
  dropSaved(uid, id, edit)
  return stored
}

/**
 * Saves the words of e-mails that somebody left before the server had them, as without a connection. Where others have
 * changed the same since, they wait on the device until their writer opens the e-mail.
 */
export async function saveLeftMails(wsId: string, uid: string): Promise<void> {
  const editOf = mailEditReader()
  for (const id of unsavedNames(uid)) {
    const kept = readUnsaved<Partial<KeptEdit<MailEdit>>>(uid, id)
    // The open one saves itself.
    if (!isMail(kept) || kept.wsId !== wsId || window.location.pathname.endsWith(`/${id}`)) continue
    try {
      const isSaved = await changeCampaign(wsId, id, (stored) => {
        const now = editOf(stored)
        const before = MAIL_RULES.commonGround(kept.before, kept.sent ?? kept.before, now)
        if (stored.status !== 'draft' || MAIL_RULES.isContested(before, kept.edit, now)) return null
        return MAIL_RULES.merge(before, kept.edit, now)
      })
      if (isSaved) dropSaved(uid, id, kept.edit)
    } catch (error) {
      console.warn('[mail] an e-mail that was left is not saved', error)
    }
  }
}

/** Posts and forms keep their words there too. */
const isMail = (kept: Partial<KeptEdit<MailEdit>> | null): kept is KeptEdit<MailEdit> =>
  Boolean(kept?.edit?.content && kept.before?.content)
