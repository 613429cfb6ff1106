/*
 * Runs the public sign-up forms end to end against a test server: a form is posted over HTTP, the
 * confirmation link is taken from the outbox, and an answer is posted to that link. Before each
 * test, the setup makes an active sender, one tag and a new form in workspace `w1`, and the
 * helpers read the current form, contacts and mails on every call. Some tests call `submitSignUp`
 * directly, to sign up many addresses or to act for another workspace. Time passes by advancing
 * the server's clock, which matters for double clicks and for the limits per hour and day.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { DAY_MS, MINUTE_MS } from '../../../../shared/durations.ts'
import type { MailForm } from '../../../../shared/mail/mailForm.ts'
import type { RecordData } from '../../../documents/records.ts'
import { addPerson, addWorkspace } from '../../../testPeople.ts'
import { refusal } from '../../../testRefusal.ts'
import { openSalon } from '../../../testSalon.ts'
import { addressConsentPath, findAddressConsent } from '../../inbox/addressConsent.ts'
import { askForConsent } from '../../inbox/emailConsent.ts'
import { AddressBook } from '../sending/addressBook.ts'
import { getMergeTagValues } from '../sending/getMergeTagValues.ts'
import { type FoundForm, findForm } from './publicForms.ts'
import { submitSignUp } from './submitSignUp.ts'

vi.setConfig({ testTimeout: 20_000 })

const { server, saga } = openSalon({ owner: 'saga' })
/**
 * Set again before each test. The helpers below read it when they are called, so they refer to the
 * form of the running test.
 */
let formId: string

beforeEach(async () => {
  const sender = { handle: 'saga', fromName: 'Salong Saga', replyTo: 'hej@salong.se' }
  server.records.set('workspaces/w1/mailSettings/sender', { ...sender, tenantName: 'w1', status: 'active' })
  server.records.set('workspaces/w1/tags/vip', { name: 'VIP' })
  const { result } = await server.call('createMailForm', { wsId: 'w1', settings: { name: 'Shop' } }, saga)
  formId = (result as { formId: string }).formId
  // No tag record `gone` exists. The tests expect contacts to get only `vip`.
  await update({ askName: true, tagIds: ['vip', 'gone'], reward: 'Code <b>SAGA10</b>' })
})

const update = (settings: object) => server.call('updateMailForm', { wsId: 'w1', formId, settings }, saga)
const form = () => server.records.get(`workspaces/w1/mailForms/${formId}`) as unknown as MailForm
const contacts = () => server.records.list('workspaces/w1/conversations')
const mails = () => server.outbox.list()
/**
 * The outbox lists the newest mail first, so index 0 is the link of the latest sign-up and index 1
 * that of the one before. Without such a mail, the result is an empty string.
 */
const getMailLink = (index = 0) => mails()[index]?.link?.url ?? ''

const SAME_ORIGIN = { 'Sec-Fetch-Site': 'same-origin' }

/**
 * Redirects are not followed, so that tests can see the status 303 and the `Location` header of an
 * accepted sign-up. The default header marks the post as coming from the form's own page. Without
 * it, the server shows the form again instead of signing up.
 */
const post = (url: string, fields: Record<string, string>, headers: Record<string, string> = SAME_ORIGIN) =>
  fetch(url, { method: 'POST', headers, body: new URLSearchParams(fields), redirect: 'manual' })

const getFormUrl = () => `${server.origin}/f/${form().code}`
const signUp = (email: string, first_name = '') => post(getFormUrl(), { email, first_name })
const pageAt = async (url: string) => (await fetch(url)).text()

