/*
 * Handles the connection to Mailchimp, its settings and the import of people from a list. The
 * connection and the latest import are read live, and the rest are server operations. Answers for
 * the audiences, the preview and the import are put into a fixed form here, which is why their raw
 * operations aren't exported.
 */
import { limit, orderBy, query } from 'firebase/firestore'
import {
  isMailchimpImport,
  type MailchimpImport,
  normalizeMailchimp,
  normalizeMailchimpImport,
  normalizeMailchimpPreview,
  normalizeMailchimpResult,
} from '../../../../shared/apps/mailchimp.ts'
import type { Argument } from '../../../../shared/operations.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { useRequest } from '../../services/useRequest.ts'
import { wsCollection } from '../../services/wsRecords.ts'
import { useIntegrationDoc } from './useIntegrationDoc.ts'

export const useMailchimp = (wsId: string) =>
  useIntegrationDoc(wsId, 'mailchimp', '[mailchimp] listener', normalizeMailchimp)

/**
 * Counts imports of all kinds, so a Mailchimp import is no longer found after ten newer ones from
 * elsewhere.
 */
const RECENT_COUNT = 10

/** Undefined until loaded, null if there is none among the workspace's latest imports. */
export function useLastMailchimpImport(wsId: string): MailchimpImport | null | undefined {
  const { items, loading, error } = useLiveList<MailchimpImport>(
    wsId,
    () => query(wsCollection(wsId, 'imports'), orderBy('startedAt', 'desc'), limit(RECENT_COUNT)),
    { label: '[mailchimpImport] last run listener', toItem: normalizeMailchimpImport },
  )
  // The newest match comes first. An error gives undefined rather than null, because it doesn't
  // show that there was no import.
  return items.find(isMailchimpImport) ?? (loading || error ? undefined : null)
}

export const connectMailchimp = serverOperation('connectMailchimp')

const listMailchimpAudiences = serverOperation('listMailchimpAudiences')

/**
 * An answer without audiences becomes an empty list.
 */
export const useMailchimpAudiences = (wsId: string) =>
  useRequest(wsId, async () => (await listMailchimpAudiences({ wsId })).audiences ?? [])

export const saveMailchimpSettings = serverOperation('saveMailchimpSettings')

/** A large list takes several minutes. */
const LONG_TIMEOUT = { timeout: 300_000 }
/**
 * Nine minutes, for the operations that transfer people instead of only previewing them.
 */
const VERY_LONG_TIMEOUT = { timeout: 540_000 }

export const syncMailchimpNow = serverOperation('syncMailchimpNow', VERY_LONG_TIMEOUT)
export const disconnectMailchimp = serverOperation('disconnectMailchimp')

const requestPreview = serverOperation('previewMailchimpImport', LONG_TIMEOUT)

export const previewMailchimpImport = async (list: Argument<'previewMailchimpImport'>) =>
  normalizeMailchimpPreview(await requestPreview(list))

/**
 * Its argument includes `confirmed`, which the exported function sets itself and its type leaves
 * out. Calling that function therefore states the confirmation.
 */
const requestImport = serverOperation('runMailchimpImport', VERY_LONG_TIMEOUT)

/** Call this only after the owner has confirmed that the people on the list asked for e-mails. */
export const runMailchimpImport = async (list: Omit<Argument<'runMailchimpImport'>, 'confirmed'>) =>
  normalizeMailchimpResult((await requestImport({ ...list, confirmed: true })).result)
