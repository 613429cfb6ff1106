/*
 * Runs the operations on posts, the client's review page and the evergreen and AI calls against
 * one local server, and checks the answers, the stored records, the pages and the outbox. `call`
 * sends an operation as a member of workspace `w1` unless told otherwise, and `post` reads a
 * stored post back. The review tests take the `url` that `createReview` returns and fetch it as
 * the client would, without signing in. The tests run in order on the same server, so records,
 * mails and clock shifts carry over unless a test undoes them.
 */
import { expect, test, vi } from 'vitest'
import { DAY_MS } from '../../../shared/durations.ts'
import { newTarget, type Post } from '../../../shared/posts/post.ts'
import { addPerson, addWorkspace } from '../../testPeople.ts'
import { refusal } from '../../testRefusal.ts'
import { openSalon } from '../../testSalon.ts'
import { buildLeaveWrites } from '../workspaces/memberships.ts'

const { server, saga, ove } = openSalon(
  { editor: 'saga', viewer: 'ove' },
  { channels: { c1: 'facebook' }, scope: 'file' },
)

/**
 * `data` is spread after `wsId`, so a test can aim at another workspace, as the one with `w2`
 * does.
 */
const call = (name: string, data = {}, caller = saga) => server.call(name, { wsId: 'w1', ...data }, caller)
/**
 * The cast hides that a missing record gives no post, so a test must store the post before it
 * reads a field of it.
 */
const post = (id: string) => server.records.get<Post>(`workspaces/w1/posts/${id}`) as Post

test('only editors can publish, request reviews or use the AI', async () => {
  for (const name of [
    'publishNow',
    'createReview',
    'setPostEvergreen',
    'aiCompose',
    'deleteMedia',
    'proposePlan',
  ]) {
    // One object serves all six calls. No test has stored `p1` yet, so a refusal about the role
    // also shows that the role is checked before the post is looked up.
    const data = { postId: 'p1', clientName: 'Eva', brief: 'a', mediaId: 'm1' }
    expect(await call(name, data, ove)).toEqual(refusal('PERMISSION_DENIED', /role/))
  }
})

test('a client can answer a review request for thirty days', async () => {
  // The tags in the text let the test see that the page escapes what a member has written.
  server.records.set('workspaces/w1/posts/p1', { status: 'draft', baseText: '<b>Nya tider</b>' })
  // A published post can't be reviewed, so `createReview` leaves `p2` out of the request. That is
  // why the mail speaks of 2 posts although three ids were sent.
  server.records.set('workspaces/w1/posts/p2', { status: 'published' })
  const scheduledAt = new Date('2030-01-04T09:00Z')
  server.records.set('workspaces/w1/posts/p3', { status: 'scheduled', scheduledAt, baseText: 'Rea' })
  const request = {
    postIds: ['p1', 'p2', 'p3'],
    clientName: 'Eva',
    clientEmail: 'eva@kund.se',
    message: 'Hej!',
  }
  const { result } = (await call('createReview', request)) as { result: { url: string; emailed: boolean } }
  expect(result.emailed).toBe(true)
  expect(server.outbox.list()[0]).toMatchObject({
    to: 'eva@kund.se',
    subject: expect.stringContaining('vill att du tittar på 2 inlägg'),
    link: { label: 'Titta på inläggen', url: result.url },
  })
  expect([post('p1').review?.state, post('p2').review]).toEqual(['pending', undefined])

  const page = await (await fetch(result.url)).text()
  expect(page).toContain('&lt;b&gt;Nya tider')
  // 09:00 UTC is 10:00 in Stockholm in January. There is only one match because the draft `p1` has
  // no time and so gets no heading.
  expect(page.match(/(?:Går ut|Planerat)[^<]*/g)).toEqual(['Går ut fredag 4 januari kl. 10:00'])
  // Sends no `seen` field, so the server dates the answer to the moment when it arrives.
  const answer = (text: string, notes: Record<string, string> = {}) =>
    fetch(result.url, { method: 'POST', body: new URLSearchParams({ answer: text, ...notes }) })
  await answer('changes p1', { 'note p1': 'Byt bild' })
  // The request doesn't contain `p2`, so this press stores nothing and mails nobody. The mail
  // about `p1` therefore stays the newest, which is the first in the list.
  await answer('approved p2')
  expect(post('p1').review).toMatchObject({ state: 'changes', clientName: 'Eva', note: 'Byt bild' })
  expect(post('p2').review).toBeUndefined()
  expect(server.outbox.list()[0]).toMatchObject({
    to: 'saga@salong.se',
    subject: 'Eva vill ändra något i ett inlägg',
    text: 'Byt bild',
  })

  // `p3` is scheduled, and asking for changes doesn't stop it. The mail must therefore add when
  // the post goes out, after the client's note.
  await answer('changes p3', { 'note p3': 'Fel pris' })
  expect(server.outbox.list()[0]?.text).toBe(
    'Fel pris\n\nInlägget går ut fredag 4 januari kl. 10:00 om ingen stoppar det.',
  )

  // While the workspace is suspended, the handler turns the request away before it reads the form,
  // so `p1` keeps the state `changes`.
  server.records.merge('workspaces/w1', { suspended: true })
  await answer('approved p1')
  server.records.merge('workspaces/w1', { suspended: false })
  server.clock.advance(31 * DAY_MS)
  await answer('p1', { answer: 'approved' })
  expect(post('p1').review?.state).toBe('changes')
  // Turns the shared clock back, since the following tests count on links that have not expired.
  server.clock.advance(-31 * DAY_MS)
})

