/*
 * Shows when a diploma or certificate was issued, with one link to view it and one for LinkedIn.
 * Both kinds share the same data, and `isCertificate` changes only the wording.
 */
import type { Diploma } from '../../../../../shared/account/academy/progress.ts'
import { OutboundLink } from '../../../components/ui/OutboundLink.tsx'
import { diplomaUrl, linkedInCertificationUrl } from '../../../data/account/academy.ts'
import { intlLocale } from '../../../i18n/intlLocale.ts'
import { useT } from '../../../i18n/useT.ts'

const LINK_CLASS = 'bm-btn bm-btn-secondary bm-btn-small'

interface DiplomaLinksProps {
  diploma: Diploma
  isCertificate?: boolean
}

export function DiplomaLinks({ diploma, isCertificate = false }: DiplomaLinksProps) {
  const { t } = useT()
  // Empty if the day can't be read. The date line is then left out, while the links stay.
  const date = formatDay(diploma.issuedOn)
  return (
    <>
      {date && (
        <p className="bm-academy-held">
          {t(isCertificate ? 'academy.certificateOn' : 'academy.diplomaOn', { date })}
        </p>
      )}
      <div className="bm-row">
        <OutboundLink className={LINK_CLASS} href={diplomaUrl(diploma.id)}>
          {t(isCertificate ? 'academy.viewCertificate' : 'academy.viewDiploma')}
        </OutboundLink>
        <OutboundLink className={LINK_CLASS} href={linkedInCertificationUrl(diploma)}>
          {t('academy.linkedIn')}
        </OutboundLink>
      </div>
    </>
  )
}

/** In UTC, so that the date is the same in every time zone. */
function formatDay(day: string): string {
  const noon = new Date(`${day}T12:00:00Z`)
  // Formatting an invalid date would put the words "Invalid Date" on the page, so the caller gets
  // an empty string instead.
  if (Number.isNaN(noon.getTime())) return ''
  return noon.toLocaleDateString(intlLocale(), {
    day: 'numeric',
    month: 'long',
    year: 'numeric',
    timeZone: 'UTC',
  })
}
