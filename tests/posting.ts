import type { Locator, Page } from '@playwright/test'
import { receiveMessage } from '../local/backend/inbox/inbound.ts'
import type { LocalServer } from '../local/server.ts'
import { sampleChannelWrites } from '../local/testChannels.ts'
import type { Post } from '../shared/posts/post.ts'
import { enterWorkspace, type Person } from './brindlemark.ts'

/** The owner of a workspace with sample accounts: on every platform, or only those named, such as `facebook1`. */
export async function enterWithChannels(page: Page, server: LocalServer, only?: string[]): Promise<Person> {
  const accounts = sampleChannelWrites('workspaces/w1', 'Saga', 'en', Date.now())
  server.records.commit(accounts.filter(({ path }) => !only || only.some((id) => path.endsWith(`/${id}`))))
  return enterWorkspace(page, server)
}

/** Somebody writes on Instagram. */
export const writes = (server: LocalServer, name: string, text: string): string =>
  receiveMessage(
    server,
    { wsId: 'w1', channelId: 'instagram1', platform: 'instagram', participantId: name, name },
    { text },
  )

export const posts = ({ records }: LocalServer) => records.list<Post>('workspaces/w1/posts')

/** What has gone out. */
export const items = ({ records }: LocalServer) =>
  records.list<{ text: string }>('workspaces/w1/localPublished')

/** Presses the composer's channels, by platform and name. */
export async function pick(page: Page, ...names: string[]): Promise<void> {
  const channels = page.getByRole('region', { name: 'Channels' })
  for (const name of names) await channels.getByRole('button', { name, exact: true }).click()
}

/** The text that all channels share. */
export const text = (page: Page): Locator => page.getByRole('textbox', { name: 'Text', exact: true })

/** A card of the dashboard. */
export const card = (page: Page, name: string): Locator => page.getByRole('region', { name, exact: true })

/** Opens a screen from the sidebar. */
export const open = (page: Page, name: string) =>
  page.getByRole('complementary').getByRole('link', { name }).click()

/** Opens a screen with what another one hands over to it. */
export const openWith = (page: Page, path: string, handedOver: Record<string, unknown>) =>
  page.evaluate(
    ([address, usr]) => {
      // Each arrival has a key of its own.
      const key = crypto.randomUUID()
      window.history.pushState({ usr, key, idx: 1 }, '', address)
      window.dispatchEvent(new PopStateEvent('popstate', { state: window.history.state }))
    },
    [path, handedOver] as const,
  )
