/*
 * Shows one remembered fact with a line on who added it and when. The delete button depends only
 * on onDelete being passed, so the caller decides who may delete and also handles a failure.
 */
import { Trash2 } from 'lucide-react'
import { useId } from 'react'
import { type ManagerMemory, MEMORY_AUTHOR } from '../../../../../shared/manager/memory.ts'
import { zoneOf } from '../../../../../shared/workspaces/workspaces.ts'
import { IconAction } from '../../../components/ui/IconAction.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useT } from '../../../i18n/useT.ts'
import { formatDateTime } from '../../../utils/time.ts'

interface MemoryRowProps {
  memory: ManagerMemory
  agentName: string
  /** Missing for viewers. */
  onDelete?: () => Promise<unknown>
}

export function MemoryRow({ memory, agentName, onDelete }: MemoryRowProps) {
  const { t } = useT()
  const { current } = useWorkspace()
  const id = useId()
  // If this comes out empty, the whole line about the origin is dropped, since both of its texts
  // need the time.
  const when = formatDateTime(memory.createdAt, zoneOf(current))
  // Anyone but MEMORY_AUTHOR is described as a person, without a name.
  const isByAgent = memory.createdBy === MEMORY_AUTHOR
  return (
    <li className="bm-memory">
      <div>
        <p id={id}>{memory.text}</p>
        {when && (
          <p className="bm-hint">
            {isByAgent
              ? t('manager.memory.byRuvo', { name: agentName, when })
              : t('manager.memory.byPerson', { when })}
          </p>
        )}
      </div>
      {onDelete && (
        <IconAction
          icon={<Trash2 size={18} />}
          label={t('common.delete')}
          aria-describedby={id}
          onClick={onDelete}
        />
      )}
    </li>
  )
}
