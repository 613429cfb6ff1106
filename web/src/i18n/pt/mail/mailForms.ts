/*
 * Covers the Portuguese texts for sign-up forms in the mail area: the notice about published
 * landing pages, the thank-you gift and the welcome mail with its states and actions. Its keys
 * start with email.forms rather than with the name of the constant, so search by key when tracing
 * a text.
 */
import type { mailForms as mailFormsEn } from '../../en/mail/mailForms.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The onPages text ends in a colon because something is meant to follow it. For the welcome mail,
 * on and off are states ("Ativo", "Desativado"), while switchOn and switchOff are commands
 * ("Ativar", "Desativar"); exchanging them would make a button read like a status. The reward hint
 * promises that the gift appears only after confirmation.
 */
export const mailForms: LanguagePackTexts<typeof mailFormsEn> = {
  'email.forms.onPages':
    'Uma página de destino mantém os campos e o botão do formulário como estavam quando você a publicou. Depois de uma alteração, publique de novo:',
  'email.forms.field.reward': 'Presente de agradecimento',
  'email.forms.field.rewardHint':
    'Opcional. Por exemplo, um código de desconto. As pessoas só veem depois de confirmar, nunca antes. Ele também entra no e-mail de boas-vindas quando você escrever um.',
  'email.forms.welcome.title': 'E-mail de boas-vindas',
  'email.forms.welcome.on': 'Ativo',
  'email.forms.welcome.off': 'Desativado',
  'email.forms.welcome.paused': 'Pausado',
  'email.forms.welcome.text': 'Um e-mail que sai sozinho quando alguém confirma por este formulário.',
  'email.forms.welcome.write': 'Escrever um e-mail de boas-vindas',
  'email.forms.welcome.edit': 'Editar o e-mail de boas-vindas',
  'email.forms.welcome.open': 'Ver como está indo',
  'email.forms.welcome.switchOn': 'Ativar',
  'email.forms.welcome.switchOff': 'Desativar',
}
