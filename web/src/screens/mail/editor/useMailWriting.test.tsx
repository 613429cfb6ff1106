/*
 * Runs the autosaving editor hook against a fake server held in memory, to check how saves and
 * incoming snapshots interact. Each save changes the server's subject and moves its clock on, and
 * a test decides when a snapshot reaches the hook. That makes it possible to deliver an old
 * snapshot late, or to hold one save back while the next is requested.
 */
import { act, cleanup, renderHook } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { type Campaign, normalizeCampaign } from '../../../../../shared/mail/campaign.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { useMailWriting } from './useMailWriting.ts'

const server = vi.hoisted(() => ({
  subject: 'Ett',
  clock: 0,
  /** The next save waits for this promise. */
  saveGate: undefined as Promise<void> | undefined,
  emitSnapshot: undefined as ((campaign: object, flags: object) => void) | undefined,
}))
/**
 * Builds a fresh campaign from the server's state at the moment of the call, so a result kept in a
 * variable stays an old version after later saves.
 */
const campaignNow = (): Campaign =>
  normalizeCampaign({ content: { subject: server.subject }, updatedAt: new Date(server.clock) }, 'm1')

vi.mock('../../../data/mail/campaigns.ts', () => ({
  readCampaign: async () => campaignNow(),
  watchCampaign: (_ws: string, _id: string, onData: typeof server.emitSnapshot) => {
    server.emitSnapshot = onData
    return () => {}
  },
  async changeCampaign(
    _ws: string,
    _id: string,
    change: (now: Campaign) => { content: { subject: string } },
  ) {
    // The gate is taken and cleared before the wait, so it holds back a single save. The change is
    // applied after the wait, to what the server has by then.
    const { saveGate } = server
    server.saveGate = undefined
    await saveGate
    server.subject = change(campaignNow()).content.subject
    server.clock++
  },
}))
vi.mock('../../../services/database.ts')

beforeEach(() => {
  server.subject = 'Ett'
  server.clock = 1
})
afterEach(() => {
  cleanup()
  localStorage.clear()
})

const FROM_SERVER = { fromCache: false, hasPendingWrites: false }

async function open() {
  // Without this reset, the wait below would accept the callback that an earlier test left behind.
  server.emitSnapshot = undefined
  const { result, unmount } = renderHook(() => useMailWriting('w1', 'saga', 'm1', true), {
    wrapper: LocaleProvider,
  })
  await vi.waitFor(() => expect(server.emitSnapshot).toBeDefined())
  act(() => server.emitSnapshot?.(campaignNow(), FROM_SERVER))
  const write = (subject: string) =>
    act(() => result.current.setEdit((edit) => ({ ...edit, content: { ...edit.content, subject } })))
  return { result, unmount, write, subject: () => result.current.edit.content.subject }
}

test('a late snapshot of an own save does not restore text that was deleted since', async () => {
  const { result, write, subject } = await open()
  write('Ett FEL')
  await act(() => result.current.flush())
  // This holds "Ett FEL" at clock 2. The next save moves the server to "Ett" at clock 3, so the
  // snapshot is out of date when it arrives.
  const late = campaignNow()
  write('Ett')
  await act(() => result.current.flush())
  act(() => server.emitSnapshot?.(late, FROM_SERVER))
  expect([subject(), server.subject]).toEqual(['Ett', 'Ett'])
  // A real change by someone else, at clock 4, must still get through.
  server.subject = 'Två'
  server.clock++
  act(() => server.emitSnapshot?.(campaignNow(), FROM_SERVER))
  expect(subject()).toBe('Två')
})

test('a save waits until the previous one is done', async () => {
  const { result, write } = await open()
  let goOn = () => {}
  server.saveGate = new Promise((resolve) => {
    goOn = resolve
  })
  write('Första')
  const first = result.current.save()
  write('Första och andra')
  // The second save finds no gate. If it didn't wait for the first, it could finish earlier and
  // then be overwritten by "Första".
  const second = result.current.save()
  goOn()
  await act(() => Promise.all([first, second]))
  expect(server.subject).toBe('Första och andra')
})
