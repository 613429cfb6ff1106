import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useManagerMemory } from '../../../data/manager/memory.ts'

/** All that the agent remembers, for everybody to read and correct. */
export function ManagerMemoryTab() {
  const { items } = useManagerMemory(useWorkspace().current?.id)
  return items.map(({ id, text }) => <p key={id}>{text}</p>)
}
