/*
 * Tests the look of the brand from the screen down to the fields handed to `saveBrand`. The data
 * modules are mocked and read from the shared `stored` object, so a test changes what is stored by
 * assigning to it and rendering again. `open` renders a profile, `press` and `change` act on it,
 * and `written` holds the fields of the latest successful save. A save does not flow back into
 * `stored`, so the screen keeps getting the old profile until the test replaces it.
 */
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import '../../../i18n/brandTexts.ts'
import { type BrandProfile, normalizeBrand } from '../../../../../shared/brand/brand.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { answerConfirm, setConfirmHost } from '../../../services/confirm.ts'
import { LookPart } from './LookPart.tsx'

/**
 * `vi.mock` runs before the imports, so what its factories use has to be hoisted along with it.
 */
const { saveBrand, brandScan, importBrandLogo, deleteFont, stored } = vi.hoisted(() => ({
  saveBrand: vi.fn(),
  brandScan: vi.fn(),
  importBrandLogo: vi.fn(),
  deleteFont: vi.fn(),
  stored: { profile: {} as unknown, live: {}, fonts: [] as { id: string; family: string }[] },
}))
vi.mock('../../../services/database.ts')
vi.mock('../../../context/AuthContext.tsx')
vi.mock('../../../context/WorkspaceContext.tsx', () => ({
  useWorkspace: () => ({ current: { id: 'w1' }, canEdit: true }),
}))
vi.mock('../../../data/brand/scan.ts', () => ({ brandScan, importBrandLogo }))
vi.mock('../../../data/brand/brand.ts', () => ({
  saveBrand,
  // Reads `stored` on every render, so a changed value shows up after a `rerender`.
  useBrand: () => ({ profile: normalizeBrand(stored.profile), ...stored.live }),
}))
vi.mock('../../../data/media/fonts.ts', () => ({
  deleteFont,
  useFonts: () => ({
    ready: stored.fonts,
    isKnown: true,
    byId: Object.fromEntries(stored.fonts.map((font) => [font.id, font])),
  }),
}))
vi.mock('../../../data/media/media.ts', () => ({
  // The library holds just `m1`, and the id `gone` stands for a deleted logo. Any other id is
  // neither found nor gone.
  useAttachedMedia: () => ({ byId: { m1: { id: 'm1' } }, isGone: (id: string) => id === 'gone' }),
  usePictureUrl: (media?: { id: string }) => media && `${media.id}.png`,
}))

let written: Partial<BrandProfile> | undefined

beforeEach(() => {
  written = undefined
  stored.live = { loading: false, error: null }
  // The reset after each test drops this implementation, so it is set again here. A save that a
  // test makes fail does not reach it, and `written` stays as it was.
  saveBrand.mockImplementation(async (_, fields) => {
    written = fields
  })
  stored.fonts = [{ id: 'f1', family: 'Saga Sans' }]
})

afterEach(() => {
  cleanup()
  vi.resetAllMocks()
})

const buildScreen = () => (
  <MemoryRouter>
    <LocaleProvider>
      <LookPart />
    </LocaleProvider>
  </MemoryRouter>
)
function open(profile: unknown = {}) {
  stored.profile = profile
  return render(buildScreen())
}

/** `fireEvent.click` doesn't focus the button. */
function press(name: string) {
  const button = screen.getByRole('button', { name })
  act(() => button.focus())
  return act(async () => void fireEvent.click(button))
}
const address = () => screen.getByRole<HTMLInputElement>('textbox', { name: 'Website address' })
/**
 * An open scan has fields with the same labels before those of the form, so the last match is the
 * one in the form. The selector leaves out other elements with that label, such as the section
 * named "Font".
 */
const field = (name: string) =>
  screen.getAllByLabelText<HTMLInputElement>(name, { selector: 'input, select' }).at(-1) as HTMLInputElement
const change = (input: HTMLElement, value: string) => fireEvent.change(input, { target: { value } })

async function scanWebsite(site: string) {
  change(address(), site)
  await press('Read my website')
}

test('the form appears only once the stored kit is loaded', () => {
  stored.live = { loading: true }
  const { rerender } = open()
  expect(screen.queryByRole('textbox', { name: 'Website address' })).toBeNull()
  stored.live = { loading: false, error: null }
  rerender(buildScreen())
  expect(address()).toBeTruthy()
})

/**
 * The basic colours match those of `KIT`, so opening that kit leaves nothing to fill in.
 */
