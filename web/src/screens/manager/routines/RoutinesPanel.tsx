import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useManagerRoutines } from '../../../data/manager/routines.ts'

/** What the agent does by itself. */
export function RoutinesPanel() {
  const { items } = useManagerRoutines(useWorkspace().current?.id)
  return items.map(({ id, name }) => <p key={id}>{name}</p>)
}
