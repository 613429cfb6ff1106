/*
 * Renders the mapping step the way a member uses it: picks targets in the selects and reads the
 * preview, the warnings and the check button. A small host component holds the mapping and the
 * whole-file status, so that a choice flows back into the step as new props. The rows live in
 * memory, but their preview runs the shared import rules, so the expected texts depend on those
 * rules as well as on the screen. Previews arrive asynchronously, which is why their texts are
 * awaited with `findBy` queries, while texts that follow directly from a choice are read at once.
 */
import { act, cleanup, fireEvent, render, screen, within } from '@testing-library/react'
import { useState } from 'react'
import { afterEach, expect, test, vi } from 'vitest'
import { buildImport } from '../../../../../../shared/inbox/contactImport/buildImport.ts'
import type { WholeFileStatus } from '../../../../../../shared/inbox/contactImport/importStatus.ts'
import type { ImportRows } from '../../../../data/inbox/contactImport/importRows.ts'
import '../../../../i18n/importTexts.ts'
import { LocaleProvider } from '../../../../i18n/LocaleProvider.tsx'
import type { LocalImportCopy } from '../importSession.ts'
import { ColumnMappingStep } from './ColumnMappingStep.tsx'

// The queries search the whole page, so elements left over from an earlier test would make them
// ambiguous.
afterEach(cleanup)

/**
 * The one contact field that exists here. `field:hair` can therefore be picked, while `field:gone`
 * counts as deleted.
 */
const FIELDS = [{ key: 'hair', label: 'Hair colour', type: 'text' as const }]

/**
 * Treats the samples as the complete list, so `total` and the counts of the preview describe the
 * same rows.
 */
function createRows(headers: string[], samples: string[][]): ImportRows {
  return {
    headers,
    samples,
    total: samples.length,
    platform: null,
    // Counts cover all rows, but no more than five rows are returned for the table.
    preview: async (question) => {
      const { rows, counts } = buildImport({ ...question, headers, rows: samples })
      return { first: rows.slice(0, 5), counts }
    },
    skippedCsv: async () => '',
    close() {},
  }
}

interface StepProps {
  /**
   * Tests have to give the rows. The name and the locked columns have defaults, and without a
   * source the copy counts as a CSV file.
   */
  copy: Partial<LocalImportCopy> & Pick<LocalImportCopy, 'rows'>
  first: string[]
  onCheck?: () => Promise<void>
  isChecking?: boolean
}

/**
 * Stands in for the parent that owns the state. `first` is just the initial mapping, so a rerender
 * with the same props keeps what was picked since.
 */
function Step({ copy, first, onCheck = async () => {}, isChecking = false }: StepProps) {
  const [mapping, setMapping] = useState(first)
  const [whole, setWhole] = useState<WholeFileStatus>('columns')
  const local = { name: 'list.csv', locked: [], ...copy }
  return (
    <LocaleProvider>
      <ColumnMappingStep
        {...{ local, mapping, setMapping, whole, setWhole, onCheck, isChecking }}
        fields={FIELDS}
      />
    </LocaleProvider>
  )
}

/**
 * Finds a select by its accessible name, which is the column label, and throws if there is none.
 */
const select = (name: string) => screen.getByRole<HTMLSelectElement>('combobox', { name })
const choose = (name: string, value: string) => fireEvent.change(select(name), { target: { value } })
const choices = (name: string) => Array.from(select(name).options, ({ value }) => value)