const PALETTE = { background: '#111111', text: '#222222', accent: '#333333', extras: ['#444444'] }
const KIT = { bg: '#111111', text: '#222222', accent: '#333333', font: 'serif', palette: PALETTE }
const FOUND = {
  kit: { bg: '#aaaaaa', text: '#bbbbbb', accent: '#cccccc' },
  fonts: { heading: 'Lora', body: '' },
  website: 'https://saga.example/',
}
const LOGO = { url: 'https://saga.example/logo.png', preview: 'data:,' }

test('a save writes only the changed fields, and those that the kit lacks', async () => {
  open({ kit: KIT })
  change(field('Background'), '#999999')
  await press('Save')
  expect(written).toEqual({ kit: { bg: '#999999', palette: { background: '#999999' } } })

  cleanup()
  // Nothing is edited here, but the kit lacks `bg`, so the save fills it from the palette.
  open({ kit: { ...KIT, bg: undefined } })
  await press('Save')
  expect(written).toEqual({ kit: { bg: PALETTE.background, palette: { background: PALETTE.background } } })

  cleanup()
  open()
  // Adding an extra gives the kit a palette, which brings up the fields for all roles, "Text on
  // accent" among them.
  await press('Add colour')
  expect(field('Text on accent')).toBeTruthy()
  await press('Save')
  // The default colours. The new extra starts as a copy of the accent, so `#f4b860` is expected
  // twice.
  const [bg, text, accent] = ['#0f2a3a', '#ffffff', '#f4b860']
  const palette = { background: bg, text, accent, extras: [accent] }
  expect(written).toEqual({ kit: { bg, text, accent, font: 'sans-serif', palette } })
})

test('a new accent colour changes the text colour on it, unless that was chosen by hand', async () => {
  const accentWritten = async () => {
    await press('Save')
    return written?.kit?.palette
  }
  // White is what would be derived for the dark accent `#333333`, so it counts as automatic, even
  // in capitals. On the light `#eeeeee` it turns into the dark `#1d2a33`. The `#ffccaa` below
  // matches no derived colour and is kept.
  open({ kit: { ...KIT, palette: { ...PALETTE, onAccent: '#FFFFFF' } } })
  change(field('Accent'), '#eeeeee')
  expect(await accentWritten()).toEqual({ accent: '#eeeeee', onAccent: '#1d2a33' })
  cleanup()
  open({ kit: { ...KIT, palette: { ...PALETTE, onAccent: '#ffccaa' } } })
  change(field('Accent'), '#eeeeee')
  expect(await accentWritten()).toEqual({ accent: '#eeeeee' })

  cleanup()
  open({
    kit: { ...KIT, accent: '#eeeeee', palette: { ...PALETTE, accent: '#eeeeee', onAccent: '#ffccaa' } },
  })
  brandScan.mockResolvedValue(FOUND)
  await scanWebsite('saga.example')
  // The first "Accent" is the one in the scan. Changing it to a dark colour gives white text on
  // it, although the stored kit had a colour chosen by hand.
  change(screen.getAllByLabelText('Accent')[0] as HTMLElement, '#111111')
  await press('Looks right')
  expect(written?.kit?.palette).toMatchObject({ accent: '#111111', onAccent: '#ffffff' })
})

test('a deleted font is replaced with the default one', async () => {
  // No font has the id `gone`, so the field falls back to `sans-serif`.
  const { rerender } = open({ kit: { ...KIT, font: 'gone' } })
  expect(field('Font').value).toBe('sans-serif')
  change(field('Font'), 'f1')
  expect(field('Font').value).toBe('f1')
  // Stands in for the dialog and confirms each question at once.
  const closeHost = setConfirmHost(() => answerConfirm(true))
  await press('Delete font: Saga Sans')
  closeHost()
  expect(deleteFont).toHaveBeenCalledWith({ wsId: 'w1', fontId: 'f1' })
  stored.fonts = []
  rerender(buildScreen())
  expect(field('Font').value).toBe('sans-serif')
  await press('Save')
  // The stored font differs from the fallback, so the save writes the font and nothing else.
  expect(written).toEqual({ kit: { font: 'sans-serif' } })
})

