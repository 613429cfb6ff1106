/*
 * Supplies the German texts for two parts of a signup form: the thank-you gift and the welcome
 * email that goes out once someone confirms. They are fixed strings without placeholders, checked
 * against the English pack's type.
 */
import type { mailForms as mailFormsEn } from '../../en/mail/mailForms.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The reward hint makes a promise about order: the gift appears after confirmation, never before.
 * The onPages text ends in a colon because it introduces whatever is shown after it, so keep that
 * ending when rewording.
 */
export const mailForms: LanguagePackTexts<typeof mailFormsEn> = {
  'email.forms.onPages':
    'Eine Landingpage behält die Felder und den Button des Formulars so, wie sie beim Veröffentlichen waren. Nach einer Änderung neu veröffentlichen:',
  'email.forms.field.reward': 'Geschenk als Dankeschön',
  'email.forms.field.rewardHint':
    'Optional, zum Beispiel ein Rabattcode. Er wird erst nach der Bestätigung angezeigt, nie vorher. In die Willkommensmail kommt er auch, wenn du sie schreibst.',
  'email.forms.welcome.title': 'Willkommensmail',
  'email.forms.welcome.on': 'An',
  'email.forms.welcome.off': 'Aus',
  'email.forms.welcome.paused': 'Pausiert',
  'email.forms.welcome.text':
    'Eine E-Mail, die von selbst rausgeht, wenn jemand über dieses Formular bestätigt.',
  'email.forms.welcome.write': 'Willkommensmail schreiben',
  'email.forms.welcome.edit': 'Willkommensmail bearbeiten',
  'email.forms.welcome.open': 'Ansehen, wie es läuft',
  'email.forms.welcome.switchOn': 'Einschalten',
  'email.forms.welcome.switchOff': 'Ausschalten',
}
