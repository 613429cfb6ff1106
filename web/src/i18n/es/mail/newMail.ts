/*
 * Holds the Spanish wording for writing a mail: limits on blocks, link checks, messages about
 * generated text, keyboard dragging, and what the writer reads when their text and the stored mail
 * have drifted apart. It is one flat object of dotted string keys with no logic. The shape comes
 * from the English object of the same name through a type-only import, which disappears on
 * compilation, so loading the Spanish texts does not load the English ones.
 */
import type { newMail as newMailEn } from '../../en/mail/newMail.ts'
import type { PackTexts } from '../../packTexts.ts'

/**
 * Braces are ordinary characters in these quoted strings, so {n} has to be replaced before display
 * and must keep its exact spelling. With n = 20, mailFull reads "En un correo caben 20 bloques.
 * Elimina uno para añadir otro." The lost messages make different promises about where the
 * writer's text is: gone says it is still here, locked says the latest changes are not in the
 * mail, contested and role say it is on this device. Keep those promises apart when rewording,
 * because the user decides from them whether to keep or discard their version.
 */
export const newMail: PackTexts<typeof newMailEn> = {
  'newMail.goesOut':
    'Este correo sale solo. Tus cambios se aplican un minuto después de que dejes de escribir.',
  'newMail.toAutomation': 'Volver a la automatización',
  'newMail.ready': 'Tu correo nuevo está listo.',
  'newMail.templateName': 'Ponle primero un nombre a la plantilla.',
  'newMail.textFull': 'Es más de lo que cabe en un bloque. Pon el resto en otro bloque de texto.',
  'newMail.linkRefused': 'Eso no es una dirección web ni de correo. Escríbela como https://example.com.',
  'newMail.ai.room': 'En un correo caben {n} bloques. Lo que venía después se ha quedado fuera.',
  'newMail.ai.noDraft': 'No ha llegado ningún texto. Inténtalo de nuevo.',
  'newMail.ai.blockGone': 'Ese texto ya no está en el correo.',
  'newMail.ai.blockChanged': 'El texto ha cambiado mientras tanto. Reescríbelo otra vez.',
  'newMail.ai.missed': 'Lo que has cambiado tú en el correo mientras tanto se queda como lo dejaste.',
  'newMail.caption': 'Pie de foto',
  'newMail.linkLong': 'Esta dirección es demasiado larga para un correo. Usa una más corta.',
  'newMail.dragHelp':
    'Pulsa la barra espaciadora para coger el bloque, las flechas para moverlo y otra vez la barra espaciadora para soltarlo. Con Escape se queda donde estaba.',
  'newMail.subject': 'Asunto',
  'newMail.subjectHint': 'Lo primero que se ve en la bandeja de entrada',
  'newMail.preheader': 'Preencabezado',
  'newMail.preheaderHint': 'La línea que se muestra tras el asunto',
  'newMail.lost.gone': 'Alguien ha eliminado este correo mientras lo tenías abierto. Tu texto sigue aquí.',
  'newMail.lost.locked': 'Este correo ya no es un borrador. Tus últimos cambios no están en él.',
  'newMail.lost.contested':
    'Otra persona ha cambiado este correo desde entonces. Lo que escribiste solo está en este dispositivo.',
  'newMail.keepAsNew': 'Guardar lo mío como correo nuevo',
  'newMail.discard': 'Descartar lo mío',
  'newMail.lost.role':
    'Ahora solo puedes ver este espacio de trabajo. Lo que escribiste se queda en este dispositivo hasta que puedas volver a editar.',
  'newMail.mailFull': 'En un correo caben {n} bloques. Elimina uno para añadir otro.',
  'newMail.columnFull': 'En una columna caben {n} bloques. Elimina uno para añadir otro.',
  'newMail.name': 'Nombre del correo',
  'newMail.ai.applied': 'Ya está en el correo.',
}
