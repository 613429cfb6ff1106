/*
 * Keeps a list of ideas and turns them into posts. Saving queues a record with the status "open",
 * listing shows the open ideas, and writePostsFromIdeas picks from the same open ideas and
 * proposes drafts. The ideas pass through buildIdeaTopics both for the list and for the drafts.
 * Nothing here changes the status of an idea that has been used.
 */
import type { MainLanguage } from '../../../../../shared/locales.ts'
import type { Idea } from '../../../../../shared/manager/idea.ts'
import { recordPath } from '../../../../../shared/recordPath.ts'
import { newId, setRecord } from '../../../../documents/records.ts'
import { capitalize } from '../../../capitalize.ts'
import { buildIdeaTopics } from '../../week/listTopics.ts'
import { findNamedAccounts } from '../findNamedAccounts.ts'
import { listOpenIdeas } from '../listOpenIdeas.ts'
import { parsePostCount, splitIntoWords } from '../matchPhrases.ts'
import { proposeDrafts } from '../proposeDrafts.ts'
import type { Ability, Answer, Task } from '../task.ts'

/**
 * Limits the lines, not the count in the title: with 14 open ideas the title says 14 and the list
 * is built from the first 10.
 */
const MAX_LINES = 10
const MAX_DRAFTS = 5

interface Texts {
  added(idea: string): string
  askForIdea: string
  noIdeas: string
  listTitle(count: number): string
  howToWrite: string
  written(count: number): string
  notFound: string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    added: (idea) => `${idea} now stands among your ideas. Say "Write a post from my ideas" when it is time.`,
    askForIdea: 'What is the idea? Say "Add an idea:" and a few words.',
    noIdeas: 'No idea waits for its post. Write one down with "Add an idea:" and a few words.',
    listTitle: (count) =>
      count === 1 ? '1 idea waits for its post:' : `${count} ideas wait for their posts:`,
    howToWrite: 'Say "Write a post from the idea about" and a word of it, and I will write it.',
    written: (count) =>
      count === 1 ? 'I have made a post from your idea.' : `I have made ${count} posts from your ideas.`,
    notFound: 'I find no such idea. These wait for their post:',
  },
  sv: {
    added: (idea) =>
      `${idea} står nu bland dina idéer. Säg ”Skriv ett inlägg av mina idéer” när det är dags.`,
    askForIdea: 'Vilken är idén? Säg ”Lägg till en idé:” och några ord.',
    noIdeas: 'Ingen idé väntar på sitt inlägg. Skriv upp en med ”Lägg till en idé:” och några ord.',
    listTitle: (count) =>
      count === 1 ? '1 idé väntar på sitt inlägg:' : `${count} idéer väntar på sina inlägg:`,
    howToWrite: 'Säg ”Gör ett inlägg av idén om” och ett ord ur den, så skriver jag det.',
    written: (count) =>
      count === 1 ? 'Jag har gjort ett inlägg av din idé.' : `Jag har gjort ${count} inlägg av dina idéer.`,
    notFound: 'Jag hittar ingen sådan idé. De här väntar på sitt inlägg:',
  },
}

export const saveIdea: Ability = {
  needsEditor: true,
  phrases: { en: ['add idea', 'new idea', 'save idea'], sv: ['lägg idé', 'ny idé', 'spara idé'] },
  commands: {
    en: [
      '(?:add|save|note|write down) (?:an|this|the|a new) idea',
      'idea',
      'new idea',
      'save (?:this )?as an idea',
    ],
    sv: [
      '(?:lägg till|spara|anteckna|skriv upp) (?:en|den här|en ny) idé',
      'idé',
      'ny idé',
      'spara (?:det här )?som (?:en )?idé',
    ],
  },
  answer(task, rest) {
    const texts = TEXTS[task.lang]
    // Link words at the start are dropped, also when several follow each other: "about that we
    // bake rye" is saved as "We bake rye". A text that is empty after this leads to the question
    // and not to an empty record.
    const text = capitalize(rest.replace(/^(?:(?:about|that|to|om|att)\s+)+/i, '').trim())
    if (!text) return { text: texts.askForIdea }
    const createdAt = new Date(task.now.getTime())
    const idea = { text, status: 'open', createdBy: task.turn.uid, createdAt, updatedAt: createdAt }
    task.writes.push(setRecord(recordPath(task.path, 'ideas', newId()), idea))
    task.logTool('add_idea')
    return { text: texts.added(task.quote(text)) }
  },
}

