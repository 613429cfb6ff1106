/*
 * Writes posts that a member asks for and proposes them as cards. A request that points to saved
 * ideas is handed on, one that names several topics gives a proposal for each, and one without a
 * subject gets a suggestion instead. `proposePost` does the rest: it takes the parsed request
 * apart into text, accounts and time, and lets the status of the resulting cards decide what the
 * reply says.
 */
import { addDays, addMinutes, roundToNearestMinutes } from 'date-fns'
import type { MainLanguage } from '../../../../../shared/locales.ts'
import { parseDay, parseDayAndHour, parsePeriod } from '../../../ai/parseTime.ts'
import { parseBrief, type WritingRequest } from '../../../ai/parseWritingRequest.ts'
import { removeHashtags } from '../../../ai/rewriteText.ts'
import type { TextChange } from '../../../ai/textCommands.ts'
import { writeText } from '../../../ai/writeText.ts'
import { POST_WISHES, type PostChange } from '../changes/postCommands.ts'
import { findNamedAccounts } from '../findNamedAccounts.ts'
import { proposeDrafts } from '../proposeDrafts.ts'
import type { Ability, Task } from '../task.ts'
import { writePostsFromIdeas } from './ideas.ts'
import { suggestion } from './suggestion.ts'

const TEXTS: Record<MainLanguage, { ready: string; draft: string }> = {
  en: {
    ready: 'I have written it. Tell me what to change, or press the button on the card.',
    draft: 'I have saved it as a draft. What it still needs stands below it.',
  },
  sv: {
    ready: 'Jag har skrivit det. Säg vad jag ska ändra, eller tryck på knappen på kortet.',
    draft: 'Jag har sparat det som utkast. Under det står vad som fattas.',
  },
}

/** As in "Can you let people know next week?" */
const IS_NEXT_WEEK = /next week|nästa vecka/i

/** As in "Two posts, one about yoga and one about our sauna". */
const ONE_ABOUT = /,? (?:and |och )?(?:one|ett) (?:about|om) /iu

const FROM_IDEAS = /(?:from|of|av|från) (?:\p{L}+ ){0,3}(?:ideas?|idén?|idéer(?:na)?)(?!\p{L})/iu

export const writing: Ability = {
  needsEditor: true,
  phrases: { en: [], sv: [] },
  answer(task) {
    const { text } = task.turn
    if (FROM_IDEAS.test(text)) return writePostsFromIdeas(task)
    // "Two posts, one about yoga and one about our sauna" splits into "Two posts", "yoga" and "our
    // sauna", and the first piece is no topic. A single topic is left to the ordinary parsing of
    // the whole text below.
    const topics = text.split(ONE_ABOUT).slice(1)
    if (topics.length > 1) {
      const answers = topics.map((topic) =>
        proposePost(task, parseBrief(`write about ${topic}`, POST_WISHES)),
      )
      return { text: answers[0]?.text ?? '', cards: answers.flatMap(({ cards }) => cards) }
    }
    const request = parseBrief(text, POST_WISHES)
    return request.words ? proposePost(task, request) : suggestion.answer(task, '')
  },
}

/** At least a quarter of an hour ahead, so that there is time to read the post. */
const findNextQuarter = (now: Date): Date =>
  roundToNearestMinutes(addMinutes(now, 15), { nearestTo: 15, roundingMethod: 'ceil' })

function proposePost(task: Task, request: WritingRequest<PostChange>) {
  const { lang, now } = task
  const { words, order, wishes } = request
  const isTextChange = (wish: PostChange): wish is TextChange => wish.kind === 'text'
  const when = wishes.flatMap((wish) => (wish.kind === 'when' ? wish.when : [])).join(' ')
  const accounts = wishes.flatMap((wish) => (wish.kind === 'accounts' ? wish.accounts : [])).join(' ')
  // `problem` is taken out here because the rest is spread into the draft, while the problem
  // belongs in the reply.
  const { problem, ...named } = findNamedAccounts(task, `${order} ${accounts}`)
  const hasNoHashtags = wishes.some((wish) => isTextChange(wish) && wish.rewrite === removeHashtags)
  // A day in the subject is when something happens; a day in the order or in a wish is when to
  // publish. They are therefore parsed apart.
  const eventDay = parseDay(words, now)
  // A post about today or tomorrow goes out at once.
  const isSoon = eventDay && eventDay < addDays(now, 1)
  const isNow = wishes.some(({ kind }) => kind === 'now')
  // The first of these that applies sets the time: a wish for now, a day and hour that were asked
  // for, or the next quarter for an event that is soon. At 10:07 that quarter is 10:30, since
  // 10:22 is rounded up. Otherwise `at` stays undefined and `within` gives the limits, if there
  // are any.
  const cards = proposeDrafts(task, [
    {
      text: writeText({ ...request, wishes: wishes.filter(isTextChange) }, lang),
      about: words,
      at: isNow
        ? 'now'
        : (parseDayAndHour(`${order} ${when}`, now) ?? (isSoon ? findNextQuarter(now) : undefined)),
      // A post about Friday goes out before Friday.
      within: IS_NEXT_WEEK.test(order) ? parsePeriod(order, now) : eventDay && { from: now, to: eventDay },
      hashtags: hasNoHashtags ? [] : undefined,
      ...named,
    },
  ])
  // One card with another status than pending is enough for the draft text.
  const isReady = cards.every(({ status }) => status === 'pending')
  return { text: [isReady ? TEXTS[lang].ready : TEXTS[lang].draft, problem].filter(Boolean).join(' '), cards }
}
