import type { T } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'

/** Asks for confirmation before a member unsubscribes a person, since only the person can undo that. */
export const confirmRefusal = (t: T): Promise<boolean> =>
  askConfirm({
    message: t('inbox.contact.markRefusedConfirm'),
    confirmLabel: t('inbox.contact.markRefused'),
    danger: true,
  })
