import { useState } from 'react'
import type { FaceGesture, FaceMood } from './faces.ts'
import { RuvoFace } from './RuvoFace.tsx'

interface GesturingFaceProps {
  face?: string
  mood?: FaceMood
  gesture?: FaceGesture
  size?: number
}

/** Nods or shakes only when something finishes while the person watches. */
export function GesturingFace({ gesture = '', size = 28, ...others }: GesturingFaceProps) {
  const [first] = useState(gesture)
  return <RuvoFace {...others} size={size} gesture={gesture === first ? '' : gesture} />
}
