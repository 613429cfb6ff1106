/*
 * Lets editors set the schedule for evergreen posts and take posts out of the rotation. The
 * settings card keeps unsaved edits apart from the stored settings and drops them once a save
 * succeeds. The posts card lists the evergreen posts with their counts, the least used first. Both
 * cards read through hooks, write through the functions of the same data module and hand errors to
 * the `onError` of the parent, which also provides the time zone for the dates.
 */
import { Recycle } from 'lucide-react'
import { useState } from 'react'
import { shortText } from '../../../../shared/platform.ts'
import {
  EVERGREEN_DEFAULTS,
  EVERGREEN_GAP_DAYS,
  EVERGREEN_HOURS,
  EVERGREEN_MINUTES,
  EVERGREEN_MODES,
  EVERGREEN_WEEKDAYS,
  type EvergreenSettings,
  normalizeEvergreenSettings,
} from '../../../../shared/posts/evergreen.ts'
import type { Post } from '../../../../shared/posts/post.ts'
import { AccountCard } from '../../components/ui/AccountCard.tsx'
import { BusyButton } from '../../components/ui/BusyButton.tsx'
import { EmptyState } from '../../components/ui/EmptyState.tsx'
import { Field } from '../../components/ui/Field.tsx'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import {
  type StoredEvergreen,
  saveEvergreenSettings,
  setPostEvergreen,
  useEvergreenPosts,
  useEvergreenSettings,
} from '../../data/evergreen.ts'
import { useOpenPost } from '../../data/openedPost.ts'
import { type T, useT } from '../../i18n/useT.ts'
import { formatDate, formatDateTime, toDate } from '../../utils/time.ts'

interface EvergreenPanelProps {
  wsId: string
  zone: string
  /**
   * Also called with null at the start of a save or a removal, so the callback must accept null
   * and not only real errors.
   */
  onError: (error: unknown) => void
}

export function EvergreenPanel(props: EvergreenPanelProps) {
  return (
    <>
      <SettingsCard {...props} />
      <PostsCard {...props} />
    </>
  )
}

const twoDigits = (value: number) => String(value).padStart(2, '0')

/**
 * Without `canEdit` the outer fieldset is disabled, which disables the controls nested in it too,
 * and the save button is left out. Saving also needs at least one weekday, even if the schedule is
 * switched off.
 */
function SettingsCard({ wsId, zone, onError }: EvergreenPanelProps) {
  const { t } = useT()
  const { canEdit } = useWorkspace()
  const stored = useEvergreenSettings(wsId)
  // Null means that nothing is unsaved, and the card then follows the stored settings. From the
  // first change on, this holds a complete copy, so newer stored settings stay hidden until the
  // edits are saved.
  const [edits, setEdits] = useState<EvergreenSettings | null>(null)
  // Shows the "saved" badge until the next change. The `role="status"` element around the badge
  // stays mounted, so that screen readers can announce the badge when it appears.
  const [isSaved, setIsSaved] = useState(false)
  // Edits come first, then the stored settings in normalized form, then the defaults while nothing
  // is stored or loaded. The inputs and `save` both use this value, so what is saved is what was
  // on screen.
  const shown = edits ?? (stored ? normalizeEvergreenSettings(stored) : EVERGREEN_DEFAULTS)
  const { enabled, days, hour, minute, gapDays, mode } = shown

  // Merges into `shown` and not into `edits`, which is null before the first change. If only the
  // hour is changed to 9, `edits` becomes the full settings with hour 9, ready to be saved as a
  // whole.
  function change(part: Partial<EvergreenSettings>) {
    setEdits({ ...shown, ...part })
    setIsSaved(false)
  }

  // The steps after the `await` run only if the save succeeds. If it fails, the edits stay in the
  // form, the save button can be used again and no "saved" badge appears.
  async function save() {
    onError(null)
    await saveEvergreenSettings({ wsId, settings: shown })
    // Goes back to the stored settings, which also disables the save button until the next change.
    setEdits(null)
    setIsSaved(true)
  }

  return (
    <AccountCard title={t('evergreen.title')}>
      <p className="bm-secondary">{t('evergreen.intro')}</p>
      <fieldset className="bm-group bm-evergreen" disabled={!canEdit}>
        <label className="bm-check">
          <input
            type="checkbox"
            checked={enabled}
            onChange={({ target }) => change({ enabled: target.checked })}
          />
          <span>{t('evergreen.on')}</span>
        </label>
        {/* biome-ignore lint/a11y/useSemanticElements: a fieldset inside the card's own. */}
        <div className="bm-field" role="group" aria-label={t('evergreen.days')}>
          <span className="bm-label">{t('evergreen.days')}</span>
          <div className="bm-choices">
            {EVERGREEN_WEEKDAYS.map((day) => (
              <button
                key={day}
                type="button"
                className="bm-choice"
                aria-pressed={days.includes(day)}
                onClick={() =>
                  change({ days: days.includes(day) ? days.filter((one) => one !== day) : [...days, day] })
                }
              >
                {t(`flows.weekday.${day}`)}
              </button>
            ))}
          </div>
        </div>
        <div className="bm-evergreen-numbers">
          <div className="bm-field">
            <span className="bm-label">{t('evergreen.time')}</span>
            <span className="bm-evergreen-time">
              <select
                className="bm-input"
                aria-label={t('evergreen.hour')}
                value={hour}
                onChange={({ target }) => change({ hour: Number(target.value) })}
              >
                {EVERGREEN_HOURS.map((one) => (
                  <option key={one} value={one}>
                    {twoDigits(one)}
                  </option>
                ))}
              </select>
              :
              <select
                className="bm-input"
                aria-label={t('evergreen.minute')}
                value={minute}
                onChange={({ target }) => change({ minute: Number(target.value) })}
              >
                {EVERGREEN_MINUTES.map((one) => (
                  <option key={one} value={one}>
                    {twoDigits(one)}
                  </option>
                ))}
              </select>
            </span>
          </div>
          <Field label={t('evergreen.gap')}>
            <select value={gapDays} onChange={({ target }) => change({ gapDays: Number(target.value) })}>
              {EVERGREEN_GAP_DAYS.map((n) => (
                <option key={n} value={n}>
                  {t('evergreen.gapDays', { n })}
                </option>
              ))}
            </select>
          </Field>
        </div>
        <fieldset className="bm-group">
          <legend className="bm-label">{t('evergreen.mode')}</legend>
          {EVERGREEN_MODES.map((one) => (
            <label key={one} className="bm-check">
              <input
                type="radio"
                name="evergreen-mode"
                checked={mode === one}
                onChange={() => change({ mode: one })}
              />
              <span>
                {t(`evergreen.mode.${one}`)}
                <span className="bm-hint">{t(`evergreen.mode.${one}Hint`)}</span>
              </span>
            </label>
          ))}
        </fieldset>
      </fieldset>
      {canEdit && (
        <div className="bm-row">
          <BusyButton
            className="bm-btn bm-btn-primary"
            disabled={!edits || days.length === 0}
            onClick={save}
            onError={onError}
          >
            {t('evergreen.save')}
          </BusyButton>
          <span role="status">
            {isSaved && <span className="bm-badge bm-badge-ok">{t('evergreen.saved')}</span>}
          </span>
        </div>
      )}
      <p className="bm-hint">{stored && scheduleText(t, stored, zone)}</p>
    </AccountCard>
  )
}

