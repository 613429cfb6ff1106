import { WaitForServer } from '../../../components/ui/WaitForServer.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useBrand } from '../../../data/brand/brand.ts'
import { LookEditor } from './LookEditor.tsx'

/** The colours, fonts and logo of the workspace. */
export function LookPart() {
  const wsId = useWorkspace().current?.id ?? ''
  const brand = useBrand(wsId)
  // Until it is known, the usual look would pass for the stored one.
  if (!brand.isKnown) return <WaitForServer of={brand} />
  return <LookEditor wsId={wsId} profile={brand.profile} />
}
