/*
 * Lets the owner of a workspace add, check, change and remove the single domain that its mail
 * comes from, and mail the DNS steps to whoever looks after that domain. Adding writes a claim on
 * the domain name and a domain record in one commit. The other operations start with
 * `requireDomain`, which loads that record and refuses a workspace without a domain or with one
 * under removal. A refusal is a thrown error with a code, and the refusals here stand before the
 * writes, so a refused call leaves nothing half done.
 */
import type { InWorkspace } from '../../../../shared/arguments.ts'
import { WEEK_MS } from '../../../../shared/durations.ts'
import { normalizeEmail } from '../../../../shared/inbox/emailAddress.ts'
import { canSendSteps } from '../../../../shared/mail/domain/domainRecords.ts'
import {
  type DomainError,
  type LocalPartError,
  parseLocalPart,
  parseSendingDomain,
} from '../../../../shared/mail/domain/parseDomain.ts'
import type { MailOperations } from '../../../../shared/mail/operations.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import type { DomainRefusal } from '../../../../shared/refusalReason.ts'
import { newId, patchFields, type Records, setRecord } from '../../../documents/records.ts'
import { findNextTime } from '../../../findNextTime.ts'
import { customerLocaleOf } from '../../../language.ts'
import { StatusError } from '../../../status.ts'
import { timeZoneOf } from '../../../timeZoneOf.ts'
import { getWorkspaceFlags } from '../../../workspaceFlags.ts'
import { type Call, type OperationsOf, requireOwner } from '../../call.ts'
import { normalizeMailbox } from '../../inbox/addressConsent.ts'
import { senderPath } from '../sending/sendingState.ts'
import { buildDnsSetupMail } from './buildDnsSetupMail.ts'
import { checkDomain } from './checkDomain.ts'
import {
  buildRemovalMarkWrite,
  claimOf,
  claimWrite,
  domainOf,
  domainsPath,
  isClaimedByOthers,
} from './domainRecord.ts'

/** Fallback texts for clients that do not know an error's code. */
const REFUSALS = {
  taken: 'Another workspace has added this domain. If it is yours, write to us.',
  one_domain: 'This workspace already has a domain. Remove it first to add another.',
  too_soon: 'Checked a moment ago. Try again in a few seconds.',
  no_sender: 'Save the sender first. Then you can add your own domain.',
  not_enabled: 'Email is not switched on for this workspace.',
  not_found: 'This workspace has no domain yet. Reload the page.',
  removing: 'This domain is being removed. Try again in a minute.',
  released_recently:
    'This domain was not set up in time. You can add it again one week after it was removed.',
  steps_address: 'Enter the email address of the person who looks after your domain.',
  steps_limit: 'You can send the steps five times a day. Try again tomorrow.',
  steps_again: 'The steps went to that address today already.',
  steps_not_now: 'You can send the steps while the domain waits for its records.',
} satisfies Partial<Record<DomainRefusal, string>>

/**
 * Always throws. The return type `never` lets a call stand after `??`, as in `requireDomain`,
 * without adding `undefined` to the type of the result.
 */
const refuse = (code: DomainRefusal, sentence: string): never => {
  throw new StatusError('FAILED_PRECONDITION', sentence, { code })
}

const refuseWithText = (code: keyof typeof REFUSALS): never => refuse(code, REFUSALS[code])

/**
 * The parser's error becomes part of the code, so that a client can tell the cases apart while the
 * fallback sentence stays the same for all of them.
 */
const refuseDomain = (error: DomainError): never =>
  refuse(`domain_${error}`, 'You cannot send from that. Enter a domain that your business owns.')

const refuseLocalPart = (error: LocalPartError): never =>
  refuse(`local_${error}`, 'No address can begin like that. Enter something like hello or news.')

const MIN_CHECK_INTERVAL_MS = 5000

