/*
 * Runs the life of a sending domain against a real test server: adding, checking, verifying,
 * breaking, expiring and removing it. Tests call the operations as a member would, change the
 * simulated DNS through its web page and move the server's clock instead of waiting. Scheduled
 * jobs work in the background, so results are polled from the stored records. The tests share one
 * server variable, and the setup before each gives two workspaces a working sender.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { DAY_MS, MINUTE_MS } from '../../../../shared/durations.ts'
import { prepareStoredMail } from '../../../../shared/mail/campaign.ts'
import { setRecord } from '../../../documents/records.ts'
import { addWorkspace, type Person } from '../../../testPeople.ts'
import { openSalon } from '../../../testSalon.ts'

const DOMAIN = 'nytt.salong.se'
const REQUIRED = ['dkim1', 'dkim2', 'dkim3']

/**
 * Saga owns `w1`, where Bo is only an editor. The last test restarts the server and needs its data
 * to survive that.
 */
const { server, saga, bo } = openSalon({ owner: 'saga', editor: 'bo' }, { keepsData: true })

// Bo also owns `w2`, which lets him compete with Saga for the same domain.
beforeEach(() => {
  server.records.merge(`users/${bo.uid}`, { locale: 'sv' })
  addWorkspace(server, 'w2', { owner: bo })
  for (const wsId of ['w1', 'w2']) {
    const sender = { fromName: 'Salong', handle: wsId, tenantName: wsId, status: 'active' }
    server.records.set(`workspaces/${wsId}/mailSettings/sender`, sender)
  }
})

const call = (name: string, data: object = {}, person = saga) =>
  server.call(name, { wsId: 'w1', ...data }, person)
const addDomain = (domain = DOMAIN, data: object = {}, person = saga) =>
  call('addMailDomain', { domain, localPart: 'hej', ...data }, person)
/**
 * A minute has to pass first, because a check right after another one is refused with `too_soon`.
 */
const checkDomain = () => {
  server.clock.advance(MINUTE_MS)
  return call('checkMailDomain')
}
const SUCCESS = { result: null }
/**
 * The pattern also requires a message that ends like a sentence, with a full stop after a word.
 */
const refused = (code: string) => ({
  error: expect.objectContaining({ details: { code }, message: expect.stringMatching(/\w\.$/) }),
})

const domains = (wsId = 'w1') => server.records.list(`workspaces/${wsId}/mailDomains`)
/**
 * Without `fields` it waits until the workspace has no domain at all. Otherwise there must be
 * exactly one, and it must match.
 */
const waitForDomain = (fields: object | undefined, wsId = 'w1') =>
  vi.waitFor(() => expect(domains(wsId)).toEqual(fields ? [expect.objectContaining(fields)] : []), 5000)
/**
 * A pending status alone isn't enough: `dns` shows that the first check has run.
 */
const waitUntilReady = () => waitForDomain({ status: 'pending', dns: expect.anything() })

/**
 * Submits the page that simulates the domain's DNS. The keys of `fields` are DNS records, such as `dkim1`, or other
 * fields of the page, such as `host`.
 */
async function setDns(fields: Record<string, string>, action = 'save', from = 'same-origin') {
  const page = await (await fetch(`${server.origin}/local/domains`)).text()
  const body = new URLSearchParams({ domain: DOMAIN, do: action })
  // Like a browser, the form sends the current choice of every select, so that saving one record
  // leaves the others as they were.
  for (const [, name = '', options = ''] of page.matchAll(/<select name="([^"]+)">(.*?)<\/select>/gs)) {
    body.set(name, /value="([^"]*)" selected/.exec(options)?.[1] ?? '')
  }
  const ids = [...page.matchAll(/<select name="((?:CNAME|MX|TXT) [^"]+)"/g)].map(([, name = '']) => name)
  for (const [field, value] of Object.entries(fields)) {
    // Records are found by their position on the page: `mx` has index 3 in the list and becomes
    // the fourth record's field name. For `host` the index is -1, which yields nothing, so the
    // name is used as it stands.
    body.set(ids[[...REQUIRED, 'mx', 'spf'].indexOf(field)] ?? field, value)
  }
  await fetch(`${server.origin}/local/domains`, {
    method: 'POST',
    headers: { 'Sec-Fetch-Site': from },
    body,
    redirect: 'manual',
  })
}

