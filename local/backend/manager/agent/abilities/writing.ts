import { addDays, startOfDay } from 'date-fns'
import type { Language } from '../../../../language.ts'
import { readBrief } from '../../week/readBrief.ts'
import type { Topic } from '../../week/topic.ts'
import { WEEK_TEXTS } from '../../week/weekTexts.ts'
import type { Ability } from '../abilities.ts'
import { accountsNamed, withoutPlatforms } from '../accountsNamed.ts'
import type { Answer } from '../answer.ts'
import { proposeDrafts } from '../drafts.ts'
import { type Matter, matterOf } from '../matter.ts'
import { postAbout, sentence } from '../postTexts.ts'
import { openIdeas } from '../reading.ts'
import { remindersFor } from '../reminders.ts'
import type { Task } from '../task.ts'
import { momentSaid } from '../timeSaid.ts'
import { countSaid, wordsOf } from '../understanding.ts'

const MOST_DRAFTS = 5

interface Texts {
  ready: string
  draft: string
  aside(words: string): string
  fromIdeas(count: number): string
  noIdeas: string
  noSuchIdea: string
  noTopic: string
  notThen: string
}

const TEXTS: Record<Language, Texts> = {
  en: {
    ready: 'I have written it. Change what you like, then schedule it.',
    draft: 'I have saved it as a draft. What it still needs stands below it.',
    aside: (words) => `I took this as said to me, and left it out: ${words}.`,
    fromIdeas: (count) =>
      count === 1 ? 'I have made a post from your idea.' : `I have made ${count} posts from your ideas.`,
    noIdeas: 'No idea waits for its post. Write one down with "Add an idea:" and I will make a post of it.',
    noSuchIdea: 'I find no such idea. These wait for their post:',
    notThen: 'Then I write nothing. If it should always be so, say "Remember that" and the rest.',
    noTopic: 'Gladly. What should it be about? Say "Write a post about" and a few words.',
  },
  sv: {
    ready: 'Jag har skrivit det. Ändra det du vill och schemalägg det sedan.',
    draft: 'Jag har sparat det som utkast. Under det står vad som fattas.',
    aside: (words) => `Det här tog jag som sagt till mig och lät det vara utanför texten: ${words}.`,
    fromIdeas: (count) =>
      count === 1 ? 'Jag har gjort ett inlägg av din idé.' : `Jag har gjort ${count} inlägg av dina idéer.`,
    noIdeas:
      'Ingen idé väntar på sitt inlägg. Skriv upp en med ”Lägg till en idé:” så gör jag ett inlägg av den.',
    noSuchIdea: 'Jag hittar ingen sådan idé. De här väntar på sitt inlägg:',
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
    if (/(?<!\p{L})(?:ideas?(?!\p{L})|idé)/iu.test(text)) return fromIdeas(task)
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

/** What is to be said, or names a day or a figure, says enough. Of anything else only its person knows more. */
function draftAbout({ lang, now }: Task, { words, isStatement }: Matter) {
  const days = Array.from({ length: 7 }, (_, ahead) => addDays(startOfDay(now), ahead))
  const [topic, ...others] = readBrief(words, days, WEEK_TEXTS[lang])
  const newsOf = topic?.day === undefined ? undefined : days[topic.day + 1]
  if (!isStatement && !newsOf && !/\d/.test(words)) return { text: postAbout(words, lang), about: words }
  return {
    text: topic && others.length === 0 ? topic.text : sentence(words),
    about: words,
    within: newsOf && { from: now, to: newsOf },
  }
}

/** "From my ideas", or from the one that is named. */
function fromIdeas(task: Task): Answer {
  const texts = TEXTS[task.lang]
  const waiting = openIdeas(task)
  if (waiting.length === 0) return { text: texts.noIdeas }
  const [, named] = NAMED_IDEA.exec(task.turn.text) ?? []
  const meant = named ? ideasAbout(named, waiting) : waiting
  if (meant.length === 0) {
    const list = waiting.slice(0, MOST_DRAFTS).map(({ about }) => `- ${about}`)
    return { text: [texts.noSuchIdea, ...list].join('\n') }
  }
  const ideas = meant.slice(0, Math.min(MOST_DRAFTS, named ? 1 : (countSaid(task.turn.text) ?? 1)))
  const { problem, ...accounts } = accountsNamed(
    task,
    named ? task.turn.text.replace(named, '') : task.turn.text,
  )
  if (problem) return { text: problem }
  const drafts = ideas.map((idea) => ({ ...idea, ...accounts }))
  return { text: texts.fromIdeas(ideas.length), cards: proposeDrafts(task, drafts) }
}

const NAMED_IDEA = /(?<!\p{L})(?:idea|idén?)\s*(?::|about|that|of|om|att|med)\s*(.+?)\W*$/isu

/** Those that hold every word that says something. */
function ideasAbout(named: string, ideas: Topic[]): Topic[] {
  const words = tellingWords(named)
  return ideas.filter(({ about }) =>
    words.every((word) => tellingWords(about).some((other) => isAlike(word, other))),
  )
}

const tellingWords = (text: string) =>
  wordsOf(text).filter(
    (word) => word.length > 2 && !/^(?:the|our|new|vår[at]?|den|det|att|nya?|nytt)$/.test(word),
  )

/** A Swedish word may go on: "sax", "saxen". */
const isAlike = (one: string, other: string) => one.startsWith(other) || other.startsWith(one)
