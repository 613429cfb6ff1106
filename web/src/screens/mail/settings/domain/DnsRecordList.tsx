/*
 * Shows DNS records as foldable rows with fields to copy the name and the value from. The list
 * looks up each record's state by its id, and the row derives its badge, its hint and its first
 * folded position from that state. Whether a row is folded is the only thing kept between renders.
 */
import { useState } from 'react'
import { type DnsRecord, shortRecordName } from '../../../../../../shared/mail/domain/domainRecords.ts'
import type { DnsRecordState } from '../../../../../../shared/mail/domain/mailDomain.ts'
import { CopyField } from '../../../../components/ui/CopyField.tsx'
import { Fold } from '../../../../components/ui/Fold.tsx'
import { formatNameAndValue } from '../../../../i18n/formatNameAndValue.ts'
import { type T, useT } from '../../../../i18n/useT.ts'

/**
 * 'unknown' has no class of its own. The space that this leaves at the end of the class name is
 * trimmed where the badge is drawn.
 */
const RECORD_STATE_BADGES: Record<DnsRecordState, string> = {
  found: 'bm-badge-ok',
  missing: 'bm-badge-warn',
  wrong: 'bm-badge-danger',
  extra: 'bm-badge-danger',
  doubled: 'bm-badge-danger',
  unknown: '',
}

/**
 * What the rows of one list have in common. `ExtraRecords` accepts the same fields and passes them
 * on unchanged.
 */
export interface RecordListContext {
  /** By record id. */
  states: Record<string, DnsRecordState>
  /** The registrable domain: "salon.se" for "mail.salon.se". */
  zone: string
  /** True if the DNS provider expects names without the domain at the end. */
  usesShortNames: boolean
}

interface DnsRecordListProps extends RecordListContext {
  label: string
  records: readonly DnsRecord[]
}

export const DnsRecordList = ({ label, records, states, ...others }: DnsRecordListProps) => (
  <ul className="bm-dns-records" aria-label={label}>
    {records.map((record) => (
      <DnsRecordItem key={record.id} record={record} state={states[record.id]} {...others} />
    ))}
  </ul>
)

interface DnsRecordItemProps extends Omit<RecordListContext, 'states'> {
  record: DnsRecord
  /**
   * Undefined if `states` has no entry for the record. The row then starts open and has no badge
   * and no hint.
   */
  state: DnsRecordState | undefined
}

function DnsRecordItem({ record, state, zone, usesShortNames }: DnsRecordItemProps) {
  const { t } = useT()
  const { type, name, value, priority } = record
  const isFound = state === 'found'
  // A record that is found later is not folded, so that the page does not jump.
  const [isFolded, setFolded] = useState(isFound)
  // Opens the row again if a record that was found is no longer found, so that the problem is
  // visible. React allows a component to set its own state while rendering and renders it again at
  // once. The condition is false after that, so this does not loop.
  if (isFolded && !isFound) setFolded(false)
  const short = shortRecordName(name, zone)
  // Decides which name fields appear. If there is no shorter form, only the full name is shown. If
  // there is one and the provider expects short names, only the short one is shown, with the full
  // name as its hint. Otherwise both are shown.
  const hasShort = short !== name
  const copyLabels = { copyLabel: t('mailDomain.copy'), copiedLabel: t('mailDomain.copied') }
  const hint = state && hintFor(t, record, state, zone)
  const title = (
    <>
      <span>
        {formatNameAndValue(t('mailDomain.col.type'))}
        <code>{type}</code>
        {priority !== undefined && ` · ${formatNameAndValue(t('mailDomain.col.priority'), String(priority))}`}
      </span>
      {state && (
        <span className={`bm-badge ${RECORD_STATE_BADGES[state]}`.trim()}>
          {t(`mailDomain.rec.${state}`)}
        </span>
      )}
    </>
  )
  return (
    <li>
      <Fold title={title} isOpen={!isFolded}>
        {hint && <p className="bm-hint-error">{hint}</p>}
        {!(hasShort && usesShortNames) && (
          <CopyField label={t('mailDomain.col.name')} text={name} {...copyLabels} />
        )}
        {hasShort && (
          <CopyField
            label={t('mailDomain.col.short')}
            text={short}
            hint={usesShortNames && formatNameAndValue(t('mailDomain.col.name'), name)}
            {...copyLabels}
          />
        )}
        <CopyField label={t('mailDomain.col.value')} text={value} {...copyLabels} />
      </Fold>
    </li>
  )
}

/**
 * `doubled`: the provider has added the domain to a name that already ended with it. `extra`: there are more MX or SPF
 * records than allowed.
 */
function hintFor(t: T, { type, name }: DnsRecord, state: DnsRecordState, zone: string): string | undefined {
  if (state === 'doubled') return t('mailDomain.hint.doubled', { zone })
  if (state === 'extra')
    return t(type === 'MX' ? 'mailDomain.hint.extraMx' : 'mailDomain.hint.extraSpf', { name })
  // The states 'found', 'missing' and 'unknown' get no hint; their badge has to say enough.
  return state === 'wrong' ? t('mailDomain.hint.wrong') : undefined
}
