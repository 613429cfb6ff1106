import { useState } from 'react'
import type { FaceGesture, FaceMood } from './faces.ts'
import { RuvoFace } from './RuvoFace.tsx'

interface GesturingFaceProps {
  face?: string
  mood?: FaceMood
  gesture?: FaceGesture
  size?: number
}

/** The face nods or shakes only if `gesture` changes after the first render. Faces beside old messages stay still. */
export function GesturingFace({ gesture = '', size = 28, ...props }: GesturingFaceProps) {
  const [initialGesture] = useState(gesture)
  return <RuvoFace {...props} size={size} gesture={gesture === initialGesture ? '' : gesture} />
}
