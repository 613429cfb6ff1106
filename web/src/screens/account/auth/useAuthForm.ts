/*
 * Holds the state of the sign-in and sign-up form and returns its values and handlers to the
 * screen that draws it. Each attempt stores one `Outcome`, from which the shown text, its tone and
 * the known-e-mail flag are read. Password submits go through `attempt`, which blocks the form
 * while it runs, whereas Google sign-in and the reset e-mail leave it usable.
 */
import { type ChangeEvent, type FormEvent, useState } from 'react'
import { useSearchParams } from 'react-router'
import { useAuth } from '../../../context/AuthContext.tsx'
import { endedSessionEmail } from '../../../context/endedSession.ts'
import { useT } from '../../../i18n/useT.ts'
import { authErrorText } from './authErrorText.ts'

export type AuthMode = 'login' | 'signup'

interface Outcome {
  mode: AuthMode
  text?: string
  tone?: 'danger' | 'ok' | 'accent'
  isKnownEmail?: boolean
}

export function useAuthForm(mode: AuthMode) {
  const { t } = useT()
  const { signIn, signUp, signInWithGoogle, resetPassword } = useAuth()
  const [query] = useSearchParams()
  const [name, setName] = useState('')
  // This is read for the first render only. `??` lets an empty `?email=` win over the address of
  // the ended session.
  const [email, setEmail] = useState(query.get('email') ?? endedSessionEmail() ?? '')
  const [password, setPassword] = useState('')
  const [busy, setBusy] = useState(false)
  const [outcome, setOutcome] = useState<Outcome>({ mode })
  // An outcome counts only in the mode it arose in, so a failed login's message disappears when
  // `mode` becomes 'signup', without an effect to clear it.
  const { text, tone = 'danger', isKnownEmail } = outcome.mode === mode ? outcome : {}

  function describeFailure(failure: unknown): Outcome {
    const { code } = failure as { code?: string }
    return {
      mode,
      text: authErrorText(failure, t, mode === 'signup'),
      tone: code === 'auth/popup-closed-by-user' ? 'accent' : 'danger',
      isKnownEmail: code === 'auth/email-already-in-use',
    }
  }

  /** After a success, `busy` stays true: the screen navigates away once the auth context has the user. */
  async function attempt(action: () => Promise<unknown>) {
    setBusy(true)
    setOutcome({ mode })
    try {
      await action()
    } catch (failure) {
      setOutcome(describeFailure(failure))
      setBusy(false)
    }
  }

  /** The form stays usable, because it takes several seconds to detect that Google's window was closed. */
  async function handleGoogle() {
    const initialOutcome = { mode }
    setOutcome(initialOutcome)
    try {
      await signInWithGoogle()
      setBusy(true)
    } catch (failure) {
      // The identity of `initialOutcome` marks this attempt. If a password submit has stored
      // another outcome meanwhile, Google's late failure is dropped instead of replacing it.
      setOutcome((latest) => (latest === initialOutcome ? describeFailure(failure) : latest))
    }
  }

  function handleSubmit(event: FormEvent) {
    event.preventDefault()
    if (busy) return
    void attempt(() => (mode === 'signup' ? signUp(email, password, name.trim()) : signIn(email, password)))
  }

  async function handleForgot() {
    if (!email) {
      setOutcome({ mode, text: t('auth.fillEmail') })
      return
    }
    try {
      await resetPassword(email)
      setOutcome({ mode, text: t('auth.resetSent'), tone: 'ok' })
    } catch (failure) {
      setOutcome(describeFailure(failure))
    }
  }

  return {
    name,
    email,
    password,
    busy,
    text,
    tone,
    isKnownEmail,
    handleName: (event: ChangeEvent<HTMLInputElement>) => setName(event.target.value),
    handleEmail: (event: ChangeEvent<HTMLInputElement>) => setEmail(event.target.value),
    handlePassword: (event: ChangeEvent<HTMLInputElement>) => setPassword(event.target.value),
    handleSubmit,
    handleGoogle,
    handleForgot,
  }
}
