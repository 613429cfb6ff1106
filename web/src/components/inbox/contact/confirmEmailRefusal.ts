/*
 * Asks a question marked as dangerous and returns the answer; acting on it is up to the caller.
 */
import type { T } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'

export const confirmEmailRefusal = (t: T): Promise<boolean> =>
  askConfirm({
    message: t('inbox.contact.markRefusedConfirm'),
    confirmLabel: t('inbox.contact.markRefused'),
    danger: true,
  })
