/*
 * Tests pages through the server: operations are called as the owner of a workspace, and pages are
 * visited by URL as a visitor would. Where an operation can't easily produce a state, such as a
 * suspension or an unsafe link, the test writes the record directly. Time passes only where a test
 * advances the server's clock, which drives both the daily limit on addresses and the nightly
 * check. Background work is awaited by polling.
 */
import sharp from 'sharp'
import { beforeEach, expect, test, vi } from 'vitest'
import { DAY_MS } from '../../../shared/durations.ts'
import { setRecord } from '../../documents/records.ts'
import { buildLinkStateWrite } from '../../platforms/linkStates.ts'
import { addPerson, addWorkspace, type Person } from '../../testPeople.ts'
import { refusal } from '../../testRefusal.ts'
import { openSalon } from '../../testSalon.ts'
import { visit } from '../../testVisitor.ts'

/** The worker process that resizes images starts slowly on a busy machine. */
vi.setConfig({ testTimeout: 30_000 })

const { server, saga } = openSalon({ owner: 'saga' }, { wsId: 'salon' })
let bo: Person

// A second workspace with another owner, for the tests in which two workspaces want the same
// address.
beforeEach(() => {
  bo = addPerson(server, 'bo@gym.se')
  addWorkspace(server, 'gym', { owner: bo })
})

/**
 * `data` is spread last, so a test could replace the workspace id.
 */
const call = (name: string, data: object = {}) => server.call(name, { wsId: 'salon', ...data }, saga)
const claim = (handle: string) => call('setPagesHandle', { handle })
const taken = refusal('FAILED_PRECONDITION', /This address is taken/)
const EMPTY_ANSWER = { result: {} }

test('a workspace keeps its address and the five before it', async () => {
  const claimForGym = (handle: string) => server.call('setPagesHandle', { wsId: 'gym', handle }, bo)
  const name = (index: number) => `adress-${index}`
  expect(await claimForGym(name(0))).toEqual(EMPTY_ANSWER)
  expect(await claim(name(0))).toEqual(taken)
  // Nobody has claimed this handle. It is the validation that refuses it, with a text other than
  // that for a taken address.
  expect(await claim('paypal')).toEqual(refusal('FAILED_PRECONDITION', /not available/))

  // A day passes after each claim, so the daily limit isn't reached and the former handles have
  // distinct times. After the seventh claim `adress-7` is current, `adress-2` to `adress-6` are
  // kept, and `adress-1` has been given up.
  for (let index = 1; index <= 7; index++) {
    expect(await claim(name(index))).toEqual(EMPTY_ANSWER)
    server.clock.advance(DAY_MS)
  }
  expect(await claimForGym(name(2))).toEqual(taken)
  expect(await claimForGym(name(1))).toEqual(EMPTY_ANSWER)
  expect(server.records.get('workspaces/salon')).toMatchObject({ pagesHandle: name(7) })
})

test('an address can change five times a day, and setting the current one again does not count', async () => {
  const names = ['a', 'b', 'c', 'd', 'e', 'f'].map((end) => `ofta-${end}`)
  // Six names make five changes, because the first address of a workspace doesn't count as one.
  for (const name of names) {
    expect(await claim(name)).toEqual(EMPTY_ANSWER)
    // Normalizing removes the space, the `@` and the capitals, which leaves the current handle. If
    // these calls counted, the limit would be reached before the last name.
    expect(await claim(` @${name.toUpperCase()}`)).toEqual(EMPTY_ANSWER)
  }
  // The workspace still owns this former handle, so the refusal can only come from the limit.
  expect(await claim(names[0] ?? '')).toEqual(refusal('FAILED_PRECONDITION', /five times today/))
  // All five changes are now at least a full day old and no longer count.
  server.clock.advance(DAY_MS)
  expect(await claim(names[0] ?? '')).toEqual(EMPTY_ANSWER)
})

test('others can have the address of a deleted workspace, unless it was suspended', async () => {
  const handle = 'ledig'
  await server.call('setPagesHandle', { wsId: 'gym', handle }, bo)
  await server.call('deleteWorkspace', { wsId: 'gym', confirmName: 'Salong Saga' }, bo)
  // `salon` takes over the claim at once, without waiting for the cleanup of `gym`.
  expect(await claim(handle)).toEqual(EMPTY_ANSWER)
  // The remaining records of "gym" are deleted later. That must not free the address, which now belongs to "salon".
  await expect.poll(() => server.records.get('localDeletions/gym')).toBeUndefined()
  addWorkspace(server, 'gym2', { owner: bo })
  // If the cleanup had deleted the claim, `gym2` would get the handle here. It stays because the
  // claim now names `salon` as its workspace.
  expect(await server.call('setPagesHandle', { wsId: 'gym2', handle }, bo)).toEqual(taken)

  await server.call('setPagesHandle', { wsId: 'gym2', handle: `${handle}-b` }, bo)
  // The suspension must be in place before the deletion, since it is what keeps the address
  // reserved afterwards.
  server.records.merge('workspaces/gym2', { suspended: true })
  await server.call('deleteWorkspace', { wsId: 'gym2', confirmName: 'Salong Saga' }, bo)
  await expect.poll(() => server.records.get('localDeletions/gym2')).toBeUndefined()
  // Still refused after the cleanup has finished, because `cleanUpWorkspace` leaves the claims of
  // such a workspace alone.
  expect(await claim(`${handle}-b`)).toEqual(taken)
})

