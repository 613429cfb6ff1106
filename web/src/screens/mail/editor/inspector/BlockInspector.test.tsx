/*
 * Tests the inspector through its visible controls, with a small parent that keeps the mail in
 * state. Each change goes through the real `patchMailBlock` and `normalizeMail`, so the
 * expectations on `blocks` show what would be stored, while those on fields show what the member
 * sees. Data hooks, the media picker and the preparation of images are mocked, and the tests steer
 * these through shared values that are reset after each test.
 */
import { act, cleanup, fireEvent, render, screen, waitFor, within } from '@testing-library/react'
import { useState } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { patchMailBlock } from '../../../../../../shared/mail/document/blockChanges.ts'
import type { MailBlock, MailDocument } from '../../../../../../shared/mail/document/mailDocument.ts'
import { normalizeMail } from '../../../../../../shared/mail/document/normalizeMail.ts'
import { LocaleProvider } from '../../../../i18n/LocaleProvider.tsx'
import '../../../../i18n/mailTexts.ts'
import { wait } from '../../../../utils/wait.ts'
import { BlockInspector } from './BlockInspector.tsx'

/**
 * Vitest moves `vi.mock` calls above the imports, so their factories can only use values that are
 * created in `vi.hoisted`.
 */
const { prepareMailImage, findFirstPicture, notify, posts, kit } = vi.hoisted(() => ({
  prepareMailImage: vi.fn(),
  findFirstPicture: vi.fn(),
  notify: vi.fn(),
  posts: [] as object[],
  kit: { current: null as object | null },
}))
vi.mock('../../../../context/AuthContext.tsx')
vi.mock('../../../../services/notices.ts', () => ({ notify }))
vi.mock('../../../../data/brand/brand.ts', () => ({ useBrand: () => ({ kit: kit.current }) }))
vi.mock('../../../../data/posts/posts.ts', () => ({ usePosts: () => ({ items: posts }) }))
vi.mock('../../../../data/media/media.ts', () => ({ useMedia: () => ({ byId: {} }) }))
vi.mock('../../../../components/media/MediaThumb.tsx', () => ({ MediaThumb: () => null }))
vi.mock('../../../../data/mail/mailImages.ts', () => ({
  prepareMailImage,
  findFirstPicture,
  toAbsoluteUrl: (address: string) =>
    address.startsWith('/') ? `https://brindlemark.se${address}` : address,
}))
vi.mock('../../../../components/media/MediaPicker.tsx', () => ({
  // Always hands over two ids. The tests expect the last one, `terrace`, to be used.
  MediaPicker: ({ onDone }: { onDone: (ids: string[]) => void }) => (
    <button type="button" onClick={() => onDone(['photo', 'terrace'])}>
      Use 2 selected
    </button>
  ),
}))

/** Keeps the ids of blocks unique between tests, because the text typed into link fields is remembered by block id. */
let count = 0
/**
 * The blocks as of the latest render of `Editor`, so that tests can read them without going
 * through the page.
 */
let blocks: MailBlock[] = []
let select: (index: number | null) => void

// Set before every test, because `vi.resetAllMocks` takes away what a test or this hook has set.
beforeEach(() => {
  prepareMailImage.mockImplementation(async (_, mediaId) => ({ mediaId, src: `https://a.se/${mediaId}` }))
  findFirstPicture.mockImplementation(async (_, [id]) => id)
})

afterEach(() => {
  cleanup()
  vi.resetAllMocks()
  // Emptied in place, since the mock of `usePosts` returns this very array.
  posts.length = 0
  kit.current = null
})

/**
 * Stands in for the editor. An index of null selects no block, because `mail.blocks[-1]` is
 * undefined and becomes null.
 */
function Editor({ start }: { start: MailDocument }) {
  const [mail, setMail] = useState(start)
  const [index, setIndex] = useState<number | null>(0)
  blocks = mail.blocks
  select = (next) => act(() => setIndex(next))
  // `patch` takes the id of a block and works on the newest state, so a result that arrives late
  // can still change a block that is no longer selected.
  return (
    <BlockInspector
      wsId="w1"
      websiteUrl="saga.se"
      block={mail.blocks[index ?? -1] ?? null}
      patch={(id, fields) =>
        setMail((now) => normalizeMail({ ...now, blocks: patchMailBlock(now.blocks, id, fields) }))
      }
    />
  )
}

function inspect(...given: object[]) {
  const start = normalizeMail({ blocks: given.map((block) => ({ id: `block${count++}`, ...block })) })
  render(<Editor start={start} />, { wrapper: LocaleProvider })
}

