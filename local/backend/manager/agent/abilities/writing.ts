import type { MainLanguage } from '../../../../../shared/locales.ts'
import { applyPostRequest } from '../changes/changePost.ts'
import { notUnderstood } from '../changes/changeResult.ts'
import { findNamedAccounts, removePlatforms, removeTrailingPlatformNames } from '../findNamedAccounts.ts'
import { findExtraInstructions } from '../isForReaders.ts'
import { parsePostCount } from '../matchPhrases.ts'
import { isCreationRequest } from '../orders.ts'
import { parseDayAndHour } from '../parseTime.ts'
import { parseTopic, removeTopic } from '../parseTopic.ts'
import { proposeDrafts } from '../proposeDrafts.ts'
import { sortInstructions } from '../sortInstructions.ts'
import type { Ability } from '../task.ts'
import { writePostText } from '../writePostText.ts'
import { writePostsFromIdeas } from './ideas.ts'
import { ADD_PICTURE_HELP } from './pictures.ts'

interface Texts {
  ready: string
  draft: string
  followed(words: string): string
  noTopic: string
  onlyOnePost: string
  nothingWritten: string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    ready: 'I have written it. To say more in it, press "Change it" and write "Add:" and your words.',
    draft: 'I have saved it as a draft. What it still needs stands below it.',
    followed: (words) => `I took this as said to me, and left it out: ${words}.`,
    nothingWritten: 'Then I write nothing. If it should always be so, say "Remember that" and the rest.',
    onlyOnePost:
      'I can write only one post about the same thing. Ask for one, or say "Plan next week:" and all that should be in it.',
    noTopic: 'Gladly. What should it be about? Say "Write a post about" and a few words.',
  },
  sv: {
    ready:
      'Jag har skrivit det. Vill du ha med mer, så tryck på ”Ändra” och skriv ”Lägg till:” och dina egna ord.',
    draft: 'Jag har sparat det som utkast. Under det står vad som fattas.',
    followed: (words) => `Det här tog jag som sagt till mig och lät det vara utanför texten: ${words}.`,
    nothingWritten: 'Då skriver jag inget. Gäller det alltid, så säg ”Kom ihåg att” och resten.',
    onlyOnePost:
      'Om samma sak kan jag bara skriva ett inlägg. Be om ett, eller säg ”Planera nästa vecka:” och allt som ska vara med.',
    noTopic: 'Gärna. Vad ska det handla om? Säg ”Skriv ett inlägg om” och några ord.',
  },
}

// Doesn't match "not on Instagram", which only leaves out a platform.
const FORBIDS_WRITING =
  /(?<!\p{L})(?:do not|don['’]?t|never|not|inte|inget|inga|aldrig)(?! (?:on|to|for|på|till) )(?!\p{L})/iu

export const writing: Ability = {
  needsEditor: true,
  matches: isCreationRequest,
  phrases: { en: ['write'], sv: ['skriv*'] },
  answer(task) {
    const texts = TEXTS[task.lang]
    const { text } = task.turn
    const textWithoutPlatforms = removeTrailingPlatformNames(text)
    const topic = parseTopic(textWithoutPlatforms)
    if (FORBIDS_WRITING.test(topic?.request ?? text)) return { text: texts.nothingWritten, isDone: false }
    if (FROM_IDEAS.test(topic?.request ?? text)) {
      const restrictions = findExtraInstructions(textWithoutPlatforms, FROM_IDEAS)
      return restrictions.length > 0 ? notUnderstood(task, 'post', restrictions) : writePostsFromIdeas(task)
    }
    if (!topic) return { text: texts.noTopic }
    if ((parsePostCount(topic.request) ?? 1) > 1) return { text: texts.onlyOnePost }
    const requestText = removeTopic(textWithoutPlatforms) + text.slice(textWithoutPlatforms.length)
    const { problem, ...named } = findNamedAccounts(task, requestText)
    if (problem) return { text: problem }
    const { followed, wantsPicture, request } = sortInstructions(topic.instructions.map(removePlatforms))
    const draft = writePostText(task, topic)
    const { work: rewritten, unknown } = applyPostRequest(
      task,
      { text: draft.text, hasHashtags: true },
      request,
    )
    if (unknown.length > 0) return notUnderstood(task, 'post', unknown)
    // `again` stands for "schedule it", which names no time. In "a post on Saturday about the sale", Saturday is when
    // to publish.
    const at =
      rewritten.time && rewritten.time !== 'again' ? rewritten.time : parseDayAndHour(topic.request, task.now)
    const wantsNoHashtags = !rewritten.hasHashtags || followed.some((aside) => NO_HASHTAGS.test(aside))
    const hashtags = wantsNoHashtags ? [] : undefined
    const cards = proposeDrafts(task, [{ ...draft, ...named, text: rewritten.text, at, hashtags }])
    const isReady = cards.every(({ status }) => status === 'pending')
    return {
      text: [
        isReady ? texts.ready : texts.draft,
        ...followed.map((aside) => texts.followed(task.quote(aside))),
        ...(wantsPicture ? [ADD_PICTURE_HELP[task.lang]] : []),
      ].join('\n'),
      cards,
    }
  },
}

/** Matches "no emojis or hashtags", but not "without the hashtag #sale" or "no long hashtags". */
const NO_HASHTAGS =
  /(?<=(?:no|any|without|avoid|use|or|and|inga|några|utan|undvik|eller|och) )hashtags?\p{L}*[.!]*$/iu

const FROM_IDEAS = /(?<!\p{L})(?:ideas?(?!\p{L})|idé)/iu
