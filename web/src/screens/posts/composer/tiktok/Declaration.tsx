/*
 * Shows the declaration that goes with a TikTok post, in a separate wording for branded content,
 * with links to the policies set into the translated sentence.
 */
import { OutboundLink } from '../../../../components/ui/OutboundLink.tsx'
import { config } from '../../../../config.ts'
import { useT } from '../../../../i18n/useT.ts'
import { fillPlaceholders } from '../../../../utils/fillPlaceholders.ts'

interface DeclarationProps {
  isBranded: boolean
}

export function Declaration({ isBranded }: DeclarationProps) {
  const { t } = useT()
  const text = t(isBranded ? 'composer.tiktok.declarationBranded' : 'composer.tiktok.declaration')
  // The keys are the placeholder names in the text. Filling them with elements lets each
  // translation put the links where its grammar needs them.
  const links = {
    music: <OutboundLink href={config.TIKTOK_MUSIC_POLICY_URL}>{t('composer.tiktok.music')}</OutboundLink>,
    policy: (
      <OutboundLink href={config.TIKTOK_BRANDED_POLICY_URL}>
        {t('composer.tiktok.brandedPolicy')}
      </OutboundLink>
    ),
  }
  return <p className="bm-small">{fillPlaceholders(text, links)}</p>
}
