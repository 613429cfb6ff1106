/*
 * Stores the approved description of the brand's voice, but only if the stored one is still the
 * one that the proposal started from. Otherwise nothing is written, and the member is told to ask
 * again.
 */
import { normalizeBrand } from '../../../../../shared/brand/brand.ts'
import { mergeRecord } from '../../../../documents/records.ts'
import { type Language, languageOf } from '../../../../language.ts'
import type { Services } from '../../../../services.ts'
import type { VoiceCard } from '../abilities/voice.ts'
import { type Approval, failure, type Outcome } from '../approve.ts'

const CHANGED: Record<Language, string> = {
  en: 'Somebody has written how you sound meanwhile. Ask me again, and I will begin from that.',
  sv: 'Någon har beskrivit hur ni låter under tiden. Fråga mig igen, så utgår jag från det.',
}

/** Keeps the proposed description of how the business writes. */
export function saveVoice({ records, clock }: Services, { workspace }: Approval, card: VoiceCard): Outcome {
  const path = `${workspace}/brand/profile`
  const { voice = '' } = normalizeBrand(records.get(path))
  // A profile without a voice counts as an empty text, so `voiceBefore` must be '' for a first
  // description.
  if (voice !== card.voiceBefore) return failure(CHANGED[languageOf(records, workspace)])
  const saved = { voice: card.lines.join('\n'), updatedAt: new Date(clock.now()) }
  return { card: {}, writes: [mergeRecord(path, saved)] }
}
