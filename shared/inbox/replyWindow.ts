import { DAY_MS } from '../durations.ts'

/** Platforms let a business answer a person for this long after the person's last message. */
const REPLY_WINDOW_MS = DAY_MS

/** The milliseconds left to answer a message that arrived at `at`. */
export function replyWindowLeft(at: number | null | undefined, now = Date.now()): number {
  return at ? Math.max(0, REPLY_WINDOW_MS - (now - at)) : 0
}
