/*
 * Walks through the consent step as the owner and as an editor, with the answers held in a wrapper
 * as a parent would hold them. `answerAll` gives one answer after another and checks along the way
 * which problem the status line names while the button stays disabled. The tests then submit, or
 * change the role, to see that the answers survive.
 */
import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { useState } from 'react'
import { MemoryRouter } from 'react-router'
import { afterEach, expect, test, vi } from 'vitest'
import { parseImportCounts } from '../../../../../../shared/inbox/contactImport/contactImport.ts'
import '../../../../i18n/importTexts.ts'
import { LocaleProvider } from '../../../../i18n/LocaleProvider.tsx'
import { ConsentStep } from './ConsentStep.tsx'
import type { ImportAnswers } from './importAnswers.ts'

afterEach(cleanup)

/**
 * `ready` in the findings comes to 10 - 4 - 3 - 2 - 2 = -1 here, so that line must not appear,
 * while those who said no come to 3 + 2 = 5.
 */
const counts = parseImportCounts({
  valid: 1200,
  subscribed: 10,
  noTime: 4,
  keptUnsubscribed: 3,
  notAccepted: 2,
  unsubscribedInFile: 2,
  old: 1,
})
const spotRows = [
  { row: 0, email: 'ida@example.com' },
  { row: 8, email: 'ola@example.com' },
]

interface StepProps {
  onSubmit: () => Promise<void>
  isOwner: boolean
}

/**
 * Holds the answers outside `ConsentStep`, so they outlast a failed submit and a new `isOwner`.
 */
function Step(props: StepProps) {
  const [answers, setAnswers] = useState<ImportAnswers>()
  return (
    <ConsentStep
      {...{ ...props, counts, spotRows, answers, setAnswers }}
      wsId="w1"
      source="csv"
      onError={vi.fn()}
    />
  )
}

const step = (onSubmit: () => Promise<void>, isOwner = true) => (
  <MemoryRouter>
    <LocaleProvider>
      <Step {...{ onSubmit, isOwner }} />
    </LocaleProvider>
  </MemoryRouter>
)

const choose = (name: RegExp) => fireEvent.click(screen.getByLabelText(name))
const write = (label: RegExp, value: string) =>
  fireEvent.change(screen.getByLabelText(label), { target: { value } })
/**
 * Null while the button is not rendered, which differs from a button that is there but disabled.
 */
const findFinishButton = () => screen.queryByText('Import 1,200 people')?.closest('button') ?? null

function answerAll() {
  const says = (text: RegExp) => {
    expect(screen.getByText(text).getAttribute('role')).toBe('status')
    expect(findFinishButton()?.disabled).toBe(true)
  }
  choose(/^Another way/)
  says(/^Tell us in a few words/)
  write(/^Tell us how/, 'A raffle in the salon')
  says(/^Choose when you last/)
  choose(/^Never/)
  expect(screen.getByText(/^1 person signed up more than 2 years ago/)).toBeTruthy()
  says(/^Choose what happens/)
  choose(/^Show how these 2 signed up/)
  write(/^Row 1: ida/, 'She filled in our form')
  // Nine characters and four spaces are not enough for an answer: the row is still asked for.
  write(/^Row 9: ola/, '123456789    ')
  says(/^Write how each person/)
  write(/^Row 9: ola/, 'On paper, in May')
  // The empty tag between the commas is not counted, so this is four tags and the next try is
  // three.
  write(/^Tag everyone/, 'a, b, , c, d')
  says(/^Use at most 3/)
  write(/^Tag everyone/, 'a, b, , c')
  says(/^Tick the box/)
}

test('leads the owner through the questions, and keeps their answers after another choice or a failure', async () => {
  const onSubmit = vi.fn().mockRejectedValueOnce(new Error('offline')).mockResolvedValue(undefined)
  render(step(onSubmit))
  expect(screen.queryByText(/can get your emails\.$/)).toBeNull()
  expect(screen.getByText(/^5 said no to your emails/)).toBeTruthy()
  expect(findFinishButton()).toBeNull()
  answerAll()
  choose(/^I bought/)
  expect([screen.queryByRole('checkbox'), findFinishButton()]).toEqual([null, null])
  expect(screen.getByRole('link').getAttribute('href')).toBe('/w/w1/email/settings')
  choose(/^Another way/)
  fireEvent.click(screen.getByRole('checkbox'))
  // The first click is refused and the second accepted. Each round waits until the button is no
  // longer busy before the next click.
  for (const _ of ['refused', 'accepted']) {
    fireEvent.click(findFinishButton() as HTMLElement)
    await waitFor(() => expect(findFinishButton()?.getAttribute('aria-busy')).toBeNull())
  }
  expect(onSubmit).toHaveBeenCalledTimes(2)
  // Rows are stored from 0, so "Row 9" on the screen is `row: 8` here.
  expect(onSubmit).toHaveBeenLastCalledWith({
    basis: { how: 'other', howText: 'A raffle in the salon', lastEmailed: 'never' },
    attested: true,
    leaveOut: false,
    records: [
      { row: 0, text: 'She filled in our form' },
      { row: 8, text: 'On paper, in May' },
    ],
    tags: ['a', 'b', 'c'],
  })
})

test('an editor sees the questions but cannot finish, until they become the owner', () => {
  const { rerender } = render(step(vi.fn(), false))
  expect(screen.getByText(/^Only the owner can finish/)).toBeTruthy()
  choose(/^They signed up on my website/)
  choose(/^In the last 3 months/)
  expect([screen.queryByRole('checkbox'), findFinishButton()]).toEqual([null, null])
  rerender(step(vi.fn()))
  expect(screen.queryByText(/^Only the owner/)).toBeNull()
  expect(screen.getByText(/^Choose what happens/)).toBeTruthy()
})