test('each page gets an address of its own, and there is one link in bio', async () => {
  const create = (templateId: string) => call('createPage', { templateId })
  const createdId = async (templateId: string) =>
    ((await create(templateId)).result as { pageId: string }).pageId
  const slugOf = (pageId: string) => server.records.get(`workspaces/salon/pages/${pageId}`)?.slug
  const first = slugOf(await createdId('class-signup'))
  const second = await createdId('class-signup')
  // The second page from the same template gets a numbered slug instead of a refusal.
  expect(slugOf(second)).toBe(`${first}-2`)
  const bio = await createdId('bio-minimal')
  expect(await create('bio-minimal')).toEqual(refusal('FAILED_PRECONDITION', /already/))
  // `toString` exists on ordinary JavaScript objects, so this would get through if template ids
  // were looked up as keys without an own-property check.
  expect(await create('toString')).toEqual(refusal('INVALID_ARGUMENT', /template/))

  const move = (pageId: string, slug: unknown) => call('updatePageSettings', { pageId, slug })
  expect(await move(second, first)).toEqual(refusal('FAILED_PRECONDITION', /Another page/))
  expect(await move(second, 'Summer')).toEqual(EMPTY_ANSWER)
  // The link in bio has no slug, since it is at the workspace's own address. The refusal must say
  // so, although `second` also has this slug by now.
  expect(await move(bio, 'summer')).toEqual(refusal('FAILED_PRECONDITION', /your own address/))
})

const LINK = 'https://salong.se/boka'
const hero = (heading: string) => ({
  id: 'hero',
  type: 'hero',
  heading,
  button: { label: 'Book', href: LINK },
})

/**
 * Replaces the whole record without going through the operations, so a test can store any content.
 * `data` overrides the defaults, such as the status.
 */
function writePage(content: object, data: object = {}) {
  const page = { kind: 'landing', name: 'Spring', slug: 'spring', status: 'draft', content, ...data }
  server.records.set('workspaces/salon/pages/spring', page)
}
const publish = () => call('publishPage', { pageId: 'spring' })
/**
 * The first part of the path is a handle, so a test must claim `salong` before the page can be
 * found.
 */
const visitPage = () => visit(server, '/salong/spring')

test('a workspace has 500 pages at most, and the refusal suggests deleting one', async () => {
  const create = () => call('createPage', { templateId: 'newsletter' })
  // Writes 499 pages directly, which is faster than creating them. Empty records are enough for
  // the count. The next page is the 500th and the last one allowed.
  const numbers = Array.from({ length: 499 }, (_, index) => index)
  server.records.commit(numbers.map((index) => setRecord(`workspaces/salon/pages/p${index}`, {})))
  expect(await create()).toMatchObject({ result: {} })
  expect(await create()).toEqual(refusal('FAILED_PRECONDITION', /500 pages.*Delete one/))
})

test('only a page without errors is published, and visitors never see drafts', async () => {
  writePage({ blocks: [hero('First')] })
  // Errors in a page come back as an ordinary answer with `ok: false`, not as a refusal.
  expect(await publish()).toMatchObject({ result: { ok: false, errors: [{ code: 'handle_missing' }] } })
  expect((await visitPage()).status).toBe(404)
  await claim('salong')
  expect(await publish()).toMatchObject({ result: { ok: true, errors: [] } })

  // The record is replaced, so the published status has to be given again. Text in square brackets
  // counts as a placeholder that was never filled in.
  writePage({ blocks: [hero('Second [name]')] }, { status: 'published' })
  expect(await publish()).toMatchObject({ result: { ok: false, errors: [{ code: 'placeholder' }] } })
  // The failed attempt leaves the live version as it was, so visitors still get the first heading.
  expect((await visitPage()).text).toContain('First')
  await call('unpublishPage', { pageId: 'spring' })
  expect((await visitPage()).status).toBe(404)

  server.records.merge('workspaces/salon', { suspended: true })
  expect(await publish()).toEqual(refusal('FAILED_PRECONDITION', /suspended/))
})

