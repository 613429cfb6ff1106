/*
 * Shows one post of a plan: its day, time, channels, text and media, and the result once there is
 * one. The card holds no draft: edits go to the parent as partial changes through onChange, and
 * picking media is left to the parent as well. When the card is not editable, the decision and
 * media buttons disappear, while the text and time are disabled.
 */
import { ImageOff, ImagePlus } from 'lucide-react'
import { useId } from 'react'
import { Link } from 'react-router'
import { platformNameOf } from '../../../../../shared/channels/platform.ts'
import type { PlanEdit, PlanItem, PlanResult } from '../../../../../shared/manager/weekPlan.ts'
import { MediaThumb } from '../../../components/media/MediaThumb.tsx'
import { BrandMark } from '../../../components/ui/BrandMark.tsx'
import type { Channel } from '../../../data/channels/channels.ts'
import type { useAttachedMedia } from '../../../data/media/media.ts'
import { formatNameAndValue } from '../../../i18n/formatNameAndValue.ts'
import { knownText } from '../../../i18n/knownText.ts'
import { useT } from '../../../i18n/useT.ts'
import { isWaiting } from '../../../services/listState.ts'
import type { WsCollection } from '../../../services/useWsCollection.ts'
import { DecisionButtons } from './DecisionButtons.tsx'
import { formatPlanDay } from './formatPlanDay.ts'
import { PlanTime } from './PlanTime.tsx'

interface PlanItemCardProps {
  wsId: string
  item: PlanItem
  /**
   * Its problems get their own style only when the status is 'draft', and the link to the post
   * needs a postId.
   */
  result?: PlanResult
  /**
   * The text serves as the React key, so the texts must differ within one card.
   */
  warnings: string[]
  /**
   * Channel marks are drawn only once this has loaded without an error. Until then, existing
   * channels would look like missing ones.
   */
  channels: WsCollection<Channel>
  media: ReturnType<typeof useAttachedMedia>
  isEditable: boolean
  /**
   * Puts the decision buttons in the head if true, or else at the end of the card.
   */
  isWide: boolean
  onChange: (changes: PlanEdit) => void
  onPickMedia: () => void
}

export function PlanItemCard(props: PlanItemCardProps) {
  const { wsId, item, result, warnings, channels, media, isEditable, isWide, onChange, onPickMedia } = props
  const { t } = useT()
  // Names the card and describes its controls, which are worded alike on every card.
  const headingId = useId()
  const { decision, time, pillar, text, hashtags, mediaHint, mediaIds } = item

  // Built once and placed in one of two spots, so that the order for keyboard and screen reader
  // matches the layout. If the card is not editable this is false, which React renders as nothing.
  const decisionButtons = isEditable && (
    <DecisionButtons
      decision={decision}
      headingId={headingId}
      onDecide={(next) => onChange({ decision: next })}
    />
  )

  return (
    <article className={`bm-card bm-plan-item bm-plan-${decision ?? 'pending'}`} aria-labelledby={headingId}>
      <div className="bm-plan-head">
        <h2 id={headingId}>{formatPlanDay(t, item)}</h2>
        <PlanTime
          time={time}
          headingId={headingId}
          disabled={!isEditable}
          onChange={(next) => onChange({ time: next })}
        />
        {pillar && <span className="bm-badge">{pillar}</span>}
        {!isWaiting(channels) &&
          !channels.error &&
          item.channelIds.map((id) => <ChannelMark key={id} id={id} channel={channels.byId[id]} />)}
        {isWide && decisionButtons}
        {result && <ResultBadge status={result.status} />}
      </div>
      <textarea
        className="bm-input bm-plan-text"
        rows={5}
        aria-label={t('composer.baseText')}
        aria-describedby={headingId}
        disabled={!isEditable}
        value={text}
        onChange={({ target }) => onChange({ text: target.value })}
      />
      {hashtags.length > 0 && (
        <p className="bm-secondary">{hashtags.map((hashtag) => `#${hashtag}`).join(' ')}</p>
      )}
      <div className="bm-row">
        {mediaHint && <p className="bm-secondary">{formatNameAndValue(t('plan.mediaHint'), mediaHint)}</p>}
        {isEditable && (
          <button
            type="button"
            className="bm-btn bm-btn-secondary bm-btn-small"
            aria-describedby={headingId}
            onClick={onPickMedia}
          >
            <ImagePlus size={16} aria-hidden />
            {t('plan.pickMedia')}
          </button>
        )}
        {mediaIds.map((id) => {
          const medium = media.byId[id]
          if (medium) return <MediaThumb key={id} media={medium} size={40} />
          // A medium that is not found counts as gone only when the collection is complete. Before
          // that, false is rendered, so no icon flashes up while media are loading.
          return media.isComplete && <ImageOff key={id} size={20} aria-label={t('composer.mediaGone')} />
        })}
      </div>
      {result && (
        <div className="bm-row">
          {result.problems.length > 0 && (
            <p className={result.status === 'draft' ? 'bm-plan-problems' : 'bm-secondary'}>
              {result.problems.join(' ')}
            </p>
          )}
          {result.postId && (
            <Link
              className="bm-btn bm-btn-secondary bm-btn-small"
              aria-describedby={headingId}
              to={`/w/${wsId}/compose/${result.postId}`}
            >
              {t('manager.open')}
            </Link>
          )}
        </div>
      )}
      {warnings.length > 0 && (
        <ul className="bm-hint">
          {warnings.map((warning) => (
            <li key={warning}>{warning}</li>
          ))}
        </ul>
      )}
      {!isWide && decisionButtons}
    </article>
  )
}

function ChannelMark({ id, channel }: { id: string; channel?: Channel }) {
  // Without a channel, the platform is empty and the id stands in for the name. The '?' covers a
  // platform that platformNameOf has no name for.
  const { platform = '', name } = channel ?? {}
  return <BrandMark brand={platform} size={24} title={`${platformNameOf(platform) || '?'}: ${name || id}`} />
}

/**
 * Other statuses, such as 'draft', get the warning look.
 */
const GOOD_STATUSES = ['scheduled', 'published']

function ResultBadge({ status }: { status: string }) {
  const { t } = useT()
  return (
    <span className={`bm-badge ${GOOD_STATUSES.includes(status) ? 'bm-badge-ok' : 'bm-badge-warn'}`}>
      {knownText(t, `status.${status}`, status)}
    </span>
  )
}
