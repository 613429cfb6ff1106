import { useMemo } from 'react'
import {
  STARTER_KINDS,
  type StarterKind,
  type StarterOptions,
} from '../../../../../shared/mail/starters/buildStarter.ts'
import { formatNameAndValue } from '../../../i18n/formatNameAndValue.ts'
import { useT } from '../../../i18n/useT.ts'
import { Spinner } from '../../ui/Spinner.tsx'
import { LazyStarterThumb } from '../LazyStarterThumb.tsx'
import { STARTER_ICONS } from './starterIcons.ts'
import { buildStarterMail } from './useStarters.ts'

interface StarterGridProps {
  /** Keep the same object while nothing changes: a new one renders every thumbnail again. */
  options: StarterOptions
  /** The kind of the starter (a ready-made e-mail, such as `newsletter`) from which a draft is being created. */
  creating?: string
  /** Whether any draft is being created, also from an earlier e-mail or a template. */
  isBusy: boolean
  onChoose: (kind: StarterKind) => void
}

export function StarterGrid({ options, creating, isBusy, onChoose }: StarterGridProps) {
  const { t } = useT()
  const starters = useMemo(
    () => STARTER_KINDS.map((kind) => ({ kind, build: () => buildStarterMail(kind, options) })),
    [options],
  )
  return (
    <ul className="bm-starters">
      {starters.map(({ kind, build }) => {
        const Icon = STARTER_ICONS[kind]
        const name = t(`mail.starter.${kind}`)
        const bestFor = formatNameAndValue(t('mail.starterPicker.bestFor'), t(`mail.starterBestFor.${kind}`))
        return (
          <li key={kind}>
            <button
              type="button"
              className="bm-starter"
              aria-label={`${name}. ${bestFor}`}
              aria-disabled={isBusy || undefined}
              aria-busy={creating === kind || undefined}
              tabIndex={isBusy ? -1 : undefined}
              onClick={() => onChoose(kind)}
            >
              <span className="bm-starter-look">
                {kind === 'blank' ? (
                  <span className="bm-starter-blank">
                    <Icon size={40} aria-hidden />
                  </span>
                ) : (
                  <LazyStarterThumb build={build} />
                )}
                {creating === kind && <Spinner size={28} />}
              </span>
              <strong>
                <Icon size={16} aria-hidden /> {name}
              </strong>
              <span>{bestFor}</span>
            </button>
          </li>
        )
      })}
    </ul>
  )
}
