import type { Page } from '@playwright/test'
import { enterWorkspace, expect, press, test } from './brindlemark.ts'

/** Presses a button, and the same word in the question that it asks. */
async function confirm(page: Page, name: string, word: string): Promise<void> {
  await press(page, name)
  await press(page.getByRole('alertdialog'), word)
}

/** Asks the workspace what an app may do there, as the app would. */
const toolsFor = (endpoint: string, key: string): Promise<Response> =>
  fetch(endpoint, {
    method: 'POST',
    headers: {
      Authorization: `Bearer ${key}`,
      'Content-Type': 'application/json',
      Accept: 'application/json, text/event-stream',
    },
    body: JSON.stringify({ jsonrpc: '2.0', id: 1, method: 'tools/list' }),
  })

test('an app works with the key from its guide, until that is revoked', async ({ page, server }) => {
  await enterWorkspace(page, server)
  await page.goto('/w/w1/settings/apps')
  await press(page, 'Get started: Claude')
  await press(page, 'Claude Code')
  const line = page.getByRole('group', { name: 'Text to paste' })
  await expect(line).toContainText('bm_live_...')
  await press(page, 'Make my key')
  await expect(line).not.toContainText('bm_live_...')

  const [, endpoint = '', key = ''] =
    /(http\S+) --header "Authorization: Bearer (\S+)"$/.exec((await line.textContent()) ?? '') ?? []
  const answer = await toolsFor(endpoint, key)
  expect(await answer.json()).toMatchObject({ result: { tools: expect.any(Array) } })

  await press(page, 'Done')
  const keys = page.getByRole('region', { name: 'Your keys' })
  await expect(keys).toContainText('Last used')
  await expect(page.getByText(key)).toHaveCount(0)
  const { name } = server.records.list<{ name: string }>('workspaces/w1/apiKeys')[0] ?? { name: '' }
  await confirm(page, `Revoke ${name}`, 'Revoke')
  await expect(keys).toContainText('Revoked')
  expect((await toolsFor(endpoint, key)).status).toBe(401)
})