/**
 * Joins up to two sentences: when the next run is, or that there is none, and how the last run
 * ended. `lastRun.result` is the end of an i18n key, so each possible result needs a text under
 * `evergreen.last`.
 */
function scheduleText(t: T, { enabled, nextRunAt, lastRun }: StoredEvergreen, zone: string): string {
  // A `nextRunAt` that is still stored while the schedule is off must not be announced. The empty
  // text makes the code below choose `evergreen.off`.
  const next = enabled === true ? formatDateTime(toDate(nextRunAt), zone) : ''
  const last = formatDate(toDate(lastRun?.at), zone)
  // The second part is falsy without a date or a result. The filter drops it, so no stray space or
  // "undefined" gets into the text.
  return [
    next ? t('evergreen.next', { when: next }) : t('evergreen.off'),
    last && lastRun?.result && t(`evergreen.last.${lastRun.result}`, { when: last }),
  ]
    .filter(Boolean)
    .join(' ')
}

function PostsCard({ wsId, zone, onError }: EvergreenPanelProps) {
  const { t } = useT()
  const openPost = useOpenPost(wsId)
  const { canEdit } = useWorkspace()
  const { items, loading } = useEvergreenPosts(wsId)
  // A post that has not been repeated yet may have no `evergreen.count`. It counts as 0, both for
  // the sorting and for the choice of the "never" text.
  const countOf = ({ evergreen }: Post) => evergreen?.count ?? 0
  // `toSorted` returns a copy and leaves the hook's array as it is. Counts of 3, none and 1 are
  // listed as none, 1, 3, and posts with equal counts keep the order in which the hook returned
  // them.
  const posts = items.toSorted((a, b) => countOf(a) - countOf(b))

  // An empty list means "no posts" only after loading has ended. Without the first check, the
  // empty state would flash up before the posts arrive.
  if (!loading && posts.length === 0) {
    return (
      <EmptyState
        icon={<Recycle size={20} />}
        title={t('evergreen.emptyTitle')}
        text={t('evergreen.emptyText')}
      />
    )
  }
  return (
    <AccountCard title={t('evergreen.posts', { n: posts.length })}>
      <ul className="bm-posts">
        {posts.map((post) => (
          <li key={post.id} className="bm-post">
            <div className="bm-post-what">
              <p>{shortText(post.baseText, 140) || '…'}</p>
              <p className="bm-hint">
                {countOf(post) > 0
                  ? t('evergreen.count', {
                      n: countOf(post),
                      when: formatDate(toDate(post.evergreen?.lastAt), zone),
                    })
                  : t('evergreen.never')}
              </p>
            </div>
            <div className="bm-post-actions">
              <button
                type="button"
                className="bm-btn bm-btn-secondary bm-btn-small"
                onClick={() => openPost(post)}
              >
                {t('queue.open')}
              </button>
              {canEdit && (
                <BusyButton
                  className="bm-btn bm-btn-ghost bm-btn-small"
                  onClick={async () => {
                    onError(null)
                    // The row is not removed here. It disappears once `useEvergreenPosts` no
                    // longer returns the post, so a failed call leaves the list unchanged.
                    await setPostEvergreen({ wsId, postId: post.id, on: false })
                  }}
                  onError={onError}
                >
                  {t('evergreen.remove')}
                </BusyButton>
              )}
            </div>
          </li>
        ))}
      </ul>
    </AccountCard>
  )
}
