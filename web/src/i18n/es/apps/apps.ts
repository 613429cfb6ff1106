/*
 * Supplies the Spanish wording for bringing contacts in from other services and for giving outside
 * apps, such as AI assistants, access through their own keys. It is one constant object of flat,
 * dotted keys with no logic, so a screen reads a text by its key and fills in any placeholder
 * itself. The texts follow the user's route: pick an app, pick a level, create and copy the key,
 * paste it into that app, then find or revoke it later in the key list. Both imports are type-only
 * and vanish at compile time, so loading the Spanish texts does not pull in the English ones.
 */
import type { apps as appsEn } from '../../en/apps/apps.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Several texts quote other labels and must change with them: keyFirst sends the user to "paso 2",
 * which is apps.setup.step2, afterDone names Listo and Tus claves, and the Muse levelNote names
 * Avanzado. English menu names such as Edit Config or Import from URL, the file names and
 * BRINDLEMARK_API_KEY stay untranslated because the user has to find or type them exactly. Words
 * in braces are plain characters in these quoted strings, so keep their spelling: with {device}
 * filled by apps.device.unknown, "Codex en {device}" reads "Codex en este ordenador". Steps ending
 * in a colon introduce something to copy, so keep the colon.
 */
export const apps: LanguagePackTexts<typeof appsEn> = {
  'apps.contacts.title': 'Trae tus contactos',
  'apps.contacts.text':
    'Pasa a Brindlemark los contactos de tu lista de email. En el sitio de origen no se borra nada.',
  'apps.csv.name': 'Archivo CSV',
  'apps.csv.text': 'Kit, MailerLite, Shopify y otros: guarda allí tu lista como archivo CSV y tráela aquí.',
  'apps.brevo.name': 'Brevo',
  'apps.brevo.text':
    'Trae tus contactos directamente de Brevo con una clave API. Quien se dio de baja sigue de baja.',
  'apps.klaviyo.name': 'Klaviyo',
  'apps.klaviyo.text':
    'Trae tus perfiles directamente de Klaviyo con una clave de solo lectura. Quien se dio de baja sigue de baja.',
  'apps.work.title': 'Trabaja en Brindlemark desde otra app',
  'apps.work.text':
    'Deja que una app de IA que ya usas lea tu calendario y escriba publicaciones en Brindlemark. Cada app tiene su propia clave, y tú eliges qué puede hacer.',
  'apps.advanced.title': 'Avanzado: crear una clave a mano',
  'apps.advanced.text':
    'Para tu propio código o para otra app que pueda enviar peticiones web. Tú eliges el nombre y el nivel.',
  'apps.keys.title': 'Tus claves',
  'apps.keys.text':
    'Cada app que conectas recibe una clave, y aquí las tienes todas. Si revocas una, esa app deja de funcionar en Brindlemark al momento.',
  'apps.keys.created': 'Creada el {when}',
  'apps.keys.revokeNamed': 'Revocar {name}',
  'apps.setup.open': 'Empezar',
  'apps.setup.step1': 'Elige qué puede hacer la app',
  'apps.setup.step2': 'Copia tu clave',
  'apps.setup.step3': 'Pégala en {app}',
  'apps.setup.recommended': 'Recomendado',
  'apps.level.read': 'Puede ver tus publicaciones y tu calendario, pero no cambiar nada.',
  'apps.level.draft': 'Puede escribir borradores. No sale nada hasta que tú lo programes.',
  'apps.level.publish': 'También puede programar y publicar sin preguntarte.',
  'apps.setup.keyName': 'Nombre de la clave',
  'apps.setup.keyNameHint': 'El nombre te ayuda a encontrar la clave más adelante. Cámbialo si quieres.',
  'apps.setup.make': 'Crear mi clave',
  'apps.setup.copyKey': 'Copiar la clave',
  'apps.setup.shownOnce': 'Solo se muestra una vez. Trátala como una contraseña.',
  'apps.setup.pasteThis': 'Texto para pegar',
  'apps.setup.keyFirst': 'Crea antes tu clave en el paso 2. Va dentro del texto para pegar.',
  'apps.setup.done': 'Listo',
  'apps.setup.cancel': 'Cerrar',
  'apps.setup.help': 'La ayuda completa de {app}',
  'apps.setup.afterDone':
    'Cuando pulses Listo, la clave se oculta para siempre. La encontrarás por su nombre en Tus claves, donde puedes revocarla.',
  'apps.device.unknown': 'este ordenador',
  'apps.muse.name': 'Meta Muse',
  'apps.muse.text':
    'El agente de IA de Meta. Puede leer tu calendario y escribir borradores con la voz de tu marca.',
  'apps.muse.keyName': 'Meta Muse',
  'apps.muse.levelNote':
    'Muse empieza con borradores, así que nada sale sin ti. Si quieres otro nivel, crea una clave a mano en Avanzado, al final de la página.',
  'apps.muse.step1': 'Abre Muse y envía este mensaje:',
  'apps.muse.step2':
    'Cuando Muse te pida la clave, ponla en su Secure Credentials Store con el nombre BRINDLEMARK_API_KEY. No pegues nunca la clave en el chat.',
  'apps.muse.step3': 'Cuando Sentinel pregunte, permite la conexión con {host}.',
  'apps.muse.step4': 'Pruébalo: pregunta a Muse qué hay en tu calendario de Brindlemark la próxima semana.',
  'apps.claude.name': 'Claude',
  'apps.claude.text':
    'Planifica y escribe publicaciones en un chat con Claude, en Claude Desktop o en Claude Code.',
  'apps.claude.keyName': 'Claude en {device}',
  'apps.claude.which': '¿Qué app de Claude?',
  'apps.claude.desktop.name': 'Claude Desktop',
  'apps.claude.code.name': 'Claude Code',
  'apps.claude.desktop.step1':
    'Claude Desktop necesita el programa npx en el ordenador. Viene con Node.js, que se descarga en nodejs.org.',
  'apps.claude.desktop.step2':
    'En Claude Desktop, abre Settings, luego Developer y luego Edit Config. Se abre un archivo llamado claude_desktop_config.json.',
  'apps.claude.desktop.step3':
    'Pega esto en el archivo y guárdalo. Si ya hay otros servidores en él, añade la parte de Brindlemark junto a ellos.',
  'apps.claude.desktop.step4':
    'Cierra Claude Desktop del todo, vuelve a abrirlo y pregunta qué hay en tu calendario de Brindlemark.',
  'apps.claude.code.step1': 'Abre una terminal y pega esta línea. Tu clave ya va dentro.',
  'apps.claude.code.step2':
    'Pulsa Enter, abre Claude Code y pregunta qué hay en tu calendario de Brindlemark.',
  'apps.chatgpt.name': 'ChatGPT',
  'apps.chatgpt.text':
    'Crea tu propio GPT para que lea tu calendario y escriba publicaciones en Brindlemark.',
  'apps.chatgpt.keyName': 'ChatGPT',
  'apps.chatgpt.step1':
    'Abre el editor de GPT en ChatGPT y elige Configure. Para tener tu propio GPT necesitas un plan de pago de ChatGPT.',
  'apps.chatgpt.step2': 'Ponle un nombre a tu GPT, por ejemplo Brindlemark.',
  'apps.chatgpt.step3':
    'Abajo del todo, pulsa Create new action, luego Import from URL, y pega esta dirección:',
  'apps.chatgpt.step4': 'En Authentication, elige API Key y luego Auth Type Bearer. Pega tu clave y guarda.',
  'apps.chatgpt.step5':
    'Pulsa Create y elige Only me. Si compartes el GPT con alguien, trabajará en Brindlemark con tu clave.',
  'apps.chatgpt.step6': 'Pruébalo: pregunta qué hay en tu calendario de Brindlemark la próxima semana.',
  'apps.codex.name': 'Codex',
  'apps.codex.text':
    'El agente de programación de OpenAI. Planifica y escribe borradores desde la terminal o tu editor de código.',
  'apps.codex.keyName': 'Codex en {device}',
  'apps.codex.step1':
    'Abre el archivo config.toml en la carpeta .codex de tu carpeta personal. Si no existe, créalo.',
  'apps.codex.step2': 'Pega esto al final del archivo y guárdalo.',
  'apps.codex.step3':
    'Reinicia Codex y pregunta qué hay en tu calendario de Brindlemark. Codex lee este archivo en la terminal, en el editor de código y en la app de ChatGPT para ordenador.',
  'apps.cursor.name': 'Cursor',
  'apps.cursor.text':
    'El editor de código con IA. Pide en su chat que planifique y escriba borradores en Brindlemark.',
  'apps.cursor.keyName': 'Cursor en {device}',
  'apps.cursor.step1':
    'Abre el archivo mcp.json en la carpeta .cursor de tu carpeta personal. Si no existe, créalo.',
  'apps.cursor.step2':
    'Pega esto en el archivo y guárdalo. Si ya hay otros servidores en él, añade la parte de Brindlemark junto a ellos.',
  'apps.cursor.step3': 'Reinicia Cursor y pregunta en su chat qué hay en tu calendario de Brindlemark.',
}
