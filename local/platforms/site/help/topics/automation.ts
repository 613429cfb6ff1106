/*
 * Gives the help texts for automatic replies to comments and messages: setting one up, finding out
 * why nobody was answered, pausing, replying outside opening hours, longer sequences and opting
 * out. It exports a single object of text and small routing hints, with no behaviour of its own.
 * Sections about making a reply lead to `flows/new`, and those about existing ones lead to
 * `flows`. The limits quoted in the answers, such as 24 hours or once a day, are written into the
 * sentences and not read from any setting, so they must be kept in step by hand with whatever
 * enforces them.
 */
import type { HelpTopic } from '../helpTopic.ts'

/**
 * `checks` follows what the question depends on: `channels` where a new reply needs a connected
 * account, `flows` where one already exists and may be paused or failing. `no-answer` carries no
 * `role`, unlike the sections that create or change a reply. The opt-out word differs by language,
 * `STOP` in English and `STOPP` in Swedish, while `START` is the same, so these are words to type
 * and not free translations. The label *Auto-replies on* names the current state, which is why
 * pressing it switches them off. With the greeting's limit of once a day per person, somebody who
 * writes three times in a day is greeted once.
 */
export const automation: HelpTopic = {
  title: { en: 'Auto-replies', sv: 'Autosvar' },
  screens: ['flows'],
  sections: [
    {
      id: 'comments',
      leadsTo: ['flows/new'],
      role: 'editor',
      checks: ['channels'],
      en: {
        question: 'How do I answer a comment with a message?',
        answer:
          'Press *New auto-reply* and pick *Answer comments*. Write the word that people should comment, such as "price", and the link that they get for it. Press *Save auto-reply*, and it answers from then on.',
        keywords: 'comment dm direct message keyword word automatic reply link create auto-reply price list',
      },
      sv: {
        question: 'Hur svarar jag på en kommentar med ett meddelande?',
        answer:
          'Tryck på *Nytt autosvar* och välj *Svara på kommentarer*. Skriv ordet som man ska kommentera, till exempel ”pris”, och länken som man får för det. Tryck på *Spara autosvar*, så svarar det från och med nu.',
        keywords:
          'kommentar dm direktmeddelande nyckelord ord automatiskt svar länk skapa autosvar prislista',
      },
    },
    {
      id: 'no-answer',
      leadsTo: ['flows', 'inbox'],
      checks: ['flows'],
      en: {
        question: 'Why did somebody get no answer?',
        answer:
          'Press the number at *Not sent* on the auto-reply: it lists who, and why. For a message, the reason stands in the conversation. Most often more than 24 hours had passed, one of you had just answered, or the auto-reply is paused.',
        keywords: 'not sent failed auto-reply not working nobody missing reason quiet',
      },
      sv: {
        question: 'Varför fick någon inget svar?',
        answer:
          'Tryck på siffran vid *Inte skickade* på autosvaret: där står vem, och varför. För ett meddelande står orsaken i konversationen. Oftast hade det gått mer än 24 timmar, någon av er hade just svarat eller så är autosvaret pausat.',
        keywords: 'inte skickat misslyckat autosvar fungerar inte ingen saknas orsak tyst',
      },
    },
    {
      id: 'pause',
      leadsTo: ['flows'],
      role: 'editor',
      checks: ['flows'],
      en: {
        question: 'How do I pause an auto-reply?',
        answer:
          'Find it under *Auto-replies* and press *Pause*. It stops answering at once, and keeps its texts and numbers. *Switch on* starts it again.',
        keywords: 'stop turn off switch off disable deactivate delete end holiday comment message bot',
      },
      sv: {
        question: 'Hur pausar jag ett autosvar?',
        answer:
          'Leta upp det under *Autosvar* och tryck på *Pausa*. Det slutar svara direkt, och texter och siffror finns kvar. *Slå på* startar det igen.',
        keywords: 'stoppa stänga av inaktivera sluta ta bort avsluta semester kommentar meddelande bot robot',
      },
    },
    {
      id: 'messages',
      leadsTo: ['flows/new'],
      role: 'editor',
      checks: ['channels'],
      en: {
        question: 'Can messages be answered when we are closed?',
        answer:
          'Yes. Pick *Answer everything else* for a greeting that says when you are back, at most once a day per person. Under *Only at certain hours* you let it answer in the evening and at night only. *Answer messages* reacts to a certain word, such as "hours".',
        keywords:
          'closed night evening away holiday christmas opening hours default reply automatic message out of office',
      },
      sv: {
        question: 'Kan meddelanden få svar när vi har stängt?',
        answer:
          'Ja. Välj *Svara på allt annat* för en hälsning som säger när ni är tillbaka, högst en gång om dagen per person. Med *Bara vissa tider* svarar det bara på kvällen och natten. *Svara på meddelanden* reagerar på ett visst ord, till exempel ”öppettider”.',
        keywords:
          'stängt natt kväll borta semester jul öppettider standardsvar automatiskt meddelande frånvaro',
      },
    },
    {
      id: 'more-steps',
      leadsTo: ['flows'],
      role: 'editor',
      en: {
        question: 'Can an auto-reply ask questions, wait or send a reminder?',
        answer:
          'Yes. Under *If you want more* you ask for an email address, remind people who have not opened the link, or let the AI go on. *Advanced* holds waits, conditions, tags and questions.',
        keywords: 'steps condition delay wait tag email reminder follow up ai advanced question',
      },
      sv: {
        question: 'Kan ett autosvar ställa frågor, vänta eller skicka en påminnelse?',
        answer:
          'Ja. Under *Om du vill ha mer* ber du om en mejladress, påminner dem som inte har öppnat länken eller låter AI fortsätta. *Avancerat* har väntan, villkor, taggar och frågor.',
        keywords: 'steg villkor fördröjning vänta tagg mejladress påminnelse uppföljning ai avancerat fråga',
      },
    },
    {
      id: 'opt-out',
      en: {
        question: 'What if somebody wants no automatic messages?',
        answer:
          'They write only STOP in the chat, and get no more of them until they write START. If they ask in other words, press *Auto-replies on* in the conversation, which switches them off. You can still answer yourself.',
        keywords: 'unsubscribe opt out spam annoying',
      },
      sv: {
        question: 'Vad händer om någon inte vill ha automatiska meddelanden?',
        answer:
          'Då skriver personen bara STOPP i chatten och får inga fler förrän hen skriver START. Ber någon med andra ord trycker du på *Autosvar på* i konversationen, så stängs de av. Du kan fortfarande svara själv.',
        keywords: 'avregistrera slippa spam tjatigt',
      },
    },
  ],
}
