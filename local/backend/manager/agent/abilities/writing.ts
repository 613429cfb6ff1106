import { addDays, startOfDay } from 'date-fns'
import type { Language } from '../../../../language.ts'
import { readBrief } from '../../week/readBrief.ts'
import { WEEK_TEXTS } from '../../week/weekTexts.ts'
import type { Ability } from '../ability.ts'
import type { Answer } from '../answer.ts'
import { proposeDrafts } from '../drafts.ts'
import { countSaid } from '../numberSaid.ts'
import { openIdeas } from '../reading.ts'
import { remindersFor } from '../reminders.ts'
import type { Task } from '../task.ts'
import { momentSaid } from '../timeSaid.ts'
import { postAbout, sentence } from '../words.ts'

const MOST_DRAFTS = 5

interface Texts {
  ready: string
  draft: string
  fromIdeas(count: number): string
  noIdeas: string
  noTopic: string
}

const TEXTS: Record<Language, Texts> = {
  en: {
    ready: 'I have written it. Change what you like, then schedule it.',
    draft: 'I have saved it as a draft. What it still needs stands below it.',
    fromIdeas: (count) =>
      count === 1 ? 'I have made a post from your idea.' : `I have made ${count} posts from your ideas.`,
    noIdeas: 'You have no open ideas. Write one down with "Add an idea:" and I will make a post of it.',
    noTopic: 'Gladly. What should it be about? Say "Write a post about" and a few words.',
  },
  sv: {
    ready: 'Jag har skrivit det. Ändra det du vill och schemalägg det sedan.',
    draft: 'Jag har sparat det som utkast. Under det står vad som fattas.',
    fromIdeas: (count) =>
      count === 1 ? 'Jag har gjort ett inlägg av din idé.' : `Jag har gjort ${count} inlägg av dina idéer.`,
    noIdeas: 'Du har inga öppna idéer. Skriv upp en med ”Lägg till en idé:” så gör jag ett inlägg av den.',
    noTopic: 'Gärna. Vad ska det handla om? Säg ”Skriv ett inlägg om” och några ord.',
  },
}

/** What somebody wants said: "that we are closed", "om att vi har stängt", "a post: …". */
const STATEMENT = /(?:\s(?:that|att)|:)\s+(?:says?\s+)?(.+)$/isu
const TOPIC = /\s(?:about|om)\s+(.+)$/isu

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
    if (/\bideas?\b|\bidé/iu.test(text)) return fromIdeas(task)
    const statement = STATEMENT.exec(text)?.[1] ?? saidBefore(text)
    const topic = statement ?? TOPIC.exec(text)?.[1]
    if (!topic) return { text: texts.noTopic }
    const draft = draftAbout(task, topic, statement !== undefined)
    // "A post on Saturday about the sale" wants to go out on Saturday.
    const at = momentSaid(text.replace(topic, ''), task.now)
    const cards = proposeDrafts(task, [{ ...draft, at }])
    const isReady = cards.every(({ status }) => status === 'pending')
    return {
      text: [isReady ? texts.ready : texts.draft, ...remindersFor(task, draft.text)].join('\n'),
      cards,
    }
  },
}

/** "We are closed on Friday, write a post about it". */
const saidBefore = (text: string): string | undefined =>
  /^(.+?)[,.!]\s+[^,.!]*\s(?:about|om)\s+(?:it|this|that|det|detta)\W*$/isu.exec(text)?.[1]

/** What is to be said, or names its day, says enough. Of anything else only its person knows more. */
function draftAbout({ lang, now }: Task, words: string, isStatement: boolean) {
  const days = Array.from({ length: 7 }, (_, ahead) => addDays(startOfDay(now), ahead))
  const [topic, ...others] = readBrief(words, days, WEEK_TEXTS[lang])
  const newsOf = topic?.day === undefined ? undefined : days[topic.day + 1]
  if (!isStatement && !newsOf) return { text: postAbout(words, lang), about: words }
  return { text: topic && others.length === 0 ? topic.text : sentence(words), about: words, newsOf }
}

function fromIdeas(task: Task): Answer {
  const texts = TEXTS[task.lang]
  const ideas = openIdeas(task).slice(0, Math.min(MOST_DRAFTS, countSaid(task.turn.text) ?? 1))
  if (ideas.length === 0) return { text: texts.noIdeas }
  return { text: texts.fromIdeas(ideas.length), cards: proposeDrafts(task, ideas) }
}
