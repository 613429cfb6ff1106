import { dayNamedIn } from './dayNamedIn.ts'
import type { Topic } from './topic.ts'
import { ownPicture, say, type WeekTexts } from './weekTexts.ts'

/** Any of these, where a word begins. */
const startingWith = (words: string) => new RegExp(`(?<![\\p{L}\\d])(?:${words})`, 'iu')

const CLOSED = startingWith('closed|shut|stängt|stängda|stänger|lunchstängt|semesterstängt')
const OFFER =
  /rabatt|erbjudande|kampanj|discount|(?<!\p{L})(?:offers?|sale|rea)(?!\p{L})|\d ?(?:%|procent|percent)/iu
const ADDRESSES_READERS = startingWith(
  '(?:you|your|we|our|du|dig|din|ditt|dina|ni|er|vi|vår|vårt|våra)(?!\\p{L})',
)

/** What people say to whoever writes for them. */
const REQUEST =
  /^(?:(?:can|could|would) you |please |kan du |gärna )*(?:write|post|talk|tell people|show|focus|promote|mention|skriva?|berätta|visa|fokusera|lyfta?(?: fram)?|nämna?|tipsa)(?: (?:about|on|om|på))? /i

/** The same words without the request around them. */
export const whatToSay = (words: string): string => words.replace(REQUEST, '')

/** What somebody wants said: each part of it becomes one post, as far as there are days. */
export function readBrief(brief: string, days: Date[], texts: WeekTexts): Topic[] {
  return brief
    .split(/\n+/)
    .flatMap((line) => (isReady(line) ? [line] : line.split(/[;,]\s+|(?<=[.!?…])\s+/)))
    .filter((part) => /\p{L}{2}/u.test(part))
    .slice(0, days.length)
    .map((part) => topicOf(part.trim(), days, texts))
}

/** A text that speaks to the readers in whole sentences needs no other words. */
const isReady = (text: string): boolean =>
  /[.!?…]\s*$/.test(text) &&
  text.trim().split(/\s+/).length >= 6 &&
  ADDRESSES_READERS.test(text) &&
  !REQUEST.test(text)

function topicOf(part: string, days: Date[], texts: WeekTexts): Topic {
  const words = whatToSay(part)
  const named = dayNamedIn(words, days)
  const isDated = named >= 0 || CLOSED.test(words)
  return {
    from: 'brief',
    text: isReady(part) ? part : say(sentenceFor(words, isDated, texts), words),
    about: words,
    mediaHint: isDated ? texts.notePicture : ownPicture(texts, words),
    // The day before is in time.
    ...(named >= 0 && { day: named - 1 }),
  }
}

function sentenceFor(words: string, isDated: boolean, texts: WeekTexts): string {
  if (CLOSED.test(words)) return texts.closed
  if (isDated) return texts.event
  if (!OFFER.test(words)) return texts.theme
  return /\d/.test(words) ? texts.offerInNumbers : texts.offer
}
