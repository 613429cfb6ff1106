/*
 * Shows a section for each claimed domain and lets testers edit its simulated DNS, its entry at
 * the sending service and the time that has passed. A POST finds the claim, writes the simulated
 * state together with the shifted times, runs a check if time has passed, and redirects to the
 * page. Time passes by moving stored dates back; the clock itself is untouched. Claims that were
 * released have a shorter path, in which only the release date moves.
 */
import { DAY_MS, MINUTE_MS } from '../../shared/durations.ts'
import { type Html, html } from '../../shared/html.ts'
import { DNS_PROVIDERS } from '../../shared/mail/domain/dnsProviders.ts'
import { type DnsRecord, domainDnsRecords } from '../../shared/mail/domain/domainRecords.ts'
import { DNS_RECORD_STATES } from '../../shared/mail/domain/mailDomain.ts'
import { checkDomain } from '../backend/mail/domain/checkDomain.ts'
import {
  type Claim,
  claimWrite,
  domainOf,
  domainsPath,
  listClaims,
  type StoredDomain,
} from '../backend/mail/domain/domainRecord.ts'
import { patchFields } from '../documents/records.ts'
import { type Handler, isSameOrigin, readForm } from '../http.ts'
import { sendPage } from '../page.ts'
import type { Services } from '../services.ts'
import {
  buildSimulatedDomainWrite,
  IDENTITIES,
  normalizeSimulatedDomain,
  readSimulatedDomain,
  type SimulatedDomain,
} from './simulatedDomains.ts'

export const DOMAINS_PATH = '/local/domains'

const DURATIONS: Record<string, { label: string; durationMs: number }> = {
  halfHour: { label: 'Let 30 minutes pass', durationMs: 30 * MINUTE_MS },
  threeDays: { label: 'Let 3 days pass', durationMs: 3 * DAY_MS },
  week: { label: 'Let a week pass', durationMs: 7 * DAY_MS },
}

/**
 * A page on which testers change the DNS of the domains that businesses want to send from, and the state of these
 * domains at the sending service.
 */
export function domainsHandler(services: Services): Handler {
  return async (request, response) => {
    if (request.method === 'POST') {
      const form = await readForm(request)
      if (isSameOrigin(request)) handleForm(services, form)
      // Redirects even if the form was ignored, so that a reload does not let the same time pass
      // twice.
      response.writeHead(303, { Location: DOMAINS_PATH }).end()
      return
    }
    const sections = listClaims(services.records).map((claim) => domainSection(services, claim))
    const none = html`<p>No workspace has added a domain yet. Its owner does that in the email settings.</p>`
    sendPage(response, 'Domains', sections.length > 0 ? sections : none)
  }
}

function handleForm(services: Services, form: URLSearchParams): void {
  const { records } = services
  // The posted name only selects among existing claims. A domain whose claim has gone in the
  // meantime changes nothing.
  const claim = listClaims(records).find(({ id }) => id === form.get('domain'))
  if (!claim) return
  const { id: name, workspace, releasedAt } = claim
  const action = form.get('do') ?? ''
  // Only the time buttons have a duration. "save" and "all" give 0, so the same code runs for them
  // and leaves the dates where they are. With "halfHour", a last check at 12:00 becomes one at
  // 11:30.
  const durationMs = Object.hasOwn(DURATIONS, action) ? (DURATIONS[action]?.durationMs ?? 0) : 0
  // A date that was never set stays undefined.
  const backdate = (time: Date | undefined) => time && new Date(time.getTime() - durationMs)
  const domain = domainOf(records, workspace)
  // A released claim has no DNS form on the page, so only its release date is written. Otherwise
  // the workspace must still have this very domain: it may have moved on to another one, whose
  // record must not be changed.
  if (releasedAt) records.commit([claimWrite(name, { workspace, releasedAt: backdate(releasedAt) })])
  else if (domain?.domain === name) {
    const path = `${domainsPath(workspace)}/${domain.id}`
    const { lastCheckedAt, waitingSince } = domain
    // The time buttons submit the selects as well, so choices that were not saved yet are stored
    // here with the shifted dates. This has to happen before the check, which should find the new
    // DNS and the older dates.
    records.commit([
      buildSimulatedDomainWrite(name, parseDomainForm(form, domain)),
      patchFields(path, { lastCheckedAt: backdate(lastCheckedAt), waitingSince: backdate(waitingSince) }),
    ])
    // Brindlemark checks domains regularly. It would have done so in the time that the tester lets pass.
    if (durationMs > 0) checkDomain(services, path)
  }
}

