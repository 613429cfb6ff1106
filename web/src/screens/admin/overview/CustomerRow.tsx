/*
 * Renders one customer workspace as a table row with its owner, last activity, channels, email
 * switches and actions. The row changes nothing itself: it hands clicks to the callbacks of the
 * parent, together with the customer or its id. New data comes back as a new `customer` prop.
 */
import { PanelRight } from 'lucide-react'
import { memo } from 'react'
import type { AdminCustomer, AttentionCode } from '../../../../../shared/admin/overview.ts'
import { channelLabel } from '../../../../../shared/channels/channelSpecs.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { useT } from '../../../i18n/useT.ts'
import { formatAgo, formatDateAndTime, formatDateOnly, formatNumber } from '../format.ts'
import { senderStatusText } from '../itemText.ts'
import { customerExtraText } from './customerFilter.ts'
import { EmailSwitch, type EmailSwitchName } from './EmailSwitch.tsx'

/**
 * Codes that are not listed here get the 'warn' tone.
 */
const ATTENTION_TONES: Partial<Record<AttentionCode, string>> = { channels: 'danger' }

interface CustomerRowProps {
  customer: AdminCustomer
  /**
   * Called by both the name and the details button.
   */
  onOpen: (wsId: string) => void
  /**
   * The promise lets the caller's work be awaited. `on` is the value reported by the switch.
   */
  onToggle: (customer: AdminCustomer, field: EmailSwitchName, on: boolean) => Promise<void>
  onSuspend: (customer: AdminCustomer) => Promise<void>
}

/**
 * `memo` compares props by reference. The parent has to keep the callbacks stable, or all rows
 * render again, and has to pass a new customer object for a change, because one that was mutated
 * in place would not show.
 */
export const CustomerRow = memo(function CustomerRow(props: CustomerRowProps) {
  const { customer, onOpen, onToggle, onSuspend } = props
  const { t } = useT()
  const {
    id,
    name,
    createdAt,
    attention,
    extra = {},
    ownerEmail,
    ownerUid,
    lastActiveAt,
    channels,
  } = customer
  const { email, suspended } = customer
  // Channels with problems are counted in a badge, and its tooltip lists them by platform and
  // name.
  const { problems } = channels
  // Builds the field and its handler from one name, so a switch cannot report a change for another
  // field.
  const toggle = (field: EmailSwitchName) => ({
    field,
    onToggle: (on: boolean) => onToggle(customer, field, on),
  })
  // `undefined` leaves `data-muted` out, whereas React would write false as the text "false",
  // which a plain attribute selector still matches. The switches build on each other: sending is
  // disabled without `brindlemail`, and opens are disabled without sending. The sender line
  // appears only with `brindlemail` on, and gets the warning tone if there is a sender whose
  // status is not 'active'. A last activity that is missing or 0 reads as never; otherwise the
  // cell shows the age, with the exact time in its tooltip.
  return (
    <tr data-muted={suspended || undefined}>
      <td>
        <button type="button" className="bm-link" onClick={() => onOpen(id)}>
          {name || id}
        </button>
        <p className="bm-small bm-muted">{[id, formatDateOnly(createdAt)].filter(Boolean).join(' · ')}</p>
        {attention.length > 0 && (
          <p className="bm-row">
            {attention.map((code) => (
              <span key={code} className={`bm-badge bm-badge-${ATTENTION_TONES[code] ?? 'warn'}`}>
                {t(`adminDash.cust.attention.${code}`)}
              </span>
            ))}
          </p>
        )}
        {Object.keys(extra).length > 0 && <p className="bm-small bm-muted">{customerExtraText(extra)}</p>}
      </td>
      <td data-label={t('adminDash.cust.col.customer')}>{ownerEmail || ownerUid}</td>
      <td data-label={t('adminDash.cust.col.active')}>
        {lastActiveAt ? (
          <time title={formatDateAndTime(lastActiveAt)}>{formatAgo(lastActiveAt)}</time>
        ) : (
          t('adminDash.cust.never')
        )}
      </td>
      <td data-label={t('adminDash.cust.col.channels')}>
        {formatNumber(channels.count)}{' '}
        {problems.length > 0 && (
          <span
            className="bm-badge bm-badge-danger"
            title={problems.map((channel) => `${channelLabel(channel.platform)}: ${channel.name}`).join(', ')}
          >
            {t('adminDash.cust.channelProblems', { n: formatNumber(problems.length) })}
          </span>
        )}
      </td>
      <td>
        <div className="bm-row">
          <EmailSwitch {...toggle('brindlemail')} on={email.brindlemail} />
          <EmailSwitch
            {...toggle('sending')}
            on={email.sending}
            auto={email.sendingSetBy === 'auto'}
            disabled={!email.brindlemail}
          />
          <EmailSwitch {...toggle('opens')} on={email.opens} disabled={!email.sending} />
        </div>
        {email.brindlemail && (
          <p className="bm-small" data-tone={email.sender && email.sender !== 'active' ? 'warn' : undefined}>
            {email.sender
              ? t('adminDash.cust.sender', { status: senderStatusText(t, email.sender) })
              : t('adminDash.cust.noSender')}
          </p>
        )}
      </td>
      <td>
        <div className="bm-row">
          <BusyButton
            className={`bm-btn bm-btn-${suspended ? 'secondary' : 'ghost'} bm-btn-small`}
            title={t('admin.suspendHint')}
            onClick={() => onSuspend(customer)}
          >
            {t(suspended ? 'admin.unsuspend' : 'admin.suspend')}
          </BusyButton>
          <button type="button" className="bm-btn bm-btn-secondary bm-btn-small" onClick={() => onOpen(id)}>
            <PanelRight size={16} aria-hidden />
            {t('adminDash.cust.details')}
          </button>
        </div>
      </td>
    </tr>
  )
})
