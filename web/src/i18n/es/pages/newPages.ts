/*
 * Holds Spanish texts for editing and publishing landing pages: preview, undo, limits on blocks,
 * QR codes, edit conflicts, and requests the server did not answer. The lost group covers text
 * that could not be stored as written, and keepAsNew and discard are the two ways out of it. The
 * unsure and notDone groups cover the same three actions, publish, unpublish and delete.
 */
import type { newPages as newPagesEn } from '../../en/pages/newPages.ts'
import type { PackTexts } from '../../packTexts.ts'

/**
 * The notDone texts invite another try because the action is known not to have happened; the
 * unsure texts ask the user to wait, since the outcome is still open. For unpublish, the notDone
 * text also states that the page is still public, which is what the owner most needs to know. {n}
 * in blocksFull and {email} in closedText are literal slots to be replaced before display, so keep
 * their spelling when rewording.
 */
export const newPages: PackTexts<typeof newPagesEn> = {
  'newPages.suspended':
    'Este espacio de trabajo está suspendido. Hasta que se reactive, quien visita tus páginas ve que ya no están disponibles.',
  'newPages.closed': 'Tus páginas de destino están desactivadas',
  'newPages.closedText':
    'Quien las visita ve que ya no están disponibles. No se ha perdido nada. Escribe a {email} si quieres saber más.',
  'newPages.look': 'Vista previa',
  'newPages.write': 'Editar',
  'newPages.removed': 'Eliminado.',
  'newPages.undo': 'Deshacer',
  'newPages.blocksFull': 'En una página caben {n} bloques. Elimina uno antes.',
  'newPages.printed': 'Los códigos QR impresos de esta página también dejan de funcionar.',
  'newPages.full': 'Ya no cabe. Elimina antes otra cosa.',
  'newPages.noPosts': 'Aquí no se ve nada hasta que hayas publicado algo con foto.',
  'newPages.answer': 'Respuesta',
  'newPages.noSender':
    'Aquí aún no se puede apuntar nadie, porque tus correos no tienen un remitente aprobado.',
  'newPages.toSender': 'Abrir Ajustes del email',
  'newPages.noQr': 'No se ha podido dibujar el código QR. Prueba con SVG.',

  'newPages.lost.gone': 'Alguien ha eliminado esta página mientras la tenías abierta. Tu texto sigue aquí.',
  'newPages.lost.contested':
    'Otra persona ha cambiado el mismo texto desde entonces. Lo que escribiste solo está en este dispositivo.',
  'newPages.lost.role':
    'Ahora solo puedes ver este espacio de trabajo. Lo que escribiste se queda en este dispositivo hasta que puedas volver a editar.',
  'newPages.keepAsNew': 'Guardar lo mío como página nueva',
  'newPages.discard': 'Descartar lo mío',

  'newPages.unsure.publish':
    'El servidor no ha respondido y aún no se sabe si la página se ha publicado. Lo verás aquí en cuanto se sepa.',
  'newPages.unsure.unpublish':
    'El servidor no ha respondido y aún no se sabe si la página se ha despublicado. Lo verás aquí en cuanto se sepa.',
  'newPages.unsure.delete':
    'El servidor no ha respondido y aún no se sabe si la página se ha eliminado. Lo verás aquí en cuanto se sepa.',
  'newPages.notDone.publish':
    'El servidor no ha respondido. La página no se ha publicado. Inténtalo de nuevo.',
  'newPages.notDone.unpublish':
    'El servidor no ha respondido. La página sigue publicada. Inténtalo de nuevo.',
  'newPages.notDone.delete':
    'El servidor no ha respondido. La página no se ha eliminado. Inténtalo de nuevo.',
}
