/*
 * Shows the optional records in a fold that is open once there is a sign that someone has begun to
 * set them up. The status from SES and the states of the records together decide between a success
 * message, a warning and no message.
 */
import type { DnsRecord } from '../../../../../../shared/mail/domain/domainRecords.ts'
import type { DnsRecordState, MailDomain } from '../../../../../../shared/mail/domain/mailDomain.ts'
import { Fold } from '../../../../components/ui/Fold.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import { countText } from '../../../../i18n/countText.ts'
import { useT } from '../../../../i18n/useT.ts'
import { DnsRecordList, type RecordListContext } from './DnsRecordList.tsx'

/**
 * The states that mean something for the record is already in DNS, even if it is not right.
 * Undefined is part of the type so that the lookup of a record without a state can be passed to
 * `includes`.
 */
const STARTED_STATES: readonly (DnsRecordState | undefined)[] = ['found', 'wrong', 'extra', 'doubled']

interface ExtraRecordsProps extends RecordListContext {
  domain: MailDomain
  records: readonly DnsRecord[]
}

/** The optional DNS records for the host that receives bounces. */
export function ExtraRecords({ domain, records, ...list }: ExtraRecordsProps) {
  const { t } = useT()
  const { ses, mailFromGaveUp } = domain
  const name = records[0]?.name
  const isActive = ses.mailFromStatus === 'SUCCESS'
  const isBegun = isActive || records.some(({ id }) => STARTED_STATES.includes(list.states[id]))
  // With one record 'wrong' and the status 'FAILED', the warning is shown. With all records
  // 'missing' and the same status it is not, because nobody has begun with this optional part.
  const isStuck = isBegun && !isActive && (mailFromGaveUp || ses.mailFromStatus === 'FAILED')
  const title = countText(t, 'mailDomain.extraTitle', records.length)
  return (
    <Fold title={title} isOpen={isBegun}>
      <p>{t('mailDomain.extraText', { name })}</p>
      {isActive && <Message tone="ok">{t('mailDomain.extraActive', { name })}</Message>}
      {isStuck && <Message tone="warn">{t('mailDomain.extraStuck')}</Message>}
      <DnsRecordList label={title} records={records} {...list} />
    </Fold>
  )
}
