/*
 * Groups the open to-do items by priority and lists the automatic decisions below them. The items
 * come from the parent; the only local state is the set of finished ones, which hides a card while
 * the parent reloads.
 */
import { useState } from 'react'
import type {
  AdminLogEntry,
  AdminThresholds,
  AdminTodoItem,
  TodoPriority,
} from '../../../../../shared/admin/overview.ts'
import { useT } from '../../../i18n/useT.ts'
import { formatNumber } from '../format.ts'
import { AutoDecisions } from './AutoDecisions.tsx'
import { TodoCard } from './TodoCard.tsx'

/**
 * The order is the display order of the groups, and the colour reaches the styles as the --mark
 * variable.
 */
const TODO_PRIORITIES: { priority: TodoPriority; colour: string }[] = [
  { priority: 'urgent', colour: 'var(--bm-lingon)' },
  { priority: 'normal', colour: 'var(--bm-sol)' },
  { priority: 'low', colour: 'var(--bm-brindle)' },
]

interface TodoListProps {
  items: AdminTodoItem[]
  auto: AdminLogEntry[]
  thresholds: AdminThresholds
  onChanged: () => void
}

export function TodoList({ items, auto, thresholds, onChanged }: TodoListProps) {
  const { t } = useT()
  /** Hides finished items at once, before the list has been reloaded. */
  const [finishedKeys, setFinishedKeys] = useState<ReadonlySet<string>>(new Set())
  const remainingItems = items.filter((item) => !finishedKeys.has(occurrenceKey(item)))

  function finish(item: AdminTodoItem) {
    // Copies the set, because React ignores an update that returns the same object. Building on
    // `before` keeps both keys when two cards finish close together.
    setFinishedKeys((before) => new Set(before).add(occurrenceKey(item)))
    // Asks the parent for a new list; the entry in the set stays, so an old answer that still
    // holds this item does not bring the card back.
    onChanged()
  }

  return (
    <>
      <section className="bm-stack bm-todo" aria-label={t('adminDash.tab.todo')}>
        {remainingItems.length === 0 && <p className="bm-card">{t('adminDash.todo.empty')}</p>}
        {TODO_PRIORITIES.map(({ priority, colour }) => {
          // With 3 urgent, 0 normal and 1 low item, two sections appear, as an empty group renders
          // nothing.
          const group = remainingItems.filter((item) => item.priority === priority)
          return (
            group.length > 0 && (
              <section key={priority} style={{ '--mark': colour } as React.CSSProperties}>
                <h2 className="bm-todo-group">
                  {t(`adminDash.priority.${priority}`)} · {formatNumber(group.length)}
                </h2>
                {group.map((item) => (
                  <TodoCard key={item.key} item={item} onDone={() => finish(item)} onReload={onChanged} />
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

/** A finished item is shown again if its `at` or `priority` changes. */
const occurrenceKey = ({ key, priority, at }: AdminTodoItem): string => `${priority} ${at} ${key}`
