/*
 * Words the mail preview in Spanish: device and dark-mode views, previewing as a given contact,
 * the inbox line and the size check. Several texts stand in for blank values, such as a missing
 * subject, an unfilled field or no sender name, so the preview shows a gap instead of hiding it.
 */
import type { preview as previewEn } from '../../../en/mail/messages/preview.ts'
import type { LanguagePackTexts } from '../../../LanguagePackTexts.ts'

/**
 * The size in {kb} is filled in, but the 100 KB limit is written into the words. A 130 KB mail
 * reads "130 KB. Más de 100 KB…", so a new limit in the size check needs both 'nearLimit' and
 * 'overLimit' edited as well.
 */
export const preview: LanguagePackTexts<typeof previewEn> = {
  'mail.preview.title': 'Vista previa',
  'mail.preview.desktop': 'Ordenador',
  'mail.preview.phone': 'Móvil',
  'mail.preview.darkSim': 'Modo oscuro',
  'mail.preview.darkSimNote':
    'Es una simulación aproximada. En las bandejas de entrada de verdad puede verse distinto.',
  'mail.preview.showImages': 'Mostrar imágenes',
  'mail.preview.contact': 'Ver como',
  'mail.preview.contactNone': 'Nadie (texto alternativo)',
  'mail.preview.firstName': 'Nombre',
  'mail.preview.lastName': 'Apellidos',
  'mail.preview.fieldEmpty': 'sin rellenar',
  'mail.preview.inboxLine': 'Cómo se ve en la bandeja de entrada',
  'mail.preview.subjectEmpty': '(sin asunto)',
  'mail.preview.senderFallback': 'Tu negocio',
  'mail.preview.tabEmail': 'Correo',
  'mail.preview.tabText': 'Solo texto',
  'mail.preview.textEmpty': 'Este correo aún no tiene texto.',
  'mail.size.title': 'Tamaño',
  'mail.size.kb': '{kb} KB',
  'mail.size.warnMark': '{kb} KB, donde algunas bandejas de entrada empiezan a avisar',
  'mail.size.ok': '{kb} KB. Muy por debajo del tamaño que cortan algunas bandejas de entrada.',
  'mail.size.nearLimit': '{kb} KB. Cerca de los 100 KB que cortan algunas bandejas de entrada.',
  'mail.size.overLimit': '{kb} KB. Más de 100 KB: algunas bandejas de entrada cortarán este correo.',
}
