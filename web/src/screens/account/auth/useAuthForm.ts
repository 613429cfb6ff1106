import { type ChangeEvent, type FormEvent, useState } from 'react'
import { useSearchParams } from 'react-router'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useT } from '../../../i18n/useT.ts'
import type { AuthMode } from './AuthScreen.tsx'
import { authErrorText } from './authErrorText.ts'

/** The fields of the sign-in and sign-up form, and one attempt at a time. */
export function useAuthForm(mode: AuthMode) {
  const { t } = useT()
  const { signIn, signUp, signInWithGoogle, resetPassword } = useAuth()
  const [query] = useSearchParams()
  const [name, setName] = useState('')
  const [email, setEmail] = useState(query.get('email') ?? '')
  const [password, setPassword] = useState('')
  const [busy, setBusy] = useState(false)
  const [error, setError] = useState('')
  const [success, setSuccess] = useState('')
  const [isKnownEmail, setIsKnownEmail] = useState(false)

  function clearMessages() {
    setError('')
    setSuccess('')
    setIsKnownEmail(false)
  }

  /** A success stays busy: the screen moves on by itself once the context has published the user. */
  async function attempt(action: () => Promise<unknown>) {
    setBusy(true)
    clearMessages()
    try {
      await action()
    } catch (failure) {
      setError(authErrorText(failure, t))
      setIsKnownEmail((failure as { code?: string }).code === 'auth/email-already-in-use')
      setBusy(false)
    }
  }

  function handleSubmit(event: FormEvent) {
    event.preventDefault()
    if (busy) return
    void attempt(() => (mode === 'signup' ? signUp(email, password, name.trim()) : signIn(email, password)))
  }

  async function handleForgot() {
    clearMessages()
    if (!email) {
      setError(t('auth.fillEmail'))
      return
    }
    try {
      await resetPassword(email)
      setSuccess(t('auth.resetSent'))
    } catch (failure) {
      setError(authErrorText(failure, t))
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
