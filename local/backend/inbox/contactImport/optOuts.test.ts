/*
 * Runs small CSV files through the steps of an import and checks who ends up with consent to
 * e-mails. `simulateImport` parses the text, maps its columns, applies a member's answers about
 * unclear ones, and reads each person's consent from the writes built for them. Each entry in
 * `CASES` becomes a file that is imported twice: first without answers, which must subscribe
 * nobody if a column is unclear, and then with them. `contactRows` gets the text in the `read`
 * call alone, so `read`, `preview` and `rows` have to run in that order.
 */
import { expect, test } from 'vitest'
import type { ImportRow } from '../../../../shared/inbox/contactImport/buildImport.ts'
import { autoMapColumns } from '../../../../shared/inbox/contactImport/columnMapping.ts'
import {
  type ColumnMeaning,
  findUnexplainedColumns,
} from '../../../../shared/inbox/contactImport/findConsentColumns.ts'
import { parseCsv } from '../../../../shared/inbox/contactImport/parseCsv.ts'
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { decodeFields } from '../../../documents/values.ts'
import { contactRows } from '../../../workers/contactRows.ts'
import { buildPersonWrites } from './buildPersonWrites.ts'
import { findNoConsentReason } from './findNoConsentReason.ts'

/**
 * The mapping target that each answer leads to. As `status`, a cell has to say yes, and an empty
 * one gives no consent. As `blocklist`, an empty cell or a no leaves the person subscribed.
 * `ignore` takes the column out of the decision.
 */
const TARGET_BY_MEANING = { wants: 'status', refuses: 'blocklist', other: 'ignore' } as const

/**
 * With no contacts and no stored status, the checks against the workspace in `findNoConsentReason`
 * find nothing, so the row alone decides.
 */
const UNKNOWN_ADDRESS = { contacts: [], consent: {} }

function simulateImport(text: string, meanings: readonly ColumnMeaning[] = []) {
  const { headers, rows } = parseCsv(text)
  // Typed as plain strings, because the answers below overwrite entries in place.
  const mapping: string[] = autoMapColumns(headers, [], rows)
  const { consentColumns } = contactRows({ call: 'read', argument: Buffer.from(text) }) as {
    consentColumns: number[]
  }
  const unexplained = findUnexplainedColumns(consentColumns, mapping)
  // Answers are matched to the unexplained columns in the order in which these are returned, not
  // to header positions: in `LEID;EUID;Vill ha mejl`, the single answer is meant for the third
  // column. Without `meanings`, nothing is answered and the automatic mapping stays.
  const answered = unexplained.slice(0, meanings.length)
  answered.forEach((column, at) => {
    mapping[column] = TARGET_BY_MEANING[meanings[at] as ColumnMeaning]
  })
  // `spotChecked`: the owner vouches for people without a sign-up date.
  contactRows({ call: 'preview', argument: { mapping, answered, spotChecked: true } })
  // One call covers the whole file, because `to` is the number of its data rows.
  const importRows = contactRows({ call: 'rows', argument: { from: 0, to: rows.length } }) as ImportRow[]
  const people = importRows.flatMap((row) => {
    // Skipped rows end up in neither list, so a person from `yes` who is skipped here makes the
    // test fail.
    if (row.skip) return []
    const person = {
      workspace: 'w',
      importId: 'i',
      at: new Date(),
      row,
      reason: findNoConsentReason(row, UNKNOWN_ADDRESS),
      tags: [],
    }
    // The last write is taken as the person's conversation, so this depends on the order in which
    // `buildPersonWrites` returns its writes. Without a write, `emailConsent` is missing and
    // reading its status throws.
    const stored = decodeFields(
      buildPersonWrites(person, UNKNOWN_ADDRESS).at(-1)?.fields ?? {},
    ) as unknown as Conversation
    // Drops the address in the first cell and joins the rest, which gives back the notation of
    // `CASES`, such as `active;no`.
    return [{ cells: rows[row.i]?.slice(1).join(';'), status: stored.emailConsent.status }]
  })
  // A person who is neither confirmed nor unsubscribed is in neither list.
  const cellsOf = (wanted: string) =>
    people.filter(({ status }) => status === wanted).map(({ cells }) => cells)
  return {
    unexplainedHeaders: unexplained.map((column) => headers[column]).join(';'),
    subscribed: cellsOf('confirmed'),
    unsubscribed: cellsOf('unsubscribed'),
  }
}

