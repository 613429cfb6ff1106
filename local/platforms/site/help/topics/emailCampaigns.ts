import type { HelpTopic } from '../helpTopic.ts'

export const emailCampaigns: HelpTopic = {
  title: { en: 'Emails to your contacts', sv: 'Mejl till dina kontakter' },
  screens: ['mail'],
  sections: [
    {
      id: 'new-email',
      leadsTo: ['mail'],
      role: 'editor',
      en: {
        question: 'How do I start a newsletter or another email?',
        answer:
          'Open *Campaigns* and press *New email*. There are eleven starters, such as a newsletter, a sale or an invitation, each in your own colours. The one you choose becomes a draft of yours.',
        words: 'new create begin make newsletter email campaign starter draft mailing sale invitation',
      },
      sv: {
        question: 'Hur börjar jag på ett nyhetsbrev eller ett annat mejl?',
        answer:
          'Öppna *Utskick* och tryck på *Nytt mejl*. Där finns elva startmallar, till exempel ett nyhetsbrev, en rea eller en inbjudan, alla i dina egna färger. Den du väljer blir ett utkast.',
        words: 'nytt skapa börja göra nyhetsbrev mejl utskick startmall utkast rea inbjudan',
      },
    },
    {
      id: 'reuse-an-email',
      leadsTo: ['mail'],
      role: 'editor',
      en: {
        question: 'How do I reuse an email or a template?',
        answer:
          'Press *New email* and choose *A previous email* or *Your templates*. You get a copy as a new draft, and the one you began with stays as it is.',
        words: 'reuse copy duplicate again previous earlier last month email template newsletter',
      },
      sv: {
        question: 'Hur återanvänder jag ett mejl eller en mall?',
        answer:
          'Tryck på *Nytt mejl* och välj *Ett tidigare mejl* eller *Dina mallar*. Du får en kopia som ett nytt utkast, och det du började med förblir som det är.',
        words: 'återanvända kopiera kopia igen tidigare förra månadens mejl mall nyhetsbrev',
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
        words: 'logo colours colors brand look design email newsletter',
      },
      sv: {
        question: 'Hur får mina mejl min logga och mina färger?',
        answer:
          'Från det som står under *Grafisk profil*. Är den tom frågar *Nytt mejl* först efter en logga och två färger. Tryck på *Hoppa över så länge* om du hellre väljer dem senare. Mejl som du redan har börjat på behåller sitt utseende.',
        words: 'logga färger varumärke utseende design mejl nyhetsbrev',
      },
    },
    {
      id: 'preview',
      leadsTo: ['mail'],
      en: {
        question: 'How do I see what an email will look like on a phone?',
        answer:
          'Open the draft under *Campaigns*. Choose *Desktop* or *Phone*, and try *Dark mode*. Many inboxes hide pictures at first, so the preview does too until you tick *Show images*. *Plain text* is for inboxes that show nothing else, and under *Preview as* you see it as one of your contacts.',
        words:
          'preview look show test phone desktop dark mode pictures images plain text inbox email draft not missing',
      },
      sv: {
        question: 'Hur ser jag hur ett mejl blir i mobilen?',
        answer:
          'Öppna utkastet under *Utskick*. Välj *Dator* eller *Mobil* och prova *Mörkt läge*. Många inkorgar döljer bilder till en början, så det gör förhandsgranskningen också tills du bockar för *Visa bilder*. *Ren text* är för inkorgar som inte visar något annat, och under *Visa som* ser du mejlet som en av dina kontakter.',
        words:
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
        words: 'delete remove throw away draft email newsletter list find',
      },
      sv: {
        question: 'Hur tar jag bort ett mejl som jag har börjat på?',
        answer:
          'Under *Utskick* ligger alla dina utkast, det senast ändrade först. Tryck på papperskorgen på utkastet. Det går inte att ångra.',
        words: 'ta bort radera slänga utkast mejl nyhetsbrev lista hitta',
      },
    },
    {
      id: 'write-and-send',
      en: {
        question: 'Can I change the text of a newsletter and send it?',
        answer: 'Not yet. Writing in an email and sending it are still to come; your drafts stay until then.',
        words: 'edit write change text send schedule newsletter email campaign mailing contacts customers',
      },
      sv: {
        question: 'Kan jag ändra texten i ett nyhetsbrev och skicka det?',
        answer:
          'Inte än. Att skriva i mejlet och att skicka det kommer längre fram, och dina utkast finns kvar till dess.',
        words: 'redigera skriva ändra text skicka schemalägga nyhetsbrev mejl utskick kontakter kunder',
      },
    },
  ],
}
