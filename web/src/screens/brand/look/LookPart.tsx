import { LoadingOrError } from '../../../components/ui/LoadingOrError.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useBrand } from '../../../data/brand/brand.ts'
import { LookEditor } from './LookEditor.tsx'

export function LookPart() {
  const wsId = useWorkspace().current?.id ?? ''
  const brand = useBrand(wsId)
  // Before the profile is loaded, the form would show defaults as if they were stored.
  return (
    <LoadingOrError list={brand}>
      <LookEditor wsId={wsId} profile={brand.profile} />
    </LoadingOrError>
  )
}
