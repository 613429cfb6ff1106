/*
 * Supplies the French wording for two integrations: choosing which AI provider serves a workspace,
 * and sending contacts to a Mailchimp audience. The AI entries go from connecting a key to
 * choosing models, activating the provider and disconnecting it. The Mailchimp entries cover the
 * key, the audience choice and the outcome of the last sync. The strings are constants, checked
 * against the type of the English table.
 */
import type { integrations as integrationsEn } from '../../en/apps/integrations.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Connecting a provider and using it are separate steps: the connected message still asks the user
 * to select it, and only the saved message says the AI now runs on that key. Disconnecting the
 * provider in use falls back to the built-in AI, which also keeps serving the help assistant
 * throughout. {name} changes meaning by entry, being a provider in the AI texts and an account in
 * the Mailchimp ones. {compose} and {light} stand for two models, matching the two model labels:
 * posts, brand profile and weekly plans for the first, rewording, hashtags and private replies for
 * the second.
 */
export const integrations: LanguagePackTexts<typeof integrationsEn> = {
  'integrations.connect': 'Connecter',
  'integrations.connected': 'Connecté',
  'integrations.disconnect': 'Déconnecter',
  'integrations.ownerOnly': 'Seul le propriétaire de l’espace de travail peut connecter des intégrations.',
  'integrations.ai.active': 'L’IA de cet espace de travail',
  'integrations.ai.brindlemark': 'IA Brindlemark (Claude)',
  'integrations.ai.ownKey': '{name} (votre propre clé)',
  'integrations.ai.saveActive': 'Utiliser cette IA',
  'integrations.ai.activeHint':
    'Avec votre propre clé, l’éditeur, le profil de marque, les plans de la semaine et les réponses de l’IA dans les automatisations passent par votre compte chez le fournisseur. L’assistant d’aide utilise toujours l’IA Brindlemark.',
  'integrations.ai.lastError': 'Le dernier appel avec votre clé a échoué : {error}',
  'integrations.ai.text.anthropic': 'Claude d’Anthropic, avec votre propre compte.',
  'integrations.ai.text.openai': 'Les modèles GPT d’OpenAI, ceux de ChatGPT.',
  'integrations.ai.text.gemini': 'Google Gemini, avec une clé de Google AI Studio.',
  'integrations.ai.text.deepseek': 'Les modèles de chat de DeepSeek, à bas prix par token.',
  'integrations.ai.text.mistral': 'Mistral AI, un fournisseur européen.',
  'integrations.ai.inUse': 'Utilisée',
  'integrations.ai.apiKey': 'Clé API pour {name}',
  'integrations.ai.keyHint':
    'La clé est vérifiée à la connexion. Elle est enregistrée chiffrée et n’est plus jamais affichée.',
  'integrations.ai.getKey': 'Obtenir une clé',
  'integrations.ai.keyEnding': 'La clé qui se termine par {hint}',
  'integrations.ai.models': 'Modèles : {compose} pour les publications et les plans, {light} pour le reste.',
  'integrations.ai.chooseModels': 'Choisir les modèles',
  'integrations.ai.model.compose': 'Publications, profil de marque et plans de la semaine',
  'integrations.ai.model.light': 'Reformulations, hashtags et réponses aux messages privés',
  'integrations.ai.saveModels': 'Enregistrer les modèles',
  'integrations.ai.modelsSaved': 'Les modèles sont enregistrés.',
  'integrations.ai.connectedMsg':
    '{name} est connecté. Pour l’utiliser, choisissez-le comme IA de cet espace de travail.',
  'integrations.ai.savedActive': 'L’IA fonctionne maintenant avec {name} et votre clé.',
  'integrations.ai.savedBrindlemark': 'L’IA fonctionne à nouveau avec l’IA Brindlemark.',
  'integrations.ai.disconnectConfirm':
    'Déconnecter {name} ? Si c’est l’IA utilisée, l’IA Brindlemark prend le relais.',
  'integrations.mc.name': 'Mailchimp',
  'integrations.mc.text':
    'Envoyez vos contacts qui ont une adresse e-mail vers une audience Mailchimp, avec leur nom, leur anniversaire et leurs étiquettes, et gardez-les à jour.',
  'integrations.mc.apiKey': 'Clé API de Mailchimp',
  'integrations.mc.keyHint':
    'Vous créez la clé dans Mailchimp sous Profile, Extras, API keys, Create A Key. Elle est enregistrée chiffrée.',
  'integrations.mc.keyHelp': 'Comment la trouver',
  'integrations.mc.connected': 'Connecté à {name}. Choisissez une audience ci-dessous.',
  'integrations.mc.account': 'Compte : {name}',
  'integrations.mc.disconnectLink': 'Déconnecter Mailchimp',
  'integrations.mc.disconnectConfirm':
    'Déconnecter Mailchimp ? Les contacts qui sont déjà dans Mailchimp y restent.',
  'integrations.mc.lastSync': 'Dernier envoi complet le {when} : {synced} contacts au total',
  'integrations.mc.noLists': 'Impossible de charger vos audiences Mailchimp.',
  'integrations.mc.lastError': 'Dernière erreur : {error}',
}
