import { type Language, languageOf } from '../language.ts'
import { standingOf } from '../standing.ts'
import { type Call, refuse } from './call.ts'

const SENTENCES: Record<Language, string> = {
  en: 'This workspace is suspended, so nothing can be sent right now.',
  sv: 'Arbetsytan är avstängd, så inget kan skickas just nu.',
}

/** For what sends mail to whomever a member names. */
export function refuseSuspended({ records, caller }: Call, workspace: string): void {
  if (standingOf(records, workspace).isSuspended)
    refuse(SENTENCES[languageOf(records, `users/${caller?.uid}`)])
}
