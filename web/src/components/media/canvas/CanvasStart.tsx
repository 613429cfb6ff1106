/*
 * Shows the first screen of a new design, where the user picks a page size. Each size is a button
 * with a small preview in the right proportions, and `onPick` passes the choice on. A further
 * button starts with a photo and fixes the size to 4x5.
 */
import { Image } from 'lucide-react'
import {
  CANVAS_SIZES,
  CANVAS_START_SIZES,
  type CanvasSize,
} from '../../../../../shared/media/canvas/sizes.ts'
import { useT } from '../../../i18n/useT.ts'
import './CanvasStart.css'

interface CanvasStartProps {
  /** `withPhoto` opens the media library next, to choose a photo. */
  onPick: (size: CanvasSize, withPhoto?: 'photo') => void
}

export function CanvasStart({ onPick }: CanvasStartProps) {
  const { t } = useT()
  return (
    <div className="bm-canvas-start">
      <h3>{t('canvas.startTitle')}</h3>
      <p className="bm-secondary">{t('canvas.startHint')}</p>
      <ul className="bm-canvas-start-sizes">
        {CANVAS_START_SIZES.map((key) => {
          const { width, height } = CANVAS_SIZES[key]
          // The preview is 150 px high, unless that makes it wider than 170 px; the aspect ratio
          // then lowers the height. A 4:5 page gives 120 px of width, while 16:9 would give 267,
          // so it gets 170 and is about 96 px high.
          const box = {
            width: Math.min(Math.round((150 * width) / height), 170),
            aspectRatio: width / height,
          }
          return (
            <li key={key}>
              <button type="button" className="bm-canvas-start-size" onClick={() => onPick(key)}>
                <span className="bm-canvas-start-box">
                  <span style={box}>
                    {width} × {height}
                  </span>
                </span>
                <strong>{t(`canvas.size.${key}`)}</strong>
                <span className="bm-hint">{t(`canvas.startFor.${key}`)}</span>
              </button>
            </li>
          )
        })}
      </ul>
      <button type="button" className="bm-btn bm-btn-secondary" onClick={() => onPick('4x5', 'photo')}>
        <Image size={18} aria-hidden />
        {t('canvas.startPhoto')}
      </button>
    </div>
  )
}
