/*
 * Finishes a sign-in in the window that the platform has redirected back. The outcome is read from
 * the URL, with the stored sign-in filling in a missing workspace or provider. An effect then
 * offers it to the opener and to other windows of the same origin, and either closes this window
 * or opens the channels screen with the outcome in its URL. A loading indicator is shown
 * meanwhile; if the window stays open, a text and a link replace it.
 */
import '../../../i18n/channelTexts.ts'
import { useEffect, useEffectEvent, useState } from 'react'
import { Link, useNavigate, useSearchParams } from 'react-router'
import { Loading } from '../../../components/ui/Loading.tsx'
import { MainHeading } from '../../../components/ui/MainHeading.tsx'
import { useT } from '../../../i18n/useT.ts'
import { isNativeApp } from '../../../services/nativeBridge.ts'
import { readPendingConnect } from './pendingConnect.ts'

const OAUTH_CHANNEL = 'brindlemark-oauth'
/** After this time, this page opens the channels, or closes if another window has answered with `ack: true`. */
const ANSWER_TIMEOUT_MS = 300
/** If the browser hasn't closed this window after this time, the page asks the person to do it. */
const CLOSE_TIMEOUT_MS = 400

/** The page to which a platform redirects after its consent page. */
export function OAuthDone() {
  const { t } = useT()
  const navigate = useNavigate()
  const [query] = useSearchParams()
  // Read once, in the initialiser, so that the values survive if the stored entry is cleared while
  // this page is open.
  const [storedSignIn] = useState(() => readPendingConnect())
  const [isStillOpen, setIsStillOpen] = useState(false)
  const wsId = query.get('wsId') || storedSignIn?.wsId
  const [pending, error] = [query.get('pending'), query.get('error')]
  const provider = query.get('provider') || storedSignIn?.provider || ''
  const outcome = buildOutcomeQuery(query, provider)
  // With workspace w1, provider x and pending p1 this gives
  // `/w/w1/channels?provider=x&pending=p1`. Without a workspace it is falsy, and there is no
  // screen to open.
  const channelsPath = wsId && `/w/${encodeURIComponent(wsId)}/channels${outcome && `?${outcome}`}`

  // As an effect event it reads the current query without being a dependency, so the effect
  // doesn't post the outcome again on each render. Fields that the URL lacks are sent as null.
  const postOutcome = useEffectEvent((post: (message: unknown) => void) => {
    const outcomeFields = ['connected', 'pending', 'count', 'error'].map((key) => [key, query.get(key)])
    post({ source: OAUTH_CHANNEL, wsId: wsId ?? null, ...Object.fromEntries(outcomeFields) })
  })
  const redirect = useEffectEvent((path: string) => void navigate(path, { replace: true }))

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>
    let isAnswered = false
    const hasOpener = postToOpener(postOutcome)
    const channel = 'BroadcastChannel' in window ? new BroadcastChannel(OAUTH_CHANNEL) : null
    channel?.addEventListener('message', ({ data }) => {
      // The listener is attached before the outcome is posted below, so that a quick answer isn't
      // missed.
      if (data?.source === OAUTH_CHANNEL && data.ack === true) isAnswered = true
    })
    postOutcome((message) => channel?.postMessage(message))

    // Browsers may refuse to close a window that no script has opened. The timer reveals that
    // case, because it fires just if the page is still there.
    const closeWindow = () => {
      window.close()
      timer = setTimeout(() => setIsStillOpen(true), CLOSE_TIMEOUT_MS)
    }
    // Without an opener, another window gets a short time to answer before this one goes on to the
    // channels itself. With an opener, or without a path, there is nothing to wait for: the native
    // app goes to its start page and a browser window closes.
    if (channelsPath && !hasOpener) {
      timer = setTimeout(() => (isAnswered ? closeWindow() : redirect(channelsPath)), ANSWER_TIMEOUT_MS)
    } else if (isNativeApp()) {
      redirect('/')
    } else {
      closeWindow()
    }
    // Both delays share one variable, so this clears whichever is running.
    return () => {
      clearTimeout(timer)
      channel?.close()
    }
  }, [channelsPath])

  if (!isStillOpen) {
    return (
      <div className="bm-centre">
        <Loading size="lg" label={t(error ? 'oauth.goingBack' : 'connect.connecting')} />
      </div>
    )
  }
  return (
    <main className="bm-centre">
      <MainHeading>{t(error ? 'oauth.failed' : pending ? 'oauth.pickInApp' : 'oauth.done')}</MainHeading>
      {error && <p className="bm-badge bm-badge-danger">{error}</p>}
      <p className="bm-muted">{t('oauth.closeHint')}</p>
      {channelsPath && (
        <Link className="bm-btn bm-btn-primary bm-btn-small" to={channelsPath}>
          {t('oauth.backToChannels')}
        </Link>
      )}
    </main>
  )
}

function buildOutcomeQuery(query: URLSearchParams, provider: string): string {
  const outcome = new URLSearchParams(provider && { provider })
  // The first key with a value wins: if both pending and error are set, just pending is passed on.
  const key = ['pending', 'error', 'connected'].find((one) => query.get(one))
  if (key) outcome.set(key, query.get(key) as string)
  const errorCode = query.get('errorCode')
  if (key === 'error' && errorCode) outcome.set('errorCode', errorCode)
  return outcome.toString()
}

function postToOpener(postOutcome: (post: (message: unknown) => void) => void): boolean {
  try {
    const { opener } = window
    if (!opener || opener === window) return false
    // The target origin makes the browser drop the message if the opener shows a page of another
    // origin.
    postOutcome((message) => opener.postMessage(message, window.location.origin))
    return true
  } catch {
    return false
  }
}
