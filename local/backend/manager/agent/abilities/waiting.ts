import type { MainLanguage } from '../../../../../shared/locales.ts'
import { timestampMs } from '../../../../../shared/timestampMs.ts'
import { waitingIn } from '../../../inbox/waitingIn.ts'
import type { Ability } from '../task.ts'
import { dateTold } from '../timeTold.ts'

const TEXTS: Record<MainLanguage, { none: string; some(count: number, since: string): string }> = {
  en: {
    none: 'Nobody waits for an answer in the inbox.',
    some: (count, since) =>
      count === 1
        ? `**1 person waits for an answer** in the inbox, since ${since}.`
        : `**${count} people wait for an answer** in the inbox. The first of them wrote ${since}.`,
  },
  sv: {
    none: 'Ingen väntar på svar i inkorgen.',
    some: (count, since) =>
      count === 1
        ? `**1 person väntar på svar** i inkorgen, sedan ${since}.`
        : `**${count} personer väntar på svar** i inkorgen. Den första skrev ${since}.`,
  },
}

/** Counts the unanswered conversations. Names are shown only in the inbox. */
export const waiting: Ability = {
  says: {
    en: ['wait* answer', 'not got answer', 'not answered', 'need* answer', 'unanswered'],
    sv: ['väntar svar', 'inte fått svar', 'obesvarade'],
  },
  answer(task) {
    const texts = TEXTS[task.lang]
    const times = waitingIn(task.services, task.path).map(({ lastInboundAt, updatedAt }) =>
      timestampMs(lastInboundAt ?? updatedAt),
    )
    task.use('list_conversations', `(${times.length})`)
    if (times.length === 0) return { text: texts.none }
    const first = times.reduce((one, other) => Math.min(one, other))
    const since = dateTold(task.byClock(first), task.lang)
    return { text: texts.some(times.length, task.lang === 'sv' ? since.toLowerCase() : since) }
  },
}
