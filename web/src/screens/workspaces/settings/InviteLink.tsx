/*
 * Presents the sign-up link of an invitation with a button to copy it. The link appears whether or
 * not the e-mail went out, so it can be passed on by hand; without an e-mail, the message becomes
 * a warning.
 */
import { CopyButton } from '../../../components/ui/CopyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useT } from '../../../i18n/useT.ts'
import { appOrigin } from '../../../services/nativeBridge.ts'

export interface SentInvite {
  token: string
  /** Empty if the e-mail could not be sent. */
  sentTo: string
}

export function InviteLink({ token, sentTo }: SentInvite) {
  const { t } = useT()
  return (
    <Message tone={sentTo ? 'ok' : 'warn'}>
      <span className="bm-stack">
        <span>{sentTo ? t('settings.inviteSent', { email: sentTo }) : t('settings.inviteNotEmailed')}</span>
        <CopyButton
          staysCopied
          text={`${appOrigin()}/signup?invite=${token}`}
          label={t('settings.copyLink')}
          copiedLabel={t('settings.copied')}
        />
      </span>
    </Message>
  )
}
