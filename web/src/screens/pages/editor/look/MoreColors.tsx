/*
 * Offers the colours that a theme normally works out by itself: box, text on buttons, and links.
 * Each field displays the resolved colour, whether automatic or chosen, while the raw `theme`
 * decides if it counts as overridden. Choosing a colour stores the override through `change`, and
 * resetting removes it. The open state belongs to the parent.
 */
import { type PageTheme, resolveTheme } from '../../../../../../shared/pages/document/pageTheme.ts'
import { Fold } from '../../../../components/ui/Fold.tsx'
import { useT } from '../../../../i18n/useT.ts'
import { HexColorField } from './HexColorField.tsx'

interface MoreColorsProps {
  theme: PageTheme
  isOpen: boolean
  onToggle: (isOpen: boolean) => void
  isButtonUnreadable: boolean
  canEdit: boolean
  /**
   * A reset relies on keys being merged even when their value is undefined: `{ box: undefined }`
   * has to overwrite the old box. `onAccent` is different, as its automatic state is the word
   * 'auto'.
   */
  change: (fields: Partial<PageTheme>) => void
}

export function MoreColors(props: MoreColorsProps) {
  const { theme, isOpen, onToggle, isButtonUnreadable, canEdit, change } = props
  const { t } = useT()
  const { surface, onAccent, link } = resolveTheme(theme)
  return (
    <Fold title={t('pages.look.more')} isOpen={isOpen} onToggle={onToggle}>
      <div className="bm-page-colors">
        <HexColorField
          label={t('pages.look.box')}
          hint={t('pages.look.boxHint')}
          value={surface}
          disabled={!canEdit}
          onChange={(box) => change({ box })}
          override={{ isSet: theme.box !== undefined, onReset: () => change({ box: undefined }) }}
        />
        <HexColorField
          label={t('pages.look.onAccent')}
          warning={isButtonUnreadable && t('pages.look.onAccentContrast')}
          value={onAccent}
          disabled={!canEdit}
          onChange={(color) => change({ onAccent: color })}
          override={{ isSet: theme.onAccent !== 'auto', onReset: () => change({ onAccent: 'auto' }) }}
        />
        <HexColorField
          label={t('pages.look.link')}
          hint={t('pages.look.linkHint')}
          value={link}
          disabled={!canEdit}
          onChange={(color) => change({ link: color })}
          override={{ isSet: theme.link !== undefined, onReset: () => change({ link: undefined }) }}
        />
      </div>
    </Fold>
  )
}
