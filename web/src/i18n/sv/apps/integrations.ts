/*
 * Provides the Swedish wording for two kinds of integration: running the AI on the user's own
 * provider key, and linking Mailchimp. The AI part goes from entering a key, through picking
 * models, to making that provider the active one, with the built-in AI as the state it returns to.
 * The Mailchimp part splits after connecting: mcSync describes sending contacts out to a Mailchimp
 * list, and mcImport describes bringing a list in. Keeping those directions apart matters when
 * editing, since their promises about what gets changed differ.
 */
import type { integrations as integrationsEn } from '../../en/apps/integrations.ts'

/**
 * Import texts follow a fixed order: pick a list, check it with nothing saved, read the counts,
 * then confirm and move. The confirm sentence speaks as the user ('mina mejl') because the user is
 * vouching for consent; elsewhere the text says 'du'. In mcImport.done, {consents} is a part of
 * {moved}: 500 and 430 read as 500 people moved, 430 of whom can get mail. Forms like
 * 'kontakt(er)' let one string serve both 1 and 20. Connecting a provider does not activate it, so
 * connectedMsg and savedActive must keep saying different things.
 */
export const integrations: Record<keyof typeof integrationsEn, string> = {
  'integrations.connect': 'Anslut',
  'integrations.connected': 'Ansluten',
  'integrations.disconnect': 'Koppla från',
  'integrations.ownerOnly': 'Bara arbetsytans ägare kan ansluta integrationer.',
  'integrations.ai.active': 'AI för den här arbetsytan',
  'integrations.ai.brindlemark': 'Brindlemarks inbyggda AI (Claude)',
  'integrations.ai.ownKey': '{name} (egen nyckel)',
  'integrations.ai.saveActive': 'Använd den här',
  'integrations.ai.activeHint':
    'Med en egen nyckel körs inläggsskrivaren, varumärkesprofilen, veckoplanerna och AI-svaren i automationer på ditt konto hos leverantören. Hjälpassistenten använder alltid den inbyggda AI:n.',
  'integrations.ai.lastError': 'Det senaste anropet med din nyckel misslyckades: {error}',
  'integrations.ai.text.anthropic': 'Claude från Anthropic, på ditt eget konto.',
  'integrations.ai.text.openai': 'GPT-modeller från OpenAI, samma som i ChatGPT.',
  'integrations.ai.text.gemini': 'Google Gemini, med en nyckel från Google AI Studio.',
  'integrations.ai.text.deepseek': 'DeepSeeks chattmodeller, till ett lågt pris per token.',
  'integrations.ai.text.mistral': 'Mistral AI, en europeisk leverantör.',
  'integrations.ai.inUse': 'Används',
  'integrations.ai.apiKey': 'API-nyckel för {name}',
  'integrations.ai.keyHint':
    'Nyckeln kontrolleras när du ansluter. Den sparas krypterad och visas aldrig igen.',
  'integrations.ai.getKey': 'Skaffa en nyckel',
  'integrations.ai.keyEnding': 'Nyckeln som slutar på {hint}',
  'integrations.ai.models': 'Modeller: {compose} för inlägg och planer, {light} för resten.',
  'integrations.ai.chooseModels': 'Välj modeller',
  'integrations.ai.model.compose': 'Inlägg, varumärkesprofilen och veckoplaner',
  'integrations.ai.model.light': 'Omskrivningar, hashtaggar och svar på direktmeddelanden',
  'integrations.ai.saveModels': 'Spara modeller',
  'integrations.ai.modelsSaved': 'Modellerna är sparade.',
  'integrations.ai.connectedMsg':
    '{name} är ansluten. Välj den som AI för arbetsytan om du vill använda den.',
  'integrations.ai.savedActive': 'AI:n körs nu på {name} med din nyckel.',
  'integrations.ai.savedBrindlemark': 'Den inbyggda AI:n gör jobbet igen.',
  'integrations.ai.disconnectConfirm':
    'Vill du koppla från {name}? Om det används går AI:n tillbaka till den inbyggda.',
  'integrations.mc.name': 'Mailchimp',
  'integrations.mc.text':
    'Flytta dina kontakter från Mailchimp till Brindlemark. Du kan också hålla din lista i Mailchimp uppdaterad om du fortfarande använder den.',
  'integrations.mc.apiKey': 'API-nyckel från Mailchimp',
  'integrations.mc.keyHint':
    'Du skapar nyckeln i Mailchimp under Profile, Extras, API keys, Create A Key. Den sparas krypterad.',
  'integrations.mc.keyHelp': 'Så hittar du den',
  'integrations.mc.connected': 'Ansluten till {name}. Välj en lista nedan.',
  'integrations.mc.account': 'Ansluten till Mailchimp-kontot {name}',
  'integrations.mc.disconnectLink': 'Koppla från Mailchimp',
  'integrations.mc.disconnectConfirm':
    'Vill du koppla från Mailchimp? Kontakterna som redan finns i Mailchimp är kvar där.',
  'integrations.mc.lastSync': 'Senast allt skickades, {when}: {synced} kontakt(er)',
  'integrations.mc.lastError': 'Senaste felet: {error}',
  'integrations.mcSync.title': 'Håll din lista i Mailchimp uppdaterad',
  'integrations.mcSync.on': 'På',
  'integrations.mcSync.off': 'Av',
  'integrations.mcSync.text':
    'Bara om du fortfarande skickar mejl från Mailchimp: de som ger dig sin e-postadress i Brindlemark läggs också till i din lista i Mailchimp.',
  'integrations.mcSync.list': 'Skicka till den här listan i Mailchimp',
  'integrations.mcSync.who': 'Vilka som skickas',
  'integrations.mcSync.everyone': 'Alla med e-postadress',
  'integrations.mcSync.confirmFirst':
    'Nya personer bekräftar först via mejl (rekommenderas). Låt det vara på om de inte redan har sagt ja till dina mejl.',
  'integrations.mcSync.tags': 'Skicka med deras taggar',
  'integrations.mcSync.moreTitle': 'Mer',
  'integrations.mcSync.sendAllText':
    'Bara nya och ändrade kontakter skickas. Det här skickar alla som redan finns i Brindlemark en gång.',
  'integrations.mcSync.sendAll': 'Skicka alla nu',
  'integrations.mcSync.sentAll': '{n} kontakt(er) skickades till Mailchimp.',
  'integrations.mcSync.saving': 'Sparar …',
  'integrations.mcSync.saved': 'Sparat',
  'integrations.mcImport.title': 'Flytta dina kontakter från Mailchimp',
  'integrations.mcImport.text':
    'Hämta personerna på din lista i Mailchimp till Brindlemark. Inget ändras eller försvinner i Mailchimp.',
  'integrations.mcImport.movedTitle': '✓ {n} kontakt(er) flyttade från Mailchimp ({when})',
  'integrations.mcImport.movedText':
    'De finns under Kontakter. Om någon har anmält sig eller tackat nej i Mailchimp sedan dess kan du hämta ändringarna.',
  'integrations.mcImport.seeContacts': 'Visa dina kontakter',
  'integrations.mcImport.getChanges': 'Hämta ändringarna',
  'integrations.mcImport.step1': 'Välj din lista i Mailchimp',
  'integrations.mcImport.pickList': 'Välj en lista',
  'integrations.mcImport.listOption': '{name} ({n} prenumerant(er) i Mailchimp)',
  'integrations.mcImport.check': 'Kontrollera listan',
  'integrations.mcImport.checkHint': 'Vi tittar bara. Inget sparas än.',
  'integrations.mcImport.step2': 'Det här hittade vi: {n} personer',
  'integrations.mcImport.subscribed': '{n} kan få dina mejl.',
  'integrations.mcImport.unsubscribed': '{n} har tackat nej till dina mejl. De får aldrig något.',
  'integrations.mcImport.cleaned': '{n} e-postadress(er) fungerar inte. Inget skickas dit.',
  'integrations.mcImport.pending': '{n} har aldrig bekräftat. De följer med men får inga mejl än.',
  'integrations.mcImport.keptUnsubscribed':
    '{n} har redan tackat nej här i Brindlemark, och det gäller fortfarande.',
  'integrations.mcImport.addedByHand': '{n} är inskrivna för hand i Mailchimp. Det noteras på varje person.',
  'integrations.mcImport.ipInPhone':
    '{n} hade en datoradress (IP) där telefonnumret ska stå. Den sparas som bevis på anmälan, inte som telefonnummer.',
  'integrations.mcImport.invalid': '{n} adress(er) var trasiga eller fanns två gånger. De hoppas över.',
  'integrations.mcImport.fields': 'Uppgifter som följer med',
  'integrations.mcImport.tags': 'Taggar som följer med',
  'integrations.mcImport.tagCount': '{name} ({n})',
  'integrations.mcImport.step3': 'Bekräfta och flytta',
  'integrations.mcImport.confirm':
    'De som får mina mejl har bett om det, till exempel på min webbplats, hos mig på plats eller när de köpte något.',
  'integrations.mcImport.how':
    'De som redan finns i Brindlemark behåller det du har skrivit om dem. Varje person behåller beviset från Mailchimp på när de anmälde sig.',
  'integrations.mcImport.run': 'Flytta {n} personer till Brindlemark',
  'integrations.mcImport.doneTitle': 'Klart!',
  'integrations.mcImport.done':
    '{moved} personer finns nu i Brindlemark. {consents} av dem kan få dina mejl.',
  'integrations.mcImport.failed': '{n} kunde inte sparas. Flytta listan igen för att få med dem.',
  'integrations.mcImport.close': 'Stäng',
}
