/*
 * Gives a workspace's mail domain as live data, and the server operations that add, check, change
 * and remove it. The hook only reads; changes go through the operations and show up when the
 * listener reports the new record.
 */
import { normalizeMailDomain } from '../../../../shared/mail/domain/mailDomain.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { wsCollection } from '../../services/wsRecords.ts'

export function useMailDomain(wsId: string | null | undefined) {
  const { items, ...answer } = useLiveList(wsId ?? '', () => wsCollection(wsId as string, 'mailDomains'), {
    label: '[mailDomains] listener',
    toItem: normalizeMailDomain,
  })
  // A workspace is treated as having one domain: the first item counts, and `domain` is undefined
  // while the list is empty.
  return { ...answer, domain: items[0] }
}

/** `domainErrorText` has the texts for the errors of these operations. */

export const addMailDomain = serverOperation('addMailDomain')
export const checkMailDomain = serverOperation('checkMailDomain')
export const setMailDomainAddress = serverOperation('setMailDomainAddress')
export const removeMailDomain = serverOperation('removeMailDomain')
export const sendMailDomainSteps = serverOperation('sendMailDomainSteps')
