/*
 * Rates the size of an e-mail against two limits and draws it as a bar. The bar's full width
 * stands for the error limit, with a mark at the warning limit.
 */
import { MAIL_CHECK_LIMITS } from '../../../../../shared/mail/check/checkMail.ts'
import { intlLocale } from '../../../i18n/intlLocale.ts'
import { useT } from '../../../i18n/useT.ts'
import './SizeMeter.css'

const { htmlWarnBytes, htmlErrorBytes } = MAIL_CHECK_LIMITS

/**
 * Ordered from the highest limit down, because `find` takes the first that `bytes` reaches. A size
 * exactly at a limit already gets that level.
 */
const LEVELS = [
  { from: htmlErrorBytes, tone: 'danger', text: 'mail.size.overLimit' },
  { from: htmlWarnBytes, tone: 'warn', text: 'mail.size.nearLimit' },
  { from: 0, tone: 'ok', text: 'mail.size.ok' },
] as const

/**
 * Capped, so that a size of 1.5 times the limit fills the bar at 100% and doesn't run past its
 * end.
 */
const percentOfLimit = (bytes: number) => `${Math.min(100, Math.round((bytes / htmlErrorBytes) * 100))}%`

/** Compares the size of an e-mail with the limit above which some inboxes clip it. */
export function SizeMeter({ bytes }: { bytes: number }) {
  const { t } = useT()
  const { tone, text } = LEVELS.find(({ from }) => bytes >= from) ?? LEVELS[2]
  const digits = { minimumFractionDigits: 1, maximumFractionDigits: 1 }
  // `format` can be taken off the object, because `Intl.NumberFormat` returns it already bound to
  // its formatter.
  const { format } = new Intl.NumberFormat(intlLocale(), digits)
  // Counts 1024 bytes to a kB, so 51,200 bytes read as 50.0 in English.
  const kb = format(bytes / 1024)

  return (
    <div className={`bm-mail-size bm-mail-size-${tone}`}>
      <p>
        {t('mail.size.title')} <strong>{t('mail.size.kb', { kb })}</strong>
      </p>
      {/* biome-ignore lint/a11y/useSemanticElements: a native <meter> can't show a mark at the warning limit. */}
      <div
        className="bm-mail-size-bar"
        role="meter"
        aria-label={t('mail.size.title')}
        aria-valuenow={bytes}
        aria-valuemin={0}
        aria-valuemax={htmlErrorBytes}
        aria-valuetext={t('mail.size.kb', { kb })}
      >
        <span style={{ width: percentOfLimit(bytes) }} />
        <i
          style={{ insetInlineStart: percentOfLimit(htmlWarnBytes) }}
          title={t('mail.size.warnMark', { kb: format(htmlWarnBytes / 1024) })}
        />
      </div>
      <p className="bm-mail-size-text">{t(text, { kb })}</p>
    </div>
  )
}
