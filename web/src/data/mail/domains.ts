import { collection } from 'firebase/firestore'
import { normalizeMailDomain } from '../../../../shared/mail/domain/mailDomain.ts'
import { db } from '../../services/database.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveQuery } from '../../services/useLiveQuery.ts'

/** The domain of its own that a workspace has, if any. */
export function useMailDomain(wsId: string | null | undefined) {
  const { items, ...answer } = useLiveQuery(
    wsId ?? '',
    () => collection(db, 'workspaces', wsId as string, 'mailDomains'),
    { failure: '[mailDomains] listener', toItem: normalizeMailDomain },
  )
  return { ...answer, domain: items[0] }
}

/** What goes wrong with these has a code, of which `domainErrorText` makes a sentence. */

export const addMailDomain = serverOperation<{ wsId: string; domain: string; localPart: string }>(
  'addMailDomain',
)
export const checkMailDomain = serverOperation<{ wsId: string }>('checkMailDomain')
export const setMailDomainAddress = serverOperation<{ wsId: string; localPart: string }>(
  'setMailDomainAddress',
)
export const removeMailDomain = serverOperation<{ wsId: string }>('removeMailDomain')
export const sendMailDomainSteps = serverOperation<{ wsId: string; to: string }>('sendMailDomainSteps')
