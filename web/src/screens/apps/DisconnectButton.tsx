/*
 * Asks for confirmation before it runs the caller's disconnect function, and shows an error below
 * the button if that fails.
 */
import type { ReactNode } from 'react'
import { useAttempt } from '../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../components/ui/BusyButton.tsx'
import { Message } from '../../components/ui/Message.tsx'
import { useT } from '../../i18n/useT.ts'
import { askConfirm } from '../../services/confirm.ts'

interface DisconnectButtonProps {
  question: string
  disconnect: () => Promise<unknown>
  /**
   * Replaces the default classes as a whole, so a caller that sets it has to include the button
   * classes too.
   */
  className?: string
  children: ReactNode
}

export function DisconnectButton({
  question,
  disconnect,
  className = 'bm-btn bm-btn-secondary bm-btn-small',
  children,
}: DisconnectButtonProps) {
  const { t } = useT()
  const { error, attempt } = useAttempt()

  async function handleClick() {
    const confirmLabel = t('integrations.disconnect')
    // Nothing is sent unless the user confirms. The handler stays pending through both the
    // question and the request.
    if (await askConfirm({ message: question, confirmLabel, danger: true })) await attempt(disconnect)
  }

  return (
    <>
      <BusyButton className={className} onClick={handleClick}>
        {children}
      </BusyButton>
      {error && <Message tone="danger">{error}</Message>}
    </>
  )
}
