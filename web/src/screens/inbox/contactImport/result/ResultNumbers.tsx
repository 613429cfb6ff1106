/*
 * Shows the numbers of an import as two lists, the main results and the rest. Each line pairs a
 * count with its text, and lines with a count of 0 are left out, with one exception for new
 * contacts.
 */
import type { ImportResult } from '../../../../../../shared/inbox/contactImport/contactImport.ts'
import { intlLocale } from '../../../../i18n/intlLocale.ts'
import type { MessageKey } from '../../../../i18n/messages.ts'
import type { ImportTranslator } from '../sourceT.ts'

type Line = [count: keyof ImportResult, key: MessageKey]

const MAIN_LINES: Line[] = [
  ['created', 'import.result.created'],
  ['merged', 'import.result.merged'],
  ['consents', 'import.result.consents'],
]

const OTHER_LINES: Line[] = [
  ['unsubscribed', 'import.result.savedUnsubscribed'],
  ['blocked', 'import.result.savedBlocked'],
  ['left', 'import.result.left'],
  ['dropped', 'import.result.dropped'],
]

interface ResultNumbersProps {
  result: ImportResult
  text: ImportTranslator
}

export function ResultNumbers({ result, text }: ResultNumbersProps) {
  // With 0 created and 0 merged, the line for new contacts still appears, so the main list isn't
  // left without a basic result. With 0 created and 5 merged it is hidden.
  const isShown = ([count]: Line) => result[count] > 0 || (count === 'created' && result.merged === 0)
  return [MAIN_LINES, OTHER_LINES].map((lines) => (
    <ul key={lines[0]?.[0]} className={lines === MAIN_LINES ? 'bm-import-gains' : 'bm-import-rest'}>
      {lines.filter(isShown).map(([count, key]) => {
        // The number isn't passed as a parameter, so `{n}` stays in the text and marks where the
        // bold number goes. The count only selects the wording, such as singular or plural.
        const [before, after] = text(key, {}, result[count]).split('{n}')
        return (
          <li key={key}>
            {before}
            <strong>{result[count].toLocaleString(intlLocale())}</strong>
            {after}
          </li>
        )
      })}
    </ul>
  ))
}
