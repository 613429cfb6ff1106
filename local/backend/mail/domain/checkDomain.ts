/*
 * Brings a stored domain up to date: a check reads the domain's claim and its simulated DNS state,
 * derives a new status from them and stores the result. The job runs it half-hourly, or at once
 * for a domain that is being created or removed. Checks build on each other, because the stored
 * `status`, `ses`, `blockers` and `readyAt` limit what the next one can conclude. Owners get a
 * mail when their domain becomes verified or expires.
 */
import { randomBytes } from 'node:crypto'
import { DAY_MS, MINUTE_MS } from '../../../../shared/durations.ts'
import { findDnsProvider } from '../../../../shared/mail/domain/dnsProviders.ts'
import { bounceHost, dmarcRecord, domainDnsRecords } from '../../../../shared/mail/domain/domainRecords.ts'
import type { DnsRecordState, MailDomainState } from '../../../../shared/mail/domain/mailDomain.ts'
import { parseLocalPart, parseSendingDomain } from '../../../../shared/mail/domain/parseDomain.ts'
import { parseDate } from '../../../../shared/stored.ts'
import { patchFields, pathPatternOf, workspaceOf } from '../../../documents/records.ts'
import { idInPath } from '../../../documents/store.ts'
import {
  buildSimulatedDomainDeletion,
  buildSimulatedDomainWrite,
  listNameServers,
  readSimulatedDomain,
  type SimulatedDomain,
} from '../../../platforms/simulatedDomains.ts'
import type { Job } from '../../../Scheduler.ts'
import type { Services } from '../../../services.ts'
import { buildOwnerMails } from './buildOwnerMails.ts'
import {
  claimWrite,
  domainReleaseWrites,
  isClaimedByOthers,
  normalizeStoredDomain,
  type StoredDomain,
} from './domainRecord.ts'

const CHECK_INTERVAL_MS = 30 * MINUTE_MS
/** How long the sending service looks for the DNS records of a new domain. */
const DNS_SEARCH_MS = 3 * DAY_MS
/** A domain that is not set up within this time is removed, so that other workspaces can add it. */
const UNVERIFIED_EXPIRY_MS = 10 * DAY_MS

export const domainJob = (services: Services): Job => ({
  path: pathPatternOf('mailDomains'),
  // A result of 0 is long past, so new and leaving domains are due at once, and so is one without
  // a readable `lastCheckedAt`. A date in the future counts as now, so that it can't delay the
  // check by more than 30 minutes.
  dueAt({ status, lastCheckedAt }) {
    if (status === 'creating' || status === 'removing') return 0
    const last = parseDate(lastCheckedAt)?.getTime() ?? 0
    return Math.min(last, services.clock.now()) + CHECK_INTERVAL_MS
  },
  async run(path) {
    checkDomain(services, path)
  },
})

/** `isManual`: a member has pressed "Check". */
export function checkDomain(services: Services, path: string, isManual = false): void {
  const { records, clock, outbox } = services
  const workspace = workspaceOf(path)
  const stored = records.get(path)
  if (!stored) return
  const before = normalizeStoredDomain(stored, idInPath(path))
  const { domain: name } = parseSendingDomain(before.domain)
  const belongsToOthers = name !== undefined && isClaimedByOthers(records, name, workspace)
  // A record without a valid name could never be checked, so it is deleted. The claim goes with a
  // removed domain only if no other workspace holds it.
  if (!name || before.status === 'removing') {
    records.commit([{ path, delete: true }, ...(name && !belongsToOthers ? domainReleaseWrites(name) : [])])
    return
  }

  const now = clock.now()
  // Another workspace's claim overrules the simulated identity, which rules out new records and
  // leads to `identity_taken`.
  const current = {
    ...readSimulatedDomain(records, name),
    ...(belongsToOthers && { identity: 'taken' as const }),
  }
  const needsRecords = needsNewRecords(before, current, isManual)
  const simulated = needsRecords ? registerAgain(current) : current
  // The new fields come last because they have to replace the old tokens, `ses`, `waitingSince`
  // and `readyAt`. An old `dkimStatus` of `FAILED` would otherwise keep the domain failed.
  const domain: StoredDomain = {
    ...before,
    domain: name,
    localPart: parseLocalPart(before.localPart).value ?? 'hello',
    waitingSince: before.waitingSince ?? new Date(now),
    ...(needsRecords && buildNewDomainFields(name, now)),
  }
  // Evaluation has to follow the merge, since it reads the new tokens and the restarted waiting
  // time.
  Object.assign(domain, evaluateDomain(domain, simulated, now))
  const { id: _, ...fields } = domain
  const extraWrites = belongsToOthers
    ? []
    : [claimWrite(name, { workspace }), buildSimulatedDomainWrite(name, simulated)]

  // Expiry affects only domains that were never ready with their current records. The claim stays,
  // marked with `releasedAt`: others can then take the domain, while the backend still knows who
  // lost it.
  if (domain.status === 'failed' && !domain.readyAt && hasWaited(domain, now, UNVERIFIED_EXPIRY_MS)) {
    const released = [
      claimWrite(name, { workspace, releasedAt: new Date(now) }),
      buildSimulatedDomainDeletion(name),
    ]
    outbox.sendAll(
      buildOwnerMails(services, workspace, 'released', domain),
      { path, delete: true },
      ...(belongsToOthers ? [] : released),
    )
  } else if (domain.status === 'verified' && before.status !== 'verified') {
    // Storing `verified` together with the mails keeps the next check from announcing it again. A
    // repaired domain is announced anew but keeps its first `readyAt`.
    const write = patchFields(path, { ...fields, readyAt: domain.readyAt ?? new Date(now) })
    outbox.sendAll(buildOwnerMails(services, workspace, 'ready', domain), write, ...extraWrites)
  } else records.commit([patchFields(path, fields), ...extraWrites])
}

