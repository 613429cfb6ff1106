/*
 * Swedish wording for sending from a customer's own domain, following the whole course: entering
 * domain and address, adding DNS records, checking them, reading what blocks progress, and
 * changing or removing the domain. Keys are grouped by part, with status, rec, blocker and err
 * holding one text per outcome. Two kinds of insertion meet here. Names in single braces stay in
 * the string for a caller to fill, while the support address from config is built into two
 * backtick strings once, when the module loads. Config is therefore a real runtime import, unlike
 * the English table.
 */
import { config } from '../../../config.ts'
import type { mailDomain as mailDomainEn } from '../../en/mail/mailDomain.ts'

/**
 * {from} is whichever address the sentence concerns: the own domain in fromNow, the shared one in
 * fromShared and brokenText; {shared} always means the shared one. {zone} explains doubled names:
 * with zone dittforetag.se, entering mail.dittforetag.se on a host that appends the zone gives
 * mail.dittforetag.se.dittforetag.se, so the short name mail is needed. Plain variants of the
 * provider steps avoid {add}, {nameField} and {valueField}, for use when those labels are unknown.
 * Some counts and limits are written out, such as three CNAME records, five sends a day and one
 * week, so they do not follow a change in behaviour.
 */
export const mailDomain: Record<keyof typeof mailDomainEn, string> = {
  'mailDomain.title': 'Skicka från din egen domän',
  'mailDomain.intro':
    'Just nu kommer dina mejl från en Brindlemark-adress. Med en egen domän kommer de från en adress som hej@mail.dittforetag.se. Då ser alla att det är du, och mejltjänsterna litar mer på det.',
  'mailDomain.noSender': 'Spara avsändaren här ovanför först. Sedan kan du lägga till din egen domän.',
  'mailDomain.ownerOnly': 'Bara arbetsytans ägare kan lägga till eller ändra domänen.',
  'mailDomain.help': 'Så fungerar det',

  'mailDomain.tipTitle': 'Tips: använd en underdomän, som mail.dittforetag.se',
  'mailDomain.tip':
    'En underdomän är ett extra ord framför din domän. Då får dina nyhetsbrev ett eget rykte hos mejltjänsterna. Om några markerar ett nyhetsbrev som skräppost drabbar det inte mejlen du skriver från din vanliga adress. Och din webbplats och din inkorg fungerar precis som förut.',
  'mailDomain.domainLabel': 'Domän',
  'mailDomain.domainPlaceholder': 'mail.dittforetag.se',
  'mailDomain.localLabel': 'Adress',
  'mailDomain.localPlaceholder': 'hej',
  'mailDomain.preview': 'Dina mejl kommer att skickas från {from}',
  'mailDomain.add': 'Lägg till domänen',

  'mailDomain.status.creating': 'Förbereds',
  'mailDomain.status.pending': 'Väntar på DNS',
  'mailDomain.status.verified': 'Klar',
  'mailDomain.status.failed': 'Hittades inte',
  'mailDomain.status.broken': 'Fungerar inte',
  'mailDomain.status.removing': 'Tas bort',

  'mailDomain.fromNow': 'Dina utskick och mejlflöden kommer från {from}.',
  'mailDomain.fromShared':
    'Tills din domän är klar kommer dina mejl från {from}. Svaren går till dig som vanligt.',
  'mailDomain.brokenText':
    'Din domän har slutat fungera, så dina mejl kommer från {from} så länge. Lägg tillbaka det som är markerat nedan och tryck på Kontrollera.',
  'mailDomain.confirmNote':
    'Bekräftelsemejlen, de som folk får när de anmäler sig, kommer alltid från {shared}.',
  'mailDomain.fromOwn': 'Utskick och mejlflöden skickas från {from}. Bekräftelsemejl skickas från {shared}.',

  'mailDomain.preparing': 'Vi tar fram det som din domän behöver. Det tar en liten stund.',
  'mailDomain.stepsTitle': 'Så här gör du',
  'mailDomain.step1':
    'Öppna webbplatsen där du sköter din domän. Ofta är det där du köpte den, till exempel Loopia, one.com eller ditt webbhotell.',
  'mailDomain.step2': 'Leta upp sidan som heter DNS, DNS-poster eller DNS-inställningar.',
  'mailDomain.step3':
    'Lägg till de {n} posterna nedan, en i taget. En post är en rad på DNS-sidan. Kopiera varje namn och värde precis som det står.',
  'mailDomain.step4':
    'Kom tillbaka hit och tryck på Kontrollera. Det kan ta några minuter, ibland upp till ett dygn, innan posterna syns.',
  'mailDomain.hostHint':
    'Många DNS-sidor lägger själva till {zone} efter namnet. Fyll då bara i det korta namnet.',

  'mailDomain.provider.at': 'Din domäns DNS finns hos {name}',
  'mailDomain.provider.open': 'Öppna {name}',
  'mailDomain.provider.step1': 'Logga in hos {name} och gå till {path}.',
  'mailDomain.provider.step2':
    'Tryck på {add} för att lägga till en post. Det är en rad på DNS-sidan. Välj typen CNAME.',
  'mailDomain.provider.step2Plain': 'Lägg till en ny post. Det är en rad på DNS-sidan. Välj typen CNAME.',
  'mailDomain.provider.step3':
    'Kopiera det korta namnet till {nameField} och värdet till {valueField}. Gör likadant för alla {n} posterna nedan.',
  'mailDomain.provider.step3Plain':
    'Kopiera det korta namnet till rutan för namn och värdet till rutan för värde. Gör likadant för alla {n} posterna nedan.',
  'mailDomain.provider.noProxy':
    'Stäng av det orange molnet, så att det står DNS only på varje post. Annars döljer Cloudflare den.',
  'mailDomain.provider.step4':
    'Kom tillbaka hit och tryck på Kontrollera. Det kan ta några minuter, ibland upp till ett dygn.',
  'mailDomain.provider.usually': 'Menyer ändras ibland. Heter något annorlunda, så leta efter DNS.',

  'mailDomain.requiredTitle': 'De {n} posterna du behöver',
  'mailDomain.col.type': 'Typ',
  'mailDomain.col.name': 'Namn',
  'mailDomain.col.short': 'Kort namn',
  'mailDomain.col.value': 'Värde',
  'mailDomain.col.priority': 'Prioritet',
  'mailDomain.copy': 'Kopiera',
  'mailDomain.copied': 'Kopierat',

  'mailDomain.rec.found': 'Hittad',
  'mailDomain.rec.missing': 'Syns inte än',
  'mailDomain.rec.wrong': 'Har ett annat värde',
  'mailDomain.rec.extra': 'En annan post är i vägen',
  'mailDomain.rec.doubled': 'Namnet blev dubbelt',
  'mailDomain.rec.unknown': 'Gick inte att kolla',
  'mailDomain.hint.doubled':
    'DNS-sidan lade till {zone} en gång till efter namnet. Ta bort posten och lägg till den igen med det korta namnet.',
  'mailDomain.hint.extraMx': 'Det får bara finnas en MX-post på {name}. Ta bort de andra där.',
  'mailDomain.hint.extraSpf':
    'Det får bara finnas en post som börjar med v=spf1 på {name}. Ta bort den andra där.',
  'mailDomain.hint.wrong': 'Ändra värdet till det som står här.',

  'mailDomain.extraTitle': 'Extra, om du vill: {n} poster för en studsadress på din domän',
  'mailDomain.extraTitle.one': 'Extra, om du vill: en post för en studsadress på din domän',
  'mailDomain.extraText':
    'Det behövs inte för att skicka. Mejl som inte kommer fram går då tillbaka till {name}, på din egen domän. Det gör mejltjänsterna ännu säkrare på att det är du.',
  'mailDomain.extraActive': 'Din studsadress {name} fungerar.',
  'mailDomain.extraStuck':
    'Amazon hittar inte de här två posterna än. Jämför dem med värdena här och tryck sedan på Kontrollera.',

  'mailDomain.dmarcTitle': 'Lägg också till: en DMARC-post',
  'mailDomain.dmarcText':
    'Gmail och Yahoo vill se en DMARC-post, och {domain} har ingen än. Den här säger bara att DMARC finns. Den ändrar inget i hur dina mejl kommer fram.',
  'mailDomain.dmarcFound': 'DMARC-posten finns på {at}.',

  'mailDomain.check': 'Kontrollera',
  'mailDomain.checked': 'Senast kontrollerat {time}',
  'mailDomain.progress': '{found} av {n} poster hittade',
  'mailDomain.autoCheck':
    'Brindlemark kollar också själv varje halvtimme och mejlar dig när domänen är klar.',

  'mailDomain.failedDkim':
    'Amazon, som skickar våra mejl, slutade leta efter de tre CNAME-posterna efter tre dagar. Ta bort domänen och lägg till den igen, så får du nya poster att lägga in.',
  'mailDomain.blocker.dkim': 'De tre CNAME-posterna syns inte än.',
  'mailDomain.blocker.mail_from': 'MX- och TXT-posterna för {mailFrom} syns inte än.',
  'mailDomain.blocker.association':
    'Brindlemark håller på att ställa in domänen. Tryck på Kontrollera om en minut.',
  'mailDomain.blocker.identity_missing':
    'Domänen saknas hos Amazon. Tryck på Kontrollera för att lägga in den på nytt. Du får då nya poster.',
  'mailDomain.blocker.identity_taken': `Någon annan använder redan den här domänen hos Amazon, så Brindlemark låter den vara. Ta bort domänen här och skriv till ${config.supportEmail}.`,
  'mailDomain.blocker.dns_removed': 'CNAME-posterna har tagits bort från din DNS.',
  'mailDomain.ready': 'Allt är på plats.',

  'mailDomain.changeAddress': 'Ändra adressen',
  'mailDomain.saveAddress': 'Spara adressen',
  'mailDomain.cancel': 'Avbryt',
  'mailDomain.remove': 'Ta bort domänen',
  'mailDomain.removeConfirm':
    'Ta bort {domain}? Dina mejl kommer då från {shared} igen. Vill du använda domänen senare lägger du till den på nytt och får nya poster.',
  'mailDomain.removeAfter': 'När den är borttagen kan du ta bort posterna från din DNS.',
  'mailDomain.postmaster':
    'Tips: lägg till din domän i Google Postmaster Tools också. Där ser du vad Gmail tycker om mejlen du skickar.',
  'mailDomain.postmasterLink': 'Öppna Google Postmaster Tools',

  'mailDomain.send.title': 'Är det någon annan som sköter din domän?',
  'mailDomain.send.text':
    'Skicka stegen till den som sköter din webbplats eller domän. De får posterna och en kort guide, inget annat.',
  'mailDomain.send.label': 'Deras mejladress',
  'mailDomain.send.button': 'Skicka stegen',
  'mailDomain.send.sent': 'Skickat till {to}.',

  'mailDomain.err.domain_empty': 'Fyll i domänen du vill skicka från, till exempel mail.dittforetag.se.',
  'mailDomain.err.domain_email': 'Fyll bara i domänen, det som står efter @.',
  'mailDomain.err.domain_invalid': 'Det ser inte ut som en domän. Skriv den så här: mail.dittforetag.se.',
  'mailDomain.err.domain_too_long': 'Domänen är för lång.',
  'mailDomain.err.domain_ip': 'Fyll i ett domännamn, inte en IP-adress.',
  'mailDomain.err.domain_free_mail':
    'Det går inte att skicka från en gratis mejltjänst som Gmail eller Outlook. Använd en domän som ditt företag äger.',
  'mailDomain.err.domain_reserved':
    'Den domänen går inte att använda. Använd en domän som ditt företag äger.',
  'mailDomain.err.local_empty': 'Fyll i första delen av adressen, till exempel hej eller nyheter.',
  'mailDomain.err.local_invalid':
    'Använd små bokstäver (a–z), siffror, punkter, bindestreck eller understreck. Börja och sluta med en bokstav eller siffra.',
  'mailDomain.err.local_reserved':
    'Den adressen är reserverad för mejlsystem. Välj en annan, till exempel hej eller nyheter.',

  'mailDomain.err.taken': `En annan arbetsyta i Brindlemark har lagt till den här domänen. Är den din, så skriv till ${config.supportEmail}.`,
  'mailDomain.err.one_domain':
    'Arbetsytan har redan en domän. Ta bort den först om du vill lägga till en annan.',
  'mailDomain.err.too_soon': 'Det kontrollerades alldeles nyss. Försök igen om några sekunder.',
  'mailDomain.err.unavailable': 'Amazon svarade inte. Försök igen om en minut.',
  'mailDomain.err.rejected': 'Amazon godtog inte domänen. Kolla stavningen och försök igen.',
  'mailDomain.err.no_sender': 'Spara avsändaren här ovanför först. Sedan kan du lägga till din egen domän.',
  'mailDomain.err.not_enabled': 'E-post är inte påslaget för den här arbetsytan än.',
  'mailDomain.err.not_found': 'Arbetsytan har ingen domän än. Ladda om sidan.',
  'mailDomain.err.not_configured': 'Servern är inte inställd för att skicka mejl än.',
  'mailDomain.err.removing': 'Domänen håller på att tas bort. Försök igen om en minut.',
  'mailDomain.err.released_recently':
    'Domänen blev inte klar i tid. Du kan lägga till den igen en vecka efter att den togs bort.',
  'mailDomain.err.steps_address': 'Fyll i mejladressen till den som sköter din domän.',
  'mailDomain.err.steps_limit': 'Du kan skicka stegen fem gånger om dagen. Försök igen i morgon.',
  'mailDomain.err.steps_again': 'Stegen har redan skickats till den adressen i dag.',
  'mailDomain.err.steps_not_now': 'Du kan skicka stegen så länge domänen väntar på sina poster.',
}