test('a client sees equal versions of a post once, and all others', async () => {
  for (const id of ['m1', 'm2'])
    server.records.set(`workspaces/w1/media/${id}`, { kind: 'image', urls: { full: `/${id}.jpg` } })
  // Each entry changes one field that the client can see, so each must appear as a version of its
  // own.
  const own = [
    { text: 'Rea!' },
    { hashtags: ['rea'] },
    { mediaIds: ['m2'] },
    { title: 'Rea' },
    { link: 'https://salong.se/rea' },
    { firstComment: 'Boka här' },
  ]
  const platforms = ['facebook', 'instagram', 'threads']
  // Makes eight targets, `c1` to `c8`. The first two are equal to the client: one inherits
  // everything, and the other has an empty link, which `versionKey` replaces with the link of the
  // post.
  const targets = [{}, { link: '' }, ...own].map((target, index) => ({
    platform: platforms[index % 3],
    ...target,
  }))
  server.records.set('workspaces/w1/posts/p9', {
    status: 'draft',
    baseText: 'Nya tider',
    link: 'https://salong.se/tider',
    mediaIds: ['m1'],
    targets: Object.fromEntries(targets.map((target, index) => [`c${index + 1}`, target])),
  })
  const { result } = await call('createReview', { postIds: ['p9'], clientName: 'Eva' })
  const page = await (await fetch((result as { url: string }).url)).text()
  // Eight targets give 1 + 6 = 7 versions, each with one picture and one link.
  expect(page.match(/<img/g)).toHaveLength(1 + own.length)
  expect(page.match(/>https:[^<]*/g)).toHaveLength(1 + own.length)
  // All eight platform names must still appear, because a version that is shown once lists every
  // channel that gets it.
  expect(page.match(/Facebook|Instagram|Threads/g)).toHaveLength(targets.length)
})

test('a request for a review of too many posts is refused before they are looked up', async () => {
  const read = vi.spyOn(server.records, 'readIn')
  // The ids include `p1` and `p3`, which can be reviewed, so the refusal comes from the number of
  // ids and not from a lack of posts.
  const postIds = Array.from({ length: 1000 }, (_, id) => `p${id}`)
  expect(await call('createReview', { postIds, clientName: 'Eva' })).toEqual(
    refusal('INVALID_ARGUMENT', /1 to 30/),
  )
  // `createReview` cuts the list to 30 ids before it reads any post. Without that cut, there would
  // be a read for each of the 1000 ids.
  expect(read.mock.calls.length).toBeLessThan(100)
  // The spy sits on the shared server, so it has to be removed before the next test.
  read.mockRestore()
})

