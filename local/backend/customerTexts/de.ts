/*
 * Holds the German wording for a business's customers and page visitors: sign-up form, mails,
 * consent page, page reports, dead links and DNS instructions. Fixed sentences are plain strings,
 * while a text that depends on a business name, an email address, a chat platform or a domain is
 * an arrow function that builds it when called. Nothing here keeps state or sends anything. Code
 * that shows a text first picks the table of a language and then reads one entry, as
 * sendUnknownLinkPage does through its textIn callback.
 */
import type { CustomerTexts } from './customerTexts.ts'

/**
 * The annotation makes the compiler refuse a missing required key or a misspelled one, and it
 * gives the arrow functions their parameter types, which is why none are written out. The reader
 * is addressed as "du" throughout, the DNS mail included.
 */
export const de: CustomerTexts = {
  form: {
    closed:
      'Dieses Formular ist gerade geschlossen, deshalb kann sich hier niemand anmelden. Versuch es an einem anderen Tag noch einmal.',
    noAddress: 'Das ist keine vollständige E-Mail-Adresse. Prüf die Schreibweise und versuch es noch einmal.',
    fullMailbox:
      'An diese Adresse sind heute schon so viele E-Mails zu Anmeldungen gegangen, dass wir keine mehr schicken können. Such dort nach unserer, auch im Spam, oder melde dich morgen noch einmal an.',
    confirmationHint: 'Zuerst bekommst du eine E-Mail und sagst dort Ja. Abmelden kannst du dich jederzeit.',
    sent: 'Danke!',
    noMailHint: 'Keine E-Mail da? Schau im Spam nach oder melde dich noch einmal an.',
    back: 'Zurück zur Seite',
    mail: {
      subject: (name) => `Möchtest du E-Mails von ${name}?`,
      // Somebody else may have typed in the address, so the text asks before it assumes anything.
      // Its promise that ignoring the mail changes nothing holds only while a sign-up has no
      // effect before the yes. The \n\n leaves a blank line between the two paragraphs.
      text: (name) =>
        `Jemand hat diese Adresse für Neuigkeiten und Angebote von ${name} angemeldet.\n\nWarst du das? Tippe auf den Button und sag Ja. Wenn nicht, kannst du diese E-Mail ignorieren: Es ändert sich nichts.`,
      button: 'Ja, das war ich',
    },
    reward: (name) => `Ein Dankeschön von ${name}`,
  },
  consent: {
    mail: {
      // Close to the sign-up subject above; the final "bekommen" is what tells the two apart in an
      // inbox. Café Luna gives "Möchtest du E-Mails von Café Luna bekommen?".
      subject: (name) => `Möchtest du E-Mails von ${name} bekommen?`,
      // Unlike the sign-up mail, this one doesn't say that anybody entered the address. It
      // promises no further mails on the subject if the reader does nothing, so sending a reminder
      // would make the text untrue.
      text: (name) =>
        `Möchtest du Neuigkeiten und Angebote von ${name} per E-Mail bekommen?\n\nTippe auf den Button, um zu antworten. Wenn du nichts tust, bekommst du dazu keine weiteren E-Mails.`,
      button: 'Ja oder Nein sagen',
    },
    chat: {
      from: (platform) =>
        `Diese Adresse wurde in einem Chat auf ${platform} angegeben. Wenn du das nicht warst, sag es, bevor du antwortest.`,
      notMe: 'Das war ich nicht',
      thanks: 'Danke für den Hinweis. Deine Adresse gehört nicht mehr zu diesem Chat.',
    },
    title: (name) => `E-Mails von ${name}`,
    invalidLink:
      'Dieser Link funktioniert nicht mehr. Wende dich an das Unternehmen, wenn du Fragen zu seinen E-Mails hast.',
    yourAddress: 'deine Adresse',
    answers: {
      pending: {
        // The one state with both a yes and a no label, because nothing has been decided yet. The
        // states below offer a single button that leads away from the current state.
        sentence: (name, email) =>
          `Möchtest du Neuigkeiten und Angebote von ${name} per E-Mail an ${email} bekommen?`,
        yes: 'Ja, gern',
        no: 'Nein, danke',
      },
      confirmed: {
        // Thanks the reader for an answer just given, whereas "reading" below states the same
        // situation without thanks. Both carry the same label for leaving.
        sentence: (name, email) =>
          `Danke, alles ist erledigt! Du bekommst E-Mails von ${name} an ${email} und musst nichts weiter tun.`,
        no: 'Abmelden',
      },
      unsubscribed: {
        sentence: (name, email) => `Du bekommst keine E-Mails von ${name} an ${email}.`,
        yes: 'Ich möchte doch E-Mails',
      },
      reading: {
        sentence: (name, email) => `Du bekommst Neuigkeiten und Angebote von ${name} per E-Mail an ${email}.`,
        no: 'Abmelden',
      },
      reporting: {
        // The key "no" holds the label for reporting abuse here, so the key stands for refusing
        // mails and not for the literal word.
        sentence: (name, email) =>
          `Hast du nie um E-Mails von ${name} gebeten, oder stimmt mit dieser E-Mail etwas nicht? Melde es, dann kommt nichts mehr an ${email}.`,
        no: 'Missbrauch melden',
      },
      reported: {
        sentence: (name, email) =>
          `Danke für den Hinweis. Du bekommst keine E-Mails von ${name} mehr an ${email}.`,
        yes: 'Ich möchte doch E-Mails',
      },
    },
  },
  report: {
    title: 'Seite melden',
    intro:
      'Sag uns, was mit dieser Seite nicht stimmt. Wir schauen uns jede Meldung an, und das Unternehmen erfährt nicht, von wem sie kommt.',
    reasonLabel: 'Was stimmt nicht?',
    reasons: {
      phishing: 'Fragt nach Passwörtern, Codes oder Kartendaten',
      scam: 'Betrug oder eine Fälschung',
      impersonation: 'Gibt sich als jemand anderes aus',
      spam: 'Spam',
      hate: 'Hass, Gewalt oder Belästigung',
      other: 'Etwas anderes',
    },
    details: 'Was hast du gesehen? (optional)',
    email: 'Deine E-Mail-Adresse, wenn wir dir schreiben dürfen (optional)',
    send: 'Meldung senden',
    noReason: 'Wähle aus, was nicht stimmt.',
    noAddress: 'Das ist keine vollständige E-Mail-Adresse. Prüf die Schreibweise oder lass das Feld leer.',
    thanks: 'Danke!',
    received: 'Deine Meldung ist da. Wir schauen uns die Seite an.',
    back: 'Zurück zur Seite',
  },
  gone: {
    missing: {
      title: 'Hier gibt es keine Seite',
      text: 'Prüf die Adresse oder frag die Person, von der du sie hast.',
    },
    closed: {
      title: 'Diese Seite ist nicht mehr verfügbar',
      text: 'Suchst du das Unternehmen? Melde dich dort auf einem anderen Weg.',
    },
    link: 'Dieser Link funktioniert nicht mehr. Frag die Person, die ihn dir geschickt hat, nach einem neuen.',
  },
  domainSteps: {
    subject: (domain) => `DNS-Einträge für ${domain}`,
    // "Unten" refers to the records, so they have to come after this paragraph. The recipient may
    // have no link to the business, which is why it introduces the request first.
    intro: (domain) =>
      `Hallo! Ein Unternehmen verschickt seine E-Mails mit Brindlemark und möchte, dass sie von ${domain} kommen. Dafür braucht das DNS der Domain die Einträge unten. An der Website und am Posteingang ändern sie nichts.`,
    open: 'Öffne die DNS-Einstellungen der Domain.',
    add: 'Leg jeden Eintrag genau so an, wie er hier steht. Wird der Name von selbst ergänzt, nimm den kurzen.',
    noProxy: 'Bei Cloudflare: Stell jeden Eintrag auf „DNS only“.',
    done: 'Das ist alles. Brindlemark findet die Einträge von selbst, oft innerhalb einer Stunde.',
    needed: 'Nötig:',
    optional: 'Zusätzlich, für eine Rücklaufadresse auf der Domain:',
    dmarc: 'Auch gut, denn die Domain hat noch keinen DMARC-Eintrag:',
    type: 'Typ',
    name: 'Name',
    short: 'Kurzer Name',
    value: 'Wert',
    priority: 'Priorität',
    end: 'Wenn du dich nicht um diese Domain kümmerst, kannst du diese E-Mail ignorieren.',
  },
}
