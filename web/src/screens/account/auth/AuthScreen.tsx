/*
 * Renders login and sign-up from one component, switched by `mode`, and redirects once a user is
 * signed in. `useAuthForm` holds the fields and their handlers, while the URL query carries the
 * invitation, the next path and the referral code. `getDestination` and `buildLink` pass the
 * invitation or next path on, so that it survives a switch between the two pages.
 */
import { useEffect } from 'react'
import { Link, Navigate, useSearchParams } from 'react-router'
import { MAX_DISPLAY_NAME_LENGTH } from '../../../../../shared/account/userDoc.ts'
import { Field } from '../../../components/forms/Field.tsx'
import { AccessCard } from '../../../components/layout/AccessCard.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { endedSessionEmail } from '../../../context/endedSession.ts'
import { prepareGoogleSignIn } from '../../../context/googleSignIn.ts'
import { rememberReferral } from '../../../context/referral.ts'
import { useT } from '../../../i18n/useT.ts'
import { safeNextPath } from '../../../utils/verifyEmailPath.ts'
import { EarlyAccessNote } from './EarlyAccessNote.tsx'
import { GoogleMark } from './GoogleMark.tsx'
import { LegalNote } from './LegalNote.tsx'
import { type AuthMode, useAuthForm } from './useAuthForm.ts'

interface AuthScreenProps {
  mode: AuthMode
}

export function AuthScreen({ mode }: AuthScreenProps) {
  const { t } = useT()
  const { user, loading } = useAuth()
  const [query] = useSearchParams()
  const form = useAuthForm(mode)
  const isSignup = mode === 'signup'
  const referral = query.get('ref')

  // Runs on mount, ahead of any click on the Google button. The function is passed as the effect
  // itself, so whatever it returns is treated by React as the cleanup.
  useEffect(prepareGoogleSignIn, [])

  // Stored on arrival, because `buildLink` doesn't carry `ref` over. Without this, the code would
  // be gone after a switch from one page to the other.
  useEffect(() => {
    if (referral) rememberReferral(referral)
  }, [referral])

  // Stands after the hooks, since React needs the same hooks in every render. It waits until
  // loading has ended, and replaces the history entry so that Back doesn't return to this form.
  if (user && !loading) return <Navigate to={getDestination(query)} replace />

  const subtitle = t(isSignup ? 'auth.signUp' : 'auth.signIn')
  return (
    <AccessCard
      title={t('app.name')}
      tabTitle={subtitle}
      subtitle={subtitle}
      notice={
        !isSignup && endedSessionEmail() !== null && <Message tone="warn">{t('error.sessionEnded')}</Message>
      }
    >
      {isSignup && !query.get('invite') && <EarlyAccessNote />}
      <form className="bm-stack" onSubmit={form.handleSubmit}>
        {isSignup && (
          <Field label={t('auth.name')}>
            <input
              name="name"
              autoComplete="name"
              maxLength={MAX_DISPLAY_NAME_LENGTH}
              value={form.name}
              onChange={form.handleName}
            />
          </Field>
        )}
        <Field label={t('auth.email')}>
          <input
            name="email"
            type="email"
            autoComplete="email"
            required
            value={form.email}
            onChange={form.handleEmail}
          />
        </Field>
        <Field label={t('auth.password')}>
          <input
            name="password"
            type="password"
            autoComplete={isSignup ? 'new-password' : 'current-password'}
            required
            minLength={6}
            value={form.password}
            onChange={form.handlePassword}
          />
        </Field>
        {form.text && <Message tone={form.tone}>{form.text}</Message>}
        {isSignup && form.isKnownEmail && (
          <Link className="bm-btn bm-btn-secondary" to={buildLink('/login', query, form.email)}>
            {t('auth.signInInstead')}
          </Link>
        )}
        <BusyButton type="submit" className="bm-btn bm-btn-primary" busy={form.busy}>
          {t(isSignup ? 'auth.signUp' : 'auth.signIn')}
        </BusyButton>
        <BusyButton icon={<GoogleMark />} disabled={form.busy} onClick={form.handleGoogle}>
          {t('auth.continueGoogle')}
        </BusyButton>
      </form>
      <div className="bm-row bm-auth-links">
        <Link to={buildLink(isSignup ? '/login' : '/signup', query)}>
          {t(isSignup ? 'auth.haveAccount' : 'auth.noAccount')}
        </Link>
        {!isSignup && (
          <BusyButton className="bm-link" onClick={form.handleForgot}>
            {t('auth.forgot')}
          </BusyButton>
        )}
      </div>
      <LegalNote />
    </AccessCard>
  )
}

function getDestination(query: URLSearchParams): string {
  // An invitation takes precedence over `next`. If the query has both, the user goes to
  // `/onboarding` and `next` is dropped.
  const invite = query.get('invite')
  // Keeps the e-mail address in the URL. If the person signs out to accept the invitation with another account, the
  // login form is filled with this address.
  if (invite) return buildLink('/onboarding', new URLSearchParams({ invite }), query.get('email') ?? '')
  // `next` comes from the URL and can hold anything, so it is used only in the form that
  // `safeNextPath` gives back. Without a usable path, the user goes to the root.
  return safeNextPath(query.get('next')) ?? '/'
}

/**
 * Carries over only `invite`, `next` and a given email. For `/signup` and the query
 * `next=/x&ref=q`, the result is `/signup?next=%2Fx`: `ref` is dropped and the slash is encoded.
 */
function buildLink(path: string, query: URLSearchParams, email = ''): string {
  const parameters = Object.entries({ invite: query.get('invite'), next: query.get('next'), email })
  // Removes missing and empty values, which would otherwise show up as `invite=null` or `email=`
  // in the link. The type predicate tells the compiler that the remaining values are strings.
  const next = new URLSearchParams(parameters.filter((entry): entry is [string, string] => Boolean(entry[1])))
  // Without parameters the bare path is returned, with no question mark at its end.
  return next.size > 0 ? `${path}?${next}` : path
}
