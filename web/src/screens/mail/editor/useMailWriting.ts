/*
 * Connects one e-mail to the shared autosave and adds a ref to the text field being edited.
 */
import { type RefObject, useRef } from 'react'
import { useAutosavedRecord } from '../../../components/editing/useAutosavedRecord.ts'
import { MAIL_RECORDS } from '../../../components/mail/merging/mailRecords.ts'
import type { OpenText } from './text/useTextView.ts'

export type MailWriting = ReturnType<typeof useMailWriting>

export function useMailWriting(wsId: string, uid: string, campaignId: string, canEdit: boolean) {
  const openText: RefObject<OpenText | null> = useRef(null)
  const { record: campaign, ...autosaved } = useAutosavedRecord({
    records: MAIL_RECORDS,
    wsId,
    uid,
    id: campaignId,
    canEdit,
    // The ref is read at the time of the call, so whichever text is open then is committed, or
    // nothing if it is null.
    commit: () => openText.current?.commit(),
  })
  return { ...autosaved, campaign, openText }
}
