import type { Language } from '../../../../language.ts'
import type { Ability } from '../ability.ts'
import type { Answer } from '../answer.ts'
import { proposeDrafts } from '../drafts.ts'
import { countSaid } from '../numberSaid.ts'
import { openIdeas } from '../reading.ts'
import { remindersFor } from '../reminders.ts'
import type { Task } from '../task.ts'
import { daySaid } from '../timeSaid.ts'
import { postAbout, postFrom } from '../words.ts'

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

/** What somebody wants said, word for word: "that we are closed", "om att vi har stängt", "a post: …". */
const STATEMENT = /(?:\s(?:that|att)|:)\s+(?:says?\s+)?(.+)$/isu
const TOPIC = /\s(?:about|on|om)\s+(.+)$/isu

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
      'draft about',
      'draft post',
      'make post',
      'create post',
      'post about',
      'post that',
      'need post',
    ],
    sv: [
      'skriv utkast',
      'skriv utkast om',
      'skriv inlägg om',
      'skriv utkast idé*',
      'skriv inlägg',
      'skriv om',
      'skriv något',
      'utkast om',
      'gör inlägg',
      'skapa inlägg',
      'inlägg om',
      'behöver inlägg',
    ],
  },
  answer(task) {
    const { lang, turn } = task
    const texts = TEXTS[lang]
    if (/\bideas?\b|\bidé/iu.test(turn.text)) return fromIdeas(task)
    const statement = STATEMENT.exec(turn.text)?.[1]
    const topic = TOPIC.exec(turn.text)?.[1]
    if (!statement && !topic) return { text: texts.noTopic }
    const text = statement ? postFrom(statement, lang) : postAbout(topic ?? '', lang)
    const cards = proposeDrafts(task, [{ text, newsOf: daySaid(statement ?? '', task.now) }])
    const isReady = cards.every(({ status }) => status === 'pending')
    return { text: [isReady ? texts.ready : texts.draft, ...remindersFor(task, text)].join('\n'), cards }
  },
}

function fromIdeas(task: Task): Answer {
  const texts = TEXTS[task.lang]
  const ideas = openIdeas(task).slice(0, Math.min(MOST_DRAFTS, countSaid(task.turn.text) ?? 1))
  if (ideas.length === 0) return { text: texts.noIdeas }
  const drafts = ideas.map((idea) => ({ text: postFrom(idea.text, task.lang), idea }))
  return { text: texts.fromIdeas(ideas.length), cards: proposeDrafts(task, drafts) }
}
