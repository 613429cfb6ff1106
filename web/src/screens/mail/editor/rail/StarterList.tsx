/*
 * Offers the built-in starters, each built with the brand of the workspace when it is chosen. The
 * building happens inside the function given to `onReplace`, so it begins only after any first
 * confirmation. A notice from the build is held back until the replacement is known to have
 * happened.
 */
import { STARTER_KINDS, type StarterKind } from '../../../../../../shared/mail/starters/buildStarter.ts'
import { STARTER_ICONS } from '../../../../components/mail/starterPicker/starterIcons.ts'
import { useStarters } from '../../../../components/mail/starterPicker/useStarters.ts'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { useBrand } from '../../../../data/brand/brand.ts'
import { useT } from '../../../../i18n/useT.ts'
import type { Replace } from './useReplacement.ts'

interface StarterListProps {
  wsId: string
  onReplace: Replace
  onNotice: (word: 'logoFailed') => void
}

export function StarterList({ wsId, onReplace, onNotice }: StarterListProps) {
  const { t } = useT()
  const { profile, kit, loading } = useBrand(wsId)
  const { build } = useStarters(wsId, { profile, kit })

  async function applyStarter(kind: StarterKind) {
    // Filled in by the function below, which doesn't run if the member declines at once. It then
    // stays undefined.
    let notice: 'logoFailed' | undefined
    const isReplaced = await onReplace(async () => {
      const starter = await build(kind)
      notice = starter.notice
      return starter.content
    })
    // The build may have finished and the replacement still been refused, for example because
    // another template was chosen meanwhile. A notice about the logo would then concern content
    // that nobody sees.
    if (isReplaced && notice) onNotice(notice)
  }

  return (
    <section>
      <h3>{t('mail.rail.starters')}</h3>
      <ul className="bm-mail-rail-list">
        {STARTER_KINDS.map((kind) => {
          const Icon = STARTER_ICONS[kind]
          return (
            <li key={kind}>
              <BusyButton
                className="bm-menu-item"
                icon={<Icon size={18} aria-hidden />}
                // Until the brand is loaded, the e-mail would get the wrong colours and no logo.
                disabled={loading}
                onClick={() => applyStarter(kind)}
              >
                {t(`mail.starter.${kind}`)}
              </BusyButton>
            </li>
          )
        })}
      </ul>
    </section>
  )
}
