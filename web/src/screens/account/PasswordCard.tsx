/*
 * Lets users change their password or, if the account has none, request an email with a link to
 * set one. `hasPassword` decides which of the two is shown. Both get their operations from the
 * auth context and turn errors into text through the same mapping. Each keeps its own success
 * state, which is cleared at the start of every new try.
 */
import { useState } from 'react'
import { Field } from '../../components/forms/Field.tsx'
import { NewPasswordField } from '../../components/forms/NewPasswordField.tsx'
import { useSubmit } from '../../components/forms/useSubmit.ts'
import { useAttempt } from '../../components/hooks/useAttempt.ts'
import { AccountCard } from '../../components/ui/AccountCard.tsx'
import { BusyButton } from '../../components/ui/BusyButton.tsx'
import { Message } from '../../components/ui/Message.tsx'
import { useAuth } from '../../context/AuthContext.tsx'
import { errorText, i18nError } from '../../i18n/errorText.ts'
import { type T, useT } from '../../i18n/useT.ts'

/**
 * Codes that have their own text under `account.err.`, listed without the `auth/` prefix. `as
 * const` keeps the literal types, so that the message keys built from them stay exact.
 */
const PASSWORD_ERROR_CODES = [
  'invalid-credential',
  'wrong-password',
  'weak-password',
  'requires-recent-login',
] as const

/**
 * Takes the translator first and returns the function that the hooks below use to turn an error
 * into text. For example, the code `auth/weak-password` gives the text of
 * `account.err.weak-password`, while a code that isn't listed goes to `errorText`.
 */
const passwordErrorText =
  (t: T) =>
  (error: unknown): string => {
    // Destructuring null or undefined would throw, so an empty object stands in for them and the
    // error ends up in `errorText`.
    const { code } = (error ?? {}) as { code?: string }
    const known = PASSWORD_ERROR_CODES.find((name) => code === `auth/${name}`)
    return known ? t(`account.err.${known}`) : errorText(t, error)
  }

export function PasswordCard() {
  const { t } = useT()
  const { hasPassword } = useAuth()
  return (
    <AccountCard title={t('account.password')}>
      {hasPassword ? <ChangePasswordForm /> : <AddPassword />}
    </AccountCard>
  )
}

function ChangePasswordForm() {
  const { t } = useT()
  const { user, changePassword, resetPassword } = useAuth()
  const [current, setCurrent] = useState('')
  const [next, setNext] = useState('')
  const [repeated, setRepeated] = useState('')
  const [success, setSuccess] = useState('')

  const { busy, error, attempt, handleSubmit } = useSubmit(async () => {
    setSuccess('')
    // Checked before the request, so that a typing mistake never reaches `changePassword`. The
    // error has no listed code and is therefore worded by `errorText`.
    if (next !== repeated) throw i18nError('account.err.mismatch', 'The two new passwords differ.')
    await changePassword(current, next)
    // Reached only after a successful change. After a failure the fields keep their content, so
    // that the user can correct it.
    for (const setField of [setCurrent, setNext, setRepeated]) setField('')
    setSuccess(t('account.passwordChanged'))
  }, passwordErrorText(t))

  // Started through `attempt` from the same hook as the form, so that both actions share one error
  // handling. The typed passwords are left as they are.
  async function handleForgot() {
    setSuccess('')
    await resetPassword(user?.email ?? '')
    setSuccess(t('auth.resetSent'))
  }

  return (
    <form className="bm-stack" onSubmit={handleSubmit}>
      {/* Tells password managers which account the new password belongs to. */}
      <input type="email" autoComplete="username" value={user?.email ?? ''} readOnly hidden />
      <Field label={t('account.currentPassword')}>
        <input
          type="password"
          autoComplete="current-password"
          required
          value={current}
          onChange={(event) => setCurrent(event.target.value)}
        />
      </Field>
      <NewPasswordField label={t('account.newPassword')} value={next} onChange={setNext} />
      <NewPasswordField label={t('account.newPasswordAgain')} value={repeated} onChange={setRepeated} />
      {error && <Message tone="danger">{error}</Message>}
      {success && <Message tone="ok">{success}</Message>}
      <div className="bm-row">
        <BusyButton type="submit" className="bm-btn bm-btn-primary" busy={busy}>
          {t('account.changePassword')}
        </BusyButton>
        <BusyButton className="bm-link" onClick={() => attempt(handleForgot)}>
          {t('account.forgotInstead')}
        </BusyButton>
      </div>
    </form>
  )
}

function AddPassword() {
  const { t } = useT()
  const { user, resetPassword } = useAuth()
  const [isSent, setIsSent] = useState(false)
  const { error, attempt } = useAttempt(passwordErrorText(t))

  async function handleSend() {
    // Takes back the earlier confirmation, so that a failed second try doesn't stand beside a
    // message of success.
    setIsSent(false)
    await resetPassword(user?.email ?? '')
    setIsSent(true)
  }

  return (
    <>
      <p className="bm-secondary">{t('account.googleOnly')}</p>
      {error && <Message tone="danger">{error}</Message>}
      {isSent && <Message tone="ok">{t('auth.resetSent')}</Message>}
      <BusyButton onClick={() => attempt(handleSend)}>{t('account.sendSetLink')}</BusyButton>
    </>
  )
}
