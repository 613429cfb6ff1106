/*
 * French wording for sign-up forms, covering the thank-you gift, the welcome mail and the notice
 * that published landing pages keep the old form until they are updated.
 */
import type { mailForms as mailFormsEn } from '../../en/mail/mailForms.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Welcome keys on, off and paused name a state (Actif), while switchOn and switchOff name an
 * action (Activer). Texts with a straight apostrophe sit in double quotes, since it would end a
 * single-quoted string.
 */
export const mailForms: LanguagePackTexts<typeof mailFormsEn> = {
  'email.forms.onPages':
    'Une page d’atterrissage garde les champs et le bouton du formulaire tels qu’ils étaient à sa publication. Après une modification, mettez la page à jour :',
  'email.forms.field.reward': 'Cadeau de remerciement',
  'email.forms.field.rewardHint':
    "Facultatif : un code de réduction, par exemple. Il s'affiche une fois l'inscription confirmée, jamais avant. Il est aussi repris dans l'e-mail de bienvenue quand vous le rédigez.",
  'email.forms.welcome.title': 'E-mail de bienvenue',
  'email.forms.welcome.on': 'Actif',
  'email.forms.welcome.off': 'Inactif',
  'email.forms.welcome.paused': 'En pause',
  'email.forms.welcome.text': "Un e-mail qui part tout seul quand quelqu'un confirme avec ce formulaire.",
  'email.forms.welcome.write': 'Rédiger un e-mail de bienvenue',
  'email.forms.welcome.edit': "Modifier l'e-mail de bienvenue",
  'email.forms.welcome.open': 'Voir ce que ça donne',
  'email.forms.welcome.switchOn': 'Activer',
  'email.forms.welcome.switchOff': 'Désactiver',
}