test('a new address becomes a contact at once, but gets e-mails and the reward only after it confirms', async () => {
  await signUp('Ida@Exempel.se', 'ida och lars lind')
  const contact = {
    platform: 'email',
    source: { type: 'form' },
    email: 'ida@exempel.se',
    emailSource: 'form',
    emailConsent: { status: 'pending' },
    participant: { name: 'ida och lars lind' },
    fields: { first_name: 'ida och lars lind' },
    tags: ['vip'],
  }
  // The stored consent also has a date, so any value passes here. The pending status is checked
  // further down.
  expect(contacts()).toEqual([expect.objectContaining({ ...contact, emailConsent: expect.anything() })])
  expect(mails()).toMatchObject([
    {
      to: 'ida@exempel.se',
      from: '"Salong Saga" <saga-confirm@mail.brindlemark.com>',
      replyTo: 'hej@salong.se',
    },
  ])

  // A stranger may type a wrong name, and a variant of Ida's address.
  await signUp('ida+shop@exempel.se', 'Klicka Nu')
  // The variant with `+shop` counts as a sign-up and gets its own mail, but makes no second
  // contact, because the address is recognised as Ida's.
  expect([contacts().length, mails().length, form().submitted]).toEqual([1, 2, 2])
  // Index 1 is Ida's own, older mail. Merely opening its page must not confirm anything, because
  // mail programs may fetch links on their own.
  const page = await pageAt(getMailLink(1))
  expect(page).toContain('name="first_name"')
  expect(page).not.toContain('SAGA10')
  expect(contacts()).toMatchObject([{ emailConsent: { status: 'pending' } }])

  await post(getMailLink(1), { answer: 'confirmed', first_name: 'Ida Ek' })
  const confirmed = { email: 'ida@exempel.se', emailConsent: { status: 'confirmed' }, tags: ['vip'] }
  expect(contacts()).toMatchObject([{ ...confirmed, fields: { first_name: 'Ida Ek' } }])
  // The reward appears only now, with its markup shown as text.
  expect(await pageAt(getMailLink(1))).toContain('Code &lt;b&gt;SAGA10&lt;/b&gt;')
  const [before] = contacts()
  // Confirming a second time without a name must neither clear the name nor touch the contact.
  await post(getMailLink(1), { answer: 'confirmed' })
  expect(contacts()).toEqual([before])
})

test('a confirmation starts the welcome e-mail once, and again only after another sign-up', async () => {
  const content = { subject: 'Välkommen', blocks: [{ id: 't1', type: 'text', paras: [[{ t: 'Hej!' }]] }] }
  await server.call('createFormWelcome', { wsId: 'w1', formId, content, name: 'Welcome' }, saga)
  const path = `workspaces/w1/mailSequences/${form().welcome?.sequenceId}`
  // Activates the sequence directly in its record, so that confirmations can enrol people.
  server.records.merge(path, { status: 'active', startedAt: new Date() })
  const joined = () => server.records.get<{ stats?: { enrolled: number } }>(path)?.stats?.enrolled ?? 0

  await signUp('ida@exempel.se')
  // A minute is well beyond the three seconds of a double click, so the second sign-up sends a
  // second mail.
  server.clock.advance(MINUTE_MS)
  await signUp('ida@exempel.se')
  expect(joined()).toBe(0)
  // Both mails link to the same sign-up record, since the address and the form are the same. Two
  // confirmations therefore enrol Ida once.
  for (const { link } of mails()) await post(link?.url ?? '', { answer: 'confirmed' })
  expect(joined()).toBe(1)

  server.clock.advance(31 * DAY_MS)
  // Changing the answer back and forth on an old link doesn't start the welcome e-mail again. The
  // count stays at 1 until a new sign-up opens the question anew, and the next confirmation makes
  // it 2.
  await post(getMailLink(), { answer: 'unsubscribed' })
  await post(getMailLink(), { answer: 'confirmed' })
  expect(joined()).toBe(1)
  await signUp('ida@exempel.se')
  await post(getMailLink(), { answer: 'confirmed' })
  expect(joined()).toBe(2)

  // People who signed up before the form was deleted still get the welcome e-mail.
  await signUp('bo@exempel.se')
  await server.call('deleteMailForm', { wsId: 'w1', formId }, saga)
  await post(getMailLink(), { answer: 'confirmed' })
  expect(joined()).toBe(3)
})