const subjectsTo = ({ email }: Person) =>
  server.outbox
    .list()
    .filter(({ to }) => to === email)
    .map(({ subject }) => subject)

/**
 * Creates a contact with confirmed consent and a campaign in `preparing`, lets the backend send
 * it, and returns the from line of the sent letter.
 */
async function sendAndReadFromLine(campaignId: string) {
  const campaign = `workspaces/w1/campaigns/${campaignId}`
  server.records.commit([
    setRecord('workspaces/w1/conversations/c1', {
      email: 'anna@gmail.com',
      emailConsent: { status: 'confirmed' },
    }),
    setRecord(campaign, {
      status: 'preparing',
      content: prepareStoredMail({ subject: 'Nytt', blocks: [{ type: 'text', paras: [[{ t: 'Hej' }]] }] })
        .content,
    }),
  ])
  await vi.waitFor(() => expect(server.records.get(campaign)).toMatchObject({ status: 'sent' }), 5000)
  return server.records.get(`${campaign}/letter/sent`)?.from
}

test('a domain is set up, verified, used, broken and repaired, and its owner gets a mail whenever it is ready', async () => {
  expect(await addDomain(' https://Nytt.Salong.se/ ')).toEqual(SUCCESS)
  await waitUntilReady()
  expect(domains()[0]).toMatchObject({
    domain: DOMAIN,
    localPart: 'hej',
    sending: false,
    blockers: ['dkim'],
    mailFrom: `bounce.${DOMAIN}`,
    dns: { dkim1: 'missing', dkim2: 'missing', dkim3: 'missing', mx: 'missing', spf: 'missing' },
    dmarc: { found: false },
  })
  expect(domains()[0]).not.toHaveProperty('dnsProvider')
  // Until the domain is verified, mails come from the address built from the handle.
  expect(await sendAndReadFromLine('before')).toBe('"Salong" <w1@mail.brindlemark.com>')

  await setDns({ dkim1: 'found', dkim2: 'doubled', mx: 'extra', host: 'route53', dmarc: 'yes' })
  // A post from another site must change nothing, so `dkim1` is still `found` below.
  await setDns({ dkim1: 'wrong' }, 'save', 'cross-site')
  expect(await checkDomain()).toEqual(SUCCESS)
  // The clock hasn't moved since the last check.
  expect(await call('checkMailDomain')).toEqual(refused('too_soon'))
  await waitForDomain({
    status: 'pending',
    dns: { dkim1: 'found', dkim2: 'doubled', dkim3: 'missing', mx: 'extra', spf: 'missing' },
    dnsProvider: 'route53',
    dmarc: { found: true, at: `_dmarc.${DOMAIN}` },
  })

  // `mx` and `spf` are still wrong or missing, but they are optional.
  await setDns({ dkim2: 'found', dkim3: 'found' })
  // Exactly one check interval passes, so the job finds the records without a manual check.
  server.clock.advance(30 * MINUTE_MS)
  await waitForDomain({ status: 'verified', sending: true, blockers: [] })
  expect(subjectsTo(saga)).toEqual([`${DOMAIN} is ready`])
  expect(subjectsTo(bo)).toEqual([])
  expect(await call('setMailDomainAddress', { localPart: 'nyheter' })).toEqual(SUCCESS)
  expect(await sendAndReadFromLine('during')).toBe(`"Salong" <nyheter@${DOMAIN}>`)

  // A lookup that gives no answer must not break a verified domain.
  await setDns({ dkim1: 'unknown' })
  await checkDomain()
  await waitForDomain({ status: 'verified' })
  // No manual check follows, so this action itself has to make the scheduled one due.
  await setDns({ dkim1: 'missing' }, 'halfHour')
  await waitForDomain({ status: 'broken', sending: false, blockers: ['dns_removed'] })
  expect(await sendAndReadFromLine('after')).toBe('"Salong" <w1@mail.brindlemark.com>')
  await setDns({}, 'all')
  await checkDomain()
  await waitForDomain({ status: 'verified', ses: { dkimStatus: 'SUCCESS', mailFromStatus: 'SUCCESS' } })
  // The second mail comes from the change from `broken` back to `verified`.
  expect(subjectsTo(saga)).toEqual([`${DOMAIN} is ready`, `${DOMAIN} is ready`])

  // Of two removals at the same time one succeeds and the other is refused, in either order.
  const removed = await Promise.all([call('removeMailDomain'), call('removeMailDomain')])
  expect(removed).toEqual(expect.arrayContaining([SUCCESS, refused('removing')]))
  await waitForDomain(undefined)
  // Removal deletes the claim, so another workspace can add the domain straight away.
  expect(await addDomain(DOMAIN, { wsId: 'w2' }, bo)).toEqual(SUCCESS)
}, 30_000)

