import { countActiveEnrollments } from '../../../data/mail/automations.ts'
import type { T } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'

/**
 * Asks for confirmation if contacts are waiting in the automation, because e-mails that came due during the pause go
 * out late.
 */
export async function confirmResume(t: T, wsId: string, sequenceId: string): Promise<boolean> {
  const n = await countActiveEnrollments(wsId, sequenceId)
  if (n === 0) return true
  return askConfirm({ message: t('seq.editor.resumeConfirm', { n }), confirmLabel: t('seq.editor.resume') })
}