test('a form does not reveal known addresses, and their contacts stay unchanged until they answer', async () => {
  const [workspace, at] = ['workspaces/w1', new Date()]
  // One address for each state that a stranger could try to find out: confirmed, unsubscribed,
  // blocked, known without any consent, and deleted after unsubscribing.
  const known = {
    yes: { email: 'yes@exempel.se', emailConsent: { status: 'confirmed' } },
    no: { email: 'no@exempel.se', emailConsent: { status: 'unsubscribed' } },
    back: { email: 'back@exempel.se', emailConsent: { status: 'confirmed', blocked: true } },
    bare: { email: 'bare@exempel.se', platform: 'instagram', participant: { name: 'Bo' } },
    gone: { email: 'gone@exempel.se', emailConsent: { status: 'unsubscribed' } },
  }
  for (const [id, data] of Object.entries(known)) {
    server.records.set(`${workspace}/conversations/${id}`, { platform: 'email', createdAt: at, ...data })
  }
  // Deletes the contact through the server, not just its record. The address is still known by its
  // consent afterwards, so signing it up makes no new contact before the person confirms.
  await server.call('deleteContact', { wsId: 'w1', conversationId: 'gone' }, saga)
  const before = contacts()

  const answers = await Promise.all(
    [...Object.keys(known), 'new'].map(async (name) => {
      const { status, headers } = await signUp(`${name}@exempel.se`, 'Klicka')
      return [status, headers.get('Location')]
    }),
  )
  // All six answers, with status and redirect target, must be the same, or the form would tell who
  // is a customer.
  expect(new Set(answers.map(String)).size).toBe(1)
  expect(contacts().filter(({ email }) => email !== 'new@exempel.se')).toEqual(before)
  const sent = mails()
  // Only the blocked address `back` gets no mail. The other five get the same subject and text, so
  // the mail doesn't tell known from new addresses either.
  expect(sent.map(({ to }) => to.split('@')[0]).sort()).toEqual(['bare', 'gone', 'new', 'no', 'yes'])
  expect(new Set(sent.map(({ subject, text }) => subject + text)).size).toBe(1)

  const linkOf = (name: string) => sent.find(({ to }) => to.startsWith(name))?.link?.url ?? ''
  for (const name of ['bare', 'gone', 'no']) {
    await post(linkOf(name), { answer: 'confirmed', first_name: 'Bosse' })
  }
  await post(linkOf('yes'), { answer: 'unsubscribed' })
  // `gone` is listed again, because its confirmation created a contact anew.
  expect(
    Object.fromEntries(contacts().map(({ email, emailConsent }) => [email, emailConsent])),
  ).toMatchObject({
    'bare@exempel.se': { status: 'confirmed' },
    'gone@exempel.se': { status: 'confirmed' },
    'no@exempel.se': { status: 'confirmed' },
    'yes@exempel.se': { status: 'unsubscribed' },
  })
  // The Instagram contact keeps the name `Bo` from its own platform. The name typed on the
  // confirmation page goes only to the field, and the tag of the form is added.
  expect(server.records.get(`${workspace}/conversations/bare`)).toMatchObject({
    participant: { name: 'Bo' },
    fields: { first_name: 'Bosse' },
    tags: ['vip'],
  })
})

test('whoever signs up keeps their name and tags, and may correct the name when they confirm', async () => {
  const contactOf = (email: string) => contacts().find((contact) => contact.email === email)
  await signUp('ida@exempel.se', 'anna och lars lind')
  const named = {
    participant: { name: 'anna och lars lind' },
    fields: { first_name: 'anna och lars lind' },
    tags: ['vip'],
  }
  expect(contactOf('ida@exempel.se')).toMatchObject({ ...named, emailConsent: { status: 'pending' } })
  await post(getMailLink(), { answer: 'unsubscribed' })
  // After a refusal, the page doesn't ask for the name again.
  await post(getMailLink(), { answer: 'confirmed' })
  expect(contactOf('ida@exempel.se')).toMatchObject({ ...named, emailConsent: { status: 'confirmed' } })

  // For a contact that came from the form, the corrected name replaces both the shown name and the
  // field, unlike for the Instagram contact in the test above.
  await signUp('bo@exempel.se', 'Boo')
  await post(getMailLink(), { answer: 'confirmed', first_name: 'Bo' })
  expect(contactOf('bo@exempel.se')).toMatchObject({
    participant: { name: 'Bo' },
    fields: { first_name: 'Bo' },
  })
})

