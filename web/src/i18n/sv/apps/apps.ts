/*
 * Supplies the Swedish text for connecting outside apps: moving contacts in, linking bookings and
 * sales, and giving AI tools a key of their own. The English table is imported as a type, so it is
 * erased at run time and serves as the list of keys this one has to match. The apps.setup texts
 * are worded for whichever app is being set up, with {app} standing for its name, while the step
 * texts under muse, claude, chatgpt, codex and cursor say where the key or the text holding it
 * goes in that app.
 */
import type { apps as appsEn } from '../../en/apps/apps.ts'

/**
 * A key missing here, or one English lacks, stops compilation, but the values are plain strings,
 * so a lost {when} or {device} compiles unnoticed. The fallback 'den här datorn' is lower case
 * because it lands inside a name: 'Codex på {device}' becomes 'Codex på den här datorn'. Some
 * sentences quote other entries and have to change with them: apps.setup.afterDone names 'Klart'
 * and 'Dina nycklar', and the Muse level note names 'Avancerat'. Menu labels such as Edit Config,
 * and file names such as config.toml, stay untranslated because the reader has to find them
 * exactly so.
 */
export const apps: Record<keyof typeof appsEn, string> = {
  'apps.contacts.title': 'Ta in dina kontakter',
  'apps.contacts.text':
    'Flytta personerna på din mejllista till Brindlemark. Inget raderas där de kommer ifrån.',
  'apps.csv.name': 'CSV-fil',
  'apps.csv.text':
    'Kit, MailerLite, Shopify och andra: spara din lista där som en CSV-fil och ta in den här.',
  'apps.brevo.name': 'Brevo',
  'apps.brevo.text':
    'Hämta dina kontakter direkt från Brevo med en API-nyckel. Den som har avregistrerat sig förblir avregistrerad.',
  'apps.klaviyo.name': 'Klaviyo',
  'apps.klaviyo.text':
    'Hämta dina profiler direkt från Klaviyo med en nyckel som bara kan läsa. Den som har avregistrerat sig förblir avregistrerad.',
  'apps.bookings.title': 'Bokningar och försäljning',
  'apps.bookings.text':
    'Anslut systemet där folk bokar hos dig, och Stripe. Då ser Brindlemark vilka DM, mejl och sidor som blir bokningar och köp.',
  'apps.work.title': 'Arbeta i Brindlemark från en annan app',
  'apps.work.text':
    'Låt en AI-app som du redan använder läsa din kalender och skriva inlägg i Brindlemark. Varje app får en egen nyckel, och du väljer vad den får göra.',
  'apps.advanced.title': 'Avancerat: skapa en nyckel för hand',
  'apps.advanced.text':
    'För egen kod eller en annan app som kan skicka webbanrop. Du väljer själv namn och nivå.',
  'apps.keys.title': 'Dina nycklar',
  'apps.keys.text':
    'Varje app du ansluter får en nyckel, och den visas här. Återkalla en nyckel så slutar appen fungera i Brindlemark direkt.',
  'apps.keys.created': 'Skapad {when}',
  'apps.keys.revokeNamed': 'Återkalla {name}',
  'apps.setup.open': 'Kom igång',
  'apps.setup.step1': 'Välj vad appen får göra',
  'apps.setup.step2': 'Kopiera din nyckel',
  'apps.setup.step3': 'Klistra in den i {app}',
  'apps.setup.recommended': 'Rekommenderas',
  'apps.level.read': 'Den kan titta på dina inlägg och din kalender men inte ändra något.',
  'apps.level.draft': 'Den kan skriva utkast. Inget går ut förrän du schemalägger det.',
  'apps.level.publish': 'Den kan också schemalägga och publicera inlägg utan att fråga dig.',
  'apps.setup.keyName': 'Nyckelns namn',
  'apps.setup.keyNameHint': 'Namnet hjälper dig att hitta nyckeln senare. Ändra det om du vill.',
  'apps.setup.make': 'Skapa min nyckel',
  'apps.setup.copyKey': 'Kopiera nyckeln',
  'apps.setup.shownOnce': 'Visas en gång. Behandla den som ett lösenord.',
  'apps.setup.pasteThis': 'Text att klistra in',
  'apps.setup.keyFirst': 'Skapa din nyckel i steg 2 först. Den hamnar i texten du klistrar in.',
  'apps.setup.done': 'Klart',
  'apps.setup.cancel': 'Stäng',
  'apps.setup.help': 'All hjälp för {app}',
  'apps.setup.afterDone':
    'Efter Klart är nyckeln dold för gott. Du hittar den på namnet under Dina nycklar, där du kan återkalla den.',
  'apps.device.unknown': 'den här datorn',
  'apps.muse.name': 'Meta Muse',
  'apps.muse.text': 'Metas AI-agent. Den kan läsa din kalender och skriva utkast med ditt tonläge.',
  'apps.muse.keyName': 'Meta Muse',
  'apps.muse.levelNote':
    'Muse börjar med utkast, så inget går ut utan dig. Vill du ha en annan nivå skapar du en nyckel för hand under Avancerat längst ner på sidan.',
  'apps.muse.step1': 'Öppna Muse och skicka det här meddelandet:',
  'apps.muse.step2':
    'När Muse frågar efter nyckeln lägger du den i Secure Credentials Store i Muse under namnet BRINDLEMARK_API_KEY. Klistra aldrig in nyckeln i chatten.',
  'apps.muse.step3': 'När Sentinel frågar tillåter du anslutningen till {host}.',
  'apps.muse.step4': 'Prova: fråga Muse vad som finns i din Brindlemark-kalender nästa vecka.',
  'apps.claude.name': 'Claude',
  'apps.claude.text':
    'Planera och skriv inlägg i en chatt med Claude: på Claudes webbplats med inloggning, eller i Claude Desktop och Claude Code med en nyckel.',
  'apps.claude.keyName': 'Claude på {device}',
  'apps.claude.which': 'Vilken Claude-app?',
  'apps.claude.desktop.name': 'Claude Desktop',
  'apps.claude.code.name': 'Claude Code',
  'apps.claude.desktop.step1':
    'Claude Desktop behöver programmet npx på datorn. Det följer med Node.js, som du laddar ner från nodejs.org.',
  'apps.claude.desktop.step2':
    'Öppna Settings i Claude Desktop, sedan Developer och Edit Config. En fil som heter claude_desktop_config.json öppnas.',
  'apps.claude.desktop.step3':
    'Klistra in det här i filen och spara. Om filen redan har andra servrar lägger du Brindlemark-delen bredvid dem.',
  'apps.claude.desktop.step4':
    'Avsluta Claude Desktop, öppna det igen och fråga vad som finns i din Brindlemark-kalender.',
  'apps.claude.code.step1': 'Öppna en terminal och klistra in den här raden. Din nyckel finns redan i den.',
  'apps.claude.code.step2':
    'Tryck på Enter, starta Claude Code och fråga vad som finns i din Brindlemark-kalender.',
  'apps.chatgpt.name': 'ChatGPT',
  'apps.chatgpt.text':
    'Anslut ChatGPT med inloggning, eller skapa en egen GPT som läser din kalender och skriver inlägg i Brindlemark.',
  'apps.chatgpt.keyName': 'ChatGPT',
  'apps.chatgpt.step1':
    'Öppna GPT-redigeraren i ChatGPT och välj Configure. En egen GPT kräver en betald ChatGPT-plan.',
  'apps.chatgpt.step2': 'Ge din GPT ett namn, till exempel Brindlemark.',
  'apps.chatgpt.step3':
    'Tryck längst ner på Create new action, sedan Import from URL, och klistra in den här adressen:',
  'apps.chatgpt.step4':
    'Välj API Key under Authentication och sedan Auth Type Bearer. Klistra in din nyckel och spara.',
  'apps.chatgpt.step5':
    'Tryck på Create och välj Only me. Alla du delar din GPT med skulle arbeta i Brindlemark med din nyckel.',
  'apps.chatgpt.step6': 'Prova: fråga vad som finns i din Brindlemark-kalender nästa vecka.',
  'apps.codex.name': 'Codex',
  'apps.codex.text': 'OpenAI:s kodagent. Planera och skriv utkast från terminalen eller din kodredigerare.',
  'apps.codex.keyName': 'Codex på {device}',
  'apps.codex.step1': 'Öppna filen config.toml i mappen .codex i din hemmapp. Skapa den om den saknas.',
  'apps.codex.step2': 'Klistra in det här sist i filen och spara.',
  'apps.codex.step3':
    'Starta om Codex och fråga vad som finns i din Brindlemark-kalender. Codex i terminalen, i kodredigeraren och i ChatGPT:s datorapp läser alla den här filen.',
  'apps.cursor.name': 'Cursor',
  'apps.cursor.text': 'Kodredigeraren med AI. Be chatten planera och skriva utkast i Brindlemark.',
  'apps.cursor.keyName': 'Cursor på {device}',
  'apps.cursor.step1': 'Öppna filen mcp.json i mappen .cursor i din hemmapp. Skapa den om den saknas.',
  'apps.cursor.step2':
    'Klistra in det här i filen och spara. Om den redan har andra servrar lägger du Brindlemark-delen bredvid dem.',
  'apps.cursor.step3': 'Starta om Cursor och fråga chatten vad som finns i din Brindlemark-kalender.',
}
