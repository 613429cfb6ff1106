import { act, cleanup, fireEvent, render, screen, within } from '@testing-library/react'
import { useState } from 'react'
import { afterEach, expect, test, vi } from 'vitest'
import { buildImport } from '../../../../../../shared/inbox/contactImport/buildImport.ts'
import {
  chooseExampleCell,
  findConsentColumns,
} from '../../../../../../shared/inbox/contactImport/findConsentColumns.ts'
import type { WholeFileStatus } from '../../../../../../shared/inbox/contactImport/importStatus.ts'
import type { ImportRows } from '../../../../data/inbox/contactImport/importRows.ts'
import '../../../../i18n/importTexts.ts'
import { LocaleProvider } from '../../../../i18n/LocaleProvider.tsx'
import type { LocalImportCopy } from '../importSession.ts'
import { ColumnMappingStep } from './ColumnMappingStep.tsx'

afterEach(cleanup)

const FIELDS = [{ key: 'hair', label: 'Hair colour', type: 'text' as const }]

function createRows(headers: string[], samples: string[][]): ImportRows {
  const consentColumns = findConsentColumns({ headers, rows: samples })
  return {
    headers,
    samples,
    total: samples.length,
    consentColumns,
    exampleCells: consentColumns.map(
      (column) => chooseExampleCell(samples.map((cells) => cells[column])) ?? '',
    ),
    platform: null,
    preview: async (question) => {
      const { rows, counts } = buildImport({ ...question, headers, rows: samples })
      return { first: rows.slice(0, 5), counts }
    },
    skippedCsv: async () => '',
    close() {},
  }
}

interface StepProps {
  copy: Partial<LocalImportCopy> & Pick<LocalImportCopy, 'rows'>
  first: string[]
  /** Null if the member has yet to say who is in the file. */
  firstWholeFile?: WholeFileStatus | null
  onCheck?: () => Promise<void>
  isChecking?: boolean
}

function Step({
  copy,
  first,
  firstWholeFile = 'columns',
  onCheck = async () => {},
  isChecking = false,
}: StepProps) {
  const [columns, setColumns] = useState({ mapping: first, answered: [] as number[] })
  const [wholeFile, setWholeFile] = useState(firstWholeFile ?? undefined)
  const localCopy = { name: 'list.csv', locked: [], ...copy }
  return (
    <LocaleProvider>
      <ColumnMappingStep
        {...{ localCopy, ...columns, setColumns, wholeFile, setWholeFile, onCheck, isChecking }}
        fields={FIELDS}
      />
    </LocaleProvider>
  )
}

const select = (name: string) => screen.getByRole<HTMLSelectElement>('combobox', { name })
const choose = (name: string, value: string) => fireEvent.change(select(name), { target: { value } })
const choices = (name: string) => Array.from(select(name).options, ({ value }) => value)

