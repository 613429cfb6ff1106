import type { MainLanguage } from '../../../../../shared/locales.ts'
import type { ActionCard } from '../../../../../shared/manager/agent.ts'
import { editMail } from '../../../mail/ai/editMail.ts'
import { buildEmailCard, buildEmailUpdateWrite } from '../emailDrafts.ts'
import type { Task } from '../task.ts'
import { type ChangeResult, notUnderstood } from './changeResult.ts'
import { replaceOlderCards } from './replaceOlderCards.ts'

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

export function changeEmail(task: Task, card: ActionCard, id: string): ChangeResult {
  const { services, path, lang, turn } = task
  const email = services.records.readIn(path, 'campaigns', id)
  if (!email) return { isDone: true, text: TEXTS[lang].gone }
  const { content, status } = email
  if (status !== 'draft') return { isDone: true, text: TEXTS[lang].noDraft }
  const { mail, changed, summary, unknown } = editMail(services, path, { content, request: turn.text, lang })
  if (unknown.length > 0) return notUnderstood(task, 'email', unknown)
  if (changed.length === 0) return { isDone: true, text: summary }
  task.writes.push(buildEmailUpdateWrite(task, id, mail))
  task.logTool('update_email')
  replaceOlderCards(task, card)
  return { isDone: true, text: summary, cards: [buildEmailCard(task, id, mail)] }
}
