/*
 * Opens a side panel with the details of one workspace, drawn over the page as a modal dialog. The
 * drawer loads the details by id and shows the id as its title until the name is known.
 * DetailSections then lays out the answer as a series of lists, each rendered by Entries, which
 * also covers the empty case. Closing is left to the parent, which unmounts the drawer.
 */
import { LogIn } from 'lucide-react'
import { type ReactNode, useCallback } from 'react'
import { createPortal } from 'react-dom'
import type { AdminWorkspaceDetail } from '../../../../../shared/admin/overview.ts'
import { channelLabel } from '../../../../../shared/channels/channelSpecs.ts'
import { Backdrop } from '../../../components/dialogs/Backdrop.tsx'
import { useFocusTrap } from '../../../components/dialogs/useFocusTrap.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { CloseButton } from '../../../components/ui/CloseButton.tsx'
import { Loading } from '../../../components/ui/Loading.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { adminWorkspaceDetail } from '../../../data/admin/operations.ts'
import { knownText } from '../../../i18n/knownText.ts'
import { useT } from '../../../i18n/useT.ts'
import { formatDateAndTime, formatDateOnly, formatDollars, formatNumber } from '../format.ts'
import { autoLogLine, importSourceLabel, senderStatusText } from '../itemText.ts'
import { useAdminLoad } from '../useAdminLoad.ts'
import { useOpenWorkspace } from '../useOpenWorkspace.ts'
import './WorkspaceDrawer.css'

interface WorkspaceDrawerProps {
  wsId: string
  onClose: () => void
}

export function WorkspaceDrawer({ wsId, onClose }: WorkspaceDrawerProps) {
  const { t } = useT()
  // Keeps the same loader between renders until wsId changes, so useAdminLoad is not handed a new
  // function each time the drawer renders.
  const load = useCallback(() => adminWorkspaceDetail({ wsId }), [wsId])
  const { data: detail, error } = useAdminLoad(load)
  // Kept apart from the load error, so a failed attempt to open the workspace does not look like
  // missing details.
  const opening = useAttempt()
  const openWorkspace = useOpenWorkspace()
  // The focus trap also receives onClose, and its ref has to sit on the dialog element; the
  // tabIndex of -1 there lets the dialog itself take focus from code.
  const ref = useFocusTrap<HTMLElement>(onClose)
  const name = detail?.name || wsId
  // One message place serves both errors, and the load error wins. The loading sign below looks at
  // the load error alone.
  const failure = error || opening.error

  // The portal puts the dialog directly in the body, outside the layout and clipping of the page
  // around it. React events still bubble to the component that rendered the drawer.
  return createPortal(
    <Backdrop className="bm-drawer-backdrop" onPress={onClose}>
      <section
        ref={ref}
        className="bm-drawer"
        role="dialog"
        aria-modal="true"
        aria-label={name}
        tabIndex={-1}
      >
        <header className="bm-drawer-head">
          <div>
            <h2>{name}</h2>
            <p className="bm-small bm-muted">{wsId}</p>
          </div>
          <CloseButton label={t('adminDash.drawer.close')} onClick={onClose} />
        </header>
        {failure && <Message tone="danger">{failure}</Message>}
        {!detail && !error && <Loading />}
        {detail && (
          <>
            <p className="bm-row">
              {detail.suspended && (
                <span className="bm-badge bm-badge-danger">{t('adminDash.cust.suspended')}</span>
              )}
              <span>{[detail.ownerEmail, formatDateOnly(detail.createdAt)].filter(Boolean).join(' · ')}</span>
            </p>
            <BusyButton
              className="bm-btn bm-btn-secondary bm-btn-small"
              icon={<LogIn size={16} aria-hidden />}
              onClick={() => opening.attempt(() => openWorkspace(wsId))}
            >
              {t('adminDash.drawer.open')}
            </BusyButton>
            <DetailSections detail={detail} />
          </>
        )}
      </section>
    </Backdrop>,
    document.body,
  )
}

/**
 * A status not listed here gets the plain badge. For example, failed gives "bm-badge
 * bm-badge-danger", while an unlisted status gives "bm-badge" once trim has removed the trailing
 * space.
 */
const POST_TONES: Record<string, string> = { failed: 'danger', published: 'ok' }

/**
 * Translated values go through knownText with the raw value as fallback, so a role or status
 * without a translation is still readable. A channel shows its alert reason in place of its status
 * when it has one. For an import decision, the closing full stop of the text is cut because more
 * words follow: "Accepted." becomes "Accepted, " plus who decided. An import without a decision is
 * shown as waiting, and blank pieces are dropped before joining, so no stray separators appear.
 */
