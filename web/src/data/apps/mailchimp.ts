import { collection, limit, orderBy, query } from 'firebase/firestore'
import { useMemo } from 'react'
import {
  isMailchimpRun,
  type MailchimpAudience,
  type MailchimpImport,
  type MailchimpImportPreview,
  type MailchimpImportResult,
  type MailchimpStatus,
  normalizeMailchimp,
  normalizeMailchimpImport,
} from '../../../../shared/apps/mailchimp.ts'
import { db } from '../../services/database.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveQuery } from '../../services/useLiveQuery.ts'
import { useIntegration } from './integration.ts'

/** The workspace's Mailchimp account; undefined until something has answered. */
export const useMailchimp = (wsId: string) =>
  useIntegration(wsId, 'mailchimp', '[mailchimp] listener', normalizeMailchimp)

const RECENT = 10

/** The latest run of the Mailchimp import, among the latest imports of all kinds. */
export function useLastMailchimpImport(wsId: string): MailchimpImport | null {
  const { items } = useLiveQuery<MailchimpImport>(
    wsId,
    () => query(collection(db, 'workspaces', wsId, 'imports'), orderBy('startedAt', 'desc'), limit(RECENT)),
    { failure: '[mailchimpImport] last run listener', toItem: normalizeMailchimpImport },
  )
  return useMemo(() => items.find(isMailchimpRun) ?? null, [items])
}

interface Workspace {
  wsId: string
}

export const connectMailchimp = serverOperation<
  Workspace & { apiKey: string },
  { audiences?: MailchimpAudience[]; accountName?: string }
>('connectMailchimp')

export const listMailchimpAudiences = serverOperation<Workspace, { audiences: MailchimpAudience[] }>(
  'listMailchimpAudiences',
)

/** No audience: nothing is sent. No segment: everyone is. */
export const saveMailchimpSettings = serverOperation<
  Workspace & {
    audienceId: string | null
    audienceName: string | null
    segmentId: string | null
    status: MailchimpStatus
    syncTags: boolean
  }
>('saveMailchimpSettings')

/** A large list takes its time. */
const LONG = { timeout: 300_000 }
const VERY_LONG = { timeout: 540_000 }

export const syncMailchimpNow = serverOperation<Workspace, { synced: number }>('syncMailchimpNow', VERY_LONG)

export const disconnectMailchimp = serverOperation<Workspace>('disconnectMailchimp')

export const previewMailchimpImport = serverOperation<Workspace & { listId: string }, MailchimpImportPreview>(
  'previewMailchimpImport',
  LONG,
)

export const runMailchimpImport = serverOperation<
  Workspace & { listId: string; listName: string | null; confirmed: true },
  { result: MailchimpImportResult }
>('runMailchimpImport', VERY_LONG)
