import { EVERYONE } from '../../../../../shared/inbox/contactImport/contactImport.ts'
import { IMPORT_LIMITS } from '../../../../../shared/inbox/contactImport/parseCsv.ts'
import type { ImportListsAnswer } from '../../../data/inbox/contactImport/imports.ts'

/** How many people are on a list in the tool that they are imported from, such as Brevo. Undefined if unknown. */
export type ListCount = number | undefined

export const isTooBig = (count: ListCount) => count !== undefined && count > IMPORT_LIMITS.maxRows

export const countOf = ({ total, lists }: ImportListsAnswer, list: string): ListCount =>
  list === EVERYONE ? total : lists.find(({ id }) => id === list)?.count

export function chooseDefaultList({ total, lists }: ImportListsAnswer): string {
  const fitting = isTooBig(total) ? lists.find(({ count }) => !isTooBig(count)) : undefined
  return fitting?.id ?? EVERYONE
}
