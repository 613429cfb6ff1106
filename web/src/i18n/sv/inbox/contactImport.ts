/*
 * Swedish wording for importing contacts, either from a CSV file or straight from Brevo or Klaviyo
 * with an API key. The texts follow the user from choosing a source, through matching columns and
 * explaining how people signed up, to progress, results and reasons for skipped rows. Two groups
 * of entries are spread in from shared tables, and the support address is read from the
 * configuration when the module is evaluated. Throughout, the wording separates people who may get
 * email, people kept as contacts without email, and people saved so that they are never emailed.
 */
import { TOOL_COLUMN_TEXTS } from '../../../../../shared/inbox/contactImport/toolColumnTexts.ts'
import { config } from '../../../config.ts'
import type { contactImport as contactImportEn } from '../../en/inbox/contactImport.ts'
import { toolNames } from '../../properNames.ts'

/**
 * Spread entries count towards the required keys, but surplus spread keys raise no error, and on a
 * clash the later entry wins. An .api text replaces "filen" with the tool or list, and .one comes
 * last: with 1 and Klaviyo, import.spot.title.api.one reads "1 person saknar anmälningsdatum i
 * Klaviyo". In the template literals only ${config.supportEmail} is resolved; {name} has no dollar
 * sign and stays for the caller. Limits such as 25 MB, 100 columns, 3 tags and 40 characters are
 * typed by hand, so update them with the real limits. "Hoppa över" in problem.sensitive quotes
 * import.target.ignore.
 */
