/*
 * Resumes the signed-in person's reply outboxes and shows a notice, linked to the conversation,
 * for a reply that is reported as failed.
 */
import { useEffect, useEffectEvent } from 'react'
import { useAuth } from '../../context/AuthContext.tsx'
import { resumeOutboxes } from '../../data/inbox/replyOutbox.ts'
import { createRefusalError, type UnsentReply } from '../../data/inbox/storedReplies.ts'
import { threadPath } from '../../data/inbox/threadPath.ts'
import { errorText } from '../../i18n/errorText.ts'
import { useT } from '../../i18n/useT.ts'
import { notify } from '../../services/notices.ts'

export function useQueuedReplies(): void {
  const uid = useAuth().user?.uid
  const { t } = useT()
  // An effect event sees the latest `t`, so a change of language doesn't restart the outboxes.
  const reportFailure = useEffectEvent((reply: UnsentReply) => {
    // `||` also replaces an empty text.
    const reason = errorText(t, createRefusalError(reply)) || t('error.answerLate')
    const text = `${t('error.answerNotSent')} ${reason}`
    notify({ name: reply.name, path: threadPath(reply), text })
  })
  useEffect(() => (uid ? resumeOutboxes(uid, reportFailure) : undefined), [uid])
}