const button = (name: string | RegExp) => screen.getByRole('button', { name })
const press = (name: string | RegExp) => fireEvent.click(button(name))
const field = (name: string) => screen.getByLabelText<HTMLInputElement>(name)
const type = (name: string, value: string) => fireEvent.change(field(name), { target: { value } })
/**
 * Lets callbacks of settled promises run, and React apply their updates, before the test goes on.
 */
const flushPromises = () => act(() => wait(0))

test.each([
  ['divider', ['Spacing']],
  ['spacer', ['Color', 'Spacing', 'Height']],
  ['columns', ['Color', 'Spacing', 'Columns']],
  ['heading', ['Color', 'Spacing', 'Alignment', 'Size', 'Display size', 'Typeface']],
  ['text', ['Color', 'Spacing', 'Alignment', 'Style', 'Typeface']],
  ['logo', ['Color', 'Spacing', 'Alignment', 'Image']],
])('a block has the settings of its type: %s', (blockType, names) => {
  inspect({ type: blockType })
  // Groups without a legend give undefined and are filtered out below.
  const groups = screen.getAllByRole('group').map((group) => group.querySelector('legend')?.textContent)
  expect(groups.filter(Boolean)).toEqual(names)
})

test('a setting is saved at once, and the default removes an optional field', () => {
  kit.current = { bg: '#0F2A3A', accent: '#f4b860' }
  // The background of the kit is in upper case here, but its swatch is named and stored in lower
  // case.
  inspect({ type: 'heading', size: 'xl', bg: '#123456' })
  expect(button('Medium').getAttribute('aria-pressed')).toBe('true')
  press('#0f2a3a')
  expect(button('#0f2a3a').getAttribute('aria-pressed')).toBe('true')
  fireEvent.click(within(screen.getByRole('group', { name: 'Spacing' })).getByText('None'))
  // Normal is the default size, so choosing it removes `size` instead of storing a value.
  press('Normal')
  press('Serif')
  expect(blocks[0]).toMatchObject({ bg: '#0f2a3a', pad: 'none', font: 'serif' })
  expect(blocks[0]).not.toHaveProperty('size')
  fireEvent.click(within(screen.getByRole('group', { name: 'Color' })).getByRole('button', { name: 'None' }))
  expect(blocks[0]).not.toHaveProperty('bg')
})

test('blocks of removed columns are removed too', () => {
  const cols = ['a', 'b', 'c'].map((label) => ({ blocks: [{ type: 'button', label }] }))
  inspect({ type: 'columns', ratio: '1:1:1', cols })
  press('1:2')
  expect(blocks[0]).toMatchObject({
    ratio: '1:2',
    cols: [{ blocks: [{ label: 'a' }] }, { blocks: [{ label: 'b' }] }],
  })
  // The third column comes back empty: the block `c` was dropped with its column and is not
  // remembered.
  press('1:1:1')
  expect(blocks[0]).toMatchObject({ cols: [{}, {}, { blocks: [] }] })
})

test('a space at the end of a field stays while somebody is typing', () => {
  inspect({ type: 'button' })
  type('Button text', 'Boka ')
  expect(field('Button text').value).toBe('Boka ')
  // The stored label is trimmed while the field keeps the typed text, otherwise the space between
  // two words could not be typed.
  expect(blocks[0]).toMatchObject({ label: 'Boka' })
})

test('a typed URL is completed, and an invalid one stays in the field with an error', async () => {
  inspect({ type: 'button' }, { type: 'divider' })
  const isInvalid = () => field('Link').getAttribute('aria-invalid') === 'true'
  // An unfinished address is not reported while it is being typed.
  type('Link', 'saga.')
  expect(isInvalid()).toBe(false)
  type('Link', 'saga.se')
  expect(blocks[0]).toMatchObject({ href: 'https://saga.se' })
  expect(field('Link').value).toBe('saga.se')
  fireEvent.blur(field('Link'))
  expect(field('Link').value).toBe('https://saga.se')

  type('Link', 'javascript:alert(1)')
  expect(isInvalid()).toBe(true)
  type('Link', 'bokning')
  fireEvent.blur(field('Link'))
  expect(isInvalid()).toBe(false)
  // After the blur, the error only appears with a delay, so the test has to wait for it.
  await waitFor(() => expect(isInvalid()).toBe(true))
  expect(blocks[0]).toMatchObject({ href: '' })

  // Selecting another block takes the field away. The invalid text is not in the block, so it can
  // only return from what is remembered by block id.
  select(1)
  select(0)
  expect(field('Link').value).toBe('bokning')
  expect(screen.getByText(/^That is no address/)).toBeTruthy()
  type('Link', `https://saga.se/${'a'.repeat(2000)}`)
  expect(screen.getByText(/too long/)).toBeTruthy()
  expect(blocks[0]).toMatchObject({ href: '' })
})

