/*
 * Renders the one control that fits a to-do action: a link, a button that opens a workspace, or a
 * button that runs a server action. The fields of the action decide, checked in that order, so
 * href wins over open, and open wins over callable.
 */
import { ExternalLink, LogIn, Mail } from 'lucide-react'
import type { AdminItemAction, AdminTodoItem } from '../../../../../shared/admin/overview.ts'
import type { Attempts } from '../../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { OutboundLink } from '../../../components/ui/OutboundLink.tsx'
import { runAdminAction } from '../../../data/admin/operations.ts'
import { knownText } from '../../../i18n/knownText.ts'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'
import { safeHttpUrl } from '../../../utils/safeHttpUrl.ts'
import { adminItemText, itemTextVars } from '../itemText.ts'
import { useOpenWorkspace } from '../useOpenWorkspace.ts'

const LINK_CLASS = 'bm-btn bm-btn-secondary bm-btn-small'

interface ItemActionProps {
  item: AdminTodoItem
  action: AdminItemAction
  attempt: Attempts['attempt']
  /** Like `attempt`, but removes the item from the list after success. */
  attemptAndFinish: Attempts['attempt']
}

export function ItemAction({ item, action, attempt, attemptAndFinish }: ItemActionProps) {
  const { t } = useT()
  const openWorkspace = useOpenWorkspace()
  const { id, href, open: wsId, to, callable, data, confirm, style = 'secondary' } = action
  const key = `adminDash.action.${id}`
  // The key is its own fallback, so an action id without a translation shows the key as its label.
  const label = knownText(t, key, key)

  if (href) {
    // Mail links are handled first, since the branch below is meant for web addresses.
    if (/^mailto:/i.test(href)) {
      return (
        <a className={LINK_CLASS} href={href}>
          <Mail size={16} aria-hidden />
          {label}
        </a>
      )
    }
    // An address that safeHttpUrl does not accept is shown as plain text, so the operator can
    // still read it but not click it.
    const safeUrl = safeHttpUrl(href)
    return safeUrl ? (
      <OutboundLink className={LINK_CLASS} href={safeUrl}>
        <ExternalLink size={16} aria-hidden />
        {label}
      </OutboundLink>
    ) : (
      <span className="bm-small">
        {label}: {href}
      </span>
    )
  }

  // Opening a workspace does not settle the item, hence plain attempt, which leaves the card in
  // the list.
  if (wsId) {
    return (
      <BusyButton
        className={LINK_CLASS}
        icon={<LogIn size={16} aria-hidden />}
        onClick={() => attempt(() => openWorkspace(wsId, to))}
      >
        {label}
      </BusyButton>
    )
  }

  async function handleRun() {
    if (confirm) {
      const { title } = adminItemText(t, item)
      // The item's title serves as the question when the action id has no confirmation text of its
      // own.
      const message = knownText(t, `adminDash.confirm.${id}`, title, itemTextVars(item))
      const isSure = await askConfirm({
        message,
        confirmLabel: t('adminDash.confirm.yes'),
        danger: style === 'danger',
      })
      if (!isSure) return
    }
    // The item is finished only after the server action succeeds; a declined confirmation has
    // already returned above and leaves the item untouched.
    await attemptAndFinish(() => runAdminAction(callable, data))
  }

  return (
    <BusyButton className={`bm-btn bm-btn-${style} bm-btn-small`} onClick={handleRun}>
      {label}
    </BusyButton>
  )
}
