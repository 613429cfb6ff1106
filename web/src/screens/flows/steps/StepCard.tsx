import { ArrowDown, ArrowUp, Trash2 } from 'lucide-react'
import { useT } from '../../../i18n/useT.ts'
import { stepName } from './JumpTargetSelect.tsx'
import { StepEditor } from './StepEditor.tsx'
import type { AnyStepEditorProps } from './stepProps.ts'

interface StepCardProps extends AnyStepEditorProps {
  onMove: (by: number) => void
  onRemove: () => void
}

export function StepCard({ onMove, onRemove, ...editor }: StepCardProps) {
  const { t } = useT()
  const { step, steps, self } = editor
  const name = stepName(step, self, t)

  const tool = 'bm-btn bm-btn-ghost bm-btn-icon bm-btn-small'
  return (
    <li>
      <fieldset className="bm-flow-step bm-stack" aria-label={name}>
        <div className="bm-flow-step-head">
          <span className="bm-badge bm-badge-accent">{t('flows.adv.stepN', { n: self + 1 })}</span>
          <strong>{t(`flows.adv.type.${step.type}`)}</strong>
          <button
            type="button"
            className={tool}
            aria-label={`${t('flows.adv.up')}: ${name}`}
            disabled={self === 0}
            onClick={() => onMove(-1)}
          >
            <ArrowUp size={18} aria-hidden />
          </button>
          <button
            type="button"
            className={tool}
            aria-label={`${t('flows.adv.down')}: ${name}`}
            disabled={self === steps.length - 1}
            onClick={() => onMove(1)}
          >
            <ArrowDown size={18} aria-hidden />
          </button>
          <button
            type="button"
            className={tool}
            aria-label={`${t('flows.adv.remove')}: ${name}`}
            onClick={onRemove}
          >
            <Trash2 size={18} aria-hidden />
          </button>
        </div>
        <StepEditor {...editor} />
      </fieldset>
    </li>
  )
}
