/*
 * Labels a column with the translated name of a known tool's header, or else with its own header
 * text.
 */
import { findToolColumnKey } from '../../../../../../shared/inbox/contactImport/toolColumnTexts.ts'
import { truncateAtWord } from '../../../../../../shared/truncate.ts'
import type { T } from '../../../../i18n/useT.ts'

const LABEL_LENGTH = 80

export function columnLabel(t: T, header: string, column: number, isFromTool: boolean): string {
  const key = isFromTool && findToolColumnKey(header)
  if (key) return t(key)
  // A blank header falls back to the position counted from one, so column 0 becomes `#1`.
  return truncateAtWord(header.trim(), LABEL_LENGTH) || `#${column + 1}`
}
