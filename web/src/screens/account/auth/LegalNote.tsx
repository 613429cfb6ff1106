/*
 * Renders one line of agreement text followed by links to the privacy and terms pages, both built
 * from the same `PRODUCT_SITE` base.
 */
import { OutboundLink } from '../../../components/ui/OutboundLink.tsx'
import { PRODUCT_SITE } from '../../../config.ts'
import { useT } from '../../../i18n/useT.ts'

export function LegalNote() {
  const { t } = useT()
  return (
    <p className="bm-small bm-muted">
      {t('auth.agree')} <OutboundLink href={`${PRODUCT_SITE}/privacy`}>{t('auth.privacy')}</OutboundLink>
      {' · '}
      <OutboundLink href={`${PRODUCT_SITE}/terms`}>{t('auth.terms')}</OutboundLink>
    </p>
  )
}
