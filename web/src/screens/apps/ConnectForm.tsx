/*
 * Gives the forms that connect a service one common frame: optional instructions, the caller's
 * fields, an error, the submit button and an optional note. The field values stay with the caller,
 * which passes only whether they are complete and a function that sends them.
 */
import type { ReactNode } from 'react'
import { useSubmit } from '../../components/forms/useSubmit.ts'
import { BusyButton } from '../../components/ui/BusyButton.tsx'
import { Message } from '../../components/ui/Message.tsx'
import { StepList } from '../../components/ui/StepList.tsx'
import type { MessageKey } from '../../i18n/messages.ts'
import { useT } from '../../i18n/useT.ts'

export interface ConnectServiceProps {
  wsId: string
  onDone: (notice: string) => void
}

interface ConnectFormProps {
  /** Instructions for getting an API key from the service. */
  steps?: readonly MessageKey[]
  children: ReactNode
  isFilled: boolean
  /**
   * Takes no arguments, so it has to read the field values from the caller's own state. A rejected
   * promise is what marks a failed attempt.
   */
  connect: () => Promise<unknown>
  note?: ReactNode
}

export function ConnectForm({ steps, children, isFilled, connect, note }: ConnectFormProps) {
  const { t } = useT()
  const { busy, error, handleSubmit } = useSubmit(connect)
  return (
    <form className="bm-stack" onSubmit={handleSubmit}>
      {steps && <StepList keys={steps} />}
      {children}
      {error && (
        <Message tone="danger" reveal>
          {error}
        </Message>
      )}
      <BusyButton type="submit" className="bm-btn bm-btn-primary" busy={busy} disabled={!isFilled}>
        {t('integrations.connect')}
      </BusyButton>
      {note && <p className="bm-hint">{note}</p>}
    </form>
  )
}
