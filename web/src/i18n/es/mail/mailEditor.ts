/*
 * Carries the Spanish messages of the email editor: field labels, block limits, link errors,
 * keyboard dragging and the outcome of AI writing. The AI texts separate cases that call for
 * different reactions: no draft arrived, the target block is gone, the block changed in the
 * meantime, or the draft held more blocks than fit.
 */
import type { mailEditor as mailEditorEn } from '../../en/mail/mailEditor.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Block limits come in through {n}, so the numbers are not repeated here: with n = 20 the mail
 * text reads "En un correo caben 20 bloques". Whole mail and single column have separate texts
 * because either can be full on its own. 'mail.editor.dragHelp' describes the exact keys, space to
 * lift and drop, arrows to move, Escape to leave the block in place, so it has to change along
 * with the key handling. The same goes for the one-minute delay stated in 'mail.editor.goesOut'.
 */
export const mailEditor: LanguagePackTexts<typeof mailEditorEn> = {
  'mail.editor.goesOut':
    'Este correo sale solo. Tus cambios se aplican un minuto después de que dejes de escribir.',
  'mail.editor.toAutomation': 'Volver a la automatización',
  'mail.editor.ready': 'Tu correo nuevo está listo.',
  'mail.editor.templateName': 'Ponle primero un nombre a la plantilla.',
  'mail.editor.textFull': 'Es más de lo que cabe en un bloque. Pon el resto en otro bloque de texto.',
  'mail.editor.linkRefused': 'Eso no es una dirección web ni de correo. Escríbela como https://example.com.',
  'mail.editor.ai.room': 'En un correo caben {n} bloques. Lo que venía después se ha quedado fuera.',
  'mail.editor.ai.noDraft': 'No ha llegado ningún texto. Inténtalo de nuevo.',
  'mail.editor.ai.blockGone': 'Ese texto ya no está en el correo.',
  'mail.editor.ai.blockChanged': 'El texto ha cambiado mientras tanto. Reescríbelo otra vez.',
  'mail.editor.ai.missed': 'Lo que has cambiado tú en el correo mientras tanto se queda como lo dejaste.',
  'mail.editor.caption': 'Pie de foto',
  'mail.editor.linkLong': 'Esta dirección es demasiado larga para un correo. Usa una más corta.',
  'mail.editor.dragHelp':
    'Pulsa la barra espaciadora para coger el bloque, las flechas para moverlo y otra vez la barra espaciadora para soltarlo. Con Escape se queda donde estaba.',
  'mail.editor.subject': 'Asunto',
  'mail.editor.subjectHint': 'Lo primero que se ve en la bandeja de entrada',
  'mail.editor.preheader': 'Preencabezado',
  'mail.editor.preheaderHint': 'La línea que se muestra tras el asunto',
  'mail.editor.mailFull': 'En un correo caben {n} bloques. Elimina uno para añadir otro.',
  'mail.editor.columnFull': 'En una columna caben {n} bloques. Elimina uno para añadir otro.',
  'mail.editor.name': 'Nombre del correo',
  'mail.editor.ai.applied': 'Ya está en el correo.',
}