test('a chat contact that only typed an address does not count for its mailbox, and learns nothing', async () => {
  const automation = 'workspaces/w1/mailSequences/s1'
  const trigger = { type: 'tag', tagId: 'wedding' }
  const running = {
    status: 'active',
    startedAt: new Date(),
    trigger,
    stopTagId: 'booked',
    steps: [{ id: 'a' }],
  }
  server.records.set(automation, running)
  const mallory = 'workspaces/w1/conversations/mallory'
  // `isClaim` marks an address that was only typed in a chat. Such a contact must not be treated
  // as the owner of the mailbox.
  const typed = { platform: 'instagram', email: 'eva@exempel.se', isClaim: true, tags: ['wedding'] }
  server.records.set(mallory, { ...typed, fields: { first_name: 'Dumma gris' } })
  await signUp('eva@exempel.se')
  const own = getMailLink()
  await post(own, { answer: 'confirmed', first_name: 'Eva' })
  // Eva's confirmation leaves the chat contact alone: it gets neither her name nor the tag of the
  // form. She has a contact of her own instead.
  expect(server.records.get(mallory)).toMatchObject({
    tags: ['wedding'],
    fields: { first_name: 'Dumma gris' },
  })
  const eva = contacts().find(({ platform }) => platform === 'email')
  expect(eva).toMatchObject({ fields: { first_name: 'Eva' }, tags: ['vip'] })

  const joined = () => server.records.list<{ status: string }>(`${automation}/enrollments`)
  // Mallory typed Eva's address in a chat. The mail that Eva gets lets her say that it was not her.
  askForConsent(server, 'workspaces/w1', 'eva@exempel.se', 'mallory')
  const asked = getMailLink()
  expect(await pageAt(asked)).toContain('Instagram')
  // The answer takes the address away from the chat contact, but Eva's own consent stays
  // confirmed.
  await post(asked, { answer: 'stranger' })
  expect(server.records.get(mallory)).not.toHaveProperty('email')
  expect(contacts().find(({ id }) => id === eva?.id)).toMatchObject({ emailConsent: { status: 'confirmed' } })
  // Restores the claim, so that the next steps run with two contacts for one address.
  server.records.merge(mallory, { email: 'eva@exempel.se', isClaim: true })
  for (const answer of ['unsubscribed', 'confirmed']) await post(own, { answer })
  // Removing the tag and adding it again would trigger the automation, if the claim counted. No
  // enrolment may follow, although the mailbox itself has confirmed.
  server.records.merge(mallory, { tags: [] })
  server.records.merge(mallory, { tags: ['wedding'] })
  expect(joined()).toEqual([])
  server.records.merge(`workspaces/w1/conversations/${eva?.id}`, { tags: ['wedding'] })
  // The chat contact gets the tag that stops the automation and then another address. Neither may
  // end the enrolment that Eva's own contact has started.
  server.records.merge(mallory, { tags: ['booked'], email: 'other@exempel.se' })
  expect(joined()).toMatchObject([{ status: 'active' }])
  // The name in the mail must come from Eva's contact. Otherwise the chat contact could put its
  // own words into mails to her.
  const person = new AddressBook(server, 'workspaces/w1').find(joined()[0]?.id ?? '')
  expect(person && getMergeTagValues(person, ['first_name'])).toEqual({ first_name: 'Eva' })
})

