/*
 * Holds the German texts of the advisory check on a post's text: a label for each of the four
 * checks, the possible results, and the button and stale notice around them.
 */
import type { postCheck as postCheckEn } from '../../en/posts/postCheck.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The brandVoice and hook results run from 0, the weakest, to 2, the best, and brandVoice also has
 * none for a voice that is not filled in. For the yes and no results the good answer differs:
 * cta.yes is good news, while risky.yes is the warning.
 */
export const postCheck: LanguagePackTexts<typeof postCheckEn> = {
  'postCheck.again': 'Noch einmal prüfen',
  'postCheck.brandVoice.0': 'Klingt nicht nach dir oder bricht eine deiner Regeln',
  'postCheck.brandVoice.1': 'Teils richtig, teils könnte es jeder geschrieben haben',
  'postCheck.brandVoice.2': 'Klingt nach dir',
  'postCheck.brandVoice.none': 'Füll Einstellungen, Markenstimme aus, um das zu prüfen',
  'postCheck.cta.no': 'Kein klarer nächster Schritt, zum Beispiel eine Buchung oder ein Link',
  'postCheck.cta.yes': 'Sagt, was man als Nächstes tun soll',
  'postCheck.hint':
    'Schaut auf Markenstimme, erste Zeile, nächsten Schritt und riskante Versprechen. Das ist nur ein Rat.',
  'postCheck.hook.0': 'Macht wenig Lust aufs Weiterlesen',
  'postCheck.hook.1': 'Okay, aber gewöhnlich',
  'postCheck.hook.2': 'Macht Lust aufs Weiterlesen',
  'postCheck.label.brandVoice': 'Markenstimme',
  'postCheck.label.cta': 'Nächster Schritt',
  'postCheck.label.hook': 'Erste Zeile',
  'postCheck.label.riskyClaims': 'Versprechen',
  'postCheck.risky.no': 'Keine riskanten Versprechen gefunden',
  'postCheck.risky.yes': 'Verspricht vielleicht ein Ergebnis bei Gesundheit oder Geld',
  'postCheck.run': 'Text prüfen',
  'postCheck.stale': 'Der Text hat sich seit der Prüfung geändert.',
}
