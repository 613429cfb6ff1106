import { managerNameOf } from '../../../components/manager/faces.ts'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useBrand } from '../../../data/brand/brand.ts'
import { useT } from '../../../i18n/useT.ts'

/** The agent's name and face, and what it always keeps in mind. */
export function ManagerSoulTab() {
  const { t } = useT()
  const { profile } = useBrand(useWorkspace().current?.id)
  return <h2>{t('manager.soul.title', { name: managerNameOf(profile) })}</h2>
}