test('only the form’s own page signs up, and typed markup is escaped', async () => {
  await update({ heading: '<script>alert(1)</script>', button: '"><b>' })
  const typed = { email: '"><img src=x onerror=alert(1)>@x.se', first_name: 'Ida' }
  // A request from another site, one with a foreign `Origin` and one without either header are all
  // turned down. The page comes back with the typed values, which must not break out of their
  // attributes.
  for (const headers of [{ 'Sec-Fetch-Site': 'cross-site' }, { Origin: 'https://shop.se' }, {}]) {
    const page = await (await post(getFormUrl(), typed, headers as Record<string, string>)).text()
    expect(page).toContain('value="Ida"')
    expect(page).not.toMatch(/<script|<img|"><b>/)
  }
  // An address without a top-level domain is refused, and stays in its field for correction.
  const refused = await (await signUp('ida@exempel')).text()
  expect(refused).toContain('value="ida@exempel" aria-invalid="true"')
  expect(contacts()).toEqual([])

  // Older browsers send only the `Origin` header.
  const { status } = await post(getFormUrl(), { email: 'ida@exempel.se' }, { Origin: server.origin })
  expect([status, contacts().length]).toEqual([303, 1])
})

test('a mailbox gets three mails a day from all businesses together, and one for a double click', async () => {
  // The second request falls within the three seconds of a double click: it is accepted, but sends
  // nothing.
  await Promise.all([signUp('ida@gmail.com'), signUp('ida@gmail.com')])
  expect(mails()).toHaveLength(1)
  const found = findForm(server.records, form().code) as FoundForm
  addWorkspace(server, 'gym', { owner: saga })
  // Signs up for another workspace without building a form there, to show that the daily limit
  // belongs to the mailbox and not to one business.
  const elsewhere = { ...found, workspace: 'workspaces/gym' }
  expect(submitSignUp(server, elsewhere, { email: 'i.da@gmail.com', firstName: '' }, 'sv')).toBe('accepted')
  expect((await signUp('ida+1@gmail.com')).headers.get('Location')).toMatch(/\?sent$/)
  expect(await (await signUp('ida@googlemail.com')).text()).toContain('anmäl dig igen i morgon')
  expect(mails()).toHaveLength(3)
  server.clock.advance(DAY_MS)
  await signUp('ida@gmail.com')
  expect(mails()).toHaveLength(4)
})

test('a form does not reveal which addresses bounce', async () => {
  const [blocked, free] = ['bo@exempel.se', 'siv@exempel.se']
  server.records.set(addressConsentPath('workspaces/w1', blocked), { blocked: true })
  const answersTo = async (email: string) => {
    const answers: number[] = []
    // Four attempts go one past the daily limit of three mails. A blocked address must reach the
    // limit at the same attempt as a free one, even though it gets no mail. The minute between
    // them keeps them from passing as double clicks.
    for (let times = 0; times < 4; times++) {
      answers.push((await signUp(email)).status)
      server.clock.advance(MINUTE_MS)
    }
    return answers
  }
  expect(await answersTo(blocked)).toEqual(await answersTo(free))
  expect(mails().filter(({ to }) => to === blocked)).toEqual([])
})

test('a form closes after too many sign-ups within an hour', async () => {
  const found = findForm(server.records, form().code) as FoundForm
  const press = (_: unknown, index: number) =>
    submitSignUp(server, found, { email: `p${index}@exempel.se`, firstName: '' }, 'sv')
  // Each call uses a different address, so that only the hourly limit of the form can apply.
  expect(new Set(Array.from({ length: 800 }, press))).toEqual(new Set(['accepted']))
  // The 800th sign-up is still accepted and leaves the form open. Only the next one closes it, and
  // makes no contact.
  expect([form().enabled, contacts().length]).toEqual([true, 800])

  await signUp('ida@exempel.se')
  expect(form()).toMatchObject({ enabled: false, disabledReason: 'flood' })
  expect(await pageAt(getFormUrl())).toContain('Formuläret är stängt')
  // Opening the form again clears the reason and lets people sign up at once, without waiting for
  // the hour to end.
  await update({ enabled: true })
  expect(form().disabledReason).toBeUndefined()
  await signUp('ida@exempel.se')
  expect(contacts()).toHaveLength(801)
})

test('a closed form says so in the language of its business, and signs up nobody', async () => {
  // Each entry closes the form in one way and then undoes it, so that the next entry is tested on
  // its own. The form still has to work after the last one.
  const closings: [path: string, closed: RecordData, open: RecordData][] = [
    ['', { suspended: true }, { suspended: false }],
    ['', { brindlemail: false }, { brindlemail: true }],
    ['/mailSettings/sender', { status: 'review' }, { status: 'active' }],
    ['/mailSettings/sender', { tenantName: '' }, { tenantName: 'w1' }],
    [`/mailForms/${formId}`, { enabled: false }, { enabled: true }],
  ]
  for (const [path, closed, open] of closings) {
    server.records.merge(`workspaces/w1${path}`, closed)
    const page = await (await signUp('ida@exempel.se')).text()
    expect(page).toContain('Formuläret är stängt')
    server.records.merge(`workspaces/w1${path}`, open)
  }
  const url = getFormUrl()
  expect(await pageAt(url)).toContain('Anmäl mig')
  await server.call('deleteMailForm', { wsId: 'w1', formId }, saga)
  // Deleting the form twice is not an error.
  expect(await server.call('deleteMailForm', { wsId: 'w1', formId }, saga)).not.toHaveProperty('error')
  // A deleted form no longer leads to a business and its language, so the visitor's browser
  // decides. Finnish is passed over, `de-CH` gives German, and English follows it on the page.
  const gone = await fetch(url, { headers: { 'Accept-Language': 'fi, de-CH;q=0.9, sv;q=0.8' } })
  expect([gone.status, await gone.text()]).toEqual([404, expect.stringMatching(/geschlossen.*closed/s)])
  expect(contacts()).toEqual([])
})

test('the forms of a suspended business are closed, but people can still unsubscribe', async () => {
  await signUp('ida@exempel.se')
  await signUp('bo@exempel.se')
  // Bo signed up last, so his mail comes first.
  const [bo, ida] = [getMailLink(), getMailLink(1)]
  await post(ida, { answer: 'confirmed' })
  server.records.merge('workspaces/w1', { suspended: true })
  expect(await pageAt(`${getFormUrl()}?sent`)).toContain('Formuläret är stängt')
  // Bo has not answered yet, so his link stops working. Ida has confirmed: she loses sight of the
  // reward, but must still be able to unsubscribe.
  expect(await pageAt(bo)).toContain('no longer works')
  expect(await pageAt(ida)).not.toContain('SAGA10')
  await post(ida, { answer: 'unsubscribed' })
  expect(await pageAt(ida)).not.toContain('<button')
  expect(findAddressConsent(server, 'workspaces/w1', 'ida@exempel.se').status).toBe('unsubscribed')
})

test('a deleted workspace leaves no form behind', async () => {
  addWorkspace(server, 'w2', { owner: saga })
  await server.call('createMailForm', { wsId: 'w2', settings: { name: 'Shop' } }, saga)
  // These records lie outside the path of the workspace, so deleting everything below that path
  // would miss them. They are found by the form path that they hold.
  const left = () =>
    server.records
      .list<{ form: string }>('localMailForms')
      .filter(({ form }) => form.startsWith('workspaces/w2/'))
  expect(left()).toHaveLength(1)
  await server.call('deleteWorkspace', { wsId: 'w2', confirmName: 'Salong Saga' }, saga)
  // The records may disappear only after the call has answered, so this waits for it.
  await vi.waitFor(() => expect(left()).toEqual([]))
})

test('a sign-up is deleted with its contact', async () => {
  const signUps = () => server.records.list('workspaces/w1/signUps')
  await signUp('ida@exempel.se')
  const [ida] = contacts()
  await server.call('deleteContact', { wsId: 'w1', conversationId: ida?.id }, saga)
  expect(signUps()).toEqual([])
  // The link is bound to the sign-up record, so an old mail can't bring a deleted contact back.
  expect(await pageAt(getMailLink())).toContain('no longer works')
})

test('only editors can change a form, and only its known fields', async () => {
  const bo = addPerson(server, `bo${server.clock.now()}@gym.se`)
  server.records.set(`workspaces/w1/members/${bo.uid}`, { role: 'viewer' })
  expect(await server.call('deleteMailForm', { wsId: 'w1', formId }, bo)).toEqual(
    refusal('PERMISSION_DENIED', /role/),
  )
  const before = form()
  // The stored form has already lost the tag `gone`, which the setup tried to save.
  expect(before).toMatchObject({ tagIds: ['vip'], code: expect.stringMatching(/^[a-z0-9]{12}$/) })
  // Fields that the server sets itself, a heading of 81 characters, values of the wrong type, and
  // no settings at all. They all get the same refusal, while a blank name gets one of its own.
  const faults = [
    { code: 'x' },
    { submitted: 5 },
    { heading: 'x'.repeat(81) },
    { askName: 'yes' },
    { enabled: 1 },
    { tagIds: 'vip' },
    null,
  ]
  for (const settings of faults) {
    expect(await update(settings as object)).toEqual(refusal('INVALID_ARGUMENT', /cannot be set/))
  }
  expect(await update({ name: ' ' })).toEqual(refusal('FAILED_PRECONDITION', /name/))
  // Pairs of a setting and the sentence that the refusal must quote. A soft hyphen inside a word
  // doesn't hide it, only the offending sentence of a longer text is quoted, and a line break is
  // quoted as a space.
  const phishing = [
    [{ heading: 'Ange ditt l\u00adösenord' }, 'Ange ditt l\u00adösenord'],
    [{ nameLabel: 'Enter your password' }, 'Enter your password'],
    [{ reward: 'Thank you! Your account will be closed. See you soon.' }, 'Your account will be closed.'],
    [{ text: 'Enter your\npassword' }, 'Enter your password'],
  ] as const
  for (const [settings, sentence] of phishing) {
    expect(await update(settings)).toEqual(
      refusal('FAILED_PRECONDITION', new RegExp(`^“${sentence}” reads as if it asks for passwords`)),
    )
  }
  // None of the refused calls may have saved anything, not even in part.
  expect(form()).toEqual(before)
})
