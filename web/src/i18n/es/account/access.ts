/*
 * Spanish texts for the steps before an account gets in: confirming the email address, asking for
 * early access, waiting, and being turned down. The site name and support address come from the
 * config when the module loads, and {email} is filled in at translation.
 */
import { config } from '../../../config.ts'
import type { access as accessEn } from '../../en/account/access.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

export const access: LanguagePackTexts<typeof accessEn> = {
  'access.otherAccount': 'Usar otra cuenta',
  'access.verify.title': 'Confirma tu correo',
  'access.verify.text':
    'Te hemos enviado un enlace a {email}. Ábrelo y pulsa Confirmar mi correo. Si te lo pide, inicia sesión antes con esta cuenta. Después vuelve aquí.',
  'access.verify.hint':
    '¿No te llega en unos minutos? Mira en la carpeta de spam o envía otra vez el enlace.',
  'access.verify.done': 'Ya he confirmado mi correo',
  'access.verify.resend': 'Enviar otra vez el enlace',
  'access.verify.notYet': 'El correo aún no está confirmado. Abre primero el enlace que te hemos enviado.',
  'access.verify.sent': 'Un enlace nuevo va de camino a {email}.',
  'access.request.title': 'Pide acceso anticipado',
  'access.request.text':
    'Brindlemark está en acceso anticipado mientras terminamos los últimos detalles. Cuéntanos un poco sobre ti y te abriremos la puerta en cuanto podamos.',
  'access.request.name': 'Tu nombre',
  'access.request.company': 'Marca o empresa',
  'access.request.website': 'Web o Instagram (opcional)',
  'access.request.reason': '¿Para qué te gustaría usar Brindlemark? (opcional)',
  'access.request.send': 'Pedir acceso',
  'access.pending.title': 'Estás en la lista',
  'access.pending.text':
    'Gracias por tu interés. Vamos abriendo cuentas poco a poco. Escribiremos a {email} en cuanto la tuya esté lista.',
  'access.pending.site': `Más información en ${config.siteName}`,
  'access.rejected.title': 'Aún no está abierto para esta cuenta',
  'access.rejected.text': `Ahora mismo no podemos abrir Brindlemark para esta cuenta. ¿Tienes dudas? Escribe a ${config.supportEmail}.`,
}