export const listIdeas: Ability = {
  phrases: {
    en: ['what ideas', 'which ideas', 'show ideas', 'list ideas', 'our ideas have', 'any ideas have'],
    sv: ['vilka idéer', 'vad idéer', 'visa idéer', 'några idéer har', 'lista idéer'],
  },
  answer(task) {
    const texts = TEXTS[task.lang]
    const openIdeas = listOpenIdeas(task)
    if (openIdeas.length === 0) return { text: texts.noIdeas }
    return {
      text: [texts.listTitle(openIdeas.length), ...formatIdeas(task, openIdeas), '', texts.howToWrite].join(
        '\n',
      ),
    }
  },
}

const formatIdeas = ({ postLang }: Task, ideas: Idea[]): string[] =>
  buildIdeaTopics(ideas.slice(0, MAX_LINES), postLang).map(({ about }) => `- ${about}`)

/**
 * Picks open ideas by the words after "idea about", or from the start of the list if none are
 * named. If the named idea is not found, the open ones are shown and no draft is made.
 */
export function writePostsFromIdeas(task: Task): Answer {
  const texts = TEXTS[task.lang]
  const openIdeas = listOpenIdeas(task)
  if (openIdeas.length === 0) return { text: texts.noIdeas }
  const [, named = ''] = NAMED_IDEA.exec(task.turn.text) ?? []
  const matchingIdeas = findIdeasAbout(named, openIdeas)
  if (matchingIdeas.length === 0)
    return { text: [texts.notFound, ...formatIdeas(task, openIdeas)].join('\n') }
  // The words of the idea are taken out first, so that an idea about Instagram is not read as a
  // wish to post to the Instagram account.
  const request = task.turn.text.replace(named, '')
  const { problem, ...accounts } = findNamedAccounts(task, request)
  // A named idea gives one post, even if several match. Otherwise "8 posts from my ideas" is cut
  // to 5, and with 3 open ideas the slice below gives 3.
  const count = named ? 1 : Math.min(MAX_DRAFTS, parsePostCount(request) ?? 1)
  const ideas = buildIdeaTopics(matchingIdeas.slice(0, count), task.postLang)
  const drafts = ideas.map((idea) => ({ ...idea, ...accounts }))
  // A problem with the accounts is added to the text, but the drafts are still proposed.
  const text = [texts.written(ideas.length), problem].filter(Boolean).join(' ')
  return { text, cards: proposeDrafts(task, drafts) }
}

/**
 * Needs the singular and a link word or colon, so "3 posts from my ideas" names nothing. In "the
 * idea about the sale!" the group holds "the sale", without the final mark. The s flag lets the
 * name run over line breaks.
 */
const NAMED_IDEA = /(?<!\p{L})(?:idea|idén?)\s*(?::|about|that|of|om|att|med)\s*(.+?)\W*$/isu

function findIdeasAbout(named: string, ideas: Idea[]): Idea[] {
  const words = listSignificantWords(named)
  // A name made only of filler, such as "the new", narrows nothing, so all ideas stay.
  if (words.length === 0) return ideas
  return ideas.filter(({ text }) => {
    const ideaWords = listSignificantWords(text)
    // Each named word must be found in the idea, in any order: "summer sale" finds "Sale of summer
    // shoes".
    return words.every((word) => ideaWords.some((other) => hasSamePrefix(word, other)))
  })
}

/**
 * Words of one or two letters and common fillers are left out, because they would make the match
 * fail for no good reason. The pattern is in lower case and relies on splitIntoWords for that.
 */
const listSignificantWords = (text: string) =>
  splitIntoWords(text).filter(
    (word) => word.length > 2 && !/^(?:the|our|new|vår[at]?|den|det|att|nya?|nytt)$/.test(word),
  )

/** Compares by prefix, because Swedish nouns take endings: "sax", "saxen". */
const hasSamePrefix = (one: string, other: string) => one.startsWith(other) || other.startsWith(one)