/**
 * `yes` has the cells of people who get e-mails, and `no` those of people who don't. `answers` are what a member says
 * about columns that the import can't understand by itself. Semicolons separate columns.
 */
type Case = [header: string, yes: string[], no: string[], ...answers: ColumnMeaning[]]

/**
 * Each string is one row below the header: `Opt-in` with `Yes`, `1` and then `No`, `0` and an
 * empty cell gives five rows, of which the first two are subscribed. The number of answers is an
 * expectation too, because it has to equal the number of columns left unexplained. A header can
 * appear with different answers: for `Samtycke återkallat`, a filled cell stops e-mails after
 * `refuses`, but not after `other`.
 */
const CASES: Case[] = [
  ['Status', ['Subscribed', 'active'], ['Unsubscribed', 'bounced', 'Cleaned', 'suppressed', 'pending', '']],
  ['Has unsubscribed', ['No', 'FALSE', '0', ''], ['Yes', 'TRUE', '1']],
  ['Email unsubscribed', ['false', ''], ['true', '2024-03-05']],
  ['Marketing opt out', ['No', ''], ['Yes', 'x']],
  ['Opted out of emails', ['N', ''], ['Y']],
  ['email_opt_out', ['0'], ['1']],
  ['emailOptOut', ['false'], ['true']],
  ['Unsubscribed on', ['', '0000-00-00 00:00:00'], ['2024-03-05', '5 March 2024']],
  ['Unsubscribe reason', [''], ['Too many emails']],
  ['Bounced', ['', 'no'], ['hard', 'yes', '2024-03-05']],
  ['Bounce type;Status', [';active'], ['hard;bounced', ';unsubscribed']],
  ['Email suppressed', ['FALSE'], ['TRUE']],
  ['Opt-in', ['Yes', '1'], ['No', '0', '']],
  ['Opt-in date', ['2026-01-02', '2026-01-03'], ['no', 'never']],
  ['Consent withdrawn on', [''], ['2026-01-02'], 'refuses'],
  ['Subscribed', ['TRUE'], ['FALSE', '']],
  ['Not subscribed', ['no', ''], ['yes'], 'refuses'],
  ['Subscribed/Unsubscribed', ['Subscribed'], ['Unsubscribed'], 'wants'],
  ['Email subscriber status', ['Subscribed'], ['Never subscribed', 'Unsubscribed']],
  ['Newsletter opt-out status', ['no'], ['yes']],
  ['Email hard bounce reason', [''], ['OTHER']],
  ['Cancelled on', [''], ['2026-01-02'], 'refuses'],
  ['Do not contact', ['No', ''], ['Yes', 'TRUE']],
  ['DoNotEmail', ['0'], ['1']],
  ['Werbesperre', ['0', ''], ['1']],
  ['Lista Robinson', ['0', ''], ['1'], 'refuses'],
  ['No emails', ['no', ''], ['yes', 'x']],
  ['Accepts marketing', ['yes'], ['no', '']],
  ['Marketing emails', ['yes'], ['no', 'Declined', ''], 'wants'],
  ['Newsletter', ['Yes'], ['No', ''], 'wants'],
  ['Newsletter', ['ja'], ['lieber nicht', 'abgemeldet', 'nein'], 'wants'],
  ['GDPR', ['Yes'], ['No'], 'wants'],
  ['Not unsubscribed', ['yes'], ['no'], 'wants'],
  ['Fitness newsletter', ['1'], ['0'], 'wants'],
  ['Reklam ja/nej', ['ja'], ['nej', 'NEJ', 'Nej tack'], 'wants'],
  ['Ja/nej reklam', ['ja'], ['nej'], 'wants'],
  ['Avregistrerad', ['', 'nej'], ['ja', '2024-03-05', 'x']],
  ['Nej tack', [''], ['x', 'X'], 'refuses'],
  ['Vill inte ha mejl', ['nej', ''], ['ja']],
  ['Ej utskick', [''], ['x']],
  ['Nyhetsbrev', ['Ja'], ['Nej', 'vill ej', ''], 'wants'],
  ['Anteckning', ['gillar kaffe', ''], ['avregistrerad', 'Vill inte ha mejl', 'Avanmäld i maj']],
  ['Kein Newsletter', ['', 'nein'], ['ja', 'x']],
  ['Abgelehnt am', [''], ['05.03.2024'], 'refuses'],
  ['abgemeldet am', [''], ['05.03.2024']],
  ['Keine Werbung', ['nein'], ['ja']],
  ['Werbung', ['ja'], ['nein', ''], 'wants'],
  ['Newsletter abbestellt', ['nein'], ['ja']],
  ['désabonné le', [''], ['05/03/2024']],
  ['Pas de newsletter', ['non', ''], ['oui']],
  ['Ne plus contacter', ['non'], ['oui']],
  ['Publicité', ['oui'], ['non'], 'wants'],
  ['Accepte les e-mails', ['O'], ['N', ''], 'wants'],
  ['Baja', ['', 'no'], ['sí', '05/03/2024'], 'refuses'],
  ['Dado de baja', ['no'], ['sí']],
  ['No enviar correos', ['no', ''], ['sí', 'x']],
  ['Publicidad', ['sí'], ['no'], 'wants'],
  ['Descadastrado', ['', 'não'], ['sim', '05/03/2024']],
  ['Não enviar e-mails', ['não'], ['sim']],
  ['Aceita e-mails', ['S'], ['N', ''], 'wants'],
  ...['Samtycke', 'Nyhetsbrev', 'GDPR signerat'].map(
    (header): Case => [header, ['2026-01-02', '46000'], [''], 'wants'],
  ),
  ...['No thanks', 'Nein danke', 'Non merci', 'Tackat nej', 'Ta bort', 'Stopp'].map(
    (header): Case => [header, [''], ['2026-01-02'], 'refuses'],
  ),
  ...['Avböjt', 'Left', 'Removed', 'Widerspruch am', 'Samtycke återkallat'].map(
    (header): Case => [header, [''], ['45012'], 'refuses'],
  ),
  ['Consent date', ['2026-01-02'], ['']],
  ['Nyhetsbrev', ['ja'], ['nej', 'anna@mejl.se'], 'wants'],
  ['Nyhetsbrev', ['x', '✓', '👍', '+', 'ok'], ['', '-', '👎'], 'wants'],
  ['Samtycke 1=ja 2=nej', ['1'], ['2'], 'wants'],
  ['Health & beauty newsletter', ['yes'], ['no'], 'wants'],
  [
    'Can we email you offers?',
    ['Sure', 'Yes please'],
    ["I'd rather you didn't", 'No thank you', ''],
    'wants',
  ],
  ['Mejl ok', ['Ja tack', 'absolut'], ['helst inte'], 'wants'],
  ['Samtycke foto', ['ja', 'nej', ''], [], 'other'],
  ['Samtycke återkallat', ['', '2026-01-02'], [], 'other'],
  ['Situação', ['Subscrito'], ['Cancelou a subscrição', 'Não subscrito']],
  ['Prenumerationsstatus', ['Prenumererar'], ['Avslutad']],
  ['Statut', ['Inscrit'], ['Résilié'], 'wants'],
  ['Status', ['Active', 'Frozen', 'Cancelled'], [], 'other'],
  ['Subscriber;State', ['Edie Moss;Subscribed'], ['Cara Jay;Suppressed']],
  ['Övrigt', ['mejla kvitto', 'bokar via mejl', 'betalar med kort'], ['ne veut plus recevoir nos mails']],
  // The columns LEID and EUID show that Mailchimp exported the file. A member still has to explain its other columns.
  ['LEID;EUID;Vill ha mejl', ['1;2;ja'], ['1;2;nej'], 'wants'],
  ['LEID;EUID;Wants offers', ['1;2;yes'], ['1;2;no'], 'wants'],
  ['LEID;EUID;Nej tack', ['1;2;'], ['1;2;x'], 'refuses'],
  ['Status;Has unsubscribed', ['active;no'], ['active;yes', 'inactive;no'], 'wants'],
  ['Status;Newsletter', ['active;yes'], ['active;no', 'active;', 'unsubscribed;yes'], 'wants'],
  ['Newsletter;No newsletter', ['yes;no', 'yes;'], ['yes;yes', 'no;no', ';'], 'wants'],
  ['Nyhetsbrev;Nej tack;Barn', ['ja;;ja', 'ja;;nej'], ['ja;x;nej', 'nej;;ja'], 'wants', 'refuses'],
  ['Status;SMS unsubscribed', ['active;yes', 'active;no'], ['unsubscribed;no'], 'other'],
  ['Created;Opt-in', ['2026-01-02;yes'], ['2026-01-02;no', '2026-01-02;']],
  ['Barn', ['ja', 'nej'], [], 'other'],
  ['Kommentar', ['ja', 'ja', ''], ['No emails please'], 'other'],
  ['Färg', ['röd', 'blond', 'brun'], []],
  ['Referred by', ['Email', 'Instagram', 'A friend'], []],
  ['Last visit', ['2026-01-02', 'never', ''], []],
  ['Customer no', ['1001', '1002', ''], []],
  ['City', ['Umeå', 'Oslo', ''], []],
  ['Country', ['NO', 'SE'], []],
  ['No of emails opened', ['0', '12'], []],
  ['State', ['CA', 'NY'], []],
  ['Notes', ['No contact lenses', 'Sits by the window', 'Comes to Bounce on Mondays'], []],
]

