import { addDays, startOfDay } from 'date-fns'
import { openGaps } from '../../../../../shared/posts/gaps.ts'
import type { Language } from '../../../../language.ts'
import { readBrief } from '../../week/readBrief.ts'
import { draftLanguage } from '../../week/textsAround.ts'
import type { Ability } from '../abilities.ts'
import { accountsNamed, withoutPlatforms } from '../accountsNamed.ts'
import { proposeDrafts } from '../drafts.ts'
import { type Matter, matterOf } from '../matter.ts'
import { postAbout, sentence } from '../postTexts.ts'
import { remindersFor } from '../reminders.ts'
import type { Task } from '../task.ts'
import { momentSaid } from '../timeSaid.ts'
import { postsFromIdeas } from './ideas.ts'

interface Texts {
  ready: string
  draft: string
  aside(words: string): string
  noTopic: string
  notThen: string
}

const TEXTS: Record<Language, Texts> = {
  en: {
    ready: 'I have written it. To say more in it, press "Change it" and write "Add:" and your words.',
    draft: 'I have saved it as a draft. What it still needs stands below it.',
    aside: (words) => `I took this as said to me, and left it out: ${words}.`,
    notThen: 'Then I write nothing. If it should always be so, say "Remember that" and the rest.',
    noTopic: 'Gladly. What should it be about? Say "Write a post about" and a few words.',
  },
  sv: {
    ready:
      'Jag har skrivit det. Vill du ha med mer, så tryck på ”Ändra” och skriv ”Lägg till:” och dina egna ord.',
    draft: 'Jag har sparat det som utkast. Under det står vad som fattas.',
    aside: (words) => `Det här tog jag som sagt till mig och lät det vara utanför texten: ${words}.`,
    notThen: 'Då skriver jag inget. Gäller det alltid, så säg ”Kom ihåg att” och resten.',
    noTopic: 'Gärna. Vad ska det handla om? Säg ”Skriv ett inlägg om” och några ord.',
  },
}

const NOT_TO_WRITE =
  /^(?:please |ruvo,? )*(?:do not|don['’]t|never|skriv (?:inte|inget|aldrig)|posta (?:inte|inget|aldrig))(?!\p{L})/iu

/** A post about something, or posts from the ideas. */
export const writing: Ability = {
  writes: true,
  says: {
    en: [
      'write draft*',
      'write draft* about',
      'write post* about',
      'write draft* idea*',
      'write post*',
      'write about',
      'write something',
      'post something',
      'draft about',
      'draft post',
      'make post',
      'create post',
      'post about',
      'post that',
      'need post',
    ],
    sv: [
      'skriv* utkast',
      'skriv* utkast om',
      'skriv* inlägg om',
      'skriv* utkast idé*',
      'skriv* inlägg',
      'skriv* om',
      'skriv* något',
      'posta något',
      'utkast om',
      'gör inlägg',
      'skapa inlägg',
      'inlägg om',
      'behöver inlägg',
    ],
  },
  answer(task) {
    const texts = TEXTS[task.lang]
    const { text } = task.turn
    if (/(?<!\p{L})(?:ideas?(?!\p{L})|idé)/iu.test(text)) return postsFromIdeas(task)
    if (NOT_TO_WRITE.test(text)) return { text: texts.notThen }
    const aboutWhat = withoutPlatforms(text)
    const matter = matterOf(aboutWhat)
    if (!matter) return { text: texts.noTopic }
    const { problem, ...named } = accountsNamed(task, matter.request + text.slice(aboutWhat.length))
    if (problem) return { text: problem }
    const draft = draftAbout(task, matter)
    // "A post on Saturday about the sale" wants to go out on Saturday.
    const at = momentSaid(matter.request, task.now)
    const cards = proposeDrafts(task, [{ ...draft, ...named, at }])
    const isReady = cards.every(({ status }) => status === 'pending')
    const asides = matter.asides.filter((aside) => !momentSaid(aside, task.now))
    return {
      text: [
        isReady ? texts.ready : texts.draft,
        ...asides.map((aside) => texts.aside(task.quoted(aside))),
        ...remindersFor(task, draft.text),
      ].join('\n'),
      cards,
    }
  },
}

/** What is to be said, or names a day, a figure or an offer, gets a sentence around it. Of anything else only the name is sure. */
function draftAbout({ services, path, lang: spoken, now }: Task, { words, isStatement }: Matter) {
  const lang = draftLanguage(services.records, path, words, spoken)
  const days = Array.from({ length: 7 }, (_, ahead) => addDays(startOfDay(now), ahead))
  const [topic, ...others] = readBrief(words, days, lang)
  const newsOf = topic?.day === undefined ? undefined : days[topic.day + 1]
  const text = topic && others.length === 0 ? topic.text : sentence(words)
  const isName = !isStatement && !newsOf && !/\d/.test(words) && openGaps(text).length === 0
  return {
    text: isName ? postAbout(words, lang) : text,
    about: words,
    within: newsOf && { from: now, to: newsOf },
  }
}
