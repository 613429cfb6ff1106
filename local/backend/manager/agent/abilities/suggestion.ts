import { endOfWeek } from 'date-fns'
import { shortText } from '../../../../../shared/channels/platform.ts'
import { timestampMs } from '../../../../../shared/timestampMs.ts'
import type { Language } from '../../../../language.ts'
import type { Ability } from '../ability.ts'
import { proposeDrafts } from '../drafts.ts'
import { brandOf, channelsOf, isPlanned, numbersOf, openIdeas, postsOf } from '../reading.ts'
import { postFrom, questionFor, quoted } from '../words.ts'

interface Texts {
  planned(count: number): string
  liked(post: string): string
  fromIdea(count: number): string
  noIdea: string
  proposal: string
  draft: string
}

const TEXTS: Record<Language, Texts> = {
  en: {
    planned: (count) =>
      count === 0
        ? 'Nothing more is planned this week.'
        : `${count === 1 ? '1 post is' : `${count} posts are`} planned for the rest of this week.`,
    liked: (post) => `What people liked most lately: ${post}`,
    fromIdea: (count) =>
      count === 1
        ? 'I have taken your open idea.'
        : `Of your ${count} open ideas I have taken the one that has waited longest.`,
    noIdea: 'You have no open ideas, so I suggest a question. People like to answer those.',
    proposal: 'Here is a post. Change what you like, then schedule it.',
    draft: 'Here is a draft. What it still needs stands below it.',
  },
  sv: {
    planned: (count) =>
      count === 0
        ? 'Inget mer är planerat den här veckan.'
        : `${count} inlägg är planerade resten av veckan.`,
    liked: (post) => `Det folk gillade mest på sistone: ${post}`,
    fromIdea: (count) =>
      count === 1
        ? 'Jag har tagit din öppna idé.'
        : `Av dina ${count} öppna idéer har jag tagit den som har väntat längst.`,
    noIdea: 'Du har inga öppna idéer, så jag föreslår en fråga. Sådana svarar folk gärna på.',
    proposal: 'Här är ett inlägg. Ändra det du vill och schemalägg det sedan.',
    draft: 'Här är ett utkast. Under det står vad som fattas.',
  },
}

/** What to post, by what the workspace knows, with a post that is ready to go. */
export const suggestion: Ability = {
  writes: true,
  says: {
    en: ['what post', 'what should post', 'what write', 'suggest*', 'inspiration', 'give idea*'],
    sv: [
      'vad lägga upp',
      'vad ska lägga upp',
      'vad posta',
      'vad skriva',
      'vad publicera',
      'föreslå*',
      'förslag',
      'inspiration',
      'ge idé*',
    ],
  },
  answer(task) {
    const { lang, now } = task
    const texts = TEXTS[lang]
    const posts = postsOf(task)
    const planned = posts.filter(isPlanned)
    const [today, sunday] = [now.getTime(), endOfWeek(now, { weekStartsOn: 1 }).getTime()]
    const rest = planned.filter(({ status, scheduledAt }) => {
      const at = timestampMs(scheduledAt)
      return status === 'scheduled' && at >= today && at <= sunday
    })
    const { top } = numbersOf(task, channelsOf(task))
    const ideas = openIdeas(task)
    const [idea] = ideas
    const isUsed = (text: string) => posts.some(({ baseText }) => baseText === text)
    const text = idea ? postFrom(idea.text, lang) : questionFor(lang, brandOf(task).industry, isUsed)
    const cards = proposeDrafts(task, [{ text, idea }])
    const lines = [
      texts.planned(rest.length),
      top[0] && texts.liked(quoted(task, shortText(top[0].text, 80))),
      ideas.length > 0 ? texts.fromIdea(ideas.length) : texts.noIdea,
      '',
      cards[0]?.status === 'pending' ? texts.proposal : texts.draft,
    ]
    return { text: lines.filter((line) => line !== undefined).join('\n'), cards }
  },
}
