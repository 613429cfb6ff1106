/*
 * Names an import in one line: the file name for a CSV, otherwise the list name, or the text for
 * everyone if `list.all` is set.
 */
import type { ContactImport } from '../../../../../shared/inbox/contactImport/contactImport.ts'
import { useT } from '../../../i18n/useT.ts'
import { sourceT } from './sourceT.ts'

export function ImportName({ imp: { source, fileName, listName, list } }: { imp: ContactImport }) {
  const { t } = useT()
  const text = sourceT(t, source)
  return (
    <p>
      {source === 'csv'
        ? text('import.file.name', { name: fileName })
        : text('import.api.name', { list: list.all ? t('import.api.everyone') : listName })}
    </p>
  )
}
