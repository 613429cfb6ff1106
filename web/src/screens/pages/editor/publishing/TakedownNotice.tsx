/*
 * Tells the members that their page has been taken down, when and why, and whom to write to. The
 * reason comes from a fixed table, chosen by locale and by the normalized code; date, personal
 * note, links and the remark on automatic takedowns appear only if the record has them.
 */
import type { PageRecord } from '../../../../../../shared/pages/document/pageRecord.ts'
import { normalizeTakedownCode } from '../../../../../../shared/pages/takedown.ts'
import { TAKEDOWN_REASONS } from '../../../../../../shared/pages/takedownReasons.ts'
import { config } from '../../../../config.ts'
import { intlLocale } from '../../../../i18n/intlLocale.ts'
import { useT } from '../../../../i18n/useT.ts'

export function TakedownNotice({ page }: { page: PageRecord }) {
  const { t } = useT()
  const { takenDownAt, takenDownReason, takenDownLinks, takenDownBy } = page
  // Stays undefined without a takedown date, which drops the whole line instead of printing a gap.
  // The links further down are shown as plain text, not as something to click.
  const date = takenDownAt?.toLocaleDateString(intlLocale(), { dateStyle: 'long' })
  return (
    <section className="bm-card bm-page-down" role="alert">
      <strong>{t('pages.takedown.title')}</strong>
      {date && <p>{t('pages.takedown.when', { date })}</p>}
      <p>{TAKEDOWN_REASONS[intlLocale()][normalizeTakedownCode(page.takenDownCode)]}</p>
      {takenDownReason && <p>{t('pages.takedown.note', { note: takenDownReason })}</p>}
      {takenDownLinks.length > 0 && (
        <>
          <p>{t('pages.takedown.links')}</p>
          <ul>
            {takenDownLinks.map((link) => (
              <li key={link}>{link}</li>
            ))}
          </ul>
        </>
      )}
      {takenDownBy === 'auto' && <p className="bm-muted">{t('pages.takedown.auto')}</p>}
      <p>{t('pages.takedown.next', { email: config.supportEmail })}</p>
    </section>
  )
}
