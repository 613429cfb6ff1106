/*
 * Links to the form for making something new that suits the current screen, as newButtonTarget
 * decides from the path and the workspace.
 */
import { Plus } from 'lucide-react'
import { Link, useLocation } from 'react-router'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { useT } from '../../i18n/useT.ts'
import { newButtonTarget } from './navItems.ts'

interface NewButtonProps {
  wsId: string
  isShort?: boolean
}

export function NewButton({ wsId, isShort = false }: NewButtonProps) {
  const { t } = useT()
  const { pathname } = useLocation()
  const { current } = useWorkspace()
  // The short form changes only the text and the size. The target stays the same, so both forms
  // lead to one place.
  const { to, key } = newButtonTarget(pathname, wsId, current)
  return (
    <Link className={isShort ? 'bm-btn bm-btn-primary bm-btn-small' : 'bm-btn bm-btn-primary'} to={to}>
      <Plus size={18} aria-hidden />
      {t(isShort ? 'nav.new' : key)}
    </Link>
  )
}
