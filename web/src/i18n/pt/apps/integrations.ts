/*
 * Supplies the Brazilian Portuguese wording for connecting outside AI providers and Mailchimp, as
 * a flat table from text key to string. The AI part covers choosing which AI the workspace runs
 * on, storing a provider key and picking models; the Mailchimp part covers its key, the audience
 * choice and sync results. Words in braces such as {name} are ordinary characters here, so whoever
 * displays a string has to fill them. The English table is imported as a type, which means it
 * shapes this object at compile time and adds nothing at run time.
 */
import type { integrations as integrationsEn } from '../../en/apps/integrations.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Connecting a provider and using it are two separate steps in these texts: the connected message
 * tells the user to still choose the provider as the workspace AI, so keep that instruction if you
 * reword it. {compose} and {light} stand for two models, the first for posts and plans, the second
 * for the rest. The Mailchimp key hint keeps the menu names Profile, Extras, API keys and Create A
 * Key in English so that users can match them on screen. With 12 in {synced}, the sync line ends
 * in "12 enviados no total".
 */
export const integrations: LanguagePackTexts<typeof integrationsEn> = {
  'integrations.connect': 'Conectar',
  'integrations.connected': 'Conectado',
  'integrations.disconnect': 'Desconectar',
  'integrations.ownerOnly': 'Só o dono do espaço de trabalho pode conectar integrações.',
  'integrations.ai.active': 'A IA deste espaço de trabalho',
  'integrations.ai.brindlemark': 'IA do Brindlemark (Claude)',
  'integrations.ai.ownKey': '{name} (sua própria chave)',
  'integrations.ai.saveActive': 'Usar esta IA',
  'integrations.ai.activeHint':
    'Com sua própria chave, o editor de posts, o perfil da marca, os planos da semana e as respostas de IA nas automações rodam na sua conta com o provedor. O assistente de ajuda sempre usa a IA do Brindlemark.',
  'integrations.ai.lastError': 'A última chamada com sua chave falhou: {error}',
  'integrations.ai.text.anthropic': 'Claude, da Anthropic, na sua própria conta.',
  'integrations.ai.text.openai': 'Modelos GPT da OpenAI, os mesmos do ChatGPT.',
  'integrations.ai.text.gemini': 'Google Gemini, com uma chave do Google AI Studio.',
  'integrations.ai.text.deepseek': 'Modelos de chat da DeepSeek, com preço baixo por token.',
  'integrations.ai.text.mistral': 'Mistral AI, um provedor europeu.',
  'integrations.ai.inUse': 'Em uso',
  'integrations.ai.apiKey': 'Chave de API do {name}',
  'integrations.ai.keyHint':
    'A chave é testada quando você conecta. Ela fica guardada com criptografia e nunca mais é mostrada.',
  'integrations.ai.getKey': 'Obter uma chave',
  'integrations.ai.keyEnding': 'A chave que termina em {hint}',
  'integrations.ai.models': 'Modelos: {compose} para posts e planos, {light} para o resto.',
  'integrations.ai.chooseModels': 'Escolher modelos',
  'integrations.ai.model.compose': 'Posts, perfil da marca e planos da semana',
  'integrations.ai.model.light': 'Textos reescritos, hashtags e respostas no direct',
  'integrations.ai.saveModels': 'Salvar modelos',
  'integrations.ai.modelsSaved': 'Os modelos foram salvos.',
  'integrations.ai.connectedMsg':
    '{name} está conectado. Para usar, escolha-o como a IA deste espaço de trabalho.',
  'integrations.ai.savedActive': 'A IA agora roda no {name} com a sua chave.',
  'integrations.ai.savedBrindlemark': 'A IA do Brindlemark voltou a fazer o trabalho.',
  'integrations.ai.disconnectConfirm':
    'Desconectar {name}? Se estiver em uso, a IA do Brindlemark volta a fazer o trabalho.',
  'integrations.mc.name': 'Mailchimp',
  'integrations.mc.text':
    'Envia contatos com endereço de e-mail para um público do Mailchimp, com nome, aniversário e tags, e os mantém atualizados.',
  'integrations.mc.apiKey': 'Chave de API do Mailchimp',
  'integrations.mc.keyHint':
    'Você cria a chave no Mailchimp em Profile, Extras, API keys, Create A Key. Ela fica guardada com criptografia.',
  'integrations.mc.keyHelp': 'Como encontrar',
  'integrations.mc.connected': 'Conectado a {name}. Escolha um público abaixo.',
  'integrations.mc.account': 'Conta: {name}',
  'integrations.mc.disconnectLink': 'Desconectar o Mailchimp',
  'integrations.mc.disconnectConfirm':
    'Desconectar o Mailchimp? Os contatos que já estão no Mailchimp continuam lá.',
  'integrations.mc.lastSync': 'Última sincronização completa em {when}: {synced} enviados no total',
  'integrations.mc.noLists': 'Não foi possível carregar seus públicos do Mailchimp.',
  'integrations.mc.lastError': 'Último erro: {error}',
}