test('a domain that is not set up in time is kept a while, then free for others, and for its owner a week later', async () => {
  await addDomain()
  await waitUntilReady()
  await setDns({}, 'threeDays')
  await waitForDomain({ status: 'failed', ses: { dkimStatus: 'FAILED', mailFromStatus: 'FAILED' } })
  // All records are right now, but the search has already been given up, so the domain stays
  // failed.
  await setDns({}, 'all')
  await checkDomain()
  await waitForDomain({ status: 'failed' })
  const [before] = domains()
  await call('removeMailDomain')
  await waitForDomain(undefined)
  // After a removal by its owner the domain can be added again at once, unlike after the expiry
  // below.
  expect(await addDomain()).toEqual(SUCCESS)
  await waitUntilReady()
  expect(domains()[0]?.dkimTokens).not.toEqual(before?.dkimTokens)

  // One check does it all: the pending domain turns `failed` because three days are over, and is
  // released because ten are.
  server.clock.advance(10 * DAY_MS)
  await waitForDomain(undefined)
  expect(subjectsTo(saga)).toEqual([`${DOMAIN} was not set up in time`])
  expect(await addDomain()).toEqual(refused('released_recently'))
  await setDns({}, 'week')
  expect(await addDomain()).toEqual(SUCCESS)
}, 30_000)

test('a domain that is lost at the sending service gets new records, and one of somebody else is left alone', async () => {
  await addDomain()
  await waitUntilReady()
  await setDns({}, 'all')
  await checkDomain()
  await waitForDomain({ status: 'verified' })
  const dkimTokens = domains()[0]?.dkimTokens
  // The scheduled check only reports the loss. The tokens must stay the same until a member asks
  // for a check.
  await setDns({ identity: 'missing' }, 'halfHour')
  await waitForDomain({ status: 'failed', sending: false, blockers: ['identity_missing'], dkimTokens })
  expect(await call('sendMailDomainSteps', { to: 'webb@byra.se' })).toEqual(refused('steps_not_now'))
  // The new registration drops the old DKIM results but keeps the others, hence `dkim1` is missing
  // while `mx` is found.
  await checkDomain()
  await waitForDomain({ status: 'pending', dns: expect.objectContaining({ dkim1: 'missing', mx: 'found' }) })
  expect(domains()[0]?.dkimTokens).not.toEqual(dkimTokens)

  await setDns({ identity: 'taken' })
  await checkDomain()
  await waitForDomain({ status: 'failed', blockers: ['identity_taken'] })
})

test('each refusal has its code', async () => {
  const cases: [operation: string, data: object, code: string][] = [
    ['checkMailDomain', {}, 'not_found'],
    ['removeMailDomain', {}, 'not_found'],
    ['addMailDomain', { domain: 'hej@salong.se', localPart: 'hej' }, 'domain_email'],
    ['addMailDomain', { domain: 'gmail.com', localPart: 'hej' }, 'domain_free_mail'],
    ['addMailDomain', { domain: DOMAIN, localPart: 'postmaster' }, 'local_reserved'],
    ['addMailDomain', { domain: 7 }, 'domain_empty'],
  ]
  for (const [name, data, code] of cases) expect(await call(name, data), code).toEqual(refused(code))

  // The first call gets the domain even though both start together.
  const both = await Promise.all([addDomain(), addDomain(DOMAIN, { wsId: 'w2' }, bo)])
  expect(both).toEqual([SUCCESS, refused('taken')])
  expect(await addDomain('salong.se')).toEqual(refused('one_domain'))
  expect(await call('setMailDomainAddress', { localPart: 'h ej' })).toEqual(refused('local_invalid'))
  server.records.merge('workspaces/w2/mailSettings/sender', { tenantName: '' })
  expect(await addDomain('gym.se', { wsId: 'w2' }, bo)).toEqual(refused('no_sender'))
  // The sender is still without a tenant name, so this also shows that `not_enabled` takes
  // precedence over `no_sender`.
  server.records.merge('workspaces/w2', { brindlemail: false })
  expect(await addDomain('gym.se', { wsId: 'w2' }, bo)).toEqual(refused('not_enabled'))

  // Bo calls these for `w1`, where an editor isn't allowed to manage the domain.
  const operations = ['add', 'check', 'remove'].map((what) => `${what}MailDomain`)
  for (const name of [...operations, 'setMailDomainAddress', 'sendMailDomainSteps']) {
    expect(await call(name, { domain: DOMAIN }, bo)).toMatchObject({ error: { status: 'PERMISSION_DENIED' } })
  }
})

