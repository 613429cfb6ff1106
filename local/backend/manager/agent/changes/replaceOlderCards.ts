/*
 * Marks earlier cards in a thread as replaced once a new card shows the same work. It reads the
 * stored messages, but only adds its updates to the task's `writes` and saves nothing itself.
 */
import type { MainLanguage } from '../../../../../shared/locales.ts'
import { type ActionCard, normalizeManagerMessage } from '../../../../../shared/manager/agent.ts'
import { collectionPath } from '../../../../../shared/recordPath.ts'
import { mergeRecord } from '../../../../documents/records.ts'
import type { Task } from '../task.ts'

const TEXTS: Record<MainLanguage, Pick<ActionCard, 'title' | 'lines'>> = {
  en: { title: 'Changed', lines: ['The new version stands further down.'] },
  sv: { title: 'Ändrat', lines: ['Den nya versionen står längre ner.'] },
}

/**
 * The undefined fields are needed: spread over the old card, they override its error, confirmation
 * and link. With this kind and status, a replaced card no longer counts as old the next time.
 */
const replacedCardFields = (lang: MainLanguage): Partial<ActionCard> => ({
  kind: 'replaced',
  status: 'done',
  ...TEXTS[lang],
  error: undefined,
  confirm: undefined,
  link: undefined,
})

export function replaceOlderCards({ services, turn, writes, lang }: Task, { link }: ActionCard): void {
  const messages = collectionPath(turn.thread, 'managerThreads/messages')
  // Drafts and emails are replaced whatever their status, other kinds only while pending or
  // failed.
  const isOld = (card: ActionCard) =>
    card.link?.id === link?.id &&
    card.link?.screen === link?.screen &&
    (card.status === 'pending' || card.status === 'failed' || ['draft', 'email'].includes(card.kind))
  for (const stored of services.records.newest(messages)) {
    const { cards } = normalizeManagerMessage(stored, stored.id)
    if (!cards.some(isOld)) continue
    const next = cards.map((card) => (isOld(card) ? { ...card, ...replacedCardFields(lang) } : card))
    // `next` holds the message's other cards too, unchanged.
    writes.push(mergeRecord(`${messages}/${stored.id}`, { cards: next }))
  }
}
