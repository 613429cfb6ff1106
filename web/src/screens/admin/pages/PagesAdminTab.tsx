/*
 * Shows operators the published pages, the reports about them and the flagged workspaces, and lets
 * them act on each page and report. One load through `useAdminLoad` supplies all three lists.
 * Putting a page back and marking a report as handled go through that hook's `run`, whereas a
 * takedown is sent by `TakeDownDialog`, which then tells this tab to load again. The only state
 * held here is the page for which that dialog is open.
 */
import { RefreshCw } from 'lucide-react'
import { useState } from 'react'
import type {
  PageModeration,
  PageReport,
  PublishedPageListing,
} from '../../../../../shared/admin/pageModeration.ts'
import { normalizeTakedownCode } from '../../../../../shared/pages/takedown.ts'
import { TAKEDOWN_REASONS } from '../../../../../shared/pages/takedownReasons.ts'
import { AddressLink } from '../../../components/ui/AddressLink.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { adminHandlePageReport, adminListPages, adminTakeDownPage } from '../../../data/admin/operations.ts'
import { intlLocale } from '../../../i18n/intlLocale.ts'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'
import { safeHttpUrl } from '../../../utils/safeHttpUrl.ts'
import { DeskError } from '../DeskError.tsx'
import { type DeskColumn, DeskTable } from '../DeskTable.tsx'
import { formatNumber, formatShortDate } from '../format.ts'
import { useAdminLoad } from '../useAdminLoad.ts'
import { TakeDownDialog } from './TakeDownDialog.tsx'
import './PagesAdminTab.css'

/**
 * Defined outside the component, so every render hands `useAdminLoad` the same function.
 */
const loadPages = (): Promise<PageModeration> => adminListPages({ limit: 300 })

