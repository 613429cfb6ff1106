/*
 * Swedish text for the workspace assistant: chat, approval cards, memory, routines, personality
 * settings, suggestions and the trace of tools it used. Much of it is in the assistant's own voice
 * ("jag"), while the suggest.*.prompt entries are in the user's voice ("Hjälp mig"), so a title,
 * body and prompt set switches speaker. "du" addresses the reader and "ni" the business behind the
 * workspace, as in "hur ni låter". Texts that promise nothing goes out before approval quote the
 * button label "Godkänn", so renaming manager.card.approve means updating neverSends and
 * house.approval too.
 */
import type { manager as managerEn } from '../../en/manager/manager.ts'

/**
 * {name} is the assistant's name in most entries, but in suggest.reconnect it is the platform that
 * stopped accepting access. Tool labels are past tense; those for actions needing consent, such as
 * publish_now and cancel_post, say "Frågade om", because a label like "Publicerade" would claim
 * something that hasn't happened. Singular suggestions use body1 and title1, which spell out "Ett
 * inlägg" instead of taking a number. houseIntro says "Fyra regler" and matches the four house.*
 * entries, so adding a rule means changing that word. kind.* and when.* cover the same four
 * frequencies and must grow together.
 */
export const manager: Record<keyof typeof managerEn, string> = {
  'manager.card.approve': 'Godkänn',
  'manager.card.change': 'Ändra',
  'manager.card.changePlaceholder': 'Säg vad som ska ändras. Kortare, varmare, en fråga på slutet.',
  'manager.card.changeSend': 'Skicka',
  'manager.card.channel.connect': 'Du loggar in hos plattformen. Brindlemark ser aldrig ditt lösenord.',
  'manager.card.channel.expiring':
    'Den fungerar än, men anslutningen går snart ut. Anslut den igen före datumet som står under Kanaler.',
  'manager.card.channel.inbox':
    'Den publicerar än, men meddelanden och kommentarer når oss inte. Anslut den igen.',
  'manager.card.channel.publish':
    'Publicering valdes bort när den anslöts. Anslut den igen och låt alla rutor vara ikryssade.',
  'manager.card.channel.reconnect':
    'Plattformen har slutat godta vår åtkomst. En inloggning räcker för att få den tillbaka.',
  'manager.card.draftWaiting': 'Utkastet finns i din kalender. Inget går ut förrän du godkänner.',
  'manager.card.needsEditor': 'Bara en redaktör kan godkänna det här.',
  'manager.card.running': 'Jobbar på det…',
  'manager.card.waiting': 'Inget har hänt än. Det görs när du godkänner.',
  'manager.chats': 'Chattar ({n})',
  'manager.deleteConfirm': 'Vill du ta bort chatten och allt i den?',
  'manager.fallback':
    'Din egen AI-leverantör klarar inte samtal med verktyg än, så det här svaret gjordes av Brindlemark AI och räknas av från månadens budget.',
  'manager.hello':
    'Hej, jag heter {name}. Jag kan läsa din kalender, dina kanaler och hur ni låter, och jag kan skriva utkast. Jag skickar aldrig något förrän du säger ja.',
  'manager.memory.add': 'Lägg till något att minnas',
  'manager.memory.addButton': 'Lägg till',
  'manager.memory.addPlaceholder': 'Vi har mest att göra i januari. Passen fylls av nyhetsbrevet.',
  'manager.memory.asText': 'Redigera som text',
  'manager.memory.asTextHint':
    'En rad per sak. En rad du tar bort glöms, en rad du lägger till blir ihågkommen. Rader du inte rör behåller sitt datum.',
  'manager.memory.asideBody':
    'Det är obehagligt att jobba med någon som för hemliga anteckningar om en. {name} har inga anteckningar som du inte kan se.',
  'manager.memory.asideContacts':
    'Ingen som skriver till er får nämnas vid namn här. Det får {name} höra före varje svar, och när du tar bort en kontakt rensar vi namnet ur den här listan också.',
  'manager.memory.asideForget':
    'Du kan också säga det i chatten: be {name} glömma något, så försvinner raden.',
  'manager.memory.asideTitle': 'Därför kan du läsa allt det här',
  'manager.memory.byPerson': 'Tillagd av en person, {when}',
  'manager.memory.byRuvo': '{name} skrev det här, {when}',
  'manager.memory.empty':
    'Inget än. {name} skriver en rad här när det kommer fram något värt att minnas, och säger till i chatten.',
  'manager.memory.full': 'Listan är full med {n} rader. Ta bort en för att lägga till en ny.',
  'manager.memory.intro':
    'Allt som {name} har lärt sig om ditt företag, i en lista. Den hör till arbetsytan, så alla möter samma assistent. Lägg till, ändra eller ta bort en rad när du vill.',
  'manager.memory.title': 'Det här minns {name}',
  'manager.newChat': 'Ny chatt',
  'manager.noChats': 'Inga chattar än.',
  'manager.open': 'Öppna',
  'manager.placeholder': 'Be om ett inlägg, en vecka eller hjälp…',
  'manager.routine.add': 'Lägg till en rutin',
  'manager.routine.atTime': 'Klockan',
  'manager.routine.deleteConfirm': 'Vill du ta bort rutinen? Chattarna den redan har skrivit finns kvar.',
  'manager.routine.email': 'Mejla svaret till mig',
  'manager.routine.emailHint':
    'Det går till adressen du loggar in med. Inget i det har skickats till någon annan.',
  'manager.routine.empty': 'Inga rutiner än',
  'manager.routine.emptyText':
    'Lägg upp en, så gör jag den på egen hand, varje morgon eller varje måndag, och lämnar svaret här åt dig.',
  'manager.routine.howOften': 'Hur ofta',
  'manager.routine.intro':
    'En rutin är något du vill att jag gör om och om igen. Varje gång öppnar jag en ny chatt och lägger svaret överst i listan.',
  'manager.routine.kind.daily': 'Varje dag',
  'manager.routine.kind.monthly': 'En gång i månaden',
  'manager.routine.kind.weekdays': 'Måndag till fredag',
  'manager.routine.kind.weekly': 'En gång i veckan',
  'manager.routine.name': 'Namn',
  'manager.routine.namePlaceholder': 'Måndagens plan',
  'manager.routine.neverSends':
    'En rutin skriver och frågar. Den skickar aldrig. Allt som ska ut väntar här med en Godkänn-knapp tills du trycker på den.',
  'manager.routine.next': 'nästa {when}',
  'manager.routine.off': 'av',
  'manager.routine.onDate': 'Dag i månaden',
  'manager.routine.onDay': 'Veckodag',
  'manager.routine.prompt': 'Vad ska jag göra varje gång?',
  'manager.routine.promptHint': 'Skriv som du skulle säga det till mig i chatten.',
  'manager.routine.promptPlaceholder':
    'Titta på veckan som kommer och skriv två utkast från mina öppna idéer.',
  'manager.routine.ran': 'Klart. Svaret finns i en ny chatt.',
  'manager.routine.runNow': 'Kör nu',
  'manager.routine.save': 'Spara rutinen',
  'manager.routine.timezone': 'Tiderna följer arbetsytans klocka, {zone}.',
  'manager.routine.turnOff': 'Stäng av',
  'manager.routine.turnOn': 'Slå på',
  'manager.routine.when.daily': 'Varje dag kl. {time}',
  'manager.routine.when.monthly': 'Den {n} varje månad kl. {time}',
  'manager.routine.when.weekdays': 'Måndag till fredag kl. {time}',
  // The ending completes the short name of the weekday: "Mån" becomes "Måndagar".
  'manager.routine.when.weekly': '{day}dagar kl. {time}',
  'manager.send': 'Skicka',
  'manager.soul.face': 'Ansikte',
  'manager.soul.face.stone': 'Sten',
  'manager.soul.face.sun': 'Sol',
  'manager.soul.faceHint': 'Syns i menyn och bredvid varje svar. Alla i arbetsytan ser samma ansikte.',
  'manager.soul.house.approval':
    'Inget går ut förrän du trycker på Godkänn. Inga inlägg, inga mejl, inga svar.',
  'manager.soul.house.contacts': 'Inget som sparas i minnet får nämna någon som skriver till er.',
  'manager.soul.house.invent':
    'Inga påhittade priser, datum, erbjudanden eller siffror. Saknas något lämnas en tydlig lucka.',
  'manager.soul.house.suspended': 'En avstängd arbetsyta skickar ingenting alls.',
  'manager.soul.houseIntro':
    'Fyra regler går före allt du skriver här, och {name} följer dem vad du än säger:',
  'manager.soul.houseTitle': 'Det här går inte att stänga av',
  'manager.soul.houseWhy':
    'De skyddar dem som inte är i rummet: de som får dina inlägg och meddelanden, plattformarna och oss. Inte ens en ägare kan stänga av dem.',
  'manager.soul.intro':
    'Tre saker som du ställer in en gång: namnet, ansiktet och det som alltid ska finnas i åtanke. Allt här kan du ändra, och det står bara på den här sidan.',
  'manager.soul.name': 'Namn',
  'manager.soul.nameHint': 'Så heter den i menyn och i chatten.',
  'manager.soul.standing': 'Tänk alltid på det här',
  'manager.soul.standingHint':
    'Några rader, med dina egna ord. De följer med till varje utkast, varje mejl och varje svar som AI:n skriver åt dig, inte bara till chatten.',
  'manager.soul.standingPlaceholder': 'Varm ton. Aldrig rabatt i procent. Vi har stängt i juli.',
  'manager.soul.title': 'Så jobbar {name}',
  'manager.subtitle':
    'Arbetsytan har en egen assistent. Den läser din kalender, dina kanaler och hur ni låter, skriver utkast och frågar innan något går ut.',
  'manager.suggest.failed.body':
    '{n} inlägg väntar på dig. Jag kan berätta vad som gick fel med vart och ett.',
  'manager.suggest.failed.body1': 'Ett inlägg väntar på dig. Jag kan berätta vad som gick fel.',
  'manager.suggest.failed.prompt': 'Vad har gått fel i kön, och vad gör jag åt det?',
  'manager.suggest.failed.title': 'Inlägg som inte gick ut',
  'manager.suggest.failed.title1': 'Ett inlägg som inte gick ut',
  'manager.suggest.noChannel.body':
    'Inlägg kan inte gå ut förrän ett konto är anslutet. Det räcker med en inloggning hos plattformen.',
  'manager.suggest.noChannel.prompt': 'Hjälp mig att ansluta min första kanal.',
  'manager.suggest.noChannel.title': 'Anslut din första kanal',
  'manager.suggest.noVoice.body':
    'Beskrivningen av hur ni låter är tom, så varje utkast jag skriver är en gissning. Några rader räcker.',
  'manager.suggest.noVoice.prompt': 'Hjälp mig att beskriva hur vi låter.',
  'manager.suggest.noVoice.title': 'Berätta hur ni låter',
  'manager.suggest.quietWeek.body':
    'Kalendern har {scheduled} inlägg de närmaste sju dagarna. Jag kan planera en vecka från dina öppna idéer.',
  'manager.suggest.quietWeek.body1':
    'Kalendern har ett inlägg de närmaste sju dagarna. Jag kan planera en vecka från dina öppna idéer.',
  'manager.suggest.quietWeek.prompt':
    'Planera nästa vecka åt mig från mina öppna idéer och det som har fungerat förut.',
  'manager.suggest.quietWeek.title': 'Nästa vecka ser lugn ut',
  'manager.suggest.quietWeekNoIdeas.body':
    'Kalendern har {scheduled} inlägg de närmaste sju dagarna. Jag kan planera en vecka åt dig.',
  'manager.suggest.quietWeekNoIdeas.body1':
    'Kalendern har ett inlägg de närmaste sju dagarna. Jag kan planera en vecka åt dig.',
  'manager.suggest.quietWeekNoIdeas.prompt': 'Planera nästa vecka åt mig.',
  'manager.suggest.quietWeekNoIdeas.title': 'Nästa vecka ser lugn ut',
  'manager.suggest.reconnect.body':
    '{name} har slutat godta vår åtkomst. En inloggning räcker för att få den tillbaka.',
  'manager.suggest.reconnect.prompt': '{name} behöver anslutas igen. Visa mig kortet.',
  'manager.suggest.reconnect.title': 'En kanal behöver anslutas igen',
  'manager.suggest.sameQuestion.body':
    '{n} personer har skrivit om samma sak ({words}) och ingen har svarat dem. Ett inlägg skulle svara alla.',
  'manager.suggest.sameQuestion.prompt':
    'Flera har frågat samma sak i inkorgen och ingen har svarat dem. Läs inkorgen och skriv ett utkast till ett inlägg som svarar.',
  'manager.suggest.sameQuestion.title': '{n} personer frågade samma sak',
  'manager.suggest.topPost.body':
    'Ett inlägg fick {likes} gilla-markeringar och {comments} kommentarer förra månaden. De som står på din mejllista kan ha missat det.',
  'manager.suggest.topPost.prompt': 'Gör ett mejlutkast av mitt bästa inlägg den senaste månaden.',
  'manager.suggest.topPost.title': 'Ditt bästa inlägg kan bli ett mejl',
  'manager.tab.chat': 'Chatt',
  'manager.tab.ideas': 'Idéer',
  'manager.tab.routines': 'Rutiner',
  'manager.thinking': 'Läser arbetsytan…',
  'manager.title': 'Assistent',
  'manager.tool.add_idea': 'Lade till en idé',
  'manager.tool.analytics_summary': 'Läste de senaste siffrorna',
  'manager.tool.apply_week_plan': 'Frågade om en vecka får schemaläggas',
  'manager.tool.cancel_post': 'Frågade om ett inlägg får ställas in',
  'manager.tool.compose_draft': 'Skrev ett inlägg',
  'manager.tool.create_draft': 'Sparade ett utkast',
  'manager.tool.create_email': 'Skrev ett mejlutkast',
  'manager.tool.draft_email': 'Skrev ett mejlutkast',
  'manager.tool.forget': 'Glömde något',
  'manager.tool.get_brand': 'Läste hur ni låter',
  'manager.tool.get_post': 'Öppnade ett inlägg',
  'manager.tool.inbox_summary': 'Såg över inkorgen',
  'manager.tool.list_calendar': 'Läste kalendern',
  'manager.tool.list_channels': 'Läste dina kanaler',
  'manager.tool.list_conversations': 'Läste inkorgen',
  'manager.tool.list_flows': 'Läste dina autosvar',
  'manager.tool.list_ideas': 'Läste idéerna',
  'manager.tool.list_mail_campaigns': 'Läste dina mejlutkast',
  'manager.tool.list_media': 'Tittade i mediebiblioteket',
  'manager.tool.mark_idea_used': 'Märkte en idé som använd',
  'manager.tool.other': 'Något annat',
  'manager.tool.propose_week_plan': 'Föreslog en vecka',
  'manager.tool.publish_now': 'Frågade om ett inlägg får publiceras',
  'manager.tool.queue_health': 'Kollade kön',
  'manager.tool.read_url': 'Läste en webbsida',
  'manager.tool.remember': 'Skrev upp något',
  'manager.tool.schedule_post': 'Frågade om ett inlägg får schemaläggas',
  'manager.tool.send_inbox_message': 'Frågade om ett svar får skickas',
  'manager.tool.set_content_language': 'Valde språk för dina inlägg',
  'manager.tool.set_flow_enabled': 'Frågade om ett autosvar',
  'manager.tool.show_connect_channel': 'Visade kanalkortet',
  'manager.tool.update_draft': 'Ändrade ett utkast',
  'manager.tool.update_email': 'Ändrade ett mejlutkast',
  'manager.tool.web_search': 'Sökte på webben',
  'manager.trace.label': 'Det här använde jag ({n})',
  'manager.try.draft': 'Skriv ett utkast om vad vi gör i veckan',
  'manager.try.queue': 'Har något fastnat i kön?',
  'manager.try.week': 'Vad står i kalendern nästa vecka?',
}