test('visitors get a smaller copy of a photo, even after the photo is deleted', async () => {
  const storagePath = 'workspaces/salon/media/photo/original.jpg'
  const size = { width: 2400, height: 1200 }
  // The original is 2400 pixels wide, so that the copy can be told from it by its width.
  const photo = sharp({ create: { ...size, channels: 3, background: '#357' } }).jpeg({ quality: 100 })
  server.files.write(storagePath, await photo.toBuffer(), 'image/jpeg')
  const media = { kind: 'image', status: 'ready', storagePath, ...size }
  server.records.set('workspaces/salon/media/photo', media)
  await claim('salong')
  writePage({ blocks: [{ id: 'photo', type: 'image', mediaId: 'photo' }] })
  expect(await publish()).toMatchObject({ result: { ok: true } })

  // The HTML has `&` escaped in the image's URL, and `fetch` needs it unescaped.
  const src = /<img src="([^"]+)"/.exec((await visitPage()).text)?.[1]?.replaceAll('&amp;', '&') ?? ''
  // The live page refers to the copy and not to the media record, so the image must survive this.
  server.records.remove('workspaces/salon/media/photo')
  expect((await visitPage()).text).toContain('<img src="http://localhost:')
  const copy = await sharp(await (await fetch(src)).arrayBuffer()).metadata()
  expect(copy.width).toBeLessThan(size.width)
  // Publishing again starts from the media library, where the photo is now missing.
  expect(await publish()).toMatchObject({ result: { ok: false, errors: [{ code: 'image_missing' }] } })
})

test('a page that is unpublished while its photos are prepared stays offline', async () => {
  const storagePath = 'workspaces/salon/media/photo/original.png'
  const photo = sharp({ create: { width: 3000, height: 2000, channels: 3, background: '#357' } })
  server.files.write(storagePath, await photo.png().toBuffer(), 'image/png')
  server.records.set('workspaces/salon/media/photo', { kind: 'image', status: 'ready', storagePath })
  await claim('salong')
  writePage({ blocks: [{ id: 'photo', type: 'image', mediaId: 'photo' }] })
  const { taskWorker } = server
  // Keeps the real method before the spy replaces it, bound to the worker because it is later
  // called on its own.
  const prepare = taskWorker.run.bind(taskWorker)
  // Unpublishes the page in the middle of publishing: the first task waits until that is done and
  // then runs as usual. Publishing must notice the change before it puts the page online.
  vi.spyOn(taskWorker, 'run').mockImplementationOnce(async (...task) => {
    await call('unpublishPage', { pageId: 'spring' })
    return prepare(...task)
  })
  expect(await publish()).toEqual(refusal('FAILED_PRECONDITION', /offline in the meantime/))
  expect((await visitPage()).status).toBe(404)
})

test('the short link of an auto-reply cannot hide an unsafe link', async () => {
  await claim('salong')
  server.records.set('workspaces/salon/flows/f1', {})
  // The scheme in capitals shows that the state stored for `LINK` is found even when the link is
  // spelled differently.
  const { result } = await call('createLink', { flowId: 'f1', url: LINK.replace('https', 'HTTPS') })
  const { code } = result as { code: string }
  // The page contains only the server's own short link. The unsafe state is found because
  // `listPageLinks` follows it to its destination.
  writePage({ blocks: [{ ...hero('First'), button: { label: 'Go', href: `${server.origin}/l/${code}` } }] })
  server.records.commit([buildLinkStateWrite(LINK, 'unsafe')])
  expect(await publish()).toMatchObject({ result: { ok: false, errors: [{ code: 'link_flagged' }] } })
  // Clears the state again, since other tests use the same link.
  server.records.commit([buildLinkStateWrite(LINK, undefined)])
})

test('a link that turns out unsafe takes the page down in the night, until the operator puts it back', async () => {
  await claim('salong')
  writePage({ blocks: [hero('First')] })
  await publish()
  server.records.commit([buildLinkStateWrite(LINK, 'silent')])
  // A link that doesn't answer is a warning and doesn't stop publishing. The empty object matches
  // whichever warning comes first, which doesn't matter here.
  expect(await publish()).toMatchObject({ result: { ok: true, warnings: [{}, { code: 'link_no_answer' }] } })
  server.records.commit([buildLinkStateWrite(LINK, 'unsafe')])
  expect(await publish()).toMatchObject({ result: { ok: false, errors: [{ code: 'link_flagged' }] } })
  // The unsafe link blocks a new publication, but the version that is already live stays up until
  // the nightly check.
  expect((await visitPage()).status).toBe(200)

  server.clock.advance(DAY_MS)
  // The check runs in the background after the clock has moved, so the test polls until visitors
  // get 410 instead of 200.
  await expect.poll(async () => (await visitPage()).status, { timeout: 5000 }).toBe(410)
  // The page must stay down although its link is no longer marked as unsafe. Only the operator can
  // put it back.
  server.records.commit([buildLinkStateWrite(LINK, undefined)])
  expect(server.records.get('workspaces/salon/pages/spring')).toMatchObject({
    takenDown: true,
    takenDownCode: 'link_flagged',
    takenDownBy: 'auto',
    takenDownLinks: [LINK],
  })
  // Exactly one e-mail goes to the owner, and it names the link that caused this.
  const mails = server.outbox.list().filter(({ subject }) => subject.includes('Spring'))
  expect(mails).toMatchObject([{ to: saga.email, text: expect.stringContaining(LINK) }])

  // The same data serves all four operations, and the name given to `expect` shows which of them
  // failed.
  for (const name of ['publishPage', 'updatePageSettings', 'unpublishPage', 'deletePage']) {
    const answer = await call(name, { pageId: 'spring', slug: 'summer' })
    expect(answer, name).toEqual(refusal('FAILED_PRECONDITION', /took this page down/))
  }
})
