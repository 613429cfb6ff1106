/*
 * Tells the user how the account stands at Meta: what the live profile holds, why it could not be
 * read, and which error the stored settings last met. The live state and the stored error are
 * separate sources, and a refused read takes the place of the stored error.
 */
import type { Channel } from '../../../../shared/channels/channelHealth.ts'
import { useT } from '../../i18n/useT.ts'
import { Loading } from '../ui/Loading.tsx'
import { Message } from '../ui/Message.tsx'
import { isPermissionError } from './chatMenuForm.ts'
import type { LiveProfileState } from './useMessengerProfile.ts'

interface MetaNotesProps {
  channel: Channel
  live: LiveProfileState
}

export function MetaNotes({ channel, live: { loading, profile, error, message, retry } }: MetaNotesProps) {
  const { t } = useT()
  const lastError = channel.messengerProfile?.lastError
  // In these two cases the access itself is the problem, so no retry button is offered. That
  // button belongs to 'failed'.
  const isRefused = error === 'no_permission' || error === 'token_expired'
  // Either source can call for the reconnect advice. An expired token alone does not, unless the
  // stored error is about permissions.
  const hint = (error === 'no_permission' || isPermissionError(lastError)) && (
    <> {t('channels.profile.reconnectHint')}</>
  )

  // With 'failed' and a stored error, both messages show. With 'no_permission' and a stored error,
  // only the refusal does.
  return (
    <>
      {loading && <Loading />}
      {profile && (
        <p className="bm-hint">
          {t('channels.profile.metaHas', {
            starters: profile.iceBreakers.length,
            items: profile.menu.length,
          })}
          {channel.platform === 'facebook' && profile.getStarted && (
            <> {t('channels.profile.metaGetStarted')}</>
          )}
        </p>
      )}
      {error === 'failed' && message && (
        <>
          <Message tone="warn">{t('channels.profile.readFailed', { message })}</Message>
          <button type="button" className="bm-btn bm-btn-secondary bm-btn-small" onClick={retry}>
            {t('connect.tryAgain')}
          </button>
        </>
      )}
      {isRefused && (
        <Message tone="warn">
          {message ||
            t(error === 'no_permission' ? 'channels.profile.noPermission' : 'channels.err.tokenExpired')}
          {hint}
        </Message>
      )}
      {lastError && !isRefused && (
        <Message tone="danger">
          {lastError}
          {hint}
        </Message>
      )}
    </>
  )
}
