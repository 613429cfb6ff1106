/*
 * Picks the text key of a warning for a yes/no column, depending on its target, or undefined if
 * none applies.
 */
import type { YesNoClarity } from '../../../../../../shared/inbox/contactImport/findConsentColumns.ts'

export function answersWarning(target: string, answers: YesNoClarity | null) {
  if (answers && target === 'blocklist') return 'import.map.yesBlocks'
  return answers === 'unclear' && target === 'status' ? 'import.map.plainAnswers' : undefined
}
