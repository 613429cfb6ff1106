/*
 * Shows either the look or the voice of the brand, by default the voice.
 */
import { LookPart } from './look/LookPart.tsx'
import { VoicePart } from './voice/VoicePart.tsx'

interface BrandTabProps {
  part?: 'look' | 'voice'
}

export function BrandTab({ part = 'voice' }: BrandTabProps) {
  return part === 'look' ? <LookPart /> : <VoicePart />
}