test('a review request that is retried after a lost answer is mailed once', async () => {
  for (const id of ['p5', 'p6']) server.records.set(`workspaces/w1/posts/${id}`, { status: 'draft' })
  // The `attemptId` stays the same in every call, so only the list of posts decides whether a call
  // counts as a retry.
  const ask = (...postIds: string[]) =>
    call('createReview', { postIds, clientName: 'Eva', clientEmail: 'eva@kund.se', attemptId: 'a1' })
  const mails = () => server.outbox.list().filter(({ to }) => to === 'eva@kund.se').length
  // An earlier test has already mailed this address, so the test compares with the count at its
  // start.
  const before = mails()
  // Both calls finish before the first page is fetched. The second link must not end the first,
  // since the client may hold either.
  for (const { result } of [await ask('p5'), await ask('p5')]) {
    const page = await fetch((result as { url: string }).url)
    expect(await page.text()).not.toContain('no longer works')
  }
  expect(mails()).toBe(before + 1)
  const answered = { state: 'changes', note: 'Fel pris!' }
  server.records.merge('workspaces/w1/posts/p5', { review: answered })
  // A retry returns before any post is written. Otherwise the client's answer would be reset to
  // `pending`.
  await ask('p5')
  expect(post('p5').review).toMatchObject(answered)
  expect(mails()).toBe(before + 1)
  // The post ids are part of the hash that names the request, so another list is a new request and
  // gets its own mail.
  await ask('p5', 'p6')
  expect(mails()).toBe(before + 2)
  server.records.merge('workspaces/w1/posts/p5', { status: 'published' })
  // `p5` is published now and can't be reviewed, but the hash is built from the ids as sent and
  // not from those that remain. The call is thus still recognized as a retry.
  await ask('p5', 'p6')
  expect(mails()).toBe(before + 2)
})

test('a client can comment on several posts in any order without losing a note', async () => {
  for (const id of ['p7', 'p8'])
    server.records.set(`workspaces/w1/posts/${id}`, { status: 'draft', baseText: id })
  const { result } = await call('createReview', { postIds: ['p7', 'p8'], clientName: 'Eva' })
  const { url } = result as { url: string }
  // `fetch` follows the redirect after the form is posted, so this returns the page as the client
  // sees it next.
  const press = async (answer: string, notes: Record<string, string> = {}) => {
    const response = await fetch(url, { method: 'POST', body: new URLSearchParams({ answer, ...notes }) })
    return response.text()
  }
  // Approves `p8` while a note on `p7` is still unsent. The note must come back in its text box,
  // escaped, and `p7` must stay unanswered.
  const page = await press('approved p8', { 'note p7': 'En annan <bild>', 'note p8': '' })
  expect(page).toContain('>En annan &lt;bild&gt;</textarea>')
  expect([post('p7').review?.state, post('p8').review?.state]).toEqual(['pending', 'approved'])

  // A note of only spaces is trimmed to nothing, so the request for changes isn't saved and the
  // page asks for a note.
  expect(await press('changes p7', { 'note p7': ' ', 'note p8': '' })).toContain('tryck en gång till')
  expect(post('p7').review?.state).toBe('pending')
  const last = await press('changes p7', { 'note p7': 'En annan bild', 'note p8': '' })
  expect(post('p7').review).toMatchObject({ state: 'changes', note: 'En annan bild' })
  // A note that has been sent belongs to the review of the post. It must not be offered again as
  // an unfinished one.
  expect(last).not.toContain('En annan bild</textarea>')
})

test('a member who has left the workspace gets no mail about answers to their review requests', async () => {
  const lena = addPerson(server, 'lena@salong.se')
  addWorkspace(server, 'w2', { owner: saga, editor: lena })
  server.records.set('workspaces/w2/posts/p1', { status: 'draft', baseText: 'Rea' })
  const request = { wsId: 'w2', postIds: ['p1'], clientName: 'Eva' }
  const { result } = await call('createReview', request, lena)
  // Lena leaves after the link was made, so the stored request still names her as the one who
  // asked.
  server.records.commit(buildLeaveWrites(server, lena.uid, ['w2']))
  const answer = new URLSearchParams({ answer: 'approved p1' })
  await fetch((result as { url: string }).url, { method: 'POST', body: answer })
  // The answer counts even if nobody is left to be told. Only the mail depends on the membership.
  expect(server.records.get('workspaces/w2/posts/p1')).toMatchObject({ review: { state: 'approved' } })
  expect(server.outbox.list().filter(({ to }) => to === lena.email)).toEqual([])
})

