import { useState } from 'react'
import type {
  AdminLogEntry,
  AdminThresholds,
  AdminTodoItem,
  TodoPriority,
} from '../../../../../shared/admin/overview.ts'
import { useGoOnFrom } from '../../../components/hooks/useGoOnFrom.ts'
import { useT } from '../../../i18n/useT.ts'
import { formatNumber } from '../format.ts'
import { AutoDecisions } from './AutoDecisions.tsx'
import { TodoCard } from './TodoCard.tsx'

/** The groups in their order, each with its colour. */
const TODO_PRIORITIES: { priority: TodoPriority; colour: string }[] = [
  { priority: 'urgent', colour: 'var(--bm-lingon)' },
  { priority: 'normal', colour: 'var(--bm-sol)' },
  { priority: 'low', colour: 'var(--bm-brindle)' },
]

interface TodoListProps {
  items: AdminTodoItem[]
  auto: AdminLogEntry[]
  thresholds: AdminThresholds
  /** Something was decided. */
  onChanged: () => void
}

/** What waits for the operator, and what Brindlemark has done by itself. */
export function TodoList({ items, auto, thresholds, onChanged }: TodoListProps) {
  const { t } = useT()
  /** What has been dealt with here stays away, whatever an answer says that was under way. */
  const [dealtWith, setDealtWith] = useState<ReadonlySet<string>>(new Set())
  const list = useGoOnFrom<HTMLElement>()
  const left = items.filter((item) => !dealtWith.has(nameOf(item)))

  function finish(item: AdminTodoItem) {
    setDealtWith((before) => new Set(before).add(nameOf(item)))
    onChanged()
  }

  return (
    <>
      <section ref={list} className="bm-stack bm-todo" tabIndex={-1} aria-label={t('adminDash.tab.todo')}>
        {left.length === 0 && <p className="bm-card">{t('adminDash.todo.empty')}</p>}
        {TODO_PRIORITIES.map(({ priority, colour }) => {
          const group = left.filter((item) => item.priority === priority)
          return (
            group.length > 0 && (
              <section key={priority} style={{ '--mark': colour } as React.CSSProperties}>
                <h2 className="bm-todo-group">
                  {t(`adminDash.priority.${priority}`)} · {formatNumber(group.length)}
                </h2>
                {group.map((item) => (
                  <TodoCard key={item.key} item={item} onDone={() => finish(item)} onOutdated={onChanged} />
                ))}
              </section>
            )
          )
        })}
      </section>
      <p className="bm-small bm-muted">{t('adminDash.hiddenNote')}</p>
      <AutoDecisions entries={auto} thresholds={thresholds} />
    </>
  )
}

/** One that has begun anew or become more urgent since is there again. */
const nameOf = ({ key, priority, at }: AdminTodoItem): string => `${priority} ${at} ${key}`
