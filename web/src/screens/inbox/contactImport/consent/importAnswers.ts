import { useEffect, useState } from 'react'
import type { ContactImport, SpotRow } from '../../../../../../shared/inbox/contactImport/contactImport.ts'
import type {
  LastEmailed,
  SignupHow,
  STOP_ANSWERS,
} from '../../../../../../shared/inbox/contactImport/importBasis.ts'
import { useFormDraft } from '../../../../components/forms/useFormDraft.ts'
import { useAuth } from '../../../../context/AuthContext.tsx'
import { useT } from '../../../../i18n/useT.ts'
import { dropUnsaved } from '../../../../services/unsaved.ts'
import { formatDayKey } from '../../../../utils/time.ts'

export interface ImportAnswers {
  how: SignupHow | (typeof STOP_ANSWERS)[number] | null
  howText: string
  lastEmailed: LastEmailed | null
  /**
   * What the owner does about people without a sign-up date: `show` how a few of them signed up, or `leave` all of them
   * out of e-mails.
   */
  spot: 'show' | 'leave' | null
  /** For `show`: how each person signed up, by the index of their row. */
  records: Record<number, string>
  tags: string
}

const formKeyOf = (importId: string) => `import.${importId}`

export function useImportAnswers(importId: string) {
  const { t } = useT()
  const [initial] = useState<ImportAnswers>(() => ({
    how: null,
    howText: '',
    lastEmailed: null,
    spot: null,
    records: {},
    tags: t('import.tags.default', { date: formatDayKey(new Date(), 'UTC') }),
  }))
  return useFormDraft(formKeyOf(importId), initial)
}

const UNSUBMITTED_STATUSES = new Set<ContactImport['status']>([undefined, 'upload', 'draft'])

export function useDeleteEndedAnswers(imports: readonly ContactImport[]): void {
  const uid = useAuth().user?.uid ?? ''
  useEffect(() => {
    for (const { id, status } of imports)
      if (!UNSUBMITTED_STATUSES.has(status)) dropUnsaved(uid, formKeyOf(id))
  }, [uid, imports])
}

export const buildBasisInput = (
  answers: ImportAnswers,
  rowsToExplain: readonly SpotRow[],
  attested: boolean,
) => ({
  basis: answers,
  attested,
  leaveOut: answers.spot === 'leave',
  records:
    answers.spot === 'show' ? rowsToExplain.map(({ row }) => ({ row, text: answers.records[row] })) : [],
  tags: answers.tags.split(','),
})
