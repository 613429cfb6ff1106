/*
 * Holds the English and Swedish help for the shared inbox, where messages from Instagram and
 * Messenger are read and answered. Everything sits in one constant object that is built when the
 * module loads. The sections start with replying and the two reasons a reply may be impossible or
 * a message absent, then turn to daily work: saved replies, handing over, closing and paused
 * auto-replies. Several answers depend on the same rule, that the customer has to write first, and
 * a new message from them both reopens the time to answer and brings a closed conversation back.
 */
import type { HelpTopic } from '../helpTopic.ts'

/**
 * The 24 hours run from the person's latest message, not from the first: a message on Monday at
 * 10:00 can be answered until Tuesday at 10:00, and another on Tuesday at 09:00 moves that to
 * Wednesday at 09:00. The two sections that rest on a connected account, replying and seeing no
 * messages, also list `channels` under `checks`. Swedish labels are not word-for-word
 * translations, for instance *Assign* is *Välj ansvarig* and *Resume* is *Slå på nu*, so compare
 * them with the screen before editing. The pause of the auto-replies has no number here because
 * the owner sets its length.
 */
export const inbox: HelpTopic = {
  title: { en: 'Inbox', sv: 'Inkorg' },
  screens: ['inbox', 'chat'],
  sections: [
    {
      id: 'reply',
      leadsTo: ['inbox'],
      role: 'editor',
      checks: ['channels'],
      en: {
        question: 'How do I answer a message from a customer?',
        answer:
          'Open *Inbox* and tap the conversation. Write at the bottom and press *Send*, and the person gets it on Instagram or Messenger. It works just as well on your phone. Only people who have written to you can get a message.',
        keywords: 'reply respond write back send message chat conversation read new messages phone',
      },
      sv: {
        question: 'Hur svarar jag på ett meddelande från en kund?',
        answer:
          'Öppna *Inkorg* och tryck på konversationen. Skriv längst ner och tryck på *Skicka*, så får personen svaret på Instagram eller Messenger. Det går lika bra i telefonen. Du kan bara skriva till den som har skrivit till dig.',
        keywords: 'skriva tillbaka skicka meddelande chatt konversation läsa nya meddelanden telefon',
      },
    },
    {
      id: 'no-messages',
      leadsTo: ['channels'],
      checks: ['channels'],
      en: {
        question: 'Why do I not see any messages?',
        answer:
          'The inbox shows what people write to you on Instagram and Messenger from the day you connect the account. If something is missing, look under *Channels*: an account that asks for *Reconnect* no longer passes on its messages.',
        keywords: 'empty missing messages no messages not arriving dm inbox',
      },
      sv: {
        question: 'Varför ser jag inga meddelanden?',
        answer:
          'Inkorgen visar det som skrivs till dig på Instagram och Messenger från dagen då du ansluter kontot. Saknas något tittar du under *Kanaler*: ett konto som vill ha *Anslut igen* skickar inte längre vidare sina meddelanden.',
        keywords: 'tom saknas meddelanden inga kommer inte fram dm inkorg',
      },
    },
    {
      id: 'too-late',
      en: {
        question: 'Why can I not answer a message any more?',
        answer:
          'Instagram and Facebook let a business answer within 24 hours of the last message from the person. How long you have left stands in the conversation. When they write again, you can answer again.',
        keywords: '24 hours too late window closed customer cannot write send',
      },
      sv: {
        question: 'Varför kan jag inte svara på ett meddelande längre?',
        answer:
          'Instagram och Facebook låter ett företag svara inom 24 timmar efter personens senaste meddelande. Hur lång tid du har kvar står i konversationen. När de skriver igen kan du svara igen.',
        keywords: '24 timmar för sent fönster stängt svara går inte skriva skicka',
      },
    },
    {
      id: 'saved-replies',
      leadsTo: ['chat/settings'],
      role: 'editor',
      en: {
        question: 'How do I save an answer that I use often?',
        answer:
          'Write it once in *Chat settings*, under *Saved replies*. In a conversation, press *Saved replies* and pick it. It lands in the field, so you can still change it before you send it.',
        keywords: 'template quick reply saved canned standard text reuse often',
      },
      sv: {
        question: 'Hur sparar jag ett svar som jag ofta använder?',
        answer:
          'Skriv det en gång i *Chattinställningar*, under *Sparade svar*. I en konversation trycker du på *Sparade svar* och väljer det. Det hamnar i fältet, så du kan ändra det innan du skickar.',
        keywords: 'mall snabbsvar sparat färdigt standardsvar text återanvända ofta',
      },
    },
    {
      id: 'assign',
      leadsTo: ['inbox'],
      role: 'editor',
      en: {
        question: 'How do I hand a conversation to a colleague?',
        answer:
          'Open the conversation, press *Assign* and pick your colleague. They get an email, and find it under *Mine*. What nobody has taken lies under *Unassigned*.',
        keywords: 'assign colleague give hand over team who takes responsible',
      },
      sv: {
        question: 'Hur lämnar jag över en konversation till en kollega?',
        answer:
          'Öppna konversationen, tryck på *Välj ansvarig* och välj din kollega. Kollegan får ett mejl och hittar den under *Mina*. Det som ingen har tagit ligger under *Utan ansvarig*.',
        keywords: 'ansvarig tilldela kollega ge över lämna team vem tar',
      },
    },
    {
      id: 'close',
      leadsTo: ['inbox'],
      role: 'editor',
      en: {
        question: 'How do I clear away conversations that are done?',
        answer:
          'Press *Close* in the conversation. It moves to *Closed*, nothing is deleted, and it comes back by itself when the person writes again.',
        keywords: 'archive done finished tidy close delete remove conversation',
      },
      sv: {
        question: 'Hur rensar jag undan konversationer som är klara?',
        answer:
          'Tryck på *Avsluta* i konversationen. Den flyttas till *Avslutade*, inget tas bort, och den kommer tillbaka av sig själv när personen skriver igen.',
        keywords: 'arkivera klar färdig städa stänga avsluta ta bort radera konversation',
      },
    },
    {
      id: 'auto-replies-paused',
      leadsTo: ['chat/settings'],
      role: 'editor',
      en: {
        question: 'Why have the auto-replies gone quiet in a conversation?',
        answer:
          'They wait a while after one of you has answered, so that two voices never speak at once. Press *Resume* to let them go on now. How long they wait, the owner of the workspace sets in *Chat settings*.',
        keywords: 'paused auto-reply silent resume bot stops turn off conversation',
      },
      sv: {
        question: 'Varför har autosvaren tystnat i en konversation?',
        answer:
          'De väntar en stund när någon av er har svarat, så att två röster aldrig talar samtidigt. Tryck på *Slå på nu* för att låta dem fortsätta. Hur länge de väntar bestämmer arbetsytans ägare i *Chattinställningar*.',
        keywords: 'pausad autosvar tyst återuppta bot slutat stänga av konversation',
      },
    },
  ],
}
