import { type FormEvent, useState } from 'react'
import { errorText } from '../../i18n/errorText.ts'
import { useT } from '../../i18n/useT.ts'

/** A form's one action: it runs once at a time, and what went wrong is kept until the next try. */
export function useSubmit(action: () => Promise<unknown>, describe?: (error: unknown) => string) {
  const { t } = useT()
  const [busy, setBusy] = useState(false)
  const [error, setError] = useState('')

  async function handleSubmit(event: FormEvent) {
    event.preventDefault()
    if (busy) return
    setBusy(true)
    setError('')
    try {
      await action()
    } catch (failure) {
      setError(describe ? describe(failure) : errorText(t, failure))
    } finally {
      setBusy(false)
    }
  }

  return { busy, error, setError, handleSubmit }
}
