import type { ColumnAnswers } from '../../../../../../shared/inbox/contactImport/askedColumns.ts'

/** The text that says what the yes and no of a column do where it goes, if people may not expect it. */
export function answersWarning(target: string, answers: ColumnAnswers | null) {
  if (answers && target === 'blocklist') return 'import.map.yesBlocks'
  return answers === 'unclear' && target === 'status' ? 'import.map.plainAnswers' : undefined
}
