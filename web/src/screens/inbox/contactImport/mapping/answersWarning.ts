import type { YesNoClarity } from '../../../../../../shared/inbox/contactImport/findConsentColumns.ts'

/**
 * The i18n key of a warning about a column of yes and no, if its effect on the chosen `target` may surprise the member.
 */
export function answersWarning(target: string, answers: YesNoClarity | null) {
  if (answers && target === 'blocklist') return 'import.map.yesBlocks'
  return answers === 'unclear' && target === 'status' ? 'import.map.plainAnswers' : undefined
}
