/*
 * Proposes a description of the brand voice as a card, and saves it once the card is approved. The
 * card carries the voice that was stored when it was made, and saving compares this with the voice
 * stored now, so that an approval can't overwrite what somebody wrote in between.
 */
import type { MainLanguage } from '../../../../shared/locales.ts'
import type { ActionCard } from '../../../../shared/manager/agent.ts'
import { brandPath } from '../../../brandRecord.ts'
import { mergeRecord, newId } from '../../../documents/records.ts'
import { mainLanguageOf } from '../../../language.ts'
import type { Services } from '../../../services.ts'
import type { Approval, Outcome } from './approval.ts'
import { readBrand } from './readRecords.ts'
import type { Task } from './task.ts'

interface VoiceCard extends ActionCard {
  /**
   * The saved description of the brand voice when the card was made. If it has changed since, the card can't be
   * approved.
   */
  voiceBefore?: string
}

const TEXTS: Record<MainLanguage, Pick<ActionCard, 'title' | 'confirm'>> = {
  en: { title: 'How we sound', confirm: 'Keep this' },
  sv: { title: 'Så låter vi', confirm: 'Behåll det här' },
}

export function buildVoiceCard(task: Task, description: string): VoiceCard {
  // A brand without a voice counts as an empty one, here and in `saveVoice`. Both defaults must
  // stay alike, or the first voice of a brand could never be saved.
  const { voice: voiceBefore = '' } = readBrand(task)
  return {
    id: newId(),
    kind: 'text',
    ...TEXTS[task.lang],
    lines: [description],
    status: 'pending',
    link: { screen: 'brand' },
    voiceBefore,
  }
}

const CHANGED_MEANWHILE: Record<MainLanguage, string> = {
  en: 'Somebody has written how you sound meanwhile. Ask me again, and I will begin from that.',
  sv: 'Någon har beskrivit hur ni låter under tiden. Fråga mig igen, så utgår jag från det.',
}

export function saveVoice({ records, clock }: Services, { workspace }: Approval, card: VoiceCard): Outcome {
  const path = brandPath(workspace)
  const { voice = '' } = records.readOrEmpty('brand', path)
  // A card that lacks `voiceBefore` is refused too, because `voice` falls back to an empty string
  // and never to undefined.
  if (voice !== card.voiceBefore) return { error: CHANGED_MEANWHILE[mainLanguageOf(records, workspace)] }
  const saved = { voice: card.lines.join('\n'), updatedAt: new Date(clock.now()) }
  return { writes: [mergeRecord(path, saved)] }
}
