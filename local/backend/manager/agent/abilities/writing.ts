import type { MainLanguage } from '../../../../../shared/locales.ts'
import { applyPostRequest } from '../changes/changePost.ts'
import { notUnderstood } from '../changes/changeResult.ts'
import { findNamedAccounts, removeFinalPlatforms, removePlatforms } from '../findNamedAccounts.ts'
import { findRestrictions } from '../isForReaders.ts'
import { parsePostCount } from '../matchPhrases.ts'
import { isOrder } from '../orders.ts'
import { parseDayAndHour } from '../parseTime.ts'
import { parseTopic, removeTopic } from '../parseTopic.ts'
import { proposeDrafts } from '../proposeDrafts.ts'
import { sortInstructions } from '../sortInstructions.ts'
import type { Ability } from '../task.ts'
import { writePostText } from '../writePostText.ts'
import { postsFromIdeas } from './ideas.ts'
import { PICTURE_HOW } from './pictures.ts'

interface Texts {
  ready: string
  draft: string
  aside(words: string): string
  noTopic: string
  onlyOne: string
  notThen: string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    ready: 'I have written it. To say more in it, press "Change it" and write "Add:" and your words.',
    draft: 'I have saved it as a draft. What it still needs stands below it.',
    aside: (words) => `I took this as said to me, and left it out: ${words}.`,
    notThen: 'Then I write nothing. If it should always be so, say "Remember that" and the rest.',
    onlyOne:
      'I can write only one post about the same thing. Ask for one, or say "Plan next week:" and all that should be in it.',
    noTopic: 'Gladly. What should it be about? Say "Write a post about" and a few words.',
  },
  sv: {
    ready:
      'Jag har skrivit det. Vill du ha med mer, så tryck på ”Ändra” och skriv ”Lägg till:” och dina egna ord.',
    draft: 'Jag har sparat det som utkast. Under det står vad som fattas.',
    aside: (words) => `Det här tog jag som sagt till mig och lät det vara utanför texten: ${words}.`,
    notThen: 'Då skriver jag inget. Gäller det alltid, så säg ”Kom ihåg att” och resten.',
    onlyOne:
      'Om samma sak kan jag bara skriva ett inlägg. Be om ett, eller säg ”Planera nästa vecka:” och allt som ska vara med.',
    noTopic: 'Gärna. Vad ska det handla om? Säg ”Skriv ett inlägg om” och några ord.',
  },
}

const NOT_TO_WRITE =
  /(?<!\p{L})(?:do not|don['’]?t|never|not|inte|inget|inga|aldrig)(?! (?:on|to|for|på|till) )(?!\p{L})/iu

/** Writes a post about a topic, or posts from saved ideas. */
export const writing: Ability = {
  needsEditor: true,
  matches: isOrder,
  phrases: { en: ['write'], sv: ['skriv*'] },
  answer(task) {
    const texts = TEXTS[task.lang]
    const { text } = task.turn
    const aboutWhat = removeFinalPlatforms(text)
    const matter = parseTopic(aboutWhat)
    // In "Don't write about the fire", there is nothing to write.
    if (NOT_TO_WRITE.test(matter?.request ?? text)) return { text: texts.notThen, isDone: false }
    if (FROM_IDEAS.test(matter?.request ?? text)) {
      const restraints = findRestrictions(aboutWhat, FROM_IDEAS)
      return restraints.length > 0 ? notUnderstood(task, 'post', restraints) : postsFromIdeas(task)
    }
    if (!matter) return { text: texts.noTopic }
    if ((parsePostCount(matter.request) ?? 1) > 1) return { text: texts.onlyOne }
    const asked = removeTopic(aboutWhat) + text.slice(aboutWhat.length)
    const { problem, ...named } = findNamedAccounts(task, asked)
    if (problem) return { text: problem }
    const { fulfilled, wantsPicture, request } = sortInstructions(matter.instructions.map(removePlatforms))
    const draft = writePostText(task, matter)
    const { work, unknown } = applyPostRequest(task, draft.text, request)
    if (unknown.length > 0) return notUnderstood(task, 'post', unknown)
    // In "a post on Saturday about the sale", Saturday is when to publish.
    const at = work.time && work.time !== 'again' ? work.time : parseDayAndHour(matter.request, task.now)
    const cards = proposeDrafts(task, [{ ...draft, ...named, text: work.text, at }])
    const isReady = cards.every(({ status }) => status === 'pending')
    return {
      text: [
        isReady ? texts.ready : texts.draft,
        ...fulfilled.map((aside) => texts.aside(task.quote(aside))),
        ...(wantsPicture ? [PICTURE_HOW[task.lang]] : []),
      ].join('\n'),
      cards,
    }
  },
}

const FROM_IDEAS = /(?<!\p{L})(?:ideas?(?!\p{L})|idé)/iu
