/*
 * Tells how many people wait for an answer in the inbox and how long the first of them has waited.
 * The times of the last incoming messages supply both: their number is the count, and the smallest
 * of them is the start of the wait. The conversations themselves are neither shown nor changed.
 */
import type { MainLanguage } from '../../../../../shared/locales.ts'
import { timestampMs } from '../../../../../shared/timestampMs.ts'
import { listWaitingConversations } from '../../../inbox/listWaitingConversations.ts'
import { formatDateAndHour } from '../formatTime.ts'
import type { Ability } from '../task.ts'

/**
 * `since` is a finished text with date and hour, which has to fit in the middle of a sentence.
 */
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

export const waiting: Ability = {
  onlyAnswers: true,
  phrases: {
    en: [
      'wait* answer',
      'not got answer',
      'not answered',
      'need* answer',
      'wait* reply',
      'unanswered',
      'message*',
      'written to us',
      'reply to',
      'inbox',
      'hear back',
      'who ask*',
      'messaged',
    ],
    sv: [
      'väntar svar',
      'inte fått svar',
      'obesvarade',
      'meddelande*',
      'olästa',
      'skrivit till oss',
      'inkorg*',
      'hört av sig',
      'frågade',
      'vem frågat',
    ],
  },
  answer(task) {
    const texts = TEXTS[task.lang]
    // Keeps one time for each waiting conversation, so the length of the list is also the number
    // of people in the answer.
    const times = listWaitingConversations(task.services, task.path).map(({ lastInboundAt }) =>
      timestampMs(lastInboundAt),
    )
    task.logTool('list_conversations', `(${times.length})`)
    // Must come before `reduce`, which has no initial value and throws an error on an empty array.
    if (times.length === 0) return { text: texts.none }
    // Compares all the times, so the result does not depend on the order of the conversations.
    const earliest = times.reduce((one, other) => Math.min(one, other))
    // Converted to the workspace's time zone first, so that the hour is the one the user's clock
    // showed.
    const since = formatDateAndHour(task.inWorkspaceZone(earliest), task.lang)
    // Swedish writes weekdays and months with small letters within a sentence, while English keeps
    // its capitals.
    return { text: texts.some(times.length, task.lang === 'sv' ? since.toLowerCase() : since) }
  },
}
