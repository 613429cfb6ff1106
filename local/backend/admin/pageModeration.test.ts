/*
 * Tests how operators take pages down, put them back and handle reports, through the same server
 * calls that the client makes. Before each test, the owner publishes two pages with the same link.
 * The helpers then edit a page directly in the records, call as the operator or visit as a
 * stranger, where status 410 means that the page is down. Time moves only where a test advances
 * the clock or writes its own dates.
 */
import { beforeEach, expect, test } from 'vitest'
import type { PageModeration } from '../../../shared/admin/pageModeration.ts'
import { buildLinkStateWrite } from '../../platforms/linkStates.ts'
import { addPerson, type Person } from '../../testPeople.ts'
import { refusal } from '../../testRefusal.ts'
import { openSalon } from '../../testSalon.ts'
import { visit } from '../../testVisitor.ts'
import { checkLivePage } from '../pages/nightlyPageJob.ts'

const DONE = { result: null }
const W = 'workspaces/w1'
const LINKS = ['https://salong.se/boka', 'https://salong.se/gava'] as const

const { server, saga } = openSalon({ owner: 'saga' })
let operator: Person

// An empty record in `platformAdmins` is enough to make the person an operator.
beforeEach(async () => {
  operator = addPerson(server, 'olle@brindlemark.com')
  server.records.set(`platformAdmins/${operator.uid}`, {})
  await server.call('setPagesHandle', { wsId: 'w1', handle: 'salong-saga' }, saga)
  for (const id of ['spring', 'summer']) await publish(id, LINKS[0])
})

const call = (name: string, data: object = {}) => server.call(name, data, operator)

/**
 * Changes only the draft, straight in the records. Visitors see it after `publishPage`, or when
 * the page is put back.
 */
function editPage(id: string, href: string, heading = 'Hej') {
  const hero = { id: 'hero', type: 'hero', heading, button: { label: 'Boka', href } }
  const content = { blocks: [hero] }
  const page = { kind: 'landing', name: id, slug: id, content, updatedAt: new Date(server.clock.now()) }
  server.records.merge(`${W}/pages/${id}`, page)
}

async function publish(id: string, href: string) {
  editPage(id, href)
  return server.call('publishPage', { wsId: 'w1', pageId: id }, saga)
}

const visitPage = async (id = 'spring') => visit(server, `/salong-saga/${id}`)
const pages = async () => (await call('adminListPages', { limit: 300 })).result as PageModeration
/**
 * `data` comes last, so a test can replace any of the defaults. No `at` is sent, so the check for
 * an outdated decision doesn't apply.
 */
const takeDown = (id = 'spring', data: object = {}) =>
  call('adminTakeDownPage', { key: `w1.${id}`, down: true, code: 'scam', reason: 'Free gold', ...data })
/**
 * The code and the reason are only sent along: they have no effect when `down` is false.
 */
const putBack = () => takeDown('spring', { down: false, code: 'other', reason: '' })
const setLinksUnsafe = (isUnsafe: boolean) =>
  server.records.commit(LINKS.map((link) => buildLinkStateWrite(link, isUnsafe ? 'unsafe' : undefined)))
const subjects = () => server.outbox.list().map(({ subject }) => subject)

test('a page is taken down with a reason, and put back with its owner’s corrections', async () => {
  // The text is one character too long, as 500 are allowed.
  expect(await takeDown('spring', { reason: 'x'.repeat(501) })).toEqual(refusal('INVALID_ARGUMENT', /long/))
  // The second call is identical and counts as a retry. The single e-mail expected below shows
  // that the owner isn't told twice.
  expect([await takeDown(), await takeDown()]).toEqual([DONE, DONE])
  // An operator can't replace the reason that the owners were already told.
  expect(await takeDown('spring', { code: 'spam' })).toEqual(refusal('FAILED_PRECONDITION', /decided/))
  expect((await visitPage()).status).toBe(410)
  expect(server.outbox.list()).toMatchObject([{ to: saga.email, text: expect.stringContaining('Free gold') }])

  // The edit has to be later than the takedown, or putting the page back would ignore it.
  server.clock.advance(5000)
  // This heading makes the page unfit for publishing, so putting it back fails and the page stays
  // down.
  editPage('spring', LINKS[0], '[name]')
  expect(await putBack()).toEqual(refusal('FAILED_PRECONDITION', /cannot be published as it is now/))
  expect((await visitPage()).status).toBe(410)
  editPage('spring', LINKS[0], 'Mended')
  expect([await putBack(), await putBack()]).toEqual([DONE, DONE])
  expect((await visitPage()).text).toContain('Mended')
  // The newest mail comes first. The second `putBack` found the page online and sent nothing.
  expect(subjects()).toEqual(['Your page is back: spring', 'We have taken your page down: spring'])
  expect((await publish('spring', LINKS[0])).result).toMatchObject({ ok: true })

  // One page taken down isn't enough to flag a workspace. The second, `summer`, makes it two.
  expect((await pages()).flagged).toEqual([])
  await takeDown('summer')
  expect((await pages()).flagged).toMatchObject([{ wsId: 'w1', wsName: 'Salong Saga', takedowns: 2 }])
})

