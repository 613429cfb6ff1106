/*
 * Lists the posts people liked most in the last month, with likes, comments and channel, and
 * suggests writing more of the kind. It reads the analytics through readLikedPosts and changes
 * nothing.
 */
import { shortText } from '../../../../../shared/channels/platform.ts'
import type { MainLanguage } from '../../../../../shared/locales.ts'
import { readLikedPosts } from '../readRecords.ts'
import type { Ability } from '../task.ts'

/**
 * Exported because the email ability gives the same answer when it has no best post to start from.
 */
export const NO_ANALYTICS: Record<MainLanguage, string> = {
  en: 'I have no numbers of the last month yet. They come the night after a post has gone out on Instagram or Facebook.',
  sv: 'Jag har inga siffror för den senaste månaden än. De kommer natten efter att ett inlägg har gått ut på Instagram eller Facebook.',
}

const TEXTS: Record<
  MainLanguage,
  { listTitle: string; likesAndComments(likes: number, comments: number): string; whatNext: string }
> = {
  en: {
    listTitle: 'People liked these most in the last month:',
    likesAndComments: (likes, comments) => `${likes} likes, ${comments} comments`,
    whatNext: 'More of that? Say "Write a post about" and what it should be about.',
  },
  sv: {
    listTitle: 'Det här gillade folk mest den senaste månaden:',
    likesAndComments: (likes, comments) => `${likes} gilla-markeringar, ${comments} kommentarer`,
    whatNext: 'Mer sånt? Säg ”Skriv ett inlägg om” och vad det ska handla om.',
  },
}

export const liked: Ability = {
  onlyAnswers: true,
  phrases: {
    en: [
      'liked',
      'people like',
      'likes',
      'worked',
      'best post*',
      'popular',
      'did well',
      'did best',
      'went best',
      'numbers',
      'statistics',
    ],
    sv: [
      'gilla*',
      'fungerat',
      'bästa inlägg*',
      'populär*',
      'gått bra',
      'gått bäst',
      'gick bäst',
      'gick bra',
      'siffror*',
      'statistik*',
    ],
  },
  answer(task) {
    const texts = TEXTS[task.lang]
    // Takes the first three as they come, so the ranking rests on readLikedPosts. Fewer than three
    // are fine; with none, the text about missing numbers is returned.
    const top = readLikedPosts(task).slice(0, 3)
    if (top.length === 0) return { text: NO_ANALYTICS[task.lang] }
    const lines = top.map(
      ({ text, likes, comments, channelName }) =>
        `${task.quote(shortText(text, 80))} **${texts.likesAndComments(likes, comments)}** (${channelName})`,
    )
    // The empty string makes a blank line between the last post and the suggestion.
    return { text: [texts.listTitle, ...lines, '', texts.whatNext].join('\n') }
  },
}
