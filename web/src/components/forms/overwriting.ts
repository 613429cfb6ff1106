import { contentText } from '../../../../shared/merging.ts'
import type { T } from '../../i18n/useT.ts'
import { askConfirm } from '../../services/confirm.ts'

/**
 * What a save would replace that its writer does not know. `before` is what was stored when they began, `known` what
 * they have sent since, or agreed to replace.
 */
export function theirChanges<Fields extends object>(
  stored: Fields,
  before: Partial<Fields>,
  changes: Partial<Fields>,
  known: Partial<Fields>[] = [],
): Partial<Fields> {
  const isKnown = (name: keyof Fields) =>
    [before, changes, ...known.filter((one) => name in one)].some((one) => isSaid(stored[name], one[name]))
  return picked(stored, (name) => name in changes && !isKnown(name))
}

export const picked = <Fields extends object>(
  fields: Partial<Fields>,
  isMeant: (name: keyof Fields) => boolean,
): Partial<Fields> =>
  Object.fromEntries(
    Object.entries(fields).filter(([name]) => isMeant(name as keyof Fields)),
  ) as Partial<Fields>

/** Without the blanks that a save tidies away, also in lists: else people are asked about their own words. */
const tidied = (value: unknown) =>
  contentText(value ?? '')
    .replace(/ +/g, ' ')
    .replace(/(?<=") | (?=")/g, '')

/** Whether a record says what was written. */
export const isSaid = (stored: unknown, written: unknown): boolean => tidied(stored) === tidied(written)

/** Asks before a save replaces what somebody else has written meanwhile. `theirs` is how people read that. */
export function askOverwrite(t: T, theirs: string[]): Promise<boolean> {
  const items = theirs.filter(Boolean)
  return askConfirm({
    message: t('editing.overwrite'),
    items: items.length > 0 ? items : [t('common.none')],
    confirmLabel: t('editing.replace'),
  })
}
