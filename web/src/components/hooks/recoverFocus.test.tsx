/*
 * Checks where the focus goes when the focused button is removed, hidden or disabled. Importing
 * `recoverFocus.ts` is enough, since it registers its listeners and its observer on `document` as
 * it loads. Each test focuses a button, which records its path, then renders other props and looks
 * at `document.activeElement`.
 */
import { cleanup, render, screen, waitFor } from '@testing-library/react'
import { afterEach, expect, test } from 'vitest'
import './recoverFocus.ts'

afterEach(cleanup)

interface RepliesProps {
  names: string[]
  isHidden?: boolean
  isBusy?: boolean
  result?: string
}

const Replies = ({ names, isHidden, isBusy, result }: RepliesProps) => (
  <main>
    <h1>Settings</h1>
    <section>
      <h2>Saved replies</h2>
      {result ? (
        <section>
          <h3>{result}</h3>
        </section>
      ) : (
        <ul hidden={isHidden}>
          {names.map((name) => (
            <li key={name}>
              <button type="button">Edit</button>
              <button type="button" disabled={isBusy}>
                Delete {name}
              </button>
            </li>
          ))}
        </ul>
      )}
    </section>
  </main>
)

// 'EditDelete C' is the text of a whole list item, so the item has the focus and not a button in
// it. Without B, C stands at position 1. With only A left, that position is empty and the last
// child is taken.
test.each<[string, RepliesProps, string]>([
  ['is removed', { names: ['A', 'C'] }, 'EditDelete C'],
  ['is removed together with those after it', { names: ['A'] }, 'EditDelete A'],
  ['is removed with all others', { names: [] }, 'Saved replies'],
  ['is hidden', { names: ['A', 'B', 'C'], isHidden: true }, 'Saved replies'],
  ['is replaced by something else', { names: [], result: 'All gone' }, 'All gone'],
])('a button that %s passes the focus on', async (_, change, next) => {
  const { rerender } = render(<Replies names={['A', 'B', 'C']} />)
  screen.getByText('Delete B').focus()
  rerender(<Replies {...change} />)
  await waitFor(() => expect(document.activeElement?.textContent).toBe(next))
})

test('a field that closes when the person leaves it does not take the focus back', async () => {
  const { rerender } = render(<Replies names={['A', 'B']} />)
  screen.getByText('Delete A').focus()
  rerender(<Replies names={['B']} />)
  screen.getByText('Delete B').focus()
  // The observer's callback can't run until the test yields, so without this wait the check would
  // prove nothing.
  await new Promise(requestAnimationFrame)
  expect(document.activeElement).toBe(screen.getByText('Delete B'))
})

test('a button that was disabled for a moment has the focus again', async () => {
  const { rerender } = render(<Replies names={['A']} />)
  const button = screen.getByText('Delete A')
  button.focus()
  rerender(<Replies names={['A']} isBusy />)
  // jsdom leaves the focus on a disabled button. Browsers do not.
  button.blur()
  // This changes the `disabled` attribute while the body has the focus, so the observer focuses
  // the button again.
  rerender(<Replies names={['A']} />)
  await waitFor(() => expect(document.activeElement).toBe(button))
})
