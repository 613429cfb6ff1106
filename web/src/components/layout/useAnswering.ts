import { useEffect, useEffectEvent } from 'react'
import { useAuth } from '../../context/AuthContext.tsx'
import type { UnsentReply } from '../../data/inbox/keptReplies.ts'
import { keepAnswering } from '../../data/inbox/replyOutbox.ts'
import { threadPath } from '../../data/inbox/threadPath.ts'
import { notify } from '../../services/notices.ts'

/** Answers to people go out on whatever screen their member is. The conversation says why one has stopped. */
export function useAnswering(): void {
  const uid = useAuth().user?.uid
  const tell = useEffectEvent((reply: UnsentReply) => notify({ name: reply.name, path: threadPath(reply) }))
  useEffect(() => (uid ? keepAnswering(uid, tell) : undefined), [uid])
}
