/*
 * Answers how many followers each connected account has, one line per channel, from the latest
 * stored numbers. If no channel has a number, a text explains when numbers come.
 */
import type { Language } from '../../../../language.ts'
import { latestNumbers } from '../../latestNumbers.ts'
import type { Ability } from '../ability.ts'
import { accountName, channelsOf } from '../reading.ts'

const TEXTS: Record<Language, { none: string; line(name: string, count: number): string }> = {
  en: {
    none: 'I do not know that yet. The numbers come every night, for the platforms that share them.',
    line: (name, count) => `**${name}**: ${count} followers`,
  },
  sv: {
    none: 'Det vet jag inte än. Siffrorna kommer varje natt, för de plattformar som delar med sig av dem.',
    line: (name, count) => `**${name}**: ${count} följare`,
  },
}

/** How many people follow each account. */
export const followers: Ability = {
  says: { en: ['follower*', 'how many follow'], sv: ['följare', 'hur många följer'] },
  answer(task) {
    const texts = TEXTS[task.lang]
    const lines = channelsOf(task).flatMap((channel) => {
      const { followers: count } = latestNumbers(task.services.records, task.path, channel.id)
      // Only a missing number drops the channel. A count of 0 is a real answer and gets its line.
      return count === undefined ? [] : texts.line(accountName(channel), count)
    })
    task.use('analytics_summary')
    // With no lines the join gives an empty string, which is falsy, so the fallback text is used.
    return { text: lines.join('\n') || texts.none }
  },
}
