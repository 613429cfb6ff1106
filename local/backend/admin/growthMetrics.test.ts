/*
 * Checks the plan metrics against a server with six workspaces and three people on the waiting
 * list, their ages chosen to fall on different sides of the 7, 30 and 84 day limits. The test goes
 * through real calls as an operator, so it covers the route from stored records to the result.
 */
import { beforeEach, expect, test } from 'vitest'
import type { AdminPlanMetrics } from '../../../shared/admin/planMetrics.ts'
import { DAY_MS } from '../../../shared/durations.ts'
import { addPerson, type Person } from '../../testPeople.ts'
import { openServer } from '../../testSalon.ts'

const server = openServer()
let operator: Person

beforeEach(() => {
  operator = addPerson(server, 'olle@brindlemark.com')
  server.records.set(`platformAdmins/${operator.uid}`, {})
})

test('the plan metrics count workspaces, activations and the waiting list', async () => {
  const now = server.clock.now()
  const channel = { 'channels/c': { platform: 'x', status: 'active' } }
  const posts = { 'posts/1': {}, 'posts/2': {}, 'posts/3': {} }
  const createWorkspace = (wsId: string, daysAgo: number, records: Record<string, object> = {}) => {
    server.records.set(`workspaces/${wsId}`, { createdAt: new Date(now - daysAgo * DAY_MS) })
    for (const [path, record] of Object.entries(records)) {
      server.records.set(`workspaces/${wsId}/${path}`, { ...record })
    }
  }
  // Three posts or an enabled flow activate a workspace with a channel. "trying" has too few posts
  // and a disabled flow, and "alone" has no channel.
  createWorkspace('new', 1, { ...channel, ...posts })
  createWorkspace('posting', 10, { ...channel, ...posts })
  createWorkspace('answering', 20, { ...channel, 'flows/f': { enabled: true } })
  createWorkspace('trying', 40, { ...channel, 'posts/1': {}, 'flows/f': { enabled: false } })
  createWorkspace('alone', 50, posts)
  createWorkspace('old', 200, { ...channel, ...posts })
  for (const [id, daysAgo] of Object.entries({ a: 1, b: 20, c: 100 })) {
    server.records.set(`waitlist/${id}`, { email: id, createdAt: new Date(now - daysAgo * DAY_MS) })
  }
  // The history is read from stored revenue months, so this call has to come first to store one.
  await server.call('adminRevenue', { force: true }, operator)

  const { result } = await server.call('adminPlanMetrics', {}, operator)
  const { workspaces, waitlist, weeks, history } = result as AdminPlanMetrics
  // The last 30 days hold "new", "posting" and "answering". Mature are "posting", "answering",
  // "trying" and "alone", of which the first two are activated.
  expect(workspaces).toEqual({ total: 6, last30: 3, mature: 4, activated: 2 })
  expect(waitlist).toEqual({ total: 3, last7: 1, last30: 2 })
  expect(weeks).toHaveLength(12)
  expect(weeks.every(({ start }) => new Date(start).getUTCDay() === 1)).toBe(true)
  expect(weeks.at(-1)?.start).toBeGreaterThan(now - 7 * DAY_MS)
  // Here "new" counts as well, since the weeks have no minimum age.
  expect(weeks.reduce((sum, week) => sum + week.activated, 0)).toBe(3)
  expect(history).toEqual([{ month: new Date(now).toISOString().slice(0, 7), mrrCents: 48_900 }])
})
