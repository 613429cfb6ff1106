import { type ChangeEvent, type FormEvent, useState } from 'react'
import { useSearchParams } from 'react-router'
import { useAuth } from '../../../context/AuthContext.tsx'
import { endedSession } from '../../../context/endedSession.ts'
import { useT } from '../../../i18n/useT.ts'
import { authErrorText } from './authErrorText.ts'

export type AuthMode = 'login' | 'signup'

/** How the last attempt went. */
interface Outcome {
  mode: AuthMode
  error?: string
  success?: string
  isKnownEmail?: boolean
}

/** The fields of the sign-in and sign-up form, which share what was typed, and one attempt at a time. */
export function useAuthForm(mode: AuthMode) {
  const { t } = useT()
  const { signIn, signUp, signInWithGoogle, resetPassword } = useAuth()
  const [query] = useSearchParams()
  const [name, setName] = useState('')
  const [email, setEmail] = useState(query.get('email') ?? endedSession() ?? '')
  const [password, setPassword] = useState('')
  const [busy, setBusy] = useState(false)
  const [outcome, setOutcome] = useState<Outcome>({ mode })
  const { error, success, isKnownEmail } = outcome.mode === mode ? outcome : {}

  /** A success stays busy: the screen moves on by itself once the context has published the user. */
  async function attempt(action: () => Promise<unknown>) {
    setBusy(true)
    setOutcome({ mode })
    try {
      await action()
    } catch (failure) {
      const isKnownEmail = (failure as { code?: string }).code === 'auth/email-already-in-use'
      setOutcome({ mode, error: authErrorText(failure, t, mode === 'signup'), isKnownEmail })
      setBusy(false)
    }
  }

  function handleSubmit(event: FormEvent) {
    event.preventDefault()
    if (busy) return
    void attempt(() => (mode === 'signup' ? signUp(email, password, name.trim()) : signIn(email, password)))
  }

  async function handleForgot() {
    setOutcome({ mode, error: email ? '' : t('auth.fillEmail') })
    if (!email) return
    try {
      await resetPassword(email)
      setOutcome({ mode, success: t('auth.resetSent') })
    } catch (failure) {
      setOutcome({ mode, error: authErrorText(failure, t) })
    }
  }

  return {
    name,
    email,
    password,
    busy,
    error,
    success,
    isKnownEmail,
    handleName: (event: ChangeEvent<HTMLInputElement>) => setName(event.target.value),
    handleEmail: (event: ChangeEvent<HTMLInputElement>) => setEmail(event.target.value),
    handlePassword: (event: ChangeEvent<HTMLInputElement>) => setPassword(event.target.value),
    handleSubmit,
    handleGoogle: () => void attempt(signInWithGoogle),
    handleForgot,
  }
}
