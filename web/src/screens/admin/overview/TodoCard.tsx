/*
 * Shows one to-do item with its explanation, its actions and a snooze button. The text comes from
 * adminItemText, and all buttons share one attempt state, so a failure from whichever button
 * appears in the same place at the foot of the card. Success is reported through onDone, while
 * onReload only asks for fresh data.
 */
import { AlarmClockOff } from 'lucide-react'
import type { AdminTodoItem } from '../../../../../shared/admin/overview.ts'
import { type Attempts, useAttempt } from '../../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { adminSnooze } from '../../../data/admin/operations.ts'
import { useT } from '../../../i18n/useT.ts'
import { formatAgo, formatDateAndTime } from '../format.ts'
import { adminItemText } from '../itemText.ts'
import { ItemAction } from './ItemAction.tsx'

interface TodoCardProps {
  item: AdminTodoItem
  onDone: () => void
  onReload: () => void
}

export function TodoCard({ item, onDone, onReload }: TodoCardProps) {
  const { t } = useT()
  const { error, attempt } = useAttempt()
  // An item without a time gets 0, which hides the time. The whole top line is left out when there
  // is no workspace name either.
  const { wsName, at = 0, actions = [] } = item
  const { title, text, lines, why, does } = adminItemText(t, item)

  // Wraps attempt so that the card counts as finished after a successful action. ItemAction uses
  // it for server actions, and the snooze button uses it too; opening a workspace goes through
  // plain attempt.
  const attemptAndFinish: Attempts['attempt'] = (action) =>
    attempt(async () => {
      await action()
      // Reached only when the action has resolved. A rejection skips it and goes to attempt, so
      // the card stays and the operator can try again.
      onDone()
    })

  return (
    <article className="bm-card bm-todo-card">
      {(wsName || at > 0) && (
        <p className="bm-row bm-small bm-muted">
          {wsName && <span className="bm-badge">{wsName}</span>}
          {at > 0 && <time title={formatDateAndTime(at)}>{formatAgo(at)}</time>}
        </p>
      )}
      <h3>{title}</h3>
      {text && <p className="bm-todo-text">{text}</p>}
      {lines.length > 0 && (
        <ul>
          {lines.map((line, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: two lines may have the same text.
            <li key={index}>{line}</li>
          ))}
        </ul>
      )}
      {why && <p>{why}</p>}
      {does && <p className="bm-small bm-muted">{t('adminDash.does', { text: does })}</p>}
      <div className="bm-row">
        {actions.map((action) => (
          <ItemAction
            key={action.id}
            item={item}
            action={action}
            attempt={attempt}
            attemptAndFinish={attemptAndFinish}
          />
        ))}
        <BusyButton
          className="bm-btn bm-btn-ghost bm-btn-small"
          icon={<AlarmClockOff size={16} aria-hidden />}
          title={t('adminDash.snoozeHint')}
          onClick={() => attemptAndFinish(() => adminSnooze({ key: item.key }))}
        >
          {t('adminDash.snooze')}
        </BusyButton>
      </div>
      {error && (
        <Message tone="danger">
          {error}{' '}
          <button type="button" className="bm-link" onClick={onReload}>
            {t('adminDash.refresh')}
          </button>
        </Message>
      )}
    </article>
  )
}
