/*
 * Gives the Spanish texts for extras on a signup form: the thank-you gift, the welcome email and
 * the reminder to republish landing pages. The welcome email has three states, on, off and paused,
 * next to the labels for writing, editing, viewing and switching it.
 */
import type { mailForms as mailFormsEn } from '../../en/mail/mailForms.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * 'email.forms.onPages' ends in a colon because the affected pages are meant to follow it. The
 * reward hint promises that the gift shows only after confirmation, so showing it earlier would
 * make this text false.
 */
export const mailForms: LanguagePackTexts<typeof mailFormsEn> = {
  'email.forms.onPages':
    'Una página de destino conserva los campos y el botón del formulario tal como estaban cuando la publicaste. Después de un cambio, vuelve a publicar:',
  'email.forms.field.reward': 'Regalo de agradecimiento',
  'email.forms.field.rewardHint':
    'Opcional: un código de descuento, por ejemplo. Se ve después de confirmar, nunca antes. También aparece en el correo de bienvenida cuando lo escribas.',
  'email.forms.welcome.title': 'Correo de bienvenida',
  'email.forms.welcome.on': 'Activo',
  'email.forms.welcome.off': 'Desactivado',
  'email.forms.welcome.paused': 'En pausa',
  'email.forms.welcome.text': 'Un correo que sale solo cuando alguien confirma con este formulario.',
  'email.forms.welcome.write': 'Escribir un correo de bienvenida',
  'email.forms.welcome.edit': 'Editar el correo de bienvenida',
  'email.forms.welcome.open': 'Ver cómo va',
  'email.forms.welcome.switchOn': 'Activar',
  'email.forms.welcome.switchOff': 'Desactivar',
}
