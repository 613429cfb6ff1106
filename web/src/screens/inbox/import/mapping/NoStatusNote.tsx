import { useId, useMemo } from 'react'
import { isSensitiveHeader } from '../../../../../../shared/inbox/contactImport/columnMapping.ts'
import { statusWord } from '../../../../../../shared/inbox/contactImport/importStatus.ts'
import { Message } from '../../../../components/ui/Message.tsx'
import type { ImportRows } from '../../../../data/inbox/contactImport/importRows.ts'
import { useT } from '../../../../i18n/useT.ts'

interface NoStatusNoteProps {
  rows: Pick<ImportRows, 'headers' | 'samples'>
  columns: readonly { label: string }[]
  onPick: (column: number) => void
}

/** Everybody counts as subscribed here. Asks whether one of the columns with a yes or no tells them apart. */
export function NoStatusNote({ rows, columns, onPick }: NoStatusNoteProps) {
  const { t } = useT()
  const id = useId()
  const asked = useMemo(() => yesNoColumns(rows), [rows])
  return (
    <>
      <Message tone="warn">{t('import.map.noStatus')}</Message>
      {asked.length > 0 && (
        // biome-ignore lint/a11y/useSemanticElements: a fieldset is for inputs.
        <div role="group" aria-labelledby={id} className="bm-stack bm-status-question">
          <strong id={id}>{t('import.map.maybeStatus')}</strong>
          <div className="bm-row">
            {asked.map((column) => (
              <button
                key={column}
                type="button"
                className="bm-btn bm-btn-secondary"
                onClick={() => onPick(column)}
              >
                {t('import.map.useAsStatus', { name: columns[column]?.label ?? '' })}
              </button>
            ))}
          </div>
        </div>
      )}
    </>
  )
}

/** Such a column may say who wants e-mails, or as well who has children. */
const yesNoColumns = ({ headers, samples }: NoStatusNoteProps['rows']): number[] =>
  headers.flatMap((header, column) => {
    const words = samples.map((cells) => statusWord(cells[column])).filter((word) => word !== 'empty')
    const isYesNo = words.length > 0 && words.every((word) => ['subscribed', 'unsubscribed'].includes(word))
    return isYesNo && !isSensitiveHeader(header) ? column : []
  })
