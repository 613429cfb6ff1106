import { doc } from 'firebase/firestore'
import { normalizeMailDomain } from '../../../../shared/mail/domain/mailDomain.ts'
import { readerOf, readFromServer } from '../../services/changeDocument.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveQuery } from '../../services/useLiveQuery.ts'
import { wsCollection } from '../../services/wsRecords.ts'

const domainsOf = (wsId: string) => wsCollection(wsId, 'mailDomains')

/** The domain of its own that a workspace has, if any. */
export function useMailDomain(wsId: string | null | undefined) {
  const { items, ...answer } = useLiveQuery(wsId ?? '', () => domainsOf(wsId as string), {
    failure: '[mailDomains] listener',
    toItem: normalizeMailDomain,
  })
  return { ...answer, domain: items[0] }
}

/** What goes wrong with these has a code, of which `domainErrorText` makes a sentence. */

export const addMailDomain = serverOperation<{ wsId: string; domain: string; localPart: string }>(
  'addMailDomain',
)
export const checkMailDomain = serverOperation<{ wsId: string }>('checkMailDomain')
export const removeMailDomain = serverOperation<{ wsId: string }>('removeMailDomain')
export const sendMailDomainSteps = serverOperation<{ wsId: string; to: string }>('sendMailDomainSteps')

interface AddressFields {
  localPart: string
}

const requestAddress = serverOperation<{ wsId: string } & AddressFields>('setMailDomainAddress')

/** Changes what stands before the "@", once `check` has seen what the server has. */
export async function setMailDomainAddress(
  { wsId, domainId, localPart }: { wsId: string; domainId: string } & AddressFields,
  check: (now: AddressFields) => void,
): Promise<void> {
  const domain = await readFromServer(doc(domainsOf(wsId), domainId), readerOf(normalizeMailDomain))
  if (domain) check(domain)
  await requestAddress({ wsId, localPart })
}
