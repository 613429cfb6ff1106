/*
 * Runs a scheduling request that always fails and checks that the record's status, not the error,
 * settles the outcome. The first table has a readable record at once, so no polling starts. The
 * second makes reads fail first and uses fake timers to run through the polling.
 */
import { expect, test, vi } from 'vitest'
import { normalizeCampaign } from '../../../../shared/mail/campaign.ts'
import { runAndCheckRecord } from './runAndCheckRecord.ts'

const refused = Object.assign(new Error('Nobody has said yes.'), { code: 'functions/failed-precondition' })
const lost = Object.assign(new Error('internal [0]'), { code: 'functions/internal' })

const schedule = (failure: Error) => ({
  run: () => Promise.reject(failure),
  isDone: (campaign: { status?: string } | null) => campaign?.status !== 'draft',
  texts: { unsure: 'mail.send.unsure.schedule', notDone: 'mail.send.notDone.schedule' } as const,
})

test.each([
  ['a colleague was quicker', refused, 'scheduled', undefined],
  ['the answer was lost', lost, 'preparing', undefined],
  ['it was refused', refused, 'draft', refused],
])('where %s, the record decides', async (_, failure, status, refusal) => {
  const onUnsure = vi.fn()
  const reload = async () => normalizeCampaign({ status }, 'c1')
  const outcome = runAndCheckRecord(schedule(failure), reload, onUnsure).catch((error) => error)
  if (refusal) expect(await outcome).toMatchObject(refusal)
  else expect(await outcome).toBeUndefined()
  expect(onUnsure).not.toHaveBeenCalled()
})

test.each([
  [['scheduled'], undefined],
  [['draft', 'scheduled'], undefined],
  [['draft'], 'mail.send.notDone.schedule'],
])('without a connection nobody can tell, until the record reads %j', async (statuses, refusal) => {
  vi.useFakeTimers()
  const onUnsure = vi.fn()
  const read = (status = '') => normalizeCampaign({ status }, 'c1')
  const reload = vi.fn(async () => read(statuses.at(-1)))
  // The first rejection meets the immediate reload, the other two meet the polls at 3 and 6
  // seconds. The poll at 9 seconds reads `statuses[0]`, which starts the 15 second limit: a
  // lasting `draft` is given up at 24 seconds.
  for (let look = 0; look < 3; look++) reload.mockRejectedValueOnce(lost)
  reload.mockResolvedValueOnce(read(statuses[0]))
  const outcome = runAndCheckRecord(schedule(lost), reload, onUnsure).catch(({ i18n }) => i18n)
  // Lets the pending promises settle before the first poll is due, so `onUnsure` is checked while
  // the result is still open.
  await vi.advanceTimersByTimeAsync(1)
  expect(onUnsure.mock.calls[0]?.[0]).toMatchObject({ i18n: 'mail.send.unsure.schedule' })
  await vi.runAllTimersAsync()
  expect(await outcome).toBe(refusal)
  vi.useRealTimers()
})
