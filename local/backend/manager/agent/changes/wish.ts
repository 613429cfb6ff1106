import type { Task } from '../task.ts'
import { daySaid, hourSaid, momentSaid } from '../timeSaid.ts'
import { mostHeard } from '../understanding.ts'
import { withOwnWords } from './ownWords.ts'
import { textChange } from './textChanges.ts'

/** What somebody wants changed. */
export interface Wish {
  text: string
  /** A new time, `other` for any but the present one, `now` for at once, `same` to propose it once more. */
  time?: Date | 'other' | 'now' | 'same'
  /** The parts of the request that no rule understands. */
  unknown: string[]
}

const TIMES = [
  {
    time: 'other' as const,
    says: {
      en: ['other day', 'another day', 'other time', 'another time', 'later', 'earlier'],
      sv: ['annan dag', 'annan tid', 'senare', 'tidigare'],
    },
  },
  {
    time: 'now' as const,
    says: { en: ['now', 'right away', 'immediately'], sv: ['nu', 'direkt', 'genast', 'på en gång'] },
  },
  {
    time: 'same' as const,
    says: { en: ['again', 'once more', 'schedule'], sv: ['igen', 'en gång till', 'schemalägg'] },
  },
]

/** Whoever says more than that has written a text, not a list of changes. */
const MOST_PARTS = 20

/** Applies a request to a text and its time, part by part: "shorter, without emoji, on Friday at 9". */
export function wishOf({ turn, now, lang }: Task, text: string, at: Date | undefined): Wish {
  const request = turn.text.trim()
  const own = withOwnWords(request, text)
  if (own !== undefined) return { text: own, unknown: [] }
  const parts = request.split(/[,;!]|\s(?:and|but|och|men)\s/).filter((words) => words.trim())
  if (parts.length > MOST_PARTS) return { text, unknown: [request] }
  const wish: Wish = { text, unknown: [] }
  for (const part of parts) {
    const changed = textChange(part, wish.text, lang)
    const heard = mostHeard(TIMES, part)
    if (changed !== undefined) wish.text = changed
    else if (daySaid(part, now) || hourSaid(part)) wish.time = momentSaid(request, now, at)
    else if (heard) wish.time ??= heard.time
    else wish.unknown.push(part.trim())
  }
  return wish
}
