/*
 * Holds the help texts about a person's own account as one constant: password, notification
 * emails, language and look, name and address, signing out and deletion. It is pure data with no
 * functions, so nothing runs here beyond building the object once, when the module is first
 * imported. The topic names the screen it belongs to, and its sections each pair an `id` with an
 * English and a Swedish block of question, answer and keywords. Every importer gets the same
 * object, and `const` protects the binding but not the contents, so code that reads it should not
 * sort or edit the arrays in place. The type import vanishes when types are stripped, so the
 * module has no runtime dependencies.
 */
import type { HelpTopic } from '../helpTopic.ts'

/**
 * Both languages sit under one `id`, so a change to what an answer promises has to be made twice.
 * The words between asterisks are labels and differ per language: *Emails from Brindlemark* in
 * `en` is *Mejl från Brindlemark* in `sv`. Keywords are not translated word for word; they carry
 * terms that the question may lack, such as `unsubscribe` under `emails`, and `sign-out` has five
 * English words against a single Swedish one. `sign-out` has no `leadsTo`, since its answer points
 * to the menu and not to a screen. In `delete`, owned workspaces come first because deletion also
 * ends the memberships.
 */
export const account: HelpTopic = {
  title: { en: 'Your account', sv: 'Ditt konto' },
  screens: ['account'],
  sections: [
    {
      id: 'password',
      leadsTo: ['account'],
      en: {
        question: 'How do I change my password?',
        answer:
          'Open *Account* and fill in the old and the new one under *Password*. If you have forgotten the old one, press *Forgot it? Email me a reset link*.',
        keywords: 'password forgot forgotten reset change cannot log in security',
      },
      sv: {
        question: 'Hur byter jag lösenord?',
        answer:
          'Öppna *Konto* och fyll i det gamla och det nya under *Lösenord*. Har du glömt det gamla trycker du på *Har du glömt det? Mejla mig en länk*.',
        keywords: 'lösenord glömt återställa ändra kan inte logga in säkerhet',
      },
    },
    {
      id: 'emails',
      leadsTo: ['account'],
      en: {
        question: 'Which emails do I get, and how do I stop them?',
        answer:
          'You choose them under *Emails from Brindlemark* in *Account*: new conversations, publishing problems, a weekly summary and product updates. Only emails about your sign-in and security always come.',
        keywords: 'email emails notifications notices stop unsubscribe turn off too many summary alerts',
      },
      sv: {
        question: 'Vilka mejl får jag, och hur stänger jag av dem?',
        answer:
          'Du väljer dem under *Mejl från Brindlemark* i *Konto*: nya konversationer, problem med publicering, en sammanfattning varje vecka och nyheter. Bara mejl om inloggning och säkerhet kommer alltid.',
        keywords: 'mejl notiser aviseringar slippa sluta avregistrera stänga av för många sammanfattning',
      },
    },
    {
      id: 'language-and-look',
      leadsTo: ['account'],
      en: {
        question: 'How do I change the language, or switch to dark mode?',
        answer:
          'Both are in *Account*: the language under *Profile*, light and dark under *Appearance*. They change it for you only, not for your colleagues.',
        keywords:
          'language swedish english german french spanish portuguese dark light mode theme appearance colour night',
      },
      sv: {
        question: 'Hur byter jag språk, eller till mörkt läge?',
        answer:
          'Båda finns i *Konto*: språket under *Profil*, ljust och mörkt under *Utseende*. Det ändras bara för dig, inte för dina kollegor.',
        keywords: 'språk svenska engelska mörkt ljust läge tema utseende natt',
      },
    },
    {
      id: 'email-address',
      leadsTo: ['account'],
      en: {
        question: 'How do I change my name or email address?',
        answer:
          'Your name you change under *Profile* in *Account*. Your email address is what you sign in with, so write to our support to have it changed.',
        keywords: 'name email address change sign-in display profile new address',
      },
      sv: {
        question: 'Hur ändrar jag mitt namn eller min e-postadress?',
        answer:
          'Namnet ändrar du under *Profil* i *Konto*. E-postadressen är den du loggar in med, så skriv till vår support för att få den ändrad.',
        keywords: 'namn e-post mejladress adress ändra byta inloggning profil ny',
      },
    },
    {
      id: 'sign-out',
      en: {
        question: 'How do I sign out?',
        answer:
          'Press *Sign out* at the bottom of the menu. Drafts of posts, emails and landing pages are saved first. Where there is a *Save* button, press it before you sign out. Always sign out on a computer that others use too.',
        keywords: 'log out logout switch account leave',
      },
      sv: {
        question: 'Hur loggar jag ut?',
        answer:
          'Tryck på *Logga ut* längst ner i menyn. Utkast till inlägg, mejl och landningssidor sparas först. Där det finns en *Spara*-knapp trycker du på den innan du loggar ut. Logga alltid ut på en dator som andra också använder.',
        keywords: 'utloggning',
      },
    },
    {
      id: 'delete',
      leadsTo: ['account'],
      en: {
        question: 'What happens when I delete my account?',
        answer:
          'Your profile and your memberships go for good, and you are signed out. Delete the workspaces that you own first, or make somebody else their owner. What is already published stays on the platforms.',
        keywords: 'delete account close remove quit leave cancel gdpr erase',
      },
      sv: {
        question: 'Vad händer när jag raderar mitt konto?',
        answer:
          'Din profil och dina medlemskap försvinner för alltid, och du loggas ut. Radera först arbetsytorna som du äger, eller gör någon annan till ägare. Det som redan är publicerat ligger kvar på plattformarna.',
        keywords: 'radera konto avsluta ta bort sluta lämna säga upp gdpr',
      },
    },
  ],
}
