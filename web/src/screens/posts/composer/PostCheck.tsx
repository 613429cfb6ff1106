/*
 * Sends a text to `aiCheckPost` when the button is pressed, and shows the answer as a list of
 * badges. The text that was sent is kept beside its result, so comparing it with the `text` prop
 * tells whether the badges still apply. Editing neither clears them nor starts a new check: they
 * fade, and the hint changes until the person checks again.
 */
import { CircleAlert, CircleCheck, type LucideIcon, ScanText, TriangleAlert } from 'lucide-react'
import { useState } from 'react'
import type { Platform } from '../../../../../shared/channels/channelSpecs.ts'
import type { PostCheckResult } from '../../../../../shared/posts/operations.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { aiCheckPost } from '../../../data/posts/aiText.ts'
import { formatNameAndValue } from '../../../i18n/formatNameAndValue.ts'
import { useT } from '../../../i18n/useT.ts'
import { type PostCheckTone, postCheckRows } from './postCheckRows.ts'

interface PostCheckProps {
  wsId: string
  text: string
  platform?: Platform
}

/**
 * The full `Record` makes a new tone fail to compile until it has a badge and an icon.
 */
const POST_CHECK_TONES: Record<PostCheckTone, { badge: string; Icon: LucideIcon }> = {
  ok: { badge: 'bm-badge-ok', Icon: CircleCheck },
  warn: { badge: 'bm-badge-warn', Icon: TriangleAlert },
  bad: { badge: 'bm-badge-danger', Icon: CircleAlert },
}

export function PostCheck({ wsId, text, platform }: PostCheckProps) {
  const { t } = useT()
  const { error, attempt } = useAttempt()
  // Null until a check has succeeded. Text and result are set in one go, so they belong together.
  const [checked, setChecked] = useState<{ text: string; result: PostCheckResult } | null>(null)
  // After a check of "Hej", typing "Hej!" makes this true, and going back to "Hej" makes it false
  // again without another call.
  const isStale = checked !== null && checked.text !== text

  const check = () =>
    attempt(async () => {
      // `text` is the one from the render in which the button was pressed. Whatever is typed
      // during the wait makes the result stale as soon as it arrives. If the call throws, the
      // earlier result stays.
      setChecked({ text, result: await aiCheckPost({ wsId, text, platform }) })
    })

  return (
    <div className="bm-check-text">
      <div className="bm-row">
        <BusyButton
          className="bm-btn bm-btn-secondary bm-btn-small"
          icon={<ScanText size={16} aria-hidden />}
          disabled={!text.trim()}
          onClick={check}
        >
          {t(checked ? 'postCheck.again' : 'postCheck.run')}
        </BusyButton>
        {(isStale || !checked) && (
          <span className="bm-hint">{t(isStale ? 'postCheck.stale' : 'postCheck.hint')}</span>
        )}
      </div>
      {error && (
        <p className="bm-hint bm-hint-error" role="alert">
          {error}
        </p>
      )}
      {checked && (
        <ul style={{ opacity: isStale ? 0.55 : undefined }}>
          {postCheckRows(checked.result).map(({ key, verdict, tone }) => {
            const { badge, Icon } = POST_CHECK_TONES[tone]
            return (
              <li key={key} className={`bm-badge ${badge} bm-message`}>
                <Icon size={18} aria-hidden />
                <span>
                  <strong>{formatNameAndValue(t(`postCheck.label.${key}`))}</strong>
                  {t(verdict)}
                </span>
              </li>
            )
          })}
        </ul>
      )}
    </div>
  )
}
