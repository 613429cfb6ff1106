import { set } from 'date-fns'
import type { Task } from '../task.ts'
import { daySaid, hourSaid } from '../timeSaid.ts'
import { isHeard } from '../understanding.ts'
import { withOwnWords } from './ownWords.ts'
import { textChange } from './textChanges.ts'

/** What somebody wants changed. */
export interface Wish {
  text: string
  /** A new time, if they want one. */
  at?: Date
  /** Any other time than now. */
  isOtherTime: boolean
  /** The parts of the request that no rule understands. */
  unknown: string[]
}

const OTHER_TIME = {
  en: ['other day', 'another day', 'other time', 'another time', 'later', 'earlier'],
  sv: ['annan dag', 'annan tid', 'senare', 'tidigare'],
}

const USUAL = { hours: 10, minutes: 0 }

/** Applies a request to a text and its time, part by part: "shorter, without emoji, on Friday at 9". */
export function wishOf({ turn, now, lang }: Task, text: string, at: Date | undefined): Wish {
  const request = turn.text.trim()
  const own = withOwnWords(request, text)
  if (own !== undefined) return { text: own, isOtherTime: false, unknown: [] }
  const wish: Wish = { text, isOtherTime: false, unknown: [] }
  for (const part of request.split(/[,;!]|\s(?:and|but|och|men)\s/).filter((words) => words.trim())) {
    const changed = textChange(part, wish.text, lang)
    const isTime = daySaid(part, now) ?? hourSaid(part)
    if (changed !== undefined) wish.text = changed
    else if (isHeard(OTHER_TIME, part)) wish.isOtherTime = true
    else if (!isTime) wish.unknown.push(part.trim())
  }
  const [day, hour] = [daySaid(request, now), hourSaid(request)]
  if (day || hour) {
    const usual = at ? { hours: at.getHours(), minutes: at.getMinutes() } : USUAL
    wish.at = set(day ?? at ?? now, { ...(hour ?? usual), seconds: 0, milliseconds: 0 })
  }
  return wish
}
