/*
 * Checks the order in which queued tasks start and how many run at once. Tasks last a few
 * milliseconds, so that those queued together overlap and compete for slots.
 */
import { expect, test } from 'vitest'
import { createWorkspaceQueue } from './createWorkspaceQueue.ts'

test('each workspace runs one task at a time, delays no others, and continues after a failure', async () => {
  const enqueue = createWorkspaceQueue(undefined, 2)
  const order: string[] = []
  let running = 0
  let maxRunning = 0
  const work = (wsId: string, name: string) =>
    enqueue(wsId, async () => {
      maxRunning = Math.max(maxRunning, ++running)
      order.push(name)
      await new Promise((resolve) => setTimeout(resolve, 5))
      running--
      if (name === 'a1') throw new Error('broken')
    })
  const results = [work('a', 'a1'), work('a', 'a2'), work('a', 'a3'), work('b', 'b1'), work('c', 'c1')]
  const outcomes = await Promise.allSettled(results)
  expect(outcomes.map(({ status }) => status === 'fulfilled')).toEqual([false, true, true, true, true])
  // With two slots, each workspace may hold one. So a2 and a3 wait behind a1, and b1 takes the
  // second slot although it was queued after them.
  expect(order.slice(0, 2)).toEqual(['a1', 'b1'])
  expect(order.filter((name) => name.startsWith('a'))).toEqual(['a1', 'a2', 'a3'])
  expect(maxRunning).toBe(2)
})

test('an owner of many workspaces leaves half of the slots to others', async () => {
  const enqueue = createWorkspaceQueue((workspace) => workspace[0] as string, 4)
  const order: string[] = []
  const work = (workspace: string) =>
    enqueue(workspace, async () => {
      order.push(workspace)
      await new Promise((resolve) => setTimeout(resolve, 5))
    })
  await Promise.all(['a1', 'a2', 'a3', 'a4', 'b1'].map(work))
  // The first letter is the owner, who gets two of the four slots. a3 and a4 wait while b1 starts,
  // and a3 follows once a slot of "a" is free.
  expect(order).toEqual(['a1', 'a2', 'b1', 'a3', 'a4'])
})
