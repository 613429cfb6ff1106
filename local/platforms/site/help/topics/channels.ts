/*
 * Delivers the help texts on connected accounts: adding one, signing in again, finding an absent
 * Instagram account, chat links and menus, and removing or moving a channel. Every section is
 * marked for the `editor` role and includes `channels` among its destinations. The answers form a
 * cycle, since a lapsed or disconnected account makes scheduled posts fail, and connecting it
 * again is what ends that. The module exports this as one fixed object and has no functions.
 * Section ids are distinct within the topic but not across topics: `connect` also exists under
 * bookings, so code that refers to a section needs the topic as well.
 */
import type { HelpTopic } from '../helpTopic.ts'

/**
 * `checks: ['channels']` is set on the two chat sections, which presuppose a connected account,
 * and left off those about getting an account connected in the first place. `chat-link` has two
 * destinations because the link is made as a new auto-reply in `flows/new`, while the list of an
 * account's links sits in its chat menu under `channels`. An account belongs to one workspace at a
 * time, so connecting it in a second one moves it. With three posts scheduled, disconnecting makes
 * each fail as it falls due until the account is back; `reconnect` names *Retry* as the way to
 * send those missed. The English `reconnect` keywords list platform names that the Swedish ones
 * omit, so the lists need separate upkeep.
 */
export const channels: HelpTopic = {
  title: { en: 'Channels', sv: 'Kanaler' },
  screens: ['channels'],
  sections: [
    {
      id: 'connect',
      leadsTo: ['channels'],
      role: 'editor',
      en: {
        question: 'How do I connect Instagram, Facebook or another account?',
        answer:
          'Open *Channels*, find the platform and press *Connect*. Sign in there, allow Brindlemark and leave every box ticked. Facebook asks which Pages: choose all of them, and pick those of this workspace in the next step. Nothing is posted until you schedule a post.',
        keywords: 'add account channel link linkedin threads tiktok youtube pinterest x twitter page sign in',
      },
      sv: {
        question: 'Hur ansluter jag Instagram, Facebook eller ett annat konto?',
        answer:
          'Öppna *Kanaler*, leta upp plattformen och tryck på *Anslut*. Logga in där, tillåt Brindlemark och låt alla rutor vara ibockade. Facebook frågar vilka sidor det gäller: välj alla, och plocka ut den här arbetsytans i nästa steg. Inget publiceras förrän du schemalägger ett inlägg.',
        keywords:
          'lägga till konto kanal koppla linkedin threads tiktok youtube pinterest x twitter sida logga in',
      },
    },
    {
      id: 'reconnect',
      leadsTo: ['channels'],
      role: 'editor',
      en: {
        question: 'Why do I have to reconnect an account?',
        answer:
          'Platforms let an app in for a limited time, and end it when you change your password. Press *Reconnect* at the account and sign in again. Posts that did not go out meanwhile you send with *Retry* under *Posts*.',
        keywords:
          'expired lost access revoked disconnected again password connection broken not working instagram facebook page linkedin threads tiktok youtube pinterest',
      },
      sv: {
        question: 'Varför måste jag ansluta ett konto igen?',
        answer:
          'Plattformarna släpper in en app under en begränsad tid, och slutar med det när du byter lösenord. Tryck på *Anslut igen* vid kontot och logga in på nytt. Inlägg som inte gick ut under tiden skickar du med *Försök igen* under *Inlägg*.',
        keywords: 'gått ut tappat åtkomst återkallad bortkopplad återansluta kontakt bruten fungerar inte',
      },
    },
    {
      id: 'instagram-missing',
      leadsTo: ['channels'],
      role: 'editor',
      en: {
        question: 'Why can I not find my Instagram account?',
        answer:
          'It must be a professional account: you switch to one in the Instagram app, free of charge. If it belongs to a Facebook Page, tick that Page too when you connect. If it has no Page, connect it with *Instagram only*.',
        keywords: 'missing not showing business creator professional personal page list empty',
      },
      sv: {
        question: 'Varför hittar jag inte mitt Instagramkonto?',
        answer:
          'Det måste vara ett professionellt konto: du byter till ett i Instagram-appen, utan kostnad. Hör det till en Facebooksida bockar du i den sidan också när du ansluter. Har det ingen sida ansluter du det med *Bara Instagram*.',
        keywords: 'instagram saknas syns inte företagskonto kreatör professionellt privat sida tom',
      },
    },
    {
      id: 'chat-link',
      leadsTo: ['flows/new', 'channels'],
      role: 'editor',
      checks: ['channels'],
      en: {
        question: 'How do I get a link and QR code to my chat?',
        answer:
          'Make an auto-reply of the kind *Open a chat with a link*. You get a link for your bio and a QR code for the window, and whoever opens it is greeted in the chat. All links of an account are listed in its *Chat menu*.',
        keywords: 'qr code link chat bio flyer poster dm messenger window',
      },
      sv: {
        question: 'Hur får jag en länk och QR-kod till min chatt?',
        answer:
          'Skapa ett autosvar av sorten *Öppna en chatt med en länk*. Du får en länk till din bio och en QR-kod till skyltfönstret, och den som öppnar den får en hälsning i chatten. Kontots alla länkar finns i dess *Chattmeny*.',
        keywords: 'qr-kod qr kod länk chatt bio flygblad affisch dm messenger fönster',
      },
    },
    {
      id: 'chat-menu',
      leadsTo: ['channels'],
      role: 'editor',
      checks: ['channels'],
      en: {
        question: 'How do I add a menu and first questions to the chat?',
        answer:
          'Press *Chat menu* at the Instagram or Facebook account. There you write the first questions that people can tap, the choices of the menu, and what each one starts. End with *Save to Meta*.',
        keywords: 'greeting get started button icebreaker menu starters messenger first questions',
      },
      sv: {
        question: 'Hur lägger jag till en meny och första frågor i chatten?',
        answer:
          'Tryck på *Chattmeny* vid Instagram- eller Facebookkontot. Där skriver du de första frågorna som man kan trycka på, menyns val och vad vart och ett sätter igång. Avsluta med *Spara hos Meta*.',
        keywords: 'hälsning kom igång knapp meny startfrågor messenger',
      },
    },
    {
      id: 'disconnect',
      leadsTo: ['channels'],
      role: 'editor',
      en: {
        question: 'How do I remove a channel, or move it to another workspace?',
        answer:
          'Press *Disconnect* at the account. Posts that are scheduled for it then fail until it is connected again. To move it, just connect it in the other workspace: it can only be in one.',
        keywords:
          'disconnect delete account switch unlink instagram facebook page linkedin threads tiktok youtube pinterest',
      },
      sv: {
        question: 'Hur tar jag bort en kanal, eller flyttar den till en annan arbetsyta?',
        answer:
          'Tryck på *Koppla från* vid kontot. Inlägg som är schemalagda för det misslyckas då tills det är anslutet igen. Vill du flytta det ansluter du det bara i den andra arbetsytan: det kan bara finnas i en.',
        keywords: 'koppla från radera konto byta',
      },
    },
  ],
}
