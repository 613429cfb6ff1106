import { useId } from 'react'
import { Message } from '../../../../components/ui/Message.tsx'
import { useT } from '../../../../i18n/useT.ts'

interface NoStatusNoteProps {
  /** The columns with a yes or no. Such a one may say who wants e-mails, or as well who has children. */
  asked: readonly { column: number; label: string }[]
  /** Those come in without e-mails. It says nothing of people who have never agreed. */
  tellsWhoLeft: boolean
  onPick: (column: number) => void
}

/** Everybody else counts as subscribed here. Asks whether one of the columns with a yes or no tells them apart. */
export function NoStatusNote({ asked, tellsWhoLeft, onPick }: NoStatusNoteProps) {
  const { t } = useT()
  const id = useId()
  return (
    <>
      {!tellsWhoLeft && <Message tone="warn">{t('import.map.noStatus')}</Message>}
      {asked.length > 0 && (
        // biome-ignore lint/a11y/useSemanticElements: a fieldset is for inputs.
        <div role="group" aria-labelledby={id} className="bm-stack bm-status-question">
          <strong id={id}>{t('import.map.maybeStatus')}</strong>
          <div className="bm-row">
            {asked.map(({ column, label }) => (
              <button
                key={column}
                type="button"
                className="bm-btn bm-btn-secondary"
                onClick={() => onPick(column)}
              >
                {t('import.map.useAsStatus', { name: label })}
              </button>
            ))}
          </div>
        </div>
      )}
    </>
  )
}
