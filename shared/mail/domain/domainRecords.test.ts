/*
 * Checks the DNS records of a sending domain, their short names, the sender's address and the
 * lookup of DNS providers. Most domains come from `domainOf`, which runs partial stored data
 * through the real normaliser, so its fallbacks are part of what is tested. The other cases pass
 * plain names or name servers straight to the functions.
 */
import { expect, test } from 'vitest'
import { findDnsProvider } from './dnsProviders.ts'
import { canSendSteps, domainDnsRecords, registrableZone, shortRecordName } from './domainRecords.ts'
import { normalizeMailDomain, ownFromAddress } from './mailDomain.ts'

/**
 * `stored` is spread last, so a case can replace any field, even the domain. "d1" is the
 * document's id.
 */
const domainOf = (stored: object) => normalizeMailDomain({ domain: 'nytt.salong.se', ...stored }, 'd1')

test('the DNS records are built from the tokens and hosts of the sending service', () => {
  // Puts each record on one line, with the priority before the value as in a zone file. Missing
  // parts leave no gap.
  const linesOf = (stored: object) =>
    domainDnsRecords(domainOf(stored)).map(({ id, type, name, value, priority, optional }) =>
      [id, type, name, priority, value, optional && '(optional)'].filter(Boolean).join(' '),
    )
  const spf = 'v=spf1 include:amazonses.com ~all (optional)'
  expect(linesOf({})).toEqual([`spf TXT bounce.nytt.salong.se ${spf}`])
  // Only the first three of the four tokens become records. The MX record appears only because
  // there is an `mxHost`.
  expect(linesOf({ dkimTokens: ['a', 'b', 'c', 'd'], mxHost: 'mx.ses.com' })).toEqual([
    'dkim1 CNAME a._domainkey.nytt.salong.se a.dkim.amazonses.com',
    'dkim2 CNAME b._domainkey.nytt.salong.se b.dkim.amazonses.com',
    'dkim3 CNAME c._domainkey.nytt.salong.se c.dkim.amazonses.com',
    'mx MX bounce.nytt.salong.se 10 mx.ses.com (optional)',
    `spf TXT bounce.nytt.salong.se ${spf}`,
  ])
  // `mailFrom` moves the SPF record to another host, while the DKIM name stays on the domain
  // itself.
  expect(linesOf({ dkimTokens: ['a'], dkimZone: 'eu.ses.com', mailFrom: 'm.salong.se' })).toEqual([
    'dkim1 CNAME a._domainkey.nytt.salong.se a.eu.ses.com',
    `spf TXT m.salong.se ${spf}`,
  ])
})

test('a record has a short name within the zone that the business manages', () => {
  // "co.uk" has just two labels, so asking for three returns it whole. In "nytt.co.com", the last
  // label is no two-letter country code, so "co" counts as an ordinary name and the zone has two
  // labels.
  const cases: [domain: string, zone: string, short: string][] = [
    ['salong.se', 'salong.se', '@'],
    ['co.uk', 'co.uk', '@'],
    ['nytt.salong.se', 'salong.se', 'nytt'],
    ['nytt.salong.co.uk', 'salong.co.uk', 'nytt'],
    ['nytt.salong.ltd.uk', 'salong.ltd.uk', 'nytt'],
    ['mail.com.salong.com', 'salong.com', 'mail.com'],
    ['nytt.co.com', 'co.com', 'nytt'],
  ]
  for (const [domain, zone, short] of cases) {
    expect([registrableZone(domain), shortRecordName(domain, zone)]).toEqual([zone, short])
  }
  expect(shortRecordName('salong.se', '')).toBe('@')
  // The name ends with the zone's letters but not at a dot, so it isn't inside the zone and stays
  // whole.
  expect(shortRecordName('minsalong.se', 'salong.se')).toBe('minsalong.se')
})

test('the DNS steps can be sent only while they would help', () => {
  // Blockers and the DKIM status matter only for a `failed` domain. That is why "identity_taken"
  // stops a failed domain but not a broken one.
  const cases: [stored: object, maySend: boolean][] = [
    [{ status: 'creating' }, false],
    [{ status: 'pending' }, true],
    [{ status: 'verified' }, false],
    [{ status: 'broken', blockers: ['identity_taken'] }, true],
    [{ status: 'failed' }, true],
    [{ status: 'failed', ses: { dkimStatus: 'FAILED' } }, false],
    [{ status: 'failed', blockers: ['identity_taken'] }, false],
    [{ status: 'failed', blockers: ['identity_missing'] }, false],
    [{ status: 'removing' }, false],
  ]
  for (const [stored, maySend] of cases) expect(canSendSteps(domainOf(stored))).toBe(maySend)
})

test('the address on the own domain is used only while the domain is verified and switched on', () => {
  // The address uses `display`, not the ASCII name. An empty `display` falls back to the domain,
  // and a `sending` of "yes" counts as off because only `true` switches it on.
  const ready = { status: 'verified', sending: true, localPart: 'hej', display: 'kafé.se' }
  expect(ownFromAddress(domainOf(ready))).toBe('hej@kafé.se')
  expect(ownFromAddress(domainOf({ ...ready, display: '' }))).toBe('hej@nytt.salong.se')
  expect(ownFromAddress(domainOf({ ...ready, sending: 'yes' }))).toBeUndefined()
  expect(ownFromAddress(domainOf({ ...ready, status: 'broken' }))).toBeUndefined()
})

test('a DNS host is recognised by its name servers', () => {
  const cases: [server: string, id?: string][] = [
    ['ada.ns.cloudflare.com', 'cloudflare'],
    ['NS-2048.awsdns-64.com.', 'route53'],
    ['ns01.one.com', 'onecom'],
    ['ns1.someone.com'],
  ]
  // The unknown server comes first to show that a match may be anywhere in the list. Cases without
  // an id expect undefined.
  for (const [server, id] of cases) expect(findDnsProvider(['ns1.other.net', server])?.id).toBe(id)
  expect(findDnsProvider([])).toBeUndefined()
})
