/*
 * Holds the German texts for dictating a post: the recording controls, the progress line and one
 * message for each error key.
 */
import type { dictate as dictateEn } from '../../en/posts/dictate.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The recording line takes both {elapsed} and {max}, but the start hint spells out three minutes
 * as a word. A new limit therefore needs an edit here, and the number test, which sees digits
 * only, will not ask for it.
 */
export const dictate: LanguagePackTexts<typeof dictateEn> = {
  'dictate.cancel': 'Aufnahme abbrechen',
  'dictate.error.mic-denied':
    'Brindlemark darf das Mikrofon nicht nutzen. Erlaube es in den Einstellungen des Browsers oder des Handys und versuch es noch einmal.',
  'dictate.error.mic-failed': 'Die Aufnahme ist fehlgeschlagen. Versuch es noch einmal.',
  'dictate.error.mic-missing': 'Es wurde kein Mikrofon gefunden.',
  'dictate.error.too-short': 'Die Aufnahme war zu kurz. Sprich ein bisschen länger.',
  'dictate.error.unsupported':
    'Dieser Browser kann keinen Ton aufnehmen. Öffne Brindlemark in einem normalen Browser wie Safari oder Chrome, nicht in der Instagram- oder Facebook-App, oder tippe den Text ein.',
  'dictate.recording': 'Aufnahme {elapsed} von {max}',
  'dictate.sending': 'Wird aufgeschrieben',
  'dictate.start': 'Diktieren',
  'dictate.startTitle':
    'Sprich, statt zu tippen, bis zu drei Minuten lang. Der Text landet im Feld, wo du ihn ändern kannst.',
  'dictate.stop': 'Stoppen und aufschreiben',
}
