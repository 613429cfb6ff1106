import { type RefObject, useRef, useState } from 'react'
import { useSharedEdit } from '../../../components/editing/useSharedEdit.ts'
import { SHARED_MAILS } from '../../../components/mail/writing/sharedMails.ts'
import type { OpenText } from './text/useTextView.ts'

export type MailWriting = ReturnType<typeof useMailWriting>

/** One e-mail as it is being written. */
export function useMailWriting(wsId: string, uid: string, campaignId: string, canEdit: boolean) {
  const openText: RefObject<OpenText | null> = useRef(null)
  /** Somebody has the caret in a text: nothing takes it away from under them. */
  const [isTyping, setTyping] = useState(false)
  const { record: campaign, ...written } = useSharedEdit({
    records: SHARED_MAILS,
    wsId,
    uid,
    id: campaignId,
    canEdit,
    commit: () => openText.current?.commit(),
  })
  return { ...written, campaign, openText, isTyping, setTyping }
}