test('the setup steps go to five people a day, and contain no text by the sender', async () => {
  server.records.merge(`users/${saga.uid}`, { locale: 'sv' })
  // The local part is text that a member chooses, so it serves to show that none of it reaches the
  // mail.
  await addDomain(DOMAIN, { localPart: 'kop-nu' })
  await waitUntilReady()
  const send = (to: string) => call('sendMailDomainSteps', { to })
  expect(await send('webb@byra')).toEqual(refused('steps_address'))
  expect(await send(' Webb@byra.se ')).toEqual(SUCCESS)
  const [mail] = server.outbox.list()
  expect(mail).toMatchObject({ to: 'webb@byra.se', subject: `DNS-poster för ${DOMAIN}` })
  expect(mail?.text).toContain(`._domainkey.${DOMAIN}\nKort namn: `)
  expect(JSON.stringify(mail)).not.toMatch(/saga|kop-nu/i)

  // An address with a plus tag counts as the same recipient. The four below complete the five of
  // the day.
  expect(await send('webb+2@byra.se')).toEqual(refused('steps_again'))
  for (const n of [2, 3, 4, 5]) expect(await send(`webb${n}@byra.se`)).toEqual(SUCCESS)
  expect(await send('webb6@byra.se')).toEqual(refused('steps_limit'))
  // A day later both limits have ended, even for the first address.
  server.clock.advance(DAY_MS)
  expect(await send('webb@byra.se')).toEqual(SUCCESS)
})

test('unfinished and invalid domain records are completed or removed', async () => {
  await addDomain()
  // The server stops right after the domain is added, and the setup has to be completed after the
  // restart.
  await server.stop()
  await server.start()
  await waitUntilReady()
  const path = (wsId: string) => `workspaces/${wsId}/mailDomains/odd`
  // Covers a local part with line breaks, which falls back to `hello`, a name that isn't a string,
  // a removal and a verified state for a domain of the other workspace, and fields of the wrong
  // type.
  const odd: [stored: object, becomes: object | undefined][] = [
    [
      { status: 'creating', domain: 'Gym.se', localPart: '\r\nBcc:' },
      { status: 'pending', localPart: 'hello' },
    ],
    [{ status: 'creating', domain: ['gym.se'] }, undefined],
    [{ status: 'removing', domain: DOMAIN }, undefined],
    [
      { status: 'verified', sending: true, domain: DOMAIN },
      { status: 'failed', blockers: ['identity_taken'] },
    ],
    [
      { status: 7, domain: 'gym.se', lastCheckedAt: 'now', dkimTokens: 'a' },
      { status: 'pending', domain: 'gym.se' },
    ],
  ]
  for (const [stored, after] of odd) {
    server.records.set(path('w2'), { ...stored })
    await waitForDomain(after, 'w2')
    // The next case needs an empty collection, because `waitForDomain` expects a single domain.
    server.records.remove(path('w2'))
  }
  // The invalid records of the second workspace do not take the domain from the first one.
  expect(await addDomain(DOMAIN, { wsId: 'w2' }, bo)).toEqual(refused('taken'))
  await call('deleteWorkspace', { confirmName: 'Salong Saga' })
  expect(await addDomain(DOMAIN, { wsId: 'w2' }, bo)).toEqual(SUCCESS)
  // The deletion of the first workspace has to finish before the claim is read. It must not take
  // away the claim that the second one has made meanwhile.
  await vi.waitFor(() => expect(server.records.list('localDeletions')).toEqual([]), 5000)
  expect(server.records.get(`localMailDomains/${DOMAIN}`)).toEqual({ workspace: 'workspaces/w2' })
}, 30_000)
