import { useState } from 'react'
import type { FaceGesture, FaceMood } from './faces.ts'
import { RuvoFace } from './RuvoFace.tsx'

interface GesturingFaceProps {
  face?: string
  mood?: FaceMood
  gesture?: FaceGesture
  size?: number
}

/** The agent's face. It nods or shakes only if `gesture` changes after the first render, not for old messages. */
export function GesturingFace({ gesture = '', size = 28, ...props }: GesturingFaceProps) {
  const [initialGesture] = useState(gesture)
  return <RuvoFace {...props} size={size} gesture={gesture === initialGesture ? '' : gesture} />
}
