import { cutText } from '../../../../../../shared/cutText.ts'
import { toolColumnKey } from '../../../../../../shared/inbox/contactImport/toolColumnTexts.ts'
import type { T } from '../../../../i18n/useT.ts'

/** A header may be a whole paragraph. */
const LABEL_LENGTH = 80

/** What a column is called: as in the file, or, for those that every list of another tool has, in plain words. */
export function columnLabel(t: T, header: string, column: number, isFetched: boolean): string {
  const key = isFetched && toolColumnKey(header)
  if (key) return t(key)
  return cutText(header.trim(), LABEL_LENGTH) || `#${column + 1}`
}
