/*
 * Recognises an order to plan a week and answers it with a card that holds the proposed plan. The
 * matched order cuts the message in two, and what stands before and after it is broken into
 * clauses. A clause is either a change of the plan, such as an hour, or part of the brief that
 * says what the posts are about. The plan is proposed from the brief and its card is built first,
 * because the changes are then applied to that card by `changeCard`, which also handles changes to
 * cards shown earlier.
 */
import type { MainLanguage } from '../../../../../shared/locales.ts'
import { idInPath } from '../../../../documents/store.ts'
import { mainLanguageOf } from '../../../../language.ts'
import { parseChanges, trimRequest } from '../../../ai/parseChanges.ts'
import { isThisWeek, MONTH, WEEKDAY } from '../../../ai/parseTime.ts'
import { splitSentences } from '../../../ai/splitSentences.ts'
import { proposeWeek } from '../../week/proposeWeek.ts'
import { changeCard } from '../changes/changeCard.ts'
import { PLAN_COMMANDS } from '../changes/planCommands.ts'
import { splitByDay } from '../changes/splitByDay.ts'
import { parsePostCount } from '../matchPhrases.ts'
import { buildPlanCard } from '../planCards.ts'
import type { Ability } from '../task.ts'

const DEFAULT_POSTS_PER_WEEK = 3

const ONLY_WHOLE_WEEKS: Record<MainLanguage, string> = {
  en: 'I plan whole weeks, so this one starts next Monday. For the days until then, ask "What should I post today?"',
  sv: 'Jag planerar hela veckor, så den här börjar på måndag. För dagarna fram till dess kan du fråga ”Vad ska jag lägga upp i dag?”',
}

const ONE_AT_A_TIME: Record<MainLanguage, string> = {
  en: 'I plan one week at a time, so here is next week. Open it to look at each post, or schedule all of it at once.',
  sv: 'Jag planerar en vecka i taget, så här är nästa vecka. Öppna den och titta på varje inlägg, eller schemalägg allt på en gång.',
}

const PROPOSED: Record<MainLanguage, string> = {
  en: 'Here is next week. Open it to look at each post, or schedule all of it at once.',
  sv: 'Här är nästa vecka. Öppna den och titta på varje inlägg, eller schemalägg allt på en gång.',
}

/** "Right, I want a" before "plan for next week" is not for the posts. */
const REST_OF_ORDER = /^(?:\S+ ){0,3}\S*[.!?,] |(?<=^|[.!?,] )[^.!?,]*$/gu

/** Matches "plan next week for me from my open ideas and what has worked before, with 3 posts". */
const ORDER = new RegExp(
  '(?<!\\p{L})(?:plan|planera) (?:(?:me|us|mig|oss) )?(?:\\d|two|three|four|five|två|tre|fyra|fem) (?:posts|inlägg)(?=:| (?:about|om) )|' +
    '(?:(?:(?:make|create|gör|göra|skapa)(?: (?:me|us|mig|oss))? (?:an?|en|ett) )?(?<!\\p{L}|' +
    '(?:the|our|my) )(?:plan|propose|suggest|sort(?: out)?|fill|fix|redo|do(?= next week)|gör om|planera|föreslå|fixa|ordna|fyll)' +
    '(?: (?:me|us|mig|oss|couple|out|the|my|our|this|next|coming|whole|a|posts|content|for|of|nästa|hela|den|' +
    'här|kommande|en|inlägg(?:en)?|för|till|i|\\d|two|three|four|five|två|tre|fyra|fem))*|' +
    '(?<!\\p{L})(?:(?:(?:i|we|jag|vi) )?(?:need|want|write|make|' +
    'create|behöver|vill ha|skriv|gör) )?(?:(?:me|some|a|några|en) )?' +
    '(?:(?:\\d|two|three|four|five) )?(?:new (?:one|plan)|ny(?:tt)?(?: plan)?|posts|inlägg|content(?: plan)?|' +
    '(?:\\d|två|tre|fyra|fem|några) inlägg) (?:for|för|till)(?: (?:the|all of|whole|hela|next|nästa))*)' +
    ` (?:week['’]s (?:posts?|content)|veckas inlägg|weeks?|veckor|month|veckan?(?: \\d+)?|månad(?:en)?|${MONTH})(?!\\p{L})` +
    '(?: (?:after next|efter nästa|ahead|as well|please|for (?:me|us)|åt (?:mig|oss)|som kommer))*' +
    '(?: (?:from|från|av) (?:my|our|mina|våra)(?: open| saved| öppna| sparade)? (?:ideas|idéer))?' +
    '(?: (?:and|och) (?:what has worked(?: before)?|det som har fungerat(?: förut)?))?' +
    '(?: (?:instead|i ?stället))?(?: of (?:posts|content))?(?:,? (?:(?:with|med) )?\\S+ (?:posts?|inlägg))?(?:,? (?:\\S+ )?(?:a|per|i) (?:week|veckan))?(?: then)?',
  'iu',
)
/**
 * Cuts what links the order to its topics: punctuation, a start such as "starting Monday,", a
 * rate, and a run of linking words. Of ", starting Monday, and with a focus on yoga" only "yoga"
 * is left. The lookahead for a letter keeps "men" from being cut off "menu".
 */
