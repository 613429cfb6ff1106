import { useState } from 'react'
import type { InboxMessage } from '../../../../../shared/inbox/conversation.ts'
import { knownText } from '../../../i18n/knownText.ts'
import { useT } from '../../../i18n/useT.ts'
import { safeHttpUrl } from '../../../utils/safeHttpUrl.ts'
import { MessageNote } from './MessageNote.tsx'

export function Attachment({ type = '', url }: InboxMessage['attachments'][number]) {
  const { t } = useT()
  // Platforms delete attachments after a while.
  const [isGone, setIsGone] = useState(false)
  const name = knownText(t, `inbox.attachment.${type}`, type)
  const source = type === 'image' && !isGone && safeHttpUrl(url)
  return (
    <MessageNote url={url}>
      {source ? (
        <img
          className="bm-said-picture"
          src={source}
          alt={name}
          loading="lazy"
          referrerPolicy="no-referrer"
          onError={() => setIsGone(true)}
        />
      ) : (
        name
      )}
    </MessageNote>
  )
}