test('when a pressed button disappears, the focus stays near it', async () => {
  const { rerender } = open({ kit: { ...KIT, logoMediaId: 'm1' } })
  const focused = () => document.activeElement
  await press('Remove')
  // The focus moves after the button has gone, hence the `waitFor`.
  await waitFor(() => expect(focused()).toBe(screen.getByRole('heading', { name: 'Logo' })))
  await press('Undo changes')
  expect(focused()).toBe(screen.getByRole('button', { name: 'Save' }))
  await press('Delete font: Saga Sans')
  stored.fonts = []
  rerender(buildScreen())
  await waitFor(() => expect(focused()).toBe(screen.getByRole('region', { name: 'Font' })))
})

test('a deleted logo counts as missing', () => {
  open({ kit: { ...KIT, logoMediaId: 'gone' } })
  expect(screen.queryByRole('button', { name: 'Remove' })).toBeNull()
})

test('a scan replaces unsaved changes, but keeps whatever it did not find', async () => {
  open({ website: 'saga.se', kit: { ...KIT, logoMediaId: 'm1' } })
  change(field('Font'), 'g:Lora')
  change(field('Background'), '#999999')
  brandScan.mockResolvedValue(FOUND)
  await scanWebsite(' saga.example ')
  // The address is passed on as typed, spaces included.
  expect(brandScan).toHaveBeenCalledWith({ wsId: 'w1', url: ' saga.example ' })
  expect(screen.getByText('No logo found. Pick one below.')).toBeTruthy()
  await press('Looks right')
  const { kit, ...others } = written ?? {}
  // The business already has a website, so the one from the scan is not written. The last test
  // shows the opposite case.
  expect(others).toEqual({})
  expect(kit).toMatchObject({ bg: '#aaaaaa', font: 'g:Lora', palette: { background: '#aaaaaa' } })
  // The scan gave no colours for these roles: the surface follows the background, the muted text
  // follows the text, and the text on the accent is derived from `#cccccc`.
  expect(kit?.palette).toMatchObject({ surface: '#aaaaaa', muted: '#bbbbbb', onAccent: '#1d2a33' })
  expect(kit?.palette?.extras).toEqual([])
  // Without a found logo the field is left out, so the stored `m1` stays.
  expect(kit).not.toHaveProperty('logoMediaId')
  expect(address().value).toBe(' saga.example ')
  expect(screen.queryByText('Not saved yet')).toBeNull()
})

test('the preview of a scan shows the logo that will be saved, on its background', async () => {
  const { container } = open({ kit: { ...KIT, logoMediaId: 'm1', logoBg: '#777777' } })
  // Gives the source of the logo and the colour behind it, in that order.
  const shown = () => {
    const head = container.querySelector<HTMLElement>('.bm-kit-preview-head')
    return [head?.querySelector('img')?.getAttribute('src'), head?.style.background]
  }
  // The browser style reports colours in decimals: hexadecimal 77 is 119, 88 is 136 and aa is 170.
  expect(container.querySelector<HTMLElement>('.bm-thumb')?.style.background).toBe('rgb(119, 119, 119)')
  brandScan.mockResolvedValue({ ...FOUND, kit: { ...FOUND.kit, logoBg: '#888888' }, logo: LOGO })
  await scanWebsite('saga.example')
  expect(shown()).toEqual(['data:,', 'rgb(136, 136, 136)'])
  const useLogo = screen.getByRole('checkbox', { name: 'Use this logo' })
  fireEvent.click(useLogo)
  // Without the found logo, the preview takes both the current logo and its own background, never
  // one of each.
  expect(shown()).toEqual(['m1.png', 'rgb(119, 119, 119)'])
  await press('Remove')
  // With no logo left, the head falls back to the background that the scan found, `#aaaaaa`.
  expect(shown()).toEqual([undefined, 'rgb(170, 170, 170)'])
})

test('a scan that could not be saved stays open, and its web address becomes that of the business', async () => {
  open()
  brandScan.mockResolvedValue({ ...FOUND, logo: LOGO })
  importBrandLogo.mockResolvedValue({ mediaId: 'm2' })
  // Fails once, so the second press on the same open scan succeeds.
  saveBrand.mockRejectedValueOnce(new Error('No connection'))
  await scanWebsite('saga.example')
  await press('Looks right')
  expect(screen.getByRole('alert').textContent).toBe('No connection')
  await press('Looks right')
  // The imported logo comes without a band, so `logoBg` is written as `null`. The profile had no
  // website, so the found one is saved with the kit.
  expect(written).toMatchObject({ website: FOUND.website, kit: { logoMediaId: 'm2', logoBg: null } })
  expect(address().value).toBe('saga.example')
})