test('maps the columns of a file, and previews what happens to the rows', async () => {
  const rows = createRows(
    ['Mail', 'constructor', '', 'Mail 2'],
    [
      ['Anna@salong.se', ' ', '', ''],
      ['bo at salong', 'Bo', '', 'bo@salong.se'],
      ['anna@salong.se', 'Anna', '', ''],
    ],
  )
  const onCheck = vi.fn(async () => {})
  const props: StepProps = {
    copy: { rows: { ...rows, platform: 'mailchimp' } },
    first: ['email', 'first_name'],
    onCheck,
  }
  const { rerender } = render(<Step {...props} />)

  screen.getByText('This looks like an export from Mailchimp.')
  expect(within(screen.getByRole('row', { name: /^constructor/ })).getByText('Bo')).toBeTruthy()
  expect(within(screen.getByRole('row', { name: /^#3/ })).getByText('(empty)')).toBeTruthy()
  expect(choices('#3')).toEqual(expect.arrayContaining(['ignore', 'email', 'status', 'field:hair', 'new']))
  await screen.findByText('3 rows: 1 with a good email address, 1 without, 1 listed twice.')
  screen.getByRole('row', { name: /bo at salong.*The email address is not valid/ })

  screen.getByText(/There is no status column/)
  choose('Who is in this file?', 'unsubscribed')
  expect(screen.queryByText(/There is no status column/)).toBeNull()
  await screen.findByRole('row', { name: 'anna@salong.se Unsubscribed' })

  const check = screen.getByRole<HTMLButtonElement>('button', { name: 'Check against my contacts' })
  choose('Mail 2', 'email')
  screen.getByText('Only one column can hold the email address.')
  expect(check.disabled).toBe(true)
  expect(screen.queryByText('The first rows')).toBeNull()
  fireEvent.click(screen.getByRole('button', { name: 'Mail 2' }))
  expect(document.activeElement).toBe(select('Mail 2'))

  choose('Mail', 'ignore')
  expect(select('constructor').value).toBe('first_name')
  await screen.findByText('3 rows: 1 with a good email address, 2 without, 0 listed twice.')
  fireEvent.click(check)
  expect(onCheck).toHaveBeenCalledOnce()

  const isFree = () =>
    [select('Mail'), select('Who is in this file?')].map((choice) => !choice.closest('[inert]'))
  expect(isFree()).toEqual([true, true])
  rerender(<Step {...props} isChecking />)
  expect(isFree()).toEqual([false, false])
  fireEvent.click(check)
  expect(onCheck).toHaveBeenCalledOnce()
})

const question = (column: string) =>
  within(screen.getByRole('radiogroup', { name: new RegExp(`“${column}”`) }))
const answer = (column: string, words: RegExp) =>
  fireEvent.click(question(column).getByRole('radio', { name: words }))
const checkButton = () => screen.getByRole<HTMLButtonElement>('button', { name: 'Check against my contacts' })

test('requires an answer for every column that may hold opt-outs', async () => {
  const rows = createRows(
    ['Mail', 'Status', 'Nyhetsbrev', 'Nej tack', 'Barn', 'Diagnos', 'Stad'],
    [
      ['anna@salong.se', 'active', 'Ja', '', 'Ja', 'Ja', 'Umeå'],
      ['bo@salong.se', 'active', 'Ja', 'x', 'Nej', 'Nej', 'Ja'],
      ['cia@salong.se', 'active', 'Nej', '', 'Nej', '', ''],
    ],
  )
  render(<Step copy={{ rows }} first={['email', 'status']} />)
  expect(screen.getAllByRole('radiogroup')).toHaveLength(2)
  expect(screen.queryByRole('button', { name: 'None of these is about emails' })).toBeNull()
  await screen.findByRole('row', { name: 'anna@salong.se Comes in without email' })
  answer('Nyhetsbrev', /wants your emails/)
  expect(checkButton().disabled).toBe(true)
  screen.getByText(/^First answer the questions/)
  answer('Nej tack', /does not want/)
  expect(checkButton().disabled).toBe(false)
  await screen.findByRole('row', { name: 'anna@salong.se No sign-up date' })
  screen.getByRole('row', { name: 'bo@salong.se Unsubscribed' })
  screen.getByRole('row', { name: 'cia@salong.se Unsubscribed' })

  // Skipping the column discards its answer, so the question is open again.
  choose('Nyhetsbrev', 'ignore')
  expect(checkButton().disabled).toBe(true)
  choose('Who is in this file?', 'unsubscribed')
  expect(screen.queryByRole('radiogroup')).toBeNull()
  expect(checkButton().disabled).toBe(false)
})

test('asks what a no means if the column holds no yes', async () => {
  const rows = createRows(
    ['Mail', 'Nyhetsbrev'],
    [
      ['anna@salong.se', 'Av'],
      ['bo@salong.se', ''],
    ],
  )
  render(<Step copy={{ rows }} first={['email']} />)
  screen.getByRole('radiogroup', { name: 'What does “Av” in “Nyhetsbrev” mean?' })
  answer('Nyhetsbrev', /does not want/)
  await screen.findByRole('row', { name: 'anna@salong.se Unsubscribed' })
  screen.getByRole('row', { name: 'bo@salong.se Comes in without email' })
  const chosen = question('Nyhetsbrev').getByRole<HTMLInputElement>('radio', { name: /does not want/ })
  expect(chosen.checked).toBe(true)
})

test('one button answers for all columns about something else, and a mark is shown unchanged', async () => {
  const rows = createRows(
    ['Mail', 'OK', 'VIP', 'Allergisk'],
    [
      ['anna@salong.se', 'x', 'ja', 'nej'],
      ['bo@salong.se', '', 'nej', 'nej'],
    ],
  )
  render(<Step copy={{ rows }} first={['email']} />)
  screen.getByRole('button', { name: 'None of these is about emails' })
  fireEvent.click(
    within(screen.getByRole('radiogroup', { name: 'What does “x” in “OK” mean?' })).getByRole('radio', {
      name: /wants your emails/,
    }),
  )
  fireEvent.click(screen.getByRole('button', { name: 'All other columns say something else' }))
  expect(checkButton().disabled).toBe(false)
  expect(question('VIP').getByRole<HTMLInputElement>('radio', { name: /something else/ }).checked).toBe(true)
  await screen.findByRole('row', { name: 'anna@salong.se No sign-up date' })
  screen.getByRole('row', { name: 'bo@salong.se Comes in without email' })
})

test('nobody in our own export gets e-mails until the member says that all want them', async () => {
  const headers = ['email', 'lastMessageAt', 'optOut', 'engagement']
  const rows = {
    ...createRows(headers, [['anna@salong.se', '', 'no', 'cold']]),
    platform: 'brindlemark' as const,
  }
  render(<Step copy={{ rows }} first={['email', 'ignore', 'blocklist']} />)
  expect(checkButton().disabled).toBe(true)
  await screen.findByRole('row', { name: 'anna@salong.se Comes in without email' })
  fireEvent.click(screen.getByRole('radio', { name: 'Yes, everyone' }))
  await screen.findByRole('row', { name: 'anna@salong.se No sign-up date' })
  fireEvent.click(screen.getByRole('radio', { name: /^No, or I am not sure/ }))
  expect([checkButton().disabled, select('Who is in this file?').value]).toEqual([false, 'pending'])
})

test('asks about a column of opt-outs that the member skips', () => {
  const rows = createRows(['Mail', 'Has unsubscribed'], [['anna@salong.se', 'Yes']])
  render(<Step copy={{ rows }} first={['email', 'blocklist']} />)
  expect([screen.queryByRole('radiogroup'), checkButton().disabled]).toEqual([null, false])
  choose('Has unsubscribed', 'ignore')
  expect(checkButton().disabled).toBe(true)
  answer('Has unsubscribed', /does not want/)
  expect(select('Has unsubscribed').value).toBe('blocklist')
})

test.each([
  ['other words', ['Ja tack', 'Nej tack'], false],
  ['an answer that is neither', ['Ja', 'Nej', 'kanske'], true],
])('%s in a column of yes and no', async (_, cells, isUnclear) => {
  const rows = createRows(
    ['Mail', 'Nyhetsbrev?'],
    cells.map((cell, i) => [`p${i}@salong.se`, cell]),
  )
  render(<Step copy={{ rows }} first={['email']} />)
  answer('Nyhetsbrev.', /wants your emails/)
  const advice = /Write just Yes or No in this column/
  expect(Boolean(screen.queryByText(advice))).toBe(isUnclear)
  await screen.findByRole('row', { name: /^p1@salong\.se (Unsubscribed|Comes in without email)/ })

  answer('Nyhetsbrev.', /does not want/)
  screen.getByText(/^A yes here.* never gets your emails/)
  expect(screen.queryByText(advice)).toBeNull()
})

test('explains a choice that was derived from the file name, until it is changed', () => {
  const rows = createRows(['Mail'], [['anna@salong.se']])
  render(<Step copy={{ rows, name: 'kunder_cleaned.csv' }} first={['email']} firstWholeFile="bounced" />)
  screen.getByText(/because the file is called kunder_cleaned\.csv/)
  choose('Who is in this file?', 'pending')
  expect(screen.queryByText(/because the file is called/)).toBeNull()
})

test('asks who is in a file whose name sounds like an opt-out', async () => {
  const rows = createRows(['Mail'], [['anna@salong.se']])
  render(<Step copy={{ rows, name: 'vill inte ha mejl.csv' }} first={['email']} firstWholeFile={null} />)
  screen.getByText(/^The file is called vill inte ha mejl\.csv/)
  await screen.findByRole('row', { name: 'anna@salong.se Comes in without email' })
  expect(checkButton().disabled).toBe(true)
  choose('Who is in this file?', 'columns')
  expect(checkButton().disabled).toBe(false)
})

test('the consent columns of another tool cannot be changed', () => {
  const rows = createRows(['Email', 'Do not email', 'City'], [['anna@salong.se', '', 'Umeå']])
  const copy = { rows, source: 'brevo', locked: [0, 1] } as const
  render(<Step copy={copy} first={['email', 'blocklist', 'field:gone']} />)

  expect([select('Email').disabled, select('Do not email').disabled]).toEqual([true, true])
  expect(select('Do not email').value).toBe('blocklist')
  expect(screen.getAllByText('Set by Brevo')).toHaveLength(2)
  expect(choices('City')).not.toEqual(expect.arrayContaining(['email']))
  expect(choices('City')).not.toEqual(expect.arrayContaining(['status']))
  // `gone` is the key of a deleted field.
  expect(select('City').selectedOptions[0]?.text).toBe('Field: gone')
  expect(select('City').getAttribute('aria-invalid')).toBe('true')
  screen.getByText(/^Pick a place for this column/)
  choose('City', 'field:hair')
  expect(screen.queryByText(/^Pick a place/)).toBeNull()
  expect(screen.queryByLabelText('Who is in this file?')).toBeNull()
})

test('shows only the newest preview, and explains how to continue if it fails', async () => {
  const rows = createRows(['Mail', 'Name'], [['anna@salong.se', 'Anna']])
  const answers: (() => void)[] = []
  const preview = vi.fn<ImportRows['preview']>((question) => {
    const answer = rows.preview(question)
    return new Promise((resolve) => answers.push(() => resolve(answer)))
  })
  render(<Step copy={{ rows: { ...rows, preview } }} first={['email', 'ignore']} />)
  choose('Name', 'status')
  choose('Name', 'tags')
  const [first, second, third] = answers
  third?.()
  await screen.findByText('No sign-up date')
  await act(async () => {
    first?.()
    second?.()
  })
  screen.getByText('No sign-up date')

  vi.spyOn(console, 'warn').mockImplementation(() => {})
  preview.mockRejectedValue(new Error('out of memory'))
  choose('Name', 'ignore')
  await screen.findByText(/You can still check them against your contacts/)
})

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
  expect(screen.queryByText(/The first row looks like|have no names/)?.textContent ?? '').toMatch(
    warning ?? /^$/,
  )
})
