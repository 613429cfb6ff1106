/*
 * Checks which ids the picker returns after clicks and after a colleague's change, and what
 * `LogoChoice` makes of the result. The mocked library holds the pictures "a", "b" and "c". The
 * uploader, thumbnails and editor render nothing, as the tests need only the buttons around them.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import '../../i18n/brandTexts.ts'
import { LocaleProvider } from '../../i18n/LocaleProvider.tsx'
import { LibraryPicker } from './LibraryPicker.tsx'
import { LogoChoice } from './LogoChoice.tsx'

vi.mock('../../data/media/media.ts', () => ({
  useMedia: () => ({
    items: ['a', 'b', 'c'].map((id) => ({ id, name: id, kind: 'image', status: 'ready' })),
    byId: {},
    loading: false,
    error: null,
  }),
  mediaName: ({ id }: { id: string }) => id,
}))
vi.mock('./MediaUploader.tsx', () => ({ MediaUploader: () => null }))
vi.mock('./MediaThumb.tsx', () => ({ MediaThumb: () => null }))
vi.mock('./CanvasEditor.tsx', () => ({ CanvasEditor: () => null }))

afterEach(cleanup)

/**
 * Each click has its own `act`, so the picker renders again before the next one. Deselecting
 * depends on this, because it works on the selection of the last render.
 */
const press = (...names: string[]) => {
  for (const name of names) act(() => void fireEvent.click(screen.getByRole('button', { name })))
}

// In the third case, "a" is deselected and "c" is added at the end, which leaves "b" and "c".
test.each([
  { initial: [], pressed: [], chosen: [] },
  { initial: ['a'], pressed: ['a'], chosen: [] },
  { initial: ['a', 'b'], pressed: ['a', 'c'], chosen: ['b', 'c'] },
  { initial: ['a'], pressed: ['c'], onePicture: true, chosen: ['c'] },
  // In the last two cases, a colleague selects "c" while the picker is open. The first picker doesn't show it as
  // selected, but returns it too. The second may return only one picture: "b", which the member has chosen.
  { initial: [], pressed: [], initialLater: ['c'], returned: ['c'], chosen: [] },
  { initial: ['a'], pressed: ['b'], onePicture: true, initialLater: ['c'], chosen: ['b'] },
])(
  'returns the right selection for %j',
  ({ initial, pressed, initialLater = initial, onePicture, chosen, returned = chosen }) => {
    const onDone = vi.fn()
    const pickerWith = (ids: string[]) => (
      <LibraryPicker wsId="w1" initial={ids} onePicture={onePicture} onDone={onDone} onClose={vi.fn()} />
    )
    const { rerender } = render(pickerWith(initial), { wrapper: LocaleProvider })
    press(...pressed)
    // New props don't reset the selection, so the button below still counts only what the member
    // has chosen.
    rerender(pickerWith(initialLater))
    press(`Use ${chosen.length} selected`)
    expect(onDone).toHaveBeenCalledExactlyOnceWith(returned)
  },
)

test('confirming an unchanged selection keeps a logo that has not loaded yet', () => {
  const onChange = vi.fn()
  const texts = { logo: 'Logo', pick: 'Pick', remove: 'Remove' }
  render(<LogoChoice canEdit wsId="w1" mediaId="old" texts={texts} onChange={onChange} />, {
    wrapper: LocaleProvider,
  })
  // "old" isn't in the library but still counts as selected. Confirming returns the same id, which
  // is no change.
  press('Pick', 'Use 1 selected')
  expect(onChange).not.toHaveBeenCalled()
  // The first press on "b" replaces "old" and the second deselects "b", so the logo is removed.
  press('Pick', 'b', 'b', 'Use 0 selected')
  expect(onChange).toHaveBeenCalledExactlyOnceWith('')
})
