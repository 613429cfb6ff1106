import { cutText } from '../../../../../../shared/cutText.ts'
import { IMPORT_MESSAGES_EN } from '../../../../i18n/importTexts.ts'
import type { MessageKey } from '../../../../i18n/messages.ts'
import type { T } from '../../../../i18n/useT.ts'

/** A header may be a whole paragraph. */
const LABEL_LENGTH = 80

/** What a column is called: as in the file, or, for those that every list of another tool has, in plain words. */
export function columnLabel(t: T, header: string, column: number, isFetched: boolean): string {
  const key = `import.col.${header.toLowerCase().replace(/[^a-z0-9]+/g, '_')}`
  if (isFetched && Object.hasOwn(IMPORT_MESSAGES_EN, key)) return t(key as MessageKey)
  return cutText(header.trim(), LABEL_LENGTH) || `#${column + 1}`
}
