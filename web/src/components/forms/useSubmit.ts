/*
 * Runs `action` when a form is submitted, and ignores further submits while one is running.
 */
import { type FormEvent, useState } from 'react'
import { useAttempt } from '../hooks/useAttempt.ts'

export function useSubmit(action: () => Promise<unknown>, describe?: (error: unknown) => string) {
  const { error, fail, attempt } = useAttempt(describe)
  const [busy, setBusy] = useState(false)

  async function handleSubmit(event: FormEvent) {
    event.preventDefault()
    if (busy) return
    setBusy(true)
    await attempt(action)
    // Reached after a failure too, because `attempt` catches what `action` throws.
    setBusy(false)
  }

  return { busy, error, fail, attempt, handleSubmit }
}
