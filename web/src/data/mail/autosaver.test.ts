/*
 * Checks when the autosaver saves, what it keeps after a failure and what it reports. Fake timers
 * drive the delay, and a mocked `saveCampaignContent` decides how each save ends. Mail subjects
 * such as 'a' and 'ab' tell the versions apart.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { normalizeMail } from '../../../../shared/mail/document/normalizeMail.ts'
import { queuedWrite } from '../../services/delivered.ts'
import { createAutosaver } from './autosaver.ts'
import { saveCampaignContent } from './campaigns.ts'

vi.mock('./campaigns.ts', () => ({ saveCampaignContent: vi.fn() }))

const save = vi.mocked(saveCampaignContent)
const mail = (subject: string) => normalizeMail({ subject })
/**
 * The subjects in the order they were sent, including those of failed saves.
 */
const saved = () => save.mock.calls.map(([, , content]) => (content as { subject: string }).subject)

beforeEach(() => {
  vi.useFakeTimers()
  // `mockReset` also removes the implementation, so the default one, which succeeds, is set again
  // for each test.
  save.mockReset().mockImplementation(async (_wsId, _id, content) => content as ReturnType<typeof mail>)
})
afterEach(() => vi.useRealTimers())

test('saves the newest content, one save at a time', async () => {
  let finishFirst = () => {}
  // Holds the first save open until `finishFirst` is called, so that newer content arrives while
  // it runs.
  save.mockImplementationOnce(async (_wsId, _id, content) => {
    await new Promise<void>((resolve) => {
      finishFirst = resolve
    })
    return content as ReturnType<typeof mail>
  })
  const saver = createAutosaver('w1', 'c1')
  saver.schedule(mail('a'))
  saver.schedule(mail('ab'))
  // Long enough for the delay to pass. 'a' is never sent, because 'ab' replaced it in time.
  await vi.advanceTimersByTimeAsync(1500)
  for (const subject of ['abc', 'abcd']) saver.schedule(mail(subject))
  await vi.advanceTimersByTimeAsync(1500)
  // The delay for 'abcd' has passed too, but the first save is still running.
  expect(saved()).toEqual(['ab'])
  finishFirst()
  await saver.flush()
  expect(saved()).toEqual(['ab', 'abcd'])
  expect(saver.hasPending()).toBe(false)
})

test('what could not be saved waits for the next try, unless something newer has come', async () => {
  const onError = vi.fn()
  const saver = createAutosaver('w1', 'c1', { onError })
  // Only the next save fails. The one after it uses the default again.
  save.mockRejectedValueOnce(new Error('refused'))
  saver.schedule(mail('a'))
  await saver.flush()
  expect(onError).toHaveBeenCalledOnce()
  expect(saver.hasPending()).toBe(true)
  await saver.flush()
  expect(saved()).toEqual(['a', 'a'])

  // Newer content arrives during the save that fails. The failed 'ab' must not overwrite it.
  save.mockImplementationOnce(async () => {
    saver.schedule(mail('abc'))
    throw new Error('refused')
  })
  saver.schedule(mail('ab'))
  await saver.flush()
  await saver.flush()
  // Skips the two saves of 'a' from above. 'ab' isn't tried again, since 'abc' took its place.
  expect(saved().slice(2)).toEqual(['ab', 'abc'])
})

test('what lies on the device is saved, until the server refuses it', async () => {
  const [onSaved, onError] = [vi.fn(), vi.fn()]
  const saver = createAutosaver('w1', 'c1', { onSaved, onError })
  let refuse = (_reason: Error) => {}
  const landing = new Promise((_, reject) => {
    refuse = reject
  })
  // The save rejects with a queued write, which counts as saved for now. `landing` settles later,
  // with the server's answer.
  save.mockRejectedValueOnce(queuedWrite(landing))
  saver.schedule(mail('a'))
  await saver.flush()
  expect(onSaved).toHaveBeenCalledOnce()
  expect(saver.hasPending()).toBe(false)

  refuse(new Error('gone'))
  // Moves no time forward, but lets the waiting promise callbacks run.
  await vi.advanceTimersByTimeAsync(0)
  expect(onError).toHaveBeenCalledOnce()
  // The refused content is pending again, although `onSaved` was already called for it.
  expect(saver.hasPending()).toBe(true)
})