test('maps the columns of a file, and previews what happens to the rows', async () => {
  // The headers include a name that every plain object inherits and an empty one, which is shown
  // as `#3`. In the mail column, the first and third rows differ only in case and count as the
  // same address, and the second is not an address.
  const rows = createRows(
    ['Mail', 'constructor', '', 'Mail 2'],
    [
      ['Anna@salong.se', ' ', '', ''],
      ['bo at salong', 'Bo', '', 'bo@salong.se'],
      ['anna@salong.se', 'Anna', '', ''],
    ],
  )
  const onCheck = vi.fn(async () => {})
  // Two targets for four columns. The columns without an entry are treated as `ignore`.
  const props: StepProps = {
    copy: { rows: { ...rows, platform: 'mailchimp' } },
    first: ['email', 'first_name'],
    onCheck,
  }
  const { rerender } = render(<Step {...props} />)

  screen.getByText('This looks like an export from Mailchimp.')
  // The first cell of this column is blank, so the example comes from the second row.
  expect(within(screen.getByRole('row', { name: /^constructor/ })).getByText('Bo')).toBeTruthy()
  expect(within(screen.getByRole('row', { name: /^#3/ })).getByText('(empty)')).toBeTruthy()
  expect(choices('#3')).toEqual(expect.arrayContaining(['ignore', 'email', 'status', 'field:hair', 'new']))
  // Row 1 is good, row 2 has an invalid address and row 3 repeats row 1.
  await screen.findByText('3 rows: 1 with a good email address, 1 without, 1 listed twice.')
  screen.getByRole('row', { name: /bo at salong.*The email address is not valid/ })

  screen.getByText(/There is no status column/)
  // A status for the whole file answers the question that the warning raises, so the warning goes
  // away without a status column.
  choose('Who is in this file?', 'unsubscribed')
  expect(screen.queryByText(/There is no status column/)).toBeNull()
  await screen.findByRole('row', { name: 'anna@salong.se Unsubscribed' })

  const check = screen.getByRole<HTMLButtonElement>('button', { name: 'Check against my contacts' })
  // `Mail` is still mapped to `email`, so this makes two address columns. The problem takes the
  // place of the preview and blocks the check.
  choose('Mail 2', 'email')
  screen.getByText('Only one column can hold the email address.')
  expect(check.disabled).toBe(true)
  expect(screen.queryByText('The first rows')).toBeNull()
  fireEvent.click(screen.getByRole('button', { name: 'Mail 2' }))
  expect(document.activeElement).toBe(select('Mail 2'))

  // Leaves `Mail 2` as the sole address column. It is filled in just one of the three rows, so two
  // are without an address and nothing is listed twice.
  choose('Mail', 'ignore')
  expect(select('constructor').value).toBe('first_name')
  await screen.findByText('3 rows: 1 with a good email address, 2 without, 0 listed twice.')
  fireEvent.click(check)
  expect(onCheck).toHaveBeenCalledOnce()

  // The selects are not disabled during a check. An ancestor is made inert instead, so that is
  // what has to be looked for.
  const isFree = () =>
    [select('Mail'), select('Who is in this file?')].map((choice) => !choice.closest('[inert]'))
  expect(isFree()).toEqual([true, true])
  rerender(<Step {...props} isChecking />)
  expect(isFree()).toEqual([false, false])
  // The button is busy now, so the second click must not start another check.
  fireEvent.click(check)
  expect(onCheck).toHaveBeenCalledOnce()
})

test('only columns that are mapped to a permission decide who gets e-mails', async () => {
  // The yes and no answers and the note look like consent, but neither column is mapped at first,
  // so both must be without effect.
  const rows = createRows(
    ['Mail', 'Smoker', 'Note'],
    [
      ['anna@salong.se', 'No', 'No emails please'],
      ['bo@salong.se', 'Yes', ''],
    ],
  )
  render(<Step copy={{ rows }} first={['email']} />)
  await screen.findByRole('row', { name: 'anna@salong.se No sign-up date' })
  // A yes now blocks Bo. Anna's no leaves her status as it was, and her note is still ignored.
  choose('Smoker', 'blocklist')
  await screen.findByRole('row', { name: 'bo@salong.se Bounced or blocked' })
  screen.getByRole('row', { name: 'anna@salong.se No sign-up date' })
  expect(screen.queryByText(/There is no status column/)).toBeNull()
})

test('the consent columns of another tool cannot be changed', () => {
  const rows = createRows(['Email', 'Do not email', 'City'], [['anna@salong.se', '', 'Umeå']])
  // The first two columns are locked, and the third points to a field that is not in `FIELDS`.
  const copy = { rows, source: 'brevo', locked: [0, 1] } as const
  render(<Step copy={copy} first={['email', 'blocklist', 'field:gone']} />)

  expect([select('Email').disabled, select('Do not email').disabled]).toEqual([true, true])
  expect(select('Do not email').value).toBe('blocklist')
  expect(screen.getAllByText('Set by Brevo')).toHaveLength(2)
  // In a list from another tool, members can't turn a free column into the address or the status.
  expect(choices('City')).not.toEqual(expect.arrayContaining(['email']))
  expect(choices('City')).not.toEqual(expect.arrayContaining(['status']))
  // `gone` is the key of a deleted field.
  expect(select('City').selectedOptions[0]?.text).toBe('Field: gone')
  // The deleted field stays selected and is marked as wrong until the member picks something else.
  expect(select('City').getAttribute('aria-invalid')).toBe('true')
  screen.getByText(/^Pick a place for this column/)
  choose('City', 'field:hair')
  expect(screen.queryByText(/^Pick a place/)).toBeNull()
  expect(screen.queryByLabelText('Who is in this file?')).toBeNull()
})

test('shows only the newest preview, and explains how to continue if it fails', async () => {
  const rows = createRows(['Mail', 'Name'], [['anna@salong.se', 'Anna']])
  // Holds back the answers, so that the test decides in which order they arrive.
  const answers: (() => void)[] = []
  const preview = vi.fn<ImportRows['preview']>((question) => {
    const answer = rows.preview(question)
    return new Promise((resolve) => answers.push(() => resolve(answer)))
  })
  render(<Step copy={{ rows: { ...rows, preview } }} first={['email', 'ignore']} />)
  choose('Name', 'status')
  choose('Name', 'tags')
  // One question from the first render and one from each of the two choices, in that order.
  const [first, second, third] = answers
  third?.()
  await screen.findByText('No sign-up date')
  // The older answers arrive last. `act` lets their updates finish, so that a wrongly accepted one
  // would show up below.
  await act(async () => {
    first?.()
    second?.()
  })
  screen.getByText('No sign-up date')

  vi.spyOn(console, 'warn').mockImplementation(() => {})
  // Replaces the delayed answers, so the next choice leads to a failed preview.
  preview.mockRejectedValue(new Error('out of memory'))
  choose('Name', 'ignore')
  await screen.findByText(/You can still check them against your contacts/)
})

// The first row of each table serves as the headers. `null` means that no warning may appear, as
// when just some of the columns are named.
test.each<[string, string[][], RegExp | null]>([
  ['a person', [[''], ['anna@salong.se'], ['bo@salong.se']], /have no names/],
  [
    'a title',
    [
      ['Stamgäster', ''],
      ['Namn', 'Mejl'],
      ['Bo', 'bo@salong.se'],
    ],
    /looks like a title/,
  ],
  [
    'a title and a date',
    [
      ['Stamgäster', '', '', '', '2026'],
      ['Namn', 'Mejl', 'Ort', 'Född', 'Besök'],
      ['Bo', 'bo@salong.se'],
    ],
    /looks like a title/,
  ],
  ['the names of the columns', [['Mejl'], ['bo@salong.se']], null],
  [
    'the names of some columns',
    [
      ['Mejl', ''],
      ['bo@salong.se', 'Bo'],
    ],
    null,
  ],
  [
    'the names of all columns that are used',
    [
      ['Mejl', 'Namn', '', '', ''],
      ['', 'Bo', '', '', ''],
    ],
    null,
  ],
])('a file that begins with %s', (_, [headers = [], ...samples], warning) => {
  render(<Step copy={{ rows: createRows(headers, samples) }} first={['email']} />)
  // Without a warning the text falls back to an empty string, which `/^$/` matches. An unexpected
  // warning therefore fails the test too.
  expect(screen.queryByText(/The first row looks like|have no names/)?.textContent ?? '').toMatch(
    warning ?? /^$/,
  )
})
