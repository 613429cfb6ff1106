/*
 * Lists the recent imports, each with a label, a line of details and, where there is something to
 * continue or view, a button. A translator bound to the source of the import is created per row
 * and handed to the helpers, so label and status use the same wording. Nothing is stored here:
 * `onOpen` passes the chosen import to the parent.
 */
import type { ContactImport } from '../../../../../shared/inbox/contactImport/contactImport.ts'
import { BrandMark } from '../../../components/ui/BrandMark.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useT } from '../../../i18n/useT.ts'
import { formatDateTime, toDate } from '../../../utils/time.ts'
import { type ImportTranslator, sourceT } from './sourceT.ts'
import './RecentImports.css'

interface RecentImportsProps {
  imports: readonly ContactImport[]
  zone: string
  onOpen: (imp: ContactImport) => void
}

export function RecentImports({ imports, zone, onOpen }: RecentImportsProps) {
  const { t } = useT()
  const { isOwner } = useWorkspace()
  if (imports.length === 0) return null
  return (
    <section className="bm-stack">
      <h3>{t('import.list.title')}</h3>
      <ul className="bm-recent-imports">
        {imports.map((imp) => {
          const text = sourceT(t, imp.source)
          const label = importLabel(imp, text)
          return (
            <li key={imp.id}>
              <BrandMark brand={imp.source ?? 'csv'} />
              <div>
                <p>{label}</p>
                <p className="bm-muted bm-small">
                  {describeImport(imp, text, zone, isOwner).filter(Boolean).join(' · ')}
                </p>
              </div>
              {canOpen(imp) && (
                <button
                  type="button"
                  className="bm-btn bm-btn-secondary bm-btn-small"
                  aria-label={`${t('import.list.open')}: ${label}`}
                  onClick={() => onOpen(imp)}
                >
                  {t('import.list.open')}
                </button>
              )}
            </li>
          )
        })}
      </ul>
    </section>
  )
}

/**
 * Uses `||`, so an empty file name also falls through to the list name and finally to the id.
 */
export const importLabel = ({ id, list, fileName, listName }: ContactImport, text: ImportTranslator) =>
  list.all ? text('import.api.everyoneIn') : fileName || listName || id

/**
 * Whether contacts that were fetched from a tool such as Klaviyo wait for a member to match their columns. The backend
 * has these contacts, so any device can continue.
 */
const isFetched = ({ source, status }: ContactImport) => source !== 'csv' && status === 'upload'

function statusText(imp: ContactImport, text: ImportTranslator, isOwner: boolean) {
  const { status } = imp
  if (isFetched(imp)) return text('import.status.fetched')
  // Only the owner can finish an import that has been checked.
  if (status === 'draft' && isOwner) return text('import.status.draftOwn')
  // Without a status the result is undefined, and the caller leaves that part out.
  return status && text(`import.status.${status}`)
}

function describeImport(imp: ContactImport, text: ImportTranslator, zone: string, isOwner: boolean) {
  const { rows, startedAt } = imp
  // The caller filters out falsy parts, so an import with 0 rows shows no row count instead of a
  // bare 0.
  return [
    statusText(imp, text, isOwner),
    rows && text('import.list.rows', { n: rows }, rows),
    formatDateTime(toDate(startedAt), zone),
  ]
}

/**
 * A missing status is treated as 'expired', so it gets no button. In status 'upload', an import
 * from Brevo can be opened but a CSV cannot; a 'draft' can be opened for both.
 */
const canOpen = (imp: ContactImport) =>
  isFetched(imp) || !['upload', 'cancelled', 'expired'].includes(imp.status ?? 'expired')
