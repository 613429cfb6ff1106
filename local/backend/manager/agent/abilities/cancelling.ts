import { timestampMs } from '../../../../../shared/timestampMs.ts'
import type { Language } from '../../../../language.ts'
import type { Ability } from '../ability.ts'
import { cancelCard } from '../postCards.ts'
import { comingPosts, postsOf } from '../reading.ts'
import { periodSaid } from '../timeSaid.ts'

const MOST = 5

const TEXTS: Record<Language, Record<'none' | 'found', string>> = {
  en: {
    none: 'I find no planned post then. Say which day it is on, like "Cancel the post on Friday".',
    found: 'Shall it wait? It then lies among the drafts, and nothing of it is lost.',
  },
  sv: {
    none: 'Jag hittar inget planerat inlägg då. Säg vilken dag det ligger på, till exempel ”Ställ in inlägget på fredag”.',
    found: 'Ska det få vänta? Då ligger det bland utkasten, och inget av det går förlorat.',
  },
}

/** Takes posts out of the calendar. */
export const cancelling: Ability = {
  writes: true,
  says: {
    en: ['cancel', 'delete post*', 'remove post*', 'stop post*'],
    sv: ['ställ in', 'bort inlägg*', 'avboka', 'stoppa inlägg*'],
  },
  answer(task) {
    const texts = TEXTS[task.lang]
    const { from, to } = periodSaid(task.turn.text, task.now)
    const meant = comingPosts(task, postsOf(task)).filter(({ status, scheduledAt }) => {
      const at = timestampMs(scheduledAt)
      return status === 'scheduled' && at >= from.getTime() && at <= to.getTime()
    })
    if (meant.length === 0) return { text: texts.none }
    task.use('cancel_post')
    return { text: texts.found, cards: meant.slice(0, MOST).map((post) => cancelCard(task, post)) }
  },
}
