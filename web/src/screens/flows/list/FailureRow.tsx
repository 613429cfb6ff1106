/*
 * Renders one comment whose automatic reply failed, with its author, status badge and explanation,
 * and offers a resend when nothing blocks it. Stored values pass through parseOption before they
 * become part of a message key, so an unknown status or reason falls back to a known text. The row
 * decides whether ResendButton appears, and the button then keeps the outcome of its own attempts
 * in local state.
 */
import { useState } from 'react'
import {
  type CommentFailure,
  FAILURE_REASONS,
  resendBlockReason,
} from '../../../../../shared/flows/commentFailure.ts'
import { parseOption } from '../../../../../shared/stored.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import type { Channel } from '../../../data/channels/channels.ts'
import { resendCommentReply } from '../../../data/flows/flowActions.ts'
import type { StoredFlow } from '../../../data/flows/flows.ts'
import { type T, useT } from '../../../i18n/useT.ts'
import { formatDateTime, formatTime } from '../../../utils/time.ts'

const FAILURE_STATUS_BADGES = {
  retrying: 'bm-badge bm-badge-warn',
  failed: 'bm-badge bm-badge-danger',
  sent: 'bm-badge bm-badge-ok',
  skipped: 'bm-badge',
}

/**
 * The badge table doubles as the list of accepted statuses, so a status added there is accepted
 * here too.
 */
const STATUSES = Object.keys(FAILURE_STATUS_BADGES) as (keyof typeof FAILURE_STATUS_BADGES)[]

interface FailureRowProps {
  item: CommentFailure
  wsId: string
  flow: StoredFlow
  channel: Channel | undefined
  canEdit: boolean
  tz: string
}

export function FailureRow({ item, wsId, flow, channel, canEdit, tz }: FailureRowProps) {
  const { t } = useT()
  const { author, commentText, commentAt, firstFailedAt, nextRetryAt } = item
  // An unlisted status such as 'lost' gives no match: the badge stays plain and the text falls
  // back to 'failed'.
  const status = parseOption(item.status, STATUSES)
  const when = formatDateTime(commentAt ?? firstFailedAt, tz)
  // Null means that a resend is possible. 'done' shows neither button nor hint, and other values
  // select the text that says why not.
  const block = resendBlockReason(item, flow, channel)
  return (
    <li className="bm-failure">
      <div className="bm-failure-who">
        <strong>
          {author.name || (author.username && `@${author.username}`) || t('flows.failures.someone')}
        </strong>
        <span className={status ? FAILURE_STATUS_BADGES[status] : 'bm-badge'}>
          {t(`flows.failures.status.${status ?? 'failed'}`, { time: formatTime(nextRetryAt, tz) })}
        </span>
      </div>
      {commentText && <q>{commentText}</q>}
      {when && <p className="bm-hint">{t('flows.failures.commented', { when })}</p>}
      <p className="bm-secondary">{explainFailure(t, item)}</p>
      {canEdit && block === null && <ResendButton wsId={wsId} item={item} />}
      {canEdit && block !== null && block !== 'done' && (
        <p className="bm-hint">{t(`flows.failures.cannot.${block}`)}</p>
      )}
    </li>
  )
}

/**
 * A sent reply tells how it went out, with 'retry' for an absent or unlisted resolvedBy. Otherwise
 * the reason is shown, plus a note while retries continue.
 */
function explainFailure(t: T, { status, reason, resolvedBy }: CommentFailure): string {
  if (status === 'sent') {
    return t(`flows.failures.sentBy.${parseOption(resolvedBy, ['manual', 'later_comment']) ?? 'retry'}`)
  }
  const why = reasonText(t, reason)
  return status === 'retrying' ? `${why} ${t('flows.failures.retryingNote')}` : why
}

const reasonText = (t: T, reason: string | undefined) =>
  t(`flows.failures.reason.${parseOption(reason, FAILURE_REASONS) ?? 'unknown'}`)

function ResendButton({ wsId, item }: { wsId: string; item: CommentFailure }) {
  const { t } = useT()
  const { error, attempt } = useAttempt()
  const [refusal, setRefusal] = useState('')

  const send = () =>
    attempt(async () => {
      // Clears the previous refusal first, so that an old message doesn't outlast a new attempt
      // that succeeds.
      setRefusal('')
      const answer = await resendCommentReply({ wsId, failureId: item.id })
      if (answer?.status === 'busy') setRefusal(t('flows.failures.busy'))
      else if (answer?.blocked && answer.reason !== 'done') setRefusal(reasonText(t, answer.reason))
    })

  // If the row says 'refused' and the answer is 'refused' again, repeating that text would look as
  // if nothing had happened, so stillNot is shown instead.
  const isSameReason = refusal === reasonText(t, item.reason)
  return (
    <div className="bm-row">
      <BusyButton className="bm-btn bm-btn-secondary bm-btn-small" onClick={send}>
        {t('flows.failures.sendAgain')}
      </BusyButton>
      <span className="bm-hint" role="status">
        {error || (isSameReason ? t('flows.failures.stillNot') : refusal)}
      </span>
    </div>
  )
}
