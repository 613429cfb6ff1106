/*
 * Covers the life of an email to contacts in English and Swedish, from choosing a starter through
 * editing and previewing to sending, stopping and reading the reports. It is the same kind of
 * static object as the other topics, with paired language blocks under one id. Most sections lead
 * to 'mail'; the one about the sender leads only to 'email/settings' and is the only one with the
 * role 'owner'. The sections on previewing, slow delivery and reports have no role, as they are
 * about looking rather than changing.
 */
import type { HelpTopic } from '../helpTopic.ts'

/**
 * The delivery limits in not-everybody-yet say more than, so the boundary itself is excluded: a
 * first email to 50 people goes straight out, one to 51 starts with a small group and reaches the
 * others about two hours later, and one to 1,001 is looked at beforehand. The larger figure is
 * written 1,000 in English and 1 000 in Swedish, so a search for one form misses the other. The
 * number of starters is spelled out, as eleven and elva. Pause and Cancel sending affect only
 * people who have not got the email yet, which is why that answer ends on what cannot be undone.
 */
export const emailCampaigns: HelpTopic = {
  title: { en: 'Emails to your contacts', sv: 'Mejl till dina kontakter' },
  screens: ['mail', 'email'],
  sections: [
    {
      id: 'new-email',
      leadsTo: ['mail'],
      role: 'editor',
      en: {
        question: 'How do I start a newsletter or another email?',
        answer:
          'Open *Campaigns* and press *New email*. There are eleven starters, such as a newsletter, a sale or an invitation, each in your own colours. The one you choose becomes a draft of yours.',
        keywords: 'new create begin make newsletter email campaign starter draft mailing sale invitation',
      },
      sv: {
        question: 'Hur börjar jag på ett nyhetsbrev eller ett annat mejl?',
        answer:
          'Öppna *Utskick* och tryck på *Nytt mejl*. Där finns elva startmallar, till exempel ett nyhetsbrev, en rea eller en inbjudan, alla i dina egna färger. Den du väljer blir ett utkast.',
        keywords: 'nytt skapa börja göra nyhetsbrev mejl utskick startmall utkast rea inbjudan',
      },
    },
    {
      id: 'reuse-an-email',
      leadsTo: ['mail'],
      role: 'editor',
      en: {
        question: 'How do I reuse an email or a template?',
        answer:
          'Press *New email* and choose *A previous email* or *Your templates*. You get a copy as a new draft, and the one you began with stays as it is. To keep a design for later, open the email and press *Save as template* under *Templates*.',
        keywords: 'reuse copy duplicate again previous earlier last month email template newsletter',
      },
      sv: {
        question: 'Hur återanvänder jag ett mejl eller en mall?',
        answer:
          'Tryck på *Nytt mejl* och välj *Ett tidigare mejl* eller *Dina mallar*. Du får en kopia som ett nytt utkast, och det du började med förblir som det är. Vill du spara ett utseende till senare, så öppna mejlet och tryck på *Spara som mall* under *Mallar*.',
        keywords: 'återanvända kopiera kopia igen tidigare förra månadens mejl mall nyhetsbrev',
      },
    },
    {
      id: 'logo-and-colours',
      leadsTo: ['mail', 'settings/look'],
      role: 'editor',
      en: {
        question: 'How do my emails get my logo and colours?',
        answer:
          'From your *Brand kit*. If you have none yet, *New email* first asks for a logo and two colours. Press *Skip for now* if you would rather choose them later. Emails that you have already begun keep their look.',
        keywords: 'logo colours colors brand look design email newsletter',
      },
      sv: {
        question: 'Hur får mina mejl min logga och mina färger?',
        answer:
          'Från det som står under *Grafisk profil*. Är den tom frågar *Nytt mejl* först efter en logga och två färger. Tryck på *Hoppa över så länge* om du hellre väljer dem senare. Mejl som du redan har börjat på behåller sitt utseende.',
        keywords: 'logga färger varumärke utseende design mejl nyhetsbrev',
      },
    },
    {
      id: 'preview',
      leadsTo: ['mail'],
      en: {
        question: 'How do I see what an email will look like on a phone?',
        answer:
          'Open the draft under *Campaigns* and press *Preview*. Choose *Desktop* or *Phone*, and try *Dark mode*. Many inboxes hide pictures at first, so the preview does too until you tick *Show images*. *Plain text* is for inboxes that show nothing else, and under *Preview as* you see it as one of your contacts.',
        keywords:
          'preview look show test phone desktop dark mode pictures images plain text inbox email draft not missing',
      },
      sv: {
        question: 'Hur ser jag hur ett mejl blir i mobilen?',
        answer:
          'Öppna utkastet under *Utskick* och tryck på *Förhandsgranska*. Välj *Dator* eller *Mobil* och prova *Mörkt läge*. Många inkorgar döljer bilder till en början, så det gör förhandsgranskningen också tills du bockar för *Visa bilder*. *Ren text* är för inkorgar som inte visar något annat, och under *Visa som* ser du mejlet som en av dina kontakter.',
        keywords:
          'förhandsgranska förhandsgranskning se ut visa testa mobil dator mörkt bilder syns inte saknas text inkorg utkast',
      },
    },
    {
      id: 'delete-an-email',
      leadsTo: ['mail'],
      role: 'editor',
      en: {
        question: 'How do I delete an email that I have begun?',
        answer:
          'Under *Campaigns* lie all your drafts, the last changed one first. Press the bin on the draft. It cannot be undone.',
        keywords: 'delete remove throw away draft email newsletter list find',
      },
      sv: {
        question: 'Hur tar jag bort ett mejl som jag har börjat på?',
        answer:
          'Under *Utskick* ligger alla dina utkast, det senast ändrade först. Tryck på papperskorgen på utkastet. Det går inte att ångra.',
        keywords: 'ta bort radera slänga utkast mejl nyhetsbrev lista hitta',
      },
    },
    {
      id: 'write-an-email',
      leadsTo: ['mail'],
      role: 'editor',
      en: {
        question: 'How do I change the text and the pictures of an email?',
        answer:
          'Open the draft under *Campaigns* and write in the email itself. Under *Blocks* you add pictures, buttons, columns and your own posts, and you drag them where you want them. Select a block to change how it looks. Everything is saved as you write, and *Undo* takes back what went wrong. *Checks* shows what is still missing.',
        keywords:
          'edit write change text picture photo image button block column move drag undo save subject heading newsletter email draft',
      },
      sv: {
        question: 'Hur ändrar jag text och bilder i ett mejl?',
        answer:
          'Öppna utkastet under *Utskick* och skriv direkt i mejlet. Under *Block* lägger du till bilder, knappar, kolumner och dina egna inlägg, och du drar dem dit du vill ha dem. Markera ett block för att ändra hur det ser ut. Allt sparas medan du skriver, och *Ångra* tar tillbaka det som blev fel. *Kontroller* visar vad som fattas.',
        keywords:
          'redigera skriva ändra text bild foto knapp block kolumn flytta dra ångra spara ämne rubrik nyhetsbrev mejl utkast',
      },
    },
    {
      id: 'name-in-an-email',
      leadsTo: ['mail'],
      role: 'editor',
      en: {
        question: 'How do I greet everybody by name in an email?',
        answer:
          'Click in the text, press *Personalize* and choose *First name*. Under *If it is missing, write* you say what stands there for people whose name you do not know.',
        keywords: 'personalize personal first name merge tag field greeting contact newsletter',
      },
      sv: {
        question: 'Hur hälsar jag på alla med namn i ett mejl?',
        answer:
          'Klicka i texten, tryck på *Gör personligt* och välj *Förnamn*. Under *Om det saknas, skriv* skriver du vad som ska stå för dem vars namn du inte vet.',
        keywords: 'personligt personlig förnamn namn fält hälsning kontakt nyhetsbrev',
      },
    },
    {
      id: 'ai-in-emails',
      leadsTo: ['mail', 'manager'],
      role: 'editor',
      en: {
        question: 'Can the AI write an email for me?',
        answer:
          'Yes. Open a draft, press *Draft with Claude* and say what the email is about. There you also get subject ideas, and a text made shorter. Below the email you can say what to change, such as "bigger heading". Or ask in the chat under *Manager*: "Write an email about our autumn offer" gives you a draft.',
        keywords: 'ai claude ruvo write draft newsletter subject ideas rewrite shorter translate suggestion',
      },
      sv: {
        question: 'Kan AI:n skriva ett mejl åt mig?',
        answer:
          'Ja. Öppna ett utkast, tryck på *Skriv med Claude* och berätta vad mejlet handlar om. Där får du också förslag på ämnesrader och kan få en text kortare. Under mejlet kan du säga vad som ska ändras, till exempel ”större rubrik”. Eller be om det i chatten under *Assistent*: ”Skriv ett mejl om vårt hösterbjudande” ger dig ett utkast.',
        keywords: 'ai claude ruvo skriva utkast nyhetsbrev ämnesrad förslag skriva om kortare översätta',
      },
    },
    {
      id: 'send-an-email',
      leadsTo: ['mail', 'email/settings'],
      role: 'editor',
      en: {
        question: 'How do I send an email to my contacts, now or later?',
        answer:
          'Open the draft under *Campaigns* and press *Continue*. Choose everybody who has said yes to your emails, or one of your groups. Try it first with *Send a test to me*. Then choose *Now* and press *Send now*, or *Later* with a day and a time and press *Schedule*. The owner fills in who it comes from once, under *Email settings*.',
        keywords:
          'send schedule newsletter campaign mailing customers guests members everybody group list test date time',
      },
      sv: {
        question: 'Hur skickar jag ett mejl till mina kontakter, nu eller senare?',
        answer:
          'Öppna utkastet under *Utskick* och tryck på *Fortsätt*. Välj alla som har tackat ja till dina mejl, eller en av dina listor. Prova först med *Skicka ett test till mig*. Välj sedan *Nu* och tryck på *Skicka nu*, eller *Senare* med en dag och en tid och tryck på *Schemalägg*. Vem mejlen kommer från fyller ägaren i en gång, under *E-postinställningar*.',
        keywords: 'skicka schemalägga nyhetsbrev utskick kunder gäster medlemmar lista test dag tid',
      },
    },
    {
      id: 'not-everybody-yet',
      leadsTo: ['mail'],
      en: {
        question: 'Why has not everybody got my email yet?',
        answer:
          'Your first email to more than 50 people goes to a small group first, and to everybody else about two hours later if nothing goes wrong. If it goes to more than 1,000 people, Brindlemark looks at it before that and answers within one working day. There is also a limit for each day; the rest goes out the day after. Open the email under *Campaigns* to see how far it has come. Whoever has not said yes never gets it, and contacts that you have brought in get it once Brindlemark has looked at them.',
        keywords:
          'first email small group waiting slow two hours daily limit review received arrived some only few half people persons many per day imported contacts',
      },
      sv: {
        question: 'Varför har inte alla fått mitt mejl än?',
        answer:
          'Ditt första mejl till fler än 50 personer går först till en liten grupp, och till alla andra ungefär två timmar senare om allt går bra. Går det till fler än 1 000 personer tittar Brindlemark på det innan och svarar inom en arbetsdag. Det finns också en gräns per dag, och resten skickas dagen efter. Öppna mejlet under *Utskick* för att se hur långt det har kommit. Den som inte har tackat ja får det aldrig, och kontakter som du har importerat får det när Brindlemark har tittat på dem.',
        keywords:
          'första mejlet liten grupp väntar långsamt två timmar dagsgräns granskning kommit fram några få hälften personer bara fått många per dag importerade kontakter',
      },
    },
    {
      id: 'stop-an-email',
      leadsTo: ['mail'],
      role: 'editor',
      en: {
        question: 'How do I pause or stop an email that I have sent?',
        answer:
          'Open it under *Campaigns*. *Pause* holds it back from everybody who has not got it yet, and *Resume* goes on. *Cancel sending* stops it for good. As long as a scheduled email has not gone out, *Edit* makes it a draft again. What has arrived cannot be taken back.',
        keywords: 'pause stop cancel regret mistake wrong scheduled newsletter email campaign resume change',
      },
      sv: {
        question: 'Hur pausar eller stoppar jag ett mejl som jag har skickat?',
        answer:
          'Öppna det under *Utskick*. *Pausa* håller inne det för alla som inte har fått det än, och *Återuppta* fortsätter. *Stoppa utskicket* stoppar det för gott. Så länge ett schemalagt mejl inte har gått iväg gör *Ändra* det till ett utkast igen. Det som har kommit fram går inte att ta tillbaka.',
        keywords: 'pausa stoppa avbryta ångra fel schemalagt nyhetsbrev mejl utskick återuppta ändra',
      },
    },
    {
      id: 'email-reports',
      leadsTo: ['mail'],
      en: {
        question: 'How do I see how an email did, and what it sold?',
        answer:
          'Open *Campaigns* and press *Reports*. For each email you see how many got it, which links were clicked, how many unsubscribed, and what was booked or bought through it. Clicks are counted for each link, never for a person. If a link leads to the wrong page, press *Change link*: it then also works in the emails that people already have.',
        keywords:
          'report statistics numbers opens clicks unsubscribed bounced sales bookings result newsletter wrong link',
      },
      sv: {
        question: 'Hur ser jag hur det gick för ett mejl, och vad det sålde?',
        answer:
          'Öppna *Utskick* och tryck på *Rapporter*. För varje mejl ser du hur många som fick det, vilka länkar som klickades, hur många som avregistrerade sig och vad som bokades eller köptes genom det. Klick räknas per länk, aldrig per person. Leder en länk fel trycker du på *Ändra länken*: då blir den rätt också i mejlen som folk redan har fått.',
        keywords:
          'rapport statistik siffror öppningar klick avregistrerade studsade försäljning bokningar sålt resultat nyhetsbrev fel länk',
      },
    },
    {
      id: 'email-sender',
      leadsTo: ['email/settings'],
      role: 'owner',
      en: {
        question: 'How do I choose the sender of my emails?',
        answer:
          'Open *Email settings*. Fill in your company, the name that people see in their inbox, your postal address, the address that your emails come from and the one where you read the replies, and press *Save sender*. The postal address stands at the bottom of every email.',
        keywords: 'sender from name address reply replies postal company settings email newsletter',
      },
      sv: {
        question: 'Hur väljer jag avsändare för mina mejl?',
        answer:
          'Öppna *E-postinställningar*. Fyll i företaget, namnet som syns i inkorgen, din postadress, adressen som mejlen kommer från och den där du läser svaren, och tryck på *Spara avsändaren*. Postadressen står längst ner i varje mejl.',
        keywords:
          'avsändare från namn adress svar svarsadress postadress företag inställningar mejl nyhetsbrev',
      },
    },
  ],
}