const BEFORE_BRIEF =
  /^[\s,.:;!?–-]*(?:(?:from|starting|after|från|efter) [^,.?]+[,.?]\s*)?(?:\S+ (?:a|i) (?:week|veckan),? )?(?:(?:and|och|but|men|mostly|mainly|mest|with a focus on|with|about|around|remember that|med fokus på|med|om|kring|glöm inte att|tänk på att)(?!\p{L})\s*)*/iu

const ASKS_FOR_SEVERAL = /(?<!\p{L})(?:weeks|month|veckor|månad(?:en)?)(?!\p{L})/iu

/** As in "bread and cakes, plus one about our new barista". */
const AND_ONE_ABOUT =
  /(?:^|,? (?:plus|and|och|samt) |, )(?:one|something|ett|något|nåt) (?:about|on|om|for|för|till) /giu
/** As in "Monday: yoga", which `splitByDay` makes. */
const DAY_AND_TEXT = new RegExp(`^(${WEEKDAY}): `, 'iu')

/** As in "spring flowers, wedding bookings and our workshop". */
const LIST = /^(?:\S+ ){0,3}[^\s,]+(?:, (?:\S+ ){0,3}[^\s,]+)+,? (?:and|och) \S+(?: \S+){0,6}$/iu

/**
 * Puts each topic on its own line. "spring flowers, wedding bookings and our workshop" becomes
 * three lines, but "bread and cakes" stays one topic, because `LIST` needs a comma. `LIST` joins
 * words by spaces only, so a text that already has line breaks between topics is not split again.
 */
function listTopics(brief: string): string {
  const topics = splitByDay(brief.replace(BEFORE_BRIEF, '')).replace(AND_ONE_ABOUT, '\n')
  return LIST.test(topics) ? topics.replace(/,? (?:and|och) |, /giu, '\n') : topics
}

export const asksForWeek = (text: string): boolean => ORDER.test(text)

/**
 * Both phrase lists are empty, so this ability adds nothing to the vocabulary from which `answer`
 * detects the language. `needsEditor` makes `runAbilities` reply with the read-only text instead
 * of calling `answer` for a viewer.
 */
export const week: Ability = {
  needsEditor: true,
  phrases: { en: [], sv: [] },
  answer(task) {
    const { services, path, lang, turn } = task
    const [order = ''] = ORDER.exec(turn.text) ?? []
    const [before = '', after = ''] = turn.text.split(order)
    // "At 9" and "only Tuesday and Friday" change the new plan. Everything else is what the posts should say.
    const isChange = (part: string) => parseChanges(part, PLAN_COMMANDS).every(({ change }) => change)
    // In "Hi, we launch a sauna. Can you plan next week?" the greeting and "Can you" are dropped,
    // and "we launch a sauna." stays for the brief.
    const sentences = splitSentences(`${before.replace(REST_OF_ORDER, '')}\n${listTopics(after)}`)
    // A sentence for one day stays whole, so that its commas do not part the day from the rest of
    // its text.
    const parts = sentences.map((sentence) =>
      DAY_AND_TEXT.test(sentence) ? [sentence.trim()] : sentence.trim().split(', '),
    )
    // `every` is true for an empty list, so a blank clause could pass as a change; `trimRequest`
    // keeps it out.
    const changes = parts.flat().filter((part) => trimRequest(part) && isChange(part))
    // "Monday: yoga" and "Friday: bread", if both count as changes, give two days, and "Monday and
    // Friday" is then put before the other changes.
    const days = changes.flatMap((change) => DAY_AND_TEXT.exec(change)?.[1] ?? [])
    const count = parsePostCount(turn.text)
    // Without a number, nothing else goes out than what was named.
    if (days.length > 1 && !count) changes.unshift(days.join(' and '))
    const brief = parts.map((clauses) => clauses.filter((clause) => !isChange(clause)).join(', ')).join('\n')
    const plan = proposeWeek(services, path, {
      brief,
      perWeek: count ?? DEFAULT_POSTS_PER_WEEK,
      threadId: idInPath(turn.thread),
    })
    const card = buildPlanCard(task, plan)
    // Only the order itself is tested for several weeks, so "weeks" elsewhere in the message does
    // not matter. It goes before the test for this week.
    const introduction = ASKS_FOR_SEVERAL.test(order)
      ? ONE_AT_A_TIME
      : isThisWeek(turn.text)
        ? ONLY_WHOLE_WEEKS
        : PROPOSED
    // `rationale` is in the workspace's language, which may not be the member's.
    const reason = mainLanguageOf(services.records, path) === lang && days.length === 0 ? plan.rationale : ''
    const text = `${introduction[lang]} ${reason}`.trim()
    // The changes are joined as sentences of one message, such as "Monday and Friday. at 9". If
    // `changeCard` gives no cards, the unchanged card is shown.
    const changed = changes.length > 0 ? changeCard(task.forPart(changes.join('. ')), card) : undefined
    return { text, cards: changed?.cards ?? [card] }
  },
}
