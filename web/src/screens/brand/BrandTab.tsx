import { LookPart } from './look/LookPart.tsx'
import { VoicePart } from './voice/VoicePart.tsx'

interface BrandTabProps {
  part?: 'look' | 'voice'
}

/** How the business looks, or how it sounds. */
export function BrandTab({ part = 'voice' }: BrandTabProps) {
  return part === 'look' ? <LookPart /> : <VoicePart />
}
