import type { Channel } from '../../shared/channels/channelHealth.ts'
import type { LiveMessengerProfile } from '../../shared/channels/messengerProfile.ts'
import { type RecordData, setRecord } from '../documents/records.ts'
import type { Write } from '../documents/writes.ts'
import type { RecordServices } from '../services.ts'

/**
 * Simulates what a platform itself stores for an account. All workspaces that have connected the account share this
 * record.
 */
interface AccountRecord {
  chatMenu?: LiveMessengerProfile
  boards?: { id: string; name: string }[]
}

const pathOf = ({ platform, externalId, id }: Channel) =>
  `localAccounts/${platform}-${encodeURIComponent(externalId ?? id)}`

export const readAccountRecord = ({ records }: RecordServices, channel: Channel): AccountRecord =>
  records.get<AccountRecord>(pathOf(channel)) ?? {}

export const buildAccountWrite = (
  services: RecordServices,
  channel: Channel,
  changes: AccountRecord,
): Write =>
  setRecord(pathOf(channel), { ...readAccountRecord(services, channel), ...changes } satisfies RecordData)
