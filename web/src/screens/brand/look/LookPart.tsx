import { Loading } from '../../../components/ui/Loading.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useBrand } from '../../../data/brand/brand.ts'
import { errorText } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { isPending } from '../../../services/knowledge.ts'
import { LookEditor } from './LookEditor.tsx'

/** The colours, fonts and logo of the workspace. */
export function LookPart() {
  const { t } = useT()
  const wsId = useWorkspace().current?.id ?? ''
  const brand = useBrand(wsId)
  if (isPending(brand)) return <Loading />
  if (brand.error) return <Message tone="danger">{errorText(t, brand.error)}</Message>
  return <LookEditor wsId={wsId} profile={brand.profile} />
}
