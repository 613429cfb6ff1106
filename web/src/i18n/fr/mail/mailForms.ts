import type { mailForms as mailFormsEn } from '../../en/mail/mailForms.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

export const mailForms: LanguagePackTexts<typeof mailFormsEn> = {
  'email.forms.field.reward': 'Cadeau de remerciement',
  'email.forms.field.rewardHint':
    "Facultatif : un code de réduction, par exemple. Il s'affiche une fois l'inscription confirmée, jamais avant. Il est aussi repris dans l'e-mail de bienvenue quand vous le rédigez.",
  'email.forms.welcome.title': 'E-mail de bienvenue',
  'email.forms.welcome.on': 'Actif',
  'email.forms.welcome.off': 'Inactif',
  'email.forms.welcome.paused': 'En pause',
  'email.forms.welcome.text': "Part tout seul dès que quelqu'un a confirmé.",
  'email.forms.welcome.also': 'Les personnes qui confirment ici rejoignent aussi :',
  'email.forms.welcome.textWithin':
    "Part tout seul une fois que quelqu'un a confirmé, aux heures autorisées.",
  'email.forms.welcome.textWait': 'Part tout seul {wait} après la confirmation.',
  'email.forms.welcome.textWaitWithin':
    'Part tout seul {wait} après la confirmation, ou à la prochaine heure autorisée.',
  'email.forms.welcome.write': 'Rédiger un e-mail de bienvenue',
  'email.forms.welcome.edit': "Modifier l'e-mail de bienvenue",
  'email.forms.welcome.open': 'Voir ce que ça donne',
  'email.forms.welcome.switchOn': 'Activer',
  'email.forms.welcome.switchOff': 'Désactiver',
}
