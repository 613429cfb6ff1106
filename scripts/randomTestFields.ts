/*
 * Describes the app's text fields to a random test: where each one is, how to reach it, which
 * buttons belong to it and what the server has stored for it. createTestFields first writes the
 * sample records to the local server and then returns the descriptions; those of posts come from
 * createPostFields and buildPostFields. The descriptions hold functions instead of values, because
 * the path, the status and the stored text change while the test runs. The records must be there
 * before a page opens one of the paths.
 */
import type { Locator, Page } from '@playwright/test'
import type { LocalServer } from '../local/server.ts'
import { HOUR_MS } from '../shared/durations.ts'
import { isEditable, newTarget, type Post } from '../shared/posts/post.ts'
import { GYM_SENDER } from '../tests/brindlemark.ts'
import { EDITABLE_FIELDS } from '../tests/editableFields.ts'
import { posts, postText } from '../tests/posting.ts'

type ButtonName = string | RegExp

export interface RandomTestField {
  name: string
  /** The path below the URL of the workspace. */
  path: () => string
  /**
   * The element to click while the field isn't editable yet. Fields that their path alone opens
   * have none.
   */
  opener?: (page: Page) => Locator
  field: (page: Page) => Locator
  /**
   * Returns a text, a record or a list of texts. The test turns it into JSON and picks its own
   * words out of it, so the shape doesn't matter.
   */
  readStored: () => unknown
  /**
   * May be empty, in which case a press does nothing.
   */
  buttons: ButtonName[]
  /** Whether the text is saved only when a button is pressed. */
  isForm: () => boolean
  otherActions?: Record<string, (page: Page, random: () => number) => Promise<unknown>>
  /**
   * Left out for fields that stay editable. Once it returns true, the test moves on to another
   * field.
   */
  isPublished?: () => boolean
}

/** For fields without a Save button: the buttons that the test presses on their screen, by the field's name. */
const BUTTONS: Record<string, ButtonName[]> = {
  'the text of an e-mail': ['Continue'],
  'the heading of a page': [/^Publish( changes)?$/],
}

/**
 * Used twice, for 20 planned and 20 new posts. With two fields each, that gives 80 descriptions, a
 * supply for posts that get published and drop out.
 */
const POSTS = 20

/**
 * Returns a function of the page, as `field` wants it. The exact match keeps "Name" from also
 * finding longer labels that contain it.
 */
const findTextbox = (name: string) => (page: Page) => page.getByRole('textbox', { name, exact: true })

export function createTestFields(server: LocalServer): RandomTestField[] {
  const { records, accounts } = server
  records.set('workspaces/w1', {})
  records.set('workspaces/w1/mailSettings/sender', GYM_SENDER)
  records.set('workspaces/w1/fieldDefs/hair', { label: 'Hair', type: 'text' })
  const timestamps = { createdAt: new Date(), updatedAt: new Date() }
  const editableFields = EDITABLE_FIELDS.flatMap(
    ({ name, record, buildRecord, urlPath, opener, field, saveLabel }): RandomTestField[] => {
      // Without buildRecord there is nothing to store in advance. Posts get their own descriptions
      // below, as their ids and statuses change.
      if (!buildRecord || name === 'a post') return []
      const path = `workspaces/w1/${record}`
      // Values from buildRecord come last in the spread, so they win over the common timestamps.
      records.merge(path, { ...timestamps, ...buildRecord('Hej', 'Salong') })
      // A save label becomes the only button and also makes the field a form, see isForm below.
      // Other fields take their buttons from BUTTONS, if they have any there.
      const buttons = saveLabel ? [saveLabel] : (BUTTONS[name] ?? [])
      return [
        {
          name,
          path: () => urlPath,
          opener,
          field,
          // Returns the whole record, so words typed in another field of it can appear too. The
          // test keeps only those it typed in this field.
          readStored: () => records.get(path),
          buttons,
          isForm: () => Boolean(saveLabel),
        },
      ]
    },
  )
  const form = { buttons: ['Save'], isForm: () => true }
  return [
    ...editableFields,
    {
      name: 'the subject of an e-mail',
      path: () => 'mail/m1',
      field: findTextbox('Subject'),
      readStored: () => records.get('workspaces/w1/campaigns/m1'),
      buttons: ['Continue'],
      isForm: () => false,
    },
    {
      name: "the workspace's name",
      path: () => 'settings',
      field: findTextbox('Name'),
      readStored: () => records.get<{ name: string }>('workspaces/w1')?.name,
      ...form,
    },
    {
      name: 'their own name',
      path: () => 'account',
      field: findTextbox('Name'),
      readStored: () => accounts.findByEmail('saga@salong.se')?.displayName,
      ...form,
    },
    ...createPostFields(server),
  ]
}

