import type { T } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'

/** Asks before somebody is taken off the e-mails for good. */
export const confirmRefusal = (t: T): Promise<boolean> =>
  askConfirm({
    message: t('inbox.contact.markRefusedConfirm'),
    confirmLabel: t('inbox.contact.markRefused'),
    danger: true,
  })
