import { statusFromFileName } from '../../../../../../shared/inbox/contactImport/columnMapping.ts'
import {
  WHOLE_FILE_STATUSES,
  type WholeFileStatus,
} from '../../../../../../shared/inbox/contactImport/importStatus.ts'
import { Field } from '../../../../components/forms/Field.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import { useT } from '../../../../i18n/useT.ts'

interface WholeFileChoiceProps {
  fileName: string
  /** Whether the file was recognised as an export from a known tool. */
  isFromTool: boolean
  wholeFile: WholeFileStatus | undefined
  setWholeFile: (wholeFile: WholeFileStatus) => void
}

/**
 * Asks who is in the file, for example only people who have unsubscribed. The answer may have been preselected because
 * of the file's name. A warning then says so, because the name may be wrong.
 */
export function WholeFileChoice({ fileName, isFromTool, wholeFile, setWholeFile }: WholeFileChoiceProps) {
  const { t } = useT()
  const hint = isFromTool
    ? t('import.whole.hint')
    : t('import.whole.ownHint', { choice: t('import.whole.pending') })
  return (
    <>
      <Field label={t('import.map.whole')} hint={hint}>
        <select
          value={wholeFile ?? ''}
          onChange={({ target }) => setWholeFile(target.value as WholeFileStatus)}
        >
          {!wholeFile && <option value="">{t('import.whole.pick')}</option>}
          {WHOLE_FILE_STATUSES.map((status) => (
            <option key={status} value={status}>
              {t(`import.whole.${status}`)}
            </option>
          ))}
        </select>
      </Field>
      {!wholeFile && <Message tone="warn">{t('import.whole.unclear', { name: fileName })}</Message>}
      {wholeFile === statusFromFileName(fileName) && (
        <Message tone="warn">
          {t('import.whole.byName', { name: fileName, choice: t('import.whole.columns') })}
        </Message>
      )}
    </>
  )
}
