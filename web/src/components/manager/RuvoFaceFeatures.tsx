/*
 * Draws the eyes, brows and mouth of a face for one mood, in the 64 by 64 coordinates of the SVG
 * around it. The paths inherit their stroke from the outer group. For the mood "done", a single
 * path with closed eyes and a smile replaces `Eyes`.
 */
import type { FaceMood } from './faces.ts'

const FACE_FEATURE_COLOUR = '#0f2a3a'

interface RuvoFaceFeaturesProps {
  mood: FaceMood
}

export function RuvoFaceFeatures({ mood }: RuvoFaceFeaturesProps) {
  return (
    <g
      fill="none"
      stroke={FACE_FEATURE_COLOUR}
      strokeWidth="3.4"
      strokeLinecap="round"
      transform={mood === 'waiting' ? 'rotate(-7 32 32)' : undefined}
    >
      {mood === 'done' ? (
        <path d="M17 30 Q22.5 23 28 30M36 30 Q41.5 23 47 30M21 38 Q32 50 43 38" />
      ) : (
        <Eyes mood={mood} />
      )}
      {mood === 'idle' && <path d="M24 39 Q32 46.5 40 39" />}
      {mood === 'thinking' && (
        <>
          <path d="M39 15 Q44 12 49 15.5" strokeWidth="2.6" />
          <path d="M28 42 L38 40.5" />
        </>
      )}
      {mood === 'waiting' && (
        <>
          <path d="M17.5 17.5 Q23 14 28.5 17.5M35.5 17.5 Q41 14 46.5 17.5" strokeWidth="2.6" />
          <path d="M25 40 Q32 45.5 39 40" />
        </>
      )}
    </g>
  )
}

function Eyes({ mood }: RuvoFaceFeaturesProps) {
  // These are radii, so the eyes measure 8.6 by 11.2 units, or 10 by 13.2 while the face is
  // waiting.
  const [rx, ry] = mood === 'waiting' ? [5, 6.6] : [4.3, 5.6]
  // The inherited stroke is turned off, as it would make the eyes larger.
  return (
    <g transform={mood === 'thinking' ? 'translate(2.5 -3)' : undefined} stroke="none">
      <g className="bm-ruvo-eyes">
        <g fill={FACE_FEATURE_COLOUR}>
          <ellipse cx="23" cy="29" rx={rx} ry={ry} />
          <ellipse cx="41" cy="29" rx={rx} ry={ry} />
        </g>
        <g fill="#fff">
          <circle cx="24.6" cy="26.4" r="1.5" />
          <circle cx="42.6" cy="26.4" r="1.5" />
        </g>
      </g>
    </g>
  )
}
