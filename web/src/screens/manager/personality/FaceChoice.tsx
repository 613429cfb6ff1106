/*
 * Offers the manager's faces as a group of radio buttons. It holds no choice of its own: the
 * checked face follows value, and a click only reports the face through onChange.
 */
import { useId } from 'react'
import { MANAGER_FACES, type ManagerFace } from '../../../components/manager/faces.ts'
import { RuvoFace } from '../../../components/manager/RuvoFace.tsx'
import { useT } from '../../../i18n/useT.ts'
import './FaceChoice.css'

interface FaceChoiceProps {
  value: ManagerFace
  onChange: (face: ManagerFace) => void
}

export function FaceChoice({ value, onChange }: FaceChoiceProps) {
  const { t } = useT()
  // Serves three purposes: it labels the group, forms the id of the hint, and names the radio
  // buttons, which makes them one exclusive set.
  const id = useId()
  return (
    <div className="bm-field" role="radiogroup" aria-labelledby={id} aria-describedby={`${id}-hint`}>
      <span id={id} className="bm-label">
        {t('manager.soul.face')}
      </span>
      <div className="bm-choices">
        {MANAGER_FACES.map((face) => (
          <label key={face} className="bm-choice bm-face-choice">
            <input type="radio" name={id} checked={face === value} onChange={() => onChange(face)} />
            <RuvoFace face={face} size={48} />
            {t(`manager.soul.face.${face}`)}
          </label>
        ))}
      </div>
      <p id={`${id}-hint`} className="bm-hint">
        {t('manager.soul.faceHint')}
      </p>
    </div>
  )
}