test('a client is told what has changed since their answer, and answers only to what they saw', async () => {
  const path = 'workspaces/w1/posts/p1'
  server.records.set('workspaces/w1/media/m1', { kind: 'image', status: 'ready' })
  const scheduledAt = new Date('2030-01-04T09:00Z')
  server.records.set(path, { status: 'scheduled', baseText: 'Rea', mediaIds: ['m1'], scheduledAt })
  const { result } = await call('createReview', { postIds: ['p1'], clientName: 'Eva' })
  const { url } = result as { url: string }
  const read = async () => (await fetch(url)).text()
  const change = (baseText: string) => {
    // The clock has to move, or the edit would carry the same time as the answer and not count as
    // later.
    server.clock.advance(60_000)
    server.records.merge(path, { baseText, updatedAt: new Date(server.clock.now()) })
  }
  const approve = async (page: string) => {
    // Sends back the time at which this very page was rendered, as the hidden field of the form
    // does in a browser.
    const seen = /name="seen" value="(\d+)"/.exec(page)?.[1] ?? ''
    await fetch(url, {
      method: 'POST',
      body: new URLSearchParams({ answer: 'approved p1', seen }),
    })
    return read()
  }
  expect(await approve(await read())).toContain('Du har godkänt inlägget.')

  change('Halva priset')
  const changed = await read()
  expect(changed).toContain('Inlägget har ändrats sedan du godkände det.')
  expect(changed).not.toContain('Du har godkänt')
  change('Gratis')
  // `changed` was rendered after the first edit but before the second. The approval is dated to
  // that page, so it is already outdated when it is stored.
  expect(await approve(changed)).toContain('Inlägget har ändrats sedan du godkände det.')
  expect(server.outbox.list()[0]?.text).toContain('Inlägget har ändrats sedan sidan öppnades.')
  expect(await approve(await read())).toContain('Du har godkänt inlägget.')

  server.records.remove('workspaces/w1/media/m1')
  const lacking = await read()
  expect(lacking).toContain('En bild eller video i inlägget har tagits bort.')
  expect(lacking).toContain('Går ut')
  // Undoes the two steps of 60,000 ms that `change` has taken.
  server.clock.advance(-120_000)
})

test('a workspace with an invalid time zone uses the default one', async () => {
  server.records.merge('workspaces/w1', { timezone: 5 })
  const settings = { enabled: true, days: [1], hour: 10, mode: 'publish' }
  expect(await call('saveEvergreenSettings', { settings })).toEqual({ result: null })
  // Puts back a valid zone, which the next test needs for its check of the local hour.
  server.records.merge('workspaces/w1', { timezone: 'Europe/Stockholm' })
})

test('an evergreen post is repeated on the chosen weekday', async () => {
  const old = { status: 'published', baseText: 'Boka nu', scheduledAt: new Date(Date.now() - 60 * DAY_MS) }
  server.records.set('workspaces/w1/posts/old', {
    ...old,
    targets: { c1: { ...newTarget({ platform: 'facebook' }), status: 'published' } },
  })
  await call('setPostEvergreen', { postId: 'old', on: true })
  // With all seven days chosen, the next run is at most about a day away, whatever day the test
  // runs on.
  const settings = { enabled: true, days: [0, 1, 2, 3, 4, 5, 6], hour: 10, mode: 'publish' }
  await call('saveEvergreenSettings', { settings })
  const stored = () => server.records.get('workspaces/w1/evergreen/settings')
  const { nextRunAt } = stored() as { nextRunAt: Date }
  const time = { hour: '2-digit', minute: '2-digit', timeZone: 'Europe/Stockholm' } as const
  // The hour in the settings is local to the workspace, so it is read in that zone and not in the
  // zone of the machine.
  expect(nextRunAt.toLocaleTimeString('sv', time)).toBe('10:00')

  server.clock.advance(DAY_MS)
  // The scheduler works on its own after the clock has moved, so the test has to wait for the
  // stored result.
  await vi.waitFor(() => expect(stored()).toMatchObject({ lastRun: { result: 'made' } }))
  const copy = server.records
    .list<Post>('workspaces/w1/posts')
    .find(({ evergreenOf }) => evergreenOf === 'old')
  // The copy starts with `pending` targets although those of the old post are `published`.
  // Otherwise nothing would be left to publish.
  expect(copy).toMatchObject({
    status: 'scheduled',
    source: 'evergreen',
    baseText: expect.stringMatching(/Boka nu/),
    targets: { c1: { status: 'pending' } },
  })
  expect(post('old').evergreen).toMatchObject({ on: true, count: 1 })
  // One counted call also shows that the `aiCompose` call that was refused in the first test was
  // not counted.
  expect(server.records.list('workspaces/w1/aiUsage')).toMatchObject([{ calls: 1 }])
})

