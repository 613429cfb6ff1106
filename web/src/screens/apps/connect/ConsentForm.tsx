/*
 * Lets a signed-in user allow or refuse an external app access to a workspace. It loads the app's
 * details by client and redirect address, combines them with the workspaces the user owns, and
 * derives the preselected workspace and scope from both. Either answer goes through sendDecision,
 * which sends it and then leaves for the address in the reply. Failures to load replace the whole
 * form, while failures to send show inside it and allow another try.
 */
import { useState } from 'react'
import type { ApiScope } from '../../../../../shared/apps/apiScopes.ts'
import { isWebLink } from '../../../../../shared/links.ts'
import { Field } from '../../../components/forms/Field.tsx'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { useIsSamePath } from '../../../components/hooks/useIsSamePath.ts'
import { UnreachableNotice } from '../../../components/layout/UnreachableNotice.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Loading } from '../../../components/ui/Loading.tsx'
import { MainHeading } from '../../../components/ui/MainHeading.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { mcpOAuthApprove, mcpOAuthClient, mcpOAuthDeny } from '../../../data/apps/mcpConnect.ts'
import { errorText, i18nError, isLostConnection } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { replaceLocation } from '../../../services/nativeBridge.ts'
import { useRequest } from '../../../services/useRequest.ts'
import { ScopeField } from '../ScopeField.tsx'
import { ConsentCard } from './ConsentCard.tsx'
import type { ConsentRequest } from './parseAuthorizeRequest.ts'

interface ConsentFormProps {
  request: ConsentRequest
}

export function ConsentForm({ request }: ConsentFormProps) {
  const { t } = useT()
  const { workspaces, loading, unreachable } = useWorkspace()
  const { clientId, redirectUri, codeChallenge, codeChallengeMethod, state } = request
  // The key holds both values that the call depends on.
  const { answer: app, error: failure } = useRequest(`${clientId} ${redirectUri}`, () =>
    mcpOAuthClient({ clientId, redirectUri }),
  )
  const [pickedWsId, setPickedWsId] = useState('')
  // Null means that the user has not chosen yet. The default depends on whether the app is
  // verified, which is unknown until the app has loaded, so it can't be the initial state.
  const [pickedScope, setPickedScope] = useState<ApiScope | null>(null)
  const [isSending, setIsSending] = useState(false)
  const { error, attempt } = useAttempt()
  const isStillHere = useIsSamePath()
  const { signOut } = useAuth()

  // Only an owner can give an app access, so workspaces with any other role are left out.
  const owned = workspaces.filter(({ role }) => role === 'owner')
  // Looked up again at each render, so a picked workspace that the user no longer owns gives way
  // to the first owned one. It is undefined when there are none, and then the form offers no Allow
  // button.
  const chosen = owned.find(({ id }) => id === pickedWsId) ?? owned[0]

  // A lost connection is handled before other failures, which get their own error text below. An
  // unreachable workspace list stops the form only when no owned workspace is known.
  if ((failure && isLostConnection(failure)) || (unreachable && !chosen)) return <UnreachableNotice />
  if (failure) {
    return (
      <ConsentCard>
        <MainHeading>{t('verifyEmail.failedTitle')}</MainHeading>
        <Message tone="danger">{errorText(t, failure)}</Message>
      </ConsentCard>
    )
  }
  // Waiting for workspaces ends when they are unreachable. A workspace that is already known is
  // then enough to go on, even if loading is still true.
  if (!app || (loading && !unreachable)) {
    return (
      <ConsentCard>
        <Loading />
      </ConsentCard>
    )
  }

  const { redirectHost: host, name, verified } = app
  // An unverified app gets `publish` only if the user selects it.
  const scope = pickedScope ?? (request.scope === 'publish' && !verified ? 'draft' : request.scope)

  // Shared by both answers, so that they get the same checks on the way out. Takes a function and
  // not a promise, so that the request starts after the buttons have been disabled.
  const sendDecision = (send: () => Promise<{ redirect: string }>) =>
    attempt(async () => {
      // Reset only on failure. After a success it stays true while the browser leaves the page, so
      // a second click can't send another answer.
      setIsSending(true)
      try {
        const { redirect } = await send()
        // The address comes from the reply, and one such as javascript: would run code instead of
        // opening a page. Throwing here lands in the catch below, like a failed request.
        if (!isWebLink(redirect)) throw i18nError('mcpConnect.badRequest', 'The app can not be gone back to.')
        // Checked after the wait, since the user may have moved on to another page while the
        // request was running.
        if (isStillHere()) await replaceLocation(redirect)
      } catch (refusal) {
        setIsSending(false)
        // Thrown again so that attempt receives it and the message can be shown.
        throw refusal
      }
    })

  const handleCancel = () => sendDecision(() => mcpOAuthDeny({ clientId, redirectUri, state }))

  // Sends the scope as currently shown, including a default that the user left alone. The code
  // challenge and state pass through unchanged, as the app needs them to match the reply to its
  // own request.
  const handleAllow = (wsId: string) =>
    sendDecision(() =>
      mcpOAuthApprove({ wsId, scope, clientId, redirectUri, codeChallenge, codeChallengeMethod, state }),
    )

  return (
    <ConsentCard>
      <MainHeading>{t('mcpConnect.title', { app: name })}</MainHeading>
      <p>
        {t('mcpConnect.goesTo')} <strong>{host}</strong>
      </p>
      {!verified && <Message tone="warn">{t('mcpConnect.unverified', { host })}</Message>}
      <p>{t('mcpConnect.text', { app: name })}</p>
      {chosen ? (
        <>
          <Field label={t('mcpConnect.workspace')}>
            <select value={chosen.id} onChange={({ target }) => setPickedWsId(target.value)}>
              {owned.map(({ id, name: wsName }) => (
                <option key={id} value={id}>
                  {wsName || id}
                </option>
              ))}
            </select>
          </Field>
          <ScopeField label={t('mcpConnect.scope', { app: name })} value={scope} onChange={setPickedScope} />
          <p className="bm-small bm-muted">{t('mcpConnect.revoke')}</p>
        </>
      ) : (
        <>
          <p>{t('mcpConnect.noOwned')}</p>
          <BusyButton onClick={signOut}>{t('verifyEmail.signOut')}</BusyButton>
        </>
      )}
      {error && <Message tone="danger">{error}</Message>}
      <div className="bm-row bm-consent-answers">
        <BusyButton className="bm-btn bm-btn-ghost" disabled={isSending} onClick={handleCancel}>
          {t('mcpConnect.cancel')}
        </BusyButton>
        {chosen && (
          <BusyButton
            className="bm-btn bm-btn-primary"
            disabled={isSending}
            onClick={() => handleAllow(chosen.id)}
          >
            {t('mcpConnect.allow')}
          </BusyButton>
        )}
      </div>
    </ConsentCard>
  )
}
