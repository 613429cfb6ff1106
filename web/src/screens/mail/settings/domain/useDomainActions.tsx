/*
 * Runs the actions of the domain card and remembers which one failed last, so that the one error
 * message appears next to the control it belongs to. There is a single place for an error, shared
 * by all callers of the returned object.
 */
import { type ReactNode, useState } from 'react'
import type { MailDomain } from '../../../../../../shared/mail/domain/mailDomain.ts'
import { useAttempt } from '../../../../components/hooks/useAttempt.ts'
import { Message } from '../../../../components/ui/Message.tsx'
import { useT } from '../../../../i18n/useT.ts'
import { domainErrorText } from './domainErrorText.ts'

type DomainAction = 'add' | 'steps' | 'check' | 'address' | 'remove'

export interface DomainActions {
  run: (name: DomainAction, action: () => Promise<unknown>) => Promise<void>
  /** The error message, if `name` was the last action and it failed. */
  errorOf: (name: DomainAction) => ReactNode
}

export interface DomainPartProps {
  wsId: string
  domain: MailDomain
  actions: DomainActions
}

export function useDomainActions(): DomainActions {
  const { t } = useT()
  const { error, attempt } = useAttempt((failure) => domainErrorText(t, failure))
  const [failedAction, setFailedAction] = useState<DomainAction>()
  return {
    run: (name, action) =>
      attempt(async () => {
        try {
          await action()
        } catch (failure) {
          // The name is stored before the failure is thrown on, because `attempt` has to receive
          // the failure to make the message from it. The name is not cleared later, which is why
          // `errorOf` also looks at `error`.
          setFailedAction(name)
          throw failure
        }
      }),
    errorOf: (name) =>
      error &&
      failedAction === name && (
        <Message tone="danger" reveal>
          {error}
        </Message>
      ),
  }
}
