import type { YesNoClarity } from '../../../../../../shared/inbox/contactImport/findConsentColumns.ts'

/**
 * The i18n key of a warning about a column of yes and no: in a blocklist, "yes" means that the person gets no e-mails,
 * and in a status column, some of the answers can't be read.
 */
export function answersWarning(target: string, answers: YesNoClarity | null) {
  if (answers && target === 'blocklist') return 'import.map.yesBlocks'
  return answers === 'unclear' && target === 'status' ? 'import.map.plainAnswers' : undefined
}