// The `nej` comes after 300 dates. Until a member has explained the column, the dates don't count
// as consent and the `nej` doesn't count as an opt-out, so both lists stay empty.
test('finds a single no at the end of a long list', () => {
  const days = Array.from({ length: 300 }, (_, n) => `p${n}@mejl.se;2026-01-02`)
  const text = ['Email;Nyhetsbrev', ...days, 'ida@mejl.se;nej'].join('\n')
  expect(simulateImport(text)).toEqual({ unexplainedHeaders: 'Nyhetsbrev', subscribed: [], unsubscribed: [] })
})

test.each(CASES)('%s: %j get e-mails, and %j do not', (header, yes, no, ...answers) => {
  // Both groups go into one file, because the columns are judged by the rows of the whole file.
  // `n` runs on over both lists, so no two rows share an address.
  const text = [`Email;${header}`, ...[...yes, ...no].map((cells, n) => `p${n}@mejl.se;${cells}`)].join('\n')
  const unanswered = simulateImport(text)
  // Splitting an empty string gives one empty string, so the filter is needed to get a length of 0
  // when each column is understood.
  expect(unanswered.unexplainedHeaders.split(';').filter(Boolean)).toHaveLength(answers.length)
  // While a question is open, even people with a clear yes are not subscribed. If no answer is
  // needed, the first import already has to give the final result.
  expect(unanswered.subscribed).toEqual(answers.length > 0 ? [] : yes)
  // A column that nobody has explained yet must not unsubscribe people who want e-mails.
  expect(unanswered.unsubscribed.filter((cells) => yes.includes(cells ?? ''))).toEqual([])
  // `toEqual` compares the order too: the rows of `yes` come first in the file and have to come
  // back in that order, with nobody from `no` among them.
  expect(simulateImport(text, answers).subscribed).toEqual(yes)
})