function DetailSections({ detail }: { detail: AdminWorkspaceDetail }) {
  const { t } = useT()
  const {
    usage,
    members = [],
    channels = [],
    posts = [],
    campaigns = [],
    email,
    imports = [],
    log = [],
  } = detail
  // The lists above have defaults, but email and usage do not, so the answer must contain both.
  // The sender itself may be absent, in which case its line is left out.
  const { sender } = email
  return (
    <>
      <section>
        <h3>{t('adminDash.drawer.month')}</h3>
        <p>
          {t('adminDash.drawer.monthLine', {
            published: formatNumber(usage.published),
            emails: formatNumber(usage.emailsSent),
            contacts: formatNumber(usage.contacts),
            ai: formatDollars(usage.aiUsd),
          })}
        </p>
      </section>
      <Entries title={t('adminDash.drawer.members')}>
        {members.map(({ uid, email: address, role, support }) => (
          <li key={uid}>
            {[
              address || uid,
              knownText(t, `role.${role}`, role),
              ...(support ? [t('adminDash.drawer.support')] : []),
            ].join(' · ')}
          </li>
        ))}
      </Entries>
      <Entries title={t('adminDash.drawer.channels')}>
        {channels.map(({ id, platform, name, status, alert }) => (
          <li key={id}>
            {channelLabel(platform)}: {name} ·{' '}
            {alert ? <span data-tone="danger">{t(`adminDash.channelReason.${alert}`)}</span> : status}
          </li>
        ))}
      </Entries>
      <Entries title={t('adminDash.drawer.posts')}>
        {posts.map(({ id, updatedAt, status, platforms, error }) => (
          <li key={id}>
            <span className="bm-row">
              {formatDateAndTime(updatedAt)}
              <span
                className={`bm-badge ${POST_TONES[status] ? `bm-badge-${POST_TONES[status]}` : ''}`.trim()}
              >
                {knownText(t, `status.${status}`, status)}
              </span>
              {platforms.map(channelLabel).join(', ')}
            </span>
            {error && <p data-tone="danger">{error}</p>}
          </li>
        ))}
      </Entries>
      <Entries
        title={t('adminDash.drawer.campaigns')}
        after={
          sender && (
            <p className="bm-small">
              {t('adminDash.cust.sender', { status: senderStatusText(t, sender.status || '?') })} ·{' '}
              {sender.handle}
            </p>
          )
        }
      >
        {campaigns.map(({ id, name, status, pauseReason, sent }) => (
          <li key={id}>
            {name || id} · {knownText(t, `mail.status.${status}`, status)}
            {pauseReason && ` (${knownText(t, `adminDash.pause.${pauseReason}`, pauseReason)})`} ·{' '}
            {formatNumber(sent)}
          </li>
        ))}
      </Entries>
      <Entries title={t('adminDash.drawer.imports')}>
        {imports.map(({ id, list, from, people, decision, decidedBy }) => (
          <li key={id}>
            {[
              list,
              importSourceLabel(t, from),
              formatNumber(people),
              decision
                ? `${knownText(t, `mail.review.decision.${decision}`, decision).replace(/\.$/, '')}, ${t(decidedBy === 'auto' ? 'adminDash.drawer.decidedAuto' : 'adminDash.drawer.decidedAdmin')}`
                : t('adminDash.drawer.waiting'),
            ]
              .filter(Boolean)
              .join(' · ')}
          </li>
        ))}
      </Entries>
      <Entries title={t('adminDash.drawer.log')}>
        {log.map((entry) => (
          <li key={entry.id} className="bm-row">
            <time>{formatDateAndTime(entry.at)}</time>
            <span>{autoLogLine(t, entry)}</span>
            {entry.by === 'auto' && <span className="bm-badge">{t('adminDash.auto.by')}</span>}
          </li>
        ))}
      </Entries>
    </>
  )
}

interface EntriesProps {
  title: string
  /**
   * Pass exactly one mapped array between the tags. With a second child beside it, React would
   * wrap both in an outer array of length 2, and the empty text would no longer appear for an
   * empty list.
   */
  children: ReactNode[]
  /**
   * Extra content goes here instead of among the children, so it does not count as an entry; it is
   * shown even when the list is empty, as with the sender line under campaigns.
   */
  after?: ReactNode
}

/**
 * Keeps the heading when there are no entries and says so in words, so an empty section is not
 * mistaken for one that failed to appear.
 */
function Entries({ title, children, after }: EntriesProps) {
  const { t } = useT()
  return (
    <section>
      <h3>{title}</h3>
      {children.length > 0 ? <ul>{children}</ul> : <p className="bm-muted">{t('adminDash.drawer.none')}</p>}
      {after}
    </section>
  )
}
