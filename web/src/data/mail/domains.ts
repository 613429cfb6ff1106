import { doc } from 'firebase/firestore'
import { normalizeMailDomain } from '../../../../shared/mail/domain/mailDomain.ts'
import type { Argument } from '../../../../shared/operations.ts'
import { createReader, readFromServer } from '../../services/changeDocument.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { wsCollection } from '../../services/wsRecords.ts'

const domainsOf = (wsId: string) => wsCollection(wsId, 'mailDomains')

export function useMailDomain(wsId: string | null | undefined) {
  const { items, ...answer } = useLiveList(wsId ?? '', () => domainsOf(wsId as string), {
    label: '[mailDomains] listener',
    toItem: normalizeMailDomain,
  })
  return { ...answer, domain: items[0] }
}

/** `domainErrorText` has the texts for the errors of these operations. */

export const addMailDomain = serverOperation('addMailDomain')
export const checkMailDomain = serverOperation('checkMailDomain')
export const removeMailDomain = serverOperation('removeMailDomain')
export const sendMailDomainSteps = serverOperation('sendMailDomainSteps')

const requestAddress = serverOperation('setMailDomainAddress')

/**
 * Changes the part of the sender's address before the "@". `check` gets the server's version first, and throws to stop
 * the change.
 */
export async function setMailDomainAddress(
  { wsId, domainId, localPart }: Argument<'setMailDomainAddress'> & { domainId: string },
  check: (now: { localPart: string }) => void,
): Promise<void> {
  const domain = await readFromServer(doc(domainsOf(wsId), domainId), createReader(normalizeMailDomain))
  if (domain) check(domain)
  await requestAddress({ wsId, localPart })
}
