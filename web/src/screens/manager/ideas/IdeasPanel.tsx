import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useIdeas } from '../../../data/manager/ideas.ts'

/** What is worth a post later. */
export function IdeasPanel() {
  const { items } = useIdeas(useWorkspace().current?.id)
  return items.map(({ id, text }) => <p key={id}>{text}</p>)
}
