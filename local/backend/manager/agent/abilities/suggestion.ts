/*
 * Proposes one post when the user does not know what to write. It first describes the situation:
 * what is planned this week, what people liked and what the inbox asks about. The topic then comes
 * from a waiting idea or, if there is none, from the general topics for the industry. An editor
 * gets it as a draft through `proposeDrafts`, with the accounts and the period named in the
 * message, while others just see the text. The posts are read once and handed on to each step that
 * needs them.
 */
import { endOfWeek } from 'date-fns'
import { shortText } from '../../../../../shared/channels/platform.ts'
import type { MainLanguage } from '../../../../../shared/locales.ts'
import type { Post } from '../../../../../shared/posts/post.ts'
import { timestampMs } from '../../../../../shared/timestampMs.ts'
import { parsePeriod } from '../../../ai/parseTime.ts'
import { findCommonQuestion } from '../../findCommonQuestion.ts'
import { buildIdeaTopics, listGeneralTopics } from '../../week/listTopics.ts'
import { findNamedAccounts } from '../findNamedAccounts.ts'
import { listOpenIdeas } from '../listOpenIdeas.ts'
import { proposeDrafts } from '../proposeDrafts.ts'
import { listUpcomingPosts, readBrand, readLikedPosts, readPosts } from '../readRecords.ts'
import type { Ability, Task } from '../task.ts'

/**
 * The functions take a count or a text to insert, and each language handles its own singular and
 * plural.
 */
interface Texts {
  planned(count: number): string
  mostLiked(post: string): string
  commonQuestion(words: string): string
  fromIdea(count: number): string
  noIdea: string
  proposal: string
  draft: string
  readOnly(text: string): string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    planned: (count) =>
      count === 0
        ? 'Nothing more is planned this week.'
        : `${count === 1 ? '1 post is' : `${count} posts are`} planned for the rest of this week.`,
    mostLiked: (post) => `People liked this most lately: ${post}`,
    commonQuestion: (words) => `Several people in the inbox ask about this: ${words}.`,
    // Calls the chosen idea the oldest, which holds as long as `listOpenIdeas` puts the oldest
    // first.
    fromIdea: (count) =>
      count === 1
        ? 'I have made a post from the idea that waits.'
        : `Of the ${count} ideas that wait I have taken the oldest.`,
    noIdea: 'No idea waits for its post, so here is something that always suits.',
    proposal: 'Change what you like, then schedule it.',
    draft: 'It is a draft. What it still needs stands below it.',
    readOnly: (text) => `It could read like this. An editor can ask me to write it:\n\n${text}`,
  },
  sv: {
    planned: (count) =>
      count === 0
        ? 'Inget mer är planerat den här veckan.'
        : `${count} inlägg är ${count === 1 ? 'planerat' : 'planerade'} resten av veckan.`,
    mostLiked: (post) => `Det här har folk gillat mest på sistone: ${post}`,
    commonQuestion: (words) => `Flera i inkorgen frågar om det här: ${words}.`,
    fromIdea: (count) =>
      count === 1
        ? 'Jag har gjort ett inlägg av idén som väntar.'
        : `Av de ${count} idéer som väntar har jag tagit den äldsta.`,
    noIdea: 'Ingen idé väntar på sitt inlägg, så här kommer något som alltid passar.',
    proposal: 'Ändra det du vill och schemalägg det sedan.',
    draft: 'Det är ett utkast. Under det står vad som fattas.',
    readOnly: (text) => `Så här kan det låta. Den som får redigera kan be mig skriva det:\n\n${text}`,
  },
}

export const suggestion: Ability = {
  phrases: {
    en: [
      'what should post',
      'what can post',
      'what could post',
      'what to post',
      'what should write',
      'what to write',
      'suggest*',
      'inspiration',
      'give idea*',
      'need idea*',
      'ideas for',
    ],
    sv: [
      'vad lägga upp',
      'vad lägga ut',
      'vad posta',
      'vad skriva',
      'vad publicera',
      'föreslå*',
      'förslag',
      'inspiration',
      'ge idé*',
      'behöver idé*',
    ],
  },
  commands: {
    en: ["i (?:don['’]?t|do not) know what to (?:post|write).*"],
    sv: ['jag vet inte vad jag ska (?:lägga|skriva|posta).*'],
  },
  answer(task) {
    const { lang, turn, postLang } = task
    const texts = TEXTS[lang]
    const posts = readPosts(task)
    // One waiting idea is enough to leave out the general topics. Only the first becomes a topic,
    // but the full number goes into the introduction.
    const ideas = listOpenIdeas(task)
    const [topic] =
      ideas.length > 0
        ? buildIdeaTopics(ideas.slice(0, 1), postLang)
        : listGeneralTopics([], readBrand(task).industry, posts, postLang)
    if (!topic) return { text: texts.noIdea }
    // The empty string that follows the introduction in both answers becomes a blank line before
    // the proposal.
    const introduction = [
      ...describeSituation(task, posts),
      ideas.length > 0 ? texts.fromIdea(ideas.length) : texts.noIdea,
    ]
    // Returns before `proposeDrafts`, so a user who may not edit sees the text of the topic
    // without any card being made.
    if (!turn.mayEdit) return { text: [...introduction, '', texts.readOnly(topic.text)].join('\n') }
    // `problem` is meant for the reply. The other fields go into the draft, where they replace
    // fields of the same name in the topic.
    const { problem, ...named } = findNamedAccounts(task, turn.text)
    const within = parsePeriod(turn.text, task.now)
    const cards = proposeDrafts(task, [{ ...topic, ...named, within }], posts)
    // One card that is not pending is enough for the wording about a draft that still needs
    // something.
    const isReady = cards.every(({ status }) => status === 'pending')
    // A problem with the named accounts does not stop the draft. It is added after the outcome.
    const outcome = [isReady ? texts.proposal : texts.draft, problem].filter(Boolean).join(' ')
    return { text: [...introduction, '', outcome].join('\n'), cards }
  },
}

/**
 * Gives one to three lines. The number of planned posts is always there, even when it is 0, while
 * the other two depend on whether there is a liked post and a common question.
 */
function describeSituation(task: Task, posts: Post[]): string[] {
  const { services, path, lang, now } = task
  const texts = TEXTS[lang]
  // Weeks begin on Monday, so on a Wednesday the count covers everything up to the end of Sunday.
  const weekEnd = endOfWeek(now, { weekStartsOn: 1 }).getTime()
  const upcoming = listUpcomingPosts(task, posts).filter(
    ({ scheduledAt }) => timestampMs(scheduledAt) <= weekEnd,
  )
  // Takes the first of the liked posts as the best one, so it relies on the order that
  // `readLikedPosts` gives.
  const [best] = readLikedPosts(task)
  const question = findCommonQuestion(services, path)
  return [
    texts.planned(upcoming.length),
    ...(best ? [texts.mostLiked(task.quote(shortText(best.text, 80)))] : []),
    ...(question ? [texts.commonQuestion(question.words)] : []),
  ]
}
