import { type ActionCard, normalizeManagerMessage } from '../../../../../shared/manager/agent.ts'
import { mergeRecord } from '../../../../documents/records.ts'
import type { Language } from '../../../../language.ts'
import type { Task } from '../task.ts'

/** What an old version says of itself. */
const REPLACED: Record<Language, string> = {
  en: 'This was changed. The new version stands further down.',
  sv: 'Det här har ändrats. Den nya versionen står längre ner.',
}

/** A card whose work is shown anew below it. */
export const replaced = (lang: Language): Partial<ActionCard> => ({
  status: 'done',
  lines: [REPLACED[lang]],
})

/** Nothing waits any more for an approval that would run something else than it shows. */
export function setAside({ services, turn, writes, lang }: Task, { link }: ActionCard): void {
  const messages = `${turn.thread}/messages`
  const isOld = (card: ActionCard) =>
    card.link?.id === link?.id &&
    card.link?.screen === link?.screen &&
    (card.status === 'pending' || card.status === 'failed' || card.kind === 'draft')
  for (const stored of services.records.list(messages)) {
    const { cards } = normalizeManagerMessage(stored, stored.id)
    if (!cards.some(isOld)) continue
    const next = cards.map((card) => (isOld(card) ? { ...card, ...replaced(lang), error: null } : card))
    writes.push(mergeRecord(`${messages}/${stored.id}`, { cards: next }))
  }
}
