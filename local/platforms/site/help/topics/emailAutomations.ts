/*
 * Describes emails that are sent automatically: the welcome email, later reminders, sending hours,
 * stopping by tag, and pausing or ending a series. The object holds text and settings only, and
 * its four sections share the role 'editor' and the destination 'mail/automations'. They build on
 * one another, from a first email to a longer series and then to holding it back, so their order
 * helps somebody reading from top to bottom. The screen 'mail' is also listed by the
 * emailCampaigns topic, which means a screen does not identify a single topic.
 */
import type { HelpTopic } from '../helpTopic.ts'

/**
 * Waits count from the email before, not from the sign-up. If the second email waits 2 days and
 * the third 3 days, the third is due 5 days after the welcome email, or later when it falls
 * outside the chosen hours. The limit of 10 emails is written into both answers and has to be
 * changed in both. Pause and Archive must stay distinct in the wording: a paused automation still
 * takes in new people, who wait until it resumes, while archiving cannot be resumed. The welcome
 * email also depends on a confirmed address, so signing up alone does not trigger it.
 */
export const emailAutomations: HelpTopic = {
  title: { en: 'Emails that go out by themselves', sv: 'Mejl som skickas av sig själva' },
  screens: ['mail'],
  sections: [
    {
      id: 'welcome-email',
      leadsTo: ['mail/automations'],
      role: 'editor',
      en: {
        question: 'How do I send a welcome email to everybody who signs up?',
        answer:
          'Open *Automations* and press *New automation*. It has a welcome email already: press *Edit email* and make it yours. Under *What starts it* you choose one of your forms, or any of them. Then press *Start*. Everybody gets it once they have confirmed their address.',
        keywords: 'welcome greeting automatic automation automated new subscriber signup form start series',
      },
      sv: {
        question: 'Hur skickar jag ett välkomstmejl till alla som anmäler sig?',
        answer:
          'Öppna *Mejlflöden* och tryck på *Nytt mejlflöde*. Det har redan ett välkomstmejl: tryck på *Ändra mejlet* och gör det till ditt. Under *Vad som startar det* väljer du ett av dina formulär, eller vilket som helst. Tryck sedan på *Starta*. Alla får det när de har bekräftat sin adress.',
        keywords:
          'välkomstmejl välkommen automatiskt mejlflöde flöde ny prenumerant anmälan formulär starta serie',
      },
    },
    {
      id: 'more-emails',
      leadsTo: ['mail/automations'],
      role: 'editor',
      en: {
        question: 'How do I send a reminder some days after the welcome email?',
        answer:
          'Open the automation and press *Add an email*. Beside *Wait* you say how many hours or days after the email before it goes out. An automation has room for 10 emails. Press *Save changes* when you have changed a wait.',
        keywords: 'reminder follow-up second next email after days hours later wait delay series sequence',
      },
      sv: {
        question: 'Hur skickar jag en påminnelse några dagar efter välkomstmejlet?',
        answer:
          'Öppna mejlflödet och tryck på *Lägg till ett mejl*. Vid *Vänta* skriver du hur många timmar eller dagar efter mejlet innan det ska skickas. Ett mejlflöde har plats för 10 mejl. Tryck på *Spara ändringarna* när du har ändrat en väntan.',
        keywords: 'påminnelse uppföljning andra nästa mejl efter dagar timmar senare vänta fördröjning serie',
      },
    },
    {
      id: 'hours-and-stopping',
      leadsTo: ['mail/automations'],
      role: 'editor',
      en: {
        question: 'Can automatic emails wait for office hours, and stop when somebody books?',
        answer:
          'Yes, both. Open the automation. With *Only at these times* you choose hours and days, and what is due outside them waits. Under *Stop when the contact gets this tag* you choose a tag, such as one that you add when somebody books. Whoever has it gets no more of these emails.',
        keywords: 'night weekend hours days time window stop end tag booked booking automation automatic',
      },
      sv: {
        question: 'Kan automatiska mejl vänta till kontorstid, och sluta när någon bokar?',
        answer:
          'Ja, båda delarna. Öppna mejlflödet. Med *Bara på de här tiderna* väljer du timmar och dagar, och det som skulle ha skickats utanför dem väntar. Under *Sluta när kontakten får den här taggen* väljer du en tagg, till exempel en som du sätter när någon bokar. Den som har den får inga fler av mejlen.',
        keywords: 'natt helg kvällar timmar dagar tider kontorstid sluta stoppa tagg bokat bokning mejlflöde',
      },
    },
    {
      id: 'pause-an-automation',
      leadsTo: ['mail/automations'],
      role: 'editor',
      en: {
        question: 'How do I pause or end an automation of emails?',
        answer:
          'Open it under *Automations*. *Pause* holds back every email until you press *Resume*; new people still join, and wait. *Archive* ends it for good. If Brindlemark has paused it to protect your sending, we write to you.',
        keywords: 'pause stop end archive resume switch off turn off automation automatic email series',
      },
      sv: {
        question: 'Hur pausar eller avslutar jag ett mejlflöde?',
        answer:
          'Öppna det under *Mejlflöden*. *Pausa* håller inne alla mejl tills du trycker på *Återuppta*; nya personer går fortfarande med, och väntar. *Arkivera* avslutar det för gott. Har Brindlemark pausat det för att skydda dina utskick skriver vi till dig.',
        keywords: 'pausa stoppa avsluta arkivera återuppta stänga av mejlflöde automatiska mejl serie',
      },
    },
  ],
}
