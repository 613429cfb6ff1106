/*
 * Holds the Swedish wording for the sign-up form, its mails, the consent page, page reports, dead
 * links and the DNS instructions. The functions only join their arguments into a sentence, so a
 * name or address appears exactly as the caller passes it. The same consent states occur as in the
 * other tables, each with the labels that make sense in it. That lets the code choose a state once
 * and show it in whichever language applies.
 */
import type { CustomerTexts } from './customerTexts.ts'

/**
 * The texts say "mejl" and "mejla" throughout, not "e-post", and address the reader as "du".
 * Sentences about the button say "svara ja", which has to agree with the labels offered.
 */
export const sv: CustomerTexts = {
  form: {
    closed: 'Formuläret är stängt just nu, så det går inte att anmäla sig här. Försök igen en annan dag.',
    noAddress: 'Det är ingen fullständig mejladress. Kontrollera stavningen och försök igen.',
    fullMailbox:
      'Adressen har fått så många mejl om anmälningar i dag att vi inte kan skicka fler. Leta efter vårt där, även bland skräpposten, eller anmäl dig igen i morgon.',
    confirmationHint: 'Först får du ett mejl där du svarar ja. Du kan avregistrera dig när du vill.',
    sent: 'Tack!',
    noMailHint: 'Inget mejl? Titta i skräpposten eller anmäl dig igen.',
    back: 'Tillbaka till sidan',
    mail: {
      // "Från" takes the name as it is, with no genitive ending, so a name that already ends in s
      // needs no special case: "Vill du ha mejl från Café Paris?".
      subject: (name) => `Vill du ha mejl från ${name}?`,
      // The closing sentence says that nothing changes if the mail is ignored, so the sign-up must
      // wait for the answer. "Någon" leaves open who entered the address.
      text: (name) =>
        `Någon har anmält den här adressen till nyheter och erbjudanden från ${name}.\n\nVar det du? Tryck på knappen och svara ja. Annars kan du strunta i det här mejlet, då ändras ingenting.`,
      button: 'Ja, det var jag',
    },
    reward: (name) => `Ett tack från ${name}`,
  },
  consent: {
    mail: {
      subject: (name) => `Vill du få mejl från ${name}?`,
      // Here the business is the subject and wants to write, with no mention of a sign-up. Silence
      // is treated as an answer: the text says no more mails about this will follow.
      text: (name) =>
        `${name} vill gärna mejla dig nyheter och erbjudanden.\n\nTryck på knappen för att svara. Gör du ingenting får du inga fler mejl om det här.`,
      button: 'Svara ja eller nej',
    },
    chat: {
      // Asks the reader to speak up before answering. The thanks text below then says that the
      // address no longer belongs to the chat, so it may be shown only once that link has been
      // removed.
      from: (platform) =>
        `Adressen skrevs i en chatt på ${platform}. Var det inte du? Säg till innan du svarar.`,
      notMe: 'Det var inte jag',
      thanks: 'Tack för att du berättade. Din adress hör inte längre till den chatten.',
    },
    // The last text in this part that needs a name before the answers. invalidLink after it speaks
    // of "företaget" in general, because a link that doesn't work gives no name to insert.
    title: (name) => `Mejl från ${name}`,
    invalidLink: 'Länken fungerar inte längre. Fråga företaget om du undrar något om mejlen.',
    yourAddress: 'din adress',
    answers: {
      pending: {
        // Asks for permission with "Får", and "confirmed" takes up the same verb: "Får Café Luna
        // mejla …?" becomes "Café Luna får mejla …". Change the two together.
        sentence: (name, email) => `Får ${name} mejla nyheter och erbjudanden till ${email}?`,
        yes: 'Ja, gärna',
        no: 'Nej tack',
      },
      confirmed: {
        sentence: (name, email) =>
          `Tack, allt är klart! ${name} får mejla till ${email}, och du behöver inte göra något mer.`,
        no: 'Avregistrera mig',
      },
      unsubscribed: {
        // States that no mails are sent, without saying why, so it fits a reader who said no as
        // well as one who unsubscribed later.
        sentence: (name, email) => `${name} mejlar inte till ${email}.`,
        yes: 'Jag vill ha mejl ändå',
      },
      reading: {
        sentence: (name, email) => `${name} mejlar nyheter och erbjudanden till ${email}.`,
        no: 'Avregistrera mig',
      },
      reporting: {
        // "Anmäl" means report here, while in the form "anmäla sig" means sign up. The label adds
        // "missbruk" so that the button can't be read as a new sign-up.
        sentence: (name, email) =>
          `Har du aldrig bett om mejl från ${name}, eller är något fel med det här? Anmäl det, så kommer inget mer till ${email}.`,
        no: 'Anmäl missbruk',
      },
      reported: {
        // Says that the sending has ended, so show it after the report has taken effect. The
        // reader can still return through the yes label.
        sentence: (name, email) => `Tack för att du berättade. ${name} mejlar inte mer till ${email}.`,
        yes: 'Jag vill ha mejl ändå',
      },
    },
  },
  report: {
    title: 'Rapportera sidan',
    intro:
      'Berätta vad som är fel med sidan. Vi tittar på alla rapporter, och företaget får inte veta vem som har skickat dem.',
    reasonLabel: 'Vad är fel?',
    reasons: {
      phishing: 'Ber om lösenord, koder eller kortuppgifter',
      scam: 'Bedrägeri eller bluff',
      impersonation: 'Låtsas vara någon annan',
      spam: 'Skräppost',
      hate: 'Hat, våld eller trakasserier',
      other: 'Något annat',
    },
    details: 'Vad såg du? (valfritt)',
    email: 'Din mejladress, om vi får skriva till dig (valfritt)',
    send: 'Skicka rapporten',
    noReason: 'Välj vad som är fel.',
    noAddress: 'Det är ingen fullständig mejladress. Kontrollera stavningen eller lämna fältet tomt.',
    thanks: 'Tack!',
    received: 'Vi har fått din rapport och ska titta på sidan.',
    back: 'Tillbaka till sidan',
  },
  gone: {
    missing: {
      title: 'Här finns ingen sida',
      text: 'Kontrollera adressen, eller fråga den som gav dig den.',
    },
    closed: {
      title: 'Sidan är inte längre tillgänglig',
      text: 'Söker du företaget? Hör av dig till dem på ett annat sätt.',
    },
    link: 'Länken fungerar inte längre. Be den som skickade den om en ny.',
  },
  domainSteps: {
    subject: (domain) => `DNS-poster för ${domain}`,
    // The mail goes to whoever runs the domain, so it explains the request before the steps. The
    // steps then build on each other: open the settings, add each record, and enter the short name
    // where the provider completes it.
    intro: (domain) =>
      `Hej! Ett företag skickar sina mejl med Brindlemark och vill att de kommer från ${domain}. Då behöver domänens DNS posterna här nedanför. De ändrar ingenting för webbplatsen eller inkorgen.`,
    open: 'Öppna domänens DNS-inställningar.',
    add: 'Lägg till varje post precis som den står här. Fylls namnet i av sig självt, så skriv det korta namnet.',
    noProxy: 'Hos Cloudflare: ställ in varje post på ”DNS only”.',
    done: 'Det är allt. Brindlemark hittar posterna av sig självt, ofta inom en timme.',
    needed: 'Behövs:',
    optional: 'Extra, för en studsadress på domänen:',
    dmarc: 'Också bra att ha, eftersom domänen inte har någon DMARC-post än:',
    type: 'Typ',
    name: 'Namn',
    short: 'Kort namn',
    value: 'Värde',
    priority: 'Prioritet',
    end: 'Är det inte du som sköter domänen kan du strunta i det här mejlet.',
  },
}