/**
 * The limit itself counts as waited: a search that began exactly three days ago has timed out.
 * Without a start date nothing times out.
 */
const hasWaited = ({ waitingSince }: StoredDomain, now: number, milliseconds: number): boolean =>
  waitingSince !== undefined && now - waitingSince.getTime() >= milliseconds

/**
 * A new domain gets DNS records at once, unless somebody else uses it. If the sending service has lost a domain,
 * members first see the problem, and get new DNS records only when they press "Check".
 */
const needsNewRecords = (
  { dkimTokens, blockers }: StoredDomain,
  { identity }: SimulatedDomain,
  isManual: boolean,
): boolean =>
  identity !== 'taken' &&
  (dkimTokens.length < DKIM_IDS.length ||
    (identity === 'missing' && isManual && blockers.includes('identity_missing')))

const DKIM_IDS = ['dkim1', 'dkim2', 'dkim3']

/** A new registration at the sending service makes the old DKIM records useless. */
const registerAgain = ({ records, ...simulated }: SimulatedDomain): SimulatedDomain => ({
  ...simulated,
  records: Object.fromEntries(Object.entries(records).filter(([id]) => !DKIM_IDS.includes(id))),
  identity: 'ours',
})

const buildNewDomainFields = (name: string, now: number): Partial<StoredDomain> => ({
  status: 'pending',
  dkimTokens: DKIM_IDS.map(() => randomBytes(16).toString('hex')),
  mailFrom: bounceHost(name),
  mxHost: 'feedback-smtp.eu-west-1.amazonses.com',
  ses: {},
  waitingSince: new Date(now),
  readyAt: undefined,
})

const DKIM_STATUS: Partial<Record<MailDomainState, string>> = {
  pending: 'PENDING',
  verified: 'SUCCESS',
  broken: 'TEMPORARY_FAILURE',
  failed: 'FAILED',
}

function evaluateDomain(
  domain: StoredDomain,
  simulated: SimulatedDomain,
  now: number,
): Partial<StoredDomain> {
  const lastCheckedAt = new Date(now)
  // Without our identity the DNS records say nothing useful, so the stored `dns` stays as the last
  // check left it.
  if (simulated.identity !== 'ours') {
    const blocker = simulated.identity === 'taken' ? 'identity_taken' : 'identity_missing'
    return { status: 'failed', sending: false, ses: {}, blockers: [blocker], lastCheckedAt }
  }
  const dns = Object.fromEntries(
    domainDnsRecords(domain).map(({ id }): [string, DnsRecordState] => [
      id,
      simulated.records[id] ?? 'missing',
    ]),
  )
  const statesOf = (ids: string[]) => ids.flatMap((id) => dns[id] ?? [])
  const dkim = statesOf(DKIM_IDS)
  const hasTimedOut = hasWaited(domain, now, DNS_SEARCH_MS)
  const status = findStatus(domain, dkim, hasTimedOut)
  // MX and SPF affect only the mail-from status. The domain can be verified while both are
  // missing.
  const hasMailFrom = isFound(statesOf(['mx', 'spf']), domain.ses.mailFromStatus === 'SUCCESS')
  const dnsBlocker = status === 'broken' && dkim.includes('missing') ? 'dns_removed' : 'dkim'
  return {
    dns,
    status,
    sending: status === 'verified',
    ses: {
      dkimStatus: DKIM_STATUS[status],
      mailFromStatus: hasMailFrom ? 'SUCCESS' : hasTimedOut ? 'FAILED' : 'PENDING',
    },
    mailFromGaveUp: !hasMailFrom && hasTimedOut,
    blockers: status === 'verified' ? [] : [dnsBlocker],
    lastCheckedAt,
    dnsProvider: findDnsProvider(listNameServers(simulated))?.id,
    dmarc: simulated.hasDmarc ? { found: true, at: dmarcRecord(domain.domain).name } : { found: false },
  }
}

/** A record that could not be checked counts as found if it was found before. */
const isFound = (states: DnsRecordState[], wasFound: boolean): boolean =>
  states.every((state) => state === 'found' || (wasFound && state === 'unknown'))

/**
 * The order of the tests matters. `FAILED` wins even if all records are found by now, and a domain
 * that was ready before becomes `broken` however long it has waited.
 */
function findStatus(
  { status, ses, readyAt }: StoredDomain,
  states: DnsRecordState[],
  hasTimedOut: boolean,
): MailDomainState {
  // The sending service has given up looking for the records. The domain has to be removed and added again.
  if (ses.dkimStatus === 'FAILED') return 'failed'
  // With the states unknown, found, found, a verified domain stays verified, but a pending one
  // stays pending until the first record is found too.
  if (isFound(states, status === 'verified')) return 'verified'
  if (readyAt) return 'broken'
  return hasTimedOut ? 'failed' : 'pending'
}
