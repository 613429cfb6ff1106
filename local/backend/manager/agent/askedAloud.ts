import { namesNobody } from '../memories.ts'
import type { Task } from './task.ts'

const LONGEST = 120
const GREETING = /^(?:(?:hi|hey|hello|hej|hejsan|hallå|tja)(?!\p{L})[\s,!.]*)+/iu
/** An address, a link or a number that belongs to somebody. */
const PRIVATE = /@|https?:|www\.|\d[\d\s-]{4,}/i

/** The shortest of these questions that everybody may read, as it was put; undefined when there is none. */
export function askedAloud({ services, path }: Task, asked: string[], words: string): string | undefined {
  const isOpen = namesNobody(services, path)
  return asked
    .flatMap((text) => text.split(/(?<=[.!?])\s+|\n+/))
    .map((sentence) => sentence.replace(GREETING, '').trim())
    .filter(
      (sentence) =>
        sentence.endsWith('?') &&
        sentence.length <= LONGEST &&
        words.split(', ').every((word) => sentence.toLowerCase().includes(word)) &&
        !PRIVATE.test(sentence),
    )
    .sort((one, other) => one.length - other.length)
    .find(isOpen)
}