export function PagesAdminTab() {
  const { t } = useT()
  const { data, error, busy, reload, clearError, run } = useAdminLoad(loadPages, { keepsError: true })
  const [toTakeDown, setToTakeDown] = useState<PublishedPageListing | null>(null)
  // The "nothing here" texts depend on this. Without it, the empty defaults below would claim that
  // there are no pages or reports while the first load is running or after it has failed.
  const isKnown = !busy && data !== null
  const { items = [], reports = [], flagged = [] } = data ?? {}

  // The row's `takenDownAt` goes along as `at`, so the request names the takedown that the
  // operator was looking at, not just the page. Nothing is sent if they decline the question.
  async function handlePutBack({ key, url, takenDownAt: at }: PublishedPageListing) {
    const isSure = await askConfirm({
      message: t('pages.admin.restoreConfirm', { url: url || key }),
      confirmLabel: t('pages.admin.restore'),
    })
    // Putting back uses the same operation as a takedown, with `down: false`. The code and the
    // empty reason only fill the fields that a takedown would use.
    if (isSure) await run(() => adminTakeDownPage({ key, down: false, code: 'other', reason: '', at }))
  }

  // Built anew on each render, so the cells use the current translations and handlers.
  const columns: DeskColumn<PublishedPageListing>[] = [
    {
      name: 'page',
      cell: (page) => {
        // The reason is worked out for every row but shown only for pages that are taken down. It
        // joins the standard text for the code with the operator's own note; `filter(Boolean)`
        // drops a missing note, so no stray space is left behind.
        const { key, title, wsId, wsName, kind, takenDown, takenDownLinks = [] } = page
        const code = TAKEDOWN_REASONS[intlLocale()][normalizeTakedownCode(page.takenDownCode)]
        const reason = [code, page.takenDownReason].filter(Boolean).join(' ')
        return (
          <>
            <strong>{title || key}</strong>
            <p className="bm-small bm-muted">
              {t('pages.admin.meta', {
                ws: wsName || wsId,
                kind: t(kind === 'bio' ? 'pages.admin.kind.bio' : 'pages.admin.kind.landing'),
              })}
            </p>
            {takenDown && (
              <div className="bm-small bm-desk-why">
                <p>{t('pages.admin.why', { reason })}</p>
                {page.takenDownBy === 'auto' && <p>{t('pages.admin.auto')}</p>}
                {takenDownLinks.length > 0 && (
                  <p>{t('pages.admin.links', { links: takenDownLinks.join(', ') })}</p>
                )}
              </div>
            )}
          </>
        )
      },
    },
    { name: 'address', cell: ({ url }) => <PageUrl url={url} /> },
    {
      name: 'published',
      cell: ({ publishedAt }) => <span className="bm-desk-whole">{formatShortDate(publishedAt)}</span>,
    },
    {
      name: 'actions',
      // Putting back returns a promise to `BusyButton`, as the request starts from this click.
      // Taking down only opens the dialog, so a plain button is enough.
      cell: (page) => (
        <div className="bm-row bm-desk-actions">
          {page.takenDown ? (
            <BusyButton className="bm-btn bm-btn-secondary bm-btn-small" onClick={() => handlePutBack(page)}>
              {t('pages.admin.restore')}
            </BusyButton>
          ) : (
            <button
              type="button"
              className="bm-btn bm-btn-danger bm-btn-small"
              onClick={() => setToTakeDown(page)}
            >
              {t('pages.admin.takeDown')}
            </button>
          )}
        </div>
      ),
    },
  ]

  return (
    <>
      <div className="bm-desk-head">
        <p className="bm-secondary">{t('pages.admin.intro')}</p>
        <BusyButton
          className="bm-btn bm-btn-secondary bm-btn-small"
          icon={<RefreshCw size={16} aria-hidden />}
          busy={busy}
          onClick={() => {
            // The hook is asked to keep errors (`keepsError`), so a refresh by hand clears the old
            // one explicitly before it loads.
            clearError()
            reload()
          }}
        >
          {t('pages.admin.refresh')}
        </BusyButton>
      </div>
      <DeskError error={error} />
      {flagged.length > 0 && (
        <section className="bm-stack">
          <h2>{t('pages.admin.flaggedTitle')}</h2>
          {flagged.map(({ wsId, wsName, takedowns, flaggedAt }) => (
            <p key={wsId} className="bm-card bm-desk-words">
              {t('pages.admin.flaggedLine', {
                name: wsName || wsId,
                n: formatNumber(takedowns),
                date: formatShortDate(flaggedAt),
              })}
            </p>
          ))}
        </section>
      )}
      <section className="bm-stack" aria-label={t('pages.admin.reportsTitle')}>
        <h2>{t('pages.admin.reportsTitle')}</h2>
        {reports.length === 0 && isKnown && <p className="bm-secondary">{t('pages.admin.reportsEmpty')}</p>}
        {reports.map((report) => (
          <ReportCard
            key={report.id}
            report={report}
            onHandled={() => run(() => adminHandlePageReport({ id: report.id }))}
          />
        ))}
      </section>
      <section className="bm-stack">
        <h2>{t('pages.admin.pagesTitle')}</h2>
        <DeskTable
          name={t('pages.admin.pagesTitle')}
          columns={columns}
          rows={items}
          keyOf={({ key }) => key}
          isMuted={({ takenDown }) => takenDown}
          empty={isKnown && t('pages.admin.empty')}
        />
      </section>
      {toTakeDown && (
        <TakeDownDialog
          key={toTakeDown.key}
          page={toTakeDown}
          onClose={() => setToTakeDown(null)}
          onTakenDown={() => {
            // The operator may have opened the dialog for another page meanwhile.
            setToTakeDown((open) => (open === toTakeDown ? null : open))
            // Needed even if the dialog is now open for another page: the finished takedown has
            // changed this list either way.
            reload()
          }}
        />
      )}
    </>
  )
}

/**
 * An address that `safeHttpUrl` turns down appears as plain text: the operator can still read it,
 * but there is no link to follow.
 */
function PageUrl({ url = '' }: { url?: string }) {
  const safeUrl = safeHttpUrl(url)
  return safeUrl ? <AddressLink href={safeUrl} /> : url
}

interface ReportCardProps {
  report: PageReport
  /**
   * The promise goes back to `BusyButton` through `onClick`; its result is not used.
   */
  onHandled: () => Promise<unknown>
}

/**
 * The card keeps no state of its own, so a handled report leaves the screen only when the parent's
 * list changes. `reason` becomes part of a translation key, which means that each possible reason
 * needs a text under `pages.admin.reason`. Without an email, the last line shows just the date.
 */
function ReportCard({ report, onHandled }: ReportCardProps) {
  const { t } = useT()
  const { url, reason, details, email, at } = report
  const date = formatShortDate(at)
  return (
    <article className="bm-card bm-stack bm-desk-report">
      <div className="bm-desk-words">
        <PageUrl url={url} />
        <p>{t(`pages.admin.reason.${reason}`)}</p>
        {details && <p className="bm-muted bm-desk-told">{details}</p>}
        <p className="bm-small bm-muted">{email ? t('pages.admin.reportFrom', { email, date }) : date}</p>
      </div>
      <BusyButton className="bm-btn bm-btn-secondary bm-btn-small" onClick={onHandled}>
        {t('pages.admin.handled')}
      </BusyButton>
    </article>
  )
}
