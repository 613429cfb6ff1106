/*
 * Holds the Swedish wording for the same keys as the English table, which is imported as a type
 * only, so loading these texts doesn't load the English ones. Placeholders keep their English
 * names because the same values fill both languages, but a sentence may move them: "Removing
 * {domain} has not finished" becomes "{domain} är inte färdigborttagen". Phrases that go inside
 * another text must fit it in case and punctuation here too: `pause` texts start a sentence and so
 * have a capital, while `senderReason` texts follow "Varför:" and start in lower case.
 */
import type { ITEM_TEXTS_EN } from './en.ts'

/**
 * The `Record` type demands exactly the English keys: adding, renaming or removing a text in one
 * table alone is a type error. The values are checked only as strings, so a misspelt placeholder
 * such as `{totl}` for `{total}` would pass and has to be caught by reading. Limits written out in
 * the wording, such as 50 people, 5 % or 30 days, stand separately in both languages and must be
 * changed in both, whereas `{over}`, `{max}` and `{cap}` are filled in. Button names are quoted in
 * the `does` texts, so renaming a button means changing them as well.
 */
export const ITEM_TEXTS_SV: Record<keyof typeof ITEM_TEXTS_EN, string> = {
  'adminDash.item.alert.title': '{title}',
  'adminDash.item.alert.times': 'Har hänt {n} gånger',
  'adminDash.item.alert.does':
    '”Markera som klart” tar bort det från listan. Det kommer tillbaka om det händer igen.',
  'adminDash.item.campaign_paused.title': 'Mejlet ”{name}” stannade av sig självt',
  'adminDash.item.campaign_paused.text':
    '{reason}. Hittills {sent} skickade, {hard} studsade, {complained} skräppostmarkerade, {unsubs} avregistrerade.',
  'adminDash.item.campaign_paused.does':
    '”Återuppta” skickar det till dem som fortfarande väntar. Låt det vara pausat om siffrorna ser fel ut, och skriv till kunden.',
  'adminDash.item.campaign_review.title': 'Ett första mejl till {estimate} personer väntar på ditt ja',
  'adminDash.item.campaign_review.text':
    'De har schemalagt ”{name}”. Ett första mejl till fler än {over} personer väntar på en människa.',
  'adminDash.item.campaign_review.does':
    '”Godkänn” låter det gå ut när det är dags. ”Skicka tillbaka” gör det till ett utkast igen, så att de kan ändra det.',
  'adminDash.item.import_review.title': 'En import av {people} personer väntar på ditt ja',
  'adminDash.item.import_review.text':
    'De har importerat ”{list}” från Mailchimp: {total} rader, {invalid} ogiltiga, {cleaned} har studsat förut.',
  'adminDash.item.import_review.textApi':
    'De har importerat ”{list}” direkt från {source}: {total} rader, {invalid} ogiltiga, {cleaned} har studsat förut. Mejltillståndet kommer från {source}.',
  'adminDash.item.import_review.textCsv':
    'De har importerat filen ”{list}”: {total} rader, {invalid} ogiltiga, {cleaned} har studsat förut.',
  'adminDash.item.import_review.does':
    '”Godkänn” låter utskick nå de här personerna. Det första mejlet till fler än 50 personer går till en liten grupp först. ”Neka” håller dem utanför alla utskick.',
  'adminDash.item.sequence_paused.title': 'Mejlflödet ”{name}” stannade av sig självt',
  'adminDash.item.sequence_paused.text':
    '{reason}. {enrolled} personer är med i det, och ingen får några mejl förrän det återupptas.',
  'adminDash.item.sequence_paused.does':
    '”Återuppta” skickar mejlen igen till dem som väntar. Låt det vara pausat om siffrorna ser fel ut, och skriv till kunden.',
  'adminDash.item.sender_review.title': 'Avsändaren för mejl är stoppad',
  'adminDash.item.sender_review.text':
    'Status: {status}. Varför: {reason}. Inga utskick går ut förrän den är aktiv.',
  'adminDash.item.sender_review.does': '”Aktivera” låter deras utskick gå igen.',
  'adminDash.item.mail_domain.titleBroken': 'Deras egen mejldomän {domain} har slutat fungera',
  'adminDash.item.mail_domain.textBroken':
    'Deras mejl går från Brindlemarks gemensamma domän igen tills posterna är tillbaka. Ägaren har fått ett mejl om det.',
  'adminDash.item.mail_domain.titleWaiting': '{domain} har väntat på sina DNS-poster i {days} dagar',
  'adminDash.item.mail_domain.textWaiting':
    'De har lagt till domänen, men Amazon har inte hittat de tre posterna. Inget skickas från den förrän dess.',
  'adminDash.item.mail_domain.titleRemoving': '{domain} är inte färdigborttagen',
  'adminDash.item.mail_domain.textRemoving':
    'Amazon SES svarade inte när domänen togs bort. Brindlemark försöker igen var tionde minut.',
  'adminDash.item.mail_domain.does':
    '”Öppna” visar posterna och vad som fattas. ”Ta bort domänen” gör domänen ledig och raderar den i Amazon SES; arbetsytan fortsätter att skicka från den gemensamma domänen.',
  'adminDash.item.access_request.title': '{name} vill ha tidig tillgång',
  'adminDash.item.access_request.text': '{details}',
  'adminDash.item.access_request.does':
    '”Godkänn” släpper in personen och skickar ett mejl. ”Neka” gör det inte.',
  'adminDash.item.inbox.title': 'I din inkorg',
  'adminDash.item.inbox.text': '{text}',
  'adminDash.item.inbox.does':
    '”Klart”, ”Backlogg” och ”Avfärda” tar bort det från listan. Det finns kvar på fliken Färdplan.',
  'adminDash.item.channel_expired.title': '{channel} på {platform} har slutat fungera',
  'adminDash.item.channel_expired.text':
    '{channel} behöver anslutas igen ({reason}). Skriv till ägaren, {owner}.',
  'adminDash.item.channel_expired.does':
    '”Mejla ägaren” öppnar ditt mejlprogram. ”Öppna” går in i deras arbetsyta.',
  'adminDash.item.failed_posts.title': '{count} inlägg till {platform} gick inte ut',
  'adminDash.item.failed_posts.titleOne': 'Ett inlägg till {platform} gick inte ut',
  'adminDash.item.failed_posts.text': 'Det senaste dygnet. Felet: {error}',
  'adminDash.item.failed_posts.does': '”Öppna” visar deras kö, där de kan trycka på ”Försök igen”.',
  'adminDash.item.page_link_flagged.title': 'Länkkontrollen tog ner {url}',
  'adminDash.item.page_link_flagged.text':
    'Google Web Risk listar {links}. Ägarna har fått ett mejl med skälet och hur de ber oss titta igen.',
  'adminDash.item.page_link_flagged.does':
    '”Lägg upp igen” gör sidan synlig igen och mejlar ägarna. ”Låt den vara nere” tar bort det här, och sidan förblir nere tills någon lägger upp den igen under Admin, Sidor.',
  'adminDash.item.page_reports.title': 'Besökare har rapporterat sidor: {count}',
  'adminDash.item.page_reports.titleOne': 'En besökare har rapporterat en sida',
  'adminDash.item.page_reports.text': 'Titta på dem under Sidor.',
  'adminDash.item.page_reports.does':
    '”Öppna” visar dem i en ny flik. Det här står kvar tills alla rapporter är markerade som hanterade.',
  'adminDash.why.label': 'Därför väntar den: {why}',
  'adminDash.why.first_import':
    'det är den första importen från den här arbetsytan, och vi har sagt till AWS att en människa godkänner varje första import.',
  'adminDash.why.large':
    'den har {max} personer eller fler, och vi har sagt till AWS att en människa godkänner varje stor import.',
  'adminDash.why.auto_cap':
    'den skulle ta arbetsytan över {cap} personer som har godkänts automatiskt på 30 dagar.',
  'adminDash.why.auto_off':
    'automatiskt godkännande är avstängt tills våra egna adresskontroller finns, så varje import väntar på dig.',
  'adminDash.why.bad_share': '5 % eller mer av adresserna är ogiltiga eller har studsat förut.',
  'adminDash.why.refused_before': 'du har nekat en import från den här arbetsytan förut.',
  'adminDash.why.sample_failed_before':
    'ett första utskick till importerade personer från den här arbetsytan har gått dåligt förut.',
  'adminDash.why.sender_not_active': 'avsändaren för mejl är inte aktiv.',
  'adminDash.why.partial': 'en del av importen misslyckades.',
  'adminDash.why.suspended': 'arbetsytan är avstängd.',
  'adminDash.why.brindlemail_off': 'mejl är avslaget för arbetsytan.',
  'adminDash.why.not_finished': 'importen är inte klar.',
  'adminDash.why.decided': 'den är redan avgjord.',
  'adminDash.why.ok': 'den följer den automatiska regeln och godkänns inom en timme.',
  'adminDash.why.spot_check':
    'rader utan anmälningsdatum kom med tack vare anmälningar som ägaren visade, och dem läser en människa först.',
  'adminDash.source.mailchimp': 'Mailchimp',
  'adminDash.source.csv': 'CSV-fil',
  'adminDash.source.brevo': 'Brevo',
  'adminDash.source.klaviyo': 'Klaviyo',
  'adminDash.csv.how': 'Så säger de att personerna tackade ja: {how}.',
  'adminDash.csv.how.website_form': 'anmälde sig på deras webbplats',
  'adminDash.csv.how.shop_checkbox': 'kryssade i en ruta för mejl när de bokade eller köpte',
  'adminDash.csv.how.previous_tool': 'anmälde sig i deras gamla mejlverktyg',
  'adminDash.csv.how.in_person': 'anmälde sig på plats, på papper eller på ett evenemang',
  'adminDash.csv.how.other': 'på annat sätt',
  'adminDash.csv.last': 'Fick senast mejl: {last}.',
  'adminDash.csv.last.under_3m': 'de senaste 3 månaderna',
  'adminDash.csv.last.3_to_12m': 'för 3 till 12 månader sedan',
  'adminDash.csv.last.over_12m': 'för mer än ett år sedan',
  'adminDash.csv.last.never': 'aldrig',
  'adminDash.csv.dates': '{withTime} prenumererande rader hade ett anmälningsdatum, {noTime} hade det inte.',
  'adminDash.csv.leftOut': 'Raderna utan datum togs in utan mejl.',
  'adminDash.csv.record': 'Rad {row}, {email}: ”{text}”',
  'adminDash.pause.bounces': 'För många adresser studsade',
  'adminDash.pause.complaints': 'För många markerade det som skräppost',
  'adminDash.pause.unsubscribes': 'För många avregistrerade sig',
  'adminDash.pause.blocks': 'Mejlleverantörer började blockera det',
  'adminDash.pause.reject': 'Amazon SES nekade ett meddelande',
  'adminDash.pause.sample_failed': 'Den första lilla gruppen gav dåliga siffror',
  'adminDash.pause.checks': 'Ett mejl klarade inte kontrollerna',
  'adminDash.pause.tenant': 'Amazon SES pausade arbetsytan',
  'adminDash.pause.admin': 'Brindlemark behöver titta på det',
  'adminDash.senderReason.admin': 'en administratör stoppade den',
  'adminDash.senderReason.sample_failed': 'en första liten grupp gav dåliga siffror',
  'adminDash.senderReason.repeat_pause': 'två utskick pausades inom 30 dagar',
  'adminDash.channelReason.reconnect': 'plattformen tar inte längre emot vår åtkomst',
  'adminDash.channelReason.dms': 'Meta skickar inte kanalens meddelanden till oss',
  'adminDash.channelReason.expiring': 'åtkomsten går snart ut',
}