test('each social link keeps its typed text, and a typed name becomes the URL of the profile', () => {
  inspect({ type: 'social', links: [{ net: 'x', href: 'https://x.com/saga' }, { net: 'website' }] })
  type('Link: Website', 'min sida')
  // Removing the first link moves Website from index 1 to 0, and its typed text must move along.
  press('Remove: X')
  expect(field('Link: Website').value).toBe('min sida')
  press('Add a link')
  type('Link: Instagram', 'instagram.com/saga')
  expect(blocks[0]).toMatchObject({
    links: [
      { net: 'website', href: '' },
      { net: 'instagram', href: 'https://instagram.com/saga' },
    ],
  })
  // There is no blur after this change, so the profile's URL must already be stored while typing.
  type('Link: Instagram', 'kulladals.gym')
  expect(field('Link: Instagram').value).toBe('kulladals.gym')
  // On a phone, closing the sheet removes the field before it loses the focus.
  expect(blocks[0]).toMatchObject({ links: [{}, { href: 'https://www.instagram.com/kulladals.gym' }] })
  // Two links exist by now. Eight more make ten, at which the button disappears.
  for (let links = 2; links < 10; links++) press('Add a link')
  expect(screen.queryByText('Add a link')).toBeNull()
})

test('a picture is added to the block for which it was chosen, even if another one is selected by then', async () => {
  let finish = (_: object) => {}
  prepareMailImage.mockReturnValue(
    new Promise((resolve) => {
      // Keeps the promise open until the test calls `finish`, so that the selection can change in
      // the meantime.
      finish = resolve
    }),
  )
  inspect({ type: 'image' }, { type: 'image' })
  press('Choose image')
  press('Use 2 selected')
  expect(prepareMailImage).toHaveBeenCalledWith('w1', 'terrace')
  expect(screen.getByText('Preparing the image…')).toBeTruthy()
  select(1)
  expect(screen.queryByText('Preparing the image…')).toBeNull()
  select(0)
  expect(screen.getByText('Preparing the image…')).toBeTruthy()
  // Nothing is selected when the picture arrives, yet the first block must get it and the second
  // stay empty.
  select(null)
  finish({ mediaId: 'terrace', src: 'https://a.se/1' })
  await flushPromises()
  expect(blocks).toMatchObject([{ mediaId: 'terrace', src: 'https://a.se/1' }, { src: '' }])
})

test('if a picture can’t be prepared, the old one stays, and an error is shown wherever the member is', async () => {
  prepareMailImage.mockRejectedValue(new Error('It cannot be read.'))
  inspect({ type: 'logo', src: 'https://a.se/old' }, { type: 'divider' })
  press('Replace')
  press('Use 2 selected')
  await flushPromises()
  const message = 'Could not prepare this image. It cannot be read.'
  expect(screen.getByRole('alert').textContent).toBe(message)
  // The second attempt fails while the divider is shown. The inspector of the logo can't show an
  // alert then, so a notice is expected instead.
  press('Replace')
  press('Use 2 selected')
  select(1)
  await flushPromises()
  expect(notify).toHaveBeenCalledWith(expect.objectContaining({ text: message }))
  expect(blocks[0]).toMatchObject({ src: 'https://a.se/old' })
})

// Each row gives a name, a change to the mocks, the expected picture and the expected error.
// Without a usable picture, the one of the previous post must go too, as it would not match the
// new caption.
test.each([
  ['with its first picture', () => {}, { mediaId: 'm1', src: 'https://a.se/m1' }, null],
  ['of videos alone', () => findFirstPicture.mockResolvedValue(undefined), { mediaId: null, src: '' }, null],
  [
    'whose picture can’t be prepared',
    () => prepareMailImage.mockRejectedValue(new Error('Gone.')),
    { mediaId: null, src: '' },
    'Could not prepare this image. Gone.',
  ],
])('a post %s replaces another one', async (_, arrange, picture, message) => {
  arrange()
  const target = { platform: 'instagram', status: 'published', permalink: '/local/posts/1' }
  posts.push({ id: 'p2', baseText: ' Höst ', mediaIds: ['m1'], targets: { c1: target } })
  inspect({ type: 'post', postId: 'p1', mediaId: 'old', src: 'https://a.se/old', alt: 'Sommar' })
  press('Change post')
  press('Höst')
  await flushPromises()
  // The post has a relative permalink, which the mocked `toAbsoluteUrl` completes.
  const href = 'https://brindlemark.se/local/posts/1'
  // The caption is trimmed, and the old alternative text is emptied because it described the
  // previous picture.
  expect(blocks[0]).toMatchObject({ postId: 'p2', caption: 'Höst', href, alt: '', ...picture })
  expect(screen.queryByRole('alert')?.textContent ?? null).toBe(message)
})
