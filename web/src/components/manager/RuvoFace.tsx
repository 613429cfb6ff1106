/*
 * Draws the agent's face as an SVG: a shaded sun or stone, with the features for its mood on top.
 * The kind of face picks the colours, outline and offset. The gesture sets a class on a group of
 * its own, inside the one that shifts the stone's features, so a CSS transform for the gesture
 * can't replace that shift.
 */
import { useId } from 'react'
import { FACE_COLOURS, type FaceGesture, type FaceMood, toManagerFace } from './faces.ts'
import { RuvoFaceFeatures } from './RuvoFaceFeatures.tsx'
import './RuvoFace.css'

interface RuvoFaceProps {
  /** "sun" or "stone". Anything else shows the sun. */
  face?: string
  mood?: FaceMood
  gesture?: FaceGesture
  size?: number
  animate?: boolean
  /** The accessible name. Needed if no text beside the face says the same. */
  title?: string
  className?: string
}

const STONE_OUTLINE = 'M4 37 C2 20 18 8 34 9 C52 10 62 23 59 39 C56 54 41 58 31 58 C16 57 5 50 4 37 Z'

/** "Ruvo" is the default name of the AI agent. */
export function RuvoFace({
  face,
  mood = 'idle',
  gesture = '',
  size = 24,
  animate = false,
  title,
  className = '',
}: RuvoFaceProps) {
  // Ids are shared by the whole page, so each face needs its own. With the same id, a stone could
  // get the colours of a sun that comes before it.
  const gradient = `ruvo-${useId()}`
  const kind = toManagerFace(face)
  const [light, mid, dark] = FACE_COLOURS[kind]
  // The mood becomes a class only if `animate` is set. The features show the mood in either case.
  const classes = ['bm-ruvo', animate && `bm-ruvo-live bm-ruvo-${mood}`, className].filter(Boolean).join(' ')
  // A face without a title is hidden from screen readers.
  const ariaProps = title ? ({ role: 'img', 'aria-label': title } as const) : { 'aria-hidden': true }
  return (
    <svg className={classes} width={size} height={size} viewBox="0 0 64 64" focusable="false" {...ariaProps}>
      <radialGradient id={gradient} cx="36%" cy="30%" r="78%">
        <stop offset="0" stopColor={light} />
        <stop offset="0.55" stopColor={mid} />
        <stop offset="1" stopColor={dark} />
      </radialGradient>
      {kind === 'sun' ? (
        <circle cx="32" cy="32" r="30" fill={`url(#${gradient})`} />
      ) : (
        <path d={STONE_OUTLINE} fill={`url(#${gradient})`} />
      )}
      <g transform={kind === 'stone' ? 'translate(0.5 2)' : undefined}>
        <g className={gesture ? `bm-ruvo-${gesture}` : undefined}>
          <RuvoFaceFeatures mood={mood} />
        </g>
      </g>
    </svg>
  )
}
