import { Copy } from 'lucide-react'
import { useState } from 'react'
import { Message } from '../../../components/ui/Message.tsx'
import { useT } from '../../../i18n/useT.ts'
import { appOrigin, copyText } from '../../../services/nativeBridge.ts'

export interface SentInvite {
  token: string
  /** Empty when the backend could not send the mail. */
  sentTo: string
}

/** What became of an invitation, and its link to pass on by hand. */
export function InviteLink({ token, sentTo }: SentInvite) {
  const { t } = useT()
  const [isCopied, setIsCopied] = useState(false)
  const link = `${appOrigin()}/signup?invite=${token}`

  async function handleCopy() {
    if (await copyText(link)) setIsCopied(true)
  }

  return (
    <Message tone={sentTo ? 'ok' : 'warn'}>
      <span className="bm-stack">
        <span>{sentTo ? t('settings.inviteSent', { email: sentTo }) : t('settings.inviteNotEmailed')}</span>
        <button type="button" className="bm-btn bm-btn-secondary bm-btn-small" onClick={handleCopy}>
          <Copy size={16} aria-hidden />
          {t(isCopied ? 'settings.copied' : 'settings.copyLink')}
        </button>
      </span>
    </Message>
  )
}
