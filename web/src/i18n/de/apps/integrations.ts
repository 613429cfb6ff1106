/*
 * Covers two kinds of integration in German: AI providers used with the workspace's own key, and a
 * Mailchimp audience that receives contacts. For AI, connecting a key and making that provider the
 * active one are separate steps, so the message after connecting still asks the reader to select
 * it. Disconnecting the provider in use falls back to the built-in AI, which the confirmation says
 * in advance. For Mailchimp, the order is key, then audience, then sync status.
 */
import type { integrations as integrationsEn } from '../../en/apps/integrations.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The models line has two slots, {compose} for posts and plans and {light} for the rest, matching
 * the two model labels further down; swapping them would describe the wrong job. {hint} is only
 * the end of a key, so a hint of x7Qp reads "Der Schlüssel, der auf x7Qp endet". The built-in AI's
 * name is repeated inside several messages as well as in its own label, so a rename has to reach
 * all of them. Mailchimp's menu path stays in English so that it matches what the reader sees
 * there.
 */
export const integrations: LanguagePackTexts<typeof integrationsEn> = {
  'integrations.connect': 'Verbinden',
  'integrations.connected': 'Verbunden',
  'integrations.disconnect': 'Trennen',
  'integrations.ownerOnly': 'Nur der Inhaber des Arbeitsbereichs kann Integrationen verbinden.',
  'integrations.ai.active': 'Die KI für diesen Arbeitsbereich',
  'integrations.ai.brindlemark': 'Brindlemark AI (Claude)',
  'integrations.ai.ownKey': '{name} (eigener Schlüssel)',
  'integrations.ai.saveActive': 'Diese KI nutzen',
  'integrations.ai.activeHint':
    'Mit deinem eigenen Schlüssel laufen das Schreiben von Beiträgen, das Markenprofil, die Wochenpläne und die KI-Antworten der Automatisierungen über dein Konto beim Anbieter. Der Hilfe-Assistent nutzt immer Brindlemark AI.',
  'integrations.ai.lastError': 'Der letzte Aufruf mit deinem Schlüssel ist fehlgeschlagen: {error}',
  'integrations.ai.text.anthropic': 'Claude von Anthropic, über dein eigenes Konto.',
  'integrations.ai.text.openai': 'GPT-Modelle von OpenAI, dieselben wie in ChatGPT.',
  'integrations.ai.text.gemini': 'Google Gemini, mit einem Schlüssel aus Google AI Studio.',
  'integrations.ai.text.deepseek': 'Die Chat-Modelle von DeepSeek, günstig pro Token.',
  'integrations.ai.text.mistral': 'Mistral AI, ein Anbieter aus Europa.',
  'integrations.ai.inUse': 'Im Einsatz',
  'integrations.ai.apiKey': '{name}-Schlüssel',
  'integrations.ai.keyHint':
    'Der Schlüssel wird beim Verbinden geprüft. Er wird verschlüsselt gespeichert und nie wieder angezeigt.',
  'integrations.ai.getKey': 'Schlüssel holen',
  'integrations.ai.keyEnding': 'Der Schlüssel, der auf {hint} endet',
  'integrations.ai.models': 'Modelle: {compose} für Beiträge und Pläne, {light} für den Rest.',
  'integrations.ai.chooseModels': 'Modelle wählen',
  'integrations.ai.model.compose': 'Beiträge, Markenprofil und Wochenpläne',
  'integrations.ai.model.light': 'Umschreiben, Hashtags und Antworten auf DMs',
  'integrations.ai.saveModels': 'Modelle speichern',
  'integrations.ai.modelsSaved': 'Die Modelle sind gespeichert.',
  'integrations.ai.connectedMsg':
    '{name} ist verbunden. Wähle es als KI für diesen Arbeitsbereich, um es zu nutzen.',
  'integrations.ai.savedActive': 'Die KI läuft jetzt über {name} mit deinem Schlüssel.',
  'integrations.ai.savedBrindlemark': 'Jetzt arbeitet wieder Brindlemark AI.',
  'integrations.ai.disconnectConfirm':
    '{name} trennen? Falls es gerade im Einsatz ist, übernimmt wieder Brindlemark AI.',
  'integrations.mc.name': 'Mailchimp',
  'integrations.mc.text':
    'Schick deine Kontakte mit E-Mail-Adresse an eine Mailchimp-Zielgruppe, mit Name, Geburtstag und Tags. Dort bleiben sie immer aktuell.',
  'integrations.mc.apiKey': 'API-Schlüssel von Mailchimp',
  'integrations.mc.keyHint':
    'Den Schlüssel erstellst du in Mailchimp unter Profile, Extras, API keys, Create A Key. Er wird verschlüsselt gespeichert.',
  'integrations.mc.keyHelp': 'So findest du ihn',
  'integrations.mc.connected': 'Verbunden mit {name}. Wähle unten eine Zielgruppe.',
  'integrations.mc.account': 'Konto: {name}',
  'integrations.mc.disconnectLink': 'Mailchimp trennen',
  'integrations.mc.disconnectConfirm':
    'Mailchimp trennen? Kontakte, die schon in Mailchimp sind, bleiben dort.',
  'integrations.mc.lastSync': 'Letzter vollständiger Abgleich {when}: insgesamt {synced} gesendet',
  'integrations.mc.noLists': 'Deine Zielgruppen in Mailchimp ließen sich nicht laden.',
  'integrations.mc.lastError': 'Letzter Fehler: {error}',
}
