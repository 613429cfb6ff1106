/*
 * Shared steps for tests about posts and channels. `enterWithChannels` comes first in a test, as
 * it stores the sample accounts and then enters the workspace. The other helpers act on the page
 * or work with the server's records; a list read from there shows one moment, so a test polls when
 * a change may still be on its way.
 */
import type { Locator, Page } from '@playwright/test'
import { receiveMessage } from '../local/backend/inbox/receiveMessage.ts'
import type { LocalServer } from '../local/server.ts'
import { sampleChannelWrites } from '../local/testChannels.ts'
import type { Post } from '../shared/posts/post.ts'
import { enterWorkspace, type Person } from './brindlemark.ts'

/** `only` lists the ids of sample accounts, such as `facebook1`. Without it, all of them are connected. */
export async function enterWithChannels(page: Page, server: LocalServer, only?: string[]): Promise<Person> {
  const accounts = sampleChannelWrites('workspaces/w1', 'Saga', 'en', Date.now())
  // The slash makes the whole id count, so `facebook1` matches a path ending in `/facebook1` but
  // not in `/myfacebook1`. An empty list connects nothing.
  server.records.commit(accounts.filter(({ path }) => !only || only.some((id) => path.endsWith(`/${id}`))))
  return enterWorkspace(page, server)
}

export const receiveInstagramMessage = (server: LocalServer, name: string, text: string): string =>
  receiveMessage(
    server,
    { wsId: 'w1', channelId: 'instagram1', platform: 'instagram', participantId: name, name },
    { text },
  )

export const posts = ({ records }: LocalServer) => records.list<Post>('workspaces/w1/posts')

/** A post has one item for each channel on which it was published. */
export const listPublished = ({ records }: LocalServer) =>
  records.list<{ platform: string; text: string; link: string }>('workspaces/w1/localPublished')

/**
 * Each click flips a channel, so naming one that is already selected removes it.
 */
export async function toggleChannels(page: Page, ...names: string[]): Promise<void> {
  const channels = page.getByRole('region', { name: 'Channels' })
  for (const name of names) await channels.getByRole('button', { name, exact: true }).click()
}

/**
 * Without `exact`, this would also match the field 'Text for this channel'.
 */
export const postText = (page: Page): Locator => page.getByRole('textbox', { name: 'Text', exact: true })

export const dashboardCard = (page: Page, name: string): Locator =>
  page.getByRole('region', { name, exact: true })

export const openScreen = (page: Page, name: string) =>
  page.getByRole('complementary').getByRole('link', { name }).click()

export const navigateWithState = (page: Page, path: string, state: Record<string, unknown>) =>
  page.evaluate(
    ([address, usr]) => {
      // React Router keeps the state of a location under `usr`.
      const key = crypto.randomUUID()
      // `pushState` fires no `popstate` event, so the next line sends one by hand to make the
      // router read the new location.
      window.history.pushState({ usr, key, idx: 1 }, '', address)
      window.dispatchEvent(new PopStateEvent('popstate', { state: window.history.state }))
    },
    [path, state] as const,
  )
