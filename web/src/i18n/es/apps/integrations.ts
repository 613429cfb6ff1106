/*
 * Provides the Spanish texts for connecting an AI provider with the user's own key and for linking
 * a Mailchimp account. The AI texts describe two separate actions, connecting a key and then
 * choosing which AI the workspace uses, and the messages lead from the first to the second. The
 * Mailchimp texts run from entering a key, through choosing an audience, to sync results and
 * disconnecting. It is static data typed against the English object, and the caller fills in the
 * placeholders.
 */
import type { integrations as integrationsEn } from '../../en/apps/integrations.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * connectedMsg quotes the heading in integrations.ai.active, so both must carry the same words or
 * the user looks for a heading that isn't there. {compose} and {light} in the models line are the
 * two choices labelled by integrations.ai.model.compose and integrations.ai.model.light. {hint} is
 * the tail of a key: with "x7Qp" the line reads "La clave que termina en x7Qp". The disconnect
 * questions state consequences, a return to the built-in AI or contacts staying in Mailchimp, so
 * they have to follow any change in that behaviour. Profile, Extras, API keys and Create A Key
 * remain in English as Mailchimp's menu path.
 */
export const integrations: LanguagePackTexts<typeof integrationsEn> = {
  'integrations.connect': 'Conectar',
  'integrations.connected': 'Conexión activa',
  'integrations.disconnect': 'Desconectar',
  'integrations.ownerOnly': 'Solo el propietario del espacio de trabajo puede conectar integraciones.',
  'integrations.ai.active': 'La IA de este espacio de trabajo',
  'integrations.ai.brindlemark': 'Brindlemark AI (Claude)',
  'integrations.ai.ownKey': '{name} (tu propia clave)',
  'integrations.ai.saveActive': 'Usar esta IA',
  'integrations.ai.activeHint':
    'Con tu propia clave, el editor, el perfil de marca, los planes semanales y las respuestas con IA de tus automatizaciones funcionan con tu cuenta en el proveedor. El asistente de ayuda usa siempre Brindlemark AI.',
  'integrations.ai.lastError': 'El último uso de tu clave ha fallado: {error}',
  'integrations.ai.text.anthropic': 'Claude, de Anthropic, con tu propia cuenta.',
  'integrations.ai.text.openai': 'Los modelos GPT de OpenAI, los mismos de ChatGPT.',
  'integrations.ai.text.gemini': 'Google Gemini, con una clave de Google AI Studio.',
  'integrations.ai.text.deepseek': 'Los modelos de chat de DeepSeek, a bajo precio por token.',
  'integrations.ai.text.mistral': 'Mistral AI, un proveedor europeo.',
  'integrations.ai.inUse': 'En uso',
  'integrations.ai.apiKey': 'Clave API de {name}',
  'integrations.ai.keyHint': 'La clave se comprueba al conectar. Se guarda cifrada y no se vuelve a mostrar.',
  'integrations.ai.getKey': 'Conseguir una clave',
  'integrations.ai.keyEnding': 'La clave que termina en {hint}',
  'integrations.ai.models': 'Modelos: {compose} para publicaciones y planes, {light} para lo demás.',
  'integrations.ai.chooseModels': 'Elegir modelos',
  'integrations.ai.model.compose': 'Publicaciones, perfil de marca y planes semanales',
  'integrations.ai.model.light': 'Textos reescritos, hashtags y respuestas a DM',
  'integrations.ai.saveModels': 'Guardar modelos',
  'integrations.ai.modelsSaved': 'Los modelos están guardados.',
  'integrations.ai.connectedMsg':
    '{name} está conectada. Para usarla, elígela en La IA de este espacio de trabajo.',
  'integrations.ai.savedActive': 'La IA funciona ahora con {name} y tu clave.',
  'integrations.ai.savedBrindlemark': 'Vuelve a encargarse Brindlemark AI.',
  'integrations.ai.disconnectConfirm':
    '¿Desconectar {name}? Si está en uso, vuelve a encargarse Brindlemark AI.',
  'integrations.mc.name': 'Mailchimp',
  'integrations.mc.text':
    'Envía los contactos que tienen correo a una audiencia de Mailchimp, con nombre, cumpleaños y etiquetas, y los mantiene al día.',
  'integrations.mc.apiKey': 'Clave API de Mailchimp',
  'integrations.mc.keyHint': 'En Mailchimp: Profile, Extras, API keys, Create A Key. Se guarda cifrada.',
  'integrations.mc.keyHelp': 'Cómo encontrarla',
  'integrations.mc.connected': 'Conectado a {name}. Elige abajo una audiencia.',
  'integrations.mc.account': 'Cuenta: {name}',
  'integrations.mc.disconnectLink': 'Desconectar Mailchimp',
  'integrations.mc.disconnectConfirm':
    '¿Desconectar Mailchimp? Los contactos que ya están en Mailchimp se quedan allí.',
  'integrations.mc.lastSync': 'Última sincronización completa {when}: {synced} enviados en total',
  'integrations.mc.noLists': 'No hemos podido cargar tus audiencias de Mailchimp.',
  'integrations.mc.lastError': 'Último error: {error}',
}