/**
 * The name of a DNS record's form field. Not the record's id, because new DKIM records get the ids of the old ones: a
 * page that still shows the old records would change the new ones.
 */
const fieldName = ({ type, name }: DnsRecord): string => `${type} ${name}`

/**
 * "all" marks each DNS record as found, whatever its select says. The DNS provider, the DMARC
 * record and the identity are still taken from the form.
 */
const parseDomainForm = (form: URLSearchParams, domain: StoredDomain): SimulatedDomain =>
  normalizeSimulatedDomain({
    records: Object.fromEntries(
      domainDnsRecords(domain).map((record) => [
        record.id,
        form.get('do') === 'all' ? 'found' : form.get(fieldName(record)),
      ]),
    ),
    host: form.get('host'),
    hasDmarc: form.get('dmarc') === 'yes',
    identity: form.get('identity'),
  })

function domainSection(
  { records }: Services,
  { id: name, workspace, releasedAt }: Claim & { id: string },
): Html {
  // A claim and the workspace's domain are separate records. The DNS form appears only if the
  // claim is not released and both name the same domain; otherwise the section offers just the
  // button that lets a week pass.
  const domain = domainOf(records, workspace)
  const owner = records.readOrEmpty('workspaces', workspace).name
  const content =
    releasedAt || domain?.domain !== name
      ? html`<p>It was not set up in time. Anybody else can add it, and ${owner} a week after it was removed.</p>
        ${timeButton('week')}`
      : dnsForm(domain, readSimulatedDomain(records, name), owner)
  return html`<article><h2>${name}</h2><form method="post"><input type="hidden" name="domain" value="${name}">
    ${content}</form></article>`
}

const timeButton = (time: string): Html =>
  html`<button name="do" value="${time}">${DURATIONS[time]?.label}</button>`

function dnsForm(domain: StoredDomain, simulated: SimulatedDomain, owner: string | undefined): Html {
  const { records, host, hasDmarc, identity } = simulated
  // The rows follow the records that the domain needs now, not the simulated ones that are stored.
  // A needed record without a stored state shows as missing.
  const rows = domainDnsRecords(domain).map((record) =>
    selectHtml(
      fieldName(record),
      fieldName(record),
      DNS_RECORD_STATES.map((state) => [state, state]),
      records[record.id] ?? 'missing',
    ),
  )
  const hosts = DNS_PROVIDERS.map((one): [string, string] => [one.id, one.name])
  return html`<p>Added by ${owner}. Brindlemark last saw it as ${domain.status}.</p>
    <div class="row"><button class="main" name="do" value="all">Put all records in place</button></div>
    ${rows}
    ${selectHtml('host', 'Its DNS is at', [['', 'somebody else'], ...hosts], host ?? '')}
    ${selectHtml(
      'dmarc',
      'DMARC record',
      [
        ['no', 'none'],
        ['yes', 'found'],
      ],
      hasDmarc ? 'yes' : 'no',
    )}
    ${selectHtml(
      'identity',
      'At the sending service',
      IDENTITIES.map((one) => [one, IDENTITY_LABELS[one]]),
      identity,
    )}
    <button name="do" value="save">Save</button>
    <p>Brindlemark learns of it when somebody presses Check, or when it looks by itself.</p>
    <div class="row">${timeButton('halfHour')} ${timeButton('threeDays')}</div>`
}

/**
 * The Record type demands a label for each identity, so a new identity does not compile without
 * one.
 */
const IDENTITY_LABELS: Record<SimulatedDomain['identity'], string> = {
  ours: 'it belongs to Brindlemark',
  taken: 'it belongs to somebody else',
  missing: 'it is lost',
}

/**
 * If no option equals the chosen value, none is marked and the browser shows the first. The order
 * of the options therefore matters.
 */
function selectHtml(
  name: string,
  label: string,
  options: [value: string, label: string][],
  chosen: string,
): Html {
  const items = options.map(
    ([value, text]) => html`<option value="${value}"${value === chosen && html` selected`}>${text}</option>`,
  )
  return html`<label>${label}<br><select name="${name}">${items}</select></label>`
}
