import type { MainLanguage } from '../../shared/locales.ts'
import { standingOf } from '../standing.ts'
import { type Call, callersLanguage, refuse } from './call.ts'

const SENTENCES: Record<MainLanguage, string> = {
  en: 'This workspace is suspended, so nothing can be sent or shared right now.',
  sv: 'Arbetsytan är avstängd, så inget kan skickas eller delas just nu.',
}

/** For operations that send e-mail to addresses of a member's choice, or create links for them. */
export function refuseSuspended(call: Call, workspace: string): void {
  if (standingOf(call.records, workspace).isSuspended) refuse(SENTENCES[callersLanguage(call)])
}
