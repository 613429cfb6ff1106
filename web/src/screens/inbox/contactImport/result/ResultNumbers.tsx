import type { ImportResult } from '../../../../../../shared/inbox/contactImport/contactImport.ts'
import { intlLocale } from '../../../../i18n/intlLocale.ts'
import type { MessageKey } from '../../../../i18n/messages.ts'
import type { SourceT } from '../sourceT.ts'

type Line = [count: keyof ImportResult, key: MessageKey]

const GAINS: Line[] = [
  ['created', 'import.result.created'],
  ['merged', 'import.result.merged'],
  ['consents', 'import.result.consents'],
]

const REST: Line[] = [
  ['unsubscribed', 'import.result.savedUnsubscribed'],
  ['blocked', 'import.result.savedBlocked'],
  ['left', 'import.result.left'],
  ['dropped', 'import.result.dropped'],
]

interface ResultNumbersProps {
  result: ImportResult
  text: SourceT
}

/** Shows the counts of imported people in large numbers, and the others below. */
export function ResultNumbers({ result, text }: ResultNumbersProps) {
  const hasNews = ([count]: Line) => result[count] > 0 || (count === 'created' && result.merged === 0)
  return [GAINS, REST].map((lines) => (
    <ul key={lines[0]?.[0]} className={lines === GAINS ? 'bm-import-gains' : 'bm-import-rest'}>
      {lines.filter(hasNews).map(([count, key]) => {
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
