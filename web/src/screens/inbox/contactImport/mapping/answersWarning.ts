import type { YesNoClarity } from '../../../../../../shared/inbox/contactImport/findConsentColumns.ts'

/** The i18n key of a warning if yes and no in a column have a surprising effect with the chosen target. */
export function answersWarning(target: string, answers: YesNoClarity | null) {
  if (answers && target === 'blocklist') return 'import.map.yesBlocks'
  return answers === 'unclear' && target === 'status' ? 'import.map.plainAnswers' : undefined
}
