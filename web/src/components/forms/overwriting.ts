import { isSame } from '../../../../shared/merging.ts'
import type { T } from '../../i18n/useT.ts'
import { askConfirm } from '../../services/confirm.ts'

/**
 * What somebody else has written since a person began to change a record, and a save would replace. `before` is what
 * was stored then.
 */
export function theirChanges<Fields extends object>(
  stored: Fields,
  before: Partial<Fields>,
  changes: Partial<Fields>,
): Partial<Fields> {
  const theirs = Object.entries(stored).filter(([name, value]) => {
    const key = name as keyof Fields
    return key in changes && !isSame(value, changes[key]) && !isSaid(value, before[key])
  })
  return Object.fromEntries(theirs) as Partial<Fields>
}

/** Without the blanks that a save tidies away, also in lists: else people are asked about their own words. */
const tidied = (value: unknown) =>
  JSON.parse(
    JSON.stringify(value ?? '', (_, one) =>
      typeof one === 'string' ? one.replace(/[^\S\n]+/g, ' ').trim() : one,
    ),
  )

/** Whether a record says what was written. */
export const isSaid = (stored: unknown, written: unknown): boolean => isSame(tidied(stored), tidied(written))

/** Asks before a save replaces what somebody else has written meanwhile. `theirs` is how people read that. */
export function askOverwrite(t: T, theirs: string[]): Promise<boolean> {
  const items = theirs.filter(Boolean)
  return askConfirm({
    message: t('editing.overwrite'),
    items: items.length > 0 ? items : [t('common.none')],
    confirmLabel: t('editing.replace'),
  })
}