test('a generated text fits its platform, and only `rationale` says that it was written without AI', async () => {
  const channels = [{ id: 'c1', platform: 'x', name: '' }]
  const { result } = await call('aiCompose', { brief: 'Vi har nya tider i veckan. '.repeat(30), channels })
  const { baseText, targets } = result as { baseText: string; targets: Record<string, { text: string }> }
  // Allows 164 to 234 characters in total. The brief repeats a sentence of 26 characters, so seven
  // of them (188) or eight (215) fit, and the text must end with a whole one.
  expect(targets.c1?.text).toMatch(/^Vi har .{150,220}veckan\.$/)
  expect(baseText).not.toContain('AI')
  expect(result).toMatchObject({ rationale: expect.stringContaining('without AI') })
})

test('a brief without a topic gives a ready-made text, and another one the next time', async () => {
  const compose = async (brief: string) =>
    ((await call('aiCompose', { brief, channels: [] })) as { result: { baseText: string } }).result.baseText
  const first = await compose('Skriv något kul')
  // Three letters in a row, of any alphabet, rule out a text that is empty or only punctuation.
  expect(first).toMatch(/\p{L}{3}/u)
  // The first text now exists as a post of the workspace, and the next one must not repeat it.
  server.records.set('workspaces/w1/posts/ready', { baseText: first, status: 'draft', createdAt: new Date() })
  expect(await compose('Skriv ett inlägg för Instagram')).not.toBe(first)
})

test('a rewritten text always differs, and a shorter one consists of whole sentences', async () => {
  const rewrite = (text: string, more = {}) => call('aiRewrite', { text, instruction: '', ...more })
  let text = 'Stängt i dag.'
  for (let times = 0; times < 3; times++) {
    const { result } = (await rewrite(text)) as { result: { text: string } }
    expect(result.text).toContain('Stängt i dag.')
    expect(result.text).not.toBe(text)
    // Feeds each result into the next call, so a rewrite must also differ from a text that was
    // itself rewritten.
    text = result.text
  }
  // The full stop in `kl. 18` doesn't end a sentence. A split there would leave half a sentence
  // behind.
  const long = 'Nya stolar. Kom och provsitt! Vi har öppet till kl. 18 i dag.'
  expect((await rewrite(long, { instruction: 'shorter' })).result).toMatchObject({
    text: 'Nya stolar. Vi har öppet till kl. 18 i dag.',
  })
  expect(await rewrite('Nya stolar.', { instruction: 'shorter' })).toEqual(
    refusal('FAILED_PRECONDITION', /nothing to change/),
  )
  // 28 times 10 characters, less the last space, makes 279. On a platform that allows 280, nothing
  // can be added.
  const full = 'nya tider '.repeat(28).trim()
  expect(await rewrite(full, { platform: 'x' })).toEqual(refusal('FAILED_PRECONDITION', /nothing to change/))
})

test('a review request that is retried after its link expired is mailed again', async () => {
  server.records.set('workspaces/w1/posts/p9', { status: 'draft' })
  const request = { postIds: ['p9'], clientName: 'Eva', clientEmail: 'sen@kund.se', attemptId: 'a9' }
  await call('createReview', request)
  // The link lasts thirty days. By now the call no longer counts as a retry, so it must send a
  // mail with a fresh link.
  server.clock.advance(31 * DAY_MS)
  const { result } = await call('createReview', request)
  const page = await fetch((result as { url: string }).url)
  expect(await page.text()).not.toContain('no longer works')
  expect(server.outbox.list().filter(({ to }) => to === 'sen@kund.se')).toHaveLength(2)
})
