import type { ConnectProvider } from '../../../shared/channels/connect.ts'
import { collectionPath, recordPath } from '../../../shared/recordPath.ts'
import { newId } from '../../documents/records.ts'
import type { RecordServices } from '../../services.ts'

const LIFETIME_MS = 30 * 60_000

/** Creating a grant deletes at most this many expired ones, so that it stays fast. */
const MAX_DELETED = 100

/** An attempt to connect channels through a platform's consent page. */
export interface Grant {
  uid: string
  provider: ConnectProvider
  /** Whether the person is sent back to the native app instead of the browser. */
  isNative: boolean
  startedAt: Date
  /** Ids of the accounts that the person allowed. */
  accounts?: string[]
  publishDenied?: boolean
}

export const CONSENT_PATH = /^\/local\/consent\/([^/]+)\/([^/]+)$/

export const grantPath = (wsId: string, id: string) => recordPath(`workspaces/${wsId}`, 'localGrants', id)

export function createGrant(
  { records, clock }: RecordServices,
  { wsId, ...grant }: Omit<Grant, 'startedAt'> & { wsId: string },
): string {
  const now = clock.now()
  const old = records.ids(
    collectionPath(`workspaces/${wsId}`, 'localGrants'),
    (_, { startedAt }) => Date.parse(startedAt?.timestampValue ?? '') + LIFETIME_MS <= now,
  )
  for (const id of old.slice(0, MAX_DELETED)) records.remove(grantPath(wsId, id))
  const id = newId()
  records.set(grantPath(wsId, id), { ...grant, startedAt: new Date(now) })
  return `/local/consent/${wsId}/${id}`
}

export function findGrant({ records, clock }: RecordServices, wsId: string, id: string): Grant | undefined {
  const grant = records.get<Grant>(grantPath(wsId, id))
  return grant && +grant.startedAt + LIFETIME_MS > clock.now() ? grant : undefined
}
