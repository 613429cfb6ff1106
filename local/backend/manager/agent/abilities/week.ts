import type { MainLanguage } from '../../../../../shared/locales.ts'
import { idInPath } from '../../../../documents/store.ts'
import { mainLanguageOf } from '../../../../language.ts'
import { loadHouseStyle } from '../../../brand/loadHouseStyle.ts'
import { proposeWeek } from '../../week/proposeWeek.ts'
import { changeCard } from '../changes/changeCard.ts'
import { notUnderstood } from '../changes/changeResult.ts'
import { parsePostCount } from '../matchPhrases.ts'
import { isCreationRequest } from '../orders.ts'
import { isThisWeek } from '../parseTime.ts'
import { parseWeekRequest } from '../parseWeekRequest.ts'
import { buildPlanCard } from '../planCards.ts'
import type { Ability } from '../task.ts'
import { toMainClauses } from '../toMainClauses.ts'

const DEFAULT_POSTS_PER_WEEK = 3

const ONLY_WHOLE_WEEKS: Record<MainLanguage, string> = {
  en: 'I plan whole weeks, so this one starts next Monday. For the days until then, ask "What should I post today?"',
  sv: 'Jag planerar hela veckor, så den här börjar på måndag. För dagarna fram till dess kan du fråga ”Vad ska jag lägga upp i dag?”',
}

const PROPOSED: Record<MainLanguage, string> = {
  en: 'Here is next week. Open it to look at each post, or schedule all of it at once.',
  sv: 'Här är nästa vecka. Öppna den och titta på varje inlägg, eller schemalägg allt på en gång.',
}

export const week: Ability = {
  needsEditor: true,
  matches: isCreationRequest,
  phrases: {
    en: ['plan week', 'plan next week', 'plan posts', 'propose week', 'plan for week'],
    sv: ['planera vecka*', 'planera nästa vecka', 'planera inlägg', 'föreslå vecka', 'plan vecka*'],
  },
  answer(task) {
    const { services, path, lang, turn } = task
    const { brief, request, unknown } = parseWeekRequest(turn.text)
    if (unknown.length > 0) return notUnderstood(task, 'week', unknown)
    const perWeek = parsePostCount(turn.text) ?? DEFAULT_POSTS_PER_WEEK
    const plan = proposeWeek(services, path, {
      brief: toMainClauses(brief, turn.text),
      perWeek,
      threadId: idInPath(turn.thread),
    })
    const card = buildPlanCard(task, plan)
    // `rationale` is in the workspace's language. A member who writes in another one gets at most a reminder, such as
    // "Keep in mind: No discounts."
    const isWorkspaceLanguage = mainLanguageOf(services.records, path) === lang
    const opening = isThisWeek(turn.text) ? ONLY_WHOLE_WEEKS[lang] : PROPOSED[lang]
    const planned = plan.items.map((item) => item.text).join(' ')
    const reason = isWorkspaceLanguage
      ? plan.rationale
      : loadHouseStyle(services, path).buildReminder(planned, lang)
    const text = `${opening} ${reason}`.trim()
    if (request.clauses.length === 0) return { text, cards: [card] }
    const changed = changeCard(task, card, request)
    return { text: `${text}\n\n${changed.text}`, cards: changed.cards ?? [card] }
  },
}
