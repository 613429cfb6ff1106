import { LookPart } from './look/LookPart.tsx'
import { VoicePart } from './voice/VoicePart.tsx'

interface BrandTabProps {
  part?: 'look' | 'voice'
}

/** The settings tab for the brand's colours, logo and font, or for its tone of voice. */
export function BrandTab({ part = 'voice' }: BrandTabProps) {
  return part === 'look' ? <LookPart /> : <VoicePart />
}
