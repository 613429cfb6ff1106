import type { ContactImport } from '../../../../../shared/inbox/contactImport/contactImport.ts'
import { useT } from '../../../i18n/useT.ts'
import { sourceT } from './sourceT.ts'

/** The owner who finishes an import may not be the member who chose its file or list, and needs to see the name. */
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