function createPostFields(server: LocalServer): RandomTestField[] {
  // Shared by all posts of this server. The planned ids go in first, so a lazy id can only claim a
  // post that was created later.
  const usedIds = new Set<string>()
  /** A new post gets its id, and so its URL, with its first save. Until then this returns an empty id. */
  const createLazyId = () => {
    let id = ''
    return () => {
      // Searches only until a post is found, then keeps that id. If planned0 to planned19 and one
      // further post exist, the first lazy id asked takes the further one, and the next stays
      // without an id until another post appears.
      id ||= posts(server).find((post) => !usedIds.has(post.id))?.id ?? ''
      usedIds.add(id)
      return id
    }
  }
  const planned = Array.from({ length: POSTS }, (_, n) => {
    const id = `planned${n}`
    usedIds.add(id)
    server.records.set(`workspaces/w1/posts/${id}`, {
      baseText: 'Hej',
      status: 'draft',
      scheduledAt: new Date(Date.now() + 24 * HOUR_MS),
      targets: { facebook1: newTarget({ platform: 'facebook' }) },
      createdAt: new Date(),
      updatedAt: new Date(),
    })
    return buildPostFields(server, 'planned post', () => id)
  })
  // Each new post calls createLazyId once, so its two fields share one id while different posts
  // never do.
  return [
    ...planned,
    ...Array.from({ length: POSTS }, () => buildPostFields(server, 'new post', createLazyId())),
  ].flat()
}

function buildPostFields(server: LocalServer, name: string, id: () => string): RandomTestField[] {
  // Undefined as long as no stored post has the id.
  const statusOf = () => posts(server).find((one) => one.id === id())?.status
  const post = {
    path: () => `compose/${id()}`,
    buttons: ['Save draft', 'Schedule', 'Publish now'],
    otherActions: {
      'changes the time': (page: Page, random: () => number) => {
        // Between 24 and 223 full hours ahead: a random 0.5 gives 24 + 100 = 124. The cut after 16
        // characters leaves the date, hours and minutes.
        const time = new Date(Date.now() + (24 + Math.floor(random() * 200)) * HOUR_MS)
        return page.getByLabel('Publish at').fill(time.toISOString().slice(0, 16))
      },
      'chooses LinkedIn, or no longer': (page: Page) =>
        page
          .getByRole('button', { name: /^LinkedIn / })
          .first()
          .click(),
    },
    // Changes with the post: a draft saves itself, but once scheduled, the same field needs a
    // button to save.
    isForm: () => statusOf() === 'scheduled',
    isPublished: () => !isEditable(statusOf()),
  }
  // Collects the texts of all posts, so that an accidental copy of a post is noticed.
  const readFromAllPosts = (textOf: (post: Post) => unknown) => () => posts(server).map(textOf)
  return [
    {
      ...post,
      name: `the text of a ${name}`,
      opener: (page) => page.getByRole('button', { name: 'Base text' }),
      field: postText,
      readStored: readFromAllPosts(({ baseText }) => baseText),
    },
    {
      ...post,
      name: `the Facebook text of a ${name}`,
      // Matches the channel's button until the channel is selected, and then its tab. The test clicks until the field
      // is open.
      opener: (page) => page.getByRole('button', { name: /^Facebook Saga/, pressed: false }).first(),
      field: findTextbox('Text for this channel'),
      readStored: readFromAllPosts(({ targets = {} }) => Object.values(targets).map((target) => target.text)),
    },
  ]
}
