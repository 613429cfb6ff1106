import type { T } from '../../i18n/useT.ts'
import { askConfirm } from '../../services/confirm.ts'

/** Asks before a save replaces what somebody else has written meanwhile. `theirs` is how people read that. */
export function askOverwrite(t: T, theirs: string[]): Promise<boolean> {
  const items = theirs.filter(Boolean)
  return askConfirm({
    message: t('settings.inbox.overwrite'),
    items: items.length > 0 ? items : [t('common.none')],
    confirmLabel: t('settings.inbox.replace'),
  })
}
