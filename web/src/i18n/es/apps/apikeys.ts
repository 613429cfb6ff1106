/*
 * Spanish texts for managing the API keys of a workspace: choosing what a key may do, copying it
 * once after it is created, and revoking it.
 */
import type { apikeys as apikeysEn } from '../../en/apps/apikeys.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The three scopes build on each other: read changes nothing, draft adds drafts and cancelling,
 * and publish adds setting a time and publishing at once. Each has a label and a partner that ends
 * in .text, which is what people rely on when they choose, so it must match what the server
 * allows. 'apikeys.intro' quotes the label in 'apikeys.scope'. The "-s user" in
 * 'apikeys.claudeCodeHint' is part of the command that people copy and stays untranslated.
 */
export const apikeys: LanguagePackTexts<typeof apikeysEn> = {
  'apikeys.title': 'Claves API',
  'apikeys.intro':
    'Una clave da acceso a este espacio de trabajo a Claude (a través del servidor MCP) o a una integración. El nivel que elijas en Qué puede hacer la clave decide hasta dónde llega. Trátala como una contraseña.',
  'apikeys.ownerOnly': 'Solo el propietario del espacio de trabajo puede gestionar las claves API.',
  'apikeys.name': 'Nombre',
  'apikeys.namePlaceholder': 'Claude Code en mi Mac',
  'apikeys.create': 'Crear clave',
  'apikeys.defaultName': 'Clave API',
  'apikeys.scope': 'Qué puede hacer la clave',
  'apikeys.scope.read': 'Solo leer',
  'apikeys.scope.read.text':
    'Calendario, canales, perfil de marca, medios y registro de publicación. No cambia nada.',
  'apikeys.scope.draft': 'Solo borradores',
  'apikeys.scope.draft.text':
    'Además, crear y cambiar borradores y cancelar publicaciones programadas. A un borrador creado así nunca se le puede poner hora, así que no sale nada.',
  'apikeys.scope.publish': 'Programar y publicar',
  'apikeys.scope.publish.text': 'Todo, también poner hora a una publicación y usar Publicar ahora.',
  'apikeys.freshTitle': 'La clave "{name}" está creada',
  'apikeys.freshText':
    'Solo se muestra una vez. Si usas Claude Code, copia la línea de abajo. La clave ya va dentro y no tienes que guardar nada más.',
  'apikeys.claudeCode': 'Añadir a Claude Code',
  'apikeys.claudeCodeHint':
    'Pégala en una terminal. Funciona tal cual: la clave va dentro y el servidor lo pone Brindlemark, así que no se instala nada. Con "-s user" tienes Brindlemark en todas las carpetas. Para Cursor, Claude Desktop y otras apps, mira la página de ayuda sobre MCP.',
  'apikeys.onlyKey': '¿Solo necesitas la clave? (Muse, Zapier, tu propio código)',
  'apikeys.done': 'Hecho, la he copiado',
  'apikeys.none': 'Aún no hay claves.',
  'apikeys.revoked': 'Revocada',
  'apikeys.revoke': 'Revocar',
  'apikeys.revokeConfirm': '¿Revocar "{name}"? Todo lo que la usa deja de funcionar al momento.',
  'apikeys.lastUsed': 'Último uso {when}',
  'apikeys.neverUsed': 'Sin usar',
  'apikeys.copied': 'Copiada',
}
