/*
 * Edits the workspace's evergreen settings and shows when the next run is due and how the last one
 * went. Stored settings come from a hook, while unsaved changes live in a local copy that takes
 * precedence as soon as it exists. A save remembers which copy it sent and which stored settings
 * it started from. Comparing those two references later tells whether the form is saved and when
 * the local copy can give way to the stored settings.
 */
import { useState } from 'react'
import {
  EVERGREEN_DEFAULTS,
  EVERGREEN_GAP_DAYS,
  EVERGREEN_HOURS,
  EVERGREEN_MINUTES,
  EVERGREEN_MODES,
  type EvergreenSettings,
  normalizeEvergreenSettings,
} from '../../../../../shared/posts/evergreen.ts'
import { Check } from '../../../components/forms/Check.tsx'
import { Field } from '../../../components/forms/Field.tsx'
import { NumberSelect } from '../../../components/forms/NumberSelect.tsx'
import { SavedBadge } from '../../../components/forms/SavedBadge.tsx'
import { WeekdayChoice } from '../../../components/forms/WeekdayChoice.tsx'
import { AccountCard } from '../../../components/ui/AccountCard.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import {
  type StoredEvergreen,
  saveEvergreenSettings,
  useEvergreenSettings,
} from '../../../data/posts/evergreen.ts'
import { type T, useT } from '../../../i18n/useT.ts'
import { formatDate, formatDateTime, toDate } from '../../../utils/time.ts'
import type { EvergreenPanelProps } from './evergreenPanelProps.ts'

export function EvergreenSettingsCard({ wsId, zone, onError }: EvergreenPanelProps) {
  const { t } = useT()
  const { canEdit } = useWorkspace()
  const stored = useEvergreenSettings(wsId)
  // Null until the first change, and again once saved edits have arrived back. While null, the
  // form follows the stored settings.
  const [edits, setEdits] = useState<EvergreenSettings | null>(null)
  // What the last successful save sent, and the stored settings at the time the button was
  // pressed. A change of the stored settings is noticed even if it arrives before the save has
  // finished.
  const [saved, setSaved] = useState<{ edits: typeof edits; storedBefore: typeof stored } | null>(null)
  // Compares by reference, and each change creates a new object. A change made during a save
  // therefore counts as unsaved, as does switching a box on and off again. With no edits left
  // after a save, the form still counts as saved, which keeps the badge until the next change.
  const isSaved = saved !== null && (!edits || edits === saved.edits)
  // Saved edits are shown until the new settings arrive from the server. Edits made after the save are kept.
  if (isSaved && edits && stored !== saved.storedBefore) setEdits(null)
  // Until the stored settings have loaded, the defaults fill the form, whose fields are disabled
  // meanwhile.
  const shown = edits ?? (stored ? normalizeEvergreenSettings(stored) : EVERGREEN_DEFAULTS)
  const { enabled, days, hour, minute, gapDays, mode } = shown

  // Copies everything shown, not just the changed part, so `edits` is always a complete set of
  // settings that can be saved as it is.
  const change = (part: Partial<EvergreenSettings>) => setEdits({ ...shown, ...part })

  async function save() {
    onError(null)
    await saveEvergreenSettings({ wsId, settings: shown })
    // Uses the `edits` and `stored` of the render in which the button was pressed, not the current
    // ones. If the save fails, this line isn't reached, so the edits stay unsaved and the button
    // can be used again.
    setSaved({ edits, storedBefore: stored })
  }

  return (
    <AccountCard title={t('evergreen.title')}>
      <p className="bm-secondary">{t('evergreen.intro')}</p>
      <fieldset className="bm-group bm-evergreen" disabled={!canEdit || !stored}>
        <Check checked={enabled} onChange={(isOn) => change({ enabled: isOn })}>
          {t('evergreen.on')}
        </Check>
        <WeekdayChoice label={t('evergreen.days')} value={days} onChange={(next) => change({ days: next })} />
        <div className="bm-evergreen-numbers">
          <div className="bm-field">
            <span className="bm-label">{t('evergreen.time')}</span>
            <span className="bm-time">
              <NumberSelect
                label={t('evergreen.hour')}
                value={hour}
                choices={EVERGREEN_HOURS}
                onChange={(next) => change({ hour: next })}
              />
              :
              <NumberSelect
                label={t('evergreen.minute')}
                value={minute}
                choices={EVERGREEN_MINUTES}
                onChange={(next) => change({ minute: next })}
              />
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
            <Check
              key={one}
              radio
              name="evergreen-mode"
              checked={mode === one}
              hint={t(`evergreen.mode.${one}Hint`)}
              onChange={() => change({ mode: one })}
            >
              {t(`evergreen.mode.${one}`)}
            </Check>
          ))}
        </fieldset>
      </fieldset>
      {canEdit && (
        <div className="bm-row">
          <BusyButton
            className="bm-btn bm-btn-primary"
            disabled={!edits || isSaved || days.length === 0}
            onClick={save}
            onError={onError}
          >
            {t('evergreen.save')}
          </BusyButton>
          <SavedBadge isShown={isSaved} text={t('evergreen.saved')} />
        </div>
      )}
      <p className="bm-hint">{stored && scheduleText(t, stored, zone)}</p>
    </AccountCard>
  )
}

/**
 * Describes the stored settings rather than the edits, since unsaved changes don't affect the
 * schedule yet.
 */
function scheduleText(t: T, { enabled, nextRunAt, lastRun }: StoredEvergreen, zone: string): string {
  // Switched-off settings ignore any `nextRunAt` that is still stored. An empty text leads to the
  // "off" message below.
  const next = enabled ? formatDateTime(toDate(nextRunAt), zone) : ''
  const last = formatDate(toDate(lastRun.at), zone)
  // The last run is mentioned only if both its date and its result are known. Otherwise that entry
  // is falsy and filtered out, so no stray space is added.
  return [
    next ? t('evergreen.next', { when: next }) : t('evergreen.off'),
    last && lastRun.result && t(`evergreen.last.${lastRun.result}`, { when: last }),
  ]
    .filter(Boolean)
    .join(' ')
}