export const mailDomains = {
  addMailDomain(call) {
    const { workspace } = requireOwner(call)
    const { records, clock } = call
    requireEmailEnabled(records, workspace)
    const { handle, tenantName } = records.readOrEmpty('mailSettings', senderPath(workspace))
    if (!handle || !tenantName) refuseWithText('no_sender')
    const { domain, display, error } = parseSendingDomain(call.argument.domain)
    // The `return` is for the compiler: a bare call to an arrow function like this one does not
    // end the control flow, and `domain` would not be narrowed below.
    if (error) return refuseDomain(error)
    const localPart = readLocalPart(call)

    const existingDomain = domainOf(records, workspace)
    // Comes before `one_domain`, because a domain under removal is still found here. The other
    // order would tell the owner to remove a domain that is already being removed.
    if (existingDomain?.status === 'removing') refuseWithText('removing')
    if (existingDomain) refuseWithText('one_domain')
    if (isClaimedByOthers(records, domain, workspace)) refuseWithText('taken')
    // A claim can carry the time of its release. The wait binds only the workspace named in that
    // claim: six days after the release it is refused, and from exactly seven days on it passes.
    // Without a claim there is no wait.
    const { workspace: lastWorkspace, releasedAt } = claimOf(records, domain) ?? {}
    if (lastWorkspace === workspace && releasedAt && clock.now() - releasedAt.getTime() < WEEK_MS) {
      refuseWithText('released_recently')
    }
    // The claim and the domain record belong together, so they share a commit. The domain starts
    // with sending off and one blocker.
    records.commit([
      claimWrite(domain, { workspace }),
      setRecord(`${domainsPath(workspace)}/${newId()}`, {
        domain,
        display,
        localPart,
        status: 'creating',
        sending: false,
        blockers: ['association'],
      }),
    ])
  },

  checkMailDomain(call) {
    const { path, domain } = requireDomain(call)
    // A domain that was never checked counts as checked at time 0, so its first check goes
    // through. After a check at 10,000 ms, a call at 14,999 ms is refused and one at 15,000 ms
    // passes.
    if (call.clock.now() - (domain.lastCheckedAt?.getTime() ?? 0) < MIN_CHECK_INTERVAL_MS)
      refuseWithText('too_soon')
    checkDomain(call, path, true)
  },

  setMailDomainAddress(call) {
    const { path } = requireDomain(call)
    // `readLocalPart` runs before `commit` is called, so a refused local part leaves the stored
    // one as it was.
    call.records.commit([patchFields(path, { localPart: readLocalPart(call) })])
  },

  removeMailDomain(call) {
    const { workspace, domain } = requireDomain(call)
    call.records.commit([buildRemovalMarkWrite(workspace, domain)])
  },

  sendMailDomainSteps(call) {
    const { workspace, domain } = requireDomain(call)
    const { records, clock, outbox } = call
    // Unlike the other operations on an existing domain, this one sends an e-mail, so it looks at
    // the workspace's flags again.
    requireEmailEnabled(records, workspace)
    const to = normalizeEmail(call.argument.to) ?? refuseWithText('steps_address')
    if (!canSendSteps(domain)) refuseWithText('steps_not_now')

    const path = recordPath(workspace, 'localMail', 'domainSteps')
    const now = clock.now()
    const lastDay = records.get<StepsDay>(path)
    // Once `endsAt` has passed, the stored day no longer counts: the list starts empty and a new
    // end is worked out below.
    const today = lastDay && lastDay.endsAt.getTime() > now ? lastDay : undefined
    const sentTo = today?.sentTo ?? []
    // Comes before the limit, so an address that already got the steps is told so even when all
    // five mails are used up.
    if (sentTo.includes(normalizeMailbox(to))) refuseWithText('steps_again')
    if (sentTo.length >= MAX_STEPS_PER_DAY) refuseWithText('steps_limit')
    // A running day keeps its end, even if the workspace's time zone changes meanwhile.
    const endsAt =
      today?.endsAt ?? findNextTime(now, timeZoneOf(records, workspace), { hour: 0, minute: 0 }, () => true)
    outbox.send(
      buildDnsSetupMail(domain, customerLocaleOf(records, workspace), to),
      setRecord(path, { endsAt, sentTo: [...sentTo, normalizeMailbox(to)] }),
    )
  },
} satisfies Partial<OperationsOf<MailOperations>>

/**
 * The text of `steps_limit` says "five" in words, so change both together. The operation reads
 * this constant only when it is called, so it may be declared below it.
 */
const MAX_STEPS_PER_DAY = 5

/** Who got the e-mail with the DNS setup steps, on the last day on which any was sent. */
interface StepsDay {
  /** Midnight at the end of that day, in the workspace's time zone. */
  endsAt: Date
  /**
   * Addresses as `normalizeMailbox` returns them, which can differ from the one mailed to. Look
   * them up in the same form.
   */
  sentTo: string[]
}

function requireEmailEnabled(records: Records, workspace: string): void {
  const { isSuspended, hasEmail } = getWorkspaceFlags(records, workspace)
  if (isSuspended || !hasEmail) refuseWithText('not_enabled')
}

const readLocalPart = ({ argument }: Call<{ localPart: string }>): string => {
  const { value, error } = parseLocalPart(argument.localPart)
  return error ? refuseLocalPart(error) : value
}

/**
 * Also returns the record's path, so that the callers write to the very domain that was checked
 * here.
 */
function requireDomain(call: Call<InWorkspace>) {
  const { workspace, caller } = requireOwner(call)
  const domain = domainOf(call.records, workspace) ?? refuseWithText('not_found')
  if (domain.status === 'removing') refuseWithText('removing')
  return { workspace, caller, domain, path: `${domainsPath(workspace)}/${domain.id}` }
}
