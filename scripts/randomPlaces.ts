import type { Locator, Page } from '@playwright/test'
import type { LocalServer } from '../local/server.ts'
import { HOUR_MS } from '../shared/durations.ts'
import { newTarget, type Post } from '../shared/posts/post.ts'
import { PLACES } from '../tests/places.ts'
import { posts, text } from '../tests/posting.ts'

/** Its name. */
type Button = string | RegExp

/** A place where a salon's owner writes. */
export interface Writing {
  name: string
  /** Below the address of the workspace. */
  address: () => string
  /** What opens the field, where it isn't open already. */
  entry?: (page: Page) => Locator
  field: (page: Page) => Locator
  /** What the server has of it, perhaps beside other fields. */
  stored: () => unknown
  /** The buttons that people press there. */
  buttons: Button[]
  /** Only a button saves it. */
  isForm?: boolean
  /** What they do there beside writing. */
  asides?: Record<string, (page: Page, random: () => number) => Promise<unknown>>
  /** It has gone out, and nobody can write on. */
  isOut?: () => boolean
}

/** Those of a place in `PLACES` that saves itself. */
const BUTTONS: Record<string, Button[]> = {
  'the text of an e-mail': ['Continue'],
  'the heading of a page': [/^Publish( changes)?$/],
  'a post of a proposed week': ['Approve'],
}

/** More than somebody publishes here. */
const POSTS = 20

const named = (name: string) => (page: Page) => page.getByRole('textbox', { name, exact: true })

/** Fills a salon, and tells where its owner writes. Of those with the same name, one comes after the other. */
export function placesOf(server: LocalServer): Writing[] {
  const { records, accounts } = server
  records.set('workspaces/w1', {})
  records.set('workspaces/w1/fieldDefs/hair', { label: 'Hair', type: 'text' })
  const begun = { createdAt: new Date(), updatedAt: new Date() }
  const places = PLACES.flatMap(({ name, record, holds, address, entry, field, save }): Writing[] => {
    if (!holds || name === 'a post') return []
    const path = `workspaces/w1/${record}`
    records.merge(path, { ...begun, ...holds('Hej', 'Salong') })
    const buttons = save ? [save] : (BUTTONS[name] ?? [])
    return [
      {
        name,
        address: () => address,
        entry,
        field,
        stored: () => records.get(path),
        buttons,
        isForm: Boolean(save),
      },
    ]
  })
  const form = { buttons: ['Save'], isForm: true }
  return [
    ...places,
    {
      name: 'the subject of an e-mail',
      address: () => 'mail/m1',
      field: named('Subject'),
      stored: () => records.get('workspaces/w1/campaigns/m1'),
      buttons: ['Continue'],
    },
    {
      name: "the workspace's name",
      address: () => 'settings',
      field: named('Name'),
      stored: () => records.get<{ name: string }>('workspaces/w1')?.name,
      ...form,
    },
    {
      name: 'their own name',
      address: () => 'account',
      field: named('Name'),
      stored: () => accounts.findByEmail('saga@salong.se')?.displayName,
      ...form,
    },
    ...postsOf(server),
  ]
}

function postsOf(server: LocalServer): Writing[] {
  const begun = new Set<string>()
  /** A new post gets its address with its first save. */
  const laterId = () => {
    let id = ''
    return () => {
      id ||= posts(server).find((post) => !begun.has(post.id))?.id ?? ''
      begun.add(id)
      return id
    }
  }
  const planned = Array.from({ length: POSTS }, (_, n) => {
    const id = `planned${n}`
    begun.add(id)
    server.records.set(`workspaces/w1/posts/${id}`, {
      baseText: 'Hej',
      status: 'draft',
      scheduledAt: new Date(Date.now() + 24 * HOUR_MS),
      targets: { facebook1: newTarget({ platform: 'facebook' }) },
      createdAt: new Date(),
      updatedAt: new Date(),
    })
    return postPlaces(server, 'planned post', () => id)
  })
  return [
    ...planned,
    ...Array.from({ length: POSTS }, () => postPlaces(server, 'new post', laterId())),
  ].flat()
}

/** The text that all channels share, and that of one of them. */
function postPlaces(server: LocalServer, name: string, id: () => string): Writing[] {
  const post = {
    address: () => `compose/${id()}`,
    buttons: ['Save draft', 'Schedule', 'Publish now'],
    asides: {
      'changes the time': (page: Page, random: () => number) => {
        const time = new Date(Date.now() + (24 + Math.floor(random() * 200)) * HOUR_MS)
        return page.getByLabel('Publish at').fill(time.toISOString().slice(0, 16))
      },
      'chooses LinkedIn, or no longer': (page: Page) =>
        page
          .getByRole('button', { name: /^LinkedIn / })
          .first()
          .click(),
    },
    isOut: () =>
      ['publishing', 'published'].includes(posts(server).find((one) => one.id === id())?.status ?? ''),
  }
  // In all posts, as a second copy would be one too many.
  const storedAs = (textOf: (post: Post) => unknown) => () => posts(server).map(textOf)
  return [
    {
      ...post,
      name: `the text of a ${name}`,
      entry: (page) => page.getByRole('button', { name: 'Base text' }),
      field: text,
      stored: storedAs(({ baseText }) => baseText),
    },
    {
      ...post,
      name: `the Facebook text of a ${name}`,
      // First the channel, then its tab.
      entry: (page) => page.getByRole('button', { name: /^Facebook Saga/, pressed: false }).first(),
      field: named('Text for this channel'),
      stored: storedAs(({ targets = {} }) => Object.values(targets).map((target) => target.text)),
    },
  ]
}
