import { type RefObject, useRef, useState } from 'react'
import { useSharedEdit } from '../../../components/editing/useSharedEdit.ts'
import { SHARED_MAILS } from '../../../components/mail/merging/sharedMails.ts'
import type { OpenText } from './text/useTextView.ts'

export type MailWriting = ReturnType<typeof useMailWriting>

export function useMailWriting(wsId: string, uid: string, campaignId: string, canEdit: boolean) {
  const openText: RefObject<OpenText | null> = useRef(null)
  /**
   * Whether the text of a block is being edited. The editor then stays open, even if the e-mail is no longer a draft.
   */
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
