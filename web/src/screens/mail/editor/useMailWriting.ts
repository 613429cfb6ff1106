import { type RefObject, useRef, useState } from 'react'
import { useSharedEdit } from '../../../components/editing/useSharedEdit.ts'
import { SHARED_MAILS } from '../../../components/mail/merging/sharedMails.ts'
import type { OpenText } from './text/useTextView.ts'

export type MailWriting = ReturnType<typeof useMailWriting>

/** Loads an e-mail and saves it while it is edited. */
export function useMailWriting(wsId: string, uid: string, campaignId: string, canEdit: boolean) {
  const openText: RefObject<OpenText | null> = useRef(null)
  /** Whether the caret is in a text. The editor then stays open, even if the e-mail is deleted or no longer a draft. */
  const [isTyping, setTyping] = useState(false)
  const { record: campaign, ...sharedEdit } = useSharedEdit({
    records: SHARED_MAILS,
    wsId,
    uid,
    id: campaignId,
    canEdit,
    commit: () => openText.current?.commit(),
  })
  return { ...sharedEdit, campaign, openText, isTyping, setTyping }
}