export const contactImport: Record<keyof typeof contactImportEn, string> = {
  'import.api.all': 'Alla i {name}',
  'import.api.allCount': 'Alla i {name} ({n} personer)',
  'import.api.allCount.one': 'Alla i {name} ({n} person)',
  'import.api.allTooBig': 'Alla i {name} ({n} personer, fler än vad som går att importera på en gång)',
  'import.api.allUnknown':
    '{name} säger inte hur många det är. Ett stort konto kan ha fler än de {n} som går att importera på en gång. Då stannar importen där och säger till, och du kan välja en lista i stället.',
  'import.api.brevo.ip':
    'Säger Brevo att anropet kom från en ny IP-adress? Öppna Security och sedan Authorized IPs i Brevo, stäng av blockeringen för API-nycklar medan du importerar och försök igen.',
  'import.api.brevo.note':
    'Brevo har ingen nyckel som bara kan läsa. Brindlemark läser bara dina kontakter med den och glömmer nyckeln så fort de är hämtade. Ta bort nyckeln i Brevo när du är klar.',
  'import.api.brevo.step1': 'Öppna Settings i Brevo. Öppna sedan SMTP & API och där API keys.',
  'import.api.brevo.step2':
    'Tryck på Generate a new API key. Kalla nyckeln Brindlemark och låt den gälla i 7 dagar.',
  'import.api.brevo.step3': 'Kopiera nyckeln och klistra in den nedan. Den börjar med xkeysib-.',
  'import.api.cap': 'Högst {n} personer importeras på en gång. Är de fler stannar importen och säger till.',
  'import.api.everyone': 'Alla',
  'import.api.everyoneIn': 'Alla i {name}',
  'import.api.fetching': 'Hämtar dina kontakter från {name}: {n} hittills.',
  'import.api.fetchingHint':
    'En stor lista tar någon minut. Du kan lämna sidan. Inget sparas bland dina kontakter än.',
  'import.api.fixed':
    'Vilka som har tackat ja, vilka som har lämnat och när de anmälde sig kommer direkt från {name}. De kolumnerna får vara som de är.',
  'import.api.intro':
    'Brindlemark kan läsa dina kontakter direkt från {name}. Det behövs en nyckel från {name}, och så här skapar du den:',
  'import.api.key': 'Din API-nyckel från {name}',
  'import.api.klaviyo.note':
    'Brindlemark läser bara dina kontakter med nyckeln och glömmer den så fort de är hämtade. Du kan ta bort nyckeln i Klaviyo när du är klar.',
  'import.api.klaviyo.step1': 'Öppna Settings i Klaviyo. Öppna sedan API keys.',
  'import.api.klaviyo.step2':
    'Tryck på Create Private API Key och välj Read-only key. Eller välj Custom key och ge den Read access till Lists och Profiles.',
  'import.api.klaviyo.step3': 'Kopiera nyckeln och klistra in den nedan. Den börjar med pk_.',
  'import.api.leftNote':
    'Om du väljer alla kommer den som har lämnat någon av dina listor med som avregistrerad. Har någon lämnat en lista men är kvar på en annan? Importera en lista i taget, så behåller du dem.',
  'import.api.listCount': '{name} ({n} personer)',
  'import.api.listCount.one': '{name} ({n} person)',
  'import.api.loading': 'Hämtar dina kontakter …',
  'import.api.locked': 'Bestäms av {name}',
  'import.api.name': '{list} från {name}',
  'import.api.none': 'Vi hittade inga listor. Du kan ändå ta med alla.',
  'import.api.pick': 'Vilka vill du ta med?',
  'import.api.show': 'Visa mina listor',
  'import.api.start': 'Hämta kontakterna',
  'import.api.tooBig': '{name} ({n} personer, fler än vad som går att importera på en gång)',
  'import.attest':
    'De som får mina mejl har bett om dem, till exempel på min webbplats, på plats hos mig eller när de köpte något. Listan är inte köpt, hyrd, lånad eller kopierad från någon annanstans. Jag kan visa när och hur varje person tackade ja om någon frågar. Om det här inte stämmer får Brindlemark pausa eller stoppa mina mejl.',
  'import.back': 'Tillbaka till kontakterna',
  'import.cancel': 'Avbryt importen',
  'import.checkedAgain':
    'Kolumnerna har kontrollerats igen, så resultatet ovanför är nytt. Titta på det innan du kryssar i rutan.',
  ...TOOL_COLUMN_TEXTS.sv,
  'import.file.choose': 'Välj en CSV-fil',
  'import.file.empty':
    'Vi hittade inga rader i filen. Kolla att det är en CSV-fil med rubriker på första raden.',
  'import.file.how': 'Så exporterar du från Mailchimp, Brevo, Klaviyo och andra',
  'import.file.limits':
    'Högst 25 MB och {n} rader. Komma eller semikolon, och vilket kalkylprogram som helst.',
  'import.file.name': 'Fil: {name}',
  'import.file.notCsv':
    'Det här är ingen CSV-fil. Är det ett kalkylblad, så spara det som CSV först. Välj sedan den nya filen.',
  'import.file.notSent': 'Filen gick inte att ladda upp.',
  'import.file.platform': 'Det här ser ut som en export från {name}.',
  'import.file.reading': 'Läser filen …',
  'import.file.text':
    'Exportera dina kontakter från ditt gamla verktyg som en CSV-fil. Välj sedan filen här.',
  'import.file.tooBig': 'Filen är större än 25 MB. Dela upp den i mindre filer och importera dem en i taget.',
  'import.file.tooMany': 'Filen har fler än {n} rader. Dela upp den i mindre filer.',
  'import.file.tooWide': 'Filen har fler än 100 kolumner. Ta bort dem du inte behöver och försök igen.',
  'import.file.twoLists':
    'Det finns mer än en lista i filen, den ena under den andra. Spara varje lista som en egen fil med en rubrikrad. Importera dem sedan en i taget.',
  'import.file.unclosed':
    'Ett citattecken i filen avslutas aldrig, så vi kan inte läsa raderna. Spara filen som CSV en gång till från ditt kalkylprogram.',
  'import.file.unreadable':
    'Enheten kunde inte läsa filen. Ligger den i molnet, så ladda ner den först. Välj den sedan igen.',
  'import.file.uploading': 'Laddar upp: {n} %',
  'import.file.waiting': 'Du har ingen internetuppkoppling just nu. Uppladdningen fortsätter av sig själv.',
  'import.found.cleaned': '{n} adresser är spärrade eller tar inte emot mejl. Vi skickar inget till dem.',
  'import.found.cleaned.one': '{n} adress är spärrad eller tar inte emot mejl. Vi skickar inget till den.',
  'import.found.duplicate': '{n} adresser står med två gånger. Vi hoppar över de extra raderna.',
  'import.found.duplicate.one': '{n} adress står med två gånger. Vi hoppar över den extra raden.',
  'import.found.existing': '{n} finns redan bland dina kontakter. Det du har skrivit om dem finns kvar.',
  'import.found.existing.one':
    '{n} finns redan bland dina kontakter. Det du har skrivit om personen finns kvar.',
  'import.found.invalid': '{n} rader saknar en riktig e-postadress. Vi hoppar över dem.',
  'import.found.invalid.one': '{n} rad saknar en riktig e-postadress. Vi hoppar över den.',
  'import.found.next': 'Nästa',
  'import.found.noTime': '{n} saknar anmälningsdatum i filen. Du bestämmer om dem längre ner.',
  'import.found.noTime.api': '{n} saknar anmälningsdatum i {name}. Du bestämmer om dem längre ner.',
  'import.found.noTime.api.one': '{n} saknar anmälningsdatum i {name}. Du bestämmer om personen längre ner.',
  'import.found.noTime.one': '{n} saknar anmälningsdatum i filen. Du bestämmer om personen längre ner.',
  'import.found.notAccepted':
    '{n} adresser kan inte få mejl från Brindlemark. De kommer med som kontakter men får inga mejl.',
  'import.found.notAccepted.one':
    '{n} adress kan inte få mejl från Brindlemark. Den kommer med som kontakt men får inga mejl.',
  'import.found.old': '{n} anmälde sig för mer än 2 år sedan.',
  'import.found.pending':
    '{n} har inte gett något tydligt ja. De kommer med som kontakter men får inga mejl.',
  'import.found.pending.one':
    '{n} har inte gett något tydligt ja. Personen kommer med som kontakt men får inga mejl.',
  'import.found.ready': '{n} kan få dina mejl.',
  'import.found.ready.one': '{n} kan få dina mejl.',
  'import.found.title': 'Det här hittade vi: {n} personer',
  'import.found.title.one': 'Det här hittade vi: {n} person',
  'import.found.unsubscribed':
    '{n} har tackat nej till dina mejl, i filen eller i Brindlemark. De får aldrig några.',
  'import.found.unsubscribed.api':
    '{n} har tackat nej till dina mejl, i {name} eller i Brindlemark. De får aldrig några.',
  'import.found.unsubscribed.api.one':
    '{n} har tackat nej till dina mejl, i {name} eller i Brindlemark. Personen får aldrig några.',
  'import.found.unsubscribed.one':
    '{n} har tackat nej till dina mejl, i filen eller i Brindlemark. Personen får aldrig några.',
  'import.givenUp.cancelled': 'Importen avbröts under tiden. Inget har sparats bland dina kontakter.',
  'import.givenUp.expired': 'Importen har gått ut. Inget har sparats bland dina kontakter.',
  'import.how.bought': 'Jag har köpt eller hyrt listan, eller fått den av någon',
  'import.how.collected': 'Jag har kopierat adresserna från webbplatser eller sociala medier',
  'import.how.customers': 'De är kunder, men har aldrig tackat ja till mejl',
  'import.how.in_person': 'De anmälde sig på plats, på papper eller på ett evenemang',
  'import.how.not_sure': 'Jag är inte säker',
  'import.how.other': 'På ett annat sätt',
  'import.how.otherText': 'Berätta hur, med några få ord',
  'import.how.previous_tool': 'De anmälde sig via mitt gamla mejlverktyg',
  'import.how.shop_checkbox': 'De kryssade i en ruta om mejl när de bokade eller köpte något',
  'import.how.title': 'Hur tackade de här personerna ja till dina mejl?',
  'import.how.website_form': 'De anmälde sig på min webbplats',
  'import.last.3_to_12m': 'För 3 till 12 månader sedan',
  'import.last.never': 'Aldrig',
  'import.last.old':
    '{n} personer anmälde sig för mer än 2 år sedan. Listan har inte fått något mejl det senaste året, så de kommer med som kontakter men får inga mejl.',
  'import.last.old.one':
    '{n} person anmälde sig för mer än 2 år sedan. Listan har inte fått något mejl det senaste året, så personen kommer med som kontakt men får inga mejl.',
  'import.last.over_12m': 'För mer än ett år sedan',
  'import.last.title': 'När mejlade du den här listan senast?',
  'import.last.under_3m': 'De senaste 3 månaderna',
  'import.list.open': 'Öppna',
  'import.list.rows': '{n} rader',
  'import.list.rows.one': '{n} rad',
  'import.list.title': 'Dina importer',
  'import.map.ask.other': 'Det handlar om något annat',
  'import.map.ask.refuses': 'Personen vill inte ha dina mejl',
  'import.map.ask.wants': 'Personen vill ha dina mejl',
  'import.map.askCell': 'Vad betyder ”{cell}” i ”{name}”?',
  'import.map.askFirst': 'Svara först på frågorna här ovanför. Då får ingen som har sagt nej ett mejl.',
  'import.map.askNone': 'Inget av det här handlar om mejl',
  'import.map.askRest': 'Alla andra kolumner handlar om något annat',
  'import.map.becomes': 'Hamnar i',
  'import.map.check': 'Jämför med mina kontakter',
  'import.map.checkHint': 'Vi bara tittar. Inget sparas bland dina kontakter än.',
  'import.map.column': 'Kolumn i din fil',
  'import.map.columnApi': 'Från {name}',
  'import.map.empty': '(tom)',
  'import.map.example': 'Exempel',
  'import.map.failed':
    'De första raderna kan inte visas just nu. Du kan ändå kontrollera dem mot dina kontakter.',
  'import.map.local':
    '{rows} rader: {valid} med en riktig e-postadress, {invalid} utan, {duplicate} som står med två gånger.',
  'import.map.local.one':
    '{rows} rad: {valid} med en riktig e-postadress, {invalid} utan, {duplicate} som står med två gånger.',
  'import.map.noHeader': 'Kolumnerna i filen har inga namn. Kolla här nedanför var var och en hamnar.',
  'import.map.noStatus':
    'Ingen kolumn visar status, så alla i filen räknas som anmälda. Finns det personer i filen som har avregistrerat sig? Välj kolumnen som visar det, eller välj här ovanför vilka som är med i filen.',
  'import.map.own': 'Vill alla i filen ha dina mejl?',
  'import.map.own.no': 'Nej, eller jag är inte säker. Ta med dem utan mejl',
  'import.map.own.yes': 'Ja, alla',
  'import.map.ownExport':
    'Filen säger inte vilka som har avregistrerat sig. De som har avregistrerat sig hos dig i den här arbetsytan förblir avregistrerade.',
  'import.map.plainAnswers':
    'Vi kan inte läsa alla svar här, och de personerna kommer in utan mejl. Skriv bara Ja eller Nej i den här kolumnen i filen. Välj sedan filen igen.',
  'import.map.preview': 'De första raderna',
  'import.map.problem.no_email': 'Välj kolumnen med e-postadresserna.',
  'import.map.problem.sensitive':
    'En kolumn som ser ut att innehålla lösenord eller personnummer går inte att importera. Välj ”Hoppa över” för den.',
  'import.map.problem.target': 'Välj var den här kolumnen ska hamna. Platsen den hade finns inte längre.',
  'import.map.problem.twice': 'Två kolumner hamnar på samma ställe. Ändra en av dem.',
  'import.map.problem.two_email': 'E-postadressen kan bara komma från en kolumn.',
  'import.map.rowEmail': 'E-post',
  'import.map.rowName': 'Namn',
  'import.map.rowStatus': 'Vad som händer',
  'import.map.rowTags': 'Taggar',
  'import.map.text': 'Vi har parat ihop det vi kunde. Kolla varje kolumn och ändra om något blev fel.',
  'import.map.titleAbove':
    'Första raden ser ut att vara en rubrik och inte namnen på kolumnerna. Ta bort raderna ovanför namnen i kalkylarket och spara. Välj sedan filen igen.',
  'import.map.whole': 'Vilka är med i filen?',
  'import.map.yesBlocks':
    'Ett ja här, eller något annat än Nej, betyder att personen aldrig får dina mejl. Det går inte att ångra efter importen.',
  'import.missing.attested': 'Kryssa i rutan och bekräfta att de här personerna har bett om dina mejl.',
  'import.missing.howText': 'Berätta med några ord hur de anmälde sig.',
  'import.missing.lastEmailed': 'Välj när du senast mejlade listan.',
  'import.missing.records': 'Skriv med några ord hur var och en av personerna ovan anmälde sig.',
  'import.missing.spot': 'Välj vad som ska hända med dem som saknar anmälningsdatum.',
  'import.missing.tagLength': 'Korta taggen. Den får ha högst 40 tecken.',
  'import.missing.tags': 'Använd högst 3 taggar.',
  'import.next.text':
    'Inget skickas nu. Innan ditt första mejl når de här personerna går någon på Brindlemark igenom importen, oftast inom 1 arbetsdag. Ditt första mejl till fler än 50 personer går till en liten grupp först.',
  'import.next.title': 'Det här händer sedan',
  'import.noEdit': 'Bara ägare och redaktörer kan importera kontakter.',
  'import.noEmail': `Att importera en lista hör ihop med mejlutskick, och det är inte påslaget för den här arbetsytan än. Skriv till ${config.supportEmail} för att komma igång.`,
  'import.ownerAnswers':
    'Det här är frågorna som ägaren får svara på. Det du fyller i här skickas inte vidare.',
  'import.ownerOnly':
    'Bara ägaren kan slutföra importen. Be ägaren öppna Kontakter och sedan Importera kontakter. Din kontroll sparas i ett dygn.',
  ...toolNames,
  'import.progress': 'Importerar: {done} av {total} rader',
  'import.progress.one': 'Importerar: {done} av {total} rad',
  'import.progressHint': 'Du kan lämna sidan. Importen fortsätter ändå.',
  'import.reason.bounced_here': 'Mejl har inte kommit fram förut. Kom med, men får inga mejl',
  'import.reason.bounced_in_file': 'Mejl kommer inte fram till adressen. Spärrad för dina mejl',
  'import.reason.complained_in_file':
    'Har markerat ditt mejl som skräppost. Sparad för att aldrig få några mejl',
  'import.reason.dm_collected':
    'Lämnade adressen i ett direktmeddelande, så bara personen själv kan bekräfta den. Kom med, men får inga mejl',
  'import.reason.duplicate': 'Samma adress står högre upp i filen',
  'import.reason.duplicate.api': 'Samma adress står högre upp i listan',
  'import.reason.failed': 'Gick inte att spara. Importera filen igen för att få med resten',
  'import.reason.failed.api': 'Gick inte att spara. Importera listan från {name} igen för att få med resten',
  'import.reason.invalid': 'E-postadressen stämmer inte',
  'import.reason.left_out_here':
    'Du tog bort kontakten, eller noterade att den inte vill ha mejl, efter anmälan. Kom med, men får inga mejl',
  'import.reason.no_email': 'Det finns ingen e-postadress på raden',
  'import.reason.no_signup_date': 'Saknar anmälningsdatum. Kom med, men får inga mejl',
  'import.reason.not_accepted': 'Brindlemark kan inte mejla adressen. Kom med, men får inga mejl',
  'import.reason.noted_in_file': 'En anteckning i filen säger nej till mejl. Kom med, men får inga mejl',
  'import.reason.pending_here': 'Har inte bekräftat ditt förra mejl än. Väntar fortfarande på svar',
  'import.reason.pending_in_file': 'Har aldrig bekräftat, enligt filen. Kom med, men får inga mejl',
  'import.reason.pending_in_file.api': 'Har aldrig bekräftat, enligt {name}. Kom med, men får inga mejl',
  'import.reason.too_old': 'Anmälde sig för mer än 2 år sedan. Kom med, men får inga mejl',
  'import.reason.unknown_status': 'Vi kunde inte tyda statusen i filen. Kom med, men får inga mejl',
  'import.reason.unknown_status.api': 'Vi kunde inte tyda statusen från {name}. Kom med, men får inga mejl',
  'import.reason.unsubscribed_here': 'Har avregistrerat sig hos dig förut. Är fortfarande avregistrerad',
  'import.reason.unsubscribed_in_file': 'Avregistrerad i filen. Sparad för att aldrig få några mejl',
  'import.reason.unsubscribed_in_file.api': 'Avregistrerad i {name}. Sparad för att aldrig få några mejl',
  'import.report.reason': 'Orsak',
  'import.report.row': 'Rad',
  'import.result.another': 'Importera en fil till',
  'import.result.another.api': 'Importera en lista till',
  'import.result.apiGone':
    'Vi tog bort vår kopia av dina kontakter efter importen, så vi kan inte visa de här raderna igen. Du hittar personerna i {name}.',
  'import.result.chooseAgain':
    'Välj samma fil igen för att ladda ner de här raderna. Vi sparar inte din fil.',
  'import.result.consents': '{n} kan få dina mejl.',
  'import.result.consents.one': '{n} kan få dina mejl.',
  'import.result.created': '{n} nya kontakter.',
  'import.result.created.one': '{n} ny kontakt.',
  'import.result.download': 'Ladda ner de här raderna',
  'import.result.dropped': '{n} rader hoppades över.',
  'import.result.dropped.one': '{n} rad hoppades över.',
  'import.result.failed': 'Importen stannade innan något hann sparas.',
  'import.result.failedWhy.api_error': 'Det andra verktyget svarade med ett fel. Försök igen senare.',
  'import.result.failedWhy.brindlemail_off': 'Mejlutskicken stängdes av för arbetsytan.',
  'import.result.failedWhy.empty': 'Vi hittade ingen att ta med.',
  'import.result.failedWhy.fields_changed': 'Dina fält ändrades efter kontrollen. Importera filen igen.',
  'import.result.failedWhy.fields_changed.api':
    'Dina fält ändrades efter kontrollen. Importera listan från {name} igen.',
  'import.result.failedWhy.file_changed': 'Filen ändrades efter kontrollen. Importera den igen.',
  'import.result.failedWhy.file_changed.api':
    'Dina kontakter ändrades efter kontrollen. Importera listan från {name} igen.',
  'import.result.failedWhy.file_missing': 'Filen var borta. Importera den igen.',
  'import.result.failedWhy.file_missing.api':
    'Vår kopia av dina kontakter var borta. Importera listan från {name} igen.',
  'import.result.failedWhy.ip_blocked':
    'Brevo stoppade anropet eftersom det kom från en ny IP-adress. Stäng av blockeringen för API-nycklar i Brevo medan du importerar och börja om.',
  'import.result.failedWhy.key_gone':
    'Vi sparar nyckeln i bara en timme. Börja om och klistra in den en gång till.',
  'import.result.failedWhy.key_refused': 'Nyckeln slutade fungera. Skapa en ny och börja om.',
  'import.result.failedWhy.key_scope':
    'Nyckeln får inte läsa dina listor och kontakter. Skapa en som får det och börja om.',
  'import.result.failedWhy.list_gone': 'Listan fanns inte kvar. Börja om och välj en lista.',
  'import.result.failedWhy.stuck': `Den kom inte hela vägen. Importera filen igen, eller skriv till ${config.supportEmail}.`,
  'import.result.failedWhy.stuck.api': `Den kom inte hela vägen. Importera listan från {name} igen, eller skriv till ${config.supportEmail}.`,
  'import.result.failedWhy.suspended': 'Arbetsytan är avstängd.',
  'import.result.failedWhy.too_big': 'Listan är för stor för att hämtas på en gång. Välj en mindre lista.',
  'import.result.failedWhy.too_many':
    'Det är fler personer än vad som går att importera på en gång. Välj en mindre lista.',
  'import.result.left': '{n} kom med som kontakter men får inga mejl.',
  'import.result.left.one': '{n} kom med som kontakt men får inga mejl.',
  'import.result.merged': '{n} kontakter som du redan hade är uppdaterade.',
  'import.result.merged.one': '{n} kontakt som du redan hade är uppdaterad.',
  'import.result.none': 'Alla rader kom med.',
  'import.result.partial':
    'Klart, men {n} rader gick inte att spara. Importera samma fil igen för att få med dem.',
  'import.result.partial.api':
    'Klart, men {n} rader gick inte att spara. Importera samma lista från {name} igen för att få med dem.',
  'import.result.partial.api.one':
    'Klart, men {n} rad gick inte att spara. Importera samma lista från {name} igen för att få med den.',
  'import.result.partial.one':
    'Klart, men {n} rad gick inte att spara. Importera samma fil igen för att få med den.',
  'import.result.review.approved':
    'Brindlemark har gått igenom importen. Ditt nästa mejl kan nå de här personerna, en liten grupp först.',
  'import.result.review.rejected': `Brindlemark godkände inte importen, så de här personerna får inte dina mejl. Skriv till ${config.supportEmail} för att få veta varför.`,
  'import.result.review.waiting':
    'Brindlemark går igenom importen innan ditt första mejl når de här personerna, oftast inom 1 arbetsdag.',
  'import.result.savedBlocked': '{n} spärrade adresser är sparade, så att de aldrig får några mejl.',
  'import.result.savedBlocked.one': '{n} spärrad adress är sparad, så att den aldrig får några mejl.',
  'import.result.savedUnsubscribed':
    '{n} personer som har avregistrerat sig är sparade, så att de aldrig får några mejl.',
  'import.result.savedUnsubscribed.one':
    '{n} person som har avregistrerat sig är sparad, så att hen aldrig får några mejl.',
  'import.result.seeContacts': 'Se dina kontakter',
  'import.result.title': 'Klart!',
  'import.result.why': 'Varför rader hoppades över eller blev utan mejl',
  'import.result.wrongFile': 'Det är inte filen som du importerade. Välj samma fil.',
  'import.row.bounced': 'Spärrad eller tar inte emot mejl',
  'import.row.no_date': 'Saknar anmälningsdatum',
  'import.row.pending': 'Kommer med, men får inga mejl',
  'import.row.skip': 'Hoppas över',
  'import.row.subscribed': 'Kan få dina mejl',
  'import.row.unsubscribed': 'Avregistrerad',
  'import.rowsGone': 'Enheten har inte kvar raderna i minnet. Ladda om sidan och börja om med importen.',
  'import.run': 'Importera {n} personer',
  'import.run.one': 'Importera {n} person',
  'import.source.brevo': 'Brevo',
  'import.source.csv': 'En CSV\u2011fil',
  'import.source.klaviyo': 'Klaviyo',
  'import.source.pick': 'Var dina kontakter finns nu',
  'import.spot.leave': 'Mejla dem inte. De kommer bara med som kontakter.',
  'import.spot.placeholder':
    'Klistra in något som visar att de anmälde sig: ett ifyllt formulär, en rad från ditt gamla verktyg, eller var och när du fick adressen.',
  'import.spot.review': 'Någon på Brindlemark läser det här innan personerna kan få dina mejl.',
  'import.spot.row': 'Rad {row}: {email}',
  'import.spot.show': 'Visa hur de här 5 anmälde sig',
  'import.spot.showFew': 'Visa hur de här {n} anmälde sig',
  'import.spot.showFew.one': 'Visa hur personen anmälde sig',
  'import.spot.text':
    'Ett anmälningsdatum visar när någon tackade ja. När det saknas behöver vi se hur några av dem anmälde sig innan de kan få dina mejl.',
  'import.spot.title': '{n} personer saknar anmälningsdatum i filen',
  'import.spot.title.api': '{n} personer saknar anmälningsdatum i {name}',
  'import.spot.title.api.one': '{n} person saknar anmälningsdatum i {name}',
  'import.spot.title.one': '{n} person saknar anmälningsdatum i filen',
  'import.startOver': 'Börja om med en annan fil',
  'import.status.cancelled': 'Avbruten',
  'import.status.done': 'Klar',
  'import.status.draft': 'Kontrollerad, väntar på ägaren',
  'import.status.draftOwn': 'Kontrollerad, väntar på dig',
  'import.status.expired': 'Tiden gick ut',
  'import.status.failed': 'Stannade',
  'import.status.fetched': 'Redo att para ihop kolumnerna',
  'import.status.fetching': 'Hämtar kontakter',
  'import.status.partial': 'Klar, men några rader kom inte med',
  'import.status.queued': 'Startar',
  'import.status.upload': 'Inte färdig',
  'import.status.writing': 'Importerar',
  'import.step.consent': 'Berätta hur de anmälde sig',
  'import.step.map': 'Para ihop kolumnerna',
  'import.step.run': 'Importera',
  'import.step.source': 'Var finns dina kontakter nu?',
  'import.stop.bought':
    'Brindlemark kan inte mejla en lista som är köpt, hyrd eller kommer från någon annan. Bjud in personerna att anmäla sig i ett anmälningsformulär i stället.',
  'import.stop.collected':
    'Adresser som är kopierade från webbplatser, sociala medier eller register går inte att importera. Bjud in personerna att anmäla sig i ett anmälningsformulär i stället.',
  'import.stop.customers':
    'Kunder som aldrig har tackat ja till dina mejl går inte att importera för mejlutskick. Be dem anmäla sig i ett anmälningsformulär, eller låt ett autosvar be om deras e-postadress.',
  'import.stop.forms': 'Skapa ett anmälningsformulär',
  'import.stop.not_sure':
    'Importera bara en lista när du vet hur personerna på den tackade ja till dina mejl. Med ett anmälningsformulär får du deras ja.',
  'import.stop.without':
    'Du kan ändå ha kvar personerna som kontakter, utan mejl. Gå tillbaka till kolumnerna och välj ”{choice}” under ”{question}”.',
  'import.subtitle':
    'Ta med din mejllista från ett annat verktyg, som Mailchimp, Brevo, Klaviyo, Kit eller Shopify.',
  'import.tags.default': 'Importerad {date}',
  'import.tags.hint': 'Sätt komma mellan taggarna. Högst 3.',
  'import.tags.title': 'Tagga alla i filen',
  'import.tags.title.api': 'Tagga alla som du hämtar från {name}',
  'import.target.birthday': 'Födelsedag',
  'import.target.blocklist': 'Mejla inte (avregistrerad, spärrad eller tar inte emot mejl)',
  'import.target.email': 'E-post',
  'import.target.field': 'Fält: {name}',
  'import.target.first_name': 'Förnamn',
  'import.target.groupConsent': 'Tillåtelse att mejla',
  'import.target.groupContact': 'Kontakt',
  'import.target.groupFields': 'Dina fält',
  'import.target.ignore': 'Hoppa över',
  'import.target.last_name': 'Efternamn',
  'import.target.name': 'Hela namnet',
  'import.target.new': 'Nytt fält: {name}',
  'import.target.optin_at': 'Datum då de tackade ja till mejl',
  'import.target.optin_ip': 'IP-adress när de tackade ja',
  'import.target.phone': 'Telefon',
  'import.target.signup_at': 'Datum då de anmälde sig',
  'import.target.signup_ip': 'IP-adress när de anmälde sig',
  'import.target.status': 'Status (anmäld eller avregistrerad)',
  'import.target.tags': 'Taggar',
  'import.title': 'Importera kontakter',
  'import.waiting': 'Inte klar än: {name}. Om du börjar på en ny import får du göra om den här från början.',
  'import.whole.bounced': 'Alla i filen är spärrade eller tar inte emot mejl',
  'import.whole.byName':
    'Vi valde det här för att filen heter {name}. Stämmer det inte på alla i filen? Välj då ”{choice}”.',
  'import.whole.columns': 'Gå efter statusen i filen',
  'import.whole.hint':
    'Från Mailchimp och Squarespace får du en fil för varje grupp. Välj vilken grupp den här filen gäller, så att de som har lämnat aldrig får något mejl.',
  'import.whole.ownHint':
    'Har ingen i filen tackat ja till dina mejl? Välj ”{choice}”. Då kommer de in som kontakter, utan mejl.',
  'import.whole.pending': 'Ingen i filen har bekräftat',
  'import.whole.pick': 'Välj…',
  'import.whole.unclear':
    'Filen heter {name}. Det låter som att de här personerna inte vill ha mejl. Välj här ovanför vilka som finns i den.',
  'import.whole.unsubscribed': 'Alla i filen har avregistrerat sig',
}
