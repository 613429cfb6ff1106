import type { ApiSource } from '../../../../../shared/inbox/contactImport/contactImport.ts'
import { useT } from '../../../i18n/useT.ts'
import { sourceT } from './sourceT.ts'

export interface ApiSourcePanelProps {
  wsId: string
  source: ApiSource
  /** The import that now fetches the contacts. */
  onStarted: (importId: string) => void
  onError: (error: unknown) => void
  clearError: () => void
}

/** Fetching contacts straight from another tool, with a key of it. */
export function ApiSourcePanel({ source }: ApiSourcePanelProps) {
  const { t } = useT()
  return <p>{sourceT(t, source)('import.api.intro')}</p>
}
