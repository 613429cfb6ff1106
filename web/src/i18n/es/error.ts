/*
 * Gives the Spanish texts for failures that can appear on many screens: server and connection
 * trouble, lost rights, ended sessions, broken screens, files and too many attempts. The texts
 * distinguish whether the user's action was lost, may have gone through or is waiting, since that
 * decides whether trying again is sensible. Unlike the type imports, config is a real import, so
 * loading these texts also loads the configuration.
 */
import { config } from '../../config.ts'
import type { error as errorEn } from '../en/error.ts'
import type { LanguagePackTexts } from '../LanguagePackTexts.ts'

/**
 * notLoaded is a template literal, so config.supportEmail is inserted once, when the module is
 * first evaluated, and a later change to config does not reach the text. Keep its backticks; in
 * ordinary quotes the user would see the raw expression. Three network texts must not be swapped:
 * unreachable means there was no connection, unanswered warns that a change may have happened
 * anyway and should be checked before repeating it, and queued says the change is kept on the
 * device and will be applied. The 15 minutes in tooManyTries are fixed words, not read from a
 * setting.
 */
export const error: LanguagePackTexts<typeof errorEn> = {
  'error.ours': 'Algo ha fallado por nuestra parte. Inténtalo de nuevo en un momento.',
  'error.notDone': 'Lo que has empezado no se ha completado.',
  'error.deadLink': 'Este enlace ya no funciona. Se ha usado, ha caducado o hemos enviado otro más nuevo.',
  'error.editAgain': 'Ya puedes volver a hacer cambios aquí.',
  'error.onlyLook':
    'Desde ahora aquí solo puedes consultar. Si necesitas cambiar algo, pídeselo a un propietario.',
  'error.refused':
    'Ahora no se puede cambiar. Puede que haya cambiado mientras tanto o que tu rol no lo permita.',
  'error.tooLarge': 'Hay demasiado contenido para guardarlo. Acórtalo o quita algo y guarda de nuevo.',
  'error.workspaceGone': 'Este espacio de trabajo se ha eliminado o ya no eres miembro.',
  'error.copyWords': 'Copiar lo que has escrito',
  'error.sessionEnded':
    'Se ha cerrado tu sesión, como ocurre al cambiar la contraseña en otro dispositivo. Inicia sesión de nuevo para seguir.',
  'error.show': 'Ir allí',
  'error.screenBroken': 'Esta pantalla ha dejado de funcionar',
  'error.screenBrokenText':
    'El fallo es nuestro. Inténtalo de nuevo o sigue con otra cosa del menú: todo lo demás funciona.',
  'error.screenMissing': 'Esta pantalla no se ha cargado',
  'error.screenMissingText':
    'Comprueba tu conexión a internet e inténtalo de nuevo. Si no sirve, recarga la página: puede que haya una versión nueva de Brindlemark.',
  'error.reload': 'Recargar la página',
  'error.notLoaded': `Esto no se ha podido cargar. Inténtalo de nuevo en un momento. Si no ayuda, escribe a ${config.supportEmail}.`,
  'error.unreachable':
    'No podemos conectar con el servidor. Comprueba tu conexión a internet e inténtalo de nuevo.',
  'error.unanswered':
    'El servidor no ha respondido. Si estabas cambiando o enviando algo, puede que se haya hecho igualmente. Compruébalo antes de volver a intentarlo.',
  'error.file':
    'Algo ha fallado con este archivo. Inténtalo de nuevo. Si no sirve, recarga la página o elige otro archivo.',
  'error.fileSignedOut': 'Se ha cerrado tu sesión. Vuelve a entrar y elige otra vez el archivo.',
  'error.fileRoom': 'Ahora no hay sitio para este archivo. Inténtalo más tarde o elige uno más pequeño.',
  'error.tooManyTries':
    'Ha habido demasiados intentos. Espera 15 minutos o crea una contraseña nueva con el enlace que podemos enviarte.',
  'error.back': 'Vuelves a tener conexión. Inténtalo otra vez.',
  'error.queued':
    'El servidor aún no ha respondido. Esto se queda guardado en tu dispositivo y se aplicará en cuanto responda.',
}
