/*
 * Reports what the AI calls cost over a chosen period, by call site and model, and by workspace if
 * the report has any. The selected number of days picks a loader, `useAdminLoad` fetches the
 * report with it, and the parts of that report fill the summary line and the two tables. This tab
 * only reads data, so apart from the period it keeps no state of its own.
 */
import { RefreshCw } from 'lucide-react'
import { useState } from 'react'
import type { AiUsageReport, AiUsageRow } from '../../../../shared/admin/aiUsageReport.ts'
import { Message } from '../../components/ui/Message.tsx'
import { adminAiUsage } from '../../data/admin/operations.ts'
import { useT } from '../../i18n/useT.ts'
import { cacheHitShare, formatTokens, formatUsd } from './aiCost.ts'
import { type DeskColumn, DeskTable } from './DeskTable.tsx'
import { formatNumber } from './format.ts'
import { useAdminLoad } from './useAdminLoad.ts'

/** One constant function for each period, because `useAdminLoad` loads again whenever its loader changes. */
const LOADERS = {
  // Each key must equal the `days` sent in its request, because the keys are also the options of
  // the period list.
  7: () => adminAiUsage({ days: 7 }),
  30: () => adminAiUsage({ days: 30 }),
  90: () => adminAiUsage({ days: 90 }),
}

type Days = keyof typeof LOADERS

/**
 * `workspaces` is optional in the report, so undefined has to be stripped before the element type
 * can be taken.
 */
type AiWorkspace = NonNullable<AiUsageReport['workspaces']>[number]

export function AiCostTab() {
  const { t } = useT()
  const [days, setDays] = useState<Days>(30)
  // Picking another period is enough to load again. For example, choosing 90 sets `days` to 90,
  // `LOADERS[90]` is a different function, and the hook sees a changed loader.
  const { data, error, busy, reload } = useAdminLoad(LOADERS[days])
  // While `data` is null, both lists are empty and the other parts are undefined, so the summary
  // texts below stay hidden.
  const { total, assistant, month, truncated, rows = [], workspaces = [] } = data ?? {}

  // The calls and cost columns appear in both tables. Only their cells differ, because the row
  // types do, so each table spreads these and adds its own `cell`.
  const calls = { name: 'calls', label: t('admin.aiCost.col.calls'), isNumber: true }
  const cost = { name: 'cost', label: t('admin.aiCost.col.cost'), isNumber: true }

  const columns: DeskColumn<AiUsageRow>[] = [
    {
      name: 'callSite',
      label: t('admin.aiCost.col.callSite'),
      cell: ({ callSite }) => <strong>{callSite}</strong>,
    },
    {
      name: 'model',
      label: t('admin.aiCost.col.model'),
      // `ownCalls` adds a note after the model only if it is above zero. With 0 or undefined, the
      // model stands alone.
      cell: ({ model, ownCalls }) => (
        <span className="bm-small bm-muted">
          {model}
          {ownCalls ? ` · ${t('admin.aiCost.own', { n: ownCalls })}` : ''}
        </span>
      ),
    },
    { ...calls, cell: (row) => formatNumber(row.calls) },
    { ...cost, cell: ({ costUsd }) => formatUsd(costUsd) },
    {
      name: 'perCall',
      label: t('admin.aiCost.col.perCall'),
      isNumber: true,
      // The cost of a single call is formatted with an extra argument of 4, unlike the totals.
      cell: ({ costPerCall }) => formatUsd(costPerCall, 4),
    },
    {
      name: 'tokens',
      label: t('admin.aiCost.col.tokens'),
      isNumber: true,
      cell: (row) => <span className="bm-desk-whole">{formatTokens(row)}</span>,
    },
    { name: 'cached', label: t('admin.aiCost.col.cached'), isNumber: true, cell: cacheHitShare },
  ]

  const workspaceColumns: DeskColumn<AiWorkspace>[] = [
    {
      name: 'workspace',
      label: t('admin.col.workspace'),
      cell: ({ id, name }) => <strong>{name || id}</strong>,
    },
    { ...calls, cell: (workspace) => formatNumber(workspace.calls) },
    { ...cost, cell: ({ costUsd }) => formatUsd(costUsd) },
    {
      name: 'assistant',
      label: t('admin.aiCost.col.assistant', { month }),
      isNumber: true,
      // The comparison gives false for a workspace with 0 assistant calls, and React renders false
      // as an empty cell. With 3 calls, the cell shows the count and the cost, joined by a dot.
      cell: ({ assistantCalls, assistantCostUsd }) =>
        assistantCalls > 0 && `${formatNumber(assistantCalls)} · ${formatUsd(assistantCostUsd)}`,
    },
  ]

  // The period list is disabled while a report loads, so the period can't change during a request.
  // `Object.keys` yields strings, hence the `Number` call that turns '90' back into the key 90.
  // The empty text needs both an idle state and a loaded report, otherwise it would show during
  // the first load.
  return (
    <>
      <div className="bm-row">
        <button
          type="button"
          className="bm-btn bm-btn-secondary bm-btn-small"
          disabled={busy}
          onClick={reload}
        >
          <RefreshCw size={16} aria-hidden />
          {t('admin.refresh')}
        </button>
        <select
          className="bm-input bm-desk-period"
          aria-label={t('admin.aiCost.period')}
          disabled={busy}
          value={days}
          onChange={({ target }) => setDays(Number(target.value) as Days)}
        >
          {Object.keys(LOADERS).map((n) => (
            <option key={n} value={n}>
              {t('admin.aiCost.days', { n })}
            </option>
          ))}
        </select>
        {total && (
          <span>
            {t('admin.aiCost.total', { cost: formatUsd(total.costUsd), calls: formatNumber(total.calls) })}
          </span>
        )}
        {assistant && assistant.calls > 0 && (
          <span className="bm-muted">
            {t('admin.aiCost.assistantTotal', {
              month,
              cost: formatUsd(assistant.costUsd),
              calls: formatNumber(assistant.calls),
            })}
          </span>
        )}
        {truncated && <Message tone="danger">{t('admin.aiCost.truncated')}</Message>}
        {error && <Message tone="danger">{error}</Message>}
      </div>
      <p className="bm-small bm-muted">{t('admin.aiCost.hint')}</p>
      <DeskTable
        name={t('admin.tab.aiCost')}
        columns={columns}
        rows={rows}
        keyOf={({ callSite, model }) => `${callSite} ${model}`}
        empty={!busy && data !== null && t('admin.empty')}
      />
      {workspaces.length > 0 && (
        <DeskTable
          name={t('admin.tab.workspaces')}
          columns={workspaceColumns}
          rows={workspaces}
          keyOf={({ id }) => id}
        />
      )}
    </>
  )
}
