/*
 * Stores people who wait for access and lists them, newest first. The id is a hash of the mailbox
 * key, so joining again with the same mailbox finds the first entry and leaves its source and date
 * as they were.
 */
import type { WaitlistEntry } from '../../../shared/admin/lists.ts'
import { mailboxKey } from '../../../shared/inbox/emailAddress.ts'
import { parseDate, parseTextOrEmpty } from '../../../shared/stored.ts'
import { hashText } from '../../accounts/tokens.ts'
import { type Records, setRecord } from '../../documents/records.ts'
import type { RecordServices } from '../../services.ts'

const WAITLIST = 'waitlist'

export function joinWaitlist({ records, clock }: RecordServices, email: string, source: string): void {
  const path = `${WAITLIST}/${hashText(mailboxKey(email) ?? email)}`
  if (!records.get(path)) {
    records.commit([setRecord(path, { email, source, createdAt: new Date(clock.now()) })])
  }
}

/**
 * Entries without a readable date count as time 0 and end up last.
 */
export const listWaitlist = (records: Records): WaitlistEntry[] =>
  records
    .list(WAITLIST)
    .map(({ id, email, source, createdAt }) => ({
      id,
      email: parseTextOrEmpty(email),
      source: parseTextOrEmpty(source),
      createdAt: parseDate(createdAt)?.getTime(),
    }))
    .sort((a, b) => (b.createdAt ?? 0) - (a.createdAt ?? 0))
