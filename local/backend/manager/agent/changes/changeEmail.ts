/*
 * Applies a chat request to the draft e-mail behind a card. The request becomes either a return to
 * the content kept on the card or an edit by editMail, and both give the same result shape, so one
 * chain of checks serves them. Only a real change gets through to queue a write on the task and
 * answer with a new card.
 */
import type { MainLanguage } from '../../../../../shared/locales.ts'
import { normalizeMail } from '../../../../../shared/mail/document/normalizeMail.ts'
import { trimRequest } from '../../../ai/parseChanges.ts'
import { splitSentences } from '../../../ai/splitSentences.ts'
import { editMail } from '../../../mail/ai/editMail.ts'
import { buildEmailCard, buildEmailUpdateWrite, type EmailCard } from '../emailDrafts.ts'
import type { Task } from '../task.ts'
import { type ChangeResult, describeChange } from './changeResult.ts'
import { replaceOlderCards } from './replaceOlderCards.ts'
import { UNDO } from './undo.ts'

const TEXTS: Record<MainLanguage, { gone: string; noDraft: string }> = {
  en: {
    gone: 'Somebody has deleted that email. Ask me for a new one.',
    noDraft: 'That email is no draft any more, so I have left it as it is. Ask me for a new one.',
  },
  sv: {
    gone: 'Någon har tagit bort det mejlet. Be mig om ett nytt.',
    noDraft: 'Det mejlet är inget utkast längre, så jag har låtit det vara. Be mig om ett nytt.',
  },
}

export function changeEmail(task: Task, card: EmailCard, id: string, isRemark: boolean): ChangeResult {
  const { services, path, lang, turn } = task
  const email = services.records.readIn(path, 'campaigns', id)
  const context = { services, workspace: path, lang, isRemark }
  const previous =
    splitSentences(turn.text).some((sentence) => UNDO.pattern.test(trimRequest(sentence))) && card.previous
  // An undo reports "meta" as changed because an empty list would end in the checks below and
  // never reach the write.
  const { mail, changed, problem, unknown, isDone } = previous
    ? { mail: normalizeMail(previous), changed: ['meta'], problem: '', unknown: [], isDone: true }
    : editMail(context, email?.content, turn.text)
  if (!isDone) return describeChange(task, { isDone, unknown })
  if (!email) return { isDone, unknown, text: TEXTS[lang].gone }
  if (email.status !== 'draft') return { isDone, unknown, text: TEXTS[lang].noDraft }
  // A problem alone is the whole answer. If other parts did change the mail, they are saved and
  // the problem is appended to the reply.
  if (changed.length === 0 && problem) return { isDone, unknown, text: problem }
  if (changed.length === 0) return describeChange(task, { isDone, unknown })
  task.writes.push(buildEmailUpdateWrite(task, id, mail))
  task.logTool('update_email')
  replaceOlderCards(task, card)
  // Keeps the content from before this write, so an undo restores it and a second undo brings the
  // edit back.
  const newCard = { ...buildEmailCard(task, id, mail), previous: email.content }
  const described = describeChange(task, { isDone, unknown, cards: [newCard] })
  return { ...described, text: [described.text, problem].filter(Boolean).join(' ') }
}
