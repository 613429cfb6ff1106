/*
 * Tests which names `runAdminAction` accepts, and what it passes on to the server operation.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { runAdminAction } from './operations.ts'

/**
 * Hoisted, because `vi.mock` is moved above the imports and its factory refers to this function.
 */
const calls = vi.hoisted(() => vi.fn())

vi.mock('../../services/serverOperation.ts', () => ({
  serverOperation: (name: string, options?: object) => async (data: unknown) => {
    calls(name, data, options)
    return 'done'
  },
}))

// The cases share one mock, so earlier calls would otherwise count in later ones.
beforeEach(() => calls.mockClear())

// 'adminSn' is one letter too short, and the name with 61 letters after the capital is one too
// long.
test.each([
  'AdminSnooze',
  'adminsnooze',
  'admin_Snooze',
  'adminSnooze2',
  'adminSn',
  `adminS${'a'.repeat(61)}`,
  '',
  undefined,
])('rejects a name that is no operator operation: %s', async (name) => {
  await expect(runAdminAction(name)).rejects.toThrow(`Not an admin action: ${name ?? ''}`)
  expect(calls).not.toHaveBeenCalled()
})

test('runs an operation by its name, with its data and a longer timeout if needed', async () => {
  expect(await runAdminAction('adminSnooze')).toBe('done')
  await runAdminAction('adminDeleteWorkspace', { wsId: 'w1' })
  expect(calls.mock.calls).toEqual([
    ['adminSnooze', {}, undefined],
    ['adminDeleteWorkspace', { wsId: 'w1' }, { timeout: 300_000 }],
  ])
})
