import type { CustomerTexts } from './customerTexts.ts'

export const sv: CustomerTexts = {
  form: {
    closed: 'Formuläret är stängt just nu, så det går inte att anmäla sig här. Försök igen en annan dag.',
    noAddress: 'Det är ingen fullständig mejladress. Kontrollera stavningen och försök igen.',
    whatNext: 'Först får du ett mejl där du svarar ja. Du kan avregistrera dig när du vill.',
    sent: 'Tack!',
    again: 'Inget mejl? Titta i skräpposten eller anmäl dig igen.',
    back: 'Tillbaka till sidan',
    mail: {
      subject: (name) => `Vill du ha mejl från ${name}?`,
      text: (name) =>
        `Någon har anmält den här adressen till nyheter och erbjudanden från ${name}.\n\nVar det du? Tryck på knappen och svara ja. Annars kan du strunta i det här mejlet, då ändras ingenting.`,
      link: 'Ja, det var jag',
    },
    reward: (name) => `Ett tack från ${name}`,
  },
  consent: {
    mail: {
      subject: (name: string) => `Vill du få mejl från ${name}?`,
      text: (name: string) =>
        `${name} vill gärna mejla dig nyheter och erbjudanden.\n\nTryck på knappen för att svara. Gör du ingenting får du inga fler mejl om det här.`,
      link: 'Svara ja eller nej',
    },
    chat: {
      from: (platform) =>
        `Adressen skrevs i en chatt på ${platform}. Var det inte du? Säg till innan du svarar.`,
      notMe: 'Det var inte jag',
      thanks: 'Tack för att du berättade. Din adress hör inte längre till den chatten.',
    },
    title: (name: string) => `Mejl från ${name}`,
    gone: 'Länken fungerar inte längre. Fråga företaget om du undrar något om mejlen.',
    yourAddress: 'din adress',
    answers: {
      pending: {
        standing: (name: string, email: string) => `Får ${name} mejla nyheter och erbjudanden till ${email}?`,
        yes: 'Ja, gärna',
        no: 'Nej tack',
      },
      confirmed: {
        standing: (name: string, email: string) => `Tack! ${name} får mejla till ${email}.`,
        no: 'Avregistrera mig',
      },
      unsubscribed: {
        standing: (name: string, email: string) => `${name} mejlar inte till ${email}.`,
        yes: 'Jag vill ha mejl ändå',
      },
      reading: {
        standing: (name: string, email: string) => `${name} mejlar nyheter och erbjudanden till ${email}.`,
        no: 'Avregistrera mig',
      },
      reporting: {
        standing: (name: string, email: string) =>
          `Har du aldrig bett om mejl från ${name}, eller är något fel med det här? Anmäl det, så kommer inget mer till ${email}.`,
        no: 'Anmäl missbruk',
      },
      reported: {
        standing: (name: string, email: string) =>
          `Tack för att du berättade. ${name} mejlar inte mer till ${email}.`,
        yes: 'Jag vill ha mejl ändå',
      },
    },
  },
  report: {
    title: 'Rapportera sidan',
    intro:
      'Berätta vad som är fel med sidan. Vi tittar på alla rapporter, och företaget får inte veta vem som har skickat dem.',
    what: 'Vad är fel?',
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
    tooMany: 'Vi har fått många rapporter just nu. Försök igen om en timme eller skriv till {email}.',
    thanks: 'Tack!',
    next: 'Vi har fått din rapport och ska titta på sidan.',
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
}