test('the nightly check takes down a restored page only for another unsafe link', async () => {
  const runNightlyCheck = () => checkLivePage(server, `${W}/livePages/spring`)
  const isDown = async () => (await visitPage()).status === 410
  setLinksUnsafe(true)
  runNightlyCheck()
  expect(await isDown()).toBe(true)
  const items = (await call('adminOverview')).result as { items: { kind: string; actions: [] }[] }
  // The order of the actions matters here: the first puts the page back, the second keeps it down.
  const [restore, keep] = (items.items.find(({ kind }) => kind === 'page_link_flagged')?.actions ??
    []) as unknown as { callable: string; data: object }[]
  expect(await call(keep?.callable ?? '', keep?.data)).toEqual(DONE)
  // Unlike a repeated takedown, a repeated decision to keep the page down is refused.
  expect(await call(keep?.callable ?? '', keep?.data)).toEqual(refusal('FAILED_PRECONDITION', /decided/))
  expect(((await call('adminOverview')).result as typeof items).items).toEqual([])
  // Keeping the page down isn't final: the first action still works afterwards.
  expect(await call(restore?.callable ?? '', restore?.data)).toEqual(DONE)
  runNightlyCheck()
  expect(await isDown()).toBe(false)
  expect((await publish('spring', LINKS[0])).result).toMatchObject({ ok: true })

  // The links are cleared for a moment, because a page with a new unsafe link can't be published.
  setLinksUnsafe(false)
  await publish('spring', LINKS[1])
  setLinksUnsafe(true)
  runNightlyCheck()
  expect(await isDown()).toBe(true)

  // Putting a page back exempts its unsafe links from the check. `LINKS[1]` is no longer on the page, so it isn't
  // exempt.
  editPage('spring', 'https://salong.se/annat')
  expect(await putBack()).toEqual(DONE)
  expect((await publish('spring', LINKS[1])).result).toMatchObject({ ok: false })
})

test('putting a page back publishes only edits made after it was taken down', async () => {
  editPage('spring', LINKS[0], 'Not yet')
  await takeDown()
  await putBack()
  expect((await visitPage()).text).not.toContain('Not yet')
  await takeDown()
  // The edit gets back the `updatedAt` that the page had before it, so a changed `updatedAt` can't
  // be what reveals the edit.
  const { updatedAt } = server.records.get(`${W}/pages/spring`) ?? {}
  editPage('spring', LINKS[0], 'Mended')
  server.records.merge(`${W}/pages/spring`, { updatedAt })
  await putBack()
  expect((await visitPage()).text).toContain('Mended')
})

test('reports are listed until an operator has handled them, and pages while they are published', async () => {
  // This report has no key, an unknown reason and no details, so the list has to fill in 'other'
  // and ''. Its own URL is listed, since no page can be found for it.
  const report = { url: 'javascript:alert(1)', reason: 'odd', details: null, at: new Date(1), workspace: W }
  server.records.set('pageReports/r1', report)
  // Names a page by its key but has an old URL, so the page's current URL is expected instead.
  const reportOfOldUrl = { ...report, id: 'r2', key: 'w1.spring', url: 'http://old', at: new Date(0) }
  server.records.set('pageReports/r2', reportOfOldUrl)
  const { items, reports } = await pages()
  expect(items).toMatchObject([{ takenDown: false }, { key: 'w1.spring', wsName: 'Salong Saga' }])
  expect(reports).toEqual([
    { id: 'r1', url: report.url, reason: 'other', details: '', email: '', at: 1 },
    expect.objectContaining({ id: 'r2', url: items?.[1]?.url }),
  ])
  await call('adminHandlePageReport', { id: 'r2' })
  const listTodoItems = async () => ((await call('adminOverview')).result as { items: object[] }).items
  // The item stays until the last report has been handled.
  expect(await listTodoItems()).toMatchObject([{ kind: 'page_reports' }])
  expect(await call('adminHandlePageReport', { id: 'r1' })).toEqual(DONE)
  expect(await listTodoItems()).toEqual([])
  expect((await pages()).reports).toEqual([])

  await call('adminSetWorkspacePages', { wsId: 'w1', on: false })
  expect((await visitPage()).status).toBe(410)
  await call('adminSetWorkspacePages', { wsId: 'w1', on: true })
  expect((await visitPage()).status).toBe(200)
  // An unpublished page can't be taken down any more, because it is no longer found by its key.
  await server.call('unpublishPage', { wsId: 'w1', pageId: 'spring' }, saga)
  expect(await takeDown()).toEqual(refusal('FAILED_PRECONDITION', /no longer published/))
})
